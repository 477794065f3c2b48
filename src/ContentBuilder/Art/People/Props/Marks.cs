/*
 * Draws the signs of feeling as small layered shapes, placed by fixed coordinates from the anchor
 * with y growing downwards. Small or negative x lies on the anchor's side of the head, while
 * values above 200 reach the far side. Letter and Note are helpers for marks that repeat a shape
 * at several places. PropBox registers the public methods and names each picture emo_ef_ plus the
 * method name, so a rename changes the key.
 */
using static Marrowby.ContentBuilder.People.Knot;
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>Signs of feeling beside the head. The origin is the anchor emo_ef_00, up left of the head.</summary>
public static class Marks
{
    /// <summary>
    /// These inks hide the materials of the same names that come in through Stuff. White is
    /// therefore no Material here, which is why the marks below write "#FFFFFF" where a shape needs
    /// one.
    /// </summary>
    private static readonly Ink Violet = "#5B6FB8", White = "#FFFFFF";

    public static void Sleep(Brush b)
    {
        Letter(b, 20, 24, 15);
        Letter(b, -6, -8, 21);
        Letter(b, -38, -48, 28);
    }

    public static void Tear(Brush b) => b.Solid(Water, Curve.Closed(Corner(82, 164), (73, 180), (82, 190), (91, 180)), 2.4f, 4);

    public static void Sobs(Brush b)
    {
        // The outer tears lean more than the inner ones, 40 against 26, and the signs are opposite
        // on the two cheeks. Each tear turns about its own centre, so changing the lean does not
        // move it.
        foreach (var (x, y, lean) in new[] { (52, 150, -26f), (42, 172, -40f), (214, 150, 26f), (226, 172, 40f) })
        {
            b.Turned(x, y, -lean, () => b.Solid(Water, Curve.Closed(Corner(x, y - 14), (x - 9, y + 4), (x, y + 13), (x + 9, y + 4)), 2.4f,
                4));
        }
    }

    public static void Sweat(Brush b) => b.Solid(Water, Curve.Closed(Corner(28, 66), (16, 88), (28, 102), (40, 88)), 2.6f, 5);

    public static void Huff(Brush b)
    {
        // The f suffixes make the tuple elements floats, which r * 0.8f and the oval need; the
        // larger puff is 13 wide and 10.4 high from its centre.
        foreach (var (x, y, r) in new[] { (24f, 62f, 13f), (2f, 48f, 9f) })
        {
            b.Solid("#FFFFFF", Curve.Oval(x, y, r, r * 0.8f), 2.6f, 4);
        }
    }

    public static void Hearts(Brush b)
    {
        b.Solid(Pink, Heart(16, 24, 18), 3, 6);
        b.Solid(Red, Heart(-22, -14, 25), 3, 8);
    }

    public static void Notes(Brush b)
    {
        Note(b, 12, 34, Green);
        Note(b, -30, 0, Blue);
    }

    public static void Sparks(Brush b)
    {
        foreach (var (x, y, size) in new[] { (-6f, 0f, 26f), (28, 36, 15), (-34, 40, 13), (268, 10, 20), (296, 46, 13) })
        {
            // Passes 4 and 0.32 itself, whereas Stars relies on the defaults of Star, so changing
            // those defaults leaves the sparks as they are.
            b.Solid("#FFE27A", Star(x, y, size, 4, 0.32f), 2.8f, 4);
        }
    }

    public static void Question(Brush b)
    {
        b.Wire("#FFFFFF", 10, (-18, -24), (0, -44), (20, -24), (2, -4), (0, 14));
        b.Solid("#FFFFFF", Curve.Oval(0, 36, 7, 7), 3, 2);
    }

    public static void Alarm(Brush b)
    {
        foreach (var (x, lean) in new[] { (-10, -16f), (22, 4f) })
        {
            // Both strokes tilt about y 20, between the bar's end at 8 and the dot at 24, so bar
            // and dot stay in line.
            b.Turned(x, 20, lean, () =>
            {
                b.Solid(Red, Curve.Closed(Corner(x - 10, -44), Corner(x + 10, -44), Corner(x + 5, 8), Corner(x - 5, 8)), 3, 5);
                b.Solid(Red, Curve.Oval(x, 24, 7, 7), 3, 3);
            });
        }
    }

    public static void Stars(Brush b)
    {
        foreach (var (x, y, size) in new[] { (50f, -14f, 17f), (110, -34, 21), (180, -34, 18), (244, -10, 16) })
        {
            b.Solid("#FFE27A", Star(x, y, size), 2.8f, 4);
        }
    }

    public static void Anger(Brush b)
    {
        foreach (int turn in new[] { 0, 90, 180, 270 })
        {
            // One bent stroke, drawn up left of (220, 34), is turned about that point in quarter
            // steps. The four corners leave a gap in the middle, and moving the mark means
            // shifting the centre and all three points.
            b.Turned(220, 34, turn, () => b.Pen(Red.Base, 8, (212, 12), (215, 27), (199, 27)));
        }
    }

    public static void Gloom(Brush b)
    {
        for (int i = 0; i < 5; i++)
        {
            // Each stroke starts 3 lower than the one before, and the lower ends alternate between
            // y 60 and 74 because i % 2 * 14 gives 0 or 14. The first runs from -8 to 60, the
            // second from -5 to 74.
            b.Fill(Stroke.Tapering(5, (180 + i * 15, -8 + i * 3), (181 + i * 15, 24),
                (182 + i * 15, 60 + i % 2 * 14)), Violet.Thin(0.75f));
        }
    }

    public static void Dots(Brush b)
    {
        for (int i = 0; i < 3; i++)
        {
            b.Solid("#FFFFFF", Curve.Oval(-24 + i * 24, 0, 7, 7), 3, 2);
        }
    }

    public static void Flowers(Brush b)
    {
        b.Flower(Pink, -6, 10, 22);
        b.Flower("#FFFFFF", 276, -4, 19);
        b.Flower("#F7C948", 26, 44, 13);
    }

    private static void Note(Brush b, float x, float y, Material ink)
    {
        // The stem starts inside the note's head, whose centre is (x, y), and is painted first so
        // that the head covers its foot.
        b.Wire(ink, 4, (x + 8, y), (x + 10, y - 38), (x + 26, y - 26));
        b.Solid(ink, Curve.Oval(x, y, 11, 8, -18), 3, 4);
    }

    private static void Letter(Brush b, float x, float y, float size)
    {
        var z = Curve.Open(Corner(x, y), Corner(x + size, y), Corner(x, y + size), Corner(x + size, y + size));
        // The same zigzag is drawn twice, wide and then narrow, which leaves a violet rim around
        // white. At size 15 the widths are 9.3 and 4.2, so about 2.5 shows on either side, and the
        // rim grows with the letter.
        b.Line(z, Violet, size * 0.62f);
        b.Line(z, White, size * 0.28f);
    }
}
