/*
 * Drops from one household the entries in its ties, praises, stall sales and books that name a
 * player whose record can't be read. The passes share the local function IsLost, which keeps its
 * answers for the length of one call. Only the household handed in is changed.
 */
namespace Marrowby.Server;

/// <summary>
/// Players whose own record was lost with a damaged save. Nothing can be told about such a family any more, so those who knew it go
/// on without it.
/// </summary>
internal static class LostFamilies
{
    /// <param name="isThere">Whether a household can still be read.</param>
    public static void Forget(Household home, Predicate<int> isThere)
    {
        var known = new Dictionary<int, bool>();
        // The matches are copied before the loop, because its body removes from the same
        // collection that the query reads.
        foreach (var tie in home.Ties.Where(tie => IsLost(tie.UserId)).ToList())
        {
            home.Ties.Remove(tie);
        }

        foreach (var praise in home.Praises.Where(praise => IsLost(praise.UserId)).ToList())
        {
            home.Praises.Remove(praise);
        }

        home.Stall.Sales.RemoveAll(sale => IsLost(sale.UserId));
        home.Books.BlockedUsers.RemoveAll(IsLost);
        var courtships = home.Books.Courtships;
        courtships.MetFamilies.RemoveAll(IsLost);
        foreach (var proposals in new[] { courtships.Sent, courtships.Received, courtships.Refused })
        {
            proposals.RemoveAll(proposal => IsLost(proposal.Other.UserId));
        }

        if (home.Books.Parades is { } parades)
        {
            parades.Participations.RemoveAll(visit => IsLost(FriendParade.HostOf(visit.ParadeId)));
            parades.Deliveries.RemoveAll(delivery => IsLost(delivery.UserId));
            // A guest for whom SenderOf finds no sender stays in the parade.
            parades.Parade?.members.RemoveAll(guest => FriendParade.SenderOf(guest) is { } sender && IsLost(sender));
        }

        if (home.Books.Business is { } business)
        {
            foreach (var jobs in new[] { business.Train.Jobs, business.DoneForOthers, business.Trophies })
            {
                // Jobs of lost owners go first; the jobs that stay then lose just their lost
                // helpers.
                jobs.RemoveAll(job => IsLost(job.OwnerId));
                jobs.ForEach(job => job.Helpers.RemoveAll(helper => IsLost(helper.UserId)));
            }

            foreach (var helped in new[] { business.HelpedBy, business.Helped })
            {
                helped.Keys.Where(IsLost).ToList().ForEach(id => helped.Remove(id));
            }

            business.Thanks.RemoveAll(IsLost);
            business.Unthanked.RemoveAll(IsLost);
        }

        bool IsLost(int id)
        {
            if (!known.TryGetValue(id, out var found))
            {
                // The household itself and computer-run neighbours count as there without asking
                // isThere. For others it is asked once per id, however many lists name them.
                known[id] = found = id == home.Id || Neighbourhood.IsNeighbour(id) || isThere(id);
            }

            return !found;
        }
    }
}
