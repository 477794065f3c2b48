using System.Collections;
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// Weeds are pulled out and come back after a time, on any free plain tile.
public partial class ObstacleController
{
    private const string weedName = "Weed";

    /// <summary>Seconds before a weed shows, and between two looks for one that is due.</summary>
    private const float growPause = 0.5f;

    /// <summary>Counters round to seconds, so a weed may be due a moment after its counter has ended.</summary>
    private const int mostLooks = 10;

    [Authored("The top tile of the ground on which no weeds grow.")]
    private GridUV weedExclusionRangeStart;

    [Authored("How far it reaches from there; its last tiles belong to it.")]
    private GridUV weedExclusionRangeSize;

    private List<WeedModel> weedModels = [];
    private readonly List<MstObstacleDrop> weedDrops = [];
    private bool weedActive;
    private bool isPlanting;

    /// <summary>Weeds that are due wait until this is true.</summary>
    public bool Active
    {
        set => weedActive = value;
    }

    /// <summary>All of the player's weeds, grown or not.</summary>
    public List<WeedModel> Weeds => weedModels;

    /// <summary>What lay beneath weeds that were pulled out at once. The reward window empties the list.</summary>
    public List<MstObstacleDrop> WeedDrops => weedDrops;

    /// <summary>Pulls out all weeds of the ids that stand on the field.</summary>
    public Promise<Unit> BulkRemoveWeeds(List<int> disturbWeedIds) => WeedModel.BulkRemove(disturbWeedIds).Then(next =>
    {
        foreach (var id in disturbWeedIds)
        {
            if (FindWeed(id) is not { } weed || next.Find(model => model.Id == id) is not { } model)
            {
                continue;
            }

            weedDrops.Add(weed.WeedModel!.MstObstacleDrop);
            weed.RemoveWithoutEffect(model);
        }

        return UnitPromise.Resolved;
    });

    /// <summary>Shows a weed on a tile. One that has only just grown is told to the server.</summary>
    public void CreateWeed(WeedModel weed, int posU, int posV, bool sendServer)
    {
        var uv = new GridUV(posU, posV);
        if (FarmRoot.Territory.GetAttribute(uv)?.GetTileType(null) != TerritoryTileType.PLAIN)
        {
            Log.Warning("Territory Type Err");
        }

        var weedObject = Take<WeedObject>(weedName, uv);
        weedObject.Object.Name = NameOf(weed.Id);
        weedObject.Initialize(weed);
        FarmRoot.Instance.Put(weedObject);
        if (sendServer)
        {
            weed.SetPosition(posU, posV);
            WeedModel.Grow([weed]);
        }
    }

    /// <summary>Waits for the weed's time to grow.</summary>
    public void GrowthMonitor(WeedModel model)
    {
        var counter = new RemainingCounter { OnCompleted = OnGrowTimeComplet };
        counter.Initialize(GameTime.Now, GameTime.Parse(model.GrowAt));
        model.Counter = counter;
        RemainingTimeExecuter.StartTimer(counter);
    }

    public static void StopTimerCount(RemainingCounter counter) => RemainingTimeExecuter.StopTimer(counter);

    /// <summary>A weed that was pulled out makes room for itself as it grows again.</summary>
    public void RenewalWeedModels(WeedModel beforeModel, WeedModel afterModel)
    {
        weedModels.Remove(beforeModel);
        weedModels.Add(afterModel);
    }

    protected override void OnDestroyed()
    {
        foreach (var weed in weedModels)
        {
            StopTimerCount(weed.Counter);
        }
    }

    private static string NameOf(int weedId) => $"Weed(Clone){weedId:D3}";

    private static WeedObject? FindWeed(int id) => FarmRoot.ObstaclesRoot?.Find(NameOf(id))?.GetComponent<WeedObject>();

    private void WeedsInitialize()
    {
        foreach (var weed in weedModels)
        {
            if (weed is { U: { } u, V: { } v })
            {
                CreateWeed(weed, u, v, sendServer: false);
            }
            else
            {
                GrowthMonitor(weed);
            }
        }
    }

    private void OnGrowTimeComplet() => StartRoutine(WeedPositionSet());

    /// <summary>Plants one weed that is due. Several runs take turns, so each weed finds its own tile.</summary>
    private IEnumerator WeedPositionSet()
    {
        while (!weedActive || isPlanting)
        {
            yield return null;
        }

        isPlanting = true;
        WeedModel? weed = null;
        for (var look = 0; look < mostLooks && weed is null; look++)
        {
            yield return new WaitForSeconds(growPause);
            weed = weedModels.Find(static model => model.U is null && model.V is null && GameTime.Now >= GameTime.Parse(model.GrowAt));
        }

        // The player may have begun to carry things about meanwhile.
        while (!weedActive)
        {
            yield return null;
        }

        if (weed is not null)
        {
            Plant(weed);
        }

        isPlanting = false;
    }

    private void Plant(WeedModel weed)
    {
        var territory = FarmRoot.Territory;
        var uv = territory.SamplingUV(GridUV.zero, new GridUV(territory.Tiles.UCount, territory.Tiles.VCount), CheckAttributeType);
        if (uv.u < 0)
        {
            // It grows at the next visit, when there is room again.
            StopTimerCount(weed.Counter);
            Log.Warning("weed model Not UV Positon");
            return;
        }

        CreateWeed(weed, uv.u, uv.v, sendServer: true);
    }

    /// <summary>Weeds grow on free plain ground.</summary>
    private bool CheckAttributeType(TerritoryAttribute attr)
    {
        var (uv, start) = (attr.Point, weedExclusionRangeStart);
        var end = start + weedExclusionRangeSize;
        return attr.GetTileType(null) == TerritoryTileType.PLAIN
            && (uv.u < start.u || uv.u > end.u || uv.v < start.v || uv.v > end.v);
    }
}
