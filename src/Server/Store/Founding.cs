using System.Globalization;

namespace Marrowby.Server;

/// <summary>
/// When the first player came. Events are counted from the calendar day, which is kept as such: in another time zone, or in the
/// other half of the year, the moment may fall on the day before or after.
/// </summary>
internal sealed record Founding(GameTime Began, DateTime FirstDay)
{
    private const string DayForm = "yyyy-MM-dd", BeganKey = "began", FirstDayKey = "first-day", ReplacedKey = "began-before";

    /// <summary>A beginning that lies so far ahead may be the true one, seen by a clock that has lost its date.</summary>
    private static readonly TimeSpan LostDate = TimeSpan.FromDays(30);

    /// <summary>
    /// Reads both from the save file, or notes them at the first start. A beginning that has yet to come was noted by a clock that
    /// was ahead, and gives way to the present.
    /// </summary>
    public static Founding Find(Database database, Clock clock)
    {
        database.Transact(() => Reconsider(database, clock));
        GameTime began = database.Keep(BeganKey, clock.Text, text => GameTime.Parse(text) <= clock.Now);
        var today = clock.DayOf(clock.Now);
        var day = database.Keep(FirstDayKey, clock.DayOf(began).ToString(DayForm, CultureInfo.InvariantCulture), text => Parse(text) <= today);
        return new Founding(began, Parse(day));
    }

    /// <summary>
    /// A clock that has lost its date lets the true beginning give way, too. So that one is kept, and counts again as soon as it lies in the
    /// past, unless the town has gone on by the earlier clock until another day.
    /// </summary>
    private static void Reconsider(Database database, Clock clock)
    {
        if (database.Find(BeganKey) is not { } began)
        {
            return;
        }

        var replaced = database.Find(ReplacedKey)?.Split(' ');
        if (replaced is [var before, var day] && GameTime.Parse(before) <= clock.Now)
        {
            Put(BeganKey, before);
            Put(FirstDayKey, day);
            Put(ReplacedKey, "");
        }
        else if (replaced is not [_, _] && GameTime.Parse(began) - clock.Now > LostDate)
        {
            Put(ReplacedKey, $"{began} {database.Find(FirstDayKey)}");
        }
        else if (replaced is [_, _] && clock.DayOf(began) < clock.DayOf(clock.Now))
        {
            Put(ReplacedKey, "");
        }

        void Put(string name, string value) => database.Write(Table.Setting.Put, name, value);
    }

    private static DateTime Parse(string text) => DateTime.ParseExact(text, DayForm, CultureInfo.InvariantCulture);
}
