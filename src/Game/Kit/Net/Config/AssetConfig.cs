namespace Marrowby;

/// <summary>Where bundles and pictures are, unless the game server says otherwise.</summary>
public static class AssetConfig
{
    public static string Host => Deployment.Find(static server => server.Content);

    public static string BaseUrl => Host;

    /// <summary>A former cache, removed at start.</summary>
    public static string LegacyCachePath => Path.Combine(DataPath.InternalCachePath, "assetbundles");
}
