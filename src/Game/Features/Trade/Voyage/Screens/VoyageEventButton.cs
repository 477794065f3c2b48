/*
 * Shows an event's name and a running countdown on a button that Activate brings up and InActivate
 * hides. Activate may be called repeatedly, for the same event or another, since it replaces the
 * one timer subscription held here.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Names what is happening at sea, and counts down to its decision and then to its end.</summary>
public class VoyageEventButton : Component
{
    [Authored]
    private Label eventNameLabel = null!;

    [Authored]
    private Label eventRemainingTimeLabel = null!;

    private IDisposable? disposer;

    public void Activate(TradeShipVoyageEventModel voyageEvent)
    {
        Object.SetActive(true);
        UpdateEventButtonLabel(voyageEvent);
        // Without this the former event's timer would go on writing to the same label.
        disposer?.Dispose();
        // Fills in the time at once rather than leaving the old text until the timer next fires.
        ShowTime();
        disposer = voyageEvent.EndingTimer.Subscribe(_ => ShowTime()).AddTo(this);

        // Chosen anew at each tick, so the label passes from one countdown to the other by itself.
        // Fractions of a second are cut: 59.9 shows as 59.
        void ShowTime() => eventRemainingTimeLabel.Text =
            GameTimeHelper.GetHHMMSSTimeText((int)(voyageEvent.IsWaiting ? voyageEvent.RemainedEndTime : voyageEvent.RemainedDecideTime).TotalSeconds);
    }

    public void InActivate()
    {
        disposer?.Dispose();
        Object.SetActive(false);
    }

    private void UpdateEventButtonLabel(TradeShipVoyageEventModel voyageEvent) => eventNameLabel.Text = voyageEvent.category switch
    {
        VoyageEventCategory.OutOfFuel or VoyageEventCategory.BrokenShip => TradeDecorator.Text("VoyageEvent.RetireRemaining"),
        VoyageEventCategory.Retire or VoyageEventCategory.AutoFuelCharge => TradeDecorator.Text($"EventCategory.{voyageEvent.category}"),
        _ => TradeDecorator.Text("VoyageEvent.EncountDescription.Current", voyageEvent.EventName),
    };
}
