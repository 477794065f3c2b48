namespace Marrowby;

/// <summary>What stands where: one record for each tile.</summary>
public sealed class TerritoryWork
{
    private readonly TerritoryAttribute[,] attributes;

    public TerritoryWork(TerritoryTiles tiles)
    {
        attributes = new TerritoryAttribute[tiles.UCount, tiles.VCount];
        for (var u = 0; u < tiles.UCount; u++)
        {
            for (var v = 0; v < tiles.VCount; v++)
            {
                attributes[u, v] = new TerritoryAttribute(new GridUV(u, v), tiles[u, v]!);
            }
        }
    }

    /// <summary>For tiles that are known to lie in the grid.</summary>
    public TerritoryAttribute this[int u, int v] => attributes[u, v];

    public TerritoryAttribute this[GridUV uv] => attributes[uv.u, uv.v];

    /// <summary>None outside the grid.</summary>
    public TerritoryAttribute? Get(int u, int v) =>
        u >= 0 && v >= 0 && u < attributes.GetLength(0) && v < attributes.GetLength(1) ? attributes[u, v] : null;

    public TerritoryAttribute? Get(GridUV uv) => Get(uv.u, uv.v);
}
