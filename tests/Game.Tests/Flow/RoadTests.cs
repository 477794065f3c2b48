/*
 * Drives the game from the title into the town and puts something in its way: an absence, a
 * failing or silent server, a lost save, lost answers, a town held elsewhere, or terms not yet
 * agreed to. Faults go in through Town.Faults and Line.Lose, and the base class supplies the host,
 * the player and the helpers that open the game. Order matters: where Town.Faults is used, the
 * fault is set, its message awaited and the fault cleared before the way on is tested. WaitForTown
 * is the usual proof that play can go on.
 */
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>The road from the start of the program into the town, and back to it after whatever happens on the way.</summary>
public sealed class RoadTests : FlowTest
{
    [Fact]
    public void TheTownIsAsItWasWhenThePlayerComesBackDaysLater()
    {
        Enter();
        // ConvertAll builds a list of its own, so children born later do not slip into the family
        // that is compared at the end.
        var (crystal, facilities, family) = (Game.User.Crystal, Game.User.Facilities.Count, Game.User.Avatars.ConvertAll(static one => one.id));
        Host.RunFor(40);
        GoAway(TimeSpan.FromMinutes(1));
        Host.RunFor(5);
        Assert.Equal("Ingame", Scenes.Current.Name);
        // Taken only after the short absence, which must leave the player in the town. The wait
        // below is therefore met by a change of controller after the three days, not by an earlier
        // one.
        var before = SceneController.Current;

        GoAway(TimeSpan.FromDays(3));
        Player.WaitUntil(() => SceneController.Current != before, "A fresh load after days");
        WaitForTown();

        Assert.Equal((crystal, facilities), (Game.User.Crystal, Game.User.Facilities.Count));
        // A child may have been born meanwhile, but no member of the family is lost.
        Assert.Subset(Game.User.Avatars.Select(static one => one.id).ToHashSet(), family.ToHashSet());
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Status 503 sends the player to the title, where the game must be started again. Status 500
    /// shows the ordinary confirm window and the way into the town goes on from there.
    /// </summary>
    [Theory]
    [InlineData(503, "Title")]
    [InlineData(500, "Ingame")]
    public void AServerInTroubleIsToldAndLeadsBackIntoTheGame(int status, string back)
    {
        Open();
        Player.WaitFor("startButton");
        Player.WaitUntil(() => SceneController.Current.Loaded, "The title");
        Player.Tap("startButton");
        // Waits for the name of the scene and not for WaitForTown, so that the fault strikes while
        // the town is still on its way.
        Player.WaitUntil(() => Scenes.Current.Name == "Ingame", "The way into the town");
        Town.Faults = new Faults(Status: status);
        Player.WaitUntil(() => ErrorHandler.Showing, "Word of the trouble", 60);
        // The server must be well again before the tap, or the requests that follow it would run
        // into the same fault.
        Town.Faults = Faults.None;

        Player.Tap(back == "Title" ? "okButtonLabel" : Localization.Get("Common.ConfirmWindow.Default.OK"));
        Player.WaitUntil(() => !ErrorHandler.Showing, "The end of the window");
        if (back == "Title")
        {
            Player.WaitUntil(() => Scenes.Current.Name == "Title" && SceneController.Current.Loaded, "The title");
            Player.Tap("startButton");
        }

        WaitForTown();
    }

    [Fact]
    public void ALostTownIsToldOfBeforeAnotherOneBegins()
    {
        // What the server leaves beside its save.
        var folder = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(ServerContent)!, "server")).FullName;
        // Only this file is laid down, with no save beside it, and that is how the town counts as
        // lost. It must be there before the game opens.
        TwinFile.Write(Path.Combine(folder, "secret.txt"), new string('5', 128));
        Open();
        Player.WaitUntil(static () => Scenes.Current.Name == "Title" && SceneController.Current.Loaded, "The title");
        Town.Rehearse();
        Player.Tap("startButton");
        Player.WaitFor(Localization.Get("Server.SaveGone"), 60);
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.OK"));
        Player.WaitUntil(static () => Scenes.Current.Name == "Title" && SceneController.Current.Loaded, "The title again");
        // The same tap that brought the message now leads into the town, so the loss is told once
        // and does not bar the way.
        Player.Tap("startButton");
        WaitForTown();
    }

    [Fact]
    public void AServerThatFallsSilentIsAskedAgainWhileThePlayerSeesIt()
    {
        Enter();
        Town.Faults = new Faults(Drop: 1);
        var answer = Api.GameApi.Ping();
        Player.WaitFor(Localization.Get("RetryWindow.Timeout"), 60);
        Host.RunFor(10);
        // Still pending means that the silence has neither failed the request nor answered it,
        // although its window is up.
        Assert.True(answer.IsPending);

        // Whatever closes the window, such as a cut-in, the request waits and says so.
        UIManager.Instance.CloseAllUI();
        // The end of the old window has to be seen first. Otherwise the next wait could be met by
        // the window that is just closing, and would not show that it came back.
        Player.WaitForEnd(Localization.Get("RetryWindow.Timeout"));
        Player.WaitFor(Localization.Get("RetryWindow.Timeout"), 200);

        Town.Faults = Faults.None;
        // No second Ping is sent here. The first answer itself must resolve, so the game has
        // repeated the request.
        Player.WaitUntil(() => answer.IsResolved, "The answer", 60);
        Player.WaitForEnd(Localization.Get("RetryWindow.Timeout"));
        WaitForTown();
    }

    /// <summary>Half the time from question to answer counts as the way back; tries that got none are no part of it.</summary>
    [Fact]
    public void ABrokenLineSetsNoClockWrong()
    {
        // The losses are arranged before Enter, because the clock is set on the way in. If three
        // lost tries took 30 seconds and were counted, half of that would put the clock some 15
        // seconds off, far outside the half second allowed below.
        for (var i = 0; i < 3; i++)
        {
            Line.Lose("game/environment");
        }

        Enter();
        Assert.InRange((GameTime.Now - new GameTime(Host.Time.GetUtcNow())).TotalSeconds, -0.5, 0.5);
    }

    /// <summary>The window that tells of the broken line is bright, though a lock waits for the answer, and closes nothing.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABrokenLineLeavesTheShopOpen(bool locksFirst)
    {
        Enter();
        Player.Tap("shopButton");
        Player.WaitUntil(static () => IngameController.Shop is { IsOpen: true, IsAnimating: false }, "The shop");
        Town.Faults = new Faults(Drop: 1);
        var answer = Api.GameApi.Ping();
        // The lock comes either before the window or after it, and the window must be bright in
        // both orders.
        if (locksFirst)
        {
            answer.WithLock(UIManager.LockType.Normal);
        }

        Player.WaitFor(Localization.Get("RetryWindow.Timeout"), 60);
        if (!locksFirst)
        {
            answer.WithLock(UIManager.LockType.Normal);
        }

        Host.RunFor(1);
        Look(locksFirst ? "broken-line" : "broken-line-lock");
        Assert.Equal(1, Leftovers.LightOn(UIManager.Instance.RootNavigationController.TopUI!.MainPanel!.Depth));

        Town.Faults = Faults.None;
        Player.WaitForEnd(Localization.Get("RetryWindow.Timeout"), 60);
        Host.RunFor(1);
        Assert.True(IngameController.Shop!.IsOpen);
        // The shop has outlived the window, and Escape must reach it again: the town is free only
        // once the shop has closed.
        Player.Press(Key.Escape);
        WaitForTown();
    }

    [Fact]
    public void ATownThatAnotherGameHasOpenIsLeftAlone()
    {
        // Held until the method ends, so the town is still taken while the message is awaited.
        using var other = HoldTown();
        Open();
        // The text has several lines, and its first is enough to know it by.
        Player.WaitFor(Localization.Get("Title.NoServer.InUse").Split('\n')[0], 60);
    }

    [Fact]
    public void ANewPlayerAgreesToTheTermsOnce()
    {
        // Must be set before Open, which starts the game with this household.
        FirstHousehold = FirstHousehold.New;
        Open();
        Player.Tap("startButton");
        Player.WaitUntil(() => Scenes.Current.Name == "Policy", "The terms", 60);
        Player.Tap("okButton");
        Player.WaitUntil(static () => Game.User.AgreedToTerms, "The way on", 60);

        Assert.True(Game.User.AgreedToTerms);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The skip lies between the two calls, so the game meets the whole span as time spent paused.
    /// It may not have reacted when this returns: callers let it run or wait for a result.
    /// </summary>
    private void GoAway(TimeSpan time)
    {
        EngineLoop.SetPaused(true);
        Host.Skip(time);
        EngineLoop.SetPaused(false);
    }
}
