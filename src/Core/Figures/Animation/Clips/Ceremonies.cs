/*
 * Builds the cut-in clips, mostly from a few key drawings each, in the set Cutin and, for some
 * actions, also in Cutin1. Joined and Triumph supply poses that several actions share, while other
 * entries take a clip of Feelings or Moods, move it to the set with In and rename it. Animations
 * puts All into a dictionary by name and set, so a pair that occurs twice makes its ToDictionary
 * throw. An action without a Cutin1 clip does not fall back to Cutin: Find tries the standard set
 * and then gives Everyday.Idle.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>
/// The great moments of a life. A cut-in asks for an action and for one of two people: the set is Cutin for the first and
/// Cutin1 for the second, where they act differently.
/// </summary>
public static class Ceremonies
{
    /// <summary>
    /// Both must stay above All. Static fields are set in textual order, and the entries of All
    /// read these bends while it is being built, some directly and some through Triumph. Placed
    /// below, they would still have their default value and the arms would lose their pose without
    /// any error.
    /// </summary>
    private static readonly Bend OnHipL = new(Up: 48, Out: 46) { Elbow = 1 }, OnHipR = new(Up: 48, Out: 48) { Elbow = 1 };

    /// <summary>
    /// What a key says about face, hand or mark lasts until another key speaks, even across the
    /// start of a loop: Retire names its Tear just at 0.65, yet Latest also finds it at 0.2.
    /// ActivateOceanRoute therefore names its eyes at 0 again, to end the starry ones. ReachesAhead
    /// makes At swap the hands in the back view. The added key of CityOrderFailure bends nothing,
    /// so Tired keeps its movement; the stable sort in In puts the new mouth after an old one at 0,
    /// so it wins. First throws if Moods has no Unwilling clip.
    /// </summary>
    public static readonly Clip[] All =
    [
        Joined("Marry", "Cutin", ""), Joined("Marry", "Cutin1", "Bouquet"), Joined("Marriage", "Cutin", ""),
        Joined("Marriage", "Cutin1", "Bouquet"),
        new("Retire", 3,
            new(0) { [Hips] = new(Up: -6), [Body] = new(7), [Head] = new(5), [HandL] = new(Ahead: 24, Up: 56, Out: 10),
                [HandR] = new(Ahead: 26, Up: 60, Out: 0), Eyes = "closed", Mouth = "smile" },
            new(0.4f) { [Body] = new(20), [Head] = new(12) }, new(0.65f) { [Body] = new(2), [Head] = new(-3),
                [HandR] = new(Up: 190, Out: 104), Near = Hand.Flat, Eyes = "happy", Mouth = "grin", Effect = "Tear" }) { Set = "Cutin" },
        new("Inheritance", 2.4f,
            new(0) { [Body] = new(6), [Head] = new(6), [HandL] = new(Ahead: 64, Up: 96, Out: 0), [HandR] = new(Ahead: 44, Up: 98, Out: 4),
                Holds = "Cushion", Near = Hand.Flat, Far = Hand.Flat, Eyes = "happy", Mouth = "smile" },
            new(0.5f) { [Body] = new(10), [Head] = new(9), [HandL] = new(Ahead: 72, Up: 104, Out: 0),
                [HandR] = new(Ahead: 52, Up: 106, Out: 4) }) { Set = "Cutin" },
        new("Inheritance", 2,
            new(0) { [Hips] = new(Up: -46), [Body] = new(6), [Head] = new(8), [FootL] = new(Ahead: 28),
                [FootR] = new(50, Ahead: -34, Up: 6), [Skirt] = new(-10, ScaleX: 1.16f, ScaleY: 0.82f),
                [HandL] = new(Ahead: 20, Up: 60, Out: 20), [HandR] = new(Ahead: 16, Up: 104, Out: 0), Near = Hand.Flat,
                Eyes = "starry", Mouth = "grin", Effect = "Sparks" },
            new(0.5f) { [Body] = new(2, ScaleY: 1.02f), [Head] = new(2) }) { Set = "Cutin1" },
        Triumph("RankUp", "Pennant", "Sparks"), Triumph("LevelUp", "", "Sparks"), Triumph("GetMvp", "Bouquet", "Flowers"),
        Triumph("UniversityPass", "Scroll", "Sparks"),
        new("ProposeSuccess", 1.8f,
            new(0) { [Hips] = new(Up: -50), [Body] = new(3), [Head] = new(-6), [FootL] = new(Ahead: 28),
                [FootR] = new(50, Ahead: -34, Up: 6), [Skirt] = new(-10, ScaleX: 1.16f, ScaleY: 0.82f),
                [HandL] = new(Ahead: 10, Up: 104, Out: 0), [HandR] = new(8, Ahead: 66, Up: 128, Out: 20), Holds = "Bouquet",
                Far = Hand.Flat, Eyes = "happy", Mouth = "laugh", Effect = "Hearts" },
            new(0.5f) { [Head] = new(-2), [HandR] = new(2, Ahead: 66, Up: 140, Out: 20) }) { Set = "Cutin" },
        new("ProposeSuccess", 1.6f,
            new(0) { [Hips] = new(Up: 2), [Body] = new(-4), [Head] = new(7), [HandL] = new(Ahead: 46, Up: 152, Out: 14),
                [HandR] = new(Ahead: 26, Up: 158, Out: -6), [FootR] = new(28, Ahead: -14, Up: 10), Near = Hand.Flat, Far = Hand.Flat,
                Eyes = "love", Mouth = "grin", Effect = "Hearts" },
            new(0.5f) { [Hips] = new(Up: 8), [Head] = new(-3) }) { Set = "Cutin1" },
        new("ProposeFail", 2,
            new(0) { [Hips] = new(Up: -50), [Body] = new(16), [Head] = new(14, Up: -6), [FootL] = new(Ahead: 28),
                [FootR] = new(50, Ahead: -34, Up: 6), [Skirt] = new(-10, ScaleX: 1.16f, ScaleY: 0.82f),
                [HandL] = new(Ahead: 30, Up: 20, Out: 30), [HandR] = new(120, Ahead: 50, Up: 16, Out: 30), Holds = "Bouquet",
                Eyes = "sad", Mouth = "wail", Effect = "Gloom" },
            new(0.5f) { [Body] = new(19), [Head] = new(17, Up: -8) }) { Set = "Cutin" },
        Moods.All.First(clip => clip.Set == "Unwilling").In("Cutin1") with { Name = "ProposeFail" },
        new("AdoptedChild", 1.8f,
            new(0) { [Hips] = new(Up: -20), [Body] = new(12), [Head] = new(6), [HandL] = new(Ahead: 70, Up: 110, Out: 20),
                [HandR] = new(Ahead: 50, Up: 100, Out: 30), Near = Hand.Flat, Far = Hand.Flat, Eyes = "happy", Mouth = "grin",
                Effect = "Flowers" },
            new(0.5f) { [Body] = new(6), [HandL] = new(Ahead: 44, Up: 110, Out: 4),
                [HandR] = new(Ahead: 40, Up: 108, Out: -4) }) { Set = "Cutin" },
        new("AssignOB", 2,
            new(0) { [Body] = new(-5), [Head] = new(-5), [HandL] = OnHipL, [HandR] = new(Ahead: 16, Up: 110, Out: 6), Near = Hand.Fist,
                Far = Hand.Fist, Eyes = "proud", Mouth = "smirk" },
            new(0.3f) { [Hips] = new(Up: -5), [HandR] = new(Ahead: 10, Up: 104, Out: 4) },
            new(0.45f) { [Hips] = new(Up: 3), [Body] = new(-8), [HandR] = new(Ahead: 60, Up: 150, Out: 36), Near = Hand.Flat,
            Effect = "Sparks" }) { Set = "Cutin" },
        Feelings.VeryUnskillful.In("Cutin") with { Name = "UniversityFail" },
        new("ActivateOceanRoute", 2,
            new(0) { [Hips] = new(Up: -6), [Body] = new(4), [Head] = new(-2), [FootL] = new(Ahead: 24), [FootR] = new(Ahead: -16),
                [HandL] = new(Ahead: 76, Up: 166, Out: 64), [HandR] = OnHipR, Near = Hand.Fist, Far = Hand.Point,
                Eyes = "", Mouth = "laugh" },
            new(0.5f) { [Body] = new(7), [HandL] = new(Ahead: 78, Up: 176, Out: 64), Eyes = "starry" }) { Set = "Cutin", ReachesAhead = true },
        new("LevelUpCityFriendship", 1,
            new(0) { [Body] = new(7), [Head] = new(4), [HandL] = new(Ahead: 132, Up: 88), [HandR] = new(Up: 40, Out: 60), Eyes = "happy",
                Mouth = "grin", Effect = "Hearts" },
            new(0.5f) { [Body] = new(5), [HandL] = new(Ahead: 132, Up: 112) }) { Set = "Cutin", ReachesAhead = true },
        new("ExchangePerform", 1.6f,
            new(0) { [Body] = new(6), [Head] = new(4), [HandL] = new(Ahead: 60, Up: 90, Out: 10),
                [HandR] = new(0, Ahead: 40, Up: 88, Out: 10), Holds = "Sack", Near = Hand.Flat, Far = Hand.Flat, Mouth = "grin" },
            new(0.5f) { [Body] = new(10), [HandL] = new(Ahead: 72, Up: 100, Out: 10), [HandR] = new(0, Ahead: 54, Up: 98, Out: 10),
                Eyes = "happy" }) { Set = "Cutin" },
        Feelings.Happy.In("Cutin", new Key(0) { Holds = "Moneybag", [HandR] = new(0, Up: 120, Out: 106) },
            new Key(0.42f) { [HandR] = new(0, Up: 200, Out: 100) }) with { Name = "CityOrderSuccess" },
        Feelings.Tired.In("Cutin", new Key(0) { Effect = "Gloom", Mouth = "frown" }) with { Name = "CityOrderFailure" },
    ];

    /// <summary>
    /// The arms have a single key, so just body and head move, with their second drawing at 1.2 of
    /// the 2.4 seconds. Both partners get the same keys and length and so nod in step when played
    /// from the same moment. No hand shape is told here: when holds names a thing, Hold closes the
    /// near hand to a fist around it.
    /// </summary>
    private static Clip Joined(string name, string set, string holds) => new(name, 2.4f,
        new(0)
        {
            [Body] = new(2),
            [Head] = new(7),
            [HandL] = new(Ahead: 70, Up: 74, Out: 24),
            [HandR] = new(4, Ahead: 34, Up: 92, Out: 12),
            Holds = holds,
            Eyes = "happy",
            Mouth = "smile",
            Effect = "Hearts"
        },
        new(0.5f) { [Body] = new(0, ScaleY: 1.015f), [Head] = new(2) })
    { Set = set };

    /// <summary>
    /// A crouch, a leap and a landing: the hips go from -14 at the start to 12 at 0.36 seconds (0.3
    /// of 1.2) and to 4 at 0.9 seconds. The last key turns the feet back to 0, or the tilt of 22
    /// from the leap would be their only drawing. Near is told outright, so the hand is a fist
    /// whether or not it holds something. The far arm has one key and stays on the hip.
    /// </summary>
    private static Clip Triumph(string name, string holds, string effect) => new(name, 1.2f,
        new(0)
        {
            [Hips] = new(Up: -14),
            [Body] = new(4),
            [HandL] = OnHipL,
            [HandR] = new(-10, Up: 120, Out: 90),
            Holds = holds,
            Near = Hand.Fist,
            Far = Hand.Fist,
            Eyes = "happy",
            Mouth = "laugh",
            Effect = effect
        },
        new(0.3f)
        {
            [Hips] = new(Up: 12),
            [Body] = new(-7, ScaleY: 1.03f),
            [Head] = new(-5),
            [HandR] = new(8, Up: 222, Out: 84),
            [FootL] = new(22),
            [FootR] = new(22)
        },
        new(0.75f) { [Hips] = new(Up: 4), [HandR] = new(-4, Up: 216, Out: 88), [FootL] = new(0), [FootR] = new(0) })
    { Set = "Cutin" };
}
