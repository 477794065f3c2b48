/*
 * Paints the post box, the order sheets, the handcart and the delivery van. The methods share no
 * state, and depth comes from the order of painting alone: the far wheels first, then the body,
 * then the near wheels. Flat details such as sheets, wheels and windows are drawn upright in their
 * own coordinates, and a skewing matrix or a Facade lays them onto the slanted face. The van is
 * put together from local functions, whose order depends on the direction of travel.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Letters, orders and the vehicles that carry them; each with its foot at 0, 0.</summary>
public static class Post
{
    public static void Box(Art art)
    {
        Solids.Drum(art, 13, 0, 7, Palette.Stone);
        Solids.Drum(art, 10.5f, 7, 42, Palette.Red);
        art.Solid(Shape.Smooth(-13, -42, -11, -51, 0, -56, 11, -51, 13, -42, 0, -37), Palette.Red.Tint(0.08f));
        // Moves the middle of the slot and label to -3, -30 and lowers them by 0.22 for each unit
        // to the right, so that they seem to sit on the rounded front.
        using (art.In(new SKMatrix(1, 0, -3, 0.22f, 1, -30, 0, 0, 1)))
        {
            art.Fill(Shape.Box(-7, -6, 7, -2.6f, 1), Hue.Shade(Palette.Red.Deep, 1.2f));
            art.Solid(Shape.Box(-7, 2, 7, 12, 1.5f), Palette.Cream, 0.4f, 0.8f);
            art.Line(Shape.Lines(false, new(-6.4f, 2.8f), new(0, 8), new(6.4f, 2.8f)), Palette.Red[-0.2f], 1.4f);
        }

        art.Solid(Shape.Circle(0, -58, 3.4f), Palette.Gold);
        art.Shine(-7, -24, 1.8f, 10, 2, 0.45f);
    }

    /// <summary>An order pinned to the board; its middle is at 0, 0. Ready orders carry a tick, royal ones a crown.</summary>
    public static void Sheet(Art art, bool ready, Action<Art>? crest = null)
    {
        // The skew lowers the right side by half of x: the edge at x = 10 drops by 5 and the one
        // at -10 rises by 5, while the middle stays put.
        using var plane = art.In(new SKMatrix(1, 0, 0, 0.5f, 1, 0, 0, 0, 1));
        // A crest turns the paper pink, but a ready order is white in either case.
        var paper = crest is null ? Palette.Cream : Palette.Blossom.Tint(0.55f);
        art.Fill(Shape.Box(-9, -8, 11, 11, 1), Palette.Shadow.Alpha(0.25f), 1);
        art.Solid(Shape.Box(-10, -9.5f, 10, 9.5f, 1.4f), ready ? Palette.White : paper, 0.3f, 0.9f);
        if (crest is not null)
        {
            using (art.At(-6, -7, 12 / Icon.Size))
            {
                crest(art);
            }
        }
        else
        {
            // Without a crest, three lines stand in for writing, at -3.4, 0.6 and 4.6; the last
            // stops at x = 1 like the end of a paragraph.
            for (var i = 0; i < 3; i++)
            {
                art.Line(Shape.Lines(false, new(-6.4f, -3.4f + i * 4), new(i == 2 ? 1 : 6.4f, -3.4f + i * 4)), Palette.Frame[0.2f].Alpha(0.8f), 1.6f);
            }
        }

        art.Solid(Shape.Circle(0, -9, 2.6f), ready ? Palette.Green : Palette.Red, 1, 0.7f);
        if (!ready)
        {
            return;
        }

        // Reached only by ready orders. The tick comes last, in a dark and a narrower light
        // stroke, so that it stays readable over lines or a crest.
        art.Line(Shape.Lines(false, new(-6, 1), new(-1.4f, 6), new(7, -5)), Palette.Green[-0.9f], 6);
        art.Line(Shape.Lines(false, new(-6, 1), new(-1.4f, 6), new(7, -5)), Palette.Green[0.15f], 3.6f);
    }

    /// <summary>A shopper's handcart.</summary>
    public static void Cart(Art art, Ramp colour)
    {
        // Half the width and half the length in tiles, so the cart measures 0.34 by 0.52.
        const float w = 0.17f, d = 0.26f;
        // The far wheel comes before the box, which covers part of it; the near one follows at the
        // end.
        Stalls.Wheel(art, Iso.At(-w, 0.02f), 10, Palette.Wood);
        Solids.Box(art, -w, -d, 2 * w, 2 * d, 8, 24, colour);
        // A dark area 0.03 inside the top edge makes the solid box look open.
        var rim = Shape.Lines(true, Iso.At(-w + 0.03f, -d + 0.03f, 24), Iso.At(w - 0.03f, -d + 0.03f, 24), Iso.At(w - 0.03f, d - 0.03f, 24), Iso.At(-w + 0.03f, d - 0.03f, 24));
        art.Fill(rim, colour[-0.8f]);
        SKPoint a = Iso.At(-w, d, 20), b = Iso.At(w, d, 20), far = Iso.At(0, d + 0.34f, 34);
        art.Line(Shape.Lines(false, a, new(far.X - 6, far.Y - 2), new(far.X + 6, far.Y + 4), b), Palette.Wood[-0.8f], 4.4f);
        art.Line(Shape.Lines(false, a, new(far.X - 6, far.Y - 2), new(far.X + 6, far.Y + 4), b), Palette.Wood[0.3f], 2.4f);
        using (art.In(new SKMatrix(1, 0, Iso.At(w, 0.05f).X, -0.5f, 1, Iso.At(w, 0.05f).Y, 0, 0, 1)))
        {
            art.Line(Shape.Circle(0, -10, 8.6f), Palette.Wood[-0.8f], 4.4f);
            art.Line(Shape.Circle(0, -10, 8.6f), Palette.Wood[0.2f], 2.4f);
            // Each pass draws a whole diameter, and 1.05 radians is about a sixth of a turn, so
            // three passes give six spokes.
            for (var i = 0; i < 3; i++)
            {
                art.Line(Shape.Lines(false, new(-8 * MathF.Cos(i * 1.05f), -10 - 8 * MathF.Sin(i * 1.05f)), new(8 * MathF.Cos(i * 1.05f), -10 + 8 * MathF.Sin(i * 1.05f))), Palette.Wood[-0.3f], 1.8f);
            }
        }
    }

    /// <summary>
    /// The order board's delivery van, driving to the lower left; seen from behind it drives to the upper right. Its load is a
    /// picture of its own, so that it can be seen being stowed.
    /// </summary>
    public static void Truck(Art art, bool behind, bool loaded, Ramp? colour = null)
    {
        // w and length are halves: the van is 0.6 wide and 1.84 long. That is the cabin's 0.62
        // plus the bed's 1.22, which meet without a gap: from the front the bed lies from -0.92 to
        // 0.3 and the cabin from 0.3 to 0.92. From behind they change places. A new cabin length
        // has to be carried into cab, from and the boxes together.
        const float w = 0.3f, length = 0.92f;
        Ramp body = colour ?? Palette.Red, wood = Palette.Wood;
        var cab = behind ? -length : length - 0.62f;
        void Wheels(float x)
        {
            foreach (var y in new[] { -0.6f, 0.58f })
            {
                Tyre(art, Iso.At(x, y), 13);
            }
        }

        void Bed()
        {
            var from = behind ? -0.3f : -length;
            Solids.Box(art, -w, from, 2 * w, 1.22f, 12, 18, wood.Tint(-0.15f));
            if (loaded)
            {
                // Listed from far to near, since later crates cover earlier ones. The crate at
                // height 32 stands on the first four and so must follow them. Each y is counted
                // from the start of the bed, which keeps the load in place in both directions.
                foreach (var (x, y, up, ramp) in new[] { (-0.12f, 0.25f, 18f, Palette.Orange), (0.12f, 0.28f, 18f, Palette.Green), (-0.12f, 0.6f, 18f, Palette.Gold), (0.12f, 0.62f, 18f, Palette.Red), (0, 0.44f, 32f, Palette.Plum), (0, 0.9f, 18f, Palette.Sky) })
                {
                    using (art.At(Iso.At(x, from + y, up), 0.86f))
                    {
                        Yard.Crate(art, ramp);
                    }
                }
            }
            // The near boards stand before the load.
            Solids.Box(art, w - 0.04f, from, 0.04f, 1.22f, 18, 32, wood);
            Solids.Box(art, -w, from + 1.18f, 2 * w, 0.04f, 18, 32, wood);
        }

        void Cabin()
        {
            Solids.Box(art, -w, cab, 2 * w, 0.62f, 12, 34, body);
            Solids.Box(art, -w + 0.02f, cab + (behind ? 0.04f : 0), 2 * w - 0.04f, 0.4f, 34, 58, body.Tint(0.06f));
            Solids.Box(art, -w, cab + (behind ? 0.02f : -0.02f), 2 * w, 0.45f, 58, 63, Palette.Cream);
            var side = new Facade(Side.Right, Iso.At(w - 0.02f, cab + 0.4f, 34), 0.4f * 64, 24);
            using (art.In(side.Plane()))
            {
                Window.Glass(art, side, Shape.Box(4, -21, side.Length - 4, -4, 2));
            }

            var face = new Facade(Side.Left, Iso.At(-w + 0.02f, cab + (behind ? 0.44f : 0.4f), 34), (2 * w - 0.04f) * 64, 24);
            using (art.In(face.Plane()))
            {
                Window.Glass(art, face, Shape.Box(4, -21, face.Length - 4, -4, 2));
            }

            // Seen from behind, the radiator, lamps and bumper are on the hidden side, so the rest
            // is left out.
            if (behind)
            {
                return;
            }

            var front = new Facade(Side.Left, Iso.At(-w, cab + 0.62f, 12), 2 * w * 64, 22);
            using (art.In(front.Plane()))
            {
                art.Solid(Shape.Box(11, -19, front.Length - 11, -5, 3), Palette.Steel, 0.5f, 0.8f);
                // Splits the radiator into five equal parts. The front is 38.4 long, which leaves
                // 16.4 between the margins of 11 and puts the bars 3.28 apart.
                for (var i = 1; i < 5; i++)
                {
                    art.Line(Shape.Lines(false, new(11 + i * (front.Length - 22) / 5, -18), new(11 + i * (front.Length - 22) / 5, -6)), Palette.Iron[0], 1.3f);
                }

                foreach (var u in new[] { 6f, front.Length - 6 })
                {
                    art.Solid(Shape.Circle(u, -14, 4.4f), Palette.Gold.Tint(0.5f), 0.8f, 0.9f);
                }
            }

            Solids.Box(art, -w - 0.02f, cab + 0.62f, 2 * w + 0.04f, 0.04f, 9, 14, Palette.Steel);
        }

        Wheels(-w + 0.06f);
        // What lies farther up the road is painted first: the cabin when driving away, the bed
        // when coming. The near wheels must wait until both are done.
        if (behind)
        {
            Cabin();
            Bed();
        }
        else
        {
            Bed();
            Cabin();
        }

        Wheels(w + 0.01f);
    }

    /// <summary>A wheel that looks to the lower right.</summary>
    static void Tyre(Art art, SKPoint foot, float r)
    {
        // The wheel is drawn as a plain circle whose lowest point is 0, 0. The matrix puts that
        // point on foot and raises the right side by half of x, so the wheel lies along the van's
        // flank.
        using var plane = art.In(new SKMatrix(1, 0, foot.X, -0.5f, 1, foot.Y, 0, 0, 1));
        art.Solid(Shape.Circle(0, -r, r), new Ramp(Hue.Mix(Palette.Iron.Deep, Palette.Ink, 0.4f), Hue.Shade(Palette.Ink, 1)), 0.7f);
        art.Solid(Shape.Circle(0, -r, r * 0.56f), Palette.Cream, 0.8f, 0.8f);
        art.Fill(Shape.Circle(0, -r, r * 0.2f), Palette.Gold[0]);
    }
}
