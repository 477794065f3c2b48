/*
 * Defines the styles of hair behind the head, each as one hairdo for the front view, which may be
 * null, and one for the back view. A style is an outline, the cap, with tufts on it, put together
 * by Hanging; Skull and Mantle give common caps, Crown and Falling common tufts. Heights grow
 * downwards, from about -216 at the crown to about -26 at the nape, and longer hair goes above
 * zero. Cut adds both views to a pattern, and streaming locks if a style has them.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>Hair behind the head: what peeps out in the front view, and how it covers the head in the back view.</summary>
public sealed record BackHair(Hairdo? Front, Hairdo Back)
{
    /// <summary>Locks that stream in the wind, for a time from 0 to 1; drawn around the hips like all that floats at the body.</summary>
    public Func<float, Tuft[]>? Streaming { get; init; }

    /// <summary>Tufts from the crown to the nape; most styles begin with them.</summary>
    internal static readonly Tuft[] Crown =
    [
        new(48, (6, -206), (-78, -192), (-106, -126), (-78, -48)),
        new(46, (8, -206), (72, -196), (98, -150), (88, -98)),
        new(54, (6, -206), (-54, -180), (-78, -116), (-52, -26)),
        new(46, (8, -206), (56, -180), (72, -124), (62, -44)),
        new(58, (6, -206), (-22, -170), (-38, -96), (-20, -12)),
        new(56, (8, -206), (30, -170), (38, -96), (24, -14)),
    ];

    /// <summary>
    /// Hands over the Crown array itself, so its tufts must not be changed in place. Crown has to
    /// be declared above the styles, because static fields are set in the order of the text and it
    /// would still be null here.
    /// </summary>
    public static readonly BackHair Short = new(null, Hanging(Skull(), Crown));

    /// <summary>Every which way, also in the neck. What stands up on the head belongs to the hair over the forehead.</summary>
    public static readonly BackHair Tousled = new(null, Hanging(Skull(),
    [
        new(30, (-50, -70), (-66, -36), (-64, -14), (-78, 0)), new(30, (-16, -60), (-24, -24), (-16, -2), (-26, 12)),
        new(30, (20, -60), (20, -24), (32, -4), (26, 12)), new(28, (48, -70), (58, -40), (56, -18), (70, -4)),
        .. Crown,
        new(44, (-20, -190), (-60, -166), (-64, -130), (-50, -96)),
        new(46, (30, -190), (44, -160), (36, -130), (14, -100)),
    ]));

    /// <summary>
    /// Mantle and Falling share the width 102 so that the tufts follow the edge of the cap. The cap
    /// ends at 12 and the middle tuft at 6 + 22 = 28, which breaks up the lower edge.
    /// </summary>
    public static readonly BackHair Bob = new(
        Hanging(Curve.Closed((0, -190), (92, -130), (110, -50), (100, 8), (0, 20), (-92, 6), (-104, -50), (-92, -130)),
            new(46, (40, -60), (70, -30), (70, 6), (46, 30)), new(44, (-36, -60), (-64, -30), (-64, 4), (-42, 28)),
            new(50, (60, -110), (116, -60), (118, 2), (80, 30)), new(46, (-56, -110), (-110, -60), (-112, 0), (-76, 28))),
        Hanging(Mantle(12, 102), Falling(6, 102)));

    public static readonly BackHair Long = new(
        Hanging(Curve.Closed((0, -190), (92, -130), (106, -50), Corner(100, 50), (0, 84), Corner(-92, 46), (-100, -50), (-92, -130)),
            new(46, (-70, -70), (-98, -20), (-104, 40), (-84, 92)),
            new(54, (70, -70), (102, -20), (112, 44), (88, 100)),
            new(50, (50, -20), (72, 30), (76, 60), (54, 108)),
            new(48, (-44, -20), (-64, 30), (-66, 60), (-46, 100))),
        Hanging(Mantle(70, 94), Falling(66, 92)));

    /// <summary>
    /// Without a cap in the front view only the tail shows, to one side of the head. In the back
    /// view it hangs down the middle instead, over the usual crown.
    /// </summary>
    public static readonly BackHair Ponytail = new(
        Hanging(null,
            new(40, (60, -190), (110, -214), (146, -150), (126, -70)),
            new(44, (62, -186), (104, -190), (134, -120), (112, -44)),
            new(30, (60, -190), (96, -180), (110, -130), (104, -84))),
        Hanging(Skull(),
        [
            .. Crown,
            new(44, (0, -176), (-40, -150), (-44, -60), (-20, 10)),
            new(44, (4, -176), (44, -150), (44, -60), (22, 16)),
            new(46, (2, -178), (6, -130), (4, -50), (0, 30)),
            new(26, (-22, -176), (0, -190), (14, -188), (28, -174)),
        ]));

    /// <summary>
    /// Hanging takes a single path, so the union makes skull and bun one cap.
    /// </summary>
    public static readonly BackHair Bun = new(
        Hanging(Curve.Oval(36, -214, 44, 38),
            new(30, (10, -200), (10, -244), (56, -254), (76, -218)),
            new(26, (70, -196), (84, -226), (40, -240), (20, -214))),
        Hanging(Curve.Union(Skull(), Curve.Oval(2, -222, 32, 24)),
        [
            .. Crown,
            new(44, (-30, -196), (-34, -244), (30, -252), (36, -206)),
            new(36, (30, -190), (40, -226), (-10, -236), (-20, -200)),
        ]));

    public static readonly BackHair Braids = new(
        Hanging(null, [.. Braid.Down(94, -36, 84, 84), .. Braid.Down(-94, -32, -82, 80)]),
        Hanging(Skull(), [.. Crown, .. Braid.Down(-84, -40, -70, 74), .. Braid.Down(76, -44, 74, 74)]));

    /// <summary>
    /// The cap starts at -110 where Skull starts at -216, so the top of the head stays bare and
    /// only a wreath of hair is left. Crown is left out for the same reason.
    /// </summary>
    public static readonly BackHair Bald = new(null, Hanging(
        Curve.Closed((-96, -110), (-60, -84), (0, -76), (56, -84), Corner(72, -96), (74, -52), (44, -20), (0, -12), (-48, -18),
            (-90, -46), (-108, -80)),
        new(40, (-80, -100), (-104, -80), (-94, -50), (-70, -26)),
        new(44, (-50, -84), (-60, -60), (-50, -30), (-34, -4)),
        new(40, (56, -86), (66, -60), (56, -36), (38, -10)),
        new(46, (0, -78), (4, -50), (2, -20), (0, 2))));

    /// <summary>
    /// Two tufts without a cap that rise to -232, above the top of Skull. Nothing is added to the
    /// front view; the curl there comes from the front hair.
    /// </summary>
    public static readonly BackHair Baby = new(null, Hanging(null,
        new(26, (-16, -188), (6, -214), (20, -222), (32, -206)),
        new(30, (0, -186), (-24, -214), (2, -232), (22, -212))));

    /// <summary>
    /// A style without a Front adds nothing to the front view, while the back view is always
    /// filled.
    /// </summary>
    public void Cut(Pattern pattern)
    {
        Front?.Cut(pattern, View.Front, 'B');
        Back.Cut(pattern, View.Back, 'B');
        if (Streaming is not { } locks)
        {
            return;
        }

        foreach (var view in Views.Both)
        {
            // One function serves both views, since the back is mirrored, so a style gives its
            // locks only once. They are asked for again at each time t and drawn without a cap, so
            // only the locks move.
            pattern.AddFrames("bfloat", view, 'B', 6, 100, (b, t) => b.Mirrored(view == View.Back, () => Hanging(null, locks(t)).Draw(b)));
        }
    }

    /// <summary>
    /// All hair behind the head is made here so that ShadesFace is off for every style. The cap may
    /// be null, which leaves the tufts alone.
    /// </summary>
    internal static Hairdo Hanging(SKPath? cap, params Tuft[] tufts) => new(cap, tufts) { ShadesFace = false };

    /// <summary>Short hair from the crown to the nape; the near ear stays free.</summary>
    internal static SKPath Skull() => Curve.Closed(
        (0, -216), (66, -202), (104, -152), Corner(98, -104), Corner(72, -92), (72, -58), (40, -32), (0, -26), (-44, -30), (-86, -56),
        (-106, -104), (-103, -152), (-64, -201));

    /// <summary>Hair that falls over the back down to a height, and the tufts that lie on it.</summary>
    internal static SKPath Mantle(float end, float width) => Curve.Closed(
        (0, -216), (68, -202), (106, -148), (width, -40), (width - 14, end - 30), (0, end), (-width + 14, end - 30), (-width, -40),
        (-106, -148), (-66, -201));

    /// <summary>
    /// Two mirrored pairs and a middle tuft, ending at end + 2, + 16 and + 22, so the hair is
    /// longest in the middle like the cap of Mantle. The outer pair bulges to width + 8 and turns
    /// in to width - 26: for a width of 92 that is 100 and 66. Callers pass an end slightly above
    /// that of the mantle, such as 66 with 70.
    /// </summary>
    internal static Tuft[] Falling(float end, float width) =>
    [
        new(56, (4, -206), (-92, -180), (-width - 8, end * 0.1f - 50), (-width + 26, end + 2)),
        new(56, (8, -206), (92, -180), (width + 8, end * 0.1f - 50), (width - 26, end + 2)),
        new(62, (4, -206), (-58, -170), (-width * 0.7f, end * 0.2f - 60), (-width * 0.45f, end + 16)),
        new(62, (8, -206), (62, -170), (width * 0.7f, end * 0.2f - 60), (width * 0.45f, end + 16)),
        new(68, (6, -206), (-6, -150), (6, end * 0.2f - 60), (0, end + 22)),
    ];
}
