/*
 * Adds the bare trunk, arms and legs to a pattern for both views, leaving the drawing to callbacks
 * that take a brush.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>The trunk, arms and legs under the clothes.</summary>
public static class BareBody
{
    public static void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("body", view, b => Trunk(b, build, view));
            // The build shapes the trunk and the strength of the arms; legs are the same for all
            // builds.
            foreach (char side in "LR")
            {
                pattern.AddHand("arm", view, side, (b, hand) => Arm.Draw(b, view, side, hand, build.Arms));
                pattern.Add("leg", view, side, b => Leg.Draw(b, view));
            }
        }
    }

    private static void Trunk(Brush b, Build build, View view)
    {
        var skin = Material.Skin;
        var neck = Curve.Closed((-19, -180), (-19, -150), (0, -140), (21, -150), (21, -180));
        b.Solid(skin, Curve.Union(neck, build.Trunk(view)));
        // Shade under the head, clipped to the neck so that it doesn't spill onto the shoulders.
        b.Inside(neck, () => b.Fill(Curve.Oval(4, -174, 46, 24), skin.Shade, 2));
    }
}
