/*
 * Keeps the labels and bars of the ship's state current by subscribing to the ship's and the
 * voyage's streams. Hull, fuel and captain are redrawn when their own stream fires, while the
 * voyage's status is also redrawn each second for its countdown. The streams serve as signals
 * only: the values are read from the ship's model. Initialize sets that model first, as a stream
 * may fire during the subscription.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>How the ship fares: its hull, its fuel, and how long it still has to sail or why it doesn't.</summary>
public class VoyageStatusView : Component
{
    [Authored]
    private AvatarIconView captainFace = null!;

    [Authored]
    private Label durabilityLabel = null!;

    [Authored]
    private Bar durabilityBar = null!;

    [Authored]
    private Label fuelLabel = null!;

    [Authored]
    private Bar fuelBar = null!;

    [Authored("Where it is bound.")]
    private Label destinationLabel = null!;

    [Authored]
    private Label remainTimeLabel = null!;

    [Authored("Stands in place of the time while it lies still.")]
    private Label textLabel = null!;

    [Authored("Where to, and how long.")]
    private SceneObject voyagingStatus = null!;

    private TradeShipModel tradeShip = null!;

    public void Initialize()
    {
        tradeShip = Game.User.TradeShip;
        var ship = TradeManager.ShipController;
        ship.ReactiveDurability.Subscribe(_ => UpdateDurabilityLabel()).AddTo(this);
        ship.ReactiveFuel.Subscribe(_ => UpdateFuelLabel()).AddTo(this);
        ship.ReactiveAvatarContainers.Subscribe(_ => ShowCaptain()).AddTo(this);
        // A change of state shows at once through the first two streams; the interval only moves
        // the countdown on, and its first tick comes after a second.
        Observable.Merge(ship.ReactiveIsVoyaging.AsUnitObservable(), TradeManager.VoyageController.CurrentEvent.AsUnitObservable(), Observable.Interval(TimeSpan.FromSeconds(1)))
            .Subscribe(_ => UpdateVoyageStatus())
            .AddTo(this);
    }

    private void ShowCaptain()
    {
        // Without a captain the icon is hidden and keeps its last picture, so no icon is generated
        // from null.
        captainFace.SetActive(tradeShip.CaptainAvatar is not null);
        if (tradeShip.CaptainAvatar is { } captain)
        {
            captainFace.GenerateIcon(captain);
        }
    }

    private void UpdateDurabilityLabel()
    {
        durabilityLabel.Text = TradeDecorator.StatusDurability(tradeShip, false);
        // The cast comes before the division, so 30 of 40 gives 0.75 and not the 0 of a
        // whole-number division.
        durabilityBar.Value = (float)tradeShip.CurrentDurability / tradeShip.MaxDurability;
    }

    private void UpdateFuelLabel()
    {
        fuelLabel.Text = TradeDecorator.StatusFuel(tradeShip, false);
        fuelBar.Value = (float)tradeShip.CurrentFuel / tradeShip.MaxFuel;
    }

    private void UpdateVoyageStatus()
    {
        var current = tradeShip.Voyage.CurrentEvent;
        // The "or" belongs to the pattern, so both cases also need IsVoyaging. A ship under tow
        // counts as sailing and shows its time; one held by any other event shows text instead.
        var isSailing = tradeShip.IsVoyaging && current is null or { IsRetire: true };
        voyagingStatus.SetActive(isSailing);
        textLabel.SetActive(!isSailing);
        if (isSailing)
        {
            UpdateTimeLabel(current);
        }
        else
        {
            // CurrentCity is read only when the ship isn't voyaging, which is when it must have
            // one.
            textLabel.Text = tradeShip.IsVoyaging
                ? TradeDecorator.Text("VoyageStatusView.EncountEvent")
                : TradeDecorator.Text("VoyageStatusView.InCity", tradeShip.CurrentCity!.MstCity.Name);
        }
    }

    /// <summary>The estimate knows nothing of what is still to happen.</summary>
    private void UpdateTimeLabel(TradeShipVoyageEventModel? tow)
    {
        var voyage = tradeShip.Voyage;
        // A tow's own end comes first. Otherwise the time left runs to the arrival once all events
        // are over, and before that the voyage's own estimate is used.
        var left = tow?.RemainedEndTime ?? (voyage.IsEndedAllEvents ? voyage.ArrivalAt - GameTime.Now : voyage.RemainedTime);
        // A moment already past gives a negative span, which shows as 0; 90.7 seconds become 90.
        remainTimeLabel.Text = TradeDecorator.GetTradeTimeText(Math.Max(0, (int)left.TotalSeconds));
        destinationLabel.Text = TradeDecorator.Text("VoyageStatusView.BoundFor", tow is null ? voyage.ToCity.Name : TradeDecorator.HomeCityName());
    }
}
