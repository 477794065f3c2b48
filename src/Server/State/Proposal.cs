namespace Marrowby.Server;

/// <summary>A proposal between two families. Each player's household keeps a copy of its own, under the same id.</summary>
public sealed record Proposal
{
    public int Id { get; set; }

    /// <summary>Made through the church, where it takes a place.</summary>
    public bool IsArranged { get; set; }

    public int FromAvatarId { get; set; }

    public int ToAvatarId { get; set; }

    /// <summary>How much the one who is asked likes the one who asks.</summary>
    public int Compatibility { get; set; }

    public int FromRewardRankPoint { get; set; }

    public int ToRewardRankPoint { get; set; }

    public ProposalState State { get; set; }

    public GameTime InvalidateAt { get; set; }

    public int? RejectMessageId { get; set; }

    /// <summary>The avatar of the other family, as it was last seen.</summary>
    public Avatar Other { get; set; } = new();

    /// <summary>When a computer-run family makes its next move.</summary>
    public GameTime? AnswerAt { get; set; }
}

public enum ProposalState
{
    Pending = 0,
    Hesitant = 1,
    Rejected = 2,
    Accepted = 3,
}

/// <summary>What the server keeps about how the people of a household find a spouse.</summary>
public sealed class Courtships
{
    public List<Proposal> Sent { get; set; } = [];

    public List<Proposal> Received { get; set; } = [];

    /// <summary>Received ones that were turned down, until they lapse. The families that made them say so when the player visits.</summary>
    public List<Proposal> Refused { get; set; } = [];

    /// <summary>Something has changed since the player last looked.</summary>
    public bool HasNews { get; set; }

    /// <summary>When the next suitor comes, by the id of the avatar who will be proposed to.</summary>
    public Dictionary<int, GameTime> SuitorsAt { get; set; } = [];

    /// <summary>People whom the butler was paid to bring, by the id of the avatar who may marry one of them.</summary>
    public Dictionary<int, List<Avatar>> Fiances { get; set; } = [];

    /// <summary>Families that were met nearby and married into, the first one first.</summary>
    public List<int> MetFamilies { get; set; } = [];
}
