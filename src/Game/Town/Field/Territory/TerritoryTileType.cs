/*
 * Names the kinds of ground that map letters turn into, and holds one, changeable, per tile.
 */
namespace Marrowby;

/// <summary>What the ground of a tile is.</summary>
public enum TerritoryTileType
{
    INVALID = 0,
    PLAIN = 1,
    RIVER = 2,
    ROAD = 3,
}

public sealed class TerritoryTileInfo
{
    public TerritoryTileType tileType = TerritoryTileType.INVALID;

    public TerritoryTileInfo()
    {
    }

    /// <summary>
    /// Later changes to either tile leave the other alone.
    /// </summary>
    public TerritoryTileInfo(TerritoryTileInfo source)
    {
        tileType = source.tileType;
    }
}
