namespace Vowline;

/// <summary>A promise that has its value from the start: Done callbacks run inside their registration.</summary>
public class ResolvedPromise<T>(T val) : Promise<T>
{
    private readonly T val = val;

    public override State State => State.Resolved;

    public override Promise<T> Done(Action<T> doneCallback)
    {
        doneCallback(val);
        return this;
    }

    public override Promise<T> Fail(Action<Exception> failedCallback) => this;

    public override Promise<T> Disposed(Action disposedCallback) => this;

    /// <summary>Returns the continuation's own promise, so disposing the result disposes that one.</summary>
    public override Promise<U> Then<U>(Func<T, Promise<U>> done) => done(val);

    public override Promise<U> Then<U>(Func<T, Promise<U>> done, Func<Exception, Promise<U>> fail) => done(val);

    public override Promise<T> Clone() => this;

    public override void Dispose()
    {
    }
}
