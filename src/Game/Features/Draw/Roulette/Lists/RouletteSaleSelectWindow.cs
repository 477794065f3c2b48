/*
 * Shows what one turn and many turns cost during the sale, and passes the two buttons on to
 * actions which the owner sets. Pressing a button doesn't close it here; that is left to the
 * owner. Closing also plays the sound of its going.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lies over a roulette's button while its sale is unused, and offers one cheap turn or many.</summary>
public class RouletteSaleSelectWindow : BaseUI
{
    [Authored("When the roulette ends.")]
    private Label termLabel = null!;

    [Authored("What it costs afterwards.")]
    private Label attentLabel = null!;

    [Authored]
    private Label singleDiscountLabel = null!;

    [Authored]
    private Label singlePriceLabel = null!;

    [Authored]
    private Label multipleDiscountLabel = null!;

    [Authored]
    private Label multipleDescriptionLabel = null!;

    [Authored]
    private Label multiplePriceLabel = null!;

    [Authored("Heard when it goes."), Names(NamesAttribute.Sound)]
    private string moveSe = "";

    /// <summary>
    /// Until this is set, the button does nothing; the same holds for the action below.
    /// </summary>
    public Action? onBuySinglePlay { get; set; }

    public Action? onBuyMutiplePlay { get; set; }

    /// <summary>By how many percent one turn is cheaper, cut off.</summary>
    public static int Discount(int price, int salePrice) => price > 0 ? (price - salePrice) * 100 / price : 0;

    public void Initialize(OprRoulette roulette)
    {
        // Must not be null: the prices below are read from it without a check, so call this only
        // for a roulette that has a sale.
        var sale = roulette.Sale;
        termLabel.Object.SetActive(roulette.endAt is not null);
        // Written even without an end, when string.Format puts nothing in for the null; the label
        // is switched off then.
        termLabel.Text = string.Format(Localization.Get("RouletteView.NextPeriod"), roulette.endAt?.ToString("M/d"));
        // From 30 down to 10 is 20 * 100 / 30 = 66, as the integer division drops the rest. A
        // usual price of 0 gives 0 instead of a division by zero.
        singleDiscountLabel.Text = string.Format(Localization.Get("Roulette.SaleSelect.Discount"), Discount(roulette.price, sale.singlePlayPrice));
        singlePriceLabel.Text = $"{sale.singlePlayPrice}";
        // The text gets the turns beyond the first: a count of 11 puts in 10. The description
        // below gets the full 11.
        multipleDiscountLabel.Text = string.Format(Localization.Get("Roulette.SaleSelect.Multiple.Discount"), sale.multiplePlayCount - 1);
        multipleDescriptionLabel.Text = string.Format(Localization.Get("Roulette.SaleSelect.Description"), sale.multiplePlayCount);
        multiplePriceLabel.Text = $"{sale.multiplePlayPrice}";
        attentLabel.Text = string.Format(Localization.Get("Roulette.SaleSelect.Attent"), roulette.price);
    }

    public void OnBuySinglePlay() => onBuySinglePlay?.Invoke();

    public void OnBuyMutiplePlay() => onBuyMutiplePlay?.Invoke();

    public override void Close(bool animation)
    {
        base.Close(animation);
        // With no sound authored it goes silently.
        if (moveSe.Length > 0)
        {
            // The wheel begins to tick at the same moment.
            SoundManager.Instance.PlaySound(moveSe, 1);
        }
    }
}
