/*
 * Draws a closed book, an open one, a stack of books, a quill, a pointer and a scroll onto the
 * Brush that the caller hands in. Later calls paint over earlier ones, so the order inside a
 * method decides what hides what. Negative y lies above the grip. Nothing is kept between calls;
 * colours and common shapes come from Stuff.
 */
using static Marrowby.ContentBuilder.People.Knot;
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>Paper and what belongs to it. The origin is the place of the grip.</summary>
public static class SchoolThings
{
    public static void Book(Brush b)
    {
        // The pages go first, up to 4 units right of and below the cover, so that only a thin rim
        // of them shows once the cover lies on top.
        b.Solid(Paper, Poly((-30, -28), (24, -34), (30, 36), (-24, 42)), 3, 3);
        b.Solid(Blue, Poly((-34, -32), (20, -38), (26, 34), (-28, 40)), 3.2f, 6);
        b.Line(Poly((-24, -22), (12, -26), (17, 24), (-19, 28)), Gold.Base, 3);
        b.Fill(Star(-3, 1, 10), Gold.Base);
    }

    /// <summary>Held open below the chin; the reader sees the pages, we see the cover.</summary>
    public static void OpenBook(Brush b)
    {
        b.At(0, -38, () => Pages(b));
    }

    private static void Pages(Brush b)
    {
        b.Solid(Paper, Curve.Closed(Corner(-48, -32), (-24, -38), Corner(0, -28), (26, -38), Corner(50, -30), Corner(48, 24), (0, 32),
            Corner(-46, 22)), 3, 3);
        // The cover's upper edge runs 8 lower than that of the pages, which leaves a strip of
        // paper showing above it; at the sides and below, the cover hides them.
        b.Solid(Blue, Curve.Closed(Corner(-52, -24), (-26, -30), Corner(0, -20), (28, -30), Corner(54, -22), Corner(50, 32), (26, 26),
            Corner(0, 36),
            (-24, 26), Corner(-48, 30)), 3.4f, 6);
        b.Line(Curve.Open((0, -20), (0, 36)), Blue.Line, 4);
        b.Fill(Star(27, 2, 11), Gold.Base);
    }

    public static void Books(Brush b)
    {
        // The tuple starts with y, not x. Volumes are listed from the bottom up, each 19 high: the
        // first spans -14 to 5, the second -34 to -15.
        foreach (var (y, x, width, stuff) in new (float, float, float, Material)[] { (-4, 2, 78, Violet), (-24, -4, 68, Green),
            (-43, 4, 74, Red), (-61, -2, 58, Blue) })
        {
            b.Solid(stuff, Box(x - width / 2, y - 10, x + width / 2, y + 9, 4), 3.2f, 4);
            // Starts 7 inside the left edge, which leaves a spine, and ends 1 past the right edge:
            // the lowest book spans -37 to 41, its pages -30 to 42.
            b.Fill(Box(x - width / 2 + 7, y - 4, x + width / 2 + 1, y + 4, 1), Paper.Base);
        }
    }

    /// <summary>A goose must have been very proud of it.</summary>
    public static void Quill(Brush b)
    {
        b.Solid(White, Curve.Closed(Corner(0, 96), (-22, 20), (-34, -90), (-14, -190), Corner(26, -252), (30, -150), (24, -40)), 3.4f, 10);
        b.Line(Curve.Open((0, 150), (-2, 20), (2, -120), (18, -224)), White.Line, 4);
        foreach (int y in new[] { -150, -70, 10 })
        {
            // Only the barb at -150 starts at x = 4, because the shaft leans to the right near its
            // tip.
            b.Line(Curve.Open((y < -100 ? 4 : 0, y), (22, y - 20)), White.Line.Thin(0.6f), 3);
        }

        b.Solid(DarkWood, Curve.Closed(Corner(-4, 130), Corner(4, 130), Corner(1, 168)), 2.6f, 2);
    }

    public static void Pointer(Brush b)
    {
        b.Wire(Wood, 4, (0, 20), (0, -60), (0, -130));
        b.Solid(Red, Curve.Oval(0, -132, 5, 6), 2.6f, 2);
    }

    public static void Scroll(Brush b)
    {
        b.Solid(Paper, Curve.Closed(Corner(-22, -62), Corner(22, -62), (25, 10), Corner(20, 96), (30, 130), Corner(46, 150), (6, 156),
            Corner(-18, 128), (-20, 60), (-24, 0)), 3.2f, 6);
        for (int y = -44; y < 106; y += 14)
        {
            // Skips the lines at -2 and 12, around the grip; nine of the eleven steps are drawn.
            if (y is < -14 or > 16)
            {
                b.Pen(Paper.Line.Thin(0.65f), 3.4f, (-13, y), (0, y - 1), (14, y));
            }
        }

        b.Solid(Paper, Box(-30, -74, 30, -56, 8), 3.2f, 5);
        b.Solid(Red, Curve.Oval(6, 118, 9, 9), 2.6f, 3);
    }
}
