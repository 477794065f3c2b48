namespace Marrowby.Tests;

/// <summary>From an empty site to the open house, with the server's agreement.</summary>
public sealed class BuildingSiteTests : TownFacilityTest
{
    private const int dairy = 34;

    [Fact]
    public void BuildersFinishAHouseAndThePlayerOpensIt()
    {
        ChangeTown(static town =>
        {
            var site = town["facilities"]!.AsArray().First(static one => (int)one!["mstFacilityId"]! == dairy)!;
            (site["activated"], site["operationalAt"], site["slots"]) = (false, null, new System.Text.Json.Nodes.JsonArray());
        });
        EnterTown();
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
        Pass(() => site.Model.IsBuildEnded, "The house", (site.Model.BuildEndAt()!.Value - GameTime.Now).TotalSeconds + 60);
        Host.RunFor(3);
        Assert.Equal((false, false, true), (worker.IsBusy, site.IsMovable(), site.Model.ShowedBuildComplete));

        var points = Game.User.RankPoint;
        site.OnTap(isHome: true);
        Player.WaitUntil(() => site.IsDestroyed, "The wrapping to go");
        var house = Facilities.FindAll<ManufacturerFacility>(static house => house.Model.mstFacilityId == dairy).Single();
        Assert.Equal((true, points + FacilityModel.activateRankPoint), (house.Model.activated, Game.User.RankPoint));
        Assert.Empty(Complaints);
    }
}
