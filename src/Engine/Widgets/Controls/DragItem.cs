using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Which movements lift an item out of its list.</summary>
public enum DragDirection { Any, Horizontal, Vertical }

/// <summary>
/// Something that the finger lifts out of its place and carries. Lifted, it lies under the <see cref="DragRoot"/> above
/// everything, and can't be hit itself; let go, it returns to its parent, where the client decides what becomes of it.
/// </summary>
public class DragItem : Component, IPressHandler, IDragStartHandler, IDragHandler, IDragEndHandler, IDragTaker
{
    [Authored("Seconds that the finger must rest before the item comes along; 0: at once.")] private float holdDelay;
    [Authored("The direction that lifts it; in the other one the list scrolls.")] private DragDirection direction;
    [Authored("Size while it is carried, against its size in place.")] private float carriedScale = 1;

    private SceneObject? home;
    private int place;
    private float scale;
    private double pressedAt;
    private Finger? finger;
    private TouchBox? box;

    /// <summary>The finger has lifted it and not let it go yet.</summary>
    public bool IsCarried { get; private set; }

    /// <summary>The one that carries it.</summary>
    protected Finger? CarryingFinger => finger;

    public float HoldDelay
    {
        get => holdDelay;
        set => holdDelay = value;
    }

    public DragDirection Direction
    {
        get => direction;
        set => direction = value;
    }

    /// <summary>True if a finger that moved so far, in pixels, lifts the item. Otherwise the list scrolls.</summary>
    public virtual bool TakesDrag(Vector2 moved)
    {
        if (holdDelay > 0 && FrameClock.Time - pressedAt < holdDelay)
        {
            return false;
        }

        return direction switch
        {
            DragDirection.Horizontal => MathF.Abs(moved.X) >= MathF.Abs(moved.Y),
            DragDirection.Vertical => MathF.Abs(moved.Y) >= MathF.Abs(moved.X),
            _ => true,
        };
    }

    bool IDragTaker.LeavesInterface => true;

    public virtual void OnPress(bool isPressed)
    {
        if (isPressed)
        {
            pressedAt = FrameClock.Time;
        }
    }

    void IDragStartHandler.OnDragStart()
    {
        if (!WidgetEvents.IsTaken)
        {
            return;
        }

        finger = WidgetEvents.CurrentFinger;
        IsCarried = true;
        Lift();
    }

    void IDragHandler.OnDrag(Vector2 delta)
    {
        if (IsCarried)
        {
            Carry(delta);
        }
    }

    void IDragEndHandler.OnDragEnd()
    {
        if (IsCarried)
        {
            Stop();
        }
    }

    /// <summary>Ends the drag as if the finger had been lifted now. Does nothing when the item isn't carried.</summary>
    public void Stop()
    {
        if (!IsCarried)
        {
            return;
        }

        Stop(finger is null ? null : WidgetEvents.Pick(finger.Position, Object)?.Object);
    }

    /// <summary>Ends the drag as if the player had lifted the finger over the given object.</summary>
    public void Stop(SceneObject? surface)
    {
        if (!IsCarried)
        {
            return;
        }

        IsCarried = false;
        finger = null;
        Drop(surface);
    }

    /// <summary>The drag begins: the item leaves its place and lies above everything.</summary>
    protected virtual void Lift()
    {
        home = Object.Parent;
        place = Object.SiblingIndex;
        scale = Object.LocalScale.X;
        // What the finger carries must not hide from it what lies below.
        this.box = Object.GetComponent<TouchBox>() is { Enabled: true } box ? box : null;
        if (this.box is not null)
        {
            this.box.Enabled = false;
        }

        if (DragRoot.Current.Alive() is { } root)
        {
            Object.SetParent(root.Object);
        }

        Object.LocalPosition = Object.LocalPosition with { Z = 0 };
        if (carriedScale != 1)
        {
            Object.LocalScale *= new Vector3(carriedScale, carriedScale, 1);
        }
    }

    /// <summary>The finger moved by so many pixels.</summary>
    protected virtual void Carry(Vector2 delta)
    {
        var move = delta / WidgetRoot.PixelsPerUnit;
        var parent = Object.Parent?.Scale ?? Vector3.One;
        var root = WidgetRoot.Current.Alive()?.Object.Scale ?? Vector3.One;
        Object.LocalPosition += new Vector3(move.X * root.X / parent.X, move.Y * root.Y / parent.Y, 0);
    }

    /// <summary>
    /// Let go over an object, or over nothing. The item goes back to its parent, at the place in the world where it is;
    /// overriding classes then move it or the grid takes it in again.
    /// </summary>
    protected virtual void Drop(SceneObject? surface)
    {
        if (box.IsAlive())
        {
            box.Enabled = true;
        }

        if (carriedScale != 1 && scale != 0)
        {
            Object.LocalScale /= new Vector3(carriedScale, carriedScale, 1);
        }

        if (!home.IsAlive())
        {
            return;
        }

        Object.SetParent(home);
        Object.SiblingIndex = place;
        home.GetComponentInParent<Grid>()?.RepositionLater();
    }

    protected internal override void OnDisabled()
    {
        IsCarried = false;
        finger = null;
    }
}

/// <summary>Where carried items lie: a panel above all others.</summary>
public sealed class DragRoot : Component
{
    public static DragRoot? Current { get; private set; }

    protected internal override void OnEnabled() => Current = this;

    protected internal override void OnDisabled()
    {
        if (Current == this)
        {
            Current = null;
        }
    }
}
