/*
 * Checks the HUD over the town: its counters, gauges, locks, menu and badges, and how its corners
 * fade. The constructor sets up the screens, writes a known standing into the player's data and
 * calls Load; each test then calls Open to build the HUD. Tests change Game.User directly and
 * afterwards call the matching update method, because the labels don't follow the data by
 * themselves. Named and TextOf look things up by name below the first IngameUIRoot in the scene,
 * so they work only after Open. Time passes only through Host, so whatever fades or counts up
 * needs RunFor before it is checked.
 */
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>The HUD over the town, with a player's data.</summary>
public sealed class HudTests : StateTest
{
    private readonly Driver player;

    public HudTests()
    {
        // The base class is StateTest, not UiTest, so the screens have to be set up here, before
        // the Driver and before any window is made.
        UiTest.Open(Host, "");
        player = new Driver(Host);
        Tables.universities = [];
        Tables.ranks[0].rangeMin = 0;
        Player["status"]!["expPoint"] = 19;
        Player["status"]!["level"] = 2;
        Player["status"]!["rankPoint"] = 49;
        Player["tutorialState"] = 99;
        // Mission 11 wants two clearings, 12 and 13 want one each. TheMenuCountsWhatWaits relies
        // on these counts. The edits to Player and Operation must stand before Load.
        Operation["panelMission"] = JObject.Parse("""
            {"limitRank":5,"panelMissionBoards":[{"id":1,"panelMissionDetails":[{"id":11,"maxCount":2},{"id":12,"maxCount":1},{"id":13,"maxCount":1}]}]}
            """);
        Load();
    }

    [Fact]
    public void ThePlayersStandingIsShown()
    {
        var hud = Open();
        Assert.Equal(("100", "20"), (TextOf("moneyLabel"), TextOf("diamondLabel")));
        // Level 2 begins at 10 points and ends at 30, so 19 points show as 9 of 20. The slider
        // below stands at 9 / 20 = 0.45.
        Assert.Equal(("2", "9", "20"), (TextOf("levelLabel"), TextOf("expPointLabel"), TextOf("nextExpPointLabel")));
        Assert.Equal(("49", "100"), (TextOf("rankPointLabel"), TextOf("nextRankPointLabel")));
        Assert.Equal(0.45f, Named("expPointSlider").GetComponent<Bar>()!.Value, 0.01f);
        Assert.False(Named("levelLock").IsActive || Named("rankLock").IsActive || Named("homeButton").IsActive);

        // Counters move when they are told.
        Game.User.Money += 5;
        // A step alone leaves the label at 100 although the user has 105. The label moves only
        // after UpdateMoneyLabel, and the half second gives it time to get there.
        Host.Step();
        Assert.Equal("100", TextOf("moneyLabel"));
        hud.IngamePanel.Normal.Status.UpdateMoneyLabel();
        Host.RunFor(0.5);
        Assert.Equal("105", TextOf("moneyLabel"));
    }

    [Fact]
    public void ATapOnANumberBringsItsMeaning()
    {
        // The meanings appear as popup messages, so their notifier must be in the scene before the
        // first tap.
        ShippedContent.Templates.Create("PopupMessageNotifier", UIManager.Instance.Camera.Object).SetActive(true);
        Open();
        player.Tap("townNameLabel");
        // The 11 is what is missing from 19 points to the 30 at which level 2 ends.
        player.WaitFor("つぎの レベルまで けいけんち あと 11");
        player.Tap("avatarLabel");
        player.WaitFor("はたらける 家族 0人のうち 0人が しごと中です");

        var support = Named("expSupportContent").GetComponent<SupportContent>()!;
        support.Show(new() { pointRatio = 1.5f, description = "Beginners learn quickly" });
        // The description goes away by itself within six seconds, and a tap on the ratio brings it
        // back. The wait must outlast the first showing, or the tap would prove nothing.
        Host.RunFor(6);
        var words = Named("expSupportContent").FindDeep("descriptionBackground")!.GetComponent<Widget>()!;
        Assert.Equal(0, words.Alpha);
        player.Tap("ratioLabel");
        Host.RunFor(1);
        Assert.Equal(1, words.Alpha);
    }

    [Fact]
    public void ANewRankCountsItsPointsAnew()
    {
        // The first rank spans 100 points and the next one 200. A total of 150 therefore shows as
        // 50 of 200, and the three seconds let the gauge run over the change of rank.
        var rank = Open().IngamePanel.Normal.Rank;
        Game.User.RankPoint = 150;
        rank.UpdateRankPoint(true);
        Host.RunFor(3);
        Assert.Equal(("50", "200"), (TextOf("rankPointLabel"), TextOf("nextRankPointLabel")));
    }

    [Fact]
    public void AFullGaugeTellsWhetherAHigherRankBringsFurtherLevels()
    {
        var rank = Open().IngamePanel.Normal.Rank;
        // 30 points fill the gauge of level 2 (20 of 20) while the rank still stands at 49 points.
        // The lock then says that a higher rank is needed.
        Game.User.ExpPoint = 30;
        rank.UpdateExpPointLabel(false);
        Assert.True(Named("levelLock").IsActive);
        Assert.Equal(Localization.Get("IngamePanel.LevelLock"), TextOf("levelLockLabel"));

        // With 100 rank points the next rank is reached, and 60 points of experience fill the
        // gauge again. The lock now carries the other text, and the bar stays at 1 instead of
        // starting anew.
        Game.User.RankPoint = 100;
        Game.User.ExpPoint = 60;
        rank.UpdateExpPointLabel(false);
        Assert.True(Named("levelLock").IsActive);
        Assert.Equal(Localization.Get("IngamePanel.MaxRank"), TextOf("levelLockLabel"));
        Assert.Equal(1, rank.ExpTransform.GetComponent<Bar>()!.Value);
    }

    [Fact]
    public void TheMenuUnfoldsAndLeadsToTheWindowsThatThereAre()
    {
        Open();
        Assert.False(Named("menuGrid").IsActive);
        player.Tap("メニュー");
        // The screen may be locked while the menu unfolds. The wait lets that end, so that the
        // next tap is taken.
        Host.RunFor(0.6);
        Assert.False(UIManager.Instance.IsLocked);
        // Signs are compared by their place in the grid: the settings must lie more than 60 units
        // left of the friends once all is unfolded.
        Assert.True(Named("6-setting").LocalPosition.X < Named("1-friends").LocalPosition.X - 60, "The signs lie on each other.");
        Assert.True(Named("3-layout").IsActive);

        player.Tap("6-setting");
        player.WaitUntil(static () => UIManager.Instance.RootNavigationController.TopUI is SettingWindow, "The settings");
        Host.RunFor(0.5);
        // Closing takes time too. The menu icon can be tapped only when no window is left, hence
        // the wait for a UICount of 0.
        UIManager.Instance.CloseAllUI();
        player.WaitUntil(static () => UIManager.Instance.UICount == 0, "The end of the settings");
        Host.RunFor(0.5);
        player.Tap("openedMenuIcon");
        Host.RunFor(0.6);
        Assert.False(Named("menuGrid").IsActive || UIManager.Instance.IsLocked);
    }

    [Fact]
    public void LostCharmFallsFromWhereItWasLost()
    {
        Open();
        var row = Named("menuButtonRequestCountBadge");
        var charm = UIManager.Instance.GenerateUI<DropCharm>();
        // The charm gets a world position, that of the badge, and after one step it must still
        // have the same X. A mix-up of local and world units would show here.
        charm.Initialize("-3", row.Position, 10, AwakeSeType.SeType.Normal);
        charm.Open();
        Host.Step();
        Assert.Equal(row.Position.X, charm.Object.Position.X, 0.01f);
    }

    [Fact]
    public void TheMenuCountsWhatWaits()
    {
        var menu = Open().IngamePanel.Normal.Menu;
        Assert.False(Named("menuButtonRequestCountBadge").IsActiveSelf || Named("friendButtonRequestCountBadge").IsActiveSelf);
        // Only mission 12 counts: 11 was cleared once out of two, and the reward of 13 has been
        // fetched. That gives a badge of 1, and with 3 friend requests the menu button shows 1 + 3
        // = 4.
        Game.User.panelMissions =
        [
            New(11, 1, false), New(12, 1, false), New(13, 1, true),
        ];
        menu.RefreshPanelMissionBadgeCount();
        menu.RefreshReceivedFriendRequestCount(3);
        Assert.Equal(("1", "4"), (TextOf("panelMissionBadgeCountLabel"), TextOf("menuButtonRequestCountLabel")));

        foreach (var mission in Game.User.panelMissions)
        {
            mission.RewardReceived = true;
        }

        // With all rewards fetched the missions add nothing, so the menu button falls back to the
        // 3 requests, and the mission button goes away after its own update.
        menu.RefreshPanelMissionBadgeCount();
        menu.UpdatePanelMissionButton();
        Assert.Equal("3", TextOf("menuButtonRequestCountLabel"));
        Assert.False(Named("panelMissionButton").IsActive);

        static PanelMissionModel New(int detail, int count, bool received) => new(new Data.PanelMission
        {
            oprPanelMissionBoardId = 1,
            oprPanelMissionDetailId = detail,
            clearedCount = count,
            rewardReceived = received,
        });
    }

    [Fact]
    public void CornersFadeOutAndIn()
    {
        var hud = Open().IngamePanel.Normal;
        // The pattern names the corner that stays: topRight keeps its alpha of 1 while bottomLeft
        // and the money fade to 0. What Hide and Show return resolves when the fade is over.
        var hidden = hud.Hide(PanelNormal.ControllablePattern.TopRight);
        Host.RunFor(0.5);
        Assert.True(hidden.IsResolved);
        Assert.Equal((0, 1), (Named("bottomLeft").GetComponent<Widget>()!.Alpha, Named("topRight").GetComponent<Widget>()!.Alpha));
        Assert.Equal(0, Named("moneyWidget").GetComponent<Widget>()!.Alpha);
        var shown = hud.Show();
        Host.RunFor(0.5);
        Assert.True(shown.IsResolved);
        Assert.Equal((1, 1), (Named("bottomLeft").GetComponent<Widget>()!.Alpha, Named("moneyWidget").GetComponent<Widget>()!.Alpha));
    }

    /// <summary>
    /// A name that isn't there gives null despite the exclamation mark, and the test then ends in a
    /// NullReferenceException where the result is used.
    /// </summary>
    private static SceneObject Named(string name) => Scenes.FindFirst<IngameUIRoot>()!.Object.FindDeep(name)!;

    private static string TextOf(string label) => Named(label).GetComponent<Label>()!.Text;

    /// <summary>
    /// Opens the HUD without going through a tap or a controller. The step at the end lets the new
    /// objects settle before anything is read or tapped.
    /// </summary>
    private IngameUIRoot Open()
    {
        var root = UIManager.Instance.GenerateUI<IngameUIRoot>();
        root.Open(false);
        root.Initialize();
        Host.Step();
        return root;
    }
}
