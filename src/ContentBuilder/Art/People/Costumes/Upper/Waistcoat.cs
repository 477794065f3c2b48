/*
 * Paints a waistcoat without sleeves: the front has a pointed neck cut out of the trunk and a
 * buttoned middle line, the back a full trunk with a strap and buckle.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A waistcoat with an open neck.</summary>
public sealed record Waistcoat(Material Cloth, Material Buttons) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        pattern.Add("tops", View.Front, 'C', b =>
        {
            float x = Build.MiddleX(View.Front, -80);
            var neck = Curve.Closed(Corner(-34, -176), Corner(x, -74), Corner(30, -176));
            var vest = build.Trunk(View.Front, 4, 6).Op(neck, SKPathOp.Difference);
            b.Solid(Cloth, vest);
            b.Line(Build.Middle(View.Front, -74, 8), Cloth.Line.Thin(0.8f), 3);
            // Three buttons, at -60, -40 and -20, each built from rim, face and highlight. The
            // smaller ovals must come later, or the rim would cover them.
            for (int y = -60; y < 0; y += 20)
            {
                b.Fill(Curve.Oval(x - 8, y, 5, 5), Buttons.Line);
                b.Fill(Curve.Oval(x - 8.4f, y - 0.6f, 3.8f, 3.8f), Buttons.Base);
                b.Fill(Curve.Oval(x - 9.4f, y - 1.6f, 1.4f, 1.4f), Buttons.Light);
            }

            b.Line(Curve.Open((14, -34), (26, -31), (38, -34)), Cloth.Line.Thin(0.8f), 3);
        });
        pattern.Add("tops", View.Back, 'C', b =>
        {
            b.Solid(Cloth, build.Trunk(View.Back, 4, 6));
            b.Line(Build.Middle(View.Back, -150, 8), Cloth.Line.Thin(0.5f), 2.6f);
            b.Patch(Cloth, Curve.Closed(Corner(-12, -50), Corner(30, -50), Corner(30, -40), Corner(-12, -40)));
            // Reaches 3 beyond the strap above and below, so it stands out as a buckle.
            b.Patch(Buttons, Curve.Closed(Corner(4, -53), Corner(16, -53), Corner(16, -37), Corner(4, -37)), 2);
        });
    }
}
