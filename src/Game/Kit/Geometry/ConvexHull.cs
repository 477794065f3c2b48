using System.Numerics;

namespace Marrowby;

/// <summary>The shortest line around a number of points.</summary>
public static class ConvexHull
{
    /// <summary>The corners of the line, counter-clockwise from the leftmost one. Fewer than three when the points lie on a line.</summary>
    public static Vector2[] Around(IEnumerable<Vector2> points)
    {
        var sorted = points.Distinct().OrderBy(static point => point.X).ThenBy(static point => point.Y).ToList();
        return sorted.Count < 3 ? [.. sorted] : [.. Below(sorted), .. Below(Enumerable.Reverse(sorted))];
    }

    /// <summary>The half of the line that turns left all the way, without its last corner, at which the other half begins.</summary>
    private static List<Vector2> Below(IEnumerable<Vector2> points)
    {
        var line = new List<Vector2>();
        foreach (var point in points)
        {
            while (line.Count > 1 && !IsLeftTurn(line[^2], line[^1], point))
            {
                line.RemoveAt(line.Count - 1);
            }

            line.Add(point);
        }

        line.RemoveAt(line.Count - 1);
        return line;
    }

    private static bool IsLeftTurn(Vector2 from, Vector2 over, Vector2 to) => (over.X - from.X) * (to.Y - from.Y) > (over.Y - from.Y) * (to.X - from.X);
}
