/*
 * Gives the clips of people under way, by set: shopping, school, train, voyage, university and so
 * on. Most lay a key with an arm and a load over Everyday.Walk or Everyday.Idle through In, so
 * legs and body keep the common movement. Actions that need the whole body, such as the three
 * called FacilityAction, are drawn afresh and told apart by their set. Work.Carrying reaches
 * Animations through All, so listing it there as well would make a duplicate key.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>On the way: to the shops, to school, to the train, the harbour, the church.</summary>
public static class Errands
{
    /// <summary>
    /// One key for the near arm takes the place of its whole swing, so the basket is held still
    /// while the far arm swings on. ShoppingComplete copies it with a full basket and another face.
    /// </summary>
    private static readonly Key Basket = new(0) { [HandR] = new(Ahead: 30, Up: 86, Out: 40), Holds = "EmptyBasket" };
    /// <summary>
    /// Shared by walking and standing, so that the case does not jump when the traveller stops.
    /// </summary>
    private static readonly Key Suitcase = new(0) { [HandR] = new(Ahead: 2, Up: 32, Out: 60), Holds = "Suitcase" };
    /// <summary>
    /// Names no hand shape; Hold makes the carrying hand a fist.
    /// </summary>
    private static readonly Key Kitbag = new(0) { [HandR] = new(Ahead: 8, Up: 128, Out: 42), Holds = "Kitbag" };
    /// <summary>
    /// Adds books and a smile, no clothing. Walk and Idle never name a mouth, so the smile lasts
    /// the whole round.
    /// </summary>
    private static readonly Key Gown = new(0) { [HandR] = new(4, Ahead: 24, Up: 74, Out: 32), Holds = "Books", Mouth = "smile" };

    /// <summary>
    /// Two equal keys make a pause: the far arm in Voyage's Idle is up at 0.5 and still at 0.72,
    /// which is 1.6 to 2.3 of its 3.2 seconds. In the Idle of LoveLoveCouple the happy eyes at 0.9
    /// come after the closed ones of the blink in the sorted keys and so replace them. The
    /// examinee's last key names the mark again, or Gloom would show all round.
    /// </summary>
    public static readonly Clip[] All =
    [
        Work.Carrying,
        Everyday.Walk.In("Shopping", Basket), Everyday.Idle.In("Shopping", Basket),
        Everyday.Walk.In("ShoppingComplete", Basket with { Holds = "Basket", Eyes = "happy", Mouth = "grin", Effect = "Notes" }),
        new("Idle", 2.4f,
            new(0) { [Body] = new(6), [Head] = new(8), [HandL] = new(Ahead: 40, Up: 70, Out: 0), [HandR] = new(Ahead: 34, Up: 96, Out: 20),
                Holds = "Basket", Mouth = "grin", Eyes = "" },
            new(0.45f) { [Body] = new(-4, ScaleY: 1.02f), [Head] = new(-4), [HandR] = new(Ahead: 36, Up: 108, Out: 20),
                Eyes = "happy" }) { Set = "ShoppingComplete" },

        Everyday.Walk.In("GoSchool", new Key(0) { [HandL] = new(Ahead: 34, Up: 66, Out: 14), [HandR] = new(0, Ahead: 34, Up: 82, Out: 8),
            Holds = "Books" }),
        Everyday.Idle.In("GoSchool", new Key(0) { [HandL] = new(Ahead: 34, Up: 66, Out: 14), [HandR] = new(0, Ahead: 34, Up: 82, Out: 8),
            Holds = "Books" }),
        Everyday.Walk.In("GoTrain", Suitcase), Everyday.Idle.In("GoTrain", Suitcase),
        Everyday.Walk.In("Voyage", Kitbag),
        Everyday.Idle.In("Voyage", Kitbag, new Key(0) { [HandL] = new(Ahead: 30, Up: 34, Out: 56), Mouth = "" },
            new Key(0.5f) { [HandL] = new(Ahead: 16, Up: 232, Out: 70), Far = Hand.Flat, Mouth = "grin" },
            new Key(0.72f) { [HandL] = new(Ahead: 16, Up: 232, Out: 70) },
            new Key(0.86f) { Far = Hand.Relaxed, Mouth = "" }),

        new("FacilityAction", 2.2f,
            new(0) { [Hips] = new(Up: 0), [Body] = new(-2), [Head] = new(-2), [HandL] = new(Ahead: 20, Up: 40, Out: 30),
                [HandR] = new(Ahead: 20, Up: 40, Out: 24), Eyes = "", Mouth = "smile" },
            new(0.3f) { [Hips] = new(4, Up: -4), [Body] = new(38), [Head] = new(16), [HandL] = new(Ahead: 26, Up: 18, Out: 24),
                [HandR] = new(Ahead: 26, Up: 18, Out: 18), Eyes = "closed" },
            new(0.55f) { [Hips] = new(4, Up: -4), [Body] = new(38), [Head] = new(18) },
            new(0.8f) { [Hips] = new(Up: 2), [Body] = new(-5), [Head] = new(-4), Eyes = "happy", Mouth = "grin" }) { Set = "Bow" },

        Everyday.Walk.In("LoveLoveCouple", new Key(0) { [Head] = new(8), [HandL] = new(Ahead: 40, Up: 134, Out: 4),
            [HandR] = new(Ahead: 40, Up: 140, Out: -10), Eyes = "love", Mouth = "smile", Effect = "Hearts", Near = Hand.Fist,
            Far = Hand.Fist },
            new Key(0.5f) { [Head] = new(-8) }),
        Everyday.Idle.In("LoveLoveCouple", new Key(0) { [Head] = new(8), [HandL] = new(Ahead: 40, Up: 134, Out: 4),
            [HandR] = new(Ahead: 40, Up: 140, Out: -10), Eyes = "love", Mouth = "smile", Effect = "Hearts", Near = Hand.Fist,
            Far = Hand.Fist },
            new Key(0.5f) { [Head] = new(-6) }, new Key(0.9f) { Eyes = "happy" }),

        Everyday.Walk.In("UniversityExaminee", new Key(0) { [Head] = new(6), [HandL] = new(Ahead: 62, Up: 118, Out: -8),
            [HandR] = new(0, Ahead: 38, Up: 118, Out: 4), Holds = "OpenBook", Mouth = "talk", Effect = "Sweat" },
            new Key(0.3f) { Mouth = "small" }, new Key(0.5f) { [Head] = new(10), Mouth = "round" }, new Key(0.8f) { Mouth = "talk" }),
        new("FacilityAction", 2.6f,
            new(0) { [Body] = new(8), [Head] = new(8), [HandL] = new(Ahead: 62, Up: 112, Out: -8),
                [HandR] = new(0, Ahead: 38, Up: 112, Out: 4), Holds = "OpenBook", Eyes = "", Mouth = "talk" },
            new(0.3f) { Mouth = "small" }, new(0.4f) { [Head] = new(10), Mouth = "talk" },
            new(0.6f) { [Body] = new(-4), [Head] = new(-10), Eyes = "dizzy", Mouth = "wavy", Effect = "Gloom" },
            new(0.9f) { Eyes = "", Effect = "" }) { Set = "UniversityExaminee" },
        Everyday.Walk.In("UniversityStudent", Gown), Everyday.Idle.In("UniversityStudent", Gown),
        new("FacilityAction", 1.8f,
            new(0) { [Body] = new(-3), [Head] = new(-5), [HandL] = new(Ahead: 30, Up: 76, Out: 0),
                [HandR] = new(Ahead: -6, Up: 222, Out: 80), HoldsFar = "Books", Near = Hand.Flat, Mouth = "grin" },
            new(0.5f) { [Hips] = new(Up: 6), [Body] = new(-5), [Head] = new(-3), [HandR] = new(Ahead: 4, Up: 230, Out: 84),
                Eyes = "happy" }) { Set = "UniversityStudent" },
    ];
}
