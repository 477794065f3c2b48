/*
 * Builds a yes/no window around a price in diamonds, with two looks side by side. GenerateYesNo
 * fills it completely before returning it: the figures are grown-up clones, while the part images
 * read their genes straight from the two models passed in.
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

    [Authored("The old looks, part by part.")]
    private List<DNAPartImage> beforItems = [];

    [Authored("The new ones, part by part.")]
    private List<AfterDNAPartImage> afterItems = [];

    public static DNAManipulateConfirmWindow GenerateYesNo(int needCrystal, AvatarModel beforModel, AvatarModel afterModel)
    {
        var window = GenerateYesNo<DNAManipulateConfirmWindow>(Localization.Get("DNAManipulate.Confirm.Message"));
        window.Initialize(needCrystal);
        window.beforeView.Load(GrownUp(beforModel));
        window.afterView.Load(GrownUp(afterModel));
        window.beforItems.ForEach(item => item.AvatarPartsItmeSet(beforModel));
        foreach (var item in window.afterItems)
        {
            item.AvatarPartsItmeSet(afterModel);
            // Only the new side marks differences, so it needs both models; the old side just
            // shows its parts.
            item.MarkChanges(beforModel, afterModel);
        }

        return window;
    }

    /// <summary>
    /// The age is fixed on a clone, so that the caller's model isn't aged by being shown.
    /// </summary>
    private static AvatarModel GrownUp(AvatarModel avatar)
    {
        var shown = avatar.Clone();
        shown.fixedAge = DNAManipulate.GrownUpAge;
        return shown;
    }
}
