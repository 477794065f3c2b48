using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The ship that brings patterns of clothes: eight hours in port, one at sea, new patterns each time.</summary>
internal static class HarborRequests
{
    /// <summary>The days on which the ship also brings patterns that it never has otherwise.</summary>
    public const string Campaign = "costumePatternLineup";

    private const int PatternsAboard = 4;

    private static readonly TimeSpan Away = TimeSpan.FromHours(TownRules.HoursAtSea);
    private static readonly TimeSpan Cycle = TimeSpan.FromHours(TownRules.HoursInPort + TownRules.HoursAtSea);

    public static void Map(Routes routes)
    {
        routes.Get("/api/harbor", call => new
        {
            operationalAt = Harbor(call).OperationalAt,
            costumePatternLineups = Aboard(call).Patterns,
            costumePatternLineupsForEvt = Special(call),
            evtCostumePatternLineup = call.World.Events.Running(Campaign, call.Now) is { } round
                ? new { startAt = round.StartAt, endAt = round.EndAt, costumePatternIds = call.World.Content.Events.Record<PatternCampaign>(Campaign).CostumePatternIds }
                : null,
        });
        routes.Patch("/api/harbor/ship/force_leave", call => Sail(call, call.Now + Away));
        routes.Patch("/api/harbor/ship/force_enter", CallBack);
        routes.Post("/api/harbor/trade", call => Trade(call, call.Take));
        routes.Post("/api/harbor/trade_by_crystal", call => Trade(call, call.TakeOrBuy));
    }

    /// <summary>Whether the ship comes to the player's harbour: only a family with a tailor needs patterns.</summary>
    public static bool HasShip(Call call) => call.Home.Facilities.Any(facility => facility.Activated && call.Master.CategoryOf(facility) is FacilityCategory.Workshop);

    /// <summary>The patterns that the ship may bring the player now.</summary>
    public static int[] Coming(Call call)
    {
        var rank = call.Master.RankOf(call.Home.User).level;
        return [.. call.Master.Mst.costumes
            .Where(row => row.requiredRankLevel <= rank && Brings(call, row) && call.Home.Items.Of(row.costumePatternId) == 0)
            .Select(static row => row.costumePatternId).Except(PanelMissions.Promised(call))];
    }

    /// <summary>Whether the ship brings the costume's pattern on ordinary days. Campaigns, universities and far cities have their own.</summary>
    private static bool Brings(Call call, in MstCostume costume) => call.Master.Item(costume.costumePatternId).type == "Mst::CostumePattern";

    private static object CallBack(Call call)
    {
        var anchor = Harbor(call).OperationalAt!.Value;
        var next = anchor > call.Now ? anchor : CycleStart(call, anchor) + Cycle;
        call.PayForWait(next);
        return Sail(call, call.Now);
    }

    private static object Trade(Call call, Action<int, int> take)
    {
        // The player may look on after the ship's time, so only one that was sent away is surely at sea.
        if (!call.HasCome(Harbor(call).OperationalAt!.Value))
        {
            throw new Refusal("the ship is at sea");
        }

        var ship = Aboard(call);
        var isSpecial = call.Form.Has("mst_item_id");
        var pattern = isSpecial
            ? Special(call).Find(pattern => pattern.MstItemId == call.Form.Int("mst_item_id"))
            : ship.Patterns.Find(pattern => pattern.Id == call.Form.Int("costume_pattern_lineup_id"));
        if (pattern is null)
        {
            // A campaign has ended, or another ship has come, while the player looked on.
            throw Refusal.Conflict(call.World.Content.Texts["Server.PatternGone"]);
        }

        if (pattern.Soldout)
        {
            throw new Refusal($"pattern {pattern.MstItemId} has been sold");
        }

        foreach (var price in Array.Find(call.Master.Mst.itemRecipes, row => row.productType == "Mst::Item" && row.productId == pattern.MstItemId).ingredients)
        {
            take(price.mstItemId, price.amount);
        }

        call.Give(pattern.MstItemId, 1);
        pattern.Soldout = true;

        // With nothing left that the player lacks the ship leaves; the client lets it go without asking.
        return ship.Patterns.Concat(Special(call)).All(other => call.Home.Items.Of(other.MstItemId) > 0) ? Sail(call, call.Now + Away) : new { operationalAt = Harbor(call).OperationalAt };
    }

    /// <summary>What the campaign has for this player, each pattern once. Empty when there is none.</summary>
    private static List<HarborPattern> Special(Call call) => call.World.Events.Running(Campaign, call.Now) is null
        ? []
        : call.World.Content.Events.Record<PatternCampaign>(Campaign).Patterns
            .ConvertAll(item => new HarborPattern { Id = item, MstItemId = item, Soldout = call.Home.Items.Of(item) > 0 });

    private static object Sail(Call call, GameTime operationalAt) => new { operationalAt = Harbor(call).OperationalAt = operationalAt };

    /// <summary>
    /// What the ship of this cycle carries; drawn at the first request of the cycle. What wasn't there the last time goes first.
    /// </summary>
    private static HarborShip Aboard(Call call)
    {
        var start = CycleStart(call, Harbor(call).OperationalAt!.Value);
        if (call.Home.Books.Ship is { } ship && ship.ArrivedAt == start)
        {
            return ship;
        }

        var patterns = Coming(call);
        call.Dice.Shuffle(patterns);
        var known = call.Home.Books.Ship?.Patterns.ConvertAll(static pattern => pattern.MstItemId) ?? [];
        return call.Home.Books.Ship = new HarborShip
        {
            ArrivedAt = start,
            Patterns = [.. patterns.OrderBy(known.Contains).Take(PatternsAboard).Select(item => new HarborPattern { Id = call.Home.NewId("pattern"), MstItemId = item })],
        };
    }

    private static GameTime CycleStart(Call call, GameTime anchor) =>
        anchor >= call.Now ? anchor : anchor + (Cycle * Math.Floor((call.Now - anchor) / Cycle));

    private static Facility Harbor(Call call)
    {
        var harbor = call.Home.Facilities.First(facility => call.Master.CategoryOf(facility) == FacilityCategory.Harbor);
        return harbor.OperationalAt is not null ? harbor : throw new Refusal("no ship comes yet");
    }

    private sealed record PatternCampaign(string CostumePatternIds)
    {
        public List<int> Patterns { get; } = [.. CostumePatternIds.Split(',').Select(int.Parse)];
    }
}
