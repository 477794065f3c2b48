/*
 * Checks the plane geometry helpers by small cases that can be worked out by hand. The matrix test
 * turns, combines and inverts; the other two look for nearest points on lines and cut pieces out
 * of a path. Results of trigonometry or projection are compared by distance with a tolerance of a
 * millionth, since floats rarely hit the exact value.
 */
using System.Numerics;
using Quorrel;

namespace Marrowby.Tests;

public class GeometryTests
{
    [Fact]
    public void MatricesTurnCombineAndInvert()
    {
        // The 5 in z is meant to vanish: a turn by 90 degrees takes (1, 0) to (0, 1), and the
        // result has z 0.
        var turned = Matrix2x2.Rotation(90).Column.Transform(new Vector3(1, 0, 5));
        Assert.True(Vector3.Distance(turned, Vector3.UnitY) < 1e-6f);

        var scale = Matrix2x2.Scale(2, 4);
        // The first argument is applied first: scaling makes (1, 0) into (2, 0) and the turn makes
        // that (0, 2). The other order would give (0, 4).
        var both = Matrix2x2.ColumnUtil.Composite(scale, Matrix2x2.Rotation(90)).Column.Transform(new Vector3(1, 0, 0));
        Assert.True(Vector3.Distance(both, new Vector3(0, 2, 0)) < 1e-6f);

        Assert.Equal(Matrix2x2.Scale(0.5f, 0.25f), scale.Inverse());
        Assert.Same(Matrix2x2.zero, Matrix2x2.Scale(-1, 1).Inverse());
        Assert.Equal("[\n  2, 0,\n  0, 4\n]", scale.ToString());
    }

    [Fact]
    public void LinesRaysAndSegmentsFindTheirNearestPoint()
    {
        var segment = new Segment2D(Vector2.Zero, new Vector2(0, 2));
        // A segment stops at both ends, a ray at its origin, and a line nowhere. So (-3, 4) falls
        // on (0, 0) for the ray along x, but on (-3, 0) for the line.
        foreach (var (line, point, expected) in new (LineBase<Vector2>, Vector2, Vector2)[]
        {
            (segment, new(5, 1), new(0, 1)),
            (segment, new(1, -3), new(0, 0)),
            (segment, new(1, 9), new(0, 2)),
            (new Ray2D(Vector2.Zero, 0), new(-3, 4), new(0, 0)),
            (new Ray2D(Vector2.Zero, 0), new(3, 4), new(3, 0)),
            (new Line2D(Vector2.Zero, Vector2.UnitX), new(-3, 4), new(-3, 0)),
        })
        {
            Assert.True(Vector2.Distance(expected, Geometry.GetNearestPoint(line, point)) < 1e-6f, $"{line} {point}");
        }
    }

    [Fact]
    public void PathsAreSearchedAndCut()
    {
        var path = new Path2D([new(0, 0), new(2, 0), new(4, 0), new(6, 0)], true);
        // The point (1, 0) is equally far from the first two points, and the lower index wins.
        Assert.Equal(0, path.FindNearestIndex(new Vector2(1, 0)));
        var rest = path.SubPath(1);
        // The piece runs to the end of the path without wrapping round to (0, 0), and it is no
        // loop although its source is.
        Assert.Equal([new(2, 0), new(4, 0), new(6, 0)], rest);
        Assert.False(rest.Loop);
        Assert.Empty(path.SubPath(3, 2));
    }
}
