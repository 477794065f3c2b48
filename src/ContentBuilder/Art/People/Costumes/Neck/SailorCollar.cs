/*
 * Draws a sailor collar whose width follows the shoulders of the build: two pointed flaps with a
 * bow in front, one square panel behind. Front and Back each lay the cloth first and the stripe
 * over it.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Square at the back, pointed in front, with a white stripe and a red bow.</summary>
public sealed record SailorCollar(Material Cloth) : IGarment
{
    private static readonly Ink Stripe = "#FDFBF6";

    public void Cut(Pattern pattern, Build build)
    {
        pattern.Add("collar", View.Front, b => Front(b, build.Shoulder - 4));
        pattern.Add("collar", View.Back, b => Back(b, build.Shoulder - 2));
    }

    private void Front(Brush b, float w)
    {
        const float x = -11;
        b.Solid(Cloth, Curve.Closed(Corner(-25, -168), (-w, -146), Corner(-w + 2, -116), Corner(x - 3, -92), Corner(x - 2, -108)), 3, 5);
        b.Solid(Cloth, Curve.Closed(Corner(27, -168), (w + 2, -146), Corner(w, -114), Corner(x + 4, -92), Corner(x + 2, -108)), 3, 5);
        // The stripes follow the lower edges from a little inside them and stop at y = -101, short
        // of the points.
        b.Line(Curve.Open(Corner(-w + 6, -122), Corner(x - 2, -101)), Stripe, 3.4f);
        b.Line(Curve.Open(Corner(w - 4, -120), Corner(x + 3, -101)), Stripe, 3.4f);
        // Comes last, at the height of the two points, to cover where the flaps meet.
        Bow.Draw(b, "#D9583F", x, -92, 0.8f, tails: false);
    }

    private void Back(Brush b, float w)
    {
        b.Solid(Cloth, Curve.Closed(Corner(-27, -168), (-w, -150), Corner(-w, -88), (0, -82), Corner(w, -88), (w, -150), Corner(27, -168)),
            3.2f, 7);
        // Keeps 8 units inside the cloth on three sides, so it moves with w; with w = 60 the
        // stripe stands at -52 and 52.
        b.Line(Curve.Open(Corner(-w + 8, -140), Corner(-w + 8, -96), Corner(w - 8, -96), Corner(w - 8, -140)), Stripe, 3.4f);
    }
}
