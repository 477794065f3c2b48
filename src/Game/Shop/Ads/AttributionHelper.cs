using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells the service that counts where installs come from. Its tokens belong to whoever ships the game.</summary>
public static class AttributionHelper
{
    /// <summary>Does nothing once the service runs.</summary>
    public static void Initialize()
    {
        if (!Platform.Measurement.IsRunning)
        {
            var isProduction = AppConfig.Environment.Current is AppEnvironment.Option.Production or AppEnvironment.Option.Staging;
            Platform.Measurement.Start(Deployment.Current.AttributionToken, isProduction);
        }
    }

    public static void AppEventLogin() => Platform.Measurement.SendEvent("attribution", "login");

    public static void LevelReached(int level) => Platform.Measurement.SendEvent("attribution", $"level_{level}");

    public static void Purchased(string sku, string title, int price) => Platform.Measurement.SendPurchase(sku, price, "JPY", title);

    public static void RankReached(int rank) => Platform.Measurement.SendEvent("attribution", $"rank_{rank}");
}
