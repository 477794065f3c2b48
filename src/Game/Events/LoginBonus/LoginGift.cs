/*
 * Turns a login reward into a name, an image path or a booked gift, by a switch over its category
 * in each case. The private and public lookups fetch the master data behind the ids, and both
 * display and booking go through them. A category that is not listed throws, so a new one needs a
 * branch in all three switches.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Name and picture of a calendar's gift, and the way in which the player gets it.</summary>
public static class LoginGift
{
    private const string coins = "Icons/Item/Coin_0000", crystals = "Icons/Item/Crystal_0000";

    public static string NameOf(OprLoginBonusReward reward) => reward.rewardCategory switch
    {
        OprLoginBonusReward.Category.Crystal => Localization.Get("LoginBonusRewardItem.ItemName.Crystal"),
        OprLoginBonusReward.Category.Money => Localization.Get("LoginBonusRewardItem.ItemName.Coin"),
        OprLoginBonusReward.Category.Item => ItemOf(reward).Name,
        OprLoginBonusReward.Category.Costume => CostumeOf(reward).Costume.Name,
        OprLoginBonusReward.Category.DecorationFacility => ArticleOf(reward).Name,
        _ => throw Unknown(reward),
    };

    /// <summary>
    /// The first matching branch counts, so the pattern case must stand before the plain item. A
    /// pattern without a costume falls back to its own image.
    /// </summary>
    public static string ImagePathOf(OprLoginBonusReward reward) => reward.rewardCategory switch
    {
        OprLoginBonusReward.Category.Crystal => crystals,
        OprLoginBonusReward.Category.Money => coins,

        // A pattern shows what is sewn from it.
        OprLoginBonusReward.Category.Item when ItemOf(reward) is { IsCostumePattern: true } pattern =>
            MstCostume.FindByPatternID(pattern.Id)?.ThumbnailPath(null) ?? pattern.ImagePath,
        OprLoginBonusReward.Category.Item => ItemOf(reward).ImagePath,
        OprLoginBonusReward.Category.Costume => CostumeOf(reward) is var (costume, color) ? costume.ThumbnailPath(color) : "",
        OprLoginBonusReward.Category.DecorationFacility => ArticleOf(reward).ImagePath,
        _ => throw Unknown(reward),
    };

    /// <summary>Gives it in the client's books, where the server has given it already, and lets it fly to the HUD.</summary>
    public static HomingIcon Obtain(OprLoginBonusReward reward)
    {
        // The "is var" guards always match and only give the looked-up data a name. They run
        // before the branch does, so a missing item or article throws before anything is booked.
        switch (reward.rewardCategory)
        {
            case OprLoginBonusReward.Category.Crystal:
                return IngameController.ObtainCrystalWithHomingIcon(reward.amount, default);
            case OprLoginBonusReward.Category.Money:
                // The icon is made while Money still holds the old sum; then 500 coins raise 1200
                // to 1700.
                var icon = IconLauncher.Instance.CreateHomingMoneyIcon(default, reward.amount);
                Game.User.Money += reward.amount;
                return icon;
            case OprLoginBonusReward.Category.Item when ItemOf(reward) is var item:
                return item.IsCostumePattern
                    ? IngameController.ObtainCostumePatternWithHomingIcon(item, reward.amount, default)
                    : IngameController.ObtainItemWithHomingIcon(item, reward.amount, default);
            case OprLoginBonusReward.Category.Costume when CostumeOf(reward) is var (costume, color):
                return IngameController.ObtainCostumeWithHomingIcon(costume, color, reward.amount, default);
            case OprLoginBonusReward.Category.DecorationFacility when ArticleOf(reward) is var article:
                // Stock and record are both updated before the shop is refreshed.
                FacilityManager.Instance.AddPresentDecoration(article.PurchasableId, reward.amount);
                ShopStorage.Record(article);
                IngameController.RefreshShop();
                return IconLauncher.Instance.CreateHomingDecorationIcon(default, article.ImagePath, reward.amount);
            default:
                throw Unknown(reward);
        }
    }

    /// <summary>
    /// Fits only rewards of the Item category: a null id throws at Value, and an id without an item
    /// throws KeyNotFoundException.
    /// </summary>
    public static MstItem ItemOf(OprLoginBonusReward reward) =>
        MstItem.FindById(reward.mstItemId!.Value) ?? throw new KeyNotFoundException($"There is no item {reward.mstItemId}.");

    /// <summary>
    /// Needs both ids, costume and colour; if either is null, Value throws.
    /// </summary>
    public static (MstCostume Costume, MstCostumeColor Color) CostumeOf(OprLoginBonusReward reward) =>
        (Game.Mst.Costumes.FetchById(reward.mstCostumeId!.Value), Game.Mst.CostumeColors.FetchById(reward.mstCostumeColorId!.Value));

    /// <summary>
    /// Looks up the shop's entry by the facility's id, so a decoration without one can't be named,
    /// shown or given.
    /// </summary>
    private static MstShop ArticleOf(OprLoginBonusReward reward) =>
        MstShop.FindByFacilityID(reward.mstDecorationFacilityId!.Value) ?? throw new KeyNotFoundException($"Nobody sells {reward.mstDecorationFacilityId}.");

    /// <summary>
    /// Only builds the exception; the callers throw it.
    /// </summary>
    private static ArgumentException Unknown(OprLoginBonusReward reward) => new($"Category not found. : {reward.rewardCategory}");
}
