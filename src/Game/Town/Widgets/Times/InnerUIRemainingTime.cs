/*
 * Shows a counter's wait as text, bar and price, and lets the player end it for crystals.
 * Initialize stores the counter and the words of the question, and OnUpdate then redraws through
 * the shared RemainingTimeTexts. The shorten button opens a window, whose answer goes to
 * RemainingTimeTexts.Shorten and from there to OnCrystalUsed.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows a remaining wait like <see cref="RemainingTime"/>, as a part of another screen.</summary>
public class InnerUIRemainingTime : Component
{
    [Authored]
    private Label remainTimeLabel = null!;

    [Authored]
    private Bar remainTimeSlider = null!;

    [Authored("The price.")]
    private Label amountLabel = null!;

    /// <summary>
    /// Remembers the second it showed last, so it belongs to this view's labels alone.
    /// </summary>
    private readonly RemainingTimeTexts texts = new();
    private RemainingCounter? counter;
    private UseDiamondWindow? useDiamondWindow;

    /// <summary>Gets the number of crystals, and what takes them when the server has agreed.</summary>
    public Action<int, Action<int, Vector3>>? OnCrystalUsed;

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

    public void AppplyView()
    {
        // Updates may come before Initialize has given a counter; nothing is drawn until then.
        if (counter is not null)
        {
            texts.Show(counter, remainTimeLabel, remainTimeSlider, amountLabel);
        }
    }

    public void OnShortenButton()
    {
        if (counter is null)
        {
            return;
        }

        // The callback holds the local variable, so it acts on the window that asked even if the
        // field has since been given another.
        var window = useDiamondWindow = texts.OpenWindow(counter);
        window.onUseCrystal = apply => OnExecuteShortenTime(window, counter.CalculateAmountOfCrystal(), apply);
    }

    public void OnExecuteShortenTime(UseDiamondWindow window, int needCrystal, Action<int, Vector3> applyMethod) =>
        RemainingTimeTexts.Shorten(counter!, window, OnCrystalUsed, needCrystal, applyMethod, "RemainingTime.Shorten.CompletedMessage");

    /// <summary>The server has refused.</summary>
    public void CloseDiamondWindow() => useDiamondWindow.Alive()?.Close();

    protected override void OnUpdate() => AppplyView();
}
