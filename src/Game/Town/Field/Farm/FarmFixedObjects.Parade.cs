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

    /// <summary>Puts up what is missing.</summary>
    public void Enable()
    {
        FootStool ??= (ParadeFootStool)FarmRoot.FixedObjects.Put(footStoolPrefab, footStoolTile);
        RankingBoard ??= (ParadeFixture)FarmRoot.FixedObjects.Put(rankingBoardPrefab, rankingBoardTile);
        Gate ??= (ParadeGate)FarmRoot.FixedObjects.Put(gatePrefab, gateTile);
    }
}
