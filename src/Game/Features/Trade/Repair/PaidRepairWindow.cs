/*
 * Asks a price for mending the ship and, once the player agrees to coins or crystals, runs the
 * repair and closes itself. A subclass calls Offer first, which stores the ship and both prices
 * that the button handlers read, and supplies Repair, which sends the request. Both buttons lead
 * to RepairAndClose, which closes the window after the repair has gone through.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Strangers mend the ship at once, for its coins or for crystals.</summary>
public abstract class PaidRepairWindow : WindowUI
{
    [Authored("How much they mend.")]
    private Label subMessageLabel = null!;

    [Authored]
    private Label tradeShipMoneyLabel = null!, needMoenyLabel = null!, needCrystalLabel = null!;

    private TradeShipModel tradeShip = null!;
    private int needMoney;
    private int needCrystal;

    public void OnMoneyButtonClicked() => ConfirmWindow.GenerateYesNo(TradeDecorator.Text("VoyageRepair.MoneyConfirm", needMoney)).onOK = _ =>
    {
        // The coins are counted when the player says yes, not when the window opens. With a price
        // of 500, a purse of 500 passes, while 499 brings the notice and leaves the window open.
        if (tradeShip.CurrentMoney < needMoney)
        {
            ConfirmWindow.GenerateOK(TradeDecorator.Text("VoyageRepair.NotEnoughMoney"));
            return;
        }

        RepairAndClose(withCrystal: false).Conflict(OnConflict);
    };

    public void OnCrystalButtonClicked() =>
        TradeSteps.AskForCrystals(TradeDecorator.Text("VoyageRepair.CrystalConfirm"), needCrystal, "", () => RepairAndClose(withCrystal: true), Close);

    protected void Offer(TradeShipModel tradeShip, int percent, int money, int crystal)
    {
        (this.tradeShip, needMoney, needCrystal) = (tradeShip, money, crystal);
        (tradeShipMoneyLabel.Text, needMoenyLabel.Text, needCrystalLabel.Text) = ($"{tradeShip.CurrentMoney:N0}", $"{money:N0}", $"{crystal}");
        subMessageLabel.Text = TradeDecorator.Text("VoyageRepair.SubMessage", percent);
    }

    protected abstract Promise<Unit> Repair(bool withCrystal);

    private Promise<Unit> RepairAndClose(bool withCrystal) => Repair(withCrystal).Done(_ => Close());

    private void OnConflict(string message)
    {
        Close();
        ConfirmWindow.GenerateOK(message);
    }
}
