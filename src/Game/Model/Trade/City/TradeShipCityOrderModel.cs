using Model;
using R3;

namespace Marrowby;

/// <summary>The order that the ship has taken on.</summary>
public class TradeShipCityOrderModel
{
    private Data.TradeShipCityOrder data = null!;

    public TradeShipCityOrderModel(Data.TradeShipCityOrder data) => Update(data);

    public MstCityOrder MstCityOrder { get; private set; } = null!;

    /// <summary>What a failure costs the ship.</summary>
    public int CompensationMoney => data.compensationMoney;

    public GameTime EndAt => data.endAt;

    /// <summary>The city that gave it, as the player stands with it now.</summary>
    public TradeShipCityModel? ReceivedCity => Game.User.TradeShip.CityOf(MstCityOrder.ReceivedMstCity);

    public Observable<int> EndingTimer => PennyrootObservable.EverySecondUntil(EndAt);

    public void Update(Data.TradeShipCityOrder record)
    {
        data = record;
        MstCityOrder = new MstCityOrder(record.mstCityOrder, Game.Mst.CityOrderSheets, Game.Mst.Cities);
    }
}
