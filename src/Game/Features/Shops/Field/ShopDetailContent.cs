/*
 * Fills the large card of an article from what the player has, the stock and the level.
 * UpdateVisual reads both amounts once, hands them to ShowPrice and ends in the base class's
 * UpdateMarks, which outside lessons calls back into SetPurchaseActive, so cover and picture
 * follow the same verdict. Initialize must have set the article first.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An article with its name, its price, and what is to be known about it.</summary>
public class ShopDetailContent : ShopContent
{
    [Authored]
    private Label titleLabel = null!;

    [Authored("What it is, or why the player can't buy it now.")]
    private Label detailLabel = null!;

    [Authored("The price.")]
    private Label payNumLabel = null!;

    [Authored("Until when it is sold.")]
    private Label limitedTimeLabel = null!;

    [Authored("Costs coins.")]
    private SceneObject moneySprite = null!;

    [Authored("Costs crystals.")]
    private SceneObject chargeSprite = null!;

    [Authored("Costs nothing, or isn't sold.")]
    private SceneObject unsetSprite = null!;

    [Authored("How many the edited layout has no place for.")]
    private Badge countIcon = null!;

    [Authored("Lies over what can't be bought.")]
    private SceneObject closedCover = null!;

    public override bool UpdateVisual()
    {
        var (having, stock) = (HavingAmount(mstShop), StockAmount(mstShop));
        titleLabel.Text = mstShop.Name;
        // Having 3 of 5 allowed gives "3/5"; having 5 where 3 are allowed leaves the label blank,
        // as does int.MaxValue.
        var allowed = mstShop.AllowedAmount(Game.User.Level);

        // What was won is more than could be bought.
        numLabel.Text = allowed == int.MaxValue || allowed < having || mstShop.IsGift ? "" : $"{having}/{allowed}";
        limitedTimeLabel.Text = mstShop is { EndAt: { } end } && mstShop.IsAvailable()
            ? $"{Localization.Get("Shop.LimitedTime")}{end.DateTimeOffset.Month}/{end.DateTimeOffset.Day}{Localization.Get("Shop.LimitedTime.HowLong")}"
            : "";
        ShowPrice(having, stock);
        // The first case that fits wins: a shut layout matters only while the level would still
        // allow another piece, and the notice only once it doesn't.
        detailLabel.Text = IsShutForLayout && having < allowed ? Localization.Get("ShopContent.NotWhileEditing")
            : having >= allowed && NoticeOfRelease is { } notice ? notice
            : mstShop.Description;
        countIcon.Count = mstShop.IsDecoration || IngameController.Layout?.EditTarget is null ? 0 : stock;
        return UpdateMarks();
    }

    public override void SetPurchaseActive(bool enable)
    {
        // The base greys the picture and stops its dragging; the cover must change with it.
        base.SetPurchaseActive(enable);
        closedCover.SetActive(!enable);
    }

    private void ShowPrice(int having, int stock)
    {
        // Pieces in stock are put up without buying, so they hide the price even if the article is
        // on sale.
        var isFree = stock > 0 || mstShop.IsGift || !mstShop.IsAvailable();
        // Testing isFree first keeps exactly one of the three sprites on.
        var isCrystal = !isFree && mstShop.IsCrystalOnly(having);
        moneySprite.SetActive(!isFree && !isCrystal);
        chargeSprite.SetActive(isCrystal);
        unsetSprite.SetActive(isFree);
        // Stock comes before isFree, which is true for it as well and would say that it isn't for
        // sale.
        payNumLabel.Text = stock > 0 ? string.Format(Localization.Get("ShopContent.Stock"), stock)
            : isFree ? string.Format(Localization.Get("ShopContent.NotForSale"), 0)
            : (isCrystal ? mstShop.Crystal(having) : mstShop.Price(having)).ToString("N0");
    }
}
