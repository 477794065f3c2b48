/*
 * Fills one tile of the crystal shelf and reports a press on it. Initialize must run first: it
 * binds the product to the click action, then joins the store's own price with the amounts of the
 * master row and of a running bonus sale. A product without a row still gets a tile, with the
 * usual picture.
 */
using System.Globalization;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A pack of crystals with its price.</summary>
public class CrystalChargeContent : Component
{
    private const string usualPicture = "Icons/Purchase/ChargeIcon01";

    [Authored]
    private Picture crystalIcon = null!;

    [Authored("How many crystals it holds.")]
    private Label amountLabel = null!;

    [Authored("How many of them are a present.", Optional = true)]
    private Label? bonusLabel;

    [Authored("What the store asks for it.")]
    private Label payLabel = null!;

    [Authored("The mark of an offer.")]
    private SceneObject saleObject = null!;

    [Authored("How much more it holds than usual.")]
    private Label percentageLabel = null!;

    private Action? onButtonClick;

    /// <param name="before">The pack that would be sold without the offer.</param>
    public void Initialize(InAppProduct product, MstInAppProduct? before, Action<InAppProduct> onClick)
    {
        onButtonClick = () => onClick(product);
        payLabel.Text = product.price;
        var pack = MstInAppProduct.FindByProductID(product.productId);
        new SpriteLoader(crystalIcon).Load(pack?.AssetPath ?? usualPicture);
        // A bonus sale that is not active counts as none, so amount and percentage fall back to
        // the pack's own.
        var bonus = OprBonusCrystalSale.FindByProductId(product.productId) is { IsActive: true } sale ? sale : null;
        var amount = bonus?.AfterCrystalAmount ?? pack?.SumAmount ?? 0;
        amountLabel.Text = string.Format(Localization.Get("CrystalChargeView.Content.NormalCrystalAmount"), amount.ToString("#,0", CultureInfo.InvariantCulture));
        if (bonusLabel.IsAlive())
        {
            bonusLabel.Text = pack is { BonusAmount: > 0 } ? string.Format(Localization.Get("CrystalChargeContent.Bonus"), pack.BonusAmount) : "";
        }

        // Measured against the replaced pack if there is one: 300 crystals in place of 200 give
        // 100 * 100 / 200 = 50. Without one, the bonus sale names the percentage, and 0 hides the
        // mark.
        var percentage = before is { SumAmount: > 0 } ? (amount - before.SumAmount) * 100 / before.SumAmount : bonus?.IncreasePercentage ?? 0;
        saleObject.SetActive(percentage > 0);
        percentageLabel.Text = string.Format(Localization.Get("CrystalChargeView.Content.DisplayPercentage"), percentage);
    }

    public void OnButtonClicked() => onButtonClick?.Invoke();
}
