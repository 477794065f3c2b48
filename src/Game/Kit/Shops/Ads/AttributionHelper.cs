/*
 * Starts the platform's attribution service and reports logins, progress and purchases to it. The
 * environment picks one of two settings of the deployment, and that setting gives both the
 * application token for the start and the event tokens for the reports. Nothing is cached here:
 * each call reads the setting anew.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells the service that counts where installs come from. The publisher of the game sets its tokens.</summary>
public static class AttributionHelper
{
    private static bool isProduction => AppConfig.Environment.Current == AppEnvironment.Option.Production;

    private static bool isStaging => AppConfig.Environment.Current == AppEnvironment.Option.Staging;

    private static AttributionSetting releaseSetting => Deployment.Current.AttributionRelease;

    private static AttributionSetting testSetting => Deployment.Current.AttributionTest;

    /// <summary>
    /// Staging shares the release tokens with production; any other environment takes the test
    /// ones.
    /// </summary>
    private static AttributionSetting Setting => isProduction || isStaging ? releaseSetting : testSetting;

    /// <summary>Does nothing once the service runs.</summary>
    public static void Initialize()
    {
        if (!Platform.Attribution.IsRunning)
        {
            // Staging differs from production only in the last argument: it starts with the same
            // token and flag, but not silent.
            Platform.Attribution.Start(Setting.applicationToken, isProduction || isStaging, isSilent: isProduction);
        }
    }

    public static void AppEventLogin() => Track(GetEventToken().login);

    public static void AppEventTutorialComplete() => Track(GetEventToken().tutorialComplete);

    /// <summary>
    /// A level without an entry gives null, which Track drops: with entries for 5 and 10 alone,
    /// reaching 7 reports nothing.
    /// </summary>
    public static void AppEventArrivalLevel(int level) => Track(GetEventToken().arrivalLevelTargets.GetValueOrDefault(level));

    public static void AppEventArrivalRank(int rank) => Track(GetEventToken().arrivalRankTargets.GetValueOrDefault(rank));

    public static void AppEventPurchase(string transactionId, double price, string currency) =>
        Platform.Attribution.TrackRevenue(GetEventToken().purchase, price, currency, transactionId);

    private static AttributionEventToken GetEventToken() => Setting.token;

    private static void Track(string? token)
    {
        // Tokens are empty by default, so an event stays unreported until its token is set.
        if (!string.IsNullOrEmpty(token))
        {
            Platform.Attribution.Track(token);
        }
    }

    public sealed class AttributionSetting
    {
        public string applicationToken = "";
        public AttributionEventToken token = new();
    }

    /// <summary>What has no token is not reported.</summary>
    public sealed class AttributionEventToken
    {
        public string login = "";
        public string tutorialComplete = "";
        public string purchase = "";

        /// <summary>By level.</summary>
        public Dictionary<int, string> arrivalLevelTargets = [];

        /// <summary>By rank.</summary>
        public Dictionary<int, string> arrivalRankTargets = [];
    }
}
