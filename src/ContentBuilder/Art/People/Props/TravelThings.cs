/*
 * Draws a suitcase, a kitbag, a spyglass, a signal disc, a parasol and a moneybag onto the Brush
 * passed in. Each method layers its parts from back to front, letting neighbours overlap so that
 * joints stay hidden. Poles, wires and boxes come from Stuff, other outlines are given as knots,
 * and no state outlives a call.
 */
using static Marrowby.ContentBuilder.People.Knot;
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>For road, rail and sea. The origin is the place of the grip.</summary>
public static class TravelThings
{
    public static void Suitcase(Brush b)
    {
        // The handle's ends at y = 18 dip below the top of the case at 16, so the case must be
        // painted after it.
        b.Wire(DarkWood, 7, (-18, 18), (-12, 0), (12, 0), (18, 18));
        b.Solid(Leather, Box(-50, 16, 50, 84, 9), 3.6f, 10);
        foreach (int x in new[] { -27, 27 })
        {
            b.Patch("#D9A063", Box(x - 6, 14, x + 6, 86, 2), 2);
        }

        b.Solid(Red, Curve.Oval(2, 54, 12, 12), 2.4f, 3);
    }

    /// <summary>A sailor's bag, slung over the shoulder.</summary>
    public static void Kitbag(Brush b)
    {
        b.Turned(30, 0, 14, () =>
        {
            // Kept in a variable because the same outline is needed twice: to paint the bag and to
            // bound its stripes.
            var bag = Curve.Closed(Corner(2, -60), (34, -54), Corner(66, -60), (78, -10), Corner(74, 72), (36, 84), Corner(-2, 72),
                (-8, -10));
            b.Solid(White, Curve.Closed(Corner(14, -92), (34, -82), Corner(56, -92), (50, -64), (34, -58), (20, -64)), 3.2f, 6);
            b.Solid(White, bag, 3.6f, 13);
            // The stripes run from -14 to 86, past both sides of the bag, and rely on Inside to
            // end them at its outline. They must follow the bag's own paint, which would cover
            // them.
            b.Inside(bag, () =>
            {
                foreach (int y in new[] { -30, 38 })
                {
                    b.Line(Curve.Open((-14, y - 6), (36, y + 6), (86, y - 6)),
                        Blue.Base, 11);
                }
            });
            // Painted last so that the cord lies over the join of neck and bag.
            b.Wire(Straw, 5, (16, -66), (34, -58), (54, -66));
        });
    }

    public static void Spyglass(Brush b)
    {
        // The tubes narrow from 26 to 20 to 14 and overlap: the leather covers the brass from -40
        // to -20, the eyepiece covers the leather from 10 to 18.
        b.Pole(Brass, -84, -20, 26);
        b.Pole(Leather, -40, 18, 20);
        b.Pole(Brass, 10, 44, 14);
        b.Patch(Gold, Box(-16, -90, 16, -78, 4), 3);
    }

    /// <summary>Green side: go. Nobody has seen the other one.</summary>
    public static void Signal(Brush b)
    {
        b.Pole(White, -70, 40, 8);
        b.Solid(White, Curve.Oval(0, -96, 31, 31), 3.4f, 7);
        // A radius of 21 on a disc of 31 leaves a white ring 10 wide.
        b.Solid(Green, Curve.Oval(0, -96, 21, 21), 2.4f, 5);
    }

    public static void Parasol(Brush b)
    {
        b.Pole(White, -300, 40, 8);
        b.Solid(Pink, Curve.Closed(Corner(-146, -256), (-118, -322), (0, -362), (118, -322), Corner(146, -256), (98, -268), (50, -250),
            (0, -266), (-50, -250), (-98, -268)), 3.6f, 15);
        // The ribs start at the scallops of the rim and meet at the top, where the gold knob
        // painted afterwards hides their ends.
        foreach (int x in new[] { -50, 50 })
        {
            b.Line(Curve.Open((x, -252), (x * 0.7f, -318), (0, -360)), Pink.Line.Thin(0.5f), 3);
        }

        b.Solid(Gold, Curve.Oval(0, -366, 6, 9), 2.8f, 2);
    }

    public static void Moneybag(Brush b)
    {
        b.Solid("#C99A5B", Curve.Closed((-14, -4), (0, 2), (14, -4), (36, 30), (26, 62), (0, 68), (-28, 62), (-36, 30)), 3.4f, 9);
        b.Solid("#C99A5B", Curve.Closed(Corner(-16, -24), (0, -16), Corner(16, -24), (9, -4), (0, 0), (-9, -4)), 3, 4);
        b.Solid(Gold, Curve.Oval(0, 34, 14, 14), 2.8f, 4);
    }
}
