/*
 * Draws the food icons, one public method per food, on the Art canvas passed in. Coordinates run
 * roughly from 0 to 96 with y growing downward, and later calls paint over earlier ones, so the
 * order of statements is the stacking order from back to front. Drawing inside a using block of
 * art.In is confined to the given shape until the block ends. The methods keep nothing between
 * calls and can run in any order; several share the crust ramp, while Milk, Jam and Honey hand
 * their colours to a common container helper.
 */
namespace Marrowby.ContentBuilder.Town;

public static partial class Icon
{
    /// <summary>
    /// Bread, Pretzel, Pie and Cookie take their baked colour from this ramp and Tea uses it for
    /// the liquid, so a change here recolours all five.
    /// </summary>
    static readonly Ramp crust = Palette.Straw.Toward(Palette.Wood, 0.5f);

    public static void Eggs(Art art)
    {
        art.Solid(Shape.Smooth(48, 14, 64, 34, 66, 52, 48, 64, 30, 52, 32, 34), Palette.Cream);
        art.Solid(Shape.Smooth(28, 34, 44, 54, 44, 72, 28, 82, 12, 72, 12, 54), Palette.Cream.Tint(-0.15f));
        art.Solid(Shape.Smooth(67, 36, 83, 56, 83, 74, 67, 84, 51, 74, 51, 56), Palette.Cream.Toward(Palette.Orange, 0.22f));
        art.Shine(42, 30, 3.5f, 7, 20);
        art.Shine(61, 54, 3, 6, 20);
    }

    public static void Milk(Art art) => Bottle(art, Palette.White, 36);

    public static void Cheese(Art art)
    {
        art.Solid(Shape.Poly(4, 8, 54, 66, 20, 88, 40, 88, 64, 88, 66, 10, 80), Palette.Gold, 0.6f);
        art.Fill(Shape.Poly(3, 12, 53, 65, 23, 85, 40), Palette.Gold[0.6f]);
        // Each hole is a dark ellipse with a smaller, lighter one shifted right and down, which
        // leaves a shadow at the upper left. With r = 7 the dark edge is about 2.5 units wide on
        // the left but only 0.5 on the right.
        foreach (var (x, y, r) in new[] { (30f, 66f, 7f), (54f, 58f, 5f), (72f, 60f, 7.5f), (48f, 72f, 3.5f) })
        {
            art.Fill(Shape.Ellipse(x, y, r, r * 0.9f), Palette.Gold[-0.75f]);
            art.Fill(Shape.Ellipse(x + 1, y + 1.4f, r * 0.78f, r * 0.66f), Palette.Gold[-0.25f]);
        }
    }

    public static void Butter(Art art)
    {
        art.Solid(Shape.Ellipse(48, 70, 42, 16), Palette.White.Toward(Palette.Sky, 0.2f));
        art.Solid(Shape.Poly(3, 18, 44, 50, 30, 80, 42, 80, 62, 48, 78, 18, 64), Palette.Gold.Tint(0.25f), 0.6f);
        art.Fill(Shape.Poly(3, 21, 44, 50, 32, 77, 42, 48, 55), Palette.Gold[0.8f]);
        art.Line(Shape.Lines(false, new(48, 56), new(48, 76)), Palette.Gold[-0.4f], 1.6f);
    }

    public static void Bread(Art art)
    {
        art.Solid(Shape.Smooth(8, 56, 14, 38, 34, 28, 62, 28, 82, 38, 88, 56, 80, 74, 48, 80, 16, 74), crust);
        foreach (var x in new[] { 28f, 46f, 64f })
        {
            // The lighter leaf is smaller and starts 2 units further in, so the dark one stays
            // visible around it as the edge of the slash.
            art.Fill(Shape.Leaf(x - 5, 34, 30, 13, 66), crust[-0.55f]);
            art.Fill(Shape.Leaf(x - 3, 36, 26, 9, 66), Palette.Cream[-0.3f]);
        }
    }

    public static void Pretzel(Art art)
    {
        var ring = Shape.Curve(34, 78, 14, 62, 10, 38, 26, 20, 48, 30, 70, 20, 86, 38, 82, 62, 62, 78);
        // Each pass strokes both curves before the next tone begins. Stroking one curve completely
        // and then the other would run the second one's dark rim across the first where they meet.
        // Widths 15 and 12.4 leave a rim of 1.3 on each side, and the last pass moves up and left
        // as a highlight.
        foreach (var (colour, width, shift) in new[] { (crust[-1], 15f, 0f), (crust[-0.3f], 12.4f, 0f), (crust[0.2f], 6f, -1.6f) })
        {
            art.Line(ring.Moved(shift, shift), colour, width);
            art.Line(Shape.Curve(28, 80, 48, 52, 68, 80).Moved(shift, shift), colour, width);
        }

        foreach (var (x, y) in new[] { (14f, 46f), (24f, 28f), (48f, 31f), (72f, 27f), (82f, 48f), (38f, 64f), (58f, 64f), (22f, 66f), (74f, 66f) })
        {
            art.Fill(Shape.Box(x - 1.8f, y - 1.8f, x + 1.8f, y + 1.4f, 0.8f), Palette.White[0.3f]);
        }
    }

    public static void Pie(Art art)
    {
        art.Solid(Shape.Smooth(10, 56, 86, 56, 76, 80, 48, 84, 20, 80), Palette.Steel, 0.9f);
        art.Solid(Shape.Ellipse(48, 53, 42, 24), crust);
        art.Fill(Shape.Ellipse(48, 51, 33, 17), Palette.Red[-0.3f]);
        using (art.In(Shape.Ellipse(48, 51, 33, 17)))
        {
            // Strips run past the filling (for i = -1 they start at x = -2) and the clip trims
            // them. Because both directions are drawn in each turn, a falling strip covers the
            // rising strips of its own and earlier turns, and later rising strips cover it, which
            // gives the lattice its weave.
            foreach (var i in new[] { -1, 0, 1 })
            {
                art.Line(Shape.Lines(false, new(18 + i * 20, 62 + i * 2), new(78 + i * 20, 36 + i * 2)), crust[-0.8f], 8.4f);
                art.Line(Shape.Lines(false, new(18 + i * 20, 62 + i * 2), new(78 + i * 20, 36 + i * 2)), crust[0.25f], 6);
                art.Line(Shape.Lines(false, new(18 + i * 20, 38), new(78 + i * 20, 66)), crust[-0.8f], 8.4f);
                art.Line(Shape.Lines(false, new(18 + i * 20, 38), new(78 + i * 20, 66)), crust[0.15f], 6);
            }
        }

        // Drawn after the clip ends, this ring spans 32.75 to 37.25 units sideways and so hides
        // the cut strip ends at 33.
        art.Line(Shape.Ellipse(48, 51, 35, 18.5f), crust[0.5f], 4.5f);
        art.Line(Shape.Ellipse(48, 53, 42, 24), crust[-0.8f].Alpha(0.6f), 1.2f);
    }

    public static void Cake(Art art)
    {
        var sponge = Palette.Straw.Tint(0.3f);
        art.Solid(Shape.Poly(3, 10, 46, 88, 46, 86, 82, 12, 82), sponge, 0.7f);
        // The filling goes down before the icing, so that the longest drips, which reach y = 60,
        // hang over its upper edge.
        art.Fill(Shape.Box(11, 60, 87, 67), Palette.Red[-0.05f]);
        art.Solid(Shape.Smooth(8, 44, 30, 28, 66, 28, 88, 44, 88, 52, 80, 58, 72, 51, 62, 60, 52, 51, 42, 58, 32, 51, 22, 60, 12, 53), Palette.White, 0.8f);
        art.Solid(Shape.Smooth(36, 24, 42, 15, 54, 15, 60, 24, 56, 35, 48, 40, 40, 35), Palette.Red, 1);
        Calyx(art, 48, 16, 11);
    }

    public static void Cookie(Art art)
    {
        // Body and chips all take their outlines from art.Dice, so adding or reordering Blob calls
        // can change the shapes that follow.
        art.Solid(Shape.Blob(art.Dice, 48, 50, 38, 36, 0.05f, 11), crust.Tint(0.12f));
        foreach (var (x, y) in new[] { (32f, 36f), (54f, 32f), (68f, 48f), (44f, 54f), (28f, 60f), (60f, 68f), (42f, 74f) })
        {
            art.Solid(Shape.Blob(art.Dice, x, y, 5.4f, 4.6f), Palette.DarkWood.Tint(-0.35f), 0.9f, 0.8f);
            art.Shine(x - 1.4f, y - 1.5f, 1.4f, 0.9f, -30, 0.5f);
        }
    }

    public static void Jam(Art art) => Jar(art, Palette.Red, Palette.Blossom, () => art.Solid(Shape.Smooth(48, 73, 38, 63, 40, 56, 48, 59, 56, 56, 58, 63), Palette.Red, 0.7f, 0.8f));

    public static void Honey(Art art) => Jar(art, Palette.Gold.Toward(Palette.Orange, 0.35f), Palette.Gold, () =>
    {
        // A three-pointed star whose inner radius, 5.2, is nearly its outer radius, 6, has six
        // almost even corners and reads as a honeycomb cell.
        foreach (var (x, y) in new[] { (42f, 61f), (54f, 61f), (48f, 68f) })
        {
            art.Fill(Shape.Star(x, y, 6, 5.2f, 3, 0.5f, 0), Palette.Gold[-0.2f]);
        }
    });

    public static void Soup(Art art)
    {
        // Steam comes first so that the bowl covers whatever reaches down to it.
        Steam(art, 36, 32);
        Steam(art, 56, 30);
        art.Solid(Shape.Smooth(8, 48, 88, 48, 80, 72, 62, 84, 34, 84, 16, 72), Palette.Sky);
        art.Line(Shape.Curve(14, 62, 48, 72, 82, 62), Palette.Sky[0.75f], 3);
        art.Solid(Shape.Ellipse(48, 47, 41, 14), Palette.Sky.Tint(0.35f), 0.5f);
        art.Fill(Shape.Ellipse(48, 48, 34, 10), new(14, 40), new(80, 56), Palette.Orange[0.2f], Palette.Orange[-0.35f]);
        foreach (var (x, y, ramp) in new[] { (34f, 47f, Palette.Leaf), (52f, 44f, Palette.Red), (62f, 50f, Palette.Gold), (44f, 52f, Palette.Gold) })
        {
            art.Solid(Shape.Ellipse(x, y, 5, 3.2f), ramp, 0.6f, 0.8f);
        }
    }

    public static void Fish(Art art)
    {
        var scales = Palette.Sky.Toward(Palette.Steel, 0.35f);
        art.Solid(Shape.Smooth(66, 46, 84, 26, 92, 30, 84, 48, 92, 64, 84, 70), scales.Tint(-0.2f));
        art.Solid(Shape.Leaf(42, 34, 26, 22, -34), scales.Tint(-0.25f));
        var body = Shape.Smooth(6, 52, 22, 34, 46, 30, 72, 46, 72, 52, 46, 70, 22, 68);
        art.Solid(body, scales);
        using (art.In(body))
        {
            art.Fill(Shape.Ellipse(40, 72, 40, 14), Palette.White[0].Alpha(0.8f));
            // Eight scales in two rows of four: i % 4 picks the column and i / 4, a whole-number
            // division, the row. For i = 5 the scale starts at (45, 51). Rewriting i / 4 * 9 as i
            // * 9 / 4 would break the rows apart.
            for (var i = 0; i < 8; i++)
            {
                art.Line(Shape.Curve(36 + i % 4 * 9, 42 + i / 4 * 9, 41 + i % 4 * 9, 46 + i / 4 * 9, 36 + i % 4 * 9, 50 + i / 4 * 9), scales[-0.7f], 1.6f);
            }
        }

        art.Line(Shape.Curve(29, 36, 33, 50, 28, 66), scales[-0.9f], 2);
        art.Fill(Shape.Circle(19, 47, 5), SKColors.White);
        art.Fill(Shape.Circle(18.4f, 47.4f, 3), Hue.Shade(Palette.Ink, 0.6f));
    }

    public static void Juice(Art art)
    {
        // The straw is drawn before the glass and the juice, which hide its lower end at y = 44
        // below the surface at 38.
        art.Line(Shape.Lines(false, new(56, 44), new(68, 10), new(80, 7)), Palette.Red[-0.4f], 5.6f);
        art.Line(Shape.Lines(false, new(56, 44), new(68, 10), new(80, 7)), Palette.Red[0.3f], 3);
        var glass = Shape.Poly(5, 20, 26, 74, 26, 67, 88, 27, 88);
        art.Solid(glass, Palette.Glass.Tint(0.75f), 0.6f);
        using (art.In(glass))
        {
            // The box is wider than the glass and only its top matters; the clip gives it the
            // slanted sides. At y = 38 the glass is about 51 units wide, which the surface ellipse
            // of radius 25 matches.
            art.Solid(Shape.Box(14, 38, 80, 92), Palette.Orange, 0.8f, 0);
        }

        art.Fill(Shape.Ellipse(47, 38, 25, 4), Palette.Orange[0.6f]);
        art.Solid(Shape.Circle(24, 28, 15), Palette.Gold, 0.6f);
        art.Fill(Shape.Circle(24, 28, 11), Palette.Gold[0.75f]);
        // 1.047 is about a sixth of a full turn in radians, so the six spokes are evenly spread.
        // For i = 1 the tip is near (29.25, 37.1), just inside the pulp's radius of 11.
        for (var i = 0; i < 6; i++)
        {
            art.Line(Shape.Lines(false, new(24, 28), new(24 + 10.5f * MathF.Cos(i * 1.047f), 28 + 10.5f * MathF.Sin(i * 1.047f))), Palette.Gold[0], 1.6f);
        }

        art.Shine(33, 62, 2.6f, 13, -6, 0.6f);
    }

    public static void Tea(Art art)
    {
        // Handle and saucer precede the cup so that its side hides the handle's ends and its foot
        // stands on the saucer.
        art.Line(Shape.Curve(70, 42, 88, 38, 88, 58, 68, 66), Palette.White[-0.9f], 9);
        art.Line(Shape.Curve(70, 42, 88, 38, 88, 58, 68, 66), Palette.White[0], 5.6f);
        art.Solid(Shape.Ellipse(44, 80, 38, 9), Palette.White, 0.8f);
        art.Solid(Shape.Smooth(10, 36, 76, 36, 70, 66, 56, 78, 30, 78, 16, 66), Palette.White);
        art.Fill(Shape.Ellipse(43, 36, 30, 8.5f), crust[-0.35f]);
        art.Line(Shape.Ellipse(43, 36, 32, 10), Palette.White[0.4f], 3);
        Foliage.Flower(art, 42, 58, 13, Palette.Blossom);
        Steam(art, 42, 26);
    }
}
