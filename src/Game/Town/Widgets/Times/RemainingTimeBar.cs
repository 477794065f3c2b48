/*
 * Keeps a label and a bar in step with a counter on every update, without a price or a way to
 * shorten the wait.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How long a wait still takes.</summary>
public class RemainingTimeBar : BaseUI
{
    [Authored]
    private Label remainTimeLabel = null!;

    [Authored]
    private Bar remainTimeSlider = null!;

    private readonly RemainingTimeTexts texts = new();
    private RemainingCounter? counter;

    public void Initialize(RemainingCounter counter)
    {
        this.counter = counter;
        AppplyView();
    }

    public void AppplyView()
    {
        // Nothing is drawn before Initialize has set the counter.
        if (counter is not null)
        {
            texts.Show(counter, remainTimeLabel, remainTimeSlider, null);
        }
    }

    protected override void OnUpdate() => AppplyView();
}
