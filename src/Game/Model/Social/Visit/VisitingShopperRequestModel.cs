using Model;

namespace Marrowby;

/// <summary>What a shopper asks for: some of an item, or costumes of one colour.</summary>
public class VisitingShopperRequestModel
{
    private readonly Data.VisitingShopperRequest data;

    /// <summary>Throws when the tables lack the goods that are asked for.</summary>
    public VisitingShopperRequestModel(Data.VisitingShopperRequest data)
    {
        this.data = data;
        MstProduct = Game.Mst.Products.FetchById(data.mstProductId);
        if (data.mstCostumeColorId is { } color)
        {
            MstCostume = MstProduct.MstCostume;
            MstCostumeColor = Game.Mst.CostumeColors.FetchById(color);
        }
    }

    public int Id => data.id;

    public int Amount => data.amount;

    public MstProduct MstProduct { get; }

    /// <summary>Null for an item.</summary>
    public MstCostume? MstCostume { get; }

    /// <inheritdoc cref="MstCostume"/>
    public MstCostumeColor? MstCostumeColor { get; }

    public bool IsCostumeType => data.mstCostumeColorId is not null;

    public string ProductName => IsCostumeType ? MstCostume!.Name : Game.Mst.Items.FetchById(MstProduct.ProductId).Name;

    public int Price => MstProduct.ShoppingCartMoney * Amount;

    /// <summary>What the player has of it; null for a costume.</summary>
    public ItemModel? GetProduct(ItemCollection items) => IsCostumeType ? null : items.FindByMstID(MstProduct.ProductId);
}
