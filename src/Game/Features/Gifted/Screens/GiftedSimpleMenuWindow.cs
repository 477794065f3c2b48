/*
 * Offers the event's standing, ranking and rewards when there is no child's page to show them on.
 * Both buttons close this window before they open the next. The butler's message depends on
 * whether the event has ended but is still on display.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What is left of the event when the child has gone away: points, place and rewards.</summary>
public class GiftedSimpleMenuWindow : WindowUI
{
    [Authored]
    private GiftedStanding standing = null!;

    [Authored]
    private Label butlerMessageLabel = null!;

    public void Initialize(IGiftedModel gifted)
    {
        standing.Initialize(gifted);
        UpdateContentLabels();
    }

    public void OnRankingButtonClicked()
    {
        Close();
        UIManager.Instance.PresentUI<GiftedRankingWindow>().Initialize();
    }

    public void OnRewardButtonClicked()
    {
        Close();
        var view = UIManager.Instance.GenerateUI<GiftedRewardView>();
        // The reward view is a page, not a window, so it needs a window to hold it.
        UIManager.Instance.PresentUI<WindowUI>("GiftedRewardWindow", null).SetRootUI(view);
        view.Initialize();
    }

    public void OnHowToPlayButtonClicked() => GiftedManager.ShowHowToPlay();

    private void UpdateContentLabels()
    {
        // True only for an event that is no longer active yet still visible. Every other state, a
        // missing event included, gives the UntilEnd message.
        var isEnding = EvtGifted.Current is { IsActive: false, IsVisible: true };
        butlerMessageLabel.Text = Localization.Get("GiftedSimpleMenuWindow.ButlerMessage." + (isEnding ? "BetweenEndAndDisplay" : "UntilEnd"));
    }
}
