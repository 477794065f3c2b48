using System.Threading.Channels;

namespace Marrowby.Server;

/// <summary>
/// Somebody's place at the rooms, a player's or a computer-run family's. Messages leave in the order in which they were sent.
/// </summary>
/// <param name="hangUp">Called when he takes nothing in any more.</param>
internal sealed class RoomMember(int userId, Action hangUp)
{
    /// <summary>Somebody who takes nothing in for so long has gone.</summary>
    private const int MostWaiting = 256;

    private readonly Channel<string> outbox = Channel.CreateBounded<string>(MostWaiting);

    public int UserId { get; } = userId;

    public Room? Room
    {
        get;
        set
        {
            field = value;
            ConfirmedAvatarId = null;
        }
    }

    /// <summary>Whom of his family he has last confirmed for a wedding in this room, and not taken back.</summary>
    public int? ConfirmedAvatarId { get; set; }

    /// <summary>What he is sent, until it is closed.</summary>
    public ChannelReader<string> Packets => outbox.Reader;

    public void Send(string packet)
    {
        if (!outbox.Writer.TryWrite(packet))
        {
            hangUp();
        }
    }

    public void Close() => outbox.Writer.TryComplete();
}
