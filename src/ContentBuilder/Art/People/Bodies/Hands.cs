/*
 * Gives the outline of a hand in one of several poses, and the lines that mark its fingers.
 * Arm.Draw joins the outline from Shape to the limb, paints the skin, then calls Lines on top. The
 * two methods use the same coordinates, so a pose changed in one must be changed in the other.
 * Both draw the front view; Arm.Draw mirrors them for the back.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Hands hang at the end of an arm; their middle is 104 below the shoulder. The thumb is on the side of the face.</summary>
public static class Hands
{
    public static SKPath Shape(Hand hand, float room = 0)
    {
        // A pose without its own case gets the loosely hanging hand, here and in Lines alike.
        SKPath[] parts = hand switch
        {
            Hand.Fist => [Curve.Closed((-12, 82), (-20, 94), (-21, 108), (-13, 121), (2, 124), (16, 119), (21, 104), (18, 90), (12, 81))],
            Hand.Flat =>
            [
                Curve.Closed((-11, 78), (-17, 92), (-18, 108), (0, 116), (18, 108), (17, 92), (12, 78)),
                Finger(-13, 106, -18, 131, 11.5f), Finger(-4, 108, -5, 138, 12), Finger(6, 108, 8, 137, 12), Finger(14, 104, 20, 129, 11),
                Finger(-10, 90, -32, 101, 12.5f),
            ],
            Hand.Point =>
            [
                Curve.Closed((-12, 82), (-19, 94), (-20, 108), (-12, 119), (2, 122), (15, 117), (20, 104), (17, 90), (12, 81)),
                Finger(-11, 108, -14, 145, 13),
            ],
            _ =>
            [
                Curve.Closed((-11, 78), (-17, 93), (-20, 108), (-14, 121), (-1, 128), (13, 123), (20, 108), (17, 92), (12, 78)),
                Curve.Closed((-9, 82), (-20, 88), (-29, 98), (-31, 108), (-25, 112), (-18, 107), (-12, 98)),
            ],
        };
        // The parts overlap, so their union is one outline without seams. A room of zero or less
        // returns it unwidened.
        var whole = Curve.Union(parts);
        return room > 0 ? whole.Wider(room) : whole;
    }

    /// <summary>Fingers and thumb, drawn with two or three short lines.</summary>
    public static void Lines(Brush b, Material skin, Hand hand)
    {
        var line = skin.Line.Thin(0.75f);
        switch (hand)
        {
            case Hand.Fist:
                b.Fill(Stroke.Tapering(2.8f, (-20, 103), (-12, 103), (-5, 106)), line.Thin(0.8f));
                b.Fill(Stroke.Tapering(2.8f, (-16, 113), (-9, 112), (-3, 114)), line.Thin(0.8f));
                Thumb(b, skin, (-17, 93), (-8, 90), (4, 95));
                break;
            case Hand.Flat:
                // These three lines run up between the four fingers, whose roots lie at x = -13,
                // -4, 6 and 14.
                b.Fill(Stroke.Tapering(2.6f, (-10, 117), (-9, 111), (-7, 106)), line);
                b.Fill(Stroke.Tapering(2.6f, (1, 119), (1, 112), (1, 107)), line);
                b.Fill(Stroke.Tapering(2.6f, (12, 116), (10, 110), (8, 106)), line);
                break;
            case Hand.Point:
                b.Fill(Stroke.Tapering(2.8f, (-4, 121), (-4, 114), (-6, 107)), line);
                b.Fill(Stroke.Tapering(2.8f, (5, 121), (5, 115), (4, 110)), line.Thin(0.8f));
                Thumb(b, skin, (-16, 93), (-8, 92), (3, 100));
                break;
            default:
                b.Fill(Stroke.Tapering(3, (-25, 112), (-17, 107), (-10, 96)), line.Thin(1.13f));
                b.Fill(Stroke.Tapering(2.8f, (-10, 125), (-8, 119), (-8, 113)), line.Thin(0.8f));
                b.Fill(Stroke.Tapering(2.8f, (2, 128), (4, 121), (4, 115)), line.Thin(0.8f));
                break;
        }
    }

    /// <summary>A thumb that lies over the other fingers.</summary>
    private static void Thumb(Brush b, Material skin, Knot root, Knot middle, Knot tip)
    {
        // The width is about 10.5 at the root, 12 a third of the way along and 5.2 at the tip. The
        // angle stays below a half turn, so the root is never taken of a negative number.
        var thumb = Stroke.Along(Curve.Open(root, middle, tip), t => 12 * MathF.Pow(MathF.Sin(MathF.PI * (0.28f + 0.66f * t)), 0.5f));
        b.Line(thumb, skin.Line.Thin(0.8f), 3.2f);
        // Filling after the line hides its inner half and whatever finger lines lie beneath, so
        // callers draw the thumb last.
        b.Fill(thumb, skin.Base);
        b.Inside(thumb, () => b.Fill(Form.Around(thumb.Moved(1.5f, 2.5f)), skin.Light.Thin(0.7f), 1));
    }

    private static SKPath Finger(float x, float y, float tipX, float tipY, float width)
    {
        // The round cap carries the finger half its width past the tip: the pointing one ends at
        // 145 + 6.5 = 151.5. The width must be above zero, as a hairline has no outline to return.
        using var paint = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };
        return paint.GetFillPath(Curve.Open((x, y), (tipX, tipY)))!;
    }
}
