/*
 * Draws a cape as a large sheet on the "tops" piece, a collar over it and, if wanted, covers for
 * the upper arms. Shoulder width and Hem shape the sheet. Fur changes more than colour: it trims
 * the sheet, turns the collar into spotted ermine, adds a collar at the back and swaps the bow for
 * a round clasp. Draw serves the sheets of both views, and Spots serves both fur collars.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A cape over both shoulders. With fur it is a mantle for a state occasion.</summary>
public sealed record Cape(Material Cloth, Material Clasp, float Hem = 72) : IGarment
{
    private static readonly Material Ermine = "#FDFBF6";

    public bool Fur { get; init; }

    /// <summary>Whether it lies over the upper arms; not for someone whose arms come out before a long beard.</summary>
    public bool CoversArms { get; init; } = true;

    public void Cut(Pattern pattern, Build build)
    {
        // The cape widens with its length: a Hem of 72 gives a flare of 36 at the lower corners
        // and, through the factor 0.4, 14.4 of it at the height of the arms in front.
        float s = build.Shoulder, flare = Hem * 0.5f;
        pattern.Add("tops", View.Front, 'B', b => Draw(b, Curve.Closed(Corner(-s, -150), (-s - 20 - flare * 0.4f, -40),
            Corner(-s - flare, Hem), (0, Hem + 14),
            Corner(s + flare + 4, Hem), (s + 22 + flare * 0.4f, -40), Corner(s, -150))));
        pattern.Add("tops", View.Back, 'B', b =>
        {
            Draw(b, Curve.Closed(Corner(-s + 4, -160), (-s - 14 - flare * 0.3f, -50), Corner(-s - flare + 4, Hem), (-30, Hem + 12),
                (10, Hem + 6), Corner(s + flare, Hem),
                (s + 16 + flare * 0.3f, -50), Corner(s, -160)));
            foreach (float x in new[] { -40f, -6, 32 })
            {
                // Each fold fans out on its way down, from 0.7 to 1.2 times x: the first goes from
                // -28 over -40 to -48. It ends 22 above the hem.
                b.Pen(Cloth.Shade, 9, (x * 0.7f, -90), (x, 0), (x * 1.2f, Hem - 22));
            }
        });
        pattern.Add("collar", View.Front, b => Front(b, s));
        if (Fur)
        {
            pattern.Add("collar", View.Back, b => Spots(b,
                Curve.Closed((-28, -172), (-s - 8, -150), (-s - 12, -106), (0, -88), (s + 12, -106), (s + 8, -150), (28, -172))));
        }

        if (CoversArms)
        {
            // The covers take the same cloth as the collar, so Fur has to be checked here as well.
            Wrap.OverShoulders(pattern, Fur ? Ermine : Cloth, Fur ? Ermine.Shade : Cloth.Shade, spots: Fur);
        }
    }

    private void Draw(Brush b, SKPath cape)
    {
        b.Solid(Cloth, cape, 3.6f, 13);
        if (!Fur)
        {
            return;
        }

        b.Inside(cape, () =>
        {
            b.Line(cape, Ermine.Line.Thin(0.7f), 46);
            // Lies over the wider line and leaves 2.5 of it showing as a dark rim. The clip keeps
            // only the inner half of both, so the fur band is about 20 wide.
            b.Line(cape, Ermine.Base, 41);
            using var measure = new SKPathMeasure(cape);
            for (float at = 10; at < measure.Length; at += 31)
            {
                measure.GetPositionAndTangent(at, out var p, out var way);
                b.Fill(Curve.Oval(p.X - way.Y * 9, p.Y + way.X * 9, 3, 7, MathF.Atan2(way.Y, way.X) * 57.3f), "#4A2C38");
            }
        });
    }

    private void Front(Brush b, float s)
    {
        var far = Curve.Closed((-24, -168), (-s - 4, -146), (-s - 14, -96), Corner(-s - 8, -66), (-40, -76), Corner(-14, -142));
        var near = Curve.Closed((28, -168), (s + 4, -146), (s + 16, -96), Corner(s + 8, -62), (24, -76), Corner(-8, -142));
        if (Fur)
        {
            // Joining the halves first gives the fur one outline and one unbroken grid of spots.
            Spots(b, Curve.Union(far, near));
            b.Solid(Clasp, Curve.Oval(-11, -140, 13, 12), 3.2f, 5);
            return;
        }

        b.Solid(Cloth, far, 3.6f, 8);
        b.Solid(Cloth, near, 3.6f, 8);
        // Ties over the place where the two halves overlap, so it has to follow them.
        Bow.Draw(b, Clasp, -11, -142, 1, tails: false);
    }

    private static void Spots(Brush b, SKPath fur)
    {
        b.Solid(Ermine, fur, 3.6f, 9);
        b.Inside(fur, () =>
        {
            int row = 0;
            for (int y = -142; y < -60; y += 19, row++)
            {
                // Odd rows start 13 further right, half the distance of 26 between spots, which
                // staggers them. The grid is fixed and the clip trims it to whatever fur shape is
                // passed in.
                for (int x = -70 + row % 2 * 13; x < 80; x += 26)
                {
                    b.Fill(Curve.Oval(x, y, 3, 6), "#4A2C38");
                }
            }
        });
    }
}
