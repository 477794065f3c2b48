namespace Marrowby.Engine;

/// <summary>Something large that can be made again: it is kept only until the collector comes by while nobody holds it.</summary>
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
