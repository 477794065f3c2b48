/*
 * Offers the dockyard's repair for coins or crystals. Initialize works out and shows both prices;
 * each button asks for confirmation, and both paths meet in Repair, which sends the request. On
 * success the caller's callback runs before the window closes, while a conflict closes the window
 * first and then shows the message.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A foreign dockyard mends everything at once, for the ship's coins or for crystals.</summary>
public class TradeCityRepairWindow : WindowUI
{
    [Authored]
    private Label subMessageLabel = null!, tradeShipMoneyLabel = null!, needMoenyLabel = null!, needCrystalLabel = null!;

    /// <summary>
    /// Both prices are worked out in Initialize and not again, so the labels, the questions and the
    /// coin check agree with each other.
    /// </summary>
    private int needMoney;
    private int needCrystal;
    private TradeShipModel tradeShip = null!;
    private Action onRepairComplete = null!;

    public void Initialize(TradeShipModel tradeShip, Action onRepairComplete)
    {
        (this.tradeShip, this.onRepairComplete) = (tradeShip, onRepairComplete);
        var rules = Game.Mst.TradeSetting;
        (needMoney, needCrystal) = (rules.CityRepairMoneyCost(tradeShip), rules.CityRepairCrystalCost(tradeShip));
        (tradeShipMoneyLabel.Text, needMoenyLabel.Text, needCrystalLabel.Text) = ($"{tradeShip.CurrentMoney}", $"{needMoney}", $"{needCrystal}");
        subMessageLabel.Text = TradeDecorator.Text("VoyageRepair.SubMessage", rules.CityRepairPercent);
    }

    public void OnMoneyButtonClicked() => ConfirmWindow.GenerateYesNo(TradeDecorator.Text("VoyageRepair.MoneyConfirm", needMoney)).onOK = _ =>
    {
        // Looks at the money when the player says yes, not when the window opened. Exactly the
        // price is enough: 300 coins pay for 300.
        if (tradeShip.CurrentMoney < needMoney)
        {
            ConfirmWindow.GenerateOK(TradeDecorator.Text("VoyageRepair.NotEnoughMoney"));
        }
        else
        {
            Repair(null, null);
        }
    };

    public void OnCrystalButtonClicked()
    {
        var question = UseDiamondWindow.GenerateYesNo(TradeDecorator.Text("VoyageRepair.CrystalConfirm"), needCrystal);
        question.onUseCrystal = apply => Repair(question, apply);
    }

    public void OnConflict(string msg) => ConfirmWindow.GenerateOK(msg);

    public void OnRepairComplete() => onRepairComplete();

    /// <summary>
    /// The presence of payCrystals decides how the repair is paid: null means coins, and then there
    /// is no question window either. The callback runs only after success, so a refused repair
    /// doesn't invoke it.
    /// </summary>
    private void Repair(UseDiamondWindow? question, Action<int, Vector3>? payCrystals) => TradeManager.ShipController.CityRepair(payCrystals is not null).AddTo(this)
        .Done(_ =>
        {
            OnRepairComplete();
            SoundManager.Instance.PlaySound("se_common_building_end");
            payCrystals?.Invoke(needCrystal, Vector3.Zero);
            Close();
        })
        .Conflict(message =>
        {
            question?.Close();
            Close();
            OnConflict(message);
        });
}
