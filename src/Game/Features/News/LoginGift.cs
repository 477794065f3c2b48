/*
 * Turns a login reward into what the player sees and receives: name, picture, gender sign, flying
 * icon and detail popup. The methods branch on rewardCategory and fetch the matching record
 * through ItemOf, CostumeOf or ArticleOf, so the id that belongs to the category must be set. Of
 * converts a gift of the walk into the same type; it copies one id into three fields, of which
 * only the one for the category has meaning, and treats an unlisted category as a decoration.
 * CreateDetail only builds a popup, and OpenDetail then attaches and opens it. No state is kept
 * between calls.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Name and picture of a calendar's gift, and the way in which the player gets it.</summary>
public static class LoginGift
{
    private const string assetCoinPath = "Icons/Item/Coin_0000", assetCrystalPath = "Icons/Item/Crystal_0000";

    /// <summary>
    /// Offsets of a detail popup from its cell: 120 units up for a cell that lies low, 120 down for
    /// the others.
    /// </summary>
    private static readonly Vector3 above = new(0, 120, 0), below = new(0, -120, 0);

    /// <summary>A gift of the walk, as a calendar would have it.</summary>
    public static OprLoginBonusReward Of(LoginBonusRewardBase gift) => new()
    {
        day = gift.DayNumber,
        rewardCategory = gift.RewardCategory switch
        {
            LoginBonusRewardCategory.Money => OprLoginBonusReward.Category.Money,
            LoginBonusRewardCategory.Crystal => OprLoginBonusReward.Category.Crystal,
            LoginBonusRewardCategory.Item => OprLoginBonusReward.Category.Item,
            LoginBonusRewardCategory.Costume => OprLoginBonusReward.Category.Costume,
            _ => OprLoginBonusReward.Category.DecorationFacility,
        },
        mstItemId = gift.RewardId,
        mstDecorationFacilityId = gift.RewardId,
        mstCostumeId = gift.RewardId,
        mstCostumeColorId = gift.RewardSubId,
        amount = gift.Amount,
    };

    /// <summary>
    /// Crystals and money have fixed, localized names; the other names come from the record that
    /// the reward's id leads to. A category without a branch throws, so a new one must be added
    /// here, in ImagePathOf and in Obtain.
    /// </summary>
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
    /// The first matching branch wins, so the one for patterns stands before the one for plain
    /// items. A pattern without a costume falls back to its own picture, and its costume is drawn
    /// without a chosen colour, since a pattern names none. For a costume, the test only gives
    /// names to the pair that CostumeOf returns.
    /// </summary>
    public static string ImagePathOf(OprLoginBonusReward reward) => reward.rewardCategory switch
    {
        OprLoginBonusReward.Category.Crystal => assetCrystalPath,
        OprLoginBonusReward.Category.Money => assetCoinPath,

        // A pattern shows what is sewn from it.
        OprLoginBonusReward.Category.Item when ItemOf(reward) is { IsCostumePattern: true } pattern =>
            MstCostume.FindByPatternID(pattern.Id)?.ThumbnailPath(null) ?? pattern.ImagePath,
        OprLoginBonusReward.Category.Item => ItemOf(reward).ImagePath,
        OprLoginBonusReward.Category.Costume => CostumeOf(reward) is var (costume, color) ? costume.ThumbnailPath(color) : "",
        OprLoginBonusReward.Category.DecorationFacility => ArticleOf(reward).ImagePath,
        _ => throw Unknown(reward),
    };

    /// <summary>Whom clothes and patterns of clothes are for; other gifts have no sign.</summary>
    public static void ShowGender(UIAvatarGenderIcon sign, OprLoginBonusReward? reward)
    {
        // A missing reward, money, crystals, decorations and items that are no pattern all end as
        // null, which hides the sign.
        var clothes = reward?.rewardCategory switch
        {
            OprLoginBonusReward.Category.Costume => CostumeOf(reward).Costume,
            OprLoginBonusReward.Category.Item => MstCostume.FindByPatternID(ItemOf(reward).Id),
            _ => null,
        };
        sign.Object.SetActive(clothes is not null);
        if (clothes is not null)
        {
            // Set only for clothes; a hidden sign keeps its former value until clothes are shown
            // again.
            sign.Gender = clothes.Gender;
        }
    }

    /// <summary>Gives it in the client's books, where the server has given it already, and lets it fly to the HUD.</summary>
    public static HomingIcon Obtain(OprLoginBonusReward reward)
    {
        // The conditions with "is var" hold for whatever the lookup returns; they serve to name
        // its result for the branch. A failed lookup throws there, before anything is given.
        switch (reward.rewardCategory)
        {
            case OprLoginBonusReward.Category.Crystal:
                return IngameController.ObtainCrystalWithHomingIcon(reward.amount, default);
            case OprLoginBonusReward.Category.Money:
                return IngameController.ObtainMoneyWithHomingIcon(reward.amount, default);
            case OprLoginBonusReward.Category.Item when ItemOf(reward) is var item:
                // Patterns and other items share a category but are booked by different methods,
                // so the item itself decides.
                return item.IsCostumePattern
                    ? IngameController.ObtainCostumePatternWithHomingIcon(item, reward.amount, default)
                    : IngameController.ObtainItemWithHomingIcon(item, reward.amount, default);
            case OprLoginBonusReward.Category.Costume when CostumeOf(reward) is var (costume, color):
                return IngameController.ObtainCostumeWithHomingIcon(costume, color, reward.amount, default);
            case OprLoginBonusReward.Category.DecorationFacility when ArticleOf(reward) is var article:
                // Decorations are booked here step by step: the amount is added under the
                // article's purchasable id, the article is recorded, the shop is refreshed, and
                // then the icon is made from the article's picture.
                FacilityManager.Instance.AddPresentDecoration(article.PurchasableId, reward.amount);
                ShopStorage.Record(article);
                IngameController.RefreshShop();
                return IconLauncher.Instance.CreateHomingDecorationIcon(default, article.ImagePath, reward.amount);
            default:
                throw Unknown(reward);
        }
    }

    /// <summary>What tells about a gift, over a cell that lies low and else under it. Null for what needs no words.</summary>
    public static BaseUI? CreateDetail(OprLoginBonusReward reward, SceneObject cell, bool isLow)
    {
        // The order of the item cases matters: ability and skill items come first, then patterns,
        // and what is left gets the plain item popup. An item that is both an ability item and a
        // pattern would get the first. Crystals, money and decorations reach the default and
        // return null.
        switch (reward.rewardCategory)
        {
            case OprLoginBonusReward.Category.Costume:
                var (costume, color) = CostumeOf(reward);
                var clothes = UIManager.Instance.GenerateUI<CostumeDetailView>();
                clothes.Initialize(costume, cell, CostumeDetailView.ShowType.Description);
                clothes.Offset = isLow ? above : below;
                clothes.OpenMannequinPanel(costume, color);
                return clothes;
            case OprLoginBonusReward.Category.Item when ItemOf(reward) is { IsAbilityItem: true } or { IsSkillItem: true }:
                var power = UIManager.Instance.GenerateUI<ParamUpItemDetailUI>();
                power.Initialize(ItemOf(reward), cell, isLow ? above : below);
                return power;
            // The condition looks for a costume made from this item; without one, the case is
            // passed over and the next one takes the item.
            case OprLoginBonusReward.Category.Item when MstCostume.FindByPatternID(ItemOf(reward).Id) is { } sewn:
                var colors = UIManager.Instance.GenerateUI<CostumeColorPicker>();
                // The picker gets the cell but neither of the two offsets, so isLow has no effect
                // on it.
                colors.Initialize(Game.User.Costumes.FindByMstCostume(sewn)!, cell, CostumeColorPicker.Option.NonSelectable(invalidateEmpty: false));
                return colors;
            case OprLoginBonusReward.Category.Item:
                var thing = UIManager.Instance.GenerateUI<InventoryItemDetailUI>();
                thing.Initialize(ItemOf(reward), cell, isLow ? above : below);
                return thing;
            default:
                return null;
        }
    }

    /// <summary>Shows it in front of the screen to which the cell belongs.</summary>
    public static BaseUI? OpenDetail(BaseUI? detail, SceneObject cell)
    {
        // Null passes straight through, so the result of CreateDetail can be handed over
        // unchecked.
        if (detail is not null)
        {
            // The cell must already lie inside a BaseUI, which becomes the popup's parent.
            var root = cell.GetComponentInParent<BaseUI>()!;
            root.AddChild(detail, true);
            // One more than the screen's highest depth puts the popup in front: with a MaxDepth of
            // 40 it starts at 41. This is done before it opens.
            detail.BaseDepth = root.MaxDepth + 1;
            detail.Open();
        }

        return detail;
    }

    /// <summary>
    /// Fails in two ways: a reward without an item id throws at Value, and an id without a record
    /// throws KeyNotFoundException with the id in its text.
    /// </summary>
    public static MstItem ItemOf(OprLoginBonusReward reward) =>
        MstItem.FindById(reward.mstItemId!.Value) ?? throw new KeyNotFoundException($"There is no item {reward.mstItemId}.");

    /// <summary>
    /// Needs both the costume id and the colour id; if either is null, reading Value throws.
    /// </summary>
    public static (MstCostume Costume, MstCostumeColor Color) CostumeOf(OprLoginBonusReward reward) =>
        (Game.Mst.Costumes.FetchById(reward.mstCostumeId!.Value), Game.Mst.CostumeColors.FetchById(reward.mstCostumeColorId!.Value));

    /// <summary>
    /// Goes from the facility to the shop article that sells it, because name, picture and
    /// purchasable id are all read from the article. A facility that isn't sold therefore throws.
    /// </summary>
    private static MstShop ArticleOf(OprLoginBonusReward reward) =>
        MstShop.FindByFacilityID(reward.mstDecorationFacilityId!.Value) ?? throw new KeyNotFoundException($"Nobody sells {reward.mstDecorationFacilityId}.");

    /// <summary>
    /// Only creates the exception; the callers throw it, which lets it stand in a branch of a
    /// switch expression.
    /// </summary>
    private static ArgumentException Unknown(OprLoginBonusReward reward) => new($"Category not found. : {reward.rewardCategory}");
}
