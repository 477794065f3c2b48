/*
 * Paints icons of goods such as wool, cloth, planks, rope and clothing onto the Art that is passed
 * in. Shapes are laid from back to front, because a later one covers an earlier one, so the order
 * of the calls is part of the picture. Coordinates are fixed numbers centred near 48, with y
 * growing downward. Clips and offsets from art.In and art.At last only as long as their using
 * blocks. A recurring step strokes one curve twice, wide and then narrow, so that the wide stroke
 * is left as an edge.
 */
namespace Marrowby.ContentBuilder.Town;

public static partial class Icon
{
    public static void Wool(Art art)
    {
        art.Solid(Shape.Circle(46, 50, 36), Palette.Blossom);
        // The strands begin and end beyond the ball, the first at y = 7 and y = 15, so the clip is
        // what trims them to its edge.
        using (art.In(Shape.Circle(46, 50, 36)))
        {
            for (var i = -3; i <= 3; i++)
            {
                art.Line(Shape.Curve(10, 40 + i * 11, 44, 24 + i * 11, 84, 48 + i * 11), Palette.Blossom[-0.55f], 2);
                // Crossing strands are drawn for i from -3 to 0, four against seven, each 12 units
                // further right than the last.
                if (i < 1)
                {
                    art.Line(Shape.Curve(30 + i * 12, 92, 50 + i * 12, 50, 84 + i * 12, 22), Palette.Blossom[0.6f], 2.6f);
                }
            }
        }

        art.Line(Shape.Curve(60, 83, 72, 87, 80, 84, 87, 76), Palette.Blossom[-0.9f], 5);
        art.Line(Shape.Curve(60, 83, 72, 87, 80, 84, 87, 76), Palette.Blossom[0], 2.8f);
    }

    public static void Cloth(Art art)
    {
        // The bottom bolt comes first. Bolts are 21 high but 20 apart, so each one laps a unit
        // over the bolt below and leaves no gap.
        foreach (var (y, ramp) in new[] { (66f, Palette.Sky), (46f, Palette.Cream), (26f, Palette.Red) })
        {
            art.Solid(Shape.Box(12, y, 84, y + 21, 9), ramp);
            art.Solid(Shape.Smooth(12, y + 10, 18, y, 30, y + 2, 30, y + 19, 18, y + 21), ramp.Tint(0.25f), 0.5f);
            art.Line(Shape.Curve(26, y + 10, 20, y + 5, 17, y + 11, 22, y + 15), ramp[-0.7f], 1.8f);
        }
    }

    public static void Thread(Art art)
    {
        art.Solid(Shape.Ellipse(48, 76, 29, 11), Palette.Wood);
        art.Solid(Shape.Smooth(28, 28, 68, 28, 71, 48, 68, 72, 48, 77, 28, 72, 25, 48), Palette.Green);
        for (var i = 0; i < 7; i++)
        {
            // Parity picks the shade, which gives four dark windings and three light ones.
            art.Line(Shape.Curve(27, 33 + i * 6, 48, 38 + i * 6, 69, 32 + i * 6), Palette.Green[i % 2 == 0 ? -0.6f : 0.4f], 1.8f);
        }

        // The upper disc must follow the windings, as it hides the top of the thread.
        art.Solid(Shape.Ellipse(48, 24, 29, 11), Palette.Wood.Tint(0.2f), 0.8f);
        art.Fill(Shape.Ellipse(48, 23, 7, 3), Palette.Wood[-1]);
        art.Line(Shape.Lines(false, new(64, 88), new(88, 36)), Palette.Steel[-0.9f], 4.4f);
        art.Line(Shape.Lines(false, new(64, 88), new(88, 36)), Palette.Steel[0.4f], 2);
    }

    public static void Log(Art art)
    {
        art.Solid(Shape.Poly(8, 22, 44, 66, 20, 86, 32, 88, 52, 44, 82, 26, 76), Palette.Wood.Tint(-0.3f), 0.9f);
        foreach (var (x, y) in new[] { (54f, 40f), (66f, 46f), (60f, 56f) })
        {
            art.Line(Shape.Lines(false, new(x, y), new(x + 16, y - 9)), Palette.Wood[-0.95f], 2.2f);
        }

        // The sawn end covers the left end of the bark. Both rings repeat its centre and its tilt
        // of -8, so the three must be moved together.
        art.Solid(Shape.Ellipse(30, 62, 20, 22, -8), Palette.Wood.Tint(0.45f), 0.5f);
        art.Line(Shape.Ellipse(30, 62, 13, 14.5f, -8), Palette.Wood[-0.1f], 2);
        art.Line(Shape.Ellipse(30, 62, 6, 7, -8), Palette.Wood[-0.1f], 2);
        Sprig(art, 74, 26, 22, 14, -70);
    }

    public static void Planks(Art art)
    {
        // Planks are stacked upward in steps of 16, each lighter than the one beneath, and each
        // hides part of the top face below it.
        foreach (var (y, tone) in new[] { (62f, -0.15f), (46f, 0.02f), (30f, 0.18f) })
        {
            var wood = Palette.Wood.Tint(tone);
            art.Solid(Shape.Poly(2, 8, y + 10, 70, y - 14, 90, y - 5, 90, y + 5, 28, y + 29, 8, y + 20), wood, 0.4f);
            art.Fill(Shape.Poly(2, 11, y + 10, 70, y - 12, 87, y - 5, 28, y + 18), wood[0.4f]);
            art.Line(Shape.Lines(false, new(30, y + 8), new(66, y - 6)), wood[-0.35f], 1.7f);
        }
    }

    public static void Stone(Art art)
    {
        // The rear rock is painted first so the front one can overlap it. Its offset ends with the
        // block, otherwise the second would be added to it.
        using (art.At(60, 44))
        {
            new Rock(25) { Moss = false }.Facets(art);
        }

        using (art.At(36, 68))
        {
            new Rock(29) { Moss = false }.Facets(art);
        }
    }

    public static void Bricks(Art art)
    {
        // The upper brick is last and starts at x = 27, halfway between 8 and 46, so it straddles
        // the joint.
        foreach (var (x, y) in new[] { (8f, 64f), (46f, 64f), (27f, 40f) })
        {
            art.Solid(Shape.Poly(2.5f, x, y, x + 8, y - 9, x + 44, y - 9, x + 44, y + 12, x + 36, y + 20, x, y + 20), Palette.Brick, 0.4f);
            art.Fill(Shape.Poly(1.5f, x + 2, y, x + 9, y - 7, x + 42, y - 7, x + 35, y), Palette.Brick[0.5f]);
            art.Fill(Shape.Poly(1.5f, x + 36, y + 1, x + 43, y - 6, x + 43, y + 11, x + 36, y + 18), Palette.Brick.Shaded()[-0.3f]);
        }
    }

    public static void Iron(Art art) => Ingot(art, Palette.Steel);
    public static void GoldBar(Art art) => Ingot(art, Palette.Gold);

    public static void Rope(Art art)
    {
        foreach (var r in new[] { 34f, 24f, 14f })
        {
            art.Line(Shape.Ellipse(46, 52, r, r * 0.8f), Palette.Straw[-1], 12);
            art.Line(Shape.Ellipse(46, 52, r, r * 0.8f), Palette.Straw[0], 9.4f);
            // The number of twist marks grows with the radius to keep their spacing alike: 26, 18
            // and 11 for radii 34, 24 and 14. The 0.8 in y must match the ellipse, or the marks
            // would leave the rope.
            for (var i = 0; i < r * 0.75f; i++)
            {
                var a = i * MathF.Tau / (r * 0.75f);
                float x = 46 + r * MathF.Cos(a), y = 52 + r * 0.8f * MathF.Sin(a);
                art.Line(Shape.Lines(false, new(x - 2.5f, y - 3), new(x + 2.5f, y + 3)), Palette.Straw[-0.65f], 1.7f);
            }
        }

        art.Line(Shape.Curve(72, 66, 82, 72, 84, 84), Palette.Straw[-1], 11);
        art.Line(Shape.Curve(72, 66, 82, 72, 84, 84), Palette.Straw[0.1f], 8);
    }

    public static void Feather(Art art)
    {
        var plume = Shape.Smooth(24, 80, 18, 56, 34, 28, 78, 6, 82, 30, 68, 56, 44, 74);
        // The notches are cut from the outline before it is painted, so they are real gaps and not
        // shapes laid on top.
        foreach (var (x, y, turn) in new[] { (16f, 48f, 20f), (34f, 20f, 22f), (84f, 42f, -150f), (66f, 66f, -155f) })
        {
            plume = plume.Minus(Shape.Leaf(x, y, 22, 8, turn));
        }

        art.Solid(plume, Palette.White.Toward(Palette.Sky, 0.28f));
        art.Line(Shape.Curve(14, 90, 36, 60, 72, 16), Palette.Sky[-0.8f], 4.4f);
        art.Line(Shape.Curve(14, 90, 36, 60, 72, 16), Palette.White[0.3f], 2);
    }

    public static void Dress(Art art)
    {
        art.Solid(Shape.Smooth(34, 40, 62, 40, 76, 66, 86, 84, 66, 88, 48, 86, 30, 88, 10, 84, 20, 66), Palette.Sky);
        foreach (var x in new[] { 34f, 48f, 62f })
        {
            // Folds fan out from the waist: x = 34 gives a curve through 41, 34 and 27, while x =
            // 48 stays upright.
            art.Line(Shape.Curve(48 + (x - 48) * 0.5f, 48, x, 70, 48 + (x - 48) * 1.5f, 84), Palette.Sky[-0.55f], 2);
        }

        art.Solid(Shape.Smooth(32, 14, 40, 20, 56, 20, 64, 14, 74, 26, 66, 32, 62, 42, 34, 42, 30, 32, 22, 26), Palette.Sky.Tint(0.12f), 0.8f);
        art.Line(Shape.Curve(33, 42, 48, 46, 63, 42), Palette.Cream[0], 5);
        art.Line(Shape.Curve(16, 82, 30, 84, 48, 82, 66, 84, 80, 82), Palette.Cream[0], 3);
    }

    public static void Hat(Art art)
    {
        art.Solid(Shape.Ellipse(48, 66, 42, 15), Palette.Straw);
        art.Solid(Shape.Smooth(24, 62, 26, 34, 48, 24, 70, 34, 72, 62, 48, 69), Palette.Straw.Tint(0.1f));
        art.Line(Shape.Curve(25, 56, 48, 64, 71, 56), Palette.Red[-0.3f], 9);
        // Raised by one unit, the lighter band leaves about 1 unit of dark above it and 3 below.
        art.Line(Shape.Curve(25, 55, 48, 63, 71, 55), Palette.Red[0.15f], 5);
        Foliage.Flower(art, 66, 52, 13, Palette.White);
    }
}
