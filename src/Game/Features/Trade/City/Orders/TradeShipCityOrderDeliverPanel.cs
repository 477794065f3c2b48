/*
 * Delivers the order that the ship carries, directly or, when goods are short, after the player
 * agrees to pay crystals. OnDeliverButton compares the order with the ship's products, and both
 * ways end in ShowSuccessEffect, which shows the reason on a conflict and starts the success
 * sequence once the delivery is done.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The order that the ship carries, in the city that waits for it. Crystals make up for goods that are missing.</summary>
public class TradeShipCityOrderDeliverPanel : Component
{
    [Authored]
    private TradeShipCityOrderRewardWidget cityOrderReward = null!;

    [Authored]
    private TradeShipCityOrderProductWidget products = null!;

    [Authored]
    private CityOrderCountdown secondsUntilEndLabel = null!;

    private TradeShipCityModel receivedCity = null!;
    private TradeShipCityOrderModel cityOrder = null!;

    public void Initialize(TradeShipCityModel receivedCity, TradeShipCityOrderModel cityOrder)
    {
        (this.receivedCity, this.cityOrder) = (receivedCity, cityOrder);
        cityOrderReward.Initialize(receivedCity, cityOrder.MstCityOrder.MstCityOrderSheet);
        products.Initialize(cityOrder.MstCityOrder);
        secondsUntilEndLabel.Follow(cityOrder);
    }

    public void OnDeliverButton()
    {
        // Worked out anew at each press, so it reflects the cargo of that moment.
        var shortages = cityOrder.MstCityOrder.PickUpShortageRequests(Game.User.TradeShip.ProductContainers);
        if (shortages.Count == 0)
        {
            ShowSuccessEffect(TradeManager.OrderController.Deliver());
            return;
        }

        var crystals = new CrystalRequest(Game.User, cityOrder.MstCityOrder.CalcShortageCrystal(shortages));
        var dialog = ShortageOrderDialog.GenerateYesNo(shortages);
        dialog.CrystalRequest = crystals;
        dialog.onOK = _ =>
        {
            // The order can run out while the dialog is open. If the failure sequence already
            // exists, the player is told so and nothing is sent.
            if (SequenceManager.Instance.Exists<SequenceOrderFailure>())
            {
                ConfirmWindow.GenerateOK(TradeDecorator.Text("CityOrder.TimeOver"));
            }
            else
            {
                // The crystal request is executed when the delivery is done, not at the press
                // itself.
                ShowSuccessEffect(TradeManager.OrderController.DeliverWithCrystal().Done(_ => crystals.Execute()));
            }
        };
    }

    private void ShowSuccessEffect(Promise<Unit> delivery) => delivery.Conflict(static reason => ConfirmWindow.GenerateOK(reason)).Done(_ =>
    {
        // These are the panel's own fields, which still hold the delivered order even if the
        // ship's has changed by now.
        SequenceManager.Instance.Generate<SequenceOrderSuccess>().SetParameters(cityOrder, receivedCity);
        SequenceManager.Instance.StartSequence();
    });
}
