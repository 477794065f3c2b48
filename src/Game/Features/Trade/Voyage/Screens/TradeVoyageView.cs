using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The chart on which the player follows the ship while it is away from home, and enters cities.</summary>
public class TradeVoyageView : NavigationUI
{
    private const int NeedReduceCrystalAmountInTutorial = 0;

    /// <summary>The ship is seen to catch up in less.</summary>
    private static readonly TimeSpan longestCatchUp = TimeSpan.FromSeconds(3);

    [Authored]
    private ChartScrollView scrollView = null!;

    [Authored]
    private SceneObject mapRoot = null!;

    [Authored("The ship is being towed home.")]
    private SceneObject retiringView = null!;

    [Authored]
    private Button retireButton = null!;

    [Authored]
    private Button myShipButton = null!;

    [Authored("Enters the city where the ship lies, as a tap on its isle does.")]
    private Button landButton = null!;

    [Authored("Skips to the next thing that happens.")]
    private Button voyageReduceButton = null!;

    [Authored]
    private Label voyageReduceCrystalAmountLabel = null!;

    [Authored]
    private VoyageEventButton voyageEventButton = null!;

    [Authored]
    private VoyageStatusView voyageStatusView = null!;

    [Authored("The ship's coins.")]
    private Label moneyLabel = null!;

    [Authored]
    private Label crystalLabel = null!;

    [Authored]
    private SceneObject retireEffectPos = null!;

    [Authored]
    private Prefab retireEffect = null!;

    [Authored("The order that the ship carries.")]
    private TradeShipCityOrderSheetElementInMap element = null!;

    [Authored]
    private TradeShipRetireSkipWidget retireSkipWidget = null!;

    private TradeShipModel tradeShip = null!;
    private WorldMapViewController mapViewController = null!;
    private TradeShipVoyageEventPresenter voyageEventPresenter = null!;
    private TradeShipRetirePresenter retirePresenter = null!;
    private TradeShipRewardPresenter rewardPresenter = null!;
    private TradeShipVoyageEventModel? shownVoyageEvent;
    private Promise<Unit>? receipt;

    /// <summary>The view opened on an event that was decided already, which is shown all the same.</summary>
    private bool isPopupEventWaiting;

    private bool hasSailed;

    public Button RetireButton => retireButton;

    public Button MyShipButton => myShipButton;

    public WorldMapView WorldMapView { get; private set; } = null!;

    /// <summary>What has happened to the ship isn't told before the player has seen it get there.</summary>
    public bool IsShipBehind => mapViewController.IsMyShipBehind;

    private int ReducePrice => tradeShip.Tutorial.IsDone ? Game.Mst.TradeSetting.EncountHappningCrystal : NeedReduceCrystalAmountInTutorial;

    /// <summary>The window of an event is open. The coins wait for its end, so they don't give away how it ends.</summary>
    private static bool IsEventTold => UIManager.Instance.RootNavigationController.UIs.Exists(static ui => ui is TradeVoyageHappeningWindow);

    private bool IsRewardWaiting => !tradeShip.IsVoyaging && !tradeShip.Voyage.IsRewardReceived;

    /// <summary>Call it once it is the window's first screen.</summary>
    public void Initialize()
    {
        tradeShip = Game.User.TradeShip;
        WorldMapView = WorldMapView.Within(this, mapRoot);
        mapViewController = new WorldMapViewController(WorldMapView, OnSelectCity, OnMyShipButton);
        mapViewController.ScrollViewFocusToMyShipOrMyCity(scrollView);
        retirePresenter = new TradeShipRetirePresenter(this, ShowRetireEffect);
        voyageEventPresenter = new TradeShipVoyageEventPresenter(tradeShip, Navigation!, retirePresenter);
        rewardPresenter = new TradeShipRewardPresenter(this, tradeShip);
        voyageStatusView.Initialize();
        retireSkipWidget.Initialize();
        moneyLabel.Text = $"{tradeShip.CurrentMoney:N0}";
        Observable.EveryValueChanged(tradeShip, static ship => IsEventTold ? null : (int?)ship.CurrentMoney)
            .Where(static coins => coins is not null)
            .Subscribe(coins => moneyLabel.Text = $"{coins:N0}")
            .AddTo(this);
        Observable.EveryValueChanged(Game.User, static user => user.Crystal).Subscribe(crystals => crystalLabel.Text = $"{crystals:N0}").AddTo(this);
        isPopupEventWaiting = tradeShip.Voyage.CurrentEvent is { IsWaiting: true };
        tradeShip.CityOrder.Subscribe(element.Show).AddTo(this);
        TradeManager.ShipController.ReactiveIsVoyaging
            .CombineLatest(TradeManager.VoyageController.CurrentEvent, static (_, current) => current)
            .Subscribe(ApplyWorldMapView)
            .AddTo(this);

        // It may have sailed out of sight, or below the captain's panel.
        TradeManager.ShipController.ReactiveIsVoyaging.Where(_ => hasSailed && tradeShip.IsCity)
            .Subscribe(_ => ScrollToCity(tradeShip.CurrentCity!.MstCity))
            .AddTo(this);
    }

    /// <summary>An event that still waits for an answer asks again.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        shownVoyageEvent = null;
        ApplyWorldMapView(TradeManager.VoyageController.CurrentEvent.CurrentValue);
    }

    public void ScrollToCity(MstCity city) => mapViewController.ScrollViewScrollToCity(scrollView, city);

    public void OnBackButtonClick() => CloseNavigationUI();

    public void OnRetireButton()
    {
        if (tradeShip.IsCity)
        {
            retirePresenter.RetireInCity();
        }
        else if (tradeShip.Voyage.CurrentEvent is { } current)
        {
            retirePresenter.RetireFromEvent(current);
        }
        else if (tradeShip.IsVoyaging)
        {
            retirePresenter.RetireInVoyage();
        }
    }

    /// <summary>Does nothing while a scene plays. One that only waits for the player to be free, such as a wedding, comes first.</summary>
    public void OnVoyageEventButton()
    {
        if (tradeShip.Voyage.CurrentEvent is { } current && !SequenceManager.Instance.IsStarted)
        {
            voyageEventPresenter.ShowVoyageEvent(current);
        }
    }

    public void OnVoyageReduceButton() => TutorialManager.Instance.Insert(
        SupplementalTutorialModel.Categories.TradeEncountNextHappening,
        () => TradeSteps.AskForCrystals(
            TradeDecorator.Text("TradeVoyageView.Reduce.Message"),
            ReducePrice,
            TradeDecorator.Text("TradeVoyageView.Reduce.NoticeMessage"),
            () => TradeManager.VoyageController.EncountNextHappening().Done(_ => LockUntilShipIsThere())),
        true);

    public void OnMyShipButton() => ReceiveVoyageReward(mapViewController.GetMyShipPosition, ShowTradeShipView);

    public void SelectVoyageCity() => ReceiveVoyageReward(() => mapViewController.GetCityPosition(tradeShip.CurrentCity!.MstCity), ShowTradeVoyageCityMenuView);

    public void OnSelectCity(MapCityIcon cityIcon)
    {
        var city = cityIcon.MstCity;
        if (city.IsHome)
        {
            var text = string.Format(Localization.Get("TradeVoyageView.Notice.SelectedHome"), UserDecorator.FamilyName(Game.User));
            PopupMessageNotifier.Instance.NoticeMessageOnUI(text, cityIcon.Object.Position, AwakeSeType.SeType.Normal);
        }
        else if (tradeShip.IsCity && city == tradeShip.CurrentCity?.MstCity)
        {
            SelectVoyageCity();
        }
        else if (receipt is not { IsPending: true })
        {
            ShowTradeCityDetailView(city);
        }
    }

    /// <summary>
    /// Shows events, and closes the window when the ship has come home, but only while nothing lies over the chart, and nothing is asked of
    /// the server that may change the plan.
    /// </summary>
    protected override void OnUpdate()
    {
        ShowLandButton();

        // The state tells a frame later what has just opened over the chart.
        if (tradeShip is null || IsShipBehind || UIManager.Instance.IsLocked || !TradeManager.State.IsNormal.CurrentValue || IsAnimating
            || Navigation?.BaseUI is not { IsAnimating: false } window || UIManager.Instance.RootNavigationController.TopUI != window)
        {
            return;
        }

        // A reward that is on its way would be lost with the window.
        if (receipt is { IsPending: true })
        {
            return;
        }

        if (hasSailed && tradeShip.IsHome)
        {
            CloseNavigationUI();
        }
        else if (TradeManager.VoyageController.CurrentEvent.CurrentValue is { } current && current.Id != shownVoyageEvent?.Id)
        {
            ObserveVoyageEvent(current);
        }
    }

    /// <summary>What the ship meets opens once it is seen to be there. No tap on the chart opens anything else before.</summary>
    private void LockUntilShipIsThere()
    {
        var held = UIManager.Instance.LockWhile(this);
        Observable.EveryUpdate().Where(_ => !IsShipBehind).Merge(Observable.Timer(longestCatchUp)).Take(1).Subscribe(_ => held.Dispose()).AddTo(this);
    }

    private void ObserveVoyageEvent(TradeShipVoyageEventModel current)
    {
        shownVoyageEvent = current;
        if (!current.IsWaiting || isPopupEventWaiting)
        {
            isPopupEventWaiting = false;
            voyageEventPresenter.ShowVoyageEvent(current);
        }
    }

    private void ApplyWorldMapView(TradeShipVoyageEventModel? currentEvent)
    {
        hasSailed |= tradeShip.IsVoyaging;
        mapViewController.Refresh();
        if (currentEvent is null or { IsRetire: true })
        {
            voyageEventButton.InActivate();
        }
        else
        {
            voyageEventButton.Activate(currentEvent);
        }

        ShowLandButton();
        UpdateRetiringVisual(currentEvent is { IsRetire: true });
        RefreshReduceButton(currentEvent);
    }

    /// <summary>Comes when the player has seen the ship get there.</summary>
    private void ShowLandButton() => landButton.SetActive(tradeShip is { IsCity: true } && !IsShipBehind);

    private void UpdateRetiringVisual(bool isRetiring)
    {
        retiringView.SetActive(isRetiring);
        retireSkipWidget.SetActive(isRetiring);
        retireButton.SetActive(tradeShip.IsUserRetirable && !isRetiring);
        mapViewController.ShowDestinationPin(isRetiring ? null : tradeShip.DestinationCity);
    }

    private void RefreshReduceButton(TradeShipVoyageEventModel? currentEvent)
    {
        voyageReduceButton.SetActive(tradeShip.IsVoyaging && currentEvent is not { IsRetire: true });
        voyageReduceButton.Enabled = currentEvent is null;
        voyageReduceCrystalAmountLabel.Text = ReducePrice.ToString();
    }

    private void ShowRetireEffect() => retireEffect.InstantiateTo(retireEffectPos);

    /// <param name="place">From where the points fly.</param>
    private void ReceiveVoyageReward(Func<SceneObject> place, Action then)
    {
        if (receipt is { IsPending: true })
        {
            return;
        }

        if (!IsRewardWaiting)
        {
            then();
            return;
        }

        if (IsShipBehind)
        {
            return;
        }

        receipt = rewardPresenter.Receive(tradeShip.CurrentCity!, place().Position).Done(_ =>
        {
            ApplyWorldMapView(null);
            then();
        });
    }

    private void ShowTradeCityDetailView(MstCity city) => TradeCityDetailView.Open(Navigation!, city, tradeShip.CityOf(city));

    private void ShowTradeShipView()
    {
        var screen = Navigation!.Push<TradeShipView>();
        if (tradeShip.IsVoyaging && tradeShip.Voyage.CurrentEvent is { } current)
        {
            screen.InitializeWithEvent(current);
        }
        else
        {
            screen.Initialize();
        }
    }

    private void ShowTradeVoyageCityMenuView()
    {
        if (tradeShip.AvatarContainers.Count == 0)
        {
            TutorialManager.Instance.Insert(
                SupplementalTutorialModel.Categories.TradeRetire, static () => ConfirmWindow.GenerateOK(TradeDecorator.Text("WorldMap.Message.NotAvatar")), true);
        }
        else if (tradeShip.CaptainAvatarId is null)
        {
            ConfirmWindow.GenerateOK(TradeDecorator.Text("WorldMap.Message.NotCaptain"));
        }
        else
        {
            Navigation!.Push<TradeVoyageCityMenuView>(menu =>
            {
                // It waits for its pictures, and the chart would light up between the diary and the city.
                var dusk = UIManager.Instance.Dusk.Hold("the way into a city").AddTo(menu);
                Observable.EveryUpdate().Where(_ => menu.IsSeen).Take(1).Subscribe(_ => dusk.Dispose()).AddTo(menu);
                menu.Initialize(tradeShip);
            });
        }
    }
}
