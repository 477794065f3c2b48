/*
 * Plays the life of saved town layouts through the user interface: saving the town, copying,
 * editing a plan, interrupting and resuming it, and putting it to use. Agree answers one
 * confirmation at a time, WaitFor holds until a state is reached and the interface is unlocked,
 * and OpenList, Choose and SaveTheTown lead to a layout. PlanOverAWeed and Interrupt prepare plans
 * by calling the LayoutManager directly. Manager and Stand are looked up at each use, so after a
 * reload they belong to the new town. Layout numbers start at 1, while the Layouts list starts at
 * 0.
 */
using Model;
using State = Marrowby.IngameController.SceneState.State;

namespace Marrowby.Tests;

/// <summary>Saved arrangements of the town: kept, copied, edited and used.</summary>
public sealed class LayoutTests : PlacingTest
{
    private static LayoutManager Manager => IngameController.Layout!;

    /// <summary>
    /// Gives null in spite of the exclamation mark while no such facility stands in the field, as
    /// when it has been put into store.
    /// </summary>
    private static FacilityBase Stand => Facilities.Find(static facility => facility.Category == FacilityCategory.PopcornMaker)!;

    [Fact]
    public void ACopyIsRearrangedWithoutTouchingTheTownUntilItIsUsed()
    {
        EnterTown();
        var (all, from, crystals) = (Facilities.FindAll(static _ => true).Count, Stand.GetGridPoint(), Game.User.Crystal);
        SaveTheTown();
        Assert.True(File.Exists(Manager.Thumbnail.ThumbnailPath(1)));
        Player.Tap("expandButton");
        Agree();
        Agree();
        Assert.Equal(crystals - 30, Game.User.Crystal);
        Player.Tap("copyButton");
        Look("copying");
        Player.Tap("copyToButton");
        // The copy takes a while: layout 2 stays a dummy until it is there, and the next tap needs
        // an unlocked interface.
        Player.WaitUntil(static () => !Manager.Layouts![1].IsDummy && !UIManager.Instance.IsLocked, "The copy");
        Choose(2);
        Player.Tap(Player.WaitFor("0002_LayoutItem").FindDeep("nameInput")!);
        // Selects the old name so that typing replaces it.
        Player.Press(Key.A, KeyModifiers.Control);
        // The spaces at both ends have to be cut off: the list at the end of the test shows the
        // name without them.
        Player.Type(" はるの町 ");
        Player.Press(Key.Enter);
        Agree();
        Look("two");
        Player.Tap("editButton");
        WaitFor(State.LayoutEdit);

        // All decorations go, the stand moves, and two roads are bought for the plan.
        Player.Tap(Localization.Get("PanelLayoutEdit.Putback"));
        Player.Tap("putbackButton");
        Host.RunFor(0.5);
        Assert.IsType<LayoutAllPutbackWindow>(UIManager.Instance.RootNavigationController.TopUI); // nothing is chosen yet
        Player.Tap("decoToggle");
        Look("putback");
        Player.Tap("putbackButton");
        Agree();
        // The backup is what tells that the decorations have been put away; looking for them
        // earlier could still find some.
        Player.WaitUntil(static () => Manager.ExistLocalData, "The end of the wave", 60);
        Assert.Null(Facilities.Find(static facility => facility.MstData!.IsDecoration));
        var to = Move(Stand);
        var road = FindRoom(1, 3);
        TakeFromShop(Road, road);
        DrawLine("rd", road + new GridUV(0, 2));
        Player.Tap("okButton");
        // The purchase may go through without this window, so it is answered just when it is
        // there.
        if (Player.Sees("BulkBuyCofimWindow"))
        {
            Player.Tap("toggle");
            Player.Tap("buyButton");
        }

        CloseShop();
        Look("editing");
        Player.Tap(Localization.Get("PanelLayoutEdit.Save"));
        Agree();
        Agree();
        // A saved plan leaves nothing to resume, so the backup has to be gone.
        Assert.False(Manager.ExistLocalData);
        Player.Tap(Localization.Get("PanelLayoutEdit.Back"));
        Agree();
        Player.WaitFor("LayoutWindow");
        WaitForFacilities();
        // Layout 2 is not the active one, so saving it must leave the number of facilities and the
        // place of the stand as they were.
        Assert.Equal((all, from), (Facilities.FindAll(static _ => true).Count, Stand.GetGridPoint()));
        // The field has to show the family's own models again, not those of the plan.
        Assert.All(Facilities.FindAll(static _ => true), static facility => Assert.Contains(facility.Model, Game.User.Facilities));
        Look("saved");

        // Kept to tell the old town from the one that the activation loads.
        var town = IngameController.Instance!;
        Player.Tap("activateButton");
        WaitForNewTown(town);
        Assert.Equal(to, Stand.GetGridPoint());
        // Sorted by v, so that the order in which the facilities are found does not matter.
        Assert.Equal([road, road + new GridUV(0, 1)], Facilities.FindAll(static facility => facility.MstData!.IsDecoration).Select(static facility => facility.GetGridPoint()).OrderBy(static tile => tile.v));
        OpenList();
        // Layout 1 was never named, hence null, and using layout 2 has taken the active mark from
        // it.
        Assert.Equal([(null, false), ("はるの町", true)], Manager.Layouts!.Select(static layout => (layout.Name, layout.Active)));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheTownIsNotSavedWithoutItsBuildingsAndAnInterruptedPlanOutlivesALoad()
    {
        EnterTown();
        // Taken while the stand is in the field; once it is in store, Stand finds nothing.
        var (row, from) = (MstShop.FindByFacilityID(Stand.MstData!.Id)!, Stand.GetGridPoint());
        SaveTheTown();
        Player.Tap("editButton");
        Agree();
        WaitFor(State.LayoutEdit);
        Player.Tap("oneTouchOff");
        LookAt(Stand.GroundPoint);
        // The tap puts the stand into store, which leaves no place for its row of the shop.
        Player.TapAt(OnScreen(Stand.GroundPoint));
        Assert.Empty(PlacesOf(row.PurchasableId));
        Player.Tap(Localization.Get("PanelLayoutEdit.Save"));
        // With the stand missing the save is refused, and the interruption below keeps the plan as
        // a backup instead.
        Player.WaitFor(Localization.Get("Layout.Save.Reject.NotActivatable"));
        Agree();
        Player.Tap("interruptButton");
        Agree();
        WaitFor(State.Normal);
        WaitForFacilities();
        Assert.Equal(from, Stand.GetGridPoint());

        Reload();
        OpenList();
        Player.WaitFor("LayoutConfirmWindow");
        Look("resume");
        Player.Tap("restartButton");
        WaitFor(State.LayoutEdit);
        // The stand is still missing, so it is the backup that was resumed and not the saved
        // layout.
        Assert.Empty(PlacesOf(row.PurchasableId));
        var to = FindRoom(4, 4);
        TakeFromShop(row, to);
        Player.Tap("okButton");
        CloseShop();
        SaveAndLeave();
        WaitForFacilities();
        // This layout is the active one, so saving it moves the stand in the town too, without a
        // separate activation.
        Assert.Equal(to, Stand.GetGridPoint());
        Assert.Contains(Stand.Model, Game.User.Facilities);
        Reload();
        Assert.Equal(to, Stand.GetGridPoint());
        Assert.Empty(Complaints);
    }

    /// <summary>Saves the plan and goes back from the editing to the list.</summary>
    private void SaveAndLeave()
    {
        Player.Tap(Localization.Get("PanelLayoutEdit.Save"));
        Agree();
        Agree();
        // Saving does not end the editing; Escape does, after one more question.
        WaitFor(State.LayoutEdit);
        Player.Press(Key.Escape);
        Agree();
        Player.WaitFor("LayoutWindow");
    }

    /// <summary>The lessons of the new rank wait until the player has finished editing.</summary>
    [Fact]
    public void ARankThatRisesOverTheListDoesNotHoldUpTheEditing()
    {
        ComparesBooks = false;
        EnterTown();
        SaveTheTown();
        IngameController.AddRankPoint(40, default, IconLauncher.Type.Popup, isSupportActive: false);
        Player.WaitFor("CutinRankUp");
        // The condition is tried again and again, so a window that is still there on the next try
        // is closed as well.
        Player.WaitUntil(
            static () =>
            {
                Scenes.FindFirst<CutinRankUpWindow>()?.Close();
                return Scenes.FindFirst<CutinRankUpWindow>() is null;
            },
            "The end of the celebration");
        Player.Tap("editButton");
        Agree();
        WaitFor(State.LayoutEdit);
        SaveAndLeave();
        Assert.Empty(Complaints);
    }

    [Fact]
    public void WeedsUnderAPlanAreClearedForCrystalsOrTheEditingDoesNotBegin()
    {
        var plan = PlanOverAWeed();
        // Escape on the question rejects this promise, and no plan becomes the edit target.
        var declined = Manager.SetupEdit(plan, restart: false);
        Player.WaitFor("ButlerUseCrystalWindow");
        Host.RunFor(0.5);
        Player.Press(Key.Escape);
        Player.WaitForEnd("ButlerUseCrystalWindow");
        Assert.True(declined.IsRejected);
        Assert.Null(Manager.EditTarget);

        Manager.SetupEdit(plan, restart: false);
        Agree();
        Player.WaitFor("LayoutCutWeedsRewardWindow");
        Look("weeds");
        Player.Tap("receiveButton");
        Player.WaitForEnd("LayoutCutWeedsRewardWindow");
        // Agreeing clears the weeds and pays the reward, but the editing has still not begun.
        Assert.Null(Manager.EditTarget);
        Assert.Empty(LayoutManager.SearchDisturbWeedIds(plan));
        // Compared again after the reload, so that crystals, money and rank points shown before it
        // match what was kept.
        var purse = (Game.User.Crystal, Game.User.Money, Game.User.RankPoint);
        Reload();
        Assert.Equal(purse, (Game.User.Crystal, Game.User.Money, Game.User.RankPoint));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void WorkThatEndsWhileTheButlerAsksAboutWeedsIsDone()
    {
        var plan = PlanOverAWeed();
        Manager.SetupEdit(plan, restart: false);
        Player.WaitFor("ButlerUseCrystalWindow");
        // Counted before the sleep: the work has to run out while the question is open, and fewer
        // avatars may be working once it is closed.
        var workers = Game.User.Avatars.FindAll(static avatar => avatar.work.count > 0).Count;
        SleepFor(TimeSpan.FromMinutes(25));
        Host.RunFor(5);
        Player.Press(Key.Escape);
        Player.WaitForEnd("ButlerUseCrystalWindow");
        Assert.True(Game.User.Avatars.FindAll(static avatar => avatar.work.count > 0).Count < workers);
        Host.RunFor(0.5);
        Player.Press(Key.Escape);
        WaitForTown();
    }

    /// <summary>A family whose player is away for weeks lives through three days of them only.</summary>
    [Fact]
    public void TheFamilyDoesNotRetireForWeeksInWhichTheEditingStoodOpen()
    {
        EnterTown();
        SaveTheTown();
        Player.Tap("editButton");
        Agree();
        WaitFor(State.LayoutEdit);
        // The same town has to stay while the plan is open. Leaving the list then ends it and
        // loads a new one, in which more than four workers must be left.
        var town = IngameController.Instance!;
        SleepFor(TimeSpan.FromDays(21));
        Host.RunFor(5);
        Assert.Same(town, IngameController.Instance);
        Player.Press(Key.Escape);
        Agree();
        Player.WaitFor("LayoutWindow");
        Host.RunFor(0.5);
        Player.Press(Key.Escape);
        Player.WaitUntil(() => !town.IsAlive(), "The end of the old town");
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true, "The town", 60);
        Assert.True(AvatarManager.Instance.Workers.Count > 4);
    }

    [Fact]
    public void APlanThatWasNeverSavedStaysUnsavedWhenItIsResumed()
    {
        EnterTown();
        var resumed = Interrupt(static _ => { });
        // SaveTheTown was not called here, so layout 1 is still a dummy, and the backup has to
        // preserve that.
        Assert.Equal((1, true), (resumed.LayoutNumber, resumed.IsDummy));
    }

    /// <summary>The player may still throw the changes away.</summary>
    [Fact]
    public void AResumedPlanCountsAsCompleteLikeTheSavedOne()
    {
        EnterTown();
        SaveTheTown();
        Player.Press(Key.Escape);
        WaitFor(State.Normal);
        // With the stand in store something is left to put, yet the plan has to stay activatable,
        // as the saved one is.
        var resumed = Interrupt(static plan => plan.UpdateStock(Stand.Model.id!.Value, Stand.Model.mstFacilityId));
        Assert.Equal((true, true), (resumed.NeedPut, resumed.Activatable));
    }

    [Fact]
    public void AResumedPlanForgetsWhatTheFamilyHasGivenAwayMeanwhile()
    {
        const int gone = 99999;
        EnterTown();
        var places = 0;
        var resumed = Interrupt(plan =>
        {
            // Counted before the foreign position is added: of n + 1 places in the plan, n must
            // come back.
            places = plan.Positions.Count;
            plan.UpdatePosition(gone, Road.PurchasableId, 1, 1, FacilityModel.Direction.Front);
        });
        Assert.Equal(places, resumed.Positions.Count);
        Assert.False(resumed.ExistsPosition(static position => position.facilityId == gone));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ALayoutWithoutWhatWasBoughtLaterIsNotUsed()
    {
        EnterTown();
        SaveTheTown();
        Player.Tap("expandButton");
        Agree();
        Agree();
        Player.Tap("copyButton");
        Player.Tap("copyToButton");
        Player.WaitUntil(static () => !Manager.Layouts![1].IsDummy && !UIManager.Instance.IsLocked, "The copy");
        Choose(2);
        Assert.True(Manager.Layouts![1].Activatable);

        // Bought while a layout was edited, it lies in store.
        var row = Game.Mst.Shops.First(static row => row.Category is MstShop.Categories.Farm or MstShop.Categories.Manufacturer or MstShop.Categories.Tree
            && row.AllowedAmount(Game.User.Level) > ShopContent.HavingAmount(row)
            && row.MstFacility!.RequiredLevel <= Game.User.Level && row.MstFacility.RequiredRankLevel <= Game.User.Rank.Level);
        var bought = FacilityModel.CreateDummyModel(row.MstFacility!, 0, 1, 1, FacilityModel.Direction.Front).Create(payWithCrystal: false, editMode: true);
        Player.WaitUntil(() => bought.IsResolved, "The purchase");
        Player.Tap("activateButton");
        Player.WaitFor(Localization.Get("LayoutWindow.NotActivate.Message"));
        Agree();
        // The flag was true before the purchase, so it has to follow what the family owns now.
        Assert.False(Manager.Layouts![1].Activatable);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ADamagedBackupIsToldAndGoes()
    {
        EnterTown();
        Directory.CreateDirectory(LayoutLocalDataController.DirectoryPath);
        // Has to be in place before the list is opened, which then offers to resume it. The user
        // code is part of the file's name.
        File.WriteAllText($"{LayoutLocalDataController.DirectoryPath}/LocalData_{Game.User.UserCode}", "not a plan");
        OpenList();
        Player.Tap("restartButton");
        Player.WaitFor(Localization.Get("LayoutWindow.Broken.LocalData.Confirm.Message"));
        Agree();
        WaitFor(State.Normal);
        Assert.False(Manager.ExistLocalData);
    }

    /// <summary>The town's own layout, but for a decoration that it puts where a weed stands.</summary>
    private LayoutModel PlanOverAWeed()
    {
        EnterTown();
        SaveTheTown();
        var weed = FarmRoot.Obstacle.Weeds.First(static weed => weed.U is not null);
        var plan = Manager.Layouts![0];
        // The positions are read after the wait, since IsEditable tells when the plan is ready.
        plan.Detail();
        Player.WaitUntil(() => plan.IsEditable, "The plan");
        // One tile in size, so that it covers the tile of the weed and nothing beside it.
        var thing = plan.Positions.Find(static position => MstFacility.FindByID(position.mstFacilityId) is { IsDecoration: true, SizeU: 1, SizeV: 1 });
        // Changes the plan in memory and does not save it; the callers pass this very object on.
        plan.UpdatePosition(thing.facilityId, thing.mstFacilityId, weed.U!.Value, weed.V!.Value, thing.direction);
        return plan;
    }

    /// <summary>Changes the first plan, loads the town anew, and goes on with the backup.</summary>
    private LayoutModel Interrupt(Action<LayoutModel> change)
    {
        LoadList();
        Manager.StartEdit(1);
        WaitFor(State.LayoutEdit);
        change(Manager.EditTarget!);
        Manager.SaveLocalData();
        // The plan in memory goes with the old town, so what is resumed below comes from the
        // backup.
        Reload();
        LoadList();
        LayoutModel? resumed = null;
        Manager.LoadLocalData().Done(layout => resumed = layout);
        Player.WaitUntil(() => resumed is not null, "The plan");
        return resumed!;

        void LoadList()
        {
            // Runs before the edit and again after the reload, when Manager belongs to the new
            // town and needs its list.
            Manager.LoadLayouts();
            Player.WaitUntil(static () => Manager.Layouts is not null, "The list");
        }
    }

    private void WaitFor(State state)
    {
        Player.WaitUntil(() => IngameController.CurrentState == state && !UIManager.Instance.IsLocked, state.ToString());
        Host.RunFor(0.5);
    }

    /// <summary>Answers the next question, and waits until it has gone.</summary>
    private void Agree()
    {
        Player.WaitUntil(static () => UIManager.Instance.RootNavigationController.TopUI is ConfirmWindow { IsAnimating: false }, "A question");
        // The window is held on to, so that the next question, which may follow at once, is not
        // taken for this one.
        var question = (ConfirmWindow)UIManager.Instance.RootNavigationController.TopUI!;
        Host.RunFor(0.3);
        Player.Tap(question.OkButton);
        Player.WaitUntil(() => !question.IsAlive(), "The end of the question");
    }

    private void OpenList()
    {
        // The menu may still be open, and then the icon that opens it is not tapped.
        if (!Player.Sees("3-layout"))
        {
            Player.Tap("closedMenuIcon");
        }

        Player.Tap("3-layout");
        Player.WaitFor("0001_LayoutItem");
        Host.RunFor(0.5);
    }

    /// <summary>
    /// The number is padded to four digits: 2 gives 0002_LayoutItem.
    /// </summary>
    private void Choose(int number) => Player.Tap(Player.WaitFor($"{number:D4}_LayoutItem").FindDeep("ownedContents")!);

    private void SaveTheTown()
    {
        OpenList();
        Look("empty");
        Choose(1);
        Player.Tap("firstSaveButton");
        Player.WaitFor("editButton");
        Host.RunFor(0.5);
        // The first save also makes layout 1 the active one. The list stays open, so callers can
        // go on tapping in it.
        Assert.True(Manager.Layouts![0].Active);
    }

    private GridUV Move(FacilityBase facility)
    {
        var to = FindRoom(4, 4);
        IngameController.Instance!.StartTransfer(facility);
        // The position is set directly instead of by dragging; the OK button then settles the
        // move.
        facility.Position = Tiles.UVToWorld(to);
        Host.RunFor(0.2);
        Player.Tap("okButton");
        WaitFor(State.LayoutEdit);
        return to;
    }
}
