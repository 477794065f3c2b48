using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Turns all gestures on and off: while its object is inactive, or the component is off, listeners don't hear of fingers on
/// the field. Without such an object, gestures are always on.
/// </summary>
public sealed class GestureInput : Component
{
    private static readonly List<GestureListener> Listeners = [];
    private static GestureInput? current;

    /// <summary>The one that switches gestures on and off; null when there is none.</summary>
    public static GestureInput? Current => current.Alive();

    public static bool IsOn => !current.IsAlive() || current.IsActiveAndEnabled;

    protected internal override void OnCreated() => current = this;

    protected internal override void OnDestroyed()
    {
        if (current == this)
        {
            current = null;
        }
    }

    internal static void Add(GestureListener listener) => Listeners.Add(listener);
    internal static void Remove(GestureListener listener) => Listeners.Remove(listener);

    internal static void RunFrame()
    {
        var isOn = IsOn;
        // Reactions may switch listeners on and off: new ones begin in the next frame.
        for (int i = 0, count = Listeners.Count; i < count && i < Listeners.Count; i++)
        {
            var listener = Listeners[i];
            try
            {
                if (isOn)
                {
                    listener.Listen();
                }
                else
                {
                    listener.Forget();
                }
            }
            catch (Exception e) { Log.Exception(e, listener); }

            if (i < Listeners.Count && Listeners[i] != listener)
            {
                i--;
            }
        }
    }
}

/// <summary>Base of everything that watches fingers beside the widgets. It may be switched on in the middle of a touch.</summary>
public abstract class GestureListener : Component
{
    [Authored("Finds the object under the finger; the one on the same object if none is given.", Optional = true)] private ScreenRaycaster? raycaster;

    public ScreenRaycaster? Raycaster
    {
        get => raycaster ??= Object.GetComponent<ScreenRaycaster>();
        set => raycaster = value;
    }

    /// <summary>Once a frame, after the widgets.</summary>
    protected internal abstract void Listen();

    /// <summary>Ends what it was following: it, or the whole input, was switched off.</summary>
    protected internal virtual void Forget() { }

    protected internal override void OnEnabled() => GestureInput.Add(this);

    protected internal override void OnDisabled()
    {
        GestureInput.Remove(this);
        Forget();
    }

    /// <summary>The field's object under a finger; none while a widget lies in between.</summary>
    protected ScreenHit Look(Finger finger) => finger.IsOverField ? Raycast(finger.Position) : default;

    /// <summary>The same for a point that the finger has passed since the last frame.</summary>
    public ScreenHit Look(Finger finger, Vector2 passed) => FingerTable.IsField(finger, passed) ? Raycast(passed) : default;

    private ScreenHit Raycast(Vector2 point)
    {
        var hit = default(ScreenHit);
        Raycaster?.Raycast(point, out hit);
        return hit;
    }
}
