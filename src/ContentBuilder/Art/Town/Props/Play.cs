/*
 * Paints the toys of the playground from simple solids, filled shapes and strokes, back to front
 * and without shared state.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Toys as large as children like them; each with its foot at 0, 0.</summary>
public static class Play
{
    public static void Sandpit(Art art)
    {
        const float r = 0.34f;
        Solids.Box(art, -r, -r, 2 * r, 2 * r, 0, 7, Palette.Wood);
        // The sand lies at height 7, level with the top of the box, and 0.05 inside its edge,
        // which leaves a wooden rim showing.
        var sand = Shape.Lines(true, Iso.At(-r + 0.05f, -r + 0.05f, 7), Iso.At(r - 0.05f, -r + 0.05f, 7), Iso.At(r - 0.05f, r - 0.05f, 7), Iso.At(-r + 0.05f, r - 0.05f, 7));
        art.Fill(sand, Palette.Path[0.35f]);
        art.Line(sand, Palette.Path[-0.6f].Alpha(0.7f), 2);
        art.Solid(Shape.Smooth(-12, -7, -9, -17, -3, -19, 3, -7), Palette.Path, 1, 0.8f);
        art.Solid(Shape.Poly(1.5f, 9, -14, 18, -14, 16.5f, -5, 10.5f, -5), Palette.Red, 0.9f, 0.9f);
        art.Line(Shape.Curve(9.5f, -14, 13.5f, -20, 17.5f, -14), Palette.Red[-0.6f], 1.4f);
        art.Line(Shape.Lines(false, new(-18, -2), new(-24, -12)), Palette.Sky[-0.2f], 2.4f);
    }

    public static void RockingHorse(Art art)
    {
        art.Line(Shape.Curve(-22, -8, -10, 2, 8, 2, 22, -8), Palette.Red[-0.8f], 5.4f);
        art.Line(Shape.Curve(-22, -9, -10, 1, 8, 1, 22, -9), Palette.Red[0.2f], 3);
        // The legs start at -16, inside the body, and are drawn before it so that their upper ends
        // vanish behind it.
        foreach (var (x, foot) in new[] { (-9f, -14f), (9f, 13f) })
        {
            art.Line(Shape.Lines(false, new(x, -16), new(foot, -2)), Palette.Wood[-0.3f], 5);
        }

        art.Solid(Shape.Smooth(-13, -26, 0, -24, 13, -28, 15, -17, 0, -13, -12, -16), Palette.Wood);
        art.Solid(Shape.Smooth(-12, -22, -16, -34, -22, -38, -27, -32, -22, -27, -17, -28, -8, -15), Palette.Wood.Tint(0.1f));
        art.Line(Shape.Curve(-15, -39, -10, -34, -7, -25), Palette.Cream[-0.2f], 5);
        art.Line(Shape.Curve(14, -27, 21, -25, 20, -15), Palette.Cream[-0.2f], 5);
        art.Solid(Shape.Smooth(-5, -27, 6, -28, 8, -19, -5, -18), Palette.Sky, 0.8f, 0.8f);
        art.Fill(Shape.Circle(-21, -33.4f, 1.5f), Palette.Ink);
    }

    public static void Blocks(Art art)
    {
        Solids.Box(art, -0.16f, -0.02f, 0.16f, 0.16f, 0, 11, Palette.Red);
        Solids.Box(art, 0.04f, -0.04f, 0.16f, 0.16f, 0, 11, Palette.Sky);
        // This block rests at 11, the height of the two below. It reaches from x -0.06 to 0.09 and
        // so bridges the gap between them, from 0 to 0.04; it has to come last.
        Solids.Box(art, -0.06f, -0.04f, 0.15f, 0.15f, 11, 21, Palette.Gold);
    }

    /// <summary>A slide running down to the lower left.</summary>
    public static void Slide(Art art, Ramp colour)
    {
        foreach (var (x, y) in new[] { (-0.12f, -0.42f), (0.12f, -0.42f) })
        {
            var p = Iso.At(x, y);
            art.Line(Shape.Lines(false, p, new(p.X, p.Y - 58)), Palette.Wood[-0.8f], 5);
            art.Line(Shape.Lines(false, p, new(p.X, p.Y - 58)), Palette.Wood[0.2f], 2.8f);
        }

        // Four rungs at heights 9, 18, 27 and 36, between the posts and below the start of the
        // chute at 48.
        for (var i = 1; i < 5; i++)
        {
            art.Line(Shape.Lines(false, Iso.At(-0.12f, -0.42f, i * 9), Iso.At(0.12f, -0.42f, i * 9)), Palette.Wood[0], 2.6f);
        }

        // Here t runs from the top to the foot of the chute. The height drops from 48 at t = 0
        // through 23.25 at 0.5 to 4 at 1; a straight chute would be at 26 halfway, so this one is
        // slightly hollow.
        SKPoint At(float x, float t) => Iso.At(x, -0.38f + 0.92f * t, 44 * (1 - t) * (1 - t * 0.25f) + 4);
        // Goes down the left edge and back up the right one; with both edges in the same direction
        // the outline would cross itself.
        SKPath Strip(float left, float right) => Shape.Lines(true, [.. Enumerable.Range(0, 9).Select(i => At(left, i / 8f)), .. Enumerable.Range(0, 9).Select(i => At(right, 1 - i / 8f))]);
        art.Solid(Strip(-0.15f, 0.15f), colour, 0.5f);
        art.Fill(Strip(-0.09f, 0.09f), colour[0.55f]);
        foreach (var side in new[] { -0.15f, 0.15f })
        {
            // The rails follow the chute's edges 3 higher, so they stand up as sides. The left one
            // is light and the right one dark.
            art.Line(Shape.Smooth([.. Enumerable.Range(0, 9).Select(i => { var p = At(side, i / 8f); return new SKPoint(p.X, p.Y - 3); })], false), colour[side > 0 ? -0.5f : 0.2f], 3.4f);
        }
    }
}
