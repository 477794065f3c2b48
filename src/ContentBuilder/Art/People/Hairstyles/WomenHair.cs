/*
 * Gives women's styles, fronts as Hairdo values and backs as BackHair values. Swept, Curls and
 * Waves borrow tufts from the FrontHair style of the same name and lay their own side locks
 * beneath, so a change to those lists, or to their order, shows up here as well. Knot borrows too:
 * it takes the whole back of FancyBack.LowBun, and for its first hairdo a bun moved out to x = 76.
 */
using static Marrowby.ContentBuilder.People.BackHair;
using static Marrowby.ContentBuilder.People.FrontHair;

namespace Marrowby.ContentBuilder.People;

/// <summary>
/// What becomes of a man's hair when a woman inherits it: it falls down to the cheeks, and something of it is seen below the ears.
/// </summary>
public static class WomenHair
{
    /// <summary>
    /// The slice drops the first two borrowed tufts, and three locks take their place at the bottom
    /// of the pile, with tips at -16, -30 and -56. The number 2 therefore depends on what comes
    /// first in FrontHair.Swept.
    /// </summary>
    public static readonly Hairdo Swept = new(Crown(-50),
    [
        new(50, (44, -196), (100, -166), (114, -90), (92, -16)),
        new(42, (-30, -198), (-92, -172), (-110, -100), (-94, -30)),
        new(44, (46, -196), (84, -160), (94, -110), (82, -56)),
        .. FrontHair.Swept.Tufts[2..],
    ]);

    /// <summary>
    /// The narrow first tuft lies far above y = -96, one of the two conditions for Hairdo to show
    /// it from behind as well. Flyaway has a tuft with the same knots in its back. The two side
    /// locks end in an outward flick, on the right from x = 98 to 114.
    /// </summary>
    public static readonly Hairdo Fluffy = new(Crown(-50),
        new(24, (4, -202), (30, -222), (54, -226), (76, -216)),
        new(50, (50, -194), (110, -176), (122, -104), (98, -44), (114, -8)),
        new(44, (-40, -194), (-98, -176), (-112, -104), (-94, -44), (-110, -14)),
        new(50, (10, -204), (72, -180), (94, -130), (80, -76)),
        new(44, (-30, -200), (-80, -178), (-94, -136), (-86, -86)),
        new(50, (10, -204), (46, -178), (60, -140), (42, -106)),
        new(48, (-24, -202), (-48, -180), (-66, -148), (-54, -106)),
        new(52, (-6, -204), (-12, -176), (4, -146), (-14, -108)));

    /// <summary>Combed back from the forehead, but for one wisp.</summary>
    public static readonly Hairdo Combed = new(Crown(-60),
        new(48, (-28, -150), (-70, -190), (-110, -140), (-95, -34)),
        new(54, (-18, -146), (58, -200), (116, -140), (94, -22)),
        new(52, (-26, -146), (-50, -198), (-90, -190), (-104, -120)),
        new(60, (-20, -144), (14, -214), (84, -202), (108, -110)),
        new(46, (-24, -142), (-30, -186), (-10, -214), (30, -218)),
        new(13, (-26, -148), (-52, -146), (-66, -126), (-58, -104)));

    /// <summary>
    /// The ringlets come before the borrowed tufts to lie beneath them, the lower pair first. A new
    /// Hairdo doesn't take over Behind with the tufts, so it is passed on by hand; without that,
    /// the view from behind would be worked out from the tufts alone.
    /// </summary>
    public static readonly Hairdo Curls = new(Crown(-50),
    [
        Ringlet(102, -18, 27), Ringlet(-96, -20, 25), Ringlet(110, -42, 29), Ringlet(-102, -44, 27), .. FrontHair.Curls.Tufts,
    ])
    { Behind = FrontHair.Curls.Behind };

    /// <summary>
    /// Here two locks replace the two that the slice drops, so the number of tufts stays the same.
    /// Their knots swing out and in again, on the right 106, 120, 94, to carry the wave down to the
    /// cheek.
    /// </summary>
    public static readonly Hairdo Waves = new(Crown(-56),
    [
        new(48, (14, -200), (88, -178), (106, -112), (120, -62), (94, -6)),
        new(42, (-8, -200), (-80, -178), (-100, -112), (-112, -62), (-90, -12)),
        .. FrontHair.Waves.Tufts[2..],
    ]);

    /// <summary>Smooth as silk, tucked behind the ears.</summary>
    public static readonly Hairdo Sleek = new(Crown(-74),
        new(14, (84, -112), (96, -76), (90, -46), (80, -26)),
        new(12, (-90, -108), (-100, -74), (-96, -46), (-88, -28)),
        new(60, (-14, -206), (66, -200), (114, -142), (98, -66)),
        new(50, (-16, -206), (-72, -192), (-108, -140), (-96, -78)),
        new(66, (-14, -204), (50, -200), (92, -156), (100, -94)),
        new(50, (-16, -204), (-58, -194), (-88, -164), (-100, -110)),
        new(44, (-14, -204), (20, -194), (58, -170), (84, -128)));

    /// <summary>
    /// The two side locks bulge past the outline, 112 against 106 on the right, then turn in and
    /// end at 10 and 8, just below its lower edge near -8, so that the hem isn't a plain line.
    /// </summary>
    public static readonly BackHair Short = new(
        Hanging(Curve.Closed((0, -190), (92, -130), (106, -60), (90, -8), (0, -8), (-84, -10), (-100, -60), (-92, -130)),
            new(44, (60, -110), (112, -70), (110, -16), (72, 10)), new(40, (-56, -110), (-106, -70), (-104, -18), (-68, 8))),
        Hanging(Mantle(-18, 98), Falling(-24, 96)));

    /// <summary>Down to the shoulders, and each lock in its own direction.</summary>
    public static readonly BackHair Flyaway = new(
        Hanging(Curve.Closed((0, -190), (92, -130), (104, -50), (92, 20), (0, 40), (-84, 18), (-98, -50), (-92, -130)),
            new(48, (60, -110), (118, -60), (100, 0), (130, 38)), new(44, (-56, -110), (-112, -60), (-94, 0), (-122, 34)),
            new(44, (46, -50), (84, -6), (74, 28), (96, 62)), new(42, (-40, -50), (-76, -6), (-68, 26), (-88, 58))),
        Hanging(Mantle(30, 100),
        [
            new(24, (4, -202), (30, -222), (54, -226), (76, -216)),
            new(54, (6, -206), (-98, -176), (-92, -70), (-124, 26)), new(54, (8, -206), (98, -176), (92, -70), (124, 30)),
            new(58, (4, -206), (-60, -160), (-58, -50), (-80, 48)), new(58, (8, -206), (62, -160), (60, -50), (84, 50)),
            new(58, (4, -206), (-24, -150), (-10, -40), (-32, 52)), new(56, (8, -206), (30, -150), (16, -40), (34, 54)),
        ]));

    /// <summary>A smooth knot in the neck.</summary>
    public static readonly BackHair Knot = new(
        Hanging(Curve.Oval(76, -10, 38, 33), [.. FancyBack.Bun(76, -10)]), FancyBack.LowBun.Back);
}
