/*
 * Draws a bow around a point that the caller gives: the tails first, then the loops, and the knot
 * last, because it covers the place where they all meet.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

public static class Bow
{
    /// <summary>Two loops and a knot; with tails it is a ribbon tied at the back.</summary>
    public static void Draw(Brush b, Material cloth, float x, float y, float size, bool tails = true) => b.At(x, y, () =>
    {
        // The tails ignore size: at 0.9 the loops reach 27 to each side, but the tails still hang
        // down to 72.
        if (tails)
        {
            b.Solid(cloth, Curve.Closed(Corner(0, 0), (-14, 44), Corner(-16, 72), Corner(-3, 68)), 2.6f, 4);
            b.Solid(cloth, Curve.Closed(Corner(0, 0), (16, 42), Corner(22, 68), Corner(8, 70)), 2.6f, 4);
        }

        b.Solid(cloth, Curve.Closed(Corner(0, 0), (-24 * size, -16 * size), (-30 * size, 2 * size), (-22 * size, 13 * size)), 2.8f, 5);
        b.Solid(cloth, Curve.Closed(Corner(0, 0), (24 * size, -16 * size), (30 * size, 2 * size), (22 * size, 13 * size)), 2.8f, 5);
        b.Solid(cloth, Curve.Oval(0, 0, 7 * size, 7 * size), 2.8f, 3);
    });
}
