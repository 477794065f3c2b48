using System.Net.WebSockets;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Marrowby.Server;

/// <summary>
/// Speaks the packets of the socket protocol with one client: its third and its fourth revision, which differ in who greets
/// and who asks for signs of life. A player is let in with the access token of the sign-in.
/// </summary>
/// <param name="whoAsks">The household of a request's access token; null when that is none.</param>
internal sealed class RoomLine(RoomServer rooms, Func<HttpRequest, int?> whoAsks)
{
    private const string Open = "0";
    private const string Ping = "2";
    private const string Pong = "3";
    private const string Connected = "40";
    private const string Event = "42";
    private const string Answer = "43";
    private const int MaxMessage = 64 * 1024;

    private static readonly TimeSpan PingInterval = TimeSpan.FromSeconds(25);
    private static readonly TimeSpan PingTimeout = TimeSpan.FromSeconds(60);

    public async Task Serve(HttpContext http)
    {
        if (!http.WebSockets.IsWebSocketRequest || !int.TryParse(http.Request.Query["userId"], out var userId))
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }

        // The game names no origin. A page in the player's browser does, and has no business here.
        if (http.Request.Headers.Origin.Count > 0 || whoAsks(http.Request) != userId)
        {
            http.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }

        using var socket = await http.WebSockets.AcceptWebSocketAsync();
        var member = new RoomMember(userId, socket.Abort);
        var asksItself = http.Request.Query["EIO"] == "4";
        var delivery = Deliver(member, socket);
        rooms.CountLine(1);
        using var signs = asksItself ? new Timer(_ => member.Send(Ping), null, PingInterval, PingInterval) : null;
        try
        {
            member.Send($$"""{{Open}}{"sid":"{{Guid.NewGuid():N}}","upgrades":[],"pingInterval":{{PingInterval.TotalMilliseconds}},"pingTimeout":{{PingTimeout.TotalMilliseconds}}}""");
            if (!asksItself)
            {
                member.Send(Connected);
            }

            while (await Receive(socket) is { } packet)
            {
                Take(member, packet, asksItself);
            }
        }
        catch (Exception broken) when (broken is WebSocketException or OperationCanceledException)
        {
            // The room learns it like any other leaving.
        }
        finally
        {
            rooms.CountLine(-1);
            rooms.Leave(member);
            member.Close();
            await delivery.ContinueWith(_ => { }, TaskScheduler.Default);
        }
    }

    /// <summary>Sends what the member is told until that ends or the line breaks.</summary>
    private static async Task Deliver(RoomMember member, WebSocket socket)
    {
        await foreach (var packet in member.Packets.ReadAllAsync())
        {
            await socket.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, endOfMessage: true, CancellationToken.None);
        }
    }

    private void Take(RoomMember member, string packet, bool asksItself)
    {
        if (packet.StartsWith(Ping, StringComparison.Ordinal))
        {
            member.Send(Pong + packet[1..]);
        }
        else if (packet.StartsWith(Connected, StringComparison.Ordinal) && asksItself)
        {
            member.Send($$"""{{Connected}}{"sid":"{{Guid.NewGuid():N}}"}""");
        }
        else if (packet.StartsWith(Event, StringComparison.Ordinal))
        {
            // 42, the number under which an answer is wanted, then the arguments.
            var start = packet.IndexOf('[');
            var number = start < 0 ? "" : packet[Event.Length..start];
            var answer = rooms.Handle(member, start < 0 ? "[]" : packet[start..]);
            if (number.Length > 0)
            {
                member.Send($"{Answer}{number}[{answer}]");
            }
        }
    }

    /// <summary>The next message, or null when the other side has closed.</summary>
    private static async Task<string?> Receive(WebSocket socket)
    {
        var buffer = new byte[4096];
        using var message = new MemoryStream();
        using var patience = new CancellationTokenSource(PingTimeout);
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer, patience.Token);
            if (part.MessageType == WebSocketMessageType.Close || message.Length + part.Count > MaxMessage)
            {
                return null;
            }

            message.Write(buffer, 0, part.Count);
            if (part.EndOfMessage)
            {
                return Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length);
            }
        }
    }
}
