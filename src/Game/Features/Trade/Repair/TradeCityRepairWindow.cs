/*
 * Offers the dockyard's repair at the percent and prices of the trade settings, and sends it when
 * the base window calls Repair. The caller's callback runs on success, before the base closes the
 * window.
 */
using R3;

namespace Marrowby;

/// <summary>A foreign dockyard mends everything.</summary>
public class TradeCityRepairWindow : PaidRepairWindow
{
    private Action onRepairComplete = null!;

    public void Initialize(TradeShipModel tradeShip, Action onRepairComplete)
    {
        this.onRepairComplete = onRepairComplete;
        var rules = Game.Mst.TradeSetting;
        Offer(tradeShip, rules.CityRepairPercent, rules.CityRepairMoneyCost(tradeShip), rules.CityRepairCrystalCost(tradeShip));
    }

    protected override Promise<Unit> Repair(bool withCrystal) => TradeManager.ShipController.CityRepair(withCrystal).Done(_ =>
    {
        onRepairComplete();

        // It is heard over the price.
        SoundManager.Instance.PlaySound("se_common_building_end", 1);
    });
}
