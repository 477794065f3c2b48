/*
 * Paints sweets and snacks, again by layering shapes on the Art it is handed. Popcorn and Heap
 * hold what several kinds have in common and take colours, in Popcorn's case also an optional
 * callback for the topping; the remaining sweets are composed in their own methods. art.In limits
 * painting to an outline until its using block ends, so patterns may overshoot and are trimmed,
 * and outlines that should stay whole are stroked after the block. Whole fruit icons are passed as
 * methods to Small, which draws them as toppings. Nothing is remembered between calls here.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Sugar, popcorn and everything children ask for.</summary>
public static partial class Icon
{
    static void Popped(Art art, float x, float y, Ramp corn, float size = 9)
    {
        art.Solid(Shape.Cloud(art.Dice, x, y, size, size * 0.88f, 5, 0.24f), corn, 0.9f, 0.9f);
        // The kernel scales with the puff: at the default size of 9 its radius is about 2.
        art.Fill(Shape.Circle(x + 1, y + 1, size * 0.22f), Palette.Gold[-0.2f]);
    }

    /// <summary>A striped box, heaped; what is poured over it makes the kind.</summary>
    static void Popcorn(Art art, Ramp stripe, Ramp corn, Action? over = null)
    {
        // The heap is painted before the box, and the lowest puffs, centred at y 39 and 40, lose
        // their lower halves behind it.
        foreach (var (x, y) in new[] { (26f, 30f), (70f, 30f), (38f, 20f), (58f, 19f), (48f, 12f), (34f, 34f), (62f, 34f), (48f, 27f), (22f, 40f), (74f, 40f), (48f, 39f) })
        {
            Popped(art, x, y, corn);
        }

        // The topping goes between corn and box: it lies over the puffs, while the box front cuts
        // off whatever hangs below its edge.
        over?.Invoke();
        var box = Shape.Poly(3, 16, 40, 80, 40, 72, 90, 24, 90);
        art.Solid(box, Palette.White);
        using (art.In(box))
        {
            foreach (var k in new[] { -0.8f, -0.28f, 0.24f, 0.76f })
            {
                // Stripes follow the taper of the box, whose half width is 32 at the top and 24 at
                // the bottom; hence the two factors for k. They also narrow from 11 to 8. Running
                // from y 38 to 92, they overshoot the box at 40 to 90, and the clip trims them.
                art.Fill(Shape.Lines(true, new(48 + k * 32 - 4, 38), new(48 + k * 32 + 7, 38), new(48 + k * 24 + 5, 92), new(48 + k * 24 - 3, 92)), stripe[-k * 0.2f]);
            }
        }

        // Nine points 7.8 apart run from x 17 to 79.4 and swing between y 39 and 43. Smoothed,
        // they make the wavy rim that covers the straight cut at y 40.
        art.Line(Shape.Smooth([.. Enumerable.Range(0, 9).Select(i => new SKPoint(17 + i * 7.8f, i % 2 == 0 ? 39 : 43))], false), Palette.White[0.4f], 4);
        art.Line(box, Palette.Ink.Alpha(0.35f), 1);
    }

    public static void PlainPopcorn(Art art) => Popcorn(art, Palette.Red, Palette.Cream);
    public static void ButterPopcorn(Art art) => Popcorn(art, Palette.Sky, Palette.Gold.Tint(0.45f), () => art.Solid(Shape.Poly(3, 36, 14, 50, 6, 64, 13, 63, 24, 50, 31, 36, 24), Palette.Gold, 0.7f));
    /// <summary>
    /// Any icon method that takes just an Art can be handed to Small like this, without a lambda of
    /// its own.
    /// </summary>
    public static void BerryPopcorn(Art art) => Popcorn(art, Palette.Plum, Palette.Blossom.Tint(0.4f), () => Small(art, Raspberry, 48, 16, 28));

    public static void CaramelPopcorn(Art art) => Popcorn(art, Palette.Orange, Palette.Cream, () =>
        art.Solid(Shape.Smooth(28, 24, 40, 12, 50, 8, 62, 14, 70, 26, 66, 36, 60, 26, 54, 36, 47, 24, 40, 34, 34, 26), Palette.Orange.Toward(Palette.Wood, 0.4f), 0.9f));

    public static void SpicyPopcorn(Art art) => Popcorn(art, Palette.Green, Palette.Orange.Tint(0.45f), () => Small(art, RedPepper, 50, 14, 32, 24));

    static void Heap(Art art, Ramp sugar, Ramp band)
    {
        // Band, rim oval and heap are stacked in that order, so the heap hides the middle of the
        // oval. The lump in front comes last and overlaps the bowl's left side.
        art.Solid(Shape.Smooth(16, 46, 84, 46, 80, 72, 62, 87, 34, 87, 18, 72), band);
        art.Solid(Shape.Ellipse(50, 46, 35, 12), band.Tint(0.3f), 0.5f);
        art.Solid(Shape.Smooth(19, 46, 32, 30, 48, 16, 64, 30, 81, 46, 50, 56), sugar);
        // Crystals switch between a light and a dark tone of the same sugar, so they show on white
        // as well as on brown.
        Strew(art, 50, 38, 20, 11, 12, (x, y, i) => art.Fill(Shape.Box(x - 1.4f, y - 1.4f, x + 1.4f, y + 1.4f, 0.4f), sugar[i % 2 == 0 ? 0.9f : -0.6f]));
        art.Solid(Shape.Poly(2.5f, 8, 70, 22, 64, 34, 70, 34, 84, 20, 90, 8, 84), sugar, 0.6f);
        art.Fill(Shape.Poly(1.5f, 10, 70, 22, 66, 32, 70, 20, 75), sugar[0.7f]);
    }

    public static void Sugar(Art art) => Heap(art, Palette.White, Palette.Sky);
    public static void BrownSugar(Art art) => Heap(art, Palette.Wood.Tint(-0.1f), Palette.Red);

    public static void RockCandy(Art art)
    {
        // The stick goes first, and the crystals then cover its upper end at y 60.
        Shaft(art, 48, 94, 48, 60, 6);
        var sweet = Palette.Blossom.Tint(0.2f);
        // Side crystals come before the two in the middle, which therefore lie in front. Tones are
        // lower on the right than on the left and highest at the top centre, as if lit from the
        // left.
        foreach (var (x, y, turn, size, tone) in new[] { (36f, 30f, -24f, 0.9f, -0.1f), (62f, 32f, 22f, 0.9f, -0.2f), (34f, 52f, -40f, 0.8f, 0f), (64f, 52f, 38f, 0.8f, -0.25f), (48f, 24f, 4f, 1.1f, 0.2f), (48f, 50f, -6f, 1f, 0.1f) })
        {
            using (art.At(x, y, size, turn))
            {
                // Drawn around 0, 0, so size and turn act about the crystal's own middle; at size
                // 1.1 its tip is 24.2 away instead of 22.
                art.Solid(Shape.Poly(1.5f, 0, -22, 12, -12, 12, 12, 0, 20, -12, 12, -12, -12), sweet.Tint(tone), 0.9f);
                art.Fill(Shape.Lines(true, new(0, -21), new(-11, -11), new(-11, 11), new(-3, 6), new(-3, -8)), sweet[0.8f].Alpha(0.8f));
            }
        }

        art.Fill(Shape.Star(36, 18, 8, 2, 4, 0.4f), SKColors.White);
    }

    public static void Candy(Art art)
    {
        foreach (var side in new[] { -1, 1 })
        {
            // One outline serves both wrapper ends, as side mirrors it about x 48. The inner tip
            // is 20 from the middle, under the disc of radius 26 that is painted next.
            art.Solid(Shape.Poly(2, 48 + side * 20, 48, 48 + side * 42, 28, 48 + side * 37, 40, 48 + side * 46, 48, 48 + side * 37, 56, 48 + side * 42, 68), Palette.Red.Tint(side * -0.08f));
        }

        art.Solid(Shape.Circle(48, 48, 26), Palette.White);
        using (art.In(Shape.Circle(48, 48, 26)))
        {
            for (var i = 0; i < 5; i++)
            {
                float a = i * MathF.Tau / 5;
                // Polar point around the sweet's middle: r is the distance and d the angle in
                // radians beyond the arm's start a.
                SKPoint P(float r, float d) => new(48 + r * MathF.Cos(a + d), 48 + r * MathF.Sin(a + d));
                // The arms bend because d grows with r. At the rim an arm covers 0.9 to 1.5, which
                // is 0.6 of the 1.26 between two arms, so red and white come out nearly equal.
                // Radius 28 overshoots the disc's 26 to leave no gap at the clip.
                art.Fill(Shape.Smooth([P(0, 0), P(12, 0.5f), P(28, 0.9f), P(28, 1.5f), P(13, 1.1f)], true), Palette.Red[0.1f]);
            }
        }

        art.Line(Shape.Circle(48, 48, 26), Palette.Red[-0.9f].Alpha(0.7f), 1.4f);
        art.Shine(36, 34, 6, 3.4f, -40);
    }

    public static void Caramel(Art art)
    {
        var soft = Palette.Orange.Toward(Palette.Wood, 0.45f);
        // Listed from the highest to the lowest, so a nearer cube covers the one behind it.
        foreach (var (x, y) in new[] { (50f, 24f), (28f, 46f), (62f, 54f) })
        {
            art.Solid(Shape.Poly(3, x - 20, y, x + 4, y - 9, x + 22, y - 1, x + 22, y + 18, x - 2, y + 28, x - 20, y + 19), soft, 0.5f);
            // The top face and the darker side face are inset from the full outline; the strips of
            // body left between them read as soft edges.
            art.Fill(Shape.Poly(2, x - 18, y, x + 4, y - 7, x + 20, y - 1, x - 2, y + 7), soft[0.55f]);
            art.Fill(Shape.Poly(2, x - 1, y + 9, x + 21, y + 1, x + 21, y + 17, x - 1, y + 26), soft.Shaded()[-0.15f]);
            art.Shine(x - 6, y - 1, 6, 1.6f, -14, 0.7f);
        }
    }

    public static void Chocolate(Art art)
    {
        // The scope has no braces and lasts until the method returns, so bar, wrapper, label and
        // heart tilt as one.
        using var lean = art.At(48, 48, 1, -14);
        var bar = Shape.Box(-28, -40, 28, 40, 4);
        art.Solid(bar, choco);
        // Squares are 15 wide on a step of 17, leaving grooves of 2: the columns start at -25, -8
        // and 9. Three rows are enough, because the wrapper covers the bar from about y 7 down.
        for (var r = 0; r < 3; r++)
        {
            for (var c = 0; c < 3; c++)
            {
                art.Solid(Shape.Box(-25 + c * 17, -37 + r * 17, -10 + c * 17, -22 + r * 17, 2.5f), choco.Tint(0.16f), 0.9f, 0.9f);
            }
        }

        // At 32 to either side the wrapper is wider than the bar's 28, so no chocolate shows
        // beside it. The zigzag forms the torn edge.
        art.Solid(Shape.Poly(2, -32, 6, -22, 0, -12, 7, 0, 0, 12, 7, 22, 0, 32, 6, 32, 43, -32, 43), Palette.Red, 0.8f);
        art.Fill(Shape.Box(-31, 16, 31, 32, 0), Palette.Cream[0.1f]);
        art.Fill(Heart(0, 24, 7), Palette.Red[0]);
    }

    public static void FruitJelly(Art art)
    {
        art.Solid(Shape.Ellipse(48, 80, 43, 11), Palette.White.Toward(Palette.Sky, 0.2f), 0.7f);
        var jelly = Palette.Warning.Toward(Palette.Blossom, 0.35f);
        var body = Shape.Smooth(30, 26, 66, 26, 74, 50, 82, 74, 48, 83, 14, 74, 22, 50);
        art.Solid(body, jelly);
        using (art.In(body))
        {
            foreach (var (x, y, ramp) in new[] { (34f, 56f, Palette.Gold), (56f, 62f, Palette.Green), (46f, 44f, Palette.Orange), (66f, 52f, Palette.Gold) })
            {
                // Mixing 30% of the jelly's colour into the fruit makes it look sunk in, and the
                // clip keeps pieces from crossing the outline.
                art.Fill(Shape.Ellipse(x, y, 8, 6.4f, 20), Hue.Mix(ramp.Base, jelly.Base, 0.3f));
            }

            foreach (var x in new[] { 36f, 48f, 60f })
            {
                // The streaks fan out with the body: the one for x 36 starts at 38.4 on top and
                // ends at 27.6, while the middle one stays at 48.
                art.Line(Shape.Curve(48 + (x - 48) * 0.8f, 26, x, 50, 48 + (x - 48) * 1.7f, 80), jelly[-0.5f].Alpha(0.5f), 2.4f);
            }
        }

        // Lid and cherries come after the clip has ended, since they reach beyond the body.
        art.Solid(Shape.Ellipse(48, 26, 18, 6), jelly.Tint(0.3f), 0.6f);
        Small(art, Cherries, 48, 14, 26);
        art.Shine(28, 52, 3.4f, 11, 14);
    }

    public static void Macaron(Art art)
    {
        // Listed from the bottom up. A macaron reaches 18 above and below its middle, yet the
        // middles are 23 or 24 apart, so an upper one overlaps the one beneath.
        foreach (var (x, y, ramp, turn) in new[] { (48f, 70f, Palette.Leaf.Tint(0.3f), 0f), (44f, 46f, Palette.Blossom, 4f), (52f, 23f, Palette.Gold.Tint(0.2f), -6f) })
        {
            using (art.At(x, y, 1, turn))
            {
                art.Solid(Shape.Smooth(-29, 4, 29, 4, 24, 15, 0, 18, -24, 15), ramp.Tint(-0.1f));
                art.Solid(Shape.Box(-28, -4, 28, 6, 5), Palette.Cream, 0.6f);
                art.Solid(Shape.Smooth(-29, -3, -24, -14, 0, -18, 24, -14, 29, -3, 0, -1), ramp);
                for (var i = 0; i < 10; i++)
                {
                    // Ten dots of width 5.2 on a step of 5.6 run from x -25 to 25.4 and give the
                    // shell its ruffled edge above the cream.
                    art.Fill(Shape.Circle(-25 + i * 5.6f, -2.4f, 2.6f), ramp[-0.15f]);
                }

                art.Shine(-12, -11, 7, 2.4f, -10);
            }
        }
    }

    public static void FruitCandy(Art art)
    {
        Skewer(art, () =>
        {
            // Positions are relative to the frame Skewer sets up, with x 0 on the stick. The balls
            // overlap a little, since 30 and 6 are 24 apart while their radii add up to 29, and
            // the highest is in front.
            foreach (var (y, ramp, r) in new[] { (30f, Palette.Plum, 14f), (6f, Palette.Warning, 15f), (-20f, Palette.Leaf, 14f) })
            {
                art.Solid(Shape.Circle(0, y, r), ramp);
                art.Line(Shape.Circle(0, y, r + 0.6f), SKColors.White.Alpha(0.55f), 2);
                art.Shine(-6, y - 6, 4.4f, 2.6f, -40, 0.95f);
            }

            // The leaves start at y -34, which is the top of the uppermost ball: -20 less its
            // radius of 14.
            Sprig(art, 0, -34, 14, 10, -150);
        });
    }

    public static void CottonCandy(Art art)
    {
        art.Solid(Shape.Poly(2, 42, 56, 54, 56, 49, 94, 47, 94), Palette.White, 0.8f);
        // The clouds hide the top of the cone, painted before them. The last, lightest cloud sits
        // in the middle and pulls the pink and blue ones together.
        foreach (var (x, y, r, ramp) in new[] { (28f, 42f, 20f, Palette.Blossom), (68f, 42f, 20f, Palette.Sky.Tint(0.5f)), (48f, 54f, 21f, Palette.Blossom), (36f, 24f, 19f, Palette.Blossom), (60f, 23f, 19f, Palette.Sky.Tint(0.5f)), (48f, 36f, 20f, Palette.Blossom.Tint(0.3f)) })
        {
            art.Solid(Shape.Cloud(art.Dice, x, y, r, r * 0.9f, 9, 0.11f), ramp.Tint(0.12f), 0.8f);
        }

        foreach (var (x, y) in new[] { (34f, 34f), (56f, 30f), (44f, 50f), (62f, 48f) })
        {
            art.Line(Shape.Curve(x - 8, y, x, y + 4, x + 8, y - 1), SKColors.White.Alpha(0.8f), 2.6f);
        }
    }

    public static void ChocoFondue(Art art)
    {
        art.Line(Shape.Lines(false, new(30, 66), new(22, 90)), Palette.Iron[-0.4f], 5);
        art.Line(Shape.Lines(false, new(66, 66), new(74, 90)), Palette.Iron[-0.4f], 5);
        art.Solid(Shape.Smooth(44, 90, 42, 80, 48, 72, 54, 80, 52, 90), Palette.Orange, 0.8f);
        art.Solid(Shape.Smooth(12, 42, 84, 42, 78, 62, 62, 72, 34, 72, 18, 62), Palette.Red);
        art.Solid(Shape.Ellipse(48, 42, 37, 13), Palette.Red.Tint(0.3f), 0.5f);
        art.Fill(Shape.Ellipse(48, 43, 31, 9), choco[0.1f]);
        // The tuple type is written out so that the method names convert to Action<Art> and the
        // whole numbers to float.
        foreach (var (x, icon, lean) in new (float, Action<Art>, float)[] { (30, Strawberry, -8), (66, Banana, 14) })
        {
            art.Line(Shape.Lines(false, new(x, 28), new(x + lean, 2)), Palette.Steel[-0.6f], 4);
            // The fruit follows its fork, so it covers the fork's lower end.
            Small(art, icon, x, 32, 27);
        }

        // A second layer of chocolate over the fruit's lower parts makes it look dipped; painted
        // earlier, it would leave the fruit lying on the surface.
        art.Solid(Shape.Smooth(20, 42, 30, 36, 42, 40, 54, 42, 66, 36, 76, 43, 48, 53), choco.Tint(0.08f), 0.8f, 0.6f);
        art.Shine(42, 46, 8, 2, 0, 0.5f);
    }

    /// <summary>Sugar stars of many colours.</summary>
    public static void StarCandy(Art art)
    {
        foreach (var (x, y, r, ramp) in new[] { (26f, 30f, 17f, Palette.Blossom), (66f, 26f, 16f, Palette.Sky.Tint(0.25f)), (48f, 50f, 19f, Palette.Gold.Tint(0.15f)), (22f, 68f, 15f, Palette.Green.Tint(0.25f)), (74f, 66f, 17f, Palette.White) })
        {
            // The inner radius is 72% of the outer, which keeps the nine points blunt. The last
            // argument depends on x, so moving a star sideways changes more than its place.
            art.Solid(Shape.Star(x, y, r, r * 0.72f, 9, 3, x * 3), ramp);
            // The highlight scales with the star: for radius 17 it sits 5.1 left of the middle and
            // about 6 above it.
            art.Shine(x - r * 0.3f, y - r * 0.35f, r * 0.26f, r * 0.16f);
        }

        art.Solid(Shape.Star(50, 82, 10, 7.4f, 9, 2), Palette.Blossom, 0.9f);
    }
}
