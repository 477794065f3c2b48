/*
 * Counts holds on fetches and on open bundles, in two tables keyed by bundle name. The request
 * steps take a hold on an open bundle or, failing that, on its fetch; ConvertReferenceAsync makes
 * the fetched data a bundle and moves the holds over to it. UnloadAssetBundle gives back the holds
 * of a completed request, GiveUp those of one that stops waiting.
 */
using System.Collections;
using Marrowby.Engine;

namespace AssetBundler;

/// <summary>Who holds which bundle, and who waits for which fetch.</summary>
public abstract partial class AssetBundleManagerBase<T>
{
    public override void UnloadAssetBundle(string assetBundleName)
    {
        if (manifest is null)
        {
            return;
        }

        foreach (var name in WithDependencies(assetBundleName))
        {
            ReleaseBundleReference(name);
        }
    }

    /// <summary>
    /// The bundle itself comes first. Needs the manifest; routines check it once at their start,
    /// which is enough, since Reset stops them before it drops the manifest.
    /// </summary>
    private IEnumerable<string> WithDependencies(string assetBundleName) =>
        manifest!.DependenciesOf(assetBundleName).Prepend(assetBundleName);

    private DisposableReference<DisposableAssetBundle>? FindAssetBundleReference(string name) =>
        bundleReferences.GetValueOrDefault(name);

    /// <summary>
    /// Shares a fetch that is already under way, so requests with a common dependency fetch it
    /// once. It takes no hold; the caller must call Retain.
    /// </summary>
    private DisposableReference<T> FindOrCreateLoadReference(string name)
    {
        if (loadReferences.TryGetValue(name, out var known))
        {
            return known;
        }

        var load = new T();
        var reference = new DisposableReference<T>(name, load);
        loadReferences.Add(name, reference);
        load.LoadFromCacheOrDownload(UrlOf(name), VersionHash(name));
        return reference;
    }

    private void ReleaseLoadReference(string name)
    {
        if (loadReferences.TryGetValue(name, out var reference) && reference.Release())
        {
            loadReferences.Remove(name);
        }
    }

    private void ReleaseBundleReference(string name)
    {
        if (bundleReferences.TryGetValue(name, out var reference) && reference.Release())
        {
            bundleReferences.Remove(name);
        }
    }

    private void ReleaseBundleReferences(List<DisposableReference<DisposableAssetBundle>> references)
    {
        foreach (var reference in references)
        {
            // The release goes by name, so without this check a disposed reference could cost a
            // newer one of the same name a hold.
            if (!reference.IsDisposed)
            {
                ReleaseBundleReference(reference.Name);
            }
        }
    }

    /// <summary>Gives up waiting. Where another request has made the bundle meanwhile, the hold has moved to the bundle.</summary>
    private void GiveUp(DisposableReference<T> reference)
    {
        if (reference.IsDisposed)
        {
            ReleaseBundleReference(reference.Name);
        }
        else
        {
            ReleaseLoadReference(reference.Name);
        }
    }

    /// <summary>
    /// Finished fetches count as 1 each. With one finished and two at 0.5 and 0.3 the result is (1
    /// + 0.5 + 0.3) / 3 = 0.6. At least one fetch must be given, running or finished, or this
    /// divides zero by zero.
    /// </summary>
    private static float GetLoadProgress(List<DisposableReference<T>> nowLoadings, float loadedProgress)
    {
        var sum = loadedProgress;
        foreach (var reference in nowLoadings)
        {
            sum += reference.Content?.Progress ?? 1;
        }

        return sum / (nowLoadings.Count + loadedProgress);
    }

    /// <summary>
    /// Makes the fetched data a bundle. Several requests may wait for the same data; the first one makes the bundle, and all of
    /// them hold it from then on.
    /// </summary>
    private IEnumerator ConvertReferenceAsync(
        DisposableReference<T> loadReference,
        Action<DisposableReference<DisposableAssetBundle>> onComplete,
        Action<Exception> onError)
    {
        // Another request may be making this bundle. If it succeeds, the bundle is found below; if
        // it fails, this request tries for itself.
        while (beingMade.Contains(loadReference.Name))
        {
            yield return null;
        }

        if (FindAssetBundleReference(loadReference.Name) is { } known)
        {
            // No Retain here: whoever made the bundle has already moved this request's hold to it.
            onComplete(known);
            yield break;
        }

        if (loadReference.IsDisposed)
        {
            onError(new Exception("asset bundle load is already disposed : " + loadReference.Name));
            yield break;
        }

        var isDone = false;
        Bundle? bundle = null;
        Exception? failure = null;
        loadReference.Content!.LoadAssetBundleAsync(
            loaded =>
            {
                bundle = loaded;
                isDone = true;
            },
            e =>
            {
                failure = e;
                isDone = true;
            });
        beingMade.Add(loadReference.Name);
        while (!isDone)
        {
            yield return null;
        }

        beingMade.Remove(loadReference.Name);
        if (failure is not null || bundle is null)
        {
            // The hold on the fetch stays as it was; the caller gives it back through GiveUp.
            onError(failure ?? new ArgumentException($"'assetBundle' is null. {loadReference.Name}"));
            yield break;
        }

        var reference = new DisposableReference<DisposableAssetBundle>(loadReference.Name, new DisposableAssetBundle(bundle));
        bundleReferences.Add(loadReference.Name, reference);
        // The count is read once, because each round lowers it. With 3 requests waiting, the
        // bundle gains 3 holds and the fetch loses 3. Retain comes first, so the bundle is held
        // before the fetch is let go.
        for (var count = loadReference.Reference; count > 0; count--)
        {
            reference.Retain();
            ReleaseLoadReference(loadReference.Name);
        }

        onComplete(reference);
    }
}
