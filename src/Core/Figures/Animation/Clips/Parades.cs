/*
 * Builds the same list of roadside clips for two sets, which differ just in the thing brought
 * along. Crowd writes two chatting and waving actions itself and takes the rest from Feelings and
 * Everyday, putting the thing into a hand.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>Families at the roadside. They chatter, wave and cheer; guests from other towns bring flowers.</summary>
public static class Parades
{
    /// <summary>
    /// Local families carry a pennant and guests a bouquet. A clip added in Crowd appears in both
    /// sets.
    /// </summary>
    public static readonly Clip[] All = [.. Crowd("Parade", "Pennant"), .. Crowd("FriendParade", "Bouquet")];

    /// <summary>
    /// Holds goes with HandR and HoldsFar with HandL, so the hand that is posed must match the one
    /// that holds. The thing moves to HandL where HandR is busy: in FacilityAction it is up by the
    /// face at 172, and in Unskillful it is behind the head at 214. The cheer has a second key at
    /// 0.42, the top of the jump in Feelings.Happy, lifting HandR from 150 to 212.
    /// </summary>
    private static Clip[] Crowd(string set, string brought) =>
    [
        new("FacilityAction", 1.7f,
            new(0) { [Body] = new(5), [Head] = new(6), [HandL] = new(Ahead: 20, Up: 50, Out: 50),
                [HandR] = new(Ahead: 34, Up: 172, Out: -2), HoldsFar = brought, Near = Hand.Flat, Mouth = "talk", Eyes = "" },
            new(0.2f) { Mouth = "small" }, new(0.3f) { [Body] = new(7), [Head] = new(10), Mouth = "talk" }, new(0.45f) { Mouth = "round" },
            new(0.6f) { [Body] = new(-4), [Head] = new(-5), [HandR] = new(Ahead: 20, Up: 90, Out: 30), Near = Hand.Relaxed, Eyes = "happy",
                Mouth = "laugh" }) { Set = set },
        new("FacilityAction2", 1.2f,
            new(0) { [Hips] = new(Up: 4), [Body] = new(-3), [Head] = new(-6), [HandL] = new(Up: 60, Out: 66),
                [HandR] = new(-18, Ahead: 0, Up: 190, Out: 96), [FootL] = new(18), [FootR] = new(18), Holds = brought, Eyes = "",
                Mouth = "grin" },
            new(0.5f) { [Hips] = new(Up: 8), [Head] = new(-2), [HandR] = new(20, Ahead: 0, Up: 202, Out: 84) }) { Set = set },
        Feelings.Happy.In(set, new Key(0) { [HandR] = new(-16, Up: 150, Out: 110), Holds = brought, Eyes = "happy", Mouth = "laugh",
            Far = Hand.Flat }, new Key(0.42f) { [HandR] = new(16, Up: 212, Out: 96) }),
        Feelings.Skillful.In(set, new Key(0) { [HandR] = new(-14, Up: 150, Out: 110), Holds = brought }),
        Feelings.Unskillful.In(set, new Key(0) { [HandL] = new(50, Up: 60, Out: 80), HoldsFar = brought }),
        Feelings.VeryUnskillful.In(set, new Key(0) { [HandR] = new(-80, Up: 50, Out: 80), Holds = brought }),
        Feelings.Tired.In(set, new Key(0) { [HandR] = new(-80, Up: 36, Out: 66), Holds = brought }),
        Everyday.Idle.In(set, new Key(0) { [HandR] = new(-14, Up: 72, Out: 80), Holds = brought, Mouth = "smile" }),
        Everyday.Walk.In(set, new Key(0) { [HandR] = new(-14, Up: 78, Out: 80), Holds = brought }),
    ];
}
