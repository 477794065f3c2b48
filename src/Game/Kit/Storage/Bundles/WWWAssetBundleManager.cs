using System.Collections;
using Marrowby.Engine;

namespace AssetBundler;

/// <summary>The manager of the game: bundles stay in the engine's cache for 60 days after their last use, 500 MiB at most.</summary>
public sealed class WWWAssetBundleManager : AssetBundleManagerBase<WWWAssetBundleLoad>
{
    private const int days2Seconds = 86_400;
    private const int mibBytes2Bytes = 1_048_576;
    private const int expireSeconds = 60 * days2Seconds;
    private const long maximumCacheBytes = 500 * mibBytes2Bytes;

    public override bool IsReady => BundleCache.IsReady;

    public override void Initialize(Uri baseURL, Action<float>? progress, Action? complete, Action<Exception>? error)
    {
        OpenCache();
        base.Initialize(baseURL, progress, complete, error);
    }

    public override bool IsCached(string assetBundleName)
    {
        var version = VersionHash(assetBundleName);
        return BundleCache.Has(UrlOf(assetBundleName).AbsoluteUri, version);
    }

    public override void CleanCache(Action? complete) => StartRoutine(CleanWhenReady(complete));

    public void CleanCache() => BundleCache.Clear();

    private static void OpenCache()
    {
        BundleCache.ExpirationDelay = TimeSpan.FromSeconds(expireSeconds);
        BundleCache.MaximumSize = maximumCacheBytes;
        BundleCache.Open(Path.Combine(DataPath.InternalCachePath, "bundles"));
    }

    private IEnumerator CleanWhenReady(Action? complete)
    {
        // On the title the cache isn't open yet, because nothing has been loaded.
        OpenCache();
        while (!IsReady)
        {
            yield return null;
        }

        CleanCache();
        complete?.Invoke();
    }
}
