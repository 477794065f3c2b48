/*
 * Wraps one row of the product table, which holds what an item or a costume is worth in the
 * different ways of selling it. The row's type text decides whether ProductId points into the
 * items or the costumes, and MstItem and MstCostume follow it there on every read. The Find
 * methods go the other way, from an item or costume back to its row, by searching the loaded
 * tables in Game.Mst.
 */
using Marrowby;

namespace Model;

/// <summary>What an item or costume brings in the stall, in shopping carts and in the balloon.</summary>
public sealed class MstProduct(Data.MstProduct data) : IIdentifiedModel
{
    public static List<MstProduct> Items => Game.Mst.Products.FindAll(row => row.IsItem);

    public static List<MstProduct> Costumes => Game.Mst.Products.FindAll(row => row.IsCostume);

    public int Id => data.id;

    /// <summary>
    /// An id among the items or among the costumes, not the id of this row. It means something only
    /// together with IsItem or IsCostume.
    /// </summary>
    public int ProductId => data.productId;

    public int KioskMinMoney => data.kioskMinMoney;

    public int KioskMaxMoney => data.kioskMaxMoney;

    public int KioskDefaultMoney => data.kioskDefaultMoney;

    public int ShoppingCartMoney => data.shoppingCartMoney;

    public int BalloonRankPoint => data.balloonRankPoint;

    public int BalloonPoint => data.balloonPoint;

    public int BalloonExpPoint => data.balloonExpPoint;

    public int BalloonMoney => data.balloonMoney;

    public int BalloonRequiredLevel => data.balloonRequiredLevel;

    public bool ShoppingCartFlg => data.shoppingCartFlg;

    public KioskSellStyle KioskSellStyle => data.kioskSellStyle;

    public bool IsItem => data.productType == "Mst::Item";

    public bool IsCostume => data.productType == "Mst::Costume";

    public bool IsAvailableForShopping => ShoppingCartFlg;

    public bool IsDisposable => KioskSellStyle == KioskSellStyle.Disposable;

    /// <summary>Null for a costume. Throws when the tables lack the item.</summary>
    public MstItem? MstItem => IsItem ? Game.Mst.Items.FetchById(ProductId) : null;

    /// <summary>Null for an item. Throws when the tables lack the costume.</summary>
    public MstCostume? MstCostume => IsCostume ? Game.Mst.Costumes.FetchById(ProductId) : null;

    public static MstProduct? FindById(int id) => Game.Mst.Products.FindById(id);

    /// <summary>
    /// The type is checked as well as the id, because item 5 and costume 5 would both match on
    /// ProductId 5 alone. Null when no row prices the item.
    /// </summary>
    public static MstProduct? FindByMstItem(MstItem mstItem) =>
        Game.Mst.Products.Find(row => row.IsItem && row.ProductId == mstItem.Id);

    public static MstProduct? FindByMstCostume(MstCostume mstCostume) =>
        Game.Mst.Products.Find(row => row.IsCostume && row.ProductId == mstCostume.Id);
}
