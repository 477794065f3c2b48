using System.Numerics;

namespace Marrowby;

/// <summary>Converts between places of the world and tiles.</summary>
public sealed class TerritoryTiles
{
    /// <summary>Where u and v grow on a square grid seen from above.</summary>
    public static readonly Vector3 rectangularBaseU = new(-0.707106f, -0.707106f, 0);
    public static readonly Vector3 rectangularBaseV = new(0.707106f, -0.707106f, 0);

    /// <summary>How far towards a tile's corners their points lie, so that they still belong to the tile.</summary>
    private const float cornerShare = 0.99f;

    private readonly TerritoryTileData data;

    public TerritoryTiles(TerritoryTileData data)
    {
        this.data = data;
        data.Initialize();
    }

    public int UCount => data.UCount;

    public int VCount => data.VCount;

    public float TileWidth => data.TileWidth;

    public float TileHeight => data.TileHeight;

    public Vector3 TileOrigin => data.TileOrigin;

    public float TileLength => data.TileLength;

    public float TileAngle => data.TileAngle;

    public Vector3 AxisU => data.AxisU;

    public Vector3 AxisV => data.AxisV;

    public TerritoryTileInfo? this[int u, int v] => data[u, v];

    public TerritoryTileInfo? this[GridUV uv] => data[uv];

    /// <summary>Grid positions are lengths of the world along the two axes.</summary>
    public Vector3 GridPositionToWorld(float uPos, float vPos) => (TileOrigin + AxisU * uPos + AxisV * vPos) with { Z = 0 };

    /// <summary>The lengths along u and v; z stays.</summary>
    public Vector3 WorldToGridPosition(Vector3 position)
    {
        var (u, v) = TilesFromOrigin(position);
        return new Vector3(u * TileLength, v * TileLength, position.Z);
    }

    /// <summary>The middle of the tile.</summary>
    public Vector3 UVToWorld(GridUV uv) => new(
        TileOrigin.X + (uv.v - uv.u) * TileWidth / 2,
        TileOrigin.Y - (uv.u + uv.v) * TileHeight / 2,
        0);

    /// <inheritdoc cref="UVToWorld"/>
    public Vector3 TileCenter(GridUV uv) => UVToWorld(uv);

    /// <summary>The tile under a place, also outside the grid. On a border it is the even one.</summary>
    public GridUV WorldToUV(Vector3 position)
    {
        var (u, v) = TilesFromOrigin(position);
        return new GridUV((int)MathF.Round(u), (int)MathF.Round(v));
    }

    public Vector3 TileTop(GridUV uv) => UVToWorld(uv) + new Vector3(0, cornerShare * TileHeight / 2, 0);

    public Vector3 TileBottom(GridUV uv) => UVToWorld(uv) - new Vector3(0, cornerShare * TileHeight / 2, 0);

    public Vector3 TileLeft(GridUV uv) => UVToWorld(uv) - new Vector3(cornerShare * TileWidth / 2, 0, 0);

    public Vector3 TileRight(GridUV uv) => UVToWorld(uv) + new Vector3(cornerShare * TileWidth / 2, 0, 0);

    public bool IsValidUV(GridUV uv) => uv.u >= 0 && uv.u < UCount && uv.v >= 0 && uv.v < VCount;

    public void ForEachTile(GridUV start, GridUV size, Action<GridUV> doTile) => ForEachTile(start, size, GridUV.one, doTile);

    public void ForEachTile(GridUV start, GridUV size, GridUV step, Action<GridUV> doTile) => ForEachTile(start, size, step, uv =>
    {
        doTile(uv);
        return true;
    });

    public void ForEachTile(GridUV start, GridUV size, Func<GridUV, bool> doTile) => ForEachTile(start, size, GridUV.one, doTile);

    /// <summary>
    /// Walks over a rectangle, as far as it lies in the grid, v faster than u. Blocks of <paramref name="step"/> that don't
    /// fit whole are left out. The walk ends when the function answers false.
    /// </summary>
    public void ForEachTile(GridUV start, GridUV size, GridUV step, Func<GridUV, bool> doTile)
    {
        int uStep = Math.Clamp(step.u, 1, UCount), vStep = Math.Clamp(step.v, 1, VCount);
        int uEnd = Math.Clamp(start.u + size.u, 0, UCount), vEnd = Math.Clamp(start.v + size.v, 0, VCount);
        for (var u = Math.Clamp(start.u, 0, UCount); u + uStep - 1 < uEnd; u += uStep)
        {
            for (var v = Math.Clamp(start.v, 0, VCount); v + vStep - 1 < vEnd; v += vStep)
            {
                if (!doTile(new GridUV(u, v)))
                {
                    return;
                }
            }
        }
    }

    // A step along u leads half a tile's width to the left and half its height down, one along v to the right and down.
    // Sizes divide without a rest, so borders between tiles are found exactly.
    private (float U, float V) TilesFromOrigin(Vector3 position)
    {
        float x = (position.X - TileOrigin.X) / TileWidth, y = (position.Y - TileOrigin.Y) / TileHeight;
        return (-x - y, x - y);
    }
}
