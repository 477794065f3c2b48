/*
 * Holds finished BackHair values, each built from up to two hairdos made by Hanging; the second is
 * the one WomenHair reads back as Back. Small helpers place the locks around a side or a centre,
 * so both hairdos of a style can share the same shapes. Tufts are painted in list order, which is
 * why Crown usually comes before buns, piles and coils that must lie on top. Windswept alone also
 * hands over a function, Wind, that makes its tufts anew for a given time. Comb takes its strands
 * from FancyFront.Comb by position, from index 3 on, so that list can't be reordered freely.
 */
using static Marrowby.ContentBuilder.People.BackHair;

namespace Marrowby.ContentBuilder.People;

/// <summary>What can be done with hair behind the ears.</summary>
public static class FancyBack
{
    /// <summary>Two bunches, high up.</summary>
    public static readonly BackHair TwinTails = new(
        Hanging(null,
            [.. Bunch(1), .. Bunch(-1)]),
        Hanging(Skull(), [.. Crown, .. Bunch(1), .. Bunch(-1)]));

    /// <summary>Two round buns like chestnuts.</summary>
    public static readonly BackHair Buns = new(
        Hanging(Curve.Union(Curve.Oval(-80, -196, 44, 42), Curve.Oval(88, -192, 44, 42)), [.. Bun(-80, -196), .. Bun(88, -192)]),
        Hanging(Curve.Union(Skull(), Curve.Oval(-82, -194, 42, 40), Curve.Oval(84, -194, 42, 40)),
            [.. Crown, .. Bun(-82, -194), .. Bun(84, -194)]));

    /// <summary>A strict knot in the neck.</summary>
    public static readonly BackHair LowBun = new(null,
        Hanging(Curve.Union(Skull(), Curve.Oval(2, -22, 44, 34)), [.. Crown, .. Bun(2, -22)]));

    /// <summary>Tied with a ribbon, as gentlemen at sea and at court like it.</summary>
    public static readonly BackHair Queue = new(null,
        Hanging(Skull(),
        [
            .. Crown,
            new(34, (2, -44), (-12, 0), (-4, 34), (10, 62)), new(30, (4, -44), (18, 0), (12, 30), (8, 56)),
            new(20, (0, -34), (-24, -46), (-34, -34), (-22, -22)), new(20, (4, -34), (28, -46), (38, -32), (26, -20)),
        ]));

    /// <summary>Ringlets all around.</summary>
    public static readonly BackHair Ringlets = new(
        Hanging(null, [.. FancyFront.Drill(78, -30, 7, 44), .. FancyFront.Drill(-74, -30, 7, 44), .. FancyFront.Drill(28, -20, 6, 44),
            .. FancyFront.Drill(-24, -20, 6, 44)]),
        Hanging(Skull(), [.. FancyFront.Drill(-84, -50, 8, 44), .. FancyFront.Drill(86, -50, 8, 44), .. FancyFront.Drill(-30, -36, 8, 48),
            .. FancyFront.Drill(32, -36, 8, 48), .. Crown]));

    /// <summary>Piled up into a heart.</summary>
    public static readonly BackHair Heart = new(
        Hanging(Lobes(), [.. Pile(-64, -228), .. Pile(70, -226)]),
        Hanging(Curve.Union(Skull(), Lobes()), [.. Crown, .. Pile(-64, -228), .. Pile(70, -226)]));

    /// <summary>A tower that doors are built for.</summary>
    public static readonly BackHair Tower = new(Hanging(Hive(), Coils()), Hanging(Curve.Union(Skull(), Hive()), [.. Crown, .. Coils()]));

    /// <summary>A full round head of curls.</summary>
    public static readonly BackHair Cloud = new(Hanging(Curve.Oval(4, -128, 138, 124), Curls(0)),
        Hanging(Curve.Oval(2, -126, 138, 126), [.. Curls(0), .. Curls(1), .. Curls(2)]));

    /// <summary>Loose waves down to the waist.</summary>
    public static readonly BackHair Waves = new(
        Hanging(Mantle(70, 112), new(54, (60, -120), (124, -70), (96, -10), (128, 50), (104, 104)),
            new(54, (-56, -120), (-118, -70), (-92, -10), (-122, 50), (-98, 100)),
            new(50, (30, -40), (64, 10), (40, 60), (64, 112)), new(50, (-26, -40), (-60, 10), (-36, 60), (-58, 110))),
        Hanging(Mantle(76, 108), new(58, (6, -206), (-96, -170), (-92, -90), (-122, -20), (-90, 40), (-104, 92)),
            new(58, (6, -206), (98, -170), (94, -90), (124, -20), (92, 40), (106, 92)),
            new(60, (6, -206), (-50, -130), (-64, -40), (-40, 30), (-58, 100)),
            new(60, (8, -206), (54, -130), (66, -40), (42, 30), (62, 100)),
            new(64, (6, -206), (-8, -110), (10, -30), (-8, 40), (6, 108))));

    /// <summary>A tail to the knees with a wind of its own.</summary>
    public static readonly BackHair Windswept = new(null,
        Hanging(Skull(), [.. Crown, new(30, (-16, -40), (0, -56), (16, -52), (24, -34))]))
    { Streaming = Wind };

    /// <summary>The last hairs from ear to ear, seen from behind.</summary>
    public static readonly BackHair Comb = new(null, Hanging(Bald.Back.Cap, [.. Bald.Back.Tufts, .. FancyFront.Comb.Tufts[3..].Select(strand => strand.Turned())]));

    /// <summary>
    /// The first two knots of each tuft don't depend on time, so the roots hold still while the
    /// rest sways. The first and last tufts rise and fall together, the third moves against them,
    /// and the second follows the cosine.
    /// </summary>
    private static Tuft[] Wind(float time)
    {
        // Both swings run through one full turn while time goes from 0 to 1, so the ends of that
        // range meet without a jump. At 0 a is 0 and c is 16; at 0.25 a is 16 and c about 0, which
        // takes the first tip from (202.4, -124) to (196, -108).
        float a = 16 * MathF.Sin(time * MathF.Tau), c = 16 * MathF.Cos(time * MathF.Tau);
        return
        [
            new(50, (6, -176), (76, -178), (136, -120 + a * 0.5f), (196 + c * 0.4f, -124 + a)),
            new(54, (4, -172), (74, -150), (124, -74 + a * 0.6f), (190 + c * 0.4f, -50 + c)),
            new(50, (0, -168), (58, -132), (92, -40 - a * 0.5f), (150 + a * 0.5f, 16 - a)),
            new(34, (2, -172), (68, -160), (122, -98 + c * 0.4f), (176, -90 + a)),
        ];
    }

    /// <summary>
    /// Side is 1 or -1 and multiplies only x, so the two bunches mirror each other about x = 0. The
    /// narrow tuft is last because it has to cover the roots of the three long ones.
    /// </summary>
    private static Tuft[] Bunch(float side) =>
    [
        new(44, (side * 84, -176), (side * 150, -196), (side * 172, -110), (side * 142, -4)),
        new(46, (side * 84, -170), (side * 136, -172), (side * 148, -90), (side * 118, 26)),
        new(40, (side * 82, -166), (side * 116, -150), (side * 122, -80), (side * 104, -20)),
        new(22, (side * 78, -190), (side * 98, -188), (side * 104, -168), (side * 92, -154)),
    ];

    /// <summary>
    /// One lock goes over the top from left to right, one comes back underneath, and a small arch
    /// fills the middle. Callers give the same centre to the oval in the cap; if only one of them
    /// moves, the locks slide off their bun.
    /// </summary>
    internal static Tuft[] Bun(float x, float y) =>
    [
        new(32, (x - 32, y + 14), (x - 34, y - 30), (x + 22, y - 38), (x + 30, y)),
        new(28, (x + 30, y + 4), (x + 24, y + 34), (x - 22, y + 32), (x - 26, y + 2)),
        new(22, (x - 12, y + 8), (x - 12, y - 14), (x + 12, y - 14), (x + 8, y + 6)),
    ];

    /// <summary>
    /// The wide third oval overlaps the lower parts of both tilted ones, so the union is one piece
    /// with a notch left at the top.
    /// </summary>
    private static SkiaSharp.SKPath Lobes() => Curve.Union(Curve.Oval(-62, -224, 66, 60, -20), Curve.Oval(68, -222, 66, 60, 20),
        Curve.Oval(2, -176, 96, 50));

    /// <summary>
    /// The sign of x picks the side, and its multiples make the locks bulge past the anchor: for x
    /// = 70 the first runs through 21, 105 and 119 and back to 70. Only the tips of the first two
    /// locks follow y; the other heights are fixed, so a change of y alone stretches the pile and
    /// doesn't move it.
    /// </summary>
    private static Tuft[] Pile(float x, float y) =>
    [
        new(46, (x * 0.3f, -180), (x * 1.5f, -190), (x * 1.7f, -250), (x, y - 40)),
        new(42, (x * 0.3f, -184), (x * 1.1f, -200), (x * 1.2f, -244), (x * 0.5f, y - 26)),
        new(30, (x * 0.5f, -190), (x * 0.9f, -200), (x * 0.9f, -230), (x * 0.55f, -226)),
    ];

    /// <summary>
    /// The sides draw in towards the peak at -346, and the coils are stepped to match, so the two
    /// have to be changed together.
    /// </summary>
    private static SkiaSharp.SKPath Hive() => Curve.Closed((-92, -170), (-100, -244), (-66, -312), (4, -346), (76, -310), (108, -240),
        (98, -168), (0, -150));

    /// <summary>
    /// The coils go from the bottom up, each painted over the one below, and get shorter and
    /// thinner: the first runs from (-94, -186) to (100, -222) at width 50, the fifth from (-46,
    /// -314) to (48, -342) at width 42. The small loop at the top is added last.
    /// </summary>
    private static Tuft[] Coils() => [.. Enumerable.Range(0, 5).Select(i => new Tuft(50 - i * 2,
        (-94 + i * 12, -186 - i * 32), (-40 + i * 4, -166 - i * 32), (44 - i * 4, -178 - i * 33), (100 - i * 13, -222 - i * 30))),
        new(34, (30, -322), (10, -350), (-26, -340), (-22, -318), (0, -320))];

    /// <summary>
    /// Sets curls on an ellipse around (4, -128), row 0 being the outermost. Adding row to the
    /// angle turns each ring by that many radians, so the curls of neighbouring rings don't line
    /// up.
    /// </summary>
    private static Tuft[] Curls(int row)
    {
        // Rows 0, 1 and 2 get 15, 11 and 7 curls, fewer as the ring shrinks. Row 4 would give -1,
        // on which Enumerable.Range throws.
        int count = 15 - row * 4;
        // Row 2 gives 0.4, so its ring is about 49 wide and 43 high from the centre, against 122
        // and 108 for row 0.
        float far = 1 - row * 0.3f;
        return [.. Enumerable.Range(0, count).Select(i => MathF.Tau * i / count + row)
            .Select(turn => (X: 4 + 122 * far * MathF.Cos(turn), Y: -128 + 108 * far * MathF.Sin(turn)))
            .Select(p => new Tuft(42, (p.X + 18, p.Y - 18), (p.X - 12, p.Y - 22), (p.X - 16, p.Y + 14), (p.X + 20, p.Y + 18)))];
    }
}
