/*
 * Builds the smooth paths from which the shapes of people are drawn. Closed and Open hand their
 * knots to Through, which makes one cubic for each segment and asks Tangent for the direction at
 * both of its ends. The other helpers make ovals or derive a new path from a given one, which they
 * leave unchanged so that it can be used again.
 */
using System.Numerics;

namespace Marrowby.ContentBuilder.People;

/// <summary>A point of a drawn outline: smooth, or a corner.</summary>
public readonly record struct Knot(float X, float Y, bool IsCorner = false)
{
    public Vector2 Point => new(X, Y);

    public static implicit operator Knot((float X, float Y) p) => new(p.X, p.Y);

    public static Knot Corner(float x, float y) => new(x, y, true);
}

/// <summary>Turns a few points into the smooth outline that a steady hand would draw through them.</summary>
public static class Curve
{
    /// <summary>
    /// Length of a cubic's handle as a part of its chord: a chord of 100 gives handles of 36.5.
    /// </summary>
    private const float Handle = 0.365f;

    public static SKPath Closed(params Knot[] knots) => Through(knots, true);

    public static SKPath Open(params Knot[] knots) => Through(knots, false);

    public static SKPath Oval(float x, float y, float radiusX, float radiusY, float degrees = 0)
    {
        using var builder = new SKPathBuilder();
        // Built around the origin so that the rotation turns the oval about its own middle; only
        // then is it moved to (x, y).
        builder.AddOval(new SKRect(-radiusX, -radiusY, radiusX, radiusY));
        var path = builder.Detach();
        path.Transform(SKMatrix.CreateRotationDegrees(degrees).PostConcat(SKMatrix.CreateTranslation(x, y)));
        return path;
    }

    public static SKPath Moved(this SKPath path, float x, float y)
    {
        var copy = new SKPath(path);
        copy.Transform(SKMatrix.CreateTranslation(x, y));
        return copy;
    }

    public static SKPath Mirrored(this SKPath path)
    {
        var copy = new SKPath(path);
        copy.Transform(SKMatrix.CreateScale(-1, 1));
        return copy;
    }

    /// <summary>The shape with a rim of some width around it.</summary>
    public static SKPath Wider(this SKPath path, float room)
    {
        // The stroke straddles the edge and half of it falls inside the shape, so a room of 3
        // needs a stroke of 6.
        using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = room * 2, StrokeJoin = SKStrokeJoin.Round };
        return path.Op(pen.GetFillPath(path)!, SKPathOp.Union);
    }

    /// <summary>Frayed along a height: triangles are missing from the lower edge.</summary>
    public static SKPath Torn(this SKPath path, float y, float size = 11)
    {
        // With size 11 the gaps sit 14.3 apart and cut 6.6, 12.1 and 17.6 above y in turn. Their
        // base lies at y + 9, so a shape that reaches lower gets holes instead of a ragged edge.
        var gaps = Enumerable.Range(0, 24).Select(i => (X: path.Bounds.Left + i * size * 1.3f, Deep: size * (i % 3 + 1.2f) / 2))
            .Select(gap => Closed(Knot.Corner(gap.X - size * 0.5f, y + 9), Knot.Corner(gap.X, y - gap.Deep),
                Knot.Corner(gap.X + size * 0.5f, y + 9)));
        return path.Op(Union([.. gaps]), SKPathOp.Difference);
    }

    /// <summary>
    /// Starts from a copy of the first path, so at least one is needed.
    /// </summary>
    public static SKPath Union(params SKPath[] paths) =>
        paths.Skip(1).Aggregate(new SKPath(paths[0]), (all, next) => all.Op(next, SKPathOp.Union));

    private static SKPath Through(Knot[] k, bool closed)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(k[0].X, k[0].Y);
        int last = closed ? k.Length : k.Length - 1;
        for (int i = 0; i < last; i++)
        {
            Vector2 from = k[i].Point, to = k[(i + 1) % k.Length].Point;
            float reach = Vector2.Distance(from, to) * Handle;
            Vector2 a = from + Tangent(k, i, closed, to - from) * reach;
            Vector2 b = to - Tangent(k, (i + 1) % k.Length, closed, to - from) * reach;
            path.CubicTo(a.X, a.Y, b.X, b.Y, to.X, to.Y);
        }

        if (closed)
        {
            path.Close();
        }

        return path.Detach();
    }

    /// <summary>The direction of the circle through a point and its two neighbours.</summary>
    private static Vector2 Tangent(Knot[] k, int i, bool closed, Vector2 chord)
    {
        // A corner takes the direction of the segment being drawn, so its two sides share no
        // tangent and the line breaks there.
        if (k[i].IsCorner || k.Length < 3)
        {
            return Vector2.Normalize(chord);
        }

        if (!closed && (i == 0 || i == k.Length - 1))
        {
            // The inner neighbour's tangent is mirrored about the chord: (0.8, 0.6) on a chord of
            // (1, 0) becomes (0.8, -0.6). With three or more knots that neighbour is not an end
            // itself, so the recursion stops there.
            return EndTangent(k, i == 0 ? 1 : i - 1, Vector2.Normalize(chord));
        }

        Vector2 before = k[i].Point - k[(i + k.Length - 1) % k.Length].Point;
        Vector2 after = k[(i + 1) % k.Length].Point - k[i].Point;
        // The shorter side weighs more: before (10, 0) and after (0, 20) give a ratio of 2 and the
        // sum (20, 10). Neighbouring knots must differ for this to have a direction.
        float ratio = after.Length() / before.Length();
        return Vector2.Normalize(before * ratio + after / ratio);
    }

    /// <summary>An open line ends in the arc that its last bend began.</summary>
    private static Vector2 EndTangent(Knot[] k, int next, Vector2 chord) =>
        k[next].IsCorner ? chord : -Vector2.Reflect(Tangent(k, next, false, chord), chord);
}
