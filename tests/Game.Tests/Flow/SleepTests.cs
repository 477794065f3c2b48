using Marrowby.Engine;

namespace Marrowby.Tests;

public sealed class SleepTests : FlowTest
{
    /// <summary>The player starts the game, closes the laptop at once, and comes back after weeks.</summary>
    [Fact]
    public void NobodyGrowsOldWhileTheComputerSleepsDuringTheLoad()
    {
        Open();
        Player.Tap("startButton");
        Host.RunFor(0.3);
        SleepFor(TimeSpan.FromDays(40));
        Player.WaitUntil(static () => UIManager.Exist && UIManager.Instance.RootNavigationController.TopUI is not null, "The first news", 60);
        Assert.Equal(GameTime.Now.Date, GameTime.BaseTime.Date);
        Assert.DoesNotContain(Game.User.Avatars, static avatar => avatar.Age > 60);
    }
}
