namespace Marrowby.Figures;

/// <summary>
/// The bones of a figure. L is the side away from the viewer, R the near side, in both views. Hands and feet are placed;
/// arms and legs follow them.
/// </summary>
public enum Bone
{
    Ground, Root, Hips, Skirt, Body, Head, Hair, ArmL, ArmR, HandL, HandR, LegL, LegR, FootL, FootR,
    RootFloat, HipFloat, BodyFloat, EmoEf00, EmoEf01, EmoEf02,
}

/// <summary>Where a bone hangs on its parent, and how far above its origin the point lies around which it turns.</summary>
public sealed record Joint(Bone Bone, Bone Parent, float X, float Y, float Pivot = 0);

public static class Skeleton
{
    public const float HipY = -146, AnkleY = -28;

    /// <summary>
    /// The bones that simply hang on another one, parents first. A standing adult measures about 500 units; the origin is the
    /// ground point, y points down.
    /// </summary>
    public static readonly IReadOnlyList<Joint> Joints =
    [
        new(Bone.RootFloat, Bone.Root, 0, 0),
        new(Bone.HipFloat, Bone.Hips, 0, 0),
        new(Bone.Skirt, Bone.Hips, 0, 0),
        new(Bone.Body, Bone.Hips, 0, 0),
        new(Bone.BodyFloat, Bone.Body, 0, 0),
        new(Bone.Head, Bone.Body, 0, -168),
        new(Bone.Hair, Bone.Head, 0, 0, Pivot: 190),
        new(Bone.EmoEf00, Bone.Head, -150, -215),
        new(Bone.EmoEf01, Bone.Head, 150, -215),
        new(Bone.EmoEf02, Bone.Head, 0, -240),
    ];
}
