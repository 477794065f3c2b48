/*
 * Draws a standing lace fan for both views and adds two small collar flaps to the front. Fan
 * computes one set of angles and uses it for scallops, wires and pearls, so the three stay
 * aligned.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Lace on wires that stands up behind the head, a pearl on every point.</summary>
public sealed record FanCollar(Material Lace, Material Pearls) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("collar", view, Fan);
        }

        pattern.Add("collar", View.Front, b =>
        {
            b.Solid(Lace, Curve.Closed(Corner(-30, -164), (-38, -148), Corner(-11, -124), Corner(-11, -140)), 3, 4);
            b.Solid(Lace, Curve.Closed(Corner(31, -164), (36, -146), Corner(-11, -124), Corner(-11, -140)), 3, 4);
        });
    }

    private void Fan(Brush b)
    {
        // Spreads 13 angles from 1.13 to -0.13 of a half turn; the middle one, i = 6, is 0.5 and
        // points straight up. The array is kept because the angles are walked twice.
        var points = Enumerable.Range(0, 13).Select(i => MathF.PI * (1.13f - 1.26f * i / 12)).ToArray();
        var scallops = points.Select(turn => Curve.Oval(2 + 140 * MathF.Cos(turn), -196 - 112 * MathF.Sin(turn), 25, 23));
        var sheet = Curve.Closed((-128, -176), (-128, -250), (0, -312), (132, -250), (132, -176), Corner(34, -140), Corner(-32, -142));
        // Joining sheet and scallops first gives one outline around the whole fan, with no lines
        // where they overlap.
        b.Solid(Lace, Curve.Union([sheet, .. scallops]), 3.6f, 10);
        foreach (float turn in points)
        {
            b.Line(Curve.Open((2, -164), (2 + 134 * MathF.Cos(turn), -196 - 108 * MathF.Sin(turn))), Lace.Shade, 4);
            // Drawn after its wire and slightly farther out, so the pearl covers the wire's end.
            b.Solid(Pearls, Curve.Oval(2 + 142 * MathF.Cos(turn), -196 - 113 * MathF.Sin(turn), 6, 6), 2.4f, 3);
        }
    }
}
