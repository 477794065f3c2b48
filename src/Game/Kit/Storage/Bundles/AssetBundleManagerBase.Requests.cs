/*
 * Carries out asset requests and downloads as routines. LoadAssetSteps waits its turn, takes hold
 * of the bundle and its dependencies in HoldBundles and gets the asset in TakeAsset; DownloadSteps
 * waits likewise, but FillCache only fetches what the cache lacks and makes no bundle. While
 * either works, the bundle's name stands in loadingSemaphore, which keeps other requests for it
 * waiting. Iterators can't return a result or have out parameters, so inner steps report failures
 * through a callback.
 */
using System.Collections;
using Marrowby;
using Marrowby.Engine;

namespace AssetBundler;

/// <summary>The steps of requests.</summary>
public abstract partial class AssetBundleManagerBase<T>
{
    /// <summary>
    /// Waits until there is room for more fetches and no other fetch of this bundle runs. Bundles that are still being made take no
    /// room: they only wait, and what is ready would wait behind them.
    /// </summary>
    private IEnumerator WaitForTurn(string assetBundleName)
    {
        // Of 9 fetches with 3 unfinished ones only 6 count, so the request may go on. The limit is
        // tested per request, not per fetch: one that starts at 6 and needs 5 new bundles brings
        // the count to 11.
        while (loadReferences.Keys.Count(name => !IsUnfinished(name)) >= MaxLoad)
        {
            yield return null;
        }

        while (loadingSemaphore.Contains(assetBundleName))
        {
            yield return null;
        }
    }

    private bool IsUnfinished(string name) => manifest?.HashOf(name) == Hash128.Unfinished;

    private IEnumerator LoadAssetSteps<M>(AssetRequest<M> request)
        where M : class
    {
        void Abort()
        {
            Debug.LogWarningFormat("!! onAbort !!: {0}", request.AssetName);
            request.CallAbort();
        }

        // AbortAll calls this before it stops the routines, so the request hears of the end
        // although its steps go no further. The outer finally takes it off again, so that no
        // finished request is told of an abort.
        onAbort += Abort;
        try
        {
            if (manifest is null)
            {
                request.CallError(new Exception(noManifest));
                yield break;
            }

            yield return WaitForTurn(request.AssetBundleName);
            // The request may have been disposed while it waited. Nothing is held yet, so there is
            // nothing to give back.
            if (request.IsDisposed)
            {
                yield break;
            }

            Exception? failure = null;
            loadingSemaphore.Add(request.AssetBundleName);
            try
            {
                var held = new List<DisposableReference<DisposableAssetBundle>>();
                yield return HoldBundles(request, held, e => failure = e);
                if (failure is null)
                {
                    yield return TakeAsset(request, held);
                }
            }
            finally
            {
                loadingSemaphore.Remove(request.AssetBundleName);
            }

            // Reported only after the name has left loadingSemaphore, so a new request made from
            // the error callback isn't held up by this one.
            if (failure is not null)
            {
                request.CallError(failure);
            }
        }
        finally
        {
            onAbort -= Abort;
        }
    }

    /// <summary>Takes hold of the bundle and all that it needs. After a failure nothing is held.</summary>
    private IEnumerator HoldBundles<M>(
        AssetRequest<M> request, List<DisposableReference<DisposableAssetBundle>> held, Action<Exception> onError)
        where M : class
    {
        var loading = new List<DisposableReference<T>>();
        // All holds are taken before the first wait, so no release by another request can close a
        // bundle or drop a fetch that this one counts on.
        foreach (var name in WithDependencies(request.AssetBundleName))
        {
            if (FindAssetBundleReference(name) is { } reference)
            {
                reference.Retain();
                held.Add(reference);
            }
            else
            {
                var load = FindOrCreateLoadReference(name);
                load.Retain();
                loading.Add(load);
            }
        }

        if (loading.Count == 0)
        {
            yield break;
        }

        Exception? failure = null;
        // Waits for all fetches together, but ends at the first error. A fetch without Content no
        // longer counts as running, since another request may have turned it into a bundle.
        while (failure is null && loading.Exists(static load => load.Content is { IsPreDone: false }))
        {
            failure = FindError(loading);
            if (failure is null)
            {
                yield return null;
            }
        }

        // The loop can end because the last fetch is done, without having looked at its error.
        failure ??= FindError(loading);
        var fetched = loading.Count;
        // Success moves the first entry from loading to held, which brings the loop to its end. A
        // failed entry stays in loading, so each hold is in exactly one of the two lists when they
        // are given back below.
        while (failure is null && loading.Count > 0)
        {
            yield return ConvertReferenceAsync(
                loading[0],
                reference =>
                {
                    held.Add(reference);
                    loading.RemoveAt(0);
                },
                e => failure = e);
        }

        if (failure is not null)
        {
            ReleaseBundleReferences(held);
            loading.ForEach(GiveUp);
            onError(failure);
            yield break;
        }

        // Loading is empty here, so 3 fetched bundles give 3 / 3 = 1, reported as 0.99.
        request.CallProgress(GetLoadProgress(loading, fetched) * ProgressClampRate);
        yield return null;
    }

    private static Exception? FindError(List<DisposableReference<T>> loading)
    {
        foreach (var load in loading)
        {
            if (load.Content?.Error is { } error)
            {
                return new Exception(error);
            }
        }

        return null;
    }

    /// <summary>
    /// Loads the asset from its bundle and completes the request, which releases the bundles later. If the request was disposed
    /// meanwhile, releases the bundles here and frees the asset.
    /// </summary>
    private IEnumerator TakeAsset<M>(AssetRequest<M> request, List<DisposableReference<DisposableAssetBundle>> held)
        where M : class
    {
        if (request.IsDisposed)
        {
            ReleaseBundleReferences(held);
            yield break;
        }

        // Present for sure: HoldBundles has put a hold on it, and that hold isn't given back
        // before this point.
        var bundle = FindAssetBundleReference(request.AssetBundleName)!.Content!;
        var load = bundle.LoadAssetAsync(request.AssetName, typeof(M));
        yield return load;
        // Asked again, because the request may have been disposed while the asset was loading.
        if (request.IsDisposed)
        {
            ReleaseBundleReferences(held);
            Resources.Unload(load.Result);
            yield break;
        }

        // An asset of another type completes the request with null, not with an error. Here
        // completion comes before the final progress; a download reports them the other way round.
        request.CallComplete(load.Result as M);
        request.CallProgress(1);
    }

    /// <summary>
    /// Does not subscribe to onAbort, so a download that is aborted gets no call.
    /// </summary>
    private IEnumerator DownloadSteps(DownloadRequest request)
    {
        if (manifest is null)
        {
            request.CallError(new Exception(noManifest));
            yield break;
        }

        yield return WaitForTurn(request.AssetBundleName);
        if (request.IsDisposed)
        {
            yield break;
        }

        Exception? failure = null;
        loadingSemaphore.Add(request.AssetBundleName);
        try
        {
            yield return FillCache(request, e => failure = e);
            if (failure is null && !request.IsDisposed)
            {
                request.CallProgress(1);
                request.CallComplete();
            }
        }
        finally
        {
            loadingSemaphore.Remove(request.AssetBundleName);
        }

        if (failure is not null)
        {
            request.CallError(failure);
        }
    }

    /// <summary>
    /// Fetches the bundle and its dependencies as far as the cache lacks them. Each hold is given
    /// back as soon as its fetch is done, as the data is only meant to lie in the cache. If all is
    /// cached already, it ends at once.
    /// </summary>
    private IEnumerator FillCache(DownloadRequest request, Action<Exception> onError)
    {
        var loading = new List<DisposableReference<T>>();
        foreach (var name in WithDependencies(request.AssetBundleName))
        {
            // An unfinished bundle is never kept, so there is nothing to wait for.
            if (!IsCached(name) && !IsUnfinished(name))
            {
                var load = FindOrCreateLoadReference(name);
                load.Retain();
                loading.Add(load);
            }
        }

        var loadedProgress = 0f;
        while (loading.Count > 0)
        {
            if (FindError(loading) is { } failure)
            {
                loading.ForEach(GiveUp);
                onError(failure);
                yield break;
            }

            // Runs backwards, because RemoveAt shifts the entries behind it.
            for (var i = loading.Count - 1; i >= 0; i--)
            {
                if (loading[i].Content is not { IsDone: false })
                {
                    // GiveUp also fits when an asset request has made the bundle meanwhile; the
                    // hold then comes off the bundle.
                    GiveUp(loading[i]);
                    loading.RemoveAt(i);
                    loadedProgress++;
                }
            }

            // With one of three done and the others at 0.5 and 0.3, this reports 0.6 * 0.99 =
            // 0.594.
            request.CallProgress(GetLoadProgress(loading, loadedProgress) * ProgressClampRate);
            yield return null;
        }
    }
}
