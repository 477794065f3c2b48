/*
 * Plays visits of a friend who brings possible spouses for somebody in the family.
 * ChooseAmongFriends waits for a visible schedule, runs its sequence and presses a proposal
 * button; two tests go on from there, one to the ring and the wedding, the other through making
 * room in a full house. The third test lets the friends in from the person's own page and leaves
 * without proposing.
 */
namespace Marrowby.Tests;

/// <summary>A friend brings people; one of them stays for good.</summary>
public sealed class BringFriendTests : FamilyTest
{
    private const int House = 1;

    [Fact]
    public void ARingThatCannotBeRefusedBringsASpouseHome()
    {
        EnterTown();
        var (people, crystals) = (Game.User.Avatars.Count, Game.User.Crystal);
        var (visit, avatar) = ChooseAmongFriends();
        Look("friend");
        Player.Tap(Localization.Get("ProposeApproachWindow.Propose.OK"));
        Await<SelectRingWindow>();
        // Which ring button is shown decides the tap here and the expected price below.
        var hasRing = Player.Sees("itemRingButton");
        Player.Tap(hasRing ? "itemRingButton" : "expensiveRingButton");
        Await<ConfirmWindow>();
        Player.Tap("okButton");
        WatchScenes();
        Assert.True(avatar.IsMarried);
        Assert.Equal(people + 1, Game.User.Avatars.Count);
        // Crystals must be unchanged if the item ring was used and must differ if the expensive
        // one was taken; comparing the two booleans covers both cases.
        Assert.Equal(hasRing, Game.User.Crystal == crystals);
        Assert.DoesNotContain(visit, Game.User.NpcSpouseSchedules);
        AssertServerAgrees();
    }

    [Fact]
    public void InAHouseThatCannotGrowSomebodyMakesRoom()
    {
        EnterWithDaughter(change: static town =>
        {
            // With a capacity of six and no expansion set, the house can't take a spouse in, so
            // accepting the proposal leads to the question of room instead of the rings.
            var house = town["facilities"]!.AsArray().Single(static facility => (int)facility!["mstFacilityId"]! == House)!;
            (house["capacity"], house["mstFacilityExpansionId"]) = (6, null);
        });
        var (_, avatar) = ChooseAmongFriends();
        Player.Tap(Localization.Get("ProposeApproachWindow.Propose.OK"));
        Await<AvatarConfirmWindow>();
        Player.Tap("okButton");
        var list = Await<RetirableAvatarListView>();
        Look("room-list");
        var workers = AvatarManager.Instance.Workers.Count;
        Player.Tap(list.GetComponentsInChildren<AvatarListItem>()[1].Object);
        TapText("RetirableAvatarListView.DetailButton");
        Await<RetireConfirmWindow>();
        Look("room-question");
        Player.Tap("okButton");
        // Cut-ins and butler messages would otherwise stay on top, so each poll closes such a
        // window once its animation is over, until the list itself is gone.
        Player.WaitUntil(
            () =>
            {
                (UIManager.Instance.RootNavigationController.TopUI is { IsAnimating: false } top and (CutinWindowBase or ButlerMessagePopup) ? top : null)?.Close();
                return list.IsDestroyed;
            },
            "The good-bye",
            60);
        Assert.Equal(workers - 1, AvatarManager.Instance.Workers.Count);
        Look("room-made");

        // The first attempt ended in making room, so the proposal is made again, and this time it
        // must reach the ring window.
        TapText("BringFriendItem.Propose");
        Player.Tap(Localization.Get("ProposeApproachWindow.Propose.OK"));
        Await<SelectRingWindow>();
        Assert.False(avatar.retired);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void FriendsAreLetInFromThePageAndTheFamilyComesBackWhileTheyWait()
    {
        EnterTown();
        NpcSpouseScheduleModel? visit = null;
        Player.WaitUntil(() => (visit = Game.User.NpcSpouseSchedules.Find(static schedule => schedule.IsVisible)) is not null, "The friend", 60);
        var avatar = Game.User.Avatars.Find(one => one.id == visit!.AvatarId)!;
        var page = AvatarWindow.Present(view => view.InitializeForMyHouse(avatar, [avatar]));
        Look("friend-page", 1.5);
        Player.Tap("bringFriendButton");
        TapText("BringFriendWindow.ConfirmOpenDialog.Cancel");
        Player.WaitUntil(static () => Scenes.FindFirst<AvatarConfirmWindow>() is null, "The butler's leave");
        // Declining must leave nothing queued, since the same button is pressed again right after.
        Assert.True(SequenceManager.Instance.Empty);

        Player.Tap("bringFriendButton");
        Look("friend-question");
        TapText("BringFriendWindow.ConfirmOpenDialog.OK");
        var friends = Await<BringFriendWindow>();
        // Accepting ends the page it was asked from, and closing the friends' window then brings
        // up the family list.
        Player.WaitUntil(() => page.IsDestroyed, "The page's end");
        friends.Close();
        Await<AvatarListWindow>();
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Returns the visit and the family member it is for, with a proposal already pressed. The
    /// polling condition itself stores the schedule in visit, so it is set once the wait succeeds,
    /// and its AvatarId then leads to the person.
    /// </summary>
    private (NpcSpouseScheduleModel Visit, AvatarModel Avatar) ChooseAmongFriends()
    {
        NpcSpouseScheduleModel? visit = null;
        Player.WaitUntil(() => (visit = Game.User.NpcSpouseSchedules.Find(static schedule => schedule.IsVisible)) is not null, "The friend", 60);
        var avatar = Game.User.Avatars.Find(one => one.id == visit!.AvatarId)!;
        SequenceManager.Instance.Generate<SequenceBringFriend>().Initialize(visit!);
        SequenceManager.Instance.StartSequence();
        var window = Await<BringFriendWindow>();
        Player.WaitFor(Localization.Get("Common.Text.Propose"));
        var items = window.Object.GetComponentsInChildren<BringFriendItem>();
        Assert.All(items, item => Assert.NotEqual(avatar.gender, item.Avatar.gender));

        // In the first weeks newcomers are welcomed.
        Assert.Equal([true, true, false], items.Select(static item => item.Object.FindDeep("campaignView")!.IsActive).Take(3));
        // False sorts before true, so MinBy takes the first candidate who isn't a dreamboat, and a
        // dreamboat only if there is nobody else.
        items.MinBy(static item => item.Avatar.relationship == NpcAvatarModel.Relationship.dreamboat)!.OnProposalButton();
        return (visit!, avatar);
    }
}
