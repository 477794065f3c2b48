using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Size and place. Widths are settled first, from the content upwards and then from the room downwards; heights follow,
/// because a text's height depends on its width. Values are worked out when asked for, or once a frame, and only for
/// what changed.
/// </summary>
public partial class Widget
{
    [Authored("Width in units; 0: as wide as the content.")] private float width;
    [Authored("Height in units; 0: as high as the content.")] private float height;
    [Authored("The point of the rectangle that its position means.")] private Pivot pivot = Pivot.Center;
    [Authored("Share of the free length it takes in a row or column; 0: none.")] private float grow;
    [Authored("How it stands across its row or column, or in its cell.")] private Align align;
    [Authored("Distance from the left side of the widget above, or \"50%-20\".", Optional = true)] private AnchorSide? left;
    [Authored("Distance from the right side of the widget above.", Optional = true)] private AnchorSide? right;
    [Authored("Distance from the upper side of the widget above.", Optional = true)] private AnchorSide? top;
    [Authored("Distance from the lower side of the widget above.", Optional = true)] private AnchorSide? bottom;

    private Vector2 size;
    private float neededWidth = float.NaN, neededHeight = float.NaN;
    private bool stale = true;
    internal bool IsLayoutQueued, IsFollower;
    private bool isFollowing;
    private int seenTarget;

    /// <summary>The size on screen, in units. Setting a side to 0 lets the content decide it.</summary>
    public float Width { get => Size.X; set => Change(ref width, value); }

    /// <inheritdoc cref="Width"/>
    public float Height { get => Size.Y; set => Change(ref height, value); }

    public Vector2 Size
    {
        get
        {
            if (stale || Layouts.HasPending)
            {
                Layouts.Settle(this);
            }

            return size;
        }
        set
        {
            if (width == value.X && height == value.Y)
            {
                return;
            }

            (width, height) = (value.X, value.Y);
            MarkLayout();
        }
    }

    public Pivot Pivot { get => pivot; set => Change(ref pivot, value); }
    public float Grow { get => grow; set => Change(ref grow, value); }
    public Align Align { get => align; set => Change(ref align, value); }

    public AnchorSide? LeftAnchor { get => left?.For(this, false); set => SetAnchor(ref left, value); }
    public AnchorSide? RightAnchor { get => right?.For(this, true); set => SetAnchor(ref right, value); }
    public AnchorSide? TopAnchor { get => top?.For(this, true); set => SetAnchor(ref top, value); }
    public AnchorSide? BottomAnchor { get => bottom?.For(this, false); set => SetAnchor(ref bottom, value); }

    /// <summary>Anchored widgets take no part in their container's row, column or grid.</summary>
    public bool IsAnchored => left is not null || right is not null || top is not null || bottom is not null;

    /// <summary>Covers a target, by default the nearest widget above, up to a distance from its sides.</summary>
    public void AnchorTo(SceneObject? target, float inset = 0)
    {
        left = new AnchorSide(0, inset, target);
        bottom = new AnchorSide(0, inset, target);
        right = new AnchorSide(1, -inset, target);
        top = new AnchorSide(1, -inset, target);
        MarkLayout();
    }

    /// <summary>Lets go of all four sides; place and size stay as they are.</summary>
    public void ResetAnchors()
    {
        var size = Size;
        left = right = top = bottom = null;
        Size = size;
        MarkLayout();
    }

    /// <summary>Follows the anchors now instead of at the end of the frame.</summary>
    public void UpdateAnchors()
    {
        MarkLayout();
        Layouts.Settle(this);
    }

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            MarkLayout();
        }
    }

    private void SetAnchor(ref AnchorSide? side, AnchorSide? value)
    {
        side = value;
        MarkLayout();
    }

    /// <summary>Where the position lies within the rectangle: x from the left, y from the bottom, 0 to 1.</summary>
    protected virtual Vector2 Origin => pivot.Fraction();

    /// <summary>The rectangle in the object's own space.</summary>
    public Box LocalBox
    {
        get
        {
            _ = Size;
            return SettledBox;
        }
    }

    /// <summary>The upright rectangle around the widget alone, in the space of another node.</summary>
    public Box BoxIn(SceneObject space)
    {
        _ = Size;
        return BoxOf(Object, space);
    }

    /// <summary>The corners in the world: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var box = LocalBox;
        corners[0] = Object.ToWorld(new Vector3(box.Left, box.Bottom, 0));
        corners[1] = Object.ToWorld(new Vector3(box.Left, box.Top, 0));
        corners[2] = Object.ToWorld(new Vector3(box.Right, box.Top, 0));
        corners[3] = Object.ToWorld(new Vector3(box.Right, box.Bottom, 0));
    }

    /// <inheritdoc cref="GetWorldCorners"/>
    public Vector3[] WorldCorners
    {
        get
        {
            var corners = new Vector3[4];
            GetWorldCorners(corners);
            return corners;
        }
    }

    // ---- What a class says about itself

    /// <summary>Width of the content without any limit.</summary>
    protected virtual float ContentWidth() => 0;

    /// <summary>Height of the content at the width that the widget has now.</summary>
    protected virtual float ContentHeight() => 0;

    /// <summary>The width is settled; containers hand it on.</summary>
    protected virtual void OnWidthSettled() { }

    /// <summary>Width and height are settled; containers place what they hold.</summary>
    protected virtual void OnSizeSettled() { }

    /// <summary>May be drawn out to the room it has. Pictures of a natural size would only be distorted.</summary>
    protected internal virtual bool CanStretch => true;

    /// <summary>May get less width than its content asks for: texts wrap or are cut.</summary>
    protected internal virtual bool CanShrink => false;

    // ---- The passes

    internal float FixedWidth => width;
    internal float FixedHeight => height;
    internal Vector2 SettledSize => size;

    internal float NeededWidth
    {
        get
        {
            if (width > 0)
            {
                return width;
            }

            if (float.IsNaN(neededWidth))
            {
                neededWidth = ContentWidth();
            }

            return neededWidth;
        }
    }

    internal float NeededHeight
    {
        get
        {
            if (height > 0)
            {
                return height;
            }

            if (float.IsNaN(neededHeight))
            {
                neededHeight = ContentHeight();
            }

            return neededHeight;
        }
    }

    internal void GiveWidth(float value)
    {
        if (!stale && size.X == value)
        {
            return;
        }

        if (size.X != value)
        {
            MarkShape();
        }

        size.X = value;
        neededHeight = float.NaN;
        stale = true;
        OnWidthSettled();
    }

    internal void GiveHeight(float value)
    {
        if (!stale && size.Y == value)
        {
            return;
        }

        if (size.Y != value)
        {
            MarkShape();
        }

        size.Y = value;
        stale = false;
        OnSizeSettled();
        PlaceAnchored(Object);
    }

    /// <summary>Moves the widget so that its upper left corner lies at a point of its parent's space.</summary>
    internal void PutAt(float x, float y)
    {
        var origin = Origin;
        MoveTo(x + origin.X * size.X, y - (1 - origin.Y) * size.Y);
    }

    private void MoveTo(float x, float y)
    {
        var here = Object.LocalPosition;
        // Below a hundredth of a unit it is only rounding, and moving would rebuild the panel for nothing.
        if (MathF.Abs(here.X - x) > 0.01f || MathF.Abs(here.Y - y) > 0.01f)
        {
            Object.LocalPosition = new Vector3(x, y, here.Z);
        }
    }

    /// <summary>
    /// Says that size or content changed. Everything that depends on it is marked: containers upwards, up to one whose
    /// size stands fast.
    /// </summary>
    public void MarkLayout()
    {
        var node = this;
        node.Forget();
        while (node.FlowParent is { } container)
        {
            container.Forget();
            node = container;
            if (container.width > 0 && container.height > 0 && container.grow == 0)
            {
                break;
            }
        }

        if (node.Object?.Scene is not null)
        {
            Layouts.Add(node);
        }
    }

    /// <summary>The content changed: both its size and its look may be different.</summary>
    protected void MarkContent()
    {
        MarkShape();
        MarkLayout();
    }

    private void Forget()
    {
        stale = true;
        neededWidth = neededHeight = float.NaN;
    }

    /// <summary>The container that gives this widget its place, or null.</summary>
    internal Container? FlowParent => IsAnchored || Object?.Parent is not { } parent ? null : parent.GetComponent<Container>() is { Arranges: true } container ? container : null;

    internal bool IsStale => stale;

    /// <summary>Lays out this widget and what hangs on it. Its own container, if any, has given it a size before.</summary>
    internal void LayOut()
    {
        if (!stale)
        {
            return;
        }

        var container = Object.IsActiveSelf ? FlowParent : null;
        if (container is { stale: true })
        {
            // Woken before its container: that settles it together with its siblings.
            container.LayOut();
            if (!stale)
            {
                return;
            }
        }

        if (IsAnchored)
        {
            FollowAnchors();
        }
        else if (container is null && Object.Parent?.GetComponent<Grid>() is { IsStale: false } grid)
        {
            grid.Fit(this);
        }
        else
        {
            GiveWidth(container is not null && width <= 0 ? size.X : NeededWidth);
            GiveHeight(container is not null && height <= 0 ? size.Y : NeededHeight);
        }
    }

    /// <summary>Lays out everything that this widget's size may depend on, then the widget.</summary>
    internal void LayOutFromAbove()
    {
        var top = this;
        while (top.FlowParent is { } container)
        {
            top = container;
        }

        if (top.IsAnchored && top.Object.Parent?.GetComponentInParent<Widget>() is { stale: true } above)
        {
            above.LayOutFromAbove();
        }

        top.LayOut();
        LayOut();
    }

    private static void PlaceAnchored(SceneObject node)
    {
        for (var i = 0; i < node.ChildCount; i++)
        {
            var child = node.GetChild(i);
            if (child.GetComponent<Widget>() is not { } widget)
            {
                PlaceAnchored(child);
            }
            else if (widget.IsAnchored)
            {
                widget.FollowAnchors();
            }
        }
    }

    private void FollowAnchors()
    {
        // Two widgets tied to each other end here.
        if (isFollowing)
        {
            return;
        }

        isFollowing = true;
        try { FollowSides(); }
        finally { isFollowing = false; }
    }

    private void FollowSides()
    {
        var parent = Object.Parent;
        Box? common = null;
        float x0 = float.NaN, x1 = float.NaN, y0 = float.NaN, y1 = float.NaN;
        if (LeftAnchor is { } l)
        {
            x0 = Along(l, true);
        }

        if (RightAnchor is { } r)
        {
            x1 = Along(r, true);
        }

        if (BottomAnchor is { } b)
        {
            y0 = Along(b, false);
        }

        if (TopAnchor is { } t)
        {
            y1 = Along(t, false);
        }

        GiveWidth(float.IsNaN(x0) || float.IsNaN(x1) ? NeededWidth : MathF.Max(0, x1 - x0));
        GiveHeight(float.IsNaN(y0) || float.IsNaN(y1) ? NeededHeight : MathF.Max(0, y1 - y0));
        var origin = Origin;
        var here = Object.LocalPosition;
        var x = !float.IsNaN(x0) ? x0 + origin.X * size.X : !float.IsNaN(x1) ? x1 - (1 - origin.X) * size.X : here.X;
        var y = !float.IsNaN(y0) ? y0 + origin.Y * size.Y : !float.IsNaN(y1) ? y1 - (1 - origin.Y) * size.Y : here.Y;
        MoveTo(x, y);
        Layouts.Follow(this);

        float Along(AnchorSide side, bool horizontal)
        {
            var box = side.Target.IsAlive() ? BoxOf(side.Target, parent) : common ??= BoxAbove(parent);
            return horizontal ? box.Left + side.Relative * box.Width + side.Absolute : box.Bottom + side.Relative * box.Height + side.Absolute;
        }
    }

    private static Box BoxAbove(SceneObject? parent)
    {
        for (var node = parent; node is not null; node = node.Parent)
        {
            if (node.GetComponent<Widget>() is not null)
            {
                return BoxOf(node, parent);
            }
        }

        return default;
    }

    /// <summary>The rectangle of a node, in the space of another.</summary>
    private static Box BoxOf(SceneObject node, SceneObject? space)
    {
        var widget = node.GetComponent<Widget>();
        if (widget is { stale: true, isFollowing: false } && node != space)
        {
            widget.LayOutFromAbove();
        }

        var box = widget?.SettledBox ?? default;
        if (node == space || space is null)
        {
            return box;
        }

        var a = space.ToLocal(node.ToWorld(new Vector3(box.Left, box.Bottom, 0)));
        var b = space.ToLocal(node.ToWorld(new Vector3(box.Right, box.Top, 0)));
        return new Box(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
    }

    internal Box SettledBox
    {
        get
        {
            var origin = Origin;
            return new Box(-origin.X * size.X, -origin.Y * size.Y, (1 - origin.X) * size.X, (1 - origin.Y) * size.Y);
        }
    }

    /// <summary>True when something that it is tied to has moved since the last look and is not its own parent.</summary>
    internal bool HasTargetMoved()
    {
        var seen = new HashCode();
        Look(left);
        Look(right);
        Look(top);
        Look(bottom);
        var now = seen.ToHashCode();
        if (now == seenTarget)
        {
            return false;
        }

        seenTarget = now;
        return true;

        void Look(AnchorSide? side)
        {
            if (side?.Target.Alive() is not { } target)
            {
                return;
            }

            seen.Add(target.PlacementVersion);
            seen.Add(target.GetComponent<Widget>()?.size ?? default);
            seen.Add(Object.Parent?.PlacementVersion ?? 0);
        }
    }

    internal bool HasForeignTarget => Foreign(left) || Foreign(right) || Foreign(top) || Foreign(bottom);

    private static bool Foreign(AnchorSide? side) => side?.Target is not null;
}
