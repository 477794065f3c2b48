/*
 * Makes the clips for the parade's nobles from a few numbers for each one. All calls Noble with a
 * set name, a pose for each hand and one clip of its own, and Noble lays those hands over shared
 * clips from Everyday and Feelings and over poses written here. The knight and the follower go on
 * foot, so March gives them their walks. Stand makes the quiet idle, both for Noble and for the
 * follower directly.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>
/// The parade's nobles. What they hold is part of their looks, so no clip names it. All but the knight ride on a car, so their
/// MoveHate00 and MoveHappy00 are rides: they sway and wave.
/// </summary>
public static class Nobles
{
    /// <summary>
    /// Used as the far hand of the queen and the knight. It must stay above All, whose initialiser
    /// reads it.
    /// </summary>
    private static readonly Bend OnHip = new(Up: 48, Out: 46) { Elbow = 1 };

    /// <summary>
    /// The knight gets the full list from Noble, and Where then drops the three clips that do not
    /// suit someone on foot. March adds a walk and a MoveHappy00 under the same set, so without the
    /// filter the knight would have two clips with the same name and set. Where covers the knight's
    /// spread alone. The follower has no feelings here, just two walks and a stand.
    /// </summary>
    public static readonly Clip[] All =
    [
        .. Noble("King", new(0, Ahead: 8, Up: 62, Out: 72), new(Up: 58, Out: 104), new("Idle01", 3,
            new(0) { [Body] = new(4), [Head] = new(10, Up: -5), Eyes = "closed", Mouth = "round", Effect = "Sleep" },
            new(0.7f) { [Body] = new(8), [Head] = new(17, Up: -9) },
            new(0.8f) { [Body] = new(-4), [Head] = new(-8), Eyes = "surprised", Mouth = "talk", Effect = "Alarm" })),
        .. Noble("Queen", new(14, Up: 92, Out: 98), OnHip, new("Idle01", 2.4f,
            new(0) { [Head] = new(4), [HandR] = new(66, Ahead: 58, Up: 112, Out: 26), Eyes = "closed", Mouth = "small" },
            new(0.4f) { [Head] = new(6), [HandR] = new(74, Ahead: 52, Up: 122, Out: 26), Mouth = "chew" },
            new(0.6f) { [Head] = new(-7), [HandR] = new(14, Up: 92, Out: 98), Eyes = "proud", Mouth = "smirk" })),
        .. Noble("Princess", new(0, Ahead: 34, Up: 74, Out: 12), new(Ahead: 44, Up: 62, Out: -4), new("Idle01", 2.6f,
            new(0) { [Body] = new(5), [Head] = new(10), [HandR] = new(0, Ahead: 60, Up: 130, Out: 16), Near = Hand.Flat, Eyes = "closed",
                Mouth = "round", Effect = "Hearts" },
            new(0.45f) { [Body] = new(6), [Head] = new(12), [HandR] = new(0, Ahead: 56, Up: 136, Out: 16) },
            new(0.65f) { [Body] = new(-3), [Head] = new(-3), [HandR] = new(0, Ahead: 34, Up: 74, Out: 12), Eyes = "happy",
                Mouth = "grin" }), Hand.Flat),
        .. Noble("Prince", new(10, Up: 104, Out: 96), new(0, Up: 64, Out: 112), new("Idle01", 1.8f,
            new(0) { [Head] = new(4), [HandR] = new(20, Ahead: 40, Up: 132, Out: 14), Eyes = "closed", Mouth = "chew" },
            new(0.4f) { [Head] = new(7), [HandR] = new(26, Ahead: 42, Up: 136, Out: 14) },
            new(0.6f) { Eyes = "happy", Mouth = "grin" })),
        .. Noble("Prince2", new(0, Ahead: 24, Up: 78, Out: 30), new(Ahead: -26, Up: 46, Out: 8), new("Idle01", 3,
            new(0) { [Body] = new(3), [Head] = new(8), [HandR] = new(0, Ahead: 38, Up: 112, Out: 10), Mouth = "small", Eyes = "" },
            new(0.5f) { [Head] = new(10) }, new(0.65f) { [Head] = new(-6), [Body] = new(-3), Eyes = "proud", Mouth = "smirk" })),
        .. Noble("Minister", new(0, Ahead: 42, Up: 82, Out: 6), new(Ahead: 62, Up: 60, Out: -10), new("Idle01", 2.6f,
            new(0) { [Body] = new(5), [Head] = new(9), Eyes = "cross", Mouth = "talk" }, new(0.3f) { [Head] = new(5), Mouth = "small" },
            new(0.45f) { [Head] = new(9), Mouth = "talk" },
            new(0.7f) { [Head] = new(-6), Eyes = "closed", Mouth = "frown" })),
        .. Noble("Knight", new(0, Up: 58, Out: 106), OnHip, new("Idle01", 2,
            new(0) { [Body] = new(-6), [Head] = new(-10), Eyes = "closed", Mouth = "round" },
            new(0.35f) { [Body] = new(-10), [Head] = new(-14) },
            new(0.5f) { [Hips] = new(Up: -8), [Body] = new(16), [Head] = new(14), Eyes = "weep", Mouth = "wail", Effect = "Sobs" },
            new(0.75f) { [Hips] = new(Up: 0), [Body] = new(2), [Head] = new(2), Eyes = "surprised", Mouth = "small", Effect = "" }))
                .Where(clip => clip.Name is not ("Walk" or "MoveHappy00" or "MoveHate00")),
        .. March("Knight", new(0, Up: 64, Out: 104), OnHip),
        .. March("Follower", new(0, Up: 70, Out: 102), new(Ahead: 18, Up: 60, Out: 44)),
        Stand("Follower", new(0, Up: 64, Out: 104), new(Ahead: 10, Up: 46, Out: 52)),
    ];

    /// <summary>
    /// Returns ten clips for one set. The near bend goes to HandR and the far one to HandL, and
    /// grip shapes the near hand. The aside is the noble's own little scene and brings its name
    /// with it, Idle01 in the calls above.
    /// </summary>
    private static Clip[] Noble(string set, Bend near, Bend far, Clip aside, Hand grip = Hand.Fist)
    {
        // One key at 0 with both hands and the grip, shared by most of the clips below. Several
        // constructors take it beside a second key at 0; the two name different bones and face
        // parts, so neither competes with the other. Keep it that way when adding to either.
        Key hands = new(0) { [HandR] = near, [HandL] = far, Near = grip };
        // The lifted pose for cheers and shouts, derived from near so that it suits any noble: the
        // king's Up of 62 becomes 86. Ahead and Out stay as they were.
        var raised = near with { Up = near.Up + 24, Turn = near.Turn + 8 };

        // What is held before the chest would get into a shouting mouth.
        float lower = near.Out > 46 ? 0 : 38;
        // An aside that moves HandR in any key, like the queen's, is given just the far hand, as a
        // HandR from hands would compete with its own start; the grip is left out with it, and the
        // princess's aside names Near itself. Overlay keys sit where the shared clip has a key:
        // 0.4 is the nod in Skillful, 0.32 the stamp in Hate, where near.Up - 8 matches the drop
        // from 36 to 28 there. In Hate02 the princess, with Out 12, gets lower = 38, so her hand
        // goes between 36 and 60 and not 74 and 98.
        return
        [
            Stand(set, near, far) with { Name = "Idle" },
            aside.In(set, aside.Keys.Any(key => key.Bends.ContainsKey(HandR)) ? new Key(0) { [HandL] = far } : hands),
            Everyday.Walk.In(set, hands),
            Feelings.Talk.In(set, hands),
            Feelings.Skillful.In(set, hands, new Key(0.4f) { [HandR] = raised }) with { Name = "Happy00" },
            new("Hate00", 2, hands, new(0) { [Body] = new(-6), [Head] = new(-10), Eyes = "closed", Mouth = "flat" },
                new(0.5f) { [Head] = new(-13, Up: 2), [FootR] = new(0) },
                new(0.6f) { [FootR] = new(-22) }, new(0.7f) { [FootR] = new(0) }, new(0.8f) { [FootR] = new(-22) },
                new(0.9f) { Eyes = "cross" }) { Set = set },
            Feelings.Hate.In(set, hands, new Key(0.32f) { [HandR] = near with { Up = near.Up - 8 } }) with { Name = "Hate01" },
            new("Hate02", 0.6f, new(0) { [Hips] = new(Up: -12), [Body] = new(10), [Head] = new(8, Ahead: 4), [FootL] = new(Up: 26),
                [FootR] = new(0), [HandL] = far, [HandR] = near with { Up = near.Up - lower }, Near = grip,
                [Skirt] = new(-6, ScaleX: 1.14f), Eyes = "cross", Mouth = "wail", Effect = "Anger" },
                new(0.5f) { [Hips] = new(Up: -12), [Body] = new(6), [Head] = new(2, Ahead: -4),
                    [HandR] = raised with { Up = raised.Up - lower }, [FootL] = new(0), [FootR] = new(Up: 26) }) { Set = set },
            new("MoveHate00", 2, hands, new(0) { [Hips] = new(2), [Body] = new(-6), [Head] = new(-12), Eyes = "cross", Mouth = "frown" },
                new(0.5f) { [Hips] = new(-2), [Head] = new(-9) }) { Set = set },
            new("MoveHappy00", 1.1f, hands, new(0) { [Hips] = new(3, Up: -6), [Body] = new(-4), [Head] = new(-4), Eyes = "happy",
                Mouth = "laugh", Effect = "Flowers" },
                new(0.5f) { [Hips] = new(-3, Up: 4), [Body] = new(4), [Head] = new(4), [HandR] = raised }) { Set = set },
        ];
    }

    /// <summary>
    /// Takes the shared idle and lets the near hand rise by 3 halfway, so what it holds moves a
    /// little with the breath: 62, then 65 for the king. The far hand gets one value and stays
    /// still.
    /// </summary>
    private static Clip Stand(string set, Bend near, Bend far) =>
        Everyday.Idle.In(set, new Key(0) { [HandR] = near, [HandL] = far }, new Key(0.5f) { [HandR] = near with { Up = near.Up + 3 } });

    /// <summary>
    /// Walks for those on foot: a plain one that keeps the name of Everyday.Walk, and a cheerful
    /// one renamed MoveHappy00.
    /// </summary>
    private static Clip[] March(string set, Bend near, Bend far)
    {
        // Unlike the key in Noble, this one sets no hand shape.
        Key hands = new(0) { [HandR] = near, [HandL] = far };
        // The second walk adds a face and an effect by copying hands, so the first keeps its own.
        // A with expression cannot set a bone through the indexer, which is why the arm movement
        // comes in a separate key at 0.5. There the plain walk just turns the hand by 5, while the
        // cheerful one lifts it by 34, from 64 to 98 for the knight.
        return
        [
            Everyday.Walk.In(set, hands, new Key(0.5f) { [HandR] = near with { Turn = near.Turn + 5 } }),
            Everyday.Walk.In(set, hands with { Eyes = "happy", Mouth = "laugh", Effect = "Notes" },
                new Key(0.5f) { [HandR] = near with { Up = near.Up + 34, Turn = near.Turn + 8 } }) with { Name = "MoveHappy00" },
        ];
    }
}
