namespace Marrowby;

/// <summary>The asset of one path, loaded or on its way, shared by all who use it.</summary>
public abstract class AssetHandler(string name) : IDisposable
{
    protected object? loadedAsset;

    public string Name => name;

    public int ReferenceCount { get; private set; }

    public object? LoadedAsset => loadedAsset;

    public bool IsLoaded => loadedAsset is not null;

    public bool IsDisposed { get; private set; }

    /// <summary>Ends in the disposed state when the asset is given up before it arrives.</summary>
    public abstract Promise<object?> Load();

    public void Retain() => ReferenceCount++;

    /// <summary>The last one to let go frees the asset.</summary>
    public void Release()
    {
        if (--ReferenceCount <= 0)
        {
            Dispose();
        }
    }

    /// <summary>Frees the asset even while it is used, and gives up a load that is on its way.</summary>
    public virtual void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        IsDisposed = true;
        ReferenceCount = 0;
        Unload();
        GC.SuppressFinalize(this);
    }

    protected abstract void Unload();
}
