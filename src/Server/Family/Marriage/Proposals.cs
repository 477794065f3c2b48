using Model;

namespace Marrowby.Server;

/// <summary>
/// The book of proposals. A yes is only a promise: each household holds its half of the wedding when its player is there to see
/// it, so that no avatar comes or goes unseen.
/// </summary>
internal static class Proposals
{
    private static readonly TimeSpan Lasts = TimeSpan.FromDays(2);

    /// <summary>All that the household has made and got, as they stand now.</summary>
    public static List<object> Show(Call call)
    {
        var book = Settle(call);
        book.HasNews = false;
        return [.. book.Sent.Concat(book.Received).Select(proposal => Write(call, proposal))];
    }

    /// <summary>What goes on between the household and another one, as the other sees it, and how many third families court whom there.</summary>
    public static List<object> SeenFrom(Call call, int userId)
    {
        DropStale(call);
        var book = call.Home.Books.Courtships;
        return
        [
            .. from proposal in book.Sent.Concat(book.Received).Concat(book.Refused)
               where proposal.Other.UserId == userId
               let own = call.Home.Avatars.Find(proposal.FromAvatarId) ?? call.Home.Avatars.Find(proposal.ToAvatarId)
               where own is not null
               select Write(call, proposal with { Other = own }),
            .. OffersOfOthers(call, userId),
        ];
    }

    /// <summary>Without the names of the suitors: a visitor only has to know that an avatar has too many offers to take another one.</summary>
    private static IEnumerable<object> OffersOfOthers(Call call, int userId) => Neighbourhood.IsNeighbour(userId) ? []
        : from proposal in call.World.Household(userId).Books.Courtships.Received
          where proposal.Other.UserId != call.Home.Id && proposal.IsOpen() && proposal.InvalidateAt > call.Now
          select new { proposal.Id, proposal.ToAvatarId, fromAvatar = new { }, proposal.State, proposal.InvalidateAt };

    /// <summary>Gives the answers that were due before it ends what has lapsed, because the player may have been away for days.</summary>
    public static Courtships Settle(Call call)
    {
        Suitors.Answer(call);
        DropStale(call);
        Suitors.Come(call);
        return call.Home.Books.Courtships;
    }

    /// <summary>Of the two people only the one of the other family is sent along.</summary>
    public static object Write(Call call, Proposal proposal)
    {
        var (other, isSent) = (Party.Write(call, proposal.Other), proposal.Other.Id == proposal.ToAvatarId);
        return new
        {
            proposal.Id,
            approach = proposal.IsArranged ? "Arranged" : "Direct",
            proposal.FromAvatarId,
            proposal.ToAvatarId,
            proposal.Compatibility,
            proposal.FromRewardRankPoint,
            proposal.ToRewardRankPoint,
            fromAvatar = isSent ? null : other,
            toAvatar = isSent ? other : null,
            proposal.State,
            proposal.InvalidateAt,
            mstProposalRejectMessageId = proposal.RejectMessageId,
        };
    }

    /// <summary>Enters it in the books of both families, and gives the copy of the one that asks.</summary>
    public static Proposal Make(Call call, Party from, Party to, bool isArranged)
    {
        var proposal = new Proposal
        {
            Id = (call.Home.Id * Settlers.AvatarsPerHousehold) + call.Home.NewId("proposal"),
            IsArranged = isArranged,
            FromAvatarId = from.Avatar.Id,
            ToAvatarId = to.Avatar.Id,
            Compatibility = to.AffinityFor(call, from),
            FromRewardRankPoint = from.PointsForTaking(to),
            ToRewardRankPoint = to.PointsForGoingTo(from),
            InvalidateAt = call.Now + Lasts,
            Other = Weddings.Copy(to.Avatar),
        };
        from.Home?.Books.Courtships.Sent.Add(proposal);
        if (to.Home is { } home)
        {
            home.Books.Courtships.Received.Add(proposal with { Other = Weddings.Copy(from.Avatar) });
            home.Books.Courtships.HasNews = true;
            call.At(home).Achieve(MstAchievementEnums.Categories.ReceiveProposal);
        }

        return proposal;
    }

    /// <summary>Changes it for both families. Who was asked and has refused is done with it; who asked has to get over it first.</summary>
    public static void Change(Call call, Proposal proposal, ProposalState state, int? rejectMessageId = null) => ForBoth(call, proposal, (book, copy) =>
    {
        (copy.State, copy.RejectMessageId, copy.AnswerAt) = (state, rejectMessageId, null);
        if (copy.InvalidateAt <= call.Now)
        {
            // An answer given during an absence still leaves the player time to go on from it.
            copy.InvalidateAt = call.Now + Lasts;
        }

        if (state == ProposalState.Rejected)
        {
            if (book.Received.Remove(copy))
            {
                book.Refused.Add(copy);
            }
        }
        else if (state == ProposalState.Accepted && Party.Find(call, copy) is { } other)
        {
            copy.Other = Weddings.Copy(other.Avatar);
        }
    });

    public static void Withdraw(Call call, Proposal proposal) => ForBoth(call, proposal, static (book, copy) =>
    {
        book.Sent.Remove(copy);
        book.Received.Remove(copy);
    });

    /// <summary>Ends what has lapsed, and what concerns an avatar of the household that has married, left or taken over meanwhile.</summary>
    public static void DropStale(Call call)
    {
        var book = call.Home.Books.Courtships;
        book.Refused.RemoveAll(proposal => proposal.InvalidateAt <= call.Now);
        foreach (var proposal in book.Sent.ToList())
        {
            var isSingle = call.Home.Avatars.Find(proposal.FromAvatarId) is { SpouseId: null };
            if (!isSingle && !proposal.IsOpen())
            {
                book.Sent.Remove(proposal);
                book.HasNews = true;
            }
            else if (!isSingle || (proposal.IsOpen() && proposal.InvalidateAt <= call.Now))
            {
                Withdraw(call, proposal);
            }
        }

        foreach (var proposal in book.Received.ToList())
        {
            var avatar = call.Home.Avatars.Find(proposal.ToAvatarId);
            if (!proposal.IsOpen())
            {
                // A head can't leave to keep the promise, and would be bound by it for ever.
                if (avatar is null or { IsHead: true })
                {
                    book.Received.Remove(proposal);
                }
            }
            else if (proposal.InvalidateAt <= call.Now)
            {
                Withdraw(call, proposal);
            }
            else if (avatar is not { SpouseId: null, IsHead: false })
            {
                var hasMarried = (avatar ?? call.Home.Relatives.Find(proposal.ToAvatarId)) is { SpouseId: not null };
                var words = Array.Find(call.Master.Mst.proposalRejectMessages, static row => row.category == MstProposalRejectMessageEnums.Categories.Marry);
                Change(call, proposal, ProposalState.Rejected, hasMarried ? words.id : null);
            }
        }
    }

    /// <summary>It still waits for a yes or a no.</summary>
    public static bool IsOpen(this Proposal proposal) => proposal.State is ProposalState.Pending or ProposalState.Hesitant;

    /// <summary>Whether a partner who hesitates is won over by a plain ring.</summary>
    public static bool GivesIn(Call call, int compatibility) => call.Dice.Next(100) < Math.Clamp(55 + compatibility, 10, 50);

    private static void ForBoth(Call call, Proposal proposal, Action<Courtships, Proposal> change)
    {
        var other = Neighbourhood.IsNeighbour(proposal.Other.UserId) ? null : call.World.Find(proposal.Other.UserId);
        foreach (var book in new[] { call.Home, other }.OfType<Household>().Select(static home => home.Books.Courtships))
        {
            if (book.Sent.Concat(book.Received).FirstOrDefault(copy => copy.Id == proposal.Id) is { } copy)
            {
                change(book, copy);
                book.HasNews = true;
            }
        }
    }
}
