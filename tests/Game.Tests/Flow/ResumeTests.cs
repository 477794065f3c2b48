namespace Marrowby.Tests;

public sealed class ResumeTests : FlowTest
{
    private static ButlerMessagePopup? Popup => UIManager.Instance.RootNavigationController.TopUI as ButlerMessagePopup;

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

    /// <summary>A computer that slept with the game open reports the pause only after it has woken up.</summary>
    [Fact]
    public void ANightsSleepBringsTheNewDay()
    {
        PausedEvents.Remove("loginBonus");
        Enter();
        var town = IngameController.Instance;
        Host.Skip(TimeSpan.FromHours(13));
        EngineLoop.SetPaused(true);
        EngineLoop.SetPaused(false);
        Player.WaitUntil(() => !town.IsAlive(), "The end of the old town");
        Player.WaitUntil(static () => UIManager.Exist && UIManager.Instance.RootNavigationController.TopUI is CalendarWindow or CalendarCutinWindow, "Today's gift", 60);
    }

    /// <summary>The network has put the clock right some minutes after the start. Until the load all work would take nine hours longer.</summary>
    [Fact]
    public void AClockThatGoesBackBringsTheTownAnew()
    {
        Enter();
        Host.RunFor(10);
        var (town, age) = (IngameController.Instance, Game.User.Avatars.FamilyHead!.Age);
        EngineLoop.SetPaused(true);
        ((SettableClock)Host.Time).SetBack(TimeSpan.FromHours(9));
        EngineLoop.SetPaused(false);
        Player.WaitUntil(() => !town.IsAlive(), "The end of the old town");
        WaitForTown();
        Assert.Equal(age, Game.User.Avatars.FamilyHead!.Age);
        Assert.Empty(Refusals);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ATownThatStaysOpenGoesOnWithTheNewDay()
    {
        Enter();
        var town = IngameController.Instance;
        Host.Skip(TimeSpan.FromHours(13));
        Host.RunFor(30);
        Assert.True(town.IsAlive());
        Player.WaitUntil(static () => Popup is { IsAnimating: false }, "The butler's word", 60);
        Popup!.Close(true);
        Player.WaitUntil(() => !town.IsAlive(), "The end of the old town");
        WaitForTown();
        Host.RunFor(90);
        Assert.Null(Popup);
        Assert.Empty(Complaints);
    }

    /// <summary>A year of life takes half a day. The player may close the screen, or go on in it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFamilyWaitsForThePlayerWhoLeftAScreenOpenForAWeek(bool goesOn)
    {
        PausedEvents.Add("parade");
        Enter();
        var town = IngameController.Instance;
        var ages = Game.User.Avatars.ToDictionary(static avatar => avatar.id!.Value, static avatar => avatar.Age);
        Player.Tap("menuButton");
        Player.Tap("panelMissionButton");
        Player.WaitFor("normalButton");
        Host.Skip(TimeSpan.FromDays(7));
        Host.RunFor(2);
        if (goesOn)
        {
            Player.Tap("normalButton");
        }
        else
        {
            UIManager.Instance.CloseAllUI();
        }

        Player.WaitUntil(() => !town.IsAlive(), "The end of the old town");
        WaitForTown();
        var head = Game.User.Avatars.FamilyHead!;
        Assert.InRange(head.Age - ages[head.id!.Value], 6, 7);
        Assert.Empty(Complaints);
    }

    /// <summary>The old town must not begin with it, because its scenes end with the load.</summary>
    [Fact]
    public void ALinkThatWakesTheGameAfterALongAbsenceWaitsForTheNewTown()
    {
        Enter();
        var town = IngameController.Instance;
        StayAway(Game.Config.SceneReloadTriggerSpan + 1);
        URLSchemeHandler.OnOpenURL(new Uri("marrowbyfolk://marriage/ABC123"));
        Player.WaitUntil(() => !town.IsAlive(), "The end of the old town");
        Assert.Equal("ABC123", SequenceURLPropose.avatarCode);
        SequenceURLPropose.SetAvatarCode(null);
    }

    /// <summary>Pauses the game for some seconds. Births and retirements wait until the server has confirmed the town.</summary>
    private void StayAway(int seconds)
    {
        EngineLoop.SetPaused(true);
        Host.Skip(TimeSpan.FromSeconds(seconds));
        EngineLoop.SetPaused(false);
        Assert.False(AvatarEventChecker.Instance.IsActive || RemainingTimeExecuter.IsRunning);
    }
}
