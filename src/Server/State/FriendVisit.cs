namespace Marrowby.Server;

/// <summary>A friend who brings people to an unmarried avatar of the family.</summary>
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
