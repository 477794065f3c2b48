/*
 * Connect opens the socket, reads the server's greeting, asks to be let in and then starts Listen,
 * which reads every later message until the connection ends. Emit numbers its events and parks a
 * pending answer under that number; Listen completes it when the reply with the same number
 * arrives. Writing goes through Send, which lets one message out at a time. The token of ended
 * ties it together: Dispose cancels it, which stops the listening and the waiting callers. Connect
 * must have finished before Emit is of use.
 */
using System.Buffers;
using System.Collections.Concurrent;
using System.Globalization;
using System.Net.WebSockets;
using System.Text;
using Marrowby;
using Newtonsoft.Json;

namespace Quorrel;

/// <summary>
/// One Socket.IO connection (protocol 5) over a web socket: texts only, no reconnection. Its callbacks run on worker
/// threads. A server that falls silent for longer than it promised counts as lost.
/// </summary>
internal sealed class SocketIOConnection : IDisposable
{
    private readonly ClientWebSocket socket = new();
    private readonly SemaphoreSlim sending = new(1);
    private readonly ConcurrentDictionary<int, TaskCompletionSource<string>> answers = new();
    private readonly CancellationTokenSource ended = new();
    private readonly Action<string> onEvent;
    private readonly Action<string> onLost;
    private TimeSpan longestSilence;
    private int lastId;

    /// <param name="onEvent">Gets the text of [name, argument].</param>
    /// <param name="onLost">Gets the reason, once, unless the connection was disposed before.</param>
    /// <param name="accessToken">Proves who connects, to a server that wants to know.</param>
    public SocketIOConnection(Action<string> onEvent, Action<string> onLost, string? accessToken)
    {
        socket.Options.Proxy = WebClient.Proxy;
        if (accessToken is not null)
        {
            socket.Options.SetRequestHeader("Authorization", ApiRequest.Credentials(accessToken));
        }

        this.onEvent = onEvent;
        this.onLost = onLost;
    }

    public bool IsOpen { get; private set; }

    /// <summary>Done when the server has let this client in. Throws when it doesn't, or not in time.</summary>
    public async Task Connect(Uri server, IEnumerable<KeyValuePair<string, string>> query, TimeSpan timeout)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(ended.Token);
        patience.CancelAfter(timeout);
        // Each field brings its own ampersand because two fixed fields stand before it; no fields
        // give an empty string.
        var fields = string.Concat(query.Select(f => $"&{Uri.EscapeDataString(f.Key)}={Uri.EscapeDataString(f.Value)}"));
        var address = new UriBuilder(server)
        {
            Scheme = server.Scheme == Uri.UriSchemeHttps ? "wss" : "ws",
            Path = "/socket.io/",
            Query = "EIO=4&transport=websocket" + fields,
        };
        await socket.ConnectAsync(address.Uri, patience.Token);
        // The first character is the packet type and not JSON, so it is cut off. The anonymous
        // object only gives the shape to read.
        var greeting = JsonConvert.DeserializeAnonymousType((await Receive(patience.Token))[1..], new { pingInterval = 0, pingTimeout = 0 })!;
        // The greeting counts in milliseconds: an interval of 25000 and a timeout of 20000 allow
        // 45 seconds without a message.
        longestSilence = TimeSpan.FromMilliseconds(greeting.pingInterval + greeting.pingTimeout);
        await Send("40", patience.Token);
        var welcome = await Receive(patience.Token);
        if (!welcome.StartsWith("40", StringComparison.Ordinal))
        {
            throw new WebSocketException($"The room server refused: {welcome}");
        }

        IsOpen = true;
        // Starts only now because Connect has read the messages itself so far, and a web socket
        // allows one pending receive at a time.
        _ = Listen();
    }

    /// <summary>Sends an event with one argument and waits for its answer, the text of a list.</summary>
    public async Task<string> Emit(string name, string argument)
    {
        var id = Interlocked.Increment(ref lastId);
        // Stored before sending, so that a quick reply finds its entry. The continuations run
        // asynchronously, or the caller's code would run inside Listen and hold up its reading.
        var answer = answers[id] = new TaskCompletionSource<string>(TaskCreationOptions.RunContinuationsAsynchronously);
        await Send(string.Create(CultureInfo.InvariantCulture, $"42{id}[{JsonConvert.ToString(name)},{argument}]"), ended.Token);
        return await answer.Task.WaitAsync(ended.Token);
    }

    /// <summary>Says good-bye if it still can, and closes.</summary>
    public void Dispose()
    {
        if (ended.IsCancellationRequested)
        {
            return;
        }

        var wasOpen = IsOpen;
        IsOpen = false;
        ended.Cancel();
        _ = Task.Run(async () =>
        {
            try
            {
                if (wasOpen)
                {
                    // The token of ended is cancelled by now and would stop this send at once, so
                    // the good-bye has a limit of its own.
                    using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
                    await Send("41", patience.Token);
                }
            }
            catch (Exception e) when (e is WebSocketException or OperationCanceledException or InvalidOperationException)
            {
                // The server has gone already.
            }

            socket.Dispose();
        });
    }

    private async Task Listen()
    {
        var reason = "io server disconnect";
        try
        {
            while (true)
            {
                using var patience = CancellationTokenSource.CreateLinkedTokenSource(ended.Token);
                // The limit begins anew with each message, whatever its kind.
                patience.CancelAfter(longestSilence);
                var text = await Receive(patience.Token);
                if (text == "2")
                {
                    await Send("3", ended.Token);
                }
                else if (text.StartsWith("42", StringComparison.Ordinal))
                {
                    onEvent(text[text.IndexOf('[')..]);
                }
                else if (text.StartsWith("43", StringComparison.Ordinal))
                {
                    var start = text.IndexOf('[');
                    // The number stands between the type and the list: in 4317["ok"] the bracket
                    // is at 4, so two characters from 2 on give 17. A number nobody waits for is
                    // ignored.
                    if (answers.TryRemove(int.Parse(text.AsSpan(2, start - 2), CultureInfo.InvariantCulture), out var answer))
                    {
                        answer.TrySetResult(text[start..]);
                    }
                }
                else if (text is "1" or "41")
                {
                    break;
                }
            }
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or FormatException or ArgumentException)
        {
            // Text without its bracket or with a bad number also ends up here, and the connection
            // with it.
            reason = e is OperationCanceledException ? "ping timeout" : e.Message;
        }

        // After a Dispose from outside nothing is reported. Otherwise disposing comes first, so
        // IsOpen is already false when onLost runs.
        if (!ended.IsCancellationRequested)
        {
            Dispose();
            onLost(reason);
        }
    }

    private async Task Send(string text, CancellationToken cancel)
    {
        // Listen, Emit and Dispose may send from different threads, but a web socket takes only
        // one send at a time.
        await sending.WaitAsync(cancel);
        try
        {
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, cancel);
        }
        finally
        {
            sending.Release();
        }
    }

    private async Task<string> Receive(CancellationToken cancel)
    {
        var text = new ArrayBufferWriter<byte>();
        while (true)
        {
            var part = await socket.ReceiveAsync(text.GetMemory(4096), cancel);
            if (part.MessageType == WebSocketMessageType.Close)
            {
                throw new WebSocketException("transport close");
            }

            text.Advance(part.Count);
            if (part.EndOfMessage)
            {
                // Decoded only when complete, since a character of several bytes may be split
                // between two parts.
                return Encoding.UTF8.GetString(text.WrittenSpan);
            }
        }
    }
}
