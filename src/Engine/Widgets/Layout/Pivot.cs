using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Nine points of a rectangle, row by row from the top.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class Pivots
{
    /// <summary>Where the point lies: x from the left edge, y from the bottom edge, both 0 to 1.</summary>
    public static Vector2 Fraction(this Pivot pivot) => new((int)pivot % 3 * 0.5f, 1 - (int)pivot / 3 * 0.5f);
}

/// <summary>How a widget stands in the room that its container has for it.</summary>
public enum Align
{
    /// <summary>Uses the alignment that the container sets for all its children.</summary>
    Inherit,
    /// <summary>At the left, or at the top.</summary>
    Start,
    Center,
    /// <summary>At the right, or at the bottom.</summary>
    End,
    /// <summary>Fills the room, unless the widget has a size of its own.</summary>
    Stretch,
}
