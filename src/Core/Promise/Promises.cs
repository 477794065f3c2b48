using Vowline.Internal;

namespace Vowline;

/// <summary>Makes settled promises, and joins several promises into one.</summary>
public static class Promises
{
    public static Promise<T> Resolved<T>(T val) => new ResolvedPromise<T>(val);

    public static Promise<T> Rejected<T>(Exception? e) => new RejectedPromise<T>(e);

    public static Promise<T> Disposed<T>() => new DisposedPromise<T>();

    /// <inheritdoc cref="AllDone{T}(List{Promise{T}})"/>
    public static Promise<T[]> AllDone<T>(params Promise<T>[] promises) => AllDone(new List<Promise<T>>(promises));

    /// <inheritdoc cref="AllDone{T}(List{Promise{T}})"/>
    public static Promise<T[]> AllDone<T>(IEnumerable<Promise<T>> promises) => AllDone(new List<Promise<T>>(promises));

    /// <summary>
    /// Resolves with all values, in input order, once every input has resolved. The first failure rejects it. Where an
    /// input is disposed and none fails, it is disposed after the last input has ended.
    /// </summary>
    public static Promise<T[]> AllDone<T>(List<Promise<T>> promises) => new AllPromiseFactory<T>().Create(promises);

    /// <inheritdoc cref="AnyDone{T}(List{Promise{T}})"/>
    public static Promise<T> AnyDone<T>(params Promise<T>[] promises) => AnyDone(new List<Promise<T>>(promises));

    /// <inheritdoc cref="AnyDone{T}(List{Promise{T}})"/>
    public static Promise<T> AnyDone<T>(IEnumerable<Promise<T>> promises) => AnyDone(new List<Promise<T>>(promises));

    /// <summary>Resolves with the first value that arrives; disposed when every input has failed or been disposed.</summary>
    public static Promise<T> AnyDone<T>(List<Promise<T>> promises) => new AnyPromiseFactory<T>().Create(promises);
}
