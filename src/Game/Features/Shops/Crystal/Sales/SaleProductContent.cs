/*
 * Shows one pack on a sale's carousel and remembers what is bought with it. A subclass's
 * Initialize calls Show, which sets Product, and then fills its own labels. The shelf sets Enable
 * from the player's age and reads it for its buy button, while OnListShowButton opens the window
 * with the contents of Product. Initialize must therefore run before either button is used.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A pack on the shelf of a sale.</summary>
public abstract class SaleProductContent : Component
{
    [Authored]
    private UI2DSpriteLoader crystalIcon = null!;

    [Authored]
    private Label productName = null!;

    [Authored]
    private Label productPrice = null!;

    /// <summary>What is bought.</summary>
    public InAppProduct Product { get; private set; } = null!;

    /// <summary>The player is old enough for it.</summary>
    public bool Enable { get; private set; } = true;

    /// <summary>
    /// Changes no look here; the shelf reads the value when it updates its buy button.
    /// </summary>
    public void SetEnable(bool enabled) => Enable = enabled;

    /// <summary>Lists what is in it.</summary>
    public abstract void OnListShowButton();

    /// <summary>
    /// The price is passed separately because a time sale shows the price of another pack than the
    /// one it stores.
    /// </summary>
    protected void Show(InAppProduct product, string price)
    {
        Product = product;
        (productName.Text, productPrice.Text) = (product.title, price);
        crystalIcon.Load(product.IconPath);
    }
}

/// <summary>Shows how many crystals there are for the money now, and how many otherwise.</summary>
public class TimeSaleProductContent : SaleProductContent
{
    [Authored]
    private Label productBeforeCrystal = null!;

    [Authored]
    private Label productAfterCrystal = null!;

    [Authored]
    private Label IncreaseLabel = null!;

    public void Initialize(OprTimeSale timeSale, InAppProduct beforeProduct, InAppProduct afterProduct)
    {
        // The fuller pack becomes Product and is what gets bought, but the price on show is that
        // of the usual pack.
        Show(afterProduct, beforeProduct.price);
        // Both packs need a table row; the shelf builds entries only when both were found with
        // one.
        productBeforeCrystal.Text = string.Format(Localization.Get("TimeSaleProductContent.Crystal"), beforeProduct.Mst!.SumAmount);
        productAfterCrystal.Text = string.Format(Localization.Get("TimeSaleProductContent.Crystal"), afterProduct.Mst!.SumAmount);
        IncreaseLabel.Text = $"{timeSale.IncreasePercentage}%";
    }

    public override void OnListShowButton() => UIManager.Instance.PresentUI<TimeSaleItemListWindow>().Initilaize(Product);
}

/// <summary>Shows a bundle's crystals and what comes with them.</summary>
public class AssortmentSaleProductContent : SaleProductContent
{
    [Authored]
    private Label crystalAmount = null!;

    [Authored]
    private Label bonusItem = null!;

    /// <summary>
    /// Kept for OnListShowButton, since the coins and items are in the sale and not in the product.
    /// </summary>
    private OprAssortmentSale sale = null!;

    public void Initialize(OprAssortmentSale sale, InAppProduct product)
    {
        this.sale = sale;
        Show(product, product.price);
        // Adds up pieces, not kinds: two of one item and three of another give 5. Without a list
        // it is 0.
        var items = sale.assortmentItems?.Sum(static item => item.amount) ?? 0;
        crystalAmount.Text = string.Format(Localization.Get("CrystalChargeView.Content.AssortmentCrystalAmount"), product.Mst!.SumAmount);
        // The count of items chooses the text. Both numbers are passed either way, as
        // string.Format ignores an argument that the text does not use.
        bonusItem.Text = string.Format(
            Localization.Get(items > 0 ? "CrystalChargeView.Content.AssortmentCoinAndItems" : "CrystalChargeView.Content.AssortmentCoin"), sale.money, items);
    }

    public override void OnListShowButton() => UIManager.Instance.PresentUI<AssortmentItemListWindow>().Initilaize(sale, Product);
}
