/*
 * Couples a draggable thumb to a ScrollView in both directions. The view pushes its scroll amount
 * and visible share in through Follow, which stores them and lays out the thumb. Press and drag go
 * the other way: the finger's place on the track becomes a Value, whose setter scrolls the view
 * and lays out the thumb again. Until the first Follow there is no view, so the bar counts as
 * vertical and Value moves only the thumb.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Shows which part of a list is seen, and moves it: by its thumb, or by a press beside it. It hides while everything is
/// in sight.
/// </summary>
public sealed class ScrollBar : Component, IPressHandler, IDragHandler, IDragTaker, IWheelHandler
{
    private const float ShortestThumb = 44;

    [Authored("The part that moves; its widget is as long as the part seen.")] private Widget thumb = null!;
    [Authored("Hides the bar while there is nothing to scroll.")] private bool hides = true;

    private ScrollView? view;
    private float value, part = 1;
    /// <summary>
    /// Distance from the thumb's centre to the finger along the track, set by OnPress and kept for
    /// the whole drag.
    /// </summary>
    private float grip;

    public Widget Thumb
    {
        get => thumb;
        set
        {
            thumb = value;
            Place();
        }
    }

    /// <summary>0 at the upper or left end, 1 at the other. Setting it scrolls the list at once.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            this.value = value;
            if (this.view.Alive() is { } view)
            {
                var now = view.DragAmount;
                if (IsHorizontal)
                {
                    // The other axis keeps its present amount. Passing false stops the view from
                    // calling Follow back from inside this setter.
                    view.SetDragAmount(value, now.Y, false);
                }
                else
                {
                    view.SetDragAmount(now.X, value, false);
                }
            }

            Place();
        }
    }

    /// <summary>The part of the content that is seen, 0 to 1.</summary>
    public float Part => part;

    /// <summary>A finger rests on it.</summary>
    public bool IsHeld { get; private set; }

    private bool IsHorizontal => this.view is { } view && view.HorizontalBar == this;
    private Widget? Track => Object.GetComponent<Widget>();

    internal void Follow(ScrollView view, float value, float part)
    {
        // Clamped before the comparison, since the view reports more than 1 when its content is
        // shorter than itself.
        part = Math.Clamp(part, 0, 1);
        if (this.view == view && this.value == value && this.part == part)
        {
            return;
        }

        (this.view, this.value, this.part) = (view, value, part);
        Place();
    }

    protected internal override void OnCreated() => Object.NeedComponent<TouchBox>();

    /// <summary>What is hidden hears of no release.</summary>
    protected internal override void OnDisabled() => IsHeld = false;

    private void Place()
    {
        if (Track is not { } track || !thumb.IsAlive())
        {
            return;
        }

        // Only the children are switched, so the bar's own object stays active.
        for (var i = 0; i < Object.ChildCount; i++)
        {
            Object.GetChild(i).SetActive(!hides || part < 0.999f);
        }

        var box = track.LocalBox;
        var length = IsHorizontal ? box.Width : box.Height;
        // On a track of 200 with a tenth seen, 20 is raised to 44; at value 0.5 the centre lies at
        // 156 * 0.5 + 22 = 100. A track shorter than 44 is filled entirely.
        var size = MathF.Min(length, MathF.Max(ShortestThumb, length * part));
        var at = (length - size) * value + size / 2;
        var here = thumb.Object.LocalPosition;
        if (IsHorizontal)
        {
            thumb.Width = size;
            thumb.Object.LocalPosition = new Vector3(box.Left + at, here.Y, here.Z);
        }
        else
        {
            thumb.Height = size;
            thumb.Object.LocalPosition = new Vector3(here.X, box.Top - at, here.Z);
        }
    }

    public bool TakesDrag(Vector2 direction) => true;

    public void OnPress(bool isPressed)
    {
        IsHeld = isPressed;
        if (!isPressed || WidgetEvents.CurrentFinger is not { } finger)
        {
            return;
        }

        var at = Along(finger);
        var thumbAt = IsHorizontal ? thumb.Object.LocalPosition.X : thumb.Object.LocalPosition.Y;
        var half = (IsHorizontal ? thumb.Width : thumb.Height) / 2;
        // With the centre at 100 and a half of 22, a press at 110 gives a grip of 10 and the thumb
        // stays; one at 150 gives 0 and the centre jumps there.
        grip = MathF.Abs(at - thumbAt) <= half ? at - thumbAt : 0;
        MoveThumb(at);
    }

    public void OnDrag(Vector2 delta)
    {
        if (WidgetEvents.CurrentFinger is { } finger)
        {
            // Uses the finger's place, not the delta, so the thumb can't drift from the finger
            // after running into an end.
            MoveThumb(Along(finger));
        }
    }

    public void OnWheel(Vector2 notches) => view.Alive()?.OnWheel(notches);

    private float Along(Finger finger)
    {
        var at = Object.ToLocal(new Vector3(WidgetRoot.ScreenToWorld(finger.Position), 0));
        return IsHorizontal ? at.X : at.Y;
    }

    private void MoveThumb(float at)
    {
        if (Track is not { } track)
        {
            return;
        }

        var box = track.LocalBox;
        var size = IsHorizontal ? thumb.Width : thumb.Height;
        var free = (IsHorizontal ? box.Width : box.Height) - size;
        // A thumb that fills its track has no way to go, and dividing by zero is avoided.
        if (free <= 0)
        {
            return;
        }

        at -= grip;
        // Reverses the layout in Place; results outside 0 to 1 are clamped by Value.
        Value = IsHorizontal ? (at - size / 2 - box.Left) / free : (box.Top - at - size / 2) / free;
    }
}
