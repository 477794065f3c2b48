/*
 * Holds the master data of the trade ships: part levels per grade, upgrade steps, voyage rules and
 * the money a rank may hold. The structs carry no logic. MsgPackRecord fills such types by
 * reflection and matches keys to exact field names, so renaming a field renames its key, and a
 * document with the old key leaves the field zero or null.
 */
#nullable disable // What the document leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The part levels that a ship grade needs.</summary>
public struct MstTradeShipGrade
{
    public int id;
    public int grade;
    public int requireCapacityLevel;
    public int requireDurabilityLevel;
    public int requireVelocityLevel;
    public int requireFuelLevel;
}

/// <summary>One level of a ship part.</summary>
public struct MstTradeShipUpgrade
{
    public int id;
    public UpgradeCategory category;
    public int level;
    /// <summary>
    /// Read strictly as a Float64: a table that stores 5 as a whole number is refused.
    /// </summary>
    public double amount;
    public int mstItemId1;
    public int amount1;
    /// <summary>
    /// An id left out stays null while its amount stays 0, so the id tells whether this ingredient
    /// exists.
    /// </summary>
    public int? mstItemId2;
    public int amount2;
    public int? mstItemId3;
    public int amount3;
}

/// <summary>Rules and prices of voyages.</summary>
public struct MstTradeSetting
{
    public int fuelPerCrystal;
    public int requiredRankLevel;
    public int voyageRepairPercent;
    public int escapeConsumeFuel;
    public int containerLockCrystal;
    public int crystalLocalPrice;
    public int voyageEventIntervalMinute;
    public int baseEditMoneyRate;
    public int escapePirateLimit;
    public int voyageRepairMoneyRate;
    public string voyageRepairCrystalRateFloatString;
    public int cityRepairMoneyRate;
    public string cityRepairCrystalRateFloatString;
    public int[] enhanceFriendshipProbability;
    public int enhanceProcessCrystalAmount;
    public int enhanceAdvanceCrystalAmount;
    public int reduceWaitingTimeCrystal;
    public int encountHappningCrystal;
}

/// <summary>The trade money that a rank may hold.</summary>
public struct MstTradeRankMoney
{
    public int rankLevel;
    public int maxMoney;
}
