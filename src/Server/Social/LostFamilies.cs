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

        bool IsLost(int id)
        {
            if (!known.TryGetValue(id, out var found))
            {
                known[id] = found = id == home.Id || Neighbourhood.IsNeighbour(id) || isThere(id);
            }

            return !found;
        }
    }
}
