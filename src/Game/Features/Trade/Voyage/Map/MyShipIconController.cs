/*
 * Drives the icon of the player's ship from the trade model. The constructor sets up the icon and
 * applies the state once, then ticks each second only if a voyage is under way. Dispose stops that
 * ticker, which has to happen before another controller takes over the same icon.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Keeps the player's ship where the voyage has brought it, once a second.</summary>
public sealed class MyShipIconController : IDisposable
{
    private readonly MapShipIcon shipIcon;
    private readonly TradeShipModel tradeShip;
    /// <summary>
    /// Null when no voyage was under way at construction.
    /// </summary>
    private readonly IDisposable? ticker;

    public MyShipIconController(MapShipIcon shipIcon, TradeShipModel tradeShip, OceanRouteCurve routeCurve, Action onClick)
    {
        (this.shipIcon, this.tradeShip) = (shipIcon, tradeShip);
        shipIcon.Initialize(routeCurve, TradeShipResources.Instance.GetMyShipWithGrade(tradeShip.Grade)).BindModel(tradeShip);
        shipIcon.OnClick = onClick;
        Apply();
        if (tradeShip.IsVoyaging)
        {
            // Do stands before TakeWhile, so the tick that finds the voyage over still applies the
            // state: the ship is put at 1 and its animation stops. Only then does the stream end.
            ticker = Observable.Interval(TimeSpan.FromSeconds(1)).Do(_ => Apply()).TakeWhile(_ => tradeShip.IsVoyaging).Subscribe().AddTo(shipIcon);
        }
    }

    public Vector2 Position => shipIcon.Position;

    public bool IsBehind => shipIcon.IsBehind;

    public void Dispose() => ticker?.Dispose();

    private void Apply()
    {
        var isHeld = tradeShip.IsVoyaging && tradeShip.Voyage.IsEncounteringEvent;
        shipIcon.SailTo(tradeShip.IsVoyaging ? tradeShip.Voyage.CurrentProgress : 1);
        shipIcon.SetActiveWarningIcon(isHeld);
        if (!tradeShip.IsVoyaging)
        {
            shipIcon.SetToStopAnimation();
        }
        else if (isHeld)
        {
            shipIcon.SetToIdleAnimation();
        }
        else
        {
            shipIcon.SetToMoveAnimation();
        }
    }
}
