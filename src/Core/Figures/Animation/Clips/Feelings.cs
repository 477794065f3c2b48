/*
 * Builds the shared clips for feelings, each a static readonly field made once when the class is
 * first used. A clip takes a name, a length and a row of keys. Key positions start at 0 and stay
 * below 1 whatever the length, so they read as shares of the clip. The key at 0 sets the pose, the
 * face and the hand shapes, and later keys name just the bones or face parts that change there.
 * Moods, Nobles and Parades pass several of these clips through In with keys of their own, so a
 * change to a pose or a key position here reaches those sets too.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>What people show. Eyes and mouths are swapped for the expressions of the face.</summary>
public static class Feelings
{
    /// <summary>
    /// A crouch, a jump and a landing, told mainly by Hips: Up goes from -28 at 0 through 18 to 72
    /// at 0.42, then 14, and -22 at 0.8, close to where it began. Body is squashed at both ends
    /// (ScaleY 0.95) and stretched at take-off (1.05). The feet have Up values just while the hips
    /// are high and are back at new(0) by 0.8. Parades lays its own HandR key at 0.42 to meet the
    /// top of the jump, so move that key along with this one.
    /// </summary>
    public static readonly Clip Happy = new("Happy", 0.9f,
        new(0)
        {
            [Hips] = new(Up: -28),
            [Body] = new(8, ScaleY: 0.95f),
            [Head] = new(-2, Up: -4),
            [HandL] = new(Ahead: -10, Up: 56, Out: 88),
            [HandR] = new(Ahead: -10, Up: 56, Out: 90),
            [FootL] = new(0),
            [FootR] = new(0),
            Eyes = "happy",
            Mouth = "laugh",
            Near = Hand.Flat,
            Far = Hand.Flat
        },
        new(0.2f)
        {
            [Hips] = new(Up: 18),
            [Body] = new(-2, ScaleY: 1.05f),
            [HandL] = new(Up: 176, Out: 112),
            [HandR] = new(Up: 176, Out: 114),
            [FootL] = new(24),
            [FootR] = new(24)
        },
        new(0.42f)
        {
            [Hips] = new(Up: 72),
            [Body] = new(-3, ScaleY: 1.02f),
            [Head] = new(-4, Up: 3),
            [HandL] = new(Up: 218, Out: 98),
            [HandR] = new(Up: 218, Out: 100),
            [FootL] = new(20, Ahead: 22, Up: 42),
            [FootR] = new(38, Ahead: -22, Up: 52)
        },
        new(0.66f)
        {
            [Hips] = new(Up: 14),
            [Body] = new(0, ScaleY: 1.03f),
            [HandL] = new(Up: 200, Out: 110),
            [HandR] = new(Up: 200, Out: 112),
            [FootL] = new(10, Up: 4),
            [FootR] = new(16, Up: 4)
        },
        new(0.8f) { [Hips] = new(Up: -22), [Body] = new(6, ScaleY: 0.95f), [FootL] = new(0), [FootR] = new(0) });

    /// <summary>A stamp and a shake of the head.</summary>
    public static readonly Clip Hate = new("Hate", 0.9f,
        new(0)
        {
            [Hips] = new(Up: -4),
            [Body] = new(5),
            [Head] = new(6, Ahead: 3),
            [HandL] = new(Ahead: -4, Up: 36, Out: 78),
            [HandR] = new(Ahead: -4, Up: 36, Out: 82),
            [FootR] = new(0),
            Eyes = "cross",
            Mouth = "wavy",
            Effect = "Huff",
            Near = Hand.Fist,
            Far = Hand.Fist
        },
        new(0.2f) { [Head] = new(-5, Ahead: -3), [FootR] = new(-12, Up: 34) },
        new(0.32f)
        {
            [Hips] = new(Up: -10),
            [Body] = new(8, ScaleY: 0.97f),
            [FootR] = new(0),
            [HandL] = new(Ahead: -4, Up: 28, Out: 74),
            [HandR] = new(Ahead: -4, Up: 28, Out: 78)
        },
        new(0.5f) { [Head] = new(6, Ahead: 3) },
        new(0.75f) { [Hips] = new(Up: -2), [Body] = new(4), [Head] = new(-5, Ahead: -3) });

    /// <summary>
    /// Heavy breathing in two keys: from 0 to 0.5 Body straightens from 15 to 10 and stretches to
    /// ScaleY 1.03, while Hips rise from -14 to -9 and both hands from 22 to 26. The hands have to
    /// move with the body, or they would seem to slide along the legs they lean on. Feet, face and
    /// effect are named at 0 alone, since nothing about them changes.
    /// </summary>
    public static readonly Clip Tired = new("Tired", 2.4f,
        new(0)
        {
            [Hips] = new(Up: -14),
            [Body] = new(15),
            [Head] = new(8, Up: -6),
            [HandL] = new(Ahead: 26, Up: 22, Out: 48),
            [HandR] = new(Ahead: 26, Up: 22, Out: 50),
            [FootL] = new(Ahead: 4),
            [FootR] = new(Ahead: -4),
            Eyes = "tired",
            Mouth = "talk",
            Effect = "Sweat"
        },
        new(0.5f)
        {
            [Hips] = new(Up: -9),
            [Body] = new(10, ScaleY: 1.03f),
            [Head] = new(-2, Up: -2),
            [HandL] = new(Ahead: 20, Up: 26, Out: 50),
            [HandR] = new(Ahead: 20, Up: 26, Out: 52)
        });

    /// <summary>Well done, and they know it: fists on the hips, a nod, a wink.</summary>
    public static readonly Clip Skillful = new("Skillful", 1.8f,
        new(0)
        {
            [Body] = new(-5),
            [Head] = new(-5),
            [HandL] = new(Up: 48, Out: 46) { Elbow = 1 },
            [HandR] = new(Up: 48, Out: 48) { Elbow = 1 },
            Eyes = "wink",
            Mouth = "grin",
            Effect = "Sparks",
            Near = Hand.Fist,
            Far = Hand.Fist
        },
        new(0.25f) { [Hips] = new(Up: -4), [Body] = new(-6, ScaleY: 1.03f), [Head] = new(2, Up: -2) },
        new(0.4f) { [Hips] = new(Up: 2), [Head] = new(-7) },
        new(0.5f) { Eyes = "happy" },
        new(0.7f) { [Hips] = new(Up: 0), [Body] = new(-5, ScaleY: 1.02f), [Head] = new(-4) });

    /// <summary>Not quite: a hand behind the head, eyes elsewhere.</summary>
    public static readonly Clip Unskillful = new("Unskillful", 2,
        new(0)
        {
            [Body] = new(3),
            [Head] = new(5, Up: -2),
            [HandL] = new(Ahead: 6, Up: 36, Out: 54),
            [HandR] = new(Ahead: -14, Up: 214, Out: 92),
            Eyes = "sad",
            Mouth = "frown",
            Effect = "Sweat",
            Near = Hand.Flat
        },
        new(0.2f) { [HandR] = new(Ahead: -20, Up: 222, Out: 90) },
        new(0.4f) { [HandR] = new(Ahead: -14, Up: 212, Out: 92) },
        new(0.6f) { [Body] = new(5, ScaleY: 0.98f), [Head] = new(9, Up: -4), [HandR] = new(Ahead: -20, Up: 222, Out: 90) });

    /// <summary>All is lost: on the knees, in tears.</summary>
    public static readonly Clip VeryUnskillful = new("VeryUnskillful", 1.6f,
        new(0)
        {
            [Hips] = new(2, Up: -76),
            [FootL] = new(60, Ahead: -34, Up: 6),
            [FootR] = new(60, Ahead: -46, Up: 4),
            [Skirt] = new(0, ScaleY: 0.62f),
            [Body] = new(16),
            [Head] = new(10, Up: -6),
            [HandL] = new(Ahead: 66, Up: 180, Out: 24),
            [HandR] = new(Ahead: 28, Up: 186, Out: 40),
            Eyes = "weep",
            Mouth = "wail",
            Effect = "Sobs",
            Near = Hand.Fist,
            Far = Hand.Fist
        },
        new(0.25f) { [Body] = new(18, ScaleY: 0.97f), [Head] = new(13, Up: -8) },
        new(0.5f) { [Body] = new(14, ScaleY: 1.02f), [Head] = new(8, Up: -4) },
        new(0.75f) { [Body] = new(18, ScaleY: 0.97f), [Head] = new(13, Up: -8) });

    /// <summary>
    /// The with expression copies Work.Explaining and changes just the name, so talking follows any
    /// edit made to explaining. Reading that field here makes Work initialise while Feelings is
    /// still doing so. Work must therefore not read a Feelings field in its own initialisers, or it
    /// could find it still unset.
    /// </summary>
    public static readonly Clip Talk = Work.Explaining with { Name = "Talk" };

    /// <summary>
    /// The name is Idle, and Set is what marks this clip as the waving one, so both are needed to
    /// tell it from other idles. The wave is all in HandR: Out swings from 104 to 84 while Up rises
    /// from 208 to 216. HandL gets one value at 0 and hangs still. HiPose in Servants uses the same
    /// HandR numbers, so keep the two in step if they should look alike.
    /// </summary>
    public static readonly Clip Wave = new("Idle", 1,
        new(0)
        {
            [Body] = new(-2),
            [Head] = new(4),
            [HandL] = new(Up: 34, Out: 58),
            [HandR] = new(Up: 208, Out: 104),
            Near = Hand.Flat,
            Eyes = "",
            Mouth = "grin"
        },
        new(0.5f) { [Body] = new(0), [Head] = new(-3), [HandR] = new(Up: 216, Out: 84) })
    { Set = "Wave" };
}
