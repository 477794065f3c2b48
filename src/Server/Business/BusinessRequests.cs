/*
 * Answers a household's requests about its standing in the train event: points and places, prizes,
 * trophies, and thanks between helpers. Map wraps each call in a Railway, and the handlers read
 * and change the book that it carries. Join puts that book in place, and Show and Poll report from
 * it. Assist points from trophies and thanks all pass through Award, which depends on whether the
 * round is still running. Map also registers the routes of the trains and their jobs.
 */
using Data;

namespace Marrowby.Server;

/// <summary>What a household has made of the train event: its points and places, rewards, trophies and thanks.</summary>
internal static class BusinessRequests
{
    private const int ThanksPoints = 15, SilverPoints = 10, GoldPoints = 30;
    private const int UsersOnAPage = 10;

    public static void Map(Routes routes)
    {
        const string path = "/api/businesses", users = "/api/business_assistance_users";
        routes.Get(path, call => Show(Railway.Of(call), call.Form.Int("user_id")));
        routes.Post(path, call => Join(Railway.Of(call)));
        routes.Get(path + "/polling", call => Poll(Railway.Of(call)));
        routes.Get(path + "/ranking", call => Ranking(call, Railway.Of(call), static railway => railway.PointStandings));
        routes.Get(path + "/assist_ranking", call => Ranking(call, Railway.Of(call), static railway => railway.AssistStandings));
        routes.Post(path + "/rewards/receive", call => Receive(Railway.Of(call)));
        routes.Post("/api/business_mvps/receive_reward", call => FetchTrophy(Railway.Of(call)));
        routes.Get(users, call => Users(Railway.Of(call), call.Form.Flag("is_assisted"), call.Form.Int("page")));
        routes.Get(users + "/can_thank_count", call => Railway.Of(call).Book.Unthanked.Count);
        routes.Post(users + "/thank", call => Thank(Railway.Of(call)));
        routes.Post(users + "/receive_thank_rewards", call => FetchThanks(Railway.Of(call)));
        TrainRequests.Map(routes);
        JobRequests.Map(routes);
    }

    /// <summary>What the trophies and thanks will bring that wait for the player.</summary>
    public static int UnfetchedPoints(BusinessBook book) => book.Trophies.Sum(PointsFor) + (book.Thanks.Count * ThanksPoints);

    /// <summary>
    /// Shared by the forecast in UnfetchedPoints and the payment in FetchTrophy, so that both value
    /// a trophy alike: 30 for gold, 10 for any other.
    /// </summary>
    private static int PointsFor(Job trophy) => Railway.TrophyFor(trophy.Fit) == BusinessTrophy.Gold ? GoldPoints : SilverPoints;

    /// <summary>Of others a visitor learns only that they are there.</summary>
    private static object? Show(Railway railway, int userId)
    {
        var call = railway.Call;
        if (userId != call.Home.Id)
        {
            return new { id = Acquaintance.Of(call, userId).Id };
        }

        if (!railway.TakesPart)
        {
            return null;
        }

        // The places and flags come from Poll, so this answer and the polling route agree.
        var (book, poll) = (railway.Book, Poll(railway));
        return new
        {
            id = book.RoundId,
            totalDepartureCount = book.Departures,
            totalPoint = book.Points,
            totalAssistPoint = book.AssistPoints,
            poll.currentAssistRanking,
            poll.currentRanking,
            receivedRewardIds = book.ReceivedRewardIds,
            mvps = book.Trophies.Select(job => TrainAnswers.Trophy(call, job)),
            poll.unreceivedThankRewards,
            poll.canThank,
        };
    }

    /// <summary>
    /// A household that already takes part keeps its book, so joining again costs it neither points
    /// nor its train.
    /// </summary>
    private static object? Join(Railway railway)
    {
        var call = railway.Call;
        if (!railway.TakesPart)
        {
            // The braces after Train and Fever set members of the objects that the book has
            // created itself, so the fever keeps its magnification of 1. Both begin and end now,
            // and the train isn't out.
            call.Home.Books.Business = new BusinessBook { RoundId = railway.Round.Id, Train = { CreatedAt = call.Now, DepartAt = call.Now }, Fever = { startAt = call.Now, endAt = call.Now } };
            // Drawing is handed only the railway, so the new book has to be in place before.
            TrainRequests.DrawJobs(railway);
        }

        return Show(railway, call.Home.Id);
    }

    /// <summary>
    /// A train that isn't out ends now, and a place that isn't above 0 is sent as null.
    /// </summary>
    private static BusinessPolling Poll(Railway railway) => new()
    {
        helperAmount = railway.Train.Jobs.Sum(TrainAnswers.HelperCount),
        endAt = railway.Train.IsOut ? railway.BackAt(railway.Train) : railway.Call.Now,
        currentRanking = railway.PointStandings.Place is > 0 and var place ? place : null,
        currentAssistRanking = railway.AssistStandings.Place is > 0 and var assistPlace ? assistPlace : null,
        unreceivedThankRewards = railway.Book.Thanks.Count > 0,
        canThank = railway.Book.Unthanked.Count > 0,
    };

    /// <summary>
    /// Serves both ranking routes, which differ only in the standings that the function picks.
    /// </summary>
    private static object Ranking(Call call, Railway railway, Func<Railway, EventStandings> standings) =>
        standings(railway).Asked<object>(row => new { point = row.Score, rankNumber = row.Place, user = EventStandings.Profile(call, row.UserId) }).AsPager();

    private static object? Receive(Railway railway)
    {
        var book = railway.Book;
        // A comparison with null is false, so a prize is judged by the threshold it has: with no
        // Point and a StartCount of 5, five departures earn it. With both, either is enough; with
        // neither, it can't be earned.
        railway.Call.GiveOnce(
            railway.Plan.Rewards, railway.Call.Form.Int("evt_business_reward_id"), book.ReceivedRewardIds, prize => prize.Point <= book.Points || prize.StartCount <= book.Departures);
        return null;
    }

    private static BusinessMvpReward FetchTrophy(Railway railway)
    {
        var (call, book) = (railway.Call, railway.Book);
        var job = book.Trophies.Find(job => job.Id == call.Form.Int("member_id")) ?? throw new Refusal("there is no such trophy");
        var rankPoints = Railway.TrophyFor(job.Fit) == BusinessTrophy.Gold ? 2 : 1;
        // Once removed, the trophy can't be found by a second request, which is then refused.
        book.Trophies.Remove(job);
        call.GainRank(rankPoints);
        // The members are set in this order: Award has to run before AssistPoints is read, or the
        // total would lack the gain. After the round the gain is 0, while the rank points are
        // still given.
        return new BusinessMvpReward { rankPoint = rankPoints, gainedFriendSupportPoint = Award(railway, PointsFor(job)), resultFriendSupportPoint = book.AssistPoints };
    }

    /// <summary>Those who did most come first.</summary>
    private static List<KeyValuePair<int, int>> Ordered(Dictionary<int, int> counts) => [.. counts.OrderByDescending(static entry => entry.Value).ThenBy(static entry => entry.Key)];

    private static Pager<object> Users(Railway railway, bool areHelpers, int page)
    {
        var book = railway.Book;
        var all = Ordered(areHelpers ? book.HelpedBy : book.Helped);
        // Rounds up: 21 entries make 3 pages, none make 0.
        var pages = (all.Count + UsersOnAPage - 1) / UsersOnAPage;
        // Clamp throws when its upper bound is below the lower one, so an empty list still counts
        // as having a page 1.
        page = Math.Clamp(page, 1, Math.Max(1, pages));
        // Equal counts share a place, sought in the whole list and not just the page: counts of 5,
        // 3, 3 and 1 get places 1, 2, 2 and 4.
        return new EventStandings.Page<object>(page, pages, [.. all.Skip((page - 1) * UsersOnAPage).Take(UsersOnAPage).Select(entry => new
        {
            assistCount = entry.Value,
            user = EventStandings.Profile(railway.Call, entry.Key),
            isThanked = !areHelpers || !book.Unthanked.Contains(entry.Key),
            rankNumber = 1 + all.FindIndex(other => other.Value == entry.Value),
        })]).AsPager();
    }

    /// <summary>Answers the page of the first of them.</summary>
    private static Pager<object> Thank(Railway railway)
    {
        var (book, ids) = (railway.Book, railway.Call.Form.Ids("user_ids[]"));
        // Unthanked holds a household once, so the number removed matches only if all those named
        // were still waiting for thanks.
        if (ids.Count == 0 || book.Unthanked.RemoveAll(id => ids.Contains(id)) != ids.Count)
        {
            throw railway.Conflict("Changed");
        }

        Award(railway, ids.Count * railway.Plan.Setting.AssistPointPerThank);
        // Thanking leaves HelpedBy as it is, so the order holds. Someone at index 12 is on page 1
        // + 12 / 10 = 2.
        return Users(railway, areHelpers: true, 1 + (Ordered(book.HelpedBy).FindIndex(entry => entry.Key == ids[0]) / UsersOnAPage));
    }

    private static object FetchThanks(Railway railway)
    {
        // ConvertAll runs at once, so the points are awarded before the list is cleared. A lazy
        // query would find it empty.
        var thanks = railway.Book.Thanks.ConvertAll(userId => new { user = EventStandings.Profile(railway.Call, userId), assistPoint = Award(railway, ThanksPoints) });
        railway.Book.Thanks.Clear();
        return thanks;
    }

    /// <summary>Gives what was awarded: nothing after the end, because the places stand, and what waited by then has been counted.</summary>
    private static int Award(Railway railway, int points)
    {
        points = railway.Round.IsRunning(railway.Call.Now) ? points : 0;
        railway.Book.AssistPoints += points;
        return points;
    }
}
