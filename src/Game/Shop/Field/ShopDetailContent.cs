/*
 * Extends the plain article with texts, price and a cover. UpdateVisual reads what the player
 * owns, has in store and may own at his level, and derives every label from these. ShowPrice picks
 * the kind of price, and SetPurchaseActive keeps the cover opposite to whether the article can be
 * bought.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>An article with its name, its price, and what is to be known about it.</summary>
public class ShopDetailContent : ShopContent
{
    [Authored]
    private Label titleLabel = null!;

    [Authored("When the player may buy the next one.")]
    private Label detailLabel = null!;

    [Authored("The price.")]
    private Label payNumLabel = null!;

    [Authored("Until when it is sold.")]
    private Label limitedTimeLabel = null!;

    [Authored("Costs coins.")]
    private SceneObject moneySprite = null!;

    [Authored("Costs crystals.")]
    private SceneObject chargeSprite = null!;

    [Authored("Something new.")]
    private SceneObject newIcon = null!;

    [Authored("Lies over what can't be bought.")]
    private SceneObject closedCover = null!;

    public override bool UpdateVisual()
    {
        var (having, stock, level) = (HavingAmount(mstShop), StockAmount(mstShop), Game.User.Level);
        titleLabel.Text = mstShop.Name;
        // int.MaxValue stands for no limit, and then no count is shown; otherwise it reads like
        // 2/5.
        var allowed = mstShop.AllowedAmount(level);
        numLabel.Text = allowed == int.MaxValue ? "" : $"{having}/{allowed}";
        limitedTimeLabel.Text = mstShop is { EndAt: { } end } && mstShop.IsAvailable()
            ? $"{Localization.Get("Shop.LimitedTime")}{end.DateTimeOffset.Month}/{end.DateTimeOffset.Day}{Localization.Get("Shop.LimitedTime.HowLong")}"
            : "";
        // During the tutorial the cover is left as it was last set, whatever CanBuy would say.
        if (!TutorialManager.InTutorial)
        {
            SetPurchaseActive(CanBuy());
        }

        ShowPrice(having, stock);
        // Looked for only when the limit is reached and the store is empty. Find takes the first
        // match in list order: at level 5, with configs for levels 1, 4 and 8, the notice names 8.
        var next = having >= allowed && stock == 0 ? mstShop.Configs.Find(config => config.RequiredLevel > level) : null;
        detailLabel.Text = next is null ? "" : string.Format(Localization.Get("ShopContent.NoticeOfReleaseRank"), next.RequiredLevel);
        var isNew = ShopStorage.ShouldShowNewIcon(mstShop);
        newIcon.SetActive(isNew);
        return isNew;
    }

    public override void SetPurchaseActive(bool enable)
    {
        base.SetPurchaseActive(enable);
        closedCover.SetActive(!enable);
    }

    private void ShowPrice(int having, int stock)
    {
        // Something in store costs nothing to put up, so stock hides both price marks and its
        // count takes the place of the price. Otherwise the currency and the price depend on how
        // many the player already has.
        var isFree = stock > 0 || mstShop.IsGift || !mstShop.IsAvailable();
        var isCrystal = !isFree && mstShop.IsCrystalOnly(having);
        moneySprite.SetActive(!isFree && !isCrystal);
        chargeSprite.SetActive(isCrystal);
        payNumLabel.Text = stock > 0 ? string.Format(Localization.Get("ShopContent.Stock"), stock)
            : isFree ? string.Format(Localization.Get("ShopContent.NotForSale"), 0)
            : (isCrystal ? mstShop.Crystal(having) : mstShop.Price(having)).ToString("N0");
    }
}
