/*
 * Follows two befriended players through the business train, the parade, balloon cargo and visits,
 * and compares what each of them is told about the same thing. Most tests open a town, move its
 * clock to the day of an event, let the helpers at the end fill a train or a parade, and then
 * change one circumstance: a retirement, another calendar, a lost household. Player numbers follow
 * the order of signing in, and the helpers count on the host or owner being the first. Ids of
 * avatars are looked up anew before they are used, since who is idle changes with every
 * assignment.
 */
using Marrowby.Server;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Two players who are friends: what one of them does, and what the other sees of it.</summary>
public sealed class TogetherTests
{
    /// <summary>
    /// Numbers that the server gives out in the order in which players join a town.
    /// </summary>
    private const int First = 1, Second = 2;

    [Fact]
    public async Task AFriendHelpsAtTheTrainAndIsListedWithTheOwner()
    {
        await using var town = await Town.Open();
        // Twenty days bring the clock to a day on which the train runs. The parade tests below
        // wait seven.
        var (owner, helper) = await Friends(town, daysUntilEvent: 20);
        foreach (var (player, id) in new[] { (owner, First), (helper, Second) })
        {
            await player.Post("/api/businesses");
            await Man(town, player, id);
        }

        await owner.Patch("/api/business_trains/depart", ("friend_only", "true"));
        // The list can hold jobs of other owners too, so the one wanted is picked by its owner.
        var job = (await helper.Get("/api/business_requests/assistables"))!.First(static job => (int)job["ownerUserProfile"]!["id"]! == First);
        Assert.NotNull(job["assignedAvatar"]);
        // Before anybody helps, the only member is the owner's own rider. The helper is added to
        // this list further down.
        Assert.Equal(First, (int)Assert.Single(await Members(helper))["avatarOwnerProfile"]!["id"]!);

        // The owner wants friends only.
        var stranger = await town.Player();
        await stranger.Post("/api/businesses");
        await stranger.Refused(409, "PATCH", $"/api/business_requests/{job["id"]}/assign", ("avatar_id", (await Idle(town, stranger))[^1]));

        // Kept from before the help, to show afterwards that an assistant brings the end of the
        // job forward.
        var before = (DateTimeOffset)(await Job(owner))["endAt"]!;
        await helper.Patch($"/api/business_requests/{job["id"]}/assign", ("avatar_id", (await Idle(town, helper))[^1]));
        Assert.True((await Job(helper))["assignedAssistAvatar"]!.HasValues, "The helper could be sent twice.");
        // The helper's own train leaves after the assignment. Its departure must not make the
        // server forget who was sent to the friend's job.
        await helper.Patch("/api/business_trains/depart", ("friend_only", "false"));
        Assert.True((await Job(helper))["assignedAssistAvatar"]!.HasValues, "The helper could be sent once more.");
        // The owner's view leaves this field empty although somebody helps. The owner finds the
        // helper among the members instead.
        Assert.False((await Job(owner))["assignedAssistAvatar"] is { HasValues: true });
        Assert.True((DateTimeOffset)(await Job(owner))["endAt"]! < before);
        Assert.Contains(await Members(owner), static member => (int)member["avatarOwnerProfile"]!["id"]! == Second && member["avatar"]!.HasValues);
        Assert.Equal(1, (int)(await owner.Get("/api/business_assistance_users/can_thank_count"))!);

        var places = new List<int>();
        // Reads a fixed number of pages and not until the first empty one, so both players have to
        // stand within these 25.
        for (var page = 1; page <= 25; page++)
        {
            places.AddRange((await owner.Get("/api/businesses/ranking", ("page", page)))!["entries"]!.Select(static row => (int)row["user"]!["id"]!));
        }

        Assert.Contains(First, places);
        Assert.Contains(Second, places);

        async Task<JToken> Members(Client player) => (await player.Get($"/api/business_requests/{job["id"]}/members"))!;

        // Asks for the jobs of the first player whoever is asking, so that both see the same job,
        // each from their own side.
        async Task<JToken> Job(Client player) => (await player.Get("/api/business_requests", ("user_id", First)))!.Single(one => (int)one["id"]! == (int)job["id"]!);
    }

    /// <summary>The player has paid for the old man's help, and hears why he sits in the train no more.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("taken off")]
    [InlineData("an older save")]
    public async Task AVeteranWhoseWorkIsDoneBeforeTheTrainLeavesCostsNothing(string special)
    {
        await using var town = await Town.Open();
        var player = await town.Player();
        town.Pass(TimeSpan.FromDays(20));
        await player.SignIn();
        var (home, veteran) = await BeforeRetirement(town, player);
        await player.Patch($"/api/avatars/{veteran}/retire");
        await home.Load();
        // Taken after the retirement and before the veteran is hired, so that the price is the
        // only thing to come back.
        var crystals = (int)home.Status["crystal"]!;
        var job = (await player.Get("/api/business_requests/assistables"))!.First();
        await player.Patch($"/api/business_requests/{job["id"]}/ob_assign", ("avatar_id", veteran));
        if (special == "an older save")
        {
            // It doesn't tell who was paid for.
            await town.Change("books", static books => books["business"] is JObject, static books => books["business"]!["train"]!["jobs"]!.Last!["isVeteran"]!.Parent!.Remove());
            player = await town.Player(player.Device);
            home = await Home.Of(town, player);
        }

        // Moves the clock to the very moment at which the job ends, while the train is still
        // waiting.
        town.Pass((DateTimeOffset)job["endAt"]! - town.Time.GetUtcNow());
        if (special == "taken off")
        {
            await player.Patch($"/api/business_requests/{job["id"]}/unassign");
        }

        Assert.DoesNotContain((await player.Get("/api/business_trains", ("user_id", First)))!["requests"]!, one => (int)one["id"]! == (int)job["id"]!);
        // Letters without crystals are passed over, as a missing number compares as false.
        var letter = (await player.Get("/api/letters"))!.First(static letter => (int?)letter["crystal"] > 0);
        await player.Get($"/api/letters/{letter["id"]}/receive");
        await home.Load();
        // The refund has to be exact: a balance of 100 and a price of 30 would leave 70, and the
        // letter must bring it back to 100.
        Assert.Equal(crystals, (int)home.Status["crystal"]!);
    }

    /// <summary>Nobody has paid for those, so they take no veteran's seat, and nothing comes back for them.</summary>
    [Fact]
    public async Task WhoRetiresOnTheWaitingTrainLeavesIt()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromDays(20));
        await player.SignIn();
        var (_, rider) = await BeforeRetirement(town, player);
        var jobs = (await player.Get("/api/business_requests/assistables"))!;
        // Seated as an ordinary worker while still in the family, so no crystals are spent, unlike
        // with ob_assign in the test above.
        await player.Patch($"/api/business_requests/{jobs[0]!["id"]}/assign", ("avatar_id", rider));
        await player.Patch($"/api/avatars/{rider}/retire");
        town.Pass((DateTimeOffset)jobs[0]!["endAt"]! - town.Time.GetUtcNow());
        // Having left the seat, the retired rider can be hired like any other veteran.
        Assert.Contains((await player.Get("/api/business_requests/ob_avatars"))!, avatar => (int)avatar["id"]! == rider);
        // Counted just before the train is read again, since that reading must not send a refund
        // for somebody who cost nothing.
        var letters = (await player.Get("/api/letters"))!.Count();
        Assert.DoesNotContain((await player.Get("/api/business_trains", ("user_id", First)))!["requests"]!, one => (int)one["id"]! == (int)jobs[0]!["id"]!);
        Assert.Equal(letters, (await player.Get("/api/letters"))!.Count());
    }

    [Fact]
    public async Task WhoRetiresWhileTheTrainIsAwayFinishesTheWork()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromDays(20));
        await player.SignIn();
        var (_, rider) = await BeforeRetirement(town, player);
        var job = (await player.Post("/api/business_trains/daily_initialize", ("user_id", First)))!["requests"]![0]!["id"]!;
        await Man(town, player, First);
        // Comes after the jobs have been filled, so that the first job surely holds the one who is
        // about to retire, whoever was put there before.
        await player.Patch($"/api/business_requests/{job}/assign", ("avatar_id", rider));
        await player.Patch("/api/business_trains/depart", ("friend_only", "false"));
        // The only difference from the test before is the order: the train has already left, so
        // the retirement must not empty the seat.
        await player.Patch($"/api/avatars/{rider}/retire");
        Assert.Equal(rider, (int?)(await player.Get("/api/business_trains", ("user_id", First)))!["requests"]![0]!["assignedAvatar"]!["id"]);
    }

    [Fact]
    public async Task AVeteranOnATrainThatNeverLeftCostsNothing()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromDays(20));
        await player.SignIn();
        var (home, veteran) = await BeforeRetirement(town, player);
        // Both are read before the retirement: the name to recognise the letter by, the crystals
        // to work out the price.
        var (name, crystals) = ((string)home.Avatar(veteran)["name"]!, (int)home.Status["crystal"]!);
        var job = (await player.Post("/api/business_trains/daily_initialize", ("user_id", First)))!["requests"]![0]!["id"]!;
        await player.Patch($"/api/avatars/{veteran}/retire");
        await player.Patch($"/api/business_requests/{job}/ob_assign", ("avatar_id", veteran));
        await home.Load();
        // What was paid is measured and not assumed, so the test holds when the price changes.
        var price = crystals - (int)home.Status["crystal"]!;
        town.Pass(TimeSpan.FromDays(8));
        await player.SignIn();
        await player.Get("/api/business_trains", ("user_id", First));
        // Exactly one letter may name the veteran, so a refund that was paid twice would fail here
        // too.
        var letter = Assert.Single((await player.Get("/api/letters"))!, letter => $"{letter["message"]}".Contains(name, StringComparison.Ordinal));
        Assert.Equal(price, (int)letter["crystal"]!);
    }

    /// <summary>By an earlier calendar the train came six days sooner, and was still out when the program was renewed.</summary>
    [Fact]
    public async Task RidersAreAtHomeUntilTheTrainComes()
    {
        await using var town = await Town.Open();
        // Only an hour passes after the departure, so the work on the train is still under way
        // when the calendar changes.
        var (device, rider) = await RideSooner(town, TimeSpan.FromHours(1));
        using var player = await town.Player(device);
        var home = await Home.Of(town, player);
        // The save knows this avatar as a rider, yet a field must accept the same avatar as a
        // worker, because by the town's own calendar there is no train yet.
        await home.Start("wheat", "Field", rider, (int)home.All("Field").First(static field => !field["slots"]!.Any())["id"]!);

        // RideSooner used 14 days and one hour. Six more make 20 days and one hour, when the train
        // runs by this calendar.
        town.Pass(TimeSpan.FromDays(6));
        await player.SignIn();
        await home.Finish();
        var points = await Points();
        await Man(town, player, First);
        await player.Patch("/api/business_trains/depart", ("friend_only", "false"));
        // The second value is read only after the departure. The points from the earlier ride must
        // be at least 1, and the new total must be higher: 10 and then 25 passes, since 10 lies
        // between 1 and 24.
        Assert.InRange(points, 1, await Points() - 1);

        async Task<int> Points() => (int)(await player.Get("/api/businesses", ("user_id", First)))!["totalPoint"]!;
    }

    /// <summary>By an earlier calendar the round was over, and by the new one it begins.</summary>
    [Fact]
    public async Task ARoundThatIsHeldOnceMoreHasPrizesAgain()
    {
        await using var town = await Town.Open();
        // The 145 hours are six days and one hour. With the 14 days inside RideSooner the clock
        // stands at 20 days and one hour: past the early round, and at the start of the one in the
        // town's own calendar.
        using var player = await town.Player((await RideSooner(town, TimeSpan.FromHours(6 * 24 + 1))).Device);
        await player.Post("/api/user/modernize");
        var letters = await Letters();
        // The early round has ended and sent its letters. The number is kept, so that those of the
        // second round can be told apart.
        Assert.NotEqual(0, letters);
        Assert.Null(await player.Get("/api/businesses", ("user_id", First)));
        // Joining again starts from zero and does not carry over the points of the round that is
        // over.
        Assert.Equal(0, (int)(await player.Post("/api/businesses"))!["totalPoint"]!);
        await Man(town, player, First);
        await player.Patch("/api/business_trains/depart", ("friend_only", "false"));

        // A look into the future ends the round, but doesn't take away what was won.
        town.Pass(TimeSpan.FromDays(6));
        await player.SignIn();
        await player.Post("/api/user/modernize");
        Assert.True(await Letters() > letters);
        // Six days forward and five back leave the clock one day into the same round, where the
        // points won before must still stand.
        town.Time.AdjustTime(town.Time.GetUtcNow().AddDays(-5));
        await player.SignIn();
        Assert.True((int)(await player.Get("/api/businesses", ("user_id", First)))!["totalPoint"]! > 0);

        async Task<int> Letters() => (await player.Get("/api/letters"))!.Count();
    }

    [Fact]
    public async Task AFriendComesToTheParadeAndBringsWhatTheNobleWishesFor()
    {
        await using var town = await Town.Open();
        var (host, friend) = await Friends(town, daysUntilEvent: 7);
        await HoldParade(town, host);
        var guest = (await Idle(town, friend))[0];
        // The visit is kept, because its id is needed to collect the rewards at the very end.
        var visit = await SendToParade(friend, guest);
        Assert.Contains(await Members(host), member => (int?)member["avatarId"] == guest && (string?)member["origin"] == "Foreign");

        // The minister comes after the knight, and the host asks for help.
        town.Pass(TimeSpan.FromMinutes(5));
        // Finishing the first noble makes way for the next, whose demand is the one opened to
        // friends.
        await host.Patch("/api/parade/noble/finish", ("cheer_point", 10));
        await host.Patch("/api/parade/noble/demand/request_help");
        var wish = (await friend.Get("/api/friend_parade_noble_demands", ("page", 1)))!["entries"]!.Single(static one => (int)one["user"]!["id"]! == First);
        // Brings a single piece of whatever the demand names, so the delivered amount has to be 1.
        var brought = await friend.Patch($"/api/friend_parade_noble_demands/{wish["id"]}/deliver", ("mst_item_id", wish["mstItemId"]!), ("amount", 1));
        Assert.Equal(1, (int)brought!["deliveredAmount"]!);
        Assert.Equal(Second, (int)Assert.Single((await host.Get("/api/parade/noble/demand/friend_deliveries"))!)["user"]!["id"]!);

        // A princess would rather have something to wear, of which the friend has one.
        var costume = (await Home.Of(town, friend)).Snapshot["costumes"]!.Last(static costume => costume["colors"]!.Any(static color => (int)color["amount"]! > 0));
        var (costumeId, colorId) = ((int)costume["mstCostumeId"]!, (int)costume["colors"]!.First(static color => (int)color["amount"]! > 0)["mstCostumeColorId"]!);
        // The first function picks the saved books that have a noble at the parade, and the second
        // rewrites the demand in them. The item is cleared, a costume that the friend owns takes
        // its place, and the count starts again at 0 of 1.
        await town.Change("books", static books => books.SelectToken("parades.parade.currentNoble") is not null, books =>
        {
            var demand = books.SelectToken("parades.parade.currentNoble.demand")!;
            (demand["mstItemId"], demand["mstCostumeId"], demand["mstCostumeColorId"]) = (null, costumeId, colorId);
            (demand["requiredAmount"], demand["deliveredAmount"], demand["helpRequested"]) = (1, 0, true);
        });
        (host, friend) = (await town.Player(host.Device), await town.Player(friend.Device));
        // Read again after the change, as the demand now asks for a costume and colour in place of
        // an item.
        wish = (await friend.Get("/api/friend_parade_noble_demands", ("page", 1)))!["entries"]!.Single(static one => (int)one["user"]!["id"]! == First);
        (string, object)[] gift = [("mst_costume_id", wish["mstCostumeId"]!), ("mst_costume_color_id", wish["mstCostumeColorId"]!), ("amount", 1)];
        Assert.Equal(1, (int)(await friend.Patch($"/api/friend_parade_noble_demands/{wish["id"]}/deliver", gift))!["deliveredAmount"]!);
        // The change set the delivered amount back to 0 but left the list of deliveries alone, so
        // the item and the costume both count.
        Assert.Equal(2, (await host.Get("/api/parade/noble/demand/friend_deliveries"))!.Count());

        // The guest goes home when the parade is over, though it could have lasted a day, and though the two are friends no more.
        await host.Delete($"/api/friends/{(await host.Get("/api/friends/game_users", ("page", 1)))!["entries"]!.Single(static one => (int)one["user"]!["id"]! == Second)["id"]}");
        // One noble was finished above, so these five make it six, after which the parade is over.
        for (var noble = 0; noble < 5; noble++)
        {
            await host.Patch("/api/parade/noble/finish", ("cheer_point", 0), ("penalty", "true"));
        }

        // Collected by the friend after the friendship was ended. The visit must still hand back
        // its guest.
        var result = (await friend.Patch($"/api/parade_participations/{visit["id"]}/receive_rewards"))!;
        Assert.Equal(guest, (int)Assert.Single(result["avatarIds"]!));
    }

    [Fact]
    public async Task AGuestWhomTheHostSendsHomeStaysThere()
    {
        await using var town = await Town.Open();
        var (host, friend) = await Friends(town, daysUntilEvent: 7);
        await HoldParade(town, host);
        // Two guests are needed: one to be sent home while the visit goes on, and one whose
        // leaving ends it.
        var guests = (await Idle(town, friend)).Take(2).ToList();
        var visit = await SendToParade(friend, [.. guests]);
        await SendAway(guests[0]);
        // The friend's view must follow what the host has done, without any request by the friend
        // in between.
        Assert.Equal(guests[1], (int)Assert.Single((await Visit())["members"]!)["avatarId"]!);

        // With the friend's next change the other one would come back.
        await friend.Patch($"/api/parade_participations/{visit["id"]}/assign_members");
        Assert.Equal(guests[1], (int)Assert.Single(await Members(host), static member => (string?)member["origin"] == "Foreign")["avatarId"]!);

        // The last one brings home what was earned.
        await SendAway(guests[1]);
        Assert.True((bool)(await Visit())["finished"]!);
        // Only the last guest is returned with the rewards, because the other one is at home
        // already.
        Assert.Equal(guests[1], (int)Assert.Single((await friend.Patch($"/api/parade_participations/{visit["id"]}/receive_rewards"))!["avatarIds"]!));

        // The host removes by the id of the member and not of the avatar, so the guest is first
        // looked up in the host's own list.
        async Task SendAway(int guest) => await host.Patch(
            "/api/parade/assign_members", ("is_mandatory", "false"), ("remove_member_ids[]", (await Members(host)).Single(member => (int?)member["avatarId"] == guest)["id"]!));

        async Task<JToken> Visit() => Assert.Single((await friend.Get("/api/parade_participations", ("page", 1)))!["entries"]!);
    }

    [Fact]
    public async Task AStrangerPacksWhatAnybodyMayPack()
    {
        await using var town = await Town.Open();
        var (owner, stranger) = (await town.Player(), await town.Player());
        var balloon = (await owner.Post("/api/balloons"))!;
        var (first, second) = (balloon["cargos"]![0]!["id"]!, balloon["cargos"]![1]!["id"]!);
        // The owner packs the first cargo alone, so only the second one, for which help is asked,
        // is left for the stranger.
        await owner.Patch($"/api/balloons/cargos/{first}/alchemize_pack", ("balloon_id", balloon["id"]!), ("help_type", 0));
        await owner.Patch($"/api/balloons/cargos/{second}/help", ("help_type", 2));

        Assert.Contains((await stranger.Post("/api/balloons/helps/shuffle", ("help_type", 2)))!, static help => (int)help["player"]!["id"]! == First);
        // The two are not friends, and the help type 2 is the same as in the owner's request and
        // in the stranger's search.
        await stranger.Patch($"/api/balloons/cargos/{second}/alchemize_pack", ("balloon_id", balloon["id"]!), ("help_type", 2));
        // Asked by the owner, to show that the cargo names the stranger as its packer on the other
        // side too.
        Assert.Equal(Second, (int)(await owner.Get("/api/balloons", ("user_id", First)))!["cargos"]![1]!["packedUserId"]!);
    }

    /// <summary>The family of an absent player stops growing older after three days. Nobody may take its children for grown-ups meanwhile.</summary>
    /// <param name="isOpen">The absent player has left the game open.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AnAbsentFamilyHasTheAgesAtWhichItsPlayerWillFindIt(bool isOpen)
    {
        await using var town = await Town.Open();
        var (absent, friend) = await Friends(town, daysUntilEvent: 0);
        // Goes day by day instead of jumping twelve days at once, because the friend signs in and
        // looks at the ranking on each of them while the family is absent.
        for (var day = 0; day < 12; day++)
        {
            town.Pass(TimeSpan.FromDays(1));
            if (isOpen)
            {
                // A game left open keeps signing in and polling. That must not count as the
                // player's return.
                await (await absent.SignIn()).Get("/api/polling");
            }

            await friend.SignIn();
            await friend.Get("/api/rankings", ("page", 1), ("category", "level"), ("genre", "friend"));
        }

        // Taken before the absent player loads the town, since loading it is what the comparison
        // is about.
        var seen = (await friend.Get("/api/neighbor/visit", ("user_id", First)))!["user"]!["avatars"]!.ToDictionary(static avatar => (int)avatar["id"]!, static avatar => (DateTimeOffset)avatar["birthday"]!);
        await absent.SignIn();
        var home = await Home.Of(town, absent);
        // Compares the birthdays that the friend saw with those the returning player finds. They
        // may differ by up to one hour.
        Assert.All(seen, person => Assert.Equal(0, ((DateTimeOffset)home.Avatar(person.Key)["birthday"]! - person.Value).TotalHours, 1.0));
        Assert.True(home.Age(home.Snapshot["avatars"]!.Single(static avatar => (bool)avatar["isHead"]!)) < 60);
    }

    /// <summary>Guests, deliveries and helpers tie two players together for days, even when one of them has been lost with a damaged save.</summary>
    [Theory]
    [InlineData(First, Second)]
    [InlineData(Second, First)]
    public async Task WhoIsLeftPlaysOnAfterAParadeWithALostFamily(int lost, int left)
    {
        await using var town = await Town.Open();
        var players = await Friends(town, daysUntilEvent: 7);
        await HoldParade(town, players.First);
        var guest = (await Idle(town, players.Second))[0];
        await SendToParade(players.Second, guest);
        // Somebody from the family that is about to be lost. The id is asked for later, when
        // nobody has it any more.
        var stranger = (await Idle(town, lost == First ? players.First : players.Second))[0];
        // The device is remembered before the loss, because it is what leads the remaining player
        // back to the household.
        var device = (left == First ? players.First : players.Second).Device;

        await town.Lose(lost);
        var player = await town.Player(device);
        // The first load after the loss is refused with 418 and the second one succeeds, so both
        // calls are needed, in this order.
        await player.Refused(418, "POST", "/api/user/modernize");
        await player.Post("/api/user/modernize");
        Assert.Empty((await player.Get("/api/parade_participations", ("page", 1)))!["entries"]!);
        var known = (await Idle(town, player))[0];
        // An id of the lost family is left out of the answer instead of failing the whole request.
        Assert.Equal(known, (int)Assert.Single((await player.Get("/api/avatars/batch", ("ids[]", stranger), ("ids[]", known)))!)["id"]!);
        if (left == First)
        {
            // A host who is left must not keep a guest whose family is gone.
            Assert.DoesNotContain(await Members(player), member => (int?)member["avatarId"] == guest);
        }
        else
        {
            // A guest whose host is gone has to be free for work again at home.
            Assert.Equal(0, (int)(await Home.Of(town, player)).Snapshot["avatars"]!.Single(avatar => (int)avatar["id"]! == guest)["work"]!["count"]!);
        }
    }

    [Fact]
    public async Task WhoIsLeftPlaysOnAfterATrainWithALostFamily()
    {
        await using var town = await Town.Open();
        var (owner, helper) = await Friends(town, daysUntilEvent: 20);
        await owner.Post("/api/businesses");
        await helper.Post("/api/businesses");
        await Man(town, owner, First);
        await Man(town, helper, Second);
        await owner.Patch("/api/business_trains/depart", ("friend_only", "true"));
        var job = (await helper.Get("/api/business_requests/assistables"))!.First(static job => (int)job["ownerUserProfile"]!["id"]! == First);
        // Ties the helper to a job of the owner, whose household is the one lost below.
        await helper.Patch($"/api/business_requests/{job["id"]}/assign", ("avatar_id", (await Idle(town, helper))[^1]));
        await helper.Patch("/api/business_trains/depart", ("friend_only", "false"));

        await town.Lose(First);
        helper = await town.Player(helper.Device);
        await helper.Refused(418, "POST", "/api/user/modernize");
        await helper.Post("/api/user/modernize");
        // The job of the lost owner, on which the helper worked, must have disappeared and left
        // only the helper's own.
        Assert.All((await helper.Get("/api/business_requests", ("user_id", Second)))!, static job => Assert.Equal(Second, (int)job["ownerUserProfile"]!["id"]!));
        await helper.Get("/api/business_assistance_users/can_thank_count");
    }

    /// <summary>Lets a new player's train leave six days before the calendar has one, and some time pass. Returns the device, and who rides.</summary>
    private static async Task<(string Device, int Rider)> RideSooner(Town town, TimeSpan after)
    {
        // The town's server has to stop first, because the one started below uses the same options
        // and with them the same data folder.
        await town.Server.DisposeAsync();
        (string, int) result;
        // Only this copy of the options has another calendar day; the town keeps its own and
        // returns to it with the restart.
        await using (var before = await GameServer.StartAsync(town.Options with { CalendarDay = 6 }))
        {
            // Built by hand with the address and secret of this server, as the town's own helpers
            // belong to the one that was stopped.
            using var player = await new Client(before.Address, before.SharedSecret, town.Log).SignIn();
            // With the calendar six days ahead, 14 days are enough for what otherwise takes 20.
            town.Pass(TimeSpan.FromDays(14));
            await player.SignIn();
            await (await Home.Of(town, player)).Finish();
            await player.Post("/api/businesses");
            await Man(town, player, First);
            var train = await player.Patch("/api/business_trains/depart", ("friend_only", "false"));
            result = (player.Device, (int)train!["requests"]![0]!["assignedAvatar"]!["id"]!);
            town.Pass(after);
            // Signing in, loading and opening the train let the old calendar settle what has
            // happened by now, before this server closes.
            await player.SignIn();
            await player.Post("/api/user/modernize");
            await player.Post("/api/business_trains/daily_initialize", ("user_id", First));
        }

        await town.Restart();
        return result;
    }

    /// <summary>The train stands ready, and somebody of the family could retire.</summary>
    private static async Task<(Home Home, int Elder)> BeforeRetirement(Town town, Client player)
    {
        // The clock must already stand on a day with a train. Work in progress is finished first,
        // so that more of the family is idle.
        var home = await Home.Of(town, player);
        await home.Finish();
        await player.Post("/api/businesses");
        await player.Post("/api/business_trains/daily_initialize", ("user_id", First));
        // Looks for somebody old enough to retire but still able to work, who is idle and not the
        // head of the family. If nobody fits, First throws and the test stops here.
        return (home, (int)home.Snapshot["avatars"]!.First(avatar =>
            home.Age(avatar) >= LifeStages.RetireAgeMin && LifeStages.CanWork(home.Age(avatar)) && !(bool)avatar["isHead"]! && (int)avatar["work"]!["count"]! == 0)["id"]!);
    }

    /// <summary>Seats an idle avatar on each of the player's own jobs.</summary>
    private static async Task Man(Town town, Client player, int id)
    {
        // The id must be the player's own. The request may be repeated on the same day and then
        // returns the jobs again, so a test can call it before this helper does.
        var own = (await player.Post("/api/business_trains/daily_initialize", ("user_id", id)))!["requests"]!;
        // Pairs jobs and people in order and stops at the shorter list, so with too few idle
        // avatars the last jobs stay empty.
        foreach (var (request, avatar) in own.Zip(await Idle(town, player)))
        {
            await player.Patch($"/api/business_requests/{request["id"]}/assign", ("avatar_id", avatar));
        }
    }

    private static async Task HoldParade(Town town, Client host)
    {
        // The server says how many seats have to be filled. They are filled with idle avatars
        // before the start is asked for.
        var seats = (int)(await host.Post("/api/parade"))!["maxMandatoryAvatarCount"]!;
        // The same field name is repeated once for each avatar, which is how these requests carry
        // a list.
        await host.Patch("/api/parade/assign_members", [("is_mandatory", "true"), .. (await Idle(town, host)).Take(seats).Select(static id => ("add_avatar_ids[]", (object)id))]);
        await host.Patch("/api/parade/start");
    }

    private static async Task<JToken> SendToParade(Client friend, params int[] guests)
    {
        // Finds the parade by its host, who has to be the first player, and expects exactly one.
        var parade = (await friend.Get("/api/parade_participations/participables", ("page", 1)))!["entries"]!.Single(static one => (int)one["parade"]!["user"]!["id"]! == First)["parade"]!;
        return (await friend.Post("/api/parade_participations", [("parade_id", parade["id"]!), .. guests.Select(static id => ("add_avatar_ids[]", (object)id))]))!;
    }

    /// <summary>
    /// Read afresh on each call, as the list changes whenever either player adds or removes
    /// somebody.
    /// </summary>
    private static async Task<JToken> Members(Client host) => (await host.Get("/api/parade"))!["members"]!;

    private static async Task<(Client First, Client Second)> Friends(Town town, int daysUntilEvent)
    {
        var (first, second) = (await town.Player(), await town.Player());
        // Both sign in again after the time has passed, and the clients returned by that are the
        // ones to go on with.
        town.Pass(TimeSpan.FromDays(daysUntilEvent));
        (first, second) = (await first.SignIn(), await second.SignIn());
        foreach (var player in new[] { first, second })
        {
            await (await Home.Of(town, player)).Finish();
        }

        // Each offers friendship to the other. The second offer meets the first and completes it,
        // so neither has to accept.
        await first.Post("/api/friend_requests", ("to_user_id", Second), ("category", 1));
        await second.Post("/api/friend_requests", ("to_user_id", First), ("category", 1));
        return (first, second);
    }

    /// <summary>Ids of those who could take on work.</summary>
    private static async Task<List<int>> Idle(Town town, Client player)
    {
        // Loads the home anew each time, since ages and work change between calls. The order of
        // the snapshot is kept, so callers can take the first, the last or the first few.
        var home = await Home.Of(town, player);
        return [.. home.Snapshot["avatars"]!.Where(avatar => LifeStages.CanWork(home.Age(avatar)) && (int)avatar["work"]!["count"]! == 0).Select(static avatar => (int)avatar["id"]!)];
    }
}
