using System.Numerics;

namespace Marrowby;

/// <summary>
/// Ways over the field. They lead from tile to tile, and along the seam between two things that stand side by side. Roads
/// are the cheapest ground; what a parade blocks is the dearest.
/// </summary>
public static class TerritoryPath
{
    /// <summary>An avatar so far from the middle of a tile, in tiles, walks along its edge.</summary>
    private const float seamDistance = 0.25f;

    private static readonly List<(int Place, int Name)> way = [];
    private static NumberedSearch? search;

    /// <summary>The parade in the town on the screen, if there is one.</summary>
    public static ParadeEvent? Parade => IngameController.ParadeEvent;

    /// <summary>The way of an avatar from where it stands to the entrance of an object; empty when there is none.</summary>
    public static Path2D SearchPath(TileObject tileObj, AvatarControl avatar) => SearchPath(avatar, tileObj, tileObj.GetEntranceTile(avatar));

    /// <summary>The way of an avatar from where it stands to a tile; empty when there is none.</summary>
    public static Path2D SearchPath(AvatarControl avatar, GridUV targetUV) => SearchPath(avatar, null, targetUV);

    /// <summary>The way between two tiles, both included; empty when there is none.</summary>
    public static Path2D SearchPath(GridUV startUV, GridUV targetUV) => SearchPath(
        new SearchLocation(SearchLocation.Type.Tile, startUV, null, null),
        new SearchLocation(SearchLocation.Type.Tile, targetUV, null, null));

    /// <summary>Finds the way that <see cref="PathFinding"/> finds with these locations and nodes, but fast enough for a frame.</summary>
    public static Path2D SearchPath(SearchLocation start, SearchLocation target)
    {
        var steps = start.Steps(target);
        var path = new Path2D();
        if (!steps.Has(start.UV) || !steps.Has(target.UV))
        {
            return PathFinding.SearchPath<SearchLocation, SearchNode>(start, target);
        }

        if (search is null || search.Places != steps.PlaceCount)
        {
            search = new NumberedSearch(steps.PlaceCount);
        }

        if (search.Find(ref steps, steps.NumberOf(start.LocType, start.UV), (int)start.LocType, steps.NumberOf(target.LocType, target.UV), way))
        {
            foreach (var (place, name) in way)
            {
                var (type, uv) = steps.PlaceOf(place, name);
                path.Add(SearchLocation.PositionOf(type, uv));
            }
        }

        return path;
    }

    /// <summary>An avatar that turns round between two things goes on from the nearest corner, instead of through one of them.</summary>
    private static Path2D SearchPath(AvatarControl avatar, TileObject? tileObj, GridUV targetUV)
    {
        var tile = avatar.GetGridPoint();
        var target = new SearchLocation(SearchLocation.Type.Tile, targetUV, tileObj, avatar);
        if (CornerBeside(avatar, tile) is { } corner && SearchPath(new SearchLocation(corner, tile, tileObj, avatar), target) is { Count: > 0 } path)
        {
            return new Path2D([avatar.Position, .. path], false);
        }

        return SearchPath(new SearchLocation(SearchLocation.Type.Tile, tile, tileObj, avatar), target);
    }

    /// <summary>None for an avatar on free ground, among crops, at a door, or in the middle of a thing.</summary>
    private static SearchLocation.Type? CornerBeside(AvatarControl avatar, GridUV tile)
    {
        if (FarmRoot.Territory.GetAttribute(tile)?.TileObj is not { HasDoor: false } thing || thing is PlowFieldFacility || thing.IsWalkable(tile))
        {
            return null;
        }

        var tiles = FarmRoot.Territory.Tiles;
        var way = tiles.WorldToGridPosition(avatar.Object.Position) / tiles.TileLength - new Vector3(tile.u, tile.v, 0);
        return MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) < seamDistance ? null : (way.X > 0, way.Y > 0) switch
        {
            (false, false) => SearchLocation.Type.PointTop,
            (true, false) => SearchLocation.Type.PointLeft,
            (false, true) => SearchLocation.Type.PointRight,
            _ => SearchLocation.Type.PointBottom,
        };
    }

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

        public Vector2 Position => PositionOf(type, uv);

        /// <summary>
        /// The tile whose top corner this corner is: four tiles share a corner, and each has its own name for it.
        /// </summary>
        private GridUV Corner => uv + TerritorySteps.TopOf(type);

        private static TerritoryTiles Tiles => FarmRoot.Territory.Tiles;

        public static Vector2 PositionOf(Type type, GridUV uv)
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

        public static int ManhattanDistance(GridUV p0, GridUV p1) => TerritorySteps.Distance(p0, p1);

        /// <inheritdoc cref="TerritorySteps.IsRoad"/>
        public static bool IsRoadTile(PathFinding.Location loc) => loc is SearchLocation { type: Type.Tile } location && TerritorySteps.IsRoad(location.uv);

        public static bool IsParadeTroopsTile(PathFinding.Location loc) => loc is SearchLocation { type: Type.Tile } location && TerritorySteps.IsParade(location.uv);

        /// <inheritdoc cref="TerritorySteps.IsSeam"/>
        public static bool IsBetweenTileObjects(GridUV uv0, GridUV uv1) => TerritorySteps.IsSeam(uv0, uv1);

        public TerritorySteps Steps(PathFinding.Location? target) =>
            new(avatar is not null && tileObj is not null ? tileObj.GetEntranceTile(avatar) : null, (target as SearchLocation)?.uv);

        public List<PathFinding.Location> GetJoinLocation(PathFinding.Location targetLoc)
        {
            Span<(Type Type, GridUV UV)> steps = stackalloc (Type, GridUV)[TerritorySteps.Most];
            var count = Steps(targetLoc).Joins(type, uv, steps);
            var joins = new List<PathFinding.Location>(count);
            foreach (var (there, at) in steps[..count])
            {
                joins.Add(new SearchLocation(there, at, tileObj, avatar));
            }

            return joins;
        }

        public float CulculateHeuristic(PathFinding.Location targetLoc) =>
            targetLoc is SearchLocation target ? TerritorySteps.Estimate(type, uv, target.uv) : float.MaxValue;

        public bool Equals(PathFinding.Location loc) =>
            loc is SearchLocation other && (type == Type.Tile) == (other.type == Type.Tile) && Corner == other.Corner;

        public override bool Equals(object? obj) => obj is PathFinding.Location loc && Equals(loc);

        public override int GetHashCode()
        {
            var corner = Corner;
            return (corner.u * 1024 + corner.v) * 2 + (type == Type.Tile ? 0 : 1);
        }

        /// <summary>Whether a step from here may end on the tile.</summary>
        public bool IsValidTile(GridUV tileUV) => Steps(null).IsValid(type, uv, tileUV);
    }
}
