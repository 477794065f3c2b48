/*
 * Wraps the ship's status record for reading and keeps beside it the rows that the record only
 * names by id or level: the present city, the destination and the four upgrades. The constructor
 * goes through Update, which swaps the record and looks these rows up again, so the getters need
 * no lookup of their own. The other getters read the record at each call, and SpendMoney and
 * TutorialDone write into that same record object.
 */
using Model;

namespace Marrowby;

/// <summary>The ship as it was when it last lay in a port, and what its parts can do.</summary>
public class TradeShipStatusModel
{
    private Data.TradeShipStatus data = null!;
    /// <summary>
    /// The four rows belong to the levels in the record given last to Update; nothing else sets
    /// them.
    /// </summary>
    private MstTradeShipUpgrade? fuelUpgrade;
    private MstTradeShipUpgrade? durabilityUpgrade;
    private MstTradeShipUpgrade? velocityUpgrade;
    private MstTradeShipUpgrade? capacityUpgrade;

    public TradeShipStatusModel(Data.TradeShipStatus data) => Update(data);

    /// <summary>Minutes of sailing.</summary>
    public int Fuel => data.fuel;

    public int Durability => data.durability;

    /// <summary>The ship's own purse.</summary>
    public int Money => data.money;

    public string Name => data.name;

    public int VoyageCount => data.voyageCount;

    public int Grade => data.grade;

    public int CapacityLevel => data.capacityLevel;

    public int FuelLevel => data.fuelLevel;

    public int VelocityLevel => data.velocityLevel;

    public int DurabilityLevel => data.durabilityLevel;

    /// <summary>
    /// Cut to a whole number. A null row makes this getter throw, not Update.
    /// </summary>
    public int MaxFuel => (int)fuelUpgrade!.Amount;

    public int MaxDurability => (int)durabilityUpgrade!.Amount;

    /// <summary>For crew and goods together.</summary>
    public int ContainerCapacity => (int)capacityUpgrade!.Amount;

    public double SpeedPerMinute => velocityUpgrade!.Amount;

    public MstCity CurrentMstCity { get; private set; } = null!;

    public MstCity? DestinationCity { get; private set; }

    public TradeShipModelEnums.Location Location => data.location;

    public bool IsVoyaging => Location == TradeShipModelEnums.Location.InOcean;

    /// <summary>
    /// At sea neither this nor IsCity holds, whatever CurrentMstCity says; otherwise exactly one of
    /// them does.
    /// </summary>
    public bool IsHome => !IsVoyaging && CurrentMstCity.IsHome;

    public bool IsCity => !IsVoyaging && !CurrentMstCity.IsHome;

    public bool IsTutorialDone => data.tutorialState;

    public int EncountHappeningCrystal => data.encountHappeningCrystal;

    public int ReduceWaitingTimeCrystal => data.reduceWaitingTimeCrystal;

    /// <summary>Throws when it names a city that the tables lack.</summary>
    public void Update(Data.TradeShipStatus data)
    {
        this.data = data;
        CurrentMstCity = Game.Mst.Cities.FetchById(data.currentMstCityId);
        // A null id clears the destination left by an earlier call.
        DestinationCity = data.destinationMstCityId is { } goal ? Game.Mst.Cities.FetchById(goal) : null;
        fuelUpgrade = MstTradeShipUpgrade.FindFuelUpgradeByLevel(data.fuelLevel);
        durabilityUpgrade = MstTradeShipUpgrade.FindDurabilityUpgradeByLevel(data.durabilityLevel);
        velocityUpgrade = MstTradeShipUpgrade.FindVelocityUpgradeByLevel(data.velocityLevel);
        capacityUpgrade = MstTradeShipUpgrade.FindCapacityUpgradeByLevel(data.capacityLevel);
    }

    /// <summary>Holds until the server tells the status again.</summary>
    public void SpendMoney(int money) => data.money -= money;

    /// <summary>
    /// Marks only the record held now; after the next Update the new record decides.
    /// </summary>
    public void TutorialDone() => data.tutorialState = true;
}
