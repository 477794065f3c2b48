/*
 * Lets the player pick an amount and shows at once what it brings. Initialize and both buttons go
 * through Choose, which clamps the amount, refreshes buttons and labels, and calls OnChanged last,
 * when Amount and the view already agree. The demand supplies the stock and the rewards, while the
 * parade points come from the function passed in.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How many pieces are delivered, and what they bring.</summary>
public class ParadeAmountChooser : Component
{
    [Authored]
    private Button minusButton = null!;

    [Authored]
    private Button plusButton = null!;

    [Authored]
    private Label deliverAmountLabel = null!;

    [Authored]
    private Label paradePointLabel = null!;

    [Authored]
    private Label rankPointLabel = null!;

    [Authored]
    private Label expLabel = null!;

    [Authored]
    private Label moneyLabel = null!;

    private ParadeDemandBase demand = null!;
    private Func<int, int> paradePoint = null!;
    private int limit;

    public int Amount { get; private set; }

    public Action? OnChanged { get; set; }

    /// <param name="demand">What is delivered.</param>
    /// <param name="amount">How many are chosen at first.</param>
    /// <param name="limit">The most.</param>
    /// <param name="paradePoint">The points for so many.</param>
    public void Initialize(ParadeDemandBase demand, int amount, int limit, Func<int, int> paradePoint)
    {
        (this.demand, this.limit, this.paradePoint) = (demand, limit, paradePoint);
        Choose(amount);
    }

    public void OnMinusButtonTap(float pressedTime) => Choose(Amount - 1);

    public void OnPlusButtonTap(float pressedTime) => Choose(Amount + 1);

    private void Choose(int amount)
    {
        // The inner Max keeps the upper bound from falling below 1, which Clamp would reject with
        // an exception. With limit 4, a first amount of 7 becomes 4 and 0 becomes 1; with limit 0
        // the amount is 1.
        Amount = Math.Clamp(amount, 1, Math.Max(1, limit));
        UpdatePlusMinusButtonEnable();
        UpdateAmountLabel();
        UpdateRewardLabel();
        OnChanged?.Invoke();
    }

    private void UpdatePlusMinusButtonEnable()
    {
        // With a limit of 1 or less both buttons are off.
        minusButton.Enabled = Amount > 1;
        plusButton.Enabled = Amount < limit;
    }

    /// <summary>What the player hasn't got is red.</summary>
    private void UpdateAmountLabel() => deliverAmountLabel.Text = Amount > demand.Stock.Amount() ? $"[C14444]{Amount}[-]" : $"{Amount}";

    private void UpdateRewardLabel()
    {
        paradePointLabel.Text = $"{paradePoint(Amount)}";
        rankPointLabel.Text = $"{demand.RankPoint(Amount)}";
        expLabel.Text = $"{demand.Exp(Amount)}";
        moneyLabel.Text = $"{demand.Money(Amount):N0}";
    }
}
