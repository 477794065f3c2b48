namespace Marrowby.Server;

/// <summary>A few players who meet for a short while. The first of them is the host.</summary>
internal sealed class Room(int id, RoomMember host)
{
    public const int Places = 8;

    public int Id { get; } = id;

    public List<RoomMember> Members { get; } = [host];

    /// <summary>Once set, no other player can come in.</summary>
    public bool IsLocked { get; set; }

    public List<int> UserIds => Members.ConvertAll(member => member.UserId);
}
