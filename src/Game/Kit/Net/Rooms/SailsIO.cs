using Marrowby;
using Marrowby.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using R3;

namespace Quorrel;

/// <summary>
/// The connection to the room server: requests with answers as over HTTP, and publications. It connects once; for a
/// new connection the caller makes a new client. Everything is delivered on the main thread.
/// </summary>
public sealed class SailsIO
{
    private static readonly TimeSpan connectTimeout = TimeSpan.FromSeconds(15);

    private readonly SocketIOConnection socket;
    private readonly Dictionary<string, string> query;
    private readonly Dictionary<string, Subject<string>> publications = [];
    private readonly Subject<SocketIOException> errors = new();
    private readonly Deferred<string> disconnected = new();
    private bool isClosed;

    /// <param name="accessToken">The sign-in of the player; the server lets only its owner speak in the player's name.</param>
    public SailsIO(Uri baseUrl, Dictionary<string, string>? handshakeQuery = null, string? accessToken = null)
    {
        BaseUrl = baseUrl;
        query = new Dictionary<string, string>(handshakeQuery ?? [])
        {
            ["__sails_io_sdk_version"] = "0.13.6",
            ["__sails_io_sdk_platform"] = "marrowby",
            ["__sails_io_sdk_language"] = "csharp",
        };
        socket = new SocketIOConnection(
            text => MainThread.Post(() => Publish(text)),
            reason => MainThread.Post(() => Lose(reason)),
            accessToken);
    }

    public Uri BaseUrl { get; }

    public bool IsConnected => socket.IsOpen;

    public static bool IsSuccessfulResponse(AckWrapper ack) => ack.statusCode is >= 200 and <= 304;

    /// <summary>Resolves once connected. Failures go to <see cref="ErrorAsObservable"/>, and the promise stays pending.</summary>
    public Promise<SailsIO> Connect()
    {
        HTTPLogger.Log("=> " + BaseUrl + "\nEstablishing Socket Connection\n");
        var deferred = new Deferred<SailsIO>();
        Background.RunAsync(
            async () =>
            {
                await socket.Connect(BaseUrl, query, connectTimeout);
                return true;
            },
            _ =>
            {
                HTTPLogger.Log("<= " + BaseUrl + "\nSocket Connection Established\n");
                deferred.Resolve(this);
            },
            _ => Fail(new TimeoutSocketIOException("Socket Timeout")));
        return deferred;
    }

    public Promise<AckWrapper> Get(string path, object? json = null, Dictionary<string, string>? headers = null) =>
        Request("get", path, json, headers);

    public Promise<AckWrapper> Post(string path, object? json = null, Dictionary<string, string>? headers = null) =>
        Request("post", path, json, headers);

    public Promise<AckWrapper> Put(string path, object? json = null, Dictionary<string, string>? headers = null) =>
        Request("put", path, json, headers);

    public Promise<AckWrapper> Patch(string path, object? json = null, Dictionary<string, string>? headers = null) =>
        Request("patch", path, json, headers);

    public Promise<AckWrapper> Delete(string path, object? json = null, Dictionary<string, string>? headers = null) =>
        Request("delete", path, json, headers);

    /// <summary>
    /// Rejected with a <see cref="SailsIOException"/> when the server refuses. Throws at once when not connected. Without
    /// an answer it stays pending.
    /// </summary>
    public Promise<AckWrapper> Request(string method, string path, object? json, Dictionary<string, string>? headers)
    {
        if (!IsConnected)
        {
            throw new InvalidOperationException("Attempted to call " + path + " but socket is not connected!");
        }

        var envelope = SailsJson.Encode(new RequestWrapper { method = method, url = path, headers = headers, data = json });
        var deferred = new Deferred<AckWrapper>();
        Background.RunAsync(
            () => socket.Emit(method, envelope),
            text => Settle(deferred, text),
            e => Fail(new SocketIOException(e.Message, 0)));
        return deferred;
    }

    /// <summary>All publications of an event from now on. What can't be read is left out.</summary>
    public Observable<MessageWrapper<T>> On<T>(string eventName)
    {
        if (!publications.TryGetValue(eventName, out var texts))
        {
            publications.Add(eventName, texts = new Subject<string>());
        }

        return texts.Select(Read<T>).Where(static message => message is not null).Select(static message => message!);
    }

    public Promise<MessageWrapper<T>> Once<T>(string eventName)
    {
        var deferred = new Deferred<MessageWrapper<T>>();
        On<T>(eventName).Take(1).Subscribe(deferred.Resolve);
        return deferred;
    }

    /// <summary>Ends all subscriptions to this event.</summary>
    public void Off(string eventName)
    {
        if (publications.Remove(eventName, out var texts))
        {
            texts.Dispose();
        }
    }

    /// <summary>Resolves with the reason when the connection is lost, not when the client itself ends it.</summary>
    public Promise<string> DisconnectedAsPromise() => disconnected;

    public Observable<SocketIOException> ErrorAsObservable() => errors;

    public void Disconnect()
    {
        if (isClosed)
        {
            return;
        }

        isClosed = true;
        HTTPLogger.Log("=x " + BaseUrl + "\nSocket Closed\n");
        socket.Dispose();
    }

    /// <summary>A publication arrives as the text of [event name, message].</summary>
    private static MessageWrapper<T>? Read<T>(string text)
    {
        try
        {
            return SailsJson.Decode<MessageWrapper<T>>(text[(text.IndexOf(',') + 1)..^1]);
        }
        catch (JsonException e)
        {
            Log.Warning($"A message of the room server made no sense: {e.Message}");
            return null;
        }
    }

    private static void Settle(Deferred<AckWrapper> deferred, string text)
    {
        if (SailsJson.DecodePlain<AckWrapper[]>(text) is not [var answer, ..])
        {
            return;
        }

        if (IsSuccessfulResponse(answer))
        {
            deferred.Resolve(answer);
        }
        else
        {
            deferred.Reject(SailsIOException.Of(answer.body?.ToString() ?? "", answer.statusCode));
        }
    }

    private void Publish(string text)
    {
        var end = text.StartsWith("[\"", StringComparison.Ordinal) ? text.IndexOf('"', 2) : -1;
        if (!isClosed && end > 0 && publications.TryGetValue(text[2..end], out var texts))
        {
            texts.OnNext(text);
        }
    }

    private void Lose(string reason)
    {
        if (!isClosed)
        {
            HTTPLogger.Log("<= " + BaseUrl + "\nSocket Disconnected\n");
            disconnected.Resolve(reason);
        }
    }

    private void Fail(SocketIOException error)
    {
        if (!isClosed)
        {
            errors.OnNext(error);
        }
    }

    public sealed class RequestWrapper
    {
        public string? method;
        public string? url;
        public Dictionary<string, string>? headers;
        public object? data;
    }

    public sealed class AckWrapper
    {
        public JToken? body;
        public Dictionary<string, string>? headers;
        public int statusCode;
    }

    public sealed class MessageWrapper<T>
    {
        public string verb = "";
        public int id;
        public T? data;
    }
}
