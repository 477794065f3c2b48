namespace Marrowby.Tests;

public sealed class ResumeTests : FlowTest
{
    [Fact]
    public void AfterAShortAbsenceTheTownGoesOnAndAfterALongOneItIsLoadedAnew()
    {
        Enter();
        var town = IngameController.Instance;
        StayAway(10);
        Player.WaitUntil(static () => AvatarEventChecker.Instance.IsActive && RemainingTimeExecuter.IsRunning, "The town's clocks");
        Assert.Same(town, IngameController.Instance);

        StayAway(Game.Config.SceneReloadTriggerSpan + 1);
        Player.WaitUntil(() => !town.IsAlive(), "The end of the old town");
        WaitForTown();
        Assert.True(AvatarEventChecker.Instance.IsActive && RemainingTimeExecuter.IsRunning);
        Assert.Empty(Complaints);
    }

    /// <summary>Nobody is born or retires before the server has said that the town can be trusted.</summary>
    private void StayAway(int seconds)
    {
        EngineLoop.SetPaused(true);
        Host.Skip(TimeSpan.FromSeconds(seconds));
        EngineLoop.SetPaused(false);
        Assert.False(AvatarEventChecker.Instance.IsActive || RemainingTimeExecuter.IsRunning);
    }
}
