/*
 * Tests what passes between a player and others in the town: friend requests, bookmarks, visits,
 * felled trees, praise for children and rankings. The first test draws strangers straight from a
 * Lineage; the others each open a Town of their own, take one or two clients from it and speak to
 * the server through its API. Time moves only when a test calls town.Pass, so what should happen
 * by itself is checked by passing hours or days and asking again. A Home keeps the snapshot it
 * loaded last, so tests call Load before they compare crystals, experience or abilities with an
 * earlier value.
 */
using System.Net;
using Marrowby.Server;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

public class NeighbourTests
{
    /// <summary>
    /// Sent as the category of each friend request here. Once such a request is accepted, a visit
    /// reports isGameFriend.
    /// </summary>
    private const int Game = 1;

    [Fact]
    public void NobodyWearsWhatIsForOthers()
    {
        var content = GameContent.Read(BuiltContent.Folder, BuiltContent.Edition);
        var lineage = new Lineage(content.Master, content.Texts);
        // Children must turn up in school clothes at least once. Otherwise the check that adults
        // wear none would also pass if no such costume were ever drawn.
        Assert.Contains(Clothes(5, 17), static name => name.Contains("school", StringComparison.Ordinal));
        Assert.DoesNotContain(Clothes(5, 17), static name => name is "bride_pattern" or "groom_pattern");
        Assert.DoesNotContain(Clothes(18, 60), static name => name is "bride_pattern" or "groom_pattern" || name.Contains("school", StringComparison.Ordinal));

        // Draws 5 ranks times 200 numbers, so 1000 strangers for each age range, and follows each
        // costume to its pattern item, whose keyword tells what is worn. The query is lazy and
        // runs anew for each assertion.
        IEnumerable<string> Clothes(int youngest, int oldest) =>
            from rank in new[] { 1, 7, 16, 30, 55 }
            from number in Enumerable.Range(1, 200)
            let worn = lineage.Stranger(number, youngest, oldest, (GameTime)DateTimeOffset.UnixEpoch, rank, null).Costume.MstCostumeId
            select content.Master.Item(content.Master.Costume(worn).costumePatternId).keyword;
    }

    [Fact]
    public async Task FriendshipsBeginAndEnd()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await Home.Of(town, player);
        var friends = (await player.Get("/api/friends/real_users", ("page", 1)))!;
        Assert.NotEmpty(friends["entries"]!);
        Assert.All(friends["entries"]!, friend => Assert.NotNull(friend["user"]!["headAvatar"]));

        // The list may have become shorter since the player turned to its last page.
        Assert.True(JToken.DeepEquals(friends, await player.Get("/api/friends/real_users", ("page", 2))));

        // This answer is kept from before the acceptance, so its count still stands for the full
        // list when it is compared at the end.
        var offers = (await player.Get("/api/friend_requests/received", ("page", 1)))!["entries"]!;
        await player.Post($"/api/friend_requests/{offers.First()["id"]}/accept");
        // An offer can be accepted once. The second attempt meets a conflict, and the list below
        // must be shorter by exactly one.
        await player.Refused(409, "POST", $"/api/friend_requests/{offers.First()["id"]}/accept");
        var after = (await player.Get("/api/friend_requests/received", ("page", 1)))!["entries"]!;
        Assert.Equal(offers.Count() - 1, after.Count());

        // A stranger who is asked to be a friend agrees after a while.
        var known = (await player.Get("/api/friends/popularity"))!["popularity"]!;
        var board = (await player.Get("/api/rankings", ("category", "level"), ("genre", "all"), ("page", 9)))!;
        var stranger = (int)board.First()["userId"]!;
        // Send is used because the status itself matters: the first request gives 201 and the
        // repeated one 208, and both are success codes.
        var (asked, _) = await player.Send("POST", "/api/friend_requests", Client.Encode(("to_user_id", stranger), ("category", Game)));
        Assert.Equal(HttpStatusCode.Created, asked);
        (asked, _) = await player.Send("POST", "/api/friend_requests", Client.Encode(("to_user_id", stranger), ("category", Game)));
        Assert.Equal(HttpStatusCode.AlreadyReported, asked);
        town.Pass(TimeSpan.FromHours(3));
        await Home.Of(town, player);
        Assert.Equal((int)known["friendCount"]! + 1, (int)(await player.Get("/api/friends/popularity"))!["popularity"]!["friendCount"]!);

        await player.Post("/api/bookmarks", ("to_user_id", stranger));
        // A second bookmark for the same person is refused and must not add a row, which the
        // single entry below confirms.
        await player.Refused(400, "POST", "/api/bookmarks", ("to_user_id", stranger));
        Assert.Single((await player.Get("/api/bookmarks"))!);
        await player.Delete("/api/bookmarks/remove", ("to_user_id", stranger));
        Assert.Empty((await player.Get("/api/bookmarks"))!);
        await player.Refused(400, "POST", "/api/friend_requests", ("to_user_id", 999_999), ("category", Game));

        // Others come, but don't press.
        for (var day = 0; day < 5; day++)
        {
            town.Pass(TimeSpan.FromDays(1));
            await Home.Of(town, player);
        }

        // Five days bring back only the one place that was freed. With 3 offers at first,
        // accepting one leaves 2, and afterwards there are 3 again, not 7.
        Assert.Equal(offers.Count(), (await player.Get("/api/friend_requests/received", ("page", 1)))!["entries"]!.Count());
    }

    [Fact]
    public async Task WhoRestsFallsBehindInTheRanking()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        Assert.Equal("Same", await Way());
        town.Pass(TimeSpan.FromDays(4));
        Assert.Equal("Lower", await Way());

        // Both calls make the same requests, so the four days in which the player does nothing are
        // all that differs between the answers.
        async Task<string> Way()
        {
            await Home.Of(town, player);
            return (string)(await player.Get("/api/rankings/own", ("category", "level"), ("genre", "global")))!["situation"]!;
        }
    }

    [Fact]
    public async Task AFriendsTownIsVisited()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var friends = (await player.Get("/api/friends/real_users", ("page", 1)))!["entries"]!.Select(friend => (int)friend["user"]!["id"]!).ToList();
        foreach (var id in friends)
        {
            var visit = (await player.Get("/api/neighbor/visit", ("user_id", id)))!;
            var facilities = visit["user"]!["facilities"]!;
            Assert.True((bool)visit["user"]!["relationship"]!["isRealFriend"]!);
            Assert.Contains(facilities, facility => player.KindOf(facility) == "House");
            // Trees are addressed by host and facility id, so an id must not occur twice within
            // one town.
            Assert.Equal(facilities.Count(), facilities.Select(facility => (int)facility["id"]!).Distinct().Count());
            // The clock stands still between the two visits, so the friend's town must come out
            // the same, down to the order of its facilities.
            Assert.Equal(facilities.ToString(), (await player.Get("/api/neighbor/visit", ("user_id", id)))!["user"]!["facilities"]!.ToString());
        }

        // The search may move the clock by days, so the crystals are read only after it and after
        // a fresh load.
        var (host, tree) = await Withered(town, player, friends);
        await home.Load();
        var crystals = (int)home.Status["crystal"]!;
        await player.Delete("/api/neighbor/tree_alchemize_chop_down", ("user_id", host), ("tree_id", tree));
        await home.Load();
        Assert.Equal(crystals - BuiltContent.Master.Config.price.obstacleRemoveCost, (int)home.Status["crystal"]!);
        // The tree is already felled, so the same request now conflicts, and the answer carries a
        // nickname.
        var conflict = await player.Refused(409, "DELETE", "/api/neighbor/tree_alchemize_chop_down", ("user_id", host), ("tree_id", tree));
        Assert.NotNull(JObject.Parse(conflict!)["nickname"]);
        Assert.Contains((await player.Get("/api/neighbor/visit", ("user_id", host)))!["choppers"]!, chopper => (int)chopper["facilityId"]! == tree);
    }

    [Fact]
    public async Task PlayersVisitEachOther()
    {
        await using var town = await Town.Open();
        using var one = await town.Player();
        using var other = await town.Player();
        var home = await Home.Of(town, one);
        var guest = await Home.Of(town, other);
        var (hostId, guestId) = ((int)home.Snapshot["user"]!["id"]!, (int)guest.Snapshot["user"]!["id"]!);

        // A tree that has borne all its fruit waits in the first town.
        var tree = (int)home.All("CottonTree").First(tree => (int)tree["totalCollected"]! == 0)["id"]!;
        // Three rounds of five slots make 15 fruits, the same number by which Withered recognises
        // a spent tree. A day passes before each round so that there is something to collect. Slot
        // ids are the tree's id times 100 plus the slot number: tree 12 has 1201 to 1205.
        for (var round = 0; round < 3; round++)
        {
            town.Pass(TimeSpan.FromDays(1));
            await one.Delete("/api/slots/collect", [.. Enumerable.Range(1, 5).Select(number => ("slot_ids[]", (object)((tree * 100L) + number)))]);
        }

        // Who has looked at a town is met there.
        await other.Get("/api/neighbor/visit", ("user_id", hostId));
        Assert.Contains((await one.Get("/api/user/visitor_bundle"))!["visitors"]!, visitor => (int)visitor["id"]! == guestId && visitor["avatar"]!.HasValues);

        // The tree is spent, but the two are not friends yet. The same request succeeds below once
        // the offer has been accepted.
        await other.Refused(409, "DELETE", "/api/neighbor/tree_alchemize_chop_down", ("user_id", hostId), ("tree_id", tree));
        await other.Post("/api/friend_requests", ("to_user_id", hostId), ("category", Game));
        // Searches the indented JSON text of each row. The comma after the number keeps guest 2
        // from matching 20, and Single demands that exactly one row fits.
        var offer = (await one.Get("/api/friend_requests/received", ("page", 1)))!["entries"]!.Single(row => row.ToString().Contains($"\"id\": {guestId},", StringComparison.Ordinal));
        await one.Post($"/api/friend_requests/{offer["id"]}/accept");

        await other.Delete("/api/neighbor/tree_alchemize_chop_down", ("user_id", hostId), ("tree_id", tree));
        // The guest was first, so even the owner is refused, and the answer names the guest who
        // felled the tree.
        var conflict = await one.Refused(409, "DELETE", $"/api/trees/{tree}/alchemize_chop_down");
        Assert.Equal(guest.Snapshot["user"]!["nickname"], JObject.Parse(conflict!)["nickname"]);
        await one.Delete($"/api/trees/{tree}/collect");
        // After the owner has cleared the tree away there is nobody left to name: still a
        // conflict, but with an empty nickname.
        var late = await other.Refused(409, "DELETE", "/api/neighbor/tree_alchemize_chop_down", ("user_id", hostId), ("tree_id", tree));
        Assert.Equal("", JObject.Parse(late!)["nickname"]);
        await home.Load();
        Assert.DoesNotContain(home.Snapshot["facilities"]!, facility => (int)facility["id"]! == tree);
        // Seen from the host's side, although the guest did the asking: accepting makes the
        // friendship mutual.
        Assert.True((bool)(await one.Get("/api/neighbor/visit", ("user_id", guestId)))!["user"]!["relationship"]!["isGameFriend"]!);
    }

    [Fact]
    public async Task FriendsPraiseTheChildren()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var home = await Home.Of(town, player);
        var child = home.Snapshot["avatars"]!.First(avatar => home.Age(avatar) < 12);
        await player.Patch("/api/nursery/play", ("avatar_id", child["id"]!));
        town.Pass(TimeSpan.FromHours(4));
        await home.Load();
        var waiting = (await player.Get("/api/nursery_praise_summaries", ("received", "false"), ("page", 1)))!["entries"]!;
        Assert.NotEmpty(waiting);
        // Taken just before the reward is received, because the gain is compared exactly and
        // nothing else may add experience in between.
        var experience = (int)home.Status["expPoint"]!;
        var sum = (await player.Post("/api/nursery_praise_summaries/receive_reward", [.. waiting.Select(row => ("nursery_praise_summary_ids[]", (object)row["id"]!))]))!;
        Assert.Equal(waiting.Sum(row => (int)row["praiseCount"]!), (int)sum["praiseCount"]!);
        await home.Load();
        Assert.Equal(experience + (int)sum["expPoint"]!, (int)home.Status["expPoint"]!);
        Assert.Empty((await player.Get("/api/nursery_praise_summaries", ("received", "false"), ("page", 1)))!["entries"]!);

        // Summaries already received must still be listed after eight days, with none lost and
        // none added.
        town.Pass(TimeSpan.FromDays(8));
        await player.SignIn();
        await home.Load();
        Assert.Equal(waiting.Count(), (await player.Get("/api/nursery_praise_summaries", ("received", "true"), ("page", 1)))!["entries"]!.Count());
    }

    [Fact]
    public async Task PraiseByAnotherPlayerWaitsAtTheBoard()
    {
        await using var town = await Town.Open();
        // The order matters: the host is created first and has user id 1, the guest has id 2, and
        // both numbers are written out below.
        using var host = await town.Player();
        using var guest = await town.Player();
        var home = await Home.Of(town, host);
        var child = home.Snapshot["avatars"]!.First(avatar => home.Age(avatar) < 12);
        await host.Patch("/api/nursery/play", ("avatar_id", child["id"]!));
        await guest.Post("/api/friend_requests", ("to_user_id", 1), ("category", Game));
        var offer = (await host.Get("/api/friend_requests/received", ("page", 1)))!["entries"]!.Single(static row => row.ToString().Contains("\"id\": 2,", StringComparison.Ordinal));
        await host.Post($"/api/friend_requests/{offer["id"]}/accept");
        Assert.True(await SeesChild());
        // Each round gives three points in all: charm 1 with experience 2, then charm 2 with
        // experience 1. The 25 minutes after each round let the child be praised again.
        foreach (var charm in new[] { 1, 2 })
        {
            await guest.Post("/api/nursery/praise", Praise(0, charm, exp: 3 - charm));

            // It has had enough, also when the guest goes and comes back.
            Assert.Equal(3, (int)(await guest.Get("/api/neighbor/visit", ("user_id", 1)))!["nurseryFacilityStudents"]!.Single()["praiseCount"]!);
            await guest.Refused(400, "POST", "/api/nursery/praise", Praise(0, 0, exp: 10));
            town.Pass(TimeSpan.FromMinutes(25));
        }

        // Numbers that add up to little by running over.
        foreach (var (mind, exp) in new[] { (int.MaxValue, int.MaxValue), (int.MinValue, 1), (-1, 2), (1, -1) })
        {
            await guest.Refused(400, "POST", "/api/nursery/praise", Praise(mind, 2, exp));
        }

        // Both rounds are gathered in one summary for this guest: 3 + 3 praises, experience 2 + 1
        // and charm 1 + 2. The refused attempts have left no trace in it.
        var summary = Assert.Single((await host.Get("/api/nursery_praise_summaries", ("received", "false"), ("page", 1)))!["entries"]!, row => (int)row["userId"]! == 2);
        Assert.Equal((6, 3, 3), ((int)summary["praiseCount"]!, (int)summary["expPoint"]!, (int)summary["charm"]!));
        await host.Post("/api/nursery_praise_summaries/receive_reward", ("nursery_praise_summary_ids[]", summary["id"]!));
        await home.Load();
        // The child token still comes from the first snapshot and so holds the charm from before
        // the praise.
        Assert.Equal((int)child["ability"]!["charm"]! + 3, (int)home.Avatar((int)child["id"]!)["ability"]!["charm"]!);

        // The host stays away, but the child goes home by itself.
        town.Pass(TimeSpan.FromHours(5));
        Assert.False(await SeesChild());

        (string, object)[] Praise(int mind, int charm, int exp)
        {
            // Fields are keyed by the child's id, so charm for child 7 is sent as
            // results[7][charm].
            var of = $"results[{child["id"]}]";
            return [("target_user_id", 1), (of + "[intelligence]", mind), (of + "[vitality]", 0), (of + "[charm]", charm), (of + "[exp_point]", exp), (of + "[none]", 0)];
        }

        // Reads the host's row in the guest's list of game friends, so it works only after the
        // request has been accepted.
        async Task<bool> SeesChild() => (bool)(await guest.Get("/api/friends/game_users", ("page", 1)))!["entries"]!.Single(static row => (int)row["user"]!["id"]! == 1)["user"]!["subStatus"]!["existChild"]!;
    }

    [Fact]
    public async Task RankingsAreInOrder()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await Home.Of(town, player);
        var own = (await player.Get("/api/rankings/own", ("category", "rankpoint"), ("genre", "global")))!;
        // The index counts from 1 and a page holds ten rows: index 10 is on page 1, index 11 on
        // page 2.
        var page = (((int)own["index"]! - 1) / 10) + 1;
        var board = (await player.Get("/api/rankings", ("category", "rankpoint"), ("genre", "global"), ("page", page)))!;
        Assert.Contains(board, row => (int)row["userId"]! == (int)own["userId"]!);
        var levels = (await player.Get("/api/rankings", ("category", "level"), ("genre", "global"), ("page", 1)))!.Select(row => (int)row["level"]!).ToList();
        Assert.Equal(10, levels.Count);
        // Equal levels may stand next to each other; only a rise further down the page fails.
        Assert.Equal(levels.OrderDescending(), levels);
        Assert.InRange((await player.Get("/api/rankings", ("category", "level"), ("genre", "friend"), ("page", 1)))!.Count(), 2, 10);
        await player.Refused(400, "GET", "/api/rankings?category=shoes&genre=global&page=1");
    }

    /// <summary>Looks around from day to day until a friend has a tree to fell.</summary>
    private static async Task<(int Host, int Tree)> Withered(Town town, Client player, List<int> friends)
    {
        // Ten rounds of half a day, so the search covers five days at most. The first round looks
        // before any time has passed.
        for (var days = 0; days < 10; days++)
        {
            foreach (var id in friends)
            {
                var facilities = (await player.Get("/api/neighbor/visit", ("user_id", id)))!["user"]!["facilities"]!;
                // Any kind of tree will do, provided 15 or more fruits have been collected from
                // it.
                var tree = facilities.FirstOrDefault(facility => player.KindOf(facility).EndsWith("Tree", StringComparison.Ordinal) && (int)facility["totalCollected"]! >= 15);
                if (tree is not null)
                {
                    return (id, (int)tree["id"]!);
                }
            }

            town.Pass(TimeSpan.FromHours(12));
        }

        // Fails the calling test with a clear reason instead of handing it a tree that cannot be
        // felled.
        throw new InvalidOperationException("No friend has a withered tree.");
    }
}
