/*
 * Follows marriages between two players, and between a player and the server's neighbours, from
 * the search for a partner to the move into the new household. A proposal is sent, accepted by the
 * other side and then fetched with the wedded call; in a shared room, consent given over the
 * socket takes the place of the last two steps. TwoPlayers prepares the town for most tests, and
 * the fixed ids rely on its order of sign-in. Tests that edit stored avatars with Change sign in
 * again before they go on. People shows who lives in a household at that moment.
 */
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Two players give each other their people: the daughter of the first, the son of the second.</summary>
public sealed class MarriageTests
{
    /// <summary>
    /// The millions are the household's number and the rest is the person's: 2_000_006 belongs to
    /// player 2. The ids fit only if the players sign in in that order.
    /// </summary>
    private const int Mother = 1_000_002, Daughter = 1_000_005, Son = 2_000_006;
    private const string Nearby = "/api/location_matchings";

    /// <summary>By then all neighbours have risen above the classes that the church's form offers.</summary>
    /// <param name="category">Of the town's rank: the lowest, the highest that can be chosen, and a king's own.</param>
    /// <param name="isOfOneClass">They are of the class that is nearest. The highest that can be chosen stands for all above it.</param>
    [Theory]
    [InlineData(0, true)]
    [InlineData(10, false)]
    [InlineData(16, true)]
    public async Task TheChurchFindsSinglesForTownsOfAnyClass(int category, bool isOfOneClass)
    {
        // Ranks count from 1, hence the subtraction below: ranks 1 to 5 give class 0, and rank 6
        // gives class 1.
        const int ranksOfAClass = 5;
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromDays(500));
        await player.SignIn();
        var singles = await player.Get("/api/avatars/search", ("gender", 0), ("rank_category", category));
        // An empty answer has no class at all, so it fails the cases that expect exactly one.
        Assert.Equal(isOfOneClass, singles!.Select(static single => ((int)single["user"]!["mstRankId"]! - 1) / ranksOfAClass).Distinct().Count() == 1);
    }

    /// <summary>Her mother comes from the family of somebody whom the church has suggested.</summary>
    [Fact]
    public async Task TheChurchSuggestsNoUnclesAndCousins()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        // The household's number is used as a family id, which makes the mother a relative of
        // everybody who bears it.
        var family = (await Suggested(player))[0];
        await town.Change("avatar", static avatar => (int)avatar["id"]! == Mother, avatar => avatar["familyId"] = family);
        // A new client for the same device is opened after the change, and the search is repeated
        // with it.
        using var again = await town.Player(player.Device);
        Assert.DoesNotContain(family, await Suggested(again));

        static async Task<List<int>> Suggested(Client player) =>
            [.. (await player.Get("/api/avatars/search/suggest", ("gender", 0), ("avatar_id", Daughter)))!.Select(static single => (int)single["userId"]!)];
    }

    [Fact]
    public async Task EachHouseholdHoldsItsHalfOfTheWeddingOnce()
    {
        await using var town = await Town.Open();
        var (first, second) = await TwoPlayers(town);
        // Makes the son available, so that the church can suggest him to the daughter.
        await second.Patch($"/api/avatars/{Son}/marriage_activation");
        Assert.Contains(Son, Ids(await first.Get("/api/avatars/search/suggest", ("gender", 0), ("avatar_id", Daughter))));

        await first.Post($"/api/avatars/{Daughter}/sent_proposal", ("to_avatar_id", Son), ("approach", "arranged"));
        // She can't fetch him before his side has said yes.
        await first.Refused(409, "DELETE", $"/api/avatars/{Daughter}/sent_proposal/wedded");
        Assert.True((bool)(await second.Get("/api/polling"))!["proposal"]!);
        await second.Patch($"/api/avatars/{Son}/received_proposals/accept", ("from_avatar_id", Daughter));
        // He leaves his home with the yes, but joins hers only with the wedded call. Between the
        // two he is in neither household, and the tests below rely on that.
        Assert.DoesNotContain(Son, await People(second));

        // A yes outlasts a restart and the proposal's own time, and binds her meanwhile.
        await town.Restart();
        town.Pass(TimeSpan.FromDays(3));
        first = await town.Player(first.Device);
        // While the yes stands, she can't look for other candidates.
        await first.Refused(409, "PATCH", "/api/avatars/fiance/candidates", ("avatar_id", Daughter));
        Assert.DoesNotContain(Son, await People(first));
        await first.Delete($"/api/avatars/{Daughter}/sent_proposal/wedded");
        Assert.Contains(Son, await People(first));
        // The proposal is used up by the wedding, so a second call can't bring him in again.
        await first.Refused(409, "DELETE", $"/api/avatars/{Daughter}/sent_proposal/wedded");
    }

    [Fact]
    public async Task AUniversitysGownStaysAtHome()
    {
        const int gown = 51;
        await using var town = await Town.Open();
        var (first, second) = await TwoPlayers(town);
        await first.Post($"/api/avatars/{Daughter}/sent_proposal", ("to_avatar_id", Son), ("approach", "direct"));
        // The gown is put on him while the proposal is open, so that the acceptance has to deal
        // with it.
        await town.Change("avatar", static avatar => (int)avatar["id"]! == Son, static avatar => avatar["costume"] = new JObject { ["mstCostumeId"] = gown, ["mstCostumeColorId"] = 1 });
        (first, second) = (await town.Player(first.Device), await town.Player(second.Device));
        await second.Patch($"/api/avatars/{Son}/received_proposals/accept", ("from_avatar_id", Daughter));
        // His old household gets the gown back when he leaves, exactly one of it.
        Assert.Contains((await second.Get("/api/costumes"))!, static costume => (int)costume["mstCostumeId"]! == gown && (int)costume["colors"]![0]!["amount"]! == 1);
        await first.Delete($"/api/avatars/{Daughter}/sent_proposal/wedded");
        // He arrives in some other costume; otherwise the gown would exist in both households.
        Assert.NotEqual(gown, (int)(await first.Get($"/api/avatars/{Son}"))!["costume"]!["mstCostumeId"]!);
    }

    [Fact]
    public async Task WhoIsBlockedIsRefusedAndCannotAskAgain()
    {
        await using var town = await Town.Open();
        var (first, second) = await TwoPlayers(town);
        await first.Refused(409, "POST", $"/api/avatars/{Daughter}/sent_proposal", ("to_avatar_id", 2_000_001), ("approach", "direct"));
        await first.Post($"/api/avatars/{Daughter}/sent_proposal", ("to_avatar_id", Son), ("approach", "direct"));
        // Blocking the first player also turns down the proposal that is already waiting.
        await second.Post("/api/proposal_block_users", ("user_id", 1));
        Assert.Equal("Rejected", (string?)(await first.Get("/api/avatars/proposals"))![0]!["state"]);
        // Clears the rejected proposal away. A rejection alone doesn't prevent a new offer, as
        // another test here shows, so the refusal below comes from the block.
        await first.Delete($"/api/avatars/{Daughter}/sent_proposal/cheer_up");
        await first.Refused(409, "POST", $"/api/avatars/{Daughter}/sent_proposal", ("to_avatar_id", Son), ("approach", "direct"));
    }

    [Fact]
    public async Task PlayersNearbyFindEachOtherAndNobodyIsTakenWithoutConsent()
    {
        await using var town = await Town.Open();
        var (first, second) = await TwoPlayers(town);
        // Both players need an open socket line besides their clients, because the room and the
        // consent go over it.
        using var host = await RoomTests.Line.Open(town, first, 1, 3);
        using var guest = await RoomTests.Line.Open(town, second, 2, 3);
        var room = (int)(await host.Ask("post", "/socket/rooms", []))["body"]!["id"]!;
        Assert.Empty((await first.Post(Nearby + "/find_update", ("latitude", 35), ("longitude", 139), ("role", "receiver"), ("room_id", room)))!);
        // One degree of latitude is about 111 kilometres, too far to be found. At the host's own
        // coordinates, the next call finds him and his room.
        Assert.Empty((await second.Post(Nearby + "/find_update", ("latitude", 36), ("longitude", 139), ("role", "sender")))!);
        var found = Assert.Single((await second.Post(Nearby + "/find_update", ("latitude", 35), ("longitude", 139), ("role", "sender")))!);
        Assert.Equal((1, room), ((int)found["userId"]!, (int)found["roomId"]!));

        // The guest has to enter the room before the host locks it; the proposals below are made
        // in the locked room.
        await guest.Ask("put", $"/socket/rooms/{room}", []);
        await host.Ask("post", $"/socket/rooms/{room}/lock", []);
        (string, object)[] pair = [("from_avatar_id", Daughter), ("to_avatar_id", Son)];
        // Being in the same room isn't enough: without the guest's confirmation the pair is
        // refused.
        await first.Refused(409, "POST", Nearby + "/proposals", pair);
        await Say("AvatarConfirmedSocketEvent");
        Assert.Contains(Daughter, Ids(await second.Get(Nearby + "/avatar_selections", ("user_id", 1))));
        // Consent can be withdrawn, and the pair is then refused as it was at first.
        await Say("AvatarDisconfirmedSocketEvent");
        await first.Refused(409, "POST", Nearby + "/proposals", pair);

        await Say("AvatarConfirmedSocketEvent");
        var wedding = (await first.Post(Nearby + "/proposals", pair))!;
        Assert.True((bool)wedding["rouletteTicketForFromUser"]! && (bool)wedding["rouletteTicketForToUser"]!);
        // No accept or wedded call is needed here: he has changed households when the reply
        // arrives.
        Assert.Contains(Son, await People(first));
        Assert.DoesNotContain(Son, await People(second));

        // The guest speaks as user 2, for the son. The kind of event is named by the "$type"
        // field, so it must be the name of a type with its assembly.
        Task Say(string kind) => guest.Ask("post", $"/socket/rooms/{room}/broadcast", new JObject { ["$type"] = kind + ", Marrowby", ["senderId"] = 2, ["avatarId"] = Son });
    }

    [Fact]
    public async Task AbilitiesRevealedForCrystalsStayKnownToThisPlayerAlone()
    {
        await using var town = await Town.Open();
        var (first, second) = await TwoPlayers(town);
        var home = await Home.Of(town, first);
        var crystals = (int)home.Status["crystal"]!;
        var neighbour = (await first.Get("/api/neighbor/visit", ("user_id", 1001)))!["user"]!["avatars"]![0]!;
        Assert.False((bool)neighbour["clarified"]!);
        Assert.False(await Knows(first, Son));
        // The son comes twice on purpose: three requests may cost only two prices, because what is
        // already revealed isn't charged again.
        foreach (var avatar in new[] { Son, (int)neighbour["id"]!, Son })
        {
            await first.Patch($"/api/avatars/{avatar}/clarify", ("target_avatar_user_id", 0));
        }

        // The knowledge and the payment must both be in the save, so they are checked by new
        // clients after a restart.
        await town.Restart();
        first = await town.Player(first.Device);
        second = await town.Player(second.Device);
        home = await Home.Of(town, first);
        Assert.Equal(crystals - (2 * BuiltContent.Master.Config.price.avatarClarify), (int)home.Status["crystal"]!);
        Assert.True((bool)(await first.Get("/api/neighbor/visit", ("user_id", 1001)))!["user"]!["avatars"]![0]!["clarified"]!);
        Assert.True(await Knows(first, Son));
        // What one player has paid for says nothing to the other about the first one's people.
        Assert.False(await Knows(second, Daughter));

        // Abilities stay revealed when their owner marries into the family of the player who paid for that.
        await first.Post($"/api/avatars/{Daughter}/sent_proposal", ("to_avatar_id", Son), ("approach", "direct"));
        await second.Patch($"/api/avatars/{Son}/received_proposals/accept", ("from_avatar_id", Daughter));
        await first.Delete($"/api/avatars/{Daughter}/sent_proposal/wedded");
        await home.Load();
        Assert.True((bool)home.Avatar(Son)["clarified"]!);

        static async Task<bool> Knows(Client player, int avatar) => (bool)(await player.Get($"/api/avatars/{avatar}"))!["clarified"]!;
    }

    [Fact]
    public async Task AVisitorSeesWhoHasRefusedHimAndWhoHasTooManyOffers()
    {
        await using var town = await Town.Open();
        var (first, second) = await TwoPlayers(town);
        var third = await town.Player();
        await first.Post($"/api/avatars/{Daughter}/sent_proposal", ("to_avatar_id", Son), ("approach", "direct"));
        // An onlooker sees the open offer, and so does the suitor himself in the next line.
        Assert.Equal(Son, (int)Assert.Single(await Proposals(third, 2))["toAvatarId"]!);
        Assert.Equal(Daughter, (int)Assert.Single(await Proposals(first, 2))["fromAvatarId"]!);
        await second.Patch($"/api/avatars/{Son}/received_proposals/reject", ("from_avatar_id", Daughter));
        // The rejection shows where the suitor lives, for the one who gave it; in the son's own
        // town the offer is gone for third parties.
        Assert.Equal("Rejected", (string?)Assert.Single(await Proposals(second, 1))["state"]);
        Assert.Empty(await Proposals(third, 2));
        town.Pass(TimeSpan.FromDays(2));
        // Rejections don't stay for good: after two days this one is no longer shown.
        Assert.Empty(await Proposals(await second.SignIn(), 1));

        // Here town is the number of the household visited, and it hides the outer variable of
        // that name.
        static async Task<JToken> Proposals(Client player, int town) => (await player.Get("/api/neighbor/visit", ("user_id", town)))!["user"]!["proposals"]!;
    }

    [Fact]
    public async Task WhoWasRefusedMayAskTheSameOneAgain()
    {
        await using var town = await Town.Open();
        var (first, second) = await TwoPlayers(town);
        // The second round shows that a rejected proposal makes room for a new one: the list again
        // holds a single entry, and it is pending.
        for (var i = 0; i < 2; i++)
        {
            await first.Post($"/api/avatars/{Daughter}/sent_proposal", ("to_avatar_id", Son), ("approach", "direct"));
            await first.Refused(409, "POST", $"/api/avatars/{Daughter}/sent_proposal", ("to_avatar_id", Son), ("approach", "direct"));
            Assert.Equal("Pending", (string?)Assert.Single((await first.Get("/api/avatars/proposals"))!)["state"]);
            await second.Patch($"/api/avatars/{Son}/received_proposals/reject", ("from_avatar_id", Daughter));
        }
    }

    [Fact]
    public async Task WhoHasMarriedIntoTheFamilyWorksNoMoreInTheOldTown()
    {
        await using var town = await Town.Open();
        var (player, _) = await TwoPlayers(town);
        var (household, groom) = await Choose();
        Assert.Contains(groom, await Workers(household));
        // Nobody accepts for a neighbour's household; its answer must have come within these
        // fifteen minutes.
        town.Pass(TimeSpan.FromMinutes(15));
        await player.Get("/api/avatars/proposals");
        await player.Delete($"/api/avatars/{Daughter}/sent_proposal/wedded");
        Assert.Contains(groom, await People(player));
        // The same person must not be counted in two places, so his old slot may no longer name
        // him.
        Assert.DoesNotContain(groom, await Workers(household));

        // Facilities without slots count as having none, and OfType drops the nulls of slots where
        // nobody works.
        async Task<HashSet<int>> Workers(int household) =>
            [.. (await player.Get("/api/neighbor/visit", ("user_id", household)))!["user"]!["facilities"]!.SelectMany(static facility => facility["slots"] ?? new JArray()).Select(static slot => (int?)slot["avatarId"]).OfType<int>()];

        async Task<(int Household, int Groom)> Choose()
        {
            for (var household = 1001; household < 1200; household++)
            {
                var workers = await Workers(household);
                // Only somebody who is at work can show that the work ends, and he must also be
                // open to marriage.
                foreach (var person in (await player.Get("/api/neighbor/visit", ("user_id", household)))!["user"]!["avatars"]!.Where(person => workers.Contains((int)person["id"]!) && (bool?)person["marriageActivity"] == true))
                {
                    var (status, body) = await player.Send("POST", $"/api/avatars/{Daughter}/sent_proposal", Client.Encode(("to_avatar_id", (int)person["id"]!), ("approach", "direct")));
                    // A refusal isn't a failure here, only a reason to try the next person; for
                    // this, Send is used, which returns the status.
                    if ((int)status >= 300)
                    {
                        continue;
                    }

                    // A couple with a compatibility of 0 or more is kept, with the proposal left
                    // open for the test. Below 0 it is cancelled, so that she is free to ask the
                    // next one.
                    if ((int)JObject.Parse(body!)["compatibility"]! >= 0)
                    {
                        return (household, (int)person["id"]!);
                    }

                    await player.Delete($"/api/avatars/{Daughter}/sent_proposal/cancel");
                }
            }

            // Without a suitable groom the test has nothing to show, so it fails with this
            // message.
            throw new InvalidOperationException("nobody suits her");
        }
    }

    /// <summary>The signs that a visitor sees in a town decide who can be proposed to; the server must agree.</summary>
    [Fact]
    public async Task EachWhomAVisitorCanProposeToMayBeAsked()
    {
        await using var town = await Town.Open();
        var (player, _) = await TwoPlayers(town);
        var (year, asked) = (BuiltContent.Master.Config.gameYear, 0);
        for (var household = 1001; household < 1031; household++)
        {
            var user = (await player.Get("/api/neighbor/visit", ("user_id", household)))!["user"]!;
            foreach (var person in user["avatars"]!.Where(IsFree))
            {
                // Send returns the body too, which the message below needs to say why a person was
                // refused.
                var (status, body) = await player.Send("POST", $"/api/avatars/{Daughter}/sent_proposal", Client.Encode(("to_avatar_id", (int)person["id"]!), ("approach", "direct")));
                Assert.True((int)status < 300, $"{person["id"]}: {body}");
                // Takes the offer back, so that it doesn't stand in the way of the next one.
                await player.Delete($"/api/avatars/{Daughter}/sent_proposal/cancel");
                asked++;
            }

            // A missing spouse field and a JSON null both mean unmarried. He must also be male,
            // not the head of his house, of an age to have a family, and have fewer open offers
            // than the limit. The age is taken from the town's clock, not the machine's.
            bool IsFree(JToken person) => person["spouseId"]?.Type is null or JTokenType.Null && (string?)person["gender"] == "Male" && !(bool)person["isHead"]!
                && LifeStages.CanHaveFamily(LifeStages.Age((DateTimeOffset)person["birthday"]!, town.Time.GetUtcNow(), year))
                && user["proposals"]!.Count(offer => (int)offer["toAvatarId"]! == (int)person["id"]!) < MarriageRules.MostOffers;
        }

        // If the filter found almost nobody, the loop would pass without having tested the rule.
        Assert.True(asked > 10, $"{asked}");
    }

    [Fact]
    public async Task SuitorsBearNamesOfTheirOwn()
    {
        await using var town = await Town.Open();
        var home = await Home.Of(town, await town.Player());
        var family = home.Snapshot["avatars"]!.Select(static avatar => (string?)avatar["name"]);
        // Candidates are drawn anew in each round, so eight rounds make a clash of names more
        // likely to show.
        for (var i = 0; i < 8; i++)
        {
            var suitors = (await home.Client.Patch("/api/avatars/fiance/candidates", ("avatar_id", Daughter)))!.Select(static suitor => (string?)suitor["name"]).ToList();
            // Except removes the family's names and also duplicates. Three suitors of whom two
            // share a name would leave 2, not 3, so equal counts rule out both kinds of clash.
            Assert.Equal(suitors.Count, suitors.Except(family).Count());
        }
    }

    /// <summary>It comes of age two years before the knight fetches it.</summary>
    [Fact]
    public async Task NobodyCourtsAGiftedChild()
    {
        await using var town = await Town.Open();
        var first = await town.Player();
        await town.Promote(60, 40);
        town.Pass(TimeSpan.FromDays(2));
        first = await town.Player(first.Device);
        var child = (int)(await first.Post("/api/gifted", ("gender", 0)))!["avatar"]!["id"]!;
        // Two years pass in a day, so nine days make the child 18.
        await town.Change("avatar", avatar => (int)avatar["id"]! == child, avatar => avatar["birthday"] = town.Time.GetUtcNow().AddDays(-9));
        first = await town.Player(first.Device);
        // The child is offered for marriage openly, so the empty lists below don't come from its
        // being hidden.
        await first.Patch($"/api/avatars/{child}/marriage_activation");
        town.Pass(TimeSpan.FromHours(1));
        // A reply without content is taken as an empty list.
        Assert.DoesNotContain(await first.Get("/api/avatars/proposals") ?? new JArray(), offer => (int)offer["toAvatarId"]! == child);
        Assert.DoesNotContain(await first.Get("/api/npc_spouse_schedules") ?? new JArray(), visit => (int)visit["avatarId"]! == child);
    }

    /// <summary>Whom a friend or the butler has brought waits a day or more. A day is two years of her life.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoHasComeInTimeStaysWhenSheGrowsTooOld(bool withFriend)
    {
        await using var town = await Town.Open();
        var first = await town.Player();
        await town.Promote(60, 40);
        // A year lasts twelve hours, so this makes her 45.1 years old: still young enough for a
        // visit to be planned, and soon too old.
        await town.Change("avatar", static avatar => (int)avatar["id"]! == Daughter, avatar => avatar["birthday"] = town.Time.GetUtcNow().AddHours(-12 * 45.1));
        first = await town.Player(first.Device);
        var visit = (await first.Get("/api/npc_spouse_schedules"))!.Single(static visit => (int)visit["avatarId"]! == Daughter);
        var path = $"/api/npc_spouse_schedules/{visit["id"]}";
        // Goes on until a minute after the visit is due, however far ahead it was set.
        town.Pass((DateTimeOffset)visit["visibleAt"]! - town.Time.GetUtcNow() + TimeSpan.FromMinutes(1));
        await first.Post(path + "/visible");
        // The butler's candidate is fetched while she is still of age, and his hash is kept for
        // the proposal at the end.
        var brought = (await first.Patch("/api/avatars/fiance/candidates", ("avatar_id", Daughter)))![0]!["hashCode"]!;

        // Twenty hours add about 1.7 years, which takes her past the limit.
        town.Pass(TimeSpan.FromHours(20));
        await first.SignIn();
        Assert.Equal((int)visit["id"]!, (int)(await first.Get("/api/npc_spouse_schedules"))!.Single(static visit => (int)visit["avatarId"]! == Daughter)["id"]!);
        // New candidates are refused now, so the marriage below can only rest on what was brought
        // in time.
        await first.Refused(409, "PATCH", "/api/avatars/fiance/candidates", ("avatar_id", Daughter));
        if (!withFriend)
        {
            // There was a bed when the butler was paid.
            await FillHouse(first);
        }

        // The friend's candidates are asked for now, after she has grown too old; the butler's is
        // the one kept from before.
        var spouse = withFriend
            ? await first.Post(path + "/propose_with_crystal", ("hash_code", (await first.Get(path + "/candidates"))![0]!["hashCode"]!))
            : await first.Post("/api/avatars/fiance/propose", ("avatar_id", Daughter), ("hash_code", brought));
        Assert.Equal(Daughter, (int)spouse!["spouseId"]!);
    }

    [Fact]
    public async Task AdoptedChildrenBearNamesOfTheirOwn()
    {
        await using var town = await Town.Open();
        var player = await town.Player();
        Assert.Distinct((await player.Get("/api/avatars/adoptables/candidates"))!.Select(static child => (string)child["name"]!));
        await FillHouse(player);
        // The children taken in must differ in name from the family and from each other.
        Assert.Distinct((await player.Post("/api/user/modernize"))!["avatars"]!.Select(static person => (string)person["name"]!));
    }

    private static async Task FillHouse(Client player)
    {
        var status = 0;
        // Adopts one child after another until the server refuses. The candidates are fetched in
        // each round, because the one just adopted can't be used again.
        while (status < 300)
        {
            var child = (await player.Get("/api/avatars/adoptables/candidates"))![0]!["hashCode"]!;
            status = (int)(await player.Send("POST", "/api/avatars/adoptables/force_create", Client.Encode(("id", child)))).Item1;
        }

        // The loop ends at any failure, so the status is checked: only a conflict means that the
        // house is full.
        Assert.Equal(409, status);
    }

    /// <summary>When the son has come of age.</summary>
    private static async Task<(Client First, Client Second)> TwoPlayers(Town town)
    {
        // The tuple is evaluated from left to right, so the first player gets household 1 and the
        // second household 2, as the ids at the top require.
        var (first, second) = (await town.Player(), await town.Player());
        town.Pass(TimeSpan.FromHours(40));
        // Forty hours are about 3.3 years of life. Both sign in again after the jump, and the
        // clients returned are those to use.
        return (await first.SignIn(), await second.SignIn());
    }

    private static List<int> Ids(JToken? people) => [.. people!.Select(static person => (int)person["id"]!)];

    /// <summary>
    /// Reads the household afresh from the server at each call, so it can be used before and after
    /// a wedding.
    /// </summary>
    private static async Task<List<int>> People(Client player) => Ids((await player.Post("/api/user/modernize"))!["avatars"]);
}
