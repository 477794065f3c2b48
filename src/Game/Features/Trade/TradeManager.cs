using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The sea trade of the town that is shown. Its controllers exist in the player's own town only.</summary>
public partial class TradeManager : Component
{
    private bool isHome;

    public static TradeManager Instance { get; private set; } = null!;

    public static TradeShipController ShipController { get; private set; } = null!;

    public static TradeMessageNotifier MessageNotifier { get; private set; } = null!;

    public static TradeVoyageController VoyageController { get; private set; } = null!;

    public static TradeRepairController RepairController { get; private set; } = null!;

    public static TradeShipContainerController ShipContainerController { get; private set; } = null!;

    public static TradeOrderController OrderController { get; private set; } = null!;

    public static TradeCityController CityController { get; private set; } = null!;

    public static TradeState State { get; private set; } = null!;

    public static TradeTutorial Tutorial { get; private set; } = null!;

    /// <summary>There once the town has been loaded.</summary>
    public static TradeBGM BGM { get; private set; } = null!;

    /// <summary>A request during which the player can do nothing else, and which ends with the town.</summary>
    public static Promise<T> Locked<T>(Promise<T> request) => request.WithLock().AddTo(Instance);

    /// <summary>Opens the ship's screens, after those of the crew who have grown too old have taken their leave.</summary>
    public static void LaunchTradeMode() => AvatarEventChecker.Instance.CheckTradeEvent(static _ => OpenShip());

    /// <summary>Opens the ship's screens at once. Fails when the chart can't be loaded.</summary>
    public static Promise<Unit> OpenShip() => Locked(SeaChart.Load()).Done(static _ => UIManager.Instance.PresentUI<TradeWindow>().Initialize()).AsUnit();

    public void Initialize(UserModel user)
    {
        isHome = SceneContext.IsHome;
        var harbor = FarmRoot.FixedObjects.Find<TradeShipHarbor>()!;
        harbor.Initialize(user, isHome);
        if (!isHome)
        {
            return;
        }

        (ShipController = new()).Initialize(user);
        (MessageNotifier = new()).Initialize(user);
        (VoyageController = new()).Initialize(user);
        (RepairController = new()).Initialize(user);
        (ShipContainerController = new()).Initialize(user);
        OrderController = new TradeOrderController(user);
        CityController = new TradeCityController(user);
        State = new TradeState();
        Tutorial = new TradeTutorial();
        TradeSummaryLabel.Ship = new TradeShipNews(user.TradeShip, harbor);
        ObserveTradeEvent();
    }

    public void AfterLoad()
    {
        if (isHome)
        {
            BGM = new TradeBGM();
        }
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (isHome)
        {
            VoyageController.ClearVoyageObserver();
            RepairController.ClearRepairObserver();
            OrderController.Dispose();
            Tutorial.Dispose();
            State.Dispose();
            TradeSummaryLabel.Ship = null;
        }
    }

    private static void OnAvatarDeleted(AvatarModel avatar) => Game.User.TradeShipContainerAction.DeleteAvatarContainer(avatar);

    private void ObserveTradeEvent() => AvatarManager.Instance.OnDeleteObservable.Subscribe(OnAvatarDeleted).AddTo(this);
}
