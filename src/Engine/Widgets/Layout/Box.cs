/*
 * Holds the sides of a rectangle and derives sizes, tests and new rectangles from them, without
 * checking that the sides are in order.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>A rectangle with y pointing up.</summary>
public readonly record struct Box(float Left, float Bottom, float Right, float Top)
{
    public float Width => Right - Left;
    public float Height => Top - Bottom;
    public Vector2 Center => new((Left + Right) / 2, (Bottom + Top) / 2);

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;
    /// <summary>
    /// Boxes that merely touch don't overlap, though Contains counts points on the sides.
    /// </summary>
    public bool Overlaps(in Box other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;
    public bool IsWithin(in Box other) => Left >= other.Left && Right <= other.Right && Bottom >= other.Bottom && Top <= other.Top;

    public Box Join(in Box other) => new(MathF.Min(Left, other.Left), MathF.Min(Bottom, other.Bottom), MathF.Max(Right, other.Right), MathF.Max(Top, other.Top));
    /// <summary>
    /// Boxes that lie apart give a negative size: 0 to 10 cut with 20 to 30 runs from 20 to 10.
    /// </summary>
    public Box Cut(in Box other) => new(MathF.Max(Left, other.Left), MathF.Max(Bottom, other.Bottom), MathF.Min(Right, other.Right), MathF.Min(Top, other.Top));
    public Box Less(in Edges edges) => new(Left + edges.Left, Bottom + edges.Bottom, Right - edges.Right, Top - edges.Top);
}
