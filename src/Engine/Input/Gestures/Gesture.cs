using System.Numerics;

namespace Marrowby.Engine;

public enum GesturePhase { None, Started, Updated, Ended }

/// <summary>
/// A gesture on the field. Listeners may keep it, because it goes on telling the present state until it has ended.
/// </summary>
public abstract class Gesture
{
    public List<Finger> Fingers { get; } = [];
    public GesturePhase Phase { get; internal set; }

    /// <summary>The middle of its fingers, in pixels.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 StartPosition { get; internal set; }

    public ScreenHit Hit { get; internal set; }

    /// <summary>The object under the gesture now, or null.</summary>
    public SceneObject? Selection => Hit.Object;

    /// <summary>The object on which it began, or null.</summary>
    public SceneObject? StartSelection { get; internal set; }
}

/// <summary>A finger went down and up again without moving.</summary>
public sealed class TapGesture : Gesture;

/// <summary>Fingers move over the field.</summary>
public sealed class DragGesture : Gesture
{
    /// <summary>Movement since the last frame, in pixels.</summary>
    public Vector2 DeltaMove { get; internal set; }

    public Vector2 TotalMove => Position - StartPosition;
}

/// <summary>Two fingers change their distance, or the wheel turns.</summary>
public sealed class PinchGesture : Gesture
{
    /// <summary>Change of the distance since the last frame, in pixels; positive when the fingers part.</summary>
    public float Delta { get; internal set; }

    /// <summary>The distance of the fingers; 0 for the wheel.</summary>
    public float Gap { get; internal set; }
}

/// <summary>Base of what recognises gestures and hands them to bound operations.</summary>
public abstract class GestureRecognizer<T> : GestureListener where T : Gesture, new()
{
    [Authored("Operations that take the gesture.")] private EventList recognized = new();

    public EventList Recognized => recognized;

    /// <summary>The gesture that is going on; null when there is none.</summary>
    public T? Current { get; private protected set; }

    private protected void Tell(T gesture, GesturePhase phase)
    {
        gesture.Phase = phase;
        recognized.Invoke(this, gesture);
    }
}
