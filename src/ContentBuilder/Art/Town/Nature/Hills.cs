/*
 * Draws one terrace of a hill as a ring of rock faces with a lid on top, and gives its footprint
 * and cast shadow to the ground. Draw first rolls an uneven outline, and the local Rim turns a
 * corner and a height into a point, which the faces, the turf fringe and the top all share. Faces
 * go first, then the fringe, then the top that covers its upper ends, and finally the tufts or
 * stains.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// One step of a hill: a table of rock with grass or bare stone on top. Hills are a few of them, each smaller and higher.
/// The radius is tiles, the heights pixels.
/// </summary>
public sealed record Terrace(float X, float Y, float Radius, float Low, float High) : Part
{
    public Ramp Rock { get; init; } = Palette.Stone.Toward(Palette.Soil, 0.3f);

    /// <summary>What grows on it; none leaves the stone bare.</summary>
    public Ramp? Turf { get; init; } = Palette.Grass;

    /// <summary>How much wider the foot is than the top.</summary>
    public float Slope { get; init; } = 0.16f;
    public int Corners { get; init; } = 15;
    public float Uneven { get; init; } = 0.14f;
    public int Seed { get; init; } = 1;

    /// <summary>
    /// The root of two turns a radius in tiles into the half width in pixels of that circle on the
    /// slanted ground; the half height is half of it.
    /// </summary>
    const float wide = Iso.HalfWidth * 1.4142f;

    public override void Draw(Art art)
    {
        using var here = art.At(Iso.At(X, Y));
        // The outline has its own dice, so it depends on Seed and not on what was drawn before.
        // Only the tufts take rolls from art.Dice.
        var dice = new Dice(Seed * 31 + 5);
        float[] turns = new float[Corners], reach = new float[Corners];
        for (var i = 0; i < Corners; i++)
        {
            (turns[i], reach[i]) = ((i + dice.Wobble(0.35f)) * MathF.Tau / Corners, 1 + dice.Wobble(Uneven));
        }

        // The corner index wraps, so i + 1 is valid for the last face. The radius grows from 1 at
        // High to 1 + Slope at Low, which needs High and Low to differ.
        SKPoint Rim(int i, float height, float grow = 1)
        {
            var k = i % Corners;
            float r = Radius * wide * reach[k] * grow * (1 + Slope * (1 - (height - Low) / (High - Low)));
            return new(MathF.Cos(turns[k]) * r, MathF.Sin(turns[k]) * r / 2 - height);
        }
        // Only the faces towards the viewer show; the left ones have the sun.
        foreach (var i in Enumerable.Range(0, Corners).OrderBy(i => Rim(i, Low).Y + Rim(i + 1, Low).Y))
        {
            SKPoint a = Rim(i, High), b = Rim(i + 1, High), c = Rim(i + 1, Low), d = Rim(i, Low);
            // Adding High twice takes the lift out of both rim points, leaving the direction of
            // the face as seen from the terrace's own middle.
            var turn = MathF.Atan2(a.Y + b.Y + 2 * High, a.X + b.X);
            if (MathF.Sin(turn) < -0.35f)
            {
                continue;
            }

            float side = MathF.Cos(turn);
            var ramp = side > 0.1f ? Rock.Shaded(Math.Min(0.75f, side)) : Rock;
            var face = Shape.Lines(true, a, b, c, d);
            art.Fill(face, a, d, ramp[0.22f - side * 0.12f + dice.Wobble(0.1f)], ramp[-0.28f - side * 0.1f]);
            art.Line(face, ramp[-0.6f].Alpha(0.35f), 0.9f);
            // A ledge or a crack on every other face.
            if (i % 2 == 0)
            {
                float k = dice.Between(0.3f, 0.6f), w = dice.Between(0.2f, 0.45f);
                SKPoint l = Shape.Between(a, d, k), r = Shape.Between(l, Shape.Between(b, c, k), w + 0.2f);
                art.Line(Shape.Lines(false, l, r), ramp[0.75f].Alpha(0.8f), 3);
                art.Line(Shape.Lines(false, new(l.X, l.Y + 2.6f), new(r.X, r.Y + 2.6f)), ramp[-0.7f].Alpha(0.5f), 2);
            }

            art.Line(Shape.Lines(false, b, Shape.Between(b, c, 0.8f)), ramp[0.6f].Alpha(0.5f), 1.6f);
        }

        var top = Shape.Smooth([.. Enumerable.Range(0, Corners).Select(i => Rim(i, High, 1.02f))], true);
        var turf = Turf ?? Rock.Tint(0.3f);
        if (Turf is not null)
        {
            // The turf hangs over the edge.
            for (var i = 0; i < Corners * 4; i++)
            {
                // Four leaves go on each side of the outline, at 0, 0.25, 0.5 and 0.75 of the way.
                // Those at the far edge are skipped.
                SKPoint a = Rim(i / 4, High), b = Rim(i / 4 + 1, High), p = Shape.Between(a, b, i % 4 / 4f);
                if (p.Y + High < -Radius * 12)
                {
                    continue;
                }

                art.Fill(Shape.Leaf(p.X, p.Y - 2, dice.Between(9, 16), 9, 90 + dice.Wobble(20)), turf[-0.45f - p.X / (Radius * wide) * 0.2f]);
            }
        }

        var b2 = top.TightBounds;
        art.Fill(top, new(b2.Left, b2.Top), new(b2.Right, b2.Bottom), turf[0.42f], turf[0.12f], turf[-0.12f]);
        art.Line(top, turf[0.7f].Alpha(0.45f), 1.4f);
        using (art.In(top))
        {
            // The count follows the area, so a radius of 2 gives 104. The square root below
            // spreads them evenly, where a plain roll would crowd the middle, and the clip trims
            // those beyond the uneven rim.
            for (var i = 0; i < Radius * Radius * 26; i++)
            {
                float a = dice.Between(0, MathF.Tau), r = MathF.Sqrt(dice.Next()) * Radius * wide;
                SKPoint p = new(MathF.Cos(a) * r, MathF.Sin(a) * r / 2 - High);
                if (Turf is not null)
                {
                    Foliage.Tuft(art, p.X, p.Y, turf.Tint(dice.Wobble(0.3f)), 8, 3);
                }
                else
                {
                    art.Fill(Shape.Ellipse(p.X, p.Y, 7, 2.6f), turf[dice.Pick(-0.35f, 0.4f)].Alpha(0.6f));
                }
            }
        }
    }

    public override (SKPath, SKPath) Ground(Sun sun)
    {
        // Only a terrace that stands on the ground marks it. Raised ones return empty paths, so
        // their height adds no shadow of its own.
        if (Low > 0)
        {
            return (new SKPath(), new SKPath());
        }

        var p = Iso.At(X, Y);
        var w = Radius * wide * (1 + Slope);
        return (Shape.Ellipse(p.X, p.Y, w, w / 2), sun.Cast(p, w * 0.96f, w * 0.8f, High));
    }
}
