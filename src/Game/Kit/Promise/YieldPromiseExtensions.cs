using Marrowby.Engine;

namespace Vowline;

/// <summary>Lets a routine wait for a promise.</summary>
public static class YieldPromiseExtensions
{
    public static WaitForPromise<T> AsYield<T>(this Promise<T> promise) => new(promise);
}

/// <summary>Done when the promise is resolved. After a failure the routine waits until its owner ends.</summary>
public sealed class WaitForPromise<T> : IWait
{
    private bool resolved;

    public WaitForPromise(Promise<T> promise)
    {
        promise.Done(_ => resolved = true);
    }

    public bool IsDone => resolved;
}
