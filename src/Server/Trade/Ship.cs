using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The family's trade ship with all that is on it.</summary>
public sealed partial class Ship
{
    public const int HomeCityId = 1;

    /// <summary>While the ship is at sea, fuel, durability and money are those of its departure.</summary>
    public TradeShipStatus Status { get; set; } = new();

    public List<TradeShipAvatarContainer> Crew { get; set; } = [];

    public List<TradeShipProductContainer> Cargo { get; set; } = [];

    /// <summary>The cities that it knows, the own harbour among them.</summary>
    public List<TradeShipCity> Cities { get; set; } = [];

    public TradeShipRepair? Repair { get; set; }

    /// <summary>Seconds of one ordinary worker that the repair still needed when the last one joined it, and when that was.</summary>
    public double RepairWorkLeft { get; set; }

    public GameTime RepairCountedAt { get; set; }

    internal bool IsAtSea => Status.location == TradeShipModelEnums.Location.InOcean;

    internal bool IsHome => !IsAtSea && Status.currentMstCityId == HomeCityId;

    /// <summary>Where it lies, or lay last.</summary>
    internal TradeShipCity City => Cities.Find(city => city.mstCityId == Status.currentMstCityId) ?? throw new Refusal("the ship is nowhere");

    /// <summary>The ship as the client reads it.</summary>
    public TradeShip ToWire()
    {
        var wire = new TradeShip
        {
            userId = Status.tradeShipId,
            avatarContainers = Crew,
            productContainers = Cargo,
            tradeShipStatus = Status,
            tradeShipCities = Cities,
            tradeShipRepair = Repair,
        };
        AddVoyage(wire);
        return wire;
    }

    /// <summary>An old wreck lies in every harbour until its town is great enough to mend it.</summary>
    internal static Ship Wreck(Call call, User owner)
    {
        var mst = call.Master.Mst;
        var reachable = mst.cityFriendshipActivations
            .Where(row => row is { mstCityId: HomeCityId, requiredLevel: 0, activationType: MstCityFriendshipActivationEnums.ActivationType.OceanRoute })
            .Select(row => Array.Find(mst.oceanRoutes, route => route.id == row.activationId).toMstCityId);
        var first = Array.Find(mst.cities, city => city.keyword == "hilminer").id;
        return new Ship
        {
            Cities = [.. reachable.Prepend(HomeCityId).Select(id => new TradeShipCity { mstCityId = id, activated = id == HomeCityId || id == first })],
            Status = new TradeShipStatus
            {
                name = call.World.Content.Texts["Server.Ship.FirstName"],
                tradeShipId = owner.Id,
                grade = 1,
                capacityLevel = 1,
                durabilityLevel = 1,
                velocityLevel = 1,
                fuelLevel = 1,
                currentMstCityId = HomeCityId,
                encountHappeningCrystal = mst.tradeSetting.encountHappningCrystal,
                reduceWaitingTimeCrystal = mst.tradeSetting.reduceWaitingTimeCrystal,
            },
        };
    }

    internal int LevelOf(UpgradeCategory category) => category switch
    {
        UpgradeCategory.Capacity => Status.capacityLevel,
        UpgradeCategory.Durability => Status.durabilityLevel,
        UpgradeCategory.Velocity => Status.velocityLevel,
        UpgradeCategory.Fuel => Status.fuelLevel,
        _ => throw new Refusal($"ships have no part {(int)category}"),
    };

    /// <summary>The voyage, the order on board and the party.</summary>
    partial void AddVoyage(TradeShip wire);
}
