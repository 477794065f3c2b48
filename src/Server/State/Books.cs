using Data;

namespace Marrowby.Server;

/// <summary>What the server keeps about a household for itself; none of it is sent as it stands.</summary>
public sealed class Books
{
    /// <summary>Ids are never given twice: the client remembers things by them.</summary>
    public Dictionary<string, int> LastIds { get; set; } = [];

    /// <summary>When the household was last heard from. Work cannot have begun much before that.</summary>
    public GameTime LastSeenAt { get; set; }

    /// <summary>Points earned while the player was away, handed out at the next load.</summary>
    public PoolingPoint Pooled { get; set; } = new();

    /// <summary>People the first-run tutorial offered last; the player answers with a place in the list.</summary>
    public List<Avatar> Candidates { get; set; } = [];

    public GameTime? KingRestsUntil { get; set; }

    /// <summary>The free hour of the first tutor has been taken.</summary>
    public bool HadTutor { get; set; }

    public GameTime? LoginBonusAt { get; set; }
}
