/*
 * Draws the hats of offices and trades, each method matching HatShape so that a Hat can call it
 * once per view with its cloth and band. The body of the hat is painted first and trimmings follow
 * on top, while badges, visors and plumes are kept to the front view. Front badges sit near x =
 * -25 rather than 0, and a new one should share that middle. Of the hats here only SkullCap is in
 * Hat's OnHair set; the others press the hair down, so their lower edge has to stay wider than the
 * hair.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Hats that tell the rank or the trade of their wearer.</summary>
public static partial class HatCut
{
    /// <summary>The cap of captains and stationmasters.</summary>
    public static void Peaked(Brush b, View view, Material cloth, Material band)
    {
        b.Solid(cloth, Curve.Closed((-108, -164), (-136, -200), (-92, -232), (4, -244), (104, -230), (142, -194), (114, -160), (0, -172)),
            3.6f, 12);
        // Painted after the crown, so the band covers its lower edge.
        b.Solid(band, Stroke.Along(Curve.Open((-110, -152), (0, -172), (114, -148)), _ => 27), 3.4f, 6);
        if (view == View.Back)
        {
            return;
        }

        // The visor reaches from -128 to 54, off centre to the left like the badge, and overlaps
        // the band already painted.
        b.Solid("#3D2F45", Curve.Closed((-128, -118), (-112, -146), (-30, -158), (54, -148), (40, -128), (-36, -126), (-102, -104)), 3.6f,
            7);
        // The cast turns the colour text into a Material, which is what offers the Light tone.
        b.Pen(((Material)"#3D2F45").Light, 5, (-104, -128), (-50, -142), (10, -142));
        b.Solid("#F4C23F", Curve.Oval(-26, -172, 15, 17), 3, 5);
        b.Fill(Curve.Oval(-26, -172, 7, 8), band.Base);
    }

    /// <summary>The tall cap of a marching band, its plume at the front.</summary>
    public static void Shako(Brush b, View view, Material cloth, Material band)
    {
        if (view == View.Front)
        {
            // The plume goes before the body, which then hides its foot: the plume ends at y =
            // -266, while the top of the cap lies between -270 and -290.
            b.Solid(band, Curve.Closed((-34, -268), (-50, -310), (-34, -346), (-10, -352), (6, -328), (-4, -290), (-16, -266)), 3.4f, 9);
        }

        b.Solid(cloth, Curve.Closed(Corner(-100, -146), (-96, -210), Corner(-88, -276), (0, -290), Corner(96, -270), (106, -206), Corner(112, -140), (0, -160)), 3.6f, 13);
        Material gold = "#F4C23F";
        // The two gold bands follow the top and bottom edges of the body, so they must move along
        // with its points.
        b.Solid(gold, Stroke.Along(Curve.Open((-90, -268), (2, -284), (98, -262)), _ => 15), 3, 5);
        b.Solid(gold, Stroke.Along(Curve.Open((-104, -152), (0, -168), (112, -146)), _ => 15), 3, 5);
        if (view == View.Back)
        {
            return;
        }

        b.Wire(gold, 5, (-94, -250), (-40, -196), (20, -190), (98, -244));
        b.Solid("#3D2F45", Curve.Closed((-122, -118), (-108, -146), (-30, -156), (50, -148), (38, -130), (-36, -128), (-98, -106)), 3.6f, 7);
        b.Solid(gold, Stuff.Crown(-24, -224, 24), 3, 5);
    }

    public static void Tricorn(Brush b, View view, Material cloth, Material band)
    {
        // The crown of the hat comes first because the brim overlaps its lower part.
        b.Solid(cloth, Curve.Closed((-88, -160), (-84, -216), (-40, -246), (4, -252), (56, -244), (92, -212), (98, -156)), 3.6f, 12);
        var brim = Curve.Closed(Corner(-158, -160), (-108, -214), (-34, -192), (4, -186), (48, -192), (114, -212), Corner(162, -152),
            (98, -126), (0, -128), (-96, -132));
        b.Solid(cloth, brim, 3.6f, 9);
        // The trim repeats the first seven points of the brim as an open curve, which leaves the
        // lower edge bare. Change both lists together. The clip cuts off the half of the line that
        // would stick out over the brim.
        b.Inside(brim, () => b.Line(Curve.Open(Corner(-158, -160), (-108, -214), (-34, -192), (4, -186), (48, -192), (114, -212),
            Corner(162, -152)), band.Base, 14));
    }

    public static void Mortarboard(Brush b, View view, Material cloth, Material band)
    {
        b.Solid(cloth, Curve.Closed((-108, -128), (-114, -172), (-80, -210), (0, -218), (84, -208), (118, -168), (112, -122), (0, -146)),
            3.6f, 12);
        // Only the board and tassel are mirrored, so the tassel hangs on the same side of the
        // wearer in both views; the cap above is drawn alike for both.
        b.Mirrored(view == View.Back, () =>
        {
            b.Solid(cloth, Stuff.Poly((-156, -206), (-16, -258), (156, -222), (12, -170)), 3.6f, 7);
            b.Wire(band, 4, (0, -214), (-60, -206), (-112, -190), (-116, -150));
            b.Solid(band, Curve.Closed(Corner(-122, -152), Corner(-110, -152), (-104, -124), Corner(-106, -112), Corner(-126, -112),
                (-128, -124)), 2.8f, 4);
            // The button comes last to cover the start of the tassel's cord at (0, -214).
            b.Solid(band, Curve.Oval(0, -215, 7, 5), 2.6f, 2);
        });
    }

    /// <summary>The tall cap of a man who signs everything.</summary>
    public static void Chancellor(Brush b, View view, Material cloth, Material band)
    {
        b.Solid(cloth, Curve.Closed(Corner(-102, -160), (-96, -214), Corner(-118, -292), (0, -308), Corner(124, -288), (104, -214),
            Corner(110, -156), (0, -140)), 3.6f, 14);
        // The crease has its own points per view: it leans in from x = -30 to -22 in front, and
        // from 40 to 26 behind.
        b.Pen(cloth.Shade, 8, (view == View.Front ? -30 : 40, -298), (view == View.Front ? -24 : 30, -230),
            (view == View.Front ? -22 : 26, -170));
        // This band has a fixed colour, whatever the cloth, and covers the lower end of the
        // crease, which stops at y = -170.
        b.Solid("#B08A6A", Stroke.Along(Curve.Open((-108, -150), (0, -168), (114, -144)), _ => 36), 3.6f, 9);
        if (view == View.Front)
        {
            b.Solid(band, Curve.Oval(-26, -210, 13, 15), 3.2f, 5);
        }
    }

    /// <summary>A small cap on the crown of the head.</summary>
    public static void SkullCap(Brush b, View view, Material cloth, Material band) =>
        b.Solid(cloth, Curve.Closed((-66, -188), (-44, -214), (4, -224), (56, -212), (76, -182), (4, -196)), 3.4f, 8);

    /// <summary>The tall bearskin of a toy soldier.</summary>
    public static void Guard(Brush b, View view, Material cloth, Material band)
    {
        b.Solid(cloth, Curve.Closed((-106, -140), (-116, -206), (-92, -276), (2, -300), (98, -274), (120, -202), (112, -136), (0, -154)),
            3.6f, 14);
        // Peaks of the tufts of fur, placed by hand inside the body, so no clip is needed. The
        // tuft at (-70, -250) runs from (-77, -241) over its peak to (-61, -243).
        foreach (var (x, y) in new[] { (-70, -250), (-20, -272), (40, -262), (80, -226), (-84, -196), (-30, -222),
            (26, -214) })
        {
            b.Pen(cloth.Light, 5, (x - 7, y + 9), (x, y), (x + 9, y + 7));
        }

        // Fur is all that shows from behind; badge, chin strap and plume belong to the front.
        if (view == View.Back)
        {
            return;
        }

        b.Solid(band, Curve.Oval(-24, -196, 17, 20), 3.2f, 6);
        b.Wire(band, 4, (-98, -142), (-84, -60), (-58, -14));
        b.Solid("#D9583F", Curve.Closed(Corner(84, -236), (72, -280), (92, -318), (116, -282), Corner(104, -232)), 3.2f, 7);
    }
}
