/*
 * Draws the current demand of one noble and sends the player's requests for help from friends.
 * UpdateView redraws it all from the noble model, so a subclass has to set noble and
 * onNobleChanged before the view is drawn or a button is tapped. Requests run through Send, and
 * the panel or its owner is refreshed once they are done.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>What both panels of the noble show: the wish, and what friends can do about it.</summary>
public abstract class ParadeNoblePanel : Component
{
    [Authored]
    private ProductItemIcon itemIcon = null!;

    [Authored("What is still missing.")]
    private Label requiredAmountLabel = null!;

    [Authored]
    private Label ownAmountLabel = null!;

    [Authored]
    private SceneObject demandArea = null!;

    [Authored]
    private SceneObject demandComplete = null!;

    [Authored]
    private Button requestHelpButton = null!;

    [Authored]
    private SceneObject cancelHelpButton = null!;

    [Authored("It is left to the friends.")]
    private SceneObject friendRequestIcon = null!;

    [Authored("Deliveries that the player hasn't seen.")]
    private Badge friendDeliveryBadge = null!;

    protected ParadeNobleModel noble = null!;

    /// <summary>Called when the noble's state has changed, so that the window shows it anew.</summary>
    protected Action onNobleChanged = null!;

    /// <summary>
    /// Read through noble each time, so the panel holds on to no old demand after a reload. The
    /// noble must have a demand by then, as null isn't checked here.
    /// </summary>
    protected ParadeNobleDemandModel Demand => noble.Demand!;

    public void OnRequestHelpButtonTap() => Send(Demand.RequestHelp()).Done(_ => UpdateView());

    /// <summary>They may have brought something in the meantime.</summary>
    public void OnCancelHelpButtonTap() => Send(Demand.CancelHelp().Then(_ => noble.Reload())).Done(_ => onNobleChanged());

    public void OnHelpedFriendListButtonTap() => UIManager.Instance.PresentUI<ParadeFriendDeliveryWindow>().OnDisappearing = UpdateFriendDeliveryBadge;

    /// <summary>
    /// Gives a request the lock, the shared conflict message and a tie to this component; callers
    /// add only what follows.
    /// </summary>
    protected Promise<T> Send<T>(Promise<T> request) => request.WithLock().Conflict(ParadeManager.ShowConflict).AddTo(this);

    protected virtual void UpdateView()
    {
        UpdateDemandPanel();
        UpdateRequestHelpButtons();
        UpdateFriendDeliveryBadge();
    }

    private void UpdateDemandPanel()
    {
        demandArea.SetActive(!Demand.IsCompleted);
        demandComplete.SetActive(Demand.IsCompleted);
        Demand.ShowIn(itemIcon);
        requiredAmountLabel.Text = $"{Demand.RemainAmount}";
        ownAmountLabel.Text = $"{Demand.Stock.Amount()}";
    }

    private void UpdateRequestHelpButtons()
    {
        // A completed demand counts as not asked, even if HelpRequested is still true: the request
        // button is then shown but disabled, and the cancel button and the icon are hidden.
        var isAsked = Demand is { HelpRequested: true, IsCompleted: false };
        requestHelpButton.Object.SetActive(!isAsked);
        requestHelpButton.Enabled = !Demand.IsCompleted;
        cancelHelpButton.SetActive(isAsked);
        friendRequestIcon.SetActive(isAsked);
    }

    private void UpdateFriendDeliveryBadge() => friendDeliveryBadge.Count = noble.UnreadFriendDeliveryCount;
}
