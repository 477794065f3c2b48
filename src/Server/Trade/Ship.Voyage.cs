using Data;

namespace Marrowby.Server;

public sealed partial class Ship
{
    /// <summary>The one it is on, or its last.</summary>
    public Voyage? Voyage { get; set; }

    public TradeShipCityOrder? Order { get; set; }

    /// <summary>The parties since it arrived where it lies.</summary>
    public CityParty? Party { get; set; }

    /// <summary>Those who wait for an answer at the last of them.</summary>
    public List<Avatar> PartyGuests { get; set; } = [];

    partial void AddVoyage(TradeShip wire) => (wire.tradeShipVoyage, wire.tradeShipCityOrder, wire.currentCityParty) = (Voyage?.Write(), Order, Party);
}
