/*
 * Plays through farming, trees, expeditions, orders, gifts and events against a town that each
 * test opens for itself. A test acts through a signed-in Client, winds the clock with town.Pass
 * instead of waiting, and reads the household from a Home. A Home shows what it last loaded, so
 * the tests call Load after their writes and before they compare. Requests that must fail go
 * through Refused, often right beside the one that succeeds, to pin down the moment at which the
 * server changes its mind.
 */
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Days in the life of the sample household, on a clock that the test winds.</summary>
public class DayTests
{
    /// <summary>The number of the notice that the court has come.</summary>
    private const int ParadeNews = 3;

    [Fact]
    public async Task ADayOfWorkPaysOff()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);

        // Everything that has ripened comes in, and the worker has learned from it.
        town.Pass(TimeSpan.FromHours(3));
        // Home was loaded before the three hours passed and not since, so these figures are the
        // ones from before the harvest, and the worker is one who was still busy then.
        var exp = (int)home.Status["expPoint"]!;
        var fields = home.All("Field").Where(field => field["slots"]!.Any()).ToList();
        var ids = fields.Select(field => (int)field["id"]!).ToList();
        var worker = (int)fields.SelectMany(field => field["slots"]!).First(slot => !(bool)slot["completed"]!)["avatarId"]!;
        var skill = (int)home.Avatar(worker)["skill"]!["farmingPoint"]!;
        await home.Complete(ids);
        await home.Collect(ids);
        await home.Load();
        Assert.All(home.All("Field"), field => Assert.Empty(field["slots"]!));
        Assert.True((int)home.Status["expPoint"]! > exp);
        Assert.True((int)home.Avatar(worker)["skill"]!["farmingPoint"]! > skill);

        // New corn goes in, as much as one pair of hands can take; none is left behind when time is up.
        var hands = home.Idle();
        // The worker's vitality sets how many fields it can tend at once. The town must have more
        // ripened fields than that, because ids[load] below is the first one too many.
        var load = WorkRules.MaxWorkload((int)home.Avatar(hands)["ability"]!["vitality"]!);
        var corn = home.Items("corn");
        await home.Start("corn", "Field", hands, ids.Take(load));
        // A slot's id is its facility's id times 100 plus its number, so the first slot of field
        // 12 is 1201. This one asks for one field more than the worker can take, while the others
        // still keep it busy.
        await player.Refused(400, "POST", "/api/slots/utilize", Home.Slot(0, (ids[load] * 100L) + 1, hands, Home.Recipe("corn", "Field"), town.Time.GetUtcNow()));
        // Tried before the clock moves, when the corn can't be ripe yet.
        await player.Refused(400, "PATCH", "/api/slots/complete", ("slot_ids[]", (ids[0] * 100L) + 1));
        town.Pass(TimeSpan.FromMinutes(10));
        await home.Complete(ids.Take(load));
        await home.Collect(ids.Take(load));
        await home.Load();
        // The corn was counted before sowing, so this is the net gain: one for each field. With 5
        // in store and a load of 3 there must be 8.
        Assert.Equal(corn + load, home.Items("corn"));
        // A count that stayed above zero would keep the worker from being idle again.
        Assert.Equal(0, (int)home.Avatar(hands)["work"]!["count"]!);
    }

    /// <summary>The child may be back before its crops are ripe.</summary>
    [Fact]
    public async Task AButlerFinishesWhatTheGiftedChildHasBegun()
    {
        await using var town = await Town.Open();
        var (player, child) = await BringUpGiftedChild(town);
        // A variable from a deconstruction can't be declared with using, so this second name is
        // there to dispose of the client.
        using var session = player;
        var home = await Home.Of(town, player);
        // No more fields than the child can tend, or Start would be refused.
        var fields = home.All("Field").Select(static field => (int)field["id"]!).Take(WorkRules.MaxWorkload((int)home.Avatar(child)["ability"]!["vitality"]!)).ToList();
        await home.Finish();
        // The chosen fields must be empty before the child can sow them. The intersection leaves
        // out fields that had no slots, as well as those that aren't used here.
        await home.Collect(home.All("Field").Where(field => field["slots"]!.Any()).Select(static field => (int)field["id"]!).Intersect(fields));
        await home.Start("corn", "Field", child, fields);
        // The child leaves and returns while the corn is still growing, since the clock hasn't
        // moved since sowing.
        await player.Patch("/api/gifted/go_away");
        await player.Patch("/api/gifted/adopt");

        // School gives the returned child something else to do while its old crops ripen.
        // Completing them must work all the same and leave its work count at zero.
        var course = BuiltContent.Master.Mst.skillCurriculums.First(static row => row.skillLevel == 0);
        await player.Post("/api/school/attend", ("avatar_id", child), ("mst_skill_curriculum_id", course.id));
        town.Pass(TimeSpan.FromMinutes(10));
        await home.Complete(fields);
        await home.Collect(fields);
        await home.Load();
        Assert.Equal(0, (int)home.Avatar(child)["work"]!["count"]!);
    }

    /// <summary>The child may be back before its cart is.</summary>
    [Fact]
    public async Task AButlerBringsHomeTheCartOfTheGiftedChild()
    {
        await using var town = await Town.Open();
        var (player, child) = await BringUpGiftedChild(town);
        using var session = player;
        // A product's id counts only together with its type, so both are compared. Single makes
        // the test fail if the wheat is missing or listed twice.
        var wheat = BuiltContent.Master.Mst.products.Single(row => row.productType == "Mst::Item" && row.productId == Home.Item("wheat"));
        await player.Post("/api/shopping_carts/free_rental");
        // The cart sets out under the child's name before the child goes away, so it is still on
        // the road when the child is adopted again.
        await player.Post("/api/shopping_carts/go", ("cart_number", 1), ("avatar_id", child), ("mst_product_id", wheat.id), ("amount", 1));
        await player.Patch("/api/gifted/go_away");
        await player.Patch("/api/gifted/adopt");

        var course = BuiltContent.Master.Mst.skillCurriculums.First(static row => row.skillLevel == 0);
        await player.Post("/api/school/attend", ("avatar_id", child), ("mst_skill_curriculum_id", course.id));
        town.Pass(TimeSpan.FromDays(1));
        // There is no assertion after these two calls because they are the check: Post fails the
        // test unless the server accepts them.
        await player.Post("/api/shopping_carts/complete", ("cart_number", 1));
        await player.Post("/api/shopping_carts/collect", ("cart_number", 1));
    }

    /// <summary>
    /// The price is worked out from the whole seconds left before the purchase. The clock stands
    /// still, so the collecting that follows can succeed only because the time was bought.
    /// </summary>
    [Fact]
    public async Task WorkCanBeBoughtForCrystals()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var slot = home.All("Field").SelectMany(field => field["slots"]!).First(slot => !(bool)slot["completed"]!);
        var seconds = (int)((DateTimeOffset)slot["endAt"]! - town.Time.GetUtcNow()).TotalSeconds;
        var crystals = (int)home.Status["crystal"]!;
        await player.Patch($"/api/slots/{slot["id"]}/chop_time");
        await player.Delete("/api/slots/collect", ("slot_ids[]", slot["id"]!));
        await home.Load();
        Assert.Equal(crystals - CrystalCalculator.ReduceTime(seconds), (int)home.Status["crystal"]!);
    }

    /// <summary>
    /// Three rounds of five fruits make fifteen. Felling is refused after 0, 5 and 10 fruits and
    /// accepted after 15, which is why the test picks a tree that has borne nothing yet.
    /// </summary>
    [Fact]
    public async Task ATreeBearsFifteenFruits()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var tree = (int)home.All("CottonTree").First(tree => (int)tree["totalCollected"]! == 0)["id"]!;
        // The axe is at hand before the first attempt, so the refusals in the loop are not for
        // want of a tool.
        await player.Post("/api/items/vend", ("mst_item_id", Home.Item("axe")), ("amount", 1));
        for (var round = 0; round < 3; round++)
        {
            await player.Refused(400, "DELETE", $"/api/trees/{tree}/chop_down");
            town.Pass(TimeSpan.FromDays(1));
            // The five slots of tree 7 would be 701 to 705. The cast to object gives the pairs the
            // type that Delete takes.
            await player.Delete("/api/slots/collect", [.. Enumerable.Range(1, 5).Select(number => ("slot_ids[]", (object)((tree * 100L) + number)))]);
        }

        await player.Delete($"/api/trees/{tree}/chop_down");
        await home.Load();
        Assert.DoesNotContain(home.All("CottonTree"), facility => (int)facility["id"]! == tree);
    }

    [Fact]
    public async Task AnExpeditionBringsThingsHome()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromHours(2));
        var home = await Home.Of(town, player);
        await home.Finish();
        var site = home.Id("Mountain");
        // Explorers from the sample household are brought in first, so that the site holds only
        // the party sent below.
        foreach (var old in home.The("Mountain")["explorers"]!)
        {
            await player.Patch($"/api/facilities/{site}/explorers/{old["id"]}/collect", ("target", "obtain"));
        }

        var explorer = home.Idle();
        var party = await player.Post($"/api/facilities/{site}/explorers", ("explorers[][avatar_id]", explorer));
        // The reply to the departure already names the recipe, so the test knows what the party
        // will bring before it is back.
        var find = BuiltContent.Master.Recipe((int)party![0]!["mstItemRecipeId"]!);
        await player.Refused(400, "PATCH", $"/api/facilities/{site}/explorers/{party[0]!["id"]}/collect", ("target", "obtain"));

        // The game is closed while the party is away: explorers who are back are free when the town loads.
        town.Pass(TimeSpan.FromHours(1));
        await home.Load();
        // Loading alone must free the explorer; its find still waits to be collected.
        Assert.Equal(0, (int)home.Avatar(explorer)["work"]!["count"]!);
        // Counted after the load and before collecting, so that the difference is this find alone.
        var before = Amount(home, find.productId);
        await player.Patch($"/api/facilities/{site}/explorers/{party[0]!["id"]}/collect", ("target", "obtain"));
        // A second collect is refused, and the sum below shows that the find was paid out once.
        await player.Refused(400, "PATCH", $"/api/facilities/{site}/explorers/{party[0]!["id"]}/collect", ("target", "obtain"));
        await home.Load();
        Assert.Equal(before + find.producedAmount, Amount(home, find.productId));
    }

    /// <summary>The fifth day of the calendar is one of fever, in every cycle. Clients know of it before.</summary>
    [Theory]
    [InlineData(2, 1.0)]
    [InlineData(4, 1.5)]
    [InlineData(32, 1.5)]
    public async Task OrdersComeAndGo(int day, double pay)
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromDays(day));
        await player.SignIn();
        var fever = (await player.Get("/api/event_data"))!["orderFever"]!;
        // Equality tests both directions: on a fever day the start has passed, on another day it
        // must lie ahead, so the client is told of the next fever. Day 32 is day 4 plus 28 and has
        // to behave like it.
        Assert.Equal(pay > 1, (DateTimeOffset)fever["startAt"]! <= town.Time.GetUtcNow());
        Assert.True((DateTimeOffset)fever["endAt"]! > town.Time.GetUtcNow());
        var board = (await player.Get("/api/orders"))!["orders"]!;
        // Sorted first, because the order of the reply doesn't matter; what counts is that each
        // place from 0 to 4 is there once. Place 0 is the king's.
        var places = board.Select(order => (int)order["number"]!).Order().ToList();
        Assert.Equal([0, 1, 2, 3, 4], places);
        var king = board.Single(order => (int)order["number"]! == 0);
        // A time in the past means that the king's order is open, one in the future that he is
        // still awaited.
        Assert.InRange((DateTimeOffset)king["enabledAt"]!, town.Time.GetUtcNow().AddHours(-4), town.Time.GetUtcNow().AddHours(2));

        var order = board.First(order => (int)order["number"]! == 1);
        // The household gets exactly what the order asks for, so that completing it can't fail for
        // lack of goods.
        foreach (var item in order["mstOrder"]!["requiredItems"]!)
        {
            await player.Post("/api/items/vend", ("mst_item_id", item["mstItemId"]!), ("amount", item["amount"]!));
        }

        var home = await Home.Of(town, player);
        // Read from a Home loaded after the goods were got, so whatever they cost is not mistaken
        // for part of the pay.
        var money = (int)home.Status["money"]!;
        // The reply is the order that takes this one's place, and it is thrown away further down.
        var next = await player.Patch($"/api/orders/{order["id"]}/complete");
        await player.Refused(400, "PATCH", $"/api/orders/{order["id"]}/complete");
        await player.Patch("/api/orders/receive");
        await player.Refused(400, "PATCH", "/api/orders/receive");
        await home.Load();
        // The pay is rounded up: an order worth 101 brings 152 at a rate of 1.5, and 101 at a rate
        // of 1.
        Assert.Equal(money + (int)Math.Ceiling(pay * (int)order["mstOrder"]!["money"]!), (int)home.Status["money"]!);

        // Another one comes in the place of an order that was thrown away.
        var other = await player.Delete($"/api/orders/{next!["id"]}");
        Assert.NotEqual((string?)next["mstOrder"]!["title"], (string?)other!["mstOrder"]!["title"]);
        // The tolerance is a tenth of a minute, or six seconds.
        Assert.Equal(15, ((DateTimeOffset)other["enabledAt"]! - town.Time.GetUtcNow()).TotalMinutes, 0.1);
        var hurried = await player.Post($"/api/orders/{other["id"]}/reduce");
        Assert.True((DateTimeOffset)hurried!["enabledAt"]! < town.Time.GetUtcNow());
    }

    [Fact]
    public async Task APlayerWhoComesAtOneHourEachDayMeetsTheKing()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        // Throwing his order away makes the king absent at the start, the harder case for a player
        // who looks in at a fixed hour.
        await player.Delete($"/api/orders/{(await King())["id"]}");
        for (var (day, missed) = (0, 0); day < 11; day++)
        {
            town.Pass(TimeSpan.FromDays(1));
            await player.SignIn();
            // Counts days missed in a row and falls back to zero when he is there. One missed day
            // is allowed, the second in a row fails. The clock moves before each look, so a
            // failure at day 1 speaks of the looks after one and two days.
            missed = (DateTimeOffset)(await King())["enabledAt"]! <= town.Time.GetUtcNow() ? 0 : missed + 1;
            Assert.True(missed < 2, $"The king is away on the days {day} and {day + 1}");
        }

        // Asks for the board anew at each call, because the king's order changes as days go by.
        async Task<JToken> King() => (await player.Get("/api/orders"))!["orders"]!.Single(static order => (int)order["number"]! == 0);
    }

    /// <summary>
    /// The two ranks lie on either side of the border: 7 hears nothing, 8 is told.
    /// </summary>
    [Theory]
    [InlineData(7, false)]
    [InlineData(8, true)]
    public async Task SmallTownsHearNothingOfTheParadeThatPassesBy(int rank, bool isTold)
    {
        await using var town = await Town.Open();
        using var first = await town.Player();
        await town.Promote(12, rank);
        town.Pass(TimeSpan.FromDays(8));
        // The same device comes back eight days later, so this is the promoted household and not a
        // new one.
        using var player = await town.Player(first.Device);
        Assert.Equal(isTold, (await player.Get("/api/announcements"))!.Any(static notice => (int)notice["id"]! == ParadeNews));
    }

    [Fact]
    public async Task EveryDayBringsAGift()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        for (var day = 1; day <= 3; day++)
        {
            var calendar = (await player.Get("/api/operation_data"))!["normalLoginBonus"]!;
            var home = await Home.Of(town, player);
            // Must be false again each morning, although yesterday's gift was taken.
            Assert.False((bool)home.Snapshot["user"]!["loginBonus"]!["normalReceived"]!);
            var entry = await player.Post("/api/login_bonus/receive", ("opr_login_bonus_id", calendar["id"]!));
            // The gift has to belong to this calendar and to the clock's day of the month, not to
            // the number of gifts received so far.
            Assert.Contains(calendar["rewards"]!, reward => (int)reward["id"]! == (int)entry!["oprLoginBonusRewardId"]! && (int)reward["day"]! == town.Time.GetUtcNow().Day);
            await player.Refused(409, "POST", "/api/login_bonus/receive", ("opr_login_bonus_id", calendar["id"]!));
            await home.Load();
            // One entry is added each day; the refused second attempt must leave none.
            Assert.Equal(day, home.Snapshot["user"]!["loginBonus"]!["normalLoginBonusHistories"]!.Count());
            town.Pass(TimeSpan.FromDays(1));
        }
    }

    /// <summary>The calendar that the client opens is that of the day on which it came.</summary>
    [Fact]
    public async Task AMonthsLastGiftIsGivenAfterMidnight()
    {
        // Starts a minute before midnight, so the two minutes below lead from 30 June to 1 July
        // while the client still holds June's calendar.
        await using var town = await Town.Open(begins: new DateTimeOffset(2025, 6, 30, 23, 59, 0, TimeSpan.Zero));
        using var player = await town.Player();
        var june = (await player.Get("/api/operation_data"))!["normalLoginBonus"]!;
        town.Pass(TimeSpan.FromMinutes(2));
        var entry = await player.Post("/api/login_bonus/receive", ("opr_login_bonus_id", june["id"]!));
        Assert.Equal(30, (int)june["rewards"]!.Single(reward => (int)reward["id"]! == (int)entry!["oprLoginBonusRewardId"]!)["day"]!);
        await player.Refused(409, "POST", "/api/login_bonus/receive", ("opr_login_bonus_id", june["id"]!));

        // Fetched after midnight, this is a calendar of its own: June's late gift must not use up
        // the first one of July.
        var july = (await player.Get("/api/operation_data"))!["normalLoginBonus"]!;
        await player.Post("/api/login_bonus/receive", ("opr_login_bonus_id", july["id"]!));
        await player.Refused(409, "POST", "/api/login_bonus/receive", ("opr_login_bonus_id", june["id"]!));

        // Of a calendar that has long been over nobody must hear that today's gift was received: the client loads anew.
        town.Pass(TimeSpan.FromDays(2));
        await player.Refused(409, "POST", "/api/login_bonus/receive", ("opr_login_bonus_id", june["id"]!));
    }

    /// <param name="held">The family's copies of the pattern that the reward names.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public async Task NoEventPaysAPatternTwice(int held)
    {
        const int reward = 10, pattern = 1126;
        await using var town = await Town.Open();
        var player = await town.Player();
        // Points and pattern are written straight into the household's records, so that the reward
        // can be claimed without playing the event.
        await town.Change("books", static _ => true, static books => books["balloon"] = new JObject { ["round"] = 1, ["points"] = 12_000 });
        await town.Change("items", static _ => true, items => items["amounts"]![$"{pattern}"] = held);
        // A new client for the same device signs in after the changes and reads the household from
        // there.
        player = await town.Player(player.Device);
        var home = await Home.Of(town, player);
        var crystals = (int)home.Status["crystal"]!;
        await player.Post("/api/balloons/rewards/receive", ("evt_balloon_reward_id", reward));
        await home.Load();
        // One copy must be there in both cases. With none held, the reward adds it and the
        // crystals don't grow; with one held, the count stays and crystals are paid instead.
        Assert.Equal(1, (int)home.Snapshot["items"]!.Single(static item => (int)item["mstItemId"]! == pattern)["amount"]!);
        Assert.Equal(held > 0, (int)home.Status["crystal"]! > crystals);
    }

    /// <summary>Gives a player whose gifted child is old enough for the knight.</summary>
    private static async Task<(Client Player, int Child)> BringUpGiftedChild(Town town)
    {
        // This client and the visitor are disposed of here, as only the device matters for coming
        // back. The one that is returned belongs to the caller, who must dispose of it.
        using var first = await town.Player();
        await town.Promote(60, 40);
        town.Pass(TimeSpan.FromDays(2));
        using var visitor = await town.Player(first.Device);
        var child = (int)(await visitor.Post("/api/gifted", ("gender", 0)))!["avatar"]!["id"]!;
        // Moving the birthday back ten and a half days ages the child without winding the clock,
        // which would also change the rest of the town.
        await town.Change("avatar", avatar => (int)avatar["id"]! == child, avatar => avatar["birthday"] = town.Time.GetUtcNow().AddDays(-10.5));
        return (await town.Player(first.Device), child);
    }

    /// <summary>
    /// An item that the household has no row for counts as 0, so a first find can be compared like
    /// any other.
    /// </summary>
    private static int Amount(Home home, int item) =>
        (int?)home.Snapshot["items"]!.FirstOrDefault(row => (int)row["mstItemId"]! == item)?["amount"] ?? 0;
}
