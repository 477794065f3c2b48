/*
 * Builds the ship's tabbed page and decides which tabs can be used and which one opens. The state
 * of the ship and an optional voyage event choose a TabState, which is applied to the buttons
 * before the opening tab is picked, because that choice looks at which buttons are enabled. The
 * pages are generated together, but WillChangeUI sets each up on its first showing and then
 * publishes it as the current view. The static checks IsOver and IsTowed serve other pages as well
 * and may navigate away.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The ship's own page. Its tabs lead through all that a departure needs; each is set up when it is first shown.</summary>
public class TradeShipView : NavigationTabUI
{
    private const string TabPrefsKey = "Vantello/marrowbyfolk/TradeShipView/Tab";

    private static readonly TabState DefaultTabState = new(true, true, true, true, true);
    private static readonly TabState VoyageTabState = new(status: true, container: true);
    private static readonly TabState VoyageInOutOfFuelTabState = new(status: true, container: true, charge: true);
    private static readonly TabState RetireTabState = new(confirm: true);
    private static readonly TabState NotAvatarContainerState = new(container: true);

    private readonly ReactiveProperty<BaseUI?> currentView = new();
    /// <summary>
    /// Remembers which pages have been set up, so that coming back to a tab doesn't subscribe a
    /// second time.
    /// </summary>
    private readonly HashSet<BaseUI> initializedUIs = [];

    [Authored("Bears the ship's name.")]
    private Label pageTitle = null!;

    private TradeShipVoyageEventModel? voyageEvent;

    /// <summary>
    /// The numbers are positions: the pages in Initialize, the flags in ApplyTabState and the index
    /// stored in the preferences all follow this order. Change them together.
    /// </summary>
    public enum Tab
    {
        Status = 0,
        Destination = 1,
        Container = 2,
        Charge = 3,
        Confirm = 4,
    }

    public ReadOnlyReactiveProperty<BaseUI?> CurrentView => currentView;

    public int CurrentTab => tabBarController!.SelectedIndex;

    public UITabBar TabBar => Object.GetComponentInChildren<UITabBar>(includeInactive: true)!;

    private static TradeShipModel Ship => Game.User.TradeShip;

    /// <summary>Abroad without anybody on board, the ship can only be emptied and given up. Then it is towed home.</summary>
    private static bool IsAbandoned => Ship.AvatarContainers.Count == 0 && !Ship.IsHome && !Ship.IsRetiring.CurrentValue;

    /// <summary>Opens where the player was last.</summary>
    public void Initialize() => Initialize(Preferences.GetInt(TabPrefsKey));

    public void InitializeWithEvent(TradeShipVoyageEventModel? voyageEvent)
    {
        // Must be stored before Initialize, which reads it to open the charge tab for a ship out
        // of fuel.
        this.voyageEvent = voyageEvent;
        Initialize();
    }

    public void Initialize(int selectedTab)
    {
        var screens = UIManager.Instance;
        ShowName();
        SetupTabActivation();
        tabBarController!.WillChangeUI = WillChangeUI;
        tabBarController.OnChangeUI = _ => Preferences.SetInt(TabPrefsKey, CurrentTab);
        tabBarController.Interceptor = _ => !IsOver(this);
        SetTabUIs(
            [
                screens.GenerateUI<TradeShipStatusView>(),
                screens.GenerateUI<TradeSelectCityView>(),
                screens.GenerateUI<TradeShipContainerView>(),
                Ship.IsHome ? screens.GenerateUI<TradeShipHomeChargeView>() : screens.GenerateUI<TradeShipCityChargeView>(),
                screens.GenerateUI<ConfirmVoyageView>(),
            ],
            SetupTabSelection(selectedTab));
        // Losing an avatar can leave the ship with nobody on board, which changes the tabs that
        // may be used.
        AvatarManager.Instance.OnDeleteObservable.Subscribe(_ => SetupTabActivation()).AddTo(this);
    }

    public void ShowName() => pageTitle.Text = Ship.Name;

    /// <summary>
    /// The first match wins, so the order matters: a tow overrules an event, and an empty tank is
    /// tested before plain voyaging because it opens the charge tab as well.
    /// </summary>
    public void SetupTabActivation() => ApplyTabState(
        Ship.IsRetiring.CurrentValue ? RetireTabState
        : voyageEvent is { IsOutOfFuel: true } ? VoyageInOutOfFuelTabState
        : Ship.IsVoyaging ? VoyageTabState
        : IsAbandoned ? NotAvatarContainerState
        : DefaultTabState);

    /// <summary>The tab that opens first.</summary>
    public int SetupTabSelection(int selectedTab)
    {
        if (TradeTutorial.ForceSelectedTab is { } forced)
        {
            return (int)forced;
        }

        if (Ship.IsVoyaging)
        {
            selectedTab = Ship.IsRetiring.CurrentValue ? (int)Tab.Confirm : voyageEvent is { IsOutOfFuel: true } ? (int)Tab.Charge : selectedTab;
        }

        // An abandoned ship goes to its containers whatever was asked for. Otherwise the wanted
        // tab must exist and be enabled: a stored 1, Destination, is disabled at sea and falls
        // back to Status, and so does an index out of range.
        return IsAbandoned ? (int)Tab.Container : TabBar.TabBarElements.ElementAtOrDefault(selectedTab)?.Button.Enabled == true ? selectedTab : (int)Tab.Status;
    }

    /// <summary>A tab that can't be used is pale, unless it is the open one.</summary>
    public void ApplyTabState(TabState state)
    {
        foreach (var (tab, isOpen) in TabBar.TabBarElements.Zip([state.status, state.destination, state.container, state.charge, state.confirm]))
        {
            tab.Button.Enabled = isOpen;
        }
    }

    public void ChangeTab(Tab tab) => tabBarController!.SelectedIndex = (int)tab;

    /// <summary>True when the voyage has ended or been given up behind a page's back: the player is led away from it.</summary>
    internal static bool IsOver(NavigationUI page) => IsTowed(page) || TradeDecorator.CheckArrived(page);

    /// <summary>True when the ship is being towed home: the page is left.</summary>
    internal static bool IsTowed(BaseUI page)
    {
        if (Ship.IsRetiring.CurrentValue)
        {
            // A page without navigation is not moved; the caller still gets the answer.
            page.Navigation?.Back(true);
        }

        return Ship.IsRetiring.CurrentValue;
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        if (IsAbandoned)
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.TradeRetire, null, true);
        }
    }

    private void WillChangeUI(BaseUI screen)
    {
        // Add returns false for a page already in the set, so the setup runs once. Each cast gives
        // null for the other kinds of page, and their calls are skipped.
        if (initializedUIs.Add(screen))
        {
            (screen as TradeShipStatusView)?.Initialize();
            (screen as TradeSelectCityView)?.Initialize();
            (screen as TradeShipChargeView)?.InitializeWithEvent(voyageEvent);
            (screen as TradeShipContainerView)?.Initialize();
            (screen as ConfirmVoyageView)?.Initialize(ChangeTab);
        }

        currentView.Value = screen;
    }

    /// <summary>Which tabs can be used.</summary>
    public readonly record struct TabState(bool status = false, bool destination = false, bool container = false, bool charge = false, bool confirm = false)
    {
        public static TabState Only(params Tab[] tabs) =>
            new(tabs.Contains(Tab.Status), tabs.Contains(Tab.Destination), tabs.Contains(Tab.Container), tabs.Contains(Tab.Charge), tabs.Contains(Tab.Confirm));
    }
}
