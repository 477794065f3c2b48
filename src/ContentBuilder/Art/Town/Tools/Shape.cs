/*
 * Builds Skia paths from a handful of numbers or points. Flat coordinate lists go through Points
 * and then to Poly for straight sides or Smooth for curves; Star and Blob compute their own points
 * and end in the same two methods. Cloud and Leaf write their curves directly. The remaining
 * helpers move, turn and combine finished paths.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Paths made of few numbers. Coordinates come as x, y, x, y, ...</summary>
public static class Shape
{
    /// <summary>
    /// Two numbers make a point; an odd one left at the end is ignored.
    /// </summary>
    public static SKPoint[] Points(params ReadOnlySpan<float> xy)
    {
        var points = new SKPoint[xy.Length / 2];
        for (var i = 0; i < points.Length; i++)
        {
            points[i] = new(xy[2 * i], xy[2 * i + 1]);
        }

        return points;
    }

    public static SKPath Circle(float x, float y, float radius) => Ellipse(x, y, radius, radius);

    public static SKPath Ellipse(float x, float y, float rx, float ry, float degrees = 0)
    {
        var b = new SKPathBuilder();
        b.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry), SKPathDirection.Clockwise);
        return Turn(b.Detach(), degrees, x, y);
    }

    public static SKPath Box(float left, float top, float right, float bottom, float corner = 0)
    {
        var b = new SKPathBuilder();
        b.AddRoundRect(new SKRect(left, top, right, bottom), corner, corner, SKPathDirection.Clockwise);
        return b.Detach();
    }

    /// <summary>A closed shape with straight sides, its corners rounded off.</summary>
    public static SKPath Poly(float corner, params ReadOnlySpan<float> xy) => Poly(corner, Points(xy));

    /// <summary>
    /// Each corner is cut back along both its sides, and a quadratic curve with the corner as
    /// control point bridges the gap.
    /// </summary>
    public static SKPath Poly(float corner, SKPoint[] p)
    {
        var b = new SKPathBuilder();
        for (var i = 0; i < p.Length; i++)
        {
            SKPoint here = p[i], before = p[(i + p.Length - 1) % p.Length], after = p[(i + 1) % p.Length];
            // At 45% of the shorter side, the cuts at both ends of a side cannot meet: on a side
            // of 10, a corner of 8 is held to 4.5 and at least 1 stays straight.
            var cut = Math.Min(corner, Math.Min(SKPoint.Distance(here, before), SKPoint.Distance(here, after)) * 0.45f);
            var from = Step(here, before, cut);
            if (i == 0)
            {
                b.MoveTo(from);
            }
            else
            {
                b.LineTo(from);
            }

            // Without a real cut the line already ends at the corner, which stays sharp.
            if (cut > 0.01f)
            {
                b.QuadTo(here, Step(here, after, cut));
            }
        }

        b.Close();
        return b.Detach();
    }

    /// <summary>A smooth closed curve through the given points.</summary>
    public static SKPath Smooth(params ReadOnlySpan<float> xy) => Smooth(Points(xy), true);

    /// <summary>A smooth open curve through the given points, for stems, strings and strokes.</summary>
    public static SKPath Curve(params ReadOnlySpan<float> xy) => Smooth(Points(xy), false);

    /// <summary>
    /// Needs at least one point. The curve passes through each point in a direction parallel to the
    /// line between its two neighbours.
    /// </summary>
    public static SKPath Smooth(SKPoint[] p, bool closed)
    {
        var b = new SKPathBuilder();
        b.MoveTo(p[0]);
        // A closed curve wraps round for its neighbours; an open one repeats its end points.
        SKPoint Get(int i) => closed ? p[(i + p.Length) % p.Length] : p[Math.Clamp(i, 0, p.Length - 1)];
        for (var i = 0; i < (closed ? p.Length : p.Length - 1); i++)
        {
            SKPoint a = Get(i - 1), from = Get(i), to = Get(i + 1), c = Get(i + 2);
            // The control points sit a sixth of the neighbours' distance away. On an open curve
            // through x = 0, 6, 12 the first piece has its controls at 1 and 4.
            b.CubicTo(from.X + (to.X - a.X) / 6, from.Y + (to.Y - a.Y) / 6, to.X - (c.X - from.X) / 6, to.Y - (c.Y - from.Y) / 6, to.X, to.Y);
        }

        if (closed)
        {
            b.Close();
        }

        return b.Detach();
    }

    /// <summary>Straight lines through the points, as they are.</summary>
    public static SKPath Lines(bool closed, params SKPoint[] points)
    {
        var b = new SKPathBuilder();
        b.AddPoly(points, closed);
        return b.Detach();
    }

    /// <summary>A round shape with a slightly uneven, hand-drawn rim.</summary>
    public static SKPath Blob(Dice dice, float x, float y, float rx, float ry, float uneven = 0.08f, int corners = 9)
    {
        var p = new SKPoint[corners];
        var turn = dice.Next() * MathF.Tau;
        for (var i = 0; i < corners; i++)
        {
            var angle = turn + i * MathF.Tau / corners;
            // One factor scales both axes, so a corner moves in or out along its own ray.
            var r = 1 + dice.Wobble(uneven);
            p[i] = new(x + MathF.Cos(angle) * rx * r, y + MathF.Sin(angle) * ry * r);
        }

        return Smooth(p, true);
    }

    /// <summary>A round shape whose rim is made of bumps: foliage, wool, smoke, foam.</summary>
    public static SKPath Cloud(Dice dice, float x, float y, float rx, float ry, int bumps, float depth = 0.16f)
    {
        var b = new SKPathBuilder();
        var turn = dice.Next() * MathF.Tau;
        var angles = new float[bumps];
        for (var i = 0; i < bumps; i++)
        {
            angles[i] = turn + (i + dice.Wobble(0.28f)) * MathF.Tau / bumps;
        }

        SKPoint On(float angle, float r) => new(x + MathF.Cos(angle) * rx * r, y + MathF.Sin(angle) * ry * r);
        b.MoveTo(On(angles[0], 1 - depth));
        for (var i = 0; i < bumps; i++)
        {
            // The last bump ends at the first angle plus a full turn; without the added turn it
            // would sweep backwards round the whole shape.
            float a = angles[i], z = i + 1 < bumps ? angles[i + 1] : angles[0] + MathF.Tau;
            var swell = 1 + depth * 0.9f + dice.Wobble(depth * 0.3f);
            // Bumps meet in valleys at 1 - depth, and the controls lie outside the rim. With depth
            // 0.16 that is 0.84 and, before the wobble, 1.144; the curve swells towards the
            // controls without reaching them.
            b.CubicTo(On(a + (z - a) * 0.12f, swell), On(a + (z - a) * 0.88f, swell), On(z, 1 - depth));
        }

        b.Close();
        return b.Detach();
    }

    /// <summary>A leaf or petal from its foot to its tip.</summary>
    public static SKPath Leaf(float x, float y, float length, float width, float degrees, float belly = 0.42f)
    {
        var b = new SKPathBuilder();
        b.MoveTo(0, 0);
        b.CubicTo(length * belly * 0.5f, -width * 0.72f, length * (belly + 0.3f), -width * 0.5f, length, 0);
        b.CubicTo(length * (belly + 0.3f), width * 0.5f, length * belly * 0.5f, width * 0.72f, 0, 0);
        b.Close();
        var path = b.Detach();
        // The leaf is drawn along the x axis with its foot at 0, 0, so it must be turned before it
        // is moved; the other order would swing it around the canvas origin.
        path.Transform(SKMatrix.CreateRotationDegrees(degrees).PostConcat(SKMatrix.CreateTranslation(x, y)));
        return path;
    }

    public static SKPath Star(float x, float y, float outer, float inner, int rays, float corner = 2, float turn = -90)
    {
        var p = new SKPoint[rays * 2];
        for (var i = 0; i < p.Length; i++)
        {
            // Outer and inner points alternate, 180 / rays degrees apart: 36 for five rays. As y
            // grows downwards, the default turn of -90 points the first ray up.
            var angle = (turn + i * 180f / rays) * MathF.PI / 180;
            var r = i % 2 == 0 ? outer : inner;
            p[i] = new(x + MathF.Cos(angle) * r, y + MathF.Sin(angle) * r);
        }

        return Poly(corner, p);
    }

    /// <summary>
    /// Works on a copy, so the given path can still be used where it was.
    /// </summary>
    public static SKPath Moved(this SKPath path, float dx, float dy)
    {
        var copy = new SKPath(path);
        copy.Offset(dx, dy);
        return copy;
    }

    /// <summary>
    /// Unlike Moved, this changes the given path itself and returns the same object.
    /// </summary>
    public static SKPath Turn(SKPath path, float degrees, float x, float y)
    {
        if (degrees != 0)
        {
            path.Transform(SKMatrix.CreateRotationDegrees(degrees, x, y));
        }

        return path;
    }

    public static SKPath Plus(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Union);
    public static SKPath Minus(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Difference);
    public static SKPath Within(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Intersect);

    public static SKPoint Between(SKPoint a, SKPoint b, float k) => new(a.X + (b.X - a.X) * k, a.Y + (b.Y - a.Y) * k);

    /// <summary>
    /// Points that coincide have no direction, so the start is returned instead of dividing by
    /// almost 0.
    /// </summary>
    static SKPoint Step(SKPoint from, SKPoint to, float length)
    {
        var whole = SKPoint.Distance(from, to);
        return whole < 0.001f ? from : Between(from, to, length / whole);
    }
}
