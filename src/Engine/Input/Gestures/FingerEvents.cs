using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Something that one finger did, with what lies under it.</summary>
public class FingerEvent
{
    public Finger Finger { get; internal set; } = null!;
    public Vector2 Position { get; set; }
    public ScreenHit Hit { get; internal set; }

    /// <summary>The object under the finger, or null.</summary>
    public SceneObject? Selection => Hit.Object;
}

/// <summary>
/// Base of detectors that look at each finger once a frame. What they find goes to the bound operations, and if wanted as a
/// message to the components of an object.
/// </summary>
public abstract class FingerDetector<T> : GestureListener where T : FingerEvent, new()
{
    [Authored("Operations that take the event.")] private EventList detected = new();
    [Authored("Only this finger counts; -1: all.")] private int finger = -1;
    [Authored("Sends the event as a message, too.")] private bool sendsMessage;
    [Authored("Who gets the message; its own object if none is given.", Optional = true)] private SceneObject? messageTarget;

    private readonly T?[] events = new T?[FingerTable.Count];

    public EventList Detected => detected;

    public bool SendsMessage
    {
        get => sendsMessage;
        set => sendsMessage = value;
    }

    public SceneObject? MessageTarget
    {
        get => messageTarget;
        set => messageTarget = value;
    }

    protected internal sealed override void Listen()
    {
        for (var i = 0; i < FingerTable.Count; i++)
        {
            if ((finger < 0 || finger == i) && FingerTable.Get(i) is { IsFree: true } free)
            {
                ProcessFinger(free);
            }
        }
    }

    /// <summary>Looks at a finger of the field, once a frame; also after it was lifted, until it touches something else.</summary>
    protected abstract void ProcessFinger(Finger finger);

    /// <summary>This detector's record for a finger; always the same one.</summary>
    protected T GetEvent(Finger of) => events[of.Index] ??= new T { Finger = of };

    protected void UpdateSelection(T e) => e.Hit = Look(e.Finger);

    /// <summary>Tells all listeners of the event.</summary>
    protected void Tell(T e, string message)
    {
        detected.Invoke(this, e);
        if (sendsMessage)
        {
            (messageTarget ?? Object).SendMessage(message, e);
        }
    }
}

/// <summary>A finger went down on the field.</summary>
public sealed class FingerDownDetector : FingerDetector<FingerEvent>
{
    protected override void ProcessFinger(Finger finger)
    {
        if (finger.Phase is not FingerPhase.Began)
        {
            return;
        }

        var e = GetEvent(finger);
        e.Position = finger.Position;
        UpdateSelection(e);
        Tell(e, "OnFingerDown");
    }
}

/// <summary>A finger that the field had was lifted.</summary>
public sealed class FingerUpDetector : FingerDetector<FingerEvent>
{
    protected override void ProcessFinger(Finger finger)
    {
        if (finger.Phase is not FingerPhase.Ended)
        {
            return;
        }

        var e = GetEvent(finger);
        e.Position = finger.Position;
        UpdateSelection(e);
        Tell(e, "OnFingerUp");
    }
}
