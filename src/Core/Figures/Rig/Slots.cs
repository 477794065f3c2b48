/*
 * Lists the pieces a figure is painted from in each view, the bone each one hangs on and the order
 * in which they cover one another. Going up a list, IsDrawn rules out the entries that don't suit
 * how the arm is held, and Stance.PartOf then tells how much of a limb is left to draw. A key can
 * therefore stand in a list several times, with the same offset each time, because the lookup by
 * key takes the first match.
 */
using System.Numerics;
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>
/// A place for a piece on a figure: the bone that carries it, and where the middle of its picture lies from there. The pieces
/// of arms and legs are bent by their <see cref="Limb"/>. An arm held before the chest covers the trunk in the front view and is
/// covered by it in the back view, an arm behind the back the other way round; so arms have several places in the order.
/// </summary>
public sealed record Slot(string Key, Bone Bone, float X = 0, float Y = 0, Hold When = Hold.Anywhere, LimbPart Part = LimbPart.Whole)
{
    /// <summary>
    /// Null for hands and feet too: their pieces are placed as they are, without a fold.
    /// </summary>
    public Limb? Limb => Bone switch { ArmL or ArmR => Limb.Arm, LegL or LegR => Limb.Leg, _ => null };

    /// <summary>
    /// An arm goes by the hold of its hand, since the pose bends hands and the arms follow. HoldOf
    /// gives a single flag, so one shared bit is enough: for a hand held Behind (4), a slot for
    /// Beside | Behind (5) is drawn and one for Before (2) is not.
    /// </summary>
    public bool IsDrawn(Pose pose) => When == Hold.Anywhere || (When & pose.HoldOf(Bone is ArmL or HandL ? HandL : HandR)) != 0;
}

/// <summary>
/// The slots of both views in drawing order, the lowest first. F and B are the front and the back of the person: a B piece lies
/// below the body in the front view and over it in the back view.
/// </summary>
public static class Slots
{
    /// <summary>
    /// Eyes and glasses share this height in both views, so they move together; negative is above
    /// the head's origin.
    /// </summary>
    private const float FaceY = -72;

    public static IReadOnlyList<Slot> Of(View view) => view == View.Front ? Front : Back;

    /// <summary>
    /// Needs the exact key of a slot: "m_0_eye_000_00_L" gives (-63, -72), while an unknown key, or
    /// a shaped one such as "m_0_armfist_000_00_R", gives (0, 0), just as a piece without an offset
    /// does.
    /// </summary>
    public static Vector2 MiddleOf(string key) => All.FirstOrDefault(slot => slot.Key == key) is { } slot ? new(slot.X, slot.Y) : default;

    /// <summary>
    /// The far arm is drawn whole below the trunk in every hold, and Before adds its forearm on
    /// top. The near arm is whole on top, except when Behind: then it lies below and only its upper
    /// part is repeated above. The item slots of a hand split the three holds without overlap, so a
    /// held thing shows once. Each item comes before the arm pieces of its own side, which keeps
    /// the hand over what it holds.
    /// </summary>
    public static readonly IReadOnlyList<Slot> Front =
    [
        new("b_0_shadow_000_00", Ground),
        new("m_0_anime_rfloat_B", RootFloat, 0, -250),
        new("m_0_hat_000_00_B", Head, 0, -100),
        new("m_0_hood_000_00_B", Head, 0, -60),
        new("m_0_hair_000_00_B", Hair, 0, -60),
        new("m_0_anime_bfloat_B", BodyFloat, 0, -80),
        new("m_0_tops_000_00_B", Body, 0, -40),
        new("m_0_anime_hfloat_B", HipFloat, 0, 0),
        new("m_0_skirt_000_00_B", Skirt, 0, 20),
        new("b_0_item_000_00_L", HandL, When: Hold.Beside | Hold.Behind),
        new("b_0_item_000_00_R", HandR, When: Hold.Behind),
        new("b_0_arm_000_00_R", ArmR, 0, 50, Hold.Behind),
        new("m_0_tops_000_00_R", ArmR, 0, 50, Hold.Behind),
        new("b_0_arm_000_00_L", ArmL, 0, 50),
        new("m_0_tops_000_00_L", ArmL, 0, 50),
        new("b_0_leg_000_00_L", LegL, 0, 70),
        new("m_0_btms_000_00_L", LegL, 0, 70),
        new("b_0_leg_000_00_R", LegR, 0, 70),
        new("m_0_btms_000_00_R", LegR, 0, 70),
        new("b_0_body_000_00", Body, 0, -80),
        new("m_0_btms_000_00_C", Body, 0, -20),
        new("m_0_tops_000_00_C", Body, 0, -80),
        new("m_0_skirt_000_00", Skirt, 0, 20),
        new("m_0_anime_body", Body, 0, -80),
        new("m_0_anime_hfloat_F", HipFloat, 0, 0),
        new("m_0_collar_000_00", Body, 0, -150),
        new("b_0_head_000_00", Head, 0, -90),
        new("m_0_mouth_000_00", Head, -26, -18),
        new("emo_mouth", Head, -26, -18),
        new("m_0_eye_000_00_L", Head, -63, FaceY),
        new("m_0_eye_000_00_R", Head, 25, FaceY),
        new("m_0_eyebrow_000_00", Head, -19, -112),
        new("emo_eye", Head, -19, -85),
        new("m_0_beard_000_00", Head, -20, 0),
        new("m_0_hair_000_00_F", Head, 0, -100),
        new("m_0_glass_000_00", Head, -19, FaceY),
        new("m_0_hat_000_00", Head, 0, -160),
        new("m_0_anime_hat", Head, 0, -262),
        new("m_0_hood_000_00_F", Head, 0, -90),
        new("b_0_item_000_00_L", HandL, When: Hold.Before),
        new("b_0_item_000_00_R", HandR, When: Hold.Before | Hold.Beside),
        new("b_0_arm_000_00_L", ArmL, 0, 50, Hold.Before, LimbPart.Lower),
        new("m_0_tops_000_00_L", ArmL, 0, 50, Hold.Before, LimbPart.Lower),
        new("b_0_arm_000_00_R", ArmR, 0, 50, Hold.Before | Hold.Beside),
        new("m_0_tops_000_00_R", ArmR, 0, 50, Hold.Before | Hold.Beside),
        new("b_0_arm_000_00_R", ArmR, 0, 50, Hold.Behind, LimbPart.Upper),
        new("m_0_tops_000_00_R", ArmR, 0, 50, Hold.Behind, LimbPart.Upper),
        new("m_0_anime_bfloat_F", BodyFloat, 0, -80),
        new("m_0_anime_rfloat_F", RootFloat, 0, -250),
        new("emo_ef_00", EmoEf00),
        new("emo_ef_01", EmoEf01),
        new("emo_ef_02", EmoEf02),
    ];

    /// <summary>
    /// Here Before and Behind change roles: a far arm held Behind gets its forearm again over the
    /// trunk, a near arm held Before its upper part. Eyes, brows and mouth have no slots. The
    /// shadow and the emo_ef pieces keep the keys they have in the front view.
    /// </summary>
    public static readonly IReadOnlyList<Slot> Back =
    [
        new("b_0_shadow_000_00", Ground),
        new("m_1_anime_rfloat_F", RootFloat, 0, -250),
        new("b_1_item_000_00_L", HandL, When: Hold.Before | Hold.Beside),
        new("b_1_item_000_00_R", HandR, When: Hold.Before),
        new("m_1_hat_000_00_B", Head, 0, -100),
        new("m_1_hair_000_00_F", Head, 0, -100),
        new("m_1_beard_000_00", Head, 0, 0),
        new("m_1_anime_bfloat_F", BodyFloat, 0, -80),
        new("m_1_anime_hfloat_F", HipFloat, 0, 0),
        new("m_1_skirt_000_00_B", Skirt, 0, 20),
        new("b_1_arm_000_00_L", ArmL, 0, 50),
        new("m_1_tops_000_00_L", ArmL, 0, 50),
        new("b_1_arm_000_00_R", ArmR, 0, 50, Hold.Before),
        new("m_1_tops_000_00_R", ArmR, 0, 50, Hold.Before),
        new("b_1_leg_000_00_L", LegL, 0, 70),
        new("m_1_btms_000_00_L", LegL, 0, 70),
        new("b_1_leg_000_00_R", LegR, 0, 70),
        new("m_1_btms_000_00_R", LegR, 0, 70),
        new("b_1_body_000_00", Body, 0, -80),
        new("m_1_btms_000_00_C", Body, 0, -20),
        new("m_1_tops_000_00_C", Body, 0, -80),
        new("m_1_skirt_000_00", Skirt, 0, 20),
        new("m_1_anime_body", Body, 0, -80),
        new("b_1_item_000_00_L", HandL, When: Hold.Behind),
        new("b_1_arm_000_00_L", ArmL, 0, 50, Hold.Behind, LimbPart.Lower),
        new("m_1_tops_000_00_L", ArmL, 0, 50, Hold.Behind, LimbPart.Lower),
        new("b_1_item_000_00_R", HandR, When: Hold.Beside | Hold.Behind),
        new("b_1_arm_000_00_R", ArmR, 0, 50, Hold.Beside | Hold.Behind),
        new("m_1_tops_000_00_R", ArmR, 0, 50, Hold.Beside | Hold.Behind),
        new("b_1_arm_000_00_R", ArmR, 0, 50, Hold.Before, LimbPart.Upper),
        new("m_1_tops_000_00_R", ArmR, 0, 50, Hold.Before, LimbPart.Upper),
        new("m_1_tops_000_00_B", Body, 0, -40),
        new("m_1_anime_hfloat_B", HipFloat, 0, 0),
        new("m_1_collar_000_00", Body, 0, -150),
        new("b_1_head_000_00", Head, 0, -90),
        new("m_1_glass_000_00", Head, 0, FaceY),
        new("m_1_hair_000_00_B", Hair, 0, -60),
        new("m_1_hat_000_00", Head, 0, -160),
        new("m_1_anime_hat", Head, 0, -262),
        new("m_1_hood_000_00_B", Head, 0, -60),
        new("m_1_anime_bfloat_B", BodyFloat, 0, -80),
        new("m_1_anime_rfloat_B", RootFloat, 0, -250),
        new("emo_ef_00", EmoEf00),
        new("emo_ef_01", EmoEf01),
        new("emo_ef_02", EmoEf02),
    ];

    /// <summary>
    /// Must stay below Front and Back: static fields are initialized in the order of the text, and
    /// spreading a list that is still null would throw.
    /// </summary>
    private static readonly Slot[] All = [.. Front, .. Back];
}
