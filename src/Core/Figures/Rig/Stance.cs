using System.Numerics;

namespace Marrowby.Figures;

/// <summary>The places of all bones of a posed figure, relative to its ground point.</summary>
public sealed class Stance
{
    private static readonly Vector2 ShoulderL = new(-44, -133), ShoulderR = new(48, -132), HipL = new(-21, -148), HipR = new(22, -144);

    /// <summary>The ground rises towards the back: what is ahead lies lower in the front view and higher in the back view.</summary>
    private const float Slope = 0.26f;

    /// <summary>An elbow further out than this stands clear of the trunk.</summary>
    private const float Flank = 60;

    private static readonly int Bones = Enum.GetValues<Bone>().Length;

    /// <summary>By bone.</summary>
    private readonly Matrix3x2[] places = new Matrix3x2[Bones];
    private readonly Fold[] folds = new Fold[Bones];
    private readonly bool[] freeElbows = new bool[Bones];
    private readonly Pose pose;
    private readonly Stature stature;

    /// <summary>The x direction the figure faces: left in the front view, right in the back view.</summary>
    private readonly float ahead;

    public Stance(Pose pose, Stature stature, bool back)
    {
        (this.pose, this.stature, ahead) = (pose, stature, back ? 1 : -1);
        places[(int)Bone.Ground] = Matrix3x2.CreateScale(stature.Scale);
        places[(int)Bone.Root] = Local(Bone.Root, 0, 0) * Matrix3x2.CreateScale(stature.Scale);
        PlaceHips();
        foreach (var joint in Skeleton.Joints)
        {
            places[(int)joint.Bone] = Local(joint.Bone, joint.X, joint.Y, joint.Pivot) * places[(int)joint.Parent];
        }

        PlaceArm(Bone.ArmL, Bone.HandL, ShoulderL);
        PlaceArm(Bone.ArmR, Bone.HandR, ShoulderR);
        PlaceLeg(Bone.LegL, Bone.FootL, HipL);
        PlaceLeg(Bone.LegR, Bone.FootR, HipR);
    }

    public Matrix3x2 this[Bone bone] => places[(int)bone];

    public Fold FoldOf(Bone limb) => folds[(int)limb];

    /// <summary>
    /// What is drawn of a limb in a slot, if anything. An arm before the chest passes the edge of the trunk at its elbow, so that
    /// only the forearm lies over it; a straight one lies over it as a whole.
    /// </summary>
    public LimbPart? PartOf(Slot slot) => slot.Part == LimbPart.Whole || freeElbows[(int)slot.Bone] ? slot.Part
        : slot.Part == LimbPart.Lower ? LimbPart.Whole : null;

    private Matrix3x2 Local(Bone bone, float x, float y, float pivot = 0)
    {
        var bend = pose[bone];
        var (scale, turn) = stature.At(bone);
        return Matrix3x2.CreateTranslation(0, pivot) * Matrix3x2.CreateScale(bend.ScaleX * scale.X, bend.ScaleY * scale.Y)
            * Turned((bend.Turn + turn) * ahead) * Matrix3x2.CreateTranslation(x + bend.Ahead * ahead, y - bend.Up - pivot);
    }

    /// <summary>Short legs carry the hips lower and let them move less.</summary>
    private void PlaceHips()
    {
        var bend = pose[Bone.Hips];
        places[(int)Bone.Hips] = Matrix3x2.CreateScale(bend.ScaleX, bend.ScaleY) * Turned(bend.Turn * ahead)
            * Matrix3x2.CreateTranslation(bend.Ahead * ahead * stature.Body, (Skeleton.HipY - bend.Up) * stature.Legs) * places[(int)Bone.Root];
    }

    private void PlaceArm(Bone arm, Bone hand, Vector2 shoulder)
    {
        var bend = pose[hand];
        float outward = arm == Bone.ArmL ? -1 : 1;
        float further = ahead > 0 ? bend.Ahead * Slope : 0;
        float aside = pose.HoldOf(hand) == Hold.Beside ? stature.Girth : 0;
        var goal = new Vector2(bend.Ahead * ahead + (bend.Out + aside) * outward, -bend.Up - aside * 0.6f - further) - shoulder;
        float akimbo = pose.HoldOf(hand) == Hold.Before ? 1 : Math.Clamp(Math.Max(bend.Elbow, (bend.Out - 64) / 30), 0, 1);
        var side = new Vector2(outward * akimbo - ahead * (1 - akimbo), 1);
        var (fold, end) = Limb.Arm.To(goal, side);
        folds[(int)arm] = fold;
        var elbow = shoulder + Vector2.Transform(new(0, Limb.Arm.Middle * fold.UpperLength), Turned(fold.Turn));
        if (MathF.Abs(elbow.X) > Flank)
        {
            freeElbows[(int)arm] = true;
        }

        places[(int)arm] = Turned(fold.Turn) * Matrix3x2.CreateTranslation(shoulder) * places[(int)Bone.Body];
        places[(int)hand] = Turned(bend.Turn * ahead) * Matrix3x2.CreateTranslation(shoulder + end) * places[(int)Bone.Body];
    }

    /// <summary>
    /// Legs reach from the hips to the feet, which keep their place on the ground while the hips move. The knees of someone who
    /// crouches point at the viewer as much as ahead, so they hardly show.
    /// </summary>
    private void PlaceLeg(Bone leg, Bone foot, Vector2 hip)
    {
        Bend bend = pose[foot], hips = pose[Bone.Hips];
        var sway = Turned(hips.Turn * ahead);
        var from = Vector2.Transform(hip with { Y = hip.Y - Skeleton.HipY }, sway)
            + new Vector2(hips.Ahead * ahead, Skeleton.HipY - hips.Up);
        float outward = leg == Bone.LegL ? -1 : 1;
        var goal = new Vector2(hip.X + bend.Ahead * ahead + bend.Out * outward,
            hip.Y - Skeleton.HipY + Skeleton.AnkleY - bend.Up - bend.Ahead * ahead * Slope) - from;
        float strides = Math.Clamp(0.15f + MathF.Max(MathF.Abs(bend.Ahead), bend.Up) / 30, 0, 1);
        var (fold, end) = Limb.Leg.To(goal, new(ahead * strides, 0));
        folds[(int)leg] = fold with { End = Limb.Shortest(bend.Turn * ahead - fold.Turn - fold.Middle) };
        var size = Matrix3x2.CreateScale(stature.Body, stature.Legs);
        places[(int)leg] = Turned(fold.Turn) * Matrix3x2.CreateTranslation(from) * size * places[(int)Bone.Root];
        places[(int)foot] = Turned(bend.Turn * ahead) * Matrix3x2.CreateTranslation(from + end) * size * places[(int)Bone.Root];
    }

    private static Matrix3x2 Turned(float degrees) => Matrix3x2.CreateRotation(degrees * MathF.PI / 180);
}
