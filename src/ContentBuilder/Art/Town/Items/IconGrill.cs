/*
 * Paints food icons onto an Art, from skewers and grilled fish to fried food and sushi. Dishes of
 * one kind share a helper that paints the common setting and runs a callback for what differs:
 * Skewer, Cut, Fried and Sushi work this way, and Fillet narrows Sushi down to a colour. Skewer
 * and Sushi run the callback in a moved and turned frame, so its coordinates lie around 0, 0,
 * while Cut and Fried leave it in the caller's coordinates. Whole icons are also reused at a
 * smaller size inside others. Painting goes from back to front, so the order of calls decides what
 * is hidden.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>From the grill, the smokehouse, the frying pan and the sushi counter.</summary>
public static partial class Icon
{
    /// <summary>A wooden stick through everything painted in between, from the lower left to the upper right.</summary>
    static void Skewer(Art art, Action food)
    {
        // The frame lasts until the method returns, so food is painted in it too, with 0, 0 at the
        // icon's centre and the stick along x = 0. Turned by 40 degrees, the stick runs from about
        // (80, 10) down to (12, 91).
        using var lean = art.At(48, 48, 1, 40);
        art.Line(Shape.Lines(false, new(0, -50), new(0, 56)), Palette.Straw[-1], 5);
        art.Line(Shape.Lines(false, new(0, -50), new(0, 56)), Palette.Straw[0.2f], 2.8f);
        // Food comes after the stick and covers it, which leaves wood showing only at the ends and
        // between pieces.
        food();
    }

    /// <summary>
    /// Paints a scorch mark centred on x, y, with half its length on either side. The turn adds to
    /// any frame the caller has open, so on a skewer the mark leans with the food. Some of the
    /// food's colour shows through, as the stroke is partly transparent.
    /// </summary>
    static void Char(Art art, float x, float y, float length, float turn = -30)
    {
        using var at = art.At(x, y, 1, turn);
        art.Line(Shape.Lines(false, new(-length / 2, 0), new(length / 2, 0)), dark[-0.6f].Alpha(0.75f), 3.4f);
    }

    public static void GrilledCorn(Art art) => Skewer(art, () =>
    {
        var cob = Shape.Smooth(0, -40, 13, -28, 17, 0, 14, 26, 0, 34, -14, 26, -17, 0, -13, -28);
        art.Solid(cob, Palette.Gold.Toward(Palette.Orange, 0.2f));
        // Outer kernels reach past x = 17, the widest part of the cob, and the corner rows
        // overshoot its rounded ends, so they have to be clipped.
        using (art.In(cob))
        {
            for (var r = 0; r < 10; r++)
            {
                for (var c = -2; c <= 2; c++)
                {
                    // Kernels are 6 units wide on a pitch of 7.4, leaving gaps of 1.4, and odd
                    // rows shift right by 1. The test scorches exactly one kernel in each row: c =
                    // 1 in row 0, where 0 + 2 + 8 = 10, and c = -2 in row 1, where 1 - 4 + 8 = 5.
                    // Elsewhere the ramp index falls from 0.63 on the left to 0.07 on the right.
                    art.Fill(Shape.Box(c * 7.4f - 3 + r % 2, -38 + r * 7.4f, c * 7.4f + 3 + r % 2, -32 + r * 7.4f, 2.4f), (r + c * 2 + 8) % 5 == 0 ? dark[0.2f] : Palette.Gold[0.35f - c * 0.14f]);
                }
            }
        }

        art.Shine(-9, -16, 2.4f, 9, 4);
    });

    public static void VeggieSkewer(Art art) => Skewer(art, () =>
    {
        // Pieces go from the bottom of the stick to the top, with w and h as half sizes. The
        // spacing is slightly less than their height, so each overlaps the one below by 2 or 3
        // units.
        foreach (var (y, ramp, w, h) in new[] { (34f, Palette.Warning, 16f, 11f), (16f, Palette.Gold, 17f, 10f), (-2f, Palette.Green, 17f, 10f), (-20f, Palette.Plum, 15f, 10f), (-37f, Palette.Warning, 13f, 10f) })
        {
            art.Solid(Shape.Smooth(-w, y, -w * 0.7f, y - h, w * 0.7f, y - h, w, y, w * 0.7f, y + h, -w * 0.7f, y + h), ramp);
            Char(art, -3, y - 1, 13, -18);
        }
    });

    public static void GrilledMushroom(Art art) => Skewer(art, () =>
    {
        // The stem is painted before its cap, which hides the stem's upper part. Mushrooms are 26
        // apart, so the foot of each stem stands in front of the cap below.
        foreach (var y in new[] { 22f, -4f, -30f })
        {
            art.Solid(Shape.Box(-7, y + 2, 7, y + 17, 4), Palette.Cream, 0.8f);
            art.Solid(Shape.Smooth(-20, y + 5, -14, y - 10, 0, y - 15, 14, y - 10, 20, y + 5, 0, y + 8), Palette.Wood.Toward(Palette.Orange, 0.15f));
            Char(art, -5, y - 4, 12, -14);
            Char(art, 6, y - 1, 10, -14);
        }
    });

    static void Grate(Art art)
    {
        for (var i = 0; i < 6; i++)
        {
            // Each bar starts 11 further right and 1 higher than the last, which follows the slant
            // of the frame.
            art.Line(Shape.Lines(false, new(10 + i * 11, 82 - i), new(30 + i * 11, 44 - i)), Palette.Iron[-0.3f], 3);
        }

        // The frame is last so that it covers the ends of the bars.
        art.Line(Shape.Lines(true, new(8, 84), new(74, 78), new(92, 38), new(28, 44)), Palette.Iron[-0.7f], 4.4f);
    }

    public static void GrilledFish(Art art)
    {
        Grate(art);
        using (art.At(0, 4, 1, -4))
        {
            Broiled(art, golden.Toward(Palette.Steel, 0.25f));
        }

        // These marks are placed in the icon's own coordinates, since the fish's frame has closed.
        // Moving the fish does not move them.
        foreach (var x in new[] { 38f, 50f, 62f })
        {
            Char(art, x, 50, 18, -56);
        }

        Steam(art, 34, 24);
    }

    /// <summary>Baked in a crust of salt, which is broken open on one side.</summary>
    public static void SaltedFish(Art art)
    {
        var salt = Palette.White.Toward(Palette.Straw, 0.12f);
        art.Solid(Shape.Ellipse(48, 74, 45, 14), Palette.Blue.Tint(0.3f));
        art.Fill(Shape.Ellipse(48, 72, 38, 9), Palette.Blue[-0.2f]);
        // The whole fish is painted and the crust then hides its middle. The crust starts near x =
        // 30, so the head stays visible on the left and the tip of the tail on the right.
        using (art.At(2, 12, 0.96f, 2))
        {
            Broiled(art, golden.Toward(Palette.Steel, 0.2f));
        }

        art.Solid(Shape.Smooth(34, 76, 30, 62, 36, 52, 31, 42, 40, 32, 56, 26, 74, 34, 82, 50, 84, 68, 76, 77), salt);
        // Grain radii cycle through 1.4, 1.9 and 2.4 while the colour alternates, so the
        // combination repeats after six grains.
        Strew(art, 58, 54, 22, 18, 16, (x, y, i) => art.Fill(Shape.Circle(x, y, 1.4f + i % 3 * 0.5f), i % 2 == 0 ? SKColors.White : salt[-0.5f]));
        foreach (var (x, y, r) in new[] { (25f, 78f, 4.5f), (33f, 81f, 3.2f), (16f, 74f, 3f) })
        {
            art.Solid(Shape.Cloud(art.Dice, x, y, r, r * 0.8f, 6, 0.15f), salt, 0.7f);
        }

        Sprig(art, 70, 34, 18, 12, -60);
        Steam(art, 40, 20);
    }

    public static void SmokedFish(Art art)
    {
        art.Line(Shape.Curve(50, 4, 50, 14, 44, 18), Palette.Iron[-0.5f], 4);
        // The turn of -82 stands the fish on its head. Its tail point (84, 28) lands near (43,
        // 17), beside the end of the hook at (44, 18), so changing this frame means moving the
        // hook as well.
        using (art.At(4, 96, 1, -82))
        {
            Broiled(art, golden.Toward(Palette.Wood, 0.4f));
        }

        foreach (var (x, y) in new[] { (20f, 60f), (80f, 52f) })
        {
            art.Line(Shape.Curve(x, y, x - 5, y - 9, x + 3, y - 18, x - 2, y - 28), Palette.White[-0.25f].Alpha(0.9f), 4.4f);
        }
    }

    /// <summary>
    /// Paints a fish with its head at the left and its tail at the right. Callers choose place,
    /// size and tilt with art.At beforehand and pass only the skin colour. Tail and fin come first
    /// so that the body covers where they join.
    /// </summary>
    static void Broiled(Art art, Ramp skin)
    {
        art.Solid(Shape.Smooth(66, 48, 84, 28, 92, 32, 84, 50, 92, 66, 84, 72), skin.Tint(-0.25f));
        art.Solid(Shape.Leaf(40, 36, 24, 16, -36), skin.Tint(-0.25f));
        var body = Shape.Smooth(6, 54, 22, 36, 46, 32, 72, 48, 72, 54, 46, 72, 22, 70);
        art.Solid(body, skin);
        art.Line(Shape.Curve(28, 38, 33, 52, 27, 68), skin[-0.9f], 2.2f);
        // Two crossed strokes make the closed eye of a cooked fish.
        art.Line(Shape.Lines(false, new(15, 46), new(21, 51)), dark[-0.5f], 2.6f);
        art.Line(Shape.Lines(false, new(21, 46), new(15, 51)), dark[-0.5f], 2.6f);
    }

    /// <summary>
    /// The callback adds the bone over the finished meat.
    /// </summary>
    public static void Steak(Art art) => Cut(art, Palette.Brick.Toward(Palette.Wood, 0.4f), () =>
    {
        art.Solid(Shape.Circle(66, 44, 6.5f), Palette.Cream, 0.7f);
        art.Fill(Shape.Circle(66, 44, 2.6f), Palette.Cream[-1]);
    });

    public static void TunaSteak(Art art) => Cut(art, Palette.Warning.Toward(Palette.Blossom, 0.35f), () =>
    {
        art.Solid(Shape.Smooth(50, 36, 60, 28, 74, 34, 72, 46, 58, 48), Palette.Gold, 0.6f);
        art.Fill(Shape.Ellipse(62, 38, 8, 5.4f, 10), Palette.Gold[0.8f]);
        // Four spokes about a quarter turn apart divide the lemon slice. Their reach of 7 by 4.6
        // stays inside the flesh of 8 by 5.4.
        for (var i = 0; i < 4; i++)
        {
            art.Line(Shape.Lines(false, new(62, 38), new(62 + 7 * MathF.Cos(i * 1.57f + 0.5f), 38 + 4.6f * MathF.Sin(i * 1.57f + 0.5f))), Palette.Gold[0], 1.4f);
        }
    });

    /// <summary>A grilled cut on a hot plate.</summary>
    static void Cut(Art art, Ramp meat, Action mark)
    {
        art.Solid(Shape.Smooth(4, 62, 24, 50, 72, 50, 92, 62, 72, 82, 24, 82), Palette.Wood, 0.8f);
        art.Solid(Shape.Ellipse(48, 62, 37, 15), Palette.Iron.Tint(-0.3f), 0.7f);
        // The darker copy sits 4 units lower at the back and 6 at the front, and what remains
        // visible below the top face reads as the thickness of the cut.
        art.Solid(Shape.Smooth(12, 54, 18, 34, 42, 24, 70, 28, 84, 44, 76, 62, 50, 68, 24, 66), meat.Tint(-0.35f));
        art.Solid(Shape.Smooth(12, 48, 18, 30, 42, 20, 70, 24, 84, 40, 76, 56, 50, 62, 24, 60), meat, 0.8f);
        foreach (var x in new[] { 28f, 42f, 56f })
        {
            Char(art, x, 42, 26, -58);
        }

        // The mark is painted after the grill stripes so that they don't run across it, and before
        // the herbs and steam.
        mark();
        Sprig(art, 82, 70, 16, 10, -70);
        Sprig(art, 82, 70, 16, 10, -120);
        Steam(art, 30, 18);
    }

    public static void SeafoodGrill(Art art)
    {
        Grate(art);
        // Full icons are reused here at a reduced scale. Each frame closes before the next opens,
        // otherwise offsets and scales would build up. The steam is outside them and keeps its
        // full size.
        using (art.At(30, 38, 0.46f, 8))
        {
            Shrimp(art);
        }

        using (art.At(12, 36, 0.36f, -14))
        {
            Clam(art);
        }

        using (art.At(56, 22, 0.36f, 14))
        {
            Clam(art);
        }

        Steam(art, 34, 26);
        Steam(art, 54, 24);
    }

    public static void SmokedCheese(Art art)
    {
        var rind = golden.Toward(Palette.Wood, 0.45f);
        art.Solid(Shape.Smooth(12, 42, 84, 42, 84, 66, 66, 82, 30, 82, 12, 66), rind);
        art.Solid(Shape.Ellipse(48, 42, 36, 17), rind.Tint(0.25f), 0.5f);
        // The cut wedge is light cheese painted over the finished rind, so the holes must come
        // after it.
        art.Fill(Shape.Poly(2, 48, 42, 84, 47, 70, 57, 70, 80, 48, 66), Palette.Gold[0.35f]);
        art.Line(Shape.Lines(false, new(48, 66), new(48, 42), new(83, 47)), rind[-0.8f], 2.2f);
        foreach (var (x, y) in new[] { (60f, 58f), (54f, 50f), (64f, 70f) })
        {
            art.Fill(Shape.Ellipse(x, y, 3.4f, 3), Palette.Gold[-0.6f]);
        }

        art.Line(Shape.Curve(30, 26, 24, 18, 32, 10, 28, 2), Palette.White[-0.25f], 4.4f);
        art.Line(Shape.Curve(52, 24, 46, 16, 54, 8), Palette.White[-0.25f], 4.4f);
    }

    public static void AgedCheese(Art art)
    {
        art.Solid(Shape.Smooth(8, 40, 88, 40, 88, 66, 68, 84, 28, 84, 8, 66), Palette.Red);
        art.Solid(Shape.Ellipse(48, 40, 40, 19), Palette.Red.Tint(0.2f), 0.6f);
        // The disc is limited to the flatter ellipse, which cuts it from 10 to 7 units above and
        // below the centre to suit the slanted view.
        art.Solid(Shape.Circle(48, 40, 10).Within(Shape.Ellipse(48, 40, 12, 7)), Palette.Cream, 0.5f);
        var cut = Shape.Lines(true, new(48, 40), new(86, 46), new(86, 66), new(70, 82), new(70, 56));
        art.Fill(Shape.Poly(1.5f, 48, 40, 87, 47, 72, 58), Palette.Cream[0.3f]);
        art.Fill(Shape.Poly(1.5f, 48, 40, 72, 57, 71, 83, 49, 66), Palette.Gold[0.25f]);
        foreach (var (x, y, r) in new[] { (58f, 58f, 4f), (66f, 68f, 4.6f), (55f, 50f, 2.4f) })
        {
            art.Fill(Shape.Ellipse(x, y, r, r * 0.9f), Palette.Gold[-0.6f]);
        }

        // The edges go on last, over the seams between the lid, the side and the two cut faces.
        art.Line(Shape.Lines(false, new(48, 66), new(48, 40), new(72, 57), new(72, 82)), Palette.Gold[-0.8f], 1.6f);
    }

    public static void Bacon(Art art)
    {
        foreach (var (dx, dy, tone) in new[] { (14f, -12f, -0.12f), (-4f, 10f, 0.06f) })
        {
            // Maps a place on the rasher to the icon: t runs from 0 to 1 along it, and side from
            // -1 to 1 across it. The sine bends it through nearly two waves. In the front rasher,
            // t = 0 and side = 1 give x = 12 - 4 = 8 and y = 66 + 10 + 11 = 87.
            SKPoint At(float t, float side) => new(12 + dx + t * 68, 66 + dy - t * 30 + MathF.Sin(t * 12) * 5 + side * 11);
            // Goes along one edge in 13 points and back along the other in 13, as running both the
            // same way would make the outline cross itself. Meat and fat share At, so the fat
            // follows the same waves.
            SKPath Stripe(float from, float to) => Shape.Smooth([.. Enumerable.Range(0, 13).Select(i => At(i / 12f, from)), .. Enumerable.Range(0, 13).Select(i => At(1 - i / 12f, to))], true);
            art.Solid(Stripe(-1, 1), Palette.Warning.Toward(Palette.Wood, 0.3f).Tint(tone));
            art.Fill(Stripe(-0.55f, -0.15f), Palette.Cream.Toward(Palette.Blossom, 0.35f)[0.1f]);
            art.Fill(Stripe(0.4f, 0.62f), Palette.Cream.Toward(Palette.Blossom, 0.35f)[0]);
        }
    }

    public static void SmokedEgg(Art art)
    {
        var shell = golden.Toward(Palette.Wood, 0.5f);
        art.Solid(Shape.Smooth(38, 14, 58, 36, 58, 60, 38, 74, 18, 60, 18, 36), shell);
        art.Shine(29, 34, 4, 9, 20);
        // Shell, white and yolk of the halved egg all tilt by -16 and must keep the same angle to
        // stay nested.
        art.Solid(Shape.Ellipse(64, 62, 25, 20, -16), shell, 0.9f);
        art.Fill(Shape.Ellipse(63, 61, 21, 16, -16), Palette.White[0.2f]);
        art.Solid(Shape.Ellipse(62, 61, 11, 9.6f, -16), Palette.Orange.Toward(Palette.Gold, 0.3f), 0.9f, 0.8f);
        art.Shine(58, 57, 3, 2);
    }

    /// <summary>What is fried lies on a paper in a basket.</summary>
    static void Fried(Art art, Action food)
    {
        // Only the basket and the paper are set here. No frame is opened, so the callback uses the
        // icon's full coordinates and has to place its food over the paper.
        art.Solid(Shape.Ellipse(48, 70, 42, 17), Palette.Straw.Toward(Palette.Wood, 0.35f));
        art.Solid(Shape.Poly(4, 10, 58, 36, 46, 84, 54, 88, 70, 56, 84, 16, 76), Palette.White, 0.5f);
        food();
    }

    public static void FrenchFries(Art art)
    {
        foreach (var (x, lean, top) in new[] { (30f, -14f, 22f), (66f, 14f, 22f), (40f, -8f, 12f), (57f, 8f, 10f), (48f, 1f, 8f), (35f, -4f, 28f), (62f, 5f, 28f), (49f, -3f, 22f) })
        {
            using (art.At(x, 60, 1, lean))
            {
                // The frame stands at y = 60, so top - 60 puts the tip of an upright fry at y =
                // top: 22 becomes -38 and lands at 22. The lean also sets the tint, from 0.112 at
                // -14 to -0.112 at 14.
                art.Solid(Shape.Box(-5, top - 60, 5, 10, 2), Palette.Gold.Tint(lean * -0.008f), 0.9f);
            }
        }

        // The carton hides the lower ends of the fries, which reach down to about y = 70, so it
        // has to follow them.
        art.Solid(Shape.Smooth(18, 42, 34, 51, 48, 54, 62, 51, 78, 42, 72, 86, 48, 89, 24, 86), Palette.Red);
        art.Solid(Shape.Circle(48, 70, 10), Palette.Cream, 0.5f);
        art.Fill(Heart(48, 70, 6), Palette.Red[0]);
    }

    public static void Doughnut(Art art)
    {
        var ring = Shape.Ellipse(48, 54, 40, 33).Minus(Shape.Ellipse(48, 50, 12, 8));
        art.Solid(ring, golden);
        // The hole in the icing is a little larger than the one in the dough, which leaves a rim
        // of dough visible around it.
        art.Solid(Shape.Smooth(12, 48, 20, 30, 48, 20, 76, 30, 84, 48, 78, 58, 70, 54, 60, 66, 48, 60, 36, 67, 27, 56, 18, 59).Minus(Shape.Ellipse(48, 48, 14, 9)), Palette.Blossom, 0.9f);
        Ramp[] colours = [Palette.Sky, Palette.Gold, Palette.White, Palette.Green, Palette.Red];
        foreach (var (x, y, turn) in new[] { (24f, 42f, 30f), (36f, 30f, -40f), (54f, 29f, 20f), (70f, 37f, 70f), (74f, 50f, 0f), (60f, 57f, 40f), (36f, 57f, -30f), (24f, 52f, 80f) })
        {
            using (art.At(x, y, 1, turn))
            {
                // The colour comes from the position, so moving a sprinkle can recolour it: 24 +
                // 42 = 66 leaves 1, which is gold. The 5 must match the length of colours, and x +
                // y must not be negative, or the index would fall outside the array.
                art.Line(Shape.Lines(false, new(-2.6f, 0), new(2.6f, 0)), colours[(int)(x + y) % 5][0.1f], 3.4f);
            }
        }
    }

    public static void Croquette(Art art) => Fried(art, () =>
    {
        foreach (var (x, y, turn) in new[] { (36f, 48f, -14f), (60f, 60f, 10f) })
        {
            art.Solid(Shape.Ellipse(x, y, 25, 16, turn), golden.Toward(Palette.Wood, 0.2f));
            // Crumbs are given a spread of 20 by 12, smaller than the croquette's 25 by 16, to
            // keep them off its edge.
            Strew(art, x, y - 1, 20, 12, 12, (px, py, i) => art.Fill(Shape.Circle(px, py, 1.7f), golden[i % 2 == 0 ? 0.6f : -0.7f]));
        }

        Sprig(art, 84, 62, 18, 12, -70);
    });

    public static void FishFry(Art art) => Fried(art, () =>
    {
        foreach (var (x, y, turn) in new[] { (40f, 46f, -24f), (56f, 60f, -8f) })
        {
            using (art.At(x, y, 1, turn))
            {
                art.Solid(Shape.Smooth(-31, 2, -16, -11, 8, -12, 24, -3, 36, -12, 34, 10, 24, 3, 8, 12, -16, 12), golden);
                Strew(art, -4, 0, 20, 8, 10, (px, py, i) => art.Fill(Shape.Circle(px, py, 1.6f), golden[i % 2 == 0 ? 0.6f : -0.7f]));
            }
        }

        art.Solid(Shape.Circle(78, 56, 11), Palette.Gold, 0.6f);
        art.Fill(Shape.Circle(78, 56, 7.6f), Palette.Gold[0.75f]);
        for (var i = 0; i < 3; i++)
        {
            // Each line crosses the whole slice, so three of them about 60 degrees apart make six
            // spokes.
            art.Line(Shape.Lines(false, new(78 - 7 * MathF.Cos(i * 1.05f), 56 - 7 * MathF.Sin(i * 1.05f)), new(78 + 7 * MathF.Cos(i * 1.05f), 56 + 7 * MathF.Sin(i * 1.05f))), Palette.Gold[0], 1.4f);
        }
    });

    public static void Tempura(Art art) => Fried(art, () =>
    {
        Sprig(art, 70, 58, 30, 22, -60);
        foreach (var (x, y, turn) in new[] { (30f, 62f, -38f), (50f, 66f, -48f) })
        {
            using (art.At(x, y, 1, turn))
            {
                // The two tail fins are painted before the batter, which covers the ends nearest
                // to it.
                foreach (var side in new[] { -24f, 24f })
                {
                    art.Solid(Shape.Leaf(40, 0, 17, 10, side), Palette.Red.Toward(Palette.Orange, 0.3f), 0.8f);
                }

                art.Solid(Shape.Cloud(art.Dice, 18, 0, 26, 11, 11, 0.16f), golden.Tint(0.2f));
                Strew(art, 18, -1, 20, 7, 8, (px, py, i) => art.Fill(Shape.Circle(px, py, 1.7f), golden[i % 2 == 0 ? 0.8f : -0.4f]));
            }
        }
    });

    /// <summary>Two bites of rice with something good on top.</summary>
    static void Sushi(Art art, Action top)
    {
        // The rear bite is painted first and the front one overlaps it. The topping callback
        // therefore runs twice, each time in a frame with 0, 0 on that bite and the rice spanning
        // x from -28 to 28 and y from -9 to 21.
        foreach (var (x, y) in new[] { (58f, 36f), (36f, 64f) })
        {
            using (art.At(x, y, 1, -10))
            {
                art.Solid(Shape.Smooth(-28, 6, -24, -6, 0, -9, 24, -6, 28, 6, 24, 18, 0, 21, -24, 18), rice);
                foreach (var (rx, ry) in new[] { (-18f, 12f), (-6f, 15f), (8f, 13f), (19f, 11f) })
                {
                    art.Line(Shape.Lines(false, new(rx - 2, ry), new(rx + 2, ry - 1)), rice[-0.6f], 2);
                }

                top();
            }
        }
    }

    public static void EggSushi(Art art) => Sushi(art, () =>
    {
        art.Solid(Shape.Poly(4, -31, -4, -24, -17, 28, -17, 32, -4, 28, 5, -28, 5), Palette.Gold.Tint(0.1f));
        // The seaweed band goes over the omelette and down the rice. Mixing with a ramp that has
        // ink at both ends darkens the green without adding another hue.
        art.Solid(Shape.Box(-6, -18, 6, 20, 2), Palette.Leaf.Toward(new(Palette.Ink, Palette.Ink), 0.6f), 0.6f);
    });

    public static void FishSushi(Art art) => Fillet(art, Palette.Orange.Toward(Palette.Warning, 0.25f));
    public static void TunaSushi(Art art) => Fillet(art, Palette.Warning.Toward(Palette.Blossom, 0.4f));

    /// <summary>
    /// Fish and tuna differ only in the ramp passed here. Stripes overshoot the slice and are
    /// clipped to it, while the outline is drawn after the clip has ended so that its outer half is
    /// not cut away.
    /// </summary>
    static void Fillet(Art art, Ramp fish) => Sushi(art, () =>
    {
        var slice = Shape.Smooth(-34, 6, -28, -10, 0, -18, 28, -12, 34, 4, 20, 5, 0, 1, -20, 6);
        art.Solid(slice, fish);
        using (art.In(slice))
        {
            foreach (var x in new[] { -20f, -8f, 4f, 16f, 28f })
            {
                art.Line(Shape.Curve(x + 4, -20, x, -8, x - 7, 8), Palette.Cream[0.2f].Alpha(0.8f), 2);
            }
        }

        art.Line(slice, fish[-1].Alpha(0.7f), 1);
    });

    public static void ShrimpSushi(Art art) => Sushi(art, () =>
    {
        foreach (var side in new[] { -22f, 22f })
        {
            art.Solid(Shape.Leaf(26, -7, 17, 10, side), Palette.Red.Toward(Palette.Orange, 0.3f), 0.8f);
        }

        var slice = Shape.Smooth(-32, 4, -26, -10, 0, -17, 26, -12, 30, 0, 0, 3, -18, 7);
        art.Solid(slice, Palette.White.Toward(Palette.Orange, 0.12f));
        using (art.In(slice))
        {
            // The broad bands run from y = -20 to 8, past both edges of the slice, and rely on the
            // clip to end at its outline.
            foreach (var x in new[] { -22f, -8f, 6f, 20f })
            {
                art.Line(Shape.Curve(x + 2, -20, x + 1, -8, x - 2, 8), Palette.Orange.Toward(Palette.Warning, 0.3f)[0], 5);
            }
        }

        art.Line(slice, Palette.Orange[-1].Alpha(0.7f), 1);
    });

    public static void CrabRoll(Art art)
    {
        var nori = Palette.Leaf.Toward(new(Palette.Ink, Palette.Ink), 0.62f);
        // All parts are placed from x and y, so one pair moves a whole roll. The rice is 3.4 units
        // narrower on each side than the seaweed, which leaves a dark ring around it.
        foreach (var (x, y) in new[] { (30f, 32f), (66f, 38f), (42f, 66f) })
        {
            art.Solid(Shape.Smooth(x - 21, y, x + 21, y, x + 20, y + 14, x, y + 24, x - 20, y + 14), nori, 0.8f);
            art.Solid(Shape.Ellipse(x, y, 21, 14), nori.Tint(0.15f), 0.5f);
            art.Fill(Shape.Ellipse(x, y, 17.6f, 11.2f), rice[0.3f]);
            art.Solid(Shape.Ellipse(x - 3, y - 1, 6.4f, 4.6f), Palette.Red.Toward(Palette.Orange, 0.3f), 0.7f, 0.8f);
            art.Solid(Shape.Ellipse(x + 6, y + 1, 4.4f, 3.4f), Palette.Leaf, 0.7f, 0.8f);
        }
    }

    public static void SushiPlatter(Art art)
    {
        art.Solid(Shape.Smooth(4, 54, 92, 54, 88, 74, 68, 87, 28, 87, 8, 74), new Ramp(Palette.Ink, Hue.Shade(Palette.Ink, 1)));
        art.Line(Shape.Curve(7, 66, 48, 82, 89, 66), Palette.Gold[0], 3);
        art.Solid(Shape.Ellipse(48, 52, 44, 24), Palette.Red, 0.6f);
        art.Line(Shape.Ellipse(48, 52, 44, 24), Palette.Ink, 5);
        // Icon methods are listed as Action<Art> values, so adding a piece takes only a new entry.
        // Size scales the full icon from its corner: at 0.4, the centre (48, 48) of the first
        // lands near (33, 43).
        foreach (var (x, y, size, icon) in new (float, float, float, Action<Art>)[] { (14, 24, 0.4f, FishSushi), (44, 22, 0.4f, EggSushi), (28, 42, 0.42f, ShrimpSushi), (56, 40, 0.36f, CrabRoll) })
        {
            using (art.At(x, y, size))
            {
                icon(art);
            }
        }
    }

    public static void RoyalRoast(Art art)
    {
        art.Solid(Shape.Ellipse(48, 74, 45, 15), Palette.Gold, 0.8f);
        art.Fill(Shape.Ellipse(48, 72, 37, 10.4f), Palette.Gold[0.6f]);
        // The herbs come before the bird so that it hides their inner ends and they seem to stick
        // out from beneath it.
        foreach (var (x, turn) in new[] { (14f, -150f), (22f, -110f), (80f, -30f), (72f, -70f) })
        {
            Sprig(art, x, 74, 19, 14, turn);
        }

        var bird = golden.Toward(Palette.Wood, 0.3f);
        art.Solid(Shape.Smooth(14, 60, 20, 38, 40, 26, 62, 30, 78, 48, 76, 66, 50, 74, 24, 72), bird);
        art.Solid(Shape.Smooth(50, 46, 66, 42, 80, 34, 84, 40, 76, 54, 62, 64, 50, 60), bird.Tint(0.12f));
        // The two knobs sit just beyond the tip of the leg and together form the end of the bone.
        foreach (var (x, y) in new[] { (86f, 32f), (89f, 37f) })
        {
            art.Solid(Shape.Circle(x, y, 4), Palette.Cream, 0.7f);
        }

        art.Solid(Shape.Smooth(24, 52, 36, 44, 46, 52, 40, 62, 26, 62), bird.Tint(0.08f), 0.8f);
        art.Shine(34, 36, 8, 3.6f, -26);
        // The fruit is painted last, as it lies in front of the bird on the near edge of the
        // plate.
        foreach (var (x, ramp) in new[] { (34f, Palette.Warning), (48f, Palette.Plum), (62f, Palette.Warning) })
        {
            art.Solid(Shape.Circle(x, 75, 5.6f), ramp, 1, 0.8f);
        }
    }
}
