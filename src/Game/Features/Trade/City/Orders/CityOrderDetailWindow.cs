/*
 * Opens a window for one order and fills it with both cities, the pay and the requested goods.
 * Present creates the window through UIManager and runs Initialize at once. The city passed in
 * matters to the reward view alone, which chooses between friendship and rank points by it; the
 * plates take their cities from the order.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>An order as a whole: from where to where, its goods and its pay.</summary>
public class CityOrderDetailWindow : WindowUI
{
    [Authored]
    private TradeCityPlate receivedCity = null!;

    [Authored]
    private TradeCityPlate destinationCity = null!;

    [Authored]
    private TradeShipCityOrderRewardWidget cityOrderReward = null!;

    [Authored]
    private TradeShipCityOrderProductWidget products = null!;

    public static void Present(TradeShipCityModel city, MstCityOrder mstCityOrder) => UIManager.Instance.PresentUI<CityOrderDetailWindow>().Initialize(city, mstCityOrder);

    public void Initialize(TradeShipCityModel city, MstCityOrder mstCityOrder)
    {
        receivedCity.Show(mstCityOrder.ReceivedMstCity);
        destinationCity.Show(mstCityOrder.DestinationMstCity);
        cityOrderReward.Initialize(city, mstCityOrder.MstCityOrderSheet);
        products.Initialize(mstCityOrder);
    }
}
