using Model;

namespace Marrowby;

/// <summary>A container that was lost at sea.</summary>
public class TradeShipProductContainerDiffModel(Data.TradeShipProductContainerDiff data)
{
    public int Id => data.id;

    public int TradeShipVoyageEventId => data.tradeShipVoyageEventId;

    public int TradeShipProductContainerId => data.tradeShipProductContainerId;

    public MstCityProductEnums.Category Category => data.category;

    public int ProductId => data.productId;

    public int? ProductSubId => data.productSubId;

    /// <summary>Only for showing it: the id is not the lost container's.</summary>
    public TradeShipProductContainerModel ConvertProductContainerModel =>
        new(new Data.TradeShipProductContainer { id = Id, category = Category, productId = ProductId, productSubId = ProductSubId });
}
