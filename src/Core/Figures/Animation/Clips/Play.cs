/*
 * Holds the clips for using a decoration, one set for each kind of use. Sitting and Lying are
 * fields of their own because All lists each of them twice under different names; the other three
 * are written straight into the array.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>What people do on decorations: sit, lie, dance, splash and fence. The seat or bed belongs to the decoration.</summary>
public static class Play
{
    /// <summary>
    /// Hips drop by 64 and the feet go forward, with Skirt flattened to ScaleY 0.62 to suit the
    /// bent legs. The feet swing in turn, the left at 0.3 and the right at 0.8, and the left is put
    /// back at 0.5 before the right one starts.
    /// </summary>
    private static readonly Clip Sitting = new("FacilityAction", 3.2f,
        new(0)
        {
            [Hips] = new(-3, Up: -64),
            [FootL] = new(Ahead: 58, Up: 2),
            [FootR] = new(Ahead: 46, Up: 2),
            [Skirt] = new(-15, ScaleX: 1.05f, ScaleY: 0.62f),
            [Body] = new(-2),
            [Head] = new(2),
            [HandL] = new(Ahead: 40, Up: 22, Out: 30),
            [HandR] = new(Ahead: 36, Up: 18, Out: 36),
            Mouth = "smile",
            Eyes = ""
        },
        new(0.3f) { [FootL] = new(-24, Ahead: 70, Up: 12) },
        new(0.5f) { [Body] = new(-4, ScaleY: 1.015f), [Head] = new(-4), [FootL] = new(Ahead: 58, Up: 2) },
        new(0.8f) { [FootR] = new(-24, Ahead: 58, Up: 12) },
        new(0.9f) { Eyes = "closed" },
        new(0.95f) { Eyes = "" })
    { Set = "Sit" };

    /// <summary>
    /// Root turns the whole figure by -89 and moves it, so the other bones keep values close to a
    /// standing pose. EmoEf00 is turned by 84, nearly the opposite, to go with the sleep effect;
    /// change the two together. Breathing shows as ScaleX 1.04, across the body, where standing
    /// figures stretch in ScaleY.
    /// </summary>
    private static readonly Clip Lying = new("FacilityAction", 3.6f,
        new(0)
        {
            [Root] = new(-89, Ahead: 210, Up: 52),
            [FootL] = new(24),
            [FootR] = new(10),
            [HandL] = new(Ahead: 20, Up: 60, Out: 20),
            [HandR] = new(Ahead: 22, Up: 70, Out: 10),
            [Head] = new(3),
            [EmoEf00] = new(84, Ahead: -60, Up: 20),
            Eyes = "closed",
            Mouth = "small",
            Effect = "Sleep"
        },
        new(0.5f) { [Body] = new(0, ScaleX: 1.04f), [HandR] = new(Ahead: 28, Up: 70, Out: 10), [Head] = new(0) })
    { Set = "Bed" };

    /// <summary>
    /// The with copies differ in name alone, so someone seated looks the same in FacilityAction and
    /// Idle. Both source fields must stay above this array, which reads them as it is built. Dance
    /// mirrors itself: the arm at 200 and the one at about 90 change places at 0.5, as do the feet,
    /// with the hips up at 0.25 and 0.75. Fence holds the sword in HandL, hence HoldsFar, and
    /// thrusts from Ahead 60 to 138. It is the one clip here with ReachesAhead, as the hands in the
    /// others go no further than 60.
    /// </summary>
    public static readonly Clip[] All =
    [
        Sitting, Sitting with { Name = "Idle" }, Lying, Lying with { Name = "Sleep" },
        new("FacilityAction", 1.2f,
            new(0) { [Hips] = new(5, Up: -8, Ahead: 8), [Body] = new(-6), [Head] = new(-5), [HandL] = new(Up: 200, Out: 92),
                [HandR] = new(Up: 90, Out: 112), [FootL] = new(0), [FootR] = new(20, Ahead: -20, Up: 22), Near = Hand.Flat, Far = Hand.Flat,
                Eyes = "happy", Mouth = "laugh", Effect = "Notes" },
            new(0.25f) { [Hips] = new(0, Up: 6) },
            new(0.5f) { [Hips] = new(-5, Up: -8, Ahead: -8), [Body] = new(6), [Head] = new(5), [HandL] = new(Up: 90, Out: 110),
                [HandR] = new(Up: 200, Out: 94), [FootL] = new(20, Ahead: 20, Up: 22), [FootR] = new(0) },
            new(0.75f) { [Hips] = new(0, Up: 6) }) { Set = "Dance" },
        new("FacilityAction", 1.1f,
            new(0) { [Hips] = new(Up: -14), [Body] = new(14), [HandL] = new(Ahead: 60, Up: 40, Out: 20),
                [HandR] = new(Ahead: 56, Up: 34, Out: 30),
                Near = Hand.Flat, Far = Hand.Flat, Eyes = "happy", Mouth = "laugh" },
            new(0.4f) { [Hips] = new(Up: 2), [Body] = new(-4), [HandL] = new(Ahead: 60, Up: 150, Out: 30),
                [HandR] = new(Ahead: 56, Up: 146, Out: 40) }) { Set = "Splash" },
        new("FacilityAction", 0.9f,
            new(0) { [Hips] = new(Up: -12, Ahead: -6), [Body] = new(-4), [FootL] = new(Ahead: 20), [FootR] = new(Ahead: -18),
                [HandL] = new(16, Ahead: 60, Up: 120), [HandR] = new(Up: 48, Out: 48) { Elbow = 1 }, HoldsFar = "WoodenSword",
                Near = Hand.Fist,
                Eyes = "cross", Mouth = "grin" },
            new(0.4f) { [Hips] = new(Up: -18, Ahead: 14), [Body] = new(9), [FootL] = new(Ahead: 38),
                [HandL] = new(78, Ahead: 138, Up: 116) },
            new(0.55f) { [HandL] = new(70, Ahead: 136, Up: 124) }) { Set = "Fence", ReachesAhead = true },
    ];
}
