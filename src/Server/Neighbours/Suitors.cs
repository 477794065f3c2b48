using Model;

namespace Marrowby.Server;

/// <summary>
/// Computer-run families answer proposals after a while, and make their own: often to avatars that look for a spouse, now and then
/// to the others.
/// </summary>
internal static class Suitors
{
    private const int MostWaiting = 3;

    /// <summary>Who likes a suitor less than this doesn't even hesitate.</summary>
    private const int Hopeless = -40;

    /// <summary>How many refuse of those who don't look for a spouse, in percent.</summary>
    private const int Unwilling = 35;

    /// <summary>Answers all proposals whose time for it has come.</summary>
    public static void Answer(Call call)
    {
        var book = call.Home.Books.Courtships;
        book.Sent.FindAll(proposal => proposal.AnswerAt <= call.Now).ForEach(proposal => Answer(call, proposal));
        book.Received.FindAll(proposal => proposal.AnswerAt <= call.Now).ForEach(proposal => TryAgain(call, proposal));
    }

    /// <summary>Makes the proposals of families who have waited long enough.</summary>
    public static void Come(Call call)
    {
        if (call.Home.InTutorial)
        {
            return;
        }

        var book = call.Home.Books.Courtships;
        var (before, next) = (book.SuitorsAt, book.SuitorsAt = []);
        foreach (var wooed in call.Home.Avatars.Select(avatar => Party.Of(call, call.Home, avatar)).Where(own => own.CanLeave(call)))
        {
            var isKnown = before.TryGetValue(wooed.Avatar.Id, out var at);
            if (isKnown && at <= call.Now)
            {
                Woo(call, wooed);
            }

            next[wooed.Avatar.Id] = isKnown && at > call.Now ? at
                : call.Now.AddMinutes(wooed.Avatar.MarriageActivity ? call.Dice.Next(5, 30) : call.Dice.Next(8 * 60, 16 * 60));
        }
    }

    public static GameTime AfterSomeThought(Call call) => call.Now.AddMinutes(call.Dice.Next(2, 10));

    private static void Answer(Call call, Proposal proposal)
    {
        if (proposal.Compatibility < Hopeless || (!proposal.Other.MarriageActivity && call.Dice.Next(100) < Unwilling))
        {
            var words = Array.FindAll(call.Master.Mst.proposalRejectMessages, static row => row.category == MstProposalRejectMessageEnums.Categories.Selectable);
            Proposals.Change(call, proposal, ProposalState.Rejected, words[call.Dice.Next(words.Length)].id);
            return;
        }

        Proposals.Change(call, proposal, proposal.Compatibility < 0 ? ProposalState.Hesitant : ProposalState.Accepted);
    }

    /// <summary>The player has agreed, but the one who was asked hesitates. The suitor comes with a ring.</summary>
    private static void TryAgain(Call call, Proposal proposal)
    {
        var isWon = Party.Find(call, proposal.ToAvatarId)?.CanStillLeave(call) == true && Proposals.GivesIn(call, proposal.Compatibility);
        Proposals.Change(call, proposal, isWon ? ProposalState.Accepted : ProposalState.Rejected);
    }

    private static void Woo(Call call, Party wooed)
    {
        var books = call.Home.Books;
        if (books.Courtships.Received.Count(proposal => proposal.ToAvatarId == wooed.Avatar.Id) >= MostWaiting)
        {
            return;
        }

        var suitors = Singles.Suiting(call, wooed).ToList();
        if (suitors.Count > 0)
        {
            Proposals.Make(call, suitors[call.Dice.Next(suitors.Count)], wooed, isArranged: false);
        }
    }
}
