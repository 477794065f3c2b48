namespace Marrowby;

/// <summary>What TradeShipModel names on the wire. TradeShipModel derives from this, so that its own name leads there too.</summary>
public abstract class TradeShipModelEnums
{
    public enum Location
    {
        InHarbor = 0,
        InOcean = 1,
    }
}
