using Model;

namespace Marrowby;

/// <summary>One piece of cargo.</summary>
public class TradeShipProductContainerModel : TradeShipContainerModel, IIdentifiedModel
{
    /// <summary>Pieces in a container.</summary>
    public const int ContentsAmount = 1;

    private readonly MstShop? mstShop;

    public TradeShipProductContainerModel(Data.TradeShipProductContainer data)
    {
        Data = data;
        TradeProduct = new TradeProduct(data.category, data.productId, data.productSubId);
        mstShop = IsFacility || IsDecoration || IsTree ? MstShop.FindByFacilityID(ProductId) : null;
    }

    public Data.TradeShipProductContainer Data { get; }

    public TradeProduct TradeProduct { get; }

    public int Id => Data.id;

    /// <summary>The player has had it made safe.</summary>
    public bool Locked => Data.locked;

    public MstCityProductEnums.Category Category => TradeProduct.Category;

    public int ProductId => TradeProduct.ProductId;

    public int? ProductSubId => TradeProduct.ProductSubId;

    public MstItem MstItem => TradeProduct.MstItem;

    public MstFacility MstFacility => TradeProduct.MstFacility;

    public MstCostume MstCostume => TradeProduct.MstCostume;

    public MstCostumeColor? MstCostumeColor => TradeProduct.MstCostumeColor;

    public string ImagePath => TradeProduct.ImagePath;

    public bool IsItem => TradeProduct.IsItem;

    public bool IsFacility => TradeProduct.IsFacility;

    public bool IsDecoration => TradeProduct.IsDecoration;

    public bool IsTree => TradeProduct.IsTree;

    public bool IsCostume => TradeProduct.IsCostume;

    public bool IsKioskDisposable => TradeProduct.IsKioskDisposable;

    public bool IsCoal => IsItem && MstItem == Game.Mst.TradeSetting.CoalItem;

    public bool IsRefinedCoal => IsItem && MstItem == Game.Mst.TradeSetting.RefinedCoalItem;

    /// <summary>Coins that it costs in the town's shop; none for what isn't sold there.</summary>
    public int ShopPrice => mstShop?.Price(1) ?? 0;

    /// <summary>Its worth in a city. Throws for buildings and trees in which the city doesn't deal.</summary>
    public int LocalPrice(TradeShipCityModel currentCity) => MstCityProduct.FindBy(Category, ProductId, currentCity)?.LocalPrice ?? ShipRules.DerivedPrice(
        Category,
        IsDecoration ? mstShop?.CurrentShopConfig(0)?.Money ?? 0 : TradeProduct.KioskProduct?.KioskDefaultMoney ?? 0,
        IsItem && MstItem.Stored == ItemStoreType.InSilo);

    /// <summary>The city deals in it, and doesn't tell such strangers its price.</summary>
    public bool IsUnknownPrice(TradeShipCityModel currentCity) =>
        MstCityProduct.FindBy(Category, ProductId, currentCity)?.IsUnknown(currentCity.FriendshipLevel) == true;

    /// <summary>Whether both hold the same product in the same colour.</summary>
    public bool HoldsSame(TradeShipProductContainerModel other) => (Category, ProductId, ProductSubId) == (other.Category, other.ProductId, other.ProductSubId);
}
