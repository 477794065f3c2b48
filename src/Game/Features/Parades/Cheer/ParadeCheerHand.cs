/*
 * Turns the player's finger gestures into callbacks about the member under the finger, and moves
 * the hand along. Initialize must run first: it stores the four callbacks and keeps the recognizer
 * off. Lift swaps the hand's own touch box for the recognizer; from then on the gesture handlers
 * do the work, and Carry does nothing because they set the position themselves.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The hand with which the player strokes the members. Once picked up it follows every touch.</summary>
public class ParadeCheerHand : DragItem
{
    private const float restingAlpha = 0.5f;

    [Authored]
    private Picture icon = null!;

    [Authored("Follows the finger over the field.")]
    private SceneObject recognizer = null!;

    [Authored]
    private Animator animator = null!;

    private Action? onDragStart;
    private Action? onDragRelease;
    private Action<ParadeCheerController>? onDrag;
    private Action<ParadeCheerController>? onTouchDown;

    public void Initialize(Action onDragStart, Action<ParadeCheerController> onDrag, Action onDragRelease, Action<ParadeCheerController> onTouchDown)
    {
        (this.onDragStart, this.onDrag, this.onDragRelease, this.onTouchDown) = (onDragStart, onDrag, onDragRelease, onTouchDown);
        recognizer.SetActive(false);
    }

    public override void OnPress(bool isPressed)
    {
        base.OnPress(isPressed);
        animator.SetBool("pressing", true);
    }

    public void OnFingerGestureDown(FingerEvent e)
    {
        UpdatePosition(e.Position);
        ShowPressed(true);
        // The bonus chance is asked first and leads to its own member; an object without one is
        // tried as a member itself.
        if ((e.Selection?.GetComponent<ParadeCheerBonusChance>()?.CheerController ?? e.Selection?.GetComponent<ParadeCheerController>()) is { } member)
        {
            onTouchDown?.Invoke(member);
        }
    }

    public void OnFingerGestureUp(FingerEvent e) => ShowPressed(false);

    public void OnFingerGestureDrag(DragGesture gesture)
    {
        // The end of a drag returns before the position is read, so the hand stays where the last
        // step left it.
        if (gesture.Phase == GesturePhase.Ended)
        {
            onDragRelease?.Invoke();
            return;
        }

        // The first step of a drag only announces it; cheering starts with a later step over a
        // member.
        if (gesture.Phase == GesturePhase.Started)
        {
            onDragStart?.Invoke();
        }
        else if (gesture.Selection?.GetComponent<ParadeCheerController>() is { } member)
        {
            onDrag?.Invoke(member);
        }

        UpdatePosition(gesture.Fingers[0].Position);
    }

    protected override void Lift()
    {
        Object.GetComponent<TouchBox>()!.Enabled = false;
        recognizer.SetActive(true);
    }

    /// <summary>The gesture leads it.</summary>
    protected override void Carry(Vector2 delta)
    {
    }

    /// <summary>
    /// Keeps the hand's own Z, so that following the finger doesn't change its depth.
    /// </summary>
    private void UpdatePosition(Vector2 fingerPosition) => Object.Position = new Vector3(UIManager.Instance.Camera.ScreenToWorld(fingerPosition), Object.Position.Z);

    private void ShowPressed(bool isPressed)
    {
        icon.Color = icon.Color with { A = isPressed ? 1 : restingAlpha };
        animator.SetBool("pressing", isPressed);
    }
}
