using Marrowby;

namespace Model;

/// <summary>A pack of crystals in the platform's store.</summary>
public sealed class MstInAppProduct(Data.MstInAppProduct data) : MstInAppProductEnums
{
    public string ProductId => data.productId;

    public int Amount => data.amount;

    public int BonusAmount => data.bonusAmount;

    /// <summary>A whole number to compare and sort by. The player sees the price that the store tells.</summary>
    public int Price => data.price;

    public string AssetPath => data.assetPath;

    public string AttributionCode => data.androidAttributionCode;

    public string ConversionSku => data.conversionSku;

    public Category Cateogry => data.category;

    /// <summary>All crystals of the pack.</summary>
    public int SumAmount => data.amount + data.bonusAmount;

    public bool IsNormalProduct => data.category == Category.Normal;

    public static MstInAppProduct? FindByProductID(string productId) =>
        Game.Mst.InAppProducts.Find(row => row.ProductId == productId);
}
