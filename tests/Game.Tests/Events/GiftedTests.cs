/*
 * Follows the gifted child through its event: arrival, earning points, the prince's visit, the
 * knight fetching it and its return. Nearly each test begins with Welcome, which prepares the
 * town, starts the game and reads the slides up to the naming. After that ReadSlides turns the
 * pages of each scene, and WaitForFreedom closes what is left until the town is at rest. Points
 * are compared between the client's Gifted model and the server's answer, as the client may lag
 * behind.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>The gifted child, from the night in which it comes to the day on which it stays.</summary>
public sealed class GiftedTests : EventTest
{
    /// <summary>
    /// The item that raises abilities here. Welcome sets the town's stock of it to exactly 40.
    /// </summary>
    private const int Tonic = 529;

    private static IGiftedModel Gifted => Game.User.Gifted;

    [Fact]
    public void TheChildEarnsPointsAndThePrinceComesToSeeIt()
    {
        // So that a few tonics bring the prince.
        var events = Path.Combine(ServerContent, BuiltContent.Edition, "events.json");
        var plan = JsonNode.Parse(File.ReadAllText(events))!;
        plan["gifted"]!["princeRewardAbility"] = 121;
        File.WriteAllText(events, plan.ToJsonString());
        Welcome("femaleButton", "entry");
        var child = Gifted.Avatar!;
        Assert.Equal((AvatarModel.Gender.Female, AvatarModel.Origin.Gifted), (child.gender, child.origin));
        LookAtPeople("hud", 2);
        Player.Tap(nameof(GiftedSummaryView));
        Player.WaitFor("futureButton");
        LookAtPeople("menu-baby");
        Player.Tap("howToPlayButton");
        Player.WaitFor("leaveButton");
        LookAtPeople("how-to-play");
        Player.Tap("leaveButton");
        Player.Tap("useItemButton");
        Player.Tap("abilityTabDown");
        // Kept so that the whole gain in ability can be turned into points after the last tonic.
        var before = child.ability.vitality + child.ability.intelligence + child.ability.charm;
        for (var used = 0; !Gifted.WillVisit; used++)
        {
            var points = Gifted.Point;
            // The stock is 40, so the turns run from 0 to 39 at most. Should the prince not come
            // by then, the test fails here and doesn't look for a tonic that is used up.
            Assert.True(used < 40);
            UseTonic();
            // The next tonic waits until this one has counted, otherwise WillVisit would be read
            // too early and one too many might be used.
            Player.WaitUntil(() => Gifted.Point > points, "Points for the tonic");
        }

        // Points were added tonic by tonic, yet must equal what the whole gain in ability is worth
        // at once.
        Assert.Equal(EvtGifted.Current.PointsPerAbility(child.ability.vitality + child.ability.intelligence + child.ability.charm - before), Gifted.Point);
        Player.Press(Key.Escape);
        Player.Tap("rewardButton");
        Player.WaitFor("receiveButtonContent");
        Look("rewards");
        Player.Tap("receiveButtonContent");
        Player.WaitFor("receivedContent");
        Player.Tap("backButton");
        Player.Tap("rankingButton");
        Player.WaitUntil(static () => Scenes.FindFirst<GiftedRankingView>()?.Page is not null, "The ranking");
        Look("ranking");

        // Read after the reward has been received and before the windows close, because the prince
        // comes once they are gone. The difference is then his present alone.
        var crystals = Game.User.Crystal;
        CloseWindows();
        ReadSlides("visit");
        Player.WaitFor(nameof(ItemListWindow));
        Look("visit-presents");
        CloseWindows();
        WaitForFreedom();
        Assert.Equal(crystals + EvtGifted.Current.Prince2Crystal, Game.User.Crystal);
        Assert.Equal(Gifted.Point, Answer(Api.GiftedApi.Show())!.point);
        // The visit's present has been handed out during the scene, so a second request is a
        // conflict.
        Assert.IsType<ServerConflict>(Refusal(Api.GiftedApi.ReceiveVisitReward()));
        AssertServerAgrees();

        // Today's parcel is already taken, which is why a day has to pass before the next one.
        Assert.True(Gifted.IsReceivedDailyReward);
        Host.Skip(TimeSpan.FromDays(1));
        IngameController.Instance!.RestartAndReload();
        Player.WaitUntil(() => Pass() && Player.Sees("itemNames"), "The next day's parcel", 60);
        Look("parcel");
        Player.Tap("okButton");
        WaitForFreedom();
        // Unlike the prince's present, a parcel asked for twice is no conflict: the answer is
        // merely empty.
        Assert.Empty(Answer(Api.GiftedApi.ReceiveDailyReward()));
        AssertServerAgrees();
    }

    /// <summary>The player closes the laptop while the knight speaks, and comes back after days.</summary>
    [Fact]
    public void AChildThatComesAfterALongSleepIsThereAndIsExplained()
    {
        Welcome("maleButton", asleep: TimeSpan.FromDays(5));
        // The five days pass while the slides are open, before the child is named, so they don't
        // count towards its age.
        Assert.Equal(0, Gifted.Avatar!.Age);
        Assert.True(Gifted.Avatar.IsBorn);
        Assert.Empty(Complaints);
    }

    /// <summary>A town without a nursery is left in peace.</summary>
    [Fact]
    public void TheKnightPassesBySmallTowns()
    {
        CalendarDay = 1;
        PausedEvents.Clear();
        // Rank 2 with 20 points is the small town of this test.
        ChangeTown(static town => (town["user"]!["status"]!["mstRankId"], town["user"]!["status"]!["rankPoint"]) = (2, 20));
        Enter();
        // The event itself is running, so what follows is due to the town and not to the calendar.
        Assert.True(EvtGifted.Current.IsActive);
        Assert.False(Gifted.IsEntered || GiftedManager.EventCreatable);
        // The client offers nothing, and the server keeps the same rule when asked directly.
        Assert.IsType<ServerConflict>(Refusal(Api.GiftedApi.Create(AvatarModel.Gender.Male)));
    }

    [Fact]
    public void PraiseAndLessonsEarnWhatTheServerCounts()
    {
        Welcome("maleButton");
        WaitForFreedom();
        var nursery = FacilityManager.Instance.Find<NurseryFacility>()!;
        nursery.OnTap(isHome: true);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        // The pattern matches only when exactly one child is in the nursery, and it must be
        // playing before it can be praised.
        Player.WaitUntil(() => nursery.AvatarControls is [var first] && first.IsNurseryPlaying(), "The child at play", 120);
        var child = nursery.AvatarControls[0].Object.GetComponent<NurseryChild>()!;
        Assert.Same(Gifted.Avatar, child.Avatar);

        child.Praise();
        // The result is sent directly, and the server's total is then asked for at once, without
        // waiting for the client's display.
        Answer(NurseryFacilityStudentModel.SendPraiseResults(Game.User.Id, [child.Model.praiseResult]));
        var praised = Answer(Api.GiftedApi.Show())!.point;
        // At least, not exactly: praise can also raise an ability, which earns points of its own.
        Assert.True(praised >= EvtGifted.Current.PointsPerPraise(1));
        Player.WaitUntil(() => Gifted.Point == praised, "The points for an ability, which fly later than those for the praise");

        nursery.AssignTutor(Answer(TutorModel.Create(Game.Config.TutorPrice.lowerHour, Model.MstTutor.Categories.Vitality)));
        // Exactly the hours for which the tutor was hired, so the lesson is over and the report
        // due.
        Host.Skip(TimeSpan.FromHours(Game.Config.TutorPrice.lowerHour));
        Player.WaitUntil(() => nursery.ExistsTutorReport, "The tutor's report");
        // Anything still open would take the tap that is meant for the nursery.
        WaitForFreedom();
        nursery.OnTap(isHome: true);
        Player.WaitFor(nameof(NurseryReportWindow));
        Player.Tap("closeButton");
        Player.WaitFor(nameof(GiftedGainPointWindow));
        Look("lesson-points", 1.5);
        WaitForFreedom();
        Assert.True(Gifted.Point > praised);
        Assert.Equal(Gifted.Point, Answer(Api.GiftedApi.Show())!.point);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void AFriendsGiftedChildIsMarkedAndItsPraiseCounts()
    {
        Welcome("maleButton");
        WaitForFreedom();
        // Both are set together by the first answer that has a gifted child. Later answers find
        // host filled and leave the pair as it is, so the child always belongs to that friend.
        int? host = null, child = null;
        FriendModel.GameUsers(1, [], "rank", true, "").Done(friends => friends.Entries.ForEach(friend =>
            Api.NeighborApi.Visit(friend.User.Id, SceneContext.Type.Guest, concurrent: false)
                .Done(town => (host, child) = town.giftedAvatarId is { } id && host is null ? (friend.User.Id, id) : (host, child))));
        Player.WaitUntil(() => host is not null, "A friend with a gifted child", 60);
        // Read at home, before the visit, as the starting figure for the player's own points.
        var points = Gifted.Point;
        IngameController.Instance!.VisitFriend(Game.User.Avatars.FamilyHead!, host!.Value);
        Player.WaitUntil(() => IngameController.Instance is { Loaded: true, User: { } owner } && owner.Id == host, "The friend's town", 60);
        Player.WaitUntil(() => AvatarManager.Avatars.FindByID(child!.Value) is not null, "The child");
        Assert.True(IngameController.IsGiftedAvatar(AvatarManager.Avatars.FindByID(child!.Value)!.ModelData));
        Answer(NurseryFacilityStudentModel.SendPraiseResults(host.Value, [new() { avatarId = child.Value, expPoint = 2, charm = 1 }]));
        // The result sent holds 2 expPoint and 1 charm. It is worth the praise points for 3 and
        // the ability points for 1, and they go to the visitor, not to the friend.
        Assert.Equal(points + EvtGifted.Current.PointsPerPraise(3) + EvtGifted.Current.PointsPerAbility(1), Answer(Api.GiftedApi.Show())!.point);
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData("adoptButton")]
    [InlineData("marryButton")]
    public void TheKnightFetchesItAndItComesBackToStay(string choice)
    {
        Welcome("maleButton");
        // Kept because the child leaves the family for a while and must be recognised when it is
        // back.
        var id = Gifted.AvatarId;

        // The family doesn't grow older after the third day of an absence, so the player looks in now and then.
        for (var visits = 0; visits < 4; visits++)
        {
            // Four absences of 2.6 days make 10.4 days, each of them short enough for the child to
            // go on growing.
            Host.Skip(TimeSpan.FromDays(2.6));
            Answer(Api.ModernizeApi.Load());

            // Grown up or not, it belongs to the knight, who has promised nobody its hand.
            Assert.DoesNotContain(Answer(NpcSpouseScheduleModel.CurrentSelections()), visit => visit.AvatarId == id);
            Assert.DoesNotContain(Answer(Api.AvatarApi.Proposals()), offer => offer.toAvatarId == id);
        }

        IngameController.Instance!.RestartAndReload();
        Player.WaitUntil(
            static () =>
            {
                // A gift that greets the player would otherwise stand before the knight, so it is
                // taken on each check.
                TakeGift();
                return IngameController.Instance?.Loaded == true && Scenes.FindFirst<SequenceGiftedAwayKnight>() is not null;
            },
            "The knight",
            60);
        LookAtPeople("fetching", 1);
        // Two sets of slides follow each other, and each needs its own reading.
        ReadSlides("away");
        ReadSlides("away-butler");
        WaitForFreedom();
        Assert.DoesNotContain(Game.User.Avatars, avatar => avatar.id == id);
        Look("hud-away", 2);
        Player.Tap(nameof(GiftedSummaryView));
        Player.WaitFor("butlerMessageLabel");
        LookAtPeople("menu-away");
        CloseWindows();

        Host.Skip(TimeSpan.FromDays(1));
        IngameController.Instance!.RestartAndReload();
        ReadSlides("return");
        Player.WaitFor(choice);
        LookAtPeople("choice");
        Player.Tap(choice);
        // Marrying has one more window, in which the partner is picked. Both ways end with the
        // same okButton.
        if (choice == "marryButton")
        {
            Player.WaitFor("proposalButton");
            LookAtPeople("partners");
            Player.Tap("proposalButton");
            LookAtPeople("propose");
        }

        Player.Tap("okButton");
        WaitForFreedom();
        // The town is loaded again so that the checks rest on what was stored, not on what the
        // client remembers.
        Reload();
        // Single also proves that the child is back, and only once.
        Assert.Equal(choice == "marryButton", Game.User.Avatars.Single(avatar => avatar.id == id).IsMarried);
        Assert.True(Gifted.IsReturnedHome);
        AssertServerAgrees();
    }

    /// <summary>The first evening of the event.</summary>
    private void Welcome(string gender, string? look = null, TimeSpan asleep = default)
    {
        CalendarDay = 1;
        PausedEvents.Clear();
        ChangeTown(static town =>
        {
            // The old would retire before the child is grown.
            FreeEverybody(town);
            // The first two take the birthdays of the third and fourth. The clone is needed
            // because a JsonNode can have only one parent, and assigning one that is already in
            // the tree throws.
            town["avatars"]![0]!["birthday"] = town["avatars"]![2]!["birthday"]!.DeepClone();
            town["avatars"]![1]!["birthday"] = town["avatars"]![3]!["birthday"]!.DeepClone();
            // Rows already there go first, so there is one row and the stock is 40 whatever the
            // town had.
            town["items"]!.AsArray().RemoveAll(static row => (int)row!["mstItemId"]! == Tonic);
            town["items"]!.AsArray().Add(new JsonObject { ["mstItemId"] = Tonic, ["amount"] = 40 });
        });
        Open();
        Player.Tap("startButton");
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true, "The town", 60);
        LookAtPeople("night", 5);
        if (asleep > TimeSpan.Zero)
        {
            // The sleep has to begin in the middle of the scene, so it waits until the slides are
            // up.
            Player.WaitFor(nameof(GiftedSlideWindow), 60);
            SleepFor(asleep);
        }

        // Three sets of slides frame the naming: one before it and two after. Without a look they
        // are read but not pictured.
        ReadSlides(look);
        Player.WaitFor(gender, 40);
        Look("gender");
        Player.Tap(gender);
        Player.Tap("okButton");
        ReadSlides(look is null ? null : "named");
        ReadSlides(look is null ? null : "how-to");
        WaitForTown();
    }

    private void UseTonic()
    {
        // The cell is found by its item, so the order of the list doesn't matter.
        Player.Tap(Scenes.FindFirst<UsePowerUpItemWindow>()!.Object.GetComponentsInChildren<UseAvatarPowerUpItem>().First(static cell => cell.Model.mstItemId == Tonic).Object);
        Player.Tap("useButton");
        Player.Tap("okButton");
    }

    private void ReadSlides(string? look)
    {
        // Reads one window from its first page to its last. Other greetings are cleared on each
        // check, since they can come before the slides. A null look takes no pictures.
        Player.WaitUntil(() => Pass() && Player.Sees(nameof(GiftedSlideWindow)), "Slides", 60);
        var window = Player.WaitFor(nameof(GiftedSlideWindow));
        for (var page = 0; window.IsAlive(); page++)
        {
            Host.RunFor(0.4);
            if (look is not null)
            {
                LookAtPeople($"{look}-{page}");
            }

            // The close button shows only on the last page, which ends the loop. Until then the
            // pager is tapped.
            if (window.FindDeep("closeObject")!.IsActive)
            {
                Player.Tap("closeObject");
                Player.WaitUntil(() => !window.IsAlive(), "The end of the slides");
                break;
            }

            // The second of two quick taps neither skips the next slide nor closes it.
            var next = Driver.TextOf(window.FindDeep("pageNumberLabel")!)![0] + 1;
            Player.Tap("rightPagerButton");
            Player.Tap("rightPagerButton");
            Host.RunFor(0.4);
            // Only the first character is compared: '1' is 49, plus 1 is 50, which is '2'. This
            // works up to page nine.
            Assert.Equal(next, Driver.TextOf(window.FindDeep("pageNumberLabel")!)![0]);
        }
    }

    private void LookAtPeople(string name, double afterSeconds = 0.6)
    {
        // Without pictures there is nothing to wait for, so neither the wait nor the delay takes
        // place.
        if (Pictures is not null)
        {
            Player.WaitUntil(
                static () => UIManager.Instance.Object.GetComponentsInChildren<UIAvatarView>().All(static view => view.Control is null || view.IsReady)
                    && FarmRoot.Instance.Object.GetComponentsInChildren<FieldAvatarBase>().All(static figure => figure.IsReady),
                "Everybody's pictures",
                120);
            Look(name, afterSeconds);
        }
    }

    /// <summary>Closes whatever else greets the player. Always true.</summary>
    private static bool Pass()
    {
        TakeGift();
        return true;
    }

    /// <summary>Closes whatever is shown, until nothing comes any more.</summary>
    private void WaitForFreedom(int calm = 0) => Player.WaitUntil(
        () =>
        {
            // A window is closed only at rest. While the UI is locked or the window moves, the
            // next check tries again.
            if (UIManager.Instance is { IsLocked: false, RootNavigationController.TopUI: { IsAnimating: false } top })
            {
                top.Close(false);
            }

            // Counts checks in a row at which the town is quiet, and one busy check sets it back
            // to 0. It takes 91 of them, so a short gap between two scenes isn't taken for the
            // end. Callers leave calm at 0, as it only serves as the counter.
            calm = IngameController.IsNormalState && SequenceManager.Instance.Empty ? calm + 1 : 0;
            return calm > 90;
        },
        "The end of the scene",
        90);
}
