namespace Marrowby.ContentBuilder.Town;

/// <summary>Farm animals, looking to the lower left, feet at 0, 0.</summary>
public static class Animals
{
    public static void Sheep(Art art)
    {
        var wool = Palette.White;
        var face = Palette.Stone.Toward(Palette.DarkWood, 0.55f);
        Legs(art, face, -9, -3, 7, 13, 9);
        art.Fill(Shape.Cloud(art.Dice, 1, -19, 19, 14, 11, 0.15f), wool[-0.45f]);
        art.Fill(Shape.Cloud(art.Dice, -0.5f, -20.5f, 17, 12, 10, 0.15f), wool[0]);
        art.Fill(Shape.Cloud(art.Dice, -4, -24, 10, 6.5f, 8, 0.15f), SKColors.White);
        foreach (var (x, y) in new[] { (4f, -18f), (10f, -22f), (0f, -13f) })
            art.Line(Shape.Curve(x - 3, y, x, y + 2, x + 3, y), wool[-0.6f], 1.3f);
        using (art.At(-16, -24))
        {
            art.Fill(Shape.Leaf(4, -4, 9, 6, 15), face[-0.2f]);
            art.Fill(Shape.Leaf(-4, -4, 8, 5, 170), face[0]);
            art.Solid(Shape.Smooth(-6, -5, 0, -8, 6, -5, 5, 4, 0, 8, -5, 5), face, 0.8f, 0.8f);
            art.Fill(Shape.Cloud(art.Dice, 0.5f, -8, 7, 4.5f, 7), wool[0.2f]);
            Eyes(art, -3, 2.6f, -0.5f);
        }
    }

    public static void Cow(Art art)
    {
        var hide = Palette.White;
        Legs(art, hide, -15, -8, 10, 17, 14);
        var body = Shape.Smooth(-20, -34, 0, -38, 20, -36, 25, -26, 20, -13, 0, -10, -18, -13, -23, -24);
        art.Solid(body, hide);
        using (art.In(body))
            foreach (var (x, y, r) in new[] { (6f, -34f, 10f), (22f, -20f, 8f), (-12f, -17f, 7f) })
                art.Fill(Shape.Blob(art.Dice, x, y, r, r * 0.8f, 0.2f), Palette.DarkWood[0.1f]);
        art.Fill(Shape.Ellipse(6, -10, 6, 4), Palette.Blossom[0]);
        art.Line(Shape.Curve(24, -32, 30, -26, 28, -16), hide[-0.5f], 2.4f);
        art.Fill(Shape.Circle(28, -15, 3), Palette.DarkWood[0]);
        using (art.At(-24, -36))
        {
            foreach (var s in new[] { -1, 1 })
            {
                art.Fill(Shape.Leaf(s * 7, -5, 10, 7, s > 0 ? 8 : 172), s > 0 ? Palette.DarkWood[0] : hide[-0.3f]);
                art.Line(Shape.Curve(s * 5, -9, s * 8, -13, s * 6, -16), Palette.Cream[-0.4f], 3);
            }
            art.Solid(Shape.Smooth(-9, -8, 0, -11, 9, -8, 8, 3, 6, 10, -6, 10, -8, 3), hide, 0.8f, 0.9f);
            art.Fill(Shape.Smooth(1, -11, 9, -9, 8, 1, 2, -2), Palette.DarkWood[0.1f]);
            art.Solid(Shape.Ellipse(0, 8, 9, 5.6f), Palette.Blossom.Tint(0.2f), 0.6f, 0.8f);
            art.Fill(Shape.Ellipse(-3, 7.5f, 1.1f, 1.6f), Palette.Blossom[-1]);
            art.Fill(Shape.Ellipse(3, 7.5f, 1.1f, 1.6f), Palette.Blossom[-1]);
            Eyes(art, -4, 4, -2);
        }
    }

    public static void Hen(Art art, Ramp? feathers = null)
    {
        var hen = feathers ?? Palette.White;
        foreach (var x in new[] { -2f, 3f }) art.Line(Shape.Curve(x, -6, x, 0, x - 3, 1.5f), Palette.Orange[-0.1f], 1.6f);
        art.Solid(Shape.Smooth(-11, -21, -6, -22, -1, -15, 8, -17, 15, -24, 15, -13, 8, -5, -3, -4, -10, -10), hen, 1, 0.8f);
        art.Solid(Shape.Smooth(-1, -14, 6, -15, 10, -11, 4, -7, -1, -9), hen.Tint(-0.12f), 0.6f, 0.8f);
        foreach (var (x, y) in new[] { (-10f, -23.5f), (-7f, -25f), (-4.6f, -23.5f) }) art.Fill(Shape.Circle(x, y, 2.3f), Palette.Red[0]);
        art.Fill(Shape.Poly(0.6f, -11, -19.5f, -16, -17.5f, -11, -15.5f), Palette.Orange[0.1f]);
        art.Fill(Shape.Ellipse(-10, -13.8f, 1.7f, 2.6f), Palette.Red[0]);
        art.Fill(Shape.Circle(-8, -18.6f, 1.3f), Palette.Ink);
    }

    public static void Pig(Art art)
    {
        var skin = Palette.Blossom.Tint(0.15f);
        Legs(art, skin, -10, -4, 7, 12, 7);
        art.Line(Shape.Curve(17, -19, 22, -22, 20, -26, 23, -26), skin[-0.4f], 1.8f);
        art.Solid(Shape.Smooth(-16, -22, 0, -27, 15, -23, 18, -14, 12, -5, -2, -3, -14, -6), skin);
        using (art.At(-15, -17))
        {
            art.Fill(Shape.Poly(1.5f, -8, -6, -7, -14, -1, -9), skin[-0.2f]);
            art.Fill(Shape.Poly(1.5f, 8, -6, 8, -14, 1, -9), skin[-0.35f]);
            art.Solid(Shape.Ellipse(0, -1, 9.5f, 8.8f), skin, 0.7f, 0.8f);
            art.Solid(Shape.Ellipse(-1, 2.5f, 4.8f, 3.6f), skin.Tint(-0.25f), 0.5f, 0.8f);
            art.Fill(Shape.Ellipse(-2.6f, 2.5f, 0.8f, 1.3f), skin[-1]);
            art.Fill(Shape.Ellipse(0.8f, 2.5f, 0.8f, 1.3f), skin[-1]);
            Eyes(art, -4.6f, 3.6f, -3.4f);
        }
    }

    /// <summary>Swims; its waterline is at 0.</summary>
    public static void Duck(Art art)
    {
        art.Solid(Shape.Smooth(-13, -8, -4, -12, 10, -12, 19, -17, 16, -4, 6, 1, -8, 1), Palette.White, 1, 0.8f);
        art.Solid(Shape.Smooth(-2, -9, 6, -11, 13, -9, 6, -3), Palette.White.Tint(-0.2f), 0.6f, 0.8f);
        art.Solid(Shape.Circle(-10, -17, 6.4f), Palette.Green.Tint(-0.35f), 0.9f, 0.8f);
        art.Solid(Shape.Smooth(-15, -17, -22, -15.5f, -15, -13.5f), Palette.Orange, 0.6f, 0.8f);
        art.Fill(Shape.Circle(-12, -18.6f, 1.2f), SKColors.White);
    }

    /// <summary>Sits with its back to the town and waits for fish.</summary>
    public static void Cat(Art art)
    {
        var fur = Palette.Orange.Toward(Palette.Straw, 0.35f);
        art.Line(Shape.Curve(6, -2, 16, -3, 18, -12, 13, -17), fur[-0.9f], 6);
        art.Line(Shape.Curve(6, -2, 16, -3, 18, -12, 13, -17), fur[-0.1f], 3.8f);
        art.Solid(Shape.Smooth(-9, -2, -8, -14, 0, -21, 8, -14, 9, -2, 0, 1), fur, 1, 0.8f);
        art.Fill(Shape.Poly(1, -8, -24, -8, -35, -1, -29), fur[0.1f]);
        art.Fill(Shape.Poly(1, 8, -24, 8, -35, 1, -29), fur[-0.25f]);
        art.Solid(Shape.Ellipse(0, -23.5f, 9, 7.6f), fur, 0.9f, 0.8f);
        foreach (var y in new[] { -16f, -11f, -6f }) art.Line(Shape.Curve(-4, y, 0, y + 1.4f, 4, y), fur[-0.7f], 1.8f);
    }

    static void Legs(Art art, Ramp ramp, float a, float b, float c, float d, float length)
    {
        foreach (var (x, back) in new[] { (b, true), (d, true), (a, false), (c, false) })
        {
            art.Line(Shape.Lines(false, new(x, -length), new(x, back ? -3 : -0.5f)), ramp[back ? -0.55f : -0.1f], 4.6f);
            art.Line(Shape.Lines(false, new(x, back ? -2.5f : 0), new(x, back ? -2.4f : 0.1f)), Palette.Ink.Alpha(0.8f), 4.4f);
        }
    }

    static void Eyes(Art art, float left, float right, float y)
    {
        foreach (var x in new[] { left, right })
        {
            art.Fill(Shape.Ellipse(x, y, 1.5f, 1.9f), Hue.Shade(Palette.Ink, 0.6f));
            art.Fill(Shape.Circle(x - 0.4f, y - 0.7f, 0.6f), SKColors.White);
        }
    }
}
