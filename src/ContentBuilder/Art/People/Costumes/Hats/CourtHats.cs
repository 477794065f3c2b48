/*
 * Draws the hats of rank, in the same class and with the same four parameters as the country hats:
 * cloth for the main part, band for jewels, ribbons, feathers and veils. Nothing is remembered
 * between calls. Hats that lean or carry something to one side are mirrored, or tilted the other
 * way, for the back view, so they stay put on the head. The princess's hat takes two methods,
 * Hennin for the cone and HenninVeil for the veil, which must agree on where the tip is.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Hats and crowns for people of rank.</summary>
public static partial class HatCut
{
    public static void TopHat(Brush b, View view, Material cloth, Material band)
    {
        b.Solid(cloth, Curve.Closed((-140, -142), (-80, -166), (0, -172), (86, -164), (142, -134), (94, -116), (0, -126),
            (-96, -120)), 3.6f, 8);
        // The crown covers part of the brim and then serves as the clip for the ribbon, which is
        // drawn wider than the hat, from -116 to 122, and cut to fit.
        var crown = Curve.Closed(Corner(-104, -148), (-96, -200), Corner(-106, -262), (0, -274), Corner(110, -260), (104, -200),
            Corner(112, -142), (0, -128));
        b.Solid(cloth, crown, 3.6f, 13);
        b.Inside(crown, () => b.Patch(band, Stroke.Along(Curve.Open((-116, -162), (0, -142), (122, -156)), _ => 26), 5));
        b.Pen(cloth.Light, 9, (-78, -186), (-74, -216), (-80, -246));
    }

    public static void Crown(Brush b, View view, Material cloth, Material band)
    {
        b.Solid(cloth, Curve.Closed(Corner(-66, -176), Corner(-82, -232), Corner(-40, -208), Corner(2, -250), Corner(44, -208),
            Corner(88, -230), Corner(72, -174), (2, -160)), 3.6f, 9);
        b.Patch(cloth, Stroke.Along(Curve.Open((-67, -182), (2, -168), (74, -180)), _ => 13));
        // The jewels sit on the three tall points, whose tips lie at -232, -250 and -230. Move
        // them together.
        foreach (var (x, y) in new[] { (-80f, -234f), (3, -252), (87, -232) })
        {
            b.Solid(band, Curve.Oval(x, y, 8, 8), 3, 4);
        }

        b.Solid(band, Curve.Oval(3, -194, 8, 10), 2.4f, 4);
    }

    /// <summary>A crown that was made for a larger head.</summary>
    public static void StateCrown(Brush b, View view, Material cloth, Material band)
    {
        // Tilting the other way from behind keeps the crown leaning to the same side of the head.
        float tilt = view == View.Front ? 5 : -5;
        b.Turned(0, -150, tilt, () =>
        {
            // The three puffs of lining are drawn before the ring, which covers their lower part.
            // The middle one comes last and lies over its neighbours.
            foreach (var (x, top) in new[] { (-52f, -236f), (54, -238), (2, -252) })
            {
                b.Solid(band, Curve.Closed((x - 44, -160), (x - 48, top + 34), (x, top), (x + 48, top + 34), (x + 44, -160)), 3, 12);
            }

            var ring = Curve.Closed(Corner(-116, -186), Corner(-134, -254), Corner(-88, -214), Corner(-64, -266), Corner(-30, -212),
                Corner(2, -280), Corner(36, -212),
                Corner(70, -264), Corner(94, -212), Corner(138, -250), Corner(120, -182), (0, -160));
            b.Solid(cloth, ring, 3.6f, 10);
            // Each jewel is centred 4 to 8 above a tip of the ring: -258 over -254 at the left,
            // -288 over -280 in the middle.
            foreach (var (x, y) in new[] { (-135f, -258f), (-65, -272), (2, -288), (71, -270), (139, -254) })
            {
                b.Solid(band,
                    Curve.Oval(x, y, 9, 9), 3, 4);
            }

            b.Solid("#FDFBF6", Stroke.Along(Curve.Open((-114, -164), (0, -144), (118, -160)), _ => 32), 3.4f, 8);
            foreach (var (x, y) in new[] { (-88f, -156f), (-46, -143), (0, -140), (48, -142), (92, -152) })
            {
                b.Fill(Curve.Oval(x, y, 3.4f,
                    7), "#4A2C38");
            }
        });
    }

    public static void Tiara(Brush b, View view, Material cloth, Material band)
    {
        // A tiara only spans the forehead, so the back view stays empty.
        if (view == View.Back)
        {
            return;
        }

        b.Solid(cloth, Curve.Closed(Corner(-84, -166), (-72, -186), Corner(-52, -184), (-40, -202), Corner(-22, -198), Corner(-2, -232),
            Corner(18, -198), (36, -202),
            Corner(50, -184), (70, -186), Corner(84, -164), (0, -182)), 3.2f, 6);
        b.Solid(band, Curve.Oval(-2, -200, 8, 10), 2.6f, 4);
        foreach (int x in new[] { -48, 44 })
        {
            b.Solid(band, Curve.Oval(x, -182, 5, 5), 2.2f, 2);
        }
    }

    /// <summary>The pointed hat of a fairy-tale princess; a veil hangs from its tip.</summary>
    public static void Hennin(Brush b, View view, Material cloth, Material band) => b.Mirrored(view == View.Back, () =>
    {
        var cone = Curve.Closed(Corner(-78, -176), (-24, -240), Corner(56, -324), (84, -254), Corner(96, -160), (10, -150));
        b.Solid(cloth, cone, 3.6f, 13);
        b.Inside(cone, () =>
        {
            // Each stripe lies 38 higher than the last, at -222, -260 and -298, and moves right
            // with the slanting cone. The ends reach past it and are clipped.
            for (int i = 0; i < 3; i++)
            {
                b.Line(Curve.Open((-90 + i * 24, -222 - i * 38), (20 + i * 12, -202 - i * 38),
                    (110, -222 - i * 38)), band.Base.Thin(0.9f), 7);
            }
        });
        b.Solid(band, Stroke.Along(Curve.Open((-82, -170), (10, -148), (100, -156)), _ => 24), 3.4f, 6);
    });

    /// <summary>
    /// The veil starts at 54, -324, beside the tip of the cone in Hennin at 56, -324. Both are
    /// mirrored in the same way; move one alone and the veil comes off the hat.
    /// </summary>
    public static void HenninVeil(Brush b, View view, Material cloth, Material band) => b.Mirrored(view == View.Back, () =>
    {
        var veil = Curve.Closed(Corner(54, -324), (104, -282), (122, -200), (150, -110), Corner(160, 20), (128, 8), Corner(96, 26),
            (92, -120), (84, -210));
        b.Line(veil, band.Line.Thin(0.7f), 5);
        b.Fill(veil, band.Base.Thin(0.78f));
        b.Inside(veil, () => b.Pen(((Ink)"#F2B9CC").Thin(0.8f), 9, (72, -296), (104, -180), (128, 10)));
    });

    /// <summary>Velvet, worn towards the ear, with a feather.</summary>
    public static void Beret(Brush b, View view, Material cloth, Material band) => b.Mirrored(view == View.Back, () =>
    {
        // The feather comes first, because the velvet covers its root and leaves the rest standing
        // out at the side.
        b.Solid(band, Curve.Closed(Corner(66, -184), (110, -244), (172, -256), (214, -226), Corner(222, -190), (184, -204), (140, -188),
            (100, -172)), 3.2f, 7);
        b.Line(Curve.Open((72, -184), (130, -220), (206, -212)), band.Line.Thin(0.6f), 3);
        b.Solid(cloth, Curve.Closed((-106, -150), (-128, -186), (-88, -226), (10, -240), (104, -226), (146, -178), (120, -140), (0, -158)),
            3.6f, 13);
        b.Pen(cloth.Shade, 7, (-60, -176), (-20, -200), (40, -206));
        b.Solid(cloth, Stroke.Along(Curve.Open((-106, -144), (0, -162), (110, -140)), _ => 19), 3.4f, 5);
    });

    /// <summary>A cavalier's hat: one side of the brim pinned up, a plume as long as his stories.</summary>
    public static void Plumed(Brush b, View view, Material cloth, Material band) => b.Mirrored(view == View.Back, () =>
    {
        // The order builds the hat up: brim, crown, the pinned-up side over the crown, then the
        // plume and its quill.
        b.Solid(cloth, Curve.Closed((-168, -118), (-110, -164), (0, -178), (96, -176), (140, -150), (100, -116), (0, -126), (-104, -104)),
            3.6f, 8);
        b.Solid(cloth, Curve.Closed(Corner(-102, -148), (-100, -196), (-62, -232), (2, -240), (70, -230), (108, -190), Corner(112, -142),
            (0, -128)), 3.6f, 12);
        b.Solid(cloth, Curve.Closed(Corner(40, -132), (84, -178), (136, -196), Corner(160, -176), (146, -142), (108, -118)), 3.4f, 7);
        b.Solid(band, Curve.Closed(Corner(92, -150), (70, -214), (96, -266), (156, -280), (206, -248), Corner(226, -196), (188, -210),
            (150, -206), (130, -176)), 3.4f, 10);
        b.Line(Curve.Open((98, -160), (112, -222), (196, -234)), band.Line.Thin(0.5f), 3);
        // The button comes last and hides the corner at 92, -150 where the plume is fixed.
        b.Solid("#F4C23F", Curve.Oval(98, -152, 10, 10), 3, 4);
    });
}
