/*
 * Holds one part of an avatar's looks as a shape id, a colour id and an option, with table rows
 * looked up on first read. Protocol and ColorProtocol derive from the shape's category where the
 * two ids belong in the avatar's list. A gene doesn't write to that list itself: Traits changes
 * both, as UpdateTrait does when it sets the owner's entry and then the gene's row.
 */
using System.Diagnostics.CodeAnalysis;
using Model;

namespace Marrowby;

public partial class AvatarModel
{
    public partial class Traits
    {
        /// <summary>The shape and colour of a part. What the tables lack has no row, and reading it fails.</summary>
        public class Gene
        {
            /// <summary>
            /// Tells the left eye from the right, which share a category but have separate colour
            /// entries.
            /// </summary>
            public Option option;

            private MstAvatarTrait? trait;
            private MstAvatarTraitColor? color;

            /// <summary>
            /// Set only by Generate and by the row's setter, because the getter doesn't compare a
            /// cached row with the id.
            /// </summary>
            public int MstAvatarTraitId { get; private set; }

            public int MstAvatarTraitColorId { get; private set; }

            [AllowNull]
            public MstAvatarTrait MstAvatarTrait
            {
                get => trait ??= MstAvatarTrait.FindByID(MstAvatarTraitId)!;
                set
                {
                    // Null clears the row and keeps the id, so a failed lookup assigned here
                    // leaves the gene with its former shape.
                    trait = value;
                    MstAvatarTraitId = value?.Id ?? MstAvatarTraitId;
                }
            }

            [AllowNull]
            public MstAvatarTraitColor MstAvatarTraitColor
            {
                get => color ??= MstAvatarTraitColor.FindByID(MstAvatarTraitColorId)!;
                set
                {
                    color = value;
                    MstAvatarTraitColorId = value?.Id ?? MstAvatarTraitColorId;
                }
            }

            /// <summary>Where the avatar's list has the shape.</summary>
            public Protocol Protocol => Enum.IsDefined(MstAvatarTrait.Category)
                ? (Protocol)MstAvatarTrait.Category
                : throw new InvalidDataException($"存在しないカテゴリが入ってます - {MstAvatarTrait.Category}");

            /// <summary>Where the avatar's list has the colour.</summary>
            public Protocol ColorProtocol => (MstAvatarTrait.Category, option) switch
            {
                (MstAvatarTrait.Categories.Face, _) => Protocol.FaceColor,
                (MstAvatarTrait.Categories.Eye, Option.LeftEye) => Protocol.LeftEyeColor,
                (MstAvatarTrait.Categories.Eye, Option.RightEye) => Protocol.RightEyeColor,
                (MstAvatarTrait.Categories.Mouth, _) => Protocol.MouthColor,
                ( >= MstAvatarTrait.Categories.FrontHair and <= MstAvatarTrait.Categories.Beard, _) => Protocol.HairColor,
                _ => throw new InvalidDataException($"壊れた情報が入ってます - {MstAvatarTrait.Category}, {option}"),
            };

            public static Gene Generate(int traitId, int colorId, Option option) =>
                new() { MstAvatarTraitId = traitId, MstAvatarTraitColorId = colorId, option = option };

            /// <summary>
            /// Ignores the option; IsChangedPart matches that first, so that a left eye isn't
            /// compared with a right one.
            /// </summary>
            public bool IsSameMst(Gene other) =>
                MstAvatarTraitId == other.MstAvatarTraitId && MstAvatarTraitColorId == other.MstAvatarTraitColorId;
        }
    }
}
