namespace Vowline;

/// <summary>A promise that has failed from the start: Fail callbacks run inside their registration.</summary>
public class RejectedPromise<T>(Exception? e) : Promise<T>
{
    private readonly Exception? e = e;

    public override State State => State.Rejected;

    public override Promise<T> Done(Action<T> doneCallback) => this;

    public override Promise<T> Fail(Action<Exception> failedCallback)
    {
        failedCallback(e!);
        return this;
    }

    public override Promise<T> Disposed(Action disposedCallback) => this;

    public override Promise<U> Then<U>(Func<T, Promise<U>> done) => Promises.Rejected<U>(e);

    /// <summary>Returns the own promise of <paramref name="fail"/>.</summary>
    public override Promise<U> Then<U>(Func<T, Promise<U>> done, Func<Exception, Promise<U>> fail) => fail(e!);

    public override Promise<T> Clone() => this;

    public override void Dispose()
    {
    }
}
