#nullable disable // What an answer leaves out stays null.

using Api;
using Model;

namespace Marrowby;

/// <summary>A costume pattern on sale in the harbour.</summary>
public class CostumePatternLineupModel : BaseModel
{
    public const int crystalItemId = 10000;
    public const int moneyItemId = 20000;

    public int mstItemId;
    public bool soldout;

    private MstItemRecipe mstItemRecipe;
    private MstItem mstItem;

    public MstItem MstItem => mstItem ??= MstItem.FindById(mstItemId);

    /// <summary>Its ingredients are the price.</summary>
    public MstItemRecipe MstItemRecipe => mstItemRecipe ??= MstItemRecipe.FindByMstItemId(mstItemId);

    public bool IsEvtItem => MstItem is { IsEvtCostumePattern: true };

    public bool IsCrystalTrade => MstItemRecipe.Ingredients.TrueForAll(static price => price.MstItemId == crystalItemId);

    public bool IsItemTrade => MstItemRecipe.Ingredients.TrueForAll(static price => price.MstItemId is not (crystalItemId or moneyItemId));

    public int NeedCrystal => IsCrystalTrade ? MstItemRecipe.Ingredients[0].Amount : 0;

    /// <summary>What the player has of a part of the price: crystals and coins lie in the purse.</summary>
    public static int OwnedOf(int mstItemId) => mstItemId switch
    {
        crystalItemId => Game.User.Crystal,
        moneyItemId => Game.User.Money,
        _ => Game.User.Items.AmountOfItem(mstItemId),
    };

    public bool IsTradable(int userCrystal, ItemCollection userItems) => IsCrystalTrade
        ? userCrystal >= NeedCrystal
        : MstItemRecipe.Ingredients.TrueForAll(price => price.MstItemId == moneyItemId
            ? Game.User.Money >= price.Amount
            : userItems.AmountOfItem(price.MstItemId) >= price.Amount);

    /// <summary>It is sold when the call returns. Resolves with the ship's next time.</summary>
    public Promise<GameTime> Trade()
    {
        soldout = true;
        return IsEvtItem ? HarborApi.EvtTrade(this) : HarborApi.Trade(this);
    }

    /// <summary>Buys the pattern with crystals for missing goods. Resolves with the ship's next time.</summary>
    public Promise<GameTime> TradeByCrystal()
    {
        soldout = true;
        return IsEvtItem ? HarborApi.EvtTradeByCrystal(this) : HarborApi.TradeByCrystal(this);
    }
}
