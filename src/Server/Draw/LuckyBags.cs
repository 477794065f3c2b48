/*
 * Sells bags of random costumes while their event runs. The event's record gives each bag's price
 * and number of costumes, the draw plan the costumes it may hold, and the two are joined by bag
 * id. Lineup and draw both go through OnSale and Weight.
 */
using System.Globalization;
using Data;

namespace Marrowby.Server;

/// <summary>Bags of clothes. The dearer a costume, the rarer it is in them; the chances that are shown are those that are used.</summary>
internal static class LuckyBags
{
    private const string Event = "luckyBagSale";

    public static void Map(Routes routes)
    {
        routes.Get("/api/lucky_bags/lineups", call =>
        {
            var costumes = CostumesOf(call, OnSale(call));
            var all = costumes.Sum(Weight);
            return costumes.OrderBy(Weight).Select(costume => new LuckyBagLineup
            {
                mstCostumeId = costume.id,
                percentage = (100 * Weight(costume) / all).ToString("0.00", CultureInfo.InvariantCulture),
            }).ToList();
        });
        routes.Post("/api/lucky_bags/draw", Draw);
    }

    /// <summary>
    /// With costumes of 100 and 300 crystals the weights are 1/100 and 1/300, shown as 75.00 and
    /// 25.00 percent. The lower bound of 1 keeps a price of 0 from dividing by zero.
    /// </summary>
    private static double Weight(MstCostume costume) => 1.0 / Math.Max(costume.crystal, 1);

    private static Sale Plan(Call call) => call.World.Content.Events.Record<Sale>(Event);

    private static Bag OnSale(Call call) => call.World.Events.Running(Event, call.Now) is null
        ? throw Refusal.Conflict(call.World.Content.Texts["Server.LuckyBag.Ended"])
        : Plan(call).LuckyBags.Find(bag => bag.Id == call.Form.Int("evt_lucky_bag_id")) ?? throw new Refusal("no such bag");

    /// <summary>
    /// Each bag on sale needs a pool of the same id in the draw plan, as First throws without one.
    /// </summary>
    private static MstCostume[] CostumesOf(Call call, Bag bag) =>
        Array.ConvertAll(call.World.Content.Draws.LuckyBags.First(pool => pool.Id == bag.Id).Costumes, call.Master.Costume);

    private static List<LuckyBagResult> Draw(Call call)
    {
        var bag = OnSale(call);
        if (call.Master.RankOf(call.Home.User).level < Plan(call).RequiredRank)
        {
            throw new Refusal("the rank is too low for lucky bags");
        }

        call.PayCrystals(bag.Crystal);
        var (costumes, drawn) = (CostumesOf(call, bag), new List<LuckyBagResult>());
        while (drawn.Count < bag.Amount)
        {
            // Nothing is taken out of the pool between picks, so one bag can hold the same costume
            // twice.
            var costume = Luck.Pick(call.Dice, costumes, Weight);
            // Unlike costumes, colours are all equally likely.
            var colour = Luck.Pick(call.Dice, costume.colors);
            call.Home.Wardrobe.Add(costume.id, colour, 1);
            drawn.Add(new LuckyBagResult { mstCostumeId = costume.id, mstCostumeColorId = colour });
        }

        return drawn;
    }

    private sealed record Sale(int RequiredRank, List<Bag> LuckyBags);

    private sealed record Bag(int Id, int Amount, int Crystal);
}
