using Marrowby.Engine;

namespace AssetBundler;

/// <summary>Fetches bundles and loads assets out of them. Requests are the way to it.</summary>
public abstract class AbstractManager : Component
{
    /// <summary>The cache can be used.</summary>
    public abstract bool IsReady { get; }

    public abstract bool IsBusy { get; }

    /// <summary>Bundles being fetched.</summary>
    public abstract int BusyNum { get; }

    /// <summary>Requests being carried out.</summary>
    public abstract int BusySemaphoreNum { get; }

    /// <summary>A manager on an object of its own that outlives scenes.</summary>
    public static T Generate<T>()
        where T : AbstractManager, new()
    {
        var holder = new SceneObject(typeof(T).Name);
        Scenes.Keep(holder);
        return holder.AddComponent<T>();
    }

    /// <summary>Drops everything, then fetches the list of all bundles from the content host.</summary>
    public abstract void Initialize(Uri baseURL, Action<float>? progress, Action? complete, Action<Exception>? error);

    /// <summary>Stops everything and closes all bundles. Asset requests hear of it; nothing else calls back.</summary>
    public abstract void AbortAll();

    public abstract void LoadAsset<M>(AssetRequest<M> request)
        where M : class;

    /// <summary>Brings a bundle and what it needs into the local cache.</summary>
    public abstract void Download(DownloadRequest request);

    /// <summary>Gives back one hold on a bundle and on all that it needs.</summary>
    public abstract void UnloadAssetBundle(string assetBundleName);

    /// <summary>The local cache holds the present version.</summary>
    public abstract bool IsCached(string assetBundleName);

    /// <summary>Throws while the list of bundles is missing.</summary>
    public abstract Hash128 VersionHash(string assetBundleName);

    public abstract void CleanCache(Action? complete);

    /// <summary>Any thread.</summary>
    public abstract void ReportGlobalError(Exception ex);
}
