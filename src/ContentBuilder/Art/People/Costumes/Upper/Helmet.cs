/*
 * Draws a helmet on the "hood" pieces. The front view needs two layers, an inner plate on 'B' and
 * a shell with a face opening on 'F', while the back view is a single closed shell.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A helmet with its visor up. It is a hood to the renderer, which therefore hides the hair.</summary>
public sealed record Helmet(Material Plate, Material Trim) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        pattern.Add("hood", View.Front, 'B', b => b.Solid(Plate,
            Curve.Closed((0, -204), (80, -180), (112, -110), (98, -20), (0, 12), (-94, -20), (-106, -110), (-78, -180))));
        pattern.Add("hood", View.Front, 'F', b =>
        {
            var face = Curve.Closed(Corner(-96, -112), (-10, -124), Corner(82, -112), (88, -66), (66, -14), (20, -2), (-18, 12), (-70, -8),
                (-96, -50));
            var shell = Curve.Closed((8, -230), (82, -204), (118, -140), (116, -60), (92, -4), (22, 18), (-58, 12), (-104, -36),
                (-112, -110), (-88, -178), (-38, -218));
            // Drawing outside the face path leaves a hole in the shell through which lower layers
            // stay visible.
            b.Outside(face, () => b.Solid(Plate, shell, 3.6f, 14));
            b.Line(face, Plate.Line, 4);
            // The raised visor follows the shell and covers the upper edge of the opening.
            b.Solid(Plate, Curve.Closed(Corner(-120, -118), (-114, -158), (-20, -182), (94, -160), Corner(112, -112), (60, -128),
                (-14, -136), (-84, -126)), 3.6f, 9);
            for (int i = 0; i < 4; i++)
            {
                // The two middle slits sit 9 higher, at -155 instead of -146, to follow the arch
                // of the visor.
                b.Line(Curve.Open((-84 + i * 42, -146 - (i is 1 or 2 ? 9 : 0)),
                    (-62 + i * 42, -149 - (i is 1 or 2 ? 9 : 0))), Plate.Line, 6);
            }

            // The pivot is drawn last, over the visor's end, and only on the right side of the
            // front view.
            b.Solid(Trim, Curve.Oval(104, -112, 10, 10), 3, 4);
        });
        pattern.Add("hood", View.Back, 'B', b =>
        {
            b.Solid(Plate, Curve.Closed((-8, -230), (62, -212), (110, -150), (114, -70), (88, -8), (0, 14), (-88, -8), (-114, -70),
                (-110, -150), (-70, -206)), 3.6f, 15);
            b.Line(Curve.Open((-4, -228), (8, -130), (4, 12)), Plate.Line.Thin(0.6f), 3.4f);
            b.Pen(Plate.Light, 10, (-74, -156), (-84, -110), (-80, -66));
            b.Solid(Trim, Stroke.Along(Curve.Open((-98, -14), (0, 6), (98, -14)), _ => 13), 3.2f, 4);
        });
    }
}
