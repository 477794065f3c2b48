/*
 * Plays the train event through its windows and compares what the screens promise with what the
 * accounts hold afterwards. A test enters the town on a day of the event, puts riders on the
 * requests, lets the train depart and skips the clock to the return. The first rides that a test
 * needs just as groundwork go straight to the server through RideQuickly, while the part under
 * test is tapped. Business, TrainModel and Game.User are shared state that Reload can replace, so
 * amounts are copied before a step and read anew after it.
 */
using System.Globalization;

namespace Marrowby.Tests;

/// <summary>The train event, played from the first lesson to the prizes of its rankings.</summary>
public sealed class BusinessJourneyTests : BusinessTest
{
    /// <summary>
    /// Reads the balances anew at each use, so a test must keep the result in a local before Reload
    /// and compare it with a second reading. A difference means that the running game and the
    /// reloaded one disagree on money, crystals or points.
    /// </summary>
    private static (int, int, int, int, int, int) Accounts =>
        (Game.User.Money, Game.User.Crystal, Game.User.ExpPoint, Game.User.RankPoint, Business.Model.TotalPoint, Business.Model.TotalAssistPoint);

    /// <summary>
    /// Follows one journey in the order in which a player meets it: lessons, manning, departure,
    /// helpers, return, thanks and rewards. Later steps rest on earlier ones, since the friend
    /// helped at the start is the one whose name is looked for in the thanks.
    /// </summary>
    [Fact]
    public void AJourneyPaysWhatItPromisesAndBringsHelpersAndThanks()
    {
        EnterOn(FirstDay, knowsTheTrain: false);
        Look("hud");
        Player.Tap("plate");
        Host.RunFor(3);
        Look("station");
        Assert.True(Player.Sees("shinningEffect"));
        Player.Tap("plate");
        ReadLesson("lesson");
        ReadLesson("lesson-friends");
        var window = Window<BusinessWindow>();
        Assert.Equal(10, Cells<BusinessRequestItem>(window).Count);
        Assert.False(Player.Sees("shinningEffect"));
        Assert.False(Player.Find("startingButton")!.GetComponent<Button>()!.Enabled);
        Look("train-empty");

        // The player's own requests have to be manned before Help is called, because Help takes
        // the cell at index RiderCount. With two own riders that is the third place.
        Man(window);
        var friend = Help(window);
        var riders = TrainModel.Requests.Select(BusinessAvatarAction.RiderOf).OfType<AvatarModel>().Select(static rider => Game.User.Avatars.FindByID(rider.id!.Value)!).ToList();
        Assert.Equal(3, riders.Count);
        Assert.All(riders, static rider => Assert.True(rider.IsBusy));
        Assert.True(Player.Sees("30%"));
        Look("train-manned");
        // The promise is read off the labels while the window is open, because Depart closes it.
        // Points and money are then checked before the return, so they must be paid at departure.
        var promised = Figure("rewardPointLabel") + Figure("rewardTrendBonusLabel");
        var money = Game.User.Money + Figure("rewardMoneyLabel");

        Depart();
        Assert.Equal((promised, money, 2), (Business.Model.TotalPoint, Game.User.Money, TrainModel.RemainDepartureCount));

        // An hour is enough for the first helper of any request that can do with one.
        var ownEnds = TrainModel.Requests.Take(2).Select(static request => request.EndAt!.Value).ToList();
        // Skips a quarter of the longer remaining time and four minutes more: with 240 minutes
        // left that is 64 minutes. The ends are copied beforehand, since a helper brings EndAt
        // forward and the old value is needed to prove it.
        Host.Skip((ownEnds.Max() - GameTime.Now) / 4 + TimeSpan.FromMinutes(4));
        Player.WaitUntil(() => TrainModel.Requests.Take(2).Any(static request => request.AssistMemberCount > 0), "A helper", 70);
        Assert.Contains(TrainModel.Requests.Take(2).Zip(ownEnds), static pair => pair.First.EndAt < pair.Second);
        Assert.True(Player.Sees("effectObject"));
        Look("away");

        window = OpenTrain();
        Look("situation");
        Player.Tap(Cells<BusinessRequestItem>(window)[2].Object.FindDeep("businessLabel")!);
        // The list shows the assigned member as well as the assistants, hence the one that is
        // added to the count.
        Assert.Equal(1 + TrainModel.Requests[2].AssistMemberCount, Cells<BusinessRequestMembersListItem>(Window<BusinessRequestMembersWindow>()).Count);
        Look("members");
        ClearView();

        // Those in the train are still there after a new start, and can do nothing else.
        Reload();
        riders = riders.ConvertAll(static rider => Game.User.Avatars.FindByID(rider.id!.Value)!);
        Assert.All(riders, static rider => Assert.True(rider.IsBusy));
        LookAtTheStation();
        AwaitReturn();
        Assert.All(riders, static rider => Assert.False(rider.IsBusy));
        Look("back", 2);
        Assert.True(Train.ExistBouquet());
        ClearView();
        Station.OnTap(isHome: true);
        ReadLesson("lesson-thanks");
        // Other windows may come up before the thanks. The second look at Top, after the pause,
        // keeps ClearView from closing the very window that is awaited; anything else is cleared
        // away and the station tapped again.
        while (Top is not BusinessThankRewardWindow)
        {
            Host.RunFor(1.5);
            if (Top is not BusinessThankRewardWindow)
            {
                ClearView();
                Station.OnTap(isHome: true);
            }
        }

        Assert.Empty(Train.MvpTrophies);
        Window<BusinessThankRewardWindow>();
        Player.WaitFor(UserDecorator.FamilyName(friend));
        Look("bouquet");
        Player.Press(Key.Escape);
        Assert.NotNull(Scenes.FindFirst<HomingIcon>());
        ClearView();

        var before = Business.Model.TotalAssistPoint;
        FarmRoot.FixedObjects.Find<BusinessAssistanceUsersBoard>()!.OnTap(isHome: true);
        // The helpers are counted before they are thanked, as the expected gain is 5 points for
        // each of them: three helpers bring 15.
        var helpers = Cells<BusinessAssistanceUsersListItem>(Window<BusinessAssistanceUsersWindow>()).Count;
        Look("helpers");
        Player.Tap("thankUsersButton");
        Player.WaitForEnd("canThankIcon");
        Assert.Equal(before + (helpers * 5), Business.Model.TotalAssistPoint);
        Assert.False(Player.Find("thankUsersButton")!.GetComponent<Button>()!.Enabled);
        Player.Tap("assistTab");
        Player.WaitFor(UserDecorator.FamilyName(friend));
        Look("helped");

        // The plate leads to the train and then opens it, also when the town is seen from so far away that its edge keeps the train from the middle.
        ClearView();
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, FarmRoot.FixedObjects.Junction, -500, clearDrag: true);
        var plate = Scenes.FindFirst<BusinessSummaryView>()!;
        plate.OnClicked();
        Host.RunFor(3);
        plate.OnClicked();
        Cells<BusinessRequestItem>(Window<BusinessWindow>());
        // Kept for the comparison after the rewards are received, when the decorations must have
        // raised the trend bonus.
        var bonus = Figure("rewardTrendBonusLabel");
        Player.Tap("rewardButton");
        Player.WaitFor("receiveButtonContent");
        Look("rewards");
        money = Game.User.Money;
        Player.Tap("receiveButtonContent");
        Player.WaitUntil(() => Game.User.Money == money + 300, "The reward of the first departure");
        Assert.Equal(0, Business.Model.UnreceivedDepartureRewardCount.CurrentValue);
        Player.Tap(Localization.Get("BusinessRewardView.Ranking"));
        Look("rewards-places");

        // The second reward for points is two decorations of which the king is fond.
        Scenes.FindFirst<BusinessRewardView>()!.OnRewardPointButtonClicked();
        // Waits after each tap until the number of waiting rewards has dropped below left, so that
        // the next tap meets the next reward. With two waiting, the first round ends at one and
        // the second at none.
        for (var left = Business.Model.UnreceivedPointRewardCount.CurrentValue; left > 0; left--)
        {
            Player.Tap("receiveButtonContent");
            Player.WaitUntil(() => Business.Model.UnreceivedPointRewardCount.CurrentValue < left, "A reward for points");
        }

        Player.Tap("backButton");
        // Two decorations at 6 points each must raise the bonus by 12, and the waiting allows for
        // the window to be brought up to date.
        Player.WaitUntil(() => Figure("rewardTrendBonusLabel") == bonus + (2 * 6), "What the decorations add");

        var accounts = Accounts;
        Reload();
        Assert.Equal(accounts, Accounts);
    }

    /// <summary>
    /// Spends crystals in three ways, on a changed request, on a veteran and on ending work early,
    /// and checks the balance after each.
    /// </summary>
    [Fact]
    public void CrystalsChangeRequestsBringVeteransAndEndTheWork()
    {
        EnterOn(FirstDay);
        // Looks for somebody old enough to retire who isn't the head of the family. The town is
        // reloaded after the retirement, and the crystals are counted only then, so that the later
        // differences hold nothing but the train's prices.
        var veteran = Game.User.Avatars.Find(static avatar => avatar is { IsHead: false, Age: >= LifeStages.RetireAgeMin and < 30 })!;
        Answer(Api.AvatarApi.Retire(veteran));
        Reload();
        var (window, crystals, kind) = (OpenTrain(), Game.User.Crystal, TrainModel.Requests[0].EvtBusinessRequestId);

        Player.Tap(Cells<BusinessRequestItem>(window)[0].Object);
        Player.Tap("changeBusinessButton");
        Player.Tap("okButton");
        Window<BusinessWindow>();
        Assert.NotEqual(kind, TrainModel.Requests[0].EvtBusinessRequestId);
        Assert.True(Player.Sees("changingObject"));
        Look("changing");
        Shorten();
        Player.WaitForEnd("changingObject");
        // Lowers the expected balance within the assertion, so that later checks start from it.
        // From 200 crystals the changed and hurried request leaves 197, and the veteran, at 5,
        // leaves 192.
        Assert.Equal(crystals -= 3, Game.User.Crystal);

        Player.Tap(Cells<BusinessRequestItem>(Window<BusinessWindow>())[0].Object);
        Player.Tap("obButton");
        Assert.Equal(veteran.id, Assert.Single(Cells<BusinessAssignListItem>(Window<BusinessOBAvatarsWindow>())).Avatar.id);
        Look("veterans");
        Player.Tap("assignButton");
        Player.Tap("okButton");
        Window<CutinAvatarWindow>();
        Look("veteran", 1);
        Host.RunFor(1);
        Player.Tap("closeButton");
        Window<BusinessWindow>();
        Assert.Equal((crystals - 5, veteran.id), (Game.User.Crystal, TrainModel.Requests[0].OBAssignedAvatar!.id));
        Man(window);
        Depart();

        OpenTrain();
        // Ends one request in each round. The running ones are counted before the train is
        // refreshed and the button tapped, and the round waits until fewer are running; without
        // that wait the next tap could fall on a request whose end is already on its way.
        while (TrainModel.IsInProgress)
        {
            var left = TrainModel.Requests.Count(static request => request is { IsEmpty: false, IsInProgress: true });
            Answer(Business.RefreshTrain());
            Shorten();
            Player.WaitUntil(() => TrainModel.Requests.Count(static request => request is { IsEmpty: false, IsInProgress: true }) < left, "The end of a request");
            Host.RunFor(0.5);
        }

        // Nothing here closes the window, so waiting for an empty Top also checks that it goes
        // away by itself when the train is back.
        Player.WaitUntil(() => TrainModel.State == BusinessTrainState.Ready && Top is null, "The train's return");
        Assert.True(Game.User.Crystal < crystals - 5);
        var accounts = Accounts;
        Reload();
        Assert.Equal(accounts, Accounts);
    }

    /// <summary>
    /// Keeps the window open while a helper arrives, to see that its cells follow the model without
    /// being opened again.
    /// </summary>
    [Fact]
    public void HelpersShowInTheOpenWindowAndItsPricesFollowThem()
    {
        EnterOn(FirstDay);
        Man(OpenTrain());
        Depart();
        var cells = Cells<BusinessRequestItem>(OpenTrain());
        // ToList fixes the ends at this moment. A lazy query would be read after the helper's
        // arrival and show no difference.
        var ends = TrainModel.Requests.Select(static request => request.EndAt).ToList();
        Host.Skip((ends[0]!.Value - GameTime.Now) / 4 + TimeSpan.FromMinutes(4));
        Player.WaitUntil(() => TrainModel.Requests[0].EndAt < ends[0], "A helper", 70);
        Look("helper-comes");
        // Gives the label a little over a second to follow the new end. The price is then worked
        // out from the same clock, with no time passing before the two are compared.
        Host.RunFor(1.1);
        var (crystals, price) = (Game.User.Crystal, CrystalCalculator.ReduceTime(GameTimeHelper.SubtractSeconds(TrainModel.Requests[0].EndAt!.Value, GameTime.Now)));
        Assert.Equal($"{price}", Driver.TextOf(cells[0].Object.FindDeep("amountLabel")!));
        Player.Tap(cells[0].Object.FindDeep("shortenButton")!);
        Player.Tap("okButton");
        // Both conditions are needed, as the completed request and the lowered balance needn't
        // show in the same moment.
        Player.WaitUntil(() => TrainModel.Requests[0].IsCompleted && Game.User.Crystal < crystals, "The end of the work");
        ClearView();
        var accounts = Accounts;
        Reload();
        Assert.Equal(accounts, Accounts);
    }

    /// <summary>
    /// Uses up the three departures of a day, two quickly and the last on screen, then tries both
    /// ways to get the train back: paying, and waiting for the next day.
    /// </summary>
    [Fact]
    public void AfterItsDeparturesTheTrainRestsUntilItIsPaidForOrTheDayEnds()
    {
        EnterOn(FirstDay);
        RideQuickly();
        RideQuickly();
        Man(OpenTrain());
        LookAtTheStation();
        // With the view moved to the station beforehand, boarding has to be over in 12 seconds
        // instead of the usual 90.
        Depart(boardingSeconds: 12);
        AwaitReturn();
        Assert.Equal(BusinessTrainState.AllCompleted, TrainModel.State);
        Player.WaitUntil(() => !Train.Object.Find("cars")!.IsActiveSelf, "The empty train's leaving", 30);
        Look("resting", 2);

        var money = Game.User.Money;
        ClearView();
        Player.Tap("summaryRecallButton");
        Player.WaitFor("endBusinessMessage");
        Look("closed");
        Player.Tap("recallButton");
        Player.Tap("okButton");
        Player.WaitUntil(() => Train.IsIdling, "The train that was called back");
        // Calling the train back costs 3000 of the money and gives a single departure, not a new
        // set of three.
        Assert.Equal((money - 3000, 1), (Game.User.Money, TrainModel.RemainDepartureCount));

        RideQuickly();
        Reload();
        Assert.False(Train.IsIdling);
        // The paid departure is used up first, so the train can't be standing there for that
        // reason when the clock reaches the reset.
        Host.Skip(TrainModel.ResetedAt - GameTime.Now);
        Player.WaitUntil(() => Train.IsIdling, "The next day's train");
        Assert.Equal(3, TrainModel.RemainDepartureCount);

        // The suitors of the night are counted when the town next asks for news.
        Host.RunFor(Game.Config.PollingInterval + 5);
    }

    /// <summary>
    /// Calls the train back while its last return may still be playing on the screen, and checks
    /// that the next journey isn't cut short by it.
    /// </summary>
    [Fact]
    public void ATrainThatIsCalledBackAtOnceMakesItsWholeJourney()
    {
        EnterOn(FirstDay);
        RideQuickly();
        RideQuickly();
        Reload();
        Man(OpenTrain());
        Depart();
        AwaitReturn();
        ClearView();
        // The pause is kept short on purpose: a longer one would let the empty cars leave before
        // the recall, which is the case that the test before this one covers.
        Host.RunFor(0.5);
        Player.Tap("summaryRecallButton");
        Player.WaitFor("endBusinessMessage");
        Player.Tap("recallButton");
        Player.Tap("okButton");
        Player.WaitUntil(() => TrainModel.RemainDepartureCount == 1, "Another departure");
        ClearView();
        Player.WaitUntil(() => Train.IsIdling, "The train at the platform", 30);
        Man(OpenTrain());
        Depart();
        // After 15 seconds the train must still be away, neither at the platform nor on its way
        // in. Were the earlier return still at work, it would show here.
        Host.RunFor(15);
        Assert.False(Train.IsIdling || Train.IsComing);
        AwaitReturn();
        Player.WaitUntil(() => !Train.Object.Find("cars")!.IsActiveSelf, "The empty train's leaving", 30);
    }

    /// <summary>
    /// Needs 2000 crystals because the train is activated twice with them after its three free
    /// departures. The rides are quick ones with eight helpers, so that the fourth brings the gold
    /// rush.
    /// </summary>
    [Fact]
    public void ManyRidersBringAGoldRushAndSomeGetBored()
    {
        EnterOn(FirstDay, crystals: 2000);
        for (var i = 0; i < 3; i++)
        {
            RideQuickly(helpers: 8);
        }

        Answer(Business.ModelAction.ActivateTrainWithCrystal());
        Assert.Equal(3, TrainModel.ManneriAvatarIds.Length);
        // DepartQuickly leaves bored avatars out when it picks riders, so the refusal has to be
        // provoked by asking the server directly.
        Assert.IsType<ServerConflict>(Refusal(Business.ModelAction.AssignRequest(TrainModel.Requests[0].Id, TrainModel.ManneriAvatarIds[0])));
        RideQuickly(helpers: 8);
        Answer(Business.ModelAction.ActivateTrainWithCrystal());
        foreach (var mvp in Business.Model.Mvps)
        {
            Answer(Business.ModelAction.ReceiveMvpReward(mvp.MemberId));
        }

        Answer(Business.ModelAction.ReceiveThankRewards());
        Reload();
        Assert.False(Business.Model.FeverModel.IsActive);

        Station.OnTap(isHome: true);
        Window<BusinessGoldRushCutin>();
        Look("gold-rush", 1);
        Player.Tap("closeButton");
        var window = Window<BusinessWindow>();
        Man(window);
        Assert.True(Player.Sees("∞"));
        Look("fever");
        var plain = TrainModel.RiderCount * TrainModel.DepartureReward.BusinessPoint;
        var (before, promised) = (Business.Model.TotalPoint, Figure("rewardPointLabel") + Figure("rewardTrendBonusLabel"));
        // The rush multiplies the riders' points and the king's bonus together by 1.5 and rounds
        // up once, at the end. With 30 points and a bonus of 5, that is 52.5 and so 53; rounding
        // the parts singly could differ.
        Assert.Equal((int)Math.Ceiling(1.5 * (plain + EvtBusiness.Current.GetTotalKingTrend(plain))), promised);

        // It is announced once, and its departure is free.
        OpenTrain();
        Player.Tap("startingButton");
        Player.WaitUntil(() => TrainModel.IsInProgress, "The departure");
        // Loads the event anew, so that the check rests on the server's figures. The one departure
        // that was bought must still be there.
        Answer(Business.LoadBusiness());
        Assert.Equal((before + promised, 1), (Business.Model.TotalPoint, TrainModel.RemainDepartureCount));
    }

    /// <summary>
    /// Goes past the end of the event with a departure reward still uncollected and a manned train
    /// at the platform, then looks at what remains for the player.
    /// </summary>
    [Fact]
    public void AfterTheEndRewardsWaitAtTheStationAndPlacesArePaidByLetter()
    {
        EnterOn(LastDay);
        RideQuickly();
        FarmRoot.FixedObjects.Find<BusinessRankingBoard>()!.OnTap(isHome: true);
        Assert.Equal(10, Cells<BusinessRankingListItem>(Window<BusinessRankingWindow>()).Count);
        Look("ranking");
        Player.Tap("myRankingButton");
        Player.WaitFor("myRankingBg");

        // A train that is manned but hasn't left lets its people go.
        Man(OpenTrain());
        // Two seconds past the end suffice: the tap on the starting button must now lead to the
        // notice of the end and not to a departure.
        Host.Skip(EvtBusiness.Current.endAt - GameTime.Now + TimeSpan.FromSeconds(2));
        Player.Tap("startingButton");
        Player.Tap("okButton");
        Player.WaitFor("eventTermination");
        Assert.DoesNotContain(Game.User.Avatars, static avatar => avatar.Workable && avatar.IsBusy);
        Player.WaitForEnd("BusinessSummaryView");

        // Crystals can't hurry a request that no train will carry any more.
        Assert.IsType<ServerConflict>(Refusal(Business.ModelAction.ForceEnableRequest(TrainModel.Requests[0].Id, 1)));

        // The first visit skips no time and the second 20 hours. The reward stays uncollected, so
        // word of it has to come at both, while the letter checked below must have come just once.
        for (var visit = 0; visit < 2; visit++)
        {
            Host.Skip(TimeSpan.FromHours(20 * visit));
            Reload();
            Assert.True(Business.Model.UnreceivedDepartureRewardCount.CurrentValue > 0);
            Player.WaitUntil(static () => Scenes.FindFirst<SimpleMessageNotifier>()!.Object.GetComponentsInChildren<Label>().Exists(
                static words => words.Text == Localization.Get("Business.Receivable.StartingReward.Message")), "Word of the rewards");
        }

        Assert.Single(Answer(Model.LetterModel.Load()), static letter => letter.Title.Contains(Localization.Get("Server.Business.Ranking"), StringComparison.Ordinal));
        LookAtTheStation();
        Player.WaitFor("MessagePlate");
        Look("ended");
        OpenTrain();
        Assert.False(Player.Sees("backButton"));
    }

    /// <summary>The trophies still wait at the station, but bring no points a second time.</summary>
    [Fact]
    public void HelpCountsForThePlacesAlsoWhenTheGameIsClosedAtTheEnd()
    {
        EnterOn(LastDay);
        // The train departs but nobody finishes the requests or completes the journey, so no
        // assist points are counted yet. They must appear once the game is loaded an hour after
        // the end.
        DepartQuickly(helpers: 8);
        Assert.Equal(0, Business.Model.TotalAssistPoint);
        Host.Skip(EvtBusiness.Current.endAt - GameTime.Now + TimeSpan.FromHours(1));
        Reload();
        var points = Business.Model.TotalAssistPoint;
        Assert.True(points > 0);
        // Walks a copy, because receiving a reward can shorten the list of trophies, and changing
        // a list while it is being walked throws.
        foreach (var mvp in Business.Model.Mvps.ToList())
        {
            Answer(Business.ModelAction.ReceiveMvpReward(mvp.MemberId));
        }

        Answer(Business.ModelAction.ReceiveThankRewards());
        Reload();
        Assert.Equal((points, 0), (Business.Model.TotalAssistPoint, Business.Model.Mvps.Count));
    }

    [Fact]
    public void RidersSitOutTheRearrangingOfTheTownAndANeighboursTrainCanBeLookedAt()
    {
        EnterOn(FirstDay);
        Man(OpenTrain());
        ClearView();
        Answer(IngameController.Layout!.LoadLayouts());
        Answer(IngameController.Layout!.StartEdit(1));
        // The train is taken out of the town during the edit, so the Train property has nothing to
        // give until EndEdit.
        Assert.Null(FarmRoot.FixedObjects.Find<Train>());
        Answer(IngameController.Layout!.EndEdit());
        Player.WaitUntil(() => Business.AvatarAction.Controls.Count == TrainModel.RiderCount && Business.AvatarAction.IsAvatarArrivedToTrain(), "The riders' return");

        // The avatar is taken before the button is tapped, since the cleared request no longer
        // tells who was on it.
        var leaving = Game.User.Avatars.FindByID(TrainModel.Requests[0].AssignedAvatar!.id!.Value)!;
        OpenTrain();
        Player.Tap("clearButton");
        Player.WaitUntil(() => !leaving.IsBusy, "A rider's getting off");
        ClearView();

        var host = Answer(Business.ModelAction.Assistables(refresh: false))[0].RequestOwnerProfile!;
        IngameController.Instance!.VisitFriend(Game.User.Avatars.FamilyHead!, host.Id);
        // The controller is read with null checks, as there may be none while one town gives way
        // to the other.
        Player.WaitUntil(() => IngameController.Instance?.User?.Id == host.Id, "The visit", 60);
        WaitForTown();
        Assert.False(Player.Sees("BusinessSummaryView"));
        Cells<BusinessRequestItem>(OpenTrain());
        Look("neighbours-train");
        Assert.True(Player.Sees("friendUserName"));
        Assert.False(Player.Sees("shortenButton"));
    }

    /// <summary>A letter brings the veteran's crystals back, so nothing may say that they are lost.</summary>
    [Fact]
    public void AVeteranWhoseWorkIsDoneCannotBeExchangedButCostsNothing()
    {
        EnterOn(FirstDay);
        var veteran = Game.User.Avatars.Find(static avatar => avatar is { IsHead: false, Age: >= LifeStages.RetireAgeMin and < 30 })!;
        Answer(Api.AvatarApi.Retire(veteran));
        Reload();
        var job = Answer(Business.ModelAction.Assistables(refresh: false))[0];
        Answer(Business.ModelAction.AssginOB(job.Id, veteran.id!.Value));
        // The window is opened before the clock reaches the end of the job, so the veteran is
        // still shown in his place when it is tapped.
        var window = OpenTrain();
        Host.Skip(job.EndAt!.Value - GameTime.Now);
        Player.Tap(Cells<BusinessRequestItem>(window)[TrainModel.Requests.ToList().FindIndex(static request => request is { IsOthers: true, IsEmpty: false })].Object);
        Window<BusinessAssignWindow>();
        Player.Tap(Cells<BusinessAssignListItem>(Top!).Find(item => item.Avatar.id != veteran.id)!.Object);
        Player.Tap("assignButton");
        Player.WaitFor(Localization.Get("BusinessAppointmentView.ConfirmationOBToNormalAvatar.Message"));
        // Lets the confirmation appear in full before the next check. Looking for a missing text
        // too early would succeed for the wrong reason.
        Host.RunFor(0.5);
        Look("veteran-done");
        Assert.False(Player.Sees(Localization.Get("BusinessAppointmentView.Attention.Message")));
        Player.Tap("okButton");
        Player.WaitFor(Localization.Get("Server.Business.JobDone"));
        Player.Tap("okButton");
        Window<BusinessWindow>();
        Player.WaitUntil(static () => TrainModel.Requests.All(static request => !request.IsOthers || request.IsEmpty), "The place's becoming free");
        Assert.All(Cells<BusinessRequestItem>(Top!), static cell => Assert.False(cell.IsFriend && cell.Object.FindDeep("businessLabel")!.IsActive));
        Look("veteran-gone");
    }

    [Fact]
    public void AHelperLeavesTheWaitingTrainWhenTheWorkIsDoneWithout()
    {
        EnterOn(FirstDay);
        var window = OpenTrain();
        Man(window);
        Help(window);
        ClearView();
        // Help fills the place after the player's own riders, so the helper sits at RiderCount -
        // 1. The work ends here before any departure, and the helper alone must get off.
        var request = TrainModel.Requests[TrainModel.RiderCount - 1];
        var (helper, rider) = (Game.User.Avatars.FindByID(request.AssignedAssistAvatar!.id!.Value)!, Game.User.Avatars.FindByID(TrainModel.Requests[0].AssignedAvatar!.id!.Value)!);
        Assert.True(helper.IsBusy);

        Host.Skip(request.EndAt!.Value - GameTime.Now);
        ClearView();
        Player.WaitUntil(() => !helper.IsBusy, "The helper's getting off");
        Assert.True(rider.IsBusy);
        Assert.DoesNotContain(TrainModel.Requests, static place => place is { IsOthers: true, IsEmpty: false });
    }

    [Fact]
    public void WorkThatWasDoneWithAHelpingHandStaysDoneWhenTheTrainIsBack()
    {
        EnterOn(FirstDay, crystals: 2000);
        // The ids are noted before the ride, which takes its helpers' jobs from the head of the
        // same list. None of those first four may be offered again afterwards.
        var offered = Answer(Business.ModelAction.Assistables(refresh: false)).ConvertAll(static request => request.Id);
        RideQuickly(helpers: 4);
        Assert.Empty(Answer(Business.ModelAction.Assistables(refresh: false)).Select(static request => request.Id).Intersect(offered.Take(4)));
        Reload();
    }

    [Fact]
    public void TheButlerKeepsTheSeatOfARiderWhoHasLeftTheFamily()
    {
        EnterOn(LastDay);
        // Departing 20 minutes before the end and skipping those 20 minutes gives the state that
        // is wanted: the event is over while the train is still under way.
        Host.Skip(EvtBusiness.Current.endAt - GameTime.Now - TimeSpan.FromMinutes(20));
        Man(OpenTrain());
        Depart();
        Host.Skip(TimeSpan.FromMinutes(20));
        Assert.True(TrainModel.IsInProgress && !EvtBusiness.Current.IsActive);
        var riders = Business.AvatarAction.Controls;
        var count = riders.Count;
        ComparesBooks = false; // The server doesn't hear of it.
        AvatarManager.Avatars.Handoff(riders[^1].ModelData, handoffId: true);

        // The town is cleared of all who don't belong to the family, also when the event ends before the train is back.
        ClearView();
        Answer(IngameController.Layout!.LoadLayouts());
        Answer(IngameController.Layout!.StartEdit(1));
        Answer(IngameController.Layout!.EndEdit());
        Host.RunFor(1);
        // The number of riders must be as before, with exactly one butler among them, so he
        // replaces the one who left and nobody else.
        Assert.Equal(count, riders.Count(static rider => rider.IsAlive() && rider.ComStatus == ComStatus.EnterTrain));
        Assert.Single(riders, static rider => rider.ModelData.IsButler);
    }

    /// <summary>Takes the first free place for the first friend who can do with a hand.</summary>
    private UserProfileModel Help(BusinessWindow window)
    {
        // RiderCount is the index of the first free place only while the places before it are
        // filled, so the player's own requests must be manned first.
        Player.Tap(Cells<BusinessRequestItem>(window)[TrainModel.RiderCount].Object);
        Cells<BusinessAssistancesListItem>(Window<BusinessAssistancesWindow>());
        Look("assistables");
        Player.Tap("showRequestButton");
        Player.WaitUntil(() => Top is BusinessWindow, "The friend's train");
        var cells = Cells<BusinessAssistanceRequestItem>(Window<BusinessWindow>());
        Look("friends-train");
        Player.Tap(cells.First(static cell => cell.Object.GetComponent<Button>()!.Enabled).Object);
        Window<BusinessAssignWindow>();
        Player.Tap("assignButton");
        // Compares with the window itself and not with its type, since the friend's train is shown
        // in a BusinessWindow too.
        Player.WaitUntil(() => Top == window, "The player's own train");
        Window<BusinessWindow>();
        return TrainModel.Requests[TrainModel.RiderCount - 1].RequestOwnerProfile!;
    }

    /// <summary>
    /// Taps the button and confirms the price, but doesn't wait for the effect; callers wait for
    /// the change that they expect.
    /// </summary>
    private void Shorten()
    {
        Player.Tap("shortenButton");
        Player.Tap("okButton");
    }

    /// <summary>
    /// Takes digits with group separators, so "1,250" gives 1250 where the comma is the culture's
    /// separator. A sign, a blank or the "∞" of the gold rush makes it throw.
    /// </summary>
    private int Figure(string label) => int.Parse(Driver.TextOf(Player.Find(label)!)!, NumberStyles.AllowThousands);
}
