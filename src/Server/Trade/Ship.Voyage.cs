using Data;

namespace Marrowby.Server;

public sealed partial class Ship
{
    /// <summary>The one it is on, or its last.</summary>
    public Voyage? Voyage { get; set; }

    public TradeShipCityOrder? Order { get; set; }

    /// <summary>What storms and pirates have taken on voyages that ended since the order was taken.</summary>
    public List<TradeShipProductContainer> LostSinceOrder { get; set; } = [];

    /// <summary>The parties since it arrived where it lies.</summary>
    public CityParty? Party { get; set; }

    /// <summary>The guests of the latest party, who can still be proposed to.</summary>
    public List<Avatar> PartyGuests { get; set; } = [];

    /// <summary>Whether the present voyage has lost the container by now; it leaves the list only on arrival.</summary>
    internal bool HasLost(TradeShipProductContainer box, GameTime now) =>
        IsAtSea && Voyage!.Events.Any(e => e.endAt <= now && e.lostContainerIds.Contains(box.id));

    partial void AddVoyage(TradeShip wire) => (wire.tradeShipVoyage, wire.tradeShipCityOrder, wire.currentCityParty) = (Voyage?.Write(), Order, Party);
}
