/*
 * Loads the asset at assetPath through an AssetRequest and shows a loading view meanwhile.
 * LoadAsset lets go of the old asset, puts up the view and starts the request, whose callbacks
 * move the view, hand over the asset or, after a failure, take the view away. Subclasses let go of
 * the asset in ReleaseAsset.
 */
using Marrowby;
using Marrowby.Engine;

namespace AssetBundler;

/// <summary>Shows one asset of a bundle, and a view of its own while it is on its way.</summary>
public abstract class AbstractLoader<T> : Component
    where T : class
{
    protected T? asset;

    [Authored("Shown until the asset is there.", Optional = true)]
    private Prefab? loadingViewPrefab;

    [Authored("The bundle; the asset is named like it.", Optional = true)]
    private string assetPath = "";

    [Authored("Loads as soon as it exists.")]
    private bool loadOnAwake;

    private AssetRequest<T>? assetRequest;
    private AbstractLoadingView? loading;

    public string AssetPath => assetPath;

    /// <summary>Setting it removes the one before.</summary>
    public AbstractLoadingView? Loading
    {
        get => loading;
        set
        {
            loading.Alive()?.Object.Destroy();
            loading = value;
        }
    }

    public void Load(string path)
    {
        assetPath = path;
        LoadAsset();
    }

    public virtual void LoadAsset()
    {
        // Comes before the path check, so an empty path lets go of the old asset and starts
        // nothing.
        ReleaseAsset();
        if (string.IsNullOrEmpty(assetPath))
        {
            return;
        }

        InstantiateLoadingView();
        // The manager completes no disposed request, so an earlier path can't deliver over the new
        // one.
        assetRequest?.Dispose();
        assetRequest = new AssetRequest<T>(assetPath) { OnProgress = OnProgress, OnComplete = OnLoad, OnError = OnError };
        assetRequest.Load();
    }

    protected override void OnCreated()
    {
        if (loadOnAwake)
        {
            LoadAsset();
        }
    }

    protected virtual void InstantiateLoadingView() => Loading = loadingViewPrefab?.InstantiateTo<AbstractLoadingView>(Object);

    protected virtual void OnProgress(float progress) => loading.Alive()?.OnProgress(progress);

    /// <summary>
    /// An override must call this one, or the field stays unset and the view remains. The asset is
    /// null when the bundle holds none of type T.
    /// </summary>
    protected virtual void OnLoad(T? asset)
    {
        this.asset = asset;
        Loading = null;
    }

    protected virtual void OnError(Exception e) => Loading = null;

    /// <summary>
    /// Runs before each load and on destruction, so it must also cope with no asset.
    /// </summary>
    protected abstract void ReleaseAsset();

    protected override void OnDestroyed()
    {
        assetRequest?.Dispose();
        ReleaseAsset();
    }
}
