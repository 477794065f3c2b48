/*
 * Shows one slot of a facility, with a picture and a running time while something is made there.
 * The workbench gives it the slot first, then calls UpdateDropItemView when it shows the place or
 * has begun something in it. The slot's counter reports its end to Complete, which passes this
 * place on through OnCompleted.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A place on the bench: what is being made there, and how long it still takes.</summary>
public class ProduceStock : Component
{
    [Authored("The product.")]
    protected Picture itemIcon = null!;

    [Authored("Where the time shows.")]
    private SceneObject remainingTimeRoot = null!;

    [Authored("Its number on the whole bench.")]
    private Label slotNumberLabel = null!;

    private RemainingTime? remainingTime;

    /// <summary>What is being made here is ready.</summary>
    public Action<ProduceStock>? OnCompleted { get; set; }

    public FacilitySlot Slot { get; private set; } = null!;

    public void Initialize(FacilitySlot slot) => Slot = slot;

    public void UpdateSlotNumber(int number) => slotNumberLabel.Text = number.ToString();

    /// <summary>Does nothing for a free place.</summary>
    public virtual void UpdateDropItemView()
    {
        if (Slot.IsUtilizing && Slot.ProducingItem is { } item)
        {
            new SpriteLoader(itemIcon).Load(item.ImagePath);
            SetRemainingTimer();
        }
    }

    protected void SetRemainingTimer()
    {
        // Each redrawing of the page comes here again for a running place. The living timer
        // prevents a second one, and with it a second subscription to the counter.
        if (remainingTime.IsAlive() || Slot.Counter is not { } counter)
        {
            return;
        }

        slotNumberLabel.Object.SetActive(false);
        remainingTime = UIManager.Instance.GenerateUI<RemainingTime>("StockRemainingTime");
        Util.Reparent(remainingTimeRoot, remainingTime.Object);
        remainingTime.Initialize(counter);
        remainingTime.OnCrystalUsed = Slot.OnChopTime;
        remainingTime.Open(false);
        // Needs a WindowUI among its parents; the time lies one step above that window's own
        // depth.
        remainingTime.BaseDepth = Object.GetComponentInParent<WindowUI>()!.BaseDepth + 1;
        counter.OnCompleted += Complete;
    }

    protected override void OnDestroyed()
    {
        // The counter belongs to the slot and not to this place, so it must not go on calling a
        // destroyed one.
        if (Slot.IsAlive() && Slot.Counter is { } counter)
        {
            counter.OnCompleted -= Complete;
        }

        base.OnDestroyed();
    }

    private void Complete() => OnCompleted?.Invoke(this);
}
