using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The town's grid: its size and place, and the ground of every tile. Built from the map of the town.</summary>
public sealed class TerritoryTileData : EngineObject
{
    private float tileWidth = 128;
    private float tileHeight = 64;
    private Vector3 tileOrigin = new(29, 2761, 0);
    private int tileUCount = 104;
    private int tileVCount = 87;
    private TerritoryTileInfo[] tileInfoArray;

    /// <summary>A grid of the usual size and place on which nothing can stand.</summary>
    public TerritoryTileData()
    {
        tileInfoArray = EmptyTiles();
    }

    /// <summary>
    /// <paramref name="tiles"/> holds the tile (u, v) at u × <paramref name="vCount"/> + v; without it nothing can stand
    /// anywhere.
    /// </summary>
    public TerritoryTileData(float width, float height, Vector3 origin, int uCount, int vCount, TerritoryTileInfo[]? tiles = null)
    {
        if (width <= 0 || height <= 0 || uCount <= 0 || vCount <= 0)
        {
            throw new ArgumentException("A grid needs a size.");
        }

        (tileWidth, tileHeight, tileOrigin, tileUCount, tileVCount) = (width, height, origin, uCount, vCount);
        tileInfoArray = tiles ?? EmptyTiles();
        if (tileInfoArray.Length != uCount * vCount)
        {
            throw new ArgumentException($"A grid of {uCount} x {vCount} tiles can't have {tileInfoArray.Length} of them.", nameof(tiles));
        }
    }

    public int UCount => tileUCount;

    public int VCount => tileVCount;

    public float TileWidth => tileWidth;

    public float TileHeight => tileHeight;

    /// <summary>The middle of the tile (0, 0), the topmost one.</summary>
    public Vector3 TileOrigin => tileOrigin;

    /// <summary>Length of a tile's side.</summary>
    public float TileLength { get; private set; }

    /// <summary>Degrees between the sides at a tile's top corner.</summary>
    public float TileAngle { get; private set; }

    /// <summary>Where u grows: to the lower left.</summary>
    public Vector3 AxisU { get; private set; }

    /// <summary>Where v grows: to the lower right.</summary>
    public Vector3 AxisV { get; private set; }

    /// <summary>From a square grid to this one.</summary>
    public Matrix2x2 Matrix { get; private set; } = Matrix2x2.identity;

    public Matrix2x2 InvMatrix { get; private set; } = Matrix2x2.identity;

    /// <summary>None for a tile outside the grid.</summary>
    public TerritoryTileInfo? this[int u, int v] =>
        u >= 0 && u < tileUCount && v >= 0 && v < tileVCount ? tileInfoArray[Index(u, v)] : null;

    public TerritoryTileInfo? this[GridUV uv] => this[uv.u, uv.v];

    public int Index(int u, int v) => v + u * tileVCount;

    /// <summary>Works out everything that follows from the size of a tile.</summary>
    public void Initialize()
    {
        TileLength = MathF.Sqrt(tileWidth * tileWidth + tileHeight * tileHeight) * 0.5f;
        TileAngle = MathF.Atan2(tileWidth, tileHeight) * (180 / MathF.PI) * 2;
        var skew = Matrix2x2.Scale(tileWidth / tileHeight, 1);
        var baseU = skew.Column.Transform(TerritoryTiles.rectangularBaseU);
        var baseV = skew.Column.Transform(TerritoryTiles.rectangularBaseV);
        var scale = TileLength / baseU.Length();
        Matrix = Matrix2x2.Scale(scale, scale) * skew;
        InvMatrix = Matrix.Inverse();
        AxisU = Vector3.Normalize(baseU);
        AxisV = Vector3.Normalize(baseV);
    }

    private TerritoryTileInfo[] EmptyTiles()
    {
        var tiles = new TerritoryTileInfo[tileUCount * tileVCount];
        for (var i = 0; i < tiles.Length; i++)
        {
            tiles[i] = new TerritoryTileInfo();
        }

        return tiles;
    }
}
