/*
 * Loads one asset through a single AssetRequest and gives each caller a Deferred of its own. Load
 * queues the Deferred and starts a request if none is running; OnComplete keeps the asset and
 * resolves the queue. A failure or an early abort ends in Dispose, whose Unload disposes those
 * still waiting.
 */
using System.Runtime.ExceptionServices;
using AssetBundler;

namespace Marrowby;

/// <summary>An asset that is named like its bundle. All who wait for it share one request.</summary>
public sealed class AssetBundleHandler(string name) : AssetHandler(name)
{
    private readonly List<Deferred<object?>> deferreds = [];
    private AssetRequest<object>? request;
    /// <summary>
    /// Kept apart from IsLoaded because a request may complete with null; later calls then get that
    /// null without a new request.
    /// </summary>
    private bool completed;

    public override Promise<object?> Load()
    {
        if (IsDisposed)
        {
            return Promises.Disposed<object?>();
        }

        if (completed)
        {
            return Promises.Resolved(loadedAsset);
        }

        var deferred = new Deferred<object?>();
        deferreds.Add(deferred);
        deferred.Disposed(() => Withdraw(deferred));
        if (request is null)
        {
            request = new AssetRequest<object>(Name.ToLowerInvariant()) { OnComplete = OnComplete, OnError = OnError, OnAbort = OnAbort };
            request.Load();
        }

        return deferred;
    }

    protected override void Unload()
    {
        request?.Dispose();
        request = null;
        foreach (var deferred in TakeDeferreds())
        {
            deferred.Dispose();
        }

        AssetUtil.Unload(loadedAsset);
        loadedAsset = null;
    }

    /// <summary>The request is given up with the last one who waits.</summary>
    private void Withdraw(Deferred<object?> deferred)
    {
        // With two waiting, the first to withdraw leaves a count of 1 and the request runs on; the
        // second makes it 0 and ends it.
        if (!IsDisposed && deferreds.Remove(deferred) && deferreds.Count == 0 && !IsLoaded)
        {
            request?.Dispose();
            request = null;
        }
    }

    private void OnComplete(object? asset)
    {
        if (IsDisposed)
        {
            return;
        }

        completed = true;
        loadedAsset = asset;
        request = null;
        foreach (var deferred in TakeDeferreds())
        {
            deferred.Resolve(asset);
        }
    }

    /// <summary>Throws, so that the log's watcher tells the player.</summary>
    private void OnError(Exception e)
    {
        // Comes before the throw, which leaves the method, so that those waiting are disposed.
        Dispose();
        ExceptionDispatchInfo.Throw(e);
    }

    private void OnAbort()
    {
        if (!completed)
        {
            Dispose();
        }
    }

    private Deferred<object?>[] TakeDeferreds()
    {
        // Copied and emptied first, so that callbacks can change the list during the caller's
        // loop.
        var waiting = deferreds.ToArray();
        deferreds.Clear();
        return waiting;
    }
}
