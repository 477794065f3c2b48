/*
 * Paints a sleeveless trunk for both views, with the neck opening cut out of the outline before
 * cloth and ring stripes go on.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A striped vest without sleeves, as worn by strongmen and bathers.</summary>
public sealed record Singlet(Material Cloth, Material Stripes) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("tops", view, 'C', b =>
            {
                // The neck shifts by four fifths of the body's middle at height -120, so a middle
                // of 10 gives x = 8.
                float x = Build.MiddleX(view, -120) * 0.8f;
                var neck = Curve.Closed(Corner(x - 27, -180), (x - 22, -128), (x, -112), (x + 22, -128), Corner(x + 27, -180));
                var vest = build.Trunk(view, 2, 6).Op(neck, SKPathOp.Difference);
                b.Solid(Cloth, vest);
                new Print(PrintKind.Rings, Stripes, 24).On(b, vest);
            });
        }
    }
}
