/*
 * Checks that the games of chance and the video reward of a town give each prize once and in the
 * right order. Every test opens a town of its own, plays through a client and names the status
 * with which a wrong step must be refused. The steps of a test build on each other, since an
 * earlier success is what makes the next call a refusal. Balances are read from a freshly loaded
 * household, not from the replies.
 */
namespace Marrowby.Tests;

public class FairTests
{
    /// <summary>
    /// The field is repeated once for each piece, so a load of two is sent as two pairs of this
    /// name.
    /// </summary>
    private const string Load = "mst_decoration_facility_ids[]";

    [Fact]
    public async Task TheDrumGivesNothingForNothingAndNothingTwice()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        await player.Refused(400, "POST", "/api/garapon_gachas");
        await player.Refused(400, "POST", "/api/garapon_recycles");

        // There is one bench in storage; a load that fails takes none of its pieces.
        await player.Refused(400, "POST", "/api/garapon_recycles", (Load, 254), (Load, 254));
        // The same piece is still there to be loaded, which shows that the refused load took
        // nothing.
        var load = await player.Post("/api/garapon_recycles", (Load, 254));
        await player.Patch("/api/garapon_recycles/receive");
        await player.Patch("/api/garapon_recycles/receive");
        await home.Load();
        // Equality with the points of one load holds only if the second receipt added none.
        Assert.Equal((int)load!["point"]!, (int)home.Snapshot["user"]!["garapon"]!["currentPoint"]!);
    }

    [Fact]
    public async Task OffersAreNotTakenTwiceOrOutOfTheirTime()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var crystal = (int)home.Status["crystal"]!;
        await player.Post("/api/roulette/play", ("id", 2), ("opr_roulette_sale_id", 1));
        Assert.Equal("Refresh", await player.Refused(409, "POST", "/api/roulette/play", ("id", 2), ("opr_roulette_sale_id", 1)));
        await player.Refused(400, "POST", "/api/roulette/play", ("id", 3));
        await player.Refused(409, "POST", "/api/lucky_bags/draw", ("evt_lucky_bag_id", 1));
        await player.Refused(409, "POST", "/api/slot_machine/play", ("evt_slot_machine_id", 1));

        var video = $"/api/video_rewards/{(await player.Post("/api/video_rewards"))!["id"]}";
        // Receiving before completion is refused, and the order of the next calls depends on that.
        await player.Refused(400, "PATCH", video + "/receive");
        await player.Patch(video + "/complete");
        await player.Patch(video + "/receive");
        // The gift is read from the second receipt, where a missing field counts as 0. The sum
        // below counts it once: from 100 crystals with a gift of 5, the balance must be 96.
        var gift = (int?)(await player.Patch(video + "/receive"))!["crystal"] ?? 0;
        await player.Refused(409, "POST", "/api/video_rewards");
        await home.Load();
        Assert.Equal(crystal - 9 + gift, (int)home.Status["crystal"]!);
    }

    [Fact]
    public async Task TheReelEmptiesWithoutGivingAPatternTwice()
    {
        await using var town = await Town.Open();
        using var first = await town.Player();
        town.Pass(TimeSpan.FromDays(4));
        using var player = await town.Player(first.Device);
        (string, object) round = ("evt_slot_machine_id", 1);
        await player.Refused(409, "POST", "/api/slot_machine/free_play", round);
        await player.Patch("/api/slot_machine/charge", round);
        await player.Refused(409, "PATCH", "/api/slot_machine/charge", round);
        var left = (await player.Get("/api/slot_machine"))!["remainPrizeIds"]!.Values<int>().ToList();
        for (var play = 0; play < 8; play++)
        {
            // Remove gives false for an id that is no longer in the list, so a repeated prize
            // fails here.
            Assert.True(left.Remove((int)(await player.Post("/api/slot_machine/play", round))!["evtSlotMachinePrizeId"]!));
        }

        // Removal keeps the order of the rest, so the order of the ids is compared too.
        Assert.Equal(left, (await player.Get("/api/slot_machine"))!["remainPrizeIds"]!.Values<int>());
    }
}
