#nullable disable // What an answer leaves out stays null.

using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>A basket of a stall: empty, on sale, or sold and waiting for its owner to take the coins.</summary>
public class KioskProductModel : BaseModel
{
    public int basketNumber;
    public int mstItemId;
    public int mstCostumeId;
    public int mstCostumeColorId;
    public int amount;

    /// <summary>Of all pieces together.</summary>
    public int price;

    public bool friendOnly;

    /// <summary>Another player has bought it.</summary>
    public bool purchased;

    public string purchasedUserName;

    /// <summary>When a passer-by takes it.</summary>
    public GameTime? npcPurchasedAt;

    public bool IsSold => purchased;

    /// <summary>There are goods; they stay in the record of a sold basket, too.</summary>
    public bool IsExhibit => (IsItemType || IsCostumeType) && amount != 0;

    public bool IsNpcSold => !purchased && IsExhibit && npcPurchasedAt <= GameTime.Now;

    /// <summary>Sold, to whomever.</summary>
    public bool IsGone => IsSold || IsNpcSold;

    public bool IsItemType => mstItemId != 0;

    public bool IsCostumeType => mstCostumeId != 0;

    /// <summary>What lies in a basket that isn't empty.</summary>
    public KioskGoods Goods => IsItemType
        ? new KioskGoods(Game.Mst.Items.FetchById(mstItemId))
        : new KioskGoods(Game.Mst.Costumes.FetchById(mstCostumeId), Game.Mst.CostumeColors.FetchById(mstCostumeColorId));

    public static Promise<List<KioskProductModel>> Index(int userId) => KioskApi.Index(userId);

    /// <summary>Sells what cannot be put out, at once. The caller takes the goods and pays the coins.</summary>
    public static Promise<DisposeResult> DisposeProduct(MstProduct product, MstCostumeColor mstCostumeColor, int amount) =>
        KioskApi.DisposeProduct(product, mstCostumeColor, amount);

    /// <summary>Puts out what this record tells. The answer is the basket from then on.</summary>
    public Promise<KioskProductModel> Exhibition(bool friendOnly) => KioskApi.Exhibition(this, friendOnly).Done(answer => npcPurchasedAt = answer.npcPurchasedAt);

    public Promise<Unit> Purchase(string userName) => KioskApi.Purchase(this).Done(_ => (purchased, purchasedUserName, npcPurchasedAt) = (true, userName, null));

    /// <summary>Empties the basket at once, without waiting for the server.</summary>
    public void Collect()
    {
        KioskApi.Collect(this);
        mstItemId = mstCostumeId = mstCostumeColorId = amount = price = 0;
        (friendOnly, purchased, purchasedUserName, npcPurchasedAt) = (false, false, null, null);
    }

    public Promise<Unit> Delete() => KioskApi.Delete(this);

    /// <summary>Offers the goods to friends only, or to all players again. The answer is the basket from then on.</summary>
    public Promise<KioskProductModel> SwithchSellType() => KioskApi.SwitchSellType(this);

    /// <summary>What goods that were sold at once have brought.</summary>
    public struct DisposeResult
    {
        public int money;
    }
}
