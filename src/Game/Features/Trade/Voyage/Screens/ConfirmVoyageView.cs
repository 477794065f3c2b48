/*
 * Shows crew, cargo, fuel, money and destination before departure, and runs the checks that stand
 * between the button and the voyage. Initialize sets up the subscriptions that keep the display
 * current; WillAppear refreshes it whole. OnVoyageButton goes through AvatarEventChecker to
 * ExecVoyage, which runs the chain in ConfirmVoyage. A check made with Need is an obstacle and
 * rejects; one made with Warn is a question that the player may answer with yes to go on. When all
 * have resolved, the voyage starts and the window closes.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The last look at the ship before it leaves. The captain names what is missing, and leads to where it can be put right.</summary>
public class ConfirmVoyageView : NavigationUI
{
    private const int DisplayCount = 30;

    [Authored]
    private TradeCitySummaryView summaryView = null!;

    [Authored("No destination is chosen.")]
    private SceneObject destinationAlertView = null!;

    [Authored("The ship is being towed home.")]
    private SceneObject retireView = null!;

    [Authored]
    private Label retireTimeLabel = null!;

    [Authored]
    private TradeShipContainerStatusView containerStatusView = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored]
    private Prefab elementPrefab = null!;

    [Authored]
    private Label durabilityLabel = null!;

    [Authored]
    private Label fuelLabel = null!;

    [Authored]
    private Label moneyLabel = null!;

    [Authored]
    private Button voyageButton = null!;

    /// <summary>
    /// Holds one countdown at a time: setting a new one disposes the old, so appearing again
    /// doesn't leave two running.
    /// </summary>
    private readonly SerialDisposable towTimer = new();
    private Action<TradeShipView.Tab>? onConfirmBlocked;

    public Button VoyageButton => voyageButton;

    private static TradeShipModel Ship => Game.User.TradeShip;

    private static AnimationRequest Doubtful => new(AnimationRequest.unskillful);

    /// <param name="onConfirmBlocked">Turns to a tab.</param>
    public void Initialize(Action<TradeShipView.Tab> onConfirmBlocked)
    {
        this.onConfirmBlocked = onConfirmBlocked;
        Own(towTimer);

        // TradeManager subscribed earlier, so it has removed the avatar from the crew by now.
        AvatarManager.Instance.OnDeleteObservable.Subscribe(_ => RefreshView()).AddTo(this);
        // The first value is the present one, which RefreshView shows anyway, so it is skipped.
        TradeManager.ShipController.ReactiveDurability.Skip(1).Subscribe(_ => ApplyShipStatus()).AddTo(this);

        // An order that runs out costs coins and goods.
        Observable.EveryValueChanged(Ship, static ship => (ship.CurrentMoney, ship.CityOrder.CurrentValue)).Skip(1)
            .Where(_ => Object.IsActive).Subscribe(_ => RefreshView()).AddTo(this);
    }

    public void RefreshView()
    {
        // True sorts above false, so the captain's place comes first; the sort is stable, and the
        // rest keep their order. The cells look up this copy by index, so a cell filled later
        // still matches the count given to the scroll view.
        var containers = Ship.Containers.OrderByDescending(static place => place is TradeShipAvatarContainerModel { IsCaptain: true }).ToList();
        scrollView.Initialize<TradeShipContainerCompatibleElement>(
            containers.Count, elementPrefab.gameObject!, DisplayCount, (index, cell) => ShowContainer(cell, containers[index]));
        ApplyShipStatus();
        ApplyDestination();
        containerStatusView.Apply(Ship.AvatarContainers);
        // A ship already at sea can be looked at but not sent off.
        voyageButton.SetActive(!Ship.IsVoyaging);
    }

    /// <summary>Sets sail. If sailors have to retire first, it does nothing, so that the player can look at the crew again.</summary>
    public void OnVoyageButton() => AvatarEventChecker.Instance.CheckTradeEvent(anyRetired =>
    {
        // The answer may come later, when the view is already gone.
        if (!anyRetired && this.IsAlive())
        {
            ExecVoyage();
        }
    });

    protected override void WillAppear()
    {
        base.WillAppear();
        RefreshView();
        if (Ship.Voyage.CurrentEvent is { IsRetire: true } tow)
        {
            // When the tow is over the countdown completes, and the window closes by itself.
            towTimer.Disposable = tow.EndingTimer.Subscribe(left => retireTimeLabel.Text = TradeDecorator.GetTradeTimeText(left), _ => CloseWindow());
        }
    }

    /// <summary>Only to be looked at.</summary>
    private static void ShowContainer(TradeShipContainerCompatibleElement cell, TradeShipContainerModel container)
    {
        cell.Initialize(container, null, null);
        (cell.Selection.Selected, cell.Selection.Enabled) = (false, false);
    }

    /// <summary>
    /// True as soon as one avatar controller denies IsLeftTradeShip; with no controllers at all it
    /// is false, and the check passes.
    /// </summary>
    private static bool ExistsLeavingCrew() => AvatarManager.Avatars.Controllers.Exists(static control => !control.IsLeftTradeShip());

    /// <summary>Resolves when the player goes on all the same.</summary>
    private static Promise<Unit> Warn(bool isFine, string message)
    {
        if (isFine)
        {
            return UnitPromise.Resolved;
        }

        var answer = new Deferred<Unit>();
        var window = TradeConfirm.GenerateYesNo(TradeDecorator.Text(message), Doubtful);
        // On a no, the promise is neither resolved nor rejected: the chain just stops there, and
        // neither a further window nor the voyage follows.
        window.OnDisappeared = () =>
        {
            if (window.IsOK)
            {
                answer.Resolve(Unit.Default);
            }
        };
        return answer;
    }

    private static Promise<Unit> ConfirmFuelEnough() => Warn(Ship.IsDestinationReachableByCurrentFuel(), "CaptainMessage.FuelNotEnough");

    /// <summary>
    /// An empty hold is questioned only at home; elsewhere the ship may leave without goods
    /// unasked.
    /// </summary>
    private static Promise<Unit> ConfirmProductContainerEmpty() => Warn(Ship.ProductContainers.Count > 0 || !Ship.IsHome, "CaptainMessage.ProductContainerEmpty");

    private static Promise<Unit> ConfirmDressCode()
    {
        if (Ship.IsMetDressCode(Ship.DestinationCity))
        {
            return UnitPromise.Resolved;
        }

        var explained = new Deferred<Unit>();
        // The tutorial comes first and the question after it, since Then waits until explained is
        // resolved.
        TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.TradeDressCodeShortage, () => explained.Resolve(Unit.Default), true);
        return explained.Then(static _ => Warn(false, "CaptainMessage.DressCodeNotEnough"));
    }

    private void ApplyShipStatus()
    {
        fuelLabel.Text = TradeDecorator.StatusFuel(Ship, true);
        durabilityLabel.Text = TradeDecorator.StatusDurability(Ship, true);
        moneyLabel.Text = Ship.CurrentMoney.ToString("N0");
    }

    private void ApplyDestination()
    {
        // Exactly one of the three views shows: the tow, the alert when there is no destination,
        // or the summary. During a tow with a destination set, the summary is still filled, but
        // stays hidden.
        var isRetiring = Ship.IsRetiring.CurrentValue;
        retireView.SetActive(isRetiring);
        destinationAlertView.SetActive(!isRetiring && Ship.DestinationCity is null);
        summaryView.SetActive(!isRetiring && Ship.DestinationCity is not null);
        if (Ship.DestinationCity is { } city)
        {
            summaryView.Setup(Ship, city);
        }
    }

    private void CloseWindow() => GetComponentInParent<TradeWindow>()?.Close();

    /// <summary>
    /// The window closes only after Voyage has resolved; if a check rejects, Voyage isn't called
    /// and the window stays open.
    /// </summary>
    private void ExecVoyage() => ConfirmVoyage()
        .AddTo(this)
        .Then(_ => TradeManager.VoyageController.Voyage().AddTo(this))
        .Done(_ => CloseWindow())
        .Conflict(static reason => ConfirmWindow.GenerateOK(reason));

    /// <summary>
    /// Aggregate strings the checks into one chain. Each runs only when the one before has
    /// resolved, so the player meets one window at a time and the ship's state is read at that
    /// moment. The order matters: with a fuel of 0, ConfirmFuelEmpty rejects and ConfirmFuelEnough
    /// is not asked; with no crew, the missing captain isn't mentioned.
    /// </summary>
    private Promise<Unit> ConfirmVoyage() => new[]
    {
        ConfirmDestination, ConfirmAnyAvatar, ConfirmCaptain, ConfirmFuelEmpty, ConfirmFuelEnough, ConfirmLeavingCrew,
        ConfirmVoyagableDurability, ConfirmRepairDone, ConfirmDressCode, ConfirmProductContainerEmpty,
    }.Aggregate(UnitPromise.Resolved, static (before, check) => before.Then(_ => check()));

    private Promise<Unit> ConfirmDestination() => Need(Ship.DestinationCity is not null, "Message.NotDestination", TradeShipView.Tab.Destination);

    private Promise<Unit> ConfirmAnyAvatar() => Need(Ship.AvatarContainers.Count > 0, "ButlerMessage.NothingAvatar", TradeShipView.Tab.Container);

    private Promise<Unit> ConfirmCaptain() => Need(Ship.CaptainAvatarId.HasValue, "ButlerMessage.CaptainNotChoose", TradeShipView.Tab.Container);

    private Promise<Unit> ConfirmFuelEmpty() => Need(Ship.CurrentFuel > 0, "CaptainMessage.FuelEmpty", TradeShipView.Tab.Charge);

    /// <summary>
    /// Null stands for no tab to turn to: the message is shown, and the chain ends when it is
    /// closed.
    /// </summary>
    private Promise<Unit> ConfirmLeavingCrew() => Need(!ExistsLeavingCrew(), "ButlerMessage.LeavingAvatar", null, AnimationRequest.Idle());

    private Promise<Unit> ConfirmVoyagableDurability() => Need(Ship.IsVoyagableDurability, "CaptainMessage.NotVoyagableDurability", TradeShipView.Tab.Status);

    private Promise<Unit> ConfirmRepairDone() => Need(!Ship.IsRepairing.CurrentValue, "CaptainMessage.RepairNotDone", null);

    /// <summary>Rejects once the player has heard what is missing.</summary>
    private Promise<Unit> Need(bool isThere, string message, TradeShipView.Tab? remedy, AnimationRequest? pose = null)
    {
        if (isThere)
        {
            return UnitPromise.Resolved;
        }

        var heard = new Deferred<Unit>();
        TradeConfirm.GenerateOK(TradeDecorator.Text(message), pose ?? TradeConfirm.Tired).OnDisappeared = () =>
        {
            // The tab turns before the rejection, and only if the view still lives when the
            // message has gone. Without a remedy the player stays on this tab.
            if (remedy is { } tab && this.IsAlive())
            {
                onConfirmBlocked?.Invoke(tab);
            }

            heard.Reject(null);
        };
        return heard;
    }
}
