/*
 * Builds a tailcoat from separate pieces: two hanging flaps and two breast panels for the front, a
 * trunk and two tails for the back, and long sleeves from Sleeves.Cut. The outer edges follow the
 * shoulder and waist of the build, widened by 4 and 6, while the inner edges are fixed numbers.
 * Pieces overlap around the waist, so a height moved in one has to be checked against its
 * neighbour.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Cut away at the waist in front, two long tails behind.</summary>
public sealed record Tailcoat(Material Cloth, Material Lapels, Material Buttons) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        float s = build.Shoulder + 4, w = build.Waist + 6;
        pattern.Add("tops", View.Front, 'B', b =>
        {
            b.Solid(Cloth, Curve.Closed(Corner(-w, -40), (-w - 6, 20), Corner(-w + 8, 84), Corner(-8, 70), Corner(0, -20)), 3.6f, 10);
            b.Solid(Cloth, Curve.Closed(Corner(w, -40), (w + 10, 20), Corner(w + 4, 86), Corner(8, 72), Corner(0, -20)), 3.6f, 10);
        });
        pattern.Add("tops", View.Front, 'C', b =>
        {
            foreach (float side in new[] { -1f, 1f })
            {
                // The opening is 40 wide and centred on -8, not on 0, so the inner edge cannot be
                // mirrored by side as the outer one is.
                float edge = side < 0 ? -28 : 12;
                b.Solid(Cloth, Curve.Closed(Corner(side * 20, -165), (side * (s - 7), -152), (side * (s + 2), -116), (side * w, -58),
                    Corner(side * (w + 2), 4),
                    (side * (w - 10), -12), Corner(edge + side * 2, -34), (edge - side, -60), Corner(side < 0 ? -24 : 8, -112)));
                b.Patch(Lapels, Curve.Closed(Corner(side * 19, -167), Corner(side * 33 + (side < 0 ? -4 : 0), -132),
                    Corner(edge + side * 13, -124), Corner(edge + side, -62),
                    Corner(side < 0 ? -22 : 10, -126)));
                b.Patch(Buttons, Curve.Oval(edge + side * 12, -50, 4.4f, 4.4f), 2);
            }
        });
        pattern.Add("tops", View.Back, 'C', b => b.Solid(Cloth, build.Trunk(View.Back, 5, -6)));
        pattern.Add("skirt", View.Back, b =>
        {
            foreach (float side in new[] { -1f, 1f })
            {
                // Both tails share the inner top corner (3, -40) and start above the hem of -6
                // passed to the trunk, so they overlap it.
                b.Solid(Cloth, Curve.Closed(Corner(side * (w + 1), -46), (side * (w + 8), 6), (side * (w - 6), 60), Corner(side * 24, 92),
                    (side * 6, 40), Corner(3, -40)), 3.6f, 10);
            }

            foreach (int x in new[] { -16, 24 })
            {
                b.Patch(Buttons, Curve.Oval(x, -32, 5, 5), 2);
            }
        });
        // The lapel material doubles as the cuff.
        Sleeves.Cut(pattern, Sleeve.Long, Cloth, Lapels);
    }
}
