/*
 * Tests whether a point, given in the same local coordinates as Offset, falls on a box, a circle
 * or an open line of points. Each shape answers twice from the same fields: LocalBounds gives the
 * enclosing box, and Holds makes the exact test. Both are worked out anew at each call, so a
 * changed size, radius or point counts at once.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>A flat rectangle that can be touched.</summary>
public sealed class BoxShape : TouchShape
{
    [Authored("Width and height.")] private Vector2 size = Vector2.One;

    public Vector2 Size
    {
        get => size;
        set => size = value;
    }

    public override Box LocalBounds => new(Offset.X - size.X / 2, Offset.Y - size.Y / 2, Offset.X + size.X / 2, Offset.Y + size.Y / 2);

    /// <summary>
    /// A side of zero or less holds nothing, whatever the bounds say.
    /// </summary>
    protected override bool Holds(Vector2 local) => size.X > 0 && size.Y > 0 && LocalBounds.Contains(local);
}

/// <summary>A circle that can be touched; an ellipse where its object is stretched.</summary>
public sealed class CircleShape : TouchShape
{
    [Authored("Radius.")] private float radius = 0.5f;

    public float Radius
    {
        get => radius;
        set => radius = value;
    }

    public override Box LocalBounds => new(Offset.X - radius, Offset.Y - radius, Offset.X + radius, Offset.Y + radius);

    /// <summary>
    /// Without the first check, a radius of zero would still hold the centre itself.
    /// </summary>
    protected override bool Holds(Vector2 local) => radius > 0 && Vector2.DistanceSquared(local, Offset) <= radius * radius;
}

/// <summary>A line of points that can be touched within a distance of it.</summary>
public sealed class EdgeShape : TouchShape
{
    [Authored("The points of the line, x and y in turn.")] private List<Vector2> points = [];
    [Authored("How far from the line a touch still counts.")] private float reach;

    /// <summary>
    /// The list itself is handed out and kept, not a copy.
    /// </summary>
    public List<Vector2> Points
    {
        get => points;
        set => points = value;
    }

    public float Reach
    {
        get => reach;
        set => reach = value;
    }

    public override Box LocalBounds => PolygonShape.Around(points, Offset, reach);

    protected override bool Holds(Vector2 local)
    {
        // The points are relative to Offset, so the touch is shifted once instead of every point.
        local -= Offset;
        // Fewer than two points make no segment and hold nothing; the last point isn't joined to
        // the first.
        for (var i = 1; i < points.Count; i++)
        {
            var along = points[i] - points[i - 1];
            var length = along.LengthSquared();
            // Length is squared here, so the quotient is the share of the segment; clamping it
            // rounds the ends. From (0,0) to (4,0), a touch at (5,1) gives 20 / 16, clamped to 1:
            // squared distance 2, a hit from a reach of about 1.42. Two equal points would divide
            // by zero, so they count as one.
            var t = length == 0 ? 0 : Math.Clamp(Vector2.Dot(local - points[i - 1], along) / length, 0, 1);
            if (Vector2.DistanceSquared(local, points[i - 1] + along * t) <= reach * reach)
            {
                return true;
            }
        }

        return false;
    }
}
