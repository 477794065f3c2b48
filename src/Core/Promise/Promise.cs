using System.Runtime.ExceptionServices;

namespace Vowline;

/// <summary>
/// A result that arrives later. It ends in one of three ways, or never: resolved with a value, rejected with an
/// exception, or disposed (abandoned).
/// </summary>
/// <remarks>
/// Callbacks run synchronously: inside the call that settles the promise, in the order of registration, or inside
/// the registering call when the promise already has the matching outcome. Nothing here catches an exception of a
/// callback except the two ...WithCatch operations: it leaves the settling (or registering) call, and the callbacks
/// after it do not run. There are no locks: one thread at a time may register on a promise and settle it; results of
/// worker threads go through VowlineExtension.OnMainThread.
/// </remarks>
public abstract class Promise<T> : IDisposable
{
    private static Action<Exception>? rethrow;

    protected Promise()
    {
    }

    public abstract State State { get; }

    public bool IsPending => State == State.Pending;

    public bool IsNotPending => State != State.Pending;

    public bool IsResolved => State == State.Resolved;

    public bool IsRejected => State == State.Rejected;

    public bool IsDisposed => State == State.Disposed;

    /// <summary>Calls back with the value on resolution, at once when already resolved. Returns this promise.</summary>
    public abstract Promise<T> Done(Action<T> doneCallback);

    /// <summary>Calls back with the exception on rejection, at once when already rejected. Returns this promise.</summary>
    public abstract Promise<T> Fail(Action<Exception> failedCallback);

    /// <summary>Calls back on disposal, at once when already disposed. Returns this promise.</summary>
    public abstract Promise<T> Disposed(Action disposedCallback);

    /// <summary>
    /// Starts the next step with the value and returns a promise that ends as that step's promise does. A failure or
    /// disposal of this promise passes on without calling <paramref name="done"/>.
    /// </summary>
    public abstract Promise<U> Then<U>(Func<T, Promise<U>> done);

    /// <summary>
    /// Starts the next step with the value, or <paramref name="fail"/> after a failure, and returns a promise that ends as that
    /// step's promise does.
    /// </summary>
    public abstract Promise<U> Then<U>(Func<T, Promise<U>> done, Func<Exception, Promise<U>> fail);

    /// <summary>A promise that settles like this one and can be disposed without touching it.</summary>
    public abstract Promise<T> Clone();

    /// <summary>Abandons a pending promise; a settled one stays as it is.</summary>
    public abstract void Dispose();

    /// <summary>A promise of the mapped value. An exception of the selector is not caught.</summary>
    public Promise<U> Select<U>(Func<T, U> selector)
    {
        var result = new Deferred<U>();
        Done(value => result.Resolve(selector(value))).Fail(result.Reject).Disposed(result.Dispose);
        return result;
    }

    /// <summary>A promise of the mapped value. An exception of the selector rejects it.</summary>
    public Promise<U> SelectWithCatch<U>(Func<T, U> selector)
    {
        var result = new Deferred<U>();
        Done(value =>
        {
            try
            {
                result.Resolve(selector(value));
            }
            catch (Exception e)
            {
                // Also reached when a callback of the new promise throws; it is resolved by then and ignores this.
                result.Reject(e);
            }
        }).Fail(result.Reject).Disposed(result.Dispose);
        return result;
    }

    /// <summary>A promise of the same value if the condition holds for it; otherwise the new promise is disposed.</summary>
    public Promise<T> Where(Func<T, bool> condition)
    {
        var result = new Deferred<T>();
        Done(value =>
        {
            if (condition(value))
            {
                result.Resolve(value);
            }
            else
            {
                result.Dispose();
            }
        }).Fail(result.Reject).Disposed(result.Dispose);
        return result;
    }

    /// <summary>
    /// Starts the next step with the value and returns a promise that ends as that step's promise does. An exception of
    /// <paramref name="done"/> rejects it.
    /// </summary>
    public Promise<U> ThenWithCatch<U>(Func<T, Promise<U>> done) => Then(value =>
    {
        try
        {
            return done(value);
        }
        catch (Exception e)
        {
            return new RejectedPromise<U>(e);
        }
    });

    /// <summary>
    /// Turns a rejection into an exception thrown out of the call that rejects this promise, or out of this call when
    /// it is already rejected. Returns this promise.
    /// </summary>
    public Promise<T> ThrowOnFail() => Fail(rethrow ??= ExceptionDispatchInfo.Throw);
}
