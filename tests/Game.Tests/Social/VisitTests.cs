/*
 * Visits other towns from a friend's tree, from the family tree and from the ranking board, and
 * checks what that changes for the player. State puts the player's belongings into one string,
 * taken before and after a visit and compared as a whole. Rows reads the ranking entries now on
 * screen, and the ranking tests wait on it because pages arrive late. A visit counts as begun only
 * after WaitForOtherTown, and GoHome ends it.
 */
using Model;

namespace Marrowby.Tests;

/// <summary>What the player can do in another town, and that nothing else changes there.</summary>
public class VisitTests : SocialTest
{
    [Fact]
    public void AFriendIsHelpedWithAWitheredTreeAndNothingElseIsTouched()
    {
        EnterTown();
        // At home and abroad different counters take the rewards, so each town is checked with its
        // own list.
        RewardsFly(
            HomingIcon.Mode.Money, HomingIcon.Mode.Crystal, HomingIcon.Mode.ExpPoint, HomingIcon.Mode.RankPoint, HomingIcon.Mode.Decoration,
            HomingIcon.Mode.BalloonPoint, HomingIcon.Mode.BusinessPoint, HomingIcon.Mode.BestFriendPoint, HomingIcon.Mode.GiftedPoint);
        var (friend, treeId) = FindWitheredTree();
        // Taken before leaving. State reads Game.User, who stays the player while the controller's
        // User becomes the neighbour.
        var home = State();
        IngameController.Instance!.VisitFriend(Game.User.Avatars.FamilyHead!, friend);
        WaitForOtherTown();
        Assert.IsType<NeighborUserModel>(IngameController.Instance!.User);
        RewardsFly(
            HomingIcon.Mode.Money, HomingIcon.Mode.Crystal, HomingIcon.Mode.PoolingExpPoint, HomingIcon.Mode.PoolingRankPoint,
            HomingIcon.Mode.PoolingGiftedPoint, HomingIcon.Mode.NeighborBalloonPoint);
        // Mockups stand in until the real facilities are loaded; tapping earlier would miss those.
        Player.WaitUntil(static () => Facilities.FindAll<FacilityShopMockup>().Count == 0, "All facilities", 60);

        // Fields, pens, houses and people are only looked at.
        foreach (var thing in FarmRoot.Instance.GetComponentsInChildren<FieldObject>())
        {
            // Trees are left out because the withered one is felled below, with the tools counted.
            if (thing is not (TreeFacility or RankingBoard or Pond or EventObjectBase or Balloon))
            {
                thing.OnTap(isHome: false);
            }
        }

        Host.RunFor(1);
        // Looking may open these windows and no others; a failure names the window that shouldn't
        // be there.
        Assert.All(UIManager.Instance.RootNavigationController.UIs, static ui => Assert.True(ui is AvatarListWindow or AvatarWindow or KioskWindow or UniversityTopGraduateWindow, ui.Object.Name));
        UIManager.Instance.CloseAllUI();
        Player.WaitUntil(static () => IngameController.IsNormalState, "A free view of the town");
        Assert.Equal(home, State());

        var tree = Facilities.FindAll<TreeFacility>(tree => tree.Model.id == treeId)[0];
        var tool = Game.User.Items.FindByMstID(tree.Model.Drop!.RequiredMstItemId);
        // The number is copied, since the item's own amount changes when the tool is used.
        var tools = tool.amount;
        // Brings the tree into view, as the tool has to be dragged onto its place on the screen.
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, tree.GroundPoint, FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.5);
        var height = tree.RectForUIOffset.Height;
        tree.OnTap(isHome: false);
        Host.RunFor(1);
        Player.Drag(Driver.PointOf(Player.WaitFor("content")), Driver.PointOf(tree.Object));
        Player.WaitUntil(() => tree.IsFelledView, "The stump with the player's name");
        Assert.Equal(tools - 1, tool.amount);
        Look("stump");
        // A tree 200 high must leave a stump whose touch area is below 100.
        Assert.True(tree.RectForUIOffset.Height < height / 2, "The stump is touched as high as the tree was.");
        // One tool fewer than before, so this and not the first state is what must be found at
        // home.
        var after = State();
        Host.RunFor(4);
        Assert.Empty(Complaints);

        GoHome();
        Assert.Equal(after, State());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ALookAtTheFamilyTreeThereIsNoSecondVisit()
    {
        EnterTown();
        var (before, friend) = (Visits(), FindWitheredTree().Friend);
        IngameController.Instance!.VisitFriend(Game.User.Avatars.FamilyHead!, friend);
        WaitForOtherTown();
        // Leaving the family tree loads the friend's town a second time, which must not count as
        // another visit.
        SceneController.Current.MoveScene("FamilyTree");
        Player.WaitUntil(static () => SceneController.Current is FamilyTreeController { Loaded: true }, "The family tree", 60);
        ((FamilyTreeController)SceneController.Current).Leave();
        WaitForOtherTown();
        GoHome();
        Assert.Equal(before + 1, Visits());
        Assert.Empty(Complaints);

        // The tracker counts visits to any neighbour, as no target is given.
        static int Visits() => Game.User.achievementTrackers.FindOrCreate(MstAchievement.FindByCategoryAndTargetId(MstAchievement.Categories.VisitNeighbor, null)!).Amount;
    }

    [Fact]
    public void TheBoardTellsWhoIsAheadAndLeadsToHisTown()
    {
        EnterTown();
        FarmRoot.FixedObjects.Find<RankingBoard>()!.OnTap(isHome: true);
        Player.WaitUntil(static () => Rows().Count == RankingView.PageItemCount, "The first ten");
        // The place is in the object's name after four letters: "item007" gives 7.
        Assert.Equal(Enumerable.Range(1, 10), Rows().ConvertAll(static row => int.Parse(row.Object.Name[4..])));
        Player.Tap(Localization.Get("RankingView.Own"));
        Player.WaitUntil(static () => Rows().Exists(static row => row.Object.FindDeep("myRankingBg")!.IsActive), "The player's own place");

        Player.Tap(Localization.Get("RankingView.Friend"));
        Player.WaitUntil(static () => Rows().Count == Game.User.settings.friendRankingsTotalCount, "The friends");
        Player.Tap(Localization.Get("CommonRankingListItem.Visit"));
        WaitForOtherTown();
        Assert.True(SceneContext.IsWatcher);
        GoHome();
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The load has counted nine among friends; with two more the player, who is the newest, is the eleventh, whatever the board has
    /// told before.
    /// </summary>
    [Fact]
    public void TheOwnPlaceIsFoundAlsoBehindFriendsWhoWereMadeSinceTheLoad()
    {
        // A low level puts the player behind the friends in the ranking by level, so each new
        // friend moves the own place down by one.
        ChangeTown(static town => (town["user"]!["status"]!["mstRankId"], town["user"]!["status"]!["rankPoint"], town["user"]!["status"]!["level"]) = (1, 0, 2));
        EnterTown();
        FindOwnPlaceAmongFriends(9);
        UIManager.Instance.CloseAllUI();
        Player.WaitUntil(static () => IngameController.IsNormalState, "A free view of the town");

        var friends = Game.User.popularity.friendCount;
        // Accepts what the first page of offers holds; the wait below expects that to be two.
        FriendRequestModel.Received(1).Done(static offers => offers.Entries.ForEach(static offer => offer.Accept()));
        Player.WaitUntil(() => Game.User.popularity.friendCount == friends + 2, "The new friends", 120);
        // Two friends more turn place 9 into 11, which lies beyond the first page of ten.
        FindOwnPlaceAmongFriends(11);
        Assert.Empty(Complaints);
    }

    private void FindOwnPlaceAmongFriends(int place)
    {
        // Opens the board afresh, so the board must be closed before a second call. Friends and
        // level are chosen before the own place is asked for, because the place depends on both.
        FarmRoot.FixedObjects.Find<RankingBoard>()!.OnTap(isHome: true);
        Player.WaitUntil(static () => Rows().Count == RankingView.PageItemCount, "The first ten");
        Player.Tap(Localization.Get("RankingView.Friend"));
        Player.Tap("levelButton");
        Player.Tap(Localization.Get("RankingView.Own"));
        Player.WaitUntil(() => Rows().Exists(row => row.Object.Name == $"item{place:000}" && row.Object.FindDeep("myRankingBg")!.IsActive), "The player's own place");
    }

    private static List<RankingListItem> Rows() => [.. Scenes.Current.Roots.SelectMany(static root => Util.GetAllComponents<RankingListItem>(root))];

    /// <summary>All that a visit could spoil.</summary>
    private static string State()
    {
        var user = Game.User;
        // Used-up items are left out and the rest sorted, so an empty entry or another order is no
        // difference. Three of item 12 and one of item 40 read "12x3 40x1".
        var items = string.Join(' ', user.Items.Where(static item => item.amount > 0).OrderBy(static item => item.mstItemId).Select(static item => $"{item.mstItemId}x{item.amount}"));
        return $"{user.Money} {user.Crystal} {user.Facilities.Count} {user.Facilities.Sum(static facility => facility.slots.Count)} {user.Avatars.Count} {items}";
    }

    /// <summary>Each of these rewards has a counter in sight to fly to.</summary>
    private static void RewardsFly(params HomingIcon.Mode[] modes) =>
        Assert.All(modes, static mode => Assert.True(IconLauncher.Counters!.FindTarget(mode) is { IsActive: true }, mode.ToString()));
}
