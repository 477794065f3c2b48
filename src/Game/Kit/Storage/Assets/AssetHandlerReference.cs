using R3;

namespace Marrowby;

/// <summary>One user's hold on an asset. Disposing it withdraws a load under way.</summary>
public sealed class AssetHandlerReference : IDisposable
{
    private readonly CompositeDisposable disposables = new();
    private readonly AssetHandler handler;

    public AssetHandlerReference(AssetHandler handler)
    {
        this.handler = handler;
        handler.Retain();
    }

    /// <summary>Ends in the disposed state when the load fails, since the player is told then, or when a change of scene breaks it off.</summary>
    public Promise<T?> Load<T>()
        where T : class
    {
        if (handler.IsLoaded)
        {
            return Promises.Resolved(AssetUtil.Convert<T>(handler.LoadedAsset));
        }

        var result = new Deferred<T?>();
        var load = handler.Load();
        disposables.Add(load);
        disposables.Add(result);
        result.Disposed(load.Dispose);
        load.Disposed(result.Dispose);
        load.Done(asset => result.Resolve(AssetUtil.Convert<T>(asset)));
        return result;
    }

    public void Dispose()
    {
        if (disposables.IsDisposed)
        {
            return;
        }

        if (!handler.IsDisposed)
        {
            handler.Release();
        }

        disposables.Dispose();
    }
}
