/*
 * Gathers portrait and reaction clips into one array. Many share the name Idle or Hate, and Set
 * tells them apart, so a pair of Name and Set should occur once in All. Most are written out here
 * in full; the last one is Feelings.Happy passed through In for a set of its own.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>Poses for portraits, refusals and surprises in screens.</summary>
public static class Moods
{
    /// <summary>
    /// Static fields initialise from top to bottom, so these must stay above All, which reads them
    /// while it is being built; further down they would still hold their default value. Elbow is
    /// set in the initialiser braces, next to the position given as arguments.
    /// </summary>
    private static readonly Bend OnHipL = new(Up: 48, Out: 46) { Elbow = 1 }, OnHipR = new(Up: 48, Out: 48) { Elbow = 1 };

    /// <summary>
    /// Each Bend is written whole: an argument left out takes its default and not the value of the
    /// key before. That is why Happening repeats Up: -14 in both Hips keys while Ahead goes from -4
    /// to 4; without it the crouch would be lost at 0.5. In CityParty the Hips keys at 0.25 and
    /// 0.75 give just Up: 5, which puts Ahead back to its default between -5 and 5, so the figure
    /// bobs twice for each sway. A blink is a pair of Eyes keys set close together, such as 0.9 and
    /// 0.94 in Stand.
    /// </summary>
    public static readonly Clip[] All =
    [
        new("Idle", 2.6f,
            new(0) { [Hips] = new(Up: 2), [Body] = new(-5), [Head] = new(-6), [HandL] = OnHipL, [HandR] = new(Ahead: 0, Up: 206, Out: 104),
                [FootR] = new(24, Ahead: -8), Near = Hand.Flat, Far = Hand.Fist, Eyes = "starry", Mouth = "grin", Effect = "Sparks" },
            new(0.5f) { [Hips] = new(Up: 6), [Body] = new(-7, ScaleY: 1.02f), [Head] = new(-2), [HandR] = new(Ahead: 0, Up: 216, Out: 98),
                Eyes = "wink" }) { Set = "Rarity" },
        new("Idle", 3.4f,
            new(0) { [Body] = new(-2), [Head] = new(0), [HandL] = new(Up: 30, Out: 54), [HandR] = new(Up: 30, Out: 56), Eyes = "",
                Mouth = "" },
            new(0.5f) { [Body] = new(-2, ScaleY: 1.014f), [Head] = new(0, Up: -1) },
            new(0.9f) { Eyes = "closed" }, new(0.94f) { Eyes = "" }) { Set = "Stand" },
        new("Hate", 0.7f,
            new(0) { [Body] = new(-7), [Head] = new(5), [HandL] = new(Ahead: 46, Up: 124, Out: 26),
                [HandR] = new(Ahead: 48, Up: 130, Out: 12), Near = Hand.Flat, Far = Hand.Flat, Eyes = "sad", Mouth = "wavy",
                Effect = "Sweat" },
            new(0.5f) { [Head] = new(-5), [HandL] = new(Ahead: 62, Up: 130, Out: 18),
                [HandR] = new(Ahead: 30, Up: 124, Out: 18) }) { Set = "Sweat" },
        new("Hate", 2.4f,
            new(0) { [Body] = new(-7), [Head] = new(-12), [HandL] = new(Up: 108, Out: -34), [HandR] = new(Ahead: 38, Up: 88, Out: 0),
                Near = Hand.Fist, Far = Hand.Fist, Eyes = "closed", Mouth = "frown" },
            new(0.4f) { [Body] = new(-9, ScaleY: 1.02f), [Head] = new(-15, Up: 2) },
            new(0.7f) { Eyes = "cross" }, new(0.85f) { Eyes = "closed" }) { Set = "Unwilling" },
        new("Hate", 0.5f,
            new(0) { [Hips] = new(Up: -14, Ahead: -4), [Body] = new(-8), [Head] = new(6), [HandL] = new(Ahead: 10, Up: 208, Out: 96),
                [HandR] = new(Ahead: 10, Up: 222, Out: 88), [FootL] = new(Up: 18), [FootR] = new(0), [Skirt] = new(-4, ScaleX: 1.12f),
                Near = Hand.Flat, Far = Hand.Flat, Eyes = "surprised", Mouth = "wail", Effect = "Alarm" },
            new(0.5f) { [Hips] = new(Up: -14, Ahead: 4), [Head] = new(-6), [HandL] = new(Ahead: 10, Up: 222, Out: 86),
                [HandR] = new(Ahead: 10, Up: 208, Out: 98), [FootL] = new(0), [FootR] = new(Up: 18) }) { Set = "Happening" },
        new("Idle", 2.8f,
            new(0) { [Body] = new(-4), [Head] = new(-9), [HandL] = new(Ahead: 24, Up: 62, Out: 0),
                [HandR] = new(Ahead: 26, Up: 148, Out: 10), Near = Hand.Fist, Eyes = "tired", Mouth = "flat", Effect = "Dots" },
            new(0.5f) { [Body] = new(-5, ScaleY: 1.015f), [Head] = new(-6) }) { Set = "HateMaybe" },
        new("Idle", 4,
            new(0) { [Body] = new(3), [Head] = new(4, Up: -3), [HandL] = new(Up: 26, Out: 52), [HandR] = new(Up: 26, Out: 54),
                Eyes = "blank", Mouth = "flat" },
            new(0.5f) { [Body] = new(2), [Head] = new(-4, Up: -3) }) { Set = "Expressionless" },
        new("Idle", 1.6f,
            new(0) { [Hips] = new(Ahead: -5), [Body] = new(-5), [Head] = new(7), [HandL] = new(Ahead: 12, Up: 96, Out: 34),
                [HandR] = new(Ahead: 16, Up: 72, Out: 40), Near = Hand.Fist, Far = Hand.Fist, Mouth = "grin", Effect = "Notes" },
            new(0.25f) { [Hips] = new(Up: 5) },
            new(0.5f) { [Hips] = new(Ahead: 5), [Body] = new(4), [Head] = new(-7), [HandL] = new(Ahead: 12, Up: 72, Out: 34),
                [HandR] = new(Ahead: 16, Up: 96, Out: 40) },
            new(0.75f) { [Hips] = new(Up: 5) }) { Set = "CityParty" },
        Feelings.Happy.In("CityParty", new Key(0) { Effect = "Hearts" }),
    ];
}
