namespace Marrowby.Server;

/// <summary>A friend brings people to somebody of the family who isn't married.</summary>
public sealed class FriendVisit
{
    public int Id { get; set; }

    public int AvatarId { get; set; }

    public GameTime VisibleAt { get; set; }

    /// <summary>Set when the friend has come.</summary>
    public GameTime? VisibleUntil { get; set; }

    /// <summary>Whom the friend has brought; drawn when the player first looks.</summary>
    public List<Avatar> Candidates { get; set; } = [];
}
