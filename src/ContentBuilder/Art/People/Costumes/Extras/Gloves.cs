/*
 * Draws gloves or sleeve guards on both arms in both views, along Arm.Way from the fraction From
 * to its end at 1. A glove takes its outline from the hand that AddHand passes in, so its fingers
 * match; a sleeve guard needs no hand and is only a tube.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Gloves follow every shape of the hand. A length of 0.5 reaches up to the elbow.</summary>
public sealed record Gloves(Material Cloth, float From = 0.84f) : IGarment
{
    /// <summary>Only the tube: a clerk's sleeve guard.</summary>
    public bool IsSleeveOnly { get; init; }

    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            foreach (char side in "LR")
            {
                if (IsSleeveOnly)
                {
                    pattern.Add("tops", view, side, b => b.Solid(Cloth, Stroke.Part(Arm.Way, From, 1, _ => 43, _ => 0), 3.4f, 7));
                    continue;
                }

                pattern.AddHand("tops", view, side, (b, hand) =>
                {
                    var palm = Hands.Shape(hand, 1.2f);
                    var cuff = Stroke.Part(Arm.Way, From, 1, t => 35 - 3 * t, _ => 0);
                    // The union gives cuff and palm a single outline, without a seam at the wrist.
                    b.Solid(Cloth, Curve.Union(cuff, view == View.Front ? palm : palm.Mirrored()), 3.4f, 6);
                    b.Mirrored(view == View.Back, () => Hands.Lines(b, Cloth, hand));
                    b.Patch(Cloth, Stroke.Part(Arm.Way, From, From + 0.1f, _ => 36, _ => 0), 3);
                });
            }
        }
    }
}
