/*
 * Opens a block of land for items; the two POST routes share Open and differ only in the pay
 * action, which either takes the items or may also buy them.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Opening locked blocks of land.</summary>
internal static class LandRequests
{
    public static void Map(Routes routes)
    {
        routes.Get("/api/lands", call => call.Home.Lands);
        routes.Post("/api/lands", call => Open(call, call.Take));
        routes.Post("/api/lands/create_by_crystal", call => Open(call, call.TakeOrBuy));
    }

    private static TappedLand Open(Call call, Action<int, int> pay)
    {
        var id = call.Form.Int("land_id");
        var setting = call.Master.Mst.untappedLandSetting;
        var land = Array.Find(call.Master.Mst.untappedLands, row => row.id == id);
        // Find yields a default row with id 0 when the table has no such land.
        if (land.id == 0 || call.Home.Lands.Find(id) is not null)
        {
            throw new Refusal($"land {id} is not there to be opened");
        }

        // An initial block needs no opened neighbour; any other needs at least one among adjoinId.
        if (call.Master.RankOf(call.Home.User).level < setting.requiredRankLevel ||
            !(land.initial || Array.Exists(land.adjoinId, next => call.Home.Lands.Find(next) is not null)))
        {
            throw new Refusal($"land {id} cannot be opened yet");
        }

        foreach (var item in setting.requiredItems)
        {
            // The block's coefficient scales each price: 2 of an item at coefficient 3 costs 6.
            pay(item.mstItemId, item.amount * land.itemAmountCoef);
        }

        call.GainRank(TownRules.PointsForOpening);
        call.Achieve(MstAchievementEnums.Categories.TapLand);
        return call.Home.Lands.Add(new TappedLand { landId = id });
    }
}
