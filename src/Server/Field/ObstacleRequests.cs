/*
 * Clears an obstacle for a tool or for crystals and hands out a random drop. Home.Obstacles lists
 * what has been cleared, not what still lies there, so an entry in it both answers the client and
 * blocks a second clearing. WeedRequests draws from the same drop table through DrawDrop.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Trees and stones that lie in the way from the beginning. Cleared once, they never come back.</summary>
internal static class ObstacleRequests
{
    public static void Map(Routes routes)
    {
        routes.Get("/api/obstacles", call => call.Home.Obstacles);
        routes.Delete("/api/obstacles/remove", call => Remove(call, withTool: true));
        routes.Delete("/api/obstacles/alchemize_remove", call => Remove(call, withTool: false));
    }

    private static RemovedObstacle Remove(Call call, bool withTool)
    {
        var id = call.Form.Int("mst_obstacle_id");
        var obstacle = Array.Find(call.Master.Mst.obstacles, row => row.id == id);
        // An id of 0 means that no row was found. Weeds share the table but are refused here,
        // because WeedRequests clears them.
        if (obstacle.id == 0 || obstacle.category == MstObstacleEnums.Categories.Weed || call.Home.Obstacles.Find(id) is not null)
        {
            throw new Refusal($"obstacle {id} is not there to be cleared");
        }

        if (withTool)
        {
            call.Take(obstacle.mstItemId, 1);
        }
        else
        {
            call.PayCrystals(call.Master.Config.price.obstacleRemoveCost);
        }

        var drop = DrawDrop(call);
        call.GiveDrop(drop.crystal, drop.money, drop.mstItemId);
        call.GainRank(TownRules.PointsForClearing);
        // The drop's id is kept with the obstacle, so the answer tells the client what was found.
        return call.Home.Obstacles.Add(new RemovedObstacle { mstObstacleId = id, mstObstacleDropId = drop.id });
    }

    /// <summary>Rows that stand in the table more than once are likelier.</summary>
    public static MstObstacleDrop DrawDrop(Call call)
    {
        var drops = call.Master.Mst.obstacleDrops;
        return drops[call.Dice.Next(drops.Length)];
    }
}
