using Data;

namespace Marrowby.Server;

/// <summary>
/// Lets a family live by its player's time. A year of life takes twelve hours, so the family stops growing older after the first days of an
/// absence. The same moves set a household right whose clock was ahead for a while.
/// </summary>
internal static class Absence
{
    /// <summary>The part of an absence that the family lives through.</summary>
    private static readonly TimeSpan Lived = TimeSpan.FromDays(3);

    /// <summary>About a month of life, so that not each look changes the save file.</summary>
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromHours(1);

    /// <summary>A clock that goes back by less was only put right. The hour of summer time is more.</summary>
    private static readonly TimeSpan LeastSetBack = TimeSpan.FromMinutes(15);

    /// <summary>A player does something every few seconds, but that is not worth a change of the save file each time.</summary>
    private static readonly TimeSpan BetweenNotes = TimeSpan.FromMinutes(10);

    /// <summary>
    /// Notes that the player has done something. That the game asks for news doesn't count, because it does so all week when it is left
    /// open. A longer absence is left for <see cref="Settle"/> to see.
    /// </summary>
    public static void Note(Call call)
    {
        if (call.Home.Books.HeardAt is { } last && call.Now - last is var silence && silence > BetweenNotes && silence <= Lived)
        {
            call.Home.Books.HeardAt = call.Now;
        }
    }

    /// <summary>
    /// Gives the family of an absent player the ages at which the player will find it, because others see it meanwhile and propose to those
    /// who have come of age. A game that was left open is no exception: it loads anew as soon as its player is back.
    /// </summary>
    public static void Hold(Household home, GameTime now)
    {
        if (!home.InTutorial && home.Books.HeardAt is { } heard && StoodStillSince(home.Books, heard, now) is var since && now - since >= BetweenLooks)
        {
            MoveLives(home, now - since);
            home.Books.LookedAt = now;
        }
    }

    /// <summary>Comes before anything else is settled, because most of that goes by ages and times.</summary>
    public static void Settle(Call call)
    {
        var books = call.Home.Books;
        var heard = books.HeardAt ?? books.SnapshotAt ?? call.Now;
        var away = call.Now - heard;
        if (call.Home.InTutorial)
        {
            HoldAges(call);
        }
        else if (away > TimeSpan.Zero)
        {
            var again = TimeSpan.FromSeconds(Math.Min(books.LivedAhead, Least(away, Lived).TotalSeconds));
            books.LivedAhead -= (int)again.TotalSeconds;
            var since = StoodStillSince(books, heard, call.Now);
            MoveLives(call.Home, again + (call.Now > since ? call.Now - since : TimeSpan.Zero));
        }
        else if (away < -LeastSetBack)
        {
            // Nobody grows younger. But a clock may be wrong at each start, so the family lives the same hours only once.
            books.LivedAhead = (int)Least(TimeSpan.FromSeconds(books.LivedAhead) - away, Lived).TotalSeconds;
            MoveLives(call.Home, away);
        }

        if (away < -LeastSetBack)
        {
            // What was begun by the wrong clock ends by the right one. Times nearer to now are of the days before.
            // The lives have been moved already, the births to come among them.
            var lives = People(call.Home).SelectMany(static person => new[] { person.Birthday, person.NextChildAt });
            call.Home.MoveTimes(call.Now - (away / 2), away, [.. lives, .. PaidTerms(call)]);
        }

        // Moving the times has replaced the books.
        call.Home.Books.HeardAt = call.Now;
    }

    /// <summary>
    /// Until when the player has paid for something that lasts. It ends no earlier, because the present clock may be the wrong one. Only a
    /// tutor who has yet to come by this clock comes at once, and stays as long.
    /// </summary>
    private static IEnumerable<GameTime?> PaidTerms(Call call)
    {
        var tutor = call.Home.Tutor;
        return [.. call.Home.Carts.Select(static cart => cart.RentalEndAt), call.Home.User.Timer.houseExpandUntil, tutor?.CreatedAt <= call.Now ? tutor?.CompleteAt : null];
    }

    private static TimeSpan Least(TimeSpan one, TimeSpan other) => one < other ? one : other;

    /// <summary>
    /// Keeps the family from growing older in the first-run tutorial, however long it takes. Call it before an avatar joins the
    /// family, too, so that the newcomer keeps the present age.
    /// </summary>
    public static void HoldAges(Call call)
    {
        var books = call.Home.Books;
        if (call.Home.InTutorial && books.FamilySince is { } held)
        {
            MoveLives(call.Home, call.Now - held);
            books.FamilySince = books.HeardAt = call.Now;
        }
    }

    /// <summary>From when on the lives of an absent player's family have still to be moved.</summary>
    private static GameTime StoodStillSince(Books books, GameTime heard, GameTime now) =>
        books.LookedAt is { } last && last > heard + Lived && last <= now ? last : heard + Lived;

    /// <summary>Moves the births of the family, of its next children, and of all who may come into it.</summary>
    private static void MoveLives(Household home, TimeSpan by)
    {
        foreach (var person in People(home))
        {
            person.Birthday += by;
            person.NextChildAt += by;
        }
    }

    /// <summary>The family and all who have been asked to come, or have offered it, in an order that stays.</summary>
    private static IEnumerable<Avatar> People(Household home)
    {
        var books = home.Books;
        var courted = books.Courtships.Sent.Select(static proposal => proposal.Other).Concat(books.Courtships.Fiances.Values.SelectMany(static fiances => fiances));
        if (books.Gifted?.Away is { } away)
        {
            courted = courted.Append(away);
        }

        return home.Avatars.Concat(courted);
    }
}
