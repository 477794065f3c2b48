namespace Marrowby;

/// <summary>
/// Times as texts in the player's language, and questions about the game clock. Times left are in seconds. A text of
/// several pieces has nothing between them: blanks come from the text table.
/// </summary>
public static class GameTimeHelper
{
    private const int minute = 60;
    private const int hour = 3600;
    private const int day = 86400;

    /// <summary>Gives the text of a key in the player's language, or the key itself.</summary>
    public static Func<string, string> FindText { get; set; } = static key => key;

    /// <summary>"1 h 2 min", "2 min 5 s" or "5 s". More than a day is told as such, or in hours if <paramref name="isOver"/>.</summary>
    public static string GetTimeText(int seconds, bool isOver = false, bool isShowZero = false)
    {
        if (seconds > day && !isOver)
        {
            return Text("GameTime.OverOneDay");
        }

        if (seconds < 1)
        {
            return Text("GameTime.Sec", isShowZero ? 0 : 1);
        }

        var text = seconds >= hour ? Text("GameTime.Hour", seconds / hour) : "";
        var rest = seconds % hour;
        if (rest >= minute)
        {
            text += Text("GameTime.Min", rest / minute);
        }

        return seconds < hour ? text + Text("GameTime.Sec", rest % minute) : text;
    }

    /// <summary>The two largest units: days and hours, hours and minutes, or minutes and seconds.</summary>
    public static string GetDateText(int seconds)
    {
        if (seconds >= day)
        {
            return Text("GameTime.Day", seconds / day) + Unit("GameTime.Hour", seconds % day, hour);
        }

        if (seconds >= hour)
        {
            return Text("GameTime.Hour", seconds / hour) + Unit("GameTime.Min", seconds % hour, minute);
        }

        return seconds < 1
            ? Text("GameTime.Sec", 1)
            : Unit("GameTime.Min", seconds, minute) + Text("GameTime.Sec", seconds % minute);
    }

    /// <summary>Hours and minutes, never seconds.</summary>
    public static string GetHourMiniteText(int seconds, bool isShowZero = false)
    {
        if (seconds < 1 && isShowZero)
        {
            return Text("GameTime.Min", 0);
        }

        return seconds < minute
            ? Text("GameTime.WithinMin", 1)
            : Unit("GameTime.Hour", seconds, hour) + Unit("GameTime.Min", seconds % hour, minute);
    }

    /// <summary>"Within 3 hours", "within 10 minutes".</summary>
    public static string GetAboutTimeText(int seconds) => seconds switch
    {
        > day => Text("GameTime.OverOneDay"),
        >= 12 * hour => Text("GameTime.WithinHour", 24),
        >= 6 * hour => Text("GameTime.WithinHour", 12),
        >= 3 * hour => Text("GameTime.WithinHour", 6),
        >= hour => Text("GameTime.WithinHour", 3),
        > 30 * minute => Text("GameTime.WithinHour", 1),
        >= 10 * minute => Text("GameTime.WithinMin", 30),
        >= 5 * minute => Text("GameTime.WithinMin", 10),
        _ => Text("GameTime.WithinMin", 5),
    };

    /// <summary>"1:02:05" or "01:05", the same in every language.</summary>
    public static string GetHHMMSSTimeText(int seconds, bool isOver = false)
    {
        var minutes = $"{seconds % hour / minute:00}:{seconds % minute:00}";
        return seconds >= hour ? $"{seconds / hour}:{minutes}" : minutes;
    }

    /// <summary>"7/5".</summary>
    public static string GetMMDDTimeText(GameTime time) => $"{time.Month}/{time.Day}";

    public static string GetYYYYMMDDTimeText(GameTime time) =>
        Text("GameTime.Year", time.Year) + Text("GameTime.Month", time.Month) + Text("GameTime.DayOfMonth", time.Day);

    /// <summary>Minutes and seconds; whole hours are dropped.</summary>
    public static string GetSimpleMMSSTimeText(TimeSpan span) =>
        Text("GameTime.SimepelMMSS", span.Minutes.ToString("00"), span.Seconds.ToString("00"));

    /// <summary>Midnight of the current day at the server, plus so many days.</summary>
    public static GameTime BeginningOfDay(int sinceDay = 0) =>
        new GameTime(new DateTimeOffset(GameTime.Now.Date, GameTime.BaseTime.Offset)).AddDays(sinceDay);

    /// <summary>From <paramref name="rhs"/> to <paramref name="lhs"/>; the fractions of both are cut off first.</summary>
    public static int SubtractSeconds(GameTime lhs, GameTime rhs) =>
        (int)(WholeSeconds(lhs) - WholeSeconds(rhs));

    /// <summary>
    /// Whether the device's clock has moved by more than the permitted seconds since the game was loaded, told by a
    /// server time that has just arrived.
    /// </summary>
    public static bool CheckCheat(DateTimeOffset time, double permittedSecounds)
    {
        var gap = time - DeviceClock.UtcNow;
        return Math.Abs((GameTime.BaseTimeGap - gap).TotalSeconds) > permittedSecounds;
    }

    private static long WholeSeconds(GameTime time) => (long)time.ToUnixTimeSeconds();

    private static string Unit(string key, int seconds, int length) => seconds >= length ? Text(key, seconds / length) : "";

    private static string Text(string key, params object[] args) => string.Format(FindText(key), args);
}
