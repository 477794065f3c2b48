namespace Marrowby.ContentBuilder.People;

/// <summary>A tuft of hair that grows from its first knot and runs out at its last.</summary>
public sealed record Tuft(float Width, params Knot[] Way)
{
    private readonly SKPath way = Curve.Open(Way);

    public SKPath Shape() => Stroke.Along(way, t => Width * Fullness(t));

    /// <summary>As it is seen from the other side of the head, and a little higher than there.</summary>
    public Tuft Turned(float up = 0) => new(Width, [.. Way.Select(knot => knot with { X = -knot.X, Y = knot.Y - up })]);

    /// <summary>A fine strand between two parts of the length; aside -1 and 1 are the edges of the tuft.</summary>
    public SKPath Strand(float from, float to, float aside, float width) => Stroke.Part(way, from, to,
        t => width * MathF.Sin(MathF.PI * Math.Clamp((t - from) / (to - from), 0.03f, 0.97f)), t => aside * Width * Fullness(t) / 2);

    private static float Fullness(float t) =>
        MathF.Pow(MathF.Sin(MathF.PI / 2 * Math.Min(1, 0.08f + t * 1.9f)), 0.8f) * MathF.Pow(Math.Max(0, 1 - t * t * t), 0.62f);
}
