/*
 * Draws light ornaments for the head: wreaths, a frill, a doll's hat, a veil, ears and feelers.
 * The drawing methods share the parameters of HatShape, so a Hat can hold one as its Shape or as
 * Behind and call it per view with its own cloth and band. Smaller y is higher, and later strokes
 * lie over earlier ones, so the order of the calls is part of the drawing. An ornament that should
 * lie on the hair must also stand in Hat's OnHair set, or the hair is pressed down.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Ornaments for feasts and fancy dress.</summary>
public static partial class HatCut
{
    public static void Wreath(Brush b, View view, Material cloth, Material band)
    {
        // Maps t from 0 to 1 onto an arch over the head: (-102, -142) at 0, (2, -176) at 0.5 and
        // (106, -142) at 1.
        static (float X, float Y) On(float t) => (-102 + 208 * t, -142 - 34 * MathF.Sin(t * MathF.PI));
        for (int i = 0; i < 12; i++)
        {
            // Dividing by 11f, one less than the number of leaves, puts the first and last leaf
            // right on the ends of the arch.
            var (x, y) = On(i / 11f);
            b.Solid("#6FB04A", Curve.Closed(Corner(x - 14, y + 10), (x, y - 6), Corner(x + 15, y - 2), (x + 2, y + 11)), 2.4f, 3);
        }

        for (int i = 0; i < 6; i++)
        {
            // The half step keeps the flowers off the ends: t runs 1/12, 3/12 and so on up to
            // 11/12.
            var (x, y) = On((i + 0.5f) / 6);
            // Petal centres lie on a circle of radius 9, about 10.6 apart. With a radius of 7.5
            // they overlap, so the union gives one outline for the whole flower.
            var petals = Enumerable.Range(0, 5).Select(petal => MathF.Tau * petal / 5)
                .Select(turn => Curve.Oval(x + 9 * MathF.Cos(turn), y + 9 * MathF.Sin(turn), 7.5f, 7.5f));
            b.Solid(i % 2 == 0 ? cloth : band, Curve.Union([.. petals]), 2.6f, 4);
            b.Solid("#F7C948", Curve.Oval(x, y, 5, 5), 1.2f, 2);
        }
    }

    public static void Ribbon(Brush b, View view, Material cloth, Material band) => Bow.Draw(b, cloth, 64, -184, 1.6f, tails: false);

    /// <summary>The frilled band of a chambermaid.</summary>
    public static void Frill(Brush b, View view, Material cloth, Material band)
    {
        static (float X, float Y) On(float t) => (-100 + 204 * t, -150 - 52 * MathF.Sin(t * MathF.PI));
        for (int i = 0; i < 10; i++)
        {
            var (x, y) = On(i / 9f);
            // The tilt runs from -40.5 to 40.5, which fans the ruffles outward from the middle.
            b.Solid(cloth, Curve.Oval(x, y - 12, 17, 19, (i - 4.5f) * 9), 3, 6);
        }

        // The band takes its points from the same arch and comes after the ruffles, hiding their
        // lower ends, which reach 7 below it.
        b.Patch(band, Stroke.Along(Curve.Open(On(0), On(0.25f), On(0.5f), On(0.75f), On(1)), _ => 15), 4);
        if (view == View.Back)
        {
            Bow.Draw(b, cloth, 0, -196, 1.1f, tails: false);
        }
    }

    /// <summary>A hat for a doll, pinned aslant.</summary>
    public static void DollHat(Brush b, View view, Material cloth, Material band) =>
        b.Mirrored(view == View.Back, () => b.Turned(50, -200, 16, () =>
    {
        b.Solid(cloth, Curve.Oval(50, -200, 56, 15), 3.6f, 6);
        var crown = Curve.Closed(Corner(16, -204), (20, -236), Corner(12, -270), (50, -278), Corner(90, -270), (82, -236),
            Corner(86, -204), (50, -194));
        b.Solid(cloth, crown, 3.6f, 9);
        // The band runs to x = 94, beyond the crown, so the clip is what ends it at the crown's
        // edge.
        b.Inside(crown, () => b.Patch(band, Stroke.Along(Curve.Open((8, -214), (50, -206), (94, -214)), _ => 17), 4));
        b.Flower(band, 18, -206, 16);
    }));

    /// <summary>A wreath of white flowers; the veil is drawn by <see cref="Veil"/>.</summary>
    public static void BridalWreath(Brush b, View view, Material cloth, Material band) => Wreath(b, view, "#FFFFFF", band);

    /// <summary>Thin white cloth that lets the hair shine through.</summary>
    public static void Veil(Brush b, View view, Material cloth, Material band)
    {
        var veil = view == View.Front
            ? Curve.Closed((0, -190), (110, -130), (136, 0), Corner(150, 160), (0, 176), Corner(-142, 156), (-128, 0), (-104, -130))
            : Curve.Closed((0, -208), (86, -184), (118, -100), (128, 40), Corner(138, 176), (60, 166), (0, 182), (-70, 166),
                Corner(-138, 174), (-126, 40), (-116, -100),
                (-84, -184));
        Material gauze = "#FFFFFF";
        // Line and fill are thinned separately instead of using Solid, so that what lies below
        // shows through.
        b.Line(veil, gauze.Line.Thin(0.7f), 5);
        b.Fill(veil, gauze.Base.Thin(0.72f));
        b.Inside(veil, () =>
        {
            foreach (int x in new[] { -84, -30, 34, 88 })
            {
                // Folds spread downward: the one at 88 starts at x = 44 and ends at 105.6.
                b.Pen(((Ink)"#C9D6EC").Thin(0.8f), 8, (x * 0.5f, -130), (x, 0), (x * 1.2f, 168));
            }

            b.Line(veil, gauze.Base, 14);
        });
    }

    public static void CatEars(Brush b, View view, Material cloth, Material band)
    {
        foreach (int side in new[] { -1, 1 })
        {
            // The ears mirror around x = 3, not 0: an offset of 36 gives 39 on one side and -33 on
            // the other.
            b.Solid(cloth, Curve.Closed(Corner(side * 36 + 3, -208), (side * 58 + 3, -258), Corner(side * 92 + 3, -278),
                (side * 102 + 3, -220), Corner(side * 98 + 3, -170)), 3.6f, 9);
            if (view == View.Front)
            {
                b.Fill(Curve.Closed(Corner(side * 54 + 3, -212), (side * 68 + 3, -244), Corner(side * 86 + 3, -258),
                    (side * 90 + 3, -216), Corner(side * 84 + 3, -188)), band.Base);
            }
        }

        // The hoop comes last to cover the roots of the ears.
        b.Solid(cloth, Stroke.Along(Curve.Open((-104, -150), (-72, -200), (4, -224), (80, -198), (110, -146)), _ => 17), 3.2f, 5);
    }

    public static void Feelers(Brush b, View view, Material cloth, Material band)
    {
        foreach (int side in new[] { -1, 1 })
        {
            b.Wire(cloth, 4, (side * 26 + 4, -212), (side * 34 + 4, -262), (side * 62 + 4, -286));
            // The knob is centred 4 units beyond the wire's end, so it hides the tip.
            b.Solid(band, Curve.Oval(side * 66 + 4, -288, 12, 12), 3.2f, 5);
        }

        b.Solid(cloth, Stroke.Along(Curve.Open((-104, -150), (-72, -200), (4, -224), (80, -198), (110, -146)), _ => 13), 3.2f, 4);
    }
}
