/*
 * Registers a person's mouth with a shape for each name in Expressions.Mouths, and paints them.
 * Draw makes the closed mouths out of pen strokes and sends most open ones to Open, which adds the
 * dark inside, the tongue and the teeth. The person's own choice only decides the neutral mouth;
 * the named shapes are the same drawings for everybody, apart from the materials.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>
/// A new value needs a case in Draw, or the mouth stays blank. It can be asked for by name only
/// once it is listed in Expressions.Mouths as well.
/// </summary>
public enum Mouth { Smile, Small, Smirk, Grin, Laugh, Frown, Round, Lips, Teeth, Pout, Wavy, Talk, Coo, Wail, Flat, Chew, Clench }

/// <summary>Mouths lie around (-26, -18) in head space.</summary>
public static class Mouths
{
    private static readonly Ink Dark = "#7E2F3C", Tongue = "#F07F86", White = "#FFFDF8";

    public static void Cut(Pattern pattern, Mouth mouth)
    {
        pattern.Add("mouth", View.Front, b => Draw(b, mouth));
        foreach (var (name, other) in Expressions.Mouths)
        {
            pattern.AddShape("mouth", name, View.Front, null, b => Draw(b, other));
        }
    }

    public static void Draw(Brush b, Mouth mouth)
    {
        var lips = Material.Lips;
        var line = lips.Line;
        switch (mouth)
        {
            // Since y grows downward, the smile has its middle at -13 and its ends near -24. The
            // second, fainter stroke is the fold under the lip.
            case Mouth.Smile:
                b.Pen(line, 4.2f, (-48, -24), (-40, -16), (-27, -13), (-12, -16), (-4, -25));
                b.Pen(Material.Skin.Line.Thin(0.4f), 2.6f, (-31, -5), (-26, -4), (-20, -5));
                break;
            case Mouth.Small:
                b.Pen(line, 4.2f, (-38, -20), (-27, -15), (-15, -20));
                break;
            // Only the near end rises, to y -26, while the far one stays at -17.
            case Mouth.Smirk:
                b.Pen(line, 4.2f, (-42, -17), (-26, -14), (-10, -19), (-5, -26));
                break;
            // The smile's bend turned over: the middle lies at -21, above the ends at -12.
            case Mouth.Frown:
                b.Pen(line, 4.2f, (-43, -12), (-28, -21), (-11, -12));
                break;
            case Mouth.Wavy:
                b.Pen(line, 4.2f, (-46, -16), (-38, -21), (-29, -14), (-19, -21), (-10, -15));
                break;
            case Mouth.Pout:
                b.Pen(line, 4.2f, (-36, -14), (-27, -20), (-17, -14));
                b.Pen(Material.Skin.Line.Thin(0.5f), 2.6f, (-31, -7), (-26, -9), (-21, -7));
                break;
            // Corners at both ends keep the mouth pointed there; without them the outline would
            // round off like that of Talk.
            case Mouth.Grin:
                Open(b, Curve.Closed(Corner(-49, -27), (-27, -22), Corner(-3, -28), (-9, -11), (-26, -3), (-43, -11)), 6);
                break;
            case Mouth.Laugh:
                Open(b, Curve.Closed(Corner(-52, -30), (-27, -26), Corner(1, -31), (-4, -8), (-26, 2), (-46, -8)), 8);
                break;
            case Mouth.Talk:
                Open(b, Curve.Closed((-40, -22), (-27, -25), (-14, -22), (-15, -9), (-27, -4), (-39, -9)), 3);
                break;
            // Passes 0 for the teeth because it paints its own small patch of white, which has to
            // follow Open or the dark fill would cover it.
            case Mouth.Coo:
                Open(b, Curve.Closed(Corner(-38, -22), (-27, -20), Corner(-16, -22), (-19, -12), (-27, -9), (-35, -12)), 0);
                b.Fill(Curve.Closed(Corner(-30, -21), Corner(-23, -21), (-24, -15.5f), (-29, -15.5f)), White);
                break;
            case Mouth.Round:
                Open(b, Curve.Oval(-27, -16, 9, 11), 0);
                break;
            case Mouth.Wail:
                Open(b, Curve.Closed((-27, -28), (-6, -18), Corner(-2, -3), (-26, 0), Corner(-50, -3), (-46, -18)), 5);
                break;
            case Mouth.Flat:
                b.Pen(line, 4.2f, (-42, -17), (-27, -18), (-11, -17));
                break;
            // The second stroke is a fold in the cheek beside the full mouth.
            case Mouth.Chew:
                b.Pen(line, 4.2f, (-40, -17), (-33, -20), (-27, -15), (-20, -19), (-13, -16));
                b.Pen(Material.Skin.Line.Thin(0.6f), 3, (-6, -26), (2, -17), (-4, -7));
                break;
            case Mouth.Clench:
                var teeth = Curve.Closed(Corner(-47, -24), (-27, -21), Corner(-6, -25), (-8, -10), (-27, -8), (-45, -10));
                // The white fill covers the inner half of this line, which leaves a rim of 2.7
                // around the teeth.
                b.Line(teeth, line, 5.4f);
                b.Fill(teeth, White);
                foreach (float x in new[] { -36f, -27, -17 })
                {
                    b.Line(Curve.Open((x, -22), (x + 1, -9)), line.Thin(0.6f), 2);
                }

                b.Line(Curve.Open((-45, -16), (-8, -17)), line.Thin(0.6f), 2);
                break;
            // The two lips share their corners and overlap by 1 in the middle, at y -17 and -16,
            // so no skin shows between them. The dark line then hides the seam.
            case Mouth.Lips:
                var upper = Curve.Closed(Corner(-46, -20), (-34, -25), Corner(-27, -22.5f), (-20, -25), Corner(-7, -20), (-27, -16));
                var lower = Curve.Closed(Corner(-46, -20), (-27, -17), Corner(-7, -20), (-16, -10), (-27, -8), (-38, -10));
                b.Fill(lower, lips.Base);
                b.Fill(upper, lips.Shade);
                b.Pen(line, 3, (-48, -22), (-36, -18), (-27, -17), (-17, -18), (-5, -22));
                b.Fill(Curve.Oval(-31, -12.5f, 5, 1.8f, -6), lips.Light);
                break;
            // The teeth come before the smile line, which runs over their upper edge at y -15 and
            // makes them seem to hang from it.
            case Mouth.Teeth:
                b.Fill(Curve.Closed(Corner(-34, -16), Corner(-20, -16), (-21, -7), (-27, -8), (-33, -7)), White);
                b.Line(Curve.Closed(Corner(-34, -16), Corner(-20, -16), (-21, -7), (-27, -8), (-33, -7)), line.Thin(0.7f), 2);
                b.Pen(line, 4.2f, (-48, -24), (-40, -17), (-27, -15), (-12, -17), (-4, -25));
                break;
        }
    }

    /// <summary>
    /// Teeth is how far the upper row reaches down at the sides of the mouth; 0 leaves it out.
    /// </summary>
    private static void Open(Brush b, SKPath shape, float teeth)
    {
        b.Line(shape, Material.Lips.Line, 5.4f);
        b.Fill(shape, Dark);
        var box = shape.Bounds;
        b.Inside(shape, () =>
        {
            // The tongue's middle lies 1 below the mouth, so the clip leaves only its upper part.
            // Round has its bottom at y -5, which puts the tongue's top near -12.
            b.Fill(Curve.Oval(box.MidX - 1, box.Bottom + 1, box.Width * 0.3f, box.Height * 0.36f), Tongue);
            if (teeth > 0)
            {
                // Starts 9 above the mouth and lets the clip cut it to the upper lip. The lower
                // edge sags in the middle: 8 at the sides becomes 12.8 for Laugh.
                b.Fill(Curve.Closed((box.Left - 4, box.Top - 9), (box.Right + 4, box.Top - 9), (box.Right - 2, box.Top + teeth),
                    (box.MidX, box.Top + teeth * 1.6f), (box.Left + 2, box.Top + teeth)), White);
            }
        });
    }
}
