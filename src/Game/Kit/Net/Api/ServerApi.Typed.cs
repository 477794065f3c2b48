/*
 * Adds decoding to the untyped requests of ServerApi. A verb calls RequestAsPromise, which waits
 * for the plain answer and passes it to ParseResponseAsPromise. From there ParseResponse either
 * takes a kept document from the shared cache or has DeserializeData decode the body as MsgPack or
 * JSON. The callback form, Request, joins the same path at ParseResponse.
 */
using System.Text;

namespace Marrowby;

/// <summary>
/// The verbs whose answer is a record or model. It is decoded off the main thread and delivered on it. An answer that
/// can't be decoded leaves the promise pending and reaches the player as a fault of the client.
/// </summary>
public partial class ServerApi
{
    public static Promise<T> Get<T>(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise<T>(path, HTTPMethods.Get, param, concurrent);

    /// <summary>
    /// For writes, concurrent means more than skipping the queue: BeforeWrite isn't called, the
    /// agreed price isn't added and no Request-Id is set.
    /// </summary>
    public static Promise<T> Post<T>(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise<T>(path, HTTPMethods.Post, param, concurrent);

    public static Promise<T> Put<T>(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise<T>(path, HTTPMethods.Put, param, concurrent);

    public static Promise<T> Patch<T>(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise<T>(path, HTTPMethods.Patch, param, concurrent);

    public static Promise<T> Delete<T>(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise<T>(path, HTTPMethods.Delete, param, concurrent);

    public static Promise<T> RequestAsPromise<T>(string path, HTTPMethods method, HTTPForm? param, bool concurrent) =>
        RequestAsPromise(path, method, param, concurrent).Then(ParseResponseAsPromise<T>);

    /// <summary>
    /// Only a success is decoded; onConflict and onError are handed on as they are.
    /// </summary>
    public static ApiRequest Request<T>(
        string path,
        HTTPMethods method,
        HTTPForm? param,
        Action<T> onSuccess,
        Action<string?>? onConflict,
        Func<HTTPErrorResponse, bool>? onError,
        bool concurrent) =>
        Request(path, method, param, res => ParseResponse(res, onSuccess), onConflict, onError, concurrent);

    public static Promise<T> ParseResponseAsPromise<T>(HTTPResponse res)
    {
        var deferred = new Deferred<T>();
        ParseResponse<T>(res, deferred.Resolve);
        return deferred;
    }

    public static void ParseResponse<T>(HTTPResponse res, Action<T>? onSuccess)
    {
        // The cache is keyed by URL alone, so one URL must always be read as the same T, or the
        // cast in Find throws. Callers share the kept object and must not change it. Without a
        // callback this step is passed over.
        if (cache.Exists(res) && onSuccess is not null)
        {
            onSuccess(cache.Find<T>(res)!);
            return;
        }

        // The caller gets the value before it is stored, so a callback that throws leaves nothing
        // in the cache. AddIfAble itself turns away answers that may not be kept.
        DeserializeData<T>(res, value =>
        {
            onSuccess?.Invoke(value);
            cache.AddIfAble(res, value);
        });
    }

    public static void DeserializeData<T>(HTTPResponse res, Action<T> onComplete)
    {
        // Either way a failure is wrapped with the URL and keeps its cause. The JSON branch adds
        // the body, which can be read as text, and takes missing data as empty for that message.
        if (res.MimeType == MimeTypes.MsgPack)
        {
            MsgPackDeserializer.Deserialize(res.Data!, onComplete, e => throw new InvalidDataException($"{e.Message} === {res.Request.Url}", e));
        }
        else
        {
            JsonStreamDeserializer.Deserialize(res.Data, onComplete, e => throw new InvalidDataException(
                $"{e.Message} === {res.Request.Url} === {Encoding.UTF8.GetString(res.Data ?? [])}", e));
        }
    }
}
