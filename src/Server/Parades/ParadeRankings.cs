/*
 * Ranks a round by total points and by average time, and gives the rewards. Both tables are built
 * afresh for each request from Everybody, which joins computed neighbours with the stored
 * summaries of households. Settle runs from Parades.Book before an old book is replaced, and pays
 * the places of the round which that book holds. Receive handles the rewards that the player
 * claims for points or finished nobles.
 */
using Data;

namespace Marrowby.Server;

/// <summary>The two rankings of a round, and the rewards for points, nobles and places.</summary>
internal static class ParadeRankings
{
    /// <summary>What the keenest neighbour has at the end.</summary>
    private const int BestPoints = 60_000;

    /// <summary>
    /// Turns a rival's score into whole parades: 60000 points make 24, and 2499 make none.
    /// </summary>
    private const int PointsPerParade = 2_500;

    public static void Map(Routes routes)
    {
        routes.Get("/api/parade/ranking", call => Page(call, ByPoints(call, Parades.Book(call))));
        routes.Get("/api/parade/ranking/average_time", call => Page(call, ByTime(call, Parades.Book(call))));
        routes.Get("/api/parade/ranking/current", call => new ParadeCurrentRanking
        {
            currentTotalPointRanking = ByPoints(call, Parades.Book(call)).Place,
            currentAverageTimeRanking = ByTime(call, Parades.Book(call)).Place,
        });
        routes.Patch("/api/parade/rewards/receive", Receive);
    }

    /// <summary>Sends what the places have won, once the round is over.</summary>
    public static void Settle(Call call)
    {
        if (call.Home.Books.Parades is not { Closed: false } book || call.Now <= call.World.Events.Round(ParadeEvent.Name, book.Round).EndAt)
        {
            return;
        }

        // Set before paying, so that later calls return above. ReceiveRewards reads it too, and
        // then leaves out the points counted here.
        book.Closed = true;
        // Comes before the standings, so that visits not yet collected count for the places. The
        // wages are zero here because ReceiveRewards pays them.
        Nobles.Pay(call, book, Participations.UnreceivedPoints(call, book), rankPoint: 0, exp: 0, money: 0);
        var rewards = ParadeEvent.Of(call).Rewards;
        call.SendRankingPrizes(rewards, "TotalPointRanking", ByPoints(call, book).Place, "Server.Parade.PointRanking");
        call.SendRankingPrizes(rewards, "AverageTimeRanking", ByTime(call, book).Place, "Server.Parade.TimeRanking");
    }

    /// <summary>What the neighbours have reached, in the round that began last unless another is named.</summary>
    public static Dictionary<int, ParadeSummary> Rivals(Call call, int? roundId = null)
    {
        var round = roundId is { } id ? call.World.Events.Round(ParadeEvent.Name, id) : Parades.Round(call);
        return EventStandings.Rivals(call, ParadeEvent.Name, round, BestPoints).ToDictionary(rival => rival.UserId, rival =>
        {
            // A score of 10000 gives 4 parades, and with a time of 7200 a total of 28800. Without
            // a full parade both times are 0.
            var (count, time) = (rival.Score / PointsPerParade, 3600 + new Chance(rival.UserId).Next(round.Id + 100, 12 * 3600));
            return new ParadeSummary { userId = rival.UserId, totalPoint = rival.Score, totalCount = count, averageTime = count == 0 ? 0 : time, totalTime = count * time };
        });
    }

    public static ParadeSummary SummaryOf(Call call, int userId) =>
        Neighbourhood.IsNeighbour(userId) ? Rivals(call)[userId] : call.World.Household(userId).Books.Parades?.Summary ?? new ParadeSummary { userId = userId };

    /// <summary>
    /// A household whose book is of another round yields null, which OfType drops, so that old
    /// summaries aren't ranked.
    /// </summary>
    private static IEnumerable<ParadeSummary> Everybody(Call call, ParadeBook book) =>
        Rivals(call, book.Round).Values.Concat(call.World.Scores.Of(call, ParadeEvent.Name, book.Round, static (books, round) => books.Parades is { } other && other.Round == round ? other.Summary : null)
            .Values.OfType<ParadeSummary>());

    private static EventStandings ByPoints(Call call, ParadeBook book) =>
        new(call, Everybody(call, book).Where(one => one.totalPoint > 0).Select(one => (one.userId, one.totalPoint)));

    /// <summary>
    /// Households below the minimum count are left out, so that a single short parade can't take
    /// the first place unless the minimum allows it.
    /// </summary>
    private static EventStandings ByTime(Call call, ParadeBook book) =>
        new(call, Everybody(call, book).Where(one => one.totalCount >= ParadeEvent.Of(call).minimumAverageRankingCount).Select(one => (one.userId, one.averageTime)),
            lowestFirst: true);

    private static object Page(Call call, EventStandings standings)
    {
        // ToDictionary throws on a repeated id, so neighbours and households must not share any.
        var summaries = Everybody(call, Parades.Book(call)).ToDictionary(one => one.userId);
        return standings.Asked(row => new
        {
            rankNum = row.Place,
            summaries[row.UserId].totalPoint,
            summaries[row.UserId].averageTime,
            summaries[row.UserId].totalCount,
            player = EventStandings.Profile(call, row.UserId),
        });
    }

    private static object? Receive(Call call)
    {
        var book = Parades.Round(call).IsShown(call.Now) ? Parades.Book(call) : throw Parades.Conflict(call, "Event.Over");
        // A comparison with a null threshold is false, so a prize is judged only by the thresholds
        // it has. One with neither, such as a prize for places, can't be claimed here.
        call.GiveOnce(ParadeEvent.Of(call).Rewards, call.Form.Int("evt_parade_reward_id"), book.Received,
            prize => book.Summary.totalPoint >= prize.TotalPoint || book.Summary.nobleFinishedCount >= prize.NobleFinishedCount);
        return null;
    }
}
