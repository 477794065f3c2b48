using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Shows a value from 0 to 1 by the length of a widget, or by the filling of a picture. With a thumb it can be moved by
/// the player, too: it is a slider then.
/// </summary>
public class Bar : Component, IPressHandler, IDragHandler, IDragTaker, IFocusable
{
    [Authored("From 0 to 1.")] private float value;
    [Authored("What grows with the value.", Optional = true)] private Widget? front;
    [Authored("What the player moves; without it the bar only shows.", Optional = true)] private Widget? thumb;
    [Authored("Number of places that the thumb can stand in; 0: any.")] private int steps;
    [Authored("Runs when the value has changed.")] private EventList change = new();

    public EventList Change => change;

    /// <summary>How full the bar is, 0 to 1. Listeners hear of every real change, made by the player or by code.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(float.IsNaN(value) ? 0 : value, 0, 1);
            if (steps > 1)
            {
                value = MathF.Round(value * (steps - 1)) / (steps - 1);
            }

            if (this.value == value)
            {
                return;
            }

            this.value = value;
            Place();
            change.Invoke(this, value);
        }
    }

    /// <summary>What shows the value; another one takes it over at once.</summary>
    public Widget? Front
    {
        get => front;
        set
        {
            front = value;
            Place();
        }
    }

    /// <summary>What the player moves; none: the bar only shows.</summary>
    public Widget? Thumb
    {
        get => thumb;
        set
        {
            thumb = value;
            Place();
        }
    }

    public int Steps
    {
        get => steps;
        set => steps = value;
    }

    protected internal override void OnCreated()
    {
        if (thumb is not null)
        {
            Object.NeedComponent<TouchBox>();
        }
    }

    protected internal override void OnEnabled() => Place();

    /// <summary>The track may get its size later than its value.</summary>
    protected internal override void OnStarted() => Place();

    private void Place()
    {
        if (Object.Scene is null || Object.GetComponent<Widget>() is not { } track)
        {
            return;
        }

        var box = track.LocalBox;
        if (front.IsAlive())
        {
            if (front is Picture { Mode: PictureMode.Filled } picture)
            {
                picture.Fill = value;
            }
            else
            {
                front.Enabled = value > 0;
                front.Pivot = Pivot.Left;
                front.Width = MathF.Max(1, box.Width * value);
                front.Object.LocalPosition = front.Object.LocalPosition with { X = box.Left };
            }
        }

        if (thumb.IsAlive())
        {
            thumb.Object.LocalPosition = thumb.Object.LocalPosition with { X = box.Left + box.Width * value };
        }
    }

    // ---- The player

    public bool TakesDrag(Vector2 moved) => thumb is not null;

    public void OnPress(bool isPressed)
    {
        if (isPressed)
        {
            Follow();
        }
    }

    public void OnDrag(Vector2 delta) => Follow();

    private void Follow()
    {
        if (thumb is null || WidgetEvents.CurrentFinger is not { } finger || Object.GetComponent<Widget>() is not { } track)
        {
            return;
        }

        var at = Object.ToLocal(new Vector3(WidgetRoot.ScreenToWorld(finger.Position), 0));
        var box = track.LocalBox;
        if (box.Width > 0)
        {
            Value = (at.X - box.Left) / box.Width;
        }
    }

    bool IFocusable.OnKey(in InputEvent input)
    {
        if (thumb is null || input.Kind is not InputKind.KeyDown || input.Key is not (Key.Left or Key.Right))
        {
            return false;
        }

        var step = steps > 1 ? 1f / (steps - 1) : 0.05f;
        Value += input.Key is Key.Left ? -step : step;
        return true;
    }
}
