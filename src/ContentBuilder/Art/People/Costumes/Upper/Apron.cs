/*
 * Draws a work apron in both views and, when IsFrilled is set, shoulder frills and two large bows.
 * The front is straps, bib, skirt and pocket in one drawing; the back is only the bands and a bow,
 * since the cloth does not reach round. Widths come from the waist of the build, and Hem sets how
 * far down the front goes.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A work apron with a bib, tied at the back.</summary>
public sealed record Apron(Material Cloth, float Hem = 66) : IGarment
{
    /// <summary>Frills on the shoulders and a bow that arrives before its wearer.</summary>
    public bool IsFrilled { get; init; }

    public void Cut(Pattern pattern, Build build)
    {
        if (IsFrilled)
        {
            CutFrills(pattern, build);
        }

        pattern.Add("tops", View.Front, 'C', b =>
        {
            float x = Build.MiddleX(View.Front, -60), w = build.Waist;
            // The straps come before the bib, whose top edge then covers their lower ends.
            b.Pen(Cloth.Line, 9, (x - 22, -104), (-26, -132), (-24, -160));
            b.Pen(Cloth.Line, 9, (x + 24, -104), (24, -132), (26, -160));
            // Hem is a height on the y axis, so a larger value makes a longer apron. With 66 the
            // lower edge passes through 66, 74 and 64, which gives it a slight sag.
            b.Solid(Cloth, Curve.Closed(Corner(x - 25, -110), (x, -104), Corner(x + 27, -110), (x + 30, -70), Corner(w + 3, -42),
                (w + 8, 0), Corner(w + 4, Hem), (x, Hem + 8), Corner(-w - 4, Hem - 2), (-w - 8, 0), Corner(-w - 3, -44), (x - 28, -72)));
            b.Pen(Cloth.Shade, 6, (x + 4, Hem), (x + 3, 30), (x + 1, -4));
            b.Patch(Cloth, Curve.Closed(Corner(x - 20, -22), Corner(x + 26, -22), Corner(x + 25, 8), (x + 3, 14), Corner(x - 19, 8)));
            b.Line(Curve.Open((-w - 4, -42), (x, -34), (w + 4, -40)), Cloth.Line.Thin(0.7f), 3);
        });
        pattern.Add("tops", View.Back, 'C', b =>
        {
            float x = Build.MiddleX(View.Back, -60);
            // The bands are drawn longer than the back is wide, and the clip to the trunk trims
            // them to the body for any build.
            b.Inside(build.Trunk(View.Back, 4, 20), () =>
            {
                b.Patch(Cloth, Stroke.Along(Curve.Open((-64, -46), (x, -36), (64, -46)), _ => 10));
                b.Patch(Cloth, Stroke.Along(Curve.Open((-30, -170), (x, -90), (46, -42)), _ => 9));
                b.Patch(Cloth, Stroke.Along(Curve.Open((34, -170), (x, -90), (-44, -42)), _ => 9));
            });
            // Stays outside the clip so that its loops may reach past the trunk.
            Bow.Draw(b, Cloth, x, -38, 1);
        });
    }

    private void CutFrills(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            foreach (char side in "LR")
            {
                // Each pass of the loops has its own side and view, so the callback keeps the
                // right values even when it runs later.
                pattern.Add("tops", view, side, b =>
            {
                float outward = side == 'L' ? -1 : 1;
                // Four circles step outwards by 12 and drop ever faster, at y = -17, -14.4, -6.6
                // and 6.4, which follows the round of the shoulder.
                var frill = Enumerable.Range(0, 4).Select(i => Curve.Oval(outward * (-14 + i * 12), -17 + i * i * 2.6f, 12, 12));
                b.Solid(Cloth, Curve.Union([.. frill]), 3, 5);
            });
            }
        }

        pattern.Add("tops", View.Front, 'B', b => Bow.Draw(b, Cloth, 4, -34, 2.9f, tails: false));
        pattern.Add("skirt", View.Back, b => Bow.Draw(b, Cloth, Build.MiddleX(View.Back, -40), -36, 2.3f));
    }
}
