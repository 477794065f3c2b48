namespace Marrowby.ContentBuilder.Town;

/// <summary>The four sides of a tile on the screen. The upper two lie behind what stands on the tile.</summary>
public enum Edge { LeftTop, RightTop, LeftBottom, RightBottom }

public static class Edges
{
    /// <summary>The middle of the side, in tiles from the tile's back corner.</summary>
    public static (float X, float Y) Middle(this Edge edge) => edge switch
    {
        Edge.LeftTop => (0, 0.5f),
        Edge.RightTop => (0.5f, 0),
        Edge.LeftBottom => (0.5f, 1),
        _ => (1, 0.5f),
    };

    public static bool IsBehind(this Edge edge) => edge < Edge.LeftBottom;

    public static IReadOnlyDictionary<Edge, Picture> Each(Func<Edge, Picture> paint) => Enum.GetValues<Edge>().ToDictionary(edge => edge, paint);
}
