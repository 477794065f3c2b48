/*
 * Plays town life through the server's own API and checks the answers, mostly against the built
 * master data. Each test opens a Town of its own, signs in a Client and winds the clock with Pass,
 * so hours or weeks of game time cost no waiting. Home holds the last snapshot of the household:
 * its values stay as they were until Load fetches new ones, and many checks read a value before
 * Load and compare it afterwards. Promote and Change restart the server, so a test that uses them
 * signs in again on the same device before it goes on.
 */
using Marrowby.Server;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>What goes on in town beside the field work: building, moving, learning, shopping, dressing, growing old.</summary>
public class TownLifeTests
{
    /// <summary>
    /// Starts from the new household, which needs an avatar and the end of the tutorial before it
    /// can build. The site then goes through purchase, builder, waiting and activation, and a step
    /// that comes too early or twice is refused with 400.
    /// </summary>
    [Fact]
    public async Task ABuildingGoesUp()
    {
        await using var town = await Town.Open(FirstHousehold.New);
        using var player = await town.Player();
        await player.Post("/api/tutorials/head_avatar_candidates", ("gender", "male"));
        await player.Post("/api/tutorials/create_avatars", ("head_avatar_num", 0), ("user_name", "Miller"));
        await player.Post("/api/debug/skip_tutorial");
        var home = await Home.Of(town, player);
        var work = BuiltContent.Master.Mst.facilityConstructions.Single(row => BuiltContent.Master.Facility(row.mstFacilityId).category.ToString() == "Bakery");
        var site = (await player.Post("/api/facilities", ("mst_facility_id", work.mstFacilityId), ("u", 35), ("v", 50), ("direction", 0), ("pay_with", "money")))!;
        var builder = home.Idle();
        await player.Post($"/api/facilities/{site["id"]}/builders", ("avatar_ids[]", builder));
        // The builder is already at work on this site, so the same request fails the second time.
        // Activation fails too, as the work has not ended.
        await player.Refused(400, "POST", $"/api/facilities/{site["id"]}/builders", ("avatar_ids[]", builder));
        await player.Refused(400, "PATCH", $"/api/facilities/{site["id"]}/activate");

        await home.Load();
        var record = home.Snapshot["facilities"]!.Single(facility => (int)facility["id"]! == (int)site["id"]!)["builders"]![0]!;
        // Duration is work load over velocity, rounded up to whole seconds: a load of 100 at a
        // velocity of 0.3 gives 333.3, so 334. One second of difference is tolerated.
        Assert.Equal(Math.Ceiling(work.workLoad / (double)record["velocity"]!), ((DateTimeOffset)record["endAt"]! - (DateTimeOffset)record["startAt"]!).TotalSeconds, 1.0);
        // Winds the clock to the very moment of endAt, not past it, so work must count as finished
        // at that instant.
        town.Pass((DateTimeOffset)record["endAt"]! - town.Time.GetUtcNow());
        await home.Load();
        Assert.Equal(0, (int)home.Avatar(builder)["work"]!["count"]!);
        // Read after the building time and before activation, so that the difference below is what
        // activation alone brings.
        var points = (int)home.Status["rankPoint"]!;
        await player.Patch($"/api/facilities/{site["id"]}/activate");
        await home.Load();

        // Half as much again: the player is still a beginner.
        Assert.Equal(points + 15, (int)home.Status["rankPoint"]!);
    }

    /// <summary>The client may tell of the return only after it has given the explorer other work.</summary>
    [Fact]
    public async Task AnExplorerWhoIsBackHasNothingElseInHand()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        // Half a day passes before Home.Finish, so that an idle avatar can be picked for the mine.
        town.Pass(TimeSpan.FromHours(12));
        var home = await Home.Of(town, player);
        await home.Finish();
        var explorer = home.Idle();
        await player.Post($"/api/facilities/{home.Id("Mine")}/explorers", ("explorers[][avatar_id]", explorer));
        town.Pass(TimeSpan.FromHours(1));
        // Takes one field with nothing in its slots, since a field in use could not show whether
        // the explorer is free to sow.
        await home.Start("corn", "Field", explorer, home.All("Field").Where(static field => !field["slots"]!.Any()).Take(1).Select(static field => (int)field["id"]!));
        await home.Load();
        // The one job is the corn. A count of 2 would mean that the trip to the mine still weighed
        // on the explorer after its hour was over, although nobody has reported the return.
        Assert.Equal(1, (int)home.Avatar(explorer)["work"]!["count"]!);
    }

    /// <summary>
    /// Follows three pieces of one ornament through purchase, storage and placing, and checks the
    /// two times that the store keeps for a kind: createdAt moves when a piece comes in, updatedAt
    /// also when one goes out.
    /// </summary>
    [Fact]
    public async Task OrnamentsAreBoughtStoredAndPlacedAgain()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        // Picks an ornament that a player of level 1 can buy for money, with a price above zero,
        // so that the payment shows in the balance.
        var shop = BuiltContent.Master.Mst.shops.First(row => row.category.ToString() == "Decoration" && row.configs[0].requiredLevel == 1 && row.configs[0].money > 0);
        // The price step depends on how many of the kind the town has already, so they are counted
        // before the purchase.
        var owned = home.Snapshot["facilities"]!.Count(facility => (int)facility["mstFacilityId"]! == shop.purchasableId);
        var price = ShopRules.PriceStep(shop.configs, owned)!.Value.money!.Value;
        (string, object)[] places = [.. Enumerable.Range(0, 3).SelectMany(i => new (string, object)[] { ($"u_v_array[{i}][u]", 60 + i), ($"u_v_array[{i}][v]", 40), ($"u_v_array[{i}][direction]", 1) })];
        var bought = await player.Post("/api/facilities/bulk_buy_and_set", [("mst_facility_id", shop.purchasableId), ("pay_with", "money"), .. places]);
        // The answer lists the pieces in the order of the request. The test relies on that below,
        // where bought[1] is the piece at u = 61.
        Assert.Equal([60, 61, 62], bought!.Select(facility => (int)facility["u"]!));

        // Still the balance from before the purchase, because the snapshot has not been loaded
        // again.
        var money = (int)home.Status["money"]!;
        await home.Load();
        Assert.Equal(money - (3 * price), (int)home.Status["money"]!);
        await player.Patch($"/api/facilities/{bought![1]!["id"]}/unset");
        await home.Load();
        Assert.Equal(1, (int)home.Snapshot["storedFacilities"]!.Single(stored => (int)stored["mstFacilityId"]! == shop.purchasableId)["amount"]!);
        town.Pass(TimeSpan.FromHours(1));
        var placed = await player.Patch("/api/facilities/set", ("mst_facility_id", shop.purchasableId), ("u", 70), ("v", 41), ("direction", 0));
        // Placing from the store brings back the stored piece under its old id instead of making a
        // new one.
        Assert.Equal((int)bought[1]!["id"]!, (int)placed!["id"]!);
        // The only stored piece has just been placed, so there is none left to set.
        await player.Refused(400, "PATCH", "/api/facilities/set", ("mst_facility_id", shop.purchasableId), ("u", 70), ("v", 41), ("direction", 0));

        // The store shows a kind among the newest as soon as another piece of it comes in.
        var first = await StoredAt(bought[0]!);
        town.Pass(TimeSpan.FromHours(1));
        // Both pieces are now in the store, and createdAt has moved on by the hour between them:
        // it tells when the latest piece came in, not the first.
        Assert.Equal(TimeSpan.FromHours(1), await StoredAt(bought[2]!) - first);

        // One that is taken out makes its kind the one used last, but no newer.
        town.Pass(TimeSpan.FromHours(1));
        // Two pieces are stored and one is taken out, so the entry of the kind remains and can
        // still be read.
        await player.Patch("/api/facilities/set", ("mst_facility_id", shop.purchasableId), ("u", 60), ("v", 40), ("direction", 0));
        await home.Load();
        var kind = Kind();
        // If the first piece was stored at hour 0, the other came in at hour 1 and this one went
        // out at hour 2. So createdAt stays at 1 and updatedAt is 2.
        Assert.Equal(TimeSpan.FromHours(1), (DateTimeOffset)kind["updatedAt"]! - (DateTimeOffset)kind["createdAt"]!);

        // Reads whatever snapshot Home holds at the time of the call, so Load must come first.
        // Single fails when the kind is not in the store or is listed twice.
        JToken Kind() => home.Snapshot["storedFacilities"]!.Single(stored => (int)stored["mstFacilityId"]! == shop.purchasableId);

        // Puts a piece into storage and returns the createdAt that its kind shows afterwards.
        async Task<DateTimeOffset> StoredAt(JToken piece)
        {
            await player.Patch($"/api/facilities/{piece["id"]}/unset");
            await home.Load();
            return (DateTimeOffset)Kind()["createdAt"]!;
        }
    }

    /// <summary>
    /// Saves the town as it stands as layout 1 and a changed copy as layout 2, then activates one
    /// after the other. Going back to layout 1 must restore each position.
    /// </summary>
    [Fact]
    public async Task LayoutsAreSwapped()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        Assert.Empty((await player.Get("/api/layouts"))!);
        var first = await player.Get("/api/layouts/detail", ("layout_number", 1));
        await Save(player, 1, first!["positions"]!);
        await player.Post("/api/items/vend", ("mst_item_id", Home.Item("wheat")), ("amount", 1));
        await player.Post("/api/layouts/expand", ("layout_number", 2));

        // The second layout has the house elsewhere and the ornaments in storage.
        var home = await Home.Of(town, player);
        var house = home.Id("House");
        // Cloned, so that moving the house below leaves the positions in first untouched. They are
        // compared with the restored town at the end.
        var moved = new JArray(first["positions"]!.Where(position => BuiltContent.Master.Facility((int)position["mstId"]!).category.ToString() != "Decoration").Select(position => position.DeepClone()));
        moved.Single(position => (int)position["fId"]! == house)["u"] = 80;
        await Save(player, 2, moved);
        await home.Load();
        // Saving a layout only records it. The house does not move until the layout is activated.
        Assert.NotEqual(80, (int)home.The("House")["u"]!);

        await player.Patch("/api/layouts/activate", ("layout_number", 2));
        await home.Load();
        Assert.Equal(80, (int)home.The("House")["u"]!);
        // Ornaments that the activated layout does not mention leave the town.
        Assert.Empty(home.All("Decoration"));
        await player.Patch("/api/layouts/activate", ("layout_number", 1));
        var back = await player.Get("/api/layouts/detail", ("layout_number", 1));
        // Compares by content after sorting by fId, so the order in which the server lists the
        // positions does not matter.
        Assert.True(JToken.DeepEquals(Sorted(first["positions"]!), Sorted(back!["positions"]!)));
        Assert.Equal([true, false], (await player.Get("/api/layouts"))!.Select(layout => (bool)layout["active"]!));
    }

    /// <summary>
    /// A pupil takes a course while a child plays in the nursery with a tutor. The course pays out
    /// by itself once its time is over, but what the tutor taught reaches the child only when its
    /// report is received.
    /// </summary>
    [Fact]
    public async Task CoursesAndChildrenTakeTheirTime()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromHours(12));
        var home = await Home.Of(town, player);
        await home.Finish();
        var pupil = home.Idle();
        // The pupil must have no points yet in the skill of the course, so that the total at the
        // end equals the gain. The name of the field is built from the skill type in lower case
        // with "Point" added.
        var course = BuiltContent.Master.Mst.skillCurriculums.First(row => row.skillLevel == 0 && (int)home.Avatar(pupil)["skill"]![row.skillType.ToString().ToLowerInvariant() + "Point"]! == 0);
        await player.Post("/api/school/attend", ("avatar_id", pupil), ("mst_skill_curriculum_id", course.id));
        await player.Refused(400, "DELETE", "/api/school/graduate", ("avatar_id", pupil));

        // This token belongs to the first snapshot and goes on showing the child as it was before
        // the praise, which the comparison below needs.
        var child = home.Snapshot["avatars"]!.First(avatar => home.Age(avatar) < 12);
        var stay = await player.Patch("/api/nursery/play", ("avatar_id", child["id"]!));
        await player.Post("/api/tutor", ("hour", 2), ("category", 1));
        await player.Post(
            "/api/nursery/praise",
            ("target_user_id", home.Snapshot["user"]!["id"]!), ($"results[{child["id"]}][intelligence]", 1), ($"results[{child["id"]}][vitality]", 0),
            ($"results[{child["id"]}][charm]", 0), ($"results[{child["id"]}][exp_point]", 2), ($"results[{child["id"]}][none]", 0));
        town.Pass(TimeSpan.FromHours(8));

        // Both ended while the game was closed, but the tutor stays until the client asks for the end of the visit.
        await home.Load();
        // The gain depends on the intelligence of the pupil. As the points started from 0, the
        // total is just that gain.
        Assert.Equal(WorkRules.GainedSkillPoint(course.gainedSkillPoint, (int)home.Avatar(pupil)["ability"]!["intelligence"]!), (int)home.Avatar(pupil)["skill"]![course.skillType.ToString().ToLowerInvariant() + "Point"]!);
        Assert.Empty((await player.Get("/api/school"))!);
        Assert.Contains((await player.Get("/api/panel_missions"))!, static mission => (int)mission["oprPanelMissionDetailId"]! == 105 && (int)mission["clearedCount"]! == 1);
        var mind = (int)home.Avatar((int)child["id"]!)["ability"]!["intelligence"]!;
        // Only the one point of praise has arrived so far, although the two hours of the tutor are
        // long over.
        Assert.Equal((int)child["ability"]!["intelligence"]! + 1, mind);
        // Ending the visit yields one report, tied to the stay that began with the play request
        // above.
        var report = Assert.Single((await player.Patch("/api/tutor/leave"))!);
        Assert.Equal(stay!["id"], report["nurseryFacilityStudentId"]);
        await player.Patch("/api/nursery/reports/receive", ("nursery_facility_student_ids[]", report["nurseryFacilityStudentId"]!));
        await home.Load();
        // Receiving the report adds its intelligence to the value that already contains the
        // praise.
        Assert.Equal(mind + (int)report["intelligence"]!, (int)home.Avatar((int)child["id"]!)["ability"]!["intelligence"]!);
        // The child has left the nursery along with its report.
        Assert.Empty((await player.Get("/api/nursery"))!);
    }

    /// <summary>The client has asked the player for crystals, and takes them when the server agrees.</summary>
    [Fact]
    public async Task AChildThatGrowsUpAtPlayIsFetchedForTheAgreedPrice()
    {
        await using var town = await Town.Open();
        var player = await town.Player();
        var home = await Home.Of(town, player);
        var child = (int)home.Snapshot["avatars"]!.First(avatar => home.Age(avatar) is > 3 and < 12)["id"]!;
        // Twelve years of fifteen hours make 180 hours, and the child is made 179 hours old, one
        // hour short of twelve. The two hours that pass at play carry it over that age.
        await town.Change("avatar", avatar => (int)avatar["id"]! == child, avatar => avatar["birthday"] = town.Time.GetUtcNow().AddHours((-12 * 15) + 1));
        // Change has restarted the server, and a client is built with the address and secret of
        // the server that was running, so a new one is needed for the same device.
        player = await town.Player(player.Device);
        await player.Patch("/api/nursery/play", ("avatar_id", child));
        town.Pass(TimeSpan.FromHours(2));
        home = await Home.Of(town, player);
        var crystals = (int)home.Status["crystal"]!;
        // The 20 crystals are the price the client names. The server must accept it for a child
        // who is no longer of nursery age, and take exactly that much.
        await player.Patch("/api/nursery/force_return", ("avatar_id", child), ("need_crystal", 20));
        await home.Load();
        Assert.Equal(crystals - 20, (int)home.Status["crystal"]!);
    }

    /// <summary>
    /// After 40 strokes without effect the child has had its fill. Another stroke with no effect is
    /// still accepted, but one that would give experience is refused.
    /// </summary>
    [Fact]
    public async Task AChildThatHasHadEnoughPraiseCanStillBeStroked()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var child = home.Snapshot["avatars"]!.First(avatar => home.Age(avatar) < 12);
        await player.Patch("/api/nursery/play", ("avatar_id", child["id"]!));
        await player.Post("/api/nursery/praise", Strokes(exp: 0, none: 40));
        await player.Post("/api/nursery/praise", Strokes(exp: 0, none: 1));
        await player.Refused(400, "POST", "/api/nursery/praise", Strokes(exp: 1, none: 0));

        (string, object)[] Strokes(int exp, int none)
        {
            // Each result is a form field with the child's id in its name, such as
            // results[7][none] for a child with id 7.
            var of = $"results[{child["id"]}]";
            return
            [
                ("target_user_id", home.Snapshot["user"]!["id"]!), (of + "[intelligence]", 0), (of + "[vitality]", 0), (of + "[charm]", 0),
                (of + "[exp_point]", exp), (of + "[none]", none),
            ];
        }
    }

    /// <summary>
    /// Sends an avatar to buy as much wheat as it can carry and follows the cart from rental to
    /// collection. The seller shown on the way must still be the seller when the cart is back.
    /// </summary>
    [Fact]
    public async Task ACartComesBackFull()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromHours(12));
        var home = await Home.Of(town, player);
        await home.Finish();
        var wheat = BuiltContent.Master.Mst.products.Single(row => row.productType == "Mst::Item" && row.productId == Home.Item("wheat"));
        var buyer = home.Idle();
        // The load is worked out from the vitality of the buyer, so the errand asks for a full
        // cart.
        var pieces = WorkRules.MaxWorkload((int)home.Avatar(buyer)["ability"]!["vitality"]!);
        (string, object)[] errand = [("cart_number", 1), ("avatar_id", buyer), ("mst_product_id", wheat.id), ("amount", pieces)];
        // Cart 1 has not been rented yet. The same errand succeeds right after the free rental.
        await player.Refused(409, "POST", "/api/shopping_carts/go", errand);
        await player.Post("/api/shopping_carts/free_rental");
        await player.Post("/api/shopping_carts/go", errand);
        // The purchase cannot be completed while the buyer is still on the way.
        await player.Refused(400, "POST", "/api/shopping_carts/complete", ("cart_number", 1));
        var seller = (string?)(await player.Get("/api/shopping_carts"))!.Single()["soldUserName"];

        town.Pass(TimeSpan.FromHours(2));
        // Polling names the carts that have come back, here only number 1.
        Assert.Equal([1], (await player.Get("/api/polling"))!["purchasedShoppingCartNumbers"]!.Select(number => (int)number));
        var cart = Assert.Single((await player.Get("/api/shopping_carts"))!);
        Assert.NotEmpty(seller!);
        Assert.Equal(seller, (string?)cart["soldUserName"]);
        await player.Post("/api/shopping_carts/complete", ("cart_number", 1));
        await player.Post("/api/shopping_carts/collect", ("cart_number", 1));
        // Comes from the snapshot taken before the errand, so the difference covers all of it:
        // wheat grows by the pieces and money falls by pieces times the kiosk price. With 10
        // pieces at 5 each that is 10 more wheat and 50 less money.
        var before = (home.Items("wheat"), (int)home.Status["money"]!);
        await home.Load();
        Assert.Equal((before.Item1 + pieces, before.Item2 - (pieces * wheat.kioskDefaultMoney)), (home.Items("wheat"), (int)home.Status["money"]!));
    }

    /// <summary>
    /// Gathers the patterns of twelve visits and checks that two particular ones are never among
    /// them.
    /// </summary>
    [Fact]
    public async Task TheShipLeavesOutThePatternsThatBeginnersCanEarn()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var brought = new HashSet<int>();
        for (var ship = 0; ship < 12; ship++)
        {
            // One stay in port and one voyage pass per round, so each request meets the next visit
            // of the ship.
            brought.UnionWith((await player.Get("/api/harbor"))!["costumePatternLineups"]!.Select(static pattern => (int)pattern["mstItemId"]!));
            town.Pass(TimeSpan.FromHours(TownRules.HoursInPort + TownRules.HoursAtSea));
        }

        // Without this check, a ship that brought nothing at all would pass the next one.
        Assert.NotEmpty(brought);
        Assert.Empty(brought.Intersect([1006, 1102]));
    }

    /// <summary>
    /// The ship can return in two ways, called back at once or after its full time at sea. In both
    /// cases none of the earlier patterns may be on board again.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheShipComesBackWithOtherPatterns(bool isCalledBack)
    {
        await using var town = await Town.Open();
        using var device = await town.Player();
        // Raises the player in the save file and restarts the server, hence the second sign-in on
        // the same device.
        await town.Promote(50, 60);
        using var player = await town.Player(device.Device);
        var first = await Aboard();
        await player.Patch("/api/harbor/ship/force_leave");
        if (isCalledBack)
        {
            // The clock does not move here, so the new patterns cannot depend on time having
            // passed.
            await player.Patch("/api/harbor/ship/force_enter");
        }
        else
        {
            town.Pass(TimeSpan.FromHours(TownRules.HoursAtSea));
        }

        Assert.Empty(first.Intersect(await Aboard()));

        async Task<List<int>> Aboard() => [.. (await player.Get("/api/harbor"))!["costumePatternLineups"]!.Select(static pattern => (int)pattern["mstItemId"]!)];
    }

    [Fact]
    public async Task TheShipBringsPatternsAndClothesAreWorn()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var harbor = await player.Get("/api/harbor");
        // Looks for a pattern whose recipe asks only for items with ids below 10000. The loop
        // below then gets each of them in the amount the recipe wants.
        var pattern = harbor!["costumePatternLineups"]!.First(entry => BuiltContent.Master.Mst.itemRecipes.Single(row => row.productType == "Mst::Item" && row.productId == (int)entry["mstItemId"]!).ingredients.All(price => price.mstItemId < 10000));
        foreach (var price in BuiltContent.Master.Mst.itemRecipes.Single(row => row.productType == "Mst::Item" && row.productId == (int)pattern["mstItemId"]!).ingredients)
        {
            await player.Post("/api/items/vend", ("mst_item_id", price.mstItemId), ("amount", price.amount));
        }

        await player.Post("/api/harbor/trade", ("costume_pattern_lineup_id", pattern["id"]!));
        // The same entry cannot be traded a second time.
        await player.Refused(400, "POST", "/api/harbor/trade", ("costume_pattern_lineup_id", pattern["id"]!));
        await home.Load();
        Assert.Contains(home.Snapshot["items"]!, item => (int)item["mstItemId"]! == (int)pattern["mstItemId"]! && (int)item["amount"]! == 1);

        // A change of clothes puts the old ones back.
        var stock = home.Snapshot["costumes"]!.First(costume => BuiltContent.Master.Costume((int)costume["mstCostumeId"]!).rarity > 0);
        // The avatar is chosen to match the gender of the costume, not the other way round.
        var gender = BuiltContent.Master.Costume((int)stock["mstCostumeId"]!).gender.ToString();
        var avatar = home.Snapshot["avatars"]!.First(avatar => (string?)avatar["gender"] == gender);
        (string, object)[] clothes = [("avatar_id", avatar["id"]!), ("mst_costume_id", stock["mstCostumeId"]!), ("mst_costume_color_id", stock["colors"]![0]!["mstCostumeColorId"]!)];
        await player.Patch("/api/costumes/change", clothes);
        await home.Load();
        Assert.Equal(stock["mstCostumeId"], home.Avatar((int)avatar["id"]!)["costume"]!["mstCostumeId"]);
    }

    /// <summary>
    /// The head of the family cannot simply retire. Another adult has to inherit, which retires the
    /// old head, brings rank points and ends the heir's search for a spouse.
    /// </summary>
    [Fact]
    public async Task AFamilyHandsDownTheHouse()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var head = (int)home.Snapshot["avatars"]!.Single(avatar => (bool)avatar["isHead"]!)["id"]!;
        await player.Refused(400, "PATCH", $"/api/avatars/{head}/retire");
        var heir = (int)home.Snapshot["avatars"]!.First(avatar => home.Age(avatar) >= 18 && (int)avatar["id"]! != head)["id"]!;
        var points = (int)home.Status["rankPoint"]!;
        // Switched on first, so that the check below can see the inheritance switch it off.
        await player.Patch($"/api/avatars/{heir}/marriage_activation");
        var gain = await player.Put($"/api/avatars/{heir}/inherit");
        await home.Load();
        Assert.Equal(heir, (int)home.Snapshot["avatars"]!.Single(avatar => (bool)avatar["isHead"]!)["id"]!);
        Assert.False((bool)home.Avatar(heir)["marriageActivity"]!);
        Assert.Equal(points + (int)gain!["increaseRankPoint"]!, (int)home.Status["rankPoint"]!);
        Assert.True((bool)(await player.Get($"/api/avatars/{head}"))!["retired"]!);
    }

    /// <param name="clothes">Pieces of that costume that lie in the cabin. When they fill half of it, one more is no use.</param>
    [Theory]
    [InlineData(true, 0, 1)]
    [InlineData(false, 1, 2)]
    [InlineData(false, 200, 200)]
    public async Task WhoRetiresLeavesTheCostumeInTheCabin(bool isHead, int clothes, int after)
    {
        await using var town = await Town.Open();
        var home = await Home.Of(town, await town.Player());
        var old = home.Snapshot["avatars"]!.First(avatar => (bool)avatar["isHead"]! == isHead && home.Age(avatar) >= LifeStages.RetireAgeMin);
        // Compares by reference, which works because both avatars come from the same snapshot.
        var (id, heir) = ((int)old["id"]!, (int)home.Snapshot["avatars"]!.Last(avatar => avatar != old && home.Age(avatar) >= LifeStages.RetireAgeMin)["id"]!);
        var costume = BuiltContent.Master.Mst.costumes.First(row => row.rarity > 0 && row.gender.ToString() == (string)old["gender"]!);
        // Dresses the one who will retire in the first colour of a costume that fits. That is the
        // piece which must turn up in the cabin.
        await town.Change("avatar", avatar => (int)avatar["id"]! == id, avatar => avatar["costume"] = new JObject { ["mstCostumeId"] = costume.id, ["mstCostumeColorId"] = costume.colors[0] });
        // Replaces all costumes in the wardrobe, so the stock of this piece is exactly the number
        // given by the test case.
        await town.Change("wardrobe", static _ => true, wardrobe => wardrobe["costumes"] = new JObject { [$"{costume.id}"] = new JObject { [$"{costume.colors[0]}"] = clothes } });
        home = await Home.Of(town, await town.Player(home.Client.Device));
        // A head leaves by handing over to the heir, others retire directly. Both ways must return
        // the costume: 0 pieces become 1, 1 becomes 2, and 200 stay 200.
        await (isHead ? home.Client.Put($"/api/avatars/{heir}/inherit") : home.Client.Patch($"/api/avatars/{id}/retire"));
        await home.Load();
        Assert.Equal(after, Owned());

        int Owned() => home.Snapshot["costumes"]!.Where(item => (int)item["mstCostumeId"]! == costume.id).SelectMany(static item => item["colors"]!)
            .Where(color => (int)color["mstCostumeColorId"]! == costume.colors[0]).Sum(static color => (int)color["amount"]!);
    }

    /// <summary>
    /// Lets the family grow for three days and then for twenty more. It checks that children take
    /// after their parents and that their number stops at the room there is.
    /// </summary>
    [Fact]
    public async Task ChildrenAreBornWhereThereIsRoom()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var before = home.Snapshot["avatars"]!.Count();
        town.Pass(TimeSpan.FromDays(3));
        await home.Load();
        var baby = home.Snapshot["avatars"]!.MaxBy(avatar => (DateTimeOffset)avatar["birthday"]!)!;
        Assert.True(home.Snapshot["avatars"]!.Count() > before);
        var (mother, father) = (home.Avatar((int)baby["motherId"]!), home.Avatar((int)baby["fatherId"]!));
        // Compares position by position: each trait of the child must equal the mother's or the
        // father's at the same place.
        Assert.All(baby["trait"]!.Zip(mother["trait"]!, father["trait"]!), trait => Assert.Contains((int)trait.First, new[] { (int)trait.Second, (int)trait.Third }));

        // However the dice fall, both halves of the hair and the colours of both eyes come from one parent.
        int[] one = [.. Enumerable.Repeat(1, 12)], other = [.. Enumerable.Repeat(2, 12)];
        // Tries all 4096 outcomes of twelve draws, where bit i of dice answers draw i. With dice =
        // 5, binary 101, draws 0 and 2 get false and the others true. Places 3 and 4 must agree,
        // and so must 8 and 9.
        Assert.All(Enumerable.Range(0, 1 << 12).Select(dice => Heredity.Mix(one, other, i => (dice >> i & 1) == 0)), static looks => Assert.Equal((looks[3], looks[8]), (looks[4], looks[9])));

        var room = home.All("House").Concat(home.All("Nursery")).Sum(facility => (int)facility["capacity"]!);
        town.Pass(TimeSpan.FromDays(20));
        await home.Load();
        // The family must have grown by at least one and may fill the room exactly, but not exceed
        // it.
        Assert.InRange(home.Snapshot["avatars"]!.Count(), before + 1, room);
    }

    /// <summary>The room that the butler lends is room for children, too, or no child would come into a family that has filled it.</summary>
    [Fact]
    public async Task ALentRoomIsRoomForChildren()
    {
        await using var town = await Town.Open();
        var device = (await town.Player()).Device;
        await town.Promote(40, 25);
        using var player = await town.Player(device);
        var home = await Home.Of(town, player);
        var people = home.Snapshot["avatars"]!;
        // Needs a woman whose spouse lives in the household. A missing spouseId reads as null and
        // matches nobody.
        var mother = (int)people.First(avatar => (string?)avatar["gender"] == "Female" && people.Any(other => (int)other["id"]! == (int?)avatar["spouseId"]))["id"]!;
        // Fills the room that is there already, however much that is, so that the next count
        // measures only the lent room.
        await PrayUntilRefused();
        await player.Patch("/api/bonus_expansions/house_bonus_expand", ("category", 0));
        Assert.Equal(BuiltContent.Master.Config.houseBonusExpansion.amount, await PrayUntilRefused());

        // Asks for children until the server answers 409, and returns how many came before that.
        // It gives up with an exception after 20 requests, so a missing limit cannot make the test
        // run forever.
        async Task<int> PrayUntilRefused()
        {
            for (var born = 0; born < 20; born++)
            {
                if ((int)(await player.Send("POST", $"/api/avatars/{mother}/children", "")).Status == 409)
                {
                    return born;
                }
            }

            throw new InvalidOperationException("The family grows without end.");
        }
    }

    /// <summary>
    /// Visits a neighbour today and again forty days later. The name stays, the level has risen and
    /// another avatar leads the family, while the former head can still be looked up.
    /// </summary>
    [Fact]
    public async Task NeighboursLiveOn()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var guests = await player.Get("/api/user/visitor_bundle");
        Assert.NotEmpty(guests!["visitors"]!);
        var id = (int)guests["visitors"]![0]!["id"]!;
        var today = await player.Get($"/api/neighbor/{id}");
        var head = (JObject)(await player.Get($"/api/avatars/{today!["headAvatar"]!["id"]}"))!;
        Assert.Equal(id, (int)head["user"]!["id"]!);
        // The avatar route adds the owner to its answer. Without that field it must equal the head
        // shown in the neighbour's town.
        head.Remove("user");
        Assert.True(JToken.DeepEquals(today["headAvatar"], head));
        town.Pass(TimeSpan.FromDays(40));
        await player.SignIn();
        var later = await player.Get($"/api/neighbor/{id}");
        Assert.Equal(today["nickname"], later!["nickname"]);
        Assert.True((int)later["level"]! > (int)today["level"]!);
        Assert.NotEqual((int)today["headAvatar"]!["id"]!, (int)later["headAvatar"]!["id"]!);
        Assert.Equal(today["headAvatar"]!["name"], (await player.Get($"/api/avatars/{today["headAvatar"]!["id"]}"))!["name"]);

        // This shopper comes from the bundle fetched before the forty days, and its cart can still
        // be served. It can be served only once, so the repeated sale gets 409.
        var shopper = guests["shoppers"]!.First()["cart"]!;
        await player.Post("/api/shopping_carts/sell", ("id", shopper["id"]!), ("amount", shopper["amount"]!), ("mst_product_id", shopper["mstProductId"]!));
        await player.Refused(409, "POST", "/api/shopping_carts/sell", ("id", shopper["id"]!), ("amount", shopper["amount"]!), ("mst_product_id", shopper["mstProductId"]!));
    }

    /// <summary>
    /// Sends the positions as JSON text within one field. The stocks are sent empty even when
    /// ornaments have been left out of the positions.
    /// </summary>
    private static Task Save(Client player, int number, JToken positions) =>
        player.Patch("/api/layouts/save", ("layout_number", number), ("positions", positions.ToString(Newtonsoft.Json.Formatting.None)), ("stocks", "[]"));

    /// <summary>
    /// Builds a new array ordered by fId and leaves the given positions as they are.
    /// </summary>
    private static JArray Sorted(JToken positions) => new(positions.OrderBy(position => (int)position["fId"]!));
}
