using System.Numerics;

namespace Marrowby.Figures;

/// <summary>
/// How an arm or a leg is folded: the direction of its upper part, the turns at the middle joint (elbow, knee) and at the end
/// joint (wrist, ankle), in degrees, and how much of their length both parts show.
/// </summary>
public readonly record struct Fold(float Turn, float Middle, float End, float UpperLength, float LowerLength);

/// <summary>An arm or a leg with three joints. It hangs down from the origin.</summary>
public sealed record Limb(float Middle, float End, float Reach)
{
    public static readonly Limb Arm = new(50, 88, 104), Leg = new(60, 118, 118);

    /// <summary>
    /// A limb shortens by a share of its length before the joint bends visibly, and stretches a little to reach its goal.
    /// </summary>
    private const float Slack = 0.1f, Stretch = 1.07f;

    /// <summary>
    /// Folds the limb so that its end comes as near to a point as it can. The joint leaves the straight way towards a side.
    /// </summary>
    public (Fold Fold, Vector2 End) To(Vector2 goal, Vector2 side)
    {
        float pull = Math.Clamp(goal.Length() / Reach, 1, Stretch), upper = Middle * pull, lower = (Reach - Middle) * pull;
        float far = Math.Clamp(goal.Length(), MathF.Abs(upper - lower) + 14, upper + lower);
        var way = goal.LengthSquared() < 1 ? Vector2.UnitY : Vector2.Normalize(goal);
        var across = new Vector2(-way.Y, way.X);
        float along = (far * far + upper * upper - lower * lower) / (2 * far);
        float aside = MathF.Sqrt(Math.Max(0, upper * upper - along * along));
        float bend = Math.Clamp((1 - far / Reach) / Slack, 0, 1);
        aside *= Math.Clamp(3 * Vector2.Dot(across, side), -1, 1) * bend;
        Vector2 joint = way * along + across * aside, end = way * far;
        float turn = Down(joint), then = Down(end - joint);
        return (new(turn, Shortest(then - turn), 0, joint.Length() / Middle, (end - joint).Length() / (Reach - Middle)), end);
    }

    /// <summary>The degrees by which something that hangs down is turned.</summary>
    private static float Down(Vector2 to) => MathF.Atan2(-to.X, to.Y) * 180 / MathF.PI;

    public static float Shortest(float degrees) => (degrees % 360 + 540) % 360 - 180;
}
