/*
 * Sends members of the family to friends' parades and follows them until their points are in
 * Bundle.Summary. Most tests set the town up, wait with WaitForFriendsParade for a suitable
 * parade, and then use the knight's windows or the models directly. Participations live in Bundle,
 * and time is moved by Reload or Host.Skip so that parades pass or the event ends. Reloading may
 * change the offers, so the windows are opened after that wait. Several tests finish with
 * AssertServerAgrees to compare the game with the server.
 */
namespace Marrowby.Tests;

/// <summary>The parades of friends.</summary>
public sealed class FriendParadeTests : ParadeTest
{
    [Fact]
    public void TheFamilyJoinsAFriendsParadeAndBringsHomeAReward()
    {
        OpenFriendsParades();
        Look("friends");
        Tap("participateView");
        Choose(2);
        Look("friend-assign");
        Tap("decideButton");
        Player.WaitFor("reassignView");
        // The two avatars are kept here, so that the same ones can be asked for IsBusy after the
        // recall, when two busy members must have become one.
        var sent = ParadeMemberModel.AvatarIds(Bundle.Participations.Single().Members).ConvertAll(id => Game.User.Avatars.FindByID(id)!);
        Assert.Equal(2, sent.Count(static avatar => avatar.IsBusy));
        Tap("awayButton");
        Look("away");
        Tap("backButton");

        // Calling one back costs crystals.
        var crystals = Game.User.Crystal;
        Tap("reassignView");
        Player.WaitFor("detailButton");
        // An active item that is already selected stands for a member at the parade. Selecting it
        // again takes the choice away, and the decision then calls that member back.
        All<ParadeAssignItem>().First(static item => item.Object.IsActive && item.Selection).OnSelect();
        Tap("decideButton");
        Tap("okButton");
        Player.WaitUntil(() => Game.User.Crystal == crystals - 2, "The price");
        Assert.Single(sent, static avatar => avatar.IsBusy);
        CloseAll();

        // In the friend's town the member stands at the roadside.
        var friend = Answer(FriendParadeModel.Participations(1)).Entries.Single().Parade.User;
        // The visitor is the one who was called back, since the other is still busy at the parade.
        IngameController.Instance!.VisitFriend(sent.Single(static avatar => !avatar.IsBusy), friend.Id);
        WaitForOtherTown();
        // Waits for the member's own figure as well as for at least three members, so the crowd is
        // complete enough to be looked at.
        Player.WaitUntil(() => AvatarManager.Avatars.FindByID(sent.Single(static avatar => avatar.IsBusy).id) is not null && Manager.MembersCount >= 3, "Those who cheer");
        Assert.All(IngameController.Instance!.User.ParadeBundle.Parade!.Members, static member => Assert.True(member.IsForeign));
        AnnouncementTargets.Show(Data.AnnouncementCameraTarget.Parade);
        Look("friend-town", 3);
        Host.RunFor(3);
        GoHome();
        // The parade had lasted less than 180 minutes when it was chosen. Five more hours let it
        // end, and the reward then appears on the footstool.
        Host.Skip(TimeSpan.FromHours(5));
        Until(() => FarmRoot.FixedObjects.Parade.FootStool!.Object.GetComponentInChildren<FacilityProduct>() is not null, "The reward");

        // It is still there after the town was rearranged.
        Answer(IngameController.Layout!.LoadLayouts());
        Answer(IngameController.Layout.StartEdit(1));
        Answer(IngameController.Layout.EndEdit());
        Until(static () => IngameController.IsNormalState, "The town");
        Scenes.FindFirst<ParadeSummaryView>()!.OnPanelClicked();
        Look("friend-reward", 3);
        Host.RunFor(3);
        TapKnight();
        Player.WaitFor("ParadeFriendResultWindow");
        Look("friend-result");
        Tap("resultButton");
        Until(static () => Bundle.Summary.TotalPoint > 0 && IngameController.IsNormalState, "The points");
        Assert.Empty(Bundle.Participations);
        AssertServerAgrees();
    }

    /// <summary>The player comes back when the event is over, and still gets the points, once.</summary>
    [Fact]
    public void ThoseWhoWereAtAFriendsParadeCountAlsoWhenTheGameIsClosedAtTheEnd()
    {
        OpenFriendsParades();
        Tap("participateView");
        Choose(2);
        Tap("decideButton");
        Player.WaitFor("reassignView");
        CloseAll();
        // No points may be there before the reload, so whatever is found afterwards comes from the
        // end of the event.
        Assert.Equal(0, Bundle.Summary.TotalPoint);

        // The step is worked out from the current game time, since setting up may have moved the
        // clock. It lands one hour after the end.
        Reload(EvtParade.Current.endAt - GameTime.Now + TimeSpan.FromHours(1));
        Until(static () => IngameController.IsNormalState, "The town");
        // The points are in the summary before the result window is confirmed. The same figure
        // must stand in the window and remain after the button, which shows that they aren't added
        // twice.
        var points = Bundle.Summary.TotalPoint;
        Assert.True(points > 0);
        TapKnight();
        Player.WaitFor("ParadeFriendResultWindow");
        Assert.Equal($"{points}", Driver.TextOf(Player.WaitFor("paradePointLabel")));
        Tap("resultButton");
        Until(static () => Bundle.Participations.Count == 0 && IngameController.IsNormalState, "The reward");
        Assert.Equal(points, Bundle.Summary.TotalPoint);
        AssertServerAgrees();
    }

    /// <summary>The event ends on the last midnight, also for a player who is just moving houses.</summary>
    [Fact]
    public void ThoseAtAFriendsParadeCountAlsoWhenTheTownIsRearrangedAtTheEnd()
    {
        OpenFriendsParades();
        Join();
        CloseAll();
        Answer(IngameController.Layout!.LoadLayouts());
        Answer(IngameController.Layout.StartEdit(1));
        // The clock passes the end by one minute while the edit is still open, and two seconds run
        // so that anything waiting for the end gets its turn before the edit closes.
        Host.Skip(EvtParade.Current.endAt - GameTime.Now + TimeSpan.FromMinutes(1));
        Host.RunFor(2);
        Answer(IngameController.Layout.EndEdit());

        // In so many years one of the family may have to retire, and says good-bye first.
        Until(static () => Bundle.Summary.TotalPoint > 0, "The points");
        var points = Bundle.Summary.TotalPoint;
        // A second load must not count the same participation again.
        Reload();
        Assert.Equal(points, Bundle.Summary.TotalPoint);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ThoseAtDifferentParadesStandBesideEachOther()
    {
        WithIdleTown();
        EnterWithKnight();
        CloseAll();
        // Each of the two comers needs a parade of his own, so the town is reloaded 40 minutes
        // later until at least two are offered.
        while (Answer(FriendParadeModel.Participables(1)).Entries.Count < 2)
        {
            Reload(TimeSpan.FromMinutes(40));
        }

        var comers = AvatarManager.Instance.Workers.Where(static avatar => avatar.IsAvailable).Take(2).ToList();
        // Zip pairs the first offer with the first comer and the second with the second; further
        // offers are left out.
        foreach (var (joined, comer) in Answer(FriendParadeModel.Participables(1)).Entries.Zip(comers))
        {
            Answer(joined.AssignMembers([new ParadeMemberModel(new Data.ParadeMember { avatarId = comer.id })], []));
            // The members were assigned without the windows, so the bundle is told of the
            // participation before the manager places the figures from it.
            Bundle.UpdateParticipation(joined);
        }

        Manager.UpdateParticipations(immediate: true);
        var places = comers.ConvertAll(static comer => AvatarManager.Avatars.FindByID(comer.id)!.Position);
        // The lower bound rules out two figures on one spot, the upper one a gap between them.
        Assert.InRange(System.Numerics.Vector2.Distance(places[0], places[1]), 20, 40);
    }

    [Fact]
    public void AParadeCanBeJoinedAgainWhenEverybodyWasCalledBack()
    {
        OpenFriendsParades();
        var offers = Offers();
        Join();
        Assert.Equal(offers - 1, Offers());
        Tap("reassignView");
        Player.WaitFor("detailButton");
        All<ParadeAssignItem>().First(static item => item.Object.IsActive && item.Selection).OnSelect();
        Tap("decideButton");
        Tap("okButton");
        Player.WaitUntil(() => Offers() == offers, "The parade in the list");
        // The abandoned participation stays in the bundle, marked as over. That is why the check
        // after joining again counts those that aren't over.
        Assert.True(Bundle.Participations.Single().IsOver);
        Join();
        Assert.Single(Bundle.Participations, static participation => !participation.IsOver);
        CloseAll();
        AssertServerAgrees();

        // Counts the active join buttons, one for each parade on offer; hidden widgets of the same
        // name are left out.
        static int Offers() => All<Widget>().Count(static widget => widget.Object is { Name: "participateView", IsActive: true });
    }

    [Fact]
    public void PlayersWhoseRankIsTooLowForParadesSeeThoseOfTheirFriends()
    {
        var rank = BuiltContent.Master.Mst.ranks.First(static row => row.level == 7);
        // Rank and points are set together, with the points at the lower bound of rank 7, so that
        // the two agree.
        ChangeTown(town => (town["user"]!["status"]!["mstRankId"], town["user"]!["status"]!["rankPoint"]) = (rank.id, rank.rangeMin));
        EnterTown();
        WaitForFriendsParade();
        Assert.Null(IngameController.Parade);
        var friend = Answer(FriendParadeModel.Participables(1)).Entries[0].Parade.User;
        IngameController.Instance!.VisitFriend(AvatarManager.Instance.FamilyHead!, friend.Id);
        WaitForOtherTown();
        Player.WaitUntil(static () => Manager.IsTroopsArrived && Manager.MembersCount > 0, "The friend's parade");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void GoodsForAFriendsNobleBringMorePointsThanAtHome()
    {
        // One of each product except costumes is enough for a delivery of one. The stock falling
        // from 1 to 0 then shows that it was made, and FriendParadePoint(1) is the total to
        // expect.
        ChangeTown(town => town["items"] = new System.Text.Json.Nodes.JsonArray([.. BuiltContent.Master.Mst.products.Where(static row => row.productType != "Mst::Costume")
            .Select(static row => new System.Text.Json.Nodes.JsonObject { ["mstItemId"] = row.productId, ["amount"] = 1 })]));
        EnterWithKnight();
        CloseAll();
        WaitForFriendsParade();

        var demand = Answer(FriendParadeNobleDemandModel.Index(1)).Entries[0];
        TapKnight();
        Tap("friendDemandButton");
        Player.WaitFor("selectButton");
        Look("friend-demands");
        Tap("selectButton");
        Look("friend-deliver");
        Tap("okButton");
        Player.WaitUntil(() => demand.Stock.Amount() == 0, "The delivery");
        Assert.Equal(demand.FriendParadePoint(1), Bundle.Summary.TotalPoint);
        // Both figures come from the same demand and the same amount, so the difference lies in
        // whose noble is served.
        Assert.True(demand.FriendParadePoint(1) > demand.ParadePoint(1));
        CloseAll();
        AssertServerAgrees();
    }

    /// <summary>Whether a friend has a parade with time to spare depends on the hour.</summary>
    private void WaitForFriendsParade()
    {
        // The pattern looks at the first entry, the one Join takes, and also fails on an empty
        // list. A parade that has run for 200 minutes, for example, makes the town reload 40
        // minutes later and ask again.
        while (Answer(FriendParadeModel.Participables(1)).Entries is not [{ Parade.ElapsedTime.TotalMinutes: < 180 }, ..])
        {
            Reload(TimeSpan.FromMinutes(40));
        }
    }

    /// <summary>Sends one of the family to the first parade in the list.</summary>
    private void Join()
    {
        // The list must be open already. The button to reassign appears when the participation
        // exists, so callers may rely on it afterwards.
        Tap("participateView");
        Choose(1);
        Tap("decideButton");
        Player.WaitFor("reassignView");
    }

    private void OpenFriendsParades()
    {
        WithIdleTown();
        EnterWithKnight();
        CloseAll();
        WaitForFriendsParade();

        // The knight is tapped after the wait, because a reload during it would take an open
        // window away.
        TapKnight();
        Tap("joinButton");
        Player.WaitFor("participateView");
    }
}
