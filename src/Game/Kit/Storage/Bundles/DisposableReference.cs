namespace AssetBundler;

/// <summary>Counts who needs something, and disposes of it with the last one.</summary>
public sealed class DisposableReference<T>(string name, T content) : IDisposable
    where T : class, IDisposable
{
    private T? content = content;

    public int Reference { get; private set; }

    public string Name => name;

    /// <summary>Null after the disposal.</summary>
    public T? Content => content;

    public bool IsDisposed { get; private set; }

    public void Retain() => Reference++;

    /// <summary>True when no owner needs it any more; it is disposed then.</summary>
    public bool Release()
    {
        if (--Reference > 0)
        {
            return false;
        }

        Dispose();
        return true;
    }

    public void Dispose()
    {
        IsDisposed = true;
        content?.Dispose();
        content = null;
    }
}
