using System.Numerics;

namespace Marrowby.Engine;

public enum FingerPhase { None, Began, Moving, Stationary, Ended }

/// <summary>One finger, or the mouse with its button. Positions are pixels from the lower left corner.</summary>
public sealed class Finger(int index)
{
    public int Index { get; } = index;

    /// <summary>On the screen. Every press lasts for one whole frame at least, however short it was.</summary>
    public bool IsDown { get; internal set; }

    public FingerPhase Phase { get; internal set; }
    public FingerPhase PreviousPhase { get; internal set; }

    public Vector2 Position { get; internal set; }
    public Vector2 StartPosition { get; internal set; }
    public Vector2 PreviousPosition { get; internal set; }

    /// <summary>Movement since the last frame.</summary>
    public Vector2 Delta => Position - PreviousPosition;

    /// <summary>How far it is from where it went down.</summary>
    public float DistanceFromStart => Vector2.Distance(Position, StartPosition);

    /// <summary>Frame time at which it went down.</summary>
    public double StartTime { get; internal set; }

    /// <summary>The widget's object that took the press, or null.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>How far it has been from where it went down, at most.</summary>
    public float LongestWay { get; internal set; }

    /// <summary>Nothing of the interface lies under it now.</summary>
    public bool IsOverField { get; internal set; }

    /// <summary>Gestures may use it: it has been over the field since it went down, and no list or slider holds it.</summary>
    public bool IsFree { get; internal set; }

    /// <summary>It went down on the field, so it can still become a tap.</summary>
    public bool WasFreeAtStart { get; internal set; }
}
