/*
 * Plays the player's own parades from the knight's first menu to the rewards, with the ways in
 * which they can be cut short. A parade passes through its nobles one after another: StartParade
 * or the finish button sets the troops moving, Cheer collects points on the way, and SeeOff
 * handles the result before the next noble can be tapped. Parade, Noble, Bundle and Manager are
 * read again and again as this goes on. Tests of members assign them through the model and then
 * call Manager.UpdateMembers to bring the figures into line. Time is moved by Host.Skip, Reload or
 * ComeBack.
 */
using System.Collections;
using System.Numerics;
using System.Text.Json.Nodes;
using R3;

namespace Marrowby.Tests;

/// <summary>The player's own parades.</summary>
public sealed class OwnParadeTests : ParadeTest
{
    [Fact]
    public void AParadeRunsFromTheKnightToTheKingAndTheNextOneFollows()
    {
        WithIdleTown();
        // Without the explanation marked as seen, the lesson's pages come before the menu and have
        // to be turned and closed first.
        EnterWithKnight(isExplained: false);
        Look("lesson");
        Tap("rightPager");
        Host.RunFor(0.6);
        Look("lesson2");
        Tap("rightPager");
        Tap("closeButton");
        Player.WaitFor("ParadeMenuView");
        Look("menu", 1.5);
        CloseAll();
        Look("stage");
        TapKnight();
        StartParade();
        Look("cheer-begin", 1);
        var cheered = Cheer();
        Assert.True(cheered > 0);
        Player.WaitUntil(static () => All<ParadeCheerController>().Any(static member => member.GetComponent<AvatarControl>()!.ActStatus == ActionStatus.Walk), "Members who run along");
        Look("cheer-along", 1);
        SeeOff("result-knight");
        // What Cheer returned is read right after the stroke, so the total may be higher but not
        // lower. With 30 cheered, anything from 30 to 230 passes.
        Assert.InRange(Bundle.Summary.TotalPoint, cheered, cheered + 200);
        Assert.Equal(1, Bundle.UnreceivedFinishedCountRewardCount.CurrentValue);
        // The order matters: after each one is seen off, the next in this list must be on the
        // stage. The knight has already gone before them.
        foreach (var noble in (ParadeNobleType[])[ParadeNobleType.Minister, ParadeNobleType.Princess, ParadeNobleType.Prince, ParadeNobleType.Queen, ParadeNobleType.King])
        {
            Assert.Equal(noble, Noble.NobleType);
            Look($"stage-{noble}");
            TapNoble();
            Look($"wish-{noble}");
            // The wish has to be fulfilled before the finish button is used, which then starts the
            // passing of the troops.
            DeliverAll();
            Look("served");
            Tap("finishButton");
            SeeOff($"result-{noble}");
        }

        // The six are the knight and the five nobles of the loop; the parade itself counts once.
        Assert.Equal((true, 1, 6), (Parade.IsFinished, Bundle.Summary.TotalCount, Bundle.Summary.NobleFinishedCount));
        Assert.Equal(0, Manager.MembersCount);
        AssertServerAgrees();

        // Rewards, then the next parade at once.
        Manager.Host!.OnTap(isHome: true);
        Tap("rewardButton");
        // Money is read with the reward window already open, so that the 300 coins can't be mixed
        // up with earlier income.
        var money = Game.User.Money;
        Look("rewards");
        Tap("receiveButtonContent");
        Player.WaitUntil(() => Game.User.Money == money + 300, "The first reward");
        Tap("rankingTab");
        Look("rewards-ranking");
        Tap("backButton");
        Tap("startParadeButton");
        Tap("crystalTab");
        Look("hurry");
        Tap("reduceButton");
        Tap("okButton");
        // The menu closes by itself after the payment, and the button for the audience shows that
        // the new parade can take members.
        Player.WaitForEnd("ParadeMenuView");
        Until(() => Player.Sees("alignAudienceButton"), "The next parade");
        Assert.True(Manager.IsTroopsArrived && Parade.IsPrince2);
        Look("next");
        CloseAll();
        Scenes.FindFirst<ParadeRankingBoard>()!.OnTap(isHome: true);
        Tap("myRankingButton");
        Player.WaitFor("myRankingBg");
        Look("ranking");
        Tap("averageTimeTab");
        Look("ranking-time");
        CloseAll();
        AssertServerAgrees();
    }

    /// <summary>
    /// The minister is refused a change, bargained down, entertained, helped by friends and at last
    /// sent away. Each step needs the state that the one before leaves behind.
    /// </summary>
    [Fact]
    public void AnAngryNobleIsCalmedHelpedOrSentAway()
    {
        WithIdleTown();
        EnterWithKnight();
        StartParade();
        SeeOff(mayNewsCome: false);
        TapNoble();

        // The minister listens to greater houses only.
        Tap("changeButton");
        Player.WaitFor("AvatarCommentWindow");
        Look("refusal");
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.OK"));
        Player.WaitForEnd("AvatarCommentWindow");
        // Read before the bargain, because the refused change must leave this demand in place and
        // the next check is reckoned from it.
        var wanted = Noble.Demand!.RemainAmount;
        Tap("reduceButton");
        Look("haggle");
        Tap("okButton");
        Player.WaitFor("receptionButton");
        // The division rounds down, so an odd amount leaves the larger half: of 7 wanted, 7 - 3 =
        // 4 remain. The bargain also raises the anger to level 2.
        Assert.Equal((wanted - (wanted / 2), 2), (Noble.Demand.RemainAmount, Noble.CurrentAngryLevel));
        Look("angry");
        Tap("receptionButton");
        Tap("detailButton");
        Look("reception-detail");
        Tap("closeButton");
        Player.WaitForEnd("ParadeReceptionAvatarDetailWindow");
        var host = All<ParadeReceptionItem>().First(item => item.Object.IsActive);
        // Figure and boredom are read before the tap, as the reception itself raises the boredom.
        var (avatar, boredom) = (Answer(host.Member.Figure), Bundle.FindOrCreateManneri(host.Member.AvatarId!.Value).Point);
        Player.Tap(host.Object);
        Look("reception");
        Tap("decideButton");
        // Who stands first in the list isn't fixed, so both outcomes are allowed for. A host with
        // some aptitude is sent and gains boredom of half his personality; for one without, a
        // window asks first, and the reception isn't carried through.
        if (Noble.EvtParadeReception!.AptitudeValue(avatar) > 0)
        {
            Player.WaitUntil(() => Bundle.FindOrCreateManneri(avatar.id!.Value).Point == boredom + (avatar.ability.Personality / 2), "The reception");
            Look("received", 0.5);
        }
        else
        {
            Player.WaitFor("AvatarConfirmWindow");
        }

        CloseAll();
        TapNoble();
        // The reception may or may not have calmed him. Both ways must lead to the deliver button,
        // without which no help can be asked for.
        if (Noble.IsAngry)
        {
            Tap("shortenButton");
            Tap("okButton");
        }

        // Friends bring the rest while the player is away.
        Player.WaitFor("deliverButton");
        Tap("requestHelpButton");
        Player.WaitFor("cancelHelpButton");
        Look("asked");
        CloseAll();
        AssertServerAgrees();
        Reload(TimeSpan.FromHours(1));
        Assert.True(Noble.Demand!.IsCompleted);
        Assert.Contains(Parade.Members, static member => member.IsForeign);
        Scenes.FindFirst<ParadeSummaryView>()!.OnPanelClicked();
        // The figure on the stage is built separately from the noble's record, so the two are
        // compared after the reload.
        Assert.Equal($"{Noble.NobleType}", $"{((DummyAvatarModel)Manager.Host!.ModelData).type}");
        Look("helped-stage", 3);
        Host.RunFor(3);
        TapNoble();
        // The player has delivered nothing himself, so the whole required amount is unread help.
        // Opening the list sets the count to zero.
        Assert.Equal(Noble.Demand.RequiredAmount, Noble.UnreadFriendDeliveryCount);
        Tap("helpedListButton");
        Player.WaitFor("newIcon");
        Look("helped");
        Assert.Equal(0, Noble.UnreadFriendDeliveryCount);
        Tap("closeButton");
        Player.WaitForEnd("ParadeFriendDeliveryWindow");
        var points = Bundle.Summary.TotalPoint;
        Tap("abortButton");
        Look("abort");
        Tap("okButton");
        // Two windows follow each other, both with an okButton. The pause lets the first give way,
        // so that the second tap meets the second one.
        Host.RunFor(0.5);
        Tap("okButton");
        SeeOff("result-rage");
        // Sending the minister away brings the princess, who comes after him, and marks the parade
        // with a penalty. The points stay as they were.
        Assert.Equal((true, ParadeNobleType.Princess, points), (Parade.IsPenalty, Noble.NobleType, Bundle.Summary.TotalPoint));
        AssertServerAgrees();
    }

    [Fact]
    public void WhatWasCutShortIsFinishedAfterTheNextStart()
    {
        WithIdleTown();
        // Must be set before entering, for the reminder awaited further down depends on this
        // setting.
        ChangeTown(static town => town["user"]!["notification"]!["parade"] = true);
        EnterWithKnight();
        StartParade();
        var cheered = Cheer();
        // The game is restarted right after the cheering, with no time lost, so the result must
        // still be shown and the cheered points kept.
        ComeBack(TimeSpan.Zero);
        SeeOff();
        Assert.InRange(Bundle.Summary.TotalPoint, cheered, cheered + 200);
        // After 25 hours the parade has run out. It counts as finished, but the noble who was
        // waiting doesn't: the knight remains the one who was seen off.
        ComeBack(TimeSpan.FromHours(25));
        SeeOff("result-timeup");
        Assert.Equal((true, 1, 1), (Parade.IsFinished, Bundle.Summary.TotalCount, Bundle.Summary.NobleFinishedCount));

        // A new start of the program has forgotten what was to be announced.
        var notices = HearNotices();
        Reload();
        // The reminder is looked for while the program is out of focus, so the focus goes before
        // the clock is moved.
        Platform.Notifications.SetFocus(false);
        Host.Skip(TimeSpan.FromHours(4));
        Player.WaitUntil(() => notices.Contains(Localization.Get("Parade.CanNextParade.Notification")), "The reminder of the next parade");

        // After the last day only the rewards are left.
        Reload(EvtParade.Current.endAt.AddMinutes(1) - GameTime.Now);
        TapKnight();
        Player.WaitFor("eventTermination");
        Assert.Contains(Answer(Model.LetterModel.Load()).Select(static letter => letter.Title),
            static title => title.Contains(Localization.Get("Server.Parade.PointRanking"), StringComparison.Ordinal));
        Assert.Empty(Complaints);
    }

    /// <summary>The troops take longer to pass than the parade still lasts.</summary>
    [Fact]
    public void ANobleWhoIsSeenOffInTheLastMinuteBringsWhatIsDue()
    {
        WithIdleTown();
        EnterWithKnight();
        StartParade();
        SeeOff();
        TapNoble();
        DeliverAll();
        // Seven seconds are left, enough to press the button in time but not for the troops to
        // pass before the end.
        Host.Skip(Parade.EndAt!.Value - GameTime.Now - TimeSpan.FromSeconds(7));
        var points = Bundle.Summary.TotalPoint;
        Tap("finishButton");
        Player.WaitFor("ParadeCheerPanel");
        var cheered = Cheer();
        Until(() => Player.Sees("ParadeResultWindow"), "The result");
        Assert.True(Player.Sees("averageTimeGroup"));
        // The parade is already counted while the noble's result is on view, so its end didn't
        // wait for the window to close.
        Assert.Equal(1, Bundle.Summary.TotalCount);
        SeeOff("result-last-minute");
        Assert.Equal((true, 2), (Parade.IsFinished, Bundle.Summary.NobleFinishedCount));
        // The points from before the button and the cheering must both be kept, with up to 200
        // more from the passing.
        Assert.InRange(Bundle.Summary.TotalPoint, points + cheered, points + cheered + 200);
        AssertServerAgrees();
    }

    [Fact]
    public void AParadeWhoseTimeRunsOutWhileTheTownIsRearrangedEndsWhenThePlayerIsBack()
    {
        WithIdleTown();
        EnterWithKnight();
        StartParade();
        SeeOff();
        Answer(IngameController.Layout!.LoadLayouts());
        Answer(IngameController.Layout.StartEdit(1));
        Host.Skip(Parade.EndAt!.Value - GameTime.Now + TimeSpan.FromMinutes(1));
        Host.RunFor(2);
        // The end has passed by a minute, but no result may come up over the edit. It must wait
        // for EndEdit.
        Assert.False(Player.Sees("ParadeResultWindow"));
        Answer(IngameController.Layout.EndEdit());
        SeeOff();
        Assert.Equal((true, 1), (Parade.IsFinished, Bundle.Summary.TotalCount));
        AssertServerAgrees();
    }

    [Fact]
    public void GuestsAreBackAtTheRoadsideAfterASceneOfAnotherEvent()
    {
        WithIdleTown();
        EnterWithKnight();
        CloseAll();
        Reload(TimeSpan.FromHours(1));
        // Counted after the hour in which the guests came. The same number has to be back after
        // the scene.
        var members = Parade.Members.Count;
        Assert.Contains(Parade.Members, static member => member.IsForeign);
        Player.WaitUntil(() => Manager.MembersCount == members, "The guests");

        // One of them has come to look at the town, too.
        var guest = Answer(Parade.Members.Find(static member => member.IsForeign)!.Figure);
        // The guest from the roadside is offered as a visitor as well, under the same id. Since he
        // already stands there, no second figure may be made for him.
        AvatarManager.VisitedAvatars.Initialize([new VisitingUserModel(new Data.VisitingUser { id = guest.userId, nickname = "Fern", mstRankId = 9, avatar = guest })], []);
        Assert.DoesNotContain(All<VisitedAvatar>(), visit => visit.Control.Id == guest.id);

        var scene = new TrialScene();
        IngameController.Scenario!.ReserveInterruptScenario(scene);
        Player.WaitUntil(() => scene.IsShown, "The scene", 20);
        Assert.Equal(0, Manager.MembersCount);
        // The scene lasts until this promise is resolved, which gives the test time to see that
        // the roadside is empty meanwhile.
        scene.end.Resolve(Unit.Default);
        Player.WaitUntil(() => Manager.MembersCount == members && IngameController.IsNormalState, "The guests after the scene", 20);
        Assert.True(Manager.IsTroopsArrived);
        Assert.Empty(Complaints);
    }

    /// <summary>The knight may fetch a gifted child who was just cheering.</summary>
    [Fact]
    public void WhoLeavesTheFamilyInASceneIsNotAtTheRoadsideAfterwards()
    {
        // The server hears nothing of the scene.
        ComparesBooks = false;
        WithIdleTown();
        EnterWithKnight();
        CloseAll();
        var child = Worker();
        // The member is assigned through the model, so UpdateMembers has to follow before a figure
        // takes the place and the child counts as busy.
        Answer(Parade.AssignMembers([new ParadeMemberModel(new Data.ParadeMember { avatarId = child.id })], [], isMandatory: true));
        Manager.UpdateMembers();
        Player.WaitUntil(() => child.IsBusy, "The member at the roadside");

        var scene = new TrialScene();
        IngameController.Scenario!.ReserveInterruptScenario(scene);
        Player.WaitUntil(() => scene.IsShown, "The scene", 20);
        // The child is released while the scene is still running, before the members are set up
        // again. Whoever rebuilds the roadside must therefore not use the old list of figures.
        Answer(AvatarManager.Instance.ReleaseGiftedAvatar(child));
        scene.end.Resolve(Unit.Default);
        Player.WaitUntil(static () => IngameController.IsNormalState && Manager.IsTroopsArrived, "The town after the scene", 20);
        Host.RunFor(2);
        Assert.Null(AvatarManager.Avatars.FindByID(child.id));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheBoredAreCuredBeforeTheyJoinAndTheRetiredComeForCrystals()
    {
        WithIdleTown();
        EnterWithKnight();
        var lively = AvatarManager.Instance.Workers.Where(static avatar => avatar.IsAvailable).MaxBy(static avatar => avatar.ability.Personality)!;
        // Each pass lets the avatar join and leave again: the inner call assigns him and returns
        // the new member record, whose id the outer call removes. The bundle knows nothing of
        // these direct calls, so it is reloaded before the loop looks at the boredom again.
        while (!Bundle.FindOrCreateManneri(lively.id!.Value).IsManneri)
        {
            Answer(Api.ParadeApi.AssignMembers([], [Answer(Api.ParadeApi.AssignMembers([lively.id.Value], [], false))[0].id!.Value], false));
            Answer(Bundle.Reload());
        }

        Tap("alignAudienceButton");
        Player.WaitFor("balloon");
        Look("members-empty");
        Tap("0002_ParadeMemberItem");
        Tap("sortButton");
        Scenes.FindFirst<ParadeAssignSortWindow>()!.OnKeyButton(2);
        Look("sort");
        Tap("sortDecideButton");
        Player.WaitForEnd("ParadeAssignSortWindow");
        // After the sorting the bored avatar must be the last item, and the following steps work
        // on that item.
        var last = Scenes.FindFirst<ParadeAssignView>()!.Object.GetComponentsInChildren<ParadeAssignItem>().Last();
        Assert.Equal(lively.id, last.Member.AvatarId);
        Look("assign-bored");
        // Choosing somebody bored opens the cure instead, so the item stays unselected until it is
        // paid for.
        last.OnSelect();
        Look("bored");
        Assert.False(last.Selection);
        Tap("moneyButton");
        Tap("okButton");
        Player.WaitForEnd("ParadeManneriReduceWindow");
        // Once cured, he is chosen from his detail window, so that this way of joining is tried as
        // well.
        last.OnDetailButtonClick();
        Tap("joinButton");
        Look("detail");
        Tap("closeButton");
        Player.WaitUntil(() => last.Selection, "The choice");
        Look("assign");
        Tap("decideButton");
        Player.WaitUntil(() => lively.IsBusy, "His place");
        Tap("0000_ParadeMemberItem");
        Tap("obButton");
        Tap("okButton");
        Player.WaitFor("CutinOb");
        Look("ob", 1.5);
        Host.RunFor(1.5);
        Tap("closeButton");
        Player.WaitFor("ParadeMemberView");
        Look("members");
        // One is the cured avatar, the other the retired one, who must be marked both as IsOb and
        // as mandatory.
        Assert.Equal(2, Manager.MembersCount);
        Assert.Single(Parade.Members, static member => member is { IsOb: true, IsMandatory: true });
        CloseAll();
        AssertServerAgrees();
        Assert.True(Game.User.Avatars.FindByID(lively.id.Value)!.IsBusy);
    }

    [Fact]
    public void AMemberWhoWasJustGoingIntoTheHouseStandsInFullSizeAtTheRoadside()
    {
        WithIdleTown();
        EnterWithKnight();
        CloseAll();
        var comer = AvatarManager.Instance.Workers.First(static avatar => avatar is { IsAvailable: true, IsHead: false });
        Answer(Parade.AssignMembers([new ParadeMemberModel(new Data.ParadeMember { avatarId = comer.id })], [], false));
        // The figure is made first and sent through the door, so that the manager finds one that
        // is already half faded. The wait stops below an alpha of 0.5, in the middle of the way.
        var figure = AvatarManager.Avatars.GenerateControl(comer);
        figure.PutToTarget(new Vector3(AvatarManager.Instance.WaitPointForHead, 0));
        figure.ReturnToStartPoint(null, immediate: false, 0);
        Player.WaitUntil(() => figure.Alpha < 0.5f, "The way through the door", 30);
        Manager.UpdateMembers();
        // It must be the same figure: a fresh one would start in full size and hide a fade that
        // was never undone.
        Assert.Same(figure, AvatarManager.Avatars.FindByID(comer.id));
        Host.RunFor(1);
        // The sign of Scale.X is ignored, since a mirrored figure is still of full size.
        Assert.Equal((1f, 1f), (figure.Alpha, MathF.Abs(figure.Scale.X)));
    }

    /// <summary>The player may have sent the head of the family there with a tap beside the members.</summary>
    [Fact]
    public void MembersMoveUpAlsoWhenSomebodyStandsInTheirWay()
    {
        WithIdleTown();
        EnterWithKnight();
        CloseAll();
        // The head is left out, because he is the one who will stand in the way.
        var comers = AvatarManager.Instance.Workers.Where(static avatar => avatar is { IsAvailable: true, IsHead: false }).Take(2).ToList();
        Answer(Parade.AssignMembers(comers.ConvertAll(static avatar => new ParadeMemberModel(new Data.ParadeMember { avatarId = avatar.id })), [], false));
        Manager.UpdateMembers();
        Host.RunFor(1);
        var (guide, tiles) = (FarmRoot.ParadeGuide, FarmRoot.Territory.Tiles);
        // Puts the head half a tile from the first place along AxisV, close enough to be in the
        // way of whoever moves up.
        AvatarManager.Avatars.GenerateFamilyHead()!.PutToTarget(new Vector3(guide.GetMembersPoint(0), 0) + (tiles.AxisV * tiles.TileLength / 2));
        // Taking out the first member leaves place 0 empty, so the second one has to move there.
        // Being within 2 units counts as arrived.
        Answer(Parade.AssignMembers([], [Parade.Members[0]], false));
        Manager.UpdateMembers();
        var next = AvatarManager.Avatars.FindByID(comers[1].id)!;
        Player.WaitUntil(() => Vector2.Distance(next.Position, guide.GetMembersPoint(0)) < 2, "The next place", 20);
    }

    /// <summary>A rank can rise behind an open window, and the server hears of an achievement after the player has been paid.</summary>
    [Fact]
    public void TheKnightComesWithTheRankAsSoonAsThePlayerIsFree()
    {
        var (before, rank) = (BuiltContent.Master.Mst.ranks.First(static row => row.level == 7), BuiltContent.Master.Mst.ranks.First(static row => row.level == 8));
        ChangeTown(town =>
        {
            (town["user"]!["status"]!["mstRankId"], town["user"]!["status"]!["rankPoint"]) = (before.id, rank.rangeMin - 1);
            town["user"]!["achievementTrackers"] = new JsonArray(new JsonObject { ["mstAchievementId"] = 36, ["grade"] = 2, ["amount"] = 10 });
        });
        EnterTown();
        Assert.Null(IngameController.Parade);
        Player.Tap("rankBadge");
        Tap("collectButton");
        // The parade must exist while the state is still UI. This is the moment in question: the
        // rank has risen, but the player isn't free.
        Until(static () => IngameController.Parade is not null && IngameController.CurrentState is IngameController.SceneState.State.UI, "The new rank");
        Host.RunFor(1);
        Assert.True(Player.Sees("achievementLabel"));
        // A second later the window is still open and no knight has come. He must wait for
        // CloseAllUI.
        Assert.Null(Scenes.FindFirst<ParadeKnightControl>());

        UIManager.Instance.CloseAllUI();
        Until(() => Player.Sees("ParadeMenuView"), "The knight");
        CloseAll();
        Assert.Empty(Refusals);
        Assert.Empty(Complaints);
    }

    /// <summary>Otherwise the player couldn't reach the crops and animals there for a week.</summary>
    [Fact]
    public void GateAndBoardStandBesideWhatThePlayerHasBuilt()
    {
        ChangeTown(static town =>
        {
            town["lands"] = new JsonArray(new JsonObject { ["landId"] = 16 }, new JsonObject { ["landId"] = 17 });
            // Two facilities from the rows 45 and 48, with u from 15 to 29, are moved to (11, 47)
            // and (11, 48), one above the other on the ground in question.
            var trees = town["facilities"]!.AsArray().Where(static one => (int)one!["v"]! is 45 or 48 && (int)one["u"]! is > 14 and < 30).Take(2).ToList();
            (trees[0]!["u"], trees[0]!["v"], trees[1]!["u"], trees[1]!["v"]) = (11, 47, 11, 48);
        });
        EnterWithKnight();
        var group = FarmRoot.FixedObjects.Parade;
        // Makes sure that both facilities were really loaded there; without them the next check
        // would have nothing to avoid.
        Assert.Equal(2, FarmRoot.Territory.GetAttributes(new GridUV(11, 47), new GridUV(1, 2)).Count(static tile => tile.Facility is not null));
        // Each tile under the gate and the ranking board is checked, so even a partial overlap
        // with a building fails.
        Assert.All([.. group.Gate!.GetUVList(), .. group.RankingBoard!.GetUVList()], static tile => Assert.Empty(FarmRoot.Territory.GetAttribute(tile)!.CollectObject<FacilityBase>()));
    }

    /// <summary>An order that runs out at sea is told of when the player is free.</summary>
    [Fact]
    public void NewsThatWaitForThePlayerFollowTheKnightsMenu()
    {
        EnterWithKnight();
        // The knight's own scene must have left the queue first. Otherwise an empty queue at the
        // end wouldn't tell whether the news had been dealt with.
        Player.WaitUntil(static () => SequenceManager.Instance is { Empty: true, IsStarted: false }, "The end of the knight's scene");
        SequenceManager.Instance.Generate<News>();
        CloseAll();
        Assert.True(SequenceManager.Instance.Empty);
    }

    /// <summary>Friends send a guest every 20 minutes.</summary>
    [Fact]
    public void NoGuestTakesAPlaceThatThePlayerIsJustGivingAway()
    {
        WithIdleTown();
        EnterWithKnight();
        Tap("alignAudienceButton");
        Tap("0002_ParadeMemberItem");
        Player.WaitFor("detailButton");
        // The 25 minutes are longer than the interval between guests and pass while the choice is
        // open, so a guest falls due just then.
        Host.Skip(TimeSpan.FromMinutes(25));
        // All optional places are filled. A guest who had taken one would leave too few, and the
        // server would refuse the choice.
        Choose(Parade.MaxOptionalAvatarCount);
        Tap("decideButton");
        Player.WaitUntil(static () => Parade.OptionalAvatarCount == Parade.MaxOptionalAvatarCount, "The members");
        Assert.All(Parade.Members, static member => Assert.True(member.IsOfFamily));
        Assert.Empty(Refusals);
    }

    /// <summary>Picks up the hand and strokes the members with it. Tells what has been cheered.</summary>
    private int Cheer()
    {
        Host.RunFor(0.5);
        // Aims 44 units above each member's position and turns that into screen points. With three
        // members the stroke runs from the hand over 1, 2 and 3 and back to 1, so at least one
        // member must be there.
        var members = All<ParadeCheerController>()
            .Select(static member => IngameCamera.Instance.Camera.WorldToScreen(member.Object.Position + new Vector3(0, 44, 0)).AsVector2()).ToList();
        Player.Drag([Driver.PointOf(Player.WaitFor("hand")), .. members, members[0]], 0.15);
        Look("cheer", 0.1);
        return ParadeNobleRecord.FindByParadeNobleId(Noble.Id)!.CheerPoint;
    }

    private void ComeBack(TimeSpan after)
    {
        IngameController.Instance!.RestartAndReload();
        Host.Skip(after);
        // The old town must be gone before the new one is awaited, or the second wait would be
        // satisfied by the old one. A missing instance counts as not loaded.
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true, "The town", 60);
    }

    private sealed class News : SequenceBase
    {
        protected override IEnumerator Flow()
        {
            // Ends without a single step, so the news leaves the queue as soon as its turn comes;
            // if it stays, it was never started.
            yield break;
        }
    }
}
