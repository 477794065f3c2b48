/*
 * Remaining times are turned into words, clock readings are compared, and streams count down on
 * the host's simulated time. The constructor replaces the static FindText with short patterns so
 * that expected values stay readable, and Dispose puts a plain function back before the base class
 * closes the host. Tests that depend on frames step or skip the host themselves.
 */
using R3;

namespace Marrowby.Tests;

public class TimeTests : CoreTest
{
    public TimeTests()
    {
        // The prefix is cut from the key before matching. Keys not listed share the pattern with a
        // colon, which serves the clock readings.
        GameTimeHelper.FindText = key => key["GameTime.".Length..] switch
        {
            "OverOneDay" => ">1d",
            "Day" => "{0}d",
            "Hour" => "{0}h",
            "Min" => "{0}m",
            "Sec" => "{0}s",
            "WithinHour" => "<{0}h",
            "WithinMin" => "<{0}m",
            _ => "{0}:{1}",
        };
    }

    public override void Dispose()
    {
        GameTimeHelper.FindText = key => key;
        base.Dispose();
    }

    [Fact]
    public void TimesLeftAreToldInTheirLargestUnits()
    {
        // The rows sit at the borders: 1800 is still within half an hour and 1801 is not; 86400 is
        // 24 hours in one form and a day in another; 90061 is one day, one hour, one minute and
        // one second.
        foreach (var (seconds, time, date, hours, about) in new[]
        {
            (0, "1s", "1s", "<1m", "<5m"),
            (59, "59s", "59s", "<1m", "<5m"),
            (125, "2m5s", "2m5s", "2m", "<5m"),
            (1800, "30m0s", "30m0s", "30m", "<30m"),
            (1801, "30m1s", "30m1s", "30m", "<1h"),
            (3600, "1h", "1h", "1h", "<3h"),
            (3725, "1h2m", "1h2m", "1h2m", "<3h"),
            (43200, "12h", "12h", "12h", "<24h"),
            (86400, "24h", "1d", "24h", "<24h"),
            (90061, ">1d", "1d1h", "25h1m", ">1d"),
        })
        {
            Assert.Equal((time, date, hours, about), (GameTimeHelper.GetTimeText(seconds), GameTimeHelper.GetDateText(seconds), GameTimeHelper.GetHourMiniteText(seconds), GameTimeHelper.GetAboutTimeText(seconds)));
        }

        // The flags lift what the defaults hide: a plain 0 is otherwise told as 1s or <1m, and
        // 90000 seconds as more than a day.
        Assert.Equal(("0s", "0m", "25h"), (GameTimeHelper.GetTimeText(0, false, true), GameTimeHelper.GetHourMiniteText(0, true), GameTimeHelper.GetTimeText(90000, true)));
        Assert.Equal(("59:59", "10:00:00"), (GameTimeHelper.GetHHMMSSTimeText(3599), GameTimeHelper.GetHHMMSSTimeText(36000)));
        // This form leaves the hours out: 3:05:07 is told as 05:07.
        Assert.Equal("05:07", GameTimeHelper.GetSimpleMMSSTimeText(new TimeSpan(3, 5, 7)));
    }

    [Fact]
    public void AMovedDeviceClockIsTold()
    {
        Assert.Equal("07/15/2019 00:00:00 +09:00", GameTimeHelper.BeginningOfDay().ToString());
        // A difference of exactly the allowed 15 seconds passes; half a second more, in the other
        // direction, is told as a moved clock.
        Assert.False(GameTimeHelper.CheckCheat(Start.AddSeconds(15), 15));
        Assert.True(GameTimeHelper.CheckCheat(Start.AddSeconds(-15.5), 15));
        // The difference of 1.8 seconds is cut to 1.
        Assert.Equal(1, GameTimeHelper.SubtractSeconds(Start.AddSeconds(10.9), Start.AddSeconds(9.1)));
    }

    [Fact]
    public void StreamsCountDownAndNoticeALongSleep()
    {
        var seconds = new List<int>();
        var rang = false;
        PennyrootObservable.EverySecondUntil(GameTime.Now.AddSeconds(2.55)).Subscribe(seconds.Add, _ => seconds.Add(0));
        PennyrootObservable.CreateGameTimer(GameTime.Now.AddHours(8)).Subscribe(_ => rang = true);
        Host.RunFor(4);
        // Seconds are rounded up, so 2.55 begins at 3. The final 0 is added by the handler for the
        // end of the stream.
        Assert.Equal([3, 2, 1, 0], seconds);
        Assert.False(rang);
        Host.Skip(TimeSpan.FromHours(8));
        // The skipped hours need one more frame before the timer notices them.
        Host.Step();
        Assert.True(rang);
    }
}
