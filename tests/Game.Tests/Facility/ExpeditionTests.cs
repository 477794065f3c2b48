/*
 * Sends parties to the mine and out to sea through the player's taps and checks the people, the
 * tools, the finds and the boat. Each test enters the town, sees to a worker, taps the place,
 * confirms the people and then the trip. Pass and Host.Skip carry the clock over the hour that a
 * trip lasts. When the town is loaded again, its objects are looked up anew by their ids, since
 * the earlier ones belong to the town before.
 */
using Model;

namespace Marrowby.Tests;

/// <summary>A party to the mine, from the choice of its people to the last find, through the screens that the player sees.</summary>
public sealed class ExpeditionTests : TownFacilityTest
{
    [Fact]
    public void APartyComesBackWithFinds()
    {
        EnterTown();
        Game.User.Facilities.Silo!.Capacity = Game.User.Facilities.Barn!.Capacity = 9999;
        // Single makes the test fail at once unless the town has exactly one mine.
        var mine = Facilities.FindAll<ExplorationFacility>(static place => place.Category == FacilityCategory.Mine).Single();
        var tool = FacilityModel.Explorer.ToolItemId(mine.MstData!.Id);
        Worker();
        mine.OnTap(isHome: true);
        Player.Tap("checkIconToggle");
        // Counted after the tool is ticked and before the party goes, so the one tool that is
        // missing later was taken by the trip itself.
        var tools = Game.User.Items.AmountOfItem(tool);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.Tap(Localization.Get("ExplorationWindow.Go"));
        Host.RunFor(2);
        var explorer = mine.Model.explorers.Single();
        Assert.Equal((tools - 1, true, true, true), (Game.User.Items.AmountOfItem(tool), mine.IsExploring, explorer.id is not null, explorer.Avatar!.IsBusy));
        Assert.Same(mine, AvatarManager.Avatars.FindByID(explorer.avatarId)!.Facility);

        // The limit lies a little above the 3600 seconds of an hour.
        Pass(() => !mine.IsExploring, "Their return", 3700);
        Host.RunFor(3);
        Assert.False(explorer.Avatar.IsBusy);
        // Both are read before the tap that hands over the find; afterwards the old amount would
        // be lost.
        var (found, owned) = (explorer.ObtainRecipe!, Game.User.Items.AmountOfItem(explorer.ObtainRecipe!.ProductId));
        mine.OnTap(isHome: true);
        // A lower bound, so that more of the same item from the same tap does no harm: with 4
        // owned and 2 found, 6 or more will do.
        Assert.True(Game.User.Items.AmountOfItem(found.ProductId) >= owned + found.ProducedAmount);
        Host.RunFor(1);
        // The number of dropped items isn't fixed, so the mine is tapped until none is left, with
        // a second for each to be picked up.
        while (explorer.IsExistDropItem)
        {
            mine.OnTap(isHome: true);
            Host.RunFor(1);
        }

        Assert.False(explorer.IsExistObtainItem);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void WhoeverGrowsTooOldWhileThePlayerThinksStaysAtHomeWithTheTool()
    {
        EnterTown();
        Worker();
        var mine = Facilities.FindAll<ExplorationFacility>(static place => place.Category == FacilityCategory.Mine).Single();
        var tool = FacilityModel.Explorer.ToolItemId(mine.MstData!.Id);
        mine.OnTap(isHome: true);
        Player.Tap("checkIconToggle");
        var tools = Game.User.Items.AmountOfItem(tool);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.WaitFor("QuestWindow");
        // The people have been accepted by now and only the trip is unconfirmed, so it is the last
        // button that has to notice their age.
        Grow(LifeStages.RetireAgeMax);
        Player.Tap(Localization.Get("ExplorationWindow.Go"));
        Player.WaitForEnd("QuestAvatarSelectWindow");
        Assert.Equal((tools, false), (Game.User.Items.AmountOfItem(tool), mine.IsExploring));
        // Takes the added years back, so the town is left with people of the age they had.
        Grow(-LifeStages.RetireAgeMax);
        Assert.Empty(Complaints);
        Assert.Empty(Refusals);
    }

    [Fact]
    public void APartyThatReturnsWhileTheTownLoadsHasLearnedAsMuch()
    {
        EnterTown();
        Worker();
        var mine = Facilities.FindAll<ExplorationFacility>(static place => place.Category == FacilityCategory.Mine).Single();
        mine.OnTap(isHome: true);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.Tap(Localization.Get("ExplorationWindow.Go"));
        Host.RunFor(2);
        var before = IngameController.Instance!;
        before.RestartAndReload();
        // The old controller may still be there for a while; only a different instance shows that
        // the loading has begun anew.
        Player.WaitUntil(() => IngameController.Instance is { } now && now != before, "The town anew", 60);
        var explorer = Game.User.Facilities.First(facility => facility.Id == mine.Model.Id).explorers.Single();
        Assert.False(explorer.IsReturn);
        var learned = Game.User.Avatars.FindByID(explorer.avatarId)!.skill.miningPoint;

        // The hour passes before WaitForTown, so the party's return falls into the loading. The
        // points were read before it and must have grown after it.
        Host.Skip(TimeSpan.FromHours(1));
        WaitForTown();
        Host.RunFor(3);
        Assert.True(Game.User.Avatars.FindByID(explorer.avatarId)!.skill.miningPoint > learned);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheBoatLeavesWithEverybodyAndBringsThemBack()
    {
        EnterTown();
        var sea = Facilities.Find<SeaFacility>()!;
        var boat = FarmRoot.Instance.GetComponentsInChildren<Boat>().Single();
        // The party can only board a boat that has come to rest, so the trip is not started
        // earlier.
        Player.WaitUntil(() => boat.CurrentState == Boat.State.Idle, "The boat at the shore");
        var worker = Worker();
        sea.OnTap(isHome: true);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.Tap(Localization.Get("ExplorationWindow.Go"));
        Player.WaitUntil(() => boat.CurrentState == Boat.State.Departure, "Everybody aboard", 90);
        Player.WaitUntil(() => boat.CurrentState == Boat.State.Fishing, "The open sea", 20);
        Assert.False(boat.Object.IsActive);
        Reload();
        sea = Facilities.Find<SeaFacility>()!;
        // The boat is inactive at sea, and without includeInactive the search would miss it and
        // Single would throw.
        boat = FarmRoot.Instance.GetComponentsInChildren<Boat>(includeInactive: true).Single();
        worker = AvatarManager.Avatars.FindByID(worker.id)!.ModelData;
        Host.RunFor(1);
        Assert.Equal(0, sea.AvatarControls.Single().Alpha);
        Pass(() => !sea.IsExploring, "The end of the hour", 3700);
        // The end of the exploration doesn't free the worker yet; that happens once the boat is
        // back at the shore.
        Assert.True(worker.IsBusy);
        Player.WaitUntil(() => boat.CurrentState == Boat.State.Back, "The boat in sight");
        Player.WaitUntil(() => boat.CurrentState == Boat.State.Idle, "The boat at the shore", 20);
        Host.RunFor(1);
        Assert.False(worker.IsBusy);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ABoatThatIsInterruptedStillBringsEverybodyBack()
    {
        EnterTown();
        var sea = Facilities.Find<SeaFacility>()!;
        var boat = FarmRoot.Instance.GetComponentsInChildren<Boat>().Single();
        Player.WaitUntil(() => boat.CurrentState == Boat.State.Idle, "The boat at the shore");
        Interrupt();
        Assert.Equal((Boat.State.Idle, true), (boat.CurrentState, LiesAtTheShore()));

        var worker = Worker();
        sea.OnTap(isHome: true);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.Tap(Localization.Get("ExplorationWindow.Go"));
        Player.WaitUntil(() => boat.CurrentState == Boat.State.Departure, "Everybody aboard", 90);
        Host.RunFor(1);
        // Interrupts the boat one second into its departure. It must then be at sea and hidden,
        // and not halfway or back at the shore.
        Interrupt();
        Assert.Equal((Boat.State.Fishing, false), (boat.CurrentState, boat.Object.IsActive));
        Pass(() => !sea.IsExploring, "The end of the hour", 3700);
        Player.WaitUntil(() => !worker.IsBusy, "The party ashore", 20);
        Assert.Equal((Boat.State.Idle, true), (boat.CurrentState, LiesAtTheShore()));
        Assert.Empty(Complaints);

        // Puts the facilities to rest and to work again, with a second after each switch so that
        // its effects are there when the caller checks.
        void Interrupt()
        {
            Facilities.SwitchResting();
            Host.RunFor(1);
            Facilities.SwitchWorking();
            Host.RunFor(1);
        }

        // Measures how far the hull is from the origin of its parent: at (12, 9) the length is 15
        // and it lies ashore, at (20, 15) it is 25 and it doesn't.
        bool LiesAtTheShore() => boat.Object.FindDeep("hull")!.LocalPosition.Length() < 20;
    }
}
