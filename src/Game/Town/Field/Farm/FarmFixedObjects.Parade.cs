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
    /// <summary>Where gate and board may stand, in tiles from their usual places: best before the stage, else further back.</summary>
    private static readonly int[] steps = [0, 1, 2, 3, -1, -2, -3, -4, -5];

    /// <summary>The tiles that the gate covers, and the board.</summary>
    private static readonly GridUV size = new(1, 3);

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

    /// <summary>Puts up what is missing.</summary>
    public void Enable()
    {
        FootStool ??= (ParadeFootStool)FarmRoot.FixedObjects.Put(footStoolPrefab, footStoolTile);
        RankingBoard ??= (ParadeFixture)FarmRoot.FixedObjects.Put(rankingBoardPrefab, FindRoom(rankingBoardTile));
        Gate ??= (ParadeGate)FarmRoot.FixedObjects.Put(gatePrefab, FindRoom(gateTile));
    }

    /// <summary>
    /// The player may have built on the usual place, and could reach nothing there until the event is over. Then a free one along the road
    /// is taken; without any it is the usual one all the same.
    /// </summary>
    private static GridUV FindRoom(GridUV usual) => steps.Select(step => new GridUV(usual.u + step, usual.v))
        .Where(static place => FarmRoot.Territory.GetAttributes(place, size).TrueForAll(static tile => tile.TileObj is null or UntappedLandBlock or WeedObject))
        .FirstOrDefault(usual);
}
