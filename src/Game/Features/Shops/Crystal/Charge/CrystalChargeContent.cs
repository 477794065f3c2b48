/*
 * Fills one pack's entry in the crystal shop and reports a tap with its product. Two kinds of
 * offer share the same labels: a first sale, handed in by the caller, where this pack replaces
 * another, and a bonus sale, looked up here, where the same pack holds more for a time. Initialize
 * settles which of them applies, at most one, and derives the amounts, percentage, count and date
 * from that.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A pack of crystals with its price, and with how many more it holds than usual.</summary>
public class CrystalChargeContent : Component
{
    [Authored]
    private Label productNameLabel = null!;

    [Authored("What the store asks for it.")]
    private Label payLabel = null!;

    [Authored]
    private UI2DSpriteLoader crystalIcon = null!;

    [Authored]
    private Button button = null!;

    [Authored("The marks of an offer.")]
    private SceneObject saleObject = null!;

    [Authored("Until when it holds.")]
    private Label saleDateLabel = null!;

    [Authored("How often it can be had.")]
    private Label saleCountLabel = null!;

    [Authored("What it usually holds.")]
    private Label saleBeforeLebel = null!;

    [Authored("What it holds now.")]
    private Label saleAfterLabel = null!;

    [Authored]
    private Label percentageLabel = null!;

    private Action<InAppProduct>? onButtonClick;

    public InAppProduct Product { get; private set; } = null!;

    /// <param name="product">The pack that is sold.</param>
    /// <param name="firstSale">The offer by which it stands in the place of another.</param>
    /// <param name="onClickContent">Gets the pack.</param>
    public void Initialize(InAppProduct product, OprFirstCrystalSale? firstSale, Action<InAppProduct> onClickContent)
    {
        (Product, onButtonClick) = (product, onClickContent);
        (productNameLabel.Text, payLabel.Text) = (product.title, product.price);
        crystalIcon.Load(product.IconPath);
        // A product without master data counts as 0 crystals.
        var amount = product.Mst?.SumAmount ?? 0;
        // A first sale takes precedence: the bonus sale isn't even looked up then. One that isn't
        // active counts as none.
        var bonusSale = firstSale is null && OprBonusCrystalSale.FindByProductId(product.productId) is { IsActive: true } running ? running : null;
        saleObject.SetActive(firstSale is not null || bonusSale is not null);
        // In a bonus sale, a pack of 100 with an AfterCrystalAmount of 120 shows 100 before and
        // 120 after. In a first sale the pack's own amount is the new one, and the old one comes
        // from the pack it replaces. Without an offer both labels show the same amount.
        saleAfterLabel.Text = Text("NormalCrystalAmount", bonusSale?.AfterCrystalAmount ?? amount);
        saleBeforeLebel.Text = Text("BeforeCrystalAmount", firstSale is null ? amount : CrystalPacks.Crystals(firstSale.beforeProductId));
        // Without an offer the value is null, which string.Format puts in as empty text.
        percentageLabel.Text = Text("DisplayPercentage", firstSale?.IncreasePercentage ?? bonusSale?.IncreasePercentage);
        saleCountLabel.Text = firstSale is null ? "" : Text("SaleRemainCount", 1);
        // The end is shown in the time zone of the player's device.
        saleDateLabel.Text = bonusSale is null ? "" : Text("SaleTime", bonusSale.endAt.ToLocalTime().ToString("M/d HH:mm"));
    }

    public void SetEnable(bool enabled) => button.Enabled = enabled;

    public void OnButtonClicked() => onButtonClick?.Invoke(Product);

    private static string Text(string key, object? value) => string.Format(Localization.Get("CrystalChargeView.Content." + key), value);
}
