/*
 * Reads which obstacles the player has removed and asks the server to remove another. The two ways
 * to remove one differ only in their address.
 */
using Marrowby;
using Model;

namespace Api;

/// <summary>Trees and stones that the player clears away.</summary>
public sealed class ObstacleApi : ServerApi
{
    private const string path = "/api/obstacles";

    public static Promise<List<Data.RemovedObstacle>> Removeds() => Get<List<Data.RemovedObstacle>>(path);

    /// <summary>With a tool.</summary>
    public static Promise<Data.RemovedObstacle> Remove(MstObstacle mst) => Delete<Data.RemovedObstacle>(path + "/remove", FormOf(mst));

    /// <summary>For crystals.</summary>
    public static Promise<Data.RemovedObstacle> AlchemizeRemove(MstObstacle mst) => Delete<Data.RemovedObstacle>(path + "/alchemize_remove", FormOf(mst));

    /// <summary>
    /// The obstacle goes into the form by its id, unlike a weed, whose id is part of the path.
    /// </summary>
    private static HTTPForm FormOf(MstObstacle mst) => new() { { "mst_obstacle_id", mst.Id } };
}
