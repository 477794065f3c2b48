/*
 * Starts the game on chosen days of the feast and checks which gift the player gets. Two tests go
 * through the start button, where the gift comes with the login, and then compare the player's
 * state with the server's. The third opens the calendar window by hand and looks at its cells.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>The calendar of a feast, which brings a second gift each day.</summary>
public sealed class FeastCalendarTests : EventTest
{
    /// <summary>
    /// Day 1 of the feast on the calendar, so day 6 is 8 + 6 - 1 = 13.
    /// </summary>
    private const int FirstDay = 8;

    public FeastCalendarTests()
    {
        PausedEvents.Remove("specialLoginBonus");
        PausedEvents.Add("parade");
    }

    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    public void EachDayBringsASecondGiftOnce(int day)
    {
        CalendarDay = FirstDay + day - 1;
        Host.Skip(TimeSpan.FromHours(24 + 8) - Host.Time.GetLocalNow().TimeOfDay);
        Open();
        Player.Tap("startButton");
        WaitForTown();

        var feast = Game.Opr.SpecialLoginBonus;
        var taken = Assert.Single(Game.User.loginBonus.specialLoginBonusHistories);
        Assert.Equal(day, feast.rewards.Single(gift => gift.id == taken.oprLoginBonusRewardId).day);
        // Today's gift came with the login, so asking again is a conflict.
        Assert.IsType<ServerConflict>(Refusal(Api.LoginBonusApi.Receive(feast.id)));

        var told = JsonNode.Parse(Answer(ServerApi.Post("/api/user/modernize")).DataAsText!)!;
        Assert.True((bool)told["user"]!["loginBonus"]!["specialReceived"]!);
        AssertServerAgrees();
    }

    [Fact]
    public void ABagOfPatternsBringsOneThatIsMissing()
    {
        const int day = 3, missing = 1107;
        CalendarDay = FirstDay + day - 1;
        // The town holds five patterns and lacks 1107, so the bag has just that one left to give.
        ChangeTown(static town => town["items"] = new JsonArray([.. new[] { 1005, 1106, 1007, 1009, 1109 }.Select(static pattern => new JsonObject
        {
            ["mstItemId"] = pattern, ["amount"] = 1,
        })]));
        Host.Skip(TimeSpan.FromHours(24 + 8) - Host.Time.GetLocalNow().TimeOfDay);
        Open();
        Player.Tap("startButton");
        WaitForTown();
        Assert.Equal(1, Game.User.Items.AmountOfItem(missing));
        // Six gifts are listed for the day, which makes the single pattern above a choice and not
        // the only possibility.
        Assert.Equal(6, Game.Opr.SpecialLoginBonus.rewards.Count(static gift => gift.day == day));
        AssertServerAgrees();
    }

    [Fact]
    public void OnADayWithSeveralGiftsTheBagHidesWhichOneComes()
    {
        CalendarDay = FirstDay;
        Enter();
        UIManager.Instance.PresentUI<CalendarWindow>(static window => window.Initialize(isSpecial: false, isAftarLoad: false));
        Player.Tap("changeButton");
        Look("feast");
        var cells = Player.WaitFor("SpecialCalendarView").GetComponentsInChildren<CalendarItem>();
        Assert.Equal(7, cells.Count);
        // A negative RewardId stands for the bag, here in the second to fourth cells.
        Assert.Equal([false, true, true, true, false, false, false], cells.Select(static cell => cell.RewardId < 0));
    }
}
