/*
 * Tests the kiosk, where households put out baskets for others to buy. The first test follows one
 * basket from offer to sale, restart, collection and block between two players; the others deal
 * with neighbours run by the server, as buyers and as sellers. Offer builds the form for both
 * putting out and buying, because a buyer repeats the terms that he has seen. Sales are checked
 * through the purchase history, which begins with one entry.
 */
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

public class KioskTests
{
    private const int Wheat = 101;

    [Fact]
    public async Task OnePlayerBuysWhatAnotherHasPutOutUntilHeIsBlocked()
    {
        await using var town = await Town.Open();
        using var seller = await town.Player();
        using var buyer = await town.Player();
        // The three refused offers differ from the accepted one below in the basket or the price
        // alone, so that is what refuses them.
        await seller.Refused(400, "POST", "/api/kiosks", Offer(basket: 1, price: 8));
        await seller.Refused(400, "POST", "/api/kiosks", Offer(basket: 5, price: 8));
        await seller.Refused(400, "POST", "/api/kiosks", Offer(basket: 3, price: 9));
        var path = $"/api/kiosks/{(await seller.Post("/api/kiosks", Offer(basket: 3, price: 8)))!["id"]}";
        await seller.Refused(400, "PATCH", path + "/collect");

        // Switching is a toggle: after one switch the buyer is refused, after the second the
        // basket is on sale to him again.
        await seller.Patch(path + "/switch_sell_type");
        await buyer.Refused(409, "PATCH", path + "/purchase", Offer(3, 8));
        await seller.Patch(path + "/switch_sell_type");
        // The terms must match the offer, and a price of 2 for a basket that costs 8 is refused.
        await buyer.Refused(409, "PATCH", path + "/purchase", Offer(3, 2));
        await buyer.Patch(path + "/purchase", Offer(3, 8));
        await buyer.Refused(409, "PATCH", path + "/purchase", Offer(3, 8));
        // Once sold, the basket can't be withdrawn, and its money is for the seller to collect,
        // not the buyer.
        await seller.Refused(409, "DELETE", path);
        await buyer.Refused(400, "PATCH", path + "/collect");

        await town.Restart();
        // After a restart the players come back by their devices, and the sale must have been
        // kept.
        using var back = await town.Player(seller.Device);
        using var again = await town.Player(buyer.Device);

        // The latest sale comes first; the household began with one.
        var sales = (await back.Get("/api/kiosks/purchase_history"))!;
        Assert.Equal(2, sales.Count());
        var sale = sales.First();
        Assert.Equal((Wheat, 2, 8), ((int)sale["mstProductId"]!, (int)sale["amount"]!, (int)sale["price"]!));
        await back.Patch(path + "/collect");
        await back.Patch("/api/kiosks/block", ("user_id", sale["purchaseUserId"]!));
        await back.Post("/api/kiosks", Offer(3, 8));
        await again.Refused(409, "PATCH", path + "/purchase", Offer(3, 8));
    }

    [Fact]
    public async Task NeighboursComeForCheapBasketsAndFillTheirOwnAnew()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();

        // Three cheap baskets in four go to a neighbour, so one of so many does.
        for (var i = 0; i < 16 && (await player.Get("/api/kiosks/purchase_history"))!.Count() == 1; i++)
        {
            // Offer always puts in an amount of 2, which is replaced by 1 here.
            var basket = await player.Post("/api/kiosks", [.. Offer(3, 1).Select(field => field.Name == "amount" ? (field.Name, 1) : field)]);
            town.Pass(TimeSpan.FromHours(7));
            // The basket must be sold in every round, whoever takes it. Only a sale to a neighbour
            // ends the loop, because the history then grows beyond its first entry.
            Assert.True((bool)(await player.Get("/api/polling"))!["soldoutKioskProductExist"]!);
            // Collecting empties basket 3 for the next round.
            await player.Patch($"/api/kiosks/{basket!["id"]}/collect");
        }

        Assert.InRange((int)(await player.Get("/api/kiosks/purchase_history"))!.First()["purchaseUserId"]!, 1001, 1200);

        // Cheapest asks the server anew at each call. The basket just bought stays in the list,
        // marked as purchased, until the neighbour fills it again within three hours.
        var offer = await Cheapest();
        await player.Patch($"/api/kiosks/{offer["id"]}/purchase", ("mst_item_id", offer["mstItemId"]!), ("mst_costume_id", 0), ("mst_costume_color_id", 0), ("amount", offer["amount"]!), ("price", offer["price"]!));
        Assert.True((bool)(await Cheapest())["purchased"]!);
        town.Pass(TimeSpan.FromHours(3));
        Assert.False((bool)(await Cheapest())["purchased"]!);

        async Task<JToken> Cheapest() => (await player.Get("/api/kiosks", ("user_id", 1003)))!.Where(basket => !(bool)basket["friendOnly"]!).MinBy(basket => (int)basket["price"]!)!;
    }

    [Fact]
    public async Task ANewcomerFindsSomethingToBuyAtTheStallsOfGreatTowns()
    {
        await using var town = await Town.Open();
        using var first = await town.Player();
        await town.Promote(1, 1);
        // The player signs in again after the promotion, so that the requests are made as the
        // promoted household.
        using var player = await town.Player(first.Device);
        for (var neighbour = 1001; neighbour <= 1010; neighbour++)
        {
            var baskets = (await player.Get("/api/kiosks", ("user_id", neighbour)))!;
            // One basket of level 1 or lower is enough, but each of the ten stalls must have it.
            Assert.Contains(baskets, static basket => BuiltContent.Master.LevelOf((int)basket["mstItemId"]!) <= 1);
        }
    }

    /// <summary>
    /// The names of the tuple's parts are used by the test that changes the amount.
    /// </summary>
    private static (string Name, object Value)[] Offer(int basket, int price) =>
        [("basket_number", basket), ("mst_item_id", Wheat), ("mst_costume_id", 0), ("mst_costume_color_id", 0), ("amount", 2), ("price", price), ("friend_only", 0)];
}
