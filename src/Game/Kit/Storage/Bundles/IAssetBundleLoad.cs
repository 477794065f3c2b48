using Marrowby.Engine;

namespace AssetBundler;

/// <summary>Fetches one bundle. Disposing it stops the fetch and frees its data.</summary>
public interface IAssetBundleLoad : IDisposable
{
    /// <summary>Starts: from the local cache when it holds this version, else from the network.</summary>
    void LoadFromCacheOrDownload(Uri url, Hash128 versionHash);

    /// <summary>Starts without any cache.</summary>
    void Download(Uri url);

    /// <summary>Called once a frame.</summary>
    void Update();

    /// <summary>The fetch is over, or the bundle was taken.</summary>
    bool IsDone { get; }

    /// <summary>The data is there, and the bundle can be taken.</summary>
    bool IsPreDone { get; }

    /// <summary>The address and what went wrong, or none.</summary>
    string? Error { get; }

    /// <summary>0 to 1.</summary>
    float Progress { get; }

    /// <summary>Takes the bundle; none while it isn't ready.</summary>
    Bundle? LoadAssetBundle();

    /// <summary>Hands over the bundle, or the failure, now or later.</summary>
    void LoadAssetBundleAsync(Action<Bundle?> onComplete, Action<Exception> onError);

    /// <summary>The engine has complained about a bundle.</summary>
    void ReportGlobalError(Exception ex);

    void OnPause(bool isPause);
}
