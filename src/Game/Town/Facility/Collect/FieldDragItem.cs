using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Something that the player draws out of a tooltip and over the field, where it meets whatever lies under the finger. Put back
/// on its tooltip, it returns to its place.
/// </summary>
public abstract class FieldDragItem : DragItem
{
    [Authored("Holds the recognizer of the drag over the field; it only runs while the thing is carried.")]
    private SceneObject recognizer = null!;

    /// <summary>Where the finger has been in the world during this drag, noted while a lesson lasts.</summary>
    private readonly List<Vector2> way = [];

    /// <summary>The point of the world to which the stroke has come; none before the finger is over the field.</summary>
    private Vector2? reached;

    /// <summary>The one lifted last.</summary>
    private static FieldDragItem? lifted;

    private Vector3 startLocalPos;

    /// <summary>From the finger to the thing, in the space of the interface.</summary>
    private Vector2 grip;

    /// <summary>The player draws something over the field just now.</summary>
    public static bool IsAnyCarried => lifted.Alive() is { IsCarried: true };

    /// <summary>The tooltip from which it comes.</summary>
    public Panel? parentMainPanel { get; set; }

    public void OnFingerGestureDrag(DragGesture gesture)
    {
        if (gesture.Phase == GesturePhase.Started)
        {
            way.Clear();
            reached = IngameCamera.Instance.Camera.ScreenToWorld(CarryingFinger!.PreviousPosition);
            OnFieldReached();
        }

        if (gesture.Phase != GesturePhase.Ended)
        {
            Stroke(CarryingFinger!);
        }
    }

    /// <summary>The last stretch counts too, up to where the player lifts the finger.</summary>
    public override void OnPress(bool isPressed)
    {
        base.OnPress(isPressed);
        if (!isPressed && IsCarried && WidgetEvents.CurrentFinger is { } finger)
        {
            Stroke(finger);
        }
    }

    /// <summary>The finger begins to move over the field.</summary>
    protected virtual void OnFieldReached()
    {
    }

    /// <summary>Called for every point of the stroke with what lies there, if anything.</summary>
    protected abstract void OnSelection(SceneObject? selection);

    /// <summary>Let go away from the tooltip.</summary>
    protected abstract void OnLetGo();

    /// <summary>It lies in its place again.</summary>
    protected abstract void OnPutBack();

    /// <summary>
    /// A quick finger passes over several fields between two frames: each of them is met, until one refuses and the item is let go.
    /// </summary>
    private void Stroke(Finger finger)
    {
        if (reached is not { } from)
        {
            return;
        }

        var (camera, gestures) = (IngameCamera.Instance.Camera, recognizer.GetComponent<DragRecognizer>()!);
        var to = camera.ScreenToWorld(finger.Position);
        var steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) * 2 / FarmRoot.Territory.Tiles.TileHeight));
        reached = to;
        for (var i = 1; i <= steps && IsCarried; i++)
        {
            var point = Vector2.Lerp(from, to, (float)i / steps);
            OnSelection(gestures.Look(finger, camera.WorldToScreen(point)).Object ?? FindPassedLessonField(point));
        }
    }

    /// <summary>
    /// Finds a field that the present lesson is about, if the finger has been over it: all but one of them are locked, but the
    /// player can draw over them in any order.
    /// </summary>
    private SceneObject? FindPassedLessonField(Vector2 point)
    {
        if (!TutorialManager.InTutorial)
        {
            return null;
        }

        way.Add(point);
        return PlowFieldFacility.LessonFields.Find(field =>
            field.FacilitySlot is { IsWaiting: true } or { IsCompleted: true } && way.Exists(field.GetComponent<TouchShape>()!.Contains))?.Object;
    }

    protected override void Lift()
    {
        startLocalPos = Object.LocalPosition;
        (lifted, reached) = (this, null);
        base.Lift();
        grip = Object.Position.AsVector2() - WidgetRoot.ScreenToWorld(CarryingFinger!.PreviousPosition);
        recognizer.SetActive(true);
    }

    /// <summary>The tooltip goes with the town, which may be on the move; what is carried stays with the finger.</summary>
    protected override void OnLateUpdate()
    {
        if (IsCarried && CarryingFinger is { } finger)
        {
            Object.Position = new Vector3(WidgetRoot.ScreenToWorld(finger.Position) + grip, Object.Position.Z);
        }
    }

    protected override void Drop(SceneObject? surface)
    {
        base.Drop(surface);
        recognizer.SetActive(false);
        if (parentMainPanel is not { Object.IsActive: true } panel || surface?.GetComponentInParent<Panel>() != panel)
        {
            OnLetGo();
            return;
        }

        Object.LocalPosition = startLocalPos;
        OnPutBack();
    }
}
