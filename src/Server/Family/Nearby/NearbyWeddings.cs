/*
 * Decides whether a proposal between two families ends in a wedding, and applies it to both
 * households within one request. Propose and Retry pass the same Check and share Hold; a proposal
 * with negative compatibility comes back unheld, and Meetings keeps it for a Retry. A Party
 * without a Home has no books, so its half of the bookkeeping is skipped.
 */
using Data;

namespace Marrowby.Server;

/// <summary>
/// Weddings of two families that have met. Both are there, so both halves are held at once. The first one between two families
/// never fails, and brings a ticket.
/// </summary>
internal static class NearbyWeddings
{
    public const int MostTickets = 10;

    /// <summary>Holds the wedding unless the one who is asked hesitates.</summary>
    public static LocationMatchingProposal Propose(Call call, Party from, Party to)
    {
        Check(call, from, to);
        // The asking side's books decide. Only when it has no Home does IsFirst give null, and the
        // other side's books are read instead.
        var isFirst = IsFirst(from, to) ?? IsFirst(to, from) ?? false;
        // A first meeting lifts an affinity of -30 to 0, so the wedding is held below; otherwise
        // -30 stands. The ticket flags read the counts before Hold adds the new family: with 9 met
        // this one still brings a ticket, with 10 it does not.
        var proposal = new LocationMatchingProposal
        {
            fromAvatarId = from.Avatar.Id,
            toAvatarId = to.Avatar.Id,
            fromRewardRankPoint = from.PointsForTaking(to),
            toRewardRankPoint = to.PointsForGoingTo(from),
            compatibility = Math.Max(to.AffinityFor(call, from), isFirst ? 0 : int.MinValue),
            rouletteTicketForFromUser = isFirst && from.Home?.Books.Courtships.MetFamilies.Count < MostTickets,
            rouletteTicketForToUser = isFirst && to.Home?.Books.Courtships.MetFamilies.Count < MostTickets,
        };
        if (proposal.compatibility >= 0)
        {
            Hold(call, from, to, proposal);
        }

        return proposal;
    }

    /// <summary>Returns true when the ring has won the other over, and the wedding is held.</summary>
    public static bool Retry(Call call, Party from, Party to, LocationMatchingProposal proposal, bool isPaid)
    {
        Check(call, from, to);
        if (isPaid)
        {
            call.PayCrystals(CrystalCalculator.ProposalRetry(proposal.compatibility));
        }

        // Payment short-circuits GivesIn, so a paid retry wins without asking it.
        var isWon = isPaid || Proposals.GivesIn(call, proposal.compatibility);
        if (isWon)
        {
            Hold(call, from, to, proposal);
        }

        return isWon;
    }

    private static bool? IsFirst(Party one, Party other) => !one.Home?.Books.Courtships.MetFamilies.Contains(other.Avatar.UserId);

    private static void Check(Call call, Party from, Party to)
    {
        var objection = !from.IsFree(call) ? "Busy"
            : !to.CanLeave(call) || to.Avatar.Gender == from.Avatar.Gender || to.Avatar.UserId == from.Avatar.UserId ? "Taken"
            : from.Home is { } home && !Adoptions.HasBed(call.At(home)) ? "NoBed" : null;
        if (objection is not null)
        {
            throw Weddings.Objection(call, objection);
        }
    }

    private static void Hold(Call call, Party from, Party to, LocationMatchingProposal proposal)
    {
        // The receiving half must come first: Receive copies the avatar as it is, while GiveAway
        // changes its UserId, spouse and work. The other way round, Remember would note the
        // receiver's own family as the one met.
        if (from.Home is { } receiver)
        {
            Remember(call.At(receiver), to.Avatar.UserId, proposal.rouletteTicketForFromUser);
            Weddings.Receive(call.At(receiver), from.Avatar, to.Avatar, proposal.fromRewardRankPoint);
        }

        if (to.Home is { } sender)
        {
            Remember(call.At(sender), from.Avatar.UserId, proposal.rouletteTicketForToUser);
            Weddings.GiveAway(call.At(sender), to.Avatar, from.Avatar, proposal.toRewardRankPoint);
        }
    }

    private static void Remember(Call call, int family, bool withTicket)
    {
        var met = call.Home.Books.Courtships.MetFamilies;
        if (!met.Contains(family))
        {
            met.Add(family);
            call.Achieve(Model.MstAchievementEnums.Categories.LocationMatching);
        }

        if (withTicket)
        {
            call.Give(Array.Find(call.Master.Mst.items, static item => item.keyword == "roulette_ticket").id, 1);
        }
    }
}
