using System.Numerics;

namespace Quorrel;

/// <summary>The infinite line through the origin. Nearest points are exact for a direction of length 1.</summary>
public struct Line2D : LineBase<Vector2>
{
    private readonly Vector2 origin;
    private readonly float angle;

    /// <param name="origin">The point to begin with.</param>
    /// <param name="angle">In radians, from the positive x axis.</param>
    public Line2D(Vector2 origin, float angle)
    {
        this.origin = origin;
        this.angle = angle;
        Direction = Geometry.DirectionOf(angle);
    }

    public Line2D(Vector2 origin, Vector2 direction)
    {
        this.origin = origin;
        angle = Geometry.AngleOf(direction);
        Direction = direction;
    }

    public readonly Vector2 Origin => origin;

    public readonly float Angle => angle;

    /// <summary>Setting it leaves the angle as it was.</summary>
    public Vector2 Direction { readonly get; set; }

    public readonly Vector2 GetNearestPoint(Vector2 point) =>
        origin + Direction * Vector2.Dot(point - origin, Direction);
}
