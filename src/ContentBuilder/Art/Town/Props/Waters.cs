/*
 * Paints fountains, a pond, a lotus, a bridge, a boat and an anchor onto an Art from back to
 * front, so later calls cover earlier ones. Screen y grows downwards, hence heights are
 * subtracted. The still stonework (Fountain, Tiered) is kept apart from its water (FountainWater,
 * TieredWater, TieredJet), which takes a phase and repeats after one whole unit of it. The water
 * methods carry the stone's radii and heights as plain numbers of their own, so a change to one
 * side has to be carried over to the other.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Fountains, ponds and what floats on them; each has its middle at 0, 0. Phase moves the water.</summary>
public static class Waters
{
    /// <summary>
    /// The water ellipse lies 2.4 below the rim and one unit further in than the dark one, which
    /// leaves a shadowed lip. Keep r above 8.2, or the water's half height, (r - 7) / 2 - 0.6, is
    /// no longer positive; 24, the smallest basin here, gives 7.9.
    /// </summary>
    static void Basin(Art art, float r, float low, float high, Ramp stone)
    {
        Solids.Drum(art, r, low, high, stone);
        art.Fill(Shape.Ellipse(0, -high, r - 6, (r - 6) / 2), Palette.Stone[-0.7f]);
        art.Fill(Shape.Ellipse(0, -high + 2.4f, r - 7, (r - 7) / 2 - 0.6f), new(-r, -high), new(r, -high), Palette.Water[0.35f], Palette.Water[-0.05f]);
    }

    /// <summary>Water that falls all around from one basin into the next.</summary>
    static void Fall(Art art, float r, float from, float to, float phase)
    {
        for (var i = 0; i < 9; i++)
        {
            // Angles run from 8 to 172 degrees, so jets hang only on the near half of the rim. Two
            // falls per unit of phase keep the loop seamless, and 0.37 per jet staggers the drops.
            // Phase must not be negative, since % keeps the sign and dash would leave 0 to 1.
            float a = (8 + i * 20.5f) * MathF.PI / 180, x = MathF.Cos(a) * r, y = MathF.Sin(a) * r / 2, dash = (phase * 2 + i * 0.37f) % 1;
            // The jet lands at 1.3 times its starting radius, so the basin below must be wider
            // than that: 23 in FountainWater lands at 29.9, inside water of radius 47.
            var jet = Shape.Curve(x, y - from, x * 1.16f, y - from - 2, x * 1.26f, (y - from + y * 1.26f - to) / 2, x * 1.3f, y * 1.3f - to);
            art.Line(jet, Palette.Water[0.55f].Alpha(0.75f), 3.4f);
            art.Line(jet, SKColors.White.Alpha(0.75f), 1.3f);
            // Squaring dash makes the drop speed up: half way through its run it has fallen a
            // quarter of from - to.
            float dx = x * (1.1f + 0.2f * dash), dy = y - from + (from - to) * dash * dash;
            art.Fill(Shape.Circle(dx, dy, 1.9f), SKColors.White.Alpha(0.9f));
        }
    }

    static void Ripples(Art art, float r, float up, float phase)
    {
        foreach (var k in new[] { 0f, 0.5f })
        {
            // The rings stay half a run apart. At phase 0.25, t is 0.25 and 0.75, which gives
            // radii of 0.45r and 0.75r at alpha 0.525 and 0.175. A ring has faded to nothing by
            // the time it starts again small.
            var t = (phase + k) % 1;
            art.Line(Shape.Ellipse(0, -up + 2, r * (0.3f + 0.6f * t), r * (0.3f + 0.6f * t) / 2), SKColors.White.Alpha(0.7f * (1 - t)), 1.8f);
        }
    }

    public static void Fountain(Art art)
    {
        Solids.Drum(art, 60, 0, 5, Palette.Stone.Tint(0.1f));
        Basin(art, 54, 5, 21, Palette.Stone);
        // The column starts at 18, just under the water surface at 18.6, so its foot seems to
        // stand in the water.
        Solids.Drum(art, 8, 18, 44, Palette.Stone, 6);
        Basin(art, 24, 44, 51, Palette.Stone);
    }

    public static void FountainWater(Art art, float phase)
    {
        Ripples(art, 42, 20, phase);
        Fall(art, 23, 50, 20, phase);
        Jet(art, 50, 26, phase);
    }

    static void Jet(Art art, float up, float high, float phase)
    {
        for (var i = 0; i < 7; i++)
        {
            // Side cycles through -1, 0 and 1, so drops go left, straight up and right. The term
            // 4t(1 - t) is 0 at both ends and 1 at t = 0.5: with high at 26 a drop peaks 23.4
            // above up, then returns to it.
            float t = (phase + i / 7f) % 1, side = i % 3 - 1, x = side * 9 * t, y = -up - high * 4 * t * (1 - t) * 0.9f;
            art.Fill(Shape.Ellipse(x, y, 2.4f, 3.4f), SKColors.White.Alpha(0.9f));
        }

        art.Line(Shape.Lines(false, new(0, -up), new(0, -up - high * 0.8f)), Palette.Water[0.6f].Alpha(0.85f), 4);
        art.Line(Shape.Lines(false, new(-0.6f, -up), new(-0.6f, -up - high * 0.76f)), SKColors.White.Alpha(0.9f), 1.6f);
    }

    public static void Tiered(Art art, Ramp stone, Action<Art>? top)
    {
        Solids.Drum(art, 92, 0, 5, stone.Tint(0.1f));
        Basin(art, 84, 5, 23, stone);
        Solids.Drum(art, 13, 20, 50, stone, 10);
        Basin(art, 50, 48, 58, stone);
        Solids.Drum(art, 8, 56, 84, stone, 6);
        Basin(art, 26, 84, 92, stone);
        if (top is not null)
        {
            // The callback draws around its own 0, 0, which lands on the middle of the top basin's
            // rim. TieredJet starts its jet at the same 92.
            using (art.At(0, -92))
            {
                top(art);
            }
        }
    }

    public static void TieredWater(Art art, float phase)
    {
        Ripples(art, 70, 22, phase);
        Fall(art, 49, 57, 22, phase);
        Fall(art, 25, 91, 57, phase + 0.3f);
    }

    public static void TieredJet(Art art, float phase) { TieredWater(art, phase); Jet(art, 92, 30, phase); }

    public static void GoldSwans(Art art)
    {
        using (art.Cast(Palette.Gold)) using (art.At(0, 2, 0.8f))
        {
            Garden.Swan(art);
        }

        // Drawn after both scopes have ended, so the gold cast and the 0.8 scale don't touch it.
        art.Solid(Shape.Circle(-11, -48, 3), Palette.Red, 1, 0.7f);
    }

    /// <summary>A pond on the ground of width x depth tiles, its back corner at 0, 0.</summary>
    public static void Pond(Art art, int width, int depth)
    {
        using (art.In(Iso.Ground(0, 0)))
        {
            float w = width * 64, d = depth * 64;
            // Closed outline in flat ground units, 64 to a tile. A larger inset shrinks it, so the
            // fills below go from the outermost to the innermost and each leaves a band of the one
            // before.
            SKPath Shore(float inset) => Shape.Smooth(w * 0.5f, inset, w - inset - 6, inset + 8, w - inset, d * 0.5f, w - inset - 8, d - inset - 6, w * 0.46f, d - inset, inset + 6, d - inset - 9, inset, d * 0.48f, inset + 9, inset + 6);
            art.Fill(Shore(5), Palette.Grass[-0.5f].Alpha(0.7f), 1.5f);
            art.Fill(Shore(7), Palette.Soil[0]);
            art.Fill(Shore(13).Moved(0, 0), Hue.Mix(Palette.Water.Base, Palette.Foam, 0.5f));
            art.Fill(Shore(16), Hue.Mix(Palette.Water.Base, Palette.Foam, 0.2f));
            art.Fill(Shore(26), Palette.Water.Base, 3);
        }

        for (var i = 0; i < (width + depth) * 5; i++)
        {
            // Spreads the stones by equal angles on an ellipse 0.16 tiles inside the edges; a 3 by
            // 2 pond gets 25 of them, 14.4 degrees apart. Iso.At gives screen points, so this runs
            // outside the ground plane.
            float t = i / ((width + depth) * 5f) * MathF.Tau;
            var p = Iso.At(width / 2f + MathF.Cos(t) * (width / 2f - 0.16f), depth / 2f + MathF.Sin(t) * (depth / 2f - 0.16f));
            using (art.At(p))
            {
                new Rock(art.Dice.Between(6, 11)) { Moss = false }.Facets(art);
            }
        }

        foreach (var (x, y) in new[] { (0.35f, 0.4f), (0.62f, 0.6f), (0.5f, 0.28f) })
        {
            var p = Iso.At(width * x, depth * y);
            art.Line(Shape.Curve(p.X - 12, p.Y, p.X - 4, p.Y - 2, p.X + 4, p.Y + 1, p.X + 13, p.Y), Palette.Foam.Alpha(0.7f), 1.8f);
        }
    }

    public static void Lotus(Art art, float x, float y, float size, Ramp petal)
    {
        using var here = art.At(x, y, size);
        art.Fill(Shape.Ellipse(2, 3, 21, 10), Palette.Water.Deep.Alpha(0.45f), 1);
        art.Solid(Shape.Ellipse(0, 0, 20, 9.4f).Minus(Shape.Lines(true, new(0, 0), new(24, -5), new(24, 5))), Palette.Leaf.Tint(0.1f), 0.6f, 0.8f);
        // Listed in pairs from the outside in, so that the upright petal at -90 comes last and
        // lies on top; it is also the lightest, and the outermost pair the darkest.
        foreach (var turn in new[] { -165f, -15f, -140f, -40f, -115f, -65f, -90f })
        {
            art.Solid(Shape.Leaf(-2, -3, 15, 8.6f, turn), petal.Tint(turn == -90 ? 0.3f : MathF.Abs(turn + 90) > 60 ? -0.15f : 0.08f), 0.8f, 0.7f);
        }

        art.Fill(Shape.Ellipse(-2, -6, 3, 2), Palette.Gold[0.2f]);
    }

    /// <summary>A humped bridge along the lower right, three tiles long, over a little stream.</summary>
    public static void Bridge(Art art)
    {
        // Maps t from 0 to 1 onto 2.84 tiles along x, with a sine hump that is 0 at both ends and
        // 30 in the middle. Deck, posts and rails all go through it, so they bend together.
        SKPoint At(float t, float y, float up = 0) => Iso.At(-1.42f + 2.84f * t, y, 30 * MathF.Sin(t * MathF.PI) + up);
        SKPath Strip(float y0, float y1, float up0, float up1) => Shape.Lines(true, [.. Enumerable.Range(0, 21).Select(i => At(i / 20f, y0, up0)), .. Enumerable.Range(0, 21).Select(i => At(1 - i / 20f, y1, up1))]);
        void Side(float y)
        {
            var rail = Shape.Lines(false, [.. Enumerable.Range(0, 21).Select(i => At(i / 20f, y, 24))]);
            for (var i = 0; i <= 6; i++)
            {
                SKPoint a = At(i / 6f, y), b = At(i / 6f, y, 28);
                art.Line(Shape.Lines(false, a, b), Palette.Red[-0.8f], 5.6f);
                art.Line(Shape.Lines(false, new(a.X - 0.5f, a.Y), new(b.X - 0.5f, b.Y)), Palette.Red[0.15f], 3.4f);
            }

            art.Line(rail, Palette.Red[-0.8f], 5.4f);
            art.Line(rail.Moved(0, -0.8f), Palette.Red[0.3f], 3);
        }

        // The far railing goes first so the deck covers the feet of its posts; the near one goes
        // last, in front of the planks.
        Side(-0.38f);
        art.Solid(Strip(0.4f, 0.4f, 0, -9), Palette.DarkWood, 0.4f);
        art.Solid(Strip(-0.4f, 0.4f, 0, 0), Palette.Wood.Tint(0.12f), 0.4f);
        for (var i = 1; i < 26; i++)
        {
            art.Line(Shape.Lines(false, At(i / 26f, -0.4f), At(i / 26f, 0.4f)), Palette.Wood[-0.7f].Alpha(0.7f), 1.4f);
        }

        Side(0.38f);
    }

    /// <summary>A rowing boat drawn up to rest, full of cushions.</summary>
    public static void Rowboat(Art art)
    {
        SKPoint P(float x, float y, float up) => Iso.At(x, y, up);
        var hull = Shape.Smooth([P(-0.85f, 0, 20), P(-0.5f, 0.2f, 15), P(0, 0.26f, 14), P(0.55f, 0.2f, 15), P(0.8f, 0.04f, 18), P(0.6f, 0.1f, 2), P(0, 0.14f, 0), P(-0.55f, 0.1f, 2)], true);
        // Shares its near edge with the hull (the points at y 0.2, 0.26 and 0.2), so move those in
        // both lists or a gap opens along the rim.
        var inside = Shape.Smooth([P(-0.85f, 0, 20), P(-0.45f, -0.2f, 15), P(0, -0.26f, 14), P(0.55f, -0.2f, 15), P(0.8f, 0, 18), P(0.55f, 0.2f, 15), P(0, 0.26f, 14), P(-0.5f, 0.2f, 15)], true);
        art.Solid(hull, Palette.Sky);
        art.Solid(inside, Palette.Wood, 0.5f);
        art.Fill(Shape.Smooth([P(-0.68f, 0, 16), P(-0.4f, -0.14f, 12), P(0.5f, -0.14f, 12), P(0.66f, 0, 14), P(0.5f, 0.15f, 12), P(-0.4f, 0.15f, 12)], true), Palette.Wood[-0.7f]);
        foreach (var x in new[] { -0.24f, 0.3f })
        {
            Solids.Box(art, x - 0.07f, -0.2f, 0.14f, 0.4f, 12, 16, Palette.Wood.Tint(0.2f));
        }

        foreach (var (x, ramp) in new[] { (-0.24f, Palette.Red), (0.3f, Palette.Gold) })
        {
            var p = P(x, 0, 20);
            art.Solid(Shape.Ellipse(p.X, p.Y, 11, 6.4f), ramp, 0.9f);
        }

        art.Line(inside, Palette.White[0.1f], 2.6f);
        art.Line(Shape.Lines(false, P(-0.1f, -0.1f, 18), P(0.62f, 0.52f, 4)), Palette.Wood[-0.6f], 3.6f);
        art.Solid(Shape.Turn(Shape.Ellipse(P(0.66f, 0.56f, 3).X, P(0.66f, 0.56f, 3).Y, 9, 4.4f), 20, P(0.66f, 0.56f, 3).X, P(0.66f, 0.56f, 3).Y), Palette.Wood, 0.8f, 0.8f);
    }

    public static void OldAnchor(Art art)
    {
        foreach (var (x, y) in new[] { (-14f, 2f), (14f, 3f), (0f, 6f) })
        {
            using (art.At(x, y))
            {
                new Rock(9) { Moss = false }.Facets(art);
            }
        }

        using (art.At(-24, -56, 0.56f, -10))
        {
            Icon.Anchor(art);
        }

        // The same curve twice: the dark stroke is 1.8 wider than the light one, which leaves an
        // edge of 0.9 on either side.
        art.Line(Shape.Curve(2, -50, 16, -38, 6, -24, 22, -8, 26, 4), Palette.Straw[-0.8f], 5);
        art.Line(Shape.Curve(2, -50, 16, -38, 6, -24, 22, -8, 26, 4), Palette.Straw[0.1f], 3.2f);
    }
}
