/*
 * Builds the window that asks for diamonds after a change of looks, with both avatars shown at the
 * same age so that only the looks differ.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows the old looks beside the new ones, and asks whether they are worth the price.</summary>
public class DNAManipulateConfirmWindow : UseDiamondWindow
{
    [Authored("The looks that were there.")]
    private UIAvatarView beforeView = null!;

    [Authored("The new ones.")]
    private UIAvatarView afterView = null!;

    public static DNAManipulateConfirmWindow GenerateYesNo(int needCrystal, AvatarModel beforModel, AvatarModel afterModel)
    {
        var window = GenerateYesNo<DNAManipulateConfirmWindow>(Localization.Get("DNAManipulate.Confirm.Message"));
        window.Initialize(needCrystal);
        window.beforeView.Load(GrownUp(beforModel));
        window.afterView.Load(GrownUp(afterModel));
        return window;
    }

    private static AvatarModel GrownUp(AvatarModel avatar)
    {
        // The age is fixed on a clone, because setting it on the avatar passed in would change the
        // caller's model.
        var shown = avatar.Clone();
        shown.fixedAge = LifeStages.FamilyAgeMin;
        return shown;
    }
}
