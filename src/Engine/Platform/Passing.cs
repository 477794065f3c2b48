namespace Marrowby.Engine;

/// <summary>
/// Holds a large object that can be made again: once nothing else refers to it, the garbage collector may take it.
/// </summary>
public sealed class Passing<T>(Func<T> make) where T : class
{
    private readonly WeakReference<T?> kept = new(null);

    public T Value
    {
        get
        {
            if (!kept.TryGetTarget(out var value))
            {
                kept.SetTarget(value = make());
            }

            return value;
        }
    }
}
