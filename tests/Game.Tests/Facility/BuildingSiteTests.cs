/*
 * Sends builders to an unfinished dairy and follows the work until the house is opened, paid for
 * or left alone. EnterTown rewrites the sample town before it is loaded; then OnAddAvatarDecide
 * gives the site its workers, unless the town already has some. BuildWithThree waits for the end
 * of the work, while FinishForCrystals pays for it. The checks look at the site's model, at the
 * figures in the town and, through Complaints, at what went wrong on the way.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>From an empty site to the open house, with the server's agreement.</summary>
public sealed class BuildingSiteTests : TownFacilityTest
{
    /// <summary>
    /// EnterTown finds the site to empty by this mstFacilityId, and the opened house is found by it
    /// again.
    /// </summary>
    private const int dairy = 34;

    [Fact]
    public void BuildersFinishAHouseAndThePlayerOpensIt()
    {
        EnterTown(static _ => []);
        var site = Facilities.FindAll<ConstructionFacility>().Single();
        Assert.Equal((3, FacilityModel.Construction.Status.Waiting), (site.MaxWorkerNumber, site.Model.ConstructionStatus));
        var worker = Worker(static avatar => avatar.CanConstruct);
        site.OnAddAvatarDecide([worker]);
        Assert.Equal((FacilityModel.Construction.Status.Constructing, true), (site.Model.ConstructionStatus, worker.IsBusy));
        Assert.Same(site, AvatarManager.Avatars.FindByID(worker.id)!.Facility);
        Host.RunFor(20);

        // The bubble over the site goes like all others.
        site.OnTap(isHome: true);
        Player.WaitUntil(static () => Scenes.FindFirst<ConstructingView>() is { IsOpen: true, IsAnimating: false }, "The bubble");
        Look("site");
        Player.Press(Key.Escape);
        Player.WaitForEnd("ConstructingView");
        // BuildEndAt has a value only once somebody is at work, so it is read after the worker was
        // assigned. A minute is added to the time that remains.
        Pass(() => site.Model.IsBuildEnded, "The house", (site.Model.BuildEndAt()!.Value - GameTime.Now).TotalSeconds + 60);
        Host.RunFor(3);
        // The builder is free and the player has been told, but the site can't be moved while the
        // house is still unopened.
        Assert.Equal((false, false, true), (worker.IsBusy, site.IsMovable(), site.Model.ShowedBuildComplete));

        var points = Game.User.RankPoint;
        site.OnTap(isHome: true);
        // Opening destroys the site's object, and a ManufacturerFacility with the same
        // mstFacilityId stands in its place. From here on only the house may be asked.
        Player.WaitUntil(() => site.IsDestroyed, "The wrapping to go");
        var house = Facilities.FindAll<ManufacturerFacility>(static house => house.Model.mstFacilityId == dairy).Single();
        Assert.Equal((true, points + FacilityModel.activateRankPoint), (house.Model.activated, Game.User.RankPoint));
        Assert.Empty(Complaints);
    }

    /// <summary>Flowers stand before the house, and the player opens it at once.</summary>
    [Fact]
    public void BuildersStepAsideFromTheOpenedHouseInsteadOfJumpingAcrossIt()
    {
        var (site, builders) = BuildWithThree();
        Host.RunFor(2.5);
        // The places are noted right before the tap and compared right after it, with no frame
        // between, so a distance over 150 can only come from the tap itself.
        var places = Array.ConvertAll(builders, static builder => builder.Position);
        site.OnTap(isHome: true);
        Assert.All(builders.Zip(places), static pair => Assert.InRange(Vector2.Distance(pair.First.Position, pair.Second), 0, 150));
        Assert.Empty(Complaints);
    }

    /// <summary>What they have built stands there as a present by then.</summary>
    [Fact]
    public void BuildersWalkHomeRoundWhatTheyHaveBuilt()
    {
        var (site, builders) = BuildWithThree();
        // The tile and size are read once, before the builders set out. The loop then looks four
        // times a second for ten seconds.
        var (tiles, top, size) = (FarmRoot.Territory.Tiles, site.GetGridPoint(), site.GetGridSize());
        for (var i = 0; i < 40; i++)
        {
            Host.RunFor(0.25);
            Assert.All(builders, builder =>
            {
                // The middle of a tile is a whole number; builders work some 0.4 tiles within the edge at most.
                var place = tiles.WorldToGridPosition(new Vector3(builder.Position, 0)) / tiles.TileLength;
                // Take a house of size 3 with its top at 5: the middles of its tiles are 5, 6 and
                // 7, its edges 4.5 and 7.5. A place between 5 and 7.05 is refused, which is 0.5
                // within one edge and 0.45 within the other. Both directions must be inside for a
                // failure, so walking along a side is allowed.
                Assert.False(place.X > top.u && place.X < top.u + size.u - 0.95f && place.Y > top.v && place.Y < top.v + size.v - 0.95f, $"{place}");
            });
        }
    }

    /// <summary>The counter looks once a second, and so may end before the last fraction of the work.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(0.95)]
    public void ThePlayerHearsOfTheHouseWhateverFractionOfASecondItEndsAt(double fraction)
    {
        EnterTown(static _ => []);
        var site = Facilities.FindAll<ConstructionFacility>().Single();
        // Moves the start of the work, and with it the end, by a part of a second against the
        // counter.
        Host.RunFor(fraction);
        site.OnAddAvatarDecide([Worker(static avatar => avatar.CanConstruct)]);
        Host.RunFor(1);
        // Time jumps to 8 seconds before the end, and the 12 seconds below are played frame by
        // frame, so that the counter passes the end by itself, with some 4 seconds to spare.
        Host.Skip(site.Model.BuildEndAt()!.Value - GameTime.Now - TimeSpan.FromSeconds(8));
        Host.RunFor(12);
        Assert.True(site.Model.ShowedBuildComplete);
        Assert.Empty(Complaints);
    }

    /// <summary>The house is finished for crystals while the last builder is still in the door, and the player has other work for that one.</summary>
    [Fact]
    public void ABuilderWhoHasBarelySetOutTakesOtherWork()
    {
        EnterTown(static _ => []);
        var site = Facilities.FindAll<ConstructionFacility>().Single();
        var builders = AvatarManager.Instance.Workers.FindAll(static avatar => avatar is { CanConstruct: true, IsAvailable: true, IsHead: false }).Take(3).ToList();
        Assert.Equal(3, builders.Count);
        builders.ForEach(static avatar => AvatarManager.Avatars.DestroyControl(AvatarManager.Avatars.FindByID(avatar.id))); // They are in the house.
        site.OnAddAvatarDecide(builders);
        FinishForCrystals(site);
        var (field, last) = (Facilities.FindAll<PlowFieldFacility>(static plot => plot.FacilitySlot.IsWaiting)[0], builders[^1]);
        // The work is over, so the builder is no longer busy, but the figure is still on its way
        // out of the house. This is the moment the test needs.
        Assert.Equal((false, ComStatus.LeaveMyHouse), (last.IsBusy, AvatarManager.Avatars.FindByID(last.id)!.ComStatus));
        field.FacilitySlot.Utilize(MstItemRecipe.FindById(1)!, last, allowAlchemize: false, null, static () => Assert.Fail("Refused"), null);
        // The pattern also holds when the field has no avatar at all, so the end of the wait
        // proves nothing yet; the next line checks that somebody is there and ploughs.
        Player.WaitUntil(() => field.BelongMainAvatar is not { ComStatus: ComStatus.GotoWalk or ComStatus.LeaveMyHouse }, "The way to the field", 25);
        Assert.Equal((ComStatus.PlowField, true), (field.BelongMainAvatar?.ComStatus, last.IsBusy));
        Assert.Empty(Complaints);
    }

    /// <summary>The server must take it, too, although it lets houses be opened some seconds early.</summary>
    [Fact]
    public void TheLastSecondsOfTheWorkCostACrystal()
    {
        EnterTown(static _ => []);
        var (site, crystals) = (Facilities.FindAll<ConstructionFacility>().Single(), Game.User.Crystal);
        site.OnAddAvatarDecide([Worker(static avatar => avatar.CanConstruct)]);
        Host.RunFor(1);
        // Leaves about 4 seconds of work, for which one crystal must still be taken.
        Host.Skip(site.Model.BuildEndAt()!.Value - GameTime.Now - TimeSpan.FromSeconds(4));
        FinishForCrystals(site);
        Assert.Equal(crystals - 1, Game.User.Crystal);
        Player.WaitUntil(static () => IngameController.IsNormalState, "Freedom");
        Assert.Empty(Complaints);
    }

    /// <summary>Four years of work end for one builder after the other, and the house is too large for both.</summary>
    [Fact]
    public void TheBubbleFollowsThoseWhoGoOnAndGoesWithTheLast()
    {
        // Both are at work when the town loads, and their times end a minute apart, so there is a
        // while in which only the second one builds.
        EnterTown(static site => [WornOut(site, 5, "12:03:00"), WornOut(site, 6, "12:04:00")]);
        var site = Facilities.FindAll<ConstructionFacility>().Single();
        Assert.Equal(2, site.AvatarControls.Count);
        site.OnTap(isHome: true);
        var bar = Player.WaitFor("ConstructingView").FindDeep("progressBar")!.GetComponent<Bar>()!;
        Player.WaitUntil(() => site.AvatarControls.Count == 1, "The way home of the first", 240);
        Host.RunFor(2);
        // Read only after the first has gone, so the growth over the next ten seconds is the work
        // of the second alone.
        var done = bar.Value;
        Host.RunFor(10);
        Assert.True(bar.Value > done, "The work seems to rest.");
        Player.WaitUntil(() => site.AvatarControls.Count == 0, "The way home of the second", 90);
        Player.WaitForEnd("ConstructingView");
        Host.RunFor(1);
        // Both have left and the house isn't finished, so the site waits for builders again.
        Assert.Equal(FacilityModel.Construction.Status.Waiting, site.Model.ConstructionStatus);
        Assert.Empty(Complaints);
    }

    private void FinishForCrystals(ConstructionFacility site)
    {
        // Needs a site where work is going on. The view is opened and its button called directly,
        // but the question about the crystals is answered by a tap.
        site.OpenConstructingView();
        Scenes.FindFirst<ConstructingView>()!.OnShortenButtonTap();
        var question = Player.WaitFor("UseDiamondWindow");
        Host.RunFor(0.6);
        // The button is looked for within the question, because other windows have an okButton
        // too.
        Player.Tap(question.FindDeep("okButton")!);
        Player.WaitForEnd("UseDiamondWindow");
    }

    /// <summary>
    /// An entry for the site's list of builders, tied to the site by its id. Only the time of day
    /// of the end differs between callers.
    /// </summary>
    private static JsonObject WornOut(JsonNode site, int avatar, string end) => new()
    {
        ["avatarId"] = avatar,
        ["facilityId"] = (int)site["id"]!,
        ["startAt"] = $"2024-12-30T{end}+00:00",
        ["endAt"] = $"2025-01-01T{end}+00:00",
        ["velocity"] = 0.1,
    };

    /// <summary>The dairy isn't built yet.</summary>
    private void EnterTown(Func<JsonNode, JsonArray> builders)
    {
        // The change must be made before EnterTown loads the town. Everybody is freed first, and
        // then the builders are put in. The function gets the site's node because the entries need
        // its id; an empty array leaves the site without workers.
        ChangeTown(town =>
        {
            FreeEverybody(town);
            var site = town["facilities"]!.AsArray().First(static one => (int)one!["mstFacilityId"]! == dairy)!;
            (site["activated"], site["operationalAt"], site["builders"]) = (false, null, builders(site));
        });
        EnterTown();
    }

    /// <summary>Until the house is finished, and they are still there.</summary>
    private (ConstructionFacility Site, AvatarControl[] Builders) BuildWithThree()
    {
        EnterTown(static _ => []);
        var site = Facilities.FindAll<ConstructionFacility>().Single();
        site.OnAddAvatarDecide([.. AvatarManager.Instance.Workers.FindAll(static avatar => avatar is { CanConstruct: true, IsAvailable: true }).Take(3)]);
        // A copy, since the site's own list shrinks when builders leave, and the callers follow
        // the figures beyond that.
        var builders = site.AvatarControls.ToArray();
        Assert.Equal(3, builders.Length);
        // All three must have arrived before the time is passed, or a figure could still be on its
        // way when its place is measured.
        Player.WaitUntil(() => builders.All(static builder => builder.ComStatus == ComStatus.Construct), "The way to the site", 90);
        Pass(() => site.Model.IsBuildEnded, "The house", (site.Model.BuildEndAt()!.Value - GameTime.Now).TotalSeconds + 60);
        return (site, builders);
    }
}
