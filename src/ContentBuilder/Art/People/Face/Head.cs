/*
 * Paints the bare head for the front and back views, without eyes, brows, mouth or hair. Cut
 * registers both views; Front lays down the ear, the skin, the optional marks and the nose in that
 * order, and each layer covers those before it. Outline gives the contour of the front view,
 * shaped by Cheeks, Jaw and Chin.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>
/// Each value needs a case in DrawNose; one without it leaves the face with no nose.
/// </summary>
public enum Nose { Button, Snub, Pointed, Long, Potato }

/// <summary>The bare head. The origin is the neck joint; the chin lies just below it.</summary>
public sealed record Head(float Cheeks = 0, float Jaw = 0, float Chin = 0, Nose Nose = Nose.Button)
{
    /// <summary>
    /// Shared by its users, so copy it before transforming it, as Moved and Mirrored do. It is
    /// built before Blush gets its value, so Outline must not come to depend on that field.
    /// </summary>
    public static readonly SKPath Plain = new Head().Outline();

    private static readonly Ink Blush = "#F2788A";

    public bool Freckles { get; init; }
    public bool Wrinkles { get; init; }
    public bool BeautySpot { get; init; }

    /// <summary>A sticking plaster on the forehead.</summary>
    public bool Plaster { get; init; }

    /// <summary>
    /// Jaw widens both sides, while Cheeks pushes out the far side only, since the face is turned
    /// that way. Chin lowers a single knot: 4 moves it from y 8 to 12.
    /// </summary>
    public SKPath Outline() => Curve.Closed(
        (2, -190), (64, -174), (96, -126), (98, -80), (90 + Jaw, -40), (56 + Jaw, -8),
        (-18, 8 + Chin), (-60 - Jaw, -8), (-92 - Cheeks, -38), (-95, -66), (-91, -94), (-93, -124), (-60, -174));

    public void Cut(Pattern pattern)
    {
        pattern.Add("head", View.Front, Front);
        if (Wrinkles)
        {
            // The same head without its wrinkles, added as a shape only where there are wrinkles
            // to remove; the other marks stay.
            pattern.AddShape("head", PartKey.Young, View.Front, null, (this with { Wrinkles = false }).Front);
        }

        pattern.Add("head", View.Back, Back);
    }

    private void Front(Brush b)
    {
        var skin = Material.Skin;
        var outline = Outline();
        // The ear goes first, because the head's outline and fill must cover its inner part: it
        // spans x 84 to 117 and the head ends near 98.
        b.Solid(skin, Curve.Closed((88, -92), (103, -102), (117, -88), (114, -64), (98, -50), (84, -58)), 3.4f, 5);
        b.Pen(skin.Line.Thin(0.8f), 3, (100, -86), (109, -86), (107, -70), (100, -64));
        b.Outline(skin, outline, 3.4f);
        b.Fill(outline, skin.Base);
        b.Inside(outline, () =>
        {
            // Fills all but a copy moved to the upper left, and the clip leaves a crescent of
            // shade at the lower right.
            b.Fill(Form.Around(outline.Moved(-12, -11)), skin.Shade.Thin(0.8f), 6);
            b.Glow(-70, -30, 24, 16, Blush.Thin(0.5f));
            b.Glow(48, -28, 28, 18, Blush.Thin(0.5f));
        });
        if (Freckles)
        {
            DrawFreckles(b);
        }

        if (Wrinkles)
        {
            DrawWrinkles(b);
        }

        DrawNose(b);
        if (BeautySpot)
        {
            b.Fill(Curve.Oval(6, -20, 3.6f, 3.6f), "#4A2C38");
        }

        if (Plaster)
        {
            DrawPlaster(b);
        }
    }

    private static void DrawPlaster(Brush b)
    {
        // Two strips cross on the near cheek. Their turning point (56, -36) is the middle of the
        // strip, so each turns in place.
        foreach (int turn in new[] { -38, 44 })
        {
            b.Turned(56, -36, turn, () => b.Patch("#F3D2A6", Curve.Closed((40, -41), (56, -42), (72, -41), (74, -36), (72, -31), (56, -30),
                (40, -31), (38, -36)), 2));
        }
    }

    /// <summary>The face looks away to the right; only the near cheek and ear peep out beside the hair.</summary>
    private static void Back(Brush b)
    {
        var skin = Material.Skin;
        // This contour is fixed and ignores Cheeks, Jaw and Chin. The ear comes after it here, so
        // the whole ear lies on top of the head.
        b.Solid(skin, Curve.Closed((0, -190), (64, -174), (96, -126), (98, -80), (84, -38), (46, -12), (0, -6), (-46, -12), (-84, -38),
            (-98, -80), (-96, -126), (-62, -174)), 3.4f);
        b.Solid(skin, Curve.Closed((72, -92), (86, -102), (99, -88), (97, -64), (82, -50), (70, -58)), 3, 5);
    }

    private static void DrawFreckles(Brush b)
    {
        // Three lie on the far cheek and four on the near one, with the nose left clear between
        // them.
        foreach (var (x, y) in new[] { (-78, -38), (-68, -32), (-64, -41), (34, -38), (45, -32), (55, -39), (48, -44) })
        {
            b.Fill(Curve.Oval(x, y, 2.4f, 2), Material.Skin.Line.Thin(0.55f));
        }
    }

    private static void DrawWrinkles(Brush b)
    {
        var line = Material.Skin.Line.Thin(0.5f);
        // Two lines fan out beside the near eye, two run down on either side of the nose, and the
        // last crosses the forehead.
        b.Pen(line, 2.6f, (62, -66), (70, -70), (80, -70));
        b.Pen(line, 2.6f, (62, -58), (70, -58), (78, -55));
        b.Pen(line, 3, (-56, -38), (-60, -30), (-58, -22));
        b.Pen(line, 3, (6, -38), (12, -29), (11, -20));
        b.Pen(line, 2.6f, (-58, -128), (-20, -132), (26, -129));
    }

    private void DrawNose(Brush b)
    {
        var skin = Material.Skin;
        var line = skin.Line.Thin(0.9f);
        switch (Nose)
        {
            case Nose.Button:
                b.Glow(-31, -44, 12, 9, Blush.Thin(0.45f));
                b.Pen(line, 3.4f, (-39, -45), (-36, -39), (-28, -38), (-23, -42));
                b.Fill(Curve.Oval(-35, -49, 4, 3, -20), skin.Light);
                break;
            case Nose.Snub:
                b.Pen(line, 3.4f, (-40, -44), (-32, -40), (-24, -43));
                b.Fill(Curve.Oval(-34, -49, 4, 3, -20), skin.Light);
                break;
            // The single corner at (-42, -40) makes the tip sharp; the other noses are smooth
            // throughout.
            case Nose.Pointed:
                b.Pen(line, 3.4f, (-33, -58), (-41, -44), Corner(-42, -40), (-30, -38));
                break;
            case Nose.Long:
                b.Pen(line, 3.6f, (-30, -68), (-41, -46), (-40, -36), (-26, -37));
                b.Glow(-34, -40, 10, 8, Blush.Thin(0.4f));
                break;
            case Nose.Potato:
                var bulb = Curve.Oval(-33, -43, 14, 11, -6);
                // The fill hides whatever skin detail lies beneath, then a moved copy shades the
                // lower right edge as on the head itself.
                b.Fill(bulb, skin.Base);
                b.Inside(bulb, () => b.Fill(Form.Around(bulb.Moved(-4, -5)), skin.Shade, 1.5f));
                b.Glow(-33, -41, 14, 11, Blush.Thin(0.5f));
                b.Pen(line, 3.4f, (-45, -48), (-46, -38), (-33, -32), (-20, -38), (-20, -46));
                b.Fill(Curve.Oval(-37, -48, 4, 3, -20), skin.Light);
                break;
        }
    }
}
