using Marrowby;

namespace Model;

/// <summary>What a ship can do at a level, and the materials for rising to it.</summary>
public sealed class MstTradeShipUpgrade(Data.MstTradeShipUpgrade data) : IIdentifiedModel
{
    public int Id => data.id;

    public UpgradeCategory Category => data.category;

    public int Level => data.level;

    /// <summary>Places, durability, distance a minute, or minutes of fuel.</summary>
    public double Amount => data.amount;

    /// <summary>What rising to it takes, in the order of the table.</summary>
    public OrderedDictionary<MstItem, int> GenerateMaterialItems() => new(
        from material in new (int? Id, int Amount)[] { (data.mstItemId1, data.amount1), (data.mstItemId2, data.amount2), (data.mstItemId3, data.amount3) }
        where material.Id is not null
        select KeyValuePair.Create(MstItem.FindById(material.Id!.Value)!, material.Amount));

    public static MstTradeShipUpgrade? FindByCategoryAndLevel(UpgradeCategory category, int level) =>
        Game.Mst.TradeShipUpgrades.Find(row => row.Category == category && row.Level == level);

    public static MstTradeShipUpgrade? FindFuelUpgradeByLevel(int level) => FindByCategoryAndLevel(UpgradeCategory.Fuel, level);

    public static MstTradeShipUpgrade? FindDurabilityUpgradeByLevel(int level) =>
        FindByCategoryAndLevel(UpgradeCategory.Durability, level);

    public static MstTradeShipUpgrade? FindCapacityUpgradeByLevel(int level) =>
        FindByCategoryAndLevel(UpgradeCategory.Capacity, level);

    public static MstTradeShipUpgrade? FindVelocityUpgradeByLevel(int level) =>
        FindByCategoryAndLevel(UpgradeCategory.Velocity, level);
}
