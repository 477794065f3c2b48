/*
 * Switches between the order panels for the ship's current city. Initialize shows the loading
 * state until PrepareOrder is done, then applies the current order and subscribes to later
 * changes. Apply compares the order's two cities with the current one, sets CurrentPanel and fills
 * the panel that is now shown.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The orders of the city where the ship lies: those on offer, or the one that it carries.</summary>
public class TradeShipCityOrderWidget : Component
{
    [Authored]
    private TradeShipCityTrustIcon trustIcon = null!;

    [Authored]
    private SceneObject loadingIconRoot = null!;

    [Authored]
    private TradeShipCityOrderReceivePanel receivePanel = null!;

    [Authored]
    private TradeShipCityOrderInOrderPanel inOrderPanel = null!;

    [Authored("The order is neither from here nor for here.")]
    private SceneObject otherCityPanel = null!;

    [Authored]
    private TradeShipCityOrderDeliverPanel deliverPanel = null!;

    private TradeShipModel tradeShip = null!;

    public enum OrderPanel
    {
        Loading = 0,
        Receive = 1,
        InOrder = 2,
        OtherCity = 3,
        Deliver = 4,
    }

    private OrderPanel CurrentPanel
    {
        set
        {
            // Loading hides the trust icon and all four panels, so that nothing shows figures from
            // before the orders are ready.
            trustIcon.SetActive(value != OrderPanel.Loading);
            receivePanel.SetActive(value == OrderPanel.Receive);
            inOrderPanel.SetActive(value == OrderPanel.InOrder);
            otherCityPanel.SetActive(value == OrderPanel.OtherCity);
            deliverPanel.SetActive(value == OrderPanel.Deliver);
        }
    }

    public void Initialize(TradeShipModel tradeShip)
    {
        this.tradeShip = tradeShip;
        CurrentPanel = OrderPanel.Loading;
        LoadingIcon.InstantiateTo(loadingIconRoot);
        TradeManager.OrderController.PrepareOrder().AddTo(this).Done(_ =>
        {
            // The loading icon isn't governed by CurrentPanel, so it has to be removed separately.
            Util.DeleteAllChildren(loadingIconRoot);
            // Applied by hand, because the subscription below skips the value that it receives on
            // subscribing.
            Apply(tradeShip.CityOrder.CurrentValue);

            // The order changes in the midst of an answer, before the ship knows its cities anew.
            tradeShip.CityOrder.Skip(1).DelayFrame(1).Subscribe(Apply).AddTo(this);
        });
    }

    private void Apply(TradeShipCityOrderModel? order)
    {
        // Read at each change rather than kept from Initialize, so the order is judged by the city
        // where the ship is now.
        var city = tradeShip.CurrentCity!;
        trustIcon.Initialize(city, order);
        if (order is null)
        {
            CurrentPanel = OrderPanel.Receive;
            receivePanel.Initialize(tradeShip, city);
        }
        else if (order.MstCityOrder.ReceivedMstCity == city.MstCity)
        {
            CurrentPanel = OrderPanel.InOrder;
            inOrderPanel.Initialize(city, order);
        }
        else if (order.MstCityOrder.DestinationMstCity == city.MstCity)
        {
            CurrentPanel = OrderPanel.Deliver;
            // Gets the city that gave the order, not the current one, since the panel passes it to
            // the reward view and the success sequence.
            deliverPanel.Initialize(order.ReceivedCity!, order);
        }
        else
        {
            // This panel is a plain scene object, so there is nothing to fill in.
            CurrentPanel = OrderPanel.OtherCity;
        }
    }
}
