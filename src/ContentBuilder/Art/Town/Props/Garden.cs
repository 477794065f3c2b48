/*
 * Draws garden props straight onto the Art that is passed in and returns nothing. Positions are
 * either plain drawing units, where negative y is up, or tile coordinates with a height, which
 * Iso.At turns into such points. Later shapes cover earlier ones, so the order of calls inside a
 * method decides what stands in front. Arch builds a frame and hands points along it to a
 * callback, which lets FlowerArch and BirthdayArch share one shape; BirdBath reuses Bird.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Green things shaped by gardeners, and their tools; each with its foot at 0, 0.</summary>
public static class Garden
{
    public static void BigPot(Art art)
    {
        var clay = Palette.Red.Toward(Palette.Wood, 0.5f);
        Solids.Drum(art, 12, 0, 18, clay, 17);
        Solids.Drum(art, 18, 18, 23, clay);
        Foliage.Clump(art, 0, -33, 21, 15, Palette.Leaf);
        // The three lowest blooms come last, so they overlap the higher ones as nearer flowers
        // should.
        foreach (var (x, y, ramp) in new[] { (-12f, -33f, Palette.Blossom), (0f, -44f, Palette.Red), (12f, -34f, Palette.Gold), (-2f, -30f, Palette.White), (7f, -25f, Palette.Blossom), (-9f, -24f, Palette.Gold) })
        {
            Foliage.Flower(art, x, y, 8.4f, ramp);
        }
    }

    public static void HerbPlanter(Art art)
    {
        Solids.Box(art, -0.36f, -0.2f, 0.72f, 0.4f, 0, 17, Palette.Wood);
        // Seams at -0.18, 0 and 0.18 split the front into four boards; steps 0 and 4 would only
        // fall on the corners.
        for (var i = 1; i < 4; i++)
        {
            art.Line(Shape.Lines(false, Iso.At(-0.36f + i * 0.18f, 0.2f, 0), Iso.At(-0.36f + i * 0.18f, 0.2f, 17)), Palette.Wood[-0.7f].Alpha(0.7f), 1.4f);
        }

        Ramp[] herbs = [Palette.Green, Palette.Leaf.Toward(Palette.Steel, 0.35f), Palette.Leaf.Toward(Palette.Gold, 0.3f), Palette.Leaf];
        for (var i = 0; i < 4; i++)
        {
            // Runs through -0.27, -0.09, 0.09 and 0.27, the middle of each board, so the herbs
            // array needs four entries.
            var p = Iso.At(-0.27f + i * 0.18f, 0, 18);
            Foliage.Clump(art, p.X, p.Y - 6, 10, 9, herbs[i]);
            // Herbs 0 and 2 also get two stalks; the factor 1.3 spreads their tips, from -4 to
            // -5.2 and from 3 to 3.9.
            if (i % 2 == 0)
            {
                foreach (var x in new[] { -4f, 3f })
                {
                    art.Line(Shape.Lines(false, new(p.X + x, p.Y - 10), new(p.X + x * 1.3f, p.Y - 20)), herbs[i][-0.4f], 1.6f);
                    art.Fill(Shape.Ellipse(p.X + x * 1.3f, p.Y - 21, 2.4f, 3.6f), Palette.Plum[0.4f]);
                }
            }
        }
    }

    /// <summary>A cart that carries nothing but flowers, its shafts to the lower left.</summary>
    public static void FlowerCart(Art art)
    {
        // Half the width and half the length in tiles, so the body is centred on 0, 0.
        const float w = 0.24f, l = 0.5f;
        Solids.Box(art, -w, -l, 2 * w, 2 * l, 16, 32, Palette.Sky);
        for (var i = 0; i < 15; i++)
        {
            // The remainder gives the column and whole division the row of a 3 by 5 grid: i = 7 is
            // column 1, row 2, which lands at 0, 0.
            var p = Iso.At(-w + 0.08f + i % 3 * 0.16f, -l + 0.1f + i / 3 * 0.2f, 33);
            Foliage.Clump(art, p.X, p.Y - 3, 9, 7, Palette.Leaf, -0.1f);
        }

        Ramp[] petals = [Palette.Red, Palette.Gold, Palette.Blossom, Palette.White, Palette.Orange];
        // A second pass over the same grid keeps the blooms above all the leaves; in a single loop
        // later clumps would cover earlier flowers.
        for (var i = 0; i < 15; i++)
        {
            var p = Iso.At(-w + 0.08f + i % 3 * 0.16f, -l + 0.1f + i / 3 * 0.2f, 33);
            Foliage.Flower(art, p.X + art.Dice.Wobble(3), p.Y - 9, 8, petals[i / 3]);
        }

        // Comes after the flowers and rises two units above the body, so it hides the foot of the
        // last row.
        Solids.Box(art, -w, l - 0.03f, 2 * w, 0.03f, 16, 34, Palette.Sky);
        foreach (var x in new[] { -w, w })
        {
            art.Line(Shape.Lines(false, Iso.At(x, l, 20), Iso.At(x, l + 0.36f, 10)), Palette.Wood[-0.2f], 4.4f);
        }

        var hub = Iso.At(w + 0.03f, -0.05f);
        // Skews the drawing so that a step right climbs half a step, laying the wheel against the
        // cart's side: local (10, 0) lands 10 right of the hub and 5 above it. It holds until the
        // method ends, so anything added below is skewed too.
        using var plane = art.In(new SKMatrix(1, 0, hub.X, -0.5f, 1, hub.Y, 0, 0, 1));
        const float r = 17;
        // Four diameters, 45 degrees apart, make eight spokes. Their centre is r above the hub
        // point, so the wheel stands on that point.
        for (var i = 0; i < 4; i++)
        {
            float a = i * MathF.PI / 4;
            art.Line(Shape.Lines(false, new(-r * MathF.Cos(a), -r - r * MathF.Sin(a)), new(r * MathF.Cos(a), -r + r * MathF.Sin(a))), Palette.White[-0.5f], 2.6f);
        }

        art.Line(Shape.Circle(0, -r, r - 1), Palette.White[-0.9f], 6);
        art.Line(Shape.Circle(0, -r, r - 1), Palette.White[0.1f], 3.6f);
        art.Solid(Shape.Circle(0, -r, 4), Palette.Gold, 0.8f, 0.8f);
    }

    /// <summary>An arch over a path that runs to the lower left; it spans two tiles along the lower right.</summary>
    public static void Arch(Art art, Ramp frame, Action<Art, float, float, int> grow)
    {
        // Maps t from 0 to 1 along the bow; t = 0.5 gives x = 0 at height 86, the top.
        SKPoint At(float t, float depth)
        {
            // Half a turn from one foot over the top to the other.
            float a = MathF.PI * (1 - t), x = MathF.Cos(a) * 0.72f, z = 34 + MathF.Sin(a) * 52;
            // The curve alone ends at height 34, so both ends are pulled to the ground and the
            // outer stretches of the bow become legs. The test needs exact values, which 0 / 18f
            // and 18 / 18f give.
            if (t is 0 or 1)
            {
                z = 0;
            }

            return Iso.At(x, depth, z);
        }

        // The far bow goes first, then the rungs, then the near bow, which covers the near ends of
        // the rungs.
        foreach (var depth in new[] { -0.16f, 0.16f })
        {
            var bow = Shape.Lines(false, [.. Enumerable.Range(0, 19).Select(i => At(i / 18f, depth))]);
            art.Line(bow, frame[-0.9f], 6);
            art.Line(bow, frame[0.15f], 3.8f);
            if (depth < 0)
            {
                for (var i = 1; i < 18; i += 2)
                {
                    art.Line(Shape.Lines(false, At(i / 18f, -0.16f), At(i / 18f, 0.16f)), frame[-0.3f], 2.6f);
                }
            }
        }

        for (var i = 0; i < 24; i++)
        {
            // Steps 0 to 4 climb one leg at heights 0 to 36, steps 19 to 23 come down the other,
            // and those between follow the curve with t from 0.03 to 0.9, clear of the ends that
            // drop to 0.
            var p = i < 5 ? Iso.At(-0.72f, 0.1f, i * 9) : i >= 19 ? Iso.At(0.72f, 0.1f, (23 - i) * 9) : At((i - 4.5f) / 15, 0.1f);
            // The callback gets drawing units, not tiles, and the step number for varying what it
            // draws.
            grow(art, p.X, p.Y, i);
        }
    }

    public static void FlowerArch(Art art) => Arch(art, Palette.White, (a, x, y, i) =>
    {
        Foliage.Clump(a, x, y, 10, 9, Palette.Leaf, 0.05f);
        // Every second step blooms, in turn Blossom (0, 4, 8) and Red (2, 6, 10).
        if (i % 2 == 0)
        {
            Foliage.Flower(a, x + 1, y - 2, 8.4f, i % 4 == 0 ? Palette.Blossom : Palette.Red);
        }
    });

    /// <summary>Balloons and a banner; somebody has a good day.</summary>
    public static void BirthdayArch(Art art)
    {
        Ramp[] colours = [Palette.Red, Palette.Gold, Palette.Sky, Palette.Green, Palette.Blossom];
        Arch(art, Palette.Gold, (a, x, y, i) =>
        {
            a.Solid(Shape.Ellipse(x, y, 10.5f, 12), colours[i % 5], 1, 0.9f);
            a.Shine(x - 3.6f, y - 4.6f, 2.4f, 3.4f, 30);
        });
        // The offset -17 is half of 34, which centres a picture scaled to that width.
        using (art.At(-17, -106, 34 / Icon.Size))
        {
            Icon.Cake(art);
        }
    }

    public static void Rabbit(Art art)
    {
        var leaf = Palette.Leaf.Tint(0.05f);
        Solids.Drum(art, 15, 0, 7, Palette.White);
        Foliage.Clump(art, 3, -19, 17, 15, leaf);
        Foliage.Clump(art, -5, -37, 12, 11, leaf, 0.1f);
        foreach (var (x, turn) in new[] { (-9f, -12f), (0f, 10f) })
        {
            // The origin moves to the root of the ear before turning, so the ear tilts about its
            // root and not about its middle.
            using (art.At(x, -46, 1, turn)) { Foliage.Clump(art, 0, -8, 5, 11, leaf, 0.1f); }
        }

        Foliage.Clump(art, 19, -17, 6, 5.4f, Palette.White, 0);
        art.Fill(Shape.Circle(-11, -38, 1.9f), Palette.Ink);
        art.Fill(Shape.Circle(-15.4f, -34, 1.7f), Palette.Blossom[-0.2f]);
    }

    public static void Swan(Art art)
    {
        var leaf = Palette.Leaf.Tint(0.12f);
        Solids.Drum(art, 17, 0, 7, Palette.White);
        Foliage.Clump(art, 4, -18, 20, 13, leaf);
        Foliage.Clump(art, 12, -27, 13, 8, leaf, 0.16f);
        // Clumps about 9 apart with a radius of 6.4 overlap, so they read as one bent neck.
        foreach (var (x, y) in new[] { (-14f, -24f), (-17f, -33f), (-15f, -42f), (-10f, -48f) })
        {
            Foliage.Clump(art, x, y, 6.4f, 6.4f, leaf, 0.12f);
        }

        Foliage.Clump(art, -14, -52, 8, 6.4f, leaf, 0.16f);
        art.Solid(Shape.Smooth(-20, -53, -30, -49, -20, -48), Palette.Orange, 0.9f, 0.8f);
        art.Fill(Shape.Circle(-16, -53.4f, 1.5f), Palette.Ink);
    }

    public static void Wheelbarrow(Art art)
    {
        // Leans the other way from the cart wheel: a step right drops half a step.
        using (art.In(new SKMatrix(1, 0, -22, 0.5f, 1, 2, 0, 0, 1)))
        {
            art.Line(Shape.Circle(0, -9, 8), Palette.Iron[-0.8f], 5);
            art.Line(Shape.Circle(0, -9, 8), Palette.Iron[0.3f], 2.6f);
        }

        foreach (var dx in new[] { 0f, 11f })
        {
            art.Line(Shape.Lines(false, new(-18 + dx, -6 + dx * 0.5f), new(30 + dx * 0.4f, -22 + dx * 0.5f)), Palette.Wood[-0.2f], 4);
        }

        art.Line(Shape.Lines(false, new(12, -12), new(14, 3)), Palette.Wood[-0.4f], 4);
        art.Solid(Shape.Poly(3, -20, -26, 14, -34, 22, -22, 14, -8, -10, -3), Palette.Red);
        art.Fill(Shape.Poly(2, -17, -26, 13, -33, 19, -23, -8, -17), Palette.Soil[-0.2f]);
        foreach (var (x, y, ramp) in new[] { (-8f, -28f, Palette.Gold), (2f, -31f, Palette.Blossom), (10f, -30f, Palette.White), (4f, -25f, Palette.Red), (-3f, -22f, Palette.Blossom) })
        {
            // The leaf sits 4 lower than its bloom and is drawn just before it, so it shows as a
            // green collar.
            art.Fill(Shape.Circle(x, y + 4, 5), Palette.Leaf[0]);
            Foliage.Flower(art, x, y, 7, ramp);
        }
    }

    public static void BirdBath(Art art)
    {
        Solids.Drum(art, 12, 0, 5, Palette.Stone);
        // Each drum starts at the height where the last one ended (5, then 28), and the water lies
        // at 36, the top of the bowl.
        Solids.Drum(art, 6, 5, 28, Palette.Stone, 5);
        Solids.Drum(art, 9, 28, 36, Palette.Stone, 19);
        art.Fill(Shape.Ellipse(0, -36, 15, 7), Palette.Water[0.15f]);
        art.Line(Shape.Curve(-8, -36, -2, -34.6f, 5, -36), Palette.Foam, 1.5f);
        Bird(art, 11, -38, Palette.Sky);
        Bird(art, -14, -40, Palette.Red);
    }

    public static void Bird(Art art, float x, float y, Ramp ramp)
    {
        // Shapes below are relative to x, y until the method returns. The beak points left, so
        // both birds on the bath face that way.
        using var here = art.At(x, y);
        art.Solid(Shape.Smooth(-7, -9, 0, -10, 8, -5, 14, -6, 8, 0, 0, 2, -6, -2), ramp, 1, 0.7f);
        art.Fill(Shape.Ellipse(-1, -2, 4.4f, 3), Palette.Cream[0.2f]);
        art.Fill(Shape.Poly(0.5f, -7, -7.6f, -11, -6, -7, -5), Palette.Orange[0]);
        art.Fill(Shape.Circle(-4.4f, -7, 1.1f), Palette.Ink);
    }

    public static void Gnome(Art art)
    {
        art.Solid(Shape.Smooth(-11, 1, -11, -16, -7, -24, 7, -24, 11, -16, 11, 1, 0, 4), Palette.Blue);
        foreach (var x in new[] { -5f, 5f })
        {
            art.Solid(Shape.Ellipse(x, 2, 6, 3.6f), Palette.DarkWood, 0.9f, 0.8f);
        }

        art.Line(Shape.Lines(false, new(-10, -9), new(10, -9)), Palette.DarkWood[-0.4f], 3);
        art.Fill(Shape.Box(-2.4f, -11, 2.4f, -7), Palette.Gold[0.1f]);
        art.Solid(Shape.Circle(0, -28, 9.5f), Palette.Cream.Toward(Palette.Orange, 0.25f), 0.8f, 0.8f);
        art.Solid(Shape.Smooth(-9.6f, -28, -8, -17, 0, -9, 8, -17, 9.6f, -28, 4, -24, 0, -26, -4, -24), Palette.White, 0.8f, 0.8f);
        // The hat follows the head and hides its top; the nose and eyes come after it, so neither
        // beard nor brim can cover them.
        art.Solid(Shape.Smooth(-12, -31, -7, -43, 3, -58, 8, -44, 12, -31, 0, -34), Palette.Red);
        art.Solid(Shape.Circle(0, -26.6f, 2.8f), Palette.Blossom, 0.9f, 0.7f);
        foreach (var x in new[] { -4f, 4f })
        {
            art.Fill(Shape.Circle(x, -30, 1.3f), Palette.Ink);
        }
    }
}
