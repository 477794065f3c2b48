/*
 * Draws one stocking per leg and view as a tapering stretch of the leg's path, with optional rings
 * clipped to its outline.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Stockings up to the knee, plain or ringed.</summary>
public sealed record Stockings(Material Wool, Ink? Rings = null) : IGarment
{
    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            foreach (char side in "LR")
            {
                pattern.Add("btms", view, side, b =>
            {
                var leg = Stroke.Part(Leg.Way, 0.3f, 1, t => 43 - 10 * t, _ => 0);
                b.Solid(Wool, leg);
                // Without rings the stocking stays plain.
                if (Rings is not { } ring)
                {
                    return;
                }

                b.Inside(leg, () =>
                {
                    // Gives five rings, at y = 56, 72, 88, 104 and 120, each sagging by 4 in the
                    // middle.
                    for (int y = 56; y < 124; y += 16)
                    {
                        b.Line(Curve.Open((-26, y), (0, y + 4), (26, y)), ring, 7);
                    }
                });
            });
            }
        }
    }
}
