/*
 * Handles what a player does about marriage proposals: asking, withdrawing, pressing a hesitant
 * partner, answering suitors and completing a wedding. Requests bring the courtship book up to
 * date through Proposals before they act on an entry, so what has lapsed can't be answered. State
 * changes go through Proposals.Change or Withdraw, which also reach the other family's book if a
 * player runs it. BringHome and SeeOff remove only this household's copy, because the other family
 * needs its own to carry out its half of the wedding.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>What a player does about the proposals that the family makes and gets.</summary>
internal static class ProposalRequests
{
    /// <summary>
    /// On both paths the id is that of the player's own avatar: the asking one here, the one asked
    /// for received proposals.
    /// </summary>
    private const string Sent = "/api/avatars/{id:int}/sent_proposal";
    private const string Received = "/api/avatars/{id:int}/received_proposals";

    /// <summary>Experience for a broken heart, for each level of the player.</summary>
    private const int Comfort = 2;

    public static void Map(Routes routes)
    {
        routes.Get("/api/avatars/proposals", Proposals.Show);
        routes.Post(Sent, Create);
        routes.Delete(Sent + "/cancel", Cancel);
        routes.Delete(Sent + "/cheer_up", CheerUp);
        routes.Patch(Sent + "/retry", Retry);
        // When another player accepts, Change only marks this household's copy. This request then
        // does the household's half of the wedding, which Retry does at once.
        routes.Delete(Sent + "/wedded", call => BringHome(call, SentBy(call, static proposal => proposal.State == ProposalState.Accepted)));
        routes.Get(Received + "/friends", call => Offers(call).SelectMany(proposal => Friends.TiesWith(call, proposal.Other.UserId)).ToList());
        routes.Patch(Received + "/accept", Accept);
        routes.Patch(Received + "/reject", Reject);
        routes.Delete(Received + "/wedded", call =>
            SeeOff(call, Offers(call).Find(static proposal => proposal.State == ProposalState.Accepted) ?? throw Weddings.Objection(call, "Gone")));
    }

    private static object Create(Call call)
    {
        Absence.Settle(call);
        // Lapsed proposals must go before the checks, or one of them would still make the avatar
        // busy or hold a bed.
        var book = Proposals.Settle(call);
        var from = Party.Of(call, call.Home, call.Home.Avatars.Get(call.Id()));
        var to = Party.Find(call, call.Form.Int("to_avatar_id"));
        var isArranged = call.Form.Text("approach") == "arranged";
        var theirs = to?.Home?.Books;

        // Who was refused may ask the same one again.
        var earlier = book.Sent.Find(proposal => proposal.FromAvatarId == from.Avatar.Id);
        // The first objection that applies wins, and the order matters: a missing target ends as
        // Taken, so the later conditions can use it without a null check. For a computer-run
        // family theirs is null, which makes the tests for blocked users and for too many offers
        // false. Refused proposals take no bed but do count against the places in church while
        // they remain in Sent.
        var objection =
            !from.IsFree(call) || (earlier is not null && (earlier.State != ProposalState.Rejected || earlier.Other.Id != to?.Avatar.Id)) ? "Busy"
            : to is null || to.Home == call.Home || to.Avatar.Gender == from.Avatar.Gender || !to.CanLeave(call) || theirs?.BlockedUsers.Contains(call.Home.Id) == true ? "Taken"
            : book.Sent.Concat(book.Received).Any(proposal => proposal.Other.Id == to.Avatar.Id && proposal.State != ProposalState.Rejected) ? "Asked"
            : theirs?.Courtships.Received.Count(proposal => proposal.ToAvatarId == to.Avatar.Id) >= MarriageRules.MostOffers ? "Popular"
            : !Adoptions.HasBed(call) ? "NoBed"
            : !Adoptions.HasBed(call, promised: book.Sent.Count(static proposal => proposal.State != ProposalState.Rejected)) ? "BedPromised"
            : isArranged && book.Sent.Count(static proposal => proposal.IsArranged) >= PlacesInChurch(call) ? "ChurchFull"
            : null;
        if (objection is not null)
        {
            throw Weddings.Objection(call, objection);
        }

        // Only a refused proposal to the same avatar can be left here. Removing it keeps one entry
        // for each asking avatar, which SentBy relies on when it takes the first match.
        book.Sent.RemoveAll(proposal => proposal.FromAvatarId == from.Avatar.Id);
        var made = Proposals.Make(call, from, to!, isArranged);
        // Make has put this same object into Sent, so the time set here is stored in the book. A
        // player's family gets none, since its player answers through Accept or Reject.
        made.AnswerAt = to!.Home is null ? Suitors.AfterSomeThought(call) : (GameTime?)null;
        call.Achieve(isArranged ? MstAchievementEnums.Categories.ArrangeMarriage : MstAchievementEnums.Categories.SendProposal);
        return Proposals.Write(call, made);
    }

    /// <summary>
    /// Withdrawing a proposal costs charm or crystals. Giving up on a partner who hesitates costs nothing, even if the player hasn't
    /// heard yet of the hesitation: the answer tells whether there was a price.
    /// </summary>
    private static Result Cancel(Call call)
    {
        // The charm never falls below 1: an avatar with a charm of 1 loses nothing, yet the result
        // is still true because the proposal was pending.
        var proposal = SentBy(call, Proposals.IsOpen);
        var isPaid = proposal.State == ProposalState.Pending;
        if (isPaid && call.Form.Flag("use_crystal"))
        {
            call.PayCrystals(call.Master.Config.price.proposalCancel);
        }
        else if (isPaid && call.Home.Avatars.Get(call.Id()).Ability is { Charm: > 1 } ability)
        {
            ability.Charm--;
        }

        Proposals.Withdraw(call, proposal);
        return new Result { result = isPaid };
    }

    private static object CheerUp(Call call)
    {
        // With the refused entry gone, Create lets the avatar ask somebody else. The other
        // family's copy has moved to Refused, which Withdraw doesn't search, so it stays there
        // until it lapses.
        Proposals.Withdraw(call, SentBy(call, static proposal => proposal.State == ProposalState.Rejected));
        var exp = Comfort * call.Home.User.Status.level;
        call.GainExp(exp, isSupportActive: false);
        return new { exp, rankPoint = 0 };
    }

    /// <summary>The ring that crystals buy is never refused.</summary>
    private static Result Retry(Call call)
    {
        var proposal = SentBy(call, static proposal => proposal.State == ProposalState.Hesitant);
        // Checked before the payment, so that no crystals go on a partner who has married or left
        // meanwhile.
        if (Party.Find(call, proposal)?.CanStillLeave(call) != true)
        {
            throw Weddings.Objection(call, "Taken");
        }

        var isPaid = call.Form.Flag("use_crystal");
        if (isPaid)
        {
            call.PayCrystals(CrystalCalculator.ProposalRetry(proposal.Compatibility));
        }

        // A paid ring skips the dice. For a plain one, a compatibility of -20 gives a chance of 35
        // in 100, and -60 is raised to the minimum of 10.
        var isWon = isPaid || Proposals.GivesIn(call, proposal.Compatibility);
        // This must precede BringHome: on a yes it refreshes the partner's copy in the proposal,
        // which BringHome then takes in.
        Proposals.Change(call, proposal, isWon ? ProposalState.Accepted : ProposalState.Rejected);
        if (isWon)
        {
            BringHome(call, proposal);
        }

        return new Result { result = isWon };
    }

    private static object Accept(Call call)
    {
        var suitor = call.Form.Int("from_avatar_id");
        var proposal = Offers(call).Find(proposal => proposal.FromAvatarId == suitor && proposal.State == ProposalState.Pending) ?? throw Weddings.Objection(call, "Gone");
        if (!Party.Of(call, call.Home, call.Home.Avatars.Get(call.Id())).CanStillLeave(call))
        {
            throw Weddings.Objection(call, "Busy");
        }

        // The player's yes isn't final if compatibility is negative: -1 leads to hesitation, 0 to
        // a wedding. Change alters this same object, so the state read below is the new one.
        Proposals.Change(call, proposal, proposal.Compatibility < 0 ? ProposalState.Hesitant : ProposalState.Accepted);
        if (proposal.State == ProposalState.Accepted)
        {
            SeeOff(call, proposal);
        }
        else if (Neighbourhood.IsNeighbour(proposal.Other.UserId))
        {
            // Set after Change, which clears the time of the answer.
            proposal.AnswerAt = Suitors.AfterSomeThought(call);
        }

        return Proposals.Write(call, proposal);
    }

    /// <summary>A family that is sought after rises a little with each suitor whom it turns away.</summary>
    private static object Reject(Call call)
    {
        List<long> suitors = call.Form.OptionalInt("from_avatar_id") is { } one ? [one] : call.Form.Ids("from_avatar_ids[]");
        var words = call.Form.OptionalInt("mst_proposal_reject_message_id");
        if (words is not null && !Array.Exists(call.Master.Mst.proposalRejectMessages, row => row.id == words))
        {
            throw new Refusal($"there are no words {words}");
        }

        // An accepted offer can't be turned down any more. Ids without an open offer are skipped,
        // and it is an error only if none is left.
        var refused = Offers(call).FindAll(proposal => proposal.IsOpen() && suitors.Contains(proposal.FromAvatarId));
        if (refused.Count == 0)
        {
            throw Weddings.Objection(call, "Gone");
        }

        refused.ForEach(proposal => Proposals.Change(call, proposal, ProposalState.Rejected, words));
        // One point for each suitor, so turning away three at once gives 3.
        call.GainRank(refused.Count, isSupportActive: false);
        return new { exp = 0, rankPoint = refused.Count };
    }

    private static object? BringHome(Call call, Proposal proposal)
    {
        call.Home.Books.Courtships.Sent.Remove(proposal);
        Weddings.Receive(call, call.Home.Avatars.Get(proposal.FromAvatarId), proposal.Other, proposal.FromRewardRankPoint);
        return null;
    }

    private static object? SeeOff(Call call, Proposal proposal)
    {
        call.Home.Books.Courtships.Received.Remove(proposal);
        Weddings.GiveAway(call, call.Home.Avatars.Get(proposal.ToAvatarId), proposal.Other, proposal.ToRewardRankPoint);
        return null;
    }

    private static Proposal SentBy(Call call, Predicate<Proposal> isMeant)
    {
        Proposals.DropStale(call);
        return call.Home.Books.Courtships.Sent.Find(proposal => proposal.FromAvatarId == call.Id() && isMeant(proposal)) ?? throw Weddings.Objection(call, "Gone");
    }

    private static List<Proposal> Offers(Call call)
    {
        // The list is new but holds the book's own proposals, so callers may change or remove them
        // while they go through it.
        Proposals.DropStale(call);
        return call.Home.Books.Courtships.Received.FindAll(proposal => proposal.ToAvatarId == call.Id());
    }

    /// <summary>
    /// Several churches add up. Without one the sum is 0, and no proposal can be arranged.
    /// </summary>
    private static int PlacesInChurch(Call call) =>
        call.Home.Facilities.Where(facility => call.Master.CategoryOf(facility) is FacilityCategory.Church).Sum(static facility => facility.Capacity ?? 0);
}
