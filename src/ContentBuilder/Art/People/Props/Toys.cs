/*
 * Draws a lollipop, a teddy, a wooden sword, a hobby horse and a drum, one method to a toy, onto
 * the Brush passed in. Parts that should vanish behind others are painted first, and their ends
 * reach under the next part so that no gap shows. Changing the order of calls therefore changes
 * the picture. Nothing is stored between calls.
 */
using static Marrowby.ContentBuilder.People.Knot;
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>Toys and sweets. The origin is the place of the grip.</summary>
public static class Toys
{
    public static void Lollipop(Brush b)
    {
        // The stick's top at -40 reaches 6 units under the disc, whose lower edge is at -34.
        b.Pole(White, -40, 30, 6);
        b.Solid(Pink, Curve.Oval(0, -62, 28, 28), 3.2f, 8);
        b.Pen(White.Base, 8, (-4, -62), (6, -72), (16, -60), (2, -46), (-16, -56), (-10, -78));
    }

    public static void Teddy(Brush b)
    {
        Material fur = "#C98A54";
        // Legs, arms and ears come before body and head, which then cover the joints. Multiplying
        // by side mirrors both the x position and the tilt of the arms.
        foreach (int side in new[] { -1, 1 })
        {
            b.Solid(fur, Curve.Oval(side * 20, 62, 12, 15), 3, 5);
            b.Solid(fur, Curve.Oval(side * 25, 26, 10, 14, side * -30), 3, 4);
            b.Solid(fur, Curve.Oval(side * 19, -24, 10, 10), 3, 4);
        }

        b.Solid(fur, Curve.Oval(0, 40, 25, 28), 3.2f, 8);
        b.Solid(fur, Curve.Oval(0, -2, 28, 25), 3.2f, 8);
        b.Fill(Curve.Oval(-2, 6, 12, 9), ((Material)"#F3D2A6").Base);
        // The eyes at -12 and 8 are centred on -2, like snout and nose, so the face looks slightly
        // to the left.
        foreach (int x in new[] { -12, 8 })
        {
            b.Fill(Curve.Oval(x, -5, 3.4f, 4), "#4A2C38");
        }

        b.Fill(Curve.Oval(-2, 3, 4, 3), "#4A2C38");
        b.Patch(Red, Stroke.Along(Curve.Open((-18, 19), (0, 25), (18, 19)), _ => 7), 2);
    }

    public static void WoodenSword(Brush b)
    {
        b.Solid("#D9A063", Curve.Closed(Corner(-9, -24), Corner(-8, -100), (0, -114), Corner(8, -100), Corner(9, -24)), 3.2f, 5);
        // The guard spans -28 to -16 and so hides the blade's lower edge at -24; the handle begins
        // where the guard ends.
        b.Solid("#D9A063", Box(-24, -28, 24, -16, 3), 3.2f, 4);
        b.Pole("#D9A063", -16, 22, 10);
        b.Line(Curve.Open((-8, -12), (8, -4)), Red.Base, 5);
        b.Line(Curve.Open((-8, 0), (8, 8)), Red.Base, 5);
    }

    public static void HobbyHorse(Brush b)
    {
        b.Pole(Wood, -44, 126, 9);
        // The mane is painted before the head, which covers its inner edge and the top of the
        // stick.
        b.Solid(Red, Curve.Closed(Corner(16, -34), (36, -64), (30, -104), Corner(8, -116), (22, -84), (10, -60)), 3, 7);
        b.Solid(White, Curve.Closed(Corner(-14, -34), Corner(16, -34), (16, -74), (8, -104), Corner(4, -122), (-8, -108), (-36, -92),
            (-52, -70), (-44, -56),
            (-22, -62)), 3.4f, 9);
        b.Fill(Curve.Oval(-14, -86, 5, 6), "#4A2C38");
        b.Line(Curve.Open((-38, -86), (-30, -60)), Blue.Base, 5);
        b.Line(Curve.Open((-32, -72), (-6, -64), (16, -70)), Blue.Base, 5);
    }

    public static void Drum(Brush b)
    {
        b.Solid(Red, Curve.Closed(Corner(-44, -8), (0, 4), Corner(44, -8), Corner(44, 44), (0, 58), Corner(-44, 44)), 3.4f, 10);
        // Four V shapes, each 22 wide, fill the width from -44 to 44 exactly. Each ends where the
        // next begins: i = -2 runs from -44 to -22.
        for (int i = -2; i < 2; i++)
        {
            b.Line(Curve.Open(Corner(i * 22, 2), Corner(i * 22 + 11, 50), Corner(i * 22 + 22, 2)), Gold.Base, 4);
        }

        // Comes last, because the skin has to cover the body's upper edge.
        b.Solid(White, Curve.Oval(0, -9, 45, 14), 3.4f, 4);
    }
}
