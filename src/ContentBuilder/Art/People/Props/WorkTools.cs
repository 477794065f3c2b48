/*
 * Draws tools and working things, from hammer and saw to broom and duster, onto the Brush passed
 * in. Handles are mostly Stuff's Pole, painted first so that the head, bristles or dough cover
 * their ends. Bowl and Shirt are laid out around their own middle and moved to the grip by At; the
 * others are drawn straight around the grip. Apart from the fixed Dough colour, which Bowl and
 * Spoon share, the class holds no state.
 */
using static Marrowby.ContentBuilder.People.Knot;
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>Tools of workshops and building sites. The origin is the place of the grip.</summary>
public static class WorkTools
{
    private static readonly Material Dough = "#FFD148";

    public static void Hammer(Brush b)
    {
        // The handle runs up to -86, well inside the head, which spans about -104 to -72 and is
        // painted over it.
        b.Pole(Wood, -86, 30, 11);
        b.Solid(Iron, Curve.Closed(Corner(-40, -104), Corner(30, -104), (37, -90), Corner(30, -72), Corner(-40, -72), (-46, -88)), 3.4f, 9);
    }

    public static void Saw(Brush b)
    {
        // The lower edge is built from 13 teeth, each a tip at y = 16 and a notch at y = 6, ten
        // units apart. The tips run from x = -144 to -24. The red handle is painted afterwards to
        // cover the blade's blunt end at -12.
        b.Solid(Steel, Curve.Closed([Corner(-12, -16), Corner(-150, -10), Corner(-150, 4),
            .. Enumerable.Range(0, 13).SelectMany(i => new[] { Corner(-144 + i * 10, 16), Corner(-139 + i * 10, 6) }), Corner(-12, 18)]),
                3, 5);
        b.Solid(Red, Curve.Closed((-16, -20), (12, -24), (28, -4), (22, 20), (-14, 22)), 3.2f, 7);
        // The grip hole is a dark oval painted on the handle, not an opening: what lies behind
        // does not show through.
        b.Fill(Curve.Oval(6, 0, 9, 11), Red.Line);
    }

    public static void Plank(Brush b)
    {
        b.Solid("#D9A063", Poly((-170, -14), (150, -14), (150, 12), (-170, 12)), 3.4f, 6);
        b.Pen(Wood.Line.Thin(0.5f), 3, (-150, 0), (-60, -4), (20, 2));
        b.Pen(Wood.Line.Thin(0.5f), 3, (40, -2), (90, 4), (140, 0));
    }

    /// <summary>Held by its outer rim.</summary>
    public static void Bowl(Brush b) => b.At(38, 22, () =>
    {
        b.Solid(Blue, Curve.Closed(Corner(-74, -34), (0, -22), Corner(74, -34), (65, 9), (38, 43), (-38, 43), (-65, 9)), 3.4f, 10);
        b.Line(Curve.Open((-68, -4), (0, 10), (68, -4)), White.Base, 10);
        b.Solid(White, Curve.Oval(0, -36, 77, 23), 3.4f, 5);
        // Smaller than the white oval beneath it, 65 against 77, so a rim stays visible around the
        // dough.
        b.Solid(Dough, Curve.Oval(0, -35, 65, 17), 2.4f, 4);
    });

    /// <summary>Its lower end is in the dough.</summary>
    public static void Spoon(Brush b)
    {
        b.Pole("#D9A063", -44, 36);
        // Covers the end of the handle at 36, which makes the spoon look stuck in the dough.
        b.Fill(Curve.Oval(0, 38, 14, 5), Dough.Base);
    }

    /// <summary>A child's, held by one shoulder.</summary>
    public static void Shirt(Brush b) => b.At(24, 38, () =>
    {
        b.Solid("#5FA8A0", Curve.Closed(Corner(-16, -36), (0, -30), Corner(16, -36), Corner(38, -28), Corner(64, 0), Corner(46, 16),
            Corner(34, 2), Corner(38, 48), (0, 52), Corner(-38, 48), Corner(-34, 2), Corner(-46, 16), Corner(-64, 0), (-38, -28)), 3.4f, 9);
        b.Wire(White, 5, (-16, -35), (0, -22), (16, -35));
        b.Fill(Curve.Oval(0, 6, 4, 4), White.Base);
        b.Fill(Curve.Oval(0, 24, 4, 4), White.Base);
    });

    public static void Needle(Brush b)
    {
        b.Line(Curve.Open((0, -34), (-14, -10), (-34, 20), (-22, 44)), Red.Base, 3);
        // The needle is the same line twice, dark at 6 and then white at 2.4, which leaves an
        // outline of 1.8 on either side. The thread went first, so its upper end lies beneath.
        b.Line(Curve.Open((0, -36), (-16, 4)), Steel.Line, 6);
        b.Line(Curve.Open((0, -36), (-16, 4)), White.Base, 2.4f);
    }

    public static void Sack(Brush b)
    {
        b.Solid("#D8B98A", Curve.Closed((-30, -40), (0, -30), (28, -44), (58, 0), (52, 56), (0, 66), (-54, 56), (-58, 0)), 3.6f, 12);
        b.Solid("#D8B98A", Curve.Closed(Corner(-24, -66), (0, -56), Corner(24, -68), (14, -42), (0, -38), (-16, -42)), 3, 5);
        // The band hides the seam between neck and body, so it has to follow both.
        b.Patch(Red, Stroke.Along(Curve.Open((-20, -42), (0, -36), (18, -43)), _ => 7), 2);
        b.Fill(Curve.Oval(0, 14, 10, 15), ((Material)"#D8B98A").Shade);
    }

    public static void Broom(Brush b)
    {
        b.Pole(Wood, -104, 96);
        b.Solid(Straw, Curve.Closed(Corner(-12, 90), Corner(12, 90), (26, 130), Corner(38, 160), (10, 166), (-12, 162), Corner(-36, 158),
            (-24, 124)), 3.2f, 8);
        foreach (int x in new[] { -20, -4, 14 })
        {
            // The factors 0.5 and 1.3 fan the bristles outwards: x = -20 runs from -10 at the top
            // to -26 at the bottom.
            b.Pen(Straw.Line.Thin(0.6f), 3.4f, (x * 0.5f, 104), (x, 130), (x * 1.3f, 156));
        }

        // The binding covers the place where stick and straw meet, so it comes last.
        b.Patch(Red, Box(-15, 88, 15, 100, 3), 2);
    }

    public static void Duster(Brush b)
    {
        b.Pole(DarkWood, -34, 34, 8);
        // The list order is the layering: the largest tuft, in the middle, comes last and lies on
        // top. Each outline scales with r around (x, y), and its points are a little uneven on
        // purpose of shape, not mirrored.
        foreach (var (x, y, r) in new[] { (-30, -74, 26), (30, -78, 25), (-22, -112, 25), (26, -116, 24), (0, -140, 24), (0, -60, 24),
            (0, -94, 30) })
        {
            b.Solid(Pink, Curve.Closed((x - r, y), (x - r * 0.6f, y - r * 0.9f), (x + r * 0.6f, y - r), (x + r, y + 2),
                (x + r * 0.5f, y + r), (x - r * 0.5f, y + r)), 3, 8);
        }

        foreach (var (x, y) in new[] { (-26, -92), (8, -104), (26, -82), (0, -132) })
        {
            // Short strokes in the darker pink, drawn after all tufts so that none of them is
            // covered.
            b.Pen(Pink.Shade, 5, (x - 6, y + 14), (x, y),
                (x + 8, y - 8));
        }
    }
}
