/*
 * Plays the tutorial through the player's requests against a test town, and follows it by the
 * tutorialState of the loaded snapshot. Each test opens its own town with FirstHousehold.New,
 * creates the family from the offered candidates and moves the clock by hand with town.Pass. The
 * requests must keep their order, as each step starts from the state that the one before has left.
 * Sees loads the home again before it compares the state, and Build sends the three requests that
 * put up a building.
 */
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>A new player's first minutes, request by request, until the tutorial is over.</summary>
public class TutorialTests
{
    [Fact]
    public async Task ANewFamilySettlesIn()
    {
        await using var town = await Town.Open(FirstHousehold.New);
        using var player = await town.Player();
        await player.Post("/api/tutorials/next_state");
        // A name of nothing but a blank is refused, and the steps below go on as if it had not
        // been asked.
        await player.Refused(409, "GET", "/api/tutorials/check_nickname", ("nickname", " "));
        var candidates = await player.Post("/api/tutorials/head_avatar_candidates", ("gender", "female"));
        Assert.All(candidates!, candidate => Assert.Null(candidate["id"]));
        // This is candidate 1, the same index that create_avatars gets as head_avatar_num. Thirty
        // hours pass in between, so the birthday has to move by as much for the age to stay equal
        // to the tick.
        var age = town.Time.GetUtcNow() - (DateTimeOffset)candidates![1]!["birthday"]!;
        town.Pass(TimeSpan.FromHours(30));
        await player.SignIn();
        var family = await player.Post("/api/tutorials/create_avatars", ("head_avatar_num", 1), ("user_name", "Miller"));
        Assert.Equal(3, family!.Count());
        Assert.Equal(age, town.Time.GetUtcNow() - (DateTimeOffset)family!.Single(static avatar => (bool)avatar["isHead"]!)["birthday"]!);
        var head = (int)family!.Single(avatar => (bool)avatar["isHead"]!)["id"]!;

        var home = await Home.Of(town, player);
        await Sees(home, "Seed1");
        var fields = home.All("Field").Select(field => (int)field["id"]!).ToList();
        await home.Start("wheat", "Field", head, fields);
        await Sees(home, "Collect1");
        await home.Complete(fields);
        await home.Collect(fields);
        await Sees(home, "BuyChicken");
        Assert.Equal(12, home.Items("wheat"));

        // The pen already stands in a new household, so only the animal is bought and no Build is
        // needed.
        var pen = home.Id("Poultry");
        await player.Patch($"/api/facilities/{pen}/purchase_animal");
        await home.Start("egg", "Poultry", head, pen);
        await home.Complete(pen);
        await home.Collect(pen);
        await Sees(home, "BuyBakery");

        var bakery = await Build(player, "Bakery", head, 35, 50);
        await player.Patch($"/api/facilities/{bakery}/activate");
        await Sees(home, "CookBread");
        await home.Start("bread", "Bakery", head, bakery);
        await home.Complete(bakery);
        await home.Collect(bakery);

        // The order is found by its number, not by its position. The answer to its completion has
        // number 1 again: the place is taken by the next order.
        var order = (await player.Get("/api/orders"))!["orders"]!.Single(order => (int)order["number"]! == 1);
        var next = await player.Patch($"/api/orders/{order["id"]}/complete");
        Assert.Equal(1, (int)next!["number"]!);
        await player.Patch("/api/orders/receive");
        await Sees(home, "BuyFeedMill");
        await Build(player, "FeedMill", head, 35, 55);
        await Sees(home, "Marriage");

        // Of the two who are not the head, the earliest birthday marks the older one.
        var aunt = family!.Where(avatar => !(bool)avatar["isHead"]!).MinBy(avatar => (DateTimeOffset)avatar["birthday"]!)!;
        await player.Post("/api/tutorials/aunt_marriage", ("avatar_id", aunt["id"]!));
        await player.Post("/api/tutorials/spouse_avatar_candidates");
        var spouse = await player.Post("/api/tutorials/create_spouse_avatars", ("spouse_avatar_num", 0));
        Assert.Equal(head, (int)spouse!["spouseId"]!);
        town.Pass(TimeSpan.FromHours(6));
        await player.Post("/api/tutorials/done");

        await Sees(home, "Done");
        // An avatar can have a birthday that is still ahead, so only those already born are
        // counted. Three were created and the spouse came on top, so a count of three means that
        // one of them has left.
        Assert.Equal(3, home.Snapshot["avatars"]!.Count(avatar => (DateTimeOffset)avatar["birthday"]! <= town.Time.GetUtcNow()));
        Assert.Single(home.Snapshot["avatars"]!, avatar => (int?)avatar["motherId"] is { } mother && (mother == head || mother == (int)spouse["id"]!));
        Assert.Equal(home.Age(family!.Single(avatar => (bool)avatar["isHead"]!)), home.Age(home.Avatar(head)));
        Assert.True((int)home.Status["level"]! >= 2);
    }

    [Fact]
    public async Task NobodyGrowsOlderMeanwhile()
    {
        await using var town = await Town.Open(FirstHousehold.New);
        using var player = await town.Player();
        await player.Post("/api/tutorials/next_state");
        await player.Post("/api/tutorials/head_avatar_candidates", ("gender", "male"));
        await player.Post("/api/tutorials/create_avatars", ("head_avatar_num", 0), ("user_name", "Miller"));
        var home = await Home.Of(town, player);
        // The ages are worked out here and kept as values by id, so that later loads cannot change
        // what they are compared with.
        var ages = home.Snapshot["avatars"]!.ToDictionary(static avatar => (int)avatar["id"]!, home.Age);

        town.Pass(TimeSpan.FromDays(10));
        await player.SignIn();
        await home.Load();
        await player.Post("/api/tutorials/spouse_avatar_candidates");
        var spouse = await player.Post("/api/tutorials/create_spouse_avatars", ("spouse_avatar_num", 0));
        // The spouse joins after the first ten days and is held to the second ten only; the family
        // is held to all twenty.
        ages.Add((int)spouse!["id"]!, home.Age(spouse));

        town.Pass(TimeSpan.FromDays(10));
        await player.SignIn();
        await player.Post("/api/tutorials/done");
        await home.Load();
        // This goes through the ages noted before, not through the snapshot, so anybody who has
        // appeared since is not compared.
        Assert.All(ages, one => Assert.Equal(one.Value, home.Age(home.Avatar(one.Key))));
    }

    private static async Task Sees(Home home, string state)
    {
        await home.Load();
        Assert.Equal(state, (string?)home.Snapshot["user"]!["tutorialState"]);
    }

    /// <summary>
    /// Single throws unless exactly one facility has the category, so this suits only such kinds.
    /// The builder must be on the site before the work can be completed, and no time has to pass
    /// for it. Activating the building is left to the caller.
    /// </summary>
    private static async Task<int> Build(Client player, string kind, int builder, int u, int v)
    {
        var site = await player.Post(
            "/api/facilities",
            ("mst_facility_id", BuiltContent.Master.Mst.facilities.Single(row => row.category.ToString() == kind).id), ("u", u), ("v", v), ("direction", 0), ("pay_with", "money"));
        var id = (int)site!["id"]!;
        await player.Post($"/api/facilities/{id}/builders", ("avatar_ids[]", builder));
        await player.Patch($"/api/facilities/{id}/builders/complete");
        return id;
    }
}
