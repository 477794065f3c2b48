/*
 * Keeps the number of pieces and the price of one within the limits of the chosen goods.
 * UpdateView sets these limits and a first suggestion; each button changes one value and passes
 * the other on unchanged. All of them end in Set, which clamps both and writes the labels. The
 * window reads NumCount and SellPrice from here when it sells.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>How many pieces go into the basket, and what each costs.</summary>
public class KioskItemSelectDetails : Component
{
    [Authored("Shown once goods are chosen.")]
    private SceneObject chosenContent = null!;

    [Authored("Shown until then.")]
    private SceneObject unchosenContent = null!;

    [Authored]
    private KioskGoodsIcon detailIcon = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label numLabel = null!;

    [Authored("What all pieces cost.")]
    private Label moneyLabel = null!;

    [Authored("The price is fixed.")]
    private SceneObject moneyNoticeLabel = null!;

    [Authored]
    private Button moneyMinusButton = null!;

    [Authored]
    private Button moneyPlusButton = null!;

    private int mostPieces;
    private int minMoney;
    private int maxMoney;
    /// <summary>
    /// For one piece; the label and SellPrice give the total.
    /// </summary>
    private int price;

    /// <summary>0 while nothing is chosen.</summary>
    public int NumCount { get; private set; }

    public int SellPrice => NumCount * price;

    /// <summary>The longer a button is held, the larger its steps.</summary>
    public static int TimeToAmount(float time) => time > 7 ? 100 : time > 2 ? 10 : 1;

    /// <summary>Suggests half of what there is, at the usual price.</summary>
    public void UpdateView(KioskGoods goods, MstProduct product)
    {
        var isSellable = product.KioskSellStyle == KioskSellStyle.Sellable;
        var held = goods.Held;
        // Raised to FewestPieces if less is held, because Set uses it as an upper limit and
        // Math.Clamp throws when that lies under the lower one.
        mostPieces = Math.Clamp(held, KioskRules.FewestPieces, KioskRules.MostPieces);
        (minMoney, maxMoney) = isSellable ? (product.KioskMinMoney, product.KioskMaxMoney) : (product.KioskDefaultMoney, product.KioskDefaultMoney);
        chosenContent.SetActive(true);
        unchosenContent.SetActive(false);
        detailIcon.Show(goods, held);
        nameLabel.Text = goods.Name;
        moneyMinusButton.Enabled = moneyPlusButton.Enabled = isSellable;
        moneyNoticeLabel.SetActive(!isSellable);
        // Whole division: 7 held suggests 3, and 1 held gives 0, which Set then lifts to its lower
        // limit.
        Set(held / 2, product.KioskDefaultMoney);
    }

    public void ResetView()
    {
        NumCount = price = 0;
        chosenContent.SetActive(false);
        unchosenContent.SetActive(true);
    }

    /// <summary>
    /// After 3 seconds of holding the step is 10, so 5 pieces become 15, or mostPieces if that is
    /// less.
    /// </summary>
    public void OnTapPlusAmountButton(float time) => Set(NumCount + TimeToAmount(time), price);

    public void OnTapMinusAmountButton(float time) => Set(NumCount - TimeToAmount(time), price);

    public void OnTapPlusMoneyButton(float time) => Set(NumCount, price + TimeToAmount(time));

    public void OnTapMinusMoneyButton(float time) => Set(NumCount, price - TimeToAmount(time));

    private void Set(int pieces, int priceOfOne)
    {
        NumCount = Math.Clamp(pieces, KioskRules.FewestPieces, mostPieces);
        // With a fixed price both limits are equal, so no step can move it.
        price = Math.Clamp(priceOfOne, minMoney, maxMoney);
        numLabel.Text = NumCount.ToString();
        moneyLabel.Text = SellPrice.ToString("N0");
    }
}
