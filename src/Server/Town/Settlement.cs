namespace Marrowby.Server;

/// <summary>
/// What time brings about without a request: the client says nothing of work that ended while the game was closed. Settled
/// before each snapshot.
/// </summary>
internal static class Settlement
{
    public static void Settle(Call call)
    {
        Absence.Settle(call);
        FreeWorkers(call);
        Friends.Settle(call);
        Rankings.Settle(call);
        Balloons.Settle(call);
        Railway.Settle(call);
        SocialAccounts.Settle(call);
        Callers.Settle(call);
        Births.Settle(call);
        ParadeRankings.Settle(call);
        School.Settle(call);
        Universities.Settle(call);
        Universities.HandInLeft(call);
        Nursery.Settle(call);
        GiftedChildren.Settle(call);
    }

    /// <summary>
    /// Sends builders and explorers home whose time is over. Comes before every answer that replaces the client's picture of who
    /// is at work.
    /// </summary>
    public static void FreeWorkers(Call call)
    {
        foreach (var facility in call.Home.Facilities)
        {
            if (facility.Builders.Count > 0)
            {
                ConstructionSites.SendHome(call, facility);
            }

            if (facility.Explorers.Count > 0)
            {
                Exploration.ComeHome(call, facility);
            }
        }
    }
}
