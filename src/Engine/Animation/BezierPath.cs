using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// A path through points of the object's own space, each with the handles that lead in and out of it. Points are asked
/// for by their part of the whole length, so things move along it evenly.
/// </summary>
public sealed class BezierPath : Component
{
    /// <summary>Straight pieces by which one span between two points is measured.</summary>
    private const int Pieces = 24;

    [Authored("Three points for each knot: handle in, knot, handle out; x and y.")] private float[] points = [];

    private Vector2[] way = [];
    private float[] lengths = [];
    private float[]? measured;

    /// <summary>Handle in, knot, handle out, for each knot.</summary>
    public float[] Points
    {
        get => points;
        set => points = value;
    }

    /// <summary>In the object's own units.</summary>
    public float Length
    {
        get
        {
            Measure();
            return lengths.Length == 0 ? 0 : lengths[^1];
        }
    }

    /// <summary>The point at a part of the length, 0 to 1, in the object's own space. Beyond its ends the path stands still.</summary>
    public Vector2 LocalPointAt(float part)
    {
        Measure();
        if (way.Length == 0)
        {
            return default;
        }

        var wanted = Math.Clamp(part, 0, 1) * lengths[^1];
        var next = Array.BinarySearch(lengths, wanted);
        if (next >= 0)
        {
            return way[next];
        }

        next = Math.Clamp(~next, 1, way.Length - 1);
        var span = lengths[next] - lengths[next - 1];
        return span <= 0 ? way[next] : Vector2.Lerp(way[next - 1], way[next], (wanted - lengths[next - 1]) / span);
    }

    public Vector3 PointAt(float part) => Object.ToWorld(new Vector3(LocalPointAt(part), 0));

    private void Measure()
    {
        if (measured == points)
        {
            return;
        }

        measured = points;
        if (points.Length < 6 || points.Length % 6 != 0)
        {
            throw new FormatException($"A path needs six numbers a knot; '{Object.Name}' has {points.Length}.");
        }

        var knots = points.Length / 6;
        way = new Vector2[(knots - 1) * Pieces + 1];
        lengths = new float[way.Length];
        way[0] = Point(1);
        for (var i = 1; i < way.Length; i++)
        {
            var knot = (i - 1) / Pieces;
            way[i] = Span(Point(knot * 3 + 1), Point(knot * 3 + 2), Point(knot * 3 + 3), Point(knot * 3 + 4), (i - knot * Pieces) / (float)Pieces);
            lengths[i] = lengths[i - 1] + Vector2.Distance(way[i - 1], way[i]);
        }
    }

    private Vector2 Point(int index) => new(points[index * 2], points[index * 2 + 1]);

    private static Vector2 Span(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t)
    {
        var rest = 1 - t;
        return rest * rest * rest * a + 3 * rest * rest * t * b + 3 * rest * t * t * c + t * t * t * d;
    }
}
