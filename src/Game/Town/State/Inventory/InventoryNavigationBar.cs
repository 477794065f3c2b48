/*
 * Shows a store's filling as figures and as a gauge, and can play an effect for a grown store.
 * SetValue puts new values on screen at once, while SetTarget merely stores them until UpdateView
 * moves the gauge there. The target pair is what gets drawn; the current pair remembers what was
 * shown last and decides whether the gauge may move or has to jump.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A title, and how full the store is.</summary>
public class InventoryNavigationBar : UITitleNavigationBar
{
    [Authored("How much of the room is taken, in figures.")]
    private Label countLabel = null!;

    [Authored("The same as a gauge.")]
    private SliderAnimation slider = null!;

    [Authored("Sparkles when the store has grown.", Optional = true)]
    private Effect? expandEffect;

    [Authored("Moves when the store has grown.", Optional = true)]
    private Animator? expandAnimator;

    private int currentCount;
    private int currentCapacity;
    private int targetCount;
    private int targetCapacity;

    /// <summary>Shows the values at once.</summary>
    public void SetValue(int count, int capacity)
    {
        // The capacity is a divisor below. Returning here, before anything is stored, keeps the
        // former values and the former display.
        if (capacity == 0)
        {
            Debug.LogWarning("[Inventory] capacity is 0.");
            return;
        }

        (currentCount, currentCapacity) = (targetCount, targetCapacity) = (count, capacity);
        slider.SetValue((float)count / capacity);
        ShowCount();
    }

    /// <summary>The next <see cref="UpdateView"/> moves to the values.</summary>
    public void SetTarget(int count, int capacity) => (targetCount, targetCapacity) = (count, capacity);

    public override void UpdateView()
    {
        base.UpdateView();
        // SetTarget takes a capacity of 0 without complaint, so the check comes here; label and
        // gauge then stay as they were.
        if (targetCapacity == 0)
        {
            Debug.LogWarning("[Inventory] targetCapacity is 0.");
            return;
        }

        // The cast keeps the fraction: 30 of 40 gives 0.75, where whole numbers would give 0.
        var ratio = (float)targetCount / targetCapacity;
        // Until values have been shown once, currentCapacity is 0 and there is nothing to move
        // from, so the gauge jumps.
        if (currentCapacity < 1)
        {
            slider.SetValue(ratio);
        }
        else
        {
            slider.MoveToTarget(ratio);
        }

        // The figures change at once, even while the gauge is still on its way.
        ShowCount();
        (currentCount, currentCapacity) = (targetCount, targetCapacity);
    }

    public void ShowExpandEffect()
    {
        if (expandEffect.IsAlive())
        {
            expandEffect.Show();
        }

        if (expandAnimator.IsAlive())
        {
            expandAnimator.Enabled = true;
            expandAnimator.Rebind();
        }
    }

    private void ShowCount() => countLabel.Text = $"{targetCount}/{targetCapacity}";
}
