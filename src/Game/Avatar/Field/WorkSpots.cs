using System.Numerics;

namespace Marrowby;

/// <summary>Where somebody stands, and where he looks from there.</summary>
public readonly record struct WorkSpot(Vector2 Place, GridUV Tile, bool IsFront, bool IsLeft);

/// <summary>Finds the free ground around a thing from which people can work at it.</summary>
public static class WorkSpots
{
    /// <summary>How far from the middle of their tile people step up to the thing.</summary>
    private const float Nearer = 0.3f;

    /// <summary>
    /// Low things are worked at from behind first, where the worker's face shows; high ones only from before them, where he isn't
    /// hidden. When nothing is free, the tile by which people enter is the only spot.
    /// </summary>
    public static void Collect(TileObject target, AvatarControl worker, bool isLow, List<WorkSpot> spots)
    {
        spots.Clear();
        var (start, size) = (target.GetGridPoint(), target.GetGridSize());
        if (isLow)
        {
            AddSide(spots, new(start.u - 1, start.v), new(0, 1), size.v, new(1, 0));
            AddSide(spots, new(start.u, start.v - 1), new(1, 0), size.u, new(0, 1));
        }

        if (spots.Count == 0)
        {
            AddSide(spots, new(start.u + size.u, start.v), new(0, 1), size.v, new(-1, 0));
            AddSide(spots, new(start.u, start.v + size.v), new(1, 0), size.u, new(0, -1));
        }

        if (spots.Count == 0)
        {
            var entrance = target.GetEntranceTile(worker);
            spots.Add(new WorkSpot(PlaceOf(entrance), entrance, IsFront: true, IsLeft: true));
        }
    }

    public static Vector2 PlaceOf(GridUV tile)
    {
        var place = FarmRoot.Territory.Tiles.UVToWorld(tile);
        return new Vector2(place.X, place.Y);
    }

    private static void AddSide(List<WorkSpot> spots, GridUV first, GridUV step, int count, GridUV inward)
    {
        for (var i = 0; i < count; i++)
        {
            var tile = new GridUV(first.u + step.u * i, first.v + step.v * i);
            if (FarmRoot.Territory.GetAttribute(tile) is not { IsMovable: true })
            {
                continue;
            }

            var place = PlaceOf(tile);
            var way = PlaceOf(tile + inward) - place;
            spots.Add(new WorkSpot(place + way * Nearer, tile, IsFront: way.Y < 0, IsLeft: way.X < 0));
        }
    }
}
