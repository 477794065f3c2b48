/*
 * Accepts WebSocket connections on a local port and plays the server's part of the handshake and
 * of requests with acknowledgement. Listen takes connections in the background and starts a Serve
 * loop for each, which records requests and replies with what Answer returns. Meanwhile the test,
 * on its own thread, sends texts with Say or Publish, or ends the connections with Drop. The list
 * of clients and the queue of requests are shared by both sides and are therefore concurrent
 * collections.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.WebSockets;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Speaks Socket.IO over a real socket: answers requests as the test says and relays what it is told to.</summary>
public sealed class TrialRoomServer : IDisposable
{
    private readonly HttpListener listener;
    private readonly ConcurrentBag<WebSocket> clients = [];

    public TrialRoomServer(Func<JObject, (int Status, object? Body)> answer)
    {
        // Set before listening starts, since a client may send its first request right after.
        Answer = answer;
        listener = LocalListener.Start(out var address);
        Address = address;
        _ = Task.Run(Listen);
    }

    public string Address { get; }

    /// <summary>
    /// Called on the task that serves the client, not on the test's thread. It is read anew for
    /// each request, so a replacement counts from the next one on.
    /// </summary>
    public Func<JObject, (int Status, object? Body)> Answer { get; set; }

    public ConcurrentQueue<JObject> Requests { get; } = new();

    /// <summary>
    /// The query of the latest connection, null before the first.
    /// </summary>
    public string? Query { get; private set; }

    /// <summary>
    /// The message must already be JSON, as it is put into the event unchanged: {"id":7} goes out
    /// as 42["room",{"id":7}].
    /// </summary>
    public void Publish(string message) => Say($"42[\"room\",{message}]");

    /// <summary>Sends a text to all clients, whether it makes sense or not.</summary>
    public void Say(string text)
    {
        foreach (var client in clients)
        {
            Send(client, text).Wait();
        }
    }

    public void Drop()
    {
        foreach (var client in clients)
        {
            // Sends only the closing frame and doesn't wait for the client's own, which might not
            // come while the test's thread is held here.
            client.CloseOutputAsync(WebSocketCloseStatus.EndpointUnavailable, null, default).Wait();
        }
    }

    /// <summary>
    /// Makes the pending GetContextAsync throw, which is what ends Listen.
    /// </summary>
    public void Dispose() => listener.Close();

    private static Task Send(WebSocket client, string text) =>
        client.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);

    private async Task Listen()
    {
        try
        {
            while (true)
            {
                var call = await listener.GetContextAsync();
                Query = call.Request.Url!.Query;
                // Not awaited, so that the next client can connect while this one is served.
                _ = Serve((await call.AcceptWebSocketAsync(null)).WebSocket);
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    private async Task Serve(WebSocket client)
    {
        // Added before the handshake, so that a client which knows it is connected is already
        // reached by Say.
        clients.Add(client);
        // Opens the session. The client then asks to connect with 40 and is answered with 40 and
        // an id.
        await Send(client, "0{\"sid\":\"a\",\"upgrades\":[],\"pingInterval\":25000,\"pingTimeout\":20000,\"maxPayload\":1000000}");
        // One receive is taken as one whole message, so a request has to fit into these 65,536
        // bytes.
        var part = new byte[1 << 16];
        while (client.State == WebSocketState.Open)
        {
            var received = await client.ReceiveAsync(part, default);
            var text = Encoding.UTF8.GetString(part, 0, received.Count);
            if (text == "40")
            {
                await Send(client, "40{\"sid\":\"b\"}");
            }
            else if (text.StartsWith("42", StringComparison.Ordinal))
            {
                // The digits between 42 and the bracket number the request, and the reply repeats
                // them after 43. For 427["post",{...}] start is 3, text[2..3] is 7 and the reply
                // begins with 437. The second element of the array is the request itself.
                var start = text.IndexOf('[');
                var request = (JObject)JArray.Parse(text[start..])[1];
                // Recorded before the reply, so a test that has its answer also finds the request.
                Requests.Enqueue(request);
                var (status, body) = Answer(request);
                var answer = JsonConvert.SerializeObject(new[] { new { body, headers = new { }, statusCode = status } });
                await Send(client, $"43{text[2..start]}{answer}");
            }
        }
    }
}
