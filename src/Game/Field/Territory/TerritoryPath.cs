using System.Numerics;

namespace Marrowby;

/// <summary>
/// Ways over the field. They lead from tile to tile, and along the seam between two things that stand side by side. Roads
/// are the cheapest ground; what a parade blocks is the dearest.
/// </summary>
public static class TerritoryPath
{
    /// <summary>The parade in the town on the screen, if there is one.</summary>
    public static ParadeManager? Parade { get; set; }

    /// <summary>The way of an avatar from where it stands to the entrance of an object; empty when there is none.</summary>
    public static Path2D SearchPath(TileObject tileObj, AvatarControl avatar) => SearchPath(
        new SearchLocation(SearchLocation.Type.Tile, avatar.GetGridPoint(), tileObj, avatar),
        new SearchLocation(SearchLocation.Type.Tile, tileObj.GetEntranceTile(avatar), tileObj, avatar));

    /// <summary>The way between two tiles, both included; empty when there is none.</summary>
    public static Path2D SearchPath(GridUV startUV, GridUV targetUV) => SearchPath(
        new SearchLocation(SearchLocation.Type.Tile, startUV, null, null),
        new SearchLocation(SearchLocation.Type.Tile, targetUV, null, null));

    public static Path2D SearchPath(SearchLocation start, SearchLocation target) =>
        PathFinding.SearchPath<SearchLocation, SearchNode>(start, target);

    public sealed class SearchNode : PathFinding.Node
    {
        private const float roadJoinCost = 1;
        private const float defaultJoinCost = 2.1f;
        private const float paradeJoinCost = 3.1f;

        public override float CalculateJoinCost(PathFinding.Location joinLoc)
        {
            if (SearchLocation.IsParadeTroopsTile(joinLoc))
            {
                return Cost + paradeJoinCost;
            }

            return Cost + (SearchLocation.IsRoadTile(joinLoc) ? roadJoinCost : defaultJoinCost);
        }
    }

    /// <summary>A tile, or one of its corners.</summary>
    public sealed class SearchLocation : PathFinding.Location
    {
        private readonly AvatarControl? avatar;
        private readonly Type type;
        private readonly GridUV uv;
        private readonly TileObject? tileObj;

        /// <param name="tileObj">What the avatar walks to; its entrance may be taken though it is occupied.</param>
        public SearchLocation(Type type, GridUV uv, TileObject? tileObj, AvatarControl? avatar)
        {
            (this.type, this.uv, this.tileObj, this.avatar) = (type, uv, tileObj, avatar);
        }

        public enum Type
        {
            Tile = 0,
            PointTop = 1,
            PointBottom = 2,
            PointLeft = 3,
            PointRight = 4,
        }

        public Type LocType => type;

        public GridUV UV => uv;

        public Vector2 Position
        {
            get
            {
                var position = type switch
                {
                    Type.PointTop => Tiles.TileTop(uv),
                    Type.PointBottom => Tiles.TileBottom(uv),
                    Type.PointLeft => Tiles.TileLeft(uv),
                    Type.PointRight => Tiles.TileRight(uv),
                    _ => Tiles.UVToWorld(uv),
                };
                return new Vector2(position.X, position.Y);
            }
        }

        /// <summary>
        /// The tile whose top corner this corner is: four tiles share a corner, and each has its own name for it.
        /// </summary>
        private GridUV Corner => type switch
        {
            Type.PointBottom => uv + GridUV.one,
            Type.PointLeft => new GridUV(uv.u + 1, uv.v),
            Type.PointRight => new GridUV(uv.u, uv.v + 1),
            _ => uv,
        };

        private static TerritoryTiles Tiles => FarmRoot.Territory.Tiles;

        public static int ManhattanDistance(GridUV p0, GridUV p1) => Math.Abs(p0.u - p1.u) + Math.Abs(p0.v - p1.v);

        /// <summary>A free road, or a part of an object on which people walk.</summary>
        public static bool IsRoadTile(PathFinding.Location loc)
        {
            if (loc is not SearchLocation { type: Type.Tile } location || FarmRoot.Territory.GetAttribute(location.uv) is not { } attribute)
            {
                return false;
            }

            return attribute.TileObj is { } tileObj ? tileObj.IsWalkable(location.uv) : attribute.GetTileType(null) == TerritoryTileType.ROAD;
        }

        public static bool IsParadeTroopsTile(PathFinding.Location loc) =>
            loc is SearchLocation { type: Type.Tile } location && Parade is { } parade && !parade.IsPassableTile(location.uv);

        /// <summary>Whether people can walk between two neighbours that are taken by different things.</summary>
        public static bool IsBetweenTileObjects(GridUV uv0, GridUV uv1)
        {
            if (ManhattanDistance(uv0, uv1) != 1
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

        public List<PathFinding.Location> GetJoinLocation(PathFinding.Location targetLoc) =>
            type == Type.Tile ? GetJoinTileLocation(targetLoc) : GetJoinPointLocation();

        public float CulculateHeuristic(PathFinding.Location targetLoc)
        {
            if (targetLoc is not SearchLocation target)
            {
                return float.MaxValue;
            }

            float distance = ManhattanDistance(target.uv, uv);
            if (type == Type.Tile)
            {
                return distance;
            }

            // A corner on the target's side of its tile is half a step nearer.
            var extreme = type switch
            {
                Type.PointTop => GridUV.zero,
                Type.PointRight => new GridUV(0, Tiles.VCount - 1),
                Type.PointLeft => new GridUV(Tiles.UCount - 1, 0),
                _ => new GridUV(Tiles.UCount - 1, Tiles.VCount - 1),
            };
            return ManhattanDistance(extreme, uv) > ManhattanDistance(extreme, target.uv) ? distance - 0.5f : distance + 0.5f;
        }

        public bool Equals(PathFinding.Location loc) =>
            loc is SearchLocation other && (type == Type.Tile) == (other.type == Type.Tile) && Corner == other.Corner;

        public override bool Equals(object? obj) => obj is PathFinding.Location loc && Equals(loc);

        public override int GetHashCode()
        {
            var corner = Corner;
            return (corner.u * 1024 + corner.v) * 2 + (type == Type.Tile ? 0 : 1);
        }

        /// <summary>Whether a step from here may end on the tile.</summary>
        public bool IsValidTile(GridUV tileUV)
        {
            if (FarmRoot.Territory.GetAttribute(tileUV) is not { } attribute)
            {
                return false;
            }

            if (!attribute.IsMovable)
            {
                return (avatar is not null && tileObj is not null && tileObj.GetEntranceTile(avatar) == tileUV)
                    || attribute.TileObj?.IsWalkable(tileUV) == true;
            }

            if (Parade is not { } parade)
            {
                return true;
            }

            if (!parade.IsWalkableTile(tileUV))
            {
                return false;
            }

            return type != Type.Tile || tileUV.u == uv.u || (parade.CanStandTile(uv) && parade.CanStandTile(tileUV));
        }

        private List<PathFinding.Location> GetJoinTileLocation(PathFinding.Location targetLoc)
        {
            var joins = new List<PathFinding.Location>(8);
            for (var u = uv.u - 1; u <= uv.u + 1; u++)
            {
                for (var v = uv.v - 1; v <= uv.v + 1; v++)
                {
                    var tile = new GridUV(u, v);
                    if (tile != uv && IsValidTile(tile))
                    {
                        joins.Add(At(Type.Tile, tile));
                    }
                }
            }

            if (targetLoc is SearchLocation target)
            {
                KeepToRoadCorners(joins, target);
            }

            GridUV top = uv - GridUV.one, bottom = uv + GridUV.one;
            GridUV left = new(uv.u + 1, uv.v - 1), right = new(uv.u - 1, uv.v + 1);
            GridUV upperLeft = new(uv.u, uv.v - 1), upperRight = new(uv.u - 1, uv.v), lowerLeft = new(uv.u + 1, uv.v), lowerRight = new(uv.u, uv.v + 1);
            AddSeam(joins, Type.PointTop, top, upperLeft, upperRight);
            AddSeam(joins, Type.PointBottom, bottom, lowerLeft, lowerRight);
            AddSeam(joins, Type.PointLeft, left, upperLeft, lowerLeft);
            AddSeam(joins, Type.PointRight, right, upperRight, lowerRight);
            return joins;
        }

        /// <summary>
        /// Takes out steps across the corner of a road: where just one of the two tiles beside such a step is road and leads
        /// on, people turn there.
        /// </summary>
        private void KeepToRoadCorners(List<PathFinding.Location> joins, SearchLocation target)
        {
            var distance = ManhattanDistance(uv, target.uv);
            var roads = 0;
            for (var i = 0; i < joins.Count; i++)
            {
                if (IsRoadTile(joins[i]))
                {
                    roads |= 1 << i;
                }
            }

            var cut = 0;
            for (var i = 0; i < joins.Count; i++)
            {
                var diagonal = ((SearchLocation)joins[i]).uv;
                if ((roads >> i & 1) == 0 || ManhattanDistance(diagonal, uv) != 2)
                {
                    continue;
                }

                var beside = 0;
                for (var j = 0; j < joins.Count; j++)
                {
                    var other = ((SearchLocation)joins[j]).uv;
                    if (i != j && (roads >> j & 1) != 0 && ManhattanDistance(other, diagonal) <= 1 && ManhattanDistance(other, target.uv) < distance)
                    {
                        beside++;
                    }
                }

                if (beside == 1)
                {
                    cut |= 1 << i;
                }
            }

            for (var i = joins.Count - 1; i >= 0; i--)
            {
                if ((cut >> i & 1) != 0)
                {
                    joins.RemoveAt(i);
                }
            }
        }

        /// <summary>Adds a corner of this tile when a seam between the tile beyond it and one beside it leads there.</summary>
        private void AddSeam(List<PathFinding.Location> joins, Type point, GridUV beyond, GridUV beside, GridUV otherBeside)
        {
            if (IsBetweenTileObjects(beyond, beside) || IsBetweenTileObjects(beyond, otherBeside))
            {
                joins.Add(At(point, uv));
            }
        }

        private List<PathFinding.Location> GetJoinPointLocation()
        {
            var joins = new List<PathFinding.Location>(8);
            var lower = Corner;
            GridUV upper = lower - GridUV.one, left = new(lower.u, lower.v - 1), right = new(lower.u - 1, lower.v);
            foreach (var tile in (ReadOnlySpan<GridUV>)[upper, right, left, lower])
            {
                if (tile != uv && IsValidTile(tile))
                {
                    joins.Add(At(Type.Tile, tile));
                }
            }

            if (IsBetweenTileObjects(upper, left))
            {
                joins.Add(At(Type.PointLeft, upper));
            }

            if (IsBetweenTileObjects(upper, right))
            {
                joins.Add(At(Type.PointRight, upper));
            }

            if (IsBetweenTileObjects(lower, left))
            {
                joins.Add(At(Type.PointLeft, lower));
            }

            if (IsBetweenTileObjects(lower, right))
            {
                joins.Add(At(Type.PointRight, lower));
            }

            return joins;
        }

        private SearchLocation At(Type type, GridUV uv) => new(type, uv, tileObj, avatar);
    }
}
