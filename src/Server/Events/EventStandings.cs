namespace Marrowby.Server;

/// <summary>
/// The ranking of one round of an event: the players among the computer-run households, whose points are a function of time, as
/// all about them is.
/// </summary>
internal sealed class EventStandings
{
    private const int PerPage = 10;

    /// <summary>The share of the best one's points that is left to the household in the middle of the field.</summary>
    private const double MiddleShare = 0.04;

    private readonly Call call;
    private readonly List<Row> rows = [];

    /// <summary>Orders those who take part: the highest score first, or the lowest, as with times.</summary>
    public EventStandings(Call call, IEnumerable<(int UserId, int Score)> scores, bool lowestFirst = false)
    {
        this.call = call;
        foreach (var (userId, score) in scores.OrderBy(entry => lowestFirst ? entry.Score : -entry.Score).ThenBy(entry => entry.UserId))
        {
            // Equals share a place.
            rows.Add(new Row(userId, score, rows.Count > 0 && rows[^1].Score == score ? rows[^1].Place : rows.Count + 1));
        }
    }

    /// <summary>The player's place; 0 while the player takes no part.</summary>
    public int Place => rows.Find(row => row.UserId == call.Home.Id)?.Place ?? 0;

    /// <summary>All players with their points among the <see cref="Rivals"/>. Households without points aren't listed.</summary>
    /// <param name="pointsOf">What a player has in the round with that id; 0 without a part in it.</param>
    public static EventStandings Of(Call call, string ranking, EventRound round, int best, Func<Books, int, int> pointsOf) =>
        new(call, Rivals(call, ranking, round, best).Concat(call.World.Scores.Of(call, ranking, round.Id, pointsOf).Select(static player => (UserId: player.Key, Score: player.Value)))
            .Where(entry => entry.Score > 0));

    /// <summary>
    /// The neighbours' points by now. They are counted on the hour, and rise until the round ends, when the keenest has about
    /// <paramref name="best"/>. Each name of a ranking gives another order.
    /// </summary>
    public static IEnumerable<(int UserId, int Score)> Rivals(Call call, string ranking, EventRound round, int best)
    {
        var hours = Math.Ceiling((round.EndAt - round.StartAt).TotalHours);
        var way = Math.Clamp(Math.Ceiling((call.Now - round.StartAt).TotalHours) / hours, 0, 1);
        var seed = ranking.Aggregate((long)round.Id, static (sum, letter) => unchecked((sum * 31) + letter));
        for (var id = Neighbourhood.FirstId; id < Neighbourhood.FirstId + Neighbourhood.Count; id++)
        {
            var chance = new Chance(unchecked((seed * 4099) + id));
            var atTheEnd = best * Math.Pow(MiddleShare, Math.Pow(chance.Next(0, 10_000) / 5_000.0, 0.8));

            // Some start briskly, others catch up.
            yield return (id, (int)(atTheEnd * Math.Pow(way, 0.8 + (chance.Next(1, 50) / 100.0))));
        }
    }

    /// <summary>A household as lists of events show it.</summary>
    public static object Profile(Call call, int userId)
    {
        var who = Acquaintance.Of(call, userId);
        return new
        {
            id = who.Id,
            nickname = who.Nickname,
            mstRankId = who.MstRankId,
            lastAccessedAt = who.LastAccessedAt,
            level = who.Level,
            isGameFriend = call.Home.Ties.Any(tie => tie.UserId == userId && Friends.IsFriend(tie)),
            isRealFriend = false,
            headAvatar = who.Head(),
        };
    }

    /// <summary>The page that the request asks for: by "page", or the one that holds "user_id", or else the first.</summary>
    public Page<T> Asked<T>(Func<Row, T> describe)
    {
        var max = Math.Max(1, (rows.Count + PerPage - 1) / PerPage);
        var holding = call.Form.OptionalInt("user_id") is { } userId ? (Math.Max(0, rows.FindIndex(row => row.UserId == userId)) / PerPage) + 1 : 1;
        var current = Math.Clamp(call.Form.OptionalInt("page") ?? holding, 1, max);
        return new Page<T>(current, max, [.. rows.Skip((current - 1) * PerPage).Take(PerPage).Select(describe)]);
    }

    public sealed record Row(int UserId, int Score, int Place);

    /// <summary>Most rankings are answered as it stands.</summary>
    public sealed record Page<T>(int Current, int Max, T[] Rankings)
    {
        /// <summary>For those that are answered like other long lists.</summary>
        public Data.Pager<T> AsPager() => new() { totalPages = Max, currentPage = Current, perPage = PerPage, entries = Rankings };
    }
}
