/*
 * Sends login, level and rank to Platform.Measurement as events; level and rank share the event
 * "progress" and differ by prefix, so level 12 goes out as "level_12".
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells the analytics service of a player's milestones.</summary>
public static class AnalyticsHelper
{
    public static void TrackEventLogin() => Platform.Measurement.SendEvent("login", "login");

    public static void TrackEventLevel(int level) => Platform.Measurement.SendEvent("progress", $"level_{level}");

    public static void TrackEventRank(int rank) => Platform.Measurement.SendEvent("progress", $"rank_{rank}");
}
