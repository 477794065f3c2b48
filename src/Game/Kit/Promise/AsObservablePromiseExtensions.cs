using R3;

namespace Vowline.StreamBridge;

public static class AsObservablePromiseExtensions
{
    /// <summary>
    /// A stream of the value and completion, or of the failure. Ending a subscription leaves the promise alone; a disposed
    /// promise sends nothing.
    /// </summary>
    public static Observable<T> AsObservable<T>(this Promise<T> promise) => Observable.Create<T>(observer => promise
        .Clone()
        .Done(value =>
        {
            observer.OnNext(value);
            observer.OnCompleted();
        })
        .Fail(observer.OnCompleted));
}
