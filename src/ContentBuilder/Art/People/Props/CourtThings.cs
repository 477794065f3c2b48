/*
 * Draws the court and parade props as layers of filled outlines, poles and lines on the brush it
 * is given. Coordinates are relative to the grip and y grows downwards, so negative y lies above
 * the hand. Later calls paint over earlier ones, and many joints rely on that overlap. PropBox
 * lists these methods and builds each picture's key from the method's name, so renaming one
 * renames its picture and changes what PropBox.Thing finds.
 */
using static Marrowby.ContentBuilder.People.Knot;
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>What is carried in parades and at court. The origin is the place of the grip.</summary>
public static class CourtThings
{
    public static void Spear(Brush b)
    {
        b.Pole(Wood, -230, 186, 9);
        // The head reaches down to y -224, past the shaft's end at -230, and is painted second to
        // cover that end.
        b.Solid(Steel, Curve.Closed(Corner(0, -300), (20, -256), Corner(0, -224), (-20, -256)), 3.2f, 7);
        b.Line(Curve.Open((0, -288), (0, -232)), Steel.Line.Thin(0.6f), 2.6f);
        b.Solid(Red, Curve.Closed(Corner(-8, -226), Corner(8, -226), (14, -206), Corner(20, -186), (0, -194), Corner(-18, -184),
            (-12, -206)), 3, 5);
        b.Flower(White, 12, -210, 13);
    }

    public static void Flag(Brush b)
    {
        // The outline is kept because it serves twice: as the painted cloth and as the bounds for
        // the gold stripe.
        var cloth = Curve.Closed(Corner(4, -262), (44, -274), (84, -256), Corner(128, -268), (118, -226), Corner(130, -182), (86, -172),
            (46, -188), Corner(4, -176));
        b.Solid(Violet, cloth, 3.4f, 10);
        // The stripe runs from x 0 to 134 while the cloth's corners lie between 4 and 130, so it
        // has to be drawn inside the cloth or its ends would stick out.
        b.Inside(cloth, () => b.Line(Curve.Open((0, -250), (44, -262), (84, -244), (134, -256)), Gold.Base, 8));
        b.Solid(Gold, Crown(62, -214, 26), 2.8f, 5);
        // Painted after the cloth so that the hoist edge at x 4 meets the pole without a gap.
        b.Pole(Wood, -276, 186, 9);
        b.Solid(Gold, Curve.Oval(0, -284, 10, 11), 3.2f, 4);
    }

    public static void Pennant(Brush b)
    {
        // The cloth goes first here too, so the pole covers its straight edge at x 3.
        b.Solid(Pink, Curve.Closed(Corner(3, -150), (40, -140), Corner(96, -116), (44, -104), Corner(3, -92)), 3.2f, 7);
        b.Solid(White, Curve.Oval(30, -120, 11, 11), 2.4f, 3);
        b.Pole(Wood, -158, 46, 8);
    }

    public static void Sceptre(Brush b)
    {
        b.Pole(Gold, -78, 74, 10);
        b.Solid(Red, Curve.Oval(0, -98, 19, 19), 3.4f, 7);
        // A cross traced as one outline: the upright from y -134 to -126, then the wider bar down
        // to -118, just above the orb's top at -117.
        b.Solid(Gold, Poly((-5, -134), (5, -134), (5, -126), (13, -126), (13, -118), (-13, -118), (-13, -126), (-5, -126)), 2.6f, 3);
        b.Patch(Gold, Stroke.Along(Curve.Open((-19, -94), (0, -87), (19, -94)), _ => 7), 2);
        b.Solid(Gold, Curve.Oval(0, 78, 9, 8), 3, 3);
    }

    /// <summary>The queen's sceptre, which has stirred many a pot.</summary>
    public static void Ladle(Brush b)
    {
        b.Pole(Gold, -84, 70, 9);
        b.Solid(Gold, Curve.Closed(Corner(-30, -108), (0, -116), Corner(30, -108), (20, -82), (0, -76), (-20, -82)), 3.4f, 9);
        // The contents are a flat oval without an outline, set within the bowl's upper edge, so it
        // must follow the bowl if that is moved.
        b.Fill(Curve.Oval(0, -107, 24, 6), ((Material)"#D9583F").Base);
        b.Solid(Pink, Heart(0, 76, 13), 3, 4);
    }

    /// <summary>Feathers as wide as an angel's wing.</summary>
    public static void FeatherFan(Brush b)
    {
        for (int i = 0; i < 7; i++)
        {
            // Gives the order -3, -1, 1, 3, then 2, 0, -2. The first four feathers lie behind and
            // the last three cover the gaps between them; at 19 degrees a step the fan spreads
            // from -57 to 57.
            int at = i < 4 ? -3 + i * 2 : 2 - (i - 4) * 2;
            b.Turned(0, 0, at * 19, () =>
            {
                b.Solid(White, Curve.Closed(Corner(0, -14), (-24, -76), (-16, -122), (2, -134), (20, -120), (22, -74)), 3, 8);
                b.Pen(Pink.Base.Thin(0.8f), 8, (-12, -104), (2, -122), (14, -104));
                b.Line(Curve.Open((0, -20), (1, -104)), White.Line.Thin(0.5f), 2.4f);
            });
        }

        // Hides the quill ends, which meet near the grip.
        b.Solid(Gold, Curve.Oval(0, -10, 13, 15), 3.2f, 5);
        b.Pole(Gold, 0, 26, 7);
    }

    public static void Trumpet(Brush b)
    {
        // The banner comes before the tube, which then covers its upper edge so that it seems to
        // hang from it.
        b.Solid(Violet, Curve.Closed(Corner(-92, -6), Corner(-30, 2), (-32, 34), Corner(-40, 58), (-64, 42), Corner(-90, 54), (-94, 24)),
            3.2f, 7);
        b.Solid(Gold, Star(-62, 22, 12), 2.2f, 3);
        b.Solid(Gold, Curve.Closed(Corner(22, -5), Corner(-100, -12), (-128, -22), Corner(-146, -40), (-150, -4), Corner(-144, 30),
            (-126, 12), Corner(-100, 4),
            Corner(22, 3)), 3.4f, 5);
        b.Solid(Gold, Curve.Oval(24, -1, 5, 8), 3, 2);
    }

    public static void Sword(Brush b)
    {
        b.Solid(Steel, Curve.Closed(Corner(-8, -26), Corner(-8, -134), Corner(0, -152), Corner(8, -134), Corner(8, -26)), 3.2f, 4);
        b.Line(Curve.Open((0, -136), (0, -30)), Steel.Line.Thin(0.5f), 2.6f);
        // The guard spans y -30 to -20 and so covers the blade's lower end at -26.
        b.Solid(Gold, Box(-24, -30, 24, -20, 5), 3.2f, 4);
        b.Pole(Leather, -20, 18, 10);
        b.Solid(Gold, Curve.Oval(0, 24, 8, 8), 3, 3);
    }

    public static void Cushion(Brush b)
    {
        // The crown stands behind the cushion: its base at y -34 is below the cushion's upper edge
        // and disappears when that is painted.
        b.Solid(Gold, Curve.Closed(Corner(-20, -34), Corner(-26, -62), Corner(-12, -48), Corner(0, -70), Corner(12, -48), Corner(26, -62),
            Corner(20, -34)), 3, 5);
        b.Solid(Violet, Curve.Closed((-58, -34), (0, -40), (58, -34), (64, -12), (56, 4), (0, 8), (-56, 4), (-64, -12)), 3.4f, 10);
        foreach (int side in new[] { -1, 1 })
        {
            b.Solid(Gold, Curve.Oval(side * 62, 8, 7, 9), 2.8f, 3);
        }
    }

    /// <summary>He was promised a kiss.</summary>
    public static void Frog(Brush b)
    {
        // The legs come first because the body has to cover their inner ends.
        foreach (int side in new[] { -1, 1 })
        {
            b.Solid(Green,
                Curve.Closed((side * 14, -18), (side * 38, -34), (side * 40, -12), (side * 26, -6)), 3, 5);
        }

        b.Solid(Green, Curve.Closed((-27, -28), (-16, -54), (16, -54), (27, -28), (18, -8), (-18, -8)), 3.4f, 9);
        foreach (int side in new[] { -1, 1 })
        {
            b.Solid(Green, Curve.Oval(side * 14, -56, 11, 11), 3, 4);
            // The shifts of -1 here and -3 for the pupil are not multiplied by side, so both eyes
            // look left: the pupils sit at x -17 and 11, not at mirrored places.
            b.Fill(Curve.Oval(side * 14 - 1, -57, 7, 7), White.Base);
            b.Fill(Curve.Oval(side * 14 - 3, -56, 3.4f, 4), "#4A2C38");
        }

        b.Pen(Green.Line, 3.4f, (-16, -36), (-2, -29), (14, -36));
        b.Solid(Gold, Stuff.Poly((-12, -64), (-15, -84), (-6, -74), (0, -88), (6, -74), (15, -84), (12, -64)), 2.8f, 4);
    }
}
