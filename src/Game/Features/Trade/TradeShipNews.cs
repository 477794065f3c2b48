using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The player's ship as the HUD asks about it.</summary>
public sealed class TradeShipNews(TradeShipModel ship, TradeShipHarbor harbor) : ITradeShipNews
{
    public bool IsHome => ship.IsHome;

    public bool HasReward => !ship.Voyage.IsRewardReceived;

    public bool IsComingBack => harbor.IsComingBack;

    public string CurrentCity => ship.CurrentCity.MstCity.Name;

    public string DestinationCity => ship.Voyage.ToCity.Name;

    public VoyageNews? CurrentEvent => ship.Voyage.CurrentEvent switch
    {
        null or { IsEnded: true } or { IsComplete: true } => null,
        { IsRetire: true } retreat => new(VoyageNews.Kind.Retire, true, retreat.RemainedEndTime),
        { IsOutOfFuel: true } or { IsBrokenShip: true } or { IsAutoFuelCharge: true } => new(VoyageNews.Kind.Impossible, false, default),
        var other => new(VoyageNews.Kind.Other, other.IsWaiting, other.IsWaiting ? other.RemainedEndTime : other.RemainedDecideTime),
    };

    public TimeSpan RemainedTime => ship.Voyage.RemainedTime;

    public GameTime QuietSince => ship.Voyage.EndedVoyageEvents.LastOrDefault()?.EndAt ?? ship.Voyage.StartedAt;

    public ReadOnlyReactiveProperty<bool> IsVoyaging => TradeManager.ShipController.ReactiveIsVoyaging;

    public ReadOnlyReactiveProperty<bool> IsRepairing => ship.IsRepairing;

    public ReadOnlyReactiveProperty<bool> IsTradeMode => TradeManager.State.IsTradeMode;

    /// <summary>An answer that settles an event at once ends it without an end signal of its own.</summary>
    public Observable<Unit> EventEnded => Observable
        .Merge(TradeManager.VoyageController.EventDecide, TradeManager.VoyageController.EventEnd, TradeManager.VoyageController.ForceEventEnd)
        .Where(static e => e.IsEnded)
        .AsUnitObservable();

    /// <summary>The plate shows a rank before the ship may sail; until then it says what is missing.</summary>
    public void LaunchTradeMode()
    {
        if (TradeShipHarbor.LockedMessage(Game.User) is { } locked)
        {
            ConfirmWindow.GenerateOK(locked);
        }
        else
        {
            TradeManager.LaunchTradeMode();
        }
    }

    public void TellComingBack() => TradeConfirm.GenerateOK(Localization.Get("TradeShip.Message.UI.ComingBack"));
}
