using System.Threading.Channels;

namespace Marrowby.Server;

/// <summary>
/// The place of a player, or of a computer-run family, at the rooms. Messages leave in the order in which they were sent.
/// </summary>
/// <param name="hangUp">Called when the member doesn't take in its messages any more.</param>
internal sealed class RoomMember(int userId, Action hangUp)
{
    /// <summary>Unread messages at which a member counts as gone.</summary>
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

    /// <summary>The avatar that the member has confirmed for a wedding in this room; null when there is none.</summary>
    public int? ConfirmedAvatarId { get; set; }

    /// <summary>The messages to the member, until it is closed.</summary>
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
