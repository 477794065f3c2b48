#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A better pack for the first purchase.</summary>
public class OprFirstCrystalSale
{
    public int PurchasableCount;
    public string beforeProductId;
    public string afterProductId;
}

/// <summary>More crystals in a pack for a while.</summary>
public class OprBonusCrystalSale
{
    public string productId;
    public int increaseBonusAmount;
    public GameTime startAt;
    public GameTime endAt;
}

/// <summary>A better pack while a short sale runs.</summary>
public class OprTimeSale
{
    public string beforeProductId;
    public string afterProductId;
}

/// <summary>A bundle of coins and items.</summary>
public class OprAssortmentSale
{
    public string productId;
    public GameTime startAt;
    public GameTime endAt;
    public int basePrice;
    public int money;
    public OprAssortmentItem[] assortmentItems;
}

/// <summary>An item of a bundle.</summary>
public class OprAssortmentItem
{
    public int mstItemId;
    public int amount;
}
