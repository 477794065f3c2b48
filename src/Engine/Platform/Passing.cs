namespace Marrowby.Engine;

/// <summary>Something large that can be made again: it is kept only until the collector comes by while nobody holds it.</summary>
public sealed class Passing<T>(Func<T> make) where T : class
{
    private readonly WeakReference<T?> _kept = new(null);

    public T Value
    {
        get
        {
            if (!_kept.TryGetTarget(out var value)) _kept.SetTarget(value = make());
            return value;
        }
    }
}
