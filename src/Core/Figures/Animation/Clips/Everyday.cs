/*
 * Holds the basic movements of the standard set, which is what a clip belongs to when no Set is
 * given. Many other sets are made from Idle and Walk through In, and Idle is also the last resort
 * of Animations.Find, so a change to either shows in many places. Totter is played once: At stops
 * at the time of its last key, 0.9, reached after 0.72 seconds, so that key must stay the latest
 * one.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>What people do all day. Times run from 0 to 1.</summary>
public static class Everyday
{
    /// <summary>
    /// The blink lasts from 0.9 to 0.94, about 0.13 of the 3.2 seconds, and has keys without bends
    /// so as not to disturb the breathing. In keeps these keys, so sets made from Idle blink too;
    /// eyes that such a set names at 0 hold until 0.9 unless it adds a later key.
    /// </summary>
    public static readonly Clip Idle = new("Idle", 3.2f,
        new(0) { [Body] = new(-1), [Head] = new(2), [HandL] = new(Up: 34, Out: 58), [HandR] = new(Up: 34, Out: 60), Eyes = "" },
        new(0.5f)
        {
            [Body] = new(-2, ScaleY: 1.018f),
            [Head] = new(-1, Up: -1),
            [HandL] = new(Up: 37, Out: 62),
            [HandR] = new(Up: 37, Out: 64)
        },
        new(0.9f) { Eyes = "closed" },
        new(0.94f) { Eyes = "" });

    /// <summary>Long enough that the feet don't slide over the ground.</summary>
    private const float stride = 1.35f;

    /// <summary>
    /// Each half is one step of 0.35 seconds: hips, body and head repeat after 0.5, while the arms
    /// change places and the right foot runs half a round behind the left. Keep both halves alike,
    /// or the walk limps. The foot keys may follow 0.82 because Clip sorts every bone's keys by
    /// time. Latest reads the list as it stands, so faces added here need to be in order of time.
    /// </summary>
    public static readonly Clip Walk = new("Walk", 0.7f,
    [
        new(0) { [Hips] = new(Up: -7), [Body] = new(4), [Head] = new(-2), [HandL] = new(Ahead: -30, Up: 42, Out: 54),
            [HandR] = new(Ahead: 36, Up: 54, Out: 52) },
        new(0.12f) { [Hips] = new(Up: -12), [Body] = new(5, ScaleY: 0.985f), [Head] = new(0, Up: -3) },
        new(0.32f) { [Hips] = new(Up: 1), [Body] = new(3, ScaleY: 1.01f), [Head] = new(-2, Up: 1) },
        new(0.5f) { [Hips] = new(Up: -7), [Body] = new(4), [Head] = new(-2), [HandL] = new(Ahead: 38, Up: 54, Out: 54),
            [HandR] = new(Ahead: -30, Up: 42, Out: 52) },
        new(0.62f) { [Hips] = new(Up: -12), [Body] = new(5, ScaleY: 0.985f), [Head] = new(0, Up: -3) },
        new(0.82f) { [Hips] = new(Up: 1), [Body] = new(3, ScaleY: 1.01f), [Head] = new(-2, Up: 1) },
        .. Gait.Steps(FootL, 0, stride), .. Gait.Steps(FootR, 0.5f, stride),
    ]);

    /// <summary>Pushed off balance: two wild steps on the spot, arms rowing. Played once.</summary>
    public static readonly Clip Totter = new("Totter", 0.8f,
        new(0)
        {
            [Hips] = new(-12, Ahead: -8),
            [Body] = new(-8),
            [Head] = new(10),
            [HandL] = new(Ahead: 20, Up: 190, Out: 104),
            [HandR] = new(Up: 110, Out: 132),
            [FootL] = new(-30, Ahead: 26, Up: 34),
            [FootR] = new(0),
            Eyes = "surprised",
            Mouth = "round"
        },
        new(0.3f)
        {
            [Hips] = new(14, Ahead: 12, Up: -12),
            [Body] = new(10),
            [Head] = new(-8),
            [HandL] = new(Up: 110, Out: 132),
            [HandR] = new(Up: 190, Out: 104),
            [FootL] = new(0, Ahead: 14),
            [FootR] = new(34, Ahead: -26, Up: 34)
        },
        new(0.62f)
        {
            [Hips] = new(-8, Ahead: -4),
            [Body] = new(-4),
            [Head] = new(6),
            [HandL] = new(Up: 170, Out: 116),
            [HandR] = new(Up: 130, Out: 126),
            [FootL] = new(-20, Ahead: 14, Up: 16),
            [FootR] = new(0)
        },
        new(0.9f)
        {
            [Hips] = new(2, Up: -8),
            [Body] = new(2),
            [Head] = new(0),
            [HandL] = new(Up: 70, Out: 100),
            [HandR] = new(Up: 70, Out: 104),
            [FootL] = new(0),
            [FootR] = new(0)
        })
    { IsLoop = false };

    /// <summary>Dozing on the ground, knees drawn up.</summary>
    public static readonly Clip Sleep = new("Sleep", 3.6f,
        new(0)
        {
            [Hips] = new(-4, Up: -88),
            [FootL] = new(Ahead: 44),
            [FootR] = new(Ahead: 30),
            [Body] = new(12),
            [Head] = new(14, Ahead: 3, Up: -6),
            [HandL] = new(Ahead: 52, Up: 26, Out: 8),
            [HandR] = new(Ahead: 44, Up: 22, Out: 22),
            [Skirt] = new(-11, ScaleX: 1.06f, ScaleY: 0.54f),
            [EmoEf00] = new(0),
            Eyes = "closed",
            Mouth = "round",
            Effect = "Sleep"
        },
        new(0.5f)
        {
            [Body] = new(9, ScaleY: 1.025f),
            [Head] = new(9, Ahead: 2, Up: -2),
            [EmoEf00] = new(0, Up: 14, ScaleX: 1.1f, ScaleY: 1.1f)
        });
}
