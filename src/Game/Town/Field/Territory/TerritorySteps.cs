using Type = Marrowby.TerritoryPath.SearchLocation.Type;

namespace Marrowby;

/// <summary>
/// Where one step over the field leads: to tiles, and to their corners where a seam between two things runs. Costs and
/// estimates are in tenths, so that equal ways are truly equal.
/// </summary>
public readonly struct TerritorySteps : NumberedSearch.IMap
{
    /// <summary>Eight tiles and four corners.</summary>
    public const int Most = 12;

    private const int roadCost = 10, defaultCost = 21, paradeCost = 31;

    private readonly TerritoryController territory = FarmRoot.Territory;
    private readonly GridUV? entrance;
    private readonly GridUV? target;
    private readonly int columns, corners;

    /// <param name="entrance">May be taken though it is occupied.</param>
    /// <param name="target">The end of the way; without one, avatars cut the corners of roads.</param>
    public TerritorySteps(GridUV? entrance, GridUV? target)
    {
        (this.entrance, this.target) = (entrance, target);
        columns = territory.Tiles.VCount + 2;
        corners = (territory.Tiles.UCount + 2) * columns;
    }

    public int MostJoins => Most;

    /// <summary>Tiles, with a ring of them around the field, and corners.</summary>
    public int PlaceCount => 2 * corners;

    private static ParadeEvent? Parade => TerritoryPath.Parade;

    /// <summary>False further than a tile away from the field, from where no step leads anywhere.</summary>
    public bool Has(GridUV uv) => uv.u >= -1 && uv.v >= -1 && uv.u <= territory.Tiles.UCount && uv.v <= territory.Tiles.VCount;

    public int NumberOf(Type type, GridUV uv)
    {
        if (type != Type.Tile)
        {
            uv += TopOf(type);
        }

        return ((uv.u + 1) * columns) + uv.v + 1 + (type == Type.Tile ? 0 : corners);
    }

    /// <summary>The tile, or the corner under the name by which it was found first.</summary>
    public (Type Type, GridUV UV) PlaceOf(int number, int name)
    {
        var type = (Type)name;
        var (u, v) = Math.DivRem(type == Type.Tile ? number : number - corners, columns);
        var uv = new GridUV(u - 1, v - 1);
        return (type, type == Type.Tile ? uv : uv - TopOf(type));
    }

    /// <summary>Four tiles share a corner. How far from each the tile lies whose top it is.</summary>
    public static GridUV TopOf(Type type) => type switch
    {
        Type.PointBottom => GridUV.one,
        Type.PointLeft => new GridUV(1, 0),
        Type.PointRight => new GridUV(0, 1),
        _ => GridUV.zero,
    };

    public int Joins(int place, int name, Span<(int Place, int Name)> joins)
    {
        Span<(Type Type, GridUV UV)> steps = stackalloc (Type, GridUV)[Most];
        var (type, uv) = PlaceOf(place, name);
        var count = Joins(type, uv, steps);
        for (var i = 0; i < count; i++)
        {
            joins[i] = (NumberOf(steps[i].Type, steps[i].UV), (int)steps[i].Type);
        }

        return count;
    }

    public int Cost(int place, int name)
    {
        if ((Type)name != Type.Tile)
        {
            return defaultCost;
        }

        var uv = PlaceOf(place, name).UV;
        return IsParade(uv) ? paradeCost : IsRoad(uv) ? roadCost : defaultCost;
    }

    public int Estimate(int place, int name)
    {
        var (type, uv) = PlaceOf(place, name);
        return (int)(Estimate(type, uv, target!.Value) * 10);
    }

    /// <summary>Steps to the target. A corner on the target's side of its tile is half a step nearer.</summary>
    public static float Estimate(Type type, GridUV uv, GridUV target)
    {
        float distance = Distance(target, uv);
        if (type == Type.Tile)
        {
            return distance;
        }

        var tiles = FarmRoot.Territory.Tiles;
        var extreme = type switch
        {
            Type.PointTop => GridUV.zero,
            Type.PointRight => new GridUV(0, tiles.VCount - 1),
            Type.PointLeft => new GridUV(tiles.UCount - 1, 0),
            _ => new GridUV(tiles.UCount - 1, tiles.VCount - 1),
        };
        return Distance(extreme, uv) > Distance(extreme, target) ? distance - 0.5f : distance + 0.5f;
    }

    public static int Distance(GridUV p0, GridUV p1) => Math.Abs(p0.u - p1.u) + Math.Abs(p0.v - p1.v);

    /// <summary>A free road, or a part of an object on which people walk.</summary>
    public static bool IsRoad(GridUV uv)
    {
        if (FarmRoot.Territory.GetAttribute(uv) is not { } attribute)
        {
            return false;
        }

        return attribute.TileObj is { } tileObj ? tileObj.IsWalkable(uv) : attribute.GetTileType(null) == TerritoryTileType.ROAD;
    }

    public static bool IsParade(GridUV uv) => Parade is { } parade && !parade.IsPassableTile(uv);

    /// <summary>Whether people can walk between two neighbours that are taken by different things.</summary>
    public static bool IsSeam(GridUV uv0, GridUV uv1)
    {
        if (Distance(uv0, uv1) != 1
            || FarmRoot.Territory.GetAttribute(uv0) is not { IsMovable: false } first
            || FarmRoot.Territory.GetAttribute(uv1) is not { IsMovable: false } second
            || (first.UntappedBlock is not null && second.UntappedBlock is not null))
        {
            return false;
        }

        if (Parade is { } parade && parade.CanStandTile(uv0) != parade.CanStandTile(uv1))
        {
            return false;
        }

        return first.TileObj is { } one && second.TileObj is { } other && one != other;
    }

    /// <summary>Whether a step from a place may end on the tile.</summary>
    public bool IsValid(Type type, GridUV from, GridUV tile)
    {
        if (territory.GetAttribute(tile) is not { } attribute)
        {
            return false;
        }

        if (!attribute.IsMovable)
        {
            return entrance == tile || attribute.TileObj?.IsWalkable(tile) == true;
        }

        // People go round the truck, and don't cut its corners either.
        if (type == Type.Tile && (Truck.StandsOn(new GridUV(from.u, tile.v)) || Truck.StandsOn(new GridUV(tile.u, from.v)) || Truck.StandsOn(tile))
            && entrance != tile && target != tile && !Truck.StandsOn(from))
        {
            return false;
        }

        if (Parade is not { } parade)
        {
            return true;
        }

        if (!parade.IsWalkableTile(tile))
        {
            return false;
        }

        return type != Type.Tile || tile.u == from.u || (parade.CanStandTile(from) && parade.CanStandTile(tile));
    }

    /// <summary>Writes the places that one step reaches, and tells how many there are.</summary>
    public int Joins(Type type, GridUV uv, Span<(Type Type, GridUV UV)> joins) => type == Type.Tile ? FromTile(uv, joins) : FromCorner(type, uv, joins);

    private int FromTile(GridUV uv, Span<(Type Type, GridUV UV)> joins)
    {
        var (count, taken) = (0, 0);
        for (var u = uv.u - 1; u <= uv.u + 1; u++)
        {
            for (var v = uv.v - 1; v <= uv.v + 1; v++)
            {
                var tile = new GridUV(u, v);
                if (tile == uv)
                {
                    continue;
                }

                taken += territory.GetAttribute(tile) is { IsMovable: false } ? 1 : 0;
                if (IsValid(Type.Tile, uv, tile))
                {
                    joins[count++] = (Type.Tile, tile);
                }
            }
        }

        if (target is { } goal)
        {
            count = KeepToRoadCorners(uv, goal, joins, count);
        }

        // A seam needs two things.
        return taken < 2 ? count : AddSeams(uv, joins, count);
    }

    private static int AddSeams(GridUV uv, Span<(Type Type, GridUV UV)> joins, int count)
    {
        GridUV top = uv - GridUV.one, bottom = uv + GridUV.one;
        GridUV left = new(uv.u + 1, uv.v - 1), right = new(uv.u - 1, uv.v + 1);
        GridUV upperLeft = new(uv.u, uv.v - 1), upperRight = new(uv.u - 1, uv.v), lowerLeft = new(uv.u + 1, uv.v), lowerRight = new(uv.u, uv.v + 1);
        foreach (var (point, beyond, beside, otherBeside) in (ReadOnlySpan<(Type, GridUV, GridUV, GridUV)>)
            [(Type.PointTop, top, upperLeft, upperRight), (Type.PointBottom, bottom, lowerLeft, lowerRight), (Type.PointLeft, left, upperLeft, lowerLeft), (Type.PointRight, right, upperRight, lowerRight)])
        {
            if (IsSeam(beyond, beside) || IsSeam(beyond, otherBeside))
            {
                joins[count++] = (point, uv);
            }
        }

        return count;
    }

    /// <summary>
    /// Takes out steps across the corner of a road: where just one of the two tiles beside such a step is road and leads on,
    /// people turn there.
    /// </summary>
    private static int KeepToRoadCorners(GridUV uv, GridUV goal, Span<(Type Type, GridUV UV)> joins, int count)
    {
        var distance = Distance(uv, goal);
        var (roads, cut) = (0, 0);
        for (var i = 0; i < count; i++)
        {
            roads |= IsRoad(joins[i].UV) ? 1 << i : 0;
        }

        for (var i = 0; i < count && roads != 0; i++)
        {
            var diagonal = joins[i].UV;
            if ((roads >> i & 1) == 0 || Distance(diagonal, uv) != 2)
            {
                continue;
            }

            var beside = 0;
            for (var j = 0; j < count; j++)
            {
                var other = joins[j].UV;
                if (i != j && (roads >> j & 1) != 0 && Distance(other, diagonal) <= 1 && Distance(other, goal) < distance)
                {
                    beside++;
                }
            }

            cut |= beside == 1 ? 1 << i : 0;
        }

        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if ((cut >> i & 1) == 0)
            {
                joins[kept++] = joins[i];
            }
        }

        return kept;
    }

    private int FromCorner(Type type, GridUV uv, Span<(Type Type, GridUV UV)> joins)
    {
        var count = 0;
        var lower = uv + TopOf(type);
        GridUV upper = lower - GridUV.one, left = new(lower.u, lower.v - 1), right = new(lower.u - 1, lower.v);
        foreach (var tile in (ReadOnlySpan<GridUV>)[upper, right, left, lower])
        {
            if (tile != uv && IsValid(type, uv, tile))
            {
                joins[count++] = (Type.Tile, tile);
            }
        }

        foreach (var (point, at, beside) in (ReadOnlySpan<(Type, GridUV, GridUV)>)
            [(Type.PointLeft, upper, left), (Type.PointRight, upper, right), (Type.PointLeft, lower, left), (Type.PointRight, lower, right)])
        {
            if (IsSeam(at, beside))
            {
                joins[count++] = (point, at);
            }
        }

        return count;
    }
}
