/*
 * Holds the state that all request routines share, and starts and ends their work. Initialize
 * clears everything and runs LoadManifest, which fetches the list of bundles; until that is there,
 * requests end with an error and VersionHash throws. LoadAsset and Download then start one routine
 * per request. Frame updates, pauses and global errors are passed on to the fetches in
 * loadReferences, and AbortAll takes everything down again.
 */
using System.Collections;
using Marrowby.Engine;

namespace AssetBundler;

/// <summary>
/// Fetches each bundle once, with all that it depends on, and keeps it open while a request or an asset in use holds a reference.
/// All work runs in routines on the main thread, one step a frame.
/// </summary>
/// <typeparam name="T">Fetches one bundle.</typeparam>
public abstract partial class AssetBundleManagerBase<T> : AbstractManager
    where T : class, IAssetBundleLoad, new()
{
    /// <summary>Only the end of a request reports 1.</summary>
    private const float ProgressClampRate = 0.99f;

    /// <summary>No request begins to fetch while so many bundles are on their way.</summary>
    private const int MaxLoad = 7;

    /// <summary>
    /// Names both the asset inside the manifest bundle and the entry of its fetch in
    /// loadReferences.
    /// </summary>
    private const string ManifestAssetName = "AssetBundleManifest";

    private const string noManifest = "AssetBundle Manager: No Manifest";

    private readonly Dictionary<string, DisposableReference<DisposableAssetBundle>> bundleReferences = [];
    /// <summary>
    /// Fetches by bundle name, each with a hold for every request that waits for it.
    /// </summary>
    private readonly Dictionary<string, DisposableReference<T>> loadReferences = [];
    /// <summary>
    /// Names only the bundles asked for, not their dependencies, so requests for different bundles
    /// can wait for a common dependency together.
    /// </summary>
    private readonly HashSet<string> loadingSemaphore = [];
    /// <summary>
    /// Bundles being made from fetched data right now; a second request for the same data waits
    /// instead of making it twice.
    /// </summary>
    private readonly HashSet<string> beingMade = [];
    private Uri? baseURL;
    private BundleManifest? manifest;
    private Bundle? manifestBundle;
    private Action? onAbort;

    public override bool IsBusy => loadReferences.Count > 0 || loadingSemaphore.Count > 0;

    public override int BusyNum => loadReferences.Count;

    public override int BusySemaphoreNum => loadingSemaphore.Count;

    public override void Initialize(Uri baseURL, Action<float>? progress, Action? complete, Action<Exception>? error)
    {
        this.baseURL = baseURL;
        // Must come before the routine starts, since it stops all routines of this component.
        Reset();
        StartRoutine(LoadManifest(progress, complete, error));
    }

    public void Reset()
    {
        AbortAll();
        manifest = null;
    }

    public override void AbortAll()
    {
        var handlers = onAbort;
        // Emptied before the call, so a handler that calls AbortAll again doesn't set off the
        // others twice.
        onAbort = null;
        handlers?.Invoke();
        // Routines end before the bundles are closed, so no step goes on with a closed one.
        StopAllRoutines();
        manifestBundle?.Dispose();
        manifestBundle = null;
        // Closes the bundles however many holds are left.
        foreach (var reference in bundleReferences.Values)
        {
            reference.Dispose();
        }

        foreach (var reference in loadReferences.Values)
        {
            reference.Dispose();
        }

        bundleReferences.Clear();
        loadReferences.Clear();
        // A name left in either set could keep later requests for that bundle waiting without end.
        loadingSemaphore.Clear();
        beingMade.Clear();
    }

    public override void LoadAsset<M>(AssetRequest<M> request) => StartRoutine(LoadAssetSteps(request));

    public override void Download(DownloadRequest request) => StartRoutine(DownloadSteps(request));

    public override Hash128 VersionHash(string assetBundleName) =>
        manifest?.HashOf(assetBundleName) ?? throw new Exception(noManifest);

    public override void ReportGlobalError(Exception ex)
    {
        // The table of fetches belongs to the main thread; walking it from another one could
        // collide with a change.
        if (!MainThread.IsCurrent)
        {
            MainThread.Post(() => ReportGlobalError(ex));
            return;
        }

        foreach (var reference in loadReferences.Values)
        {
            reference.Content?.ReportGlobalError(ex);
        }
    }

    protected override void OnApplicationPause(bool paused)
    {
        foreach (var reference in loadReferences.Values)
        {
            reference.Content?.OnPause(paused);
        }
    }

    protected override void OnUpdate()
    {
        // Update must not start a new fetch: adding to the table during the loop makes the
        // enumeration throw.
        foreach (var reference in loadReferences.Values)
        {
            reference.Content?.Update();
        }
    }

    protected override void OnDestroyed()
    {
        // The scene that made the requests is about to end, too.
        onAbort = null;
        AbortAll();
    }

    protected Uri UrlOf(string assetBundleName) => At(AssetBundlePath.Base + "/" + assetBundleName);

    /// <summary>
    /// Joined as text, because a relative Uri would replace the last segment of a base without a
    /// closing slash. Bases ending in "/v1" and "/v1/" both give "/v1/" and the path. Needs
    /// Initialize to have run.
    /// </summary>
    private Uri At(string path) => new(baseURL!.OriginalString.TrimEnd('/') + "/" + path);

    private IEnumerator LoadManifest(Action<float>? progress, Action? complete, Action<Exception>? error)
    {
        while (!IsReady)
        {
            yield return null;
        }

        var load = new T();
        // Entered like any other fetch, so that OnUpdate drives it and AbortAll disposes it.
        loadReferences.Add(ManifestAssetName, new DisposableReference<T>(ManifestAssetName, load));
        // Skips the cache lookup by version, since versions are only known from the manifest
        // itself.
        load.Download(At(AssetBundlePath.Manifest));
        while (!load.IsDone)
        {
            progress?.Invoke(load.Progress * ProgressClampRate);
            yield return null;
        }

        manifestBundle = load.Error is null ? load.LoadAssetBundle() : null;
        if (manifestBundle is null)
        {
            error?.Invoke(new Exception(load.Error ?? noManifest));
            yield break;
        }

        ReleaseLoadReference(ManifestAssetName);
        var asset = manifestBundle.Load<BundleManifest>(ManifestAssetName);
        yield return asset;
        manifest = asset.Result;
        manifestBundle.Dispose();
        // Cleared so that AbortAll doesn't dispose it a second time.
        manifestBundle = null;
        if (manifest is null)
        {
            error?.Invoke(new Exception(noManifest));
            yield break;
        }

        // The manifest is set by now, so the callback can make requests at once.
        complete?.Invoke();
        progress?.Invoke(1);
    }
}
