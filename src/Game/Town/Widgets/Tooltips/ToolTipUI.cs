using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A small screen that floats beside something on the field and goes with it when the town moves. Things can be drawn out of
/// it into the town, which stands still meanwhile. It closes when its target is gone.
/// </summary>
public class ToolTipUI : BaseUI
{
    /// <summary>Above all ordinary screens.</summary>
    private const int renderQueue = 4000;

    [Authored("Things can be dragged out of it.")]
    private bool enableUIDrag;

    protected SceneObject? target;
    private Bounds bounds;
    private Vector3 offset;
    private Vector3 localOffset;

    /// <summary>The back key closes it, like a tap beside it.</summary>
    public ToolTipUI() => disableBackButton = false;

    /// <summary>It closes when another screen opens.</summary>
    public bool IsPermittedCloseWhenUIOpen { get; set; } = true;

    /// <param name="offset">From the target, in units of the field.</param>
    /// <param name="localOffset">From where that is seen, in units of the interface's world; none keeps the one before.</param>
    public virtual void Initialize(SceneObject target, Vector3 offset, Vector3? localOffset = null)
    {
        this.target = target;
        this.offset = offset;
        this.localOffset = localOffset ?? this.localOffset;
        Measure();
        ApplyLocalOffset();
        if (enableUIDrag && Object.IsActive)
        {
            StartRoutine(SetDragDetectorsLater());
        }
    }

    public void SetOffset(Vector3 offset) => this.offset = offset;

    /// <summary>The room that it takes, in the space of its object.</summary>
    public override Bounds GetBounds() => new(bounds.Center + new Vector3(0, RoomAbove / 2, 0), bounds.Size + new Vector3(0, RoomAbove, 0));

    /// <summary>Height above it that the town keeps on the screen, too.</summary>
    protected virtual float RoomAbove => 0;

    protected virtual void SetRenderQueue()
    {
        if (MainPanel.IsAlive())
        {
            BaseRenderQueue = renderQueue;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetRenderQueue();
    }

    protected override void WillAppear()
    {
        base.WillAppear();

        // What was asleep has no size before.
        Measure();
        if (enableUIDrag)
        {
            StartRoutine(SetDragDetectorsLater());
        }
    }

    protected override void OnUpdate()
    {
        if (target is not null)
        {
            ApplyLocalOffset();
        }
    }

    /// <summary>Touch boxes without a detector get one; an existing one may report to another screen.</summary>
    protected void SetDragDetectors()
    {
        foreach (var box in Util.GetAllComponents<TouchBox>(Object))
        {
            if (box.Object.GetComponent<ToolTipDragDetector>() is null)
            {
                box.Object.AddComponent<ToolTipDragDetector>().Initialize(this);
            }
        }
    }

    private IEnumerator SetDragDetectorsLater()
    {
        yield return null;
        SetDragDetectors();
    }

    private void Measure()
    {
        if (Widget.BoundsOf(Object, Object) is { } box)
        {
            bounds = new Bounds(new Vector3(box.Center, 0), new Vector3(box.Width, box.Height, 0));
        }
    }

    private void ApplyLocalOffset()
    {
        if (!target.IsAlive())
        {
            target = null;
            Close();
            return;
        }

        Object.Position = FieldPoints.ToInterface(target.Position + offset) + localOffset;
    }
}
