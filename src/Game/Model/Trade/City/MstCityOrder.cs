using Marrowby;

namespace Model;

/// <summary>An order that a city has written on one of its sheets: what to bring, and where to.</summary>
public sealed class MstCityOrder : IIdentifiedModel
{
    /// <summary>Throws when the sheet or the destination is unknown.</summary>
    public MstCityOrder(Data.MstCityOrder data, MstTable<MstCityOrderSheet> sheets, MstTable<MstCity> cities)
    {
        Id = data.id;
        MstCityOrderSheet = sheets.FetchById(data.mstCityOrderSheetId);
        DestinationMstCity = cities.FetchById(data.destinationMstCityId);
        Requests = data.requests.ToModels(static request => new MstCityOrderRequest(request));
    }

    public int Id { get; }

    public MstCityOrderSheet MstCityOrderSheet { get; }

    public MstCity DestinationMstCity { get; }

    /// <summary>The city that gives the order.</summary>
    public MstCity ReceivedMstCity => MstCityOrderSheet.MstCity;

    public List<MstCityOrderRequest> Requests { get; }

    public bool IsEnoughOrderProducts(List<TradeShipProductContainerModel> containers) => MstCityOrderRequest.IsEnoughOrderProducts(Requests, containers);

    public Dictionary<MstCityOrderRequest, int> PickUpShortageRequests(List<TradeShipProductContainerModel> containers) =>
        MstCityOrderRequest.PickUpShortageRequests(Requests, containers);

    public int CalcShortageCrystal(Dictionary<MstCityOrderRequest, int> shortages) => shortages.Sum(static lack => lack.Key.CalculateShortagePrice(lack.Value));
}
