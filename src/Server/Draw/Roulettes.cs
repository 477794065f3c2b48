using Model;

namespace Marrowby.Server;

/// <summary>The wheels. Every field is as likely as it looks, and a sale can be used once a day.</summary>
internal static class Roulettes
{
    /// <summary>A client that stays open hears of this many coming midnights.</summary>
    private const int ResetsTold = 7;

    public static void Map(Routes routes) => routes.Post("/api/roulette/play", Play);

    /// <summary>Events in which decorations earn more, by what wheels call them.</summary>
    private static readonly Dictionary<string, string> fashionable = new() { ["Balloon"] = "balloon", ["Business"] = "business", ["Parade"] = "parade" };

    /// <summary>All wheels, as the operation data has them.</summary>
    public static IEnumerable<DrawPlan.Wheel> Of(Call call) => call.World.Content.Draws.Roulettes.Select(wheel => InFashion(call, wheel) with
    {
        // They were there before the first player, whose clock may be a little behind.
        StartAt = call.World.Began.AddDays(-1),
        Sale = wheel.Sale is null ? null : wheel.Sale with
        {
            LastResetedAt = call.Midnight(),
            ResetAts = [.. Enumerable.Range(1, ResetsTold).Select(day => call.Midnight().AddDays(day))],
        },
    });

    /// <summary>Forgets the sales that were used on earlier days.</summary>
    public static void RenewSales(Call call) => call.Home.User.Roulettes.RemoveAll(used => used.At < call.Midnight());

    /// <summary>A wheel with something that helps in an event of these days says so.</summary>
    private static DrawPlan.Wheel InFashion(Call call, DrawPlan.Wheel wheel)
    {
        foreach (var (kind, name) in fashionable.Where(pair => call.World.Events.Running(pair.Value, call.Now) is not null))
        {
            var trends = call.World.Content.Events.Record<Fashion>(name).KingTrends.FindAll(trend => wheel.RoulettePrizes.Exists(prize => prize.MstDecorationFacilityId == trend.MstFacilityId));
            if (trends.Count > 0)
            {
                return wheel with { KingTrendFlg = true, RelatedEvent = wheel.RelatedEvent with { EventType = kind, KingTrends = trends } };
            }
        }

        return wheel;
    }

    private static object Play(Call call)
    {
        var id = call.Form.Int("id");
        var wheel = call.World.Content.Draws.Roulettes.Find(wheel => wheel.Id == id) ?? throw Refusal.Conflict(call.World.Content.Texts["Server.Roulette.Ended"]);
        var (price, turns) = call.Form.OptionalInt("opr_roulette_sale_id") is { } saleId ? UseSale(call, wheel, saleId) : (wheel.Price, 1);
        var currency = wheel.RouletteType == "Ticket" ? Array.Find(call.Master.Mst.items, item => item.keyword == "roulette_ticket").id : MasterData.CrystalItem;
        call.Take(currency, price);

        var won = Enumerable.Range(0, turns).Select(_ => Luck.Pick(call.Dice, wheel.RoulettePrizes)).ToList();
        foreach (var prize in won)
        {
            if (prize.MstDecorationFacilityId is { } decoration)
            {
                Storage.Receive(call, decoration, 1);
            }
            else
            {
                call.GiveDrop(null, null, prize.MstItemId);
            }
        }

        call.Achieve(MstAchievementEnums.Categories.PlayRoulette, won.Count);
        return won.ConvertAll(prize => new { prize.WheelIndex });
    }

    private static (int Price, int Turns) UseSale(Call call, DrawPlan.Wheel wheel, int saleId)
    {
        RenewSales(call);
        var used = call.Home.User.Roulettes;
        if (wheel.Sale is not { } sale || sale.Id != saleId || used.Exists(use => use.OprRouletteId == wheel.Id))
        {
            // By this word the client knows that its prices are out of date.
            throw Refusal.Conflict("Refresh");
        }

        used.Add(new UsedSale(wheel.Id, call.Now));
        return call.Form.OptionalInt("is_multiple") == 1 ? (sale.MultiplePlayPrice, sale.MultiplePlayCount) : (sale.SinglePlayPrice, 1);
    }
}

/// <summary>What an event's record says about decorations.</summary>
internal sealed record Fashion(List<KingTrend> KingTrends);

/// <summary>A roulette was played at its lower price.</summary>
public sealed record UsedSale(int OprRouletteId, GameTime At);
