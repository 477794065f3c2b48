using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells the analytics service of a player's milestones.</summary>
public static class AnalyticsHelper
{
    public static void TrackEventLogin() => Platform.Measurement.SendEvent("login", "login");
}
