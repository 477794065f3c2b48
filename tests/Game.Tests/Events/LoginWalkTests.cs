/*
 * Starts the game on day 23 with the login event running and follows the maid to her gift.
 * WaitThroughCalendar clears the other greetings until the wanted part of the walk is shown. One
 * test takes two steps on two days, the other closes the window early, and both compare the money
 * and the server's figures.
 */
namespace Marrowby.Tests;

/// <summary>The maid's walk of the login event.</summary>
public sealed class LoginWalkTests : EventTest
{
    [Fact]
    public void EachDayIsOneStepAndDaysBeyondTheEndAreBlocked()
    {
        CalendarDay = 23;
        PausedEvents.Remove("loginBonus");
        Host.Skip(TimeSpan.FromHours(24 + 8) - Host.Time.GetLocalNow().TimeOfDay);
        Open();
        Player.Tap("startButton");
        WaitThroughCalendar("receiveButton");
        Look("result");
        // Read before the button is tapped, so the difference is the first reward alone.
        var money = Game.User.Money;
        Player.Tap("receiveButton");
        Player.WaitFor("stamp");
        Look("first-day");
        Assert.Equal(money + EvtLoginBonus.Current.EvtLoginBonusRewards[0].Amount, Game.User.Money);
        // Begun on day 23, the walk has room for three steps, and the last four cells are blocked.
        Assert.Equal([false, false, false, true, true, true, true], Scenes.FindFirst<SpecialLoginBonusView>()!.Object.GetComponentsInChildren<LoginBonusItem>()
            .Select(static cell => cell.Object.FindDeep("block")!.IsActive));
        Player.Tap("okButton");
        WaitForTown();
        // The day's step is already taken, so another is a conflict.
        Assert.IsType<ServerConflict>(Refusal(Api.LoginBonusApi.Walk(EvtLoginBonus.Current.id)));

        Host.Skip(TimeSpan.FromDays(1));
        IngameController.Instance!.RestartAndReload();
        WaitThroughCalendar("maidMessageBalloon");
        Look("second-day", 0.3);
        Player.Tap("receiveButton");
        Player.Tap("okButton");
        WaitForTown();
        // Two logins on two days make two steps, also by the server's count.
        Assert.Equal(2, Answer(Api.LoginBonusApi.Index()).Single(static way => way.IsSpecial).currentDay);
        AssertServerAgrees();
    }

    [Fact]
    public void TheGiftIsThePlayersAlsoWhenTheWindowGoesBeforeTheMaidArrives()
    {
        CalendarDay = 23;
        PausedEvents.Remove("loginBonus");
        Host.Skip(TimeSpan.FromHours(24 + 8) - Host.Time.GetLocalNow().TimeOfDay);
        Open();
        Player.Tap("startButton");
        WaitThroughCalendar("SpecialLoginBonusView");
        // One second lets the walk begin, but the window is closed before the maid arrives.
        Host.RunFor(1);
        var money = Game.User.Money;
        Scenes.FindFirst<LoginBonusWindow>()!.Close();
        WaitForTown();
        Assert.Equal(money + EvtLoginBonus.Current.EvtLoginBonusRewards[0].Amount, Game.User.Money);
        AssertServerAgrees();
    }

    private void WaitThroughCalendar(string what) => Player.WaitUntil(
        () =>
        {
            // Taken on each check, as the daily gift can cover the walk.
            TakeGift();
            return Player.Sees(what);
        },
        what,
        60);
}
