/*
 * Gathers the clips for four kinds of workplace into one array, some written out here and some
 * made from clips of Work and Everyday. Several clips bear the same name, and only the name
 * together with the Set tells them apart: "FacilityAction" stands here once for each Set. Building
 * the array reads static fields of Work and Everyday, so neither of them may read this array while
 * its own fields are being set up, or it could find null. Where a tool is held in both hands, its
 * Turn has to agree with the places of the hands.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>Work in mills, smithies and workshops, and on building sites.</summary>
public static class Workshop
{
    /// <summary>
    /// Some numbers depend on each other. The shovel's Turn of -40 and -78 matches the line between
    /// the hands, about 40 and 80 degrees from upright. The saw keeps its Turn of 44 while the hand
    /// moves 26 ahead and 24 down, roughly along the blade. The spoon goes round an oval about
    /// Ahead 56, Up 112, in four keys a quarter of the loop apart. The kneeling builder's Skirt is
    /// wider and shorter because the Hips sink by 42; Drag multiplies its own scale onto that, so
    /// both show.
    /// </summary>
    public static readonly Clip[] All =
    [
        new("FacilityAction", 1.9f,
            new(0) { [Hips] = new(Up: -28), [Body] = new(16), [Head] = new(-2), [FootL] = new(Ahead: 8), [FootR] = new(Ahead: -8),
                [HandL] = new(Ahead: 40, Up: 56, Out: 16), [HandR] = new(0, Ahead: 40, Up: 56, Out: 4), Holds = "Sack", Near = Hand.Flat,
                Far = Hand.Flat, Mouth = "clench" },
            new(0.35f) { [Hips] = new(Up: -2), [Body] = new(-8), [Head] = new(-4), [HandL] = new(Ahead: 40, Up: 126, Out: 16),
                [HandR] = new(8, Ahead: 40, Up: 126, Out: 4), Eyes = "closed" },
            new(0.6f) { [Hips] = new(Up: -6, Ahead: 6), [Body] = new(6), [HandL] = new(Ahead: 54, Up: 132, Out: 16),
                [HandR] = new(96, Ahead: 54, Up: 132, Out: 4), Eyes = "", Mouth = "round" },
            new(0.85f) { Mouth = "clench" }) { Set = "WorkingFeedMill" },
        new("FacilityAction2", 1.4f,
            new(0) { [Hips] = new(Up: -18), [Body] = new(16), [Head] = new(-2), [FootL] = new(Ahead: 16), [FootR] = new(Ahead: -14),
                [HandL] = new(Ahead: 62, Up: 44, Out: 0), [HandR] = new(-40, Ahead: 24, Up: 90, Out: 8), Holds = "Shovel" },
            new(0.5f) { [Hips] = new(Up: -4, Ahead: -6), [Body] = new(-4), [HandL] = new(Ahead: 74, Up: 88, Out: 0),
                [HandR] = new(-78, Ahead: 16, Up: 98, Out: 12) }) { Set = "WorkingFeedMill" },

        Work.Hammering,
        Work.Resting.In("WorkingSmithy", new Key(0) { HoldsFar = "Hammer" }),

        new("FacilityAction", 1.2f,
            new(0) { [Hips] = new(Up: -4), [Body] = new(5), [Head] = new(3), [HandL] = new(Ahead: 98, Up: 60),
                [HandR] = new(-8, Ahead: 80, Up: 112), HoldsFar = "Bowl", Holds = "Spoon", Mouth = "smile" },
            new(0.25f) { [HandR] = new(0, Ahead: 56, Up: 105) },
            new(0.5f) { [Hips] = new(Up: -6, Ahead: 3), [Body] = new(7), [Head] = new(5), [HandR] = new(8, Ahead: 32, Up: 112) },
            new(0.75f) { [HandR] = new(0, Ahead: 56, Up: 118) }) { Set = "WorkingManufacturer", ReachesAhead = true },
        new("FacilityAction2", 1.3f,
            new(0) { [Body] = new(6), [Head] = new(7), [HandL] = new(Ahead: 90, Up: 84), [HandR] = new(0, Ahead: 38, Up: 88),
                HoldsFar = "Shirt", Holds = "Needle", Mouth = "small" },
            new(0.4f) { [Head] = new(4), [HandR] = new(-16, Ahead: 22, Up: 124, Out: 12) },
            new(0.6f) { [HandR] = new(-16, Ahead: 20, Up: 126, Out: 12), Eyes = "closed" },
            new(0.7f) { Eyes = "" }) { Set = "WorkingManufacturer", ReachesAhead = true },

        new("FacilityAction", 0.8f,
            new(0) { [Hips] = new(Up: -42), [Body] = new(8), [Head] = new(4), [FootL] = new(Ahead: 26),
                [FootR] = new(40, Ahead: -30, Up: 6), [Skirt] = new(-8, ScaleX: 1.16f, ScaleY: 0.8f), [HandR] = new(Ahead: 20, Up: 34, Out: 52),
                [HandL] = new(34, Ahead: 118, Up: 136), HoldsFar = "Hammer", Near = Hand.Fist },
            new(0.3f) { [Body] = new(5), [HandL] = new(28, Ahead: 114, Up: 144) },
            new(0.5f) { [Hips] = new(Up: -46), [Body] = new(14), [HandL] = new(84, Ahead: 112, Up: 50), Eyes = "closed" },
            new(0.66f) { [HandL] = new(70, Ahead: 112, Up: 62), Eyes = "" }) { Set = "Construct", ReachesAhead = true },
        new("FacilityAction2", 0.9f,
            new(0) { [Hips] = new(Up: -16), [Body] = new(10), [Head] = new(2), [FootL] = new(Ahead: 18), [FootR] = new(Ahead: -16),
                [HandL] = new(Ahead: 22, Up: 48), [HandR] = new(44, Ahead: 22, Up: 114, Out: 10), HoldsFar = "Plank", Holds = "Saw",
                Far = Hand.Flat, Mouth = "clench" },
            new(0.5f) { [Hips] = new(Up: -18, Ahead: 6), [Body] = new(14),
                [HandR] = new(44, Ahead: 48, Up: 90, Out: 10) }) { Set = "Construct" },
        Everyday.Walk.In("Construct", new Key(0) { [HandR] = new(6, Ahead: 10, Up: 128, Out: 52),
            [HandL] = new(Ahead: 30, Up: 44, Out: 56), Holds = "Plank", Near = Hand.Flat }),
    ];
}
