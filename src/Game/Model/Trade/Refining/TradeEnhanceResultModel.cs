using Marrowby;

namespace Model;

/// <summary>How refining went, piece by piece, and the cargo afterwards.</summary>
public class TradeEnhanceResultModel(Data.TradeEnhanceResult data)
{
    public List<bool> SuccessResults => data.successResults;

    public List<TradeShipProductContainerModel> ProductContainers { get; } = data.productContainers.ConvertAll(static cargo => new TradeShipProductContainerModel(cargo));
}
