namespace Marrowby.ContentBuilder.Town;

/// <summary>Shadows thrown on the ground, to the right and a little towards the viewer.</summary>
/// <param name="flipped">For a picture that will be drawn mirrored: its shadow falls to the left, so that it ends up on the right.</param>
public sealed class Sun(bool flipped = false)
{
    /// <summary>Where the shadow of a point falls, in screen pixels per pixel of height.</summary>
    readonly SKPoint reach = new(flipped ? -0.42f : 0.42f, 0.1f);

    /// <summary>The shadow of a body with these corners; heights in pixels.</summary>
    public SKPath Cast(params (float X, float Y, float Height)[] corners) =>
        Hull([.. corners.Select(c => Iso.At(c.X, c.Y)), .. corners.Select(c => Thrown(Iso.At(c.X, c.Y), c.Height))]);

    /// <summary>The shadow of a round thing: a foot of one size and a crown of another.</summary>
    public SKPath Cast(SKPoint foot, float footRadius, float crownRadius, float crownHeight)
    {
        var crown = Thrown(foot, crownHeight);
        var stem = Hull([.. Ring(foot, footRadius), .. Ring(crown, footRadius)]);
        return stem.Plus(Shape.Cloud(new Dice(3), crown.X, crown.Y, crownRadius, crownRadius * 0.5f, 11, 0.07f));
    }

    /// <summary>The shadow sprite of all these shapes: one even tone, darker where things touch the ground.</summary>
    public static void Paint(Art art, IEnumerable<SKPath> shadows, IEnumerable<SKPath> feet)
    {
        using var all = new SKPathBuilder();
        foreach (var shadow in shadows)
        {
            all.AddPath(shadow, SKPathAddMode.Append);
        }

        art.Fill(all.Detach().Simplify(), Palette.Shadow.Alpha(0.27f), 2);
        foreach (var foot in feet)
        {
            art.Line(foot, Palette.Shadow.Alpha(0.26f), 9, 3);
        }
    }

    SKPoint Thrown(SKPoint foot, float height) => new(foot.X + reach.X * height, foot.Y + reach.Y * height);

    static IEnumerable<SKPoint> Ring(SKPoint c, float r) =>
        Enumerable.Range(0, 16).Select(i => new SKPoint(c.X + r * MathF.Cos(i * MathF.Tau / 16), c.Y + r * 0.5f * MathF.Sin(i * MathF.Tau / 16)));

    static SKPath Hull(SKPoint[] points)
    {
        var p = points.OrderBy(q => q.X).ThenBy(q => q.Y).ToArray();
        var hull = new List<SKPoint>();
        foreach (var pass in new[] { p, p.Reverse().ToArray() })
        {
            var start = hull.Count;
            foreach (var q in pass)
            {
                while (hull.Count >= start + 2 && Cross(hull[^2], hull[^1], q) <= 0)
                {
                    hull.RemoveAt(hull.Count - 1);
                }

                hull.Add(q);
            }

            hull.RemoveAt(hull.Count - 1);
        }

        return Shape.Lines(true, [.. hull]);
    }

    static float Cross(SKPoint o, SKPoint a, SKPoint b) => (a.X - o.X) * (b.Y - o.Y) - (a.Y - o.Y) * (b.X - o.X);
}
