using R3;

namespace Vowline.StreamBridge;

/// <summary>
/// The first value of a stream. A failure before it rejects the promise, an end without a value disposes it; disposing
/// the promise ends the subscription.
/// </summary>
public class SubscribedPromise<T> : Deferred<T>
{
    // The source may deliver within the subscription, when its handle does not exist yet.
    private readonly IDisposable subscription = Disposable.Empty;

    public SubscribedPromise(Observable<T> source)
    {
        subscription = source.OnErrorResumeAsFailure().Take(1).Subscribe(
            Resolve,
            // Only a callback of this promise can fail here; its exception goes to the handler for all streams.
            ObservableSystem.GetUnhandledExceptionHandler(),
            result =>
            {
                if (result.IsFailure)
                {
                    Reject(result.Exception);
                }
                else
                {
                    Dispose();
                }
            });
    }

    public override void Dispose()
    {
        base.Dispose();
        subscription.Dispose();
    }
}

public static class PromiseOnNextObservableExtensions
{
    /// <inheritdoc cref="SubscribedPromise{T}"/>
    public static Promise<T> PromiseOnNext<T>(this Observable<T> source) => new SubscribedPromise<T>(source);
}
