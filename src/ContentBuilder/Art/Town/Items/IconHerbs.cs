/*
 * Paints small pictures of field crops onto the Art it is handed, one crop per public method,
 * returning nothing and keeping no state here. Coordinates are laid out around x 48 with y growing
 * downwards, until art.At opens a scope with its own origin, scale and turn that ends with its
 * using block. Later strokes cover earlier ones, so the order of calls decides what lies in front
 * and which raw ends are hidden. Basil and Coriander share Bunch; the rest compose their shapes
 * directly. RedPepper also serves as an ingredient in other icons.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The rest of what the fields grow: canes, pods, roots and spices.</summary>
public static partial class Icon
{
    /// <summary>
    /// The two outer canes lean opposite ways, and the nearly upright one comes last, lightest and
    /// in front. The red band is painted after the three, as it has to lie across them.
    /// </summary>
    public static void SugarCane(Art art)
    {
        var cane = Palette.Leaf.Toward(Palette.Gold, 0.35f).Tint(0.15f);
        foreach (var turn in new[] { -128f, -58f, -92f })
        {
            Sprig(art, 50, 34, 34, 11, turn, Palette.Leaf);
        }

        foreach (var (x, y, lean, tone) in new[] { (60f, 24f, 13f, -0.12f), (36f, 22f, -12f, 0f), (48f, 18f, 1f, 0.12f) })
        {
            using (art.At(x, y, 1, lean))
            {
                // Counts down so that a higher joint is painted over the one below. Joints are 17
                // tall on a step of 16: joint 1 spans y 16 to 33 and joint 2 starts at 32, an
                // overlap that keeps gaps from showing.
                for (var i = 3; i >= 0; i--)
                {
                    art.Solid(Shape.Box(-7.5f, i * 16, 7.5f, i * 16 + 17, 4), cane.Tint(tone), 0.9f);
                    art.Line(Shape.Lines(false, new(-6, i * 16 + 1.5f), new(6, i * 16 + 1.5f)), cane[-0.8f], 2);
                }
            }
        }

        art.Solid(Shape.Box(24, 58, 74, 69, 4), Palette.Red, 0.8f);
    }

    public static void Rice(Art art)
    {
        var husk = Palette.Straw.Toward(Palette.Gold, 0.3f).Tint(0.25f);
        foreach (var turn in new[] { -118f, -82f })
        {
            Sprig(art, 30, 90, 62, 12, turn, Palette.Leaf.Toward(Palette.Gold, 0.25f));
        }

        foreach (var (bow, tone) in new[] { (1f, -0.1f), (0.66f, 0.1f) })
        {
            // Point on the stalk for t from 0 at the root to 1 at the tip. The root is 30, 90 for
            // either bow; with bow 1 the stalk arches over to 90, 40, while 0.66 keeps it steeper
            // and ends it near 71.6, 19.6.
            SKPoint At(float t) => new(30 + 54 * t * bow + 6 * t, 90 - 150 * t + 100 * t * t * (0.4f + 0.6f * bow));
            var p = Enumerable.Range(0, 9).Select(i => At(i / 8f)).ToArray();
            // The same path is stroked twice: the 4.4 stroke leaves an edge of 1.1 on both sides
            // of the 2.2 one, so the wide one must come first.
            art.Line(Shape.Smooth(p, false), Palette.Leaf[-0.7f], 4.4f);
            art.Line(Shape.Smooth(p, false), Palette.Leaf[0.2f], 2.2f);
            for (var i = 0; i < 7; i++)
            {
                // Seven pairs of grains run from t 0.42 to 0.978, just short of the tip. With bow
                // 1 the middle direction of a pair goes from -30 to 72, from rising to hanging,
                // and side opens the pair by 44 either way.
                var c = At(0.42f + i * 0.093f);
                foreach (var side in new[] { -1, 1 })
                {
                    art.Solid(Shape.Leaf(c.X, c.Y, 17, 12, -30 + i * 17 * bow + side * 44), husk.Tint(tone), 1, 0.8f);
                }
            }
        }
    }

    public static void Soybean(Art art)
    {
        var pod = Palette.Leaf.Toward(Palette.Gold, 0.15f).Tint(0.1f);
        Stem(art, 48, 26, 50, 16, 58, 8);
        Sprig(art, 51, 19, 27, 18, 158);
        Sprig(art, 53, 17, 25, 17, 22);
        foreach (var (x, turn, tone) in new[] { (40f, 20f, -0.08f), (58f, -16f, 0.08f) })
        {
            using (art.At(x, 24, 1, turn))
            {
                art.Solid(Shape.Smooth(0, 0, 9, 8, 12, 18, 10, 26, 13, 36, 10, 45, 12, 54, 5, 66, -1, 69, -9, 60, -11, 52, -8, 44, -12, 36, -8, 26, -11, 18, -7, 7), pod.Tint(tone));
                // These heights match the bulges in the pod's outline, which is widest near y 18,
                // 36 and 54 and narrow near 26 and 45. Move a bean and the outline has to follow.
                foreach (var y in new[] { 17f, 36f, 54f })
                {
                    art.Fill(Shape.Ellipse(0.5f, y + 0.8f, 7.6f, 8), pod[-0.35f].Alpha(0.7f));
                    art.Solid(Shape.Ellipse(-0.5f, y, 7, 7.4f), pod.Tint(tone + 0.25f), 0.9f, 0);
                    art.Shine(-3, y - 3, 2, 1.4f);
                }
            }
        }
    }

    /// <summary>
    /// Other icons draw this method at a smaller scale, so a change of layout here shows in
    /// SpicyNoodle and SpicyPopcorn too.
    /// </summary>
    public static void RedPepper(Art art)
    {
        var skin = Palette.Red.Toward(Palette.Warning, 0.35f);
        foreach (var (x, y, turn) in new[] { (58f, 30f, -14f), (42f, 32f, 14f) })
        {
            using (art.At(x, y, 1, turn))
            {
                art.Solid(Shape.Smooth(-12, 0, 0, -6, 12, 0, 13, 18, 7, 38, -4, 56, -13, 58, -6, 42, -9, 20), skin);
                art.Solid(Shape.Smooth(-13, 2, -7, -7, 7, -7, 13, 2, 6, 5, 0, 1, -6, 5), Palette.Leaf, 0.8f);
                Stem(art, 0, -6, 1, -15, 7, -21);
                art.Shine(-6, 16, 2.6f, 8, 4);
            }
        }
    }

    public static void Garlic(Art art)
    {
        var skin = Palette.White.Toward(Palette.Blossom, 0.1f);
        // The neck goes first and reaches down to y 38, so that the bulb, which starts at 30,
        // covers its lower end.
        art.Solid(Shape.Smooth(42, 38, 44, 14, 40, 6, 54, 5, 55, 16, 56, 38), Palette.Straw.Tint(0.45f), 0.8f);
        var bulb = Shape.Smooth(42, 30, 54, 30, 60, 38, 80, 50, 82, 70, 66, 84, 48, 87, 30, 84, 14, 70, 16, 50, 36, 38);
        art.Solid(bulb, skin);
        art.Line(Shape.Curve(42, 36, 28, 54, 34, 82), Palette.Plum[0.3f].Alpha(0.6f), 2.6f);
        art.Line(Shape.Curve(54, 36, 67, 54, 62, 82), Palette.Plum[0.2f].Alpha(0.6f), 2.6f);
        art.Line(Shape.Curve(48, 40, 49, 60, 48, 84), Palette.Plum[0.5f].Alpha(0.45f), 1.8f);
        foreach (var x in new[] { 42f, 48f, 54f })
        {
            // Roots spread away from the axis at 48: the one at 42 ends at 40.2, the one at 54 at
            // 55.8, and the middle one drops straight.
            art.Line(Shape.Lines(false, new(x, 85), new(x + (x - 48) * 0.3f, 91)), Palette.Straw[-0.3f], 2);
        }

        art.Shine(24, 58, 3, 8, 24);
    }

    public static void Eggplant(Art art)
    {
        var skin = Palette.Plum.Toward(Palette.Blue, 0.25f);
        // Swaps the ramp's first colour for a tone taken from the old ramp and keeps its Deep,
        // which makes the fruit darker than the plum it was mixed from.
        skin = new(skin[-0.35f], skin.Deep);
        art.Solid(Shape.Smooth(66, 22, 74, 36, 66, 54, 62, 74, 42, 88, 20, 82, 12, 64, 22, 48, 42, 38, 54, 20), skin);
        art.Solid(Shape.Smooth(50, 24, 54, 12, 70, 12, 80, 28, 82, 44, 72, 36, 66, 46, 60, 34, 48, 42, 50, 30), Palette.Leaf, 0.9f);
        Stem(art, 68, 16, 72, 9, 82, 6);
        art.Shine(28, 58, 4.6f, 11, 42);
    }

    public static void Basil(Art art) => Bunch(art, Palette.Leaf.Tint(0.05f), false);

    public static void Coriander(Art art) => Bunch(art, Palette.Leaf.Toward(Palette.Gold, 0.2f).Tint(0.12f), true);

    /// <summary>A tied bunch of kitchen herbs with round or with ragged leaves.</summary>
    static void Bunch(Art art, Ramp leaf, bool ragged)
    {
        // Stems go from the outside in, so the longest, upright one ends up in front. They share
        // one pivot at 48, 78, and the length is measured upwards from it.
        foreach (var (turn, length) in new[] { (-32f, 40f), (32f, 40f), (-16f, 52f), (16f, 52f), (0f, 58f) })
        {
            using (art.At(48, 78, 1, turn))
            {
                art.Line(Shape.Lines(false, new(0, 10), new(0, -length)), leaf[-0.85f], 4);
                art.Line(Shape.Lines(false, new(0, 10), new(0, -length)), leaf[0.3f], 1.8f);
                // Leaves sit at 62% of the stem and at its tip; for length 58 that is about y -36
                // and -58. The tip comes second and covers the lower group.
                foreach (var (y, size) in new[] { (-length * 0.62f, 0.8f), (-length, 1f) })
                {
                    if (ragged)
                    {
                        foreach (var side in new[] { -62f, 62f, 0f })
                        {
                            // Here side is measured from straight up, hence sine for x and minus
                            // cosine for y: 62 at size 1 lands about 8.8 right and 3.8 up. The top
                            // clump comes last. Tint falls as turn grows, from 0.128 at -32 to
                            // -0.128 at 32.
                            art.Solid(Shape.Cloud(art.Dice, MathF.Sin(side * MathF.PI / 180) * 10 * size, y - MathF.Cos(side * MathF.PI / 180) * 8 * size, 9 * size, 8 * size, 5, 0.28f), leaf.Tint(turn * -0.004f), 0.8f, 0.8f);
                        }
                    }
                    else
                    {
                        foreach (var side in new[] { -150f, -30f, -90f })
                        {
                            // Unlike the ragged case, side goes straight to Shape.Leaf, where -90
                            // points up.
                            art.Solid(Shape.Leaf(0, y, 21 * size, 17 * size, side), leaf.Tint(turn * -0.005f + 0.08f * size), 0.9f, 0.9f);
                        }
                    }
                }
            }
        }

        // The tie hides the stems close to their pivot, where the fan is still narrow: at the
        // box's top edge, 12 above the pivot, a turn of 32 has moved a stem 7.5 sideways, well
        // inside 36 to 60.
        art.Solid(Shape.Box(36, 66, 60, 75, 4), ragged ? Palette.Sky : Palette.Straw, 0.8f);
    }

    public static void Turmeric(Art art)
    {
        var root = Palette.Straw.Toward(Palette.Orange, 0.35f);
        // Both side fingers are painted before the main root, so that it covers the ends where
        // they join.
        art.Solid(Shape.Turn(Shape.Smooth(30, 34, 40, 24, 52, 32, 50, 56, 36, 56), -28, 42, 40), root.Tint(-0.12f));
        art.Solid(Shape.Smooth(60, 36, 70, 20, 82, 22, 80, 38, 68, 54, 56, 54), root.Tint(-0.05f));
        art.Solid(Shape.Smooth(8, 62, 18, 48, 44, 50, 70, 46, 78, 56, 70, 70, 44, 74, 20, 78), root);
        foreach (var (x, y) in new[] { (26f, 52f), (38f, 52f), (60f, 50f) })
        {
            art.Line(Shape.Curve(x, y, x + 4, y + 9, x + 1, y + 20), root[-0.7f], 2);
        }
        // A cut piece shows how yellow it is inside.
        art.Solid(Shape.Ellipse(70, 76, 17, 12, -8), root, 0.8f);
        // The flesh is smaller than the cut piece and sits 1 higher, so the skin shows as a rim
        // that is thicker at the bottom.
        art.Fill(Shape.Ellipse(70, 75, 13, 8.6f, -8), Palette.Orange.Toward(Palette.Gold, 0.55f)[0.25f]);
        art.Line(Shape.Ellipse(70, 75, 7, 4.4f, -8), Palette.Orange[-0.1f], 1.6f);
    }

    public static void Saffron(Art art)
    {
        var petal = Palette.Plum.Toward(Palette.Blossom, 0.3f).Tint(0.12f);
        foreach (var turn in new[] { -130f, -50f })
        {
            Sprig(art, 48, 88, 40, 9, turn);
        }

        Stem(art, 48, 58, 48, 74, 48, 88);
        // Layers matter from here on: back petals, then the red threads, then two front petals
        // that hide the point at 48, 56 where the threads meet.
        foreach (var (turn, length) in new[] { (-150f, 38f), (-30f, 38f), (-120f, 46f), (-60f, 46f) })
        {
            art.Solid(Shape.Leaf(48, 64, length, 26, turn), petal.Tint(-0.1f));
        }

        foreach (var (dx, top) in new[] { (-13f, 22f), (0f, 14f), (13f, 22f) })
        {
            art.Line(Shape.Curve(48, 56, 48 + dx * 0.6f, 38, 48 + dx, top), Palette.Red[-0.8f], 6);
            art.Line(Shape.Curve(48, 56, 48 + dx * 0.6f, 38, 48 + dx, top), Palette.Orange[-0.15f], 3.8f);
        }

        foreach (var turn in new[] { -104f, -76f })
        {
            // Moves a front petal's foot towards the side it leans to: turn -104 starts at x 42.4
            // and -76 at 53.6.
            art.Solid(Shape.Leaf(48 + (turn + 90) * 0.4f, 68, 34, 25, turn), petal.Tint(0.15f));
        }
    }
}
