using System.Numerics;

namespace Marrowby.Engine;

public enum InputKind { Press, Move, Release, Wheel, KeyDown, KeyUp, Text, Composition }

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2, Alt = 4 }

/// <summary>The keys that mean something in a game played by hand and by typing; all letters arrive as text.</summary>
public enum Key
{
    None, Escape, Enter, Tab, Backspace, Delete, Insert, Left, Right, Up, Down, Home, End, PageUp, PageDown, Space,
    A, C, V, X, Y, Z, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>
/// One thing that the player did, in the order in which it happened. Several may belong to one frame: a press and its
/// release too, so nothing is lost however long a frame takes.
/// </summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>The mouse is finger 0; the fingers of a touch screen take the lowest free numbers.</summary>
    public int Finger { get; init; }

    /// <summary>In pixels from the lower left corner.</summary>
    public Vector2 Position { get; init; }

    /// <summary>Notches of the wheel; up and right are positive.</summary>
    public Vector2 Wheel { get; init; }

    public Key Key { get; init; }
    public KeyModifiers Modifiers { get; init; }

    /// <summary>A key held down sends itself again.</summary>
    public bool IsRepeat { get; init; }

    /// <summary>What was typed; or what stands in the input method's line, not yet accepted. Empty ends that line.</summary>
    public string? Text { get; init; }

    /// <summary>The cursor within a composition, in characters.</summary>
    public int Cursor { get; init; }

    /// <summary>Seconds of the host's clock, for speeds of flicks within one frame.</summary>
    public double Time { get; init; }
}
