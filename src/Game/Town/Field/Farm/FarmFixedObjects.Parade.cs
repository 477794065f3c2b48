using Marrowby.Engine;

namespace Marrowby;

public partial class FarmFixedObjects
{
    [Authored("What stands in town while parades are held.")]
    private ParadeGroup parade = null!;

    public ParadeGroup Parade => parade;
}

/// <summary>The stage, the gate and the board of the parades.</summary>
public class ParadeGroup : Component
{
    [Authored]
    private Prefab footStoolPrefab = null!;

    [Authored]
    private GridUV footStoolTile;

    [Authored]
    private Prefab rankingBoardPrefab = null!;

    [Authored]
    private GridUV rankingBoardTile;

    [Authored]
    private Prefab gatePrefab = null!;

    [Authored]
    private GridUV gateTile;

    public ParadeFootStool? FootStool { get => field.Alive(); private set; }

    public ParadeFixture? RankingBoard { get => field.Alive(); private set; }

    public ParadeGate? Gate { get => field.Alive(); private set; }

    /// <summary>
    /// Makes the ground on which they stand a part of the road, so that neither houses nor weeds are in their way when parades are held
    /// again.
    /// </summary>
    public void KeepGround()
    {
        KeepGround(footStoolPrefab, footStoolTile);
        KeepGround(rankingBoardPrefab, rankingBoardTile);
        KeepGround(gatePrefab, gateTile);
    }

    /// <summary>Puts up what is missing.</summary>
    public void Enable()
    {
        FootStool ??= (ParadeFootStool)FarmRoot.FixedObjects.Put(footStoolPrefab, footStoolTile);
        RankingBoard ??= (ParadeFixture)FarmRoot.FixedObjects.Put(rankingBoardPrefab, rankingBoardTile);
        Gate ??= (ParadeGate)FarmRoot.FixedObjects.Put(gatePrefab, gateTile);
    }

    private static void KeepGround(Prefab template, GridUV first)
    {
        var tiles = FarmRoot.Territory.Tiles;
        foreach (var tile in FarmRoot.Territory.GetAttributes(first, template.gameObject!.GetComponent<TileObject>()!.GetGridSize()))
        {
            tiles[tile.Point]!.tileType = TerritoryTileType.ROAD;
        }
    }
}
