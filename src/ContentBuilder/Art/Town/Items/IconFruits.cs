/*
 * Draws the icons for fruits and other crops, painting from back to front: stems and leaves that
 * belong behind come first, then the body, then its marks and glints. Beads, Stonefruit and Bean
 * hold drawing that is steered by parameters; Raspberry, Plum, Coffee and Cacao supply the place,
 * size or colour. Stem, Sprig and Calyx add the greenery. Figures that are repeated or tilted are
 * drawn around their own origin under art.At, and patterns that must end at the skin are clipped
 * with art.In.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What grows on trees.</summary>
public static partial class Icon
{
    public static void Raspberry(Art art)
    {
        var berry = Palette.Warning.Toward(Palette.Plum, 0.18f);
        Beads(art, 48, 54, 25, 28, 8.6f, berry);
        Calyx(art, 48, 28, 24, 6);
    }

    /// <summary>A berry made of round beads, wide at the top and narrow below.</summary>
    static void Beads(Art art, float x, float y, float rx, float ry, float size, Ramp ramp)
    {
        // This darker body lies behind the beads so that the gaps between them read as shadow
        // instead of showing the background.
        art.Solid(Shape.Smooth(x - rx, y - ry * 0.5f, x, y - ry, x + rx, y - ry * 0.5f, x + rx * 0.7f, y + ry * 0.5f, x, y + ry * 1.1f, x - rx * 0.7f, y + ry * 0.5f), ramp.Tint(-0.5f), 0.5f);
        for (var row = 0; row < 5; row++)
        {
            // v is the row's height as a share of ry, from -0.72 to 0.96, and half is half the
            // row's width, greatest near v = -0.25. The floor of 0.04 keeps the square root from a
            // negative input should the rows reach further. For the raspberry, half is about 21.6
            // in the first row and 10.2 in the last.
            float v = -0.72f + row * 0.42f, half = rx * MathF.Sqrt(Math.Max(0.04f, 1 - MathF.Pow((v + 0.25f) / 1.35f, 2))) * 0.92f;
            // Odd rows get one more bead so that neighbouring rows do not line up; the raspberry
            // gets 3, 4, 3, 4 and 2. At least two are needed, because the spacing below divides by
            // count - 1.
            var count = Math.Max(2, (int)MathF.Round(half * 2 / (size * 1.55f)) + row % 2);
            for (var i = 0; i < count; i++)
            {
                float bx = x - half + 2 * half * i / (count - 1), by = y + v * ry;
                // The tint falls from left to right: a bead 20 units left of the middle gets +0.2,
                // one 20 units right gets -0.2. Lower rows are drawn later and overlap those
                // above.
                art.Solid(Shape.Circle(bx, by, size), ramp.Tint(-0.01f * (bx - x)), 1.1f, 0.9f);
                art.Shine(bx - size * 0.3f, by - size * 0.36f, size * 0.26f, size * 0.18f, -35, 0.7f);
            }
        }
    }

    public static void Cotton(Art art)
    {
        Stem(art, 48, 60, 47, 76, 42, 90);
        Sprig(art, 46, 78, 32, 19, -12);
        foreach (var (x, y, r) in new[] { (30f, 46f, 19f), (66f, 46f, 19f), (48f, 30f, 20f), (48f, 52f, 20f) })
        {
            art.Solid(Shape.Cloud(art.Dice, x, y, r, r * 0.92f, 7, 0.12f), Palette.White, 0.9f);
        }

        foreach (var (x, y) in new[] { (34f, 40f), (56f, 28f), (60f, 50f) })
        {
            art.Line(Shape.Curve(x - 5, y, x, y + 3, x + 5, y), Palette.White[-0.55f], 2);
        }

        // The husk leaves come after the puffs so that they clasp them from the front. The turns
        // form two pairs mirrored about straight up, -172 with -8 and -138 with -42.
        foreach (var turn in new[] { -172f, -8f, -138f, -42f })
        {
            art.Solid(Shape.Leaf(48, 70, 32, 14, turn), Palette.Wood.Toward(Palette.Leaf, 0.3f), 0.8f);
        }
    }

    public static void Olive(Art art)
    {
        var skin = Palette.Leaf.Toward(Palette.Gold, 0.4f).Tint(-0.12f);
        Stem(art, 12, 20, 44, 22, 84, 12);
        foreach (var (x, y, turn) in new[] { (30f, 21f, -135f), (46f, 22f, -62f), (64f, 18f, 32f), (76f, 14f, 74f), (20f, 20f, 120f) })
        {
            Sprig(art, x, y, 27, 9.5f, turn, Palette.Leaf.Toward(Palette.Steel, 0.25f));
        }

        foreach (var (x, y, turn) in new[] { (34f, 54f, 12f), (62f, 62f, -14f) })
        {
            // The stalk starts about 3 units inside the olive's top, so the fruit has to be drawn
            // after it to hide the join.
            Stem(art, x, y - 18, x + 2, y - 26, x + 4, y - 34);
            art.Solid(Shape.Ellipse(x, y, 16.5f, 21, turn), skin);
            art.Shine(x - 7, y - 7, 3, 6, 22);
        }
    }

    public static void Plum(Art art) => Stonefruit(art, Palette.Plum.Toward(Palette.Warning, 0.3f));

    /// <summary>A round fruit with a furrow down its side.</summary>
    static void Stonefruit(Art art, Ramp skin)
    {
        Stem(art, 48, 32, 50, 20, 56, 11);
        art.Solid(Shape.Smooth(12, 56, 22, 32, 46, 30, 74, 32, 84, 56, 72, 80, 48, 87, 24, 80), skin);
        art.Line(Shape.Curve(50, 32, 40, 54, 46, 82), skin[-0.9f].Alpha(0.7f), 2.6f);
        Sprig(art, 52, 21, 29, 18, 8);
        art.Shine(26, 48, 4.6f, 10, 26);
    }

    public static void Mango(Art art)
    {
        var skin = Palette.Gold.Toward(Palette.Orange, 0.45f);
        Stem(art, 62, 24, 66, 15, 74, 9);
        var fruit = Shape.Smooth(68, 22, 84, 40, 80, 64, 56, 84, 30, 84, 14, 70, 16, 52, 34, 38, 50, 22);
        art.Solid(fruit, skin);
        using (art.In(fruit))
        {
            // The blush fades from red at the upper right to fully transparent towards the middle,
            // so only the clip at the skin gives it an edge.
            art.Fill(Shape.Ellipse(74, 34, 30, 24, 40), new(88, 20), new(54, 50), Palette.Red[0.1f].Alpha(0.85f), Palette.Red[0.2f].Alpha(0));
        }

        // Strokes the outline again, because the blush has tinted the skin right up to it.
        art.Line(fruit, skin[-1].Alpha(0.7f), 1);
        Sprig(art, 65, 17, 32, 14, 172);
        art.Shine(30, 56, 4, 10, 48);
    }

    public static void Banana(Art art)
    {
        // Three bananas hang from one pivot at (64, 20), 24 degrees apart. They go from the
        // darkest at the back to the lightest in front, and the stalk drawn after the loop covers
        // their joined tops.
        foreach (var (turn, tone) in new[] { (26f, -0.2f), (2f, -0.06f), (-22f, 0.12f) })
        {
            using (art.At(64, 20, 1, turn))
            {
                var skin = Palette.Gold.Tint(tone);
                art.Solid(Shape.Smooth(-5, 0, 8, 0, 12, 22, 6, 48, -16, 70, -37, 72, -35, 63, -21, 52, -12, 34, -10, 16), skin);
                art.Line(Shape.Curve(1, 8, 1, 30, -10, 50, -30, 64), skin[-0.45f], 1.8f);
                art.Fill(Shape.Ellipse(-35, 65, 3.4f, 4), Palette.DarkWood[0]);
            }
        }

        art.Solid(Shape.Smooth(56, 24, 58, 8, 72, 7, 74, 23, 65, 28), Palette.Wood.Toward(Palette.Leaf, 0.4f), 0.8f);
    }

    public static void Coffee(Art art)
    {
        Sprig(art, 62, 30, 34, 18, -32);
        Sprig(art, 60, 30, 34, 18, -100);
        foreach (var (x, y, turn) in new[] { (62f, 44f, 24f), (32f, 46f, -20f), (50f, 68f, 6f) })
        {
            Bean(art, x, y, turn, 1);
        }
    }

    public static void Bean(Art art, float x, float y, float turn, float size)
    {
        // The placement lasts until the method returns, so everything below is drawn around the
        // bean's own centre. At size 1 a bean is 40 by 30 units; Cacao's 0.52 makes it about 21 by
        // 16.
        using var here = art.At(x, y, size, turn);
        var roast = Palette.DarkWood.Toward(Palette.Red, 0.12f);
        art.Solid(Shape.Ellipse(0, 0, 20, 15), roast);
        art.Line(Shape.Curve(-18, 1, -7, -3, 6, 4, 18, -1), roast[-1], 3.4f);
        art.Line(Shape.Curve(-18, 3, -7, -1, 6, 6, 18, 1), roast[0.5f].Alpha(0.7f), 1.4f);
        art.Shine(-6, -8, 5, 2, -8, 0.5f);
    }

    public static void Cacao(Art art)
    {
        var pod = Palette.Orange.Toward(Palette.Wood, 0.4f);
        Stem(art, 66, 22, 72, 14, 82, 11);
        Sprig(art, 70, 16, 30, 15, -168);
        using (art.At(46, 50, 1, 38))
        {
            art.Solid(Shape.Smooth(0, -41, 18, -26, 23, 0, 16, 25, 0, 42, -16, 25, -23, 0, -18, -26), pod);
            // The ribs pull in to a quarter of their offset at both tips: the one at 14 starts and
            // ends at 3.5, following the pod's narrowing.
            foreach (var x in new[] { -14f, -5f, 5f, 14f })
            {
                art.Line(Shape.Curve(x * 0.25f, -36, x, -10, x, 12, x * 0.25f, 37), pod[-0.65f], 2.4f);
            }

            art.Shine(-13, -12, 2.6f, 9, 4);
        }

        // The beans are drawn after the pod's block has closed, so its 38 degree tilt does not
        // apply to them.
        foreach (var (x, y, turn) in new[] { (70f, 72f, 20f), (78f, 58f, 60f) })
        {
            Bean(art, x, y, turn, 0.52f);
        }
    }

    public static void Rapeseed(Art art)
    {
        Stem(art, 48, 40, 47, 66, 48, 90);
        foreach (var (y, turn) in new[] { (74f, -150f), (78f, -28f), (62f, -24f) })
        {
            Sprig(art, 48, y, 28, 12, turn);
        }

        // The flower at (48, 40) comes last and covers the top of the stem, which starts at that
        // very point.
        foreach (var (x, y) in new[] { (26f, 44f), (70f, 44f), (34f, 26f), (62f, 26f), (48f, 14f), (48f, 40f) })
        {
            using (art.Edged(Hue.Outline(Palette.Gold.Base).Alpha(0.7f), 1.1f))
            {
                Foliage.Flower(art, x, y, 14, Palette.Gold.Tint(0.1f), 4);
            }
        }
    }

    public static void Coconut(Art art)
    {
        var husk = Palette.DarkWood.Toward(Palette.Wood, 0.35f);
        art.Solid(Shape.Circle(38, 38, 28), husk);
        foreach (var (x, y) in new[] { (30f, 24f), (41f, 22f), (36f, 32f) })
        {
            art.Fill(Shape.Circle(x, y, 3.4f), husk[-1]);
        }

        for (var i = 0; i < 5; i++)
        {
            art.Line(Shape.Curve(14 + i * 6, 40 + i * 3, 20 + i * 5, 50 + i * 2), husk[0.35f].Alpha(0.7f), 1.6f);
        }

        art.Solid(Shape.Smooth(28, 54, 88, 54, 84, 74, 68, 86, 48, 86, 32, 74), husk.Tint(-0.08f));
        // Rim, flesh, hollow and water shrink in turn, and the last two sit 2 and 3 units lower.
        // The flesh therefore shows about 5.8 units deep at the far side and 1.8 at the near side,
        // so the shell looks hollow.
        art.Solid(Shape.Ellipse(58, 54, 30, 13), husk.Tint(0.2f), 0.5f);
        art.Fill(Shape.Ellipse(58, 54, 26, 10.4f), Palette.White[0.4f]);
        art.Fill(Shape.Ellipse(58, 56, 19, 6.6f), Palette.White[-0.4f]);
        art.Fill(Shape.Ellipse(58, 57, 16, 4.8f), Palette.Glass[0.75f]);
    }

    /// <summary>A grooved trunk that drips white sap into a cup.</summary>
    public static void Rubber(Art art)
    {
        var bark = Palette.Wood.Toward(Palette.Stone, 0.35f);
        art.Solid(Shape.Smooth(28, 8, 68, 8, 70, 30, 68, 60, 72, 90, 24, 90, 28, 60, 26, 30), bark);
        // The V-shaped cuts meet at x = 49, at heights 30, 40 and 50. The line of sap starts at
        // the first tip, passes the other two and ends at y = 62, in the middle of the cup's
        // surface, which is painted over its end.
        foreach (var y in new[] { 18f, 28f, 38f })
        {
            art.Line(Shape.Lines(false, new(32, y), new(49, y + 12), new(64, y)), bark[-0.85f], 3);
        }

        art.Line(Shape.Lines(false, new(49, 30), new(49, 62)), Palette.White[0.3f], 4.4f);
        art.Solid(Shape.Smooth(32, 62, 66, 62, 62, 82, 49, 86, 36, 82), Palette.Straw.Toward(Palette.Orange, 0.3f));
        art.Solid(Shape.Ellipse(49, 62, 17, 5.6f), Palette.White, 0.4f, 0.9f);
        Sprig(art, 66, 22, 28, 16, -22);
    }
}
