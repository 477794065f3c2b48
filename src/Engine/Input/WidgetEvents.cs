using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Hands fingers to widgets. A press goes to the topmost touch box at that point, and everything that follows goes to the
/// same object until the release, wherever the finger is. Every component of the object hears each event.
/// </summary>
public static class WidgetEvents
{
    /// <summary>A press is taken for a drag once the finger has moved this far, in units of the interface.</summary>
    public const float DragThreshold = 8;

    private sealed class Touch
    {
        public SceneObject? Target;
        public ScrollView? Scrolled;
        public bool IsDragging, IsHeld, IsInList, IsSpent;
        public Vector2 Moved;
    }

    private static readonly Touch[] Touches = new Touch[FingerTable.Count];
    private static SceneObject? hovered;
    private static bool isEnabled = true, hasMouse;

    static WidgetEvents()
    {
        for (var i = 0; i < Touches.Length; i++)
        {
            Touches[i] = new Touch();
        }
    }

    /// <summary>Switches all widgets off for fingers and keys, and on again. What is pressed is let go without a click.</summary>
    public static bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
            {
                return;
            }

            isEnabled = value;
            if (value)
            {
                return;
            }

            for (var i = 0; i < Touches.Length; i++)
            {
                Cancel(FingerTable.Get(i));
            }

            Hover(null);
        }
    }

    /// <summary>The finger whose event is being handled.</summary>
    public static Finger? CurrentFinger { get; private set; }

    /// <summary>While a drag begins: a component of the object keeps it for itself, so no list scrolls.</summary>
    public static bool IsTaken { get; private set; }

    /// <summary>The object under the mouse, or null.</summary>
    public static SceneObject? Hovered => hovered.Alive();

    /// <summary>The touch box that a finger at this point of the screen would hit.</summary>
    public static TouchBox? Pick(Vector2 screenPoint, SceneObject? except = null) => PickAt(WidgetRoot.ScreenToWorld(screenPoint), except);

    /// <summary>
    /// The topmost touch box at a point of the world: by the order of the panels, then by that of the widgets. What a
    /// panel cuts off can't be hit.
    /// </summary>
    public static TouchBox? PickAt(Vector2 point, SceneObject? except = null)
    {
        TouchBox? top = null;
        var best = long.MinValue;
        foreach (var area in TouchArea.All)
        {
            if (area is not TouchBox box || box.Object.Layer != Layers.UI || !box.Contains(point))
            {
                continue;
            }

            if (box.Object.GetComponentInParent<Panel>() is not { } panel || !panel.IsActiveAndEnabled)
            {
                continue;
            }

            var order = OrderOf(box.Object, panel);
            if (order <= best || except is not null && box.Object.IsWithin(except) || panel.IsCutOff(point))
            {
                continue;
            }

            (top, best) = (box, order);
        }

        return top;
    }

    /// <summary>Higher for what lies above.</summary>
    internal static long OrderOf(SceneObject target) => target.GetComponentInParent<Panel>() is { } panel ? OrderOf(target, panel) : -1;

    private static long OrderOf(SceneObject target, Panel panel)
    {
        var widget = target.GetComponentInParent<Widget>();
        return (long)panel.Order << 32 | (uint)(widget?.Panel == panel ? widget.Order + 1 : 0);
    }

    // ---- Fingers

    internal static void Press(Finger finger)
    {
        var touch = Touches[finger.Index];
        touch.Target = isEnabled ? Pick(finger.Position)?.Object : null;
        touch.Scrolled = null;
        touch.IsDragging = touch.IsSpent = false;
        touch.Moved = Vector2.Zero;
        touch.IsInList = touch.Target is { } pressed && (pressed.GetComponentInParent<ScrollView>() ?? ScrollView.In(pressed)) is not null;
        finger.Pressed = touch.Target;
        if (!isEnabled)
        {
            return;
        }

        Keyboard.FocusByTouch(touch.Target);
        if (touch.Target is null)
        {
            return;
        }
        // A touch stops a list that is still gliding, so that the next thing tapped is the thing seen.
        touch.Target.GetComponentInParent<ScrollView>()?.Halt();
        CurrentFinger = finger;
        Tell(touch.Target, static (IPressHandler h) => h.OnPress(true));
        CurrentFinger = null;
    }

    internal static void Move(Finger finger, Vector2 delta)
    {
        var touch = Touches[finger.Index];
        if (TargetOf(touch) is not { } target)
        {
            return;
        }

        CurrentFinger = finger;
        if (!touch.IsDragging)
        {
            touch.Moved += delta;
            if (touch.Moved.Length() < DragThreshold * WidgetRoot.PixelsPerUnit || !BeginDrag(touch, target))
            {
                CurrentFinger = null;
                return;
            }
        }

        WidgetEvents.delta = delta;
        Tell(target, static (IDragHandler h) => h.OnDrag(WidgetEvents.delta));
        touch.Scrolled.Alive()?.Drag(delta);
        CurrentFinger = null;
    }

    private static Vector2 delta;

    private static bool BeginDrag(Touch touch, SceneObject target)
    {
        bool isTaken = false, isHeard = false;
        touch.IsHeld = false;
        DragForwarder? forwarder = null;
        foreach (var component in target.Components)
        {
            if (component is DragForwarder found)
            {
                forwarder = found;
            }

            if (!component.IsActiveAndEnabled)
            {
                continue;
            }

            if (component is IDragTaker taker && taker.TakesDrag(touch.Moved))
            {
                isTaken = true;
                touch.IsHeld |= !taker.LeavesInterface;
            }

            isHeard |= component is IDragHandler or IDragStartHandler;
        }

        if (!isTaken)
        {
            touch.Scrolled = forwarder is null ? ScrollView.For(target, touch.Moved) : forwarder.ListFor(touch.Moved);
        }

        if (!isTaken && !isHeard && touch.Scrolled is null)
        {
            return false;
        }

        touch.IsDragging = true;
        touch.IsInList &= !isTaken;
        IsTaken = isTaken;
        Tell(target, static (IDragStartHandler h) => h.OnDragStart());
        IsTaken = false;
        touch.Scrolled?.BeginDrag();
        return true;
    }

    internal static void Release(Finger finger)
    {
        var touch = Touches[finger.Index];
        var (target, wasDragging, scrolled) = Leave(touch, finger);
        if (target is null)
        {
            return;
        }

        CurrentFinger = finger;
        Tell(target, static (IPressHandler h) => h.OnPress(false));
        if (wasDragging)
        {
            scrolled.Alive()?.EndDrag();
            Tell(target, static (IDragEndHandler h) => h.OnDragEnd());
            if (scrolled is null && !target.IsDestroyed && Pick(finger.Position, target)?.Object is { } under)
            {
                dragged = target;
                Tell(under, static (IDropHandler h) => h.OnDrop(dragged!));
                dragged = null;
            }
        }
        else if (!touch.IsSpent && Pick(finger.Position)?.Object == target)
        {
            Tell(target, static (IClickHandler h) => h.OnClick());
        }

        CurrentFinger = null;
    }

    /// <summary>Forgets what the finger was on, and tells what that was.</summary>
    private static (SceneObject? Target, bool WasDragging, ScrollView? Scrolled) Leave(Touch touch, Finger finger)
    {
        var left = (TargetOf(touch), touch.IsDragging, touch.Scrolled);
        touch.Target = null;
        touch.Scrolled = null;
        touch.IsDragging = false;
        finger.Pressed = null;
        return left;
    }

    /// <summary>Presses an object and lets it go at once, for a key.</summary>
    internal static void Click(SceneObject target)
    {
        Tell(target, static (IPressHandler h) => h.OnPress(true));
        Tell(target, static (IPressHandler h) => h.OnPress(false));
        Tell(target, static (IClickHandler h) => h.OnClick());
    }

    private static SceneObject? dragged;

    /// <summary>What is pressed has answered to the rest of the finger, so letting go is no click any more.</summary>
    public static void SpendClick(SceneObject target)
    {
        foreach (var touch in Touches)
        {
            touch.IsSpent |= touch.Target == target;
        }
    }

    /// <summary>Ends a touch as if the finger had been lifted outside: no click, no drop.</summary>
    public static void Cancel(Finger finger)
    {
        var (target, wasDragging, scrolled) = Leave(Touches[finger.Index], finger);
        if (target is null)
        {
            return;
        }

        Tell(target, static (IPressHandler h) => h.OnPress(false));
        if (!wasDragging)
        {
            return;
        }

        scrolled.Alive()?.EndDrag();
        Tell(target, static (IDragEndHandler h) => h.OnDragEnd());
    }

    /// <summary>True if a widget under the finger wants the wheel.</summary>
    internal static bool Turn(Finger finger, Vector2 notches)
    {
        if (!isEnabled || Pick(finger.Position) is not { } box)
        {
            return false;
        }

        delta = notches;
        for (SceneObject? node = box.Object; node is not null; node = node.Parent)
        {
            if (Tell(node, static (IWheelHandler h) => h.OnWheel(delta)))
            {
                return true;
            }
        }

        if (ScrollView.In(box.Object) is not { } list)
        {
            return false;
        }

        list.OnWheel(notches);
        return true;
    }

    /// <summary>
    /// A list or a control moves with this finger, so the field must not; nor does it when a list is drawn in a direction in which
    /// it can't go.
    /// </summary>
    internal static bool Holds(Finger finger)
    {
        var touch = Touches[finger.Index];
        return touch.IsInList || touch.IsDragging && (touch.Scrolled is not null || touch.IsHeld);
    }

    /// <summary>The touched object while it can still hear; one that was hidden or destroyed meanwhile is let go.</summary>
    private static SceneObject? TargetOf(Touch touch) => touch.Target is { IsDestroyed: false, IsActive: true } target ? target : null;

    // ---- The mouse

    internal static void NoteMouse() => hasMouse = true;

    /// <summary>Once a frame: widgets may have moved under a resting mouse.</summary>
    internal static void RunFrame()
    {
        if (!hasMouse || !isEnabled)
        {
            return;
        }

        var mouse = FingerTable.Get(0);
        var over = Pick(mouse.Position)?.Object;
        // During a press only the pressed object can be under the mouse.
        if (mouse.IsDown && over != Touches[0].Target)
        {
            over = null;
        }

        Hover(over);
        if (FingerTable.Source is { } source)
        {
            source.Cursor = CursorFor(over);
        }
    }

    private static void Hover(SceneObject? over)
    {
        if (over == hovered)
        {
            return;
        }

        var left = hovered;
        hovered = over;
        if (left.IsAlive())
        {
            Tell(left, static (IHoverHandler h) => h.OnHover(false));
        }

        if (over.IsAlive())
        {
            Tell(over, static (IHoverHandler h) => h.OnHover(true));
        }
    }

    private static CursorShape CursorFor(SceneObject? over)
    {
        if (over is null)
        {
            return CursorShape.Arrow;
        }

        var shape = CursorShape.Arrow;
        foreach (var component in over.Components)
        {
            if (component is Button { Enabled: false })
            {
                return CursorShape.Arrow;
            }

            if (!component.IsActiveAndEnabled)
            {
                continue;
            }

            if (component is ICursorHandler wish)
            {
                return wish.Cursor;
            }

            if (component is IClickHandler)
            {
                shape = CursorShape.Hand;
            }
        }

        return shape;
    }

    // ---- Telling

    /// <summary>
    /// Tells every component of an object that handles the event, until one of them hides the object. Only a click is heard by all,
    /// so that a button that leads to another page still sounds. True if there was one.
    /// </summary>
    internal static bool Tell<T>(SceneObject target, Action<T> tell) where T : class
    {
        var heard = false;
        var isHeardByAll = typeof(T) == typeof(IClickHandler) && target.IsActive;
        foreach (var component in target.Components)
        {
            if (component is not T handler || !component.Enabled || component.IsDestroyed || !(isHeardByAll || target.IsActive))
            {
                continue;
            }

            heard = true;
            try { tell(handler); }
            catch (Exception e) { Log.Exception(e, component); }
        }

        return heard;
    }

    internal static void Clear()
    {
        foreach (var touch in Touches)
        {
            touch.Target = null;
            touch.Scrolled = null;
            touch.IsDragging = false;
        }

        hovered = null;
        hasMouse = false;
        isEnabled = true;
    }
}
