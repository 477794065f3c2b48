#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A voyage.</summary>
public class TradeShipVoyage
{
    public int id;
    public int fromMstCityId;
    public int toMstCityId;
    public GameTime startedAt;
    public GameTime estimatedArrivalAt;
    public GameTime arrivalAt;
    public bool isRewardReceived;

    /// <summary>Fuel at departure.</summary>
    public int startedFuel;

    /// <summary>Durability at departure.</summary>
    public int startedDurability;

    /// <summary>Money at departure.</summary>
    public int startedMoney;

    public int captainAvatarId;

    /// <summary>Distance per minute at departure; the distance sailed is derived from it and the elapsed seconds.</summary>
    public int startedSpeedPerMinute;

    public List<TradeShipVoyageEvent> voyageEvents;
}

/// <summary>An event at sea.</summary>
public class TradeShipVoyageEvent
{
    public int id;
    public int tradeShipVoyageId;

    /// <summary>What happened.</summary>
    public VoyageEventCategory category;

    public GameTime startAt;

    /// <summary>By when the player must choose.</summary>
    public GameTime actionDecideAt;

    public GameTime endAt;

    /// <summary>The player made the choice.</summary>
    public bool userSelected;

    public VoyageEventSelection selection;

    /// <summary>Where on the route the event happens.</summary>
    public int eventDistance;

    /// <summary>The effect on the ship.</summary>
    public TradeShipStatusDiff statusDiff;

    /// <summary>The effect on the crew.</summary>
    public List<TradeShipAvatarAbilityDiff> avatarAbilityDiffs;

    /// <summary>Cargo places lost.</summary>
    public List<int> lostContainerIds;

    public int? mstVoyageEventDetailId;

    /// <summary>The group of events it belongs to.</summary>
    public int? eventGroupId;

    /// <summary>The event's master row.</summary>
    public int? mstVoyageEventId;
}

/// <summary>What an event did to a crew member.</summary>
public class TradeShipAvatarAbilityDiff
{
    public int avatarId;
    public int vitality;
    public int intelligence;
    public int charm;
}

/// <summary>The start of a voyage.</summary>
public class TradeShipVoyageBundle
{
    public TradeShipVoyage tradeShipVoyage;

    /// <summary>The ship's status after departure.</summary>
    public TradeShipStatus tradeShipStatus;
}

/// <summary>What a voyage brought.</summary>
public class TradeShipVoyageReward
{
    /// <summary>Friendship points with the destination city.</summary>
    public int friendshipPoint;

    public int rankPoint;
    public int expPoint;

    /// <summary>Cities opened by the voyage; the reward shows them when the list is not empty.</summary>
    public List<TradeShipCity> rewardActivateCities;
}

/// <summary>An entry of the ship's diary.</summary>
public class TradeShipVoyageDiary
{
    public int id;

    /// <summary>The kind of entry.</summary>
    public VoyageDiaryCategory category;

    public int userId;

    /// <summary>The event the entry tells of.</summary>
    public int? tradeShipVoyageEventId;

    /// <summary>A reward the entry tells of.</summary>
    public TradeShipVoyageReward reward;

    public List<TradeShipProductContainerDiff> lostContainers;
}

/// <summary>A line of a sea battle.</summary>
public class TradeShipVoyageBattleHistory
{
    public int id;
    public int tradeShipVoyageEventId;

    /// <summary>Attack, recovery or turn line.</summary>
    public BattleHistoryActionCategory actionCategory;

    /// <summary>The line's colour: default, player or enemy.</summary>
    public BattleHistoryColorType textColorType;

    public int turn;
    public string actionAvatarName;
    public string supportAvatarName;
    public int? effectiveValue;

    /// <summary>The player's ship durability after it.</summary>
    public int? myshipDurability;

    /// <summary>The enemy's durability after it.</summary>
    public int? enemyDurability;

    public bool critical;
}
