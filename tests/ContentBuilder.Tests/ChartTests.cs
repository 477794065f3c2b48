/*
 * Turns each lane of the sea chart into a chain of short straight pieces and looks for pairs of
 * lanes whose pieces cross.
 */
using System.Numerics;
using Marrowby.ContentBuilder.Scenes;

namespace Marrowby.Tests;

/// <summary>The sea chart, as far as it can be judged without looking at it.</summary>
public sealed class ChartTests
{
    /// <summary>
    /// Straight pieces for each lane, which take one point more: 41.
    /// </summary>
    private const int Pieces = 40;

    /// <summary>Where lanes cross, nobody sees which of them leads where.</summary>
    [Fact]
    public void LanesMeetOnlyInHarbours()
    {
        var lanes = WorldMap.Lanes.Select(static lane => (lane.Number, Way: Enumerable.Range(0, Pieces + 1).Select(i => At(lane.Curve, i / (float)Pieces)).ToArray())).ToArray();
        Assert.Equal([], from one in lanes from other in lanes where one.Number < other.Number && Cross(one.Way, other.Way) select (one.Number, other.Number));
    }

    /// <summary>
    /// Point of a Bézier curve at t from 0 to 1, found by drawing neighbours together until one is
    /// left: 0, 10, 20 at t = 0.5 become 5, 15 and then 10. It works on a copy, so the lane stays
    /// as it is.
    /// </summary>
    private static Vector2 At(SkiaSharp.SKPoint[] curve, float t)
    {
        var points = curve.Select(static point => new Vector2(point.X, point.Y)).ToArray();
        for (var left = points.Length - 1; left > 0; left--)
        {
            for (var i = 0; i < left; i++)
            {
                points[i] = Vector2.Lerp(points[i], points[i + 1], t);
            }
        }

        return points[0];
    }

    /// <summary>
    /// Two pieces cross when each has its ends on opposite sides of the other. A product of 0
    /// doesn't count, so lanes may share an end.
    /// </summary>
    private static bool Cross(Vector2[] one, Vector2[] other) => Enumerable.Range(0, Pieces).Any(i => Enumerable.Range(0, Pieces).Any(k =>
        Side(one[i], one[i + 1], other[k]) * Side(one[i], one[i + 1], other[k + 1]) < 0
        && Side(other[k], other[k + 1], one[i]) * Side(other[k], other[k + 1], one[i + 1]) < 0));

    /// <summary>
    /// Positive on one side of the line, negative on the other, 0 on it: from (0,0) to (1,0), the
    /// point (0,1) gives 1.
    /// </summary>
    private static float Side(Vector2 from, Vector2 to, Vector2 point) => ((to.X - from.X) * (point.Y - from.Y)) - ((to.Y - from.Y) * (point.X - from.X));
}
