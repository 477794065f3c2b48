namespace Marrowby.ContentBuilder.People;

/// <summary>Outlines of lines whose width changes along the way.</summary>
public static class Stroke
{
    /// <summary>Thin at both ends, full in the middle.</summary>
    public static SKPath Swelling(float width, params Knot[] through) =>
        Along(Curve.Open(through), t => width * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(t, 0.02f, 0.98f)), 0.7f));

    /// <summary>Full at the first point, running out at the last.</summary>
    public static SKPath Tapering(float width, params Knot[] through) =>
        Along(Curve.Open(through), t => width * MathF.Sqrt(Math.Max(0.01f, 1 - t)));

    public static SKPath Along(SKPath centre, Func<float, float> widthAt) => Part(centre, 0, 1, widthAt, _ => 0);

    /// <summary>The stretch of a line between two parts of its length, moved sideways by <paramref name="asideAt"/>.</summary>
    public static SKPath Part(SKPath centre, float from, float to, Func<float, float> widthAt, Func<float, float> asideAt)
    {
        using var measure = new SKPathMeasure(centre);
        int steps = Math.Max(8, (int)(measure.Length * (to - from) / 2));
        var left = new SKPoint[steps + 1];
        var right = new SKPoint[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float t = from + (to - from) * i / steps, half = widthAt(t) / 2, aside = asideAt(t);
            measure.GetPositionAndTangent(measure.Length * t, out var p, out var d);
            left[i] = new(p.X - d.Y * (aside + half), p.Y + d.X * (aside + half));
            right[steps - i] = new(p.X - d.Y * (aside - half), p.Y + d.X * (aside - half));
        }

        using var outline = new SKPathBuilder();
        outline.AddPoly([.. left, .. right]);
        return outline.Detach();
    }
}
