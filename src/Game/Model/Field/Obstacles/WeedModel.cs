using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>A weed: grown on a tile, or waiting to grow again.</summary>
public sealed class WeedModel(Data.Weed data)
{
    public int Id => data.id;

    /// <summary>Its tile; none until it has grown.</summary>
    public int? U => data.posU;

    public int? V => data.posV;

    public string GrowAt => data.growAt;

    public MstObstacle MstObstacle { get; } = Game.Mst.Obstacles.FetchById(data.mstObstacleId);

    /// <summary>What lies beneath it.</summary>
    public MstObstacleDrop MstObstacleDrop { get; } = Game.Mst.ObstacleDrops.FetchById(data.mstObstacleDropId);

    /// <summary>The wait until it grows.</summary>
    public RemainingCounter Counter { get; set; } = new();

    public static Promise<List<WeedModel>> All() => WeedApi.Index().Select(ToModels);

    public static Promise<Unit> Grow(List<WeedModel> weeds) => WeedApi.Grow(weeds);

    /// <summary>Pulls out several at once.</summary>
    public static Promise<List<WeedModel>> BulkRemove(List<int> weedIds) => WeedApi.BulkRemove(weedIds).Select(ToModels);

    /// <summary>Pulls it out with a tool and gives it as it grows again.</summary>
    public Promise<WeedModel> Remove() => WeedApi.Remove(this).Select(static next => new WeedModel(next));

    /// <summary>Pulls out the weed for crystals instead of a tool. Resolves with the weed that grows next.</summary>
    public Promise<WeedModel> AlchemizeRemove() => WeedApi.AlchemizeRemove(this).Select(static next => new WeedModel(next));

    public void SetPosition(int u, int v) => (data.posU, data.posV) = (u, v);

    private static List<WeedModel> ToModels(List<Data.Weed> weeds) => weeds.ConvertAll(static weed => new WeedModel(weed));
}
