/*
 * Shows the ship's containers in a scrolling list where goods can be ticked, and starts the
 * actions on crew and cargo. Reset is the centre: it builds a new selection controller from the
 * ship and redraws the whole screen, so ticks do not outlive it. It runs when the screen appears,
 * after a request succeeds and on the events that Initialize subscribes to. A tick takes a shorter
 * way through Tick and ShowSelection, which leaves the list in place. Requests go through Send,
 * which drops them if the ship turns out to be towed.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Lists the crew and the cargo. From here the crew is chosen and goods are loaded; ticked goods can be locked or given up.</summary>
public class TradeShipContainerView : NavigationUI
{
    [Authored("A container.")]
    private Prefab elementPrefab = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored("Cells that are made.")]
    private int displayCount = 10;

    [Authored]
    private TradeShipContainerStatusView statusView = null!;

    [Authored]
    private Label freeSpaceLabel = null!;

    [Authored("The ship is empty.")]
    private SceneObject nothingLabel = null!;

    [Authored("The buttons while nothing is ticked, and while something is.")]
    private SceneObject unselectedButtonsView = null!, selectedButtonsView = null!;

    [Authored]
    private Button avatarSelectButton = null!, captainSelectButton = null!, itemSelectButton = null!, unloadButton = null!, lockButton = null!, discardButton = null!;

    /// <summary>
    /// Null until the first Reset, which WillAppear runs; the timer in Initialize and every use of
    /// Ticked need it. Each Reset replaces it, so don't keep a reference to it across a redraw.
    /// </summary>
    private TradeShipContainerSelectionController selectionController = null!;

    public Button AvatarSelectButton => avatarSelectButton;

    public Button CaptainSelectButton => captainSelectButton;

    public Button ItemSelectButton => itemSelectButton;

    public Button LockButton => lockButton;

    public Button UnloadButton => unloadButton;

    private static TradeShipModel Ship => Game.User.TradeShip;

    private static TradeShipContainerController Hold => TradeManager.ShipContainerController;

    private List<TradeShipProductContainerModel> Ticked => selectionController.SelectedProducts;

    /// <summary>Follows the voyage: the sea may take cargo, and the ship may arrive, while the player looks on.</summary>
    public void Initialize()
    {
        AvatarManager.Instance.OnDeleteObservable.Subscribe(_ => Reset()).AddTo(this);
        // A reactive property hands its current value to a new subscriber. Skip(1) drops that one,
        // because WillAppear does the first Reset.
        TradeManager.ShipController.ReactiveIsVoyaging.Skip(1).Subscribe(_ => Reset()).AddTo(this);
        // Compares numbers only. When the sea takes one of 12 containers the ship has 11 against
        // 12 here, and the list is rebuilt; in a quiet second nothing happens, so the player's
        // ticks stay.
        Observable.Interval(TimeSpan.FromSeconds(1))
            .Where(_ => Ship.ContainerCount != selectionController.Containers.Count)
            .Subscribe(_ => Reset())
            .AddTo(this);
    }

    public void OnAvatarSelectButton() => WhenCrewIsFit(() => Navigation!.Push<TradeShipAvatarSelectView>().Initialize(null));

    public void OnCaptainSelectButton() => WhenCrewIsFit(() => Navigation!.Push<TradeShipCaptainSelectView>().InitializeWithPendingContainers(Ship.AvatarContainers));

    public void OnItemSelectButton() => Navigation!.Push<TradeShipProductSelectView>().Initialize(null);

    public void OnUnloadButton() => AskToGiveUp("UnloadProduct.Confirm", cargo => Hold.RemoveContainers(cargo, []));

    /// <summary>Throws the ticked goods overboard. Coal is refused, because the ship may need it to come home.</summary>
    public void OnDiscardButton()
    {
        // One piece of coal is enough to refuse the whole selection; nothing is sent, and the
        // ticks stay so that the player can untick it.
        if (Ticked.Exists(static cargo => cargo.IsCoal || cargo.IsRefinedCoal))
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("ContainerView.DiscardCoal"), new AnimationRequest(AnimationRequest.totterTag));
        }
        else
        {
            AskToGiveUp("Discard.Confirm", Hold.Discard);
        }
    }

    public void OnLockButton()
    {
        // Goods that are locked already are neither sent nor paid for again: with 5 ticked and 2
        // of them locked, the price is 3 times ContainerLockCrystal. FindAll makes a new list, so
        // later ticks don't change what was asked about.
        var unlocked = Ticked.FindAll(static cargo => !cargo.Locked);
        var price = new CrystalRequest(Game.User, unlocked.Count * Game.Mst.TradeSetting.ContainerLockCrystal);
        var window = TradeProductContainerConfirmWindow.GenerateYesNo(TradeDecorator.Text("Lock.Confirm"), unlocked);
        window.CrystalRequest = price;
        // The crystals are taken in the Done of the lock request, so a refused request costs
        // nothing.
        window.onOK = _ => Send(() => Hold.Lock(unlocked).Done(_ => price.Execute()));
    }

    public void OnReturnButton()
    {
        selectionController.UnselectAll();
        ShowSelection();
    }

    public void ShowAvatarDetail(TradeShipAvatarContainerModel avatar)
    {
        // The ticks are cleared first, so the player comes back to a list with nothing chosen.
        OnReturnButton();
        var crew = Ship.AvatarContainers;
        // The window gets the whole crew and a position in it, which is looked up by id.
        UIManager.Instance.PresentUI<TradeAvatarDetailWindow>().Initialize(crew, crew.FindIndex(place => place.AvatarId == avatar.AvatarId), false);
    }

    protected override void WillAppear()
    {
        base.WillAppear();
        Reset();
    }

    /// <summary>After an arrival the reward comes first, because the lessons of the voyage are for those who are still on board.</summary>
    private void WhenCrewIsFit(Action choose)
    {
        if (TradeShipView.IsOver(this))
        {
            return;
        }

        AvatarEventChecker.Instance.CheckTradeEvent(hasRetired =>
        {
            // When a sailor has retired the tap is dropped, and the player has to choose again
            // with the crew that is left.
            if (!hasRetired)
            {
                choose();
            }
        });
    }

    private void AskToGiveUp(string question, Func<List<TradeShipProductContainerModel>, Promise<Unit>> request)
    {
        // Read once, so that the question and the request concern the same list even if a Reset
        // replaces the selection controller while the window is open.
        var cargo = Ticked;
        TradeProductContainerConfirmWindow.GenerateYesNoWithLockedConfirmIfNeed(TradeDecorator.Text(question), cargo).onOK = _ => Send(() => request(cargo));
    }

    private void Send(Func<Promise<Unit>> request)
    {
        // Checked when the player answers, not when the question is put, since the voyage goes on
        // meanwhile. The request comes as a function so that it isn't begun for a towed ship.
        if (!TradeShipView.IsTowed(this))
        {
            request().Done(_ => Reset()).ToldIfRefused();
        }
    }

    private void Reset()
    {
        // Must come before the list is built, because InitForItemAtIndex reads its containers.
        selectionController = new TradeShipContainerSelectionController(Ship.Containers);
        freeSpaceLabel.Text = TradeDecorator.Text("ContainerView.FreeSpace", Ship.ContainerCount, Ship.ContainerCapacity);
        nothingLabel.SetActive(Ship.ContainerCount == 0);
        scrollView.KeepPlace(() => scrollView.Initialize<TradeShipContainerCompatibleElement>(Ship.ContainerCount, elementPrefab!, displayCount, InitForItemAtIndex));
        statusView.Apply(Ship.AvatarContainers);
        avatarSelectButton.Enabled = itemSelectButton.Enabled = Ship.IsHome;
        // Crew and goods change only at home, but a captain can be named wherever the ship isn't
        // voyaging, provided that someone is on board.
        captainSelectButton.Enabled = !Ship.IsVoyaging && Ship.AvatarContainers.Count > 0;
        ActiveDiscardOrRemove();
        SwitchButtonsView();
    }

    /// <summary>Goods go back into the town, or overboard.</summary>
    private void ActiveDiscardOrRemove()
    {
        unloadButton.Object.SetActive(Ship.IsHome);
        discardButton.Object.SetActive(!Ship.IsHome);
    }

    private void InitForItemAtIndex(int index, TradeShipContainerCompatibleElement cell)
    {
        var container = selectionController.Containers[index];
        cell.Initialize(container.Model, isTicked => Tick(container, isTicked), ShowAvatarDetail);
        // The tick and the active state must follow Initialize, which clears the mark and enables
        // it by its callback alone.
        cell.Selection.Selected = selectionController.IsSelected(container);
        cell.IsTouchActive = container.IsActive;
    }

    private void Tick(TradeShipDeactivatableContainer container, bool isTicked)
    {
        if (isTicked)
        {
            selectionController.Select(container);
        }
        else
        {
            selectionController.Unselect(container);
        }

        ShowSelection();
    }

    private void ShowSelection()
    {
        scrollView.RefleshCurrentShowIndex();
        SwitchButtonsView();
    }

    private void SwitchButtonsView()
    {
        unselectedButtonsView.SetActive(!selectionController.IsProductSelected);
        selectedButtonsView.SetActive(selectionController.IsProductSelected);
        UpdateLockButton();
    }

    /// <summary>
    /// One unlocked container among the ticked is enough, as OnLockButton leaves out the others.
    /// With nothing ticked the button is off too.
    /// </summary>
    private void UpdateLockButton() => lockButton.Enabled = Ticked.Exists(static cargo => !cargo.Locked);
}
