/*
 * Shows people as cards bound by their index in one shared list, and leaves it to derived pages
 * who counts as chosen and what a tap does. InitializeScrollView wires the cards first; after that
 * RefreshView shows a changed list, and ShowSelection only a changed choice. The detail window
 * works on the same list, and Edit submits who joins and who leaves.
 */
using Marrowby.Engine;
using R3;
using Sailor = Marrowby.TradeShipAvatarContainerModel;

namespace Marrowby;

/// <summary>A row of people to choose from, the captain first, and the button that sends the choice.</summary>
public abstract class TradeShipCrewPage : NavigationUI
{
    protected readonly List<Sailor> availableContainers = [];

    [Authored]
    protected Button decideButton = null!;

    [Authored("Somebody.")]
    private Prefab elementPrefab = null!;

    [Authored]
    private UIRollScrollView scrollView = null!;

    [Authored("Cards that are made.")]
    private int scrollViewDispCount = 8;

    protected static TradeShipModel Ship => Game.User.TradeShip;

    public abstract void OnSelect(TradeShipAvatarSelectElement element);

    public abstract void OnDetailAvatar(TradeShipAvatarSelectElement element);

    protected abstract bool IsSelected(Sailor container);

    protected abstract bool IsJoined(Sailor container);

    protected abstract void UpdateDecideButton();

    /// <param name="onAvatarDeleted">Called when an avatar leaves the family while the page is open.</param>
    protected void InitializeScrollView(Action<AvatarModel> onAvatarDeleted)
    {
        scrollView.Initialize(0, elementPrefab!, scrollViewDispCount);
        // The card looks its person up by index when it is drawn, so the list may not shrink
        // without a RefreshView: index 5 throws on a list of five.
        scrollView.onUpdateItem = (index, card) => card.GetComponent<TradeShipAvatarSelectElement>()!.Initialize(
            availableContainers[index], IsSelected(availableContainers[index]), IsJoined(availableContainers[index]), OnSelect, OnDetailAvatar);
        AvatarManager.Instance.OnDeleteObservable.Subscribe(onAvatarDeleted).AddTo(this);
    }

    /// <summary>The people are others, or in another order.</summary>
    protected virtual void RefreshView()
    {
        availableContainers.MoveToTop(static place => place.IsCaptain);
        scrollView.Reload(availableContainers.Count);
        UpdateDecideButton();
    }

    protected void ShowSelection()
    {
        scrollView.UpdateCurrentItems();
        UpdateDecideButton();
    }

    protected T ShowDetail<T>(TradeShipAvatarSelectElement element, string buttonText)
        where T : TradeAvatarDetailWindow
    {
        var window = UIManager.Instance.PresentUI<T>();
        // The window gets the page's own list and the place of the person in it; for someone no
        // longer listed that place is -1.
        window.Initialize(availableContainers, availableContainers.IndexOf(element.Container), true);
        window.ButtonText = Localization.Get(buttonText);
        return window;
    }

    /// <summary>
    /// onSaved runs only once the edit is accepted; on a conflict LeaveAfter gets the message and
    /// this page instead.
    /// </summary>
    protected void Edit(List<Sailor> add, List<Sailor> remove, Action onSaved) =>
        TradeManager.ShipContainerController.EditAvatarContainers(add, remove).Done(_ => onSaved()).Conflict(message => TradeConfirm.LeaveAfter(message, this));
}
