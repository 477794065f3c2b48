using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// How long a wait still takes, and a button that ends it for crystals. The screen that holds it asks the server in
/// <see cref="OnCrystalUsed"/>.
/// </summary>
public class RemainingTime : BaseUI
{
    [Authored]
    private Label remainTimeLabel = null!;

    [Authored]
    private Bar remainTimeSlider = null!;

    [Authored("The price.")]
    private Label amountLabel = null!;

    private readonly RemainingTimeTexts texts = new();
    private UseDiamondWindow? useDiamondWindow;

    /// <summary>Gets the number of crystals, and what takes them when the server has agreed.</summary>
    public Action<int, Action<int, Vector3>>? OnCrystalUsed;

    protected RemainingCounter? counter;

    public void Initialize(RemainingCounter counter) => Initialize(
        counter,
        Localization.Get("UseDiamondWindow.Shorten.CommonMessage"),
        Localization.Get("UseDiamondWindow.Shorten.CommonOK"),
        Localization.Get("UseDiamondWindow.Shorten.CommonCancel"));

    public void Initialize(RemainingCounter counter, string commentText, string okText, string cancelText)
    {
        this.counter = counter;
        texts.Ask(commentText, okText, cancelText);
        AppplyView();
    }

    public virtual void AppplyView()
    {
        if (counter is not null)
        {
            texts.Show(counter, remainTimeLabel, remainTimeSlider, amountLabel);
        }
    }

    /// <summary>Asks once at a time.</summary>
    public void OnShortenButton()
    {
        if (!useDiamondWindow.IsAlive() && counter is not null)
        {
            useDiamondWindow = texts.OpenWindow(counter);
            useDiamondWindow.onUseCrystal = apply => OnExecuteShortenTime(counter.CalculateAmountOfCrystal(), apply);
        }
    }

    /// <summary>A wait that is over by now costs nothing.</summary>
    public void OnExecuteShortenTime(int needCrystal, Action<int, Vector3> applyMethod) =>
        RemainingTimeTexts.Shorten(counter!, useDiamondWindow!, OnCrystalUsed, needCrystal, applyMethod, "RemainingTime.Shorten.CompletedMessage");

    /// <summary>The action has ended, in whatever way.</summary>
    public void CloseDiamondWindow()
    {
        if (useDiamondWindow.IsAlive())
        {
            useDiamondWindow.CancelUseCrystal();
            useDiamondWindow.CloseWhenShown();
        }
    }

    protected override void OnUpdate() => AppplyView();
}
