/*
 * Paints woodland and mountain pieces onto an Art, from the ground up and from back to front, so
 * the order of calls decides what hides what. Heights are negative y, measured from the foot.
 * Openings in a hillside are drawn through a skewed plane, while free-standing pieces use plain
 * screen coordinates. Toadstool and Palm scale around their foot, and Signpost hands part of its
 * picture to a callback.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What stands in the woods and at the foot of the rocks; each with its foot at 0, 0.</summary>
public static class Wild
{
    public static void Toadstool(Art art, Ramp cap, float size = 1)
    {
        // Stays in force until the method returns, so stem, cap and spots all scale together
        // around the foot.
        using var here = art.At(0, 0, size);
        art.Solid(Shape.Smooth(-5, -14, 5, -14, 6, -3, 9, 2, 0, 4, -9, 2, -6, -3), Palette.Cream);
        art.Solid(Shape.Smooth(-17, -12, -13, -23, 0, -29, 13, -23, 17, -12, 0, -8), cap);
        foreach (var (x, y, r) in new[] { (-7f, -20f, 3f), (3f, -24f, 2.6f), (9f, -16f, 2.8f), (-1f, -14f, 2.2f) })
        {
            art.Fill(Shape.Ellipse(x, y, r, r * 0.8f), Palette.Cream[0.4f]);
        }
    }

    /// <summary>A hole in the hill, framed by stones; it looks to the lower left.</summary>
    public static void CaveMouth(Art art)
    {
        // Adds 0.22 of x to y: uprights stay upright while the right side sinks, by about 6 units
        // at x = 28. The plane lasts to the end of the method, so stones and opening lean alike.
        using var plane = art.In(new SKMatrix(1, 0, 0, 0.22f, 1, 0, 0, 0, 1));
        foreach (var (x, y, r) in new[] { (-27f, -8f, 11f), (-28f, -27f, 10f), (-18f, -44f, 11f), (0f, -50f, 12f), (18f, -44f, 11f), (28f, -27f, 10f), (27f, -8f, 11f) })
        {
            // The tint falls from about +0.17 on the far left to -0.17 on the far right, so light
            // seems to come from the left.
            art.Solid(Shape.Blob(art.Dice, x, y, r, r * 0.92f, 0.1f, 7), Palette.Stone.Tint(-x * 0.006f), 0.9f, 0.9f);
        }

        // Painted over the ring of stones, which hides their inner halves and leaves a ragged
        // frame.
        var mouth = Window.Arch(-21, -42, 21, 4, true);
        art.Fill(mouth, new(0, -42), new(0, 6), Hue.Shade(Palette.Ink, 1.5f), Hue.Mix(Palette.Ink, Palette.Soil.Deep, 0.6f));
        foreach (var (x, y) in new[] { (-8f, -18f), (4f, -18f) })
        {
            art.Fill(Shape.Ellipse(x, y, 2.6f, 3.2f), Palette.Gold[0.3f]);
        }
    }

    /// <summary>Timbers that hold the mountain up; the way in looks to the lower left.</summary>
    public static void MineGate(Art art)
    {
        // Only the dark opening and its glow use this plane. The timbers below are in screen
        // coordinates and follow the same slope of 0.5 by hand, so a new slope has to be worked
        // into their numbers too.
        using (art.In(new SKMatrix(1, 0, 0, 0.5f, 1, 0, 0, 0, 1)))
        {
            art.Fill(Window.Arch(-30, -66, 30, 4, true), new(0, -66), new(0, 4), Hue.Shade(Palette.Ink, 1.7f), Hue.Mix(Palette.Ink, Palette.Soil.Deep, 0.5f));
            art.Fill(Shape.Ellipse(0, -30, 22, 20), Palette.Gold[0].Alpha(0.16f), 8);
        }

        foreach (var side in new[] { -1, 1 })
        {
            // The foot at (32, 16) on the right and (-32, -16) on the left keeps to the 0.5 slope.
            // Multiplying by 0.92 leans the tops inwards: the right post ends near (29.4, -51.3),
            // under the crossbeam, which is painted later and covers the joint.
            var foot = new SKPoint(side * 32, side * 16);
            art.Line(Shape.Lines(false, new(foot.X, foot.Y + 2), new(foot.X * 0.92f, foot.Y * 0.92f - 66)), Palette.Wood[-0.9f], 12);
            art.Line(Shape.Lines(false, new(foot.X - 0.6f, foot.Y + 2), new(foot.X * 0.92f - 0.6f, foot.Y * 0.92f - 66)), Palette.Wood[0.1f], 8.6f);
        }

        art.Line(Shape.Lines(false, new(-42, -88), new(42, -46)), Palette.Wood[-0.9f], 15);
        art.Line(Shape.Lines(false, new(-42, -89), new(42, -47)), Palette.Wood[0.2f], 11);
        art.Line(Shape.Lines(false, new(-41, -93), new(41, -51)), Palette.Wood[0.6f], 2);
        art.Line(Shape.Lines(false, new(0, -62), new(0, -52)), Palette.Iron[-0.5f], 2);
        // The soft halo comes before the lamp body so that it shines from behind it.
        art.Fill(Shape.Circle(0, -44, 17), Palette.Gold[0.6f].Alpha(0.35f), 6);
        art.Solid(Shape.Box(-6, -53, 6, -38, 3), Palette.Gold.Tint(0.4f), 0.7f, 0.9f);
        art.Solid(Shape.Poly(1.5f, -8, -52, 8, -52, 0, -60), Palette.Iron, 0.7f, 0.9f);
    }

    public static void Crystals(Art art, Ramp gem)
    {
        // The two small, leaning crystals come first and the tall one last, in front of them.
        foreach (var (x, y, size, turn) in new[] { (-10f, -2f, 0.62f, -22f), (11f, -1f, 0.6f, 24f), (0f, 0f, 1f, 3f) })
        {
            using (art.At(x, y, size, turn))
            {
                var whole = Shape.Poly(1.6f, 0, -46, 9, -36, 9, 0, 0, 4, -9, 0, -9, -36);
                art.Fill(whole, gem[0.05f]);
                // The light left face stops at x = -3 and the dark right one starts at 3.4, so a
                // strip of the base colour remains as the front face.
                art.Fill(Shape.Lines(true, new(0, -45), new(-8.4f, -36), new(-8.4f, -1), new(-3, 1), new(-3, -34)), gem[0.7f]);
                art.Fill(Shape.Lines(true, new(0, -45), new(8.4f, -36), new(8.4f, -1), new(3.4f, 1), new(3.4f, -34)), gem[-0.5f]);
                art.Line(whole, gem[-1].Alpha(0.8f), 1.2f);
            }
        }

        // The stones go on after the crystals to cover the places where they meet the ground.
        art.Solid(Shape.Ellipse(-7, 2, 8, 4.6f), Palette.Stone, 0.9f, 0.8f);
        art.Solid(Shape.Ellipse(8, 3, 7, 4), Palette.Stone.Tint(-0.1f), 0.9f, 0.8f);
    }

    /// <summary>A box tree cut into balls.</summary>
    public static void Topiary(Art art)
    {
        Solids.Drum(art, 9, 0, 11, Palette.White, 11);
        art.Line(Shape.Lines(false, new(0, -10), new(0, -40)), Palette.Wood[-0.5f], 4);
        Foliage.Clump(art, 0, -24, 14, 12, Palette.Leaf);
        Foliage.Clump(art, 0, -44, 10, 9, Palette.Leaf, 0.08f);
    }

    /// <summary>A post with a picture board on it.</summary>
    public static void Signpost(Art art, Action<Art> icon)
    {
        art.Line(Shape.Lines(false, new(0, 2), new(0, -34)), Palette.Wood[-0.8f], 7);
        art.Line(Shape.Lines(false, new(-0.8f, 2), new(-0.8f, -34)), Palette.Wood[0.2f], 4);
        art.Solid(Shape.Poly(4, -22, -58, 22, -60, 23, -27, -21, -25), Palette.Wood);
        art.Fill(Shape.Poly(3, -18, -54, 18, -56, 19, -31, -17, -29), Palette.Cream[0]);
        // Scales a drawing Icon.Size units wide to 28, so that it spans x from -14 to 14 on the
        // board. The callback is called without a check, so it has to be given.
        using (art.At(-14, -57, 28 / Icon.Size))
        {
            icon(art);
        }

        Foliage.Tuft(art, -4, 3, Palette.Grass, 9);
    }

    /// <summary>A palm leaning to the left.</summary>
    public static void Palm(Art art, float size = 1, bool nuts = true)
    {
        using var here = art.At(0, 0, size);
        var trunk = Palette.Wood.Toward(Palette.Straw, 0.25f);
        // The trunk's middle line. Height grows evenly with t but the shift to the left with its
        // square, so the palm starts upright and bends more towards the crown at (-26, -112).
        SKPoint At(float t) => new(-26 * t * t, -112 * t);
        for (var i = 0; i < 10; i++)
        {
            // Each piece reaches 0.15 of a step into the next, which closes the gaps that the bend
            // would open. Half widths shrink from 8.5 at the foot to 5.44 at the last piece.
            SKPoint a = At(i / 10f), b = At((i + 1.15f) / 10);
            float w = 8.5f - i * 0.34f;
            art.Solid(Shape.Smooth(a.X - w, a.Y, a.X + w, a.Y, b.X + w * 1.1f, b.Y, b.X - w * 1.1f, b.Y), trunk.Tint(i % 2 * 0.1f), 0.9f, 0.8f);
        }

        var top = At(1);
        foreach (var (turn, length, tone) in new[] { (-150f, 58f, -0.4f), (-30f, 58f, -0.45f), (-90f, 44f, -0.3f), (170f, 66f, -0.05f), (12f, 64f, -0.2f), (-118f, 60f, 0.12f), (-62f, 58f, 0f), (142f, 50f, 0.1f), (38f, 48f, -0.05f) })
        {
            float a = turn * MathF.PI / 180;
            // A straight ray, flattened to 0.62 in height, plus a droop that grows with the square
            // of t. For turn -90 and length 44 the rib is 6.1 above the crown at t = 0.5, yet its
            // tip ends 2.7 below it.
            SKPoint Rib(float t) => new(top.X + MathF.Cos(a) * length * t, top.Y + MathF.Sin(a) * length * 0.62f * t + 30 * t * t);
            var edge = new List<SKPoint>();
            for (var i = 0; i <= 7; i++)
            {
                var p = Rib(i / 7f);
                // The sine is 0 at both ends, so upper and lower edge meet at the crown and at the
                // tip. This pass goes outwards along the smooth upper edge; the next comes back
                // along the lower one, where depths of 11 and 5 take turns to make a ragged
                // fringe.
                edge.Add(new(p.X, p.Y - 8 * MathF.Sin(i / 7f * MathF.PI)));
            }

            for (var i = 7; i >= 0; i--)
            {
                var p = Rib(i / 7f);
                edge.Add(new(p.X, p.Y + (i % 2 == 0 ? 11 : 5) * MathF.Sin(i / 7f * MathF.PI)));
            }

            art.Solid(Shape.Poly(2, [.. edge]), Palette.Leaf.Tint(tone * 0.8f), 0.7f, 0.9f);
            art.Line(Shape.Smooth([.. Enumerable.Range(0, 6).Select(i => Rib(i / 6f))], false), Palette.Leaf[tone + 0.6f].Alpha(0.8f), 1.8f);
        }

        if (nuts)
        {
            foreach (var (x, y) in new[] { (-6f, 6f), (6f, 7f), (0f, 12f) })
            {
                art.Solid(Shape.Circle(top.X + x, top.Y + y, 6.4f), Palette.DarkWood.Tint(0.1f), 1, 0.9f);
            }
        }
    }
}
