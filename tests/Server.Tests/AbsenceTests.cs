/*
 * Checks what the passing or jumping of the clock does to a family, its work, its proposals and
 * the events of the town. The tests open a Town with a clock of its own, sign in a player, move
 * the clock with Pass or AdjustTime, and compare what Home reads from the server before and after.
 * Town.Restart begins the server anew at the time then set, and a client with the same Device
 * finds the same player again. The expected ages follow from two years of life per day, of which
 * one absence counts three days at most.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using SQLite;

namespace Marrowby.Tests;

/// <summary>What a player finds who was away, or whose clock was wrong.</summary>
public class AbsenceTests
{
    /// <summary>
    /// A daughter of the family that a new player starts with. Proposing below contains the same
    /// id, so the two have to change together.
    /// </summary>
    private const int Daughter = 1_000_005;
    private const string Proposing = "/api/avatars/1000005/sent_proposal";

    /// <param name="isOpen">The game was left open, and asked for news all the time.</param>
    [Theory]
    [InlineData(0.04, 0, false)]
    [InlineData(0.4, 0, false)]
    [InlineData(30, 27, false)]
    [InlineData(400, 397, false)]
    [InlineData(7, 4, true)]
    public async Task AFamilyIsStillThere(double days, int frozen, bool isOpen)
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var before = await Home.Of(town, player);
        // Ages by id, taken before the absence. They are compared instead of birthdays, which the
        // server may move to make up for time that doesn't count.
        var ages = before.Snapshot["avatars"]!.ToDictionary(static avatar => (int)avatar["id"]!, before.Age);
        // Only for a game left open: seven days make 168 polls, one an hour. The clock has then
        // already moved, so the Pass below adds nothing.
        for (var hour = 0; isOpen && hour < days * 24; hour++)
        {
            town.Pass(TimeSpan.FromHours(1));
            await player.Get("/api/polling");
        }

        town.Pass(TimeSpan.FromDays(isOpen ? 0 : days));
        await player.SignIn();
        var after = await Home.Of(town, player);
        // The head is still the same person, so nobody has died or been succeeded during the
        // absence.
        Assert.Equal((int)before.Snapshot["avatars"]!.Single(static avatar => (bool)avatar["isHead"]!)["id"]!, (int)after.Snapshot["avatars"]!.Single(static avatar => (bool)avatar["isHead"]!)["id"]!);
        foreach (var (id, age) in ages)
        {
            // Of 30 days 27 are frozen, and the other three make 6 years, or 7 if a birthday falls
            // into the odd hours. The seven days of polling give the same 6, so asking for news
            // doesn't count as playing. For 0.4 days the cast gives 0, and so 0 or 1 year.
            Assert.InRange(after.Age(after.Avatar(id)) - age, 2 * (int)(days - frozen), 2 * (int)(days - frozen) + 1);
        }

        // The work that went on meanwhile is done, however long the player was away.
        await after.Finish();
        Assert.DoesNotContain(after.Snapshot["facilities"]!.SelectMany(static facility => facility["slots"]!), slot => !(bool)slot["completed"]! && slot["avatarId"] is not null);
    }

    /// <summary>The player left a screen open for a week, and then has a couple pray for a child.</summary>
    [Fact]
    public async Task AChildThatIsPaidForComesAtOnceAfterALongRest()
    {
        const int mother = 1_000_002;
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Post("/api/user/modernize");
        // Nobody signs in after the week, so the prayer below is the first request that meets the
        // long gap.
        town.Pass(TimeSpan.FromDays(7));
        var child = (int)(await player.Post($"/api/avatars/{mother}/children"))!["id"]!;
        var family = (await player.Post("/api/user/modernize"))!["avatars"]!;
        // The birthday of a child on its way lies ahead, here by three minutes at most. If the
        // days that don't count were added to it as to the rest of the family, it would be days
        // away.
        Assert.InRange((DateTimeOffset)family.Single(avatar => (int)avatar["id"]! == child)["birthday"]! - town.Time.GetUtcNow(), TimeSpan.Zero, TimeSpan.FromMinutes(3));
    }

    /// <summary>The player left the family list open for ten days, and then takes somebody in.</summary>
    [Theory]
    [InlineData("/api/avatars/adoptables/candidates", "/api/avatars/adoptables")]
    [InlineData("/api/avatars/inheritables/candidates", "/api/avatars/inheritables")]
    public async Task WhoeverJoinsTheFamilyAfterALongRestKeepsTheAge(string offer, string take)
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        // There is no sign-in after this, so the list of candidates is the first thing that the
        // server is asked for after the rest.
        town.Pass(TimeSpan.FromDays(10));
        var child = (await player.Get(offer))![0]!;
        var taken = await player.Post(take, ("id", (string)child["hashCode"]!));
        home = await Home.Of(town, player);
        // One of the two calls wraps the new member in "avatar" and the other gives it bare. Both
        // ages are reckoned with the freshly loaded home and have to agree exactly.
        Assert.Equal(home.Age(child), home.Age(home.Avatar((int)(taken!["avatar"] ?? taken)["id"]!)));
    }

    /// <summary>The player looked at the children before the long rest, and takes one of them in after it.</summary>
    [Fact]
    public async Task AChildOnOfferGrowsOlderWithTheFamily()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var child = (await player.Get("/api/avatars/inheritables/candidates"))![0]!;
        // The distance between the two birthdays. Whatever the server adds to the head's birthday
        // for the long rest it must add to the child on offer as well, or this distance changes.
        var before = YoungerThanHead(home, child);
        town.Pass(TimeSpan.FromDays(10));
        var taken = await player.Post("/api/avatars/inheritables", ("id", (string)child["hashCode"]!));
        home = await Home.Of(town, player);
        Assert.Equal(before, YoungerThanHead(home, home.Avatar((int)taken!["id"]!)));

        static TimeSpan YoungerThanHead(Home home, JToken avatar) =>
            (DateTimeOffset)avatar["birthday"]! - (DateTimeOffset)home.Snapshot["avatars"]!.Single(static one => (bool)one["isHead"]!)["birthday"]!;
    }

    /// <summary>Nobody grows younger, whatever the clock does, and others see everybody at the age at which the player will find them.</summary>
    /// <param name="years">By which the family is older in the end.</param>
    /// <param name="visits">Who comes, the player or another one, and what the clock says then, in hours since the beginning.</param>
    [Theory]
    [InlineData(6, "other 720", "other 719.998", "player 719.998")]
    [InlineData(6, "other 720", "other 711", "other 721", "player 712")]
    [InlineData(4, "player 50", "player 0.1", "other 48", "player 48")]
    [InlineData(8, "player 400", "player 100", "other 124", "player 124")]
    public async Task AFamilyLivesByItsPlayersTime(int years, params string[] visits)
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        using var other = await town.Player();
        var (begin, ages) = (town.Time.GetUtcNow(), Ages(await player.Post("/api/user/modernize")));
        var seen = ages;
        foreach (var visit in visits)
        {
            // The hours count from the beginning and not from the last visit, so a smaller number
            // than before turns the clock back.
            town.Time.AdjustTime(begin.AddHours(double.Parse(visit.Split(' ')[1], CultureInfo.InvariantCulture)));
            await town.Restart();
            var isPlayer = visit.StartsWith("player", StringComparison.Ordinal);
            using var visitor = await town.Player((isPlayer ? player : other).Device);
            // The player loads the family directly, while the other one sees it as a visitor to
            // user 1, who is the player. Both ways have to show the same lives.
            var now = Ages(isPlayer ? await visitor.Post("/api/user/modernize") : (await visitor.Get("/api/neighbor/visit", ("user_id", 1)))!["user"]);
            // From one visit to the next nobody may get younger, nor older by more than one
            // absence allows: three days are 6 years, and one more for a birthday between.
            Assert.All(seen, before => Assert.InRange(now[before.Key], before.Value, before.Value + 7));
            seen = now;
        }

        // 720 hours away count as 72 and make 6 years. After 50 hours, which make 4, the clock
        // goes back and comes to 48 again, which adds nothing. After 400 hours, which count as 72,
        // the day from hour 100 to hour 124 adds 2 and makes 8.
        Assert.All(ages, before => Assert.InRange(seen[before.Key] - before.Value, years, years + 1));

        Dictionary<int, int> Ages(JToken? family) => family!["avatars"]!.ToDictionary(static avatar => (int)avatar["id"]!, new Home(town, player).Age);
    }

    /// <summary>An earlier program kept the lives moved in the save file once another player had looked at the family.</summary>
    [Fact]
    public async Task AnOlderSaveThatOthersHaveLookedAtGoesOn()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var (begin, head) = (town.Time.GetUtcNow(), home.Snapshot["avatars"]!.First());
        var (id, age) = ((int)head["id"]!, home.Age(head));
        town.Pass(TimeSpan.FromDays(30));
        // Builds such a save: somebody looked on day 29, and of those 29 days all but three, that
        // is 26, were added to the birthday.
        await town.Change("avatar", avatar => (int)avatar["id"]! == id, avatar => avatar["birthday"] = ((DateTimeOffset)head["birthday"]!).AddDays(26));
        await town.Change("books", static _ => true, books => books["lookedAt"] = begin.AddDays(29));
        using var again = await town.Player(player.Device);
        // On day 30 the birthday alone would give four days, or 8 years. The load has to take off
        // the last day as well, which leaves 6, and the second load must not take it off again.
        for (var load = 0; load < 2; load++)
        {
            home = await Home.Of(town, again);
            Assert.InRange(home.Age(home.Avatar(id)) - age, 6, 7);
        }
    }

    [Theory]
    [InlineData(365 * 24)]
    [InlineData(8)]
    public async Task AClockThatWasAheadDoesNoHarm(int hours)
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var ages = home.Snapshot["avatars"]!.ToDictionary(static avatar => (int)avatar["id"]!, home.Age);
        var now = town.Time.GetUtcNow();
        // The player signs in, finishes work and sows wheat while the clock is wrong, so the save
        // gets times from the future.
        town.Time.AdjustTime(now.AddHours(hours));
        await player.SignIn();
        await home.Finish();
        var field = home.All("Field").First(static field => !field["slots"]!.Any());
        await home.Start("wheat", "Field", home.Idle(), (int)field["id"]!);

        // The right time is only five minutes after the beginning, and so lies before what the
        // save has noted.
        town.Time.AdjustTime(now.AddMinutes(5));
        await town.Restart();
        using var again = await town.Player(player.Device);
        home = await Home.Of(town, again);
        foreach (var (id, age) in ages)
        {
            // The time ahead may count as one absence and no more, so a year gives 7 years at most
            // instead of 730.
            Assert.InRange(home.Age(home.Avatar(id)) - age, 0, 7);
        }

        var slot = home.Snapshot["facilities"]!.Single(one => (int)one["id"]! == (int)field["id"]!)["slots"]!.Single();
        // The wheat was sown by the wrong clock, yet must be ripe within an hour of the right one.
        // Otherwise the field would be blocked for as long as the clock was ahead.
        Assert.InRange((DateTimeOffset)slot["endAt"]!, now, now.AddHours(1));
        town.Pass(TimeSpan.FromHours(1));
        await home.Finish();
        await home.Collect((int)field["id"]!);
    }

    /// <summary>
    /// Two systems on one computer may each take its clock for something else, and a flat battery begins at an old date whenever the computer is
    /// switched on. The right time comes some minutes later.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    [InlineData(-9)]
    [InlineData(50)]
    [InlineData(-25 * 365 * 24)]
    public async Task AClockThatIsWrongAtEachStartTakesNothing(int hours)
    {
        await using var town = await Town.Open();
        using var first = await town.Player();
        await town.Promote(30, 20);
        using var player = await town.Player(first.Device);
        await player.Patch("/api/bonus_expansions/house_bonus_expand", ("category", 3));
        // Takes the cart with the longest rental. Like the extra rooms it has an end that must not
        // move, whichever clock the server starts with.
        await player.Post("/api/shopping_carts/rental", ("cart_number", 2), ("mst_shopping_cart_id", BuiltContent.Master.Mst.shoppingCart.settings.MaxBy(static row => row.span).id));
        var (home, begin) = (await Home.Of(town, player), town.Time.GetUtcNow());
        var (ages, rooms, cart) = (home.Snapshot["avatars"]!.ToDictionary(static avatar => (int)avatar["id"]!, home.Age), Rooms(), await Cart(player));
        for (var day = 1; day <= 5; day++)
        {
            // Each day has two starts, first with the wrong clock and then with the right one.
            // With 50 hours ahead, the fifth day allows 8 to 16 years: 2 for each full day, up to
            // 11 for five days, and 5 for the 50 hours, rounded up from 4.17. A clock that is
            // behind adds nothing to the limit.
            foreach (var time in new[] { begin.AddDays(day).AddHours(hours), begin.AddDays(day).AddMinutes(5) })
            {
                town.Time.AdjustTime(time);
                await town.Restart();
                using var again = await town.Player(player.Device);
                home = await Home.Of(town, again);
                // The ends are compared as text, so a shift by a single second would show. Home
                // has to be replaced first, as Rooms reads from it.
                Assert.Equal((rooms, cart), (Rooms(), await Cart(again)));

                // The hours by which the clock is ahead count only once, but each day counts.
                Assert.All(ages, age => Assert.InRange(home.Age(home.Avatar(age.Key)) - age.Value, 2 * (day - 1), (2 * day) + 1 + (int)Math.Ceiling(Math.Clamp(hours, 0, 72) / 12.0)));
            }
        }

        string Rooms() => home.Snapshot["user"]!["timer"]!["houseExpandUntil"]!.ToString();

        static async Task<string> Cart(Client client) => (await client.Get("/api/shopping_carts"))!.Single(static cart => (int)cart["cartNumber"]! == 2)["rentalEndAt"]!.ToString();
    }

    /// <summary>The battery is flat, and the player starts the computer anew every few minutes.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(9000)]
    public async Task AClockThatLosesItsDateForMinutesMakesNobodyOlder(int days)
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var (home, begin) = (await Home.Of(town, player), town.Time.GetUtcNow());
        var ages = home.Snapshot["avatars"]!.ToDictionary(static avatar => (int)avatar["id"]!, home.Age);
        for (var start = 1; start <= 4; start++)
        {
            // The starts lie at minutes 4, 8, 12 and 16, and the odd ones have the old date. Each
            // return to the right date looks like an absence of days, which would add up to 6
            // years if it counted. Only 16 minutes really pass, so one birthday is the most that
            // can fall into them.
            town.Time.AdjustTime(begin.AddMinutes(4 * start).AddDays(start % 2 == 0 ? 0 : -days));
            await town.Restart();
            using var again = await town.Player(player.Device);
            home = await Home.Of(town, again);
            Assert.All(ages, age => Assert.InRange(home.Age(home.Avatar(age.Key)) - age.Value, 0, 1));
        }
    }

    [Fact]
    public async Task AClockThatWasAheadAtTheFirstStartIsForgotten()
    {
        await using var town = await Town.Open();
        var now = town.Time.GetUtcNow();
        using var player = await town.Player();
        await player.Post("/api/user/modernize");
        // The town was first opened with a clock that was a year ahead, and from here on the time
        // is right.
        town.Time.AdjustTime(now.AddYears(-1));
        await town.Restart();
        using var again = await town.Player(player.Device);
        var home = await Home.Of(town, again);
        // Reckoned by the clock alone, a year back would make everybody 730 years younger and
        // leave no grown-ups.
        Assert.Contains(home.Snapshot["avatars"]!, avatar => home.Age(avatar) >= 20);
        Assert.NotEmpty((JObject)(await again.Get("/api/event_data"))!);
    }

    /// <summary>A computer whose battery is empty begins at an old date until somebody puts it right.</summary>
    [Fact]
    public async Task AClockThatWasBehindForOneStartIsForgotten()
    {
        await using var town = await Town.Open();
        var now = town.Time.GetUtcNow();
        using var player = await town.Player();
        // Kept for comparison: both the balloon event and the lives of the neighbours hang on when
        // the town began.
        var (events, neighbour) = (await player.Get("/api/event_data"), await Neighbour(player));
        // Two starts with a date five years old, three minutes apart, and then one with the right
        // time. The old date must not be taken for the new beginning, not even when a second start
        // seems to confirm it.
        foreach (var time in new[] { now.AddYears(-5), now.AddYears(-5).AddMinutes(3), now.AddMinutes(10) })
        {
            town.Time.AdjustTime(time);
            await town.Restart();
        }

        using var again = await town.Player(player.Device);
        Assert.Equal(events!["balloon"]!["startAt"], (await again.Get("/api/event_data"))!["balloon"]!["startAt"]);
        Assert.Equal(neighbour, await Neighbour(again));

        // Puts ids and birthdays into one string, so that a neighbour who is missing, added or
        // moved in time makes a difference.
        static async Task<string> Neighbour(Client client) =>
            string.Join(' ', (await client.Get("/api/neighbor/visit", ("user_id", 1001)))!["user"]!["avatars"]!.Select(static person => $"{person["id"]} {person["birthday"]}"));
    }

    /// <summary>The first start had a clock that was ahead, and the next one runs until that time has come.</summary>
    [Fact]
    public async Task ATownThatHasGoneOnForWeeksKeepsItsBeginning()
    {
        await using var town = await Town.Open();
        // The town was opened at a time that now lies 40 days ahead.
        town.Time.AdjustTime(town.Time.GetUtcNow().AddDays(-40));
        await town.Restart();
        using var player = await town.Player();
        // 42 days lead two days past the time of the first start, with a sign-in and a poll on
        // each of them.
        for (var day = 0; day < 42; day++)
        {
            town.Pass(TimeSpan.FromDays(1));
            await player.SignIn();
            await player.Get("/api/polling");
        }

        var fever = await NextFever(player);
        // The running town and the one that reads its beginning from the save have to agree on the
        // next fever. If they didn't, a restart would move the events.
        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Equal(fever, await NextFever(again));

        static async Task<string?> NextFever(Client client) => (string?)(await client.Get("/api/event_data"))!["orderFever"]!["startAt"];
    }

    /// <summary>The player plays over midnight with a clock that has lost its date.</summary>
    [Fact]
    public async Task ATownKeepsItsBeginningThroughANightInAnotherYear()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var (events, now) = ((await player.Get("/api/event_data"))!.ToString(), town.Time.GetUtcNow());
        town.Time.AdjustTime(now.AddYears(-5));
        await town.Restart();
        using var lost = await town.Player(player.Device);
        await lost.Get("/api/polling");
        // Takes the town into a new day while the date is wrong. The sign-in and the poll give the
        // server occasion to note that day.
        town.Pass(TimeSpan.FromDays(1));
        await lost.SignIn();
        await lost.Get("/api/polling");

        // Back to the very moment at which the events were read, so the two answers must be equal
        // to the letter.
        town.Time.AdjustTime(now);
        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Equal(events, (await again.Get("/api/event_data"))!.ToString());
    }

    /// <summary>The first program noted no day, a later one an empty one.</summary>
    [Theory]
    [InlineData("DELETE FROM setting WHERE name = 'first-day'")]
    [InlineData("UPDATE setting SET value = '' WHERE name = 'first-day'")]
    public async Task ATownWithoutAFirstDayOpensWhateverTheClockSays(string fault)
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var (events, now) = (await player.Get("/api/event_data"), town.Time.GetUtcNow());
        // The server has to let go of the save before the test opens it, and the twin goes as
        // well, so that the test rests on the altered file.
        await town.Server.DisposeAsync();
        File.Delete(Path.Combine(town.Options.DataFolder, "town.db.twin"));
        using (var save = new SQLiteConnection(Path.Combine(town.Options.DataFolder, "town.db")))
        {
            save.Execute(fault);
            save.Execute("ALTER TABLE record DROP COLUMN digest");
        }

        // The town first opens with a clock 35 days behind, when it has no first day to go by, and
        // then with the right one. The balloon has to come out as it was before.
        foreach (var time in new[] { now.AddDays(-35), now.AddMinutes(10) })
        {
            town.Time.AdjustTime(time);
            await town.Restart();
        }

        using var again = await town.Player(player.Device);
        Assert.Equal(events!["balloon"], (await again.Get("/api/event_data"))!["balloon"]);
    }

    /// <summary>A player who proposes and comes back only after the proposal has lapsed still finds an answer.</summary>
    [Fact]
    public async Task AProposalIsAnsweredHoweverLongNobodyLooks()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromHours(40));
        await player.SignIn();
        var suitor = (await player.Get("/api/avatars/search/suggest", ("avatar_id", Daughter), ("gender", 0)))!.First();
        await player.Post(Proposing, ("to_avatar_id", suitor["id"]!), ("approach", "direct"));
        // Nobody asks the server anything during these three days, so the answer has to be worked
        // out when the family is loaded.
        town.Pass(TimeSpan.FromDays(3));
        var proposals = (await player.Post("/api/user/modernize"))!["proposals"]!;
        Assert.NotEqual("Pending", (string?)proposals.Single(proposal => (int)proposal["fromAvatarId"]! == Daughter)["state"]);
    }

    /// <summary>The family waits for its player, and so does whom it has asked: nobody marries an old man who was young when he was chosen.</summary>
    [Theory]
    [InlineData(0, 200)]
    [InlineData(-40, -1)]
    public async Task WhomThePlayerHasChosenIsStillYoung(int leastLiking, int mostLiking)
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromHours(40));
        await player.SignIn();
        var home = await Home.Of(town, player);
        // The two cases choose by sign: somebody who likes the daughter, or somebody who likes her
        // less than nothing.
        var chosen = await Choose(home, leastLiking, mostLiking);
        var age = home.Age(chosen);
        // Thirty days would make 60 years. The chosen one may age by 7 at most, just as the family
        // does.
        town.Pass(TimeSpan.FromDays(30));
        await player.SignIn();
        await home.Load();
        // Whoever dislikes her has to be won over with a second try for crystals. With the other
        // one the wedding has only to be acknowledged.
        if (mostLiking < 0)
        {
            Assert.True((bool)(await player.Patch(Proposing + "/retry", ("use_crystal", "true")))!["result"]!);
        }
        else
        {
            await player.Delete(Proposing + "/wedded");
        }

        await home.Load();
        var spouse = home.Avatar((int)chosen["id"]!);
        Assert.Equal(Daughter, (int)spouse["spouseId"]!);
        Assert.False((bool)spouse["retired"]!);
        Assert.InRange(home.Age(spouse) - age, 0, 7);
    }

    /// <summary>The player left a neighbour's town open for a week, and proposes there before going home.</summary>
    [Fact]
    public async Task WhoIsAskedAfterALongRestKeepsTheAge()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        // Nobody signs in or goes home after the week, so the search in Choose is the first
        // request after it.
        town.Pass(TimeSpan.FromDays(7));
        var chosen = await Choose(home, 0, 200);
        var age = home.Age(chosen);
        await home.Load();
        // No time passes between the two readings, so the ages have to be equal, without the room
        // that other tests leave.
        Assert.Equal(age, home.Age(home.Snapshot["proposals"]!.Single(static proposal => (int)proposal["fromAvatarId"]! == Daughter)["toAvatar"]!));
    }

    /// <summary>The answer comes before the client hears of it, and still shows the price of a proposal that nobody has answered.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(40, false)]
    public async Task OnlyAProposalWithoutAnswerCostsSomethingToWithdraw(int hours, bool isPaid)
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromHours(40));
        await player.SignIn();
        var home = await Home.Of(town, player);
        // Takes somebody who dislikes her, so that the answer, once it is there, is no wedding.
        await Choose(home, -40, -1);
        town.Pass(TimeSpan.FromHours(hours));
        await home.Load();
        // Read after Choose, which may have withdrawn other proposals on its way, so that the
        // difference below holds only the last withdrawal.
        var crystals = (int)home.Status["crystal"]!;
        // At once the proposal is unanswered, and withdrawing it succeeds and costs the price.
        // After 40 hours there is an answer, so the call must refuse and take nothing, even though
        // the client agreed to pay.
        Assert.Equal(isPaid, (bool)(await player.Delete(Proposing + "/cancel", ("use_crystal", "true")))!["result"]!);
        await home.Load();
        Assert.Equal(isPaid ? BuiltContent.Master.Config.price.proposalCancel : 0, crystals - (int)home.Status["crystal"]!);
    }

    /// <summary>Lets the daughter propose to someone who likes her so much.</summary>
    private static async Task<JToken> Choose(Home home, int leastLiking, int mostLiking)
    {
        // Searches up to ten times, as one search may bring nobody who fits.
        for (var i = 0; i < 10; i++)
        {
            foreach (var single in (await home.Client.Get("/api/avatars/search/suggest", ("avatar_id", Daughter), ("gender", 0)))!.Where(single => home.Age(single) < 35))
            {
                // How much somebody likes her is known only from the answer to a proposal, so she
                // proposes to one after another. The one who fits is returned with the proposal
                // still standing, and the tests build on that.
                if ((int)(await home.Client.Post(Proposing, ("to_avatar_id", single["id"]!), ("approach", "direct")))!["compatibility"]! is var liking && liking >= leastLiking && liking <= mostLiking)
                {
                    return single;
                }

                // Withdraws the proposal to somebody who doesn't fit before she asks the next one.
                await home.Client.Delete(Proposing + "/cancel");
            }
        }

        throw new InvalidOperationException("There is nobody like that.");
    }

    /// <summary>While the town is rearranged the client tells nothing of explorers who come home.</summary>
    [Fact]
    public async Task ExplorersAreFreeWhenTheRearrangingEnds()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromHours(12));
        var home = await Home.Of(town, player);
        await home.Finish();
        var (explorer, mountain) = (home.Idle(), home.Id("Mountain"));
        // The sum of all skills, since the test need not know which of them the mountain trains.
        var before = home.Avatar(explorer)["skill"]!.Children<JProperty>().Sum(static skill => (int)skill.Value);
        await player.Post($"/api/facilities/{mountain}/explorers", ("explorers[][avatar_id]", explorer));
        town.Pass(TimeSpan.FromHours(2));
        // This is the first request after the two hours, and the answer itself has to bring the
        // explorer home: free of work and with the skill gained. The client would otherwise go on
        // showing somebody who is away.
        var after = (await player.Get("/api/facilities/stored_and_on_territory"))!["avatarPartials"]!.Single(one => (int)one["avatarId"]! == explorer);
        Assert.Equal(0, (int)after["work"]!["count"]!);
        Assert.True(after["skill"]!.Children<JProperty>().Sum(static skill => (int)skill.Value) > before);
    }
}
