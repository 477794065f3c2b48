/*
 * Draws puffed breeches from three pieces per view: a striped puff with a cuff for each leg, and a
 * centre piece over the hips. Cut gives the pattern a drawing callback for each piece, and only
 * the centre piece depends on the build.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Short, round and striped like a pumpkin.</summary>
public sealed record Breeches(Material Cloth, Material Stripes) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            foreach (char side in "LR")
            {
                pattern.Add("btms", view, side, b =>
                {
                    // Pushes the puff away from the other leg: at y = 18 the left one spans -40 to
                    // 16, the right one -16 to 40.
                    float outward = side == 'L' ? -1 : 1;
                    var puff = Curve.Closed((-24, -14), (outward * 12 - 28, 18), (outward * 8 - 24, 46), (0, 55), (outward * 8 + 24, 46),
                        (outward * 12 + 28, 18), (24, -14));
                    b.Solid(Cloth, puff, 3.6f, 11);
                    b.Inside(puff, () =>
                    {
                        // Stripes bulge with the puff and run from y = -16 to 56, a little beyond
                        // it at both ends, so the clip trims them to its edge.
                        foreach (float at in new[] { -0.8f, -0.05f, 0.7f })
                        {
                            b.Fill(Curve.Closed((at * 16 - 3, -16), (outward * 10 + at * 28 - 6, 22), (at * 18 - 3, 56), (at * 18 + 3, 56),
                                (outward * 10 + at * 28 + 6, 22), (at * 16 + 3, -16)), Stripes.Base);
                        }
                    });
                    b.Patch(Stripes, Stroke.Part(Leg.Way, 0.38f, 0.46f, _ => 44, _ => 0), 3);
                });
            }

            pattern.Add("btms", view, 'C', b =>
            {
                float w = build.Waist + 3;
                b.Solid(Cloth, Curve.Closed(Corner(-w, -44), (0, -36), Corner(w, -44), (w + 6, -8), Corner(w, 12), (0, 16), Corner(-w, 10),
                    (-w - 6, -8)), 3.6f, 8, sink: 0);
            });
        }
    }
}
