using System.Globalization;

namespace Marrowby.Server;

/// <summary>
/// When the first player came. Events are counted from the calendar day, which is kept as such: in another time zone, or in the
/// other half of the year, the moment may fall on the day before or after.
/// </summary>
/// <param name="FamilyNames">How many names the neighbours share.</param>
internal sealed record Founding(GameTime Began, DateTime FirstDay, int FamilyNames)
{
    private const string DayForm = "yyyy-MM-dd", BeganKey = "began", FirstDayKey = "first-day", ReplacedKey = "began-before", FamilyNamesKey = "family-names";

    /// <summary>In towns from before each neighbour had a name of its own. They stay, because the player knows them.</summary>
    private const string FirstFamilyNames = "80";

    /// <summary>A beginning that lies so far ahead may be the true one, seen by a clock that has lost its date.</summary>
    private static readonly TimeSpan LostDate = TimeSpan.FromDays(30);

    /// <summary>
    /// Reads both from the save file, or notes them at the first start. A beginning that has yet to come was noted by a clock that
    /// was ahead, and gives way to the present.
    /// </summary>
    public static Founding Find(Database database, Clock clock)
    {
        if (database.Find(BeganKey) is null)
        {
            database.Transact(() => Put(database, FamilyNamesKey, $"{Neighbourhood.Count}"));
        }

        database.Transact(() => Reconsider(database, clock));
        GameTime began = database.Keep(BeganKey, clock.Text, text => GameTime.Parse(text) <= clock.Now);
        var today = clock.DayOf(clock.Now);
        var day = database.Keep(FirstDayKey, DayText(clock, began), text => Parse(text) <= today);
        return new Founding(began, Parse(day)!.Value, int.Parse(database.Find(FamilyNamesKey) ?? FirstFamilyNames, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// A server that runs for weeks has to ask at midnight whether the town has gone on: at its next start a wrong beginning may lie in the
    /// past. One that lies far ahead can wait, because it may be the true one, seen by a clock that has lost its date.
    /// </summary>
    public static void PassMidnight(Database database, Clock clock)
    {
        if (Replaced(database) is [var before, _] && GameTime.Parse(before) - clock.Now < LostDate)
        {
            GoOn(database, clock);
        }
    }

    /// <summary>Forgets a beginning that gave way, and still lies ahead, when the town has gone on by the earlier clock until another day.</summary>
    private static void GoOn(Database database, Clock clock)
    {
        if (Replaced(database) is [var before, _] && GameTime.Parse(before) > clock.Now && clock.DayOf(GameTime.Parse(database.Find(BeganKey)!)) < clock.DayOf(clock.Now))
        {
            Put(database, ReplacedKey, "");
        }
    }

    /// <summary>
    /// A clock that has lost its date lets the true beginning give way, too. So that one is kept, and counts again as soon as it lies in the
    /// past, unless the town has gone on meanwhile.
    /// </summary>
    private static void Reconsider(Database database, Clock clock)
    {
        if (database.Find(BeganKey) is not { } began)
        {
            return;
        }

        var replaced = Replaced(database);
        if (replaced is [var before, var day] && GameTime.Parse(before) <= clock.Now)
        {
            Put(database, BeganKey, before);
            Put(database, FirstDayKey, day);
            Put(database, ReplacedKey, "");
        }
        else if (replaced is not [_, _] && GameTime.Parse(began) - clock.Now > LostDate)
        {
            // The first program noted no day.
            Put(database, ReplacedKey, $"{began} {database.Find(FirstDayKey) ?? DayText(clock, GameTime.Parse(began))}");
        }
        else
        {
            GoOn(database, clock);
        }
    }

    /// <summary>The beginning that gave way and its day, if there is one.</summary>
    private static string[]? Replaced(Database database) => database.Find(ReplacedKey)?.Split(' ');

    private static void Put(Database database, string name, string value) => database.Write(Table.Setting.Put, name, value);

    private static string DayText(Clock clock, GameTime moment) => clock.DayOf(moment).ToString(DayForm, CultureInfo.InvariantCulture);

    /// <summary>Null for what is no day. Some saves have an empty one.</summary>
    private static DateTime? Parse(string text) => DateTime.TryParseExact(text, DayForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day) ? day : null;
}
