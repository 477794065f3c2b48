using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Marrowby.Server;

/// <summary>A player's line to the rooms. Messages leave in the order in which they were sent.</summary>
internal sealed class RoomMember(WebSocket socket, int userId)
{
    /// <summary>Somebody who takes nothing in for so long has gone.</summary>
    private const int MostWaiting = 256;

    private readonly Channel<string> outbox = Channel.CreateBounded<string>(MostWaiting);

    public int UserId { get; } = userId;

    public Room? Room { get; set; }

    public void Send(string packet)
    {
        if (!outbox.Writer.TryWrite(packet))
        {
            socket.Abort();
        }
    }

    /// <summary>Sends what is put into the outbox until it is closed or the line breaks.</summary>
    public async Task Deliver()
    {
        await foreach (var packet in outbox.Reader.ReadAllAsync())
        {
            await socket.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, endOfMessage: true, CancellationToken.None);
        }
    }

    public void Close() => outbox.Writer.TryComplete();
}
