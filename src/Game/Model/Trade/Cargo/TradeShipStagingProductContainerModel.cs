using Model;

namespace Marrowby;

/// <summary>A container as the player plans it, before anything is loaded.</summary>
public class TradeShipStagingProductContainerModel(Data.TradeShipProductContainer data) : TradeShipProductContainerModel(data)
{
    /// <summary>Whether the container isn't on board yet.</summary>
    public bool IsNew { get; private init; }

    /// <summary>Whether the goods will be bought in the shop instead of taken from storage.</summary>
    public bool IsBoughtMoney { get; private init; }

    public static TradeShipStagingProductContainerModel Build(MstCityProductEnums.Category category, int? productId, int? productSubId, bool isBoughtMoney) =>
        new(new Data.TradeShipProductContainer { category = category, productId = productId, productSubId = productSubId }) { IsNew = true, IsBoughtMoney = isBoughtMoney };
}
