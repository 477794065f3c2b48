namespace Marrowby.Engine;

/// <summary>A component through which its object can have the keyboard.</summary>
public interface IFocusable
{
    /// <summary>A press gives it the keyboard; others get it by Tab only.</summary>
    bool TakesFocusByTouch => false;

    /// <summary>It got the keyboard, or lost it.</summary>
    void OnFocus(bool hasFocus) { }

    /// <summary>A key or text arrived while it had the keyboard. True if that is used up.</summary>
    bool OnKey(in InputEvent input) => false;
}

/// <summary>
/// Which object has the keyboard, and what the keys do where no object uses them: Tab goes through all that can be pressed,
/// Enter and Space press it, or else the main button. Only what a finger could reach now can be reached by keys.
/// </summary>
public static class Keyboard
{
    private static SceneObject? focused, mark;

    /// <summary>The object that has the keyboard, or null.</summary>
    public static SceneObject? Focused
    {
        get
        {
            // Who was hidden doesn't have it back when it shows again.
            if (focused is not { IsDestroyed: false, IsActive: true })
            {
                focused = null;
            }

            return focused;
        }
    }

    /// <summary>What lies around the object that Tab has chosen: the root of a template with a widget.</summary>
    public static SceneObject? FocusMark { get; set; }

    /// <summary>Gives the keyboard to an object, or to none.</summary>
    public static void Focus(SceneObject? target, bool marked = false)
    {
        if (mark.IsAlive())
        {
            mark.DestroyNow();
        }

        mark = null;
        if (Focused != target)
        {
            var before = Focused;
            focused = target;
            Tell(before, false);
            Tell(target, true);
        }

        if (!marked || target is null || FocusMark is null || Focused != target)
        {
            return;
        }

        mark = FocusMark.Copy(target);
        mark.ResetPlacement();
        mark.GetComponent<Widget>()?.AnchorTo(target);
    }

    private static void Tell(SceneObject? target, bool hasFocus)
    {
        if (!target.IsAlive())
        {
            return;
        }

        foreach (var component in target.Components)
        {
            if (component is not IFocusable focusable)
            {
                continue;
            }

            try { focusable.OnFocus(hasFocus); }
            catch (Exception e) { Log.Exception(e, component); }
        }
    }

    internal static void FocusByTouch(SceneObject? target)
    {
        var takes = false;
        if (target is not null)
        {
            foreach (var component in target.Components)
            {
                takes |= component is IFocusable { TakesFocusByTouch: true } && component.IsActiveAndEnabled;
            }
        }

        Focus(takes ? target : null);
    }

    internal static void Take(in InputEvent input)
    {
        if (!WidgetEvents.IsEnabled)
        {
            return;
        }

        if (Focused is { } focused)
        {
            foreach (var component in focused.Components)
            {
                if (component is not IFocusable focusable || !component.IsActiveAndEnabled)
                {
                    continue;
                }

                try
                {
                    if (!focusable.OnKey(input))
                    {
                        continue;
                    }
                }
                catch (Exception e) { Log.Exception(e, component); }

                if (input.Key is Key.Escape)
                {
                    Host.Current?.TakeBack();
                }

                return;
            }
        }

        if (input.Kind is not InputKind.KeyDown)
        {
            return;
        }

        switch (input.Key)
        {
            case Key.Tab:
                Step(input.Modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1);
                break;
            case Key.Enter or Key.Space when !input.IsRepeat:
                var target = Focused ?? MainButton();
                if (target is not null && CanReach(target))
                {
                    WidgetEvents.Click(target);
                }

                break;
        }
    }

    /// <summary>Whether a finger on the middle of an object's touch box would hit it: nothing lies over it and nothing cuts it off.</summary>
    public static bool CanReach(SceneObject target) =>
        target.GetComponent<TouchBox>() is { IsActiveAndEnabled: true } box && WidgetEvents.PickAt(box.Bounds.Center)?.Object == target;

    private static SceneObject? MainButton()
    {
        foreach (var area in TouchArea.All)
        {
            if (area.Object.GetComponent<Button>() is { IsMain: true, Enabled: true } && CanReach(area.Object))
            {
                return area.Object;
            }
        }

        return null;
    }

    private static void Step(int direction)
    {
        var reachable = new List<(long Order, SceneObject Target)>();
        foreach (var area in TouchArea.All)
        {
            var isFocusable = false;
            foreach (var component in area.Object.Components)
            {
                isFocusable |= component is IFocusable && component.IsActiveAndEnabled;
            }

            if (isFocusable && CanReach(area.Object))
            {
                reachable.Add((WidgetEvents.OrderOf(area.Object), area.Object));
            }
        }

        if (reachable.Count == 0)
        {
            return;
        }

        reachable.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        var now = reachable.FindIndex(static r => r.Target == Focused);
        var next = now < 0 ? direction > 0 ? 0 : reachable.Count - 1 : (now + direction + reachable.Count) % reachable.Count;
        Focus(reachable[next].Target, marked: true);
    }

    internal static void Clear()
    {
        focused = mark = null;
        FocusMark = null;
    }
}
