/*
 * Builds looping clips of common jobs as tables of keys, set up once in static fields. The key
 * times in a table rise from 0 and stay below 1, which is the order Track needs to find its place
 * and lead from the last key back to the first. Face, effect and held things last until a later
 * key replaces them, so a key names only what changes. A Bend inherits nothing: a value it leaves
 * out falls back to its default, not to that of the key before. HandR goes with Holds and Near,
 * HandL with HoldsFar and Far.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>The commonest kinds of work.</summary>
public static class Work
{
    /// <summary>
    /// The broom's Turn follows the line between the hands: at 0 they lie 32 apart ahead and 34 in
    /// height, about 43 degrees from upright, against a Turn of -50; at 0.5 it is about 30 against
    /// -34. Change a hand and the Turn together.
    /// </summary>
    public static readonly Clip Sweeping = new("FacilityAction", 1.5f,
        new(0)
        {
            [Hips] = new(Up: -6),
            [Body] = new(8),
            [Head] = new(2),
            [HandL] = new(Ahead: 62, Up: 50, Out: 0),
            [HandR] = new(-50, Ahead: 30, Up: 84, Out: 0),
            Holds = "Broom"
        },
        new(0.5f)
        {
            [Hips] = new(Up: -3, Ahead: -6),
            [Body] = new(3),
            [Head] = new(4),
            [HandL] = new(Ahead: 44, Up: 44, Out: 0),
            [HandR] = new(-34, Ahead: 22, Up: 82, Out: 0)
        });

    /// <summary>A look at the work done, a wipe of the brow.</summary>
    public static readonly Clip Resting = new("FacilityAction2", 2.2f,
        new(0)
        {
            [Body] = new(-2),
            [Head] = new(-3),
            [HandL] = new(Up: 48, Out: 46) { Elbow = 1 },
            [HandR] = new(Ahead: 12, Up: 218, Out: 16),
            Far = Hand.Fist,
            Eyes = "closed",
            Mouth = "small"
        },
        new(0.3f) { [Head] = new(3), [HandR] = new(Ahead: -20, Up: 222, Out: 20) },
        new(0.5f)
        {
            [Body] = new(-4, ScaleY: 1.02f),
            [Head] = new(-4),
            [HandR] = new(Up: 48, Out: 48) { Elbow = 1 },
            Eyes = "",
            Mouth = "grin",
            Near = Hand.Fist
        },
        new(0.85f) { [Body] = new(-2), [HandR] = new(Up: 60, Out: 50) { Elbow = 1 }, Near = Hand.Relaxed });

    /// <summary>
    /// The keys at 0.14 and 0.4 change only the mouth, so they add no stops to the way of the hand.
    /// That hand reaches forward twice in a loop (Ahead 4, 20, 4, 14), while the mouth set at 0.75
    /// lasts over the seam until 0.14.
    /// </summary>
    public static readonly Clip Explaining = new("FacilityAction3", 1.8f,
        new(0)
        {
            [Body] = new(1),
            [Head] = new(-2),
            [HandL] = new(Up: 48, Out: 46) { Elbow = 1 },
            [HandR] = new(Ahead: 4, Up: 176, Out: 92),
            Near = Hand.Flat,
            Far = Hand.Fist,
            Mouth = "talk"
        },
        new(0.14f) { Mouth = "small" },
        new(0.25f) { [Body] = new(4), [Head] = new(3), [HandR] = new(Ahead: 20, Up: 150, Out: 96), Mouth = "talk" },
        new(0.4f) { Mouth = "round" },
        new(0.5f) { [Body] = new(1), [Head] = new(-3), [HandR] = new(Ahead: 4, Up: 180, Out: 90), Mouth = "grin" },
        new(0.75f) { [Head] = new(2), [HandR] = new(Ahead: 14, Up: 162, Out: 94), Mouth = "talk" });

    /// <summary>
    /// The can is swapped for the pouring one from 0.2 to 0.8, while the hand's Turn goes 0, 30,
    /// 38, 20 and back to 0. The Hips at 0.8 leave out Ahead, which takes them from 6 back to 0.
    /// </summary>
    public static readonly Clip Watering = new("FacilityAction", 2.4f,
        new(0)
        {
            [Hips] = new(Up: -4),
            [Body] = new(4),
            [Head] = new(3),
            [HandL] = new(Ahead: 22, Up: 78, Out: 10),
            [HandR] = new(0, Ahead: 52, Up: 78, Out: 16),
            Holds = "WateringCan"
        },
        new(0.2f)
        {
            [Hips] = new(Up: -10),
            [Body] = new(11),
            [Head] = new(4),
            [HandL] = new(Ahead: 26, Up: 82, Out: 6),
            [HandR] = new(30, Ahead: 60, Up: 86, Out: 12),
            Holds = "PouringCan"
        },
        new(0.5f) { [Hips] = new(Up: -10, Ahead: 6), [Body] = new(13), [HandR] = new(38, Ahead: 66, Up: 90, Out: 12) },
        new(0.8f)
        {
            [Hips] = new(Up: -6),
            [Body] = new(8),
            [HandR] = new(20, Ahead: 58, Up: 84, Out: 14),
            Holds = "WateringCan"
        })
    { Set = "Watering" };

    /// <summary>
    /// The blow falls between 0.3 and 0.48: the hand drops from 180 to 78 in less than a fifth of
    /// the loop, then springs back to 90. The key at 0 sets neither Eyes nor Effect, so the empty
    /// texts at 0.62 are what opens the eyes and ends the sparks.
    /// </summary>
    public static readonly Clip Hammering = new("FacilityAction", 0.85f,
        new(0)
        {
            [Body] = new(-6),
            [Head] = new(2),
            [FootL] = new(Ahead: 12),
            [FootR] = new(Ahead: -12),
            [HandR] = new(Ahead: 20, Up: 60, Out: 48),
            [HandL] = new(34, Ahead: 138, Up: 172),
            HoldsFar = "Hammer",
            Near = Hand.Fist,
            Mouth = "clench"
        },
        new(0.3f) { [Hips] = new(Up: 2), [Body] = new(-9), [HandL] = new(28, Ahead: 134, Up: 180) },
        new(0.48f)
        {
            [Hips] = new(Up: -12),
            [Body] = new(14),
            [Head] = new(5),
            [HandL] = new(82, Ahead: 112, Up: 78),
            Eyes = "closed",
            Effect = "Sparks"
        },
        new(0.62f)
        {
            [Hips] = new(Up: -8),
            [Body] = new(10),
            [HandL] = new(70, Ahead: 112, Up: 90),
            Eyes = "",
            Effect = ""
        })
    { Set = "WorkingSmithy", ReachesAhead = true };

    /// <summary>
    /// Takes its steps from the walking clip and names only the hands and the load here. HandR
    /// leaves out Turn, so the basket is held at 0 degrees.
    /// </summary>
    public static readonly Clip Carrying = Everyday.Walk.In("Carrying",
        new Key(0)
        {
            [HandL] = new(Ahead: 66, Up: 44),
            [HandR] = new(Ahead: 34, Up: 88, Out: 10),
            Holds = "Basket"
        });
}
