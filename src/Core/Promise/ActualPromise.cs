namespace Vowline;

/// <summary>A promise that starts out pending and keeps the callbacks until it is settled.</summary>
public abstract class ActualPromise<T> : Promise<T>
{
    /// <summary>In registration order, all kinds together. Null once a settlement has run to its end.</summary>
    protected Callback[]? callbacks = [];

    protected int callbackCount;
    protected T value = default!;
    protected Exception? exception;
    protected State state = State.Pending;

    protected enum CallbackType
    {
        Done = 0,
        Fail = 1,
        Disposed = 2,
    }

    public override State State => state;

    public override Promise<T> Done(Action<T> doneCallback)
    {
        if (doneCallback is null)
        {
            throw new Exception("doneCallback is null");
        }

        if (IsResolved)
        {
            doneCallback(value);
        }
        else if (IsPending)
        {
            Add(new Callback(CallbackType.Done, doneCallback));
        }

        return this;
    }

    public override Promise<T> Fail(Action<Exception> failCallback)
    {
        if (IsRejected)
        {
            failCallback(exception!);
        }
        else if (IsPending)
        {
            Add(new Callback(CallbackType.Fail, failCallback));
        }

        return this;
    }

    public override Promise<T> Disposed(Action disposedCallback)
    {
        if (IsDisposed)
        {
            disposedCallback();
        }
        else if (IsPending)
        {
            Add(new Callback(CallbackType.Disposed, disposedCallback));
        }

        return this;
    }

    public override Promise<U> Then<U>(Func<T, Promise<U>> done)
    {
        if (IsRejected)
        {
            return Promises.Rejected<U>(exception);
        }

        if (IsDisposed)
        {
            return Promises.Disposed<U>();
        }

        var deferred = new Deferred<U>();
        Done(t => Follow(done(t), deferred)).Fail(deferred.Reject).Disposed(deferred.Dispose);
        return deferred;
    }

    public override Promise<U> Then<U>(Func<T, Promise<U>> done, Func<Exception, Promise<U>> fail)
    {
        if (IsDisposed)
        {
            return Promises.Disposed<U>();
        }

        var deferred = new Deferred<U>();
        Done(t => Follow(done(t), deferred)).Fail(e => Follow(fail(e), deferred)).Disposed(deferred.Dispose);
        return deferred;
    }

    public override Promise<T> Clone() => Then(_ => this);

    private static void Follow<U>(Promise<U> promise, Deferred<U> deferred) =>
        promise.Done(deferred.Resolve).Fail(deferred.Reject).Disposed(deferred.Dispose);

    // An array instead of a List keeps a promise with callbacks at two allocations. Most promises get one to three.
    private void Add(Callback callback)
    {
        if (callbackCount == callbacks!.Length)
        {
            Array.Resize(ref callbacks, callbackCount == 0 ? 3 : callbackCount * 2);
        }

        callbacks[callbackCount++] = callback;
    }

    /// <summary>One registered callable with the outcome that it waits for; its kind always follows the type.</summary>
    protected readonly struct Callback(CallbackType type, Delegate callback)
    {
        public readonly CallbackType type = type;
        private readonly Delegate callback = callback;

        public void CallDone(T value) => ((Action<T>)callback)(value);

        public void CallFail(Exception e) => ((Action<Exception>)callback)(e);

        public void CallDisposed() => ((Action)callback)();
    }
}
