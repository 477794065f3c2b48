using System.Numerics;

namespace Marrowby.Engine;

public enum ScrollMovement { Horizontal, Vertical, Free }

/// <summary>
/// Moves the panel on its object under the panel's clip region. Position and clip offset always change together and in
/// opposite directions, so what is seen stays in its frame: that of the panel's clip region, or of the widget above.
/// A drag goes on with its momentum, and content pulled too far springs back.
/// </summary>
public class ScrollView : Component, IWheelHandler
{
    /// <summary>How much of its speed gliding content keeps after a second.</summary>
    private const float Glide = 0.12f;
    private const float SpringStrength = 13, LongestFlick = 6000, Rest = 4, WheelStep = 90;

    [Authored("The way it moves.")] private ScrollMovement movement = ScrollMovement.Vertical;
    [Authored("Where content smaller than the view stands, and where the view starts.")] private Pivot contentPivot = Pivot.TopLeft;
    [Authored("Room kept around the content.")] private Edges padding;
    [Authored("Moves with the view, and moves it.", Optional = true)] private ScrollBar? horizontalBar;
    [Authored("Moves with the view, and moves it.", Optional = true)] private ScrollBar? verticalBar;

    private Vector2 speed, wheel;
    private Vector2? target;
    private Action? arrived;
    private Box bounds;
    private int boundsVersion = -1;
    private bool isDragging, isSpringing, isHeld;
    private Panel? panel;

    public ScrollMovement Movement
    {
        get => movement;
        set => movement = value;
    }

    public Pivot ContentPivot
    {
        get => contentPivot;
        set => contentPivot = value;
    }

    public ScrollBar? HorizontalBar
    {
        get => horizontalBar;
        set => horizontalBar = value;
    }

    public ScrollBar? VerticalBar
    {
        get => verticalBar;
        set => verticalBar = value;
    }

    /// <summary>The panel that moves; made if the object has none, one step above the panel around it.</summary>
    public Panel Panel
    {
        get
        {
            if (panel.IsAlive())
            {
                return panel;
            }

            panel = Object.GetComponent<Panel>();
            if (panel is not null)
            {
                return panel;
            }

            panel = Object.AddComponent<Panel>();
            (panel.Clips, panel.Depth) = (true, (panel.ParentPanel?.Depth ?? 0) + 1);
            return panel;
        }
    }

    public bool CanMoveHorizontally => movement is not ScrollMovement.Vertical;
    public bool CanMoveVertically => movement is not ScrollMovement.Horizontal;

    /// <summary>A finger holds the content.</summary>
    public bool IsDragging => isDragging;

    /// <summary>Nothing moves it: no finger, no momentum, no spring.</summary>
    public bool IsAtRest => !isDragging && speed == Vector2.Zero && wheel == Vector2.Zero && target is null && !isSpringing;

    /// <summary>Raised when a drag ends, before the momentum works.</summary>
    public event Action? DragEnded;

    /// <summary>Content moves at this speed on its own, in units a second.</summary>
    public Vector2 Speed => speed;

    /// <summary>
    /// The content's rectangle in the panel's own space. Measured from the widgets in the panel; lists that show only a
    /// part of their items say how large the whole would be.
    /// </summary>
    public virtual Box Bounds
    {
        get
        {
            if (boundsVersion == Panel.ContentVersion)
            {
                return bounds;
            }

            boundsVersion = Panel.ContentVersion;
            Box? all = null;
            foreach (var child in Object.Children)
            {
                if (Widget.BoundsOf(child, Object) is { } box)
                {
                    all = all?.Join(box) ?? box;
                }
            }

            return bounds = all ?? default;
        }
    }

    /// <summary>Off for lists that place their items by code, from the view's own place.</summary>
    protected virtual bool PlacesContent => true;

    /// <summary>Measures the content anew at the next use.</summary>
    public void InvalidateBounds() => boundsVersion = -1;

    private Box PaddedBounds
    {
        get
        {
            var box = Bounds;
            // At its ends the content stands clear of the soft edge.
            var soft = Panel.Softness;
            return new Box(box.Left - padding.Left - soft.X, box.Bottom - padding.Bottom - soft.Y, box.Right + padding.Right + soft.X, box.Top + padding.Top + soft.Y);
        }
    }

    // ---- Moving

    /// <summary>Moves the content by a distance at once; it may leave its range.</summary>
    public void MoveBy(Vector2 distance)
    {
        if (distance == Vector2.Zero)
        {
            return;
        }

        Object.LocalPosition += new Vector3(distance, 0);
        // The offset is measured in the panel's own space, which may be scaled.
        var scale = Object.LocalScale;
        Panel.ClipOffset -= new Vector2(distance.X / (scale.X == 0 ? 1 : scale.X), distance.Y / (scale.Y == 0 ? 1 : scale.Y));
    }

    /// <summary>Back to the start at once, as the content's pivot says.</summary>
    public void ResetPosition()
    {
        Halt();
        InvalidateBounds();
        var start = contentPivot.Fraction();
        SetDragAmount(start.X, 1 - start.Y);
    }

    /// <summary>Shows a part of the content at once: 0 is its left or upper end, 1 the right or lower one.</summary>
    public void SetDragAmount(float x, float y, bool updateBars = true)
    {
        Halt();
        var range = Range();
        var to = new Vector2(
            CanMoveHorizontally ? range.Left + (range.Right - range.Left) * x : float.NaN,
            CanMoveVertically ? range.Top + (range.Bottom - range.Top) * y : float.NaN);
        MoveCenterTo(to);
        if (updateBars)
        {
            UpdateBars();
        }
    }

    /// <summary>How far it is scrolled: 0 at the left or upper end, 1 at the right or lower one.</summary>
    public Vector2 DragAmount
    {
        get
        {
            var range = Range();
            var center = Center;
            return new Vector2(Part(center.X - range.Left, range.Right - range.Left), Part(range.Top - center.Y, range.Top - range.Bottom));

            static float Part(float done, float all) => MathF.Abs(all) < 0.01f ? 0 : Math.Clamp(done / all, 0, 1);
        }
    }

    /// <summary>Glides until a point of the panel's space lies in the middle of the view, or as near as the content allows.</summary>
    public void GlideTo(Vector2 point, Action? arrived = null, bool stayInRange = true)
    {
        Halt();
        if (stayInRange)
        {
            point = Nearest(point);
        }

        var center = Center;
        isHeld = !stayInRange;
        target = new Vector2(CanMoveHorizontally ? point.X : center.X, CanMoveVertically ? point.Y : center.Y);
        this.arrived = arrived;
    }

    /// <summary>Shows a point of the panel's space at once in the middle of the view, or as near as the content allows.</summary>
    public void CenterOn(Vector2 point)
    {
        Halt();
        InvalidateBounds();
        MoveCenterTo(Nearest(point));
        UpdateBars();
    }

    /// <summary>Stops momentum, springs and glides where they are.</summary>
    public void Halt()
    {
        speed = wheel = Vector2.Zero;
        target = null;
        arrived = null;
        isSpringing = isHeld = false;
    }

    /// <summary>The middle of the view, in the panel's own space.</summary>
    public Vector2 Center
    {
        get
        {
            var range = Panel.ClipRange;
            return new Vector2(range.X, range.Y);
        }
    }

    private void MoveCenterTo(Vector2 point)
    {
        var center = Center;
        var scale = Object.LocalScale;
        MoveBy(new Vector2(float.IsNaN(point.X) ? 0 : (center.X - point.X) * scale.X, float.IsNaN(point.Y) ? 0 : (center.Y - point.Y) * scale.Y));
    }

    /// <summary>Where the middle of the view may be. Left lies right of right when the content is smaller than the view.</summary>
    private Box Range()
    {
        var box = PaddedBounds;
        var view = Panel.ClipRange;
        return new Box(box.Left + view.Z, box.Bottom + view.W, box.Right - view.Z, box.Top - view.W);
    }

    /// <summary>The allowed middle nearest to a point.</summary>
    private Vector2 Nearest(Vector2 point)
    {
        var range = Range();
        var start = contentPivot.Fraction();
        var x = range.Left <= range.Right ? Math.Clamp(point.X, range.Left, range.Right) : range.Left + (range.Right - range.Left) * start.X;
        var y = range.Bottom <= range.Top ? Math.Clamp(point.Y, range.Bottom, range.Top) : range.Top + (range.Bottom - range.Top) * (1 - start.Y);
        return new Vector2(CanMoveHorizontally ? x : point.X, CanMoveVertically ? y : point.Y);
    }

    /// <summary>True when the content is longer than the view, so that there is something to scroll.</summary>
    public bool HasMore(bool horizontal)
    {
        var range = Range();
        return horizontal ? CanMoveHorizontally && range.Right - range.Left > 1 : CanMoveVertically && range.Top - range.Bottom > 1;
    }

    // ---- Fingers and wheel

    /// <summary>The nearest list above an object that can follow a drag in this direction.</summary>
    internal static ScrollView? For(SceneObject from, Vector2 direction)
    {
        for (SceneObject? node = from; node is not null; node = node.Parent)
        {
            if (node.GetComponent<ScrollView>() is { } view && view.Follows(direction))
            {
                return view;
            }
        }

        return In(from) is { } framed && framed.Follows(direction) ? framed : null;
    }

    /// <summary>The list that an object frames: the gaps between its rows belong to the frame.</summary>
    internal static ScrollView? In(SceneObject frame)
    {
        for (var i = 0; i < frame.ChildCount; i++)
        {
            if (frame.GetChild(i).GetComponent<ScrollView>() is { IsActiveAndEnabled: true } view)
            {
                return view;
            }
        }

        return null;
    }

    /// <summary>Whether there is something to scroll in the direction of a drag. One that moves freely also follows a slanting drag.</summary>
    internal bool Follows(Vector2 direction)
    {
        var isFlat = MathF.Abs(direction.X) > MathF.Abs(direction.Y);
        return IsActiveAndEnabled && (HasMore(isFlat) || (movement is ScrollMovement.Free && HasMore(!isFlat)));
    }

    internal void BeginDrag()
    {
        Halt();
        isDragging = true;
    }

    internal void Drag(Vector2 pixels)
    {
        if (!isDragging || !Enabled)
        {
            return;
        }

        var move = pixels / WidgetRoot.PixelsPerUnit;
        if (!CanMoveHorizontally)
        {
            move.X = 0;
        }

        if (!CanMoveVertically)
        {
            move.Y = 0;
        }

        var away = Nearest(Center) - Center;
        // Beyond its end the content follows ever more reluctantly.
        if (away.X * move.X < 0)
        {
            away.X = 0;
        }

        if (away.Y * move.Y < 0)
        {
            away.Y = 0;
        }

        move.X /= 1 + MathF.Abs(away.X) / 40;
        move.Y /= 1 + MathF.Abs(away.Y) / 40;
        MoveBy(move);
        moved += move;
    }

    private Vector2 moved;

    internal void EndDrag()
    {
        isDragging = false;
        DragEnded?.Invoke();
    }

    public void OnWheel(Vector2 notches)
    {
        target = null;
        speed = Vector2.Zero;
        // A single wheel moves whatever way the list goes: down is onwards. On a touchpad two fingers also go sideways, where right is onwards.
        wheel += CanMoveVertically ? new Vector2(0, -notches.Y * WheelStep)
            : new Vector2((MathF.Abs(notches.X) > MathF.Abs(notches.Y) ? -notches.X : notches.Y) * WheelStep, 0);
    }

    // ---- Each frame

    protected internal override void OnCreated()
    {
        _ = Panel;
        if (!PlacesContent)
        {
            return;
        }

        foreach (var child in Object.Children)
        {
            if (child.GetComponent<Container>() is { IsAnchored: false } content)
            {
                FitAcross(content);
            }
        }
    }

    /// <summary>Content without a size of its own is as wide as the view that it scrolls in, and grows away from the start.</summary>
    private void FitAcross(Container content)
    {
        if (movement is ScrollMovement.Free)
        {
            return;
        }

        content.Pivot = movement is ScrollMovement.Vertical ? Pivot.Top : Pivot.Left;
        if (movement is ScrollMovement.Vertical && content.FixedWidth <= 0)
        {
            (content.LeftAnchor, content.RightAnchor) = (AnchorSide.Inset(padding.Left), AnchorSide.Inset(padding.Right));
        }

        if (movement is ScrollMovement.Horizontal && content.FixedHeight <= 0)
        {
            (content.TopAnchor, content.BottomAnchor) = (AnchorSide.Inset(padding.Top), AnchorSide.Inset(padding.Bottom));
        }
    }

    protected internal override void OnStarted()
    {
        if (PlacesContent && Panel.ClipOffset == Vector2.Zero)
        {
            foreach (var child in Object.Children)
            {
                if (child.GetComponent<Container>() is { } content)
                {
                    PutAtStart(content);
                }
            }
        }

        ResetPosition();
    }

    /// <summary>With the content at the start of the view, a position and an offset of zero mean the start.</summary>
    private void PutAtStart(Container content)
    {
        var (view, box, soft) = (Panel.ClipBox, content.BoxIn(Object), Panel.Softness);
        if (movement is ScrollMovement.Vertical)
        {
            content.Object.LocalPosition += new Vector3(0, view.Top - soft.Y - padding.Top - box.Top, 0);
        }
        else if (movement is ScrollMovement.Horizontal)
        {
            content.Object.LocalPosition += new Vector3(view.Left + soft.X + padding.Left - box.Left, 0, 0);
        }
    }

    protected internal override void OnDisabled()
    {
        Halt();
        isDragging = false;
    }

    protected internal override void OnLateUpdate()
    {
        var time = FrameClock.Delta;
        if (time <= 0)
        {
            return;
        }

        if (isDragging)
        {
            // Speed of the last few frames, so that one without movement right before the release doesn't stop a flick.
            speed = Spring.Step(speed, moved / time, 25, time);
            moved = Vector2.Zero;
        }
        else if (this.target is { } target)
        {
            Follow(target, time);
        }
        else if (isHeld)
        {
            return;
        }
        else if (!IsAtRest || boundsVersion != Panel.ContentVersion)
        {
            GoOn(time);
        }
        else
        {
            return;
        }

        UpdateBars();
    }

    private void Follow(Vector2 target, float time)
    {
        var center = Center;
        var next = Spring.Step(center, target, SpringStrength, time);
        if (Vector2.Distance(next, target) > 0.3f)
        {
            MoveCenterTo(next);
            return;
        }

        MoveCenterTo(target);
        this.target = null;
        var arrived = this.arrived;
        this.arrived = null;
        arrived?.Invoke();
    }

    private void GoOn(float time)
    {
        if (wheel != Vector2.Zero)
        {
            var step = wheel * Spring.Part(14, time);
            if (wheel.LengthSquared() < 1)
            {
                step = wheel;
            }

            wheel -= step;
            var to = Center - step;
            var allowed = Nearest(to);
            if (allowed != to)
            {
                wheel = Vector2.Zero;
            }

            MoveCenterTo(allowed);
            return;
        }

        if (speed.Length() > LongestFlick)
        {
            speed *= LongestFlick / speed.Length();
        }

        if (speed != Vector2.Zero)
        {
            MoveBy(speed * time);
            speed *= MathF.Pow(Glide, time);
            if (speed.Length() < Rest)
            {
                speed = Vector2.Zero;
            }
        }

        var center = Center;
        var nearest = Nearest(center);
        isSpringing = Vector2.Distance(center, nearest) > 0.3f;
        if (!isSpringing)
        {
            if (center != nearest)
            {
                MoveCenterTo(nearest);
            }

            return;
        }
        // Past its end, the content loses its momentum and comes back.
        if (MathF.Abs(center.X - nearest.X) > 0.3f)
        {
            speed.X *= MathF.Exp(-20 * time);
        }

        if (MathF.Abs(center.Y - nearest.Y) > 0.3f)
        {
            speed.Y *= MathF.Exp(-20 * time);
        }

        MoveCenterTo(Spring.Step(center, nearest, SpringStrength, time));
    }

    /// <summary>Brings the scroll bars in line with the content.</summary>
    public void UpdateBars()
    {
        if (horizontalBar is null && verticalBar is null)
        {
            return;
        }

        var amount = DragAmount;
        var box = PaddedBounds;
        var view = Panel.ClipRange;
        horizontalBar.Alive()?.Follow(this, amount.X, box.Width <= 0 ? 1 : view.Z * 2 / box.Width);
        verticalBar.Alive()?.Follow(this, amount.Y, box.Height <= 0 ? 1 : view.W * 2 / box.Height);
    }
}
