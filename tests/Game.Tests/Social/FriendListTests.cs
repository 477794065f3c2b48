namespace Marrowby.Tests;

/// <summary>The address book, as a player uses it.</summary>
public class FriendListTests : SocialTest
{
    [Fact]
    public void FriendsAreFoundSortedVisitedAndLeft()
    {
        EnterTown();
        OpenFriendList();
        var friends = Names();
        Assert.Equal(4, friends.Count);

        // By name, as it is read in the list. The names are searched while the player may go on typing.
        Player.Tap("nameFilter");
        Player.Type(friends[1]);
        Player.WaitUntil(() => Names().Count is > 0 and < 4, "The one with that name");
        Assert.True(Player.WaitFor("nameFilter").GetComponent<Marrowby.Engine.TextInput>()!.HasFocus);
        Assert.Contains(friends[1], Names());

        // Entering another player's code sends an offer, which waits for an answer. Input methods write digits in full width.
        Player.Tap(Localization.Get("FriendList.Tab.Sent"));
        Player.Tap("userCodeInput");
        Player.Type("０００００１１００");
        Player.Tap("searchButton");
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.Yes"));
        Player.WaitUntil(() => Names().Count == 1, "The offer");

        // One's own list is whole again, and leads to a friend's town.
        Player.Tap(Localization.Get("FriendList.Tab.List"));
        Player.WaitUntil(() => Names().Count == 4, "All friends");
        Player.Tap(Localization.Get("CommonRankingListItem.Visit"));
        Leave();
        Assert.True(((NeighborUserModel)IngameController.Instance!.User).IsRealFriend);
        GoHome();

        // The visit was a deed though the town was left at once.
        Assert.True(Game.Opr.PanelMission.IsMissionCompleted(PanelMissionCategory.VisitOtherFarm));
        Assert.True(Game.Opr.PanelMission.IsMissionCompleted(PanelMissionCategory.MakeFriend));
        Assert.Empty(Complaints);
    }

    /// <summary>The other player was quicker, and the list doesn't know it yet.</summary>
    [Fact]
    public void WhoAsksForThePeopleOfAFormerFriendIsToldThatTheTieHasEnded()
    {
        EnterTown();
        OpenFriendList();
        var left = 0;
        FriendModel.RealUsers(1, [], "rank", true, "").Done(friends => friends.Entries.ForEach(friend => FriendModel.Delete(friend.Id).Done(_ => left++)));
        Player.WaitUntil(() => left == Names().Count, "The end of all friendships");
        Player.Tap("ExchangedAvatarListButton");
        Player.WaitFor(Localization.Get("Server.TieGone"));
        Look("former-friend");
        Player.Tap("okButton");
        Player.WaitForEnd("ExchangedAvatarListView");
        Player.WaitFor("gotoOtherButton");
        Assert.Empty(Complaints);
    }

    private static List<string> Names() => Scenes.Current.Roots.SelectMany(static root => Util.GetAllComponents<FriendAvatarItem>(root))
        .Select(static item => Driver.TextOf(item.Object.FindDeep("nameLabel")!)!).ToList();
}
