using Data;

namespace Marrowby.Server;

/// <summary>What binds two households: a friendship, an offer of one, or a bookmark.</summary>
public sealed class Tie
{
    public int Id { get; set; }

    public int UserId { get; set; }

    public FriendCategory Category { get; set; }

    public TieState State { get; set; }

    public GameTime Since { get; set; }
}

public enum TieState
{
    /// <summary>Both agreed; a bookmark needs no consent.</summary>
    Settled = 0,

    /// <summary>This household has asked.</summary>
    Sent = 1,

    /// <summary>The other has asked.</summary>
    Received = 2,
}

/// <summary>Praise that a friend gave to the children in the nursery.</summary>
public sealed class Praise
{
    public int Id { get; set; }

    public int UserId { get; set; }

    public int PraiseCount { get; set; }

    public int ExpPoint { get; set; }

    /// <summary>What it was worth in the gifted event when it was given.</summary>
    public int GiftedPoint { get; set; }

    public bool Received { get; set; }

    public GameTime ExpiresAt { get; set; }

    public List<NurseryPraiseDetail> Details { get; set; } = [];
}
