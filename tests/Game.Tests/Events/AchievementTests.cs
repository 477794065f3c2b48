/*
 * Checks that a finished grade pays its reward and moves the player's tracker on to the next. The
 * tracker is planted in the town before Enter, the reward is collected in the window behind the
 * rank badge, and crystals, rank points and grade are compared with what they were before the tap.
 */
using System.Text.Json.Nodes;
using Model;

namespace Marrowby.Tests;

/// <summary>Deeds that are counted for ever, and the rewards that the player collects for them.</summary>
public sealed class AchievementTests : FlowTest
{
    /// <summary>The list begins with it.</summary>
    private const int RarestDeed = 36;

    [Fact]
    public void AGradeIsCollectedAndTheNextOneBegins()
    {
        ChangeTown(static town => town["user"]!["achievementTrackers"] = new JsonArray(new JsonObject { ["mstAchievementId"] = RarestDeed, ["grade"] = 2, ["amount"] = 10 }));
        Enter();
        Assert.True(Game.User.achievementTrackers.ExistsAchieved);
        Assert.False(IngameController.Achieve(MstAchievement.Categories.NeighborTreeChopDown, 1));
        var tracker = Game.User.achievementTrackers.FindOrCreate(MstAchievement.FindByID(RarestDeed));
        var (crystals, rank) = (Game.User.Crystal, Game.User.RankPoint);
        Player.Tap("rankBadge");
        var overall = Player.WaitFor("achievementLabel").GetComponent<Label>()!;
        // With grade 2 still to be collected, one grade counts as done. Collecting it makes the
        // tracker 3 and the label 2/.
        Assert.StartsWith("1/", overall.Text);
        var button = Player.WaitFor("collectButton").GetComponent<Button>()!;
        Assert.False(button.Object.Parent!.FindDeep("notYetLabel")!.IsActiveSelf);
        Player.Tap("collectButton");
        Player.WaitUntil(() => button.Enabled, "The server's word");
        Assert.StartsWith("2/", overall.Text);
        Assert.Equal((3, crystals + 2), (tracker.grade, Game.User.Crystal));
        Assert.True(Game.User.RankPoint >= rank + 6);
        // An amount of 10 doesn't reach the goal of grade 3, so nothing more is waiting.
        Assert.False(Game.User.achievementTrackers.ExistsAchieved);
        Assert.False(Player.Sees("collectButton"));
        Assert.Empty(Complaints);
    }
}
