/*
 * Draws a sleeveless bodice on the trunk of the build, with a low neckline in both views and
 * crossed laces only in front.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A laced bodice over a blouse.</summary>
public sealed record Bodice(Material Cloth, Material Lace) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("tops", view, 'C', b =>
            {
                float x = Build.MiddleX(view, -80);
                // The shape starts at -180, well above the neckline, so that subtracting it opens
                // the top of the trunk. Its upper part shifts by half of x, which leans the
                // opening towards the middle of the body.
                var neck = Curve.Closed(Corner(-30 + x / 2, -180), (-29 + x / 2, -122), (x, -112), (29 + x / 2, -122),
                    Corner(30 + x / 2, -180));
                b.Solid(Cloth, build.Trunk(view, 3, -30).Op(neck, SKPathOp.Difference), 3.2f);
                if (view == View.Back)
                {
                    return;
                }

                b.Fill(Curve.Closed(Corner(x - 9, -112), Corner(x + 9, -112), Corner(x + 5, -30), Corner(x - 5, -30)), Lace.Base);
                // Makes five crosses, from y = -104 to -44; the last ends at -32, just above the
                // panel's lower edge.
                for (int y = -104; y < -40; y += 15)
                {
                    b.Line(Curve.Open((x - 9, y), (x + 9, y + 12)), Cloth.Line, 2.6f);
                    b.Line(Curve.Open((x + 9, y), (x - 9, y + 12)), Cloth.Line, 2.6f);
                }
            });
        }
    }
}
