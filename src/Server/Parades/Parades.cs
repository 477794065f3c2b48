/*
 * Leads a household's own parade from creation through start and finish to the wait for the next
 * one, and registers the routes of all the parade classes. Requests reach their state through
 * Book, which brings it up to date first; OpenBook adds that the round must be running, and Open
 * that the parade must not be over. Create needs the last parade finished and its wait over, Start
 * needs a full mandatory line, and Finish sets the time from which Create works again.
 */
using Data;

namespace Marrowby.Server;

/// <summary>A household's parades: made, started, and waited for.</summary>
internal static class Parades
{
    /// <summary>A parade ends after so long, even if nobles have yet to come.</summary>
    public static readonly TimeSpan Duration = TimeSpan.FromHours(24);

    private static readonly TimeSpan Rest = TimeSpan.FromHours(4);

    public static void Map(Routes routes)
    {
        routes.Get("/api/parade/bundle", Bundle);
        routes.Get("/api/parade/diff", Diff);
        routes.Get("/api/parade", call => Current(call));
        routes.Post("/api/parade", Create);
        routes.Patch("/api/parade/start", Start);
        routes.Patch("/api/parade/reduce_re_enable_time", call => Hurry(call, cost => call.PayMoney(cost.money)));
        routes.Patch("/api/parade/reduce_re_enable_time_with_crystal", call => Hurry(call, cost => call.PayCrystals(cost.crystal)));
        ParadeMembers.Map(routes);
        Nobles.Map(routes);
        NobleDemands.Map(routes);
        FriendParades.Map(routes);
        Participations.Map(routes);
        ParadeRankings.Map(routes);
    }

    /// <summary>The book of the last round that began, with all that time has brought about.</summary>
    public static ParadeBook Book(Call call)
    {
        var round = Round(call);
        // Must come before the book is replaced, because it pays out the round of the old book,
        // whose summary and visits are lost afterwards.
        ParadeRankings.Settle(call);
        // Holds for a household without a book as well, since null differs from every id.
        if (call.Home.Books.Parades?.Round != round.Id)
        {
            call.Home.Books.Parades = new ParadeBook { Round = round.Id, Summary = new ParadeSummary { userId = call.Home.Id } };
        }

        var book = call.Home.Books.Parades;
        ParadeMembers.Settle(call, book);
        NobleDemands.Settle(call, book);
        return book;
    }

    /// <summary>
    /// The round may be over already, which lets results be read until the next one begins. Only
    /// when none has begun is there a conflict.
    /// </summary>
    public static EventRound Round(Call call) => call.World.Events.Latest(ParadeEvent.Name, call.Now) ?? throw Conflict(call, "Event.Over");

    /// <summary>The book for requests that need the event to run; a conflict when it is over.</summary>
    public static ParadeBook OpenBook(Call call) => Round(call).IsRunning(call.Now) ? Book(call) : throw Conflict(call, "Event.Over");

    public static Parade Current(Call call) => Book(call).Parade ?? throw Changed(call);

    /// <summary>The court passes by small towns.</summary>
    public static bool IsInvited(Call call) => call.Home.User.Status.mstRankId >= ParadeEvent.Of(call).setting.requiredRank;

    /// <summary>The parade in which something can still be done.</summary>
    public static Parade Open(Call call) => OpenBook(call).Parade is { } parade && IsOn(call, parade) ? parade : throw Changed(call);

    /// <summary>
    /// endAt is null until Start, and a comparison with null is false. The negation therefore keeps
    /// a parade that is still being prepared on; endAt &gt; Now would shut it.
    /// </summary>
    public static bool IsOn(Call call, Parade parade) => !parade.finished && !(parade.endAt <= call.Now);

    public static Refusal Conflict(Call call, string key) => Refusal.Conflict(call.World.Content.Texts["Server." + key]);

    /// <summary>The conflict that tells the player that the screen is out of date.</summary>
    public static Refusal Changed(Call call) => Conflict(call, "Parade.Changed");

    /// <summary>Ends the parade, releases its members, and starts the wait for the next one.</summary>
    public static void Finish(Call call, Parade parade)
    {
        parade.finished = true;
        // Runs before the list is cleared, while the members can still be found in the book.
        FriendParades.SendHome(call, call.Home.Books.Parades!);
        parade.members.Clear();
        // Counts from the planned end if that has passed, so that a late request doesn't lengthen
        // the wait: an end at 10:00 noticed at 13:00 gives 14:00. A parade finished early counts
        // from now.
        parade.reEnableAt = (parade.endAt < call.Now ? parade.endAt.Value : call.Now) + Rest;
    }

    private static ParadeBundle Bundle(Call call)
    {
        var book = Book(call);
        ParadeMembers.WelcomeGuests(call, book);
        return new ParadeBundle
        {
            parade = book.Parade,
            summary = book.Summary,
            manneries = [.. book.Boredom.Select(entry => new AvatarParadeManneri { avatarId = entry.Key, point = entry.Value })],
            participations = book.Participations.ConvertAll(participation => Participations.Describe(call, participation)),
            receivedRewards = book.Received.ConvertAll(id => new ParadeReceivedReward { evtParadeRewardId = id }),
        };
    }

    private static ParadeBundleDiff Diff(Call call)
    {
        if (!DateTimeOffset.TryParse(call.Form.Required("requested_at"), System.Globalization.CultureInfo.InvariantCulture, out var asked))
        {
            throw new Refusal("requested_at is no time");
        }

        var book = Book(call);
        ParadeMembers.WelcomeGuests(call, book);
        // The tolerance is taken off the client's time, so that a change close to it is sent twice
        // rather than missed. Visits that are over are sent each time until ReceiveRewards removes
        // them.
        return new ParadeBundleDiff
        {
            parade = book.Parade?.lastChangedAt >= asked - Tolerance.Early ? book.Parade : null,
            participations = [.. book.Participations.Where(participation => call.HasCome(participation.EndAt) || participation.DismissedAt >= asked - Tolerance.Early)
                .Select(participation => Participations.Describe(call, participation))],
        };
    }

    private static Parade Create(Call call)
    {
        var book = OpenBook(call);
        // Finish sets finished and reEnableAt together, so a finished parade has a time to
        // compare.
        if (!IsInvited(call) || (book.Parade is { } last && !(last.finished && call.HasCome(last.reEnableAt!.Value))))
        {
            throw Changed(call);
        }

        var rank = call.Master.RankOf(call.Home.User).level;
        // The prince alternates with the parity of totalCount: 0 gives false, 1 gives true, 2
        // false again.
        book.Parade = new Parade
        {
            maxMandatoryAvatarCount = MandatorySeats(rank),
            maxOptionalAvatarCount = OptionalSeats(rank),
            isPrince2 = book.Summary.totalCount % 2 == 1,
            members = [],
        };
        book.NextGuestAt = call.Now + ParadeMembers.GuestInterval;
        Nobles.Bring(call, book, ParadeNobleType.Knight);
        return book.Parade;
    }

    /// <summary>Greater houses have more people to spare.</summary>
    public static int MandatorySeats(int rank) => Math.Min(4, 2 + (rank / 15));

    /// <summary>
    /// Whole division adds a seat for every 12 ranks, up to six: rank 11 has 4, rank 12 has 5, and
    /// from rank 24 on it stays at 6.
    /// </summary>
    public static int OptionalSeats(int rank) => Math.Min(6, 4 + (rank / 12));

    private static Parade Start(Call call)
    {
        var parade = Open(call);
        if (parade.startedAt is not null || parade.members.Count(ParadeMembers.IsMandatory) < parade.maxMandatoryAvatarCount)
        {
            throw Changed(call);
        }

        // The parade can't outlast the round: started ten hours before the round's end, it lasts
        // ten hours instead of 24.
        var (end, last) = (call.Now + Duration, Round(call).EndAt);
        (parade.startedAt, parade.endAt, parade.lastChangedAt) = (call.Now, end < last ? end : last, call.Now);
        // The noble's time begins with the parade, not with the preparation, in which Create has
        // already brought one.
        parade.currentNoble.startedAt = call.Now;
        return parade;
    }

    private static Parade Hurry(Call call, Action<ParadePlan.ActivateCost> pay)
    {
        var seconds = call.Form.Int("second");
        var offers = ParadeEvent.Of(call).setting.activateCost.FindAll(offer => offer.second == seconds);
        // An offer must be shorter than the wait that is left: 3600 seconds are refused when 3600
        // or fewer remain. The offer of zero seconds, which ends the wait whatever its length,
        // works while any is left.
        if (offers.Count == 0 || OpenBook(call).Parade is not { finished: true, reEnableAt: { } until } parade || until <= call.Now.AddSeconds(seconds))
        {
            throw Changed(call);
        }

        // Paid first, so that a payment that throws leaves the wait as it was. Afterwards 3600
        // seconds turn 18:00 into 17:00.
        pay(offers[0]);
        (parade.reEnableAt, parade.lastChangedAt) = (seconds == 0 ? call.Now - Tolerance.Early : until.AddSeconds(-seconds), call.Now);
        return parade;
    }
}
