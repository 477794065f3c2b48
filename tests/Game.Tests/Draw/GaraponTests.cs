/*
 * The drum at the pier is played through its screens: decorations are recycled into points, points
 * are spent on a draw, and the prize is taken. Each test first alters the saved town, then enters
 * it and finds its way by taps, waits and pictures. Draw and TakePrize are the two halves of one
 * draw, and between them the drum turns and a prize lies waiting. Client figures are compared with
 * those of a fresh load at the end. Objects found before a reload belong to the old scene and must
 * be looked up again.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

public sealed class GaraponTests : FairTest
{
    /// <summary>
    /// Ids of the two facilities put into the store in place of what the sample household has
    /// there.
    /// </summary>
    private const int FlowerPath = 206, StarRoad = 207;

    [Fact]
    public void TheSistersBringTheirDrumOnceAndExplainIt()
    {
        // With no scenarios recorded and category 71 taken from the tutorials, both the sisters'
        // entry and the help window are due again.
        ChangeTown(static town => (town["user"]!["scenarios"], town["user"]!["supplementalTutorials"]) = (new JsonArray(), Without(town, 71)));
        // The start is made by hand here, because the sisters' talk begins before the town is free
        // for the player.
        Open();
        Player.Tap("startButton");
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true, "The town", 60);
        Look("intro-walk", 2);
        Assert.False(Player.Sees("garaponBody"));
        for (var line = 1; line <= 7; line++)
        {
            Player.WaitFor(Localization.Get($"Garapon.Scenario.Entry.Message0{line}.{(line is 3 or 5 or 6 ? "Caron" : "Maron")}"), 30);
            Host.RunFor(0.7);
            Look($"intro-{line}");
            Player.Tap("tapAreaButton");
        }

        WaitForTown();
        Reload();
        var garapon = Approach<Garapon>();
        // Checked after a reload, so it is the saved record that keeps the scene from being told
        // again.
        Assert.Null(garapon.TryGetScenarioFlow());
        Look("garapon-calls");
        Touch(garapon);
        Await<SupplementTutorialWindow>();
        Look("garapon-help");
        Player.Tap("rightPager");
        Look("garapon-help2");
        Player.Tap(Localization.Get("Common.Button.Thanks"));
        Await<GaraponWindow>();
        Assert.Empty(Complaints);

        // The entries are cloned because a JSON node can have one parent only and these still
        // belong to the old array.
        static JsonArray Without(JsonNode town, int category) =>
            [.. town["user"]!["supplementalTutorials"]!.AsArray().Where(seen => (int)seen!["category"]! != category).Select(static seen => seen!.DeepClone())];
    }

    [Fact]
    public void DecorationsBecomePointsAndPointsAPrize()
    {
        // Cheap decorations count for nothing, so the store holds two kinds of dear ones.
        Enter(static user =>
        {
            // One short of the 20 a draw costs, so the draw further down is paid for by the
            // recycling.
            user["garapon"]!["currentPoint"] = 19;
            // The record's parent is the whole town, where the stored facilities lie beside the
            // user.
            var stored = user.Parent!["storedFacilities"]!;
            (stored[0]!["mstFacilityId"], stored[1]!["mstFacilityId"]) = (FlowerPath, StarRoad);
        });
        var garapon = Approach<Garapon>();
        Look("pier");
        Touch(garapon);
        Await<GaraponWindow>();
        Look("garapon", 1.5);
        Player.Tap("recycleButton");
        var screen = Await<GaraponRecycleViewController>();
        var rows = screen.Object.GetComponentsInChildren<GaraponRecycleDetailItem>();
        var slots = screen.Object.GetComponentsInChildren<GaraponRecycleItem>();
        var stored = Game.User.StoredFacilities.AmountOfAllFacility();

        // One too many of each: the last tap finds none left. Then one goes back, and is carried to the last place.
        foreach (var row in rows)
        {
            for (var i = 0; i < 4; i++)
            {
                Player.Tap(row.DraggableIcon.Object);
            }
        }

        // The points of the full choice, kept as the measure for the step back, for the drag and
        // for the result.
        var whole = screen.CulcRecyclePoint();
        Player.Tap(slots[0].Object);
        // Tapping a filled slot takes its decoration out again, so the points must fall.
        Assert.True(screen.CulcRecyclePoint() < whole);
        Player.Drag(Driver.PointOf(rows[0].DraggableIcon.Object), Driver.PointOf(slots[4].Object));
        // Dragging the first row's icon to the fifth slot has to restore the full sum.
        Assert.Equal(whole, screen.CulcRecyclePoint());
        Look("recycle");
        Player.Tap("catalogToggle");
        Look("recycle-catalog");
        Player.Tap("detailToggle");
        Player.Tap("sortButton");
        Await<DecoSortWindow>();
        Look("recycle-sort");
        Player.Press(Key.Escape);
        Await<GaraponRecycleViewController>();
        Player.Tap(Localization.Get("GaraponRecycle.Decide"));
        Await<GaraponRecycleConfirmWindow>();
        Look("recycle-confirm");
        Player.Tap(Localization.Get("GaraponRecycleConfirmWindow.Send"));
        Player.WaitUntil(() => garapon.IsBusy, "The trip");
        // The four decorations leave the store as soon as the trip begins, long before the points
        // arrive.
        Assert.Equal(stored - 4, Game.User.StoredFacilities.AmountOfAllFacility());
        Look("truck-1", 1.4);
        Look("truck-2", 3.5);
        Look("truck-3", 3);
        Player.WaitUntil(() => !garapon.IsBusy, "Maron's return", 30);
        Look("truck-4");
        Touch(garapon);
        Await<GaraponRecycleResultWindow>();
        // The window opens before the server has confirmed the points, so their receipt is awaited
        // before counting.
        Player.WaitUntil(static () => Game.User.Garapon.Recycle.Received, "The points");
        // The result's number plus one multiplies the points: with a choice worth 10, a result of
        // 0 adds 10 to the 19 and a result of 1 adds 20.
        Assert.Equal(19 + (whole * ((int)Game.User.Garapon.Recycle.Result + 1)), Game.User.Garapon.CurrentPoint);
        Look("recycle-result", 4);
        Player.Tap("okButton");

        var points = Game.User.Garapon.CurrentPoint;
        Draw(garapon);
        // The price of 20 is taken when the drum starts, not when the prize is fetched.
        Assert.Equal(points - 20, Game.User.Garapon.CurrentPoint);
        Look("drum-1", 1.8);
        Look("drum-2", 1.3);
        // The drum stops being busy once the ball is out, and from then on a tap fetches the
        // prize.
        Player.WaitUntil(() => !garapon.IsBusy, "The ball");
        Look("drum-3");
        TakePrize(garapon);
        AssertServerAgrees();
    }

    [Fact]
    public void APrizeWaitsThroughRearrangingAndANewLoad()
    {
        // Exactly the price of one draw, which is why 0 must be left at the end.
        Enter(static user => user["garapon"]!["currentPoint"] = 20);
        var garapon = Approach<Garapon>();
        Draw(garapon);
        FarmRoot.Instance.StartLayoutBehabiours();
        Host.RunFor(1);
        FarmRoot.Instance.EndLayoutBehabiours();
        // Rearranging breaks off the turning drum; afterwards the prize must lie there at once,
        // without the rest of the show.
        Assert.False(garapon.IsBusy);
        Assert.NotNull(garapon.Object.GetComponentInChildren<FacilityProduct>());

        Reload();
        // The reload built a new scene, so the drum is looked up again and its prize must have
        // come back from the saved record.
        garapon = Approach<Garapon>();
        Player.WaitUntil(() => garapon.Object.GetComponentInChildren<FacilityProduct>()?.EnabledTap == true, "The prize");
        TakePrize(garapon);
        Assert.Equal(0, Game.User.Garapon.CurrentPoint);
        AssertServerAgrees();
    }

    [Fact]
    public void PointsBeyondTheLimitAreLostAfterAWarning()
    {
        // One below the limit of 600, so a single dear decoration is enough to bring up the
        // warning.
        Enter(static user => user["garapon"]!["currentPoint"] = 599);
        Touch(Approach<Garapon>());
        Await<GaraponWindow>();
        Player.Tap("recycleButton");
        Player.Tap(Await<GaraponRecycleViewController>().Object.GetComponentInChildren<GaraponRecycleCatalogItem>()!.DraggableIcon.Object);
        Player.Tap(Localization.Get("GaraponRecycle.Decide"));
        // Both confirm windows have a button of this name, so it is sought inside the window just
        // awaited.
        Player.Tap(Util.FindInChildren(Await<GaraponRecycleConfirmWindow>().Object, "recycleButton")!);
        Look("recycle-limit");
        Player.Tap(Util.FindInChildren(Await<GaraponRecycleLimitConfirmWindow>().Object, "recycleButton")!);
        // Received turning false shows that the new load is on record and not yet paid out.
        // Reloading sooner could lose the state this test wants to resume.
        Player.WaitUntil(static () => !Game.User.Garapon.Recycle.Received, "The load");
        Reload();
        Touch(Approach<Garapon>());
        Player.WaitUntil(static () => Game.User.Garapon.Recycle.Received, "The points");
        // 599 and the new points would pass the limit; what is over 600 is dropped, and the server
        // must say the same.
        Assert.Equal(600, Game.User.Garapon.CurrentPoint);
        AssertServerAgrees();
    }

    [Fact]
    public void InAnotherTownTheSistersOnlyIntroduceThemselves()
    {
        Enter();
        var friend = 0;
        // The friend of the highest rank is chosen. The answer comes through a callback, so the id
        // stays 0 until it is there.
        FriendModel.GameUsers(1, [], "rank", true, "").Done(friends => friend = friends.Entries.MaxBy(static entry => entry.User.MstRank.Level)!.User.Id);
        Player.WaitUntil(() => friend > 0, "A friend");
        IngameController.Instance!.VisitFriend(Game.User.Avatars.FamilyHead!, friend);
        Player.WaitUntil(static () => !SceneContext.IsHome && IngameController.Instance?.Loaded == true && IngameController.IsNormalState, "The other town", 60);
        var garapon = Approach<Garapon>();
        garapon.OnTap(isHome: false);
        // In another town a tap on the drum opens no window, while a tap on the sister beside it
        // does.
        Assert.False(UIManager.Instance.RootNavigationController.TopUI is WindowUI);
        garapon.Object.GetComponentInChildren<NpcAvatarControl>()!.OnTap(isHome: false);
        Await<AvatarWindow>();
        Look("hostess");
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The rolls lie at the borders: for a first prize the drum changes from 499 to 500 and from
    /// 5499 to 5500. The ball follows the rarity alone, so a first prize shows ResultSRare even
    /// after a plain turn, and a third stays ResultNormal at 9999.
    /// </summary>
    [Theory]
    [InlineData(GaraponRarity.First, 499, "Normal", "GachaNormal", "ResultSRare")]
    [InlineData(GaraponRarity.First, 500, "Rare", "GachaRare", "ResultSRare")]
    [InlineData(GaraponRarity.First, 5499, "SRare", "GachaExpectSRare", "ResultSRare")]
    [InlineData(GaraponRarity.First, 5500, "SRare", "GachaSRare", "ResultSRare")]
    [InlineData(GaraponRarity.Second, 9999, "SRare", "GachaExpectSRare", "ResultRare")]
    [InlineData(GaraponRarity.Third, 9999, "Normal", "GachaNormal", "ResultNormal")]
    public void TheTurningMayLieButTheBallDoesNot(GaraponRarity rarity, int roll, string drum, string caron, string ball) =>
        Assert.Equal(new(drum, ball, "Gacha", caron), GaraponDecorator.SelectGachaAnimationNames(rarity, roll));

    /// <summary>
    /// Needs at least 20 points and an idle drum. It returns while the drum is still turning, so
    /// callers can look on, break in or reload.
    /// </summary>
    private void Draw(Garapon garapon)
    {
        Touch(garapon);
        Await<GaraponWindow>();
        Player.Tap("gachaButton");
        Player.WaitFor("firstIcon");
        Host.RunFor(0.4);
        Look("garapon-prizes", 1);
        Player.Tap(Localization.Get("GaraponGachaView.Play"));
        Confirm<GaraponGachaConfirmWindow>();
        Player.WaitUntil(() => garapon.IsBusy, "The drum");
    }

    /// <summary>
    /// Needs a prize ready to be tapped.
    /// </summary>
    private void TakePrize(Garapon garapon)
    {
        Touch(garapon);
        Await<GaraponGachaResultWindow>();
        Look("garapon-result");
        Player.Tap("okButton");
        // The receipt is checked after the button has gone, when the window has finished with the
        // prize.
        Player.WaitForEnd("okButton");
        Assert.True(Game.User.Garapon.Gacha.Received);
    }
}
