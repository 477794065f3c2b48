using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// A piece of work at a facility: it begins, takes its time, waits to be fetched, and leaves its place to the next one. What the
/// player does counts at once; the server is told soon after.
/// </summary>
public partial class FacilitySlot : FieldObject
{
    /// <summary>The server is being told that the work is done.</summary>
    private bool updating;

    /// <summary>What the player wants to do as soon as the server knows that the work is done.</summary>
    private Action? onConfirmed;

    private RemainingCounter? counter;
    private FacilitySlotModel? slotModel;
    private UtilityFacilityBase facility = null!;

    /// <summary>What lies at the facility to be fetched.</summary>
    private FacilityProduct? product;

    private UtilizingView? utilizingView;

    /// <summary>The work is being finished for crystals, so the server isn't told separately that it is done.</summary>
    private bool isChopTime;

    public enum Status
    {
        /// <summary>There is nothing to do.</summary>
        Waiting = 0,

        /// <summary>An avatar is at work.</summary>
        Utilizing = 1,

        /// <summary>The work is done, but the server hasn't confirmed that yet.</summary>
        Updating = 2,

        /// <summary>The product can be fetched.</summary>
        Completed = 3,
    }

    /// <summary>Called when the server knows of the beginning of the work.</summary>
    public Action? OnUtilizeSuccessCallBack { get; set; }

    public Status CurrentStatus => slotModel switch
    {
        null => Status.Waiting,
        { completed: true } => Status.Completed,
        _ => updating ? Status.Updating : Status.Utilizing,
    };

    public bool IsWaiting => CurrentStatus is Status.Waiting;

    public bool IsUtilizing => CurrentStatus is Status.Utilizing;

    public bool IsUpdating => CurrentStatus is Status.Updating;

    public bool IsCompleted => CurrentStatus is Status.Completed;

    /// <summary>The player has tapped on what the server doesn't know to be done yet.</summary>
    public bool IsAwaited => onConfirmed is not null;

    public UtilityFacilityBase Facility => facility;

    /// <summary>None while nothing is being made.</summary>
    public RemainingCounter? Counter => counter;

    /// <summary>None while the slot waits.</summary>
    public FacilitySlotModel? SlotModel => slotModel;

    /// <summary>None when the tables don't know it any more.</summary>
    public MstItem? ProducingItem => slotModel?.MstItemRecipe is { } recipe ? MstItem.FindById(recipe.ProductId) : null;

    /// <summary>The open tooltip.</summary>
    protected UtilizingView? UtilizingView => utilizingView.Alive();

    /// <summary>Takes up a piece of work where it stands. Without one the slot waits.</summary>
    public virtual void Initialize(UtilityFacilityBase facility, FacilitySlotModel? facilitySlotModel)
    {
        this.facility = facility;
        slotModel = facilitySlotModel;
        if (slotModel is null)
        {
            return;
        }

        if (slotModel.completed)
        {
            InstantiateProduct();
        }
        else if (!updating)
        {
            SetRemainingTimer();
        }
    }

    /// <summary>Takes up work without telling the server, which began it itself.</summary>
    protected void Take(FacilitySlotModel work)
    {
        slotModel = work;
        SetRemainingTimer();
    }

    /// <summary>The server is asked to finish it. It counts no more.</summary>
    protected void BeginUpdating()
    {
        updating = true;
        StopRemainingTimer();
        counter!.OnCompleted = null;
    }

    protected void EndUpdating() => updating = false;

    /// <summary>Counts from the work's beginning to its end.</summary>
    public void SetRemainingTimer()
    {
        StopRemainingTimer();
        counter = new RemainingCounter { OnProgress = OnProgress, OnCompleted = OnComplete };
        counter.Initialize(slotModel!.startAt, slotModel.endAt);
        RemainingTimeExecuter.StartTimer(counter);
    }

    public void StopRemainingTimer() => RemainingTimeExecuter.StopTimer(counter);

    /// <summary>Time stands still in a layout.</summary>
    public virtual void SuspendLayoutEdit() => StopRemainingTimer();

    /// <summary>The facility goes.</summary>
    public virtual void OnRemove() => StopRemainingTimer();

    /// <summary>A second of the work has passed.</summary>
    public virtual void OnProgress()
    {
    }

    // ---- Taps

    /// <summary>While a touch puts things back into storage, it means the facility. Animals behind a house don't take its taps.</summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) =>
        IngameController.Layout is { IsPuttingBack: true } || IsOutOfSight(hitObjs) ? int.MinValue : base.RaycastPriority(hitObjs);

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (isHome && IsUtilizing)
        {
            ShowToolTip();
        }
    }

    public override void CloseAllRetainUI()
    {
        base.CloseAllRetainUI();
        HideToolTip();
    }

    /// <summary>Tells how long it still takes, and offers to end it for crystals.</summary>
    public void ShowToolTip()
    {
        if (!utilizingView.IsAlive() && ProducingItem is { } item)
        {
            utilizingView = UIManager.Instance.PresentUI<UtilizingView>();
            utilizingView.Initialize(facility.BelongMainAvatar?.ModelData, Object, item, counter!, OnChopTime);
        }
    }

    public void HideToolTip()
    {
        if (utilizingView.IsAlive())
        {
            utilizingView.Close();
        }

        utilizingView = null;
    }
}
