/*
 * Draws two fluttering scarf ends on the animated "body" piece of both views. Cut registers the
 * frames, and End draws one end for a given height and moment.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>The ends of a scarf that is always in the wind.</summary>
public sealed record Streamers(Material Cloth) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddFrames("body", view, null, 6, 110, (b, t) => b.Mirrored(view == View.Back, () =>
            {
                End(b, -124, t);
                // Because time only enters through sine and cosine of a full turn, 0.35 shifts
                // this end's phase and both ends still repeat when t grows by 1.
                End(b, -138, t + 0.35f);
            }));
        }
    }

    private void End(Brush b, float y, float time)
    {
        float a = 9 * MathF.Sin(time * MathF.Tau), c = 9 * MathF.Cos(time * MathF.Tau);
        b.Solid(Cloth, Curve.Closed(Corner(14, y - 10), (60, y - 14 + a), (106, y - 6 - a), Corner(150, y - 14 + c),
            Corner(158, y + 16 + c), (104, y + 22 - a), (58, y + 12 + a), Corner(12, y + 14)), 3.4f, 7);
        b.Line(Curve.Open((140, y - 10 + c * 0.9f), (146, y + 18 + c * 0.9f)), Cloth.Light, 6);
    }
}
