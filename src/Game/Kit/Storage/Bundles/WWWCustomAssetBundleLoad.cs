/*
 * Loads a bundle in two stages: first its bytes, from the disk cache or the network, then the
 * opening in memory. The cache answers through callbacks, while Update notices a finished download
 * and later a finished, failed or overdue opening, so it must keep being called until
 * LoadAssetBundleAsync has reported. Downloaded bytes are usable at once and are written to disk
 * in the background. Dispose may come at any stage, so each late callback checks isDisposed before
 * it touches the state.
 */
using System.Diagnostics;
using Marrowby.Engine;
using Debug = Marrowby.Debug;

namespace AssetBundler;

/// <summary>
/// Gets a bundle's bytes from <see cref="CustomCaching"/> or the network, then opens them in memory. That may fail once and
/// must not take longer than six seconds, pauses not counted.
/// </summary>
public sealed class WWWCustomAssetBundleLoad : IAssetBundleLoad
{
    private const int timeoutSeconds = 5;

    private WebRequest? www;
    private Uri? url;
    private Hash128 versionHash;
    private bool isDisposed;
    private bool loaded;
    private bool downloadOrReadDone;
    private bool downloadOnly;
    private byte[]? bytes;
    /// <summary>
    /// Null until the cache has answered, then true for the disk or false for the network. A failed
    /// read turns true into false.
    /// </summary>
    private bool? isCached;
    private string assetBundleName = "";
    private Task<Bundle>? craeteRequest;
    private Action<Bundle?>? onCompleteLoadFromMemoryAsync;
    private Action<Exception>? onErrorLoadFromMemoryAsync;
    private Stopwatch? timeoutWatch;
    /// <summary>
    /// One retry, so LoadAssetBundleAsync leads to two openings at most.
    /// </summary>
    private int retryableCount = 1;
    private Exception? globalException;

    public bool IsDone => IsPreDone || loaded;

    /// <summary>
    /// Also true after a failed request, so look at Error before taking the bundle.
    /// </summary>
    public bool IsPreDone => downloadOrReadDone || Error is not null;

    public string? Error => !downloadOrReadDone && www?.Error is { } error ? $"{url} : {error}" : null;

    /// <summary>
    /// Follows the request only on the network way, such as 0.4 for a request at 0.4. It stays 0
    /// while the cache is asked or read, and jumps to 1 once the bytes are there.
    /// </summary>
    public float Progress => downloadOrReadDone || isDisposed ? 1 : useWww ? www?.Progress ?? 0 : 0;

    private bool useWww => downloadOnly || isCached == false;

    public void LoadFromCacheOrDownload(Uri url, Hash128 versionHash)
    {
        this.url = url;
        this.versionHash = versionHash;
        // The path alone is the cache key. WWWCustomAssetBundleManager.IsCached builds the same
        // one; if they differed, it would miss bundles that are kept.
        assetBundleName = url.LocalPath;
        CustomCachingLog.LogFormat("begin LoadFromCacheOrDownload & IsCachedAsync() {0}", url);
        CustomCaching.IsCachedAsync(assetBundleName, versionHash, answer =>
        {
            // The answer may come after Dispose, which has cleared the field url; the lambda uses
            // the parameter instead. A request started now would have no one to dispose of it.
            if (isDisposed)
            {
                Debug.LogWarningFormat("[caching] loadl is already disposed in wait for IsCachedAsync() {0}", url);
                return;
            }

            CustomCachingLog.LogFormat("done IsCachedAsync() as {0} {1}", answer, url);
            isCached = answer;
            if (answer)
            {
                CustomCaching.ReadCacheAsync(assetBundleName, TakeCache, DropCache);
            }
            else
            {
                www = WebRequest.Get(url.AbsoluteUri);
            }
        });
    }

    public void Download(Uri url)
    {
        this.url = url;
        assetBundleName = url.LocalPath;
        downloadOnly = true;
        www = WebRequest.Get(url.AbsoluteUri);
    }

    public void Update()
    {
        if (craeteRequest is not null)
        {
            // Once an opening has begun, only its outcome matters; the bytes were there before it.
            WatchLoadFromMemory();
        }
        else if (useWww && www is { IsDone: true, Error: null } && !downloadOrReadDone)
        {
            TakeDownload(www.Bytes);
        }
    }

    /// <summary>
    /// Opens on the calling thread and works once: success and failure both end in Dispose, and a
    /// later call gets null.
    /// </summary>
    public Bundle? LoadAssetBundle()
    {
        if (isDisposed || !downloadOrReadDone)
        {
            return null;
        }

        loaded = true;
        try
        {
            return Bundle.Open(assetBundleName, bytes!);
        }
        catch (BundleException)
        {
            // Removes the copy on disk, so that the next load fetches from the network instead of
            // failing on the same bytes. The message is built before the finally block clears url.
            CustomCaching.CleanCache(assetBundleName);
            throw new BundleException($"[caching] failed LoadFromMemory() : {url} , {CustomCaching.GetCachePath(assetBundleName)} ");
        }
        finally
        {
            Dispose();
        }
    }

    public void LoadAssetBundleAsync(Action<Bundle?> onComplete, Action<Exception> onError)
    {
        // Kept because the outcome is told from a later Update, not from here. The two misuse
        // cases below report at once.
        onCompleteLoadFromMemoryAsync = onComplete;
        onErrorLoadFromMemoryAsync = onError;
        if (isDisposed)
        {
            onError(new Exception("call LoadAssetBundleAsync() when already disposed : " + assetBundleName));
        }
        else if (downloadOrReadDone)
        {
            timeoutWatch = Stopwatch.StartNew();
            craeteRequest = Bundle.OpenAsync(assetBundleName, bytes!);
        }
        else
        {
            onError(new Exception("call LoadAssetBundleAsync() when waiting LoadFromMemoryAsync() : " + assetBundleName));
        }
    }

    public void ReportGlobalError(Exception ex) => globalException = ex;

    public void OnPause(bool isPause)
    {
        if (isPause)
        {
            timeoutWatch?.Stop();
        }
        else
        {
            timeoutWatch?.Start();
        }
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
            // An opening can't be stopped, so a bundle that arrives after the disposal is closed
            // here. A failed opening has no result and is left out.
            craeteRequest?.ContinueWith(static late => late.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        }

        www?.Dispose();
        www = null;
        url = null;
        bytes = null;
    }

    private void TakeBytes(byte[] read)
    {
        if (!isDisposed)
        {
            bytes = read;
            downloadOrReadDone = true;
        }
    }

    private void TakeCache(byte[] read)
    {
        // The version is the hash of the content, so damage shows here, before the opening. A
        // mismatch takes the same way as an unreadable file.
        if (Hash128.Of(read) == versionHash)
        {
            TakeBytes(read);
        }
        else
        {
            DropCache(new BundleException("it is damaged"));
        }
    }

    /// <summary>The file vanished or is damaged: the network still has it.</summary>
    private void DropCache(Exception e)
    {
        Log.Warning($"A bundle kept on disk can't be read and is fetched anew: {e.Message}");
        CustomCaching.CleanCache(assetBundleName);
        // The files are removed even after a disposal, but only a live load starts the request;
        // url is null otherwise.
        if (!isDisposed)
        {
            isCached = false;
            www = WebRequest.Get(url!.AbsoluteUri);
        }
    }

    private void TakeDownload(byte[] downloaded)
    {
        // Sets downloadOrReadDone before the request goes, so IsDone and Progress never fall back
        // in between.
        TakeBytes(downloaded);
        www!.Dispose();
        www = null;
        if (downloadOnly)
        {
            // Download was given no version, and without one the cache could not recognize the
            // bundle later.
            return;
        }

        // The writes outlive this object if need be. The version follows only when the bytes are
        // written, so a broken-off write never passes for a kept bundle.
        var (key, version) = (assetBundleName, versionHash);
        CustomCaching.WriteCacheAsync(
            key, downloaded, () => CustomCaching.WriteVersionAsync(key, version, () => isCached = true, GiveUp), GiveUp);

        // The bundle is in memory, so the game goes on without a copy on disk.
        void GiveUp(Exception e)
        {
            Log.Warning($"A bundle could not be kept on disk: {e.Message}");
            CustomCaching.CleanCache(key);
        }
    }

    private void WatchLoadFromMemory()
    {
        if (loaded || isDisposed)
        {
            return;
        }

        if (craeteRequest is { IsCompletedSuccessfully: true })
        {
            // Marks the bundle as handed over, so Dispose doesn't close it. The bytes are let go
            // before the handler runs.
            loaded = true;
            var bundle = craeteRequest.Result;
            Dispose();
            onCompleteLoadFromMemoryAsync!(bundle);
        }
        else if (craeteRequest!.IsCompleted)
        {
            // The opening failed, so the copy on disk goes; a retry uses the bytes still in
            // memory.
            CustomCaching.CleanCache(assetBundleName);
            if (retryableCount > 0)
            {
                Retry();
            }
            else
            {
                Fail("LoadAssetBundleAsync is done, but assetbundle is Null !! data was broken. or Maybe low free space in storage : " + url);
            }
        }
        else if (timeoutWatch!.Elapsed.TotalSeconds >= timeoutSeconds + 1)
        {
            Fail($"timeout LoadFromMemoryAsync, Maybe low free space in strage : {assetBundleName} dispose:{isDisposed}");
        }
    }

    private void Fail(string message)
    {
        // With loaded still false, Dispose also arranges the closing of a bundle that comes after
        // the timeout. It makes later Updates return early too, so the failure is told once.
        Dispose();
        onErrorLoadFromMemoryAsync!(new Exception(message));
    }

    private void Retry()
    {
        retryableCount--;
        // The engine's complaint serves only this message and is then cleared, so it isn't blamed
        // for the next opening.
        Debug.LogWarningFormat(
            "[caching] null done Retry {0} : {1} ", assetBundleName, globalException?.Message ?? "no globalException");
        globalException = null;
        timeoutWatch!.Restart();
        craeteRequest = Bundle.OpenAsync(assetBundleName, bytes!);
    }
}
