/*
 * Answers with a page of a ranking or with the player's own row, both built anew by Order from the
 * category and genre in the form. Order places the same people twice with Place, by their present
 * values and by those Earlier finds, and WayFrom turns the two places into a direction. Settle
 * keeps the standings that Earlier reads, and tells the client whether a new count has come since
 * the player last looked.
 */
namespace Marrowby.Server;

/// <summary>Who is ahead: by level, by rank, by popularity; among all or among friends.</summary>
internal static class Rankings
{
    private const int PerPage = 10;

    /// <summary>Places are counted anew on the hour.</summary>
    private static readonly TimeSpan BetweenCounts = TimeSpan.FromHours(1);

    /// <summary>
    /// The least time between two stored standings of a household.
    /// </summary>
    private static readonly TimeSpan BetweenStandings = TimeSpan.FromDays(1);

    public static void Map(Routes routes)
    {
        routes.Get("/api/rankings", call =>
        {
            // Looking at any page of any ranking clears the "new ranking" mark that Settle sets,
            // until the next full hour.
            call.Home.Books.RankingSeenAt = call.Now;
            // A page below 1 is read as 1. Page 3 skips 20 rows, and a page past the end comes
            // back empty.
            return Order(call).Skip((Math.Max(1, call.Form.Int("page")) - 1) * PerPage).Take(PerPage).Select(Describe);
        });
        // Single needs the player exactly once, which is why Order leaves call.Home out of the
        // world's players and appends it afterwards.
        routes.Get("/api/rankings/own", call => Describe(Order(call).Single(row => row.Who.Id == call.Home.Id)));
    }

    /// <summary>What the player's record says of the rankings.</summary>
    public static void Settle(Call call)
    {
        var counted = CountedAt(call);
        call.Home.User.Settings = new UserSettings
        {
            FriendRankingsTotalCount = 1 + call.Home.Ties.Where(Friends.IsFriend).Select(tie => tie.UserId).Distinct().Count(),
            ForecastRankingFinishTime = counted + BetweenCounts,
            ExistNewRanking = !call.Home.InTutorial && (call.Home.Books.RankingSeenAt is not { } seen || seen < counted),
        };
        var standings = call.Home.Books.Standings;
        if (standings.Count == 0 || standings[^1].At + BetweenStandings <= call.Now)
        {
            var own = Acquaintance.Of(call, call.Home.Id);
            standings.Add(new Standing(call.Now, own.Level, own.RankPoint, own.Popularity));
            // Keeps the newest two. The first is then at least a day older than the second, so
            // comparing with it still shows movement right after a new standing was added.
            standings.RemoveRange(0, Math.Max(0, standings.Count - 2));
        }
    }

    /// <summary>
    /// Cuts the time back to the full hour: 10:25:30 UTC loses 1530 seconds and becomes 10:00:00.
    /// </summary>
    private static GameTime CountedAt(Call call) => call.Now.AddSeconds(-(call.Now.DateTimeOffset.ToUnixTimeSeconds() % (long)BetweenCounts.TotalSeconds));

    private static List<(int Index, int Number, Acquaintance Who, RankingModelEnums.Situations Way)> Order(Call call)
    {
        Func<Acquaintance, int> value = call.Form.Required("category") switch
        {
            "level" => who => who.Level,
            "rankpoint" => who => who.RankPoint,
            "popularity" => who => who.Popularity,
            var other => throw new Refusal($"there is no ranking by {other}"),
        };
        // Any genre but "friend" ranks everybody. Neighbours are taken as of the full hour,
        // players as they are now, without those still in the tutorial.
        var people = call.Form.Required("genre") == "friend"
            ? call.Home.Ties.Where(Friends.IsFriend).Select(tie => tie.UserId).Distinct().Select(id => Acquaintance.Of(call, id))
            : call.World.Neighbours.All(CountedAt(call)).Select(Acquaintance.Of)
                .Concat(call.World.Players().Where(home => home != call.Home && !home.InTutorial).Select(home => Acquaintance.Of(call, home.Id)));
        var all = people.Append(Acquaintance.Of(call, call.Home.Id)).ToList();
        var since = call.Home.Books.Standings.FirstOrDefault()?.At ?? call.Now;
        // The earlier places are worked out over the same people, so the lookup by id below finds
        // each of them.
        var before = Place(all.Select(who => Earlier(call, who, since)), value).ToDictionary(static row => row.Who.Id, static row => row.Number);
        return [.. Place(all, value).Select((row, i) => (i + 1, row.Number, row.Who, WayFrom(before[row.Who.Id], row.Number)))];
    }

    /// <summary>Equals share a place.</summary>
    private static List<(int Number, Acquaintance Who)> Place(IEnumerable<Acquaintance> people, Func<Acquaintance, int> value)
    {
        var rows = new List<(int Number, Acquaintance Who)>();
        foreach (var who in people.OrderByDescending(value).ThenBy(static who => who.Id))
        {
            // A shared place uses up the places after it: the values 50, 40, 40, 30 get 1, 2, 2,
            // 4. Sorting by id among equals keeps the order steady from page to page.
            rows.Add((rows.Count > 0 && value(rows[^1].Who) == value(who) ? rows[^1].Number : rows.Count + 1, who));
        }

        return rows;
    }

    /// <summary>
    /// A neighbour is worked out for the moment given, a player is read from the oldest standing he
    /// has kept, whatever its time. Without one his present values serve for both counts.
    /// </summary>
    private static Acquaintance Earlier(Call call, Acquaintance who, GameTime since) =>
        Neighbourhood.IsNeighbour(who.Id) ? Acquaintance.Of(call.World.Neighbours.At(who.Id, since))
        : call.World.Find(who.Id)?.Books.Standings.FirstOrDefault() is { } then ? who with { Level = then.Level, RankPoint = then.RankPoint, Popularity = then.Popularity }
        : who;

    /// <summary>
    /// A smaller number is a better place, so going from 5 to 3 is Upper.
    /// </summary>
    private static RankingModelEnums.Situations WayFrom(int before, int now) =>
        now < before ? RankingModelEnums.Situations.Upper
        : now > before ? RankingModelEnums.Situations.Lower
        : RankingModelEnums.Situations.Same;

    private static object Describe((int Index, int Number, Acquaintance Who, RankingModelEnums.Situations Way) row) => new
    {
        userId = row.Who.Id,
        nickname = row.Who.Nickname,
        level = row.Who.Level,
        mstRankId = row.Who.MstRankId,
        popularity = row.Who.Popularity,
        situation = row.Way,
        number = row.Number,
        index = row.Index,
        headAvatar = row.Who.Head(),
    };
}
