/*
 * Checks the town's grid: how tile numbers become world positions and back, how rectangles are cut
 * off at its border, and which tiles a placed object takes. The tests work on the field through
 * Tiles, FarmRoot and Farm, and lay their own objects with Put. Where the state after removal
 * matters, they remove those objects themselves and look at the same tiles again.
 */
using System.Numerics;

namespace Marrowby.Tests;

public sealed class TerritoryTests : FieldTest
{
    /// <summary>
    /// A step in u moves a place by -64, -32 and a step in v by 64, -32. So tile -2, 90 lies at 29
    /// + 128 + 5760 = 5917 and 2761 + 64 - 2880 = -55; negative tiles count too.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 29, 2761)]
    [InlineData(1, 0, -35, 2729)]
    [InlineData(0, 1, 93, 2729)]
    [InlineData(-2, 90, 5917, -55)]
    public void TilesAndPlacesOfTheWorldAgree(int u, int v, float x, float y)
    {
        var uv = new GridUV(u, v);
        Assert.Equal(new Vector3(x, y, 0), Tiles.UVToWorld(uv));
        foreach (var point in new[] { Tiles.TileCenter(uv), Tiles.TileTop(uv), Tiles.TileBottom(uv), Tiles.TileLeft(uv), Tiles.TileRight(uv) })
        {
            Assert.Equal(uv, Tiles.WorldToUV(point));
        }

        var grid = Tiles.WorldToGridPosition(new Vector3(x + 17, y - 5, 3));
        var back = Tiles.GridPositionToWorld(grid.X, grid.Y);
        Assert.Equal((3f, x + 17, y - 5), (grid.Z, MathF.Round(back.X, 2), MathF.Round(back.Y, 2)));
    }

    [Fact]
    public void BordersBelongToTheEvenTile()
    {
        var origin = Tiles.TileOrigin;
        // The two points lie half a step and one and a half steps along u. Halves go to the even
        // number, 0.5 to 0 and 1.5 to 2, so tile 1 gets neither border.
        Assert.Equal(GridUV.zero, Tiles.WorldToUV(origin + new Vector3(-32, -16, 0)));
        Assert.Equal(new GridUV(2, 0), Tiles.WorldToUV(origin + new Vector3(-96, -48, 0)));
    }

    [Fact]
    public void ARectangleIsWalkedAsFarAsItLiesInTheGrid()
    {
        var seen = new List<string>();
        // Three tiles from -1 on are -1, 0 and 1, of which only 0 and 1 are visited, v running
        // faster than u.
        Tiles.ForEachTile(new GridUV(-1, -1), new GridUV(3, 3), uv => seen.Add($"{uv.u}{uv.v}"));
        Assert.Equal("00 01 10 11", string.Join(' ', seen));

        seen.Clear();
        // In steps of two, 4 is left out although it lies within the five: a pair from there would
        // reach past the end.
        Tiles.ForEachTile(GridUV.zero, new GridUV(5, 5), new GridUV(2, 2), uv => seen.Add($"{uv.u}{uv.v}"));
        Assert.Equal("00 02 20 22", string.Join(' ', seen));

        // The condition accepts every tile, so -1, -1 can only mean that the rectangle has no tile
        // in the grid.
        Assert.Equal(new GridUV(-1, -1), FarmRoot.Territory.SamplingUV(new GridUV(200, 0), new GridUV(9, 9), _ => true));
        var road = FarmRoot.Territory.SamplingUV(new GridUV(30, 40), new GridUV(5, 12), tile => tile.GetTileType(null) == TerritoryTileType.ROAD);
        Assert.Equal(TerritoryTileType.ROAD, Tiles[road]!.tileType);
    }

    /// <summary>Parades are held in one week of four. In the others the player may build wherever there is grass.</summary>
    [Fact]
    public void WhatComesWithParadesStandsOnTheRoad()
    {
        var parade = FarmRoot.FixedObjects.Parade;
        parade.Enable();
        foreach (var thing in (TileObject[])[parade.FootStool!, parade.RankingBoard!, parade.Gate!])
        {
            Assert.All(thing.GetUVList(), static tile => Assert.Equal(TerritoryTileType.ROAD, Tiles[tile]!.tileType));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatLiesOnOthersSharesTheirTiles(bool casterFirst)
    {
        var first = Put(20, 40, 2, 2, caster: casterFirst, receiver: !casterFirst);
        var tile = FarmRoot.Territory.GetAttribute(21, 41)!;
        Assert.False(tile.AlreadyPut(first));
        Assert.True(tile.AlreadyPut(null));
        var second = Put(21, 41, 1, 1, caster: !casterFirst, receiver: casterFirst);
        // The caster holds the tile, whichever of the two was put down first.
        Assert.Equal(casterFirst ? first : second, tile.TileObj);
        Assert.True(tile.AlreadyPut(Put(50, 50)));
        Assert.False(tile.IsMovable);

        Farm.Remove(first);
        Farm.Remove(second);
        Assert.True(tile.IsMovable);
        Assert.Null(first.GridAttribute);
    }

    [Fact]
    public void AnObjectAtTheEdgeCoversOnlyTilesOfTheGrid()
    {
        // The object would span 102 to 104 and 85 to 87. Its own corner must lie in the grid, or
        // it gets no GridAttribute, as the one at -5 shows.
        var edge = Put(102, 85, 3, 3);
        Assert.Equal(new GridUV(102, 85), edge.GridAttribute!.Point);
        var outside = Put(-5, 3);
        Assert.Null(outside.GridAttribute);
        Farm.Remove(outside);
        Farm.Remove(edge);
        Assert.Null(FarmRoot.Territory.GetAttribute(103, 86)!.TileObj);
    }
}
