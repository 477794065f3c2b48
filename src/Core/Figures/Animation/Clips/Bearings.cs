/*
 * Gives each bearing its own Idle clip, made by Standing from Everyday.Idle with other arms and
 * props, so that Animations can find it by set.
 */
using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>How the people of shops, harbour, church and station stand.</summary>
public static class Bearings
{
    private static readonly Bend OnHipL = new(Up: 48, Out: 46) { Elbow = 1 }, BehindBack = new(Ahead: -26, Up: 46, Out: 8);

    /// <summary>
    /// Static fields start in textual order, so the bends above must come first.
    /// </summary>
    public static readonly Clip[] All =
    [
        Standing("Dusting", new(-36, Up: 84, Out: 118), OnHipL, "Duster"),
        Standing("Merchant", new(0, Ahead: 10, Up: 104, Out: 88), new(Ahead: 20, Up: 76, Out: 6), "Moneybag"),
        Standing("SeaCaptain", new(-34, Ahead: 14, Up: 88, Out: 60), OnHipL, "Spyglass"),
        Standing("Pirate", new(10, Up: 90, Out: 104), OnHipL, "Sword"),
        Standing("Priest", new(0, Ahead: 22, Up: 70, Out: 0), new(Ahead: 36, Up: 60, Out: 0), "Book"),
        Standing("Schoolmistress", new(-8, Up: 116, Out: 100), new(Ahead: 22, Up: 72, Out: 8), "Pointer", "Book"),
        Standing("Stationmaster", new(10, Up: 104, Out: 100), BehindBack, "Signal"),
    ];

    /// <summary>
    /// In drops the old keys of both hands but keeps body, head and blink. The near arm lifts by 3
    /// at half time: Dusting goes from Up 84 to 87.
    /// </summary>
    private static Clip Standing(string set, Bend near, Bend far, string? holds, string? holdsFar = null) => Everyday.Idle.In(set,
        new Key(0) { [HandR] = near, [HandL] = far, Holds = holds, HoldsFar = holdsFar },
        new Key(0.5f) { [HandR] = near with { Up = near.Up + 3, Turn = near.Turn + 3 } });
}
