/*
 * Paints workshop pieces onto an Art: a mill channel, a furnace, an ore cart, stacked goods and a
 * sweet on a stick. Shapes are laid from back to front and from the bottom up, often as a wide
 * dark stroke under a narrower light one, which leaves an outline. Positions come either from
 * Iso.At, in tiles, or straight from screen units with height as negative y. FurnaceFire is the
 * moving part of Furnace and repeats its mouth and top opening, so the two have to be changed
 * together.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Machines and goods of the large workshops. Each stands with the middle of its foot at 0, 0.</summary>
public static class Works
{
    /// <summary>A stone channel with running water, from the upper right to the lower left.</summary>
    public static void MillRace(Art art, float length = 2.4f)
    {
        const float w = 0.2f;
        float h = length / 2;
        // The stone is 0.07 tiles wider than the water on both sides and its top is at height 5,
        // the same as the bed, so the bed lies flush between two kerbs.
        Solids.Box(art, -w - 0.07f, -h, 2 * w + 0.14f, length, 0, 5, Palette.Stone);
        var bed = Shape.Lines(true, Iso.At(-w, -h, 5), Iso.At(w, -h, 5), Iso.At(w, h, 5), Iso.At(-w, h, 5));
        art.Fill(bed, Palette.Water[0.05f]);
        // Cuts the streaks off at the water's edge, since they run 11 units on from their start
        // and could otherwise cross the end of the channel.
        using (art.In(bed))
        {
            for (var i = 0; i < length * 4; i++)
            {
                // Steps 0.26 tiles down the channel and picks a random place across it. The
                // default length of 2.4 gives ten streaks, from y = -1.2 to 1.14.
                var p = Iso.At(art.Dice.Between(-w, w), -h + i * 0.26f, 5);
                art.Line(Shape.Lines(false, p, new(p.X - 11, p.Y + 5.5f)), Palette.Foam.Alpha(0.8f), 1.7f);
            }
        }
    }

    public static void CaneBundle(Art art)
    {
        var cane = Palette.Leaf.Toward(Palette.Gold, 0.35f);
        // Listed from the bottom row up, so that the upper canes lie over the lower ones.
        foreach (var (x, y) in new[] { (-10f, 0f), (0f, 4f), (10f, 0f), (-5f, -8f), (6f, -7f), (0f, -14f) })
        {
            art.Line(Shape.Lines(false, new(x - 10, y - 1), new(x + 18, y - 15)), cane[-0.9f], 9);
            art.Line(Shape.Lines(false, new(x - 10, y - 1), new(x + 18, y - 15)), cane[0.1f], 6.4f);
            foreach (var k in new[] { 0.25f, 0.6f })
            {
                // A joint across the cane at share k of its run, which goes 28 right and 14 up.
                // For k = 0.25 its middle is at (x - 3, y - 4.5).
                art.Line(Shape.Lines(false, new(x - 10 + 28 * k - 2, y - 1 - 14 * k - 3), new(x - 10 + 28 * k + 2, y - 1 - 14 * k + 3)), cane[-0.7f], 1.6f);
            }

            art.Fill(Shape.Ellipse(x - 10, y - 1, 3, 3.6f), cane[0.75f]);
        }

        art.Line(Shape.Curve(-14, -12, 2, -20, 14, -4), Palette.Red[-0.1f], 3);
    }

    /// <summary>A tapering blast furnace; its mouth looks to the lower left.</summary>
    public static void Furnace(Art art)
    {
        Solids.Drum(art, 58, 0, 20, Palette.Stone);
        for (var i = 0; i < 16; i++)
        {
            // Angles from 6 to 178.5 degrees keep the stones on the visible front. Odd ones sit 9
            // higher than even ones, which makes two staggered courses below the drum's top at 20.
            float a = (6 + i * 11.5f) * MathF.PI / 180, z = i % 2 * 9 + 1;
            art.Fill(Shape.Box(58 * MathF.Cos(a) - 7, 29 * MathF.Sin(a) - z - 8, 58 * MathF.Cos(a) + 7, 29 * MathF.Sin(a) - z, 3), Palette.Stone[MathF.Cos(a) * -0.4f + art.Dice.Wobble(0.25f)]);
        }

        Solids.Drum(art, 54, 20, 140, Palette.Brick, 30);
        for (var i = 0; i < 46; i++)
        {
            // Snaps the bricks to rows 10 apart and takes r from the same taper as the drum, 54 at
            // height 20 down to 30 at 140. At z = 86 that gives 40.8. If the drum changes, this
            // formula and the hoops below have to follow.
            float a = art.Dice.Between(8, 172) * MathF.PI / 180, z = 26 + (int)art.Dice.Between(0, 11) * 10, r = 54 - (z - 20) / 120 * 24;
            art.Fill(Shape.Box(r * MathF.Cos(a) - 7, r / 2 * MathF.Sin(a) - z - 7, r * MathF.Cos(a) + 7, r / 2 * MathF.Sin(a) - z, 2), Palette.Brick[MathF.Cos(a) * -0.45f + art.Dice.Wobble(0.3f)].Alpha(0.8f));
        }

        // Each radius is 0.4 more than the taper gives at that height (46 and 37.2), so the bands
        // sit just proud of the brick.
        foreach (var (z, r) in new[] { (60f, 46.4f), (104f, 37.6f) })
        {
            Solids.Hoop(art, r, z, Palette.Iron, 5);
        }

        Solids.Drum(art, 34, 138, 150, Palette.Stone);
        art.Fill(Shape.Ellipse(0, -150, 24, 11), Hue.Shade(Palette.Red.Deep, 1.3f));
        art.Fill(Shape.Ellipse(0, -147, 18, 7), Palette.Orange[0].Alpha(0.8f), 2);
        // Moves the origin to (-22, 16) and adds 0.4 of x to y, which sets the mouth on the lower
        // left of the round wall. The channel of metal starts beside that point.
        using (art.In(new SKMatrix(1, 0, -22, 0.4f, 1, 16, 0, 0, 1)))
        {
            art.Solid(Window.Arch(-24, -46, 24, 0, true), Palette.Stone, 0.6f);
            art.Glow(Window.Arch(-16, -37, 16, 0, true), new(0, -8), 38, Palette.Gold[0.8f], Palette.Orange[0], Palette.Red[-0.5f], Hue.Shade(Palette.Red.Deep, 1.2f));
        }
        // Metal runs out into a channel.
        art.Line(Shape.Curve(-22, 15, -32, 24, -46, 30), Palette.Stone[-0.4f], 11);
        art.Line(Shape.Curve(-22, 14, -32, 23, -46, 29), Palette.Orange[0], 6);
        art.Line(Shape.Curve(-22, 13, -32, 22, -46, 28), Palette.Gold[0.6f], 2.6f);
    }

    public static void FurnaceFire(Art art, float phase)
    {
        // The matrix has to come before the arch, because the arch is given in the skewed plane's
        // own units. Both match the mouth in Furnace, so the flame stays inside it.
        using (art.In(new SKMatrix(1, 0, -22, 0.4f, 1, 16, 0, 0, 1)))
        using (art.In(Window.Arch(-16, -37, 16, 0, true)))
        {
            Fire.Flame(art, 26, 30, phase);
        }

        // Pulses the glow in the top opening between alpha 0 and 0.5: full at phase 0.25, gone at
        // 0.75, and level again at the end of the loop.
        art.Fill(Shape.Ellipse(0, -147, 18, 7), Palette.Gold[0.4f].Alpha(0.25f + 0.25f * MathF.Sin(phase * MathF.Tau)), 2);
    }

    /// <summary>A cart on rails, heaped.</summary>
    public static void OreCart(Art art, Ramp ore)
    {
        const float w = 0.26f, d = 0.2f;
        Solids.Box(art, -w, -d, 2 * w, 2 * d, 8, 28, Palette.Iron);
        foreach (var (x, y, r) in new[] { (-12f, -30f, 8f), (2f, -34f, 9f), (12f, -28f, 8f), (-2f, -25f, 8f) })
        {
            art.Solid(Shape.Blob(art.Dice, x, y, r, r * 0.8f, 0.14f, 7), Palette.Stone.Tint(-0.1f), 0.9f, 0.8f);
            // The spot of ore goes on directly after its own lump, so a later lump can partly
            // cover it.
            art.Fill(Shape.Circle(x - 1, y - 1, 2.4f), ore[0.2f]);
        }

        foreach (var x in new[] { -0.17f, 0.17f })
        {
            Stalls.Wheel(art, Iso.At(x, d + 0.02f), 8, Palette.Iron.Tint(0.2f));
        }

        // Lays a flat plane on the cart's left face: 2 * w * 64 is 33.28 units long, and 20 is the
        // box's height from 8 to 28. The bright line at -17 thus runs 3 below the rim.
        var wall = new Facade(Side.Left, Iso.At(-w, d, 8), 2 * w * 64, 20);
        using (art.In(wall.Plane()))
        {
            art.Line(Shape.Lines(false, new(1, -17), new(wall.Length - 1, -17)), Palette.Iron[0.5f], 2.4f);
        }
    }

    public static void Ingots(Art art)
    {
        // The last bar lies 9 up, exactly on the height of the lower two, with its x half way
        // between theirs. It has to stay last to cover their tops.
        foreach (var (x, y, up, ramp) in new[] { (-0.16f, 0f, 0f, Palette.Gold), (0.08f, 0f, 0f, Palette.Steel), (-0.04f, 0f, 9f, Palette.Gold) })
        {
            Solids.Box(art, x - 0.1f, y - 0.16f, 0.2f, 0.34f, up, up + 9, ramp);
        }
    }

    public static void CoalHeap(Art art)
    {
        var coal = Palette.Iron.Toward(new(Hue.Shade(Palette.Ink, 0.9f), Hue.Shade(Palette.Ink, 1.4f)), 0.5f);
        // Rows of three, two and one, painted upwards so that each row rests on the one before.
        foreach (var (x, y, r) in new[] { (-12f, -3f, 9f), (12f, -3f, 9f), (0f, -4f, 10f), (-6f, -12f, 8f), (7f, -11f, 8f), (0f, -18f, 7f) })
        {
            art.Solid(Shape.Blob(art.Dice, x, y, r, r * 0.82f, 0.16f, 7), coal, 1, 0.8f);
        }
    }

    /// <summary>Poles with fish or noodles hung up to dry.</summary>
    public static void Rack(Art art, Ramp goods, bool fish)
    {
        SKPoint back = Iso.At(0, -0.5f), front = Iso.At(0, 0.5f);
        foreach (var p in new[] { back, front })
        {
            art.Line(Shape.Lines(false, p, new(p.X, p.Y - 58)), Palette.Wood[-0.8f], 6);
            art.Line(Shape.Lines(false, new(p.X - 0.6f, p.Y), new(p.X - 0.6f, p.Y - 58)), Palette.Wood[0.2f], 3.4f);
        }

        // Fish hang from two rods, noodles from one. The rods are 24 apart and a fish is 25 long,
        // so the upper tails just reach the lower rod.
        foreach (var up in fish ? [54f, 30f] : new[] { 54f })
        {
            art.Line(Shape.Lines(false, new(back.X + 4, back.Y - up - 2), new(front.X - 4, front.Y - up + 2)), Palette.Wood[-0.5f], 4);
            for (var i = 0; i < (fish ? 4 : 9); i++)
            {
                // Spreads the goods with equal margins at both posts: four fish fall at 0.14,
                // 0.38, 0.62 and 0.86 of the way from back to front.
                var k = (i + 0.6f) / (fish ? 4.2f : 9.2f);
                var p = Shape.Between(back, front, k);
                if (fish)
                {
                    art.Solid(Shape.Smooth(p.X, p.Y - up, p.X + 5, p.Y - up + 7, p.X + 4, p.Y - up + 15, p.X, p.Y - up + 21, p.X - 4, p.Y - up + 15, p.X - 5, p.Y - up + 7), goods.Tint(i % 2 * 0.14f), 1, 0.8f);
                    art.Solid(Shape.Poly(1, p.X, p.Y - up + 19, p.X + 4, p.Y - up + 25, p.X - 4, p.Y - up + 25), goods.Tint(-0.2f), 0.8f, 0.8f);
                }
                else
                {
                    foreach (var dx in new[] { -1.6f, 1.6f })
                    {
                        // Strands end 16 above the ground line whatever the rod's height, so up
                        // only sets where they begin.
                        art.Line(Shape.Lines(false, new(p.X + dx, p.Y - up), new(p.X + dx, p.Y - 16)), goods[-0.7f], 3);
                        art.Line(Shape.Lines(false, new(p.X + dx, p.Y - up), new(p.X + dx, p.Y - 16)), goods[0.3f], 1.8f);
                    }
                }
            }
        }
    }

    public static void Lollipop(Art art, Ramp colour, float size = 1)
    {
        using var here = art.At(0, 0, size);
        art.Line(Shape.Lines(false, new(0, 2), new(0, -34)), Palette.White[-0.9f], 6);
        art.Line(Shape.Lines(false, new(-0.6f, 2), new(-0.6f, -34)), Palette.White[0.2f], 3.6f);
        art.Solid(Shape.Circle(0, -50, 19), colour);
        // A spiral whose radius grows 0.66 per point, to 16.5 at the last of 26, after about two
        // turns. With half its stroke of 4 added it reaches 18.5, so the circle of 18.4 below
        // trims it inside the sweet's edge of 19.
        var curl = Enumerable.Range(0, 26).Select(i => new SKPoint(MathF.Cos(i * 0.52f) * i * 0.66f, -50 + MathF.Sin(i * 0.52f) * i * 0.66f)).ToArray();
        using (art.In(Shape.Circle(0, -50, 18.4f)))
        {
            art.Line(Shape.Smooth(curl, false), Palette.White[0.1f], 4);
        }

        art.Shine(-8, -60, 4, 2.4f);
    }

    public static void BarrelStack(Art art)
    {
        // The third barrel lies above and between the first two, so it has to be painted after
        // them.
        foreach (var (x, y) in new[] { (-24f, 0f), (0f, 12f), (-12f, -16f) })
        {
            var far = new SKPoint(x + 26, y - 13);
            // The body is a thick stroke along the barrel's axis, 26 right and 13 up. The round
            // end goes on after the strokes and hoops, to close the near side.
            art.Line(Shape.Lines(false, new(x, y - 12), new(far.X, far.Y - 12)), Palette.Wood[-0.8f], 27);
            art.Line(Shape.Lines(false, new(x, y - 12.6f), new(far.X, far.Y - 12.6f)), Palette.Wood[-0.25f], 24);
            art.Line(Shape.Lines(false, new(x, y - 18), new(far.X, far.Y - 18)), Palette.Wood[0.2f], 7);
            foreach (var k in new[] { 0.2f, 0.85f })
            {
                art.Line(Shape.Curve(x + 26 * k + 3, y - 13 * k - 25, x + 26 * k + 8, y - 13 * k - 11, x + 26 * k + 5, y - 13 * k + 1), Palette.Iron[0], 3);
            }

            art.Solid(Shape.Ellipse(x, y - 12, 12, 13), Palette.Wood.Tint(0.35f), 0.5f);
            art.Line(Shape.Ellipse(x, y - 12, 12, 13), Palette.Iron[-0.2f], 2.6f);
            art.Fill(Shape.Circle(x, y - 6, 2.4f), Palette.DarkWood[-0.6f]);
        }
    }
}
