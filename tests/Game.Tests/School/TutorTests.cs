/*
 * Plays out what befalls a child in the nursery when others take part: a hired tutor, praising
 * friends, or the player as a guest in another town. SendAChild and Hire set the scene through the
 * real windows, time is skipped to end a stay or a lesson, and ReadReport collects the result.
 * SendAChild counts on an empty nursery, and Hire on the maid being there. Several tests finish
 * with a reload and compare experience or abilities, so that a reward counted twice or lost would
 * show.
 */
namespace Marrowby.Tests;

/// <summary>Others who look after the children: tutors, and friends who come to praise.</summary>
public sealed class TutorTests : SocialTest
{
    /// <summary>
    /// Looked up at every use, so after a reload, a move or a new building it yields the nursery
    /// that stands now.
    /// </summary>
    private static NurseryFacility Nursery => Facilities.Find<NurseryFacility>()!;

    [Fact]
    public void ATutorTeachesAndLeavesReports()
    {
        EnterTown();
        var child = SendAChild();
        // Both are the measure for what follows: vitality grows by one with each of the two
        // lessons, and crystals are spent only on the second.
        var (vitality, crystals) = (child.ability.Vitality, Game.User.Crystal);
        Hire();
        // The first tutor is free.
        Assert.Equal(crystals, Game.User.Crystal);
        Player.WaitUntil(static () => AvatarManager.NpcAvatars.Find(DummyType.PhysicalTeacher)!.IsNurseryPlaying(), "The tutor among the children", 120);
        Show(Nursery, "nursery-tutor");
        // Opens the window for sending the tutor away, which is only looked at and closed again.
        Player.TapAt(Driver.PointOf(Nursery.MaidAvatar!.Object));
        Player.WaitFor("returnButton");
        Look("tutor-return");
        Player.Tap("closeButton");

        // The lesson ends while the player thinks of fetching the child earlier.
        Nursery.AvatarControls[0].OnTap(isHome: true);
        Player.WaitUntil(static () => Scenes.FindFirst<NurseryRemainTimeView>() is { IsAnimating: false }, "How long it stays");
        Scenes.FindFirst<NurseryRemainTimeView>()!.OnButtonTap();
        Player.WaitFor("UseDiamondWindow");
        // Two hours are enough to end the lesson that Hire books. They pass while the crystal
        // window is open.
        Host.Skip(TimeSpan.FromHours(2));
        Player.WaitUntil(static () => Nursery is { ExistsTutorReport: true, ExistTutor: false, Students.Count: 0 }, "The end of the lesson");
        // Nobody closes this window: it has to go by itself once there is no stay left to shorten.
        Player.WaitForEnd("UseDiamondWindow");
        Look("nursery-report", 3);
        ReadReport();
        Assert.Equal(vitality + 1, child.ability.Vitality);

        // The next one costs crystals, and goes while the player is away.
        SendAChild();
        Hire();
        Assert.Equal(crystals - Game.Config.TutorPrice.lowerPrice, Game.User.Crystal);
        // Here the lesson ends during the absence, so the nursery must come up without tutor and
        // child but with the report to be read.
        Reload(TimeSpan.FromHours(3));
        Assert.Equal((false, 0), (Nursery.ExistTutor, Nursery.AvatarControls.Count));
        ReadReport();
        // Noted after the report has been read. The reload must bring neither a second reward nor
        // the report again.
        var (exp, rankPoints) = (Game.User.ExpPoint, Game.User.RankPoint);
        Reload();
        // The child is found anew by its id, because the reload brings fresh models; two lessons
        // make vitality + 2.
        Assert.Equal((vitality + 2, exp, rankPoints, false), (Game.User.Avatars.FindByID(child.id!.Value)!.ability.Vitality, Game.User.ExpPoint, Game.User.RankPoint, Nursery.ExistsTutorReport));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void AChildIsFetchedFromItsTutorAndOneWhoseTimeIsOverPlaysAgain()
    {
        EnterTown();
        SendAChild();
        // Four hours end a stay without a tutor. The nursery must be empty before SendAChild can
        // be called again.
        Host.Skip(TimeSpan.FromHours(4));
        Player.WaitUntil(static () => Nursery.Students.Count == 0, "The end of the stay");
        var child = SendAChild();
        Hire();

        var crystals = Game.User.Crystal;
        // A child with a tutor shows NurseryRemainTimeView, where its stay can be ended for
        // crystals.
        Nursery.AvatarControls[0].OnTap(isHome: true);
        Player.WaitUntil(static () => Scenes.FindFirst<NurseryRemainTimeView>() is { IsAnimating: false }, "How long it stays");
        Scenes.FindFirst<NurseryRemainTimeView>()!.OnButtonTap();
        Player.Tap("okButton");
        // Unlike at the end of a lesson, the tutor stays though the child has gone, and the report
        // is there already.
        Player.WaitUntil(static () => Nursery is { ExistsTutorReport: true, ExistTutor: true, Students.Count: 0 }, "Its report");
        Assert.True(Game.User.Crystal < crystals && !child.IsBusy);
        Assert.Empty(Complaints);
    }

    /// <param name="left">Seconds that the child has left when the player asks for a tutor.</param>
    /// <param name="late">Seconds until the answer comes.</param>
    [Theory]
    [InlineData(3, 0, false)]
    [InlineData(8, 12, true)]
    public void AChildWhoseTimeIsNearlyOverGoesHomeOnlyWhenTheTutorDoesNotTakeIt(int left, int late, bool stays)
    {
        EnterTown();
        var child = SendAChild();
        // The action runs after the hours have been chosen and before the yes, so the time left is
        // measured from the moment of asking.
        Hire(() =>
        {
            // With 8 seconds left and 12 until the answer, the stay runs out 4 seconds before the
            // tutor is confirmed, and still the child must remain. With 3 seconds left and no
            // delay it goes home.
            Line.Delay("api/tutor", late);
            // Skips all but the wanted rest: a child due in 4 hours with 3 seconds to be left
            // makes a leap of 3:59:57.
            Host.Skip(Nursery.Students[0].returnAt - GameTime.Now - TimeSpan.FromSeconds(left));
        });
        // The students and the avatar's own state have to agree: one student and busy, or none and
        // free.
        Assert.Equal((stays ? 1 : 0, stays), (Nursery.Students.Count, child.IsBusy));
        if (stays)
        {
            Host.Skip(TimeSpan.FromHours(2));
            Player.WaitUntil(static () => Nursery is { ExistsTutorReport: true, ExistTutor: false, Students.Count: 0 }, "The end of the lesson");
            ReadReport();
        }

        // SendAChild takes whom the window offers first, so the same child coming back shows that
        // it is free again in both cases.
        Assert.Equal(child, SendAChild());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ATutorCalmsAnAngryChildAlsoInANurseryThatWasCarried()
    {
        EnterTown();
        SendAChild();
        // The nursery is picked up, turned and set down with the child in it.
        IngameController.Instance!.StartTransfer(Nursery);
        Host.RunFor(0.5);
        Player.Tap("rotateButton");
        Player.Tap("okButton");
        Player.WaitUntil(static () => IngameController.IsNormalState && Nursery.AvatarControls[0].IsNurseryPlaying(), "The child at play");
        // Fetched only after the move, when the child plays again, so that the anger goes to the
        // component now in use.
        var child = Nursery.AvatarControls[0].Object.GetComponent<NurseryChild>()!;
        while (!child.Model.IsAngry)
        {
            // Praise without end makes it angry, which the tutor then has to undo within 5
            // seconds.
            child.Model.PraiseStudent(isGifted: false);
        }

        Hire();
        Player.WaitUntil(() => !child.Model.IsAngry, "A calm child", 5);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void WhatPraiseBroughtStaysThoughTheTimeRunsOutUnderTheHand()
    {
        EnterTown();
        SendAChild();
        var child = Nursery.AvatarControls[0].Object.GetComponent<NurseryChild>()!;
        // Leaves some 20 seconds of the four hours, enough to open the hand and stroke while the
        // stay is running out.
        Host.Skip(TimeSpan.FromHours(4) - TimeSpan.FromSeconds(20));
        Player.WaitUntil(static () => IngameController.IsNormalState && Nursery.AvatarControls is [var playing] && playing.IsNurseryPlaying(), "The child at play");
        child.OnTap(isHome: true);
        Player.WaitUntil(static () => Scenes.FindFirst<HandDialog>() is { IsOpen: true, IsAnimating: false }, "The hand");
        // Read before the stroke, so that a reward taken back at the end of the stay would show as
        // a loss.
        var experience = Game.User.ExpPoint;
        Player.Drag([Driver.PointOf(Scenes.FindFirst<HandDialog>()!.Object.GetComponentInChildren<CollectContent>()!.Object), Driver.PointOf(child.Object)]);
        Player.WaitUntil(static () => Nursery.Students.Count == 0 && IngameController.IsNormalState, "The end of the stay", 60);
        var after = Game.User.ExpPoint;
        Reload();
        // The stored experience must equal the one shown before the reload; whether the stroke
        // came in time is left open by the comparison below.
        Assert.Equal(after, Game.User.ExpPoint);
        Assert.True(after >= experience);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void FriendsPraiseIsTakenOnceHoweverItsWindowIsClosed()
    {
        EnterTown();
        SendAChild();
        // Long enough for friends to have praised, and short of the four hours after which the
        // child would leave.
        Reload(TimeSpan.FromHours(3.1));
        var (board, exp) = (Nursery.Object.GetComponentInChildren<NurseryPraiseBoard>()!, Game.User.ExpPoint);
        Player.WaitFor("effectAnimationObject");
        Show(Nursery, "praise-board");
        Player.TapAt(Driver.PointOf(board.Object));
        Player.WaitFor("bulkReceiveButtonObject");
        Look("praise");
        Player.Tap("bulkReceiveButtonObject");
        // The window may be there before its rows, so both are awaited.
        Player.WaitUntil(static () => Scenes.FindFirst<NurseryPraiseRewardListItem>() is not null && Scenes.FindFirst<NurseryPraiseBulkRewardsWindow>() is { IsAnimating: false }, "The rewards");
        Look("praise-rewards");
        // Closed with the key instead of a button, which must not keep the rewards from being
        // booked. The noneLabelObject then shows that nothing is left to receive.
        Player.Press(Key.Escape);
        Player.WaitFor("noneLabelObject");
        Assert.True(Game.User.ExpPoint > exp);

        Player.Tap("receivedTab");
        Player.WaitFor("summaryButton");
        Player.Tap("praisableButton");
        Look("praise-chronicle");
        Player.Tap("summaryButton");
        Player.Tap("okButton");
        Player.WaitForEnd("NurseryPraiseUniqueRewardWindow");
        Player.Tap("closeButton");
        Player.WaitForEnd("NurseryPraiseWindow");
        // Taken again, since the summary may have brought more. After the reload the sum must be
        // the same and nothing left to praise.
        exp = Game.User.ExpPoint;
        Reload();
        Assert.Equal((exp, false), (Game.User.ExpPoint, Game.User.subStatus!.Praisable));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheMaidComesAndHerTutorOutlastsANewHouseAndAMove()
    {
        // The player is one point short of the next class of ranks, and hasn't met the maid yet.
        var rank = Array.Find(BuiltContent.Master.Mst.ranks, static row => row.level == 15);
        // Written before the game opens. With rankPoint at the top of level 15, the next reward
        // lifts the player's rank.
        ChangeTown(town =>
        {
            var user = town["user"]!;
            (user["status"]!["mstRankId"], user["status"]!["rankPoint"]) = (rank.id, rank.rangeMax);
            // Drops the mark that the maid's introduction was seen, so that
            // SupplementTutorialWindow comes up.
            user["supplementalTutorials"]!.AsArray().RemoveAll(static seen => (int)seen!["category"]! == (int)SupplementalTutorialModel.Categories.MaidAppeared);
        });
        Open();
        Player.Tap("startButton");
        // TakeGift runs at every look, so that gifts which come up on the way don't block the
        // start.
        Player.WaitUntil(() => { TakeGift(); return IngameController.Instance?.Loaded == true && Nursery?.MaidAvatar is not null; }, "The maid", 60);
        Look("maid-comes", 2);
        Player.WaitUntil(() => Player.Sees("SupplementTutorialWindow"), "Her introduction", 60);
        // IsFreeOfNews stands first because it acts as well as asks: it closes a page at each
        // look, until the maid has reached her place.
        Player.WaitUntil(() => IsFreeOfNews() && Nursery.MaidAvatar!.Position == Nursery.MaidPos, "The maid at her place", 120);

        SendAChild();
        Hire();
        Host.Skip(TimeSpan.FromHours(2));
        Player.WaitUntil(static () => IsFreeOfNews() && Nursery is { ExistsTutorReport: true, ExistTutor: false }, "The end of the lesson");
        // A second tutor is hired while the first one's report is still unread; this is the one
        // that must outlast the new house.
        Hire();
        // Held on to, because the Nursery property will find the new building as soon as it
        // stands.
        var former = Nursery;
        // Opens the report, which IsFreeOfNews closes. The reward raises the rank, and the wait
        // ends when the old nursery is gone and another is found.
        former.OnTap(isHome: true);
        Player.WaitUntil(() => IsFreeOfNews() && !former.IsAlive() && Nursery is not null, "The finer nursery", 120);
        // No tutor is hired here: the one from the former nursery has to take this child.
        SendAChild();

        var tutor = AvatarManager.NpcAvatars.Find(DummyType.PhysicalTeacher)!;
        IngameController.Instance!.StartTransfer(Nursery);
        Host.RunFor(0.5);
        // Both must be hidden while the nursery is carried, hence one denial for the two.
        Assert.False(tutor.Object.IsActive || Nursery.MaidAvatar!.Object.IsActive);
        Player.Tap("rotateButton");
        Player.Tap("okButton");
        Player.WaitUntil(() => IngameController.IsNormalState && tutor.IsNurseryPlaying() && Nursery.AvatarControls[0].IsNurseryPlaying(), "The lesson going on");
        Show(Nursery, "nursery-turned");
        // The tutor must belong to the nursery as it stands now, and the maid must be visible
        // again.
        Assert.True(tutor.TileObject == Nursery && Nursery.MaidAvatar!.Object.IsActive);
        Assert.Empty(Complaints);

        static bool IsFreeOfNews()
        {
            // One page is closed per call, and one still moving is left for the next call. It is
            // meant for conditions that are asked again and again.
            if (UIManager.Instance.RootNavigationController.TopUI is { IsAnimating: false } page)
            {
                page.Close(false);
            }

            return IngameController.IsNormalState;
        }
    }

    [Fact]
    public void AFriendsChildIsPraisedAndHisMaidAndHisBestAreLookedUp()
    {
        EnterTown();
        int? host = null;
        FriendModel.GameUsers(1, [], "rank", true, "").Done(friends => friends.Entries.ForEach(friend =>
            Api.NeighborApi.Visit(friend.User.Id, SceneContext.Type.Guest, concurrent: false)
                .Done(town => host ??= town.nurseryFacilityStudents.Count > 0 && town.user.subStatus.praisable ? friend.User.Id : null)));
        // The visits above only ask for the towns' data. The first answer with a child in the
        // nursery and praise allowed sets the host, and later ones can't replace it.
        Player.WaitUntil(() => host is not null, "A friend with a child", 60);
        IngameController.Instance!.VisitFriend(Game.User.Avatars.FamilyHead!, host!.Value);
        WaitForOtherTown();
        WaitForFacilities();
        Player.WaitUntil(static () => Nursery is { AvatarControls: [var first, ..] } && first.IsNurseryPlaying(), "The child at play");
        Show(Nursery, "nursery-friend");

        // Experience and rank points are added up, so a gain in either one satisfies the check
        // after the way home.
        var (child, points) = (Nursery.AvatarControls[0], Game.User.ExpPoint + Game.User.RankPoint);
        child.OnTap(isHome: false);
        Player.WaitUntil(static () => Scenes.FindFirst<HandDialog>() is { IsOpen: true, IsAnimating: false }, "The hand");
        Player.Drag([Driver.PointOf(Scenes.FindFirst<HandDialog>()!.Object.GetComponentInChildren<CollectContent>()!.Object), Driver.PointOf(child.Object)]);
        // The dialog may be gone while the screen is still locked, and the next taps need it free.
        Player.WaitUntil(static () => Scenes.FindFirst<HandDialog>() is null && !UIManager.Instance.IsLocked, "The end of the stroke");

        // A larger town has a maid. At home she speaks about tutors, but a guest may court her.
        Nursery.CallMaidAvatar(isPut: true);
        var guest = SceneContext.visitingAvatar!;
        (guest.gender, guest.spouseId, guest.fixedAge) = (AvatarModelEnums.Gender.Male, null, LifeStages.FamilyAgeMin);
        // With isHome false the maid opens her own AvatarWindow, not the choice of tutors that
        // Hire relies on.
        Nursery.MaidAvatar!.OnTap(isHome: false);
        var page = Player.WaitFor("AvatarWindow").GetComponent<BaseUI>()!;
        Player.WaitUntil(() => !page.IsAnimating, "The maid's page");
        Look("maid-friend", 1.5);
        Player.Tap("proposeButton");
        Player.WaitFor("okButton");
        Look("maid-answer", 1.5);
        Player.Tap("okButton");
        Player.WaitUntil(() => !Player.Sees("okButton"), "The maid's page again");
        Player.Press(Key.Escape);
        Player.WaitForEnd("AvatarWindow");

        // For a guest the university shows its best graduates at once.
        University.Current!.OnTap(isHome: false);
        var tops = Player.WaitFor("UniversityTopGraduateWindow").GetComponent<BaseUI>()!;
        Player.WaitUntil(() => !tops.IsAnimating, "The list of the best");
        Look("tops-friend", 1.5);
        Player.Tap("closeButton");
        GoHome();
        Assert.True(Game.User.ExpPoint + Game.User.RankPoint > points);
        Assert.Empty(Complaints);
    }

    private AvatarModel SendAChild()
    {
        // Expects a nursery without child and report; with a report waiting, the same tap opens
        // that instead.
        Nursery.OnTap(isHome: true);
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        // Returns only when the child is at play, so callers may use AvatarControls[0] without a
        // further wait.
        Player.WaitUntil(static () => Nursery.Students.Count == 1 && Nursery.AvatarControls[0].IsNurseryPlaying(), "The child at play", 60);
        return Nursery.AvatarControls[0].ModelData;
    }

    /// <summary>The teacher of sports, for the shortest time.</summary>
    private void Hire(Action? beforeTheYes = null)
    {
        Nursery.MaidAvatar!.OnTap(isHome: true);
        Player.WaitUntil(static () => Scenes.FindFirst<TutorSelectWindow>() is { IsAnimating: false }, "The tutors");
        Look("tutors");
        // Takes the first item found in the window.
        Scenes.FindFirst<TutorSelectWindow>()!.Object.GetComponentInChildren<TutorSelectItem>()!.OnAskButton();
        Player.WaitUntil(static () => Scenes.FindFirst<TutorSetPeriodWindow>() is { IsAnimating: false }, "The hours");
        Look(Nursery.CanCalledFreeTutor ? "tutor-free" : "tutor-hours");
        Scenes.FindFirst<TutorSetPeriodWindow>()!.OnShortHourClicked();
        // The last moment before the hiring is confirmed, used to shift the clock or slow the
        // line.
        beforeTheYes?.Invoke();
        Player.Tap("okButton");
        // Waits for the tutor alone. Whether the child has stayed is for the caller to check.
        Player.WaitUntil(static () => Nursery.ExistTutor && IngameController.IsNormalState, "The tutor");
    }

    private void ReadReport()
    {
        // Works only while ExistsTutorReport is true, as the tap would otherwise open the choice
        // of a child.
        Nursery.OnTap(isHome: true);
        Player.WaitFor("NurseryReportWindow");
        Look("report");
        Player.Tap("closeButton");
        Player.WaitUntil(static () => Scenes.FindFirst<NurseryReportWindow>() is null && IngameController.IsNormalState, "The town");
    }
}
