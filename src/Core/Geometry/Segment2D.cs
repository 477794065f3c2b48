/*
 * Keeps a line segment as start, angle and length, and finds its point closest to a given one.
 * Direction and End are worked out from these on each access, so an end passed to the constructor
 * returns only within rounding.
 */
using System.Numerics;

namespace Quorrel;

public readonly struct Segment2D : LineBase<Vector2>
{
    private readonly Vector2 origin;
    private readonly float angle;
    private readonly float length;

    /// <param name="origin">The start.</param>
    /// <param name="angle">In radians, from the positive x axis.</param>
    /// <param name="length">From start to end.</param>
    public Segment2D(Vector2 origin, float angle, float length)
    {
        this.origin = origin;
        this.angle = angle;
        this.length = length;
    }

    public Segment2D(Vector2 start, Vector2 end)
        : this(start, Geometry.AngleOf(end - start), (end - start).Length())
    {
    }

    public Vector2 Origin => origin;

    public float Angle => angle;

    public float Length => length;

    public Vector2 Start => origin;

    public Vector2 Direction => Geometry.DirectionOf(angle);

    public Vector2 End => origin + Direction * length;

    public Vector2 GetNearestPoint(Vector2 point)
    {
        if (length < 0.001f)
        {
            return Start;
        }

        var direction = Direction;
        // Signed distance from the start to the foot of the perpendicular: with origin (0, 0),
        // angle 0 and length 10, (4, 3) gives 4 and thus (4, 0).
        var along = Vector2.Dot(point - origin, direction);
        if (along <= 0)
        {
            return Start;
        }

        return along >= length ? End : origin + direction * along;
    }
}
