/*
 * Forwards a player's milestones to Platform.Analytics, which Initialize starts. Levels and ranks
 * go through TrackArrival, which sends just those in the target lists; logins, the end of the
 * tutorial and purchases go out unfiltered.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells the analytics service of a player's milestones.</summary>
public static class AnalyticsHelper
{
    public static IReadOnlyList<int> ArrivalLevelTargets { get; } = [5, 10, 20, 30, 40, 50];

    public static IReadOnlyList<int> ArrivalRankTargets { get; } = [6, 11, 16, 21, 26];

    public static void Initialize() => Platform.Analytics.Start();

    public static void TrackEventLogin() => Platform.Analytics.SendEvent("login", "login");

    public static void TrackEventTutorialComplete() => Platform.Analytics.SendEvent("tutorial", "tutorial_completion");

    public static void TrackEventArrivalLevel(int level) => TrackArrival("arrival_level", level, ArrivalLevelTargets);

    public static void TrackEventArrivalRank(int rank) => TrackArrival("arrival_rank", rank, ArrivalRankTargets);

    public static void TrackPurchase(string productId, double price, string currency) => Platform.Analytics.SendPurchase(productId, price, currency);

    private static void TrackArrival(string category, int reached, IReadOnlyList<int> targets)
    {
        // The match must be exact: level 10 sends "10" and level 11 sends nothing, so a caller
        // that reports 11 straight after 9 leaves no event for 10.
        if (targets.Contains(reached))
        {
            Platform.Analytics.SendEvent(category, $"{reached}");
        }
    }
}
