/*
 * Draws one of seven small neck pieces, chosen by Kind, in a single cloth. Cut always registers
 * the front and leaves out the back for pearls. Front has a separate drawing for each kind, while
 * Back shares one band and adds to it only for the kerchief. Within a case, later shapes lie over
 * earlier ones, so their order decides what looks tied or tucked.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

public enum NeckCut { Collar, Kerchief, Bow, Ruffle, Bands, Scarf, Pearls }

/// <summary>Small things around the neck, below the chin.</summary>
public sealed record Neckwear(NeckCut Kind, Material Cloth) : IGarment
{
    /// <summary>
    /// The middle of the neck in the front view, left of zero; Back does not use it and places its
    /// shapes around its own numbers.
    /// </summary>
    private const float X = -11;

    public void Cut(Pattern pattern, Build build)
    {
        pattern.Add("collar", View.Front, Front);
        if (Kind != NeckCut.Pearls)
        {
            pattern.Add("collar", View.Back, Back);
        }
    }

    private void Front(Brush b)
    {
        // There is no default case: a new kind without its own case would leave the front empty,
        // while Back would still draw its band.
        switch (Kind)
        {
            case NeckCut.Collar:
                b.Solid(Cloth, Curve.Closed(Corner(-24, -168), (-36, -152), Corner(-38, -138), Corner(X, -140), Corner(X, -152)), 3, 4);
                b.Solid(Cloth, Curve.Closed(Corner(26, -168), (34, -152), Corner(26, -134), Corner(X, -140), Corner(X, -152)), 3, 4);
                break;
            case NeckCut.Kerchief:
                b.Solid(Cloth, Curve.Closed(Corner(X - 2, -140), (-16, -122), Corner(-27, -106), Corner(-8, -112)), 3, 4);
                b.Solid(Cloth, Curve.Closed(Corner(X, -140), (4, -124), Corner(10, -106), Corner(-6, -112)), 3, 4);
                // The band goes over the tops of the two ends, and the knot after it covers the
                // place where all three meet.
                b.Solid(Cloth, Curve.Closed((-32, -166), (-34, -152), (X, -132), (32, -150), (31, -166), (0, -158)), 3.2f, 6);
                b.Solid(Cloth, Curve.Oval(X, -137, 9, 8), 3, 4);
                break;
            case NeckCut.Bow:
                Bow.Draw(b, Cloth, X, -144, 1, tails: false);
                break;
            case NeckCut.Ruffle:
                // Three tiers, each 15 lower than the last and a little narrower: the widest
                // points go from X - 17 and X + 14 to X - 15 and X + 12.
                for (int i = 0; i < 3; i++)
                {
                    b.Solid(Cloth, Curve.Closed((X - 8 + i * 2, -152 + i * 15), (X - 17 + i, -136 + i * 15), (X - 6, -130 + i * 15),
                        (X + 5, -133 + i * 15), (X + 14 - i, -138 + i * 15), (X + 9 - i, -152 + i * 15)), 2.6f, 4);
                }

                // Drawn after the tiers to hide the top edge of the first one.
                b.Solid(Cloth, Curve.Closed((-26, -170), (-28, -154), (X, -144), (28, -152), (27, -170), (0, -160)), 3, 5);
                break;
            case NeckCut.Bands:
                b.Solid(Cloth, Curve.Closed((-27, -168), (-30, -154), (X, -143), (31, -153), (28, -168), (0, -158)), 3, 5);
                b.Solid(Cloth, Stuff.Poly((X - 13, -146), (X - 2, -145), (X - 5, -108), (X - 20, -110)), 3, 4);
                b.Solid(Cloth, Stuff.Poly((X + 1, -145), (X + 12, -146), (X + 19, -110), (X + 5, -108)), 3, 4);
                break;
            case NeckCut.Scarf:
                // The hanging end precedes the loop so that it seems to come out from under it.
                var end = Curve.Closed(Corner(8, -146), (18, -116), Corner(14, -84), Corner(34, -82), (38, -116), Corner(28, -148));
                b.Solid(Cloth, end, 3.2f, 6);
                b.Solid(Cloth, Curve.Closed((-40, -166), (-44, -146), (X, -130), (42, -144), (40, -166), (0, -156)), 3.4f, 8);
                b.Pen(Cloth.Shade, 6, (-34, -150), (X, -140), (34, -150));
                break;
            case NeckCut.Pearls:
                for (int i = 0; i < 9; i++)
                {
                    // The pearls hang in half a sine wave: y is -154 at both ends and -134 at i =
                    // 4. The divisor must stay a float, as whole-number division would give 0 for
                    // every pearl but the last.
                    b.Solid(Cloth, Curve.Oval(-30 + i * 7.4f, -154 + 20 * MathF.Sin(i / 8f * MathF.PI), 5, 5), 2.4f, 3);
                }

                break;
        }
    }

    private void Back(Brush b)
    {
        b.Solid(Cloth, Curve.Closed((-28, -168), (-34, -154), (0, -144), (34, -154), (28, -168)), 3.2f, 6);
        if (Kind == NeckCut.Kerchief)
        {
            b.Solid(Cloth, Curve.Closed(Corner(-32, -154), (8, -142), Corner(32, -154), Corner(8, -112)), 3.2f, 6);
        }
    }
}
