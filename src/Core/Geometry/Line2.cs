/*
 * Describes a line by a point and a direction, and drops perpendiculars onto it by projecting.
 */
using System.Numerics;

namespace Brackwood;

public class Line2(Vector2 basePoint, Vector2 direction)
{
    public Vector2 BasePoint { get; } = basePoint;

    public Vector2 Direction { get; } = direction;

    /// <summary>
    /// Length counts in directions: along (0, 2), 3 moves 6 units; negative goes backwards.
    /// </summary>
    public Vector2 PointFromBasePoint(float length) => BasePoint + Direction * length;
}

public static class Vector2Math
{
    /// <summary>Exact when the line's direction has length 1.</summary>
    public static Vector2 FootOfPerpendicular(Line2 line, Vector2 p) =>
        line.PointFromBasePoint(Vector2.Dot(p - line.BasePoint, line.Direction));
}
