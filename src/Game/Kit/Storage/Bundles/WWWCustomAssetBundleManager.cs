using System.Collections;

namespace AssetBundler;

/// <summary>
/// Keeps bundles in <see cref="CustomCaching"/> instead of the engine's cache, for platforms whose engine has none. Choose it
/// with <see cref="AssetRequestBase.Setup{T}"/>.
/// </summary>
public sealed class WWWCustomAssetBundleManager : AssetBundleManagerBase<WWWCustomAssetBundleLoad>
{
    public override bool IsReady => true;

    public override bool IsCached(string assetBundleName)
    {
        var version = VersionHash(assetBundleName);
        return CustomCaching.IsCached(UrlOf(assetBundleName).LocalPath, version);
    }

    public override void CleanCache(Action? complete) => StartRoutine(CleanWhenReady(complete));

    public void CleanCache() => CustomCaching.CleanCache();

    private IEnumerator CleanWhenReady(Action? complete)
    {
        while (!IsReady)
        {
            yield return null;
        }

        CleanCache();
        complete?.Invoke();
    }
}
