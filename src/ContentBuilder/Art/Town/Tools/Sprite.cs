namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// The finished layers of one thing on the field. Paint all floors first, then all shadows, then the bodies by depth.
/// Flip mirrors the thing around its anchor, which swaps the ground axes; only the shadow needs its own picture for that.
/// </summary>
public sealed record Sprite(Picture Body)
{
    public Picture? Shadow { get; init; }
    public Picture? FlippedShadow { get; init; }
    public Picture? Floor { get; init; }

    /// <summary>Lies over everything that walks about on it: the near side of a fence, a gate's near post.</summary>
    public Picture? Front { get; init; }

    /// <summary>What moves on it.</summary>
    public IReadOnlyList<Motion> Motions { get; init; } = [];

    /// <summary>What shows while a neighbour of the same kind stands at that side: the rails between two posts, the sand between two paving tiles.</summary>
    public IReadOnlyDictionary<Edge, Picture> Joints { get; init; } = new Dictionary<Edge, Picture>();

    /// <summary>Named points around the anchor: "smoke" over a chimney, "fruit0" to "fruit4" in a crown.</summary>
    public IReadOnlyDictionary<string, SKPoint> Spots { get; init; } = new Dictionary<string, SKPoint>();

    /// <summary>A thing without a cast shadow: beds, fences, boats. The room is what it may cover around its anchor.</summary>
    public static Sprite Plain(SKRect room, Action<Art> thing, Action<Art>? floor = null, int seed = 1) =>
        new(Picture.Draw(room, thing, 2, seed)) { Floor = floor is null ? null : Picture.Draw(room, floor, 0, seed) };

    /// <summary>A single thing whose foot is its anchor: a tree, a rock, an animal.</summary>
    public static Sprite Standing(Action<Art> thing, float foot, float crown, float height, int seed = 1)
    {
        Picture Shadow(bool flipped) => Picture.Draw(new(-220, -80, 220, 80),
            art => Sun.Paint(art, [new Sun(flipped).Cast(default, foot, crown, height)], [Shape.Ellipse(0, 0, foot, foot * 0.5f)]), 0);
        return new(Picture.Draw(new(-110, -240, 110, 50), thing, 2, seed)) { Shadow = Shadow(false), FlippedShadow = Shadow(true) };
    }
}
