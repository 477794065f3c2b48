using Api;

namespace Model;

/// <summary>A tree or stone that was cleared for good.</summary>
public sealed class RemovedObstacle(Data.RemovedObstacle data)
{
    public int MstObstacleId => data.mstObstacleId;

    /// <summary>What lay beneath it.</summary>
    public int? MstObstacleDropId => data.mstObstacleDropId;

    public static Promise<List<RemovedObstacle>> All() => ObstacleApi.Removeds().Select(static all => all.ConvertAll(data => new RemovedObstacle(data)));

    /// <summary>Clears an obstacle with a tool that has been taken from the store already.</summary>
    public static Promise<RemovedObstacle> Remove(MstObstacle mst) => ObstacleApi.Remove(mst).Select(static data => new RemovedObstacle(data));

    /// <summary>Clears an obstacle for crystals.</summary>
    public static Promise<RemovedObstacle> AlchemizeRemove(MstObstacle mst) => ObstacleApi.AlchemizeRemove(mst).Select(static data => new RemovedObstacle(data));
}
