/*
 * Gives the train screens their common base: the prefabs and container from which subclasses build
 * the places, and the banner and period of the current event, which are filled in once the view
 * has started. A subclass that overrides OnStarted has to call the base method, or banner and
 * period stay unset.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The ten places of a train under the event's banner.</summary>
public abstract class BusinessCarriageView : BaseUI
{
    [Authored("A request of the train's owner.")]
    protected Prefab itemPrefab = null!;

    [Authored("Any other place.")]
    protected Prefab friendItemPrefab = null!;

    [Authored]
    protected SceneObject loadingIconPos = null!;

    [Authored("Holds the places.")]
    protected Container grid = null!;

    [Authored]
    private BannerLoader bannerLoader = null!;

    [Authored]
    private Label periodLabel = null!;

    protected static BusinessManager Manager => IngameController.Business!;

    /// <summary>Without a page of its own the event is explained once more.</summary>
    public void OnBannerTap()
    {
        // A null and an empty address both lead to the tutorial; if none is found for the
        // category, the tap does nothing.
        if (EvtBusiness.Current.webUrl is { Length: > 0 } url)
        {
            WebPage.Ask(url);
        }
        else
        {
            TutorialManager.Instance.FindSupplementalTutorial(SupplementalTutorialModel.Categories.Business)?.ShowOnly();
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        UpdateEventPeriodLabel(EvtBusiness.Current);
        UpdateEventBanner(EvtBusiness.Current);
    }

    private void UpdateEventPeriodLabel(EvtBusiness evt) =>
        periodLabel.Text = BusinessTexts.Of("BusinessView.Period", EvtDecorator.Time(evt.startAt), EvtDecorator.Time(evt.endAt));

    private void UpdateEventBanner(EvtBusiness evt) => bannerLoader.LoadImage(evt.BannerPath, enableLoadingIcon: true);
}
