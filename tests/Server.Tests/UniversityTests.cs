/*
 * Follows avatars through a university: entry, gifts, the ranking at enrollAt, the studies and the
 * diploma. Each test lets a first client finish its home, raises the town with Promote(60, 40),
 * moves the clock and then goes on with a new client for the same device. Later jumps are computed
 * from the dates of the intake itself, so the requests depend on their order. What would take too
 * long to play is written straight into the stored town with town.Change, before the client that
 * relies on it is opened. Match finds somebody who may enter, and an intake to go with them.
 */
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

public class UniversityTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task SomebodyStudies(bool leavesHomeAfterwards)
    {
        await using var town = await Town.Open();
        using var first = await town.Player();
        // Before the town is promoted there is no intake at all; Match below can only work after
        // Promote.
        Assert.Empty((await first.Get("/api/universities"))!["universities"]!);
        town.Pass(TimeSpan.FromHours(15));
        await (await Home.Of(town, first)).Finish();
        await town.Promote(60, 40);
        // The two jumps make 23 hours, as in TwoOfAFamilyHaveTwoPlaces. Entry has to be open by
        // now, which the range check below makes sure of.
        town.Pass(TimeSpan.FromHours(8));

        using var player = await town.Player(first.Device);
        var home = await Home.Of(town, player);
        await home.Finish();
        var intakes = (await player.Get("/api/universities"))!["universities"]!;
        var (intake, examinee) = Match(home, intakes);
        Assert.InRange(town.Time.GetUtcNow(), (DateTimeOffset)intake["entryStartAt"]!, (DateTimeOffset)intake["entryEndAt"]!);
        var entry = await player.Post($"/api/universities/{intake["id"]}/entry", ("avatar_id", examinee));
        // The same avatar cannot enter the same intake twice; this is a 400, while steps taken at
        // the wrong time below give a 409.
        await player.Refused(400, "POST", $"/api/universities/{intake["id"]}/entry", ("avatar_id", examinee));

        // Gifts clear the head until it can be no clearer.
        var gift = (await player.Get("/api/university_entries/gifts"))!.First();
        var given = await player.Patch($"/api/university_entries/{entry!["id"]}/gift_with_crystal", ("gift_id", gift["id"]!));
        // The answer carries both the gain and the new value, and they must agree: the
        // concentration before plus diff is the concentration after.
        Assert.Equal((int)entry["lastConcentration"]! + (int)given!["diff"]!, (int)given["entry"]!["lastConcentration"]!);
        var changed = await player.Patch($"/api/university_entries/{entry["id"]}/change_gift", ("gift_id", gift["id"]!));
        Assert.NotEqual((int)given["gift"]!["mstItemId"]!, (int)changed!["gift"]!["mstItemId"]!);
        // A changed gift has to be activated before it can be given. The same request is refused
        // here and sent again right after activate_gift.
        await player.Refused(409, "PATCH", $"/api/university_entries/{entry["id"]}/gift_with_crystal", ("gift_id", gift["id"]!));
        await player.Patch($"/api/university_entries/{entry["id"]}/activate_gift", ("gift_id", changed["gift"]!["id"]!));
        await player.Patch($"/api/university_entries/{entry["id"]}/gift_with_crystal", ("gift_id", gift["id"]!));
        // Goes to five minutes before the entry closes, so that the twenty gifts still fall within
        // it.
        town.Pass((DateTimeOffset)intake["entryEndAt"]! - town.Time.GetUtcNow() - TimeSpan.FromMinutes(5));
        for (var i = 0; i < 20; i++)
        {
            await player.Patch($"/api/university_entries/{entry["id"]}/gift_with_crystal", ("gift_id", gift["id"]!));
        }

        var ranks = (await player.Get("/api/universities/latest_ranks", ("entry_ids[]", entry["id"]!)))!.Single()["entries"]!.Single();
        Assert.InRange((double)ranks["lowerPercentile"]!, 0, (double)ranks["upperPercentile"]!);
        // There is no result to confirm before enrollAt; the same request is answered with the
        // result further down.
        await player.Refused(409, "DELETE", $"/api/university_entries/{entry["id"]}/confirm");

        // Lands exactly on enrollAt, so the judging has to count that very moment as reached.
        town.Pass((DateTimeOffset)intake["enrollAt"]! - town.Time.GetUtcNow());
        var judged = (await player.Get("/api/universities"))!["universities"]!.Single(row => (int)row["id"]! == (int)intake["id"]!);
        Assert.NotNull(judged["batchEndedAt"]);
        var result = judged["entries"]!.Single();
        // The places go by rank: with an enrolledCount of 5, rank 5 is accepted and rank 6 is not.
        Assert.Equal((int)result["rank"]! <= (int)judged["enrolledCount"]!, (bool)result["accepted"]!);
        var confirmed = await player.Delete($"/api/university_entries/{entry["id"]}/confirm");
        Assert.Equal((bool)result["accepted"]!, confirmed!["universityDegree"] is not null);
        // The line above would also hold for somebody turned down. The rest needs a graduate, so
        // the examinee must really have been accepted.
        Assert.NotNull(confirmed["universityDegree"]);
        town.Pass(TimeSpan.FromDays(2));
        if (leavesHomeAfterwards)
        {
            // Nobody can read the diploma once the town is loaded without its graduate. It brings its points all the same, once, also when
            // nothing has been asked about the studies since they ended.
            await player.Put($"/api/avatars/{examinee}/inherit");
            // The second to leave is neither the head nor the examinee, and is picked from the
            // snapshot as it was before anybody left.
            await player.Put($"/api/avatars/{home.Snapshot["avatars"]!.First(avatar => !(bool)avatar["isHead"]! && (int)avatar["id"]! != examinee)["id"]}/inherit");
            await home.Load();
            Assert.InRange((int)(await player.Post("/api/user/flush_pooling_point"))!["rankPoint"]!, 5, 20);
            await home.Load();
            // The first flush has emptied the pool. Another load must not put the points of the
            // same degree into it again.
            Assert.Equal(0, (int)(await player.Post("/api/user/flush_pooling_point"))!["rankPoint"]!);
            // The examinee has left home, so the checks below, which look for them in the
            // snapshot, do not apply.
            return;
        }

        await home.Load();
        Assert.Equal("Graduated", (string?)home.Avatar(examinee)["universityDegree"]!["state"]);
        var report = await player.Patch($"/api/universities/{intake["id"]}/avatars/{examinee}/receive");
        await home.Load();
        // The report tells the intelligence after the diploma, and the loaded avatar must have
        // just that value. A second receive is refused, so the gain cannot be had twice.
        Assert.Equal(report!["afterIntelligence"], home.Avatar(examinee)["ability"]!["intelligence"]);
        await player.Refused(409, "PATCH", $"/api/universities/{intake["id"]}/avatars/{examinee}/receive");
        // The path has nothing between its two slashes where an id would stand, and must still
        // lead to an answer that is a list.
        Assert.IsType<JArray>(await player.Get("/api/universities//top_summary", ("user_id", home.Snapshot["user"]!["id"]!)));
    }

    /// <summary>Brother and sister are both better than all others, but only one of them can be the first.</summary>
    [Fact]
    public async Task TwoOfAFamilyHaveTwoPlaces()
    {
        await using var town = await Town.Open();
        using var first = await town.Player();
        await (await Home.Of(town, first)).Finish();
        await town.Promote(60, 40);
        town.Pass(TimeSpan.FromHours(23));
        var household = await Home.Of(town, await town.Player(first.Device));
        await household.Finish();
        // These are the same conditions of age and idleness as in Match. Take(2) is content with
        // fewer than two, but the comparison with [1, 2] at the end is not.
        var pair = household.Snapshot["avatars"]!.Where(avatar => household.Age(avatar) is >= 18 and <= 28 && (int)avatar["work"]!["count"]! == 0).Take(2).Select(static avatar => (int)avatar["id"]!).ToList();
        foreach (var id in pair)
        {
            // Both get the same abilities, so neither is better than the other and the ranking
            // still has to tell them apart.
            await town.Change("avatar", avatar => (int)avatar["id"]! == id, static avatar =>
                avatar["ability"] = new JObject { ["vitality"] = 300, ["intelligence"] = 300, ["charm"] = 300, ["personality"] = 50, ["favorite"] = 50 });
        }

        // Two of one household enter the same intake below, so the hall gets room for two.
        await town.Change("facility", static facility => BuiltContent.Master.Facility((int)facility["mstFacilityId"]!).category == Model.FacilityCategory.University, static hall => hall["capacity"] = 2);
        using var player = await town.Player(first.Device);
        // The limits are the numbers given to Promote above, so the intake is one that this town
        // has reached.
        var intake = (await player.Get("/api/universities"))!["universities"]!.First(static row =>
            BuiltContent.Master.Mst.universities.Single(one => one.id == (int)row["mstUniversityId"]!) is { requiredLevel: <= 60, requiredRankLevel: <= 40 });
        foreach (var id in pair)
        {
            await player.Post($"/api/universities/{intake["id"]}/entry", ("avatar_id", id));
        }

        town.Pass((DateTimeOffset)intake["enrollAt"]! - town.Time.GetUtcNow());
        var judged = (await player.Get("/api/universities"))!["universities"]!.Single(row => (int)row["id"]! == (int)intake["id"]!);
        // Which of the two comes first does not matter, so the ranks are sorted. A shared first
        // place would give [1, 1] and fail.
        Assert.Equal([1, 2], judged["entries"]!.Select(static entry => (int)entry["rank"]!).Order());
    }

    /// <summary>The knight fetches the grown child at once when the town is loaded, before anybody can read the diploma.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AGiftedGraduateBringsThePointsOfTheDegreeAlsoWhenNobodyHasReadIt(bool isHurried)
    {
        await using var town = await Town.Open();
        using var first = await town.Player();
        await (await Home.Of(town, first)).Finish();
        await town.Promote(60, 40);
        town.Pass(TimeSpan.FromDays(2));
        using var visitor = await town.Player(first.Device);
        var child = (int)(await visitor.Post("/api/gifted", ("gender", 0)))!["avatar"]!["id"]!;
        // Any intake will do, as the child never enters it: the degree is written into the avatar
        // below.
        var intake = (await visitor.Get("/api/universities"))!["universities"]!.First();
        await town.Change("avatar", avatar => (int)avatar["id"]! == child, avatar =>
        {
            // Nine days old now, so the single day of the hurried case makes it ten.
            avatar["birthday"] = town.Time.GetUtcNow().AddDays(-9);
            avatar["skill"]!["farmingPoint"] = BuiltContent.Master.Mst.skillPoints.First().requiredPoint;
            // The child is in the middle of its studies without an exam. universityId ties it to
            // the intake, whose graduateAt then ends them.
            avatar["universityDegree"] = new JObject { ["state"] = "Undergraduate", ["mstUniversityId"] = intake["mstUniversityId"], ["universityId"] = intake["id"], ["rank"] = 2 };
        });
        using var player = await town.Player(first.Device);
        var home = await Home.Of(town, player);
        // Measured before the clock moves again, so passing this span leads exactly to graduateAt.
        var studies = (DateTimeOffset)intake["graduateAt"]! - town.Time.GetUtcNow();
        if (isHurried)
        {
            await player.Patch($"/api/universities/{intake["id"]}/avatars/{child}/graduate_with_crystal");
        }

        // The child is old enough for the knight after a day.
        town.Pass(isHurried ? TimeSpan.FromDays(1) : studies);
        await home.Load();
        Assert.Equal("Graduated", (string?)home.Avatar(child)["universityDegree"]!["state"]);

        var points = (int)(await player.Get("/api/gifted"))!["point"]!;
        Assert.Equal(100, points);
        await player.Patch("/api/gifted/go_away");
        // The diploma is still unread when the child goes away, so its share must already be in
        // these 1000 points: 100 become 1100. Reading it afterwards leaves them at 1100.
        Assert.Equal(points + 1000, (int)(await player.Get("/api/gifted"))!["point"]!);
        await player.Patch($"/api/universities/{intake["id"]}/avatars/{child}/receive");
        Assert.Equal(points + 1000, (int)(await player.Get("/api/gifted"))!["point"]!);

        // What friends have praised still names the child, also when it stays with the knight.
        Assert.Equal(child, (int)(await player.Get($"/api/avatars/{child}"))!["id"]!);
        await player.Patch("/api/gifted/refuse");
        Assert.Equal(child, (int)(await player.Get($"/api/avatars/{child}"))!["id"]!);
    }

    /// <summary>
    /// Pairs each idle avatar between 18 and 28 with each intake and takes the first pair that
    /// fits. First throws when there is none, so a town without a fitting examinee fails here and
    /// not at the entry.
    /// </summary>
    private static (JToken Intake, int Avatar) Match(Home home, JToken intakes)
    {
        var people = home.Snapshot["avatars"]!.Where(avatar => home.Age(avatar) is >= 18 and <= 28 && (int)avatar["work"]!["count"]! == 0);
        return people.SelectMany(avatar => intakes.Select(intake => (intake, avatar))).Where(pair =>
        {
            var row = BuiltContent.Master.Mst.universities.Single(row => row.id == (int)pair.intake["mstUniversityId"]!);
            // The 60 and 40 repeat what the test gave to Promote and have to change together with
            // it.
            return row.requiredLevel <= 60 && row.requiredRankLevel <= 40 && row.requirements.All(need =>
            {
                // The abilities have lower-case keys, so a category called Intelligence is looked
                // up as "intelligence".
                var value = (int)pair.avatar["ability"]![need.category.ToString().ToLowerInvariant()]!;
                // Whatever is not GraterThanEqual counts as an upper limit. For a need of 50, an
                // ability of 45 fails the first kind and meets the second; 50 meets both.
                return need.relationalOperator == Model.MstUniversityRequirementEnums.RelationalOperators.GraterThanEqual ? value >= need.value : value <= need.value;
            });
        }).Select(pair => (pair.intake, (int)pair.avatar["id"]!)).First();
    }
}
