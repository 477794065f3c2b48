#nullable disable // What an answer leaves out stays null.


namespace Marrowby;

/// <summary>A better pack for the first purchase.</summary>
public class OprFirstCrystalSale
{
    public int PurchasableCount;
    public string beforeProductId;
    public string afterProductId;

    /// <summary>One of the offers is still open to the player.</summary>
    public static bool IsCrystalCampaign =>
        Game.Opr.FirstCrystalSales.Exists(sale => Game.User.IsFirstCrystalSaleActive(sale.afterProductId));

    /// <summary>In percent, cut off.</summary>
    public int IncreasePercentage => (int)(IncreaseRate() * 100);

    public static bool IsSaleAfterProduct(string afterProductId) => FindByAfterProductId(afterProductId) is not null;

    public static OprFirstCrystalSale FindByBeforeProductId(string id) =>
        Game.Opr.FirstCrystalSales.Find(sale => sale.beforeProductId == id);

    public static OprFirstCrystalSale FindByAfterProductId(string id) =>
        Game.Opr.FirstCrystalSales.Find(sale => sale.afterProductId == id);

    public float IncreaseRate() => CrystalPacks.IncreaseRate(beforeProductId, afterProductId);
}
