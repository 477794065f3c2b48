/*
 * Plays the beginners' mission board in a running town. Each test enters the town, then either
 * reports deeds through IngameController.PanelMission, as finished orders would, or works the
 * board by taps, and waits for what the player sees. Counting goes on behind the calls, so results
 * are awaited through Progress or after some run time. Edits by ChangeTown come before Enter,
 * because they shape the town that is opened. The tests end by checking that Complaints is empty.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>Beginners' missions, from the deed to the present of a whole board.</summary>
public sealed class PanelMissionTests : FlowTest
{
    /// <summary>
    /// OrderMission is the one detail id missing from othersOfFirstBoard; together they cover ids 1
    /// to 8.
    /// </summary>
    private const int OrderMission = 1, FirstPattern = 1102;
    private static readonly int[] othersOfFirstBoard = [2, 3, 4, 5, 6, 7, 8];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLastDeedOfABoardBringsItsRewardAndTheWholeBoards(bool isImpatient)
    {
        // Missions 2 to 8 start with their count of 3 and their reward taken, so the reward of
        // OrderMission is what completes the board.
        ChangeTown(static town => town["user"]!["panelMissions"] = new JsonArray([.. othersOfFirstBoard.Select(static id => new JsonObject
        {
            ["oprPanelMissionId"] = 1, ["oprPanelMissionBoardId"] = 1, ["oprPanelMissionDetailId"] = id, ["clearedCount"] = 3, ["rewardReceived"] = true,
        })]));
        Enter();
        var menu = IngameController.IngamePanel!.Normal.Menu;
        // Both amounts are read before the first deed, because the later checks are relative: 200
        // coins more and one pattern more.
        var (money, patterns) = (Game.User.Money, Game.User.Items.FindByMstID(FirstPattern).amount);
        for (var deed = 1; deed <= 4; deed++)
        {
            // The fourth one isn't asked for any more.
            IngameController.PanelMission!.UpdatePanelMission(PanelMissionCategory.CompleteOrderBoard);
            // Deeds 1, 2, 3 and 4 must give counts of 1, 2, 3 and 3. While there is no record yet,
            // Progress is null and the comparison is false, so the wait goes on.
            Player.WaitUntil(() => Progress?.ClearedCount == Math.Min(deed, 3), "The count");
            Assert.Equal(deed >= 3, menu.Object.FindDeep("panelMissionBadge")!.IsActiveSelf);
        }

        Player.Tap("menuButton");
        Player.Tap("panelMissionButton");
        Player.Tap("clearedButton");
        Player.WaitUntil(() => Game.User.Money == money + 200, "The coins");
        Player.WaitFor("costumeNameLabel");
        Host.RunFor(1.5);
        // The button is looked up from the parent of "gifts" in the top window, so a closeButton
        // elsewhere isn't taken by mistake.
        var take = UIManager.Instance.RootNavigationController.TopUI!.Object.FindDeep("gifts")!.Parent!.FindDeep("closeButton")!;
        if (isImpatient)
        {
            Player.Press(Key.Escape);
        }
        else
        {
            // The same button is tapped twice on purpose: like the single Escape of the other
            // case, this must end in the town with everything handed over once.
            Player.Tap(take);
            Player.Tap(take);
        }

        Player.WaitUntil(() => UIManager.Instance.UICount == 0, "The town", 10);
        Assert.Equal(patterns + 1, Game.User.Items.FindByMstID(FirstPattern).amount);
        // Id 101 lies outside the first board's 1 to 8, so the next board has taken its place.
        Assert.Equal(101, Game.Opr.PanelMission.GetCurrentPanelMissionDetails()[0].Id);

        // Null means that no answer has come yet, which an empty list would not show.
        List<PanelMissionModel>? kept = null;
        PanelMissionModel.Index().Done(missions => kept = missions);
        Player.WaitUntil(() => kept is not null, "What the server has kept");
        Assert.All(kept!, static mission => Assert.True(mission.RewardReceived));
        Assert.Empty(Complaints);
    }

    /// <summary>A cart may come home while the player reads the missions.</summary>
    [Fact]
    public void AMissionThatIsFinishedBeforeThePlayersEyesOffersItsReward()
    {
        Enter();
        var money = Game.User.Money;
        Player.Tap("menuButton");
        Player.Tap("panelMissionButton");
        Player.WaitFor("normalButton");
        // The button must be missing first; otherwise its later tap wouldn't prove that the open
        // window follows the deeds.
        Assert.False(Player.Sees("clearedButton"));
        for (var deed = 1; deed <= 3; deed++)
        {
            IngameController.PanelMission!.UpdatePanelMission(PanelMissionCategory.CompleteOrderBoard);
        }

        Player.Tap("clearedButton");
        Player.WaitUntil(() => Game.User.Money == money + 200, "The coins");
        Player.Press(Key.Escape);
        Player.WaitUntil(static () => IngameController.IsNormalState, "The town");
        Host.RunFor(2);
        // The reward was taken from the window, so two seconds later the town must not still
        // announce it.
        Assert.False(Player.Sees(Localization.Get("PanelMission.CanReceiveReward.Text")));
        Assert.Empty(Complaints);
    }

    /// <summary>Two carts that have come back while the player was away, for instance, are emptied in one moment.</summary>
    [Fact]
    public void DeedsOfOneMomentAreCountedTogether()
    {
        Enter();
        // No time runs between the calls. The result must be 3: less would mean that calls
        // overwrote each other's count, 4 that the limit was passed. Assert.Single also demands
        // one record for the mission, not one for each call.
        for (var deed = 1; deed <= 4; deed++)
        {
            IngameController.PanelMission!.UpdatePanelMission(PanelMissionCategory.CompleteOrderBoard);
        }

        Host.RunFor(1);
        Assert.Equal(3, Assert.Single(Game.User.panelMissions!, static mission => mission.OprPanelMissionDetailId == OrderMission).ClearedCount);
        Assert.Empty(Complaints);
    }

    /// <summary>Whichever way leads there first.</summary>
    [Theory]
    [InlineData(PanelMissionCategory.PutProductInKiosk, SupplementalTutorialModel.Categories.ActivateKiosk, "KioskWindow")]
    [InlineData(PanelMissionCategory.VisitOtherFarm, SupplementalTutorialModel.Categories.OpenFriend, "FriendListWindow")]
    public void AMissionLeadsToAPlaceThatIsNewByItsExplanation(PanelMissionCategory deed, SupplementalTutorialModel.Categories lesson, string window)
    {
        // With an empty list no lesson counts as seen, so the explanation is due.
        ChangeTown(static town => town["user"]!["supplementalTutorials"] = new JsonArray());
        Enter();
        Player.Tap("menuButton");
        Player.Tap("panelMissionButton");
        Player.WaitFor("normalButton");
        // The detail is made by hand with just its category, so the test doesn't depend on which
        // missions the current board holds.
        Scenes.FindFirst<PanelMissionWindow>()!.TransitionMission(new OprPanelMissionDetail { category = deed }, null);
        Player.WaitUntil(static () => Scenes.FindFirst<SupplementTutorialWindow>() is { IsOpen: true, IsAnimating: false }, "The explanation");
        Assert.False(Player.Sees(window));
        Scenes.FindFirst<SupplementTutorialWindow>()!.Close();
        Player.WaitFor(window);
        Assert.True(TutorialManager.Instance.IsShowed(lesson));
        Assert.Empty(Complaints);
    }

    /// <summary>The end of a long press counts as a click, and mustn't bring the mannequin back.</summary>
    [Fact]
    public void TheMannequinOfABoardStaysAfterATapButNotAfterALongPress()
    {
        Enter();
        Player.Tap("menuButton");
        Player.Tap("panelMissionButton");
        // After the hold has ended and the panel has gone, another half second runs, so that a
        // late click would show itself by bringing the panel back.
        Player.Hold("costumeItemHandler", 0.6);
        Player.WaitForEnd(nameof(MannequinPanel));
        Host.RunFor(0.5);
        Assert.False(Player.Sees(nameof(MannequinPanel)));

        Player.Tap("costumeItemHandler");
        Player.WaitFor(nameof(MannequinPanel));
        Host.RunFor(0.5);
        Look("mission-mannequin");
        Assert.True(Player.Sees(nameof(MannequinPanel)));
        Player.Tap(Player.Find("costumeItemHandler")!);
        Player.WaitForEnd(nameof(MannequinPanel));
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Searches the user's list anew at each reading, so waits see the latest count. It is null
    /// without a list or without a record of this mission.
    /// </summary>
    private static PanelMissionModel? Progress => Game.User.panelMissions?.Find(static mission => mission.OprPanelMissionDetailId == OrderMission);
}
