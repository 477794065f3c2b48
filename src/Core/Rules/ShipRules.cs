using Category = Model.MstCityProductEnums.Category;

namespace Marrowby;

/// <summary>What goods are worth in foreign cities, and what a ship's upkeep costs.</summary>
public static class ShipRules
{
    /// <summary>People who can work at one repair.</summary>
    public const int MaxRepairers = 3;

    /// <summary>The worth of goods in a city that doesn't deal in them, from the coins that they fetch at home.</summary>
    public static int DerivedPrice(Category category, int townValue, bool inSilo)
    {
        var share = category switch
        {
            Category.Item => inSilo ? 1.0 / 16 : 1.0 / 4,
            Category.Costume => 1.0 / 4,
            Category.DecorationFacility => 1.0 / 8,
            _ => throw new InvalidOperationException("invalid category"),
        };
        return townValue <= 0 ? 1 : Math.Max(1, (int)Math.Sqrt((float)townValue * share));
    }

    /// <summary>Each level of friendship takes a tenth off. Reckoned in single precision, step by step: both ends must agree to the coin.</summary>
    public static int CoinShopPrice(int localPrice, int friendshipLevel)
    {
        if (friendshipLevel < 1)
        {
            return localPrice;
        }

        var discount = friendshipLevel * -0.1f;
        var factor = discount + 1f;
        return Math.Max(1, (int)MathF.Floor(factor * localPrice));
    }

    /// <summary>Coins that a city pays for a container.</summary>
    public static int SalePrice(int localPrice) => localPrice / 2;

    /// <summary>Crystals grow with the root of the damage.</summary>
    public static int RepairCrystals(int durability, float rate) => (int)MathF.Floor(MathF.Sqrt(durability * rate));

    /// <summary>What one repair at sea restores.</summary>
    public static int VoyageRepairAmount(int maxDurability, int percent) => maxDurability * percent / 100;

    /// <summary>A ship doesn't leave its own harbour in a worse state.</summary>
    public static bool IsSeaworthy(int durability, int maxDurability) => durability >= (int)(maxDurability * 0.8);

    /// <summary>In percent; crystals in place of a tool count as a hundred.</summary>
    public static int EnhanceChance(int toolPercentage, int friendshipBonus) => Math.Clamp(toolPercentage + friendshipBonus, 0, 100);
}
