/*
 * Shows a price in crystals, either fixed or worked out from a counter, and spends it when the
 * player agrees. With a counter, OnUpdate renews the price until it is fixed or the time is up. OK
 * locks the buttons and goes through CrystalSpending, which calls OnConsumed if the purse suffices
 * and otherwise opens the shop. OnConsumed hands the caller a callback that takes the crystals and
 * closes the window.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The butler asks the player to confirm spending crystals.</summary>
public class ButlerUseCrystalWindow : ConfirmWindow
{
    [Authored("Where the butler stands.")]
    private UIAvatarView avatarView = null!;

    [Authored("The price.")]
    private Label crystalAmounLabel = null!;

    private RemainingCounter? counter;
    /// <summary>
    /// Starts at -1 so that the first ShowPrice differs and writes the label, even for a price of
    /// 0.
    /// </summary>
    private int needCrystal = -1;
    /// <summary>
    /// Once true, OnUpdate neither changes the price nor closes the window.
    /// </summary>
    private bool isPriceFixed;

    /// <summary>The player agreed and has enough. Gets what takes the crystals: how many, and the place where they fall.</summary>
    public Action<Action<int, Vector3>>? onUseCrystal;

    public static ButlerUseCrystalWindow GenerateYesNo(int needCrystal, string message)
    {
        var window = GenerateYesNo<ButlerUseCrystalWindow>(message);
        window.Initialize(needCrystal);
        return window;
    }

    /// <summary>The price falls with the time that is left.</summary>
    public static ButlerUseCrystalWindow GenerateYesNo(RemainingCounter counter, string message)
    {
        var window = GenerateYesNo<ButlerUseCrystalWindow>(message);
        window.Initialize(counter);
        return window;
    }

    /// <inheritdoc cref="GenerateYesNo(RemainingCounter, string)"/>
    public static ButlerUseCrystalWindow Generate(RemainingCounter counter, string message, string okString, string? cancelString = null)
    {
        var window = Generate<ButlerUseCrystalWindow>(message, okString, cancelString);
        window.Initialize(counter);
        return window;
    }

    public static ButlerUseCrystalWindow GenerateDialog(int needCrystal, string message, string okString, string? cancelString = null)
    {
        var window = Generate<ButlerUseCrystalWindow>(message, okString, cancelString);
        window.Initialize(needCrystal);
        return window;
    }

    public void Initialize(RemainingCounter counter)
    {
        this.counter = counter;
        Initialize(counter.CalculateAmountOfCrystal());
    }

    public void Initialize(int needCrystal)
    {
        // Initialize is public and may run again, so the butler is loaded only if the view has no
        // avatar yet.
        if (avatarView.Avatar is null)
        {
            avatarView.Load(DummyAvatarModelFactory.Create(DummyType.Butler, 1)!);
        }

        ShowPrice(needCrystal);
    }

    public override void OnOKButtonClicked()
    {
        LockButtons();
        // The price is taken from the counter again at the moment of the answer; without a counter
        // the given price stays.
        needCrystal = counter?.CalculateAmountOfCrystal() ?? needCrystal;
        CrystalSpending.TryConsumeCrystal(needCrystal, OnConsumed, UnlockButtons);
    }

    /// <summary>The action came to nothing: the player may answer again.</summary>
    public void CancelUseCrystal() => UnlockButtons();

    public override void Close(bool animation)
    {
        // Closing while no animation runs fixes the price, so OnUpdate leaves the window alone
        // from then on. During an animation the flag keeps its value.
        isPriceFixed |= !IsAnimating;
        base.Close(animation);
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        this.TakeAnswersWhenRead();
    }

    protected override void OnUpdate()
    {
        if (counter is null || isPriceFixed)
        {
            return;
        }

        ShowPrice(counter.CalculateAmountOfCrystal());
        if (counter.IsCompleted())
        {
            Close();
        }
    }

    private void ShowPrice(int price)
    {
        if (price != needCrystal)
        {
            needCrystal = price;
            crystalAmounLabel.Text = price.ToString();
        }
    }

    private void OnConsumed(Action<int, Vector3> apply)
    {
        if (onUseCrystal is null)
        {
            return;
        }

        // Fixed before the action begins, so that a counter running out can't change the price or
        // close the window while the caller waits.
        isPriceFixed = true;
        RemainingTimeExecuter.StopTimer(counter);

        // No crystals leave the purse until the caller invokes this with the amount and the place.
        onUseCrystal((amount, position) =>
        {
            apply(amount, position);
            UnlockButtons();
            Close();
        });
    }
}
