namespace Marrowby.Server;

/// <summary>
/// Lets a family live by its player's time. A year of life takes twelve hours, so the family stops growing older after the first days of an
/// absence. The same moves set a household right whose clock was ahead for a while.
/// </summary>
internal static class Absence
{
    /// <summary>The part of an absence that the family lives through.</summary>
    private static readonly TimeSpan Lived = TimeSpan.FromDays(3);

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
    /// <returns>How far the lives were moved. They move back before the household is saved, so that no look leaves a trace.</returns>
    public static TimeSpan Hold(Household home, GameTime now)
    {
        if (home.InTutorial || home.Books.HeardAt is not { } heard)
        {
            return TimeSpan.Zero;
        }

        ForgetLooks(home);
        var still = StoodStill(home.Books, now - heard);
        MoveLives(home, still);
        return still;
    }

    /// <summary>
    /// Comes before anything else is settled, because most of that goes by ages and times, and before strangers come who may join the
    /// family: the next load would make them younger, too.
    /// </summary>
    public static void Settle(Call call)
    {
        ForgetLooks(call.Home);
        var books = call.Home.Books;
        var away = call.Now - (books.HeardAt ?? books.SnapshotAt ?? call.Now);
        if (call.Home.InTutorial)
        {
            HoldAges(call);
        }
        else if (StoodStill(books, away) is var still && still != TimeSpan.Zero)
        {
            MoveLives(call.Home, still);

            // A clock may be wrong at each start, so the family lives the same hours only once. Those through which it stood still it has yet to live.
            var ahead = away < TimeSpan.Zero ? Math.Max(books.LivedAhead - Seconds(still), 0) : Ahead(books, away) - Seconds(still);
            books.LivedAhead = Math.Min(ahead, Seconds(Lived));
            books.SetBack = ahead > 0 ? books.SetBack - Seconds(away) : 0;
        }

        // A clock that goes back by less was only put right. The client, too, loads anew from this span on.
        if (away < -TimeSpan.FromSeconds(call.Master.Config.sceneReloadTriggerSpan))
        {
            // What was begun by the wrong clock ends by the right one. Times nearer to now are of the days before.
            // The lives have been moved already, the births to come among them.
            var lives = People(call.Home).SelectMany(static person => new[] { person.Birthday, person.NextChildAt });
            var since = call.Now - (away / 2);
            call.Home.MoveTimes(since, away, [.. lives, .. PaidTerms(call.Home, since)]);
        }

        // Moving the times has replaced the books.
        call.Home.Books.HeardAt = call.Now;
    }

    /// <summary>
    /// Until when the player has paid for something that lasts. It ends no earlier, because the present clock may be the wrong one. Only a
    /// tutor whose coming is moved keeps the length of his stay.
    /// </summary>
    private static IEnumerable<GameTime?> PaidTerms(Household home, GameTime since)
    {
        var tutor = home.Tutor;
        return [.. home.Carts.Select(static cart => cart.RentalEndAt), home.User.Timer.houseExpandUntil, tutor?.CreatedAt <= since ? tutor?.CompleteAt : null];
    }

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

    /// <summary>
    /// How much of an absence the family doesn't live through. When the clock went back, that is less than nothing: nobody grows younger.
    /// The minutes since the last note count as lived, because the player may have seen them.
    /// </summary>
    private static TimeSpan StoodStill(Books books, TimeSpan away)
    {
        var lived = TimeSpan.FromSeconds(Math.Clamp(Seconds(away) - Ahead(books, away), Seconds(BetweenNotes), Seconds(Lived)));
        return away >= TimeSpan.Zero && away <= lived ? TimeSpan.Zero : away - lived;
    }

    /// <summary>
    /// Seconds of an absence that the family has lived before, by a clock that was set back since. A clock that is past that time again was
    /// wrong only in between, as one is that has lost its date until somebody puts it right.
    /// </summary>
    private static long Ahead(Books books, TimeSpan away) => Math.Max(books.LivedAhead, Seconds(away) < books.SetBack ? 0 : books.SetBack);

    private static long Seconds(TimeSpan span) => (long)span.TotalSeconds;

    /// <summary>Older programs left the lives moved in the save file when others had looked.</summary>
    private static void ForgetLooks(Household home)
    {
        if (home.Books.LookedAt - (home.Books.HeardAt + Lived) is { } moved && moved > TimeSpan.Zero)
        {
            MoveLives(home, -moved);
        }

        home.Books.LookedAt = null;
    }

    /// <summary>Moves the births of the family, of its next children, and of all who may come into it.</summary>
    public static void MoveLives(Household home, TimeSpan by)
    {
        if (by == TimeSpan.Zero)
        {
            return;
        }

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

        return home.Avatars.Concat(books.Orphans).Concat(courted);
    }
}
