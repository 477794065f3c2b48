namespace AssetBundler;

/// <summary>
/// Asks for one asset of a bundle. Completion or failure is told once; a disposed request hears nothing more, except of an
/// abort.
/// </summary>
public class AssetRequest<T> : AssetRequestBase
    where T : class
{
    private readonly string assetBundleName;
    private readonly string assetName;
    private Action<float>? onProgress;
    private Action<T?>? onComplete;
    private Action<Exception>? onError;
    private Action? onAbort;
    private bool isCompleted;
    private bool isDisposed;

    public AssetRequest(string assetBundleName, string assetName)
    {
        this.assetBundleName = AssetBundlePath.Normalize(assetBundleName);
        this.assetName = assetName;
    }

    /// <summary>The asset that is named like its bundle.</summary>
    public AssetRequest(string assetBundleName)
        : this(assetBundleName, Path.GetFileNameWithoutExtension(assetBundleName))
    {
    }

    public string AssetBundleName => assetBundleName;

    public string AssetName => assetName;

    public bool IsCompleted => isCompleted;

    public bool IsDisposed => isDisposed;

    /// <summary>Lets go of the bundles right after the completion, instead of with this request.</summary>
    public bool UnloadWhenComplete { get; set; } = true;

    public Action<float>? OnProgress { set => onProgress = value; }

    /// <summary>Gets none when the bundle holds no such asset.</summary>
    public Action<T?>? OnComplete { set => onComplete = value; }

    public Action<Exception>? OnError { set => onError = value; }

    public Action? OnAbort { set => onAbort = value; }

    public bool IsActiveAbort => onAbort is not null;

    /// <summary>Starts, or starts again after a failure.</summary>
    public void Load()
    {
        if (!isCompleted && !isDisposed)
        {
            Manager.LoadAsset(this);
        }
    }

    public void UnloadAssetBundle() => Manager.UnloadAssetBundle(assetBundleName);

    public override void Dispose()
    {
        if (isDisposed)
        {
            return;
        }

        isDisposed = true;
        if (isCompleted && !UnloadWhenComplete)
        {
            UnloadAssetBundle();
        }

        GC.SuppressFinalize(this);
    }

    public void CallProgress(float progress)
    {
        if (!isDisposed)
        {
            onProgress?.Invoke(progress);
        }
    }

    public void CallComplete(T? asset)
    {
        if (isCompleted || isDisposed)
        {
            return;
        }

        isCompleted = true;
        try
        {
            onComplete?.Invoke(asset);
        }
        finally
        {
            if (UnloadWhenComplete)
            {
                UnloadAssetBundle();
            }
        }
    }

    public void CallError(Exception e)
    {
        if (!isCompleted && !isDisposed)
        {
            onError?.Invoke(e);
        }
    }

    public void CallAbort() => onAbort?.Invoke();

    public override string ToString() =>
        $"[AssetRequest: AssetBundleName={assetBundleName}, AssetName={assetName}, UnloadWhenComplete={UnloadWhenComplete}, "
        + $"IsCompleted={isCompleted}, IsDisposed={isDisposed} ]";
}
