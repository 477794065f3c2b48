/*
 * Registers a person's beard as a front-view part and paints it out of tufts of hair. Cut hands
 * the pattern a callback, and Draw then picks the tufts for the chosen beard, with Jaw and Endless
 * building those that also have an outline. Coordinates are in head space with y growing downward,
 * and both outlines pass below (-26, -18), around which the mouths lie.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>
/// None adds no part. A new value needs a case in Draw, or its part is registered but stays
/// unpainted.
/// </summary>
public enum Beard { None, Moustache, Full, Long, Goatee, Walrus, Handlebar, Pointed, Endless, Whiskers }

/// <summary>Beards are hair below the nose; the mouth stays free.</summary>
public static class Beards
{
    /// <summary>
    /// Two tufts that start under the nose, near x -29, and run to either side. Goatee, Pointed and
    /// Jaw spread them into their own lists, so a change here shows in those beards too.
    /// </summary>
    private static readonly Tuft[] Moustache =
    [
        new(19, (-28, -33), (-46, -34), (-58, -26), (-68, -30)),
        new(21, (-30, -33), (-8, -35), (8, -26), (20, -31)),
    ];

    public static void Cut(Pattern pattern, Beard beard)
    {
        if (beard != Beard.None)
        {
            pattern.Add("beard", View.Front, b => Draw(b, beard));
        }
    }

    private static void Draw(Brush b, Beard beard)
    {
        switch (beard)
        {
            case Beard.Moustache:
                new Hairdo(null, Moustache).Draw(b);
                break;
            case Beard.Goatee:
                new Hairdo(null, [new(24, (-38, 2), (-34, 14), (-24, 30)), new(24, (-14, 2), (-18, 14), (-24, 32)), .. Moustache]).Draw(b);
                break;
            case Beard.Walrus:
                new Hairdo(null,
                    new(30, (-34, -38), (-74, -42), (-108, -10), (-138, -14)), new(32, (-28, -38), (14, -42), (52, -6), (86, -12)),
                    new(30, (-36, -34), (-62, -28), (-78, 2), (-92, 18)), new(32, (-26, -34), (4, -28), (22, 6), (38, 22)),
                    new(30, (-34, -32), (-44, -16), (-46, 2), (-56, 16)), new(30, (-28, -32), (-18, -16), (-14, 4), (-4, 18))).Draw(b);
                break;
            // Each side runs down and outward, then curls up again: on the left from y -20 back to
            // -56.
            case Beard.Handlebar:
                new Hairdo(null,
                    new(17, (-32, -33), (-58, -26), (-84, -20), (-98, -46), (-80, -56)),
                    new(19, (-26, -33), (2, -24), (34, -18), (50, -46), (30, -56))).Draw(b);
                break;
            // Three locks with different starts end at x -26, which makes the point; the middle
            // one reaches lowest, to y 74.
            case Beard.Pointed:
                new Hairdo(null, [new(30, (-44, -2), (-44, 18), (-32, 44), (-26, 66)), new(30, (-14, -2), (-12, 18), (-18, 44), (-26, 66)),
                    new(26, (-30, 0), (-30, 20), (-26, 40), (-26, 74)),
                    .. Moustache]).Draw(b);
                break;
            case Beard.Endless:
                Endless(b);
                break;
            // Locks for the cheeks alone: no knot lies between x -62 and 52, so chin and lip stay
            // bare.
            case Beard.Whiskers:
                new Hairdo(null, new(34, (94, -86), (104, -50), (86, -18), (52, -6)), new(30, (90, -70), (92, -40), (76, -18), (60, -14)),
                    new(30, (-92, -80), (-102, -46), (-86, -18), (-62, -4)))
                { ShadesFace = false }.Draw(b);
                break;
            case Beard.Full:
                Jaw(b, 0);
                break;
            case Beard.Long:
                Jaw(b, 46);
                break;
        }
    }

    /// <summary>
    /// The outline is the same for both lengths; longer moves only the lower knots of the locks,
    /// and the tips by a larger share than the knots before them. The middle lock ends at y 30 for
    /// Full and at 76 for Long.
    /// </summary>
    private static void Jaw(Brush b, float longer)
    {
        float end = 20 + longer;
        // The first ten knots run from the near side to the far one and dip to y -2 at x -26 to
        // clear the mouth; the rest come back along the underside of the chin.
        var chin = Curve.Closed(Corner(98, -74), Corner(82, -62), (62, -32), (30, -26), (8, -12), (-26, -2), (-52, -12), (-72, -28),
            Corner(-88, -58), Corner(-95, -66), (-90, -28), (-66, 2), (-22, 14), (46, 2), (88, -34));
        new Hairdo(chin,
        [
            new(38, (88, -62), (88, -30), (70, -6 + longer * 0.3f), (44, end * 0.6f)),
            new(34, (-88, -52), (-84, -24), (-72, -2 + longer * 0.3f), (-54, end * 0.6f)),
            new(40, (54, -20), (40, 0), (28, 10 + longer * 0.5f), (12, end)),
            new(38, (-64, -18), (-58, 2), (-46, 10 + longer * 0.5f), (-38, end)),
            new(46, (-8, -8), (-8, 6), (-12, 14 + longer * 0.6f), (-16, end + 10)),
            .. Moustache,
        ])
        { ShadesFace = false }.Draw(b);
    }

    /// <summary>It started a hundred years ago and has reached the floor.</summary>
    private static void Endless(Brush b)
    {
        // The upper edge has the same dip, but the lower one falls to a corner at (-20, 196). The
        // last two tufts below stand in for the shared moustache, so a change to that one doesn't
        // reach this beard.
        var flow = Curve.Closed(Corner(96, -72), Corner(82, -60), (60, -32), (8, -12), (-26, -2), (-72, -28), Corner(-90, -58),
            Corner(-96, -66), (-104, 20), (-86, 94), (-54, 152),
            Corner(-20, 196), (20, 150), (64, 92), (94, 20));
        new Hairdo(flow,
        [
            new(50, (86, -60), (96, 0), (68, 74), (32, 128)), new(46, (-88, -52), (-98, 10), (-76, 80), (-50, 134)),
            new(54, (56, -24), (60, 34), (34, 100), (4, 156)), new(50, (-64, -18), (-72, 34), (-54, 100), (-36, 158)),
            new(54, (22, -14), (20, 50), (4, 116), (-14, 178)), new(52, (-34, -6), (-42, 50), (-32, 116), (-24, 186)),
            new(26, (-34, -36), (-64, -36), (-84, -12), (-104, -14)), new(28, (-28, -36), (8, -36), (34, -8), (58, -12)),
        ])
        { ShadesFace = false }.Draw(b);
    }
}
