/*
 * Paints the engine and wagons of the little train, with the y axis running along the rails to the
 * lower left. Engine and Wagon both lay the frame with Under, build the body on it and finish with
 * Wheels, which lie over the near flank. Roof tops the wagon and the engine's cab. There is no
 * state besides the constant width; depth rests on painting order, which is why the engine swaps
 * its cab and boiler when it drives away.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The little train, on rails that run to the lower left; the middle of each wagon is at 0, 0.</summary>
public static class Railway
{
    /// <summary>
    /// Half the width of the train in tiles; bodies, roofs, frame and wheels are all placed from
    /// it, so they move together when it changes.
    /// </summary>
    const float wide = 0.26f;

    /// <param name="away">Drives to the upper right and shows its back.</param>
    public static void Engine(Art art, bool away)
    {
        const float half = 0.62f;
        // The cab takes 0.44 of the length of 1.24 and the boiler the other 0.8. Coming, the cab
        // lies from -0.62 to -0.18; driving away, from 0.18 to 0.62.
        float cab = away ? half - 0.44f : -half;
        Under(art, half);
        void Boiler()
        {
            // In both cases to is the end nearer the viewer. It is the front of the engine only
            // when the engine is coming.
            var (from, to) = away ? (-half, half - 0.44f) : (-half + 0.44f, half);
            // A point on a circle of radius r around the boiler's axis, 34 above the rails. The
            // cosine moves it sideways and down by half as much, so the circle faces along the
            // track.
            SKPoint Ring(float y, float a, float r) => new(Iso.At(0, y, 34).X + MathF.Cos(a) * r, Iso.At(0, y, 34).Y + MathF.Cos(a) * r * 0.5f + MathF.Sin(a) * r);
            SKPath Disc(float y, float r) => Shape.Smooth([.. Enumerable.Range(0, 16).Select(i => Ring(y, i * MathF.Tau / 16, r))], true);
            var body = Disc(from, 15);
            // Joins overlapping discs into one outline, so the boiler has no inner edges. Steps of
            // 0.06 do not fill 0.8 evenly and stop about 0.02 short, which is why the disc at to
            // is added once more below.
            for (var y = from; y <= to; y += 0.06f)
            {
                body = body.Plus(Disc(y, 15));
            }

            art.Solid(body.Plus(Disc(to, 15)), Palette.Green, 1.1f);
            // The bands run over the visible upper part of the boiler, from angle -2.3 to 0.22,
            // with a radius 0.4 larger so that they lie on its surface.
            foreach (var k in new[] { 0.2f, 0.52f, 0.84f })
            {
                var band = Shape.Smooth([.. Enumerable.Range(0, 10).Select(i => Ring(from + (to - from) * k, -2.3f + i * 0.28f, 15.4f))], false);
                art.Line(band, Palette.Gold[0.1f], 2.6f);
            }

            Solids.Box(art, -0.02f, from + 0.3f, 0.04f, 0.04f, 46, 48, Palette.Gold);
            using (art.At(Iso.At(0, from + (to - from) * 0.4f, 47)))
            {
                Solids.Drum(art, 7, 0, 6, Palette.Gold);
                art.Solid(Shape.Ellipse(0, -8, 7, 5), Palette.Gold, 0.9f);
            }

            // The chimney stands 0.16 from the front, which is from when driving away and to when
            // coming. Its foot at 46 is sunk 3 into the boiler, whose top is at 49, so that no gap
            // shows.
            var stack = away ? from + 0.16f : to - 0.16f;
            using (art.At(Iso.At(0, stack, 46)))
            {
                Solids.Drum(art, 5, 0, 16, Palette.Iron);
                Solids.Drum(art, 7, 16, 22, Palette.Red, 9);
                art.Fill(Shape.Ellipse(0, -22, 6.4f, 3), Palette.Ink);
            }

            if (away)
            {
                return;
            }

            // The front plate, its door and the lamp are painted outward from the boiler's end,
            // each over the last.
            art.Solid(Disc(to, 15), Palette.Red, 0.7f);
            art.Solid(Disc(to, 11), Palette.Green.Tint(0.2f), 0.6f, 0.8f);
            var lamp = Iso.At(0, to + 0.02f, 35);
            art.Solid(Shape.Circle(lamp.X, lamp.Y, 5.4f), Palette.Gold.Tint(0.5f), 0.9f);
        }

        void Cab()
        {
            Solids.Box(art, -wide, cab, 2 * wide, 0.44f, 16, 40, Palette.Green);
            Solids.Box(art, -wide + 0.02f, cab + 0.02f, 2 * wide - 0.04f, 0.4f, 40, 60, Palette.Green.Tint(0.1f));
            var side = new Facade(Side.Right, Iso.At(wide - 0.02f, cab + 0.42f, 38), 0.4f * 64, 24);
            using (art.In(side.Plane()))
            {
                Window.Glass(art, side, Shape.Box(5, -21, side.Length - 5, -4, 3));
            }

            var face = new Facade(Side.Left, Iso.At(-wide + 0.02f, cab + 0.42f, 38), (2 * wide - 0.04f) * 64, 24);
            using (art.In(face.Plane()))
            {
                // The face is 30.72 long, so the windows cover 4 to 14 and 17.36 to 27.36. When
                // the engine is coming, the boiler is painted in front of this wall.
                foreach (var u in new[] { 4f, face.Length / 2 + 2 })
                {
                    Window.Glass(art, face, Shape.Box(u, -20, u + 10, -6, 3));
                }
            }

            Roof(art, cab - 0.04f, 0.52f, 60, Palette.Red);
        }

        // The part farther up the track must be painted first, or it would cover the nearer one.
        if (away)
        {
            Boiler();
            Cab();
        }
        else
        {
            Cab();
            Boiler();
        }

        if (!away)
        {
            // The cowcatcher slopes from height 14 at the front down to the rails 0.2 ahead, and
            // narrows to 0.8 of its width.
            var grate = Shape.Lines(true, Iso.At(-wide, half, 14), Iso.At(wide, half, 14), Iso.At(wide * 0.8f, half + 0.2f, 0), Iso.At(-wide * 0.8f, half + 0.2f, 0));
            art.Solid(grate, Palette.Red, 0.6f);
            using (art.In(grate))
            {
                for (var i = -2; i <= 2; i++)
                {
                    art.Line(Shape.Lines(false, Iso.At(i * 0.11f, half, 14), Iso.At(i * 0.09f, half + 0.2f, 0)), Palette.Red[-0.9f], 2);
                }
            }
        }

        Wheels(art, half, [(-0.42f, 9f), (-0.06f, 9f), (0.34f, 11f)]);
    }

    public static void Wagon(Art art, Ramp colour)
    {
        const float half = 0.62f;
        Under(art, half);
        Solids.Box(art, -wide, -half, 2 * wide, 2 * half, 14, 32, colour);
        Solids.Box(art, -wide + 0.01f, -half + 0.01f, 2 * wide - 0.02f, 2 * half - 0.02f, 32, 56, Palette.Cream);
        var side = new Facade(Side.Right, Iso.At(wide - 0.01f, half - 0.01f, 32), (2 * half - 0.02f) * 64, 24);
        using (art.In(side.Plane()))
        {
            for (var i = 0; i < 4; i++)
            {
                // The wall is 78.08 long, which gives steps of 17.52. Each window starts 6 after
                // its step begins and ends with it, so it is 11.52 wide with 6 between neighbours.
                Window.Glass(art, side, Shape.Box(6 + i * (side.Length - 8) / 4, -21, (i + 1) * (side.Length - 8) / 4, -5, 3));
            }
        }

        var end = new Facade(Side.Left, Iso.At(-wide + 0.01f, half - 0.01f, 16), (2 * wide - 0.02f) * 64, 40);
        using (art.In(end.Plane()))
        {
            art.Solid(Window.Arch(end.Length / 2 - 7, -33, end.Length / 2 + 7, 0, true), colour.Tint(-0.1f), 0.6f);
        }

        Roof(art, -half - 0.05f, 2 * half + 0.1f, 56, colour.Tint(0.12f));
        Wheels(art, half, [(-0.4f, 8f), (0.4f, 8f)]);
    }

    /// <summary>
    /// Two slabs, each 4 high, with the upper one drawn in on all sides, give a stepped, rounded
    /// look. The callers choose y and length so that the roof juts out at both ends.
    /// </summary>
    static void Roof(Art art, float y, float length, float up, Ramp ramp)
    {
        Solids.Box(art, -wide - 0.04f, y, 2 * wide + 0.08f, length, up, up + 4, ramp);
        Solids.Box(art, -wide + 0.05f, y + 0.04f, 2 * wide - 0.1f, length - 0.08f, up + 4, up + 8, ramp.Tint(0.1f));
    }

    /// <summary>
    /// Has to come before the body, which hides the frame's upper part. The small iron blocks add a
    /// coupling of 0.06 beyond each end.
    /// </summary>
    static void Under(Art art, float half)
    {
        Solids.Box(art, -wide + 0.03f, -half, 2 * wide - 0.06f, 2 * half, 7, 15, Palette.DarkWood);
        foreach (var end in new[] { -half - 0.06f, half })
        {
            Solids.Box(art, -0.05f, end, 0.1f, 0.06f, 9, 13, Palette.Iron);
        }
    }

    /// <summary>
    /// Paints the wheels of the near side and the rod that joins them. Wheels whose middle is not
    /// within the half length are skipped, but the rod uses the list as given: it must not be
    /// empty, and its first and last entries should be the outermost.
    /// </summary>
    static void Wheels(Art art, float half, (float Y, float Radius)[] wheels)
    {
        foreach (var (y, r) in wheels.Where(w => Math.Abs(w.Y) < half))
        {
            var foot = Iso.At(wide, y);
            using (art.In(new SKMatrix(1, 0, foot.X, -0.5f, 1, foot.Y, 0, 0, 1)))
            {
                art.Solid(Shape.Circle(0, -r, r), Palette.Iron, 0.6f, 0.9f);
                art.Solid(Shape.Circle(0, -r, r * 0.72f), Palette.Red, 0.7f, 0.6f);
                for (var i = 0; i < 3; i++)
                {
                    art.Line(Shape.Lines(false, new(-r * 0.66f * MathF.Cos(i * 1.05f), -r - r * 0.66f * MathF.Sin(i * 1.05f)), new(r * 0.66f * MathF.Cos(i * 1.05f), -r + r * 0.66f * MathF.Sin(i * 1.05f))), Palette.Red[-0.8f], 1.6f);
                }

                art.Fill(Shape.Circle(0, -r, 2), Palette.Gold[0.2f]);
            }
        }

        // The rod runs from axle to axle, each as high as its wheel's radius. On the engine it
        // therefore climbs from 9 to 11.
        SKPoint a = Iso.At(wide + 0.02f, wheels[0].Y, wheels[0].Radius), b = Iso.At(wide + 0.02f, wheels[^1].Y, wheels[^1].Radius);
        art.Line(Shape.Lines(false, a, b), Palette.Steel[-0.8f], 3.6f);
        art.Line(Shape.Lines(false, a, b), Palette.Steel[0.3f], 1.8f);
    }
}
