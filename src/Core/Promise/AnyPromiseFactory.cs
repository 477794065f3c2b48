/*
 * Joins promises into one that takes the first value; an input that fails or is disposed only
 * counts as a loss, and its exception is dropped.
 */
namespace Vowline.Internal;

/// <summary>Counts the inputs of one <see cref="Promises.AnyDone{T}(List{Promise{T}})"/>.</summary>
internal sealed class AnyPromiseFactory<T>
{
    private int nonResolvedCount;
    private int size;
    private Deferred<T> deferred = null!;

    public Promise<T> Create(List<Promise<T>> promises)
    {
        if (promises.Count == 0)
        {
            return Promises.Disposed<T>();
        }

        // Both are set before the loop, because an input that is already settled calls back inside
        // its registration.
        size = promises.Count;
        deferred = new Deferred<T>();
        foreach (var promise in promises)
        {
            ObservePromise(promise);
        }

        return deferred;
    }

    private void ObservePromise(Promise<T> promise) =>
        promise.Done(deferred.Resolve).Fail(_ => CountLoss()).Disposed(CountLoss);

    private void CountLoss()
    {
        nonResolvedCount++;
        if (nonResolvedCount == size)
        {
            deferred.Dispose();
        }
    }
}
