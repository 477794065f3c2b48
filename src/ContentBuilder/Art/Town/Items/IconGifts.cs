/*
 * Draws icons of gifts, rings, books and other treats by painting shapes onto the Art passed in.
 * Paint lands in call order, so what is called first lies at the back, and handles, lids and
 * contents come before the front that hides their ends. Cup, Band, Biscuit, Tome and Scent draw a
 * shared body; short methods hand them colours and, for rings and books, a callback for the part
 * that differs. The methods return nothing and read colour ramps from static fields. A clip opened
 * with art.In lasts until its using block ends, so edges that must stay whole are stroked
 * afterwards.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Presents, rings, books and the small luxuries the king asks for.</summary>
public static partial class Icon
{
    public static void Silk(Art art)
    {
        var silk = Palette.Plum.Tint(0.4f);
        art.Solid(Shape.Smooth(30, 20, 66, 20, 74, 46, 66, 78, 30, 78, 22, 46), silk);
        for (var i = 0; i < 7; i++)
        {
            // The folds follow the bulge of the bolt. Subtracting |i - 3| times -1 adds it, so the
            // left end lies at 29, 26 and 29 for i = 0, 3 and 6, while the right end lies at 67,
            // 70 and 67. The middle point moves down 7 a step and the ends 8, which flattens the
            // sag towards the bottom.
            art.Line(Shape.Curve(26 - MathF.Abs(i - 3) * -1, 26 + i * 8, 48, 32 + i * 7, 70 - MathF.Abs(i - 3), 24 + i * 8), silk[i % 2 == 0 ? 0.8f : -0.5f], 2.2f);
        }

        foreach (var y in new[] { 20f, 78f })
        {
            art.Solid(Shape.Ellipse(48, y, 22, 8), Palette.Wood.Tint(y < 50 ? 0.2f : 0), 0.8f);
        }

        art.Solid(Shape.Ellipse(75, 74, 14, 10, -24), Palette.White);
        art.Line(Shape.Curve(66, 72, 74, 69, 84, 71), Palette.White[-0.6f], 1.8f);
        art.Shine(36, 42, 3, 12, 4);
    }

    public static void Sailcloth(Art art)
    {
        // The same points are repeated in sail, which clips the stripes and draws the edge. Change
        // both together, or the stripes and the outline no longer match the cloth.
        art.Solid(Shape.Smooth(40, 14, 70, 26, 86, 54, 84, 72, 40, 74), Palette.Cream);
        var sail = Shape.Smooth(40, 14, 70, 26, 86, 54, 84, 72, 40, 74);
        using (art.In(sail))
        {
            foreach (var y in new[] { 26f, 52f })
            {
                art.Fill(Shape.Smooth(36, y, 62, y + 4, 92, y + 14, 92, y + 26, 62, y + 16, 36, y + 12), Palette.Sky[0.1f]);
            }
        }

        // Stroked after the clip has closed: the stripes can't cover the edge, and the outer half
        // of the line isn't cut away.
        art.Line(sail, Palette.Cream[-1].Alpha(0.8f), 1.2f);
        art.Solid(Shape.Box(8, 68, 88, 86, 8), Palette.Cream.Tint(-0.1f));
        art.Solid(Shape.Ellipse(14, 77, 7, 9), Palette.Cream.Tint(0.2f), 0.5f);
        art.Line(Shape.Curve(12, 78, 16, 73, 18, 79, 14, 81), Palette.Cream[-0.9f], 1.6f);
        foreach (var x in new[] { 34f, 66f })
        {
            art.Line(Shape.Lines(false, new(x, 67), new(x, 87)), Palette.Straw[-0.4f], 4.4f);
        }
    }

    public static void RubberBall(Art art)
    {
        var ball = Shape.Circle(48, 48, 38);
        art.Solid(ball, Palette.Green);
        using (art.In(ball))
        {
            // This band's lower edge and the next band's upper edge use the same four points, (0,
            // 60), (30, 72), (68, 68) and (100, 46), so no green shows between them. Both run from
            // 0 to 100, past the ball's 10 to 86, and rely on the clip to trim them.
            art.Fill(Shape.Smooth(0, 44, 30, 56, 66, 52, 100, 30, 100, 46, 68, 68, 30, 72, 0, 60), Palette.White[0.1f]);
            art.Fill(Shape.Smooth(0, 60, 30, 72, 68, 68, 100, 46, 100, 62, 68, 84, 30, 88, 0, 76), Palette.Gold[0]);
            // Taking away a copy of the ball moved 9 up and 9 left leaves a crescent of shade
            // along the lower right.
            art.Fill(ball.Minus(ball.Moved(-9, -9)), Palette.Shadow.Alpha(0.25f), 3);
        }

        art.Solid(Shape.Star(42, 30, 11, 5, 5, 1.6f, -100), Palette.White, 0.8f, 0.8f);
        art.Shine(26, 28, 5, 10, 42);
    }

    public static void JewelBox(Art art)
    {
        art.Solid(Shape.Smooth(14, 42, 18, 12, 78, 12, 82, 42), Palette.Plum);
        art.Fill(Shape.Smooth(20, 40, 23, 18, 73, 18, 76, 40), Palette.Blossom[0.2f]);
        // The jewels are painted before the box front, which starts at y = 48 and hides the tips
        // of the low ones: a stone at y = 48 reaches down to 56. The two low stones come last so
        // that they overlap the three behind.
        foreach (var (x, y, ramp) in new[] { (30f, 42f, Palette.Sky), (46f, 38f, Palette.Warning), (62f, 42f, Palette.Green), (38f, 48f, Palette.Gold), (54f, 48f, Palette.White) })
        {
            art.Solid(Shape.Poly(1.6f, x - 8, y - 2, x - 4, y - 9, x + 4, y - 9, x + 8, y - 2, x, y + 8), ramp, 0.8f);
            art.Fill(Shape.Lines(true, new(x - 4, y - 8), new(x + 3, y - 8), new(x, y - 2)), ramp[0.8f]);
        }

        art.Solid(Shape.Box(10, 48, 86, 86, 5), Palette.Plum.Tint(0.08f));
        foreach (var y in new[] { 50f, 84f })
        {
            art.Line(Shape.Lines(false, new(13, y), new(83, y)), Palette.Gold[0.1f], 4);
        }

        art.Solid(Shape.Circle(48, 60, 9), Palette.Gold);
        // Circle and slot are joined into one shape, so the keyhole is filled in a single pass.
        art.Fill(Shape.Circle(48, 58.5f, 2.4f).Plus(Shape.Box(46.8f, 59, 49.2f, 65)), Palette.Ink);
    }

    public static void MusicBox(Art art)
    {
        // Lid, lining and dancer come before the box front, whose top at y = 46 has to cover the
        // hem of the skirt at 47.
        art.Solid(Shape.Smooth(14, 48, 20, 20, 76, 20, 82, 48), Palette.Sky);
        art.Fill(Shape.Smooth(21, 46, 26, 26, 70, 26, 75, 46), Palette.Cream[0.1f]);
        // A dancer turns to the tune.
        art.Solid(Shape.Smooth(36, 44, 48, 32, 60, 44, 48, 47), Palette.Blossom, 0.9f, 0.9f);
        art.Solid(Shape.Circle(48, 23, 5), Palette.Cream.Toward(Palette.Orange, 0.25f), 0.8f, 0.9f);
        art.Line(Shape.Curve(40, 16, 44, 26, 48, 31, 52, 26, 56, 16), Palette.Cream.Toward(Palette.Orange, 0.35f)[-0.2f], 2.6f);
        art.Solid(Shape.Box(10, 46, 86, 86, 5), Palette.Wood);
        art.Line(Shape.Lines(false, new(14, 49), new(82, 49)), Palette.Wood[0.6f], 2.4f);
        art.Solid(Shape.Ellipse(40, 68, 5.4f, 4.2f, -20), Palette.Gold, 0.8f, 0.8f);
        art.Solid(Shape.Ellipse(57, 65, 5.4f, 4.2f, -20), Palette.Gold, 0.8f, 0.8f);
        // The stems stand 4.6 to the right of the note heads' centres (40 to 44.6, 57 to 61.6).
        // The second head and its stem sit 3 higher than the first, which gives the beam its
        // slope; move heads and stems together.
        art.Line(Shape.Lines(false, new(44.6f, 67), new(44.6f, 55), new(61.6f, 52), new(61.6f, 64)), Palette.Gold[0.1f], 3);
        art.Line(Shape.Lines(false, new(86, 68), new(94, 68), new(94, 58)), Palette.Gold[-0.5f], 4);
        art.Solid(Shape.Circle(94, 56, 4), Palette.Red);
    }

    /// <summary>
    /// Built from Palette alone. C# sets no order between static fields in different parts of a
    /// partial class, so this one mustn't read a ramp declared in another part.
    /// </summary>
    static readonly Ramp silver = new(Hue.Mix(Palette.White.Base, Palette.Plum.Base, 0.16f), Hue.Mix(Palette.Plum.Deep, Palette.Steel.Deep, 0.5f));

    public static void SilverCup(Art art) => Cup(art, silver, Palette.Gold);

    /// <summary>
    /// Shares its name with the Cup that draws hot drinks; the compiler tells them apart by the
    /// Action which that one takes last.
    /// </summary>
    static void Cup(Art art, Ramp metal, Ramp star)
    {
        foreach (var side in new[] { -1, 1 })
        {
            // side mirrors the handle about x = 48: the first point is 24 for -1 and 72 for 1. The
            // same curve is stroked 8 wide in dark and 4.8 wide in light, leaving a dark rim of
            // 1.6 on both sides. The bowl is painted later and covers the ends.
            var ear = Shape.Curve(48 + side * 24, 22, 48 + side * 42, 20, 48 + side * 40, 42, 48 + side * 20, 46);
            art.Line(ear, metal[-0.9f], 8);
            art.Line(ear, metal[0.2f], 4.8f);
        }

        art.Solid(Shape.Smooth(43, 54, 53, 54, 52, 70, 64, 78, 66, 88, 30, 88, 32, 78, 44, 70), metal);
        art.Solid(Shape.Smooth(20, 14, 76, 14, 74, 36, 64, 54, 48, 60, 32, 54, 22, 36), metal);
        art.Solid(Shape.Ellipse(48, 14, 28, 7), metal.Tint(0.3f), 0.5f);
        art.Fill(Shape.Ellipse(48, 15, 22, 4.4f), metal[-0.6f]);
        art.Solid(Shape.Star(48, 36, 12, 5.6f, 5, 1.6f), star, 0.8f, 0.8f);
        art.Shine(29, 30, 3.4f, 10, -8);
    }

    public static void StainedGlass(Art art)
    {
        art.Solid(Window.Arch(12, 6, 84, 90, true), Palette.Frame, 0.8f);
        var pane = Window.Arch(19, 13, 77, 84, true);
        Ramp[] colours = [Palette.Sky, Palette.Gold, Palette.Warning, Palette.Green, Palette.Blossom, Palette.Plum];
        // The ink laid here stays visible wherever the glass leaves a gap, and so forms the lead
        // between the pieces.
        art.Fill(pane, Palette.Ink);
        using (art.In(pane))
        {
            for (var i = 0; i < 12; i++)
            {
                // Each wedge spans 30 degrees less 0.05 radians, a gap that widens from about 0.9
                // at radius 18 to 3.3 at radius 66. The outer radius lies beyond the farthest
                // corner of the pane, so the clip shapes the rim. With six colours for twelve
                // wedges, wedge i and its opposite i + 6 match; i % 6 has to follow the length of
                // colours.
                float a = i * MathF.Tau / 12, b = a + MathF.Tau / 12 - 0.05f;
                art.Fill(Shape.Lines(true, new(48 + 18 * MathF.Cos(a), 50 + 18 * MathF.Sin(a)), new(48 + 66 * MathF.Cos(a), 50 + 66 * MathF.Sin(a)), new(48 + 66 * MathF.Cos(b), 50 + 66 * MathF.Sin(b)), new(48 + 18 * MathF.Cos(b), 50 + 18 * MathF.Sin(b))), colours[i % 6][0.35f]);
            }

            art.Fill(Shape.Circle(48, 50, 16), Palette.Cream[0.3f]);
            for (var i = 0; i < 6; i++)
            {
                // 1.047 is about a sixth of a turn in radians. The petals reach 8.6 + 5 = 13.6
                // from the centre, inside the cream disc of 16, and start at 3.6, so the gold
                // circle of 4.6 covers their inner ends.
                art.Fill(Shape.Circle(48 + 8.6f * MathF.Cos(i * 1.047f), 50 + 8.6f * MathF.Sin(i * 1.047f), 5), Palette.Warning[0.1f]);
            }

            art.Fill(Shape.Circle(48, 50, 4.6f), Palette.Gold[0.2f]);
            art.Fill(Shape.Lines(true, new(52, 4), new(70, 4), new(38, 94), new(20, 94)), SKColors.White.Alpha(0.22f));
        }
    }

    public static void GoldClock(Art art)
    {
        foreach (var x in new[] { 28f, 68f })
        {
            art.Solid(Shape.Circle(x, 16, 11), Palette.Gold);
            // The factors splay the feet outwards: for x = 28 the leg runs from 30 at the top to
            // 23 at the bottom, for x = 68 from 66 to 73. The clock body is painted later and
            // hides the upper ends.
            art.Line(Shape.Lines(false, new(48 + (x - 48) * 0.9f, 78), new(48 + (x - 48) * 1.25f, 90)), Palette.Gold[-0.5f], 7);
        }

        art.Line(Shape.Curve(40, 14, 48, 5, 56, 14), Palette.Gold[-0.5f], 4);
        art.Solid(Shape.Circle(48, 50, 35), Palette.Gold);
        art.Solid(Shape.Circle(48, 50, 27), Palette.Cream, 0.3f);
        for (var i = 0; i < 12; i++)
        {
            // 0.5236 is about a twelfth of a turn. As y grows downwards, i = 0 is three o'clock
            // and the marks run clockwise, so i % 3 == 0 gives the larger dots to 3, 6, 9 and 12.
            art.Fill(Shape.Circle(48 + 22 * MathF.Cos(i * 0.5236f), 50 + 22 * MathF.Sin(i * 0.5236f), i % 3 == 0 ? 2.6f : 1.5f), Palette.Ink);
        }

        art.Line(Shape.Lines(false, new(48, 50), new(48, 33)), Palette.Ink, 4);
        art.Line(Shape.Lines(false, new(48, 50), new(60, 56)), Palette.Ink, 4);
        // Painted after the hands to cover the point where they meet.
        art.Fill(Shape.Circle(48, 50, 3.6f), Palette.Red[0]);
        art.Shine(24, 34, 3, 9, 34);
    }

    // Rings, from twisted wire to a stone to dream of.

    static void Band(Art art, Ramp metal, Action stone)
    {
        // One ellipse stroked 11 wide in dark, then 8 in the metal, gives a rim of 1.5 on both
        // sides; the thin light stroke is shifted up and left as a gleam.
        art.Line(Shape.Ellipse(48, 62, 25, 23), metal[-1], 11);
        art.Line(Shape.Ellipse(48, 62, 25, 23), metal[0], 8);
        art.Line(Shape.Ellipse(47.4f, 61, 25, 23), metal[0.8f], 2.2f);
        // Runs at once, on top of the finished band. The callback draws in full icon coordinates
        // and has to reach down to the top of the band, around y = 35 to 39, or the stone floats.
        stone();
    }

    /// <summary>The smooth ring that everybody has: none of those that can be found, so that it isn't taken for one.</summary>
    public static void PlainRing(Art art)
    {
        // Doesn't go through Band: this ring is larger, centred at y = 50 instead of 62, and has
        // no stone.
        art.Line(Shape.Ellipse(48, 50, 31, 30), Palette.Gold[-1], 13.5f);
        art.Line(Shape.Ellipse(48, 50, 31, 30), Palette.Gold[0], 10);
        art.Line(Shape.Ellipse(48, 51.5f, 28, 27), Palette.Gold[-0.5f], 2.4f);
        art.Line(Shape.Ellipse(47.4f, 48.6f, 32.6f, 31.4f), Palette.Gold[0.8f], 2.6f);
        art.Fill(Shape.Star(70, 26, 10, 2.4f, 4, 0.4f), SKColors.White);
        art.Fill(Shape.Star(25, 70, 5, 1.4f, 4, 0.4f), SKColors.White);
    }

    public static void WireRing(Art art) => Band(art, Palette.Brick.Toward(Palette.Orange, 0.3f), () =>
    {
        foreach (var (x, y) in new[] { (40f, 32f), (56f, 32f), (48f, 24f) })
        {
            // Each loop gets its dark and its light stroke before the next begins, so the later
            // loops visibly cross over the earlier ones. Doing all the dark strokes first would
            // melt the three into one.
            art.Line(Shape.Circle(x, y, 7), Palette.Brick[-1], 5.4f);
            art.Line(Shape.Circle(x, y, 7), Palette.Brick.Toward(Palette.Orange, 0.3f)[0.2f], 3);
        }
    });

    public static void SilverRing(Art art) => Band(art, Palette.Steel, () =>
    {
        art.Solid(Heart(48, 30, 14), Palette.Steel);
        art.Shine(41, 25, 2.4f, 4, 40);
    });

    public static void PearlRing(Art art) => Band(art, Palette.Steel, () =>
    {
        art.Solid(Shape.Smooth(34, 36, 62, 36, 56, 46, 40, 46), Palette.Steel.Tint(-0.2f), 0.8f);
        art.Solid(Shape.Circle(48, 25, 15), Palette.White.Toward(Palette.Blossom, 0.12f));
        art.Shine(42, 18, 4.6f, 3, -35, 0.95f);
    });

    public static void GoldRing(Art art) => Band(art, Palette.Gold, () =>
    {
        foreach (var (x, y) in new[] { (30f, 36f), (66f, 36f) })
        {
            art.Solid(Shape.Circle(x, y, 5), Palette.Sky, 1);
        }

        art.Solid(Shape.Star(48, 28, 17, 9, 8, 2), Palette.Gold);
        art.Solid(Shape.Circle(48, 28, 7), Palette.Warning);
        art.Shine(45.4f, 25, 2, 1.4f);
    });

    public static void GemRing(Art art) => Band(art, Palette.Gold, () =>
    {
        var gem = Palette.Warning.Toward(Palette.Blossom, 0.25f);
        var stone = Shape.Poly(2, 22, 22, 34, 6, 62, 6, 74, 22, 48, 48);
        // The base tone also serves as two of the facets: the lower left and the upper right are
        // left unpainted below. The clip keeps the sharp facet corners within the outline of the
        // stone.
        art.Fill(stone, gem[0]);
        using (art.In(stone))
        {
            art.Fill(Shape.Lines(true, new(22, 22), new(34, 6), new(40, 22)), gem[0.8f]);
            art.Fill(Shape.Lines(true, new(34, 6), new(62, 6), new(56, 22), new(40, 22)), gem[0.5f]);
            art.Fill(Shape.Lines(true, new(40, 22), new(56, 22), new(48, 48)), gem[0.15f]);
            art.Fill(Shape.Lines(true, new(56, 22), new(74, 22), new(48, 48)), gem[-0.7f]);
        }

        art.Line(stone, gem[-1].Alpha(0.8f), 1.3f);
        art.Fill(Shape.Star(30, 12, 8, 2, 4, 0.4f), SKColors.White);
        art.Fill(Shape.Star(70, 10, 5, 1.4f, 4, 0.4f), SKColors.White);
    });

    // What makes people stronger, wiser or lovelier; blue is for men, pink for women.

    static readonly Ramp forMen = Palette.Sky, forWomen = Palette.Blossom;

    public static void Mochi(Art art)
    {
        art.Solid(Shape.Ellipse(48, 78, 42, 11), Palette.Wood, 0.8f);
        // Back to front: the third sweet overlaps the two below it, so it has to stay last.
        foreach (var (x, y, ramp) in new[] { (30f, 64f, Palette.White), (66f, 64f, Palette.Leaf.Tint(0.45f)), (48f, 44f, Palette.Blossom.Tint(0.25f)) })
        {
            art.Solid(Shape.Smooth(x - 21, y + 6, x - 15, y - 12, x, y - 17, x + 15, y - 12, x + 21, y + 6, x, y + 13), ramp);
            art.Shine(x - 9, y - 7, 4, 2.6f, -35);
        }

        art.Fill(Heart(48, 46, 7), Palette.Warning[0]);
    }

    static void Biscuit(Art art, Ramp icing)
    {
        art.Solid(Heart(48, 48, 42), crust.Tint(0.08f));
        art.Solid(Heart(48, 47, 33), icing, 0.6f);
        art.Solid(Shape.Smooth(34, 50, 42, 34, 52, 42, 58, 30, 62, 48, 56, 60, 44, 62), Palette.Gold, 0.7f, 0.8f);
        art.Fill(Shape.Poly(1, 51, 32, 40, 50, 48, 50, 44, 64, 58, 44, 50, 44), SKColors.White);
    }

    public static void BoysBiscuit(Art art) => Biscuit(art, forMen);
    public static void GirlsBiscuit(Art art) => Biscuit(art, forWomen);

    /// <summary>A thick book; its cover carries what it teaches.</summary>
    static void Tome(Art art, Ramp cover, Action<Art> picture, float size = 36)
    {
        // Stacked from the back: rear cover, pages, front cover, label, picture.
        art.Solid(Shape.Poly(4, 16, 20, 68, 10, 84, 18, 84, 74, 32, 88, 16, 80), cover, 0.8f);
        art.Fill(Shape.Poly(2, 32, 82, 82, 69, 82, 75, 33, 88), Palette.Cream[0]);
        art.Line(Shape.Lines(false, new(34, 85), new(82, 72)), Palette.Cream[-0.7f], 1.4f);
        art.Solid(Shape.Poly(4, 30, 24, 84, 12, 84, 68, 30, 82), cover.Tint(0.1f), 0.8f);
        art.Solid(Shape.Ellipse(57, 47, 22, 23), Palette.Cream, 0.4f);
        // 57, 47 is also the centre of the cream label drawn just before; move both together.
        Small(art, picture, 57, 47, size);
    }

    static void PictureBook(Art art, Ramp cover) => Tome(art, cover, Star, 38);

    public static void WiseBook(Art art) => PictureBook(art, Palette.Green);
    public static void ScholarsBook(Art art) => PictureBook(art, forMen);
    public static void LadiesBook(Art art) => PictureBook(art, forWomen);

    static void Scent(Art art, Ramp scent)
    {
        // The tube comes before the bottle, which covers its lower left end.
        art.Line(Shape.Curve(62, 26, 74, 22, 82, 28), Palette.Gold[-0.7f], 4);
        art.Solid(Shape.Ellipse(86, 34, 8, 10), Palette.Red, 0.9f);
        art.Solid(Shape.Smooth(48, 36, 72, 44, 80, 64, 70, 86, 26, 86, 16, 64, 24, 44), scent);
        art.Solid(Shape.Box(38, 28, 58, 40, 3), Palette.Gold, 0.9f);
        art.Solid(Shape.Smooth(48, 4, 58, 14, 54, 28, 42, 28, 38, 14), Palette.Glass.Tint(0.4f), 0.9f);
        art.Fill(Heart(48, 64, 13), SKColors.White.Alpha(0.9f));
        art.Shine(28, 58, 3.4f, 10, 12);
        foreach (var (x, y, r) in new[] { (16f, 26f, 8f), (26f, 12f, 5f) })
        {
            art.Fill(Shape.Star(x, y, r, r * 0.26f, 4, 0.4f), Palette.Gold[0.4f]);
        }
    }

    public static void SparklingScent(Art art) => Scent(art, Palette.Plum.Tint(0.2f));
    public static void GentlemansScent(Art art) => Scent(art, forMen);
    public static void LadysScent(Art art) => Scent(art, forWomen);

    /// <summary>Sour drops in a tin, for a livelier temper.</summary>
    public static void Drops(Art art)
    {
        // The sweets are painted before the tin, whose top edge at y = 42 cuts them off. The last
        // one, centred on that edge, shows only its upper half.
        foreach (var (x, y, ramp) in new[] { (30f, 30f, Palette.Red), (50f, 22f, Palette.Gold), (68f, 32f, Palette.Green), (44f, 38f, Palette.Sky), (60f, 42f, Palette.Orange) })
        {
            art.Solid(Shape.Ellipse(x, y, 12, 10), ramp);
            art.Shine(x - 4, y - 4, 3, 1.8f);
        }

        art.Solid(Shape.Box(12, 42, 84, 86, 9), Palette.Orange);
        art.Line(Shape.Lines(false, new(15, 48), new(81, 48)), Palette.Gold[0.3f], 5);
        art.Solid(Shape.Star(48, 68, 15, 7, 5, 2), Palette.Gold, 0.8f);
    }

    // One book for each trade.

    public static void FarmingBook(Art art) => Tome(art, Palette.Green, Wheat);
    public static void FishingBook(Art art) => Tome(art, Palette.Sky, Fish);
    public static void HuntingBook(Art art) => Tome(art, Palette.Wood, Mushroom);
    public static void MiningBook(Art art) => Tome(art, Palette.Iron, Pickaxe);
    public static void SmithingBook(Art art) => Tome(art, Palette.Red, Hammer);
    public static void CookingBook(Art art) => Tome(art, Palette.Orange, Soup);
    public static void TailoringBook(Art art) => Tome(art, Palette.Blossom, Scissors);
    public static void TalkingBook(Art art) => Tome(art, Palette.Gold, Speech);
    public static void VoyagingBook(Art art) => Tome(art, Palette.Blue, Anchor);

    /// <summary>
    /// Serves both as an icon of its own and as the picture on TalkingBook, which shrinks it
    /// through Tome.
    /// </summary>
    public static void Speech(Art art)
    {
        art.Solid(Shape.Smooth(8, 40, 20, 16, 48, 10, 76, 16, 88, 40, 76, 62, 48, 68, 40, 68, 22, 88, 26, 64), Palette.Sky);
        foreach (var x in new[] { 28f, 48f, 68f })
        {
            art.Fill(Shape.Circle(x, 40, 6.5f), SKColors.White);
        }
    }

    public static void Anchor(Art art)
    {
        var iron = Palette.Iron;
        // The whole anchor is drawn in dark at width 13, then again in light at width 9. Finishing
        // one tone before the other lets ring, shank, bar and arms merge without dark lines where
        // they cross.
        foreach (var (tone, width) in new[] { (-0.9f, 13f), (0.1f, 9f) })
        {
            art.Line(Shape.Circle(48, 16, 9), iron[tone], width * 0.7f);
            art.Line(Shape.Lines(false, new(48, 26), new(48, 84)), iron[tone], width);
            art.Line(Shape.Lines(false, new(28, 38), new(68, 38)), iron[tone], width * 0.9f);
            art.Line(Shape.Curve(12, 58, 24, 78, 48, 86, 72, 78, 84, 58), iron[tone], width);
        }

        foreach (var side in new[] { -1, 1 })
        {
            // Mirrored about x = 48 and painted last, so the flukes cover the ends of the arms at
            // x = 12 and 84.
            art.Solid(Shape.Poly(2, 48 + side * 42, 48, 48 + side * 44, 70, 48 + side * 26, 64), iron, 0.9f);
        }
    }
}
