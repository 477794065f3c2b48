/*
 * Shows one gene of an avatar as a thumbnail tinted in the gene's colour. AvatarPartsItmeSet looks
 * up the gene by category, sets the colours, decides whether the part is visible, and then loads
 * the picture for the avatar's sex. Subclasses set the category's genes against each other through
 * MainGene and SubGene.
 */
using Marrowby.Engine;
using Model;
using Option = Marrowby.AvatarModel.Traits.Option;

namespace Marrowby;

/// <summary>One part of an avatar's looks: its shape and its colour.</summary>
public class DNAPartImage : Component
{
    [Authored("Which part it is.")]
    protected MstAvatarTrait.Categories category;

    [Authored("All that shows of it.")]
    private SceneObject avatarParts = null!;

    [Authored("Its shape.")]
    private Picture genderView = null!;

    [Authored("Its colour; that of the left one of two eyes.")]
    private Picture mainColorView = null!;

    [Authored("The colour of the right eye.", Optional = true)]
    private Picture? subColorView;

    /// <summary>Women have no beard, and one picture shows both halves of a set of hair.</summary>
    public void AvatarPartsItmeSet(AvatarModel model)
    {
        var gene = MainGene(model);
        mainColorView.Color = gene.MstAvatarTraitColor.Color;
        // A part whose category has a right-eye gene must have subColorView assigned, though the
        // field is optional for others.
        if (SubGene(model) is { } rightEye)
        {
            subColorView!.Color = rightEye.MstAvatarTraitColor.Color;
        }

        // With set hair in front and none at the back, the front shows and the back hides. With
        // set hair at the back, the back shows and the front hides, even if both are sets. With no
        // set, both show.
        var isShown = category switch
        {
            MstAvatarTrait.Categories.Beard => model.IsMale,
            MstAvatarTrait.Categories.FrontHair => !IsSet(model, MstAvatarTrait.Categories.BackHair),
            MstAvatarTrait.Categories.BackHair => gene.MstAvatarTrait.SetHair || !IsSet(model, MstAvatarTrait.Categories.FrontHair),
            _ => true,
        };
        avatarParts.SetActive(isShown);
        if (isShown)
        {
            new SpriteLoader(genderView, SpriteLoader.LoadingType.None)
                .Load(model.IsMale ? gene.MstAvatarTrait.ThumbnailMaleResourcePath : gene.MstAvatarTrait.ThumbnailFeMaleResourcePath);
        }
    }

    protected AvatarModel.Traits.Gene MainGene(AvatarModel model) =>
        model.traits.FindByMstAvatarTraitCategory(category, category == MstAvatarTrait.Categories.Eye ? Option.LeftEye : Option.None)!;

    /// <summary>Only the eyes have one.</summary>
    protected AvatarModel.Traits.Gene? SubGene(AvatarModel model) => model.traits.FindByMstAvatarTraitCategory(category, Option.RightEye);

    private static bool IsSet(AvatarModel model, MstAvatarTrait.Categories half) => model.traits.FindByMstAvatarTraitCategory(half, Option.None)!.MstAvatarTrait.SetHair;
}
