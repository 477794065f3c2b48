/*
 * Collects hairdos for the forehead, most of them a cap from Crown with tufts painted over it in
 * list order; Comb has no cap, so skin shows between its strands. None of them sets Behind, so
 * Hairdo.CutFront picks the tufts for the view from behind itself: those that stay wholly above y
 * = -96 and stick out of the slightly widened skull. Raising or lowering a tuft can therefore
 * change that view too. FancyBack builds on this class: it uses Drill for its own ringlets and
 * takes the strands of Comb from index 3 on, so the three thin ones must stay last.
 */
using static Marrowby.ContentBuilder.People.FrontHair;

namespace Marrowby.ContentBuilder.People;

/// <summary>Hair over the forehead for people who care, or who have given up.</summary>
public static class FancyFront
{
    /// <summary>Cut along the rim of a bowl, the ends rolled inward.</summary>
    public static readonly Hairdo Bowl = new(Crown(-30),
        new(46, (96, -120), (112, -70), (104, -22), (74, -6), (66, -24)),
        new(40, (-94, -120), (-108, -70), (-102, -22), (-78, -8), (-74, -26)),
        new(56, (8, -206), (76, -180), (96, -130), (84, -96)),
        new(50, (4, -206), (-70, -180), (-94, -140), (-90, -98)),
        new(56, (8, -206), (44, -176), (56, -140), (48, -102)),
        new(54, (2, -206), (-36, -176), (-58, -140), (-58, -102)),
        new(58, (6, -206), (10, -176), (8, -140), (-6, -102)));

    /// <summary>A parting and two columns of ringlets before the shoulders.</summary>
    public static readonly Hairdo Ringlets = new(Crown(-50),
        [.. Drill(104, -56, 7, 40), .. Drill(-100, -54, 6, 34),
            new(54, (-12, -204), (60, -200), (104, -140), (92, -56)),
            new(48, (-14, -204), (-70, -190), (-104, -140), (-94, -60)),
            new(56, (-12, -202), (46, -186), (84, -146), (82, -100)),
            new(46, (-14, -202), (-56, -184), (-82, -154), (-84, -110))]);

    /// <summary>One long lock that hides the far eye.</summary>
    public static readonly Hairdo Veiled = new(Crown(-60),
        new(48, (50, -196), (96, -164), (106, -100), (90, -40)),
        new(50, (48, -196), (82, -166), (88, -130), (78, -88)),
        new(54, (56, -194), (0, -190), (-40, -150), (-38, -112)),
        new(64, (58, -194), (-30, -204), (-92, -156), (-84, -86), (-56, -30)),
        new(52, (54, -192), (-40, -192), (-98, -140), (-98, -70), (-80, -14)));

    /// <summary>Rolled up from the forehead and held by willpower.</summary>
    public static readonly Hairdo Pompadour = new(Crown(-84),
        new(44, (44, -180), (98, -170), (108, -120), (88, -62)),
        new(40, (-60, -160), (-98, -158), (-108, -120), (-96, -82)),
        new(66, (98, -150), (92, -224), (20, -254), (-60, -232), (-104, -180)),
        new(64, (92, -146), (70, -202), (10, -222), (-60, -204), (-96, -160)),
        new(58, (84, -142), (50, -182), (0, -192), (-50, -178), (-82, -146)));

    /// <summary>Spikes that no brush ever tamed.</summary>
    public static readonly Hairdo Spikes = new(Crown(-80),
        new(52, (56, -180), (108, -178), (130, -150), (146, -114)),
        new(50, (-50, -180), (-100, -172), (-126, -144), (-142, -108)),
        new(52, (46, -190), (96, -202), (122, -204), (150, -190)),
        new(54, (6, -196), (34, -218), (50, -230), (72, -244)),
        new(52, (-30, -192), (-66, -212), (-88, -222), (-118, -226)),
        new(50, (30, -200), (70, -170), (82, -130), (80, -90)),
        new(54, (6, -204), (34, -170), (36, -136), (20, -98)),
        new(54, (-16, -204), (-20, -170), (-30, -136), (-50, -102)),
        new(44, (-40, -200), (-66, -174), (-80, -146), (-94, -108)));

    /// <summary>Combed back tightly from a point in the middle of the forehead.</summary>
    public static readonly Hairdo Peak = new(Crown(-90),
        new(40, (-26, -150), (-62, -178), (-100, -150), (-100, -96)),
        new(44, (-18, -142), (50, -190), (104, -150), (92, -70)),
        new(50, (-22, -138), (-40, -192), (-86, -196), (-104, -140)),
        new(56, (-20, -136), (10, -206), (76, -202), (110, -130)),
        new(40, (-22, -132), (-22, -176), (-6, -206), (20, -220)));

    /// <summary>Little curls along the forehead, powdered for the ball.</summary>
    public static readonly Hairdo Powdered = new(Crown(-70),
        [.. Enumerable.Range(0, 3).SelectMany(row => new[] { Roll(104, -74 + row * 30), Roll(-100, -78 + row * 28) }),
            new(60, (80, -150), (66, -206), (0, -222), (-60, -206), (-92, -150)),
            new(54, (70, -142), (50, -184), (-4, -196), (-50, -184), (-80, -142)),
            new(50, (20, -142), (50, -168), (84, -160), (98, -120))]);

    /// <summary>A few last hairs, laid with care from ear to ear.</summary>
    public static readonly Hairdo Comb = new(null,
        new(30, (88, -136), (116, -128), (118, -96), (104, -72)),
        new(32, (84, -132), (102, -116), (100, -84), (84, -62)),
        new(26, (-90, -128), (-108, -116), (-108, -90), (-96, -74)),
        new(9, (94, -140), (50, -192), (-20, -196), (-82, -150)),
        new(9, (96, -132), (50, -178), (-16, -182), (-78, -138)),
        new(9, (90, -148), (50, -204), (-16, -208), (-78, -164)));

    /// <summary>
    /// The lock runs left over the top, down and back underneath, and ends 18 below its start, so
    /// the loop stays a little open. Powdered stacks three on each side, 30 apart on the right and
    /// 28 on the left, less than the 34 between a roll's highest and lowest knots, so that they
    /// overlap.
    /// </summary>
    private static Tuft Roll(float x, float y) => new(32, (x + 16, y - 14), (x - 10, y - 18), (x - 16, y + 6), (x + 4, y + 16),
        (x + 14, y + 4));

    /// <summary>
    /// Builds a ringlet from short sagging tufts stacked downwards. Reverse puts the lowest turn
    /// first, so each turn is painted over the one beneath it. Zero turns give an empty array, and
    /// a negative number makes Enumerable.Range throw.
    /// </summary>
    internal static Tuft[] Drill(float x, float y, int turns, float width) => [.. Enumerable.Range(0, turns).Reverse().Select(i =>
    {
        // Each turn sits 21 lower and loses 9 percent of the full width. For Drill(104, -56, 7,
        // 40) the top turn has w = 40 at -56 and the seventh 18.4 at 70. Up to 12 turns w stays
        // above zero; a thirteenth would be mirrored.
        float w = width * (1 - i * 0.09f), at = y + i * 21;
        // Both ends lie higher than the middle, which gives the turn its sag, and the right end
        // reaches a little farther out: with w = 40 it goes from 22 left of x to 24.8 right of it.
        // The tuft also gets thinner by 1 with each turn down.
        return new Tuft(27 - i, (x - w * 0.55f, at - 8), (x - w * 0.3f, at + 10), (x + w * 0.25f, at + 10), (x + w * 0.62f, at - 7));
    })];
}
