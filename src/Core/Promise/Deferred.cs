namespace Vowline;

/// <summary>
/// The writable side of a promise: the code that does the work settles it once, and hands it out as <see cref="Promise{T}"/>.
/// The first of <see cref="Resolve"/>, <see cref="Reject"/> and <see cref="Dispose"/> counts, later ones do nothing.
/// </summary>
public class Deferred<T> : ActualPromise<T>
{
    /// <summary>Stores the value, then runs the Done callbacks.</summary>
    public void Resolve(T val)
    {
        if (IsNotPending)
        {
            return;
        }

        state = State.Resolved;
        value = val;

        // Callbacks registered from now on never enter the list, so it can't change during the walk.
        for (var i = 0; i < callbackCount; i++)
        {
            if (callbacks![i].type == CallbackType.Done)
            {
                callbacks[i].CallDone(val);
            }
        }

        ClearCallbacks();
    }

    /// <summary>Stores the exception, then runs the Fail callbacks.</summary>
    public void Reject(Exception? e)
    {
        if (IsNotPending)
        {
            return;
        }

        exception = e;
        state = State.Rejected;
        for (var i = 0; i < callbackCount; i++)
        {
            if (callbacks![i].type == CallbackType.Fail)
            {
                callbacks[i].CallFail(e!);
            }
        }

        ClearCallbacks();
    }

    /// <summary>Abandons the pending promise: runs the Disposed callbacks and forgets the others.</summary>
    public override void Dispose()
    {
        if (IsNotPending)
        {
            return;
        }

        state = State.Disposed;
        for (var i = 0; i < callbackCount; i++)
        {
            if (callbacks![i].type == CallbackType.Disposed)
            {
                callbacks[i].CallDisposed();
            }
        }

        ClearCallbacks();
    }

    private void ClearCallbacks()
    {
        callbacks = null;
        callbackCount = 0;
    }
}
