using System.Globalization;

namespace Marrowby.Server;

/// <summary>
/// When the first player came. Events are counted from the calendar day, which is kept as such: in another time zone, or in the
/// other half of the year, the moment may fall on the day before or after.
/// </summary>
internal sealed record Founding(GameTime Began, DateTime FirstDay)
{
    private const string DayForm = "yyyy-MM-dd";

    /// <summary>
    /// Reads both from the save file, or notes them at the first start. A beginning that has yet to come was noted by a clock that
    /// was ahead, and gives way to the present.
    /// </summary>
    public static Founding Find(Database database, Clock clock)
    {
        GameTime began = database.Keep("began", clock.Text, text => GameTime.Parse(text) <= clock.Now);
        var today = clock.DayOf(clock.Now);
        var day = database.Keep("first-day", clock.DayOf(began).ToString(DayForm, CultureInfo.InvariantCulture), text => Parse(text) <= today);
        return new Founding(began, Parse(day));
    }

    private static DateTime Parse(string text) => DateTime.ParseExact(text, DayForm, CultureInfo.InvariantCulture);
}
