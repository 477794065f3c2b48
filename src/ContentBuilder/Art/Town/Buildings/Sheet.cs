namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// A roof face as a curved cloth: s runs 0..1 to the right along the eave, t 0..1 from the eave up to the ridge.
/// Length and slope are its rough size in pixels.
/// </summary>
public sealed record Sheet(Func<float, float, SKPoint> At, float Length, float Slope, Ramp Ramp)
{
    /// <summary>Extra light (+) or shade (-) across the face, for round roofs.</summary>
    public Func<float, float> Turn { get; init; } = _ => 0;

    public bool Shady { get; init; }

    public SKPath Outline(float from = 0)
    {
        const int steps = 16;
        var p = new List<SKPoint>();
        for (var i = 0; i <= steps; i++)
        {
            p.Add(At(i / (float)steps, from));
        }

        for (var i = 1; i <= steps; i++)
        {
            p.Add(At(1, from + (1 - from) * i / steps));
        }

        for (var i = steps - 1; i >= 0; i--)
        {
            p.Add(At(i / (float)steps, 1));
        }

        for (var i = steps - 1; i > 0; i--)
        {
            p.Add(At(0, from + (1 - from) * i / steps));
        }

        return Shape.Lines(true, [.. p]);
    }

    public SKPath Along(float t, float s0 = 0, float s1 = 1)
    {
        var p = new SKPoint[17];
        for (var i = 0; i < p.Length; i++)
        {
            p[i] = At(s0 + (s1 - s0) * i / 16f, t);
        }

        return Shape.Lines(false, p);
    }

    public SKPath Up(float s)
    {
        var p = new SKPoint[17];
        for (var i = 0; i < p.Length; i++)
        {
            p[i] = At(s, i / 16f);
        }

        return Shape.Lines(false, p);
    }
}
