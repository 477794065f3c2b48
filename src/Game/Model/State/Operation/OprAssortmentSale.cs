/*
 * Describes bundles on sale and looks them up by product id in the list that Game.Opr holds.
 * Prices come from MstInAppProduct, and a bundle carries only the base price to compare with.
 */
#nullable disable // What an answer leaves out stays null.

using Model;

namespace Marrowby;

/// <summary>A bundle of coins and items.</summary>
public class OprAssortmentSale
{
    public string productId;
    public GameTime startAt;
    public GameTime endAt;
    public int basePrice;
    public int money;
    public OprAssortmentItem[] assortmentItems;

    public static bool ExistsSale(string productId) => GetSale(productId) is not null;

    /// <summary>
    /// The first match in list order, or null; startAt and endAt play no part.
    /// </summary>
    public static OprAssortmentSale GetSale(string productId) =>
        Game.Opr.AssortmentSales.Find(sale => sale.productId == productId);

    /// <summary>The most that a bundle saves; 0 when none does.</summary>
    public static int MaxDiscount()
    {
        var discount = 0;
        foreach (var sale in Game.Opr.AssortmentSales)
        {
            if (MstInAppProduct.FindByProductID(sale.productId) is { } product)
            {
                // A base price of 1000 against a price of 800 gives 200; a negative difference
                // loses to the starting 0.
                discount = Math.Max(discount, sale.basePrice - product.Price);
            }
        }

        return discount;
    }
}

/// <summary>An item of a bundle.</summary>
public class OprAssortmentItem
{
    public int mstItemId;
    public int amount;
}
