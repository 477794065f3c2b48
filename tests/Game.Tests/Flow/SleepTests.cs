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

    /// <summary>The network has put the clock right while the town was loaded.</summary>
    [Fact]
    public void AClockThatGoesBackDuringTheLoadBringsAnotherOne()
    {
        Open();
        Player.Tap("startButton");
        Host.RunFor(0.3);
        ((SettableClock)Host.Time).SetBack(TimeSpan.FromHours(9));
        WaitForTown();
        Assert.True(GameTime.BaseTime <= GameTime.Now.DateTimeOffset);
        Assert.Empty(Complaints);
    }
}
