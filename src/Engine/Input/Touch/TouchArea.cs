using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Where an object can be touched. Areas follow their object at once, mirrored too; one that is disabled, on an inactive
/// object or without size can't be touched.
/// </summary>
public abstract class TouchArea : Component
{
    /// <summary>All areas that can be touched now.</summary>
    internal static readonly List<TouchArea> All = [];
    private int slot = -1;

    /// <summary>Whether a point of the world lies in the area.</summary>
    public bool Contains(Vector2 point)
    {
        // Turned and mirrored places are undone by the inverse; a node scaled to nothing has none.
        if (!Matrix3x2.Invert(Object.WorldMatrix, out var back))
        {
            return false;
        }

        return Holds(Vector2.Transform(point, back));
    }

    /// <summary>Whether the area holds a point given in the object's own space.</summary>
    protected abstract bool Holds(Vector2 local);

    /// <summary>The smallest upright rectangle around the area in its object's own space.</summary>
    public abstract Box LocalBounds { get; }

    /// <summary>The smallest upright rectangle around the area in the world.</summary>
    public Box Bounds
    {
        get
        {
            var local = LocalBounds;
            var a = Object.ToWorld(new Vector2(local.Left, local.Bottom));
            var b = Object.ToWorld(new Vector2(local.Left, local.Top));
            var c = Object.ToWorld(new Vector2(local.Right, local.Top));
            var d = Object.ToWorld(new Vector2(local.Right, local.Bottom));
            var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
            var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
            return new Box(low.X, low.Y, high.X, high.Y);
        }
    }

    protected internal override void OnEnabled()
    {
        slot = All.Count;
        All.Add(this);
    }

    protected internal override void OnDisabled()
    {
        if (slot < 0)
        {
            return;
        }

        var last = All[^1];
        All[slot] = last;
        last.slot = slot;
        All.RemoveAt(All.Count - 1);
        slot = -1;
    }
}

/// <summary>The flat areas of the field, which go before boxes when a tap looks for its object.</summary>
public abstract class TouchShape : TouchArea
{
    [Authored("Shift from the object's place.")] private Vector2 offset;

    public Vector2 Offset
    {
        get => offset;
        set => offset = value;
    }
}
