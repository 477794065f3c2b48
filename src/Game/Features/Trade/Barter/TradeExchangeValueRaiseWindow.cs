/*
 * Lets the player change the coins and crystals in an offer and see the scales follow. Each of the
 * two raise views holds a starting amount plus the player's change, and every change runs Weigh,
 * which refreshes the balance and the OK button. OK plays a short effect, hands both totals to the
 * onOK callback and closes; Cancel closes without calling it, so the offer stays as it was.
 */
using System.Collections;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Lays coins and crystals on the player's pan. No more crystals can be added than make up for what was missing when it opened.</summary>
public class TradeExchangeValueRaiseWindow : WindowUI
{
    [Authored]
    private Button okButton = null!;

    [Authored]
    private TradeBalanceView balanceView = null!;

    [Authored]
    private TradeExchangeValueRaiseView moneyRaise = null!, crystalRaise = null!;

    [Authored]
    private Label oneCrystalValueLabel = null!;

    private Action<int, int> onOK = null!;

    /// <param name="onOK">Takes the coins and the crystals.</param>
    public void Initialize(
        TradeShipCityModel currentCity, MstCityProduct? mstCityProduct, int productAmount, List<TradeShipProductContainerModel> containers,
        int defaultMoney, int defaultCrystal, Action<int, int> onOK)
    {
        // Reads both raise views afresh each time, so it doesn't matter which of them changed. The
        // amounts are turned into the city's measure before they reach the scales.
        void Weigh()
        {
            balanceView.SetValues(
                mstCityProduct, productAmount, containers, currentCity.GetMoneyRaisingValue(moneyRaise.Amount), TradeExchangeView.CalcRaisingValueByCrysral(crystalRaise.Amount));
            // Setting both amounts back to where they started closes the button again.
            okButton.Enabled = moneyRaise.IsEdited || crystalRaise.IsEdited;
        }

        this.onOK = onOK;
        oneCrystalValueLabel.Text = TradeDecorator.Text("Exchange.OneCrystalValue", Game.Mst.TradeSetting.CrystalLocalPrice);
        balanceView.Initialize(currentCity, () => UIManager.Instance.PresentUI<TradeValueDetailWindow>().Initialize(currentCity, containers, moneyRaise.Amount, crystalRaise.Amount));
        // Crystals needed in all, with the coins already offered taken into account. If 1000 is
        // wanted, containers give 700, coins 100 and a crystal 30, then 200 is missing and 7
        // crystals are needed. It is worked out once, so coins changed later don't move the limit.
        var needed = TradeExchangeView.CalcExchangeableCrystalAmount(
            TradeExchangeView.CalcProductValue(mstCityProduct, productAmount), TradeExchangeView.CalcContainerValue(currentCity, containers), currentCity.GetMoneyRaisingValue(defaultMoney));
        moneyRaise.InitializeForMoney(Game.User.TradeShip.CurrentMoney, defaultMoney, Weigh);
        // The limit is for additional crystals: 7 needed with 2 already offered leaves 5. Max
        // keeps it from going below zero when more are offered than needed.
        crystalRaise.InitializeForCrystal(Game.User.Crystal, defaultCrystal, Math.Max(0, needed - defaultCrystal), Weigh);
        Weigh();
    }

    public void OnOkButton() => StartRoutine(Confirm());

    public void OnCancelButton() => Close();

    private IEnumerator Confirm()
    {
        // Input is locked for the second the effect takes, and released before the callback runs.
        using (IngameController.Instance!.LockInputWhile(this))
        {
            moneyRaise.EmitEffectWithAnime();
            crystalRaise.EmitEffectWithAnime();
            yield return new WaitForSeconds(1);
        }

        onOK(moneyRaise.Amount, crystalRaise.Amount);
        Close();
    }
}

/// <summary>Coins or crystals on the pan: before, afterwards, and the difference that the player sets.</summary>
public class TradeExchangeValueRaiseView : Component
{
    [Authored]
    private Label havingLabel = null!, beforeLabel = null!, afterLabel = null!;

    [Authored]
    private SetAmountView setAmountView = null!;

    private int beforeAmount;

    /// <summary>
    /// The total, not the change: 200 at the start and a count of -50 give 150.
    /// </summary>
    public int Amount => beforeAmount + setAmountView.NumCount;

    public bool IsEdited => Amount != beforeAmount;

    /// <summary>
    /// Coins have no limit but the purse: with 500 owned and 200 offered, 300 more may be added.
    /// </summary>
    public void InitializeForMoney(int havingAmount, int defaultAmount, Action onValueChanged) =>
        InitializeForCrystal(havingAmount, defaultAmount, havingAmount - defaultAmount, onValueChanged);

    /// <param name="exchangableAmount">How many may be added.</param>
    public void InitializeForCrystal(int havingAmount, int defaultAmount, int exchangableAmount, Action onValueChanged)
    {
        // Set before the amount view is initialized, because the callback given to it reads
        // Amount.
        beforeAmount = defaultAmount;
        havingLabel.Text = $"{havingAmount:N0}";
        beforeLabel.Text = afterLabel.Text = $"{defaultAmount:N0}";
        // A count of -defaultAmount brings Amount to 0, so an earlier offer can be withdrawn
        // completely.
        setAmountView.Initialize(-defaultAmount, exchangableAmount, havingAmount - defaultAmount, 0, () =>
        {
            afterLabel.Text = $"{Amount:N0}";
            onValueChanged();
        });
    }

    /// <summary>Nothing happens unless it has been changed.</summary>
    public void EmitEffectWithAnime()
    {
        if (IsEdited)
        {
            // Only the label moves on to the new total. beforeAmount stays, so Amount is still
            // right when the window reads it afterwards.
            beforeLabel.Text = $"{Amount:N0}";
            beforeLabel.Emphasize();
        }
    }
}
