/*
 * Clears weeds for a tool or crystals and lets them grow again. The Weed objects stay in the
 * household for good: a null posU marks one as cleared, and Grow gives it a place again. Single
 * and bulk removal differ in how they charge, then both end in Clear, which pays out the drop and
 * prepares the next growth.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>
/// Weeds: a fixed set for each town. A cleared one grows again some hours later where the client finds room for it.
/// </summary>
internal static class WeedRequests
{
    private static readonly TimeSpan Rest = TimeSpan.FromHours(6);

    public static void Map(Routes routes)
    {
        routes.Get("/api/weeds", call => call.Home.Weeds);
        routes.Patch("/api/weeds/grow", Grow);
        routes.Delete("/api/weeds/{id:int}/remove", call => Remove(call, call.Home.Weeds.Get(call.Id()), withTool: true));
        routes.Delete("/api/weeds/{id:int}/alchemize_remove", call => Remove(call, call.Home.Weeds.Get(call.Id()), withTool: false));
        routes.Delete("/api/weeds/bulk_remove", RemoveForLayout);
    }

    private static object? Grow(Call call)
    {
        foreach (var grown in call.Form.Records("weeds"))
        {
            // The client chooses the place; the weed itself must already belong to the household.
            var weed = call.Home.Weeds.Get(grown.Int("id"));
            weed.posU = grown.Int("pos_u");
            weed.posV = grown.Int("pos_v");
        }

        return null;
    }

    private static Weed Remove(Call call, Weed weed, bool withTool)
    {
        if (withTool)
        {
            call.Take(Array.Find(call.Master.Mst.obstacles, row => row.id == weed.mstObstacleId).mstItemId, 1);
        }
        else
        {
            call.PayCrystals(call.Master.Config.price.obstacleRemoveCost);
        }

        call.GainRank(TownRules.PointsForClearing);
        return Clear(call, weed);
    }

    /// <summary>Weeds that a new layout covers go for crystals.</summary>
    private static List<Weed> RemoveForLayout(Call call)
    {
        // Distinct keeps a repeated id from being charged twice and from reaching Clear again,
        // which would refuse it as not grown.
        var weeds = call.Form.Ids("remove_weeds_id[]").Distinct().Select(id => call.Home.Weeds.Get((int)id)).ToList();
        // One payment covers them all: 3 weeds cost three times the price of one.
        call.PayCrystals(weeds.Count * call.Master.Config.price.obstacleRemoveCost);
        call.GainRank(weeds.Count * TownRules.PointsForClearing);
        return weeds.ConvertAll(weed => Clear(call, weed));
    }

    private static Weed Clear(Call call, Weed weed)
    {
        if (weed.posU is null)
        {
            throw new Refusal($"weed {weed.id} has not grown yet");
        }

        // This drop was drawn in advance, when the weed was last cleared or first set up.
        var drop = Array.Find(call.Master.Mst.obstacleDrops, row => row.id == weed.mstObstacleDropId);
        call.GiveDrop(drop.crystal, drop.money, drop.mstItemId);
        call.Achieve(MstAchievementEnums.Categories.RemoveWeed);
        weed.posU = weed.posV = null;
        // Cleared at 10:00, it is due again at 16:00.
        weed.growAt = Json.Text(call.Now + Rest);
        // Drawn only after the old drop has been given, since it replaces the id that was looked
        // up above.
        weed.mstObstacleDropId = ObstacleRequests.DrawDrop(call).id;
        return weed;
    }
}
