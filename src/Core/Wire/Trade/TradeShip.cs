#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The trade ship with everything on it.</summary>
public class TradeShip
{
    public int userId;

    /// <summary>The crew places.</summary>
    public List<TradeShipAvatarContainer> avatarContainers;

    /// <summary>The cargo places.</summary>
    public List<TradeShipProductContainer> productContainers;

    /// <summary>The current or last voyage.</summary>
    public TradeShipVoyage tradeShipVoyage;

    public TradeShipStatus tradeShipStatus;

    /// <summary>The cities and the ship's standing in each.</summary>
    public List<TradeShipCity> tradeShipCities;

    /// <summary>The repair under way.</summary>
    public TradeShipRepair tradeShipRepair;

    public TradeShipCityOrder tradeShipCityOrder;

    /// <summary>The city party under way.</summary>
    public CityParty currentCityParty;

    /// <summary>Coins that the family has just paid because the ship had too few.</summary>
    public int familyPayment;
}

/// <summary>A crew place.</summary>
public struct TradeShipAvatarContainer
{
    public int id;
    public int tradeShipId;

    /// <summary>The avatar on board.</summary>
    public int avatarId;

    public bool isCaptain;
}

/// <summary>A cargo place.</summary>
public class TradeShipProductContainer
{
    public int id;
    public int tradeShipId;

    /// <summary>The kind of goods.</summary>
    public Model.MstCityProductEnums.Category category;

    /// <summary>The goods (an id of the kind's master table); no value for an empty place.</summary>
    public int? productId;

    /// <summary>A second id of the goods (the colour of a costume).</summary>
    public int? productSubId;

    /// <summary>The place is locked against changes.</summary>
    public bool locked;
}

/// <summary>Cargo that an event at sea changed.</summary>
public class TradeShipProductContainerDiff
{
    public int id;

    /// <summary>The event that caused it.</summary>
    public int tradeShipVoyageEventId;

    /// <summary>The cargo place.</summary>
    public int tradeShipProductContainerId;

    /// <summary>The kind of goods.</summary>
    public Model.MstCityProductEnums.Category category;

    public int productId;

    /// <summary>A second id of the goods.</summary>
    public int? productSubId;
}

/// <summary>The state of the ship.</summary>
public class TradeShipStatus
{
    public string name;
    public int tradeShipId;
    public int grade;
    public int capacityLevel;
    public int durabilityLevel;
    public int velocityLevel;
    public int fuelLevel;

    /// <summary>Fuel on board.</summary>
    public int fuel;

    public int durability;

    /// <summary>The city where the ship is or last was.</summary>
    public int currentMstCityId;

    /// <summary>The city the ship sails to.</summary>
    public int? destinationMstCityId;

    /// <summary>The ship's trade money.</summary>
    public int money;

    /// <summary>In harbor or at sea.</summary>
    public TradeShipModelEnums.Location location;

    public int voyageCount;

    /// <summary>The trade tutorial is done.</summary>
    public bool tutorialState;

    /// <summary>Crystals to meet an event at sea at once.</summary>
    public int encountHappeningCrystal;

    public int reduceWaitingTimeCrystal;
}

/// <summary>What an event did to the ship.</summary>
public class TradeShipStatusDiff
{
    public int fuel;
    public int durability;

    /// <summary>The event went well.</summary>
    public bool isSuccess;

    public int money;
}

/// <summary>A repair in the harbour.</summary>
public class TradeShipRepair
{
    public int id;
    public int tradeShipId;

    /// <summary>The avatars at work.</summary>
    public List<TradeShipRepairAvatar> repairAvatars;

    public int repairedDurability;
    public GameTime startAt;
    public GameTime endAt;
}

/// <summary>An avatar that repairs the ship.</summary>
public struct TradeShipRepairAvatar
{
    public int id;

    /// <summary>The avatar's owner.</summary>
    public int userId;

    public int tradeShipRepairId;
    public int? avatarId;

    /// <summary>The avatar's repair strength.</summary>
    public int repairingAbility;
}
