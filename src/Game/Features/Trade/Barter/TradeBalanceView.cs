/*
 * Weighs the player's offer against the wanted goods and shows the result as figures, a verdict
 * and a moving beam. SetValues adds up both sides through TradeExchangeView and passes the full
 * sums to TradeBalancer.Put, while the labels may show only a question mark. The balancer
 * remembers the last weights, so it can tell a new leaning from one that merely grows or shrinks.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Both sides of a barter on the scales. What is hidden in the figures still weighs, so the beam always tells the truth.</summary>
public class TradeBalanceView : Component
{
    private const string unknown = "?";

    [Authored]
    private Label cityProductValueLabel = null!, contaiersValueLabel = null!;

    [Authored("What the merchant says to the offer.")]
    private Label verdictLabel = null!;

    [Authored]
    private TradeBalancer balancer = null!;

    private TradeShipCityModel currentCity = null!;
    private Action? onValueDetailButton;

    public void Initialize(TradeShipCityModel currentCity, Action onValueDetailButton)
    {
        (this.currentCity, this.onValueDetailButton) = (currentCity, onValueDetailButton);
        ResetValues();
    }

    public void ResetValues() => SetValues(null, 0, null, 0, 0);

    /// <summary>What coins are worth is never told.</summary>
    public void SetValues(MstCityProduct? cityProduct, int productAmount, List<TradeShipProductContainerModel>? containers, int raisingMoneyValue, int raisingCrystalValue)
    {
        containers ??= [];
        var wanted = TradeExchangeView.CalcProductValue(cityProduct, productAmount);
        // Crystals count as known value and coins as hidden, so any coins of positive worth turn
        // the player's figure into a question mark.
        var known = TradeExchangeView.CalcContainerValueKnown(currentCity, containers) + raisingCrystalValue;
        var hidden = TradeExchangeView.CalcContainerValueUnknown(currentCity, containers) + raisingMoneyValue;
        // The player's pan comes first. With 300 known, 50 hidden and 320 wanted, the pans get 350
        // and 320, though the player's label shows only the question mark.
        balancer.Put(known + hidden, wanted);
        cityProductValueLabel.Text = cityProduct?.IsUnknown(currentCity) == true ? unknown : $"{wanted:N0}";
        contaiersValueLabel.Text = hidden > 0 ? unknown : $"{known:N0}";
        contaiersValueLabel.Warn(known + hidden < wanted);
        // Blank until goods with a value and at least one container are chosen; coins or crystals
        // alone bring no verdict.
        verdictLabel.Text = wanted == 0 || containers.Count == 0 ? "" : TradeDecorator.Text("Exchange.Verdict." + Verdict());

        string Verdict() => known + hidden < wanted ? "Short"
            : TradeExchangeView.IsTooMuch(currentCity, wanted, containers, raisingMoneyValue, raisingCrystalValue) ? "TooMuch"
            : "Fair";
    }

    public void OnValueDetailButton() => onValueDetailButton?.Invoke();
}

/// <summary>Scales: "left" is the city's pan, "right" the player's. A change that leaves them leaning the same way only shakes them.</summary>
public class TradeBalancer : Component
{
    [Authored]
    private Animator animator = null!;

    [Authored("Lie in a pan that isn't empty.")]
    private SceneObject leftIcon = null!, rightIcon = null!;

    private int left;
    private int right;
    private int value;
    private bool isStarted;

    public void Put(int right, int left)
    {
        // Compared before the fields are overwritten. Both weights count, so going from 100
        // against 100 to 200 against 200 is a change although the difference stays 0.
        var hasChanged = (right, left) != (this.right, this.left);
        (this.right, this.left) = (right, left);
        leftIcon.SetActive(left > 0);
        rightIcon.SetActive(right > 0);
        if (hasChanged && isStarted)
        {
            ChangeAnimation();
            SoundManager.Instance.PlaySound("se_trade_balance");
        }
    }

    protected override void OnStarted()
    {
        // Weights put on earlier were only stored, without animation or sound; they are shown now.
        isStarted = true;
        ChangeAnimation();
    }

    private void ChangeAnimation()
    {
        // The old difference is needed to spot the same leaning. From 300 to 200 both are
        // positive, so OverLeft is triggered; from 300 to 0 or to -50 only the integer changes.
        var previous = value;
        value = left - right;
        animator.SetInteger("Value", value);
        if (value != 0 && Math.Sign(value) == Math.Sign(previous))
        {
            animator.SetTrigger(value > 0 ? "OverLeft" : "OverRight");
        }
    }
}
