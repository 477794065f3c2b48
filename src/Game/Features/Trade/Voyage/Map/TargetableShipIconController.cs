namespace Marrowby;

/// <summary>
/// Puts a stranger's ship beside the player's, on the side where more of the route is left, and turns it towards the player's ship.
/// </summary>
public sealed class TargetableShipIconController
{
    /// <summary>So far apart, neither hides the other.</summary>
    private const float ShipDistance = 110;

    private readonly MapShipIcon shipIcon;
    private readonly TradeShipModel targetTradeShip;
    private readonly OceanRouteCurve routeCurve;

    public TargetableShipIconController(MapShipIcon shipIcon, string assetPath, TradeShipModel targetTradeShip, OceanRouteCurve routeCurve)
    {
        (this.shipIcon, this.targetTradeShip, this.routeCurve) = (shipIcon, targetTradeShip, routeCurve);
        shipIcon.Initialize(routeCurve, TradeShipResources.Instance.GetOhterShip(assetPath));
        shipIcon.Button.SetActive(false);
        shipIcon.SetActiveWarningIcon(false);
        Apply();
    }

    private void Apply()
    {
        var progress = targetTradeShip.Voyage.CurrentProgress;
        shipIcon.Apply(progress + ((progress < 0.5f ? ShipDistance : -ShipDistance) / routeCurve.Length), progress);
        shipIcon.SetToIdleAnimation();
    }
}
