using static Marrowby.Figures.Bone;

namespace Marrowby.Figures;

/// <summary>Movements of the costumes themselves, beside those of the people who wear them.</summary>
public static class Costumes
{
    /// <summary>Wings lift a little, and what flies about the wearer goes up and down.</summary>
    public static readonly Clip Hover = new("costume", 3,
        new(0) { [BodyFloat] = new(Up: -3), [RootFloat] = new(Up: -14, Ahead: -6) },
        new(0.5f) { [BodyFloat] = new(Up: 4), [RootFloat] = new(Up: 14, Ahead: 6) });
}
