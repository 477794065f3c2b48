/*
 * Draws the stoves, pots and vats of the kitchens straight onto an Art, built up from the foot
 * with nearer parts painted last. Round bodies come from Solids.Drum or smooth outlines, and
 * box-shaped ones from Solids.Box, whose walls are then decorated through a Facade. Footprints of
 * the boxes are in tiles and go through Iso.At, while heights are in pixels. Several numbers
 * repeat across calls, such as the top of a body and what sits on it, and have to be changed
 * together.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What the kitchens of the town cook with. Each stands with the middle of its foot at 0, 0.</summary>
public static class Cookware
{
    public static readonly Ramp Copper = Palette.Orange.Toward(Palette.Brick, 0.45f);

    /// <summary>A pot-bellied cauldron.</summary>
    public static void Cauldron(Art art, Ramp pot, Ramp soup, float size = 1)
    {
        using var here = art.At(0, 0, size);
        // The legs come first so that the belly covers their upper ends; their feet spread from 14
        // to 16.8.
        foreach (var x in new[] { -14f, 14f })
        {
            art.Line(Shape.Lines(false, new(x, -6), new(x * 1.2f, 3)), pot[-0.8f], 5);
        }

        art.Solid(Shape.Smooth(-25, -40, -31, -24, -25, -8, -10, 0, 10, 0, 25, -8, 31, -24, 25, -40), pot);
        foreach (var side in new[] { -1, 1 })
        {
            art.Line(Shape.Ellipse(side * 30, -32, 4.5f, 6), pot[-0.5f], 3.4f);
        }

        art.Solid(Shape.Ellipse(0, -40, 27, 10), pot.Tint(0.25f), 0.6f);
        // Smaller than the rim and 1 lower, so the rim shows 3.6 at the back but 1.6 in front,
        // which makes the soup look sunk in.
        art.Fill(Shape.Ellipse(0, -39, 22, 7.4f), new(-22, -44), new(22, -34), soup[0.3f], soup[-0.3f]);
        foreach (var (x, y) in new[] { (-9f, -40f), (4f, -37f), (11f, -41f) })
        {
            art.Fill(Shape.Ellipse(x, y, 3, 1.8f), soup[0.8f].Alpha(0.8f));
        }

        art.Shine(-18, -26, 3, 8, 14, 0.5f);
    }

    /// <summary>A brick grill with glowing coals, skewers on top.</summary>
    public static void Grill(Art art)
    {
        const float w = 0.46f, d = 0.24f, high = 30;
        Solids.Box(art, -w, -d, 2 * w, 2 * d, 0, high, Palette.Brick);
        foreach (var side in new[] { Side.Left, Side.Right })
        {
            // The left wall runs along the box's width and the right wall along its depth, which
            // is why start and length depend on the side: 0.92 * 64 = 58.88 against 0.48 * 64 =
            // 30.72.
            var wall = new Facade(side, Iso.At(side == Side.Left ? -w : w, d), (side == Side.Left ? 2 * w : 2 * d) * 64, high);
            using (art.In(wall.Plane()))
            using (art.In(Shape.Box(0, -high, wall.Length, 0)))
            {
                WallArt.Bricks(art, wall, wall.Lit(Palette.Brick), 0.8f);
                if (side == Side.Left)
                {
                    // The ash hole sits in the left wall alone, centred at 29.5 of its 58.88.
                    art.Fill(Window.Arch(18, -17, 41, 0, true), wall.Lit(Palette.Brick)[-1.2f]);
                }
            }
        }

        // Gives a point on the top, raised 1 above the box so that the plate covers its upper
        // edge.
        SKPoint P(float x, float y) => Iso.At(x, y, high + 1);
        art.Fill(Shape.Lines(true, P(-w, -d), P(w, -d), P(w, d), P(-w, d)), Palette.Stone[0.2f]);
        var bed = Shape.Lines(true, P(-w + 0.06f, -d + 0.06f), P(w - 0.06f, -d + 0.06f), P(w - 0.06f, d - 0.06f), P(-w + 0.06f, d - 0.06f));
        art.Fill(bed, Hue.Shade(Palette.Red.Deep, 1));
        // Coals are strewn over the whole top and cut to the bed, so that they fill it up to its
        // border.
        using (art.In(bed))
        {
            for (var i = 0; i < 26; i++)
            {
                var p = P(art.Dice.Between(-w, w), art.Dice.Between(-d, d));
                art.Fill(Shape.Ellipse(p.X, p.Y, 4, 2.4f), art.Dice.Pick(Palette.Orange[0.1f], Palette.Gold[0.1f], Palette.Red[0], Palette.Iron[-0.6f]));
            }
        }

        // Eight bars divide the width into nine equal gaps of 2 * w / 9; the first lies at about
        // -0.358 and the last at 0.358.
        for (var i = 1; i < 9; i++)
        {
            art.Line(Shape.Lines(false, P(-w + i * w / 4.5f, -d + 0.03f), P(-w + i * w / 4.5f, d - 0.03f)), Palette.Iron[-0.2f], 1.8f);
        }
    }

    /// <summary>A skewer lying on the grill from 0, 0 towards the lower left.</summary>
    public static void Skewer(Art art, params ReadOnlySpan<Ramp> bites)
    {
        art.Line(Shape.Lines(false, new(6, -3), new(-26, 13)), Palette.Straw[-0.4f], 2.2f);
        for (var i = 0; i < bites.Length; i++)
        {
            // Bites follow the stick, which drops 1 for every 2 to the left: the first lies at 2,
            // -1 and the fifth at -23.6, 11.8. A sixth would lie past the stick's end at -26.
            // Without bites the bare stick is drawn.
            art.Solid(Shape.Ellipse(2 - i * 6.4f, -1 + i * 3.2f, 4.6f, 4), bites[i], 1, 0.8f);
        }
    }

    /// <summary>A domed bread oven of clay.</summary>
    public static void DomeOven(Art art)
    {
        var clay = Palette.Plaster.Toward(Palette.Brick, 0.28f);
        Solids.Drum(art, 50, 0, 24, Palette.Stone);
        for (var i = 0; i < 15; i++)
        {
            // Angles from 8 to 176 degrees cover the front half of the base, the part that can be
            // seen. Odd stones sit 10 higher, which makes two staggered courses.
            float a = (8 + i * 12) * MathF.PI / 180, z = i % 2 * 10 + 3;
            art.Fill(Shape.Box(50 * MathF.Cos(a) - 7, 25 * MathF.Sin(a) - z - 9, 50 * MathF.Cos(a) + 7, 25 * MathF.Sin(a) - z, 3), Palette.Stone[MathF.Cos(a) * -0.4f + art.Dice.Wobble(0.25f)]);
        }

        art.Solid(Shape.Smooth(-46, -26, -42, -58, -22, -80, 4, -84, 28, -74, 43, -50, 46, -26, 24, -8, -22, -8), clay);
        // The mouth looks to the lower left.
        using (art.In(new SKMatrix(1, 0, -19, 0.35f, 1, -12, 0, 0, 1)))
        {
            // The matrix slants the opening: y gains 0.35 for each x, so the inner mouth's right
            // edge at 14 sits 4.9 lower than its middle. The brick arch comes first and the mouth,
            // 14 instead of 22 to each side, leaves it as a frame.
            art.Solid(Window.Arch(-22, -40, 22, 4, true), Palette.Brick, 0.7f);
            var mouth = Window.Arch(-14, -31, 14, 3, true);
            art.Glow(mouth, new(0, -6), 32, Palette.Gold[0.7f], Palette.Orange[0], Palette.Red[-0.6f], Hue.Shade(Palette.Red.Deep, 1.4f));
            using (art.At(0, 2))
            {
                Fire.Flame(art, 20, 24, 0.2f);
            }
        }

        foreach (var (x, y) in new[] { (14f, -66f), (28f, -44f), (-6f, -74f) })
        {
            art.Line(Shape.Curve(x - 6, y + 2, x, y, x + 7, y + 4), clay[-0.7f].Alpha(0.6f), 1.8f);
        }

        using (art.At(16, -72))
        {
            Solids.Drum(art, 8, 0, 30, Palette.Brick);
        }

        // The chimney's opening is drawn outside the shifted space, so its height is the sum of
        // both: -72 - 30 = -102. Move it with the drum.
        art.Fill(Shape.Ellipse(16, -102, 5, 2.4f), Hue.Shade(Palette.Brick.Deep, 1));
    }

    /// <summary>A clay stove for two rice pots.</summary>
    public static void RiceStove(Art art)
    {
        const float w = 0.56f, d = 0.25f, high = 24;
        var clay = Palette.Plaster.Toward(Palette.Soil, 0.4f);
        Solids.Box(art, -w, -d, 2 * w, 2 * d, 0, high, clay);
        var wall = new Facade(Side.Left, Iso.At(-w, d), 2 * w * 64, high);
        using (art.In(wall.Plane()))
        {
            // The wall is 71.68 long, so 18 and 53 are about a quarter and three quarters along.
            // That puts each mouth under the pot at -0.28 or 0.28.
            foreach (var u in new[] { 18f, 53f })
            {
                var mouth = Window.Arch(u - 9, -17, u + 9, 0, true);
                art.Glow(mouth, new(u, -3), 18, Palette.Gold[0.5f], Palette.Orange[0], Palette.Red[-0.8f]);
                using (art.At(u, 0))
                {
                    // Dividing u by 40 gives the two fires different values, 0.45 and 1.325.
                    Fire.Flame(art, 12, 15, u / 40);
                }
            }
        }

        foreach (var x in new[] { -0.28f, 0.28f })
        {
            using (art.At(Iso.At(x, 0, high)))
            {
                // The pot starts 2 below the stove's top so that it sits in the clay. Its rim is
                // at 12, where the wooden lid begins.
                Solids.Drum(art, 16, -2, 12, Palette.Iron, 17);
                art.Fill(Shape.Ellipse(0, -12, 19, 9), Palette.Iron[0.1f]);
                Solids.Drum(art, 14, 12, 18, Palette.Wood);
                art.Solid(Shape.Box(-9, -25, 9, -20, 2), Palette.Wood, 0.8f, 0.8f);
            }
        }
    }

    /// <summary>A big wooden vat with hoops, its lid on.</summary>
    public static void Vat(Art art, Ramp hoop, float size = 1)
    {
        using var here = art.At(0, 0, size);
        var wood = Palette.Straw.Toward(Palette.Wood, 0.55f);
        Solids.Drum(art, 24, 0, 46, wood, 27);
        for (var i = -3; i <= 3; i++)
        {
            // The seams spread from 7.2 apart at the foot to 8.2 at the top, like the vat. The
            // term 9 - i * i is 0 at the outer ones and 9 in the middle, which lowers the middle
            // ends to follow the round front.
            art.Line(Shape.Lines(false, new(i * 8.2f, -44 + (9 - i * i) * 1.2f), new(i * 7.2f, 2 + (9 - i * i) * 1.05f)), wood[-0.75f].Alpha(0.6f), 1.1f);
        }

        // The vat widens from 24 to 27 over its height of 46, so its radius is about 24.5 at 8 and
        // 26.3 at 36. The hoops are slightly larger to lie on the outside.
        Solids.Hoop(art, 24.6f, 8, hoop, 3.6f);
        Solids.Hoop(art, 26.6f, 36, hoop, 3.6f);
        art.Solid(Shape.Ellipse(0, -47, 24, 11), wood.Tint(0.25f), 0.6f);
        art.Solid(Shape.Turn(Shape.Box(-20, -52, 20, -47, 2), 8, 0, -49), Palette.Wood, 0.8f, 0.8f);
        using (art.At(0, -52))
        {
            art.Solid(Shape.Ellipse(0, -3, 8, 6), Palette.Stone, 0.9f);
        }
    }

    /// <summary>A copper still with its swan neck.</summary>
    public static void Still(Art art)
    {
        Solids.Drum(art, 25, 0, 10, Palette.Brick);
        art.Solid(Shape.Smooth(-26, -12, -28, -34, -18, -50, -7, -58, -5, -72, 5, -72, 7, -58, 18, -50, 28, -34, 26, -12, 0, -2), Copper);
        art.Line(Shape.Curve(-27, -30, 0, -21, 27, -30), Copper[-0.8f], 3);
        foreach (var x in new[] { -18f, -8f, 3f, 14f })
        {
            // The rivets rise towards the sides as the seam does: at x = 3 by less than 0.1, at x
            // = -18 by about 2.6.
            art.Fill(Shape.Circle(x, -25 + x * x * -0.008f, 1.6f), Copper[0.9f]);
        }

        // The neck starts at -72, the top of the boiler. The copper stroke over it is 3 narrower,
        // leaving a dark edge of 1.5 on both sides.
        art.Line(Shape.Curve(0, -72, 6, -86, 26, -82, 40, -58, 42, -30), Copper[-0.9f], 8);
        art.Line(Shape.Curve(0, -72, 6, -86, 26, -82, 40, -58, 42, -30), Copper[0.1f], 5);
        art.Shine(-16, -36, 3.4f, 9, 18);
    }
}
