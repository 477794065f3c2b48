/*
 * Checks the paths that TerritoryPath finds over open ground, along roads and between buildings.
 * Most tests lay houses with Put and then search from tile to tile; the last two build
 * SearchLocation values with At, because a path may also run over the corners of tiles. An empty
 * path means that there is no way.
 */
namespace Marrowby.Tests;

public sealed class WalkingTests : FieldTest
{
    [Fact]
    public void OverOpenGroundPeopleWalkStraightToTheirTile()
    {
        var path = TerritoryPath.SearchPath(new GridUV(20, 40), new GridUV(23, 43));
        // Both ends count, so three diagonal steps make four points. Such a step leaves X alone
        // and lowers Y by 64, from 841 at the start to 649 at the end, which is why Y is enough to
        // tell the ends apart.
        Assert.Equal(4, path.Count);
        Assert.Equal(Tiles.UVToWorld(new GridUV(20, 40)).Y, path[0].Y);
        Assert.Equal(Tiles.UVToWorld(new GridUV(23, 43)).Y, path[3].Y);
        // Who is already there gets a path of one point, not an empty one.
        Assert.Single(TerritoryPath.SearchPath(new GridUV(20, 40), new GridUV(20, 40)));
    }

    [Fact]
    public void PeopleKeepToTheRoadAndTurnWithIt()
    {
        // From the road to the school to that into the hills: the way round the crossing is road all along.
        var path = TerritoryPath.SearchPath(new GridUV(32, 40), new GridUV(26, 46)).Select(point => Tiles.WorldToUV(new(point, 0))).ToList();
        Assert.All(path, uv => Assert.Equal(TerritoryTileType.ROAD, Tiles[uv]!.tileType));
    }

    [Fact]
    public void NobodyWalksThroughWallsButAlongTheSeamOfTwoHouses()
    {
        // A ring of houses of two tiles each, without a gap.
        Put(20, 40, 1, 2);
        Put(20, 42, 2, 1);
        Put(22, 41, 1, 2);
        Put(21, 40, 2, 1);
        // The four houses cover all eight tiles around this one, so a path that arrives here must
        // have followed a border between two of them.
        var inside = new GridUV(21, 41);
        var path = TerritoryPath.SearchPath(new GridUV(25, 41), inside);
        Assert.Equal(inside, Tiles.WorldToUV(new(path.Last(), 0)));

        // One house around the place has no seams.
        var ring = Put(30, 60, 3, 3);
        Assert.Empty(TerritoryPath.SearchPath(new GridUV(35, 61), new GridUV(31, 61)));
        // Walkable counts from the building's own corner: 1, 1 is the middle at 31, 61, and 2, 1
        // opens the side towards the start. The search sees the change without the building being
        // put down again.
        ring.Walkable.Add(new GridUV(1, 1));
        ring.Walkable.Add(new GridUV(2, 1));
        Assert.NotEmpty(TerritoryPath.SearchPath(new GridUV(35, 61), new GridUV(31, 61)));
    }

    [Fact]
    public void TheFastSearchFindsWhatThePlainOneFinds()
    {
        Put(20, 40, 1, 2);
        Put(20, 42, 2, 1);
        Put(26, 44, 3, 3);
        Put(29, 44, 2, 3);
        foreach (var (from, to) in new[] { (new GridUV(18, 38), new GridUV(33, 49)), (new GridUV(32, 40), new GridUV(26, 47)), (new GridUV(30, 48), new GridUV(19, 41)), (new GridUV(25, 45), new GridUV(31, 45)), (new GridUV(25, 45), new GridUV(27, 45)) })
        {
            foreach (var type in new[] { TerritoryPath.SearchLocation.Type.Tile, TerritoryPath.SearchLocation.Type.PointLeft })
            {
                var (start, target) = (At(type, from.u, from.v), At(TerritoryPath.SearchLocation.Type.Tile, to.u, to.v));
                // Whole paths are compared, not just their lengths, so both searches must also
                // choose alike among equally good ways. The last pair ends in the middle of a
                // closed house, where they must agree as well.
                Assert.Equal(PathFinding.SearchPath<TerritoryPath.SearchLocation, TerritoryPath.SearchNode>(start, target), TerritoryPath.SearchPath(start, target));
            }
        }
    }

    [Fact]
    public void ACornerIsOnePlaceUnderFourNames()
    {
        TerritoryPath.SearchLocation[] names =
        [
            At(TerritoryPath.SearchLocation.Type.PointLeft, 2, 5), At(TerritoryPath.SearchLocation.Type.PointTop, 3, 5),
            At(TerritoryPath.SearchLocation.Type.PointBottom, 2, 4), At(TerritoryPath.SearchLocation.Type.PointRight, 3, 4),
        ];
        // Distinct needs equal hash codes as well as equality, so both must treat the four names
        // as one.
        Assert.Single(names.Distinct());
        Assert.NotEqual(names[1], At(TerritoryPath.SearchLocation.Type.Tile, 3, 5));
        // From tile 4, 4 it is 3 + 3 = 6 steps to 1, 1 and 2 + 2 = 4 to 6, 6. The top corner is
        // half a step nearer to the first and half a step farther from the second.
        Assert.Equal(5.5f, At(TerritoryPath.SearchLocation.Type.PointTop, 4, 4).CulculateHeuristic(At(TerritoryPath.SearchLocation.Type.Tile, 1, 1)));
        Assert.Equal(4.5f, At(TerritoryPath.SearchLocation.Type.PointTop, 4, 4).CulculateHeuristic(At(TerritoryPath.SearchLocation.Type.Tile, 6, 6)));
    }

    private static TerritoryPath.SearchLocation At(TerritoryPath.SearchLocation.Type type, int u, int v) => new(type, new GridUV(u, v), null, null);
}
