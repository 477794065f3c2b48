using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>An arm with its hand, hanging straight down from the shoulder joint. The renderer bends it at the elbow.</summary>
public static class Arm
{
    public const float Elbow = 50, Wrist = 88;

    /// <summary>The inner side of the near arm, which lies on the trunk: its outline is thinner than at the outside.</summary>
    public static readonly SKPath Seam = Curve.Closed(Corner(-70, -16), Corner(-5, -16), Corner(-2, 46), Corner(-4, 78), Corner(-70, 78));

    /// <summary>The middle line from shoulder to wrist.</summary>
    public static readonly SKPath Way = Curve.Open((0, 0), (0, Elbow), (0, Wrist));

    public static void Draw(Brush b, View view, char side, Hand hand, float strength = 1)
    {
        var skin = Material.Skin;
        var palm = view == View.Front ? Hands.Shape(hand) : Hands.Shape(hand).Mirrored();
        var limb = Stroke.Along(Way, t => 32 - 4 * t + 32 * (strength - 1) * MathF.Sin((t * 0.8f + 0.2f) * MathF.PI));
        b.Solid(skin, Curve.Union(Curve.Oval(0, 0, 16 * strength, 17 * strength), limb, palm), 3.4f, 6, side == 'R' ? Seam : null);
        b.Mirrored(view == View.Back, () => Hands.Lines(b, skin, hand));
    }
}
