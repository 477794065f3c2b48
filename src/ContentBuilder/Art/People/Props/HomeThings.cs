/*
 * Draws kitchen and garden things in layers, with the grip at the origin and y growing downwards.
 * What lies inside or behind a vessel is painted first, and the vessel then hides its lower part.
 * Both baskets share Weave for the bowl and differ in what they paint before it. PropBox turns the
 * method names into picture keys, so they are more than labels.
 */
using static Marrowby.ContentBuilder.People.Knot;
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>From kitchen and garden. The origin is the place of the grip.</summary>
public static class HomeThings
{
    public static void Basket(Brush b)
    {
        foreach (var (x, y, stuff) in new (float, float, Material)[] { (-34, 26, Red), (-8, 18, "#F7C948"), (20, 22, Green),
            (38, 28, Red) })
        {
            b.Solid(stuff, Curve.Oval(x, y, 17, 17), 3, 6);
        }

        b.Solid("#E9B872", Curve.Closed(Corner(-30, -6), (-16, -12), Corner(-4, 26), Corner(-20, 30)), 3, 4);
        // Has to follow the contents, since the bowl hides their lower halves, and come before the
        // handle, whose ends lie over the rim.
        Weave(b);
        b.Wire(Straw, 6, (-46, 32), (-34, -6), (0, -16), (34, -6), (46, 32));
    }

    public static void EmptyBasket(Brush b)
    {
        b.Solid("#B98B42", Curve.Oval(0, 32, 50, 12), 3, 4);
        Weave(b);
        // The same points as in Basket; keep them equal, or the handle will jump when one picture
        // replaces the other.
        b.Wire(Straw, 6, (-46, 32), (-34, -6), (0, -16), (34, -6), (46, 32));
    }

    private static void Weave(Brush b)
    {
        var bowl = Curve.Closed(Corner(-54, 34), (0, 44), Corner(54, 34), (46, 74), (0, 88), (-46, 74));
        b.Solid(Straw, bowl, 3.4f, 10);
        b.Inside(bowl, () =>
        {
            for (int row = 0; row < 3; row++)
            {
                // Odd rows start 9 further right, half a stitch of 18, so the stitches are
                // staggered like wickerwork: rows 0 and 2 begin at x -60, row 1 at -51. The last
                // stitch of row 0 runs from 48 to 66, beyond the bowl, and relies on the bounds
                // set by Inside.
                for (int x = -60 + row % 2 * 9; x < 60; x += 18)
                {
                    b.Pen(Straw.Line.Thin(0.5f), 3, (x, 53 + row * 13), (x + 9, 57 + row * 13),
                    (x + 18, 53 + row * 13));
                }
            }
        });
        // The rim goes on last, covering the bowl's upper edge from x -57 to 57.
        b.Patch(Straw, Curve.Closed(Corner(-57, 28), (0, 38), Corner(57, 28), Corner(57, 40), (0, 50), Corner(-57, 40)));
    }

    /// <summary>
    /// The whole group is shifted up by 22, so the tray's underside at y -8 ends up at -30, above
    /// the hand.
    /// </summary>
    public static void Tray(Brush b) => b.At(0, -22, () =>
    {
        b.Solid(White, Curve.Closed((-30, -28), (-34, -58), (-8, -70), (18, -58), (14, -28)), 3.2f, 9);
        b.Wire(White, 5, (14, -54), (30, -56), (28, -36), (14, -34));
        b.Solid(White, Curve.Closed(Corner(-32, -44), (-46, -52), Corner(-54, -64), Corner(-44, -64), Corner(-30, -58)), 3, 3);
        b.Patch(Pink, Curve.Closed(Corner(-32, -50), (-8, -44), Corner(16, -50), Corner(16, -42), (-8, -36), Corner(-32, -42)), 2);
        b.Solid(Gold, Curve.Oval(-8, -72, 6, 5), 2.6f, 2);
        b.Solid(White, Curve.Closed(Corner(36, -44), Corner(62, -44), (58, -28), Corner(40, -26)), 3, 5);
        // The tray follows pot and cup so that its back edge covers their feet at y -28 and -26.
        b.Solid(Steel, Curve.Closed((-76, -26), (0, -32), (76, -26), (60, -12), (0, -8), (-60, -12)), 3.4f, 5);
        b.Pen(Steel.Light, 5, (-60, -23), (0, -28), (44, -25));
    });

    public static void Bouquet(Brush b)
    {
        foreach (var (x, y) in new[] { (-40, -40), (38, -44), (0, -70), (-20, -66), (22, -70) })
        {
            // Each leaf grows from (0, -4) and takes its width from fixed offsets around the
            // scaled target. For (-40, -40) the sides pass (-40, -32) and (-22, -28) and the tip
            // is at (-40, -48).
            b.Solid(Green, Curve.Closed(Corner(0, -4), (x * 0.8f - 8, y * 0.8f), Corner(x, y - 8), (x * 0.8f + 10, y * 0.7f)), 2.8f, 4);
        }

        // Order matters where blossoms overlap: the small ones at y -22 come last and lie in
        // front.
        foreach (var (x, y, size, stuff) in new (float, float, float, Material)[] { (-30, -46, 17, Pink), (28, -48, 17, Red),
            (0, -34, 18, White), (-4, -66, 17, "#F7C948"), (-14, -22, 13, Red), (18, -22, 13, Pink) })
        {
            b.Flower(stuff, x, y, size);
        }

        // The paper covers the point where the leaves meet.
        b.Solid(Paper, Curve.Closed(Corner(-22, -8), (0, -2), Corner(24, -10), Corner(9, 40), (0, 43), Corner(-9, 40)), 3, 6);
        b.Patch(Pink, Stroke.Along(Curve.Open((-14, 14), (0, 18), (14, 13)), _ => 8), 2);
    }

    public static void Bell(Brush b)
    {
        // Only the clapper's lower part stays visible: it spans y 58 to 74, and the bell painted
        // over it ends at about 68.
        b.Solid(Gold, Curve.Oval(0, 66, 8, 8), 3, 3);
        b.Solid(Gold, Curve.Closed((-12, 18), (0, 12), (12, 18), (18, 42), Corner(32, 62), (0, 68), Corner(-32, 62), (-18, 42)), 3.4f, 9);
        b.Pen(Gold.Light, 5, (-10, 26), (-14, 42), (-20, 54));
        b.Pole(DarkWood, -20, 16, 11);
    }
}
