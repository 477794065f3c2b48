/*
 * Carries one order to the shared manager and the manager's answers back to the caller's handlers.
 * Load passes the request itself to Manager.Download, and the Call methods report on it, with two
 * flags deciding which reports still get through.
 */
namespace AssetBundler;

/// <summary>Brings a bundle and all that it needs into the local cache, without loading anything.</summary>
public class DownloadRequest(string assetBundleName) : AssetRequestBase
{
    /// <summary>
    /// Hides the constructor parameter of the same name, so the members see the normalized name:
    /// "maps/town" becomes "maps/town.vbundle".
    /// </summary>
    private readonly string assetBundleName = AssetBundlePath.Normalize(assetBundleName);
    private Action<float>? onProgress;
    private Action? onComplete;
    private Action<Exception>? onError;
    private bool isCompleted;
    private bool isDisposed;

    public string AssetBundleName => assetBundleName;

    public bool IsCompleted => isCompleted;

    public bool IsDisposed => isDisposed;

    public Action<float>? OnProgress { set => onProgress = value; }

    public Action? OnComplete { set => onComplete = value; }

    public Action<Exception>? OnError { set => onError = value; }

    /// <summary>Starts, or starts again after a failure. It may be complete before this returns.</summary>
    public void Load()
    {
        if (!isCompleted && !isDisposed)
        {
            Manager.Download(this);
        }
    }

    /// <summary>
    /// Only silences the handlers and blocks a further Load; it gives no bundle back, as none was
    /// loaded.
    /// </summary>
    public override void Dispose()
    {
        isDisposed = true;
        GC.SuppressFinalize(this);
    }

    public void CallProgress(float progress)
    {
        if (!isDisposed)
        {
            onProgress?.Invoke(progress);
        }
    }

    public void CallComplete()
    {
        if (!isCompleted && !isDisposed)
        {
            // Set before the handler runs, so a Load or a second completion from inside it does
            // nothing.
            isCompleted = true;
            onComplete?.Invoke();
        }
    }

    /// <summary>
    /// Leaves isCompleted unset, which is what lets Load start again after a failure.
    /// </summary>
    public void CallError(Exception e)
    {
        if (!isCompleted && !isDisposed)
        {
            onError?.Invoke(e);
        }
    }
}
