/*
 * Draws playground, garden and stage furniture onto the given Art, mostly by mixing tile positions
 * from Iso.At with plain drawing units, where negative y is up. Pole and Bar are the shared
 * two-stroke beams, used by Hammock and Swing. Swing and Seesaw take a phase in turns, so one
 * frame of a movement is one call. Larger scenes borrow pictures and props from other classes and
 * place them with a scoped origin or clip, which must be closed before the next part. Painting
 * runs from back to front.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Where people play and rest. Long things run to the lower right; each has the middle of its foot at 0, 0.</summary>
public static class Leisure
{
    /// <summary>
    /// Draws an upright between two heights over one tile point. The light stroke is 2.4 narrower
    /// and shifted left, which leaves 0.6 of dark on the left and 1.8 on the right. Width must be
    /// above 1 for the light stroke to have any.
    /// </summary>
    static void Pole(Art art, float x, float y, float from, float to, Ramp wood, float width = 5)
    {
        SKPoint a = Iso.At(x, y, from), b = Iso.At(x, y, to);
        art.Line(Shape.Lines(false, a, b), wood[-0.8f], width + 1.4f);
        art.Line(Shape.Lines(false, new(a.X - 0.6f, a.Y), new(b.X - 0.6f, b.Y)), wood[0.15f], width - 1);
    }

    /// <summary>
    /// Takes finished drawing points, unlike Pole, so it can slant. The light stroke moves up
    /// instead of left, leaving the dark edge mainly underneath.
    /// </summary>
    static void Bar(Art art, SKPoint a, SKPoint b, Ramp wood, float width = 5)
    {
        art.Line(Shape.Lines(false, a, b), wood[-0.8f], width + 1.4f);
        art.Line(Shape.Lines(false, new(a.X, a.Y - 0.8f), new(b.X, b.Y - 0.8f)), wood[0.25f], width - 1);
    }

    /// <summary>Two seats; phase moves them.</summary>
    public static void Swing(Art art, float phase = 0)
    {
        foreach (var x in new[] { -0.78f, 0.78f })
        {
            // The two legs of a side start 0.28 either way from the middle and meet at height 74,
            // where the top bar lies.
            Bar(art, Iso.At(x, -0.28f), Iso.At(x, 0, 74), Palette.Red);
            Bar(art, Iso.At(x, 0.28f), Iso.At(x, 0, 74), Palette.Red);
        }

        Bar(art, Iso.At(-0.84f, 0, 74), Iso.At(0.84f, 0, 74), Palette.Red, 6);
        foreach (var (x, shift, ramp) in new[] { (-0.36f, 0f, Palette.Sky), (0.36f, 0.5f, Palette.Gold) })
        {
            // The second seat is half a turn behind, so the two move in opposition: at phase 0.25
            // they are at y = 0.26 and -0.26. The square lifts a seat at both ends of its path,
            // from 20 to about 21.8.
            float y = 0.26f * MathF.Sin((phase + shift) * MathF.Tau), up = 20 + 26 * y * y;
            // The ropes hang 0.14 from the seat's middle, inside its half width of 0.17, and end
            // at the seat's top.
            foreach (var side in new[] { -0.14f, 0.14f })
            {
                art.Line(Shape.Lines(false, Iso.At(x + side, 0, 74), Iso.At(x + side, y, up)), Palette.Iron[-0.2f], 1.8f);
            }

            Solids.Box(art, x - 0.17f, y - 0.09f, 0.34f, 0.18f, up - 4, up, ramp);
        }
    }

    public static void Seesaw(Art art, float phase = 0)
    {
        Solids.Box(art, -0.07f, -0.16f, 0.14f, 0.32f, 0, 18, Palette.Iron);
        // A phase of exactly 0 is the still pose, tilted by -13. Other phases swing between -15
        // and 15, so 0.5 is level.
        var tilt = 15 * MathF.Sin(phase * MathF.Tau) + (phase == 0 ? -13 : 0);
        // Gives a point on the tilted board: the middle stays at height 22 and the ends move by
        // the full tilt. At phase 0.25 the end at 0.85 is at 37 and the other at 7.
        SKPoint P(float x, float y, float up) => Iso.At(x, y, 22 + x / 0.85f * tilt + up);
        // Outlines the top together with the front edge, 5 thick; the lighter fill that follows
        // covers only the top and leaves the edge darker.
        art.Solid(Shape.Lines(true, P(-0.85f, -0.1f, 0), P(0.85f, -0.1f, 0), P(0.85f, 0.1f, 0), P(0.85f, 0.1f, -5), P(-0.85f, 0.1f, -5), P(-0.85f, 0.1f, 0)), Palette.Green, 0.5f);
        art.Fill(Shape.Lines(true, P(-0.85f, -0.1f, 0), P(0.85f, -0.1f, 0), P(0.85f, 0.1f, 0), P(-0.85f, 0.1f, 0)), Palette.Green[0.4f]);
        foreach (var x in new[] { -0.56f, 0.56f })
        {
            // The handle goes up 13 on one side of the board, across and down again. Using P for
            // it makes it tilt with the board.
            art.Line(Shape.Lines(false, P(x, -0.08f, 0), P(x, -0.08f, 13), P(x, 0.08f, 13), P(x, 0.08f, 0)), Palette.Red[-0.5f], 3);
            art.Solid(Shape.Ellipse(P(x * 1.28f, 0, 2).X, P(x * 1.28f, 0, 2).Y, 9, 5), Palette.Red, 0.8f);
        }
    }

    public static void Hammock(Art art)
    {
        foreach (var x in new[] { -0.8f, 0.8f })
        {
            Pole(art, x, 0, 0, 58, Palette.Wood, 7);
        }

        SKPoint At(float t, float side)
        {
            // The sag is 0 at both ends and 1 in the middle, and the width grows with it, so the
            // cloth gathers to a point at each pole. Keep t within 0 to 1: outside it the sag is
            // negative and Pow gives NaN.
            float sag = 4 * t * (1 - t), width = 0.23f * MathF.Pow(sag, 0.6f);
            // The far side hangs up to 5 higher than the near one, 23 against 18 in the middle,
            // which opens the cloth to view.
            return Iso.At(-0.74f + 1.48f * t, side * width, 46 - 28 * sag + (side < 0 ? 5 * sag : 0));
        }

        // Goes out along the far side and back along the near one; with both in the same direction
        // the outline would cross itself.
        var cloth = Shape.Lines(true, [.. Enumerable.Range(0, 15).Select(i => At(i / 14f, -1)), .. Enumerable.Range(0, 15).Select(i => At(1 - i / 14f, 1))]);
        art.Solid(cloth, Palette.Sky, 0.6f);
        using (art.In(cloth))
        {
            for (var i = 1; i < 7; i++)
            {
                // Stripes reach 1.2 to each side, past the edge of the cloth at 1, so the clip
                // gives them their ends.
                art.Fill(Shape.Lines(true, At(i / 7f - 0.03f, -1.2f), At(i / 7f + 0.03f, -1.2f), At(i / 7f + 0.03f, 1.2f), At(i / 7f - 0.03f, 1.2f)), Palette.Cream[0.1f]);
            }
        }

        art.Line(Shape.Smooth([.. Enumerable.Range(0, 9).Select(i => At(i / 8f, 1))], false), Palette.Sky[-0.7f], 2.4f);
        art.Solid(Shape.Ellipse(At(0.2f, 0).X + 4, At(0.2f, 0).Y - 3, 10, 6, 20), Palette.Red, 0.9f);
    }

    public static void PicnicMat(Art art)
    {
        // Lays the drawing flat on the ground. At 64 units to a tile, 92 units match the 1.44
        // tiles from -0.72 to 0.72.
        using (art.In(Iso.Ground(-0.72f, -0.72f, 1)))
        {
            var mat = Shape.Smooth(0, 0, 46, 2, 92, 0, 90, 46, 92, 92, 46, 90, 0, 92, 2, 46);
            art.Fill(mat.Moved(2, 3), Palette.Shadow.Alpha(0.25f), 1.5f);
            art.Fill(mat, Palette.Cream[0.1f]);
            using (art.In(mat))
            {
                for (var i = 0; i < 6; i++)
                {
                    // Both sets of bands let the cream through, so where they cross the red is
                    // stronger, which makes the check pattern.
                    art.Fill(Shape.Box(i * 16, -4, i * 16 + 8, 96), Palette.Red[0].Alpha(0.62f));
                    art.Fill(Shape.Box(-4, i * 16, 96, i * 16 + 8), Palette.Red[0].Alpha(0.62f));
                }
            }

            art.Line(mat, Palette.Red[-0.6f], 2);
        }

        // The food is placed after the ground plane is closed, so it stands upright. It goes from
        // the highest offset, -42, to the lowest, 8, so nearer items overlap farther ones.
        using (art.At(-24, -42, 0.46f))
        {
            Icon.Basket(art);
        }

        using (art.At(18, -30, 0.26f))
        {
            Icon.Pie(art);
        }

        using (art.At(-46, -20, 0.24f))
        {
            Icon.Juice(art);
        }

        using (art.At(0, -4, 0.25f))
        {
            Icon.RiceBall(art);
        }

        using (art.At(-10, 8, 0.22f))
        {
            Icon.Apple(art);
        }
    }

    public static void Sandbox(Art art)
    {
        using (art.At(0, 0, 2.1f))
        {
            Play.Sandpit(art);
        }

        // The castle has its own origin, so its outline, doorway and flag move together.
        using (art.At(-26, -20))
        {
            art.Solid(Shape.Smooth(-24, 4, -20, -20, -12, -22, -11, -34, 11, -34, 12, -22, 20, -20, 24, 4, 0, 10), Palette.Path, 1);
            art.Fill(Shape.Box(-4, -8, 4, 4, 3), Palette.Path[-0.9f]);
            Ornaments.Flag(art, Palette.Red, 0.2f, 0.5f);
        }
    }

    public static void CafeTable(Art art)
    {
        foreach (var (x, y) in new[] { (-0.27f, -0.12f), (0.27f, 0.1f) })
        {
            using (art.At(Iso.At(x, y)))
            {
                Solids.Drum(art, 7, 0, 13, Palette.White, 8);
                Solids.Drum(art, 9, 13, 16, Palette.Red);
            }
        }

        Solids.Drum(art, 6, 0, 3, Palette.Iron);
        // Comes before the table top, which then hides the stretch of pole behind it.
        art.Line(Shape.Lines(false, new(0, -2), new(0, -76)), Palette.White[-0.6f], 4);
        Solids.Drum(art, 19, 22, 26, Palette.White);
        using (art.At(-14, -42, 0.17f))
        {
            Icon.Tea(art);
        }

        using (art.At(1, -38, 0.17f))
        {
            Icon.Cake(art);
        }

        // The clip is set inside the shifted and scaled space, so its lower edge at -72 lands at
        // 20 - 0.86 * 72, about -42. What the parasol draws below that is cut, and the pole above
        // serves instead.
        using (art.At(0, 20, 0.86f)) using (art.In(Shape.Box(-90, -130, 90, -72)))
        {
            Stalls.Parasol(art, Palette.Green, Palette.Cream);
        }
    }

    public static void TeddyChair(Art art)
    {
        Solids.Box(art, -0.24f, -0.2f, 0.48f, 0.4f, 0, 14, Palette.Red);
        Solids.Box(art, -0.24f, -0.2f, 0.48f, 0.1f, 14, 40, Palette.Red);
        Solids.Box(art, -0.24f, -0.2f, 0.09f, 0.4f, 14, 22, Palette.Red);
        var fur = Palette.Wood.Toward(Palette.Straw, 0.25f);
        art.Solid(Shape.Ellipse(0, -24, 13, 12), fur);
        art.Fill(Shape.Ellipse(-1, -21, 7, 7), Palette.Cream[-0.2f]);
        foreach (var (x, y) in new[] { (-12f, -13f), (7f, -9f) })
        {
            art.Solid(Shape.Ellipse(x, y, 7, 5.4f), fur, 0.9f, 0.8f);
        }

        using (art.At(-14, -60, 28 / Icon.Size))
        {
            Tailoring.Bear(art);
        }

        // This arm waits until the bear is seated, so it passes in front; the other arm was drawn
        // before and stays behind.
        Solids.Box(art, 0.15f, -0.2f, 0.09f, 0.4f, 14, 22, Palette.Red);
        art.Solid(Shape.Poly(1.5f, -6, -34, 0, -31, 6, -34, 6, -28, 0, -31, -6, -28), Palette.Sky, 0.8f, 0.8f);
    }

    public static void Snowman(Art art)
    {
        art.Solid(Shape.Ellipse(0, -14, 22, 18), Palette.White);
        // Each ball covers the top of the one below, so the stack has to be drawn from the bottom
        // up.
        art.Solid(Shape.Ellipse(0, -37, 16, 14), Palette.White);
        foreach (var (x, bend) in new[] { (-17f, -34f), (17f, 34f) })
        {
            art.Line(Shape.Curve(x * 0.8f, -38, bend * 0.8f, -46, bend, -54), Palette.Wood[-0.6f], 3);
        }

        art.Solid(Shape.Circle(0, -57, 12), Palette.White);
        art.Line(Shape.Curve(-11, -47, 0, -43, 11, -47), Palette.Red[-0.4f], 7);
        art.Line(Shape.Curve(-11, -48, 0, -44, 11, -48), Palette.Red[0.2f], 4.4f);
        art.Solid(Shape.Poly(1.5f, 6, -46, 13, -46, 12, -30, 6, -31), Palette.Red, 0.8f, 0.8f);
        art.Solid(Shape.Poly(1, -3, -58, -17, -54, -3, -53), Palette.Orange, 0.9f, 0.8f);
        // The first two dots are the eyes, the other two the buttons on the middle ball.
        foreach (var (x, y) in new[] { (-5f, -62f), (5f, -62f), (-1f, -36f), (-1f, -28f) })
        {
            art.Fill(Shape.Circle(x, y, 1.9f), Palette.Ink);
        }

        art.Solid(Shape.Ellipse(0, -67, 15, 4.4f), Palette.Blue, 0.8f, 0.8f);
        art.Solid(Shape.Poly(2, -9, -82, 9, -82, 10, -67, -10, -67), Palette.Blue, 0.8f, 0.8f);
    }

    public static void Taiko(Art art)
    {
        foreach (var x in new[] { -16f, 16f })
        {
            art.Line(Shape.Lines(false, new(x - 6, 3), new(x * 0.7f, -22)), Palette.DarkWood[-0.4f], 6);
            art.Line(Shape.Lines(false, new(x + 6, 5), new(x * 0.7f, -22)), Palette.DarkWood[0], 6);
        }

        // The barrel is a very thick short stroke; the red one of 48 over the dark one of 52
        // leaves an outline of 2 on each side. The face is drawn afterwards and covers its left
        // end.
        art.Line(Shape.Lines(false, new(2, -36), new(15, -42)), Palette.Red[-0.8f], 52);
        art.Line(Shape.Lines(false, new(2, -37), new(15, -43)), Palette.Red[0], 48);
        art.Line(Shape.Lines(false, new(0, -50), new(14, -57)), Palette.Red[0.4f], 8);
        art.Solid(Shape.Ellipse(-4, -34, 23, 26), Palette.Wood, 0.7f);
        art.Fill(Shape.Ellipse(-5, -34, 19, 22), Palette.Cream[0.1f]);
        for (var i = 0; i < 14; i++)
        {
            // A step of 0.449 is a full turn divided by 14, so another number of studs needs
            // another step. The 21 by 24 ring lies between the skin and the outer edge of the
            // wood.
            art.Fill(Shape.Circle(-4.5f + 21 * MathF.Cos(i * 0.449f), -34 + 24 * MathF.Sin(i * 0.449f), 1.5f), Palette.Gold[0.1f]);
        }

        for (var i = 0; i < 3; i++)
        {
            // Turns the same comma about the middle of the skin by 0, 120 and 240 degrees.
            using (art.At(-5, -34, 1, i * 120))
            {
                art.Solid(Shape.Smooth(0, -1, 7, -5, 8, -13, 0, -12, -3, -6), new Ramp(Palette.Ink, Hue.Shade(Palette.Ink, 1)), 0.4f, 0.5f);
            }
        }
    }

    /// <summary>A small house in an old tree, on two by two tiles.</summary>
    public static void TreeHouse(Art art)
    {
        art.Solid(Shape.Smooth(-15, -70, 15, -70, 16, -20, 36, 3, 12, 6, 0, 10, -12, 6, -36, 2, -16, -20), Palette.Wood.Tint(-0.35f));
        Foliage.Crown(art, 0, -142, 74, 52, Palette.Leaf, 9);
        // Raises the origin to the top of the trunk, so the platform and house are built as if on
        // the ground.
        using (art.At(0, -70))
        {
            Solids.Box(art, -0.46f, -0.42f, 0.92f, 0.84f, -4, 2, Palette.Wood);
            // Sets the house corner so that its 0.68 by 0.62 floor ends at 0.34 and 0.3, inside
            // the platform's edges at 0.46 and 0.42.
            using (art.At(Iso.At(-0.34f, -0.32f)))
            {
                new Block(0, 0, 0.68f, 0.62f, 44)
                {
                    Walls = Walls.Planks,
                    Colour = Palette.Wood.Tint(0.2f),
                    Plinth = 0,
                    Roof = new(Palette.Red, 34) { Gable = Side.Left, Overhang = 0.1f },
                    Left = [new Door(0.5f) { Width = 16, Height = 27, Colour = Palette.Sky, Surround = Palette.Cream }],
                    Right = [new Window(0.5f, 14) { Width = 15, Height = 17 }],
                }.Draw(art);
            }
        }

        foreach (var x in new[] { -26f, -14f })
        {
            art.Line(Shape.Lines(false, new(x - 14, 4), new(x, -54)), Palette.Wood[-0.8f], 4);
            art.Line(Shape.Lines(false, new(x - 14.6f, 4), new(x - 0.6f, -54)), Palette.Wood[0.3f], 2.4f);
        }

        for (var i = 0; i < 6; i++)
        {
            // Each rung moves 2.3 right for 9.6 up, the same lean as the rails, which go 14 right
            // over 58; change both together.
            art.Line(Shape.Lines(false, new(-38 + i * 2.3f, -4 - i * 9.6f), new(-27 + i * 2.4f, -4 - i * 9.6f)), Palette.Wood[0], 3);
        }

        // These clumps come last so that leaves hang in front of the house and it seems to sit
        // within the crown.
        foreach (var (x, y, r) in new[] { (-58f, -112f, 20f), (56f, -108f, 21f), (-34f, -156f, 20f), (30f, -164f, 22f) })
        {
            Foliage.Clump(art, x, y, r, r * 0.85f, Palette.Leaf, 0.08f);
        }
    }

    /// <summary>Planks, curtains and a piano for small concerts; the audience sits at the lower left.</summary>
    public static void Stage(Art art)
    {
        // Half the width and half the depth in tiles; floor, wall and curtains are all measured
        // from them.
        const float w = 0.82f, d = 1.1f;
        Solids.Box(art, -w, -d, 2 * w, 2 * d, 0, 16, Palette.Wood);
        // Eleven seams, d / 6 apart, make twelve boards; the sixth lies at 0.
        for (var i = 1; i < 12; i++)
        {
            art.Line(Shape.Lines(false, Iso.At(-w, -d + i * d / 6, 16), Iso.At(w, -d + i * d / 6, 16)), Palette.Wood[-0.6f].Alpha(0.6f), 1.3f);
        }

        Solids.Box(art, -w, -d, 2 * w, 0.08f, 16, 92, Palette.Plum.Tint(0.2f));
        // Works on the front of the back wall, with 0 at the stage floor and -76 at the wall's
        // top, since the wall runs from 16 to 92. The factor 64 turns tiles into drawing units,
        // about 105 across.
        using (art.In(new Facade(Side.Left, Iso.At(-w, -d + 0.08f, 16), 2 * w * 64, 76).Plane()))
        {
            for (var i = 0; i < 5; i++)
            {
                art.Fill(Shape.Star(16 + i * 18, -46 + i % 2 * 16, 7, 3.2f, 5, 1), Palette.Gold[0.3f]);
            }

            foreach (var left in new[] { true, false })
            {
                float x = left ? 0 : 2 * w * 64;
                // The sign points inwards from either edge, so one set of numbers draws both
                // curtains as mirror images.
                int s = left ? 1 : -1;
                art.Solid(Shape.Smooth(x, -76, x + s * 32, -76, x + s * 22, -52, x + s * 13, -30, x + s * 16, 0, x, 0), Palette.Red, 0.8f);
                foreach (var k in new[] { 6f, 12f })
                {
                    art.Line(Shape.Curve(x + s * k * 2, -74, x + s * k * 1.5f, -44, x + s * k, -2), Palette.Red[-0.7f], 2);
                }
            }
        }

        // Starts at 88 while the curtains end at 92, so it hides their upper edge and must follow
        // them.
        Solids.Box(art, -w, -d + 0.02f, 2 * w, 0.1f, 88, 98, Palette.Gold);
        // Height 16 puts the origin on the boards, so the piano's own heights start from 0.
        using (art.At(Iso.At(0.3f, -0.2f, 16)))
        {
            Solids.Box(art, -0.26f, -0.14f, 0.52f, 0.28f, 0, 26, Palette.DarkWood);
            Solids.Box(art, -0.26f, 0.14f, 0.52f, 0.12f, 12, 15, Palette.White);
        }

        using (art.At(Iso.At(-0.4f, 0.3f, 16)))
        {
            art.Line(Shape.Lines(false, new(0, 0), new(0, -34)), Palette.Iron[-0.3f], 2.6f);
            art.Solid(Shape.Ellipse(0, -36, 4, 5), Palette.Iron, 0.9f, 0.8f);
            art.Fill(Shape.Ellipse(0, 0, 7, 3), Palette.Iron[-0.4f]);
        }
    }
}
