using Data;

namespace Marrowby.Server;

/// <summary>Who is ahead: by level, by rank, by popularity; among all or among friends.</summary>
internal static class Rankings
{
    private const int PerPage = 20;

    public static void Map(Routes routes)
    {
        routes.Get("/api/rankings", call => Order(call).Skip((Math.Max(1, call.Form.Int("page")) - 1) * PerPage).Take(PerPage).Select(row => Describe(call, row)));
        routes.Get("/api/rankings/own", call => Describe(call, Order(call).Single(row => row.Who.Id == call.Home.Id)));
    }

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
            ? call.Home.Ties.Where(tie => tie.State == TieState.Settled && tie.Category != FriendCategory.Bookmark).Select(tie => tie.UserId).Distinct().Select(id => Acquaintance.Of(call, id))
            : call.World.Neighbours.All(call.Now).Select(Acquaintance.Of);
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
