/*
 * Trades stored decorations for points in Recycle and points for prizes in Draw. Each leaves its
 * result in a single slot of the user's Garapon with a received flag, and HandOverPoints or
 * HandOverPrize credits that slot once and sets the flag. As there is only one slot of each kind,
 * a new draw or recycling first hands over what still waits in it. Both pass the rank check in
 * Open; the two receive routes do not.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>
/// The drum: decorations become points, points become prizes. Both wait on the field until the player fetches them.
/// </summary>
internal static class GaraponRequests
{
    private const int MostRecycled = 5;

    public static void Map(Routes routes)
    {
        routes.Get("/api/opr/garapon/prizes", call => Plan(call).prizes);
        routes.Get("/api/opr/garapon/sister_words", call => Plan(call).sisterWords);
        routes.Post("/api/garapon_gachas", Draw);
        routes.Patch("/api/garapon_gachas/receive", call => HandOverPrize(call));
        routes.Post("/api/garapon_recycles", Recycle);
        routes.Patch("/api/garapon_recycles/receive", call => HandOverPoints(call));
    }

    private static OprGarapon Plan(Call call) => call.World.Content.Draws.Garapon;

    private static Garapon Open(Call call) => call.Master.RankOf(call.Home.User).level >= call.Master.Config.garaponRequiredRank
        ? call.Home.User.Garapon
        : throw new Refusal("the drum has not come to this town yet");

    private static GaraponGachaResult Draw(Call call)
    {
        var (garapon, price) = (Open(call), Plan(call).setting.requiredGaraponPoint);
        if (garapon.currentPoint < price)
        {
            throw new Refusal($"{garapon.currentPoint} points are too few for the drum");
        }

        // A player who draws again has seen the last prize; only the request that fetches it was lost.
        HandOverPrize(call);
        // The rarity's number is the index into the weights, and each prize is weighed by itself:
        // two prizes of one rarity together come up twice as often as a single one.
        var prize = Luck.Pick(call.Dice, Plan(call).prizes, static prize => DrumRules.RarityWeights[(int)prize.rarity]);
        garapon.currentPoint -= price;
        garapon.playCount++;
        garapon.garaponGacha = new GaraponGacha { oprGaraponPrizeId = prize.id };
        return new GaraponGachaResult { oprGaraponPrizeId = prize.id };
    }

    /// <summary>
    /// Does nothing for a prize already received. One whose id the plan does not list gives
    /// nothing, but is marked as received all the same.
    /// </summary>
    private static object? HandOverPrize(Call call)
    {
        var drawn = call.Home.User.Garapon.garaponGacha;
        if (!drawn.received && Plan(call).prizes.Find(prize => prize.id == drawn.oprGaraponPrizeId) is { } prize)
        {
            call.Earn(prize.money);
            if (prize.mstItemId > 0)
            {
                call.Give(prize.mstItemId, prize.itemAmount);
            }

            Storage.Receive(call, prize.mstDecorationFacilityId, prize.decorationFacilityAmount);
            call.Achieve(MstAchievementEnums.Categories.GaraponGacha);
        }

        drawn.received = true;
        return null;
    }

    private static GaraponRecycleResult Recycle(Call call)
    {
        var garapon = Open(call);
        var kinds = call.Form.Ids("mst_decoration_facility_ids[]");
        if (kinds.Count is 0 or > MostRecycled)
        {
            throw new Refusal($"the truck does not take {kinds.Count} things");
        }

        // Must come before the slot is overwritten below, or the points of the last load would be
        // lost.
        HandOverPoints(call);
        // The sum also removes the pieces, one for each id sent, so an id sent twice needs two
        // such pieces in storage.
        var worth = kinds.Sum(kind => TakeFromStorage(call, kind));
        var grade = Luck.Pick(call.Dice, Enum.GetValues<GaraponRecycleResultType>(), static grade => DrumRules.GradeChances[(int)grade]);
        // The grade's number plus one multiplies the worth: pieces worth 30 give 30 points at
        // grade 0 and 60 at grade 1.
        var load = garapon.garaponRecycle = new GaraponRecycle { point = worth * ((int)grade + 1), count = kinds.Count, result = grade };
        return new GaraponRecycleResult { point = load.point, resultType = grade, count = load.count };
    }

    /// <summary>Gives what the piece is worth.</summary>
    private static int TakeFromStorage(Call call, long kind)
    {
        // A kind without a row counts as worth 0 and is refused just like a piece that is not
        // there.
        var worth = Array.Find(call.Master.Mst.garaponPoints, row => row.mstDecorationFacilityId == kind)?.point ?? 0;
        var piece = call.Home.Facilities.FirstOrDefault(facility => !facility.IsPlaced && facility.MstFacilityId == kind);
        if (worth < 1 || piece is null)
        {
            throw new Refusal($"no decoration {kind} to recycle lies in storage");
        }

        call.Home.Facilities.Remove(piece);
        return worth;
    }

    private static object? HandOverPoints(Call call)
    {
        var garapon = call.Home.User.Garapon;
        if (!garapon.garaponRecycle.received)
        {
            // Points above the limit are lost: with 90 points, a load of 30 and a limit of 100,
            // the player ends at 100.
            garapon.currentPoint = Math.Min(garapon.currentPoint + garapon.garaponRecycle.point, Plan(call).setting.limitGaraponPoint);
            garapon.garaponRecycle.received = true;
            // Counts the pieces recycled, not the points they brought.
            call.Achieve(MstAchievementEnums.Categories.GaraponRecycle, garapon.garaponRecycle.count);
        }

        return null;
    }
}
