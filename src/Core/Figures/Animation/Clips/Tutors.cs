/*
 * Gives each of the four tutors a set with an idle, a way of teaching under the name
 * FacilityAction and a pat on the head under the name Happy. Three of them also get a walk, made
 * by laying hands and held things over Everyday.Walk. The idles are written out in All, while Pat
 * builds the one gesture they share, with just the set and the mouth differing.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>The four tutors: their own bearing, their way to teach, and a kind hand on a child's head (Happy).</summary>
public static class Tutors
{
    /// <summary>
    /// Fists-on-hips positions for both arms, the right one 2 further out. They must be declared
    /// before All, which reads them during initialisation.
    /// </summary>
    private static readonly Bend OnHipL = new(Up: 48, Out: 46) { Elbow = 1 }, OnHipR = new(Up: 48, Out: 48) { Elbow = 1 };

    /// <summary>
    /// Clips are grouped by tutor, and each Set string has to be spelt the same throughout its
    /// group, or a clip falls out of it. The physical teacher's walk swaps the arms at 0.5: one
    /// goes from Ahead -26, Up 70 to 46, 100 while the other does the reverse. The brain teacher
    /// teaches with a copy of Work.Explaining, renamed, with a book in the far hand, so changes to
    /// explaining show here too. The almighty teacher goes through four tools in one clip: each key
    /// with a new Holds also gives HandR a new pose, so hand and tool must be edited together.
    /// </summary>
    public static readonly Clip[] All =
    [
        new("Idle", 1.2f,
            new(0) { [Hips] = new(Up: -18), [Body] = new(-2), [Head] = new(0), [HandL] = OnHipL, [HandR] = OnHipR, [FootL] = new(Out: 8),
                [FootR] = new(Out: 8), Near = Hand.Fist, Far = Hand.Fist, Mouth = "grin" },
            new(0.5f) { [Hips] = new(Up: 2), [Body] = new(-4, ScaleY: 1.03f), [Head] = new(-3) }) { Set = "PhysicalTeacher" },
        new("FacilityAction", 0.9f,
            new(0) { [Hips] = new(Up: -20), [Body] = new(2), [HandL] = new(Up: 110, Out: 104), [HandR] = new(Up: 110, Out: 106),
                Near = Hand.Fist, Far = Hand.Fist, Mouth = "clench" },
            new(0.5f) { [Hips] = new(Up: 2), [Body] = new(-4), [HandL] = new(Up: 206, Out: 88), [HandR] = new(Up: 206, Out: 90),
                Mouth = "grin" }) { Set = "PhysicalTeacher" },
        Everyday.Walk.In("PhysicalTeacher", new Key(0) { [HandL] = new(Ahead: -26, Up: 70, Out: 62),
            [HandR] = new(Ahead: 46, Up: 100, Out: 56), Near = Hand.Fist, Far = Hand.Fist },
            new Key(0.5f) { [HandL] = new(Ahead: 46, Up: 100, Out: 56), [HandR] = new(Ahead: -26, Up: 70, Out: 62) }),
        Pat("PhysicalTeacher", "laugh"),

        new("Idle", 2.8f,
            new(0) { [Hips] = new(-3, Ahead: 3), [Body] = new(2), [Head] = new(-4), [HandL] = OnHipL, [HandR] = new(-34, Up: 108, Out: 92),
                [FootL] = new(Ahead: 12), Holds = "FeatherFan", Far = Hand.Fist },
            new(0.25f) { [HandR] = new(-14, Up: 112, Out: 88) },
            new(0.5f) { [Hips] = new(3, Ahead: -3), [Body] = new(-3), [Head] = new(3), [HandR] = new(-34, Up: 108, Out: 92) },
            new(0.7f) { [HandR] = new(-14, Up: 112, Out: 88), Eyes = "wink" }, new(0.85f) { Eyes = "" }) { Set = "CharmTeacher" },
        new("FacilityAction", 2.2f,
            new(0) { [Hips] = new(Up: 4), [Body] = new(-5), [Head] = new(-6), [HandL] = new(Ahead: 10, Up: 96, Out: 110),
                [HandR] = new(0, Up: 200, Out: 90), [FootR] = new(26, Ahead: -10, Up: 4), Holds = "FeatherFan", Eyes = "closed",
                Mouth = "smile", Effect = "Notes" },
            new(0.5f) { [Hips] = new(Up: 0), [Body] = new(4), [Head] = new(4), [HandL] = new(Ahead: 30, Up: 130, Out: 90),
                [HandR] = new(20, Up: 170, Out: 110), [FootR] = new(0), [FootL] = new(26, Ahead: 14, Up: 4) }) { Set = "CharmTeacher" },
        Everyday.Walk.In("CharmTeacher", new Key(0) { [Head] = new(-5), [HandR] = new(-28, Up: 104, Out: 90), Holds = "FeatherFan" }),
        Pat("CharmTeacher", "smile"),

        new("Idle", 3.4f,
            new(0) { [Body] = new(6), [Head] = new(7), [HandL] = new(Ahead: 62, Up: 108, Out: -8),
                [HandR] = new(0, Ahead: 38, Up: 108, Out: 4), Holds = "OpenBook", Mouth = "small" },
            new(0.6f) { [Body] = new(9), [Head] = new(12), [HandR] = new(0, Ahead: 38, Up: 106, Out: 4), Mouth = "talk" },
            new(0.8f) { Mouth = "small" }) { Set = "BrainTeacher" },
        Work.Explaining.In("BrainTeacher", new Key(0) { HoldsFar = "Book",
            [HandL] = new(Ahead: 20, Up: 74, Out: 10) }) with { Name = "FacilityAction" },
        Everyday.Walk.In("BrainTeacher", new Key(0) { [Head] = new(8), [HandL] = new(Ahead: 62, Up: 112, Out: -8),
            [HandR] = new(0, Ahead: 38, Up: 112, Out: 4), Holds = "OpenBook" }),
        Pat("BrainTeacher", "smile"),

        new("Idle", 2.6f,
            new(0) { [Body] = new(-4), [Head] = new(-5), [HandL] = OnHipL, [HandR] = new(Ahead: 16, Up: 96, Out: 10), Far = Hand.Fist,
                Near = Hand.Flat, Mouth = "smirk" },
            new(0.4f) { [Body] = new(-7, ScaleY: 1.02f), [Head] = new(-9), Eyes = "proud" },
            new(0.6f) { [HandR] = new(Ahead: 50, Up: 150, Out: 36) }, new(0.8f) { Eyes = "" }) { Set = "AlmightyTeacher" },
        new("FacilityAction", 2.4f,
            new(0) { [Body] = new(4), [HandL] = new(Ahead: 40, Up: 74, Out: 0), [HandR] = new(0, Ahead: 10, Up: 84, Out: 60),
                Holds = "WateringCan", Mouth = "grin" },
            new(0.3f) { [HandR] = new(-10, Up: 112, Out: 92), Holds = "Hammer" },
            new(0.5f) { [Body] = new(-2), [HandR] = new(-36, Up: 84, Out: 118), Holds = "Duster" },
            new(0.75f) { [HandR] = new(0, Ahead: 40, Up: 104, Out: 20), Holds = "Book", Effect = "Question" },
            new(0.95f) { Effect = "" }) { Set = "AlmightyTeacher" },
        Pat("AlmightyTeacher", "grin"),
    ];

    /// <summary>
    /// The tutor bends down, with Hips at -20 and Body at 16, and strokes with HandL, which is why
    /// Far is the flat hand. The stroke is the way from Ahead 124, Up 62 to 104, 54 at 0.5, with
    /// Body leaning 2 further to follow it. The height is fixed, so it suits a head at about that
    /// level in front of the tutor. ReachesAhead is set because the hand goes far beyond the body.
    /// As a method, Pat may stand below All, where a field could not.
    /// </summary>
    private static Clip Pat(string set, string mouth) => new("Happy", 1.1f,
        new(0)
        {
            [Hips] = new(Up: -20),
            [Body] = new(16),
            [Head] = new(6),
            [HandL] = new(Ahead: 124, Up: 62),
            [HandR] = new(Up: 40, Out: 60),
            Far = Hand.Flat,
            Eyes = "happy",
            Mouth = mouth,
            Effect = "Flowers"
        },
        new(0.5f) { [Body] = new(18), [HandL] = new(Ahead: 104, Up: 54) })
    { Set = set, ReachesAhead = true };
}
