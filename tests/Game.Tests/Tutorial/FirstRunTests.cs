/*
 * Plays the opening through the interface alone: the title, four pages of words, the name and
 * figure, then the town. The flow counts as finished once the butler is in sight, and only then
 * are the tutorial state, nickname and complaints checked.
 */
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>A new player from the title to freedom, with his own hands.</summary>
public class FirstRunTests : FlowTest
{
    public FirstRunTests() => FirstHousehold = FirstHousehold.New;

    [Fact]
    public void LeadsIntoTheTown()
    {
        Open();
        Player.Tap("startButton");
        Player.Tap("あそびはじめる");
        for (var page = 0; page < 4; page++)
        {
            Player.WaitFor("words" + (page + 1));
            Pass(1.5);
            Player.Tap("nextObj");
        }

        Player.Tap("input");
        Player.Type("Miller");
        Player.Tap("これに する");
        Player.Tap("femaleButton");
        Player.Tap("この人に する");
        Player.Tap("よろしくね");
        Player.Tap("町へ 行く");
        Player.WaitUntil(() => UIManager.Exist && Player.Sees("butlerJumboObject"), "The butler", 60);
        Assert.Equal(TutorialStates.Seed1, Game.User.TutorialState);
        Assert.Equal("Miller", Game.User.Nickname);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Waits by the host's clock and hands on a limit one second longer: Pass(1.5) comes with a
    /// limit of 2.5.
    /// </summary>
    private void Pass(double seconds)
    {
        var end = Host.Time.GetUtcNow().AddSeconds(seconds);
        Player.WaitUntil(() => Host.Time.GetUtcNow() >= end, "Time", seconds + 1);
    }
}
