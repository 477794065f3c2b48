/*
 * Offers a repair during a voyage at the percentage and prices from the trade settings, and sends
 * the accepted repair to the server under the event's Id.
 */
using R3;

namespace Marrowby;

/// <summary>A repair ship has come alongside.</summary>
public class TradeVoyageRepairWindow : PaidRepairWindow
{
    private TradeShipVoyageEventModel voyageEvent = null!;

    public void Initialize(TradeShipModel tradeShip, TradeShipVoyageEventModel voyageEvent)
    {
        // Stored before the offer is made, since Repair needs it.
        this.voyageEvent = voyageEvent;
        var setting = Game.Mst.TradeSetting;
        Offer(tradeShip, setting.VoyageRepairPercent, setting.VoyageRepairMoneyCost(tradeShip), setting.VoyageRepairCrystalCost(tradeShip));
    }

    protected override Promise<Unit> Repair(bool withCrystal) => TradeManager.VoyageController.Repair(voyageEvent.Id, withCrystal);
}
