namespace Marrowby.Tests;

/// <summary>A friend brings people; one of them stays for good.</summary>
public sealed class BringFriendTests : FamilyTest
{
    [Fact]
    public void ARingThatCannotBeRefusedBringsASpouseHome()
    {
        EnterTown();
        NpcSpouseScheduleModel? visit = null;
        Player.WaitUntil(() => (visit = Game.User.NpcSpouseSchedules.Find(static schedule => schedule.IsVisible)) is not null, "The friend", 60);
        var avatar = Game.User.Avatars.Find(one => one.id == visit!.AvatarId)!;
        var (people, crystals) = (Game.User.Avatars.Count, Game.User.Crystal);
        var sequence = SequenceManager.Instance.Generate<SequenceBringFriend>();
        sequence.Initialize(visit!);
        SequenceManager.Instance.StartSequence();
        var window = Await<BringFriendWindow>();
        Player.WaitFor("プロポーズ");
        var items = window.Object.GetComponentsInChildren<BringFriendItem>();
        Assert.All(items, item => Assert.NotEqual(avatar.gender, item.Avatar.gender));
        items.MinBy(static item => item.Avatar.relationship == NpcAvatarModel.Relationship.dreamboat)!.OnProposalButton();
        Look("friend");
        Player.Tap("プロポーズする");
        Await<SelectRingWindow>();
        var hasRing = Player.Sees("itemRingButton");
        Player.Tap(hasRing ? "itemRingButton" : "expensiveRingButton");
        Await<ConfirmWindow>();
        Player.Tap("okButton");
        WatchScenes();
        Assert.True(avatar.IsMarried);
        Assert.Equal(people + 1, Game.User.Avatars.Count);
        Assert.Equal(hasRing, Game.User.Crystal == crystals);
        Assert.DoesNotContain(visit, Game.User.NpcSpouseSchedules);
        AssertServerAgrees();
    }
}
