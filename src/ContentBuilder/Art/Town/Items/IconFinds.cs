/*
 * Draws what is gathered, caught, dug up or fed to animals, as small pictures painted from back to
 * front on the Art passed in. Where a form is too irregular to list by hand, a formula gives its
 * points: a spiral for the truffle, a swaying line for the seaweed, angle and distance from a
 * hinge for the clam, an arc for the shrimp. The ores and coal share Lumps, which takes a ramp for
 * the vein or null for none. The feeds share Feed, which draws the sack and then calls back for
 * the picture on its label, inside the label's clip.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What the hill, the sea and the mine give.</summary>
public static partial class Icon
{
    public static void Walnut(Art art)
    {
        var shell = Palette.Wood.Toward(Palette.Straw, 0.35f);
        // The whole nut lies behind; the opened half, drawn after its seam and wrinkles, covers
        // its lower right.
        art.Solid(Shape.Smooth(10, 46, 20, 24, 42, 18, 62, 30, 66, 50, 56, 70, 34, 74, 16, 64), shell);
        art.Line(Shape.Curve(42, 19, 34, 44, 40, 72), shell[-0.9f], 3);
        foreach (var (x, y) in new[] { (22f, 36f), (20f, 52f), (50f, 40f), (52f, 56f) })
        {
            art.Line(Shape.Curve(x - 4, y - 3, x + 2, y, x - 1, y + 6, x + 4, y + 9), shell[-0.6f], 2);
        }

        art.Solid(Shape.Circle(68, 66, 21), shell.Tint(-0.12f));
        // Three sizes make the open half: shell 21, hollow 16, kernel 13. The hollow sits 1 up and
        // left of the shell, so the rim looks thicker at the lower right.
        art.Fill(Shape.Circle(67, 65, 16), Palette.Cream[-0.5f]);
        art.Solid(Shape.Cloud(art.Dice, 67, 65, 13, 13, 7, 0.2f), shell.Tint(0.3f), 0.9f, 0.9f);
        art.Line(Shape.Curve(67, 53, 65, 65, 68, 77), shell[-0.7f], 2.2f);
    }

    /// <summary>A joint on its bone, as in every good picture book.</summary>
    public static void Meat(Art art)
    {
        // Knobs, then shaft, then meat: the shaft runs into the knobs, and the meat hides the
        // shaft's lower end at (58, 42).
        foreach (var (x, y) in new[] { (79f, 16f), (84f, 24f) })
        {
            art.Solid(Shape.Circle(x, y, 7.5f), Palette.Cream, 0.8f);
        }

        // Wide and then narrow along the same line, which leaves a border of (12 - 9) / 2 = 1.5 on
        // either side.
        art.Line(Shape.Lines(false, new(78, 22), new(58, 42)), Palette.Cream[-0.9f], 12);
        art.Line(Shape.Lines(false, new(78, 22), new(58, 42)), Palette.Cream[0.1f], 9);
        var meat = Palette.Warning.Toward(Palette.Wood, 0.3f);
        art.Solid(Shape.Smooth(66, 34, 70, 52, 58, 76, 34, 88, 14, 80, 10, 60, 24, 38, 48, 28), meat);
        art.Solid(Shape.Ellipse(32, 64, 19, 16, -40), Palette.Blossom.Toward(Palette.Warning, 0.3f), 0.6f);
        // The outline of the cut face is drawn once more as a pale stroke, the rim of fat. Its
        // numbers must match the ellipse above.
        art.Line(Shape.Ellipse(32, 64, 19, 16, -40), Palette.Cream[0.2f], 3.4f);
        art.Solid(Shape.Circle(30, 66, 5.4f), Palette.Cream, 0.6f);
        art.Shine(56, 42, 3, 7, 44);
    }

    public static void Truffle(Art art)
    {
        var skin = Palette.DarkWood.Toward(Palette.Plum, 0.35f).Tint(-0.2f);
        art.Solid(Shape.Blob(art.Dice, 40, 46, 31, 29, 0.08f, 9), skin);
        for (var i = 0; i < 14; i++)
        {
            // Steps of 2.4 radians, close to the golden angle, with a distance that grows as a
            // square root spread the warts evenly without rows. The distance runs from 5.1 for the
            // first to 26.5 for the last; with a wart's own radius of 3.4 that is 29.9, just
            // within the body's 31. The factor 0.94 fits the lower height in the same way.
            float a = i * 2.4f, r = 27 * MathF.Sqrt((i + 0.5f) / 14);
            // Every third wart is light, five of the fourteen, and the rest are dark.
            art.Fill(Shape.Circle(40 + r * MathF.Cos(a), 46 + r * MathF.Sin(a) * 0.94f, 3.4f), skin[i % 3 == 0 ? 0.4f : -0.7f].Alpha(0.8f));
        }

        art.Solid(Shape.Ellipse(68, 70, 22, 16, -14), skin, 0.8f);
        art.Fill(Shape.Ellipse(67, 68, 18, 12, -14), Palette.Wood[0.35f]);
        // The clip repeats the ellipse of the cut face, so that the veins end at its edge and
        // leave the skin around it dark. Change both together.
        using (art.In(Shape.Ellipse(67, 68, 18, 12, -14)))
        {
            foreach (var (x, y) in new[] { (56f, 70f), (66f, 62f), (74f, 66f) })
            {
                art.Line(Shape.Curve(x - 6, y, x, y + 5, x + 7, y + 2, x + 10, y + 8), Palette.Cream[0.2f], 2.2f);
            }
        }
    }

    public static void Seaweed(Art art)
    {
        var weed = Palette.Leaf.Toward(Palette.Water, 0.35f).Tint(-0.2f);
        // The side fronds come first, leaning outwards; the tallest stands upright in front of
        // them.
        foreach (var (x, lean, high, tone) in new[] { (28f, -8f, 62f, -0.2f), (68f, 8f, 66f, -0.1f), (48f, 0f, 78f, 0.12f) })
        {
            // Gives a point on the frond: t runs from the foot (0, at y = 88) to the tip (1), and
            // side from the left edge (-1) over the midrib (0) to the right edge (1). The first
            // sine sways the whole frond by up to 6, the second makes its width uneven, and the
            // last factor narrows it to 45 percent at the tip. Half the width is about 11.5 at the
            // foot and 5.3 at the tip.
            SKPoint At(float t, float side) => new(x + lean * t + MathF.Sin(t * 9) * 6 + side * (9.5f + MathF.Sin(t * 13 + 1) * 2.4f) * (1 - t * 0.55f), 88 - high * t);
            // Eleven points go up the left edge and eleven come down the right. The second run
            // counts t backwards, or the outline would cross itself.
            var edge = Enumerable.Range(0, 11).Select(i => At(i / 10f, -1)).Concat(Enumerable.Range(0, 11).Select(i => At(1 - i / 10f, 1))).ToArray();
            art.Solid(Shape.Smooth(edge, true), weed.Tint(tone));
            // The midrib takes t from 0 to 0.8 and so stops short of the tip.
            art.Line(Shape.Smooth([.. Enumerable.Range(0, 9).Select(i => At(i / 10f, 0))], false), weed[tone + 0.55f].Alpha(0.8f), 2);
        }
    }

    /// <summary>Small and smooth, wider than high; no two have the same pattern.</summary>
    public static void Clam(Art art)
    {
        var ramp = Palette.Cream.Toward(Palette.Straw, 0.22f);
        // The lower valve is drawn first and shows as a darker rim beneath the upper one.
        art.Solid(Shape.Smooth(11, 58, 34, 44, 66, 46, 89, 60, 84, 74, 62, 83, 34, 82, 16, 73), ramp.Tint(-0.3f), 0.8f);
        var valve = Shape.Smooth(6, 56, 9, 42, 22, 30, 35, 21, 45, 20, 60, 25, 80, 38, 90, 54, 84, 66, 64, 75, 40, 76, 17, 69);
        art.Solid(valve, ramp);

        // Rays and lines of growth begin at the hinge.
        SKPoint At(float turn, float far) => new(40 + far * 56 * MathF.Cos(turn), 20 + far * 57 * MathF.Sin(turn));
        // At places a point by its angle in radians and its share of the way from the hinge at
        // (40, 20) to the rim. Angles grow from the right downwards, as y does: a quarter turn at
        // full distance gives (40, 77). Some shares exceed 1, and the clip cuts what passes the
        // rim.
        using (art.In(valve))
        {
            foreach (var (turn, width) in new[] { (0.42f, 0.1f), (1.02f, 0.13f), (1.68f, 0.15f), (2.4f, 0.13f) })
            {
                // Eight steps outwards, from 0.3 to 1.14, with the half-width switching between
                // two fifths and the whole of its value. That makes the sides of the ray jagged.
                var steps = Enumerable.Range(0, 8).Select(i => (Far: 0.3f + i * 0.12f, Width: i % 2 == 0 ? width * 0.4f : width)).ToArray();
                // The outline goes out along one side and, with the steps reversed, back along the
                // other. The 0.05 added on the way back sets the teeth of the two sides off
                // against each other.
                art.Fill(Shape.Poly(1, [.. steps.Select(s => At(turn - s.Width, s.Far)), .. steps.Reverse().Select(s => At(turn + s.Width, s.Far + 0.05f))]), Palette.DarkWood.Toward(Palette.Blue, 0.25f)[0.25f].Alpha(0.8f));
            }

            foreach (var far in new[] { 0.28f, 0.46f, 0.64f, 0.82f })
            {
                // Thirteen points from -0.2 to 3.4 radians, a little more than half a turn, so
                // that both ends of the growth line run off the shell and are clipped.
                art.Line(Shape.Smooth([.. Enumerable.Range(0, 13).Select(i => At(-0.2f + i * 0.3f, far))], false), ramp[-0.9f].Alpha(0.8f), 1.7f);
            }
        }

        art.Shine(25, 39, 3, 8, 46);
    }

    /// <summary>A fan with ribs.</summary>
    public static void Scallop(Art art)
    {
        var ramp = Palette.Straw.Toward(Palette.Plum, 0.2f).Tint(0.25f);
        // The foot of the shell comes first; the fan covers its upper part.
        art.Solid(Shape.Smooth(36, 76, 60, 76, 66, 86, 48, 90, 30, 86), ramp.Tint(-0.2f), 0.8f);
        var fan = Shape.Smooth(48, 84, 26, 76, 8, 52, 12, 34, 22, 30, 30, 20, 40, 20, 48, 14, 56, 20, 66, 20, 74, 30, 84, 34, 88, 52, 70, 76);
        art.Solid(fan, ramp);
        using (art.In(fan))
        {
            foreach (var r in new[] { 34f, 54f })
            {
                // Only the arc of each ellipse that crosses the fan is left by the clip; they
                // centre near the point where the ribs meet.
                art.Line(Shape.Ellipse(48, 82, r, r * 0.94f), ramp[-0.55f].Alpha(0.6f), 5);
            }

            foreach (var x in new[] { 14f, 31f, 48f, 65f, 82f })
            {
                // The ribs spread from (48, 84). At y = 52 a rib has 62 percent of its sideways
                // reach, so the outer ones bend: the leftmost passes its bend at x = 26.9 and ends
                // at 14. The middle one is straight.
                art.Line(Shape.Curve(48, 84, 48 + (x - 48) * 0.62f, 52, x, 14), ramp[-0.75f], 2.4f);
            }
        }

        art.Shine(30, 42, 3, 8, 30);
    }

    public static void Pearl(Art art)
    {
        var shell = Palette.Water.Toward(Palette.Plum, 0.3f).Tint(0.15f);
        // From back to front: upper shell, its lining, lower shell, soft bed, pearl. The lower
        // shell must follow the lining, since it covers the lining's lower edge.
        art.Solid(Shape.Smooth(10, 46, 8, 30, 24, 14, 48, 8, 72, 14, 88, 30, 86, 46, 48, 54), shell);
        art.Fill(Shape.Smooth(17, 44, 16, 32, 30, 20, 48, 15, 66, 20, 80, 32, 79, 44, 48, 48), Palette.Blossom[0.6f]);
        art.Solid(Shape.Smooth(8, 56, 48, 46, 88, 56, 78, 78, 48, 88, 18, 78), shell.Tint(-0.12f));
        art.Solid(Shape.Ellipse(48, 57, 36, 11), Palette.Blossom.Tint(0.45f), 0.5f);
        art.Solid(Shape.Circle(48, 48, 17), Palette.White.Toward(Palette.Sky, 0.08f));
        art.Fill(Shape.Ellipse(53, 55, 8, 5, -30), Palette.Blossom[0.5f].Alpha(0.7f), 1.5f);
        art.Shine(41, 40, 5.4f, 3.6f, -35, 0.95f);
    }

    public static void Shrimp(Art art)
    {
        var skin = Palette.Orange.Toward(Palette.Warning, 0.35f).Tint(0.12f);
        foreach (var (x, y) in new[] { (6f, 16f), (12f, 8f) })
        {
            art.Line(Shape.Curve(30, 34, 18, 24, x, y), skin[-0.7f], 2.4f);
        }

        // The legs come before the body, so that its rings hide where they join.
        foreach (var turn in new[] { 80f, 112f, 144f })
        {
            art.Solid(Shape.Leaf(40, 76, 22, 12, turn + 30), skin.Tint(-0.18f), 0.8f);
        }

        // Counts down, so the tail is drawn first and each ring overlaps the one behind it. Ring 6
        // lies at 86 degrees with size 9, near (49, 72); ring 0 lies at -118 degrees with size 18,
        // near (35, 27), where the head then covers it.
        for (var i = 6; i >= 0; i--)
        {
            // Rings along a bow, smaller towards the tail.
            float a = (-118 + i * 34) * MathF.PI / 180, size = 18 - i * 1.5f, r = 25;
            art.Solid(Shape.Ellipse(47 + r * MathF.Cos(a), 48 + r * MathF.Sin(a) * 0.95f, size, size * 0.92f), skin.Tint(i % 2 == 0 ? 0.1f : -0.1f), 0.9f);
        }

        art.Solid(Shape.Smooth(50, 10, 50, 38, 32, 42, 14, 36, 20, 24, 34, 12), skin.Tint(0.15f));
        art.Fill(Shape.Circle(31, 26, 4), Hue.Shade(Palette.Ink, 0.6f));
        art.Fill(Shape.Circle(30, 25, 1.4f), SKColors.White);
        foreach (var x in new[] { 38f, 46f, 54f })
        {
            art.Line(Shape.Curve(x, 44, x - 3, 50, x + 1, 55), skin[-0.7f], 2.6f);
        }
    }

    public static void Crab(Art art)
    {
        var shell = Palette.Red.Toward(Palette.Orange, 0.25f);
        // Limbs, claws and eyes are written once as distances from the middle, and X mirrors them:
        // X(20) is 28 on the left and 68 on the right. They come before the shell, which hides
        // their roots.
        foreach (var side in new[] { -1, 1 })
        {
            float X(float x) => 48 + side * x;
            foreach (var (y, end) in new[] { (58f, 62f), (66f, 74f), (72f, 86f) })
            {
                art.Line(Shape.Curve(X(20), y, X(34), y - 4, X(40), end), shell[-1], 7);
                art.Line(Shape.Curve(X(20), y, X(34), y - 4, X(40), end), shell[-0.1f], 4.4f);
            }

            art.Line(Shape.Curve(X(22), 48, X(34), 44, X(32), 32), shell[-1], 9);
            art.Line(Shape.Curve(X(22), 48, X(34), 44, X(32), 32), shell[0], 6);
            art.Solid(Shape.Smooth(X(32), 36, X(20), 28, X(22), 12, X(30), 20, X(36), 8, X(45), 18, X(42), 32), shell.Tint(0.08f));
            art.Line(Shape.Lines(false, new(X(8), 46), new(X(9), 34)), shell[-0.7f], 4);
            art.Solid(Shape.Circle(X(9), 32, 5.6f), Palette.White, 0.5f, 0.9f);
            // The pupil is 1 nearer the middle than the white of the eye, so the two eyes turn
            // slightly inwards.
            art.Fill(Shape.Circle(X(8), 32, 2.8f), Hue.Shade(Palette.Ink, 0.6f));
        }

        art.Solid(Shape.Smooth(18, 60, 26, 44, 48, 40, 70, 44, 78, 60, 66, 76, 48, 80, 30, 76), shell);
        art.Line(Shape.Curve(40, 64, 48, 69, 56, 64), shell[-1], 2.8f);
        // Stays outside the mirrored loop, since the light falls on one side alone.
        art.Shine(34, 51, 3, 6, 52);
    }

    public static void Tuna(Art art)
    {
        var back = Palette.Blue.Toward(Palette.Steel, 0.15f);
        // Tail and long fins come before the body, which covers their roots. The small fin on the
        // flank comes after it.
        art.Solid(Shape.Smooth(72, 46, 88, 22, 92, 24, 85, 46, 92, 70, 87, 72), back.Tint(-0.15f));
        art.Solid(Shape.Leaf(38, 34, 24, 16, -48), back.Tint(-0.2f));
        art.Solid(Shape.Leaf(42, 62, 22, 13, 48), back.Tint(-0.2f));
        var body = Shape.Smooth(4, 50, 18, 34, 42, 28, 66, 38, 77, 46, 66, 56, 42, 68, 18, 64);
        art.Solid(body, back);
        using (art.In(body))
        {
            // The pale belly is drawn far too large; the clip to the body leaves just its upper
            // edge, about y 48 to 54, to be seen.
            art.Fill(Shape.Smooth(0, 54, 30, 54, 80, 48, 80, 90, 0, 90), new(0, 52), new(0, 70), Palette.Steel[0.5f], Palette.Steel[-0.1f]);
        }

        foreach (var x in new[] { 62f, 68f, 74f })
        {
            // The small fins step down along the back towards the tail: the term (x - 62) * 0.5
            // adds 0, 3 and 6 to y.
            art.Fill(Shape.Poly(0.8f, x - 2, 37 + (x - 62) * 0.5f, x + 3, 32 + (x - 62) * 0.5f, x + 3, 39 + (x - 62) * 0.5f), Palette.Gold[0.1f]);
        }

        art.Line(body, back[-1].Alpha(0.7f), 1);
        art.Line(Shape.Curve(27, 34, 32, 50, 26, 64), back[-0.9f], 2.2f);
        art.Solid(Shape.Leaf(34, 52, 16, 9, 24), back.Tint(-0.1f), 0.7f, 0.8f);
        art.Fill(Shape.Circle(17, 46, 5), SKColors.White);
        art.Fill(Shape.Circle(16.4f, 46.4f, 3), Hue.Shade(Palette.Ink, 0.6f));
    }

    /// <summary>
    /// Null for the vein makes Lumps put a shine on the rock in place of ore.
    /// </summary>
    public static void Coal(Art art) => Lumps(art, Palette.Iron.Toward(new(Hue.Shade(Palette.Ink, 0.9f), Hue.Shade(Palette.Ink, 1.4f)), 0.5f), null);

    /// <summary>Pressed coal: three smooth cushions that burn all night.</summary>
    public static void RefinedCoal(Art art)
    {
        var coal = Palette.Iron.Toward(new(Hue.Shade(Palette.Ink, 0.9f), Hue.Shade(Palette.Ink, 1.4f)), 0.55f);
        // The upper piece comes first, and the lower two lie in front of it.
        foreach (var (x, y, turn) in new[] { (48f, 30f, -6f), (27f, 62f, -10f), (68f, 62f, 8f) })
        {
            // The piece, its crease, star and shine are given about (0, 0), so they move and turn
            // as one.
            using (art.At(x, y, 1, turn))
            {
                art.Solid(Shape.Smooth(-24, 2, -17, -13, 0, -17, 17, -13, 24, 2, 16, 15, 0, 18, -16, 15), coal);
                art.Line(Shape.Curve(-23, 3, 0, 9, 23, 3), coal[-1], 2.4f);
                art.Fill(Shape.Star(0, -5, 7, 3.2f, 5, 0.8f), coal[0.6f]);
                art.Shine(-12, -9, 5, 2.4f, -28, 0.6f);
            }
        }
    }

    public static void IronOre(Art art) => Lumps(art, Palette.Stone.Toward(Palette.Brick, 0.35f), Palette.Brick.Toward(Palette.Orange, 0.3f));
    public static void SilverOre(Art art) => Lumps(art, Palette.Stone.Toward(Palette.Iron, 0.45f), Palette.Steel);
    public static void GoldOre(Art art) => Lumps(art, Palette.Stone.Toward(Palette.Wood, 0.25f), Palette.Gold);

    /// <summary>Two lumps of rock with what is worth digging for in them.</summary>
    static void Lumps(Art art, Ramp rock, Ramp? vein)
    {
        // The smaller lump lies behind and is drawn first.
        foreach (var (x, y, size) in new[] { (62f, 46f, 27f), (36f, 72f, 33f) })
        {
            using (art.At(x, y))
            {
                new Rock(size) { Stone = rock, Moss = false }.Facets(art);
                // Without a vein the lump gets a shine and the loop goes on to the next one;
                // continue still closes the scope that moved the origin.
                if (vein is not { } ore)
                {
                    art.Shine(-size * 0.4f, -size * 0.66f, size * 0.16f, size * 0.07f, -20, 0.7f);
                    continue;
                }

                // Places and sizes of the nuggets are shares of the rock's size, so one table
                // suits both lumps. For size 33 the first nugget has its left corner at 33 *
                // (-0.45 - 0.2) = -21.45 and its top at 33 * (-0.56 - 0.2) = -25.08. The values of
                // dy are negative, as the face of the rock lies above the origin.
                foreach (var (dx, dy, r) in new[] { (-0.45f, -0.56f, 0.2f), (0.02f, -0.74f, 0.15f), (0.34f, -0.4f, 0.2f), (-0.2f, -0.14f, 0.16f), (0.5f, -0.02f, 0.12f) })
                {
                    art.Solid(Shape.Poly(1.6f, size * (dx - r), size * dy, size * dx, size * (dy - r), size * (dx + r), size * (dy - r * 0.2f), size * (dx + r * 0.4f), size * (dy + r * 0.9f), size * (dx - r * 0.6f), size * (dy + r * 0.8f)), ore, 0.9f, 0.9f);
                    art.Fill(Shape.Circle(size * (dx - r * 0.2f), size * (dy - r * 0.3f), size * r * 0.28f), ore[0.9f]);
                }
            }
        }
    }

    /// <summary>An uncut gem, still in its rock.</summary>
    public static void Gem(Art art)
    {
        // The rock comes first, and the crystals stand in front of it.
        using (art.At(48, 80))
        {
            new Rock(38) { Stone = Palette.Stone.Toward(Palette.Iron, 0.2f), Moss = false }.Facets(art);
        }

        var gem = Palette.Blossom.Toward(Palette.Warning, 0.35f);
        // The two smaller crystals lean outwards and come first; the large one covers their inner
        // sides.
        foreach (var (x, y, size, turn) in new[] { (26f, 50f, 0.62f, -26f), (72f, 52f, 0.58f, 26f), (48f, 46f, 1f, 2f) })
        {
            using (art.At(x, y, size, turn))
            {
                var whole = Shape.Poly(2, 0, -40, 14, -26, 14, 14, 0, 20, -14, 14, -14, -26);
                art.Fill(whole, gem[0]);
                // The facets share corners with one another and with the outline, such as (-14,
                // -26) and (-4, -20). Move one and the others must follow, or gaps open. The strip
                // from x = -4 to 6 is left free and shows the plain tone beneath.
                using (art.In(whole))
                {
                    art.Fill(Shape.Lines(true, new(-14, -26), new(-4, -20), new(-4, 20), new(-14, 20)), gem[0.65f]);
                    art.Fill(Shape.Lines(true, new(0, -40), new(-14, -26), new(-4, -20)), gem[0.9f]);
                    art.Fill(Shape.Lines(true, new(0, -40), new(-4, -20), new(14, -26)), gem[0.3f]);
                    art.Fill(Shape.Lines(true, new(6, -23), new(14, -26), new(14, 20), new(6, 20)), gem[-0.6f]);
                }

                art.Line(whole, gem[-1].Alpha(0.8f), 1.2f);
            }
        }

        art.Fill(Shape.Star(42, 22, 8, 2.2f, 4, 0.5f), SKColors.White);
    }

    /// <summary>
    /// The picture runs inside the label's clip, so it must draw on the same art that Feed gets.
    /// Its origin, y = 84, is the lowest point of the label (62 + 22).
    /// </summary>
    public static void ChickenFeed(Art art) => Feed(art, Palette.Straw, Palette.Red, () =>
    {
        using (art.At(52, 84, 1.55f))
        {
            Animals.Hen(art);
        }
    });

    public static void CowFeed(Art art) => Feed(art, Palette.Leaf, Palette.Sky, () =>
    {
        // The origin lies outside the label, to the lower right, so part of the cow is cut away.
        // What shows is the piece between about -43 and -14 across and -54 and -26 down, in the
        // cow's own units.
        using (art.At(92, 124, 1.55f))
        {
            Animals.Cow(art);
        }
    });

    public static void SheepFeed(Art art) => Feed(art, Palette.Orange, Palette.Green, () =>
    {
        // Set off like the cow: the label shows the piece between about -32 and -8 across and -38
        // and -13 down.
        using (art.At(84, 108, 1.8f))
        {
            Animals.Sheep(art);
        }
    });

    /// <summary>Eaten before bed, digested until morning.</summary>
    public static void NightFeed(Art art) => Feed(art, Palette.Plum, Palette.Plum.Toward(Palette.Blue, 0.6f), () =>
    {
        // A circle of 15 with a circle of 13 taken out, 7 to the right and 5 higher, leaves a
        // crescent open to the upper right. The first star sits in that opening.
        art.Solid(Shape.Circle(46, 60, 15).Minus(Shape.Circle(53, 55, 13)), Palette.Gold, 0.7f);
        foreach (var (x, y, r) in new[] { (60f, 53f, 5.4f), (58f, 68f, 3.8f) })
        {
            art.Fill(Shape.Star(x, y, r, r * 0.45f, 5, 0.8f), Palette.Gold[0.4f]);
        }
    });

    /// <summary>An open sack with the eater's picture on it.</summary>
    static void Feed(Art art, Ramp grain, Ramp band, Action picture)
    {
        var cloth = Palette.Cream.Toward(Palette.Straw, 0.3f);
        art.Solid(Shape.Smooth(20, 28, 12, 44, 10, 74, 20, 88, 48, 90, 76, 88, 86, 74, 84, 44, 76, 28), cloth);
        art.Solid(Shape.Ellipse(48, 26, 30, 10), cloth.Tint(-0.2f), 0.5f);
        // The grain follows the dark mouth of the sack and comes before the rim, whose front edge
        // then covers the foot of the heap.
        foreach (var (x, y) in new[] { (30f, 24f), (44f, 20f), (58f, 20f), (68f, 25f), (38f, 27f), (52f, 27f) })
        {
            art.Solid(Shape.Ellipse(x, y, 8, 6.4f), grain, 1, 0.8f);
        }

        art.Line(Shape.Curve(18, 29, 48, 40, 78, 29), cloth[-0.75f], 5.5f);
        art.Line(Shape.Curve(18, 28, 48, 39, 78, 28), cloth[0.5f], 3);
        var label = Shape.Circle(48, 62, 22);
        // The coloured disc is 3 larger than the label and remains as a ring around it.
        art.Solid(Shape.Circle(48, 62, 25), band, 0.6f);
        art.Fill(label, Palette.Cream[0.25f]);
        // The picture may spill over the label, as the animals do; the clip holds it there, and
        // ends with the call.
        using (art.In(label))
        {
            picture();
        }
    }
}
