using System.Numerics;
using Model;

namespace Marrowby;

/// <summary>Where somebody stands, and where he looks from there.</summary>
public readonly record struct WorkSpot(Vector2 Place, GridUV Tile, bool IsFront, bool IsLeft);

/// <summary>Finds the free ground around a thing from which people can work at it.</summary>
public static class WorkSpots
{
    /// <summary>How far from the middle of their tile people step up to the thing.</summary>
    private const float Nearer = 0.3f;

    /// <summary>
    /// Fields are worked at from behind, where the worker's face shows, and animals are looked after among them. Houses hide who
    /// stands behind them, so people work before them, on the side where no other house is in the way. When nothing is free, the
    /// tile by which people enter is the only spot.
    /// </summary>
    public static void Collect(TileObject target, AvatarControl worker, List<WorkSpot> spots)
    {
        spots.Clear();
        var (start, size) = (target.GetGridPoint(), target.GetGridSize());
        var category = (target as FacilityBase)?.MstData?.Category;
        if (category is FacilityCategory.Poultry or FacilityCategory.Pasture or FacilityCategory.Sheepfold or FacilityCategory.Stable)
        {
            AddYard(spots, start, size);
            return;
        }

        if (category is FacilityCategory.Field)
        {
            AddSide(spots, new(start.u - 1, start.v), new(0, 1), size.v, new(1, 0));
            AddSide(spots, new(start.u, start.v - 1), new(1, 0), size.u, new(0, 1));
        }

        if (spots.Count == 0)
        {
            AddSide(spots, new(start.u + size.u, start.v), new(0, 1), size.v, new(-1, 0));
            AddSide(spots, new(start.u, start.v + size.v), new(1, 0), size.u, new(0, -1));
            if (spots.Exists(static spot => !IsHidden(spot.Tile)))
            {
                spots.RemoveAll(static spot => IsHidden(spot.Tile));
            }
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

    /// <summary>The front half of the yard: the shed stands in the back.</summary>
    private static void AddYard(List<WorkSpot> spots, GridUV start, GridUV size)
    {
        GridUV front = new(start.u + size.u - 1, start.v + size.v - 1);
        foreach (var (tile, isLeft) in (ReadOnlySpan<(GridUV, bool)>)[(front, true), (new(front.u, Math.Max(start.v, front.v - 1)), false)])
        {
            spots.Add(new WorkSpot(PlaceOf(tile), tile, IsFront: true, isLeft));
        }
    }

    /// <summary>A house stands right before the tile.</summary>
    private static bool IsHidden(GridUV tile)
    {
        foreach (var step in (ReadOnlySpan<GridUV>)[new(1, 0), new(0, 1), new(1, 1), new(2, 1), new(1, 2), new(2, 2)])
        {
            if (FarmRoot.Territory.GetAttribute(tile + step)?.Facility?.MstData is { IsDecoration: false, Category: not FacilityCategory.Field })
            {
                return true;
            }
        }

        return false;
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
