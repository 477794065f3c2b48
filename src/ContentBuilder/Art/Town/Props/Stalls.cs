/*
 * Draws market props onto an Art canvas: a popcorn cart with its wheels, a parasol in two colours,
 * a baker's peel and a stack of bales. The cart is built from tile positions through Iso.At and
 * calls Wheel for its two wheels, while the others use canvas units with negative y upwards. Wheel
 * is the one that takes its own foot point, so it can be set under other things. Parts are painted
 * from back to front, and the clips and transforms opened with using last until their scope ends.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Carts, parasols and goods around the stalls. Each stands with the middle of its foot at 0, 0.</summary>
public static class Stalls
{
    /// <summary>A glass case full of popcorn on a red cart.</summary>
    public static void PopcornCart(Art art)
    {
        const float w = 0.46f, d = 0.3f;
        Solids.Box(art, -w, -d, 2 * w, 2 * d, 10, 36, Palette.Red);
        // Covers the front of the box: it starts at the lower left corner, is 0.92 * 64 = 58.88
        // long and 36 - 10 = 26 high. In its plane x runs along the wall and y is negative
        // upwards, so moving the 18 wide icon back by 9 centres it.
        var wall = new Facade(Side.Left, Iso.At(-w, d, 10), 2 * w * 64, 26);
        using (art.In(wall.Plane()))
        {
            art.Line(Shape.Box(4, -22, wall.Length - 4, -4, 3), Palette.Gold[0.1f], 2);
            using (art.At(wall.Length / 2 - 9, -23, 18 / Icon.Size))
            {
                Icon.Corn(art);
            }
        }
        // Popcorn fills the case up to two thirds.
        SKPoint P(float x, float y, float z) => Iso.At(x, y, z);
        var glass = Shape.Lines(true, P(-w, d, 36), P(-w, d, 78), P(-w, -d, 78), P(w, -d, 78), P(w, d, 78), P(w, d, 36));
        var full = Shape.Lines(true, P(-w, d, 36), P(-w, d, 78), P(w, d, 78), P(w, -d, 78), P(w, -d, 36), P(w, d, 36));
        art.Fill(full, Palette.Glass[0.75f]);
        using (art.In(full))
        {
            for (var i = 0; i < 70; i++)
            {
                // The height falls from 62 to just above 36, the floor of the case, so lower
                // kernels overlap those above them. A chance of 0.6 puts a kernel on the front;
                // the others go on the right side in a darker cream.
                float k = i / 70f;
                float x = art.Dice.Between(-w, w), front = art.Dice.Chance(0.6f) ? 1 : 0;
                var p = front > 0 ? P(x, d, 62 - k * 26) : P(w, art.Dice.Between(-d, d), 62 - k * 26);
                art.Fill(Shape.Cloud(art.Dice, p.X + 0.8f, p.Y + 1.2f, 5.4f, 4.8f, 5, 0.2f), Palette.Gold[-0.5f]);
                art.Fill(Shape.Cloud(art.Dice, p.X, p.Y, 5.2f, 4.6f, 5, 0.2f), front > 0 ? Palette.Cream[0.3f] : Palette.Cream[-0.35f]);
            }
        }

        art.Line(Shape.Lines(false, P(-w, d, 78), P(-w, d, 36), P(w, d, 36), P(w, -d, 36), P(w, -d, 78)), Palette.Gold[-0.2f], 3);
        art.Line(Shape.Lines(false, P(w, d, 78), P(w, d, 36)), Palette.Gold[0.3f], 3);
        using (art.In(full))
        {
            // The glare runs from height 80 to 34, past the case's 78 and 36, so the clip cuts it
            // level with the frame.
            art.Fill(Shape.Lines(true, P(-w * 0.6f, d, 80), P(-w * 0.1f, d, 80), P(-w * 0.5f, d, 34), P(-w, d, 34)), SKColors.White.Alpha(0.28f));
        }

        foreach (var x in new[] { -0.26f, 0.3f })
        {
            Wheel(art, Iso.At(x, d + 0.03f), 16, Palette.Wood);
        }
    }

    /// <summary>A spoked wheel that looks to the lower left, standing on a point.</summary>
    public static void Wheel(Art art, SKPoint foot, float radius, Ramp wood)
    {
        // The shear lowers a point by half its x, which lays the circle in the plane of a wall
        // facing lower left. The lift by radius then happens inside that plane, so the bottom of
        // the wheel falls on foot.
        using var plane = art.In(new SKMatrix(1, 0, foot.X, 0.5f, 1, foot.Y, 0, 0, 1));
        using var centre = art.At(0, -radius);
        art.Line(Shape.Circle(1.4f, 0.4f, radius - 2), wood[-1], 6);
        for (var i = 0; i < 4; i++)
        {
            float a = i * MathF.PI / 4 + 0.2f;
            // Four diameters make eight spokes. Their ends at radius - 3 disappear under the rim,
            // which is drawn afterwards at radius - 2 with a stroke of 5.
            art.Line(Shape.Lines(false, new(-MathF.Cos(a) * (radius - 3), -MathF.Sin(a) * (radius - 3)), new(MathF.Cos(a) * (radius - 3), MathF.Sin(a) * (radius - 3))), wood[-0.4f], 2.4f);
        }

        art.Line(Shape.Circle(0, 0, radius - 2), wood[-0.7f], 5);
        art.Line(Shape.Circle(-0.4f, -0.6f, radius - 2), wood[0.3f], 2.8f);
        art.Solid(Shape.Circle(0, 0, radius * 0.26f), Palette.Gold, 0.8f, 0.8f);
    }

    public static void Parasol(Art art, Ramp a, Ramp b)
    {
        art.Line(Shape.Lines(false, new(0, 0), new(0, -96)), Palette.Wood[-0.7f], 5);
        art.Line(Shape.Lines(false, new(-0.8f, 0), new(-0.8f, -96)), Palette.Wood[0.3f], 2.4f);
        Solids.Drum(art, 9, 0, 6, Palette.Stone);
        const int gores = 8;
        const float r = 47, rim = -70, top = -100;
        // Maps an angle and a distance from the tip, 0 to 1, onto the canopy. At t = 0 the point
        // is the tip at y = -100; at t = 1 it lies on an ellipse 47 by 19.74 around y = -70. The
        // square makes a dome: halfway out the canopy has lost only a quarter of its height, 7.5
        // of 30.
        SKPoint At(float turn, float t) => new(MathF.Cos(turn) * r * t, rim + MathF.Sin(turn) * r * 0.42f * t + (top - rim) * (1 - t * t));
        // Gores with the smallest sine are at the back, higher on the canvas, and must be painted
        // first so the front ones cover them. The index i survives the sorting, so the two colours
        // still alternate round the canopy.
        foreach (var i in Enumerable.Range(0, gores).OrderBy(i => MathF.Sin((i + 0.5f) * MathF.Tau / gores)))
        {
            float from = i * MathF.Tau / gores, to = (i + 1) * MathF.Tau / gores;
            var p = new List<SKPoint> { At(0, 0) };
            for (var k = 1; k <= 5; k++)
            {
                p.Add(At(from, k / 5f));
            }

            for (var k = 5; k >= 1; k--)
            {
                p.Add(At(to, k / 5f));
            }

            var light = -MathF.Cos((from + to) / 2) * 0.3f - MathF.Sin((from + to) / 2) * 0.05f;
            art.Solid(Shape.Lines(true, [.. p]), (i % 2 == 0 ? a : b).Tint(light * 0.7f), 0.3f, 0.8f);
            SKPoint e0 = At(from, 1), e1 = At(to, 1);
            // Only gores 0 to 3 get a hanging flap, as their sines are 0.38 or 0.92; gores 4 and 7
            // at -0.38 just miss the limit, and their flaps would hang inside the canopy.
            if (MathF.Sin((from + to) / 2) > -0.3f)
            {
                art.Fill(Shape.Smooth(e0.X, e0.Y, (e0.X + e1.X) / 2, (e0.Y + e1.Y) / 2 + 9, e1.X, e1.Y), (i % 2 == 0 ? a : b)[-0.3f + light]);
            }
        }

        art.Solid(Shape.Circle(0, top - 2, 3.6f), Palette.Gold);
    }

    /// <summary>The baker's long shovel, leaning on something behind it.</summary>
    public static void Peel(Art art)
    {
        art.Line(Shape.Lines(false, new(0, 0), new(10, -58)), Palette.Wood[-0.8f], 5);
        art.Line(Shape.Lines(false, new(-0.6f, 0), new(9.4f, -58)), Palette.Wood[0.2f], 3);
        // The blade is turned by 10 degrees to follow the handle, whose lean of 10 across in 58 up
        // is about 9.8 degrees.
        art.Solid(Shape.Turn(Shape.Box(0, -82, 20, -54, 6), 10, 10, -60), Palette.Wood.Tint(0.2f), 0.8f);
    }

    /// <summary>A straw bale of rice, lying across.</summary>
    public static void RiceBale(Art art)
    {
        // Two bales at the bottom and a third on top, which comes last because it overlaps both.
        foreach (var (x, y) in new[] { (-6f, 0f), (10f, -2f), (2f, -15f) })
        {
            art.Solid(Shape.Smooth(x - 14, y - 1, x - 12, y - 13, x, y - 17, x + 12, y - 14, x + 15, y - 5, x + 8, y + 2, x - 6, y + 3), Palette.Straw.Tint(0.1f), 1, 0.9f);
            art.Line(Shape.Curve(x - 3, y - 16, x - 5, y - 6, x - 2, y + 3), Palette.Wood[-0.1f], 2);
            art.Line(Shape.Curve(x + 5, y - 16, x + 4, y - 6, x + 7, y + 2), Palette.Wood[-0.1f], 2);
        }
    }
}
