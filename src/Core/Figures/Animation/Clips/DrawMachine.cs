/*
 * Supplies the clips of the sets Maron and Caron. Both makes the actions that the sisters share
 * and is run once for each set, while Maron and Caron add an Idle of their own and what each does
 * at the machine. New movements are drawn key by key; others borrow a clip from Everyday, Feelings
 * or Moods through In, which keeps its length and looping, and most of those then get another
 * name. All joins the four lists for Animations, which looks clips up by name and set.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>The two sisters at the draw machine. Maron acts before she thinks, Caron the other way round.</summary>
public static class DrawMachine
{
    /// <summary>
    /// These have to be set before All, whose initializer runs the methods below, and those read
    /// them for FlavorTalk, RecycleSmile and Maron's Idle. Moving them under All would leave
    /// default bends in those clips.
    /// </summary>
    private static readonly Bend OnHipL = new(Up: 48, Out: 46) { Elbow = 1 }, OnHipR = new(Up: 48, Out: 48) { Elbow = 1 };

    /// <summary>
    /// A name made by Both must not come again in Maron or Caron: a second Smile there would give
    /// the same name and set twice, and ToDictionary in Animations would throw when that class is
    /// first used.
    /// </summary>
    public static readonly Clip[] All = [.. Both("Maron"), .. Both("Caron"), .. Maron(), .. Caron()];

    /// <summary>
    /// The faces change at their own times, apart from the limbs, because a key without bends adds
    /// nothing to the bone tracks. In FlavorEat, of 1.6 seconds, she chews until 0.8 seconds,
    /// smiles until 1.28 and chews again; the key at 0.8 says nothing of the eyes, so they stay
    /// happy to the end of the round and close at the next start.
    /// </summary>
    private static IEnumerable<Clip> Both(string set) =>
    [
        Everyday.Walk.In(set),
        new("Surprise", 0.9f,
            new(0) { [Hips] = new(Up: 12), [Body] = new(-8), [Head] = new(-4), [HandL] = new(Up: 170, Out: 96),
                [HandR] = new(Up: 170, Out: 98), [FootL] = new(20, Up: 8), [FootR] = new(20, Up: 8), Near = Hand.Flat, Far = Hand.Flat,
                Eyes = "surprised", Mouth = "round", Effect = "Alarm" },
            new(0.3f) { [Hips] = new(Up: -6), [Body] = new(-4), [FootL] = new(0), [FootR] = new(0) }) { Set = set },
        new("Greeting", 1.3f,
            new(0) { [Body] = new(4), [Head] = new(5), [HandL] = new(Ahead: 18, Up: 48, Out: 30), [HandR] = new(Up: 206, Out: 106),
                Near = Hand.Flat, Eyes = "happy", Mouth = "grin" },
            new(0.5f) { [Body] = new(0), [Head] = new(-3), [HandR] = new(Up: 214, Out: 84) }) { Set = set },
        new("Smile", 2,
            new(0) { [Body] = new(2), [Head] = new(6), [HandL] = new(Ahead: 30, Up: 118, Out: 6),
                [HandR] = new(Ahead: 30, Up: 124, Out: -8), Near = Hand.Fist, Far = Hand.Fist, Eyes = "happy", Mouth = "smile",
                Effect = "Flowers" },
            new(0.5f) { [Body] = new(0), [Head] = new(-4) }) { Set = set },
        new("FlavorTalk", 2.4f,
            new(0) { [Body] = new(4), [Head] = new(3), [HandL] = OnHipL, [HandR] = new(Ahead: 46, Up: 110, Out: 24), Mouth = "talk",
                Eyes = "" }, new(0.12f) { Mouth = "small" }, new(0.2f) { [HandR] = new(Ahead: 34, Up: 140, Out: 30), Mouth = "round" },
            new(0.4f) { [Body] = new(-3), [Head] = new(-4), [HandR] = new(Ahead: 48, Up: 116, Out: 28), Mouth = "talk" },
            new(0.55f) { Mouth = "laugh", Eyes = "happy" }, new(0.8f) { Mouth = "talk", Eyes = "" }) { Set = set },
        new("FlavorEat", 1.6f,
            new(0) { [Body] = new(3), [Head] = new(5), [HandL] = new(Ahead: 26, Up: 80, Out: 10),
                [HandR] = new(10, Ahead: 42, Up: 128, Out: 14), Holds = "Lollipop", Mouth = "chew", Eyes = "closed" },
            new(0.3f) { [Head] = new(2) }, new(0.5f) { [Head] = new(6), [HandR] = new(4, Ahead: 40, Up: 118, Out: 14), Eyes = "happy",
                Mouth = "smile" }, new(0.8f) { Mouth = "chew" }) { Set = set },
    ];

    /// <summary>
    /// In Gacha both hands go once round a loop in 0.7 seconds, with keys a quarter apart: the far
    /// hand passes Up 70, 96, 130 and 98, and the near one keeps 8 to 10 further ahead. Change them
    /// together, or the hands drift apart. RecycleResultExcellent adds a key without bends, so it
    /// moves just as GachaResult does and differs in eyes and mark.
    /// </summary>
    private static IEnumerable<Clip> Maron() =>
    [
        new("Idle", 1.6f,
            new(0) { [Hips] = new(Up: -6), [Body] = new(2), [Head] = new(3), [HandL] = OnHipL, [HandR] = OnHipR, Near = Hand.Fist,
                Far = Hand.Fist, Eyes = "", Mouth = "grin" },
            new(0.5f) { [Hips] = new(Up: 3), [Body] = new(-3, ScaleY: 1.02f), [Head] = new(-3) }, new(0.9f) { Eyes = "closed" },
            new(0.94f) { Eyes = "" }) { Set = "Maron" },
        new("Gacha", 0.7f,
            new(0) { [Hips] = new(Up: -20, Ahead: 6), [Body] = new(16), [Head] = new(-2), [FootL] = new(Ahead: 16),
                [FootR] = new(Ahead: -18), [HandL] = new(Ahead: 60, Up: 70, Out: 0), [HandR] = new(Ahead: 70, Up: 66, Out: 10),
                Near = Hand.Fist, Far = Hand.Fist, Eyes = "cross", Mouth = "clench" },
            new(0.25f) { [HandL] = new(Ahead: 76, Up: 96, Out: 0), [HandR] = new(Ahead: 84, Up: 96, Out: 10) },
            new(0.5f) { [Hips] = new(Up: -4, Ahead: -4), [Body] = new(4), [HandL] = new(Ahead: 56, Up: 130, Out: 0),
                [HandR] = new(Ahead: 64, Up: 132, Out: 10) },
            new(0.75f) { [HandL] = new(Ahead: 36, Up: 98, Out: 0), [HandR] = new(Ahead: 44, Up: 98, Out: 10) }) { Set = "Maron" },
        Feelings.Happy.In("Maron") with { Name = "GachaResult" },
        Feelings.Tired.In("Maron") with { Name = "RecycleResultNormal" },
        Feelings.Skillful.In("Maron") with { Name = "RecycleResultGood" },
        Feelings.Happy.In("Maron", new Key(0) { Eyes = "starry", Effect = "Sparks" }) with { Name = "RecycleResultExcellent" },
    ];

    /// <summary>
    /// Her Idle takes 3.2 seconds, twice as long as Maron's, so she sways at half the pace. The
    /// four Watch clips share one movement and differ in face and mark. GachaResultNormal needs a
    /// clip of the set Unwilling in Moods; without one, First throws while All is being built.
    /// </summary>
    private static IEnumerable<Clip> Caron() =>
    [
        new("Idle", 3.2f,
            new(0) { [Hips] = new(-2), [Body] = new(1), [Head] = new(-3), [HandL] = new(Ahead: 20, Up: 78, Out: -6),
                [HandR] = new(6, Ahead: 30, Up: 84, Out: 0), Near = Hand.Relaxed, Mouth = "", Eyes = "" },
            new(0.5f) { [Hips] = new(2), [Body] = new(-3, ScaleY: 1.015f), [Head] = new(3) }, new(0.9f) { Eyes = "closed" },
            new(0.94f) { Eyes = "" }) { Set = "Caron" },
        Watch("GachaNormal", "", "small", ""), Watch("GachaRare", "surprised", "small", "Question"),
        Watch("GachaExpectSRare", "surprised", "round", "Alarm"), Watch("GachaSRare", "starry", "laugh", "Sparks"),
        new("GachaAfter", 1.4f,
            new(0) { [Body] = new(7), [Head] = new(8), [HandL] = new(Ahead: 20, Up: 70, Out: 0),
                [HandR] = new(Ahead: 64, Up: 128, Out: 14), Near = Hand.Flat, Eyes = "", Mouth = "talk" },
            new(0.5f) { [Body] = new(-4), [Head] = new(-3), [HandR] = new(Ahead: 60, Up: 160, Out: 36),
                Mouth = "smile" }) { Set = "Caron" },
        Moods.All.First(clip => clip.Set == "Unwilling").In("Caron") with { Name = "GachaResultNormal" },
        Feelings.Skillful.In("Caron") with { Name = "GachaResultRare" },
        Feelings.Happy.In("Caron", new Key(0) { Eyes = "love", Effect = "Hearts" }) with { Name = "GachaResultSRare" },
        new("RecycleSmile", 1.2f,
            new(0) { [Body] = new(-2), [Head] = new(5), [HandL] = OnHipL, [HandR] = new(Up: 206, Out: 104), Near = Hand.Flat,
                Eyes = "happy", Mouth = "smile", Effect = "Notes" },
            new(0.5f) { [Head] = new(-3), [HandR] = new(Up: 212, Out: 84) }) { Set = "Caron" },
    ];

    /// <summary>She watches the drum turn; her face says what to hope for.</summary>
    private static Clip Watch(string name, string eyes, string mouth, string effect) => new(name, 1,
        new(0)
        {
            [Hips] = new(Up: -6),
            [Body] = new(6),
            [Head] = new(4),
            [HandL] = new(Ahead: 34, Up: 124, Out: 4),
            [HandR] = new(Ahead: 34, Up: 128, Out: -8),
            Near = Hand.Fist,
            Far = Hand.Fist,
            Eyes = eyes,
            Mouth = mouth,
            Effect = effect
        },
        new(0.5f) { [Hips] = new(Up: 2), [Body] = new(9), [Head] = new(9) })
    { Set = "Caron" };
}
