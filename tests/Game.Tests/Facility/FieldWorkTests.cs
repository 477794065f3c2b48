/*
 * Drives plow fields through sowing, ripening and harvest with a single worker, and checks the
 * helper that lists the tiles around a field. The town tests enter the town first, take empty
 * plots and a worker into locals, sow through the slot's Utilize and let game time run until the
 * slot is completed. The static properties read the live game at each use, so a value from before
 * a change has to be kept in a local. Most of the tests end by asserting that nothing was put in
 * Complaints.
 */
namespace Marrowby.Tests;

/// <summary>Fields, from the seed to the harvest, and what the server makes of it.</summary>
public sealed class FieldWorkTests : TownFacilityTest
{
    /// <summary>
    /// Evaluated anew at each use: a sown plot is no longer waiting, so Free[0] after a sowing is
    /// another plot. The tests therefore pick their plots before they sow the first one.
    /// </summary>
    private static List<PlowFieldFacility> Free => Facilities.FindAll<PlowFieldFacility>(static plot => plot.FacilitySlot.IsWaiting);

    private static MstItemRecipe Wheat => MstItemRecipe.FindById(1)!;

    private static int Seeds => Game.User.Items.AmountOfItem(Wheat.Ingredients[0].MstItemId);

    [Fact]
    public void OneWorkerSowsARowOfFieldsAndReapsThem()
    {
        EnterTown();
        // ToList fixes the three plots here; a lazy query would move on to other plots as soon as
        // the first one is sown.
        var (fields, worker, seeds) = (Free.Take(3).ToList(), Worker(), Seeds);
        // One seed goes into each of the three fields, and the worker must be idle so that being
        // busy later can be put down to this work.
        Assert.True(seeds >= 3 && !worker.IsBusy);
        var workload = worker.AvailableWorkload();
        foreach (var field in fields)
        {
            var begun = false;
            // The test reads the flag directly after the call with no game time in between, so the
            // callback has to run before Utilize returns.
            field.FacilitySlot.Utilize(Wheat, worker, allowAlchemize: false, () => begun = true, static () => Assert.Fail("Refused"), null);
            Assert.True(begun && field.FacilitySlot.IsUtilizing);
        }

        // Each field costs one seed and one unit of workload: from 10 seeds and a workload of 5,
        // three fields leave 7 and 2.
        Assert.Equal((seeds - 3, workload - 3, true), (Seeds, worker.AvailableWorkload(), worker.IsBusy));
        Assert.Equal(3, SlotRequestQueue.RequestCount);
        // The row shares one figure, which stands for the worker at the first field as well as at
        // the last.
        Assert.Same(fields[0].BelongMainAvatar, fields[2].BelongMainAvatar);
        // An unripe crop refuses to be collected, and the refusal must leave the slot as it was
        // for the real harvest below.
        Assert.False(fields[0].FacilitySlot.Collect());
        // Pausing and resuming the facilities must neither charge the three units of workload
        // again nor give them back.
        Facilities.SwitchResting();
        Facilities.SwitchWorking();
        Assert.Equal((workload - 3, true), (worker.AvailableWorkload(), worker.IsBusy));

        // The limit is one duration plus ten seconds, not three durations, because the fields were
        // sown at the same moment and ripen side by side.
        Pass(() => fields.TrueForAll(static field => field.FacilitySlot.IsCompleted), "The harvest", Wheat.RequiredDuration + 10);
        // The worker's other work may have ended meanwhile, too.
        Assert.True(!worker.IsBusy && worker.AvailableWorkload() >= workload);
        Assert.Null(PlowFieldFacility.FindGroup(worker));

        var exp = Game.User.ExpPoint;
        Assert.All(fields, static field => Assert.True(field.FacilitySlot.Collect()));
        // The harvest goes to the same item that was sown. With 10 seeds at first and 2 produced
        // by each field, the count ends at 10 - 3 + 6 = 13.
        Assert.Equal((seeds - 3 + 3 * Wheat.ProducedAmount, true), (Seeds, Game.User.ExpPoint > exp));
        Assert.All(fields, static field => Assert.True(field.FacilitySlot.IsWaiting && field.Model.slots.Count == 0));

        // Nothing is lost when the player leaves at once, and the server counts the same.
        var (owned, points) = (Seeds, Game.User.ExpPoint);
        IngameController.Instance!.Restart();
        // First waits for the old town to be gone, where a missing instance counts as gone too.
        // Without this step the next wait could be met by the town that is about to close.
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        WaitForTown();
        Assert.Equal((owned, points), (Seeds, Game.User.ExpPoint));
        Assert.Empty(Complaints);
    }

    /// <summary>The worker is free then, but the player is about to give out the next work.</summary>
    [Fact]
    public void TheSeedsStayOpenWhenTheWorkersLastCropIsRipe()
    {
        EnterTown();
        var (first, second, worker) = (Free[0], Free[1], Worker());
        Sow(first);
        // The ten seconds let the first crop ripen while the second still grows, so the worker is
        // busy when the seed menu opens.
        Host.RunFor(10);
        Sow(second);
        Player.WaitUntil(() => first.FacilitySlot.IsCompleted, "The first crop", 60);
        Assert.True(first.FacilitySlot.Collect());
        first.OpenSeedMenu(worker, targetAvatar: false);
        Player.WaitUntil(() => second.FacilitySlot.IsCompleted, "The last crop", 60);
        Assert.Null(PlowFieldFacility.FindGroup(worker));
        // Gives the game a second in which it could close the menu in answer to the ripe crop.
        Host.RunFor(1);
        Assert.NotNull(first.ItemChooseUI);
        Sow(first);
        Assert.True(worker.IsBusy);
        Assert.Empty(Complaints);

        void Sow(PlowFieldFacility field) => field.FacilitySlot.Utilize(Wheat, worker, allowAlchemize: false, null, static () => Assert.Fail("Refused"), null);
    }

    /// <summary>A field hides its worker while it is carried, who goes on with the next one.</summary>
    [Fact]
    public void TheWorkerIsSeenAtTheNextFieldWhenACropRipensInThePlayersHand()
    {
        EnterTown();
        var (carried, next, worker) = (Free[0], Free[1], Worker());
        Sow(carried);
        // The head start makes the carried field ripen while the next one still has time left,
        // which the last assertion depends on.
        Host.RunFor(15);
        Sow(next);
        // Kept before the move, so that the end can show that this very figure went over to the
        // next field.
        var control = carried.BelongMainAvatar!;
        carried.MoveStart();
        Assert.False(control.Object.IsActive);
        Player.WaitUntil(() => carried.FacilitySlot.IsCompleted, "The crop", 60);
        // Lets the ripening be handled while the field is still in the player's hand, before
        // MoveEnd puts it down.
        Host.Step();
        carried.MoveEnd();
        Assert.Same(control, next.BelongMainAvatar);
        Assert.True(control.Object.IsActive && next.FacilitySlot.IsUtilizing);
        Assert.Empty(Complaints);

        void Sow(PlowFieldFacility field) => field.FacilitySlot.Utilize(Wheat, worker, allowAlchemize: false, null, static () => Assert.Fail("Refused"), null);
    }

    /// <summary>A crop that was sown after others is announced as well, once the player has seen those ripe.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ThePlayerHearsOfTheNextCropAfterEachHarvest(bool isFetched)
    {
        EnterTown();
        var notices = HearNotices();
        Platform.Notifications.SetFocus(true);
        Game.User.notification.Set(NotificationModel.Type.Crops, true);
        var (first, second, third, worker) = (Free[0], Free[1], Free[2], Worker());
        Sow(first);
        // Sowing ten seconds apart makes the crops ripen one after another, so the second and
        // third do so after the focus is taken away below.
        Host.RunFor(10);
        Sow(second);
        Host.RunFor(10);
        Sow(third);
        Player.WaitUntil(() => first.FacilitySlot.IsCompleted, "The first crop", 60);
        // When isFetched is false, the expression stops at its first half and Collect isn't
        // called, so the ripe crop stays on its field. When it is true, the harvest must succeed.
        Assert.True(!isFetched || first.FacilitySlot.Collect());
        Host.RunFor(2);
        Platform.Notifications.SetFocus(false);
        Player.WaitUntil(() => third.FacilitySlot.IsCompleted, "The last crop", 60);
        Host.RunFor(3);
        // Two crops ripen without focus, yet the text may occur just once. Notices with other
        // texts wouldn't fail this check.
        Assert.Single(notices, Localization.Get("Crops.Notification"));
        Assert.Empty(Complaints);

        void Sow(PlowFieldFacility field) => field.FacilitySlot.Utilize(Wheat, worker, allowAlchemize: false, null, static () => Assert.Fail("Refused"), null);
    }

    /// <summary>The player sows for the night, and the game stays open.</summary>
    [Fact]
    public void ACropOfTheSilentHoursDoesntKeepTheNextOneQuiet()
    {
        EnterTown();
        var notices = HearNotices();
        Platform.Notifications.SetFocus(true);
        var settings = Game.User.notification;
        // The quiet time reaches from the current hour to the next one, at 21:40 from 21 to 22.
        // AddHours also carries it over midnight, from 23 to 0.
        settings.Set(NotificationModel.Type.Crops, true);
        (settings.SilentFlg, settings.SilentStartHour, settings.SilentEndHour) = (true, GameTime.Now.Hour, GameTime.Now.AddHours(1).Hour);
        var (quick, slow, worker) = (Free[0], Free[1], Worker());
        Sow(quick, Wheat);
        // A crop of 7200 seconds ends two hours from now, after the quiet time is over: sown at
        // 21:40, it is ripe at 23:40.
        Sow(slow, MstItemRecipe.FindAllRecipeByFacilityID(Wheat.MstFacilityId!.Value).Find(static crop => crop.RequiredDuration == 7200)!);
        Platform.Notifications.SetFocus(false);
        Player.WaitUntil(() => quick.FacilitySlot.IsCompleted, "The quick crop", 60);
        Host.RunFor(2);
        Assert.Empty(notices);
        // Skips exactly to the end of the slow crop; the two seconds after it leave time for the
        // notice to arrive.
        Host.Skip(slow.FacilitySlot.SlotModel!.endAt - GameTime.Now);
        Host.RunFor(2);
        Assert.Single(notices, Localization.Get("Crops.Notification"));
        Assert.Empty(Complaints);

        void Sow(PlowFieldFacility field, MstItemRecipe crop) =>
            field.FacilitySlot.Utilize(crop, worker, allowAlchemize: false, null, static () => Assert.Fail("Refused"), null);
    }

    [Fact]
    public void WhatIsMissingIsToldAndChangesNothing()
    {
        EnterTown();
        var (field, worker) = (Free[0], Worker());
        var slot = field.FacilitySlot;
        // The stock and the work count are altered on the client alone, so its books can't match
        // the server's.
        ComparesBooks = false;
        Game.User.Items.FindByMstID(Wheat.Ingredients[0].MstItemId).amount = 0;
        var refusals = 0;
        // First refusal, for want of seeds. The callback reopens the choice of seeds, so that the
        // message and the menu are on the screen together for the next check.
        slot.Utilize(Wheat, worker, allowAlchemize: false, static () => Assert.Fail("Begun"), OfferOthers, null);
        Assert.True(Scenes.FindFirst<PopupMessage>()!.BaseRenderQueue > field.ItemChooseUI!.BaseRenderQueue, "The other seeds lie over the words.");
        field.CloseAllRetainUI();
        slot.Utilize(MstItemRecipe.FindAllRecipeByFacilityID(32)[0], worker, allowAlchemize: false, static () => Assert.Fail("Begun"), () => refusals++, null);
        Game.User.Items.ObtainItem(Wheat.Ingredients[0].MstItemId, 1);
        // The seed is back by now, so the third refusal has to come from the worker, whose count
        // is set far up.
        worker.work.count = 99;
        slot.Utilize(Wheat, worker, allowAlchemize: false, static () => Assert.Fail("Begun"), () => refusals++, null);
        // One refusal comes from OfferOthers and two from the lambdas. The slot still waits and no
        // request was queued.
        Assert.Equal((3, true, 0), (refusals, slot.IsWaiting, SlotRequestQueue.RequestCount));

        void OfferOthers()
        {
            refusals++;
            field.AgainOpenChooseDialog(worker);
        }
    }

    [Fact]
    public void RingsOfTilesRunBothWaysRound()
    {
        // The eight neighbours of (5, 5), without the tile itself, starting at (4, 5). The other
        // direction is expected as the exact reverse, so it starts at (4, 4) and ends at (4, 5).
        GridUV[] round = [new(4, 5), new(4, 6), new(5, 6), new(6, 6), new(6, 5), new(6, 4), new(5, 4), new(4, 4)];
        Assert.Equal(round, PlowFieldFacility.GetClockwiseOrder(new GridUV(5, 5), 1));
        Assert.Equal(round.Reverse(), PlowFieldFacility.GetCounterclockwiseOrder(new GridUV(5, 5), 1));
        // The ring at distance 2 is a square of 5 by 5 without its inner 3 by 3: 25 - 9 = 16
        // tiles.
        Assert.Equal(16, PlowFieldFacility.GetClockwiseOrder(new GridUV(5, 5), 2).Distinct().Count());
    }
}
