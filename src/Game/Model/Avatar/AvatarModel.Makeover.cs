using Model;

namespace Marrowby;

public partial class AvatarModel
{
    // Changing looks. The owner is a copy on which things are tried; "before" is another copy that stays as it was. A set of
    // hair comes and goes as a whole: choosing or leaving one half drags the other along.
    public partial class Traits
    {
        /// <summary>Whether the trait would change what the avatar before shows.</summary>
        public bool IsDifferentPart(AvatarModel beforeAvatar, MstAvatarTrait newTrait) =>
            !newTrait.IsHair || beforeAvatar.traits.Hairdo.IsChangedBy(newTrait.ToHair());

        /// <summary>Gives the owner another shape of a part. The ids are those that the family has, to replace half of a set.</summary>
        public void UpdateTrait(AvatarModel beforeAvatar, MstAvatarTrait mstTrait, int[] mstAvatarTraitIds)
        {
            UpdateTraitIdsByTrait(beforeAvatar, mstTrait, mstAvatarTraitIds);
            foreach (var gene in Genes)
            {
                var category = gene.MstAvatarTrait.Category;
                if (category == mstTrait.Category || (mstTrait.IsHair && gene.MstAvatarTrait.IsHair))
                {
                    gene.MstAvatarTrait = MstAvatarTrait.FindByID(owner.trait[(int)category]);
                }
            }
        }

        /// <summary>Changes the owner's list alone, by the genes that it still has.</summary>
        public void UpdateTraitIdsByTrait(AvatarModel beforeAvatar, MstAvatarTrait newTrait, int[] mstAvatarTraitIds)
        {
            var part = (int)newTrait.Category;
            if (!newTrait.IsHair)
            {
                owner.trait[part] = newTrait.Id;
                return;
            }

            var other = newTrait.IsFrontHairCategory ? MstAvatarTrait.Categories.BackHair : MstAvatarTrait.Categories.FrontHair;
            if (!IsDifferentPart(beforeAvatar, newTrait))
            {
                owner.trait[part] = beforeAvatar.trait[part];
                if (beforeAvatar.traits.HairOf(newTrait.Category).SetHair || HairOf(other).SetHair)
                {
                    owner.trait[(int)other] = beforeAvatar.trait[(int)other];
                }

                return;
            }

            // Without a fitting hair for the other side, that side stays as it is.
            var partner = newTrait.SetHair ? newTrait.FindByOtherPairHairTrait
                : Hairdo.IsSet ? MstAvatarTrait.FindAllByCategory(other, false).Find(hair => mstAvatarTraitIds.Contains(hair.Id))
                : null;
            owner.trait[(int)other] = partner?.Id ?? owner.trait[(int)other];
            owner.trait[part] = newTrait.Id;
        }

        /// <summary>Gives the owner another colour of a part. Both eyes take one call each.</summary>
        public void UpdateColorTrait(MstAvatarTraitColor color, Option option)
        {
            var changed = FindAllByTraitColorCategory(color.Category, option);
            if (color.IsFaceCategory)
            {
                changed.AddRange(FindAllByTraitColorCategory(color.Category, Option.Body));
            }

            foreach (var gene in changed)
            {
                gene.MstAvatarTraitColor = color;
                UpdateTraitIdsByColor(color, option);
            }
        }

        /// <summary>Changes the owner's list alone.</summary>
        public void UpdateTraitIdsByColor(MstAvatarTraitColor color, Option option)
        {
            var entry = color.Category switch
            {
                MstAvatarTrait.Categories.Face => Protocol.FaceColor,
                MstAvatarTrait.Categories.Eye => option == Option.LeftEye ? Protocol.LeftEyeColor : Protocol.RightEyeColor,
                MstAvatarTrait.Categories.Mouth => Protocol.MouthColor,
                _ => Protocol.HairColor,
            };
            owner.trait[(int)entry] = color.Id;
        }

        public bool IsChangedPart(AvatarModel? beforeAvatarModel, MstAvatarTrait.Categories category)
        {
            if (beforeAvatarModel is null)
            {
                return true;
            }

            var before = beforeAvatarModel.traits.FindAllByTraitCategory(category);
            return FindAllByTraitCategory(category).Exists(gene =>
                before.Exists(other => other.option == gene.option && !other.IsSameMst(gene)));
        }

        /// <summary>The price of all changes. Free while the event for it runs.</summary>
        public int DNAChangeSumCrystal(AvatarModel beforeAvatar) => Game.Evt.IsManipulateTrait ? 0
            : CrystalCalculator.ManipulateTrait
                * LooksRules.ChangedParts(beforeAvatar.trait, owner.trait, static id => MstAvatarTrait.FindByID(id)!.ToHair());

        private Hairdo Hairdo => new(
            HairOf(MstAvatarTrait.Categories.FrontHair).ToHair(), HairOf(MstAvatarTrait.Categories.BackHair).ToHair());
    }
}
