using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>What can be done about a city's order.</summary>
public class TradeShipOrderAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;

    /// <summary>Only the city where the ship lies has orders on offer.</summary>
    public Promise<Unit> Show() => TradeShipCityOrderApi.Show().Done(answer =>
    {
        foreach (var city in tradeShip.Cities)
        {
            if (city.MstCity.Id == answer.mstCityId)
            {
                city.Update(answer);
            }
            else
            {
                city.ClearOrder();
            }
        }
    }).AsUnit();

    public Promise<Unit> Receive(MstCityOrder mstCityOrder) => Store(TradeShipCityOrderApi.Receive(mstCityOrder.Id));

    public Promise<Unit> Deliver() => Store(TradeShipCityOrderApi.Deliver());

    /// <summary>Crystals make up for what is missing.</summary>
    public Promise<Unit> DeliverWithCrystal() => Store(TradeShipCityOrderApi.DeliverWithCrystal());

    /// <summary>Where the ship has too few coins, the family pays.</summary>
    public Promise<Unit> Fail() => Store(TradeShipCityOrderApi.Fail()).Done(_ => user.Money -= tradeShip.FamilyPayment);

    private Promise<Unit> Store(Promise<Data.TradeShip> request) => request.Done(tradeShip.UpdateTradeShip).AsUnit();
}
