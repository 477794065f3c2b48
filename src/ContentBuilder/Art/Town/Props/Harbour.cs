/*
 * Draws waterside props and airborne ones onto the given Art, each method on its own and with its
 * origin at 0, 0. Drawing units have negative y upwards, while Jetty places its parts in tiles
 * through Iso.At. Parts are painted from back to front, so moving a call changes what hides what.
 * Where a pattern must stop at an outline, the outline is drawn first and then used as a clip
 * inside a using block, which has to close before the next part is painted.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Things by the water and in the air.</summary>
public static class Harbour
{
    /// <summary>A jetty running to the lower left from 0, 0, level with the bank.</summary>
    public static void Jetty(Art art, float length = 2.4f)
    {
        // Piles stand halfway along and near the end, at 1.2 and 2.32 for the default length. They
        // come before the deck, which covers the parts behind it.
        foreach (var y in new[] { length * 0.5f, length - 0.08f })
        {
            foreach (var x in new[] { 0.04f, 0.66f })
            {
                using (art.At(Iso.At(x + 0.05f, y)))
                {
                    Solids.Drum(art, 4.5f, -17, 12, Palette.DarkWood);
                }
            }
        }

        Solids.Box(art, 0, 0, 0.75f, length, -3, 3, Palette.Wood);
        // Six seams to a tile: a length of 2.4 gives i from 0 to 14, the last at 2.33. For a whole
        // length such as 2 the loop stops at 11, so no seam falls on the end edge.
        for (var i = 0; i < length * 6; i++)
        {
            var y = i / 6f;
            art.Line(Shape.Lines(false, Iso.At(0, y, 3), Iso.At(0.75f, y, 3)), Palette.Wood[-0.7f].Alpha(0.8f), 1.4f);
        }

        // This post and the next repeat the x and y of the outer piles, now on top of the deck, so
        // that they stand up through it.
        using (art.At(Iso.At(0.71f, length - 0.08f)))
        {
            Solids.Drum(art, 4.5f, 0, 14, Palette.DarkWood);
        }

        using (art.At(Iso.At(0.09f, length - 0.08f)))
        {
            Solids.Drum(art, 4.5f, 0, 14, Palette.DarkWood);
        }
    }

    /// <summary>A small trader under sail, bow to the left; its waterline is at 0.</summary>
    public static void Boat(Art art, Ramp stripe)
    {
        var hull = Palette.Wood;
        art.Line(Shape.Lines(false, new(4, -24), new(4, -112)), hull[-0.8f], 6);
        // Narrower and 0.6 further left than the dark stroke, so more of the dark shows on the
        // right as shade.
        art.Line(Shape.Lines(false, new(3.4f, -24), new(3.4f, -111)), hull[0.1f], 3.4f);
        var sail = Shape.Smooth(8, -104, 40, -84, 52, -50, 46, -34, 8, -32);
        art.Solid(sail, Palette.Cream);
        // The bands run from 0 to 60, wider than the sail, and the clip trims them to its edge.
        using (art.In(sail))
        {
            foreach (var y in new[] { -88f, -58f })
            {
                art.Fill(Shape.Smooth(0, y, 30, y + 4, 60, y + 14, 60, y + 28, 30, y + 18, 0, y + 14), stripe[0].Alpha(0.92f));
            }
        }

        art.Solid(Shape.Smooth(0, -98, -20, -66, -42, -36, -18, -34, 0, -38), Palette.Cream.Tint(-0.12f));
        art.Solid(Shape.Poly(1, 5, -112, 24, -107, 5, -101), stripe, 0.8f);
        var body = Shape.Smooth(-56, -32, -30, -24, 0, -22, 34, -25, 52, -34, 46, -8, 34, 2, -30, 2, -46, -12);
        art.Solid(body, hull);
        using (art.In(body))
        {
            art.Line(Shape.Curve(-60, -19, 0, -10, 56, -21), hull[-0.75f], 1.6f);
            art.Fill(Shape.Smooth(-60, -8, 0, -1, 56, -9, 50, 8, -50, 8), stripe[-0.1f]);
        }

        // Follows the first five points of the hull outline, so a change to the hull's upper edge
        // must be made here and in the next line as well.
        art.Line(Shape.Curve(-56, -32, -30, -24, 0, -22, 34, -25, 52, -34), hull[-0.9f], 5.4f);
        art.Line(Shape.Curve(-56, -33, -30, -25, 0, -23, 34, -26, 52, -35), hull[0.4f], 3);
    }

    /// <summary>The wash around a hull or a pile; belongs on the floor layer.</summary>
    public static void Wash(Art art, float radius)
    {
        art.Fill(Shape.Ellipse(4, 3, radius * 1.05f, radius * 0.3f), Palette.Water.Deep.Alpha(0.45f), 2);
        // Only the width follows the radius; the dip stays at 8, so a small wash looks rounder
        // than a large one.
        art.Line(Shape.Curve(-radius, -1, -radius * 0.5f, 6, 0, 8, radius * 0.5f, 6, radius, -1), Palette.Foam.Alpha(0.9f), 2.6f);
        art.Line(Shape.Curve(-radius * 0.8f, 9, -radius * 0.2f, 14, radius * 0.5f, 13), Palette.Foam.Alpha(0.6f), 1.8f);
    }

    public static void Reeds(Art art)
    {
        for (var i = 0; i < 8; i++)
        {
            // Spreads the blades from -14 to 14 and leans them outwards: the first has a lean of
            // -6.3, which turns its leaf to about -109 degrees, where -90 is straight up.
            float x = (i - 3.5f) * 4 + art.Dice.Wobble(2), h = art.Dice.Between(24, 40), lean = (i - 3.5f) * 1.8f;
            art.Fill(Shape.Leaf(x, 2, h, 5, -90 + lean * 3), Palette.Leaf[art.Dice.Between(-0.4f, 0.2f)]);
            // Only blades 1, 4 and 7 go on to get a stalk and a brown head, which reaches 13 above
            // the leaf height.
            if (i % 3 != 1)
            {
                continue;
            }

            art.Line(Shape.Curve(x, 0, x + lean * 0.4f, -h * 0.6f, x + lean, -h - 8), Palette.Leaf[-0.7f], 1.8f);
            art.Line(Shape.Lines(false, new(x + lean, -h - 4), new(x + lean, -h - 13)), Palette.DarkWood[0], 5.4f);
        }
    }

    public static void Lilies(Art art)
    {
        foreach (var (x, y, r) in new[] { (-14f, 0f, 12f), (8f, -6f, 10f), (12f, 7f, 13f) })
        {
            art.Fill(Shape.Ellipse(x + 2, y + 2, r, r * 0.5f), Palette.Water.Deep.Alpha(0.5f), 0.8f);
            // Cuts a wedge from the pad with its point at the centre. It reaches 1.2 r, past the
            // rim, so the notch is open at the edge.
            art.Solid(Shape.Ellipse(x, y, r, r * 0.5f).Minus(Shape.Lines(true, new(x, y), new(x + r * 1.2f, y - r * 0.25f), new(x + r * 1.2f, y + r * 0.25f))), Palette.Leaf.Tint(0.1f), 0.6f, 0.8f);
        }

        Foliage.Flower(art, -13, -4, 8, Palette.Blossom, 6);
    }

    /// <summary>A balloon with its basket at 0, 0.</summary>
    public static void Balloon(Art art, Ramp a, Ramp b)
    {
        const float r = 62, top = -150;
        foreach (var x in new[] { -11f, 11f })
        {
            art.Line(Shape.Lines(false, new(x, -24), new(x * 2.2f, -66)), Palette.Wood[-0.7f], 2);
        }

        var skin = Shape.Smooth(0, top - r * 0.62f, r * 0.72f, top - r * 0.36f, r, top + r * 0.22f, r * 0.7f, top + r * 0.9f, 20, -60, -20, -60, -r * 0.7f, top + r * 0.9f, -r, top + r * 0.22f, -r * 0.72f, top - r * 0.36f);
        art.Solid(skin, a);
        using (art.In(skin))
        {
            foreach (var k in new[] { -0.72f, 0, 0.72f })
            {
                // Outer stripes are narrower, as on a round body: 0.2 for the middle one, about
                // 0.135 for those at 0.72.
                float w = 0.2f * (1 - Math.Abs(k) * 0.45f);
                // The stripe runs down to -52, below the skin's end at -60, and relies on the clip
                // to cut it off.
                var gore = Shape.Smooth(0, top - r * 0.8f, r * (k + w) * 1.05f, top + r * 0.2f, (k + w) * 26, -52, (k - w) * 26, -52, r * (k - w) * 1.05f, top + r * 0.2f);
                art.Fill(gore, new(-r, top), new(r, top + r), b[0.3f], b[0], b[-0.35f]);
            }

            art.Fill(Shape.Ellipse(-r * 0.42f, top - r * 0.1f, r * 0.2f, r * 0.36f, 24), SKColors.White.Alpha(0.4f), 3);
            // Taking away a copy moved up and left leaves a crescent at the lower right, which
            // serves as shade.
            art.Fill(skin.Minus(skin.Moved(-14, -12)), Palette.Shadow.Alpha(0.2f), 4);
        }

        for (var i = -2; i <= 2; i++)
        {
            // Testing for 0 also works for negative steps, since -1 % 2 is -1 in C#; so -2, 0 and
            // 2 take b, the others a.
            art.Solid(Shape.Ellipse(i * 9f, -62 + Math.Abs(i), 5.4f, 6.5f), i % 2 == 0 ? b : a, 0.6f, 0.8f);
        }

        art.Solid(Shape.Poly(4, -15, -26, 15, -26, 12, 0, -12, 0), Palette.Straw.Toward(Palette.Wood, 0.35f));
        art.Line(Shape.Lines(false, new(-15, -26), new(15, -26)), Palette.Wood[-0.6f], 5);
        art.Solid(Shape.Ellipse(-9, -32, 7, 8), Palette.Red, 0.8f, 0.8f);
        art.Solid(Shape.Box(-2, -38, 11, -27, 2), Palette.Wood, 0.6f, 0.8f);
    }

    /// <summary>Chimney smoke; an effect layer, so it has no outline.</summary>
    public static void Smoke(Art art)
    {
        // Goes from the farthest puff to the nearest, so the small dense one at the chimney ends
        // up on top.
        foreach (var (x, y, r, alpha) in new[] { (22f, -52f, 15f, 0.35f), (11f, -34f, 12f, 0.5f), (4f, -19f, 9f, 0.62f), (0f, -7f, 6f, 0.7f) })
        {
            // A grey copy, shifted and slightly larger, shows past the white one as soft shade at
            // the lower right.
            art.Fill(Shape.Cloud(art.Dice, x + 1.5f, y + 2, r, r * 0.9f, 8), Palette.White[-0.5f].Alpha(alpha * 0.7f), 1);
            art.Fill(Shape.Cloud(art.Dice, x, y, r * 0.92f, r * 0.8f, 8), SKColors.White.Alpha(alpha), 1);
        }
    }
}
