using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>A number between a minus and a plus. A button that is held goes on by itself, in larger steps the longer it is held.</summary>
public abstract class AmountStepper : Component
{
    protected readonly ReactiveProperty<int> numCount = new();

    [Authored]
    protected Label numLabel = null!;

    protected Action? onSetNum;

    [Authored]
    private Button minusButton = null!;

    [Authored]
    private Button plusButton = null!;

    [Authored("The step of a tap.")]
    private int tapPlusCount = 1;

    [Authored("The step once it has been held for long.")]
    private int longPressPlusCount = 10;

    [Authored("Seconds that count as long.")]
    private float longPressSinceTime = 2;

    [Authored("The step once it has been held for very long.")]
    private int maxPressPlusCount = 100;

    [Authored("Seconds that count as very long.")]
    private float maxPressSinceTime = 7;

    public int MinCount { get; protected set; }

    public int MaxCount { get; protected set; }

    /// <summary>Stays within the range. In an empty range the least is asked first, so the number ends at the most.</summary>
    public int NumCount
    {
        get => numCount.Value;
        set => numCount.Value = value < MinCount ? MinCount : Math.Min(value, MaxCount);
    }

    public int TimeToAmount(float time) => time > maxPressSinceTime ? maxPressPlusCount : time > longPressSinceTime ? longPressPlusCount : tapPlusCount;

    public void OnTapPlusAmountButton(float pressedTime) => Step(plusButton, TimeToAmount(pressedTime));

    public void OnTapMinusAmountButton(float pressedTime) => Step(minusButton, -TimeToAmount(pressedTime));

    protected virtual bool Allows(int step) => true;

    protected virtual void UpdateView()
    {
        numLabel.Text = $"{NumCount:N0}";
        Offer(minusButton, MinCount < NumCount);
        Offer(plusButton, NumCount < MaxCount);
    }

    private static void Offer(Button button, bool isOffered)
    {
        button.Enabled = isOffered;
        if (!isOffered)
        {
            button.GetComponent<UILongPress>()!.StopPress();
        }
    }

    private void Step(Button button, int step)
    {
        if (!button.Enabled || !Allows(step))
        {
            button.GetComponent<UILongPress>()!.StopPress();
            return;
        }

        var before = NumCount;
        NumCount += step;
        if (NumCount != before)
        {
            onSetNum?.Invoke();
        }

        UpdateView();
    }
}

/// <summary>An amount of goods. It turns red above what the player has, and its owner may refuse a step.</summary>
public class SetAmountView : AmountStepper
{
    /// <summary>Take the present number; false refuses the step.</summary>
    public Predicate<int>? onWillMinusNum, onWillPlusNum;

    public ReadOnlyReactiveProperty<int> NumReactive => numCount;

    public int ThresholdCount { get; private set; }

    /// <param name="onTapAmountButton">The player has changed the number.</param>
    public void Initialize(int minCount, int maxCount, int colorThresholdCount, int defaultCount, Action? onTapAmountButton)
    {
        onSetNum = onTapAmountButton;
        Reset(minCount, maxCount, colorThresholdCount, defaultCount);
    }

    public void Reset(int minCount, int maxCount, int colorThresholdCount, int defaultCount)
    {
        (MinCount, MaxCount, ThresholdCount) = (minCount, maxCount, colorThresholdCount);
        SetAmount(defaultCount);
    }

    public void SetAmount(int amount)
    {
        NumCount = amount;
        UpdateView();
    }

    protected override bool Allows(int step) => (step > 0 ? onWillPlusNum : onWillMinusNum)?.Invoke(NumCount) != false;

    protected override void UpdateView()
    {
        base.UpdateView();
        numLabel.Warn(NumCount > ThresholdCount);
    }
}

/// <summary>An amount of coins. It begins at nothing, whatever its range.</summary>
public class SetMoneyAmountView : AmountStepper
{
    public void Initialize(int minCount, int maxCount, Action? onTapAmountButton)
    {
        (MinCount, MaxCount, onSetNum, numCount.Value) = (minCount, maxCount, onTapAmountButton, 0);
        UpdateView();
    }
}
