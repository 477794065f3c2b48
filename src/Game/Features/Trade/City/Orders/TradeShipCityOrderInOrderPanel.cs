/*
 * Shows the carried order in the city that gave it: a countdown, its terms, and a sheet that opens
 * the detail window when clicked. Initialize hands the order and the city to its widgets and
 * stores neither; the click callback captures them.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The order that the ship carries, in the city that gave it.</summary>
public class TradeShipCityOrderInOrderPanel : Component
{
    [Authored]
    private TradeShipCityOrderSheetElement sheet = null!;

    [Authored]
    private TradeShipCityOrderDetailWidget orderDetailWidget = null!;

    [Authored]
    private CityOrderCountdown secondsUntilEndLabel = null!;

    public void Initialize(TradeShipCityModel city, TradeShipCityOrderModel cityOrder)
    {
        var order = cityOrder.MstCityOrder;
        secondsUntilEndLabel.Follow(cityOrder);
        orderDetailWidget.Initialize(order, city);
        sheet.Initialize(city, order.MstCityOrderSheet, order, _ => CityOrderDetailWindow.Present(city, order));
    }
}
