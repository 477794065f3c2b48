namespace Vowline.Internal;

/// <summary>Counts the inputs of one <see cref="Promises.AllDone{T}(List{Promise{T}})"/>.</summary>
internal sealed class AllPromiseFactory<T>
{
    private List<Promise<T>> promises = null!;
    private int resolvedCount;
    private int disposedCount;
    private int size;
    private T[] result = null!;
    private Deferred<T[]> deferred = null!;

    public Promise<T[]> Create(List<Promise<T>> promises)
    {
        if (promises.Count == 0)
        {
            return Promises.Resolved(Array.Empty<T>());
        }

        this.promises = promises;
        size = promises.Count;
        deferred = new Deferred<T[]>();
        result = new T[size];
        for (var i = 0; i < size; i++)
        {
            ObservePromise(i);
        }

        return deferred;
    }

    private void ObservePromise(int index) => promises[index].Done(value =>
    {
        result[index] = value;
        resolvedCount++;
        if (resolvedCount == size)
        {
            deferred.Resolve(result);
        }
        else
        {
            DisposeIfAbandoned();
        }
    }).Fail(deferred.Reject).Disposed(() =>
    {
        disposedCount++;
        DisposeIfAbandoned();
    });

    // An abandoned input never delivers its value, so the whole is abandoned too instead of waiting for ever. That happens only once no
    // input is pending, because a failure still under way has to reject the whole.
    private void DisposeIfAbandoned()
    {
        if (disposedCount > 0 && resolvedCount + disposedCount == size)
        {
            deferred.Dispose();
        }
    }
}
