/*
 * Holds no callbacks, since its outcome can't change: registrations return the same instance, and
 * continuations pass the disposal on.
 */
namespace Vowline;

/// <summary>A promise that is abandoned from the start: Disposed callbacks run inside their registration.</summary>
public class DisposedPromise<T> : Promise<T>
{
    public override State State => State.Disposed;

    public override Promise<T> Done(Action<T> doneCallback) => this;

    public override Promise<T> Fail(Action<Exception> failedCallback) => this;

    public override Promise<T> Disposed(Action disposedCallback)
    {
        disposedCallback();
        return this;
    }

    public override Promise<U> Then<U>(Func<T, Promise<U>> done) => Promises.Disposed<U>();

    /// <summary>
    /// Not even fail runs, because disposal is no failure.
    /// </summary>
    public override Promise<U> Then<U>(Func<T, Promise<U>> done, Func<Exception, Promise<U>> fail) =>
        Promises.Disposed<U>();

    /// <summary>
    /// Sharing the instance is enough, as Dispose changes nothing here.
    /// </summary>
    public override Promise<T> Clone() => this;

    public override void Dispose()
    {
    }
}
