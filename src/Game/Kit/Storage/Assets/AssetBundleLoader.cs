using System.Collections;
using System.Runtime.ExceptionServices;
using AssetBundler;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The game's way to downloaded content. A failure is thrown, so that the log's watcher tells the player.</summary>
public class AssetBundleLoader : SingletonBehaviour<AssetBundleLoader>
{
    public bool IsBusy => AssetRequestBase.IsBusy;

    public int BusyNum => AssetRequestBase.BusyNum;

    public int BusySemaphoreNum => AssetRequestBase.BusySemaphoreNum;

    /// <summary>Asks the content host what there is. Nothing can be loaded before this is done.</summary>
    public IProgressive Initialize()
    {
        const string manifest = "manifest";
        var progresses = new DownloadProgresses([manifest]);
        if (Directory.Exists(AssetConfig.LegacyCachePath))
        {
            IODispatcher.Instance.Delete(AssetConfig.LegacyCachePath);
        }

        var host = AppConfig.Environment.AssetHost;
        AssetRequestBase.Initialize(new Uri(host), progress => progresses.Update(manifest, progress), null, Rethrow);
        return progresses;
    }

    /// <summary>Loads the asset that is named like its bundle.</summary>
    public AssetRequest<T> Load<T>(string name, Action<T?> onComplete, Action<float>? onProgress = null)
        where T : class
    {
        var request = new AssetRequest<T>(name.ToLowerInvariant()) { OnComplete = onComplete, OnProgress = onProgress, OnError = Rethrow };
        request.Load();
        return request;
    }

    /// <summary>One of several assets in a bundle.</summary>
    public void Load<T>(string bundleName, string assetName, Action<T?> onComplete)
        where T : class => new AssetRequest<T>(bundleName.ToLowerInvariant(), assetName) { OnComplete = onComplete, OnError = Rethrow }.Load();

    /// <inheritdoc cref="AssetUtil.Unload"/>
    public void Unload(object? asset) => AssetUtil.Unload(asset);

    /// <summary>The present version is on this device.</summary>
    public bool IsCacheExists(string name) => AssetRequestBase.IsCached(name.ToLowerInvariant());

    public Hash128 AssetVersion(string name) => AssetRequestBase.VersionHash(name.ToLowerInvariant());

    /// <summary>Downloads ahead, so that a later load doesn't take long.</summary>
    public void UpdateCache(string name, Action<float>? onProgress = null) =>
        new DownloadRequest(name.ToLowerInvariant()) { OnProgress = onProgress, OnError = Rethrow }.Load();

    /// <inheritdoc cref="AbstractManager.AbortAll"/>
    public void AbortAll() => AssetRequestBase.AbortAll();

    /// <summary>Removes everything downloaded from this device.</summary>
    public Promise<Unit[]> ClearCache() => Promises.AllDone(ClearManagerCache());

    public Promise<Unit> ClearManagerCache()
    {
        var cleaned = new Deferred<Unit>();
        AssetRequestBase.CleanCache(() => cleaned.Resolve(Unit.Default));
        return cleaned;
    }

    /// <summary>Empties the engine's cache, whichever cache the game uses.</summary>
    public Promise<Unit> CleanOldOfficialCache()
    {
        var cleaned = new Deferred<Unit>();
        StartRoutine(Clean());
        return cleaned;

        IEnumerator Clean()
        {
            while (!BundleCache.IsReady)
            {
                yield return null;
            }

            BundleCache.Clear();
            cleaned.Resolve(Unit.Default);
        }
    }

    protected override void SingleAwake()
    {
        AssetLoaders.Register("BindAsset", new DataAssetLoader<BindAsset, EngineObject>("objects", static bound => new BindAsset(bound)));
        AssetLoaders.Register("SEDB", new DataAssetLoader<SEDB, AudioClip>("ses", static clips =>
        {
            var table = new SEDB();
            table.ResetAudioClip(clips);
            return table;
        }));
    }

    private static void Rethrow(Exception e) => ExceptionDispatchInfo.Throw(e);
}
