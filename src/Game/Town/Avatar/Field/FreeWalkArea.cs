using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Ground within an object on which animals and children walk about as they like. It measures like the grid.</summary>
public class FreeWalkArea : GuideTerrainBase
{
    /// <summary>The least distance between two targets.</summary>
    private const float minDistance = 24;

    private const int tries = 3;

    [Authored("Its top corner, from the object's place.")]
    private Vector2 localAreaBase;

    [Authored("How far it reaches along u and v, in units.")]
    private Vector2 localAreaSize;

    /// <summary>A quarter of the area.</summary>
    public enum AreaDir
    {
        Top = 0,
        Left = 1,
        Right = 2,
        Bottom = 3,
    }

    public Vector2 LocalAreaBase => localAreaBase;

    public Vector2 LocalAreaSize => localAreaSize;

    private static TerritoryTiles Tiles => FarmRoot.Territory.Tiles;

    /// <summary>The border belongs to it.</summary>
    public bool InsideArea(Vector2 pos, Vector2 areaBase, Vector2 areaSize)
    {
        var local = Object.ToLocal(new Vector3(pos, 0));
        var grid = Tiles.WorldToGridPosition(new Vector3(local.X - areaBase.X, local.Y - areaBase.Y, 0) + Tiles.TileOrigin);
        return grid.X >= 0 && grid.X <= areaSize.X && grid.Y >= 0 && grid.Y <= areaSize.Y;
    }

    public int CountInArea(List<Vector2> positions, Vector2 areaBase, Vector2 areaSize)
    {
        var count = 0;
        foreach (var pos in positions)
        {
            count += InsideArea(pos, areaBase, areaSize) ? 1 : 0;
        }

        return count;
    }

    /// <summary>A point for one more walker, in the object's own space: in the emptiest quarter, and if possible not near to anybody.</summary>
    public Vector2 GetRandomTargetPos(List<Vector2> worldPositions, SceneObject? baseNode)
    {
        var half = localAreaSize / 2;
        var corner = QuarterFor(worldPositions, half);
        for (var i = 1; ; i++)
        {
            var step = SamplingWorldUVPos(half) - Tiles.TileOrigin;
            var candidate = corner + new Vector2(step.X, step.Y);
            var world = baseNode?.ToWorld(candidate) ?? candidate;
            if (i == tries || !worldPositions.Exists(pos => Vector2.Distance(pos, world) <= minDistance))
            {
                return candidate;
            }
        }
    }

    /// <summary>A point of the world somewhere in a rectangle of the grid.</summary>
    public static Vector3 SamplingWorldUVPos(Vector2 size) => Tiles.GridPositionToWorld(Dice.Range(0, size.X), Dice.Range(0, size.Y));

    private Vector2 QuarterFor(List<Vector2> positions, Vector2 half)
    {
        if (positions.Count < 2)
        {
            return CornerOf((AreaDir)Dice.Range(0, 4), half);
        }

        var (emptiest, fewest) = (AreaDir.Top, int.MaxValue);
        for (var dir = AreaDir.Top; dir <= AreaDir.Bottom; dir++)
        {
            var count = CountInArea(positions, CornerOf(dir, half), half);
            if (count < fewest)
            {
                (emptiest, fewest) = (dir, count);
            }
        }

        return CornerOf(emptiest, half);
    }

    private Vector2 CornerOf(AreaDir dir, Vector2 half)
    {
        var step = Tiles.AxisU * (dir is AreaDir.Left or AreaDir.Bottom ? half.X : 0) + Tiles.AxisV * (dir is AreaDir.Right or AreaDir.Bottom ? half.Y : 0);
        return localAreaBase + new Vector2(step.X, step.Y);
    }
}
