/*
 * Wraps the settings of the sea trade and works out from them what fuel and repairs come to. The
 * two kinds of coal are looked up once, at construction, and the fuel methods turn an item's
 * crystal price into minutes of sailing. The repair methods work in two steps: first the
 * durability to restore, then its price in coins or crystals. At sea that amount comes from the
 * full durability, in a city from what is missing.
 */
using System.Globalization;
using Marrowby;

namespace Model;

/// <summary>Prices and limits of the sea trade.</summary>
public sealed class MstTradeSetting(Data.MstTradeSetting data, List<MstItem> items)
{
    /// <summary>
    /// Filled on the first read of EnhanceFriendshipProbabilities; later reads get the same list.
    /// </summary>
    private List<int>? enhanceFriendshipProbabilities;

    /// <summary>Minutes of sailing for a crystal.</summary>
    public int FuelPerCrystal => data.fuelPerCrystal;

    public int RequiredRankLevel => data.requiredRankLevel;

    /// <summary>Of the ship's full durability, in percent.</summary>
    public int VoyageRepairPercent => data.voyageRepairPercent;

    public int EscapeConsumeFuel => data.escapeConsumeFuel;

    public int ContainerLockCrystal => data.containerLockCrystal;

    /// <summary>What a crystal is worth in barter.</summary>
    public int CrystalLocalPrice => data.crystalLocalPrice;

    public int VoyageEventIntervalMinute => data.voyageEventIntervalMinute;

    public int BaseEditMoneyRate => data.baseEditMoneyRate;

    public int EscapePirateLimit => data.escapePirateLimit;

    public int VoyageRepairMoneyRate => data.voyageRepairMoneyRate;

    /// <summary>
    /// The rate comes as text. The invariant culture makes "0.5" read the same on a device whose
    /// language writes a decimal comma.
    /// </summary>
    public float VoyageRepairCrystalRate =>
        float.Parse(data.voyageRepairCrystalRateFloatString, CultureInfo.InvariantCulture);

    public int CityRepairMoneyRate => data.cityRepairMoneyRate;

    public float CityRepairCrystalRate => float.Parse(data.cityRepairCrystalRateFloatString, CultureInfo.InvariantCulture);

    /// <summary>A city repairs everything.</summary>
    public int CityRepairPercent => 100;

    public int EnhanceProcessCrystalAmount => data.enhanceProcessCrystalAmount;

    public int EnhanceAdvanceCrystalAmount => data.enhanceAdvanceCrystalAmount;

    public int ReduceWaitingTimeCrystal => data.reduceWaitingTimeCrystal;

    public int EncountHappningCrystal => data.encountHappningCrystal;

    /// <summary>Percentage points that friendship adds when goods are refined, by its level.</summary>
    public List<int> EnhanceFriendshipProbabilities =>
        enhanceFriendshipProbabilities ??= [.. data.enhanceFriendshipProbability];

    /// <summary>
    /// Found by keyword, not by id. Without it, IsCoalItem and FuelPerItem throw for an item that
    /// isn't null.
    /// </summary>
    public MstItem? CoalItem { get; } = items.Find(item => item.Keyword == "coal");

    public MstItem? RefinedCoalItem { get; } = items.Find(item => item.Keyword == "refined_coal");

    /// <summary>Throws when the tables have no coal.</summary>
    public int FuelPerCoal => CoalItem!.Crystal * FuelPerCrystal;

    /// <summary>Throws when the tables have no refined coal.</summary>
    public int FuelPerRefinedCoal => RefinedCoalItem!.Crystal * FuelPerCrystal;

    public bool IsCoalItem(MstItem? item) => item is not null && (item.Id == CoalItem!.Id || item.Id == RefinedCoalItem!.Id);

    /// <summary>
    /// Minutes of sailing in one piece of the item. With a crystal price of 2 and 30 minutes for a
    /// crystal, a piece of coal gives 60; null and goods other than the two coals give 0.
    /// </summary>
    public int FuelPerItem(MstItem? item)
    {
        if (item is null)
        {
            return 0;
        }

        return item.Id == CoalItem!.Id ? FuelPerCoal : item.Id == RefinedCoalItem!.Id ? FuelPerRefinedCoal : 0;
    }

    /// <summary>
    /// The level is the index itself, so level 0 reads the first entry and a level past the end
    /// throws.
    /// </summary>
    public int EnhanceFriendshipProbability(int friendshipLevel) => EnhanceFriendshipProbabilities[friendshipLevel];

    public int VoyageRepairDurabilityAmount(TradeShipModel ship) => ShipRules.VoyageRepairAmount(ship.MaxDurability, VoyageRepairPercent);

    public int VoyageRepairMoneyCost(TradeShipModel ship) => VoyageRepairDurabilityAmount(ship) * VoyageRepairMoneyRate;

    public int VoyageRepairCrystalCost(TradeShipModel ship) => ShipRules.RepairCrystals(VoyageRepairDurabilityAmount(ship), VoyageRepairCrystalRate);

    /// <summary>
    /// Zero for a whole ship. At 70 of 100 and a coin rate of 5, 30 are missing and
    /// CityRepairMoneyCost gives 150.
    /// </summary>
    public int CityRepairDurabilityAmount(TradeShipModel ship) => ship.MaxDurability - ship.CurrentDurability;

    public int CityRepairMoneyCost(TradeShipModel ship) => CityRepairDurabilityAmount(ship) * CityRepairMoneyRate;

    public int CityRepairCrystalCost(TradeShipModel ship) => ShipRules.RepairCrystals(CityRepairDurabilityAmount(ship), CityRepairCrystalRate);
}
