/*
 * Paints breads, gratins, pies and cakes, mostly as a shared body with its own topping. Loaf,
 * Dish, Slice, CutCake and Tier paint the bodies from the colours they are given; the public
 * methods call them first and then add fruit, cream or a small copy of another icon. Loaf and Dish
 * instead take the topping as a callback, since it belongs at a certain point in their layers.
 * Strew places scattered dabs and leaves the painting of each to its caller.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Everything that comes out of an oven.</summary>
public static partial class Icon
{
    static readonly Ramp golden = Palette.Straw.Toward(Palette.Orange, 0.25f), brownCrust = Palette.Wood.Toward(Palette.Straw, 0.25f).Tint(-0.1f), dark = Palette.DarkWood.Tint(-0.1f);

    /// <summary>Dabs of one topping, spread over an oval by a sunflower spiral.</summary>
    static void Strew(Art art, float x, float y, float rx, float ry, int count, Action<float, float, int> one)
    {
        // The square root spreads the dabs evenly over the area rather than crowding them at the
        // middle: with four, r is 0.35, 0.61, 0.79 and 0.94. Each step turns by 2.4 radians, about
        // 137.5 degrees, so neighbours do not line up. Centres stay inside the oval, but a dab
        // near the rim may reach past it. A count of 0 paints nothing.
        for (var i = 0; i < count; i++)
        {
            float r = MathF.Sqrt((i + 0.5f) / count), a = i * 2.4f + 0.6f;
            one(x + MathF.Cos(a) * r * rx, y + MathF.Sin(a) * r * ry, i);
        }
    }

    public static void CountryLoaf(Art art)
    {
        art.Solid(Shape.Smooth(8, 60, 14, 36, 34, 22, 62, 22, 82, 36, 88, 60, 78, 78, 48, 83, 18, 78), brownCrust);
        // Each slash is one curve painted twice, so that 1.7 units of darker crust frame the pale
        // cut on either side.
        foreach (var (x0, x1) in new[] { (24f, 44f), (36f, 58f), (50f, 72f) })
        {
            art.Line(Shape.Curve(x0, 66, (x0 + x1) / 2 - 5, 46, x1, 30), brownCrust[-0.75f], 8);
            art.Line(Shape.Curve(x0, 66, (x0 + x1) / 2 - 5, 46, x1, 30), Palette.Cream[-0.35f], 4.6f);
        }
        // Flour from the basket it rose in.
        Strew(art, 48, 50, 34, 24, 26, (x, y, i) => art.Fill(Shape.Circle(x, y, 1.2f + i % 3 * 0.5f), Palette.White[0.3f].Alpha(0.75f)));
    }

    public static void CornBread(Art art)
    {
        art.Solid(Shape.Poly(5, 8, 50, 44, 30, 88, 44, 88, 66, 52, 86, 8, 70), Palette.Gold.Toward(Palette.Orange, 0.15f), 0.7f);
        art.Fill(Shape.Poly(4, 11, 50, 44, 33, 85, 45, 52, 64), golden[0.15f]);
        art.Fill(Shape.Poly(3, 53, 67, 86, 48, 86, 64, 53, 82), Palette.Gold.Shaded()[-0.1f]);
        Strew(art, 48, 48, 28, 10, 9, (x, y, _) => art.Solid(Shape.Ellipse(x, y, 3.4f, 2.6f), Palette.Gold.Tint(0.3f), 0.8f, 0.8f));
        Strew(art, 30, 70, 18, 8, 5, (x, y, _) => art.Fill(Shape.Circle(x, y, 1.7f), Palette.Gold[0.7f]));
    }

    public static void ButterRoll(Art art)
    {
        art.Solid(Shape.Smooth(6, 62, 16, 42, 34, 30, 62, 30, 80, 42, 90, 62, 78, 74, 48, 78, 18, 74), golden);
        // Painted from the ends to the middle, so each fold overlaps its outer neighbour. Distance
        // from 48 lowers the top and raises the bottom: the middle fold spans 28 to 78, the one at
        // x = 22 spans 35.8 to 74.9. The tint falls from left to right, from 0.156 at 22 to -0.156
        // at 74.
        foreach (var (x, w) in new[] { (22f, 15f), (74f, 15f), (35f, 18f), (61f, 18f), (48f, 20f) })
        {
            art.Solid(Shape.Smooth(x - w * 0.5f, 34 + Math.Abs(x - 48) * 0.28f, x, 28 + Math.Abs(x - 48) * 0.3f, x + w * 0.5f, 34 + Math.Abs(x - 48) * 0.28f, x + w * 0.56f, 62, x, 78 - Math.Abs(x - 48) * 0.12f, x - w * 0.56f, 62), golden.Tint((48 - x) * 0.006f), 1);
        }

        art.Shine(42, 42, 3.4f, 9, 10);
        art.Shine(29, 46, 2.4f, 7, 16);
    }

    public static void Focaccia(Art art)
    {
        art.Solid(Shape.Smooth(6, 56, 20, 36, 48, 28, 76, 36, 90, 56, 80, 76, 48, 82, 16, 76), brownCrust.Tint(0.1f));
        art.Fill(Shape.Smooth(12, 54, 24, 39, 48, 33, 72, 39, 84, 54, 74, 69, 48, 74, 22, 69), golden[0.25f]);
        // Every dab first presses a hollow into the dough, then fills it by its index: of the
        // nine, the five even ones hold a red topping and the four odd ones a green sprig.
        Strew(art, 48, 53, 29, 14, 9, (x, y, i) =>
        {
            art.Fill(Shape.Ellipse(x, y, 5, 3.4f), golden[-0.55f]);
            if (i % 2 == 0)
            {
                art.Solid(Shape.Ellipse(x, y - 1, 4.6f, 3.6f), Palette.Warning, 1, 0.8f);
            }
            else
            {
                art.Line(Shape.Lines(false, new(x - 5, y + 2), new(x + 5, y - 3)), Palette.Leaf[-0.6f], 2.6f);
            }
        });
    }

    public static void WalnutBread(Art art)
    {
        Loaf(art, Palette.Wood.Tint(0.05f), () => Strew(art, 35, 54, 18, 20, 7, (x, y, _) => art.Solid(Shape.Cloud(art.Dice, x, y, 5.2f, 4.2f, 5, 0.2f), dark, 0.8f, 0.8f)));
    }

    /// <summary>A loaf, cut, so that its inside shows.</summary>
    static void Loaf(Art art, Ramp crumb, Action inside)
    {
        art.Solid(Shape.Smooth(34, 24, 62, 18, 84, 26, 90, 44, 84, 58, 84, 72, 50, 86, 34, 80), brownCrust);
        art.Solid(Shape.Smooth(10, 46, 16, 28, 36, 22, 56, 28, 61, 46, 56, 58, 56, 82, 36, 87, 14, 82, 14, 58), brownCrust.Tint(-0.12f), 0.5f);
        art.Fill(Shape.Smooth(15, 46, 20, 32, 36, 27, 51, 32, 56, 46, 51, 58, 51, 78, 36, 82, 19, 78, 19, 58), crumb[0.5f]);
        // Called after the crumb, so that the filling lies on the cut face. Nothing clips it, so
        // the callback must keep to that face, about 15 to 56 across and 27 to 82 down.
        inside();
    }

    /// <summary>A rope of dough, rolled up from both ends, a raisin in each eye.</summary>
    public static void SaffronBun(Art art)
    {
        var dough = Palette.Gold.Toward(Palette.Orange, 0.35f);
        var rope = Shape.Curve(44, 32, 50, 24, 62, 20, 74, 28, 74, 42, 62, 50, 48, 50, 34, 50, 22, 58, 22, 72, 34, 80, 46, 76, 52, 68);
        // Four strokes along the same rope, from wide and dark to narrow and light, make it look
        // round. The last two are shifted up and to the left, where the light falls, so the order
        // of the list matters.
        foreach (var (tone, width, shift) in new[] { (-1f, 24f, 0f), (-0.25f, 21f, 0f), (0.1f, 15f, -1.4f), (0.5f, 5f, -4.4f) })
        {
            art.Line(rope.Moved(shift, shift), dough[tone], width);
        }

        foreach (var (x, y) in new[] { (57f, 35f), (39f, 65f) })
        {
            art.Solid(Shape.Ellipse(x, y, 6.4f, 5.4f), Palette.Plum.Tint(-0.5f), 1, 0.9f);
        }
    }

    public static void BakedPotato(Art art)
    {
        var skin = Palette.Wood.Toward(Palette.Straw, 0.2f);
        art.Solid(Shape.Smooth(6, 60, 16, 40, 44, 34, 76, 40, 90, 58, 80, 78, 48, 84, 18, 78), skin);
        art.Solid(Shape.Smooth(18, 52, 34, 36, 48, 44, 62, 34, 80, 50, 64, 60, 48, 54, 34, 64), Palette.Cream.Toward(Palette.Gold, 0.3f), 0.7f);
        art.Solid(Shape.Poly(3, 36, 38, 48, 30, 62, 37, 62, 47, 49, 54, 36, 47), Palette.Gold, 0.7f);
        art.Fill(Shape.Poly(2, 38, 38, 48, 32, 60, 37, 49, 44), Palette.Gold[0.75f]);
        foreach (var (x, y) in new[] { (26f, 50f), (70f, 46f), (60f, 56f), (32f, 58f) })
        {
            art.Line(Shape.Lines(false, new(x - 3, y + 1), new(x + 3, y - 2)), Palette.Leaf[-0.2f], 3);
        }

        Steam(art, 48, 26);
        foreach (var (x, y) in new[] { (22f, 70f), (46f, 76f), (74f, 68f) })
        {
            art.Fill(Shape.Circle(x, y, 1.6f), skin[-0.9f]);
        }
    }

    /// <summary>A baking dish under browned cheese.</summary>
    static void Dish(Art art, Ramp china, Ramp crust, Action<float, float, int> topping, int count = 11)
    {
        // The handles come first, so that the body of the dish covers their inner halves.
        foreach (var x in new[] { 8f, 88f })
        {
            art.Solid(Shape.Ellipse(x, 56, 8, 6), china, 0.8f);
        }

        art.Solid(Shape.Smooth(10, 52, 86, 52, 80, 78, 62, 84, 34, 84, 16, 78), china);
        art.Solid(Shape.Ellipse(48, 52, 40, 18), china.Tint(0.3f), 0.5f);
        art.Solid(Shape.Ellipse(48, 50, 35, 14.5f), crust, 0.7f);
        // The oval of 28 by 10 is smaller than the crust's 35 by 14.5, which leaves a margin for
        // the size of the dabs. The callback receives each centre and its index.
        Strew(art, 48, 49, 28, 10, count, topping);
    }

    public static void Gratin(Art art) => Dish(art, Palette.Sky, Palette.Gold.Tint(0.2f), (x, y, i) => art.Fill(Shape.Blob(art.Dice, x, y, 5, 3), golden[i % 2 == 0 ? -0.7f : -0.2f]));

    public static void TruffleGratin(Art art)
    {
        Dish(art, Palette.Plum, Palette.Gold.Tint(0.25f), (x, y, i) => art.Fill(Shape.Blob(art.Dice, x, y, 5, 3), golden[-0.35f]));
        // The truffle slices go over the finished dish, each with a pale wavy vein across it.
        foreach (var (x, y) in new[] { (34f, 47f), (50f, 42f), (62f, 49f), (46f, 53f) })
        {
            art.Solid(Shape.Ellipse(x, y, 9, 5.6f, -12), dark.Tint(-0.3f), 0.7f, 0.9f);
            art.Line(Shape.Curve(x - 5, y, x - 1, y + 1.6f, x + 2, y - 1.6f, x + 5, y), Palette.Cream[-0.3f], 1.3f);
        }
    }

    public static void PumpkinPie(Art art)
    {
        Slice(art, Palette.Orange, crust);
        art.Solid(Shape.Cloud(art.Dice, 46, 38, 13, 8, 7, 0.14f), Palette.White, 0.9f);
        art.Solid(Shape.Cloud(art.Dice, 46, 32, 7, 6, 6, 0.14f), Palette.White, 0.9f);
    }

    public static void Quiche(Art art)
    {
        Slice(art, Palette.Gold.Tint(0.25f), crust);
        foreach (var (x, y, ramp) in new[] { (42f, 40f, Palette.Leaf), (56f, 34f, Palette.Warning), (52f, 45f, Palette.Leaf), (66f, 39f, Palette.Leaf), (34f, 46f, Palette.Warning) })
        {
            art.Solid(Shape.Ellipse(x, y, 4.8f, 3), ramp, 0.8f, 0.8f);
        }
    }

    /// <summary>A wedge of pie with its fluted rim at the back.</summary>
    static void Slice(Art art, Ramp filling, Ramp shell)
    {
        art.Solid(Shape.Poly(3, 8, 56, 60, 46, 88, 40, 86, 62, 12, 80), filling, 0.6f);
        art.Solid(Shape.Poly(3, 10, 72, 87, 55, 85, 65, 14, 84), shell, 0.6f);
        art.Fill(Shape.Smooth(10, 55, 38, 40, 62, 26, 82, 32, 87, 42, 60, 50), filling[0.45f]);
        // Five overlapping balls of dough follow the back edge. As i grows, x goes in even steps
        // from 56 to 86.4 while y drops ever faster, 24, 24.9, 27.6, 32.1 and 38.4, and the tint
        // darkens from 0.15 to -0.05.
        for (var i = 0; i < 5; i++)
        {
            art.Solid(Shape.Circle(56 + i * 7.6f, 24 + i * i * 0.9f, 7.4f), shell.Tint(0.15f - i * 0.05f), 0.9f, 0.9f);
        }
    }

    public static void CarrotCake(Art art)
    {
        CutCake(art, Palette.Orange.Toward(Palette.Wood, 0.4f), Palette.Cream, Palette.Cream);
        // At 0.4 the carrot's box of 96 becomes about 38 units, standing on the icing. ChocoCake
        // and HoneyCake place their toppings in the same way.
        using (art.At(32, 10, 0.4f, 20))
        {
            Carrot(art);
        }
    }

    public static void Cheesecake(Art art)
    {
        // Sponge and cream are the same ramp here, so the layer between shows only as a slightly
        // different tone.
        CutCake(art, Palette.Cream.Toward(Palette.Gold, 0.35f), Palette.Cream.Toward(Palette.Gold, 0.35f), golden);
        foreach (var (x, y) in new[] { (42f, 26f), (54f, 22f), (52f, 31f) })
        {
            art.Solid(Shape.Circle(x, y, 6.6f), Palette.Blue.Toward(Palette.Plum, 0.4f), 1.1f, 0.9f);
            art.Shine(x - 2, y - 2.4f, 1.8f, 1.2f);
        }
    }

    public static void ChocoCake(Art art)
    {
        CutCake(art, dark.Tint(0.15f), dark, dark.Tint(-0.25f));
        using (art.At(36, 14, 0.26f))
        {
            Cherries(art);
        }
    }

    public static void HoneyCake(Art art)
    {
        CutCake(art, golden, Palette.Cream, Palette.Gold.Toward(Palette.Orange, 0.4f));
        using (art.At(32, 8, 0.34f))
        {
            Walnut(art);
        }
    }

    /// <summary>A wedge of layer cake: sponge, cream and what runs over the top.</summary>
    static void CutCake(Art art, Ramp sponge, Ramp cream, Ramp icing)
    {
        // The sponge is the whole wedge. The cream band and the thin shadow beneath it cross both
        // cut faces, bending at the front edge, x = 62. The icing comes last, hiding the upper
        // edge of the sponge, and its lower points step up and down to form drips.
        art.Solid(Shape.Poly(3, 8, 46, 62, 24, 88, 34, 88, 68, 12, 86), sponge, 0.6f);
        art.Fill(Shape.Poly(1, 10, 62, 87, 48, 87, 54, 10.6f, 69), cream[0.2f]);
        art.Fill(Shape.Poly(1, 11, 69, 87, 54, 87, 55, 11, 70.4f), sponge[-0.7f].Alpha(0.6f));
        art.Solid(Shape.Smooth(8, 44, 38, 28, 62, 20, 84, 26, 90, 36, 89, 46, 82, 43, 74, 50, 66, 46, 58, 54, 48, 50, 38, 60, 30, 56, 20, 64, 9, 56), icing, 0.8f);
        art.Line(Shape.Curve(20, 40, 44, 30, 62, 26), icing[0.8f].Alpha(0.8f), 2.4f);
    }

    public static void FruitTart(Art art)
    {
        art.Solid(Shape.Smooth(8, 50, 88, 50, 78, 76, 48, 82, 18, 76), crust);
        // The flutes lean inwards because the case narrows: their tops run from 17 to 79.4, their
        // feet from 21 to 75. The rim painted next covers the upper ends of those near the middle.
        for (var i = 0; i < 7; i++)
        {
            art.Line(Shape.Lines(false, new(17 + i * 10.4f, 62), new(21 + i * 9, 77)), crust[-0.7f], 2.2f);
        }

        art.Solid(Shape.Ellipse(48, 50, 41, 19), crust.Tint(0.2f), 0.6f);
        art.Fill(Shape.Ellipse(48, 49, 34, 14), Palette.Cream[-0.1f]);
        foreach (var (x, y, ramp) in new[] { (30f, 42f, Palette.Leaf), (48f, 36f, Palette.Orange), (66f, 42f, Palette.Leaf), (24f, 51f, Palette.Warning), (72f, 51f, Palette.Warning), (40f, 47f, Palette.Plum), (57f, 47f, Palette.Plum), (36f, 57f, Palette.Orange), (60f, 57f, Palette.Orange), (48f, 56f, Palette.Warning) })
        {
            art.Solid(Shape.Ellipse(x, y, 9, 7.4f), ramp.Tint(0.1f), 1, 0.9f);
            art.Shine(x - 3, y - 2.6f, 2.2f, 1.3f);
        }
    }

    public static void WeddingCake(Art art)
    {
        // Built from the bottom up, so each tier covers part of the one below. A tier's top is y -
        // high: 84 - 22 = 62, and the next stands at 61, one unit lower, so no gap shows.
        Tier(art, 84, 40, 22, Palette.White, Palette.Blossom);
        Tier(art, 61, 29, 19, Palette.White, Palette.Blossom);
        Tier(art, 41, 18, 16, Palette.White, Palette.Blossom);
        art.Solid(Heart(48, 17, 11), Palette.Warning);
        art.Shine(43, 12, 2, 3, 40);
    }

    public static void FestivalCake(Art art)
    {
        Tier(art, 84, 41, 26, Palette.Blossom.Tint(0.2f), Palette.Cream);
        Tier(art, 57, 28, 22, Palette.Sky.Tint(0.35f), Palette.Cream);
        foreach (var (x, y, ramp) in new[] { (30f, 33f, Palette.Red), (66f, 33f, Palette.Green), (48f, 36f, Palette.Blue), (48f, 30f, Palette.Gold) })
        {
            if (ramp == Palette.Gold)
            {
                continue;
            }

            // The stick rises 17 units from its base on the upper tier, and the flame begins just
            // where it ends.
            art.Line(Shape.Lines(false, new(x, y), new(x, y - 17)), ramp[-0.7f], 6);
            art.Line(Shape.Lines(false, new(x, y), new(x, y - 17)), ramp[0.3f], 3.6f);
            art.Solid(Shape.Smooth(x - 4, y - 21, x, y - 30, x + 4, y - 21, x, y - 17), Palette.Gold, 0.8f, 0.8f);
        }

        foreach (var (x, y) in new[] { (18f, 72f), (36f, 78f), (60f, 78f), (78f, 72f) })
        {
            Foliage.Flower(art, x, y, 8, Palette.Gold);
        }
    }

    /// <summary>One round floor of a feast cake, standing on y, with a garland around it.</summary>
    static void Tier(Art art, float y, float r, float high, Ramp icing, Ramp garland)
    {
        // e is the half height of the tier's round top as seen at a slant, 10.4 for r = 40. The
        // front of the base bulges by up to 0.6 * e below y.
        float e = r * 0.26f;
        art.Solid(Shape.Smooth(48 - r, y - high, 48 + r, y - high, 48 + r, y - e, 48 + r * 0.6f, y + e * 0.3f, 48, y + e * 0.6f, 48 - r * 0.6f, y + e * 0.3f, 48 - r, y - e), icing);
        art.Solid(Shape.Ellipse(48, y - high, r, e), icing.Tint(0.25f), 0.5f);
        var drops = (int)(r / 5.5f);
        for (var i = 0; i < drops; i++)
        {
            // k runs across the front from left to right, and low follows the curve of the rim.
            // For r = 40 there are 7 drops: the middle one has k = 0 and hangs 10.4 below the
            // rim's centre line, the outer ones have k = ±0.857 and hang 5.4. Their radius of 5.8
            // slightly exceeds half their spacing of 11.1, so they join into a garland. A tier
            // with r below 5.5 gets none.
            float k = (i + 0.5f) / drops * 2 - 1, x = 48 + k * r * 0.97f, low = MathF.Sqrt(1 - k * k) * e;
            art.Solid(Shape.Circle(x, y - high + low + 4, r / drops * 1.02f), garland, 0.9f, 0.8f);
            art.Fill(Shape.Circle(x, y - 4 + low * 0.7f, 2.2f), garland[-0.1f]);
        }
    }
}
