using R3;

namespace Marrowby;

/// <summary>Reads MessagePack documents, above all the master data, off the main thread.</summary>
public static class MsgPackDeserializer
{
    /// <summary>One of the two callbacks runs on the main thread, in a later frame.</summary>
    public static void Deserialize<T>(byte[] bytes, Action<T> onComplete, Action<Exception> onException) =>
        Background.Run(() => MsgPackDecoder.Decode<T>(bytes), onComplete, onException);

    /// <summary>Reads once for each subscriber, who hears on the main thread.</summary>
    public static Observable<T> UnpackObserber<T>(byte[] bytes) => Observable.Create<T, byte[]>(bytes, static (observer, bytes) =>
    {
        Deserialize<T>(
            bytes,
            value =>
            {
                observer.OnNext(value);
                observer.OnCompleted();
            },
            e => observer.OnCompleted(Result.Failure(e)));
        return Disposable.Empty;
    });
}
