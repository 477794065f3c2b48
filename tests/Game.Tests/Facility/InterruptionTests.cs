/*
 * Checks that work which ends while the town is taken away is still finished and leaves nobody
 * busy. The main test prepares a saved town, sends people to many kinds of work, retires some of
 * them, interrupts the town in one of three ways, and then collects the results and asks the
 * server which missions are fulfilled. Two shorter tests let work end around the opening of a
 * plan, with StartPlan as their common step. Prepare edits the saved town, so it has to be passed
 * to ChangeTown before EnterTown.
 */
using System.Text.Json.Nodes;
using Model;
using State = Marrowby.IngameController.SceneState.State;

namespace Marrowby.Tests;

/// <summary>The family is at everything that it can be at, and all of it ends while something else has the town.</summary>
public sealed class InterruptionTests : TownFacilityTest
{
    /// <summary>
    /// The first two choose what Prepare changes in the saved town; the other two are the missions
    /// that the whole round of work has to fulfil.
    /// </summary>
    private const int dairy = 34, henFeed = 181, cartMission = 6, schoolMission = 105;

    public enum Interruption
    {
        /// <summary>The player rearranges the town for hours.</summary>
        Layout = 0,

        /// <summary>A scene takes the town for itself.</summary>
        Scene = 1,

        /// <summary>The player is away.</summary>
        Absence = 2,
    }

    /// <summary>
    /// Single throws unless the town has exactly one mine.
    /// </summary>
    private static ExplorationFacility Mine => Facilities.FindAll<ExplorationFacility>(static place => place.Category == FacilityCategory.Mine).Single();

    /// <summary>
    /// Renting, sending and collecting go through this property, so they concern the same cart, the
    /// second in the list.
    /// </summary>
    private static ShoppingCart Cart => Facilities.Find<ShoppingCartFacility>()!.Carts[1];

    /// <summary>
    /// Builds a new list at each read, so it can be polled until it is empty. Figures at
    /// decorations and at the house are left out, as they would keep it from ever emptying while
    /// people merely stay there.
    /// </summary>
    private static List<AvatarControl> AtWork =>
        [.. Facilities.FindAll<FacilityBase>(static place => place is not (DecorationFacility or MyHouseFacility)).SelectMany(static place => place.AvatarControls)];

    /// <summary>Some of those at work leave the family before, and butlers go on for them.</summary>
    [Theory]
    [InlineData(Interruption.Layout)]
    [InlineData(Interruption.Scene)]
    [InlineData(Interruption.Absence)]
    public void AllWorkIsFinishedOnceAndNobodyStaysAtIt(Interruption interruption)
    {
        ChangeTown(Prepare);
        EnterTown();
        SendEverybody();
        Host.RunFor(5);
        RetireSome();
        // Asks for at least two butlers and at least two others: with 10 figures at work, between
        // 2 and 8 may be butlers. Otherwise one of the two groups would hardly be tested.
        Assert.InRange(AtWork.Count(static person => person.ModelData.IsButler), 2, AtWork.Count - 2);
        Interrupt(interruption);
        // Whatever the interruption didn't finish gets ten more minutes of game time.
        Pass(static () => AtWork.Count == 0, "The end of all work", 600);
        Host.RunFor(5);
        // Both the busy flag and the count of open work are checked, since one could be cleared
        // without the other.
        Assert.All(Game.User.Avatars, static avatar => Assert.Equal((false, 0), (avatar.IsBusy, avatar.work.count)));
        Assert.True(Facilities.FindAll<ConstructionFacility>().Single().Model.ShowedBuildComplete);
        FetchEverything();
        // Other fulfilled missions are dropped by Intersect. The order is ascending, as in the
        // expected list.
        Assert.Equal([cartMission, schoolMission], FulfilledMissions().Intersect([cartMission, schoolMission]).Order());
        Assert.Empty(Complaints);
    }

    /// <summary>A large town takes some seconds to come back, and its clocks run already.</summary>
    [Fact]
    public void WorkThatEndsWhileTheTownComesBackFromAPlanIsFinished()
    {
        ChangeTown(Prepare);
        EnterTown();
        var field = Facilities.FindAll<PlowFieldFacility>(static field => field.FacilitySlot.IsWaiting)[0];
        Begin(field, Makeable(field)!, Worker());
        Host.RunFor(2);
        // Kept in a local, so that the request and the wait below concern this very work, whatever
        // happens to the slot during the plan.
        var work = field.FacilitySlot.SlotModel!;
        StartPlan();
        // The plan is open when the clock jumps, so the work ends while the town is out of use.
        Host.Skip(work.endAt - GameTime.Now);
        SlotRequestQueue.Complete(work, null);
        Player.WaitUntil(() => work.completed, "The server's word");
        Assert.Empty(Complaints);
    }

    /// <summary>The plan takes the pupil's figure away before the server has answered.</summary>
    [Fact]
    public void ACourseThatEndsWhileAPlanOpensCountsOnce()
    {
        EnterTown();
        var (pupil, school) = (Worker(SchoolFacility.CanGotoSchool), Facilities.Find<SchoolFacility>()!);
        GoToSchool(pupil);
        // Jumps to the moment of the pupil's return, so that the course is due when the check
        // below runs.
        Host.Skip(school.StudentOf(pupil)!.Model.returnAt - GameTime.Now);
        // The check runs right after StartEdit and before the plan is open, which puts the request
        // for the course into that gap.
        StartPlan(meanwhile: RemainingTimeExecuter.Instance.CheckCompleteAll);
        EndPlan();
        Host.RunFor(60);
    }

    private static void Prepare(JsonNode town)
    {
        FreeEverybody(town);
        // Turns the finished dairy back into a building site, so that there is construction work
        // to give out. First throws if the town has no dairy.
        var site = town["facilities"]!.AsArray().First(static one => (int)one!["mstFacilityId"]! == dairy)!;
        (site["activated"], site["operationalAt"]) = (false, null);
        var status = town["user"]!["status"]!;
        (status["money"], status["crystal"]) = (90000, 900);
        var items = town["items"]!.AsArray();
        // Removing the feed before adding it leaves exactly one, whatever amount the saved town
        // had.
        items.RemoveAll(static item => (int)item!["mstItemId"]! == henFeed);
        items.Add(new JsonObject { ["mstItemId"] = henFeed, ["amount"] = 1 });
    }

    private void SendEverybody()
    {
        var farmer = Worker();
        // One farmer gets both fields. Makeable runs again for each field, after the previous one
        // has taken its ingredients, so the second recipe is chosen from what is left.
        Facilities.FindAll<PlowFieldFacility>(static field => field.FacilitySlot.IsWaiting).Take(2).ToList().ForEach(field => Begin(field, Makeable(field)!, farmer));
        // Makeable gives null when no recipe passes its checks of level, stock and skill, so this
        // picks the first pen that has something to do.
        var pen = Facilities.FindAll<StockFarmFacility>(static pen => Makeable(pen) is not null)[0];
        Begin(pen, Makeable(pen)!, Worker());
        var shop = Facilities.FindAll<ManufacturerFacility>(static shop => shop is not ApparelFacility && Makeable(shop) is not null)[0];
        // Begin takes the first waiting slot and would fail on a shop that has none.
        shop.PrepareEmptySlots(1);
        Begin(shop, Makeable(shop)!, Worker());

        Facilities.Find<NurseryFacility>()!.OnTap(isHome: true);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.WaitUntil(static () => Facilities.Find<NurseryFacility>()!.Students.Count > 0, "The child");

        Facilities.FindAll<ConstructionFacility>().Single().OnAddAvatarDecide([Worker(static avatar => avatar.CanConstruct)]);

        GoToSchool(Worker(SchoolFacility.CanGotoSchool));

        Worker();
        Mine.OnTap(isHome: true);
        // Nobody is picked by hand; the party is whatever the window proposes.
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.Tap(Localization.Get("ExplorationWindow.Go"));
        Player.WaitUntil(static () => Mine.IsExploring, "The party");

        var course = new RentalCartCourse(Cart.Model, Game.Mst.ShoppingCart, 0);
        Cart.Model.Rental(course);
        // The course is rented through the model and not through a window, so the test takes the
        // price off the crystals itself.
        Game.User.Crystal -= course.Price;
        Cart.GoToShopping(Worker(), MstProduct.Items.First(static product => product.IsAvailableForShopping), null, 1, static () => { });
        Player.WaitUntil(static () => Cart.Model.IsShopping, "The cart");
    }

    private void GoToSchool(AvatarModel pupil)
    {
        // Takes the course after the pupil's present farming level. There has to be one, so a
        // pupil with nothing left to learn would break the test.
        Facilities.Find<SchoolFacility>()!.OnGoSchool(pupil, MstSkillCurriculum.FindByNextLevelCurriculum(Skill.Type.Farming, pupil.skill.GetSkillLevelInType(Skill.Type.Farming))!);
        Player.WaitUntil(() => pupil.IsBusy, "The way to school");
    }

    /// <summary>What takes longest of all that there is enough for.</summary>
    private static MstItemRecipe? Makeable(UtilityFacilityBase place) => MstItemRecipe.FindAllRecipeByFacilityID(place.MstData!.Id)
        .FindAll(static recipe => recipe.RequiredLevel <= Game.User.Level && Game.User.Items.IsEnough(recipe) && recipe.isSkillOk(AvatarManager.Instance.Collection))
        .MaxBy(static recipe => recipe.RequiredDuration);

    /// <summary>
    /// Needs a waiting slot at the place. A refusal fails the test at once and names the place,
    /// which otherwise would be hard to tell among so many.
    /// </summary>
    private static void Begin(UtilityFacilityBase place, MstItemRecipe recipe, AvatarModel worker) =>
        place.Slots.Find(static slot => slot.IsWaiting)!.Utilize(recipe, worker, allowAlchemize: false, null, () => Assert.Fail("No work at " + place.Object.Name), null);

    /// <summary>The pupil stays, because only those of the family graduate.</summary>
    private void RetireSome()
    {
        var guide = new Guide(Player, Host, Complaints);
        // A worker with several fields may turn up more than once, so Distinct keeps anyone from
        // being retired twice.
        var leaving = AtWork.ConvertAll(static person => person.ModelData).Distinct()
            .Where(static avatar => avatar is { CanRetire: true, IsHead: false } && Facilities.Find<SchoolFacility>()!.StudentOf(avatar) is null);
        // The filter is lazy, and ToList settles who leaves before the first farewell changes the
        // town.
        foreach (var avatar in leaving.ToList())
        {
            var isGone = false;
            // Two steps: the manager plays the farewell and then calls back, and the callback asks
            // the server. The flag is set with the answer, after the rank points in it have been
            // added on the client.
            AvatarManager.Instance.Retire(avatar, force: false, _ => avatar.Retire().Done(result =>
            {
                IngameController.AddRankPoint(result.increaseRankPoint, default, IconLauncher.Type.Popup, isSupportActive: false);
                isGone = true;
            }));
            guide.GoOnUntil(() => isGone, "The farewell", static _ => true);
        }
    }

    /// <summary>
    /// Each branch lets five hours pass, so that the work runs out during the interruption. The
    /// last one covers the absence, in which the town is loaded again instead of being switched off
    /// and on.
    /// </summary>
    private void Interrupt(Interruption interruption)
    {
        switch (interruption)
        {
            case Interruption.Layout:
                Rearrange();
                break;
            case Interruption.Scene:
                Facilities.SwitchResting();
                LetHoursPass();
                Facilities.SwitchWorking();
                break;
            default:
                Reload(after: TimeSpan.FromHours(5));
                break;
        }
    }

    private void Rearrange()
    {
        StartPlan();
        LetHoursPass();
        EndPlan();
    }

    private void EndPlan()
    {
        var ended = IngameController.Layout!.EndEdit();
        // The town's facilities are waited for after the edit has been resolved, since they return
        // with it.
        Player.WaitUntil(() => ended.IsResolved, "The town");
        WaitForFacilities();
    }

    /// <summary>
    /// The action runs after the edit has been requested and before the plan is open, for what has
    /// to fall into that gap.
    /// </summary>
    private void StartPlan(Action? meanwhile = null)
    {
        var layouts = IngameController.Layout!;
        layouts.LoadLayouts();
        // The plan is chosen from the list, so the list has to be there before StartEdit.
        Player.WaitUntil(() => layouts.IsReady, "The list");
        layouts.StartEdit(1);
        meanwhile?.Invoke();
        // The state alone isn't enough: taps would go nowhere as long as the screen is locked.
        Player.WaitUntil(static () => IngameController.CurrentState == State.LayoutEdit && !UIManager.Instance.IsLocked, "The plan");
    }

    private void LetHoursPass()
    {
        var rate = Host.FrameRate;
        // One frame for each second turns five hours into 18,000 steps; at 30 frames it would be
        // 540,000. The former rate is put back for whatever follows.
        Host.FrameRate = 1;
        Host.RunFor(5 * 3600);
        Host.FrameRate = rate;
    }

    private void FetchEverything()
    {
        // Makes room for the whole harvest, so that a full silo or barn can't be the reason for a
        // failed Collect.
        Game.User.Facilities.Silo!.Capacity = Game.User.Facilities.Barn!.Capacity = 9999;
        var ready = Facilities.FindAll<UtilityFacilityBase>().SelectMany(static place => place.Slots).Where(static slot => slot is { IsCompleted: true, SlotModel.avatarId: not null }).ToList();
        // Two fields, the pen and the shop make four. The slots are limited to those with a
        // worker's id.
        Assert.True(ready.Count >= 4);
        Assert.All(ready, static slot => Assert.True(slot.Collect()));
        // One round may not empty the mine, so it is tapped until no explorer holds anything.
        while (Mine.Model.explorers.Exists(static explorer => explorer.IsExistObtainItem || explorer.IsExistDropItem))
        {
            Mine.OnTap(isHome: true);
            Host.RunFor(1);
        }

        Assert.True(Cart.Collect());
        // Collect merely starts the handover; the goods are off the cart some time later.
        Player.WaitUntil(static () => !Cart.HasFieldProduct, "The goods");
        Assert.Equal(FacilityModel.Construction.Status.Completed, Facilities.FindAll<ConstructionFacility>().Single().Model.ConstructionStatus);
    }

    /// <summary>As the server has counted them.</summary>
    private IEnumerable<int> FulfilledMissions()
    {
        // Null means that no answer has come yet, so an empty list ends the wait as well.
        List<PanelMissionModel>? missions = null;
        PanelMissionModel.Index().Done(all => missions = all);
        Player.WaitUntil(() => missions is not null, "The missions");
        return missions!.Where(Game.Opr.PanelMission.IsMissionCompleted).Select(static mission => mission.OprPanelMissionDetailId);
    }
}
