/*
 * Holds the clips for the butler and the maid. Some belong to a set, such as ringing a bell or
 * serving with a tray, and replace an ordinary Idle, Walk or FacilityAction there. The last four
 * have names of their own and no set. The fields build on each other from top to bottom:
 * BehindBack goes into Serving, and both go into All.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>Butler and maid, in service and while they explain the game.</summary>
public static class Servants
{
    /// <summary>
    /// The resting place of the left hand while the right one acts. It has to come first, as
    /// Serving and All both read it while they initialise.
    /// </summary>
    private static readonly Bend BehindBack = new(Ahead: -26, Up: 46, Out: 8);

    /// <summary>
    /// A whole serving pose in one key: the tray on the flat right hand at Up 122, the left hand
    /// behind the back. It is laid over Idle and Walk for the Serving set and over Idle once more
    /// for LoginBonusButler, so an edit here changes all three clips.
    /// </summary>
    private static readonly Key Serving = new(0) { [HandL] = BehindBack, [HandR] = new(Up: 122, Out: 102), Holds = "Tray", Near = Hand.Flat };

    /// <summary>
    /// Cough and GoPose turn IsLoop off because each is a single act with a beginning and an end.
    /// Cough bends Body to 9 at 0.3, back to 2, then to 8 at 0.55, which makes two coughs, and
    /// clears the face at 0.8. GoPose draws back, then points with HandL from 0.3 on; the late key
    /// at 0.9 changes little, so the point is held. Its hand goes to Ahead 76, the furthest in this
    /// array, and it alone sets ReachesAhead. In Gifted the trembling comes from Hips moving just 1
    /// each way within a length of 0.5.
    /// </summary>
    public static readonly Clip[] All =
    [
        new("Idle", 1,
            new(0) { [Body] = new(-3), [Head] = new(-2), [HandL] = BehindBack, [HandR] = new(-24, Up: 116, Out: 134),
                Holds = "Bell", Mouth = "grin", Effect = "Notes" },
            new(0.5f) { [Body] = new(-1), [Head] = new(3), [HandR] = new(26, Up: 108, Out: 136) }) { Set = "Bell" },
        new("Idle", 3,
            new(0) { [Body] = new(7), [Head] = new(9), [HandL] = BehindBack, [HandR] = new(Ahead: -14, Up: 212, Out: 88), Near = Hand.Flat,
                Eyes = "", Mouth = "small", Effect = "Question" },
            new(0.35f) { [Body] = new(11), [Head] = new(13), Eyes = "closed" },
            new(0.7f) { [Body] = new(5), [Head] = new(6), Eyes = "", Effect = "Dots" }) { Set = "RetryConnectionButler" },
        new("FacilityAction", 1.8f,
            new(0) { [Body] = new(3), [Head] = new(2), [HandL] = new(Ahead: 60, Up: 88, Out: 0), [HandR] = new(Ahead: 38, Up: 94, Out: 0),
                Holds = "Tray", Near = Hand.Flat, Far = Hand.Flat, Eyes = "happy", Mouth = "laugh", Effect = "Sparks" },
            new(0.4f) { [Hips] = new(Up: -8), [Body] = new(9), [Head] = new(7), [HandL] = new(Ahead: 68, Up: 96, Out: 0),
                [HandR] = new(Ahead: 46, Up: 102, Out: 0) }) { Set = "LoginBonusMaid" },
        new("Idle", 0.5f,
            new(0) { [Hips] = new(Up: -10, Ahead: -1), [Body] = new(-4), [Head] = new(4, Up: -4),
                [HandL] = new(Ahead: 24, Up: 112, Out: 0), [HandR] = new(0, Ahead: 20, Up: 108, Out: 30), Holds = "Parasol",
                Eyes = "surprised", Mouth = "clench", Effect = "Sweat" },
            new(0.5f) { [Hips] = new(Up: -10, Ahead: 1), [Head] = new(5, Up: -4),
                [HandR] = new(2, Ahead: 20, Up: 109, Out: 30) }) { Set = "Gifted" },
        Everyday.Idle.In("Serving", Serving), Everyday.Walk.In("Serving", Serving),
        Everyday.Idle.In("LoginBonusButler", Serving) with { Name = "FacilityAction" },

        new("Cough", 1.4f,
            new(0) { [Body] = new(-2), [Head] = new(0), [HandL] = BehindBack, [HandR] = new(Ahead: 40, Up: 160, Out: -4), Near = Hand.Fist,
                Eyes = "closed", Mouth = "small" },
            new(0.3f) { [Body] = new(9), [Head] = new(8), [HandR] = new(Ahead: 42, Up: 172, Out: -4), Mouth = "round", Effect = "Huff" },
            new(0.45f) { [Body] = new(2), [Head] = new(2) }, new(0.55f) { [Body] = new(8), [Head] = new(8) },
            new(0.8f) { Eyes = "", Mouth = "small", Effect = "" }) { IsLoop = false },
        new("GoPose", 1.2f,
            new(0) { [Hips] = new(Up: -8), [Body] = new(-4), [Head] = new(-2), [HandL] = new(Ahead: 40, Up: 96, Out: 30),
                [HandR] = new(Up: 48, Out: 48) { Elbow = 1 }, Near = Hand.Fist, Far = Hand.Fist, Eyes = "cross", Mouth = "grin" },
            new(0.3f) { [Hips] = new(Up: -12), [Body] = new(8), [Head] = new(-3), [FootL] = new(Ahead: 28), [FootR] = new(20, Ahead: -22),
                [HandL] = new(Ahead: 76, Up: 172, Out: 64), Far = Hand.Point, Effect = "Sparks" },
            new(0.9f) { [Body] = new(7), [HandL] = new(Ahead: 76, Up: 178, Out: 64) }) { IsLoop = false, ReachesAhead = true },
        new("HiPose", 1,
            new(0) { [Body] = new(-2), [Head] = new(4), [HandL] = BehindBack, [HandR] = new(Ahead: 0, Up: 208, Out: 104), Near = Hand.Flat,
                Eyes = "happy", Mouth = "grin" },
            new(0.5f) { [Body] = new(0), [Head] = new(-3), [HandR] = new(Ahead: 0, Up: 216, Out: 84) }),
        new("Sweat", 1.6f,
            new(0) { [Body] = new(5), [Head] = new(6), [HandL] = BehindBack, [HandR] = new(Ahead: 22, Up: 226, Out: 14), Near = Hand.Fist,
                Eyes = "sad", Mouth = "wavy", Effect = "Sweat" },
            new(0.5f) { [Body] = new(7), [Head] = new(3), [HandR] = new(Ahead: -14, Up: 230, Out: 20) }),
    ];
}
