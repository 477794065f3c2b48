/*
 * Wraps one engine web request that yields a finished bundle. One of the two start methods creates
 * the request, the owner polls IsPreDone, and LoadAssetBundle then takes the bundle and disposes
 * of this object. The engine does the work between frames, so Update has nothing to do.
 */
using Marrowby.Engine;

namespace AssetBundler;

/// <summary>Gets a bundle through the engine's own cache, which keeps each version on disk.</summary>
public sealed class WWWAssetBundleLoad : IAssetBundleLoad
{
    private WebRequest? www;
    private Uri? url;
    private bool isDisposed;
    private bool loaded;

    /// <summary>
    /// Taking the bundle clears www and with it IsPreDone; loaded keeps this true afterwards.
    /// </summary>
    public bool IsDone => loaded || IsPreDone;

    public bool IsPreDone => www is { IsDone: true };

    public string? Error => www?.Error is { } error ? $"{url} : {error}" : null;

    /// <summary>
    /// Without a request this is 0 before the start and 1 after the disposal.
    /// </summary>
    public float Progress => www?.Progress ?? (isDisposed ? 1 : 0);

    public void LoadFromCacheOrDownload(Uri url, Hash128 versionHash)
    {
        this.url = url;
        www = WebRequest.GetBundle(url.AbsoluteUri, versionHash);
    }

    public void Download(Uri url)
    {
        this.url = url;
        www = WebRequest.GetBundle(url.AbsoluteUri);
    }

    public void Update()
    {
    }

    public Bundle? LoadAssetBundle()
    {
        if (!IsPreDone)
        {
            return null;
        }

        // Must come before Dispose, which would otherwise close the very bundle that is returned.
        loaded = true;
        var bundle = www!.Bundle;
        Dispose();
        return bundle;
    }

    /// <summary>
    /// Calls back before it returns, with null while the request isn't done.
    /// </summary>
    public void LoadAssetBundleAsync(Action<Bundle?> onComplete, Action<Exception> onError) => onComplete(LoadAssetBundle());

    public void ReportGlobalError(Exception ex)
    {
    }

    public void OnPause(bool isPause)
    {
    }

    public void Dispose()
    {
        if (isDisposed)
        {
            return;
        }

        isDisposed = true;
        if (!loaded)
        {
            // Fetched for the cache only, so no caller has taken the bundle over to close it.
            www?.Bundle?.Dispose();
        }

        www?.Dispose();
        www = null;
        url = null;
    }
}
