/*
 * Gives men's styles in two kinds: Hairdo values for the forehead, and BackHair values made with
 * Hanging over a skull, a mantle or an outline of their own. Crown called with a number makes the
 * cap of a front, while BackHair.Crown, written with its class name, is a set of tufts spread into
 * a back. No knot of the fronts lies lower than y = -40, which is what keeps hair off the
 * shoulders, so new locks should stay above that too. Topknot and Plait get their special parts
 * from Knotted and Braid.Down, and add them after the crown so that they lie on top.
 */
using static Marrowby.ContentBuilder.People.BackHair;
using static Marrowby.ContentBuilder.People.FrontHair;
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>
/// What becomes of a woman's hair when a man inherits it: the ears are free, and nothing falls before the shoulders. So men and
/// women are told apart at a glance.
/// </summary>
public static class MenHair
{
    /// <summary>Cut straight above the brows.</summary>
    public static readonly Hairdo Fringe = new(Crown(-88),
        new(44, (8, -206), (92, -180), (110, -124), (94, -74)),
        new(40, (4, -206), (-82, -184), (-108, -128), (-96, -86)),
        new(50, (6, -206), (70, -180), (86, -142), (76, -106)),
        new(46, (4, -206), (-62, -184), (-86, -148), (-84, -108)),
        new(60, (8, -206), (46, -180), (54, -142), (44, -108)),
        new(56, (2, -206), (-36, -180), (-56, -146), (-52, -106)),
        new(62, (6, -206), (10, -176), (6, -142), (-4, -104)));

    /// <summary>Round as a mushroom.</summary>
    public static readonly Hairdo Page = new(Crown(-72),
        new(50, (8, -204), (80, -186), (116, -130), (116, -84), (88, -60)),
        new(46, (4, -204), (-74, -186), (-112, -132), (-112, -88), (-88, -68)),
        new(54, (8, -206), (62, -184), (90, -146), (88, -96)),
        new(50, (4, -206), (-52, -184), (-84, -152), (-88, -104)),
        new(56, (8, -206), (36, -180), (54, -150), (50, -114)),
        new(54, (6, -206), (-24, -178), (-46, -150), (-48, -112)),
        new(60, (8, -206), (12, -176), (4, -146), (0, -112)));

    /// <summary>
    /// The locks part left of the middle, with their roots between x = -12 and -18, and come in
    /// pairs, right before left. Each later pair ends higher, at about -70 and -84, then -102 and
    /// -114, then -124 and -132, so the tips of the pairs beneath stay in sight; in another order
    /// the long outer locks would cover the short ones. The right side has farther to go, out to
    /// 114 against -110 from a parting that is off centre, so its locks are wider than their
    /// partners on the left. The last tips stand at 68 and -68 and leave the forehead open between
    /// them.
    /// </summary>
    public static readonly Hairdo Curtain = new(Crown(-84),
        new(46, (-14, -204), (66, -206), (114, -144), (94, -70)),
        new(42, (-16, -204), (-74, -196), (-110, -142), (-96, -84)),
        new(54, (-14, -204), (44, -200), (90, -154), (88, -102)),
        new(44, (-16, -204), (-54, -194), (-86, -160), (-92, -114)),
        new(48, (-12, -202), (20, -192), (56, -162), (68, -124)),
        new(36, (-18, -202), (-36, -190), (-60, -166), (-68, -132)));

    /// <summary>Waves that roll up from the forehead.</summary>
    public static readonly Hairdo Waves = new(Crown(-84),
        new(44, (44, -180), (98, -170), (108, -120), (88, -64)),
        new(40, (-60, -160), (-98, -158), (-108, -120), (-96, -84)),
        new(58, (92, -150), (76, -206), (30, -222), (-18, -212), (-58, -224), (-96, -186)),
        new(56, (90, -144), (60, -188), (18, -200), (-26, -188), (-64, -200), (-104, -152)),
        new(50, (84, -138), (52, -166), (16, -176), (-20, -162), (-56, -170), (-92, -126)));

    /// <summary>Combed down by someone else, this morning.</summary>
    public static readonly Hairdo Cowlick = new(Crown(-82),
        new(24, (-20, -200), (-30, -224), (-16, -242), (8, -240)),
        new(46, (20, -200), (92, -176), (110, -120), (92, -60)),
        new(42, (-20, -200), (-84, -180), (-108, -126), (-96, -78)),
        new(50, (-40, -196), (34, -202), (84, -162), (86, -106)),
        new(50, (-44, -194), (14, -192), (48, -158), (48, -112)),
        new(48, (-46, -192), (-16, -182), (4, -150), (4, -110)),
        new(44, (-50, -190), (-54, -170), (-44, -140), (-34, -108)),
        new(40, (-52, -190), (-84, -176), (-90, -146), (-78, -108)));

    /// <summary>Shorn with the sheep, and growing again.</summary>
    public static readonly Hairdo Shorn = new(Curve.Closed(Corner(92, -88), (86, -116), (62, -140), (0, -152), (-62, -144), (-88, -122),
        Corner(-97, -98), (-101, -132), (-89, -176), (-46, -206), (3, -215), (62, -201), (102, -150), (106, -100)),
        new(34, (24, -204), (82, -178), (104, -130), (94, -78)), new(32, (-16, -204), (-74, -180), (-100, -134), (-96, -88)),
        new(40, (18, -206), (62, -184), (86, -150), (84, -116)), new(38, (-12, -206), (-54, -184), (-80, -156), (-84, -122)),
        new(42, (12, -206), (40, -188), (56, -158), (56, -128)), new(42, (-6, -206), (-30, -186), (-50, -160), (-54, -130)),
        new(46, (4, -208), (10, -186), (6, -158), (2, -130)));

    /// <summary>One long lock that hides the far eye, over short sides.</summary>
    public static readonly Hairdo Veiled = new(Crown(-80),
        new(44, (44, -196), (98, -170), (108, -116), (92, -60)),
        new(44, (46, -196), (84, -166), (90, -124), (76, -90)),
        new(54, (56, -194), (4, -190), (-34, -156), (-34, -116)),
        new(60, (58, -194), (-30, -206), (-96, -162), (-90, -96), (-62, -50)),
        new(48, (54, -192), (-40, -194), (-104, -148), (-106, -90), (-84, -40)));

    /// <summary>Cut along the rim of a small bowl.</summary>
    public static readonly Hairdo Bowl = new(Crown(-88),
        new(54, (8, -204), (76, -188), (114, -150), (122, -112), (94, -94)),
        new(50, (4, -204), (-70, -188), (-110, -152), (-118, -114), (-90, -98)),
        new(60, (8, -206), (62, -186), (88, -150), (84, -100)),
        new(54, (4, -206), (-54, -186), (-82, -154), (-80, -102)),
        new(62, (8, -206), (38, -182), (52, -146), (44, -100)),
        new(60, (4, -206), (-28, -180), (-48, -146), (-42, -100)),
        new(64, (6, -206), (10, -178), (4, -142), (0, -99)));

    /// <summary>
    /// The outline is drawn here and not taken from Skull, and it is not symmetrical: on the right
    /// two Corner knots step in from (97, -104) to (71, -92), while the left side runs on through
    /// (-102, -106) to (-82, -66). The locks come in pairs from the sides to the middle, all rooted
    /// at y = -204, and the last pair ends at -42 and -44, close to the lower edge of the outline.
    /// A tuft thins to nothing at its last knot, so the edge of the cap still makes the hem. If
    /// that edge moves, the tips have to move with it, or they stick out below or stop short.
    /// </summary>
    public static readonly BackHair ShornBack = new(null, Hanging(Curve.Closed(
        (0, -215), (64, -201), (102, -150), Corner(97, -104), Corner(71, -92), (69, -66), (38, -46), (0, -40), (-42, -44), (-82, -66),
        (-102, -106), (-100, -152), (-62, -200)),
        new(44, (0, -204), (-70, -186), (-98, -130), (-80, -62)), new(42, (8, -204), (68, -190), (92, -150), (84, -100)),
        new(48, (2, -204), (-46, -176), (-68, -116), (-52, -48)), new(46, (8, -204), (52, -176), (68, -124), (58, -56)),
        new(52, (4, -204), (-18, -166), (-30, -106), (-18, -42)), new(50, (6, -204), (26, -166), (34, -106), (22, -44))));

    /// <summary>Down to the collar.</summary>
    public static readonly BackHair Collar = new(null, Hanging(Mantle(-12, 82), Falling(-16, 82)));

    /// <summary>A mane that no comb has an opinion about.</summary>
    public static readonly BackHair Mane = new(
        Hanging(null, new(38, (56, -70), (92, -34), (84, 0), (108, 24)), new(40, (44, -50), (74, -10), (72, 16), (86, 36)),
            new(32, (30, -30), (52, 0), (54, 20), (62, 36))),
        Hanging(Mantle(0, 86),
        [
            new(36, (60, -80), (88, -30), (80, 0), (98, 26)), new(36, (-60, -80), (-86, -30), (-78, 0), (-94, 24)),
            new(52, (4, -206), (-92, -180), (-90, -60), (-66, 12)), new(52, (8, -206), (92, -180), (90, -60), (70, 14)),
            new(54, (4, -206), (-58, -170), (-56, -60), (-44, 26)), new(54, (8, -206), (62, -170), (58, -60), (40, 28)),
            new(56, (6, -206), (-6, -150), (6, -60), (0, 32)),
        ]));

    /// <summary>Tied up like a bunch of spring onions.</summary>
    public static readonly BackHair Topknot = new(
        Hanging(null, [.. Knotted(22)]),
        Hanging(Skull(), [.. BackHair.Crown, .. Knotted(2)]));

    /// <summary>One thin plait in the neck.</summary>
    public static readonly BackHair Plait = new(null, Hanging(Skull(), [.. BackHair.Crown, .. Braid.Down(2, -44, 4, 50)]));

    /// <summary>The rim of the bowl, seen from behind.</summary>
    public static readonly BackHair BowlBack = new(null, Hanging(Skull(),
        new(52, (4, -204), (-72, -188), (-114, -150), (-120, -108), (-92, -90)), new(52, (8, -204), (76, -188), (114, -150), (118, -110), (88, -92)),
        new(60, (4, -206), (-58, -186), (-86, -146), (-80, -86)), new(60, (8, -206), (60, -186), (84, -146), (74, -88)),
        new(62, (4, -206), (-30, -182), (-50, -140), (-42, -84)), new(62, (8, -206), (34, -182), (46, -140), (36, -84)),
        new(60, (6, -206), (4, -180), (0, -140), (-4, -82))));

    /// <summary>
    /// Three short tufts fan out from y = -200, and a narrow one lies across their stems like a
    /// band; it is last so that it is painted over them. Only x can be chosen, as the heights are
    /// fixed to sit on top of the head. Topknot passes 22 for its first hairdo, where the tips land
    /// at -4, 50 and 20, and 2 for its second, where they land at -24, 30 and 0. The first has
    /// neither cap nor other tufts, so these four are its whole picture; in the second they follow
    /// the skull and crown.
    /// </summary>
    private static Tuft[] Knotted(float x) =>
    [
        new(24, (x - 2, -200), (x - 8, -230), (x - 26, -248)), new(24, (x + 2, -200), (x + 10, -232), (x + 28, -246)),
        new(26, (x, -200), (x + 2, -232), (x - 2, -256)), new(18, (x - 18, -212), (x, -222), (x + 18, -212)),
    ];
}
