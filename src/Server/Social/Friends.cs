/*
 * Keeps a household's ties to others, namely friendships, waiting offers and bookmarks, and
 * answers the client's requests about them. A friendship or offer between two players is stored
 * twice, once in either household and with Sent and Received swapped, so changes go through Tie,
 * the Settle that takes a tie, and Part, which look after both copies. A computer-run neighbour
 * has no copy. The Settle that takes just the call acts for neighbours: it introduces them,
 * answers offers sent to them and makes new ones, then has Popularity recount the totals.
 * Households that the player parted from are remembered, so that neighbours among them don't offer
 * again by themselves.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Friends, offers of friendship and bookmarks. Computer-run neighbours make friends as players do.</summary>
internal static class Friends
{
    /// <summary>
    /// Also the number of candidates that ReceiveOffer draws when it looks for a stranger.
    /// </summary>
    private const int FirstFriends = 8;
    private const int FirstOffers = 2;

    /// <summary>While so many offers wait for the player's answer, no further ones come.</summary>
    private const int MostOffers = 2;

    /// <summary>Bookmarks that a household may keep, by its class of rank.</summary>
    private const int FewestBookmarks = 5;

    /// <summary>
    /// Counted from the tie's Since, and for neighbours alone. An offer to a player waits until
    /// that player answers.
    /// </summary>
    private static readonly TimeSpan TimeToAnswer = TimeSpan.FromHours(2);
    /// <summary>
    /// Counted from OfferedAt, which moves on even when nobody was found to make an offer.
    /// </summary>
    private static readonly TimeSpan BetweenOffers = TimeSpan.FromDays(1);

    public static void Map(Routes routes)
    {
        routes.Get("/api/friends/real_users", call => List(call, FriendCategory.Real));
        routes.Get("/api/friends/game_users", call => List(call, FriendCategory.Game));
        routes.Get("/api/friends/search", Search);
        routes.Get("/api/friends/popularity", call => new { popularity = Popularity(call) });
        // The id here is the tie's own within this household, whereas removing a bookmark takes
        // the id of the other household.
        routes.Delete("/api/friends/{id:int}", call => Part(call, OwnTie(call)));
        routes.Get("/api/friend_requests/sent", call => Requests(call, TieState.Sent));
        routes.Get("/api/friend_requests/received", call => Requests(call, TieState.Received));
        routes.Post("/api/friend_requests", Ask);
        routes.Post("/api/friend_requests/{id:int}/accept", Accept);
        // An offer can be withdrawn while it is still Sent. In any other state nothing is removed
        // and the client gets a conflict.
        routes.Delete("/api/friend_requests/{id:int}/cancel", call => Part(call, OwnTie(call) is { State: TieState.Sent } offer ? offer : throw AlreadyFriends(call)));
        routes.Get("/api/bookmarks", call => call.Home.Ties.Where(tie => tie.Category == FriendCategory.Bookmark).Select(tie => Describe(call, tie)));
        routes.Post("/api/bookmarks", Bookmark);
        routes.Delete("/api/bookmarks/remove", call =>
        {
            var id = call.Form.Int("to_user_id");
            return Part(call, Find(call, id, FriendCategory.Bookmark) ?? throw new Refusal($"household {id} has no bookmark"));
        });
    }

    /// <summary>What friends do by themselves: introduce themselves to newcomers, answer offers, make new ones.</summary>
    public static void Settle(Call call)
    {
        // MetNeighbours stays false here, so the first call after the tutorial still makes the
        // introductions.
        if (call.Home.InTutorial)
        {
            return;
        }

        if (!call.Home.Books.MetNeighbours)
        {
            call.Home.Books.MetNeighbours = true;
            // Starts the wait for ReceiveOffer, whose next offer can come a day from now at the
            // earliest.
            call.Home.Books.OfferedAt = call.Now;
            var people = call.World.Neighbours.Near(call.Home.User.Status.level, FirstFriends + FirstOffers, call.Dice, call.Now);
            for (var i = 0; i < people.Count; i++)
            {
                // With ten people, 0 to 7 become friends at once, by turns real (0, 2, 4, 6) and
                // game (1, 3, 5, 7), while 8 and 9 are left as real offers for the player to
                // answer. If fewer are found, the offers are the first to be missing.
                Tie(call, people[i].Id, i % 2 == 0 || i >= FirstFriends ? FriendCategory.Real : FriendCategory.Game, i < FirstFriends ? TieState.Settled : TieState.Received);
            }
        }

        foreach (var tie in call.Home.Ties)
        {
            // An offer sent at 10:00 is accepted by the first call at or after 12:00. Since keeps
            // the time of the asking, unlike in the other Settle, which sets it to the moment of
            // agreement.
            if (tie.State == TieState.Sent && Neighbourhood.IsNeighbour(tie.UserId) && tie.Since + TimeToAnswer <= call.Now)
            {
                tie.State = TieState.Settled;
            }
        }

        // Comes before the recount, so that a new offer is already in the numbers that Popularity
        // stores.
        ReceiveOffer(call);
        Popularity(call);
    }

    /// <summary>
    /// Relatives offer to become closer, and when there are none left, families that are about as far as the player. None of these has
    /// the name of a friend, whom the player would take it for.
    /// </summary>
    private static void ReceiveOffer(Call call)
    {
        var books = call.Home.Books;
        // Offers from players count towards the limit as well, so two unanswered ones of whatever
        // origin hold the neighbours back.
        if (books.OfferedAt + BetweenOffers > call.Now || call.Home.Ties.Count(static tie => tie.State == TieState.Received) >= MostOffers)
        {
            return;
        }

        // Set before the search, so a search that finds nobody isn't repeated until a day later.
        books.OfferedAt = call.Now;
        // FirstOrDefault gives 0 when no relative fits, which the test for more than 0 sends on to
        // the strangers. A game tie in any state rules a relative out, a real one doesn't.
        if (Relatives.Families(call).Where(Neighbourhood.IsNeighbour).FirstOrDefault(id => Find(call, id, FriendCategory.Game) is null && !books.PartedFrom.Contains(id)) is > 0 and var relative)
        {
            Tie(call, relative, FriendCategory.Game, TieState.Received);
        }
        else
        {
            // Waiting offers are in this set beside settled friendships, so a neighbour who is
            // already tied is passed over by its own name. Bookmarks are left out, and a
            // bookmarked neighbour may still offer friendship.
            var known = call.Home.Ties.Where(static tie => tie.Category != FriendCategory.Bookmark).Select(tie => Acquaintance.Of(call, tie.UserId).Nickname).ToHashSet();
            if (call.World.Neighbours.Near(call.Home.User.Status.level, FirstFriends, call.Dice, call.Now).Find(other => !known.Contains(other.Nickname) && !books.PartedFrom.Contains(other.Id)) is { } stranger)
            {
                Tie(call, stranger.Id, FriendCategory.Real, TieState.Received);
            }
        }
    }

    /// <summary>Counts anew and remembers it in the player's record.</summary>
    public static PollingResult.Popularity Popularity(Call call)
    {
        // The rank lends a base to two of the counts, and players add to it. At rank level 5 a
        // household starts with 5 / 2 = 2 bookmarks, rounded down, and 10 visitors. In the
        // tutorial the visitors stay at 0.
        var (home, popularity) = (call.Home, call.Home.User.Popularity);
        var rank = call.Master.RankOf(home.User).level;
        popularity.FriendCount = home.Ties.Count(IsFriend);
        popularity.BookmarkedCount = (rank / 2) + home.Books.BookmarkedBy.Count;
        popularity.VisitorCount = home.InTutorial ? 0 : (2 * rank) + home.Books.Visits;
        popularity.ReceivedGameFriendRequestCount = home.Ties.Count(tie => tie is { State: TieState.Received, Category: FriendCategory.Game });
        popularity.ReceivedRealFriendRequestCount = home.Ties.Count(tie => tie is { State: TieState.Received, Category: FriendCategory.Real });
        return new PollingResult.Popularity
        {
            friendCount = popularity.FriendCount,
            bookmarkedCount = popularity.BookmarkedCount,
            visitorCount = popularity.VisitorCount,
            receivedGameFriendRequestCount = popularity.ReceivedGameFriendRequestCount,
            receivedRealFriendRequestCount = popularity.ReceivedRealFriendRequestCount,
        };
    }

    /// <summary>How the household stands to another one.</summary>
    public static UserRelationship Relationship(Call call, int userId) => new()
    {
        isRealFriend = Find(call, userId, FriendCategory.Real) is { State: TieState.Settled },
        isGameFriend = Find(call, userId, FriendCategory.Game) is { State: TieState.Settled },
        isRelation = Relatives.AreRelatives(call, userId),
        isBookmark = Find(call, userId, FriendCategory.Bookmark) is not null,
        bookmarkCount = call.Home.Ties.Count(tie => tie.Category == FriendCategory.Bookmark),
    };

    /// <summary>The friendships with a household, of either kind.</summary>
    public static IEnumerable<object> TiesWith(Call call, int userId) => call.Home.Ties.Where(tie => tie.UserId == userId && IsFriend(tie)).Select(tie => Describe(call, tie));

    /// <summary>
    /// The category has to be tested too, because bookmarks are stored as Settled from the start.
    /// </summary>
    public static bool IsFriend(Tie tie) => tie.State == TieState.Settled && tie.Category != FriendCategory.Bookmark;

    /// <summary>The households of friends who are players, too.</summary>
    public static IEnumerable<Household> Players(Call call) =>
        call.Home.Ties.Where(IsFriend).Select(static tie => tie.UserId).Where(static id => !Neighbourhood.IsNeighbour(id)).Distinct().Select(call.World.Find).OfType<Household>();

    /// <summary>
    /// Either kind will do, but it must be settled: a waiting offer or a bookmark doesn't make
    /// friends.
    /// </summary>
    public static bool AreFriends(Call call, int userId) => Relationship(call, userId) is { isRealFriend: true } or { isGameFriend: true };

    /// <summary>Makes two players friends who have both agreed outside of offers.</summary>
    public static void Befriend(Call call, int userId)
    {
        call.Home.Books.PartedFrom.Remove(userId);
        // A real tie in any state is reused, so a waiting offer turns into the friendship instead
        // of standing beside it. A game tie is left as it is.
        if (Find(call, userId, FriendCategory.Real) is { } tie)
        {
            Settle(call, tie);
        }
        else
        {
            Tie(call, userId, FriendCategory.Real, TieState.Settled);
        }
    }

    /// <summary>
    /// Returns a tie in whatever state, so callers have to look at State themselves. The category
    /// is part of the search because one household can be real friend, game friend and bookmark at
    /// the same time.
    /// </summary>
    private static Tie? Find(Call call, int userId, FriendCategory category) => Find(call.Home, userId, category);

    private static Tie? Find(Household home, int userId, FriendCategory category) =>
        home.Ties.FirstOrDefault(tie => tie.UserId == userId && tie.Category == category);

    /// <summary>Binds the household to another. A player's household knows of it too, unless it is a bookmark.</summary>
    private static Tie Tie(Call call, int userId, FriendCategory category, TieState state)
    {
        // Doesn't look for an existing tie, so callers check with Find first or a second one would
        // be added.
        if (category != FriendCategory.Bookmark && Player(call, userId) is { } other)
        {
            // The other side sees the offer from its end, so Sent here is Received there, and a
            // settled tie is settled in both. The copies have ids from their own households and
            // are matched by household and category, never by id.
            other.Ties.Add(new Tie
            {
                Id = other.NewId("tie"),
                UserId = call.Home.Id,
                Category = category,
                State = state switch { TieState.Sent => TieState.Received, TieState.Received => TieState.Sent, _ => state },
                Since = call.Now,
            });
        }

        return call.Home.Ties.Add(new Tie { Id = call.Home.NewId("tie"), UserId = userId, Category = category, State = state, Since = call.Now });
    }

    /// <summary>
    /// Null for a neighbour and for an unknown player alike, which tells callers that there is no
    /// second copy to change.
    /// </summary>
    private static Household? Player(Call call, int userId) => Neighbourhood.IsNeighbour(userId) ? null : call.World.Find(userId);

    /// <summary>
    /// Since restarts on both sides, so the friendship is dated from the agreement and not from the
    /// offer.
    /// </summary>
    private static void Settle(Call call, Tie tie)
    {
        (tie.State, tie.Since) = (TieState.Settled, call.Now);
        if (Player(call, tie.UserId) is { } other && Find(other, call.Home.Id, tie.Category) is { } theirs)
        {
            (theirs.State, theirs.Since) = (TieState.Settled, call.Now);
        }
    }

    private static object List(Call call, FriendCategory category)
    {
        // An empty set or an empty name means that this filter lets everyone through.
        var classes = call.Form.Ids("rank_categories[]").ToHashSet();
        var name = call.Form.Text("nickname")?.Trim();
        var ties = call.Home.Ties.Where(tie => tie.Category == category && tie.State == TieState.Settled)
            .Select(tie => (Tie: tie, Who: Acquaintance.Of(call, tie.UserId)))
            .Where(friend => string.IsNullOrEmpty(name) || NameInLists(call, friend.Who).Contains(name, StringComparison.OrdinalIgnoreCase))
            .Where(friend => classes.Count == 0 || classes.Contains(ClassOf(call, friend.Who)));
        // The time of a friendship is negated, so "friendly" in rising order begins with the
        // newest friendship and in falling order with the oldest. An unknown or missing sort falls
        // back to the rank.
        long Key((Tie Tie, Acquaintance Who) friend) => call.Form.Text("sort") switch
        {
            "login" => friend.Who.LastAccessedAt.Ticks,
            "friendly" => -friend.Tie.Since.Ticks,
            _ => friend.Who.MstRankId,
        };
        return call.Page(call.Form.Text("order") == "desc" ? ties.OrderByDescending(Key) : ties.OrderBy(Key), friend => Describe(call, friend.Tie));
    }

    /// <summary>Players look for a family by the name that they read.</summary>
    private static string NameInLists(Call call, Acquaintance who) => string.Format(call.World.Content.Texts["User.FamilyName"], who.Nickname);

    /// <summary>The client's filter ends with Landgraf, so higher classes count as that one.</summary>
    private static int ClassOf(Call call, Acquaintance who) =>
        Math.Min((int)Array.Find(call.Master.Mst.ranks, row => row.id == who.MstRankId).category, (int)MstRankEnums.Categories.Landgraf);

    private static object Describe(Call call, Tie tie) => new
    {
        id = tie.Id,
        category = tie.Category,
        user = Acquaintance.Of(call, tie.UserId).AsFriend(),
        sentAvatarCount = Relatives.Sent(call, tie.UserId).Count(),
        receivedAvatarCount = Relatives.Received(call, tie.UserId).Count(),
    };

    /// <summary>
    /// The state alone is enough to leave out bookmarks, which are never Sent or Received. Real and
    /// game offers come in one list.
    /// </summary>
    private static object Requests(Call call, TieState state) =>
        call.Page(call.Home.Ties.Where(tie => tie.State == state), tie => Describe(call, tie, state));

    /// <summary>An offer that waits.</summary>
    public static object Describe(Call call, Tie tie, TieState state) => new
    {
        id = tie.Id,
        category = tie.Category,
        user = Acquaintance.Of(call, tie.UserId).AsFriend(),
        direction = state == TieState.Sent ? 0 : 1,
    };

    /// <summary>A family that is only just being founded can't be found yet.</summary>
    private static object? Search(Call call) =>
        int.TryParse(call.Form.Required("user_code"), out var id) && id != call.Home.Id && (Neighbourhood.IsNeighbour(id) || call.World.Find(id) is { InTutorial: false })
            ? Acquaintance.Find(call, id)?.AsFriend() : null;

    /// <summary>The status tells: 201 asked, 205 friends at once since the other had asked, 208 asked before. Friends are told that they are.</summary>
    private static object? Ask(Call call)
    {
        var (id, category) = (call.Form.Int("to_user_id"), (FriendCategory)call.Form.Int("category"));
        // The cast accepts any number, so this is what keeps out undefined kinds and bookmarks,
        // which have their own request.
        if (category is not (FriendCategory.Real or FriendCategory.Game) || id == call.Home.Id)
        {
            throw new Refusal($"no friendship of kind {category} with {id}");
        }

        // Called for its Refusal when the household doesn't exist, before anything is changed.
        _ = Acquaintance.Of(call, id);
        // Asking again makes up for an earlier parting, so a neighbour may also come with offers
        // of its own again.
        call.Home.Books.PartedFrom.Remove(id);
        switch (Find(call, id, category))
        {
            // Both have now asked, so the waiting offer is settled and no second tie is made.
            case { State: TieState.Received } offer:
                Settle(call, offer);
                call.Status = 205;
                break;
            case { State: TieState.Settled }:
                throw AlreadyFriends(call);
            // An offer that is still Sent lands here and keeps its Since, so asking repeatedly
            // doesn't put off a neighbour's answer.
            case not null:
                call.Status = 208;
                break;
            default:
                Tie(call, id, category, TieState.Sent);
                call.Status = 201;
                break;
        }

        return null;
    }

    private static object Accept(Call call)
    {
        var tie = OwnTie(call);
        // Keeps players from accepting an offer that they sent themselves.
        if (tie.State != TieState.Received)
        {
            throw AlreadyFriends(call);
        }

        call.Home.Books.PartedFrom.Remove(tie.UserId);
        Settle(call, tie);
        return Describe(call, tie);
    }

    /// <summary>The tie that the request names. The other player may have ended it a moment ago, which the player is told.</summary>
    public static Tie OwnTie(Call call) => call.Home.Ties.Find(call.Id()) ?? throw Refusal.Conflict(call.World.Content.Texts["Server.TieGone"]);

    /// <summary>The other player may have accepted a moment ago, too.</summary>
    private static Refusal AlreadyFriends(Call call) => Refusal.Conflict(call.World.Content.Texts["Server.InvitationFriends"]);

    /// <summary>
    /// Ends a tie of any kind, so it serves for leaving a friend, turning down or withdrawing an
    /// offer, and dropping a bookmark.
    /// </summary>
    private static object? Part(Call call, Tie tie)
    {
        call.Home.Ties.Remove(tie);
        // Just settled friendships are remembered. After an offer that was turned down, the same
        // neighbour may offer again.
        if (IsFriend(tie))
        {
            call.Home.Books.PartedFrom = [.. call.Home.Books.PartedFrom.Union([tie.UserId])];
        }

        if (Player(call, tie.UserId) is not { } other)
        {
            return null;
        }

        // A bookmark has no copy at the other player's, only an entry in BookmarkedBy, which has
        // to go or Popularity would keep counting it there.
        if (tie.Category == FriendCategory.Bookmark)
        {
            other.Books.BookmarkedBy.Remove(call.Home.Id);
        }
        else if (Find(other, call.Home.Id, tie.Category) is { } theirs)
        {
            other.Ties.Remove(theirs);
        }

        return null;
    }

    private static object Bookmark(Call call)
    {
        var id = call.Form.Int("to_user_id");
        _ = Acquaintance.Of(call, id);
        // Rank levels 1 to 5 allow 5 bookmarks, 6 to 10 allow 6, and so on, because the division
        // rounds down.
        var allowed = FewestBookmarks + ((call.Master.RankOf(call.Home.User).level - 1) / 5);
        if (id == call.Home.Id || Find(call, id, FriendCategory.Bookmark) is not null || call.Home.Ties.Count(tie => tie.Category == FriendCategory.Bookmark) >= allowed)
        {
            throw new Refusal($"household {id} cannot be bookmarked");
        }

        // Tie makes no copy of a bookmark, so the other player's count is fed here. A neighbour
        // has no books and is skipped.
        Player(call, id)?.Books.BookmarkedBy.Add(call.Home.Id);
        return Describe(call, Tie(call, id, FriendCategory.Bookmark, TieState.Settled));
    }
}
