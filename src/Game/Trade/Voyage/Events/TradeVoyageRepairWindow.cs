/*
 * Sells a repair that a voyage event offers, for coins or crystals. Initialize keeps the ship and
 * the event and works out both prices once. Each button asks first and then leads to Repair, which
 * sends the event's id and closes the window on success. The coin path handles a conflict through
 * OnConflict, while the crystal path leaves its promise to TradeSteps.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A repair ship has come alongside, and works for the ship's coins or for crystals.</summary>
public class TradeVoyageRepairWindow : WindowUI
{
    [Authored("How much it mends.")]
    private Label subMessageLabel = null!;

    [Authored]
    private Label tradeShipMoneyLabel = null!;

    [Authored]
    private Label needMoenyLabel = null!;

    [Authored]
    private Label needCrystalLabel = null!;

    private TradeShipModel tradeShip = null!;
    private TradeShipVoyageEventModel voyageEvent = null!;
    private int needMoney;
    private int needCrystal;

    public void Initialize(TradeShipModel tradeShip, TradeShipVoyageEventModel voyageEvent)
    {
        var setting = Game.Mst.TradeSetting;
        (this.tradeShip, this.voyageEvent) = (tradeShip, voyageEvent);
        (needMoney, needCrystal) = (setting.VoyageRepairMoneyCost(tradeShip), setting.VoyageRepairCrystalCost(tradeShip));
        tradeShipMoneyLabel.Text = tradeShip.CurrentMoney.ToString();
        needMoenyLabel.Text = needMoney.ToString();
        needCrystalLabel.Text = needCrystal.ToString();
        subMessageLabel.Text = TradeDecorator.Text("VoyageRepair.SubMessage", setting.VoyageRepairPercent);
    }

    public void OnMoneyButtonClicked() => ConfirmWindow.GenerateYesNo(TradeDecorator.Text("VoyageRepair.MoneyConfirm", needMoney)).onOK = _ =>
    {
        // Checked at the moment of the yes. With 120 coins against a price of 150 nothing is sent,
        // and this window stays open.
        if (tradeShip.CurrentMoney < needMoney)
        {
            ConfirmWindow.GenerateOK(TradeDecorator.Text("VoyageRepair.NotEnoughMoney"));
            return;
        }

        Repair(withCrystal: false).Conflict(OnConflict);
    };

    /// <summary>
    /// The request is passed as a function, so it isn't sent until TradeSteps calls it.
    /// </summary>
    public void OnCrystalButtonClicked() =>
        TradeSteps.AskForCrystals(TradeDecorator.Text("VoyageRepair.CrystalConfirm"), needCrystal, "", () => Repair(withCrystal: true), Close);

    /// <summary>
    /// Closes only on success; the promise goes back so that the caller can deal with a refusal.
    /// </summary>
    private Promise<R3.Unit> Repair(bool withCrystal) => TradeManager.VoyageController.Repair(voyageEvent.Id, withCrystal).Done(_ => Close());

    private void OnConflict(string message)
    {
        Close();
        ConfirmWindow.GenerateOK(message);
    }
}
