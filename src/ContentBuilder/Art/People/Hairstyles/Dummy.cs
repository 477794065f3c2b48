/*
 * Gives the dummy two fronts and one back; both fronts lay Yarn strands over a closed cap, and the
 * woman's cap and outer strands come down lower at the sides.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>The yarn hair of a tailor's dummy: just enough to tell a woman from a man.</summary>
public static class Dummy
{
    public static readonly Hairdo FrontWoman = new(Curve.Closed(Corner(92, -104), (66, -132), (4, -152), (-58, -136), Corner(-96, -108),
        (-104, -150), (-66, -200), (4, -216), (72, -198), (106, -148)),
        [.. Yarn(6, 30)]);

    public static readonly Hairdo FrontMan = new(Curve.Closed(Corner(88, -134), (50, -158), (4, -166), (-50, -158), Corner(-94, -136),
        (-92, -170), (-54, -204), (4, -214), (62, -202), (98, -168)),
        [.. Yarn(5, 20)]);

    public static readonly BackHair Back = new(null, BackHair.Hanging(BackHair.Skull(), [.. BackHair.Crown]));

    /// <summary>
    /// Spreads at evenly from -1 to 1, so count must be above 1. Six strands give -1, -0.6, -0.2,
    /// 0.2, 0.6 and 1; with down at 30 the outermost end at -110, the middle two at -134.
    /// </summary>
    private static IEnumerable<Tuft> Yarn(int count, float down) => Enumerable.Range(0, count)
        .Select(i => (i - (count - 1) / 2f) * 2 / (count - 1))
        .Select(at => new Tuft(36, (4, -208), (4 + at * 50, -196), (at * 84, -168), (at * 92 - 4, -140 + down * MathF.Abs(at))));
}
