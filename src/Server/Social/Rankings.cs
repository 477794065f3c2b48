using Data;

namespace Marrowby.Server;

/// <summary>Who is ahead: by level, by rank, by popularity; among all or among friends.</summary>
internal static class Rankings
{
    private const int PerPage = 10;

    /// <summary>Places are counted anew on the hour.</summary>
    private static readonly TimeSpan BetweenCounts = TimeSpan.FromHours(1);

    public static void Map(Routes routes)
    {
        routes.Get("/api/rankings", call =>
        {
            call.Home.Books.RankingSeenAt = call.Now;
            return Order(call).Skip((Math.Max(1, call.Form.Int("page")) - 1) * PerPage).Take(PerPage).Select(row => Describe(call, row));
        });
        routes.Get("/api/rankings/own", call => Describe(call, Order(call).Single(row => row.Who.Id == call.Home.Id)));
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
    }

    private static GameTime CountedAt(Call call) => call.Now.AddSeconds(-(call.Now.DateTimeOffset.ToUnixTimeSeconds() % (long)BetweenCounts.TotalSeconds));

    private static List<(int Index, int Number, Acquaintance Who)> Order(Call call)
    {
        Func<Acquaintance, int> value = call.Form.Required("category") switch
        {
            "level" => who => who.Level,
            "rankpoint" => who => who.RankPoint,
            "popularity" => who => who.Popularity,
            var other => throw new Refusal($"there is no ranking by {other}"),
        };
        var people = call.Form.Required("genre") == "friend"
            ? call.Home.Ties.Where(Friends.IsFriend).Select(tie => tie.UserId).Distinct().Select(id => Acquaintance.Of(call, id))
            : call.World.Neighbours.All(CountedAt(call)).Select(Acquaintance.Of)
                .Concat(call.World.Players().Where(home => home != call.Home && !home.InTutorial).Select(home => Acquaintance.Of(call, home.Id)));
        var sorted = people.Append(Acquaintance.Of(call, call.Home.Id)).OrderByDescending(value).ThenBy(who => who.Id).ToList();

        // Equals share a place.
        var rows = new List<(int Index, int Number, Acquaintance Who)>(sorted.Count);
        foreach (var who in sorted)
        {
            rows.Add((rows.Count + 1, rows.Count > 0 && value(rows[^1].Who) == value(who) ? rows[^1].Number : rows.Count + 1, who));
        }

        return rows;
    }

    private static object Describe(Call call, (int Index, int Number, Acquaintance Who) row)
    {
        var rises = Neighbourhood.IsNeighbour(row.Who.Id) && call.World.Neighbours.At(row.Who.Id, call.Now.AddDays(-1)).Level < row.Who.Level;
        return new
        {
            userId = row.Who.Id,
            nickname = row.Who.Nickname,
            level = row.Who.Level,
            mstRankId = row.Who.MstRankId,
            popularity = row.Who.Popularity,
            situation = rises ? RankingModelEnums.Situations.Upper : RankingModelEnums.Situations.Same,
            number = row.Number,
            index = row.Index,
            headAvatar = row.Who.Head(),
        };
    }
}
