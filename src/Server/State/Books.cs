using Data;

namespace Marrowby.Server;

/// <summary>What the server keeps about a household for itself; none of it is sent as it stands.</summary>
public sealed class Books
{
    /// <summary>Ids are never given twice: the client remembers things by them.</summary>
    public Dictionary<string, int> LastIds { get; set; } = [];

    /// <summary>Points earned while the player was away, handed out at the next load.</summary>
    public PoolingPoint Pooled { get; set; } = new();

    /// <summary>People the first-run tutorial offered last; the player answers with a place in the list.</summary>
    public List<Avatar> Candidates { get; set; } = [];

    /// <summary>When they were offered. They grow no older while the player chooses.</summary>
    public GameTime? CandidatesAt { get; set; }

    /// <summary>Children who were offered last; the player answers with their names.</summary>
    public List<Avatar> Orphans { get; set; } = [];

    /// <summary>Friends who come, or are to come, with people to marry.</summary>
    public List<FriendVisit> FriendVisits { get; set; } = [];

    public Courtships Courtships { get; set; } = new();

    /// <summary>In the first-run tutorial: the moment at which the family had the ages that it keeps until the end.</summary>
    public GameTime? FamilySince { get; set; }

    /// <summary>Places of the order board that crystals opened.</summary>
    public List<int> BoughtPlaces { get; set; } = [];

    /// <summary>When a wish of the princess was taken last, and how many on that day.</summary>
    public GameTime? PrincessAt { get; set; }

    public int PrincessCount { get; set; }

    public BalloonBook? Balloon { get; set; }

    public GiftedBook? Gifted { get; set; }

    /// <summary>The last round of the train event in which the household took part.</summary>
    public BusinessBook? Business { get; set; }

    public HarborShip? Ship { get; set; }

    /// <summary>Visitors who felled trees here.</summary>
    public List<Chopper> Choppers { get; set; } = [];

    /// <summary>Other players who have come to look at the town, and when each of them came last.</summary>
    public Dictionary<int, GameTime> VisitedBy { get; set; } = [];

    /// <summary>How many visits of other players there were, each player counting once a day.</summary>
    public int Visits { get; set; }

    /// <summary>Other players who have bookmarked the town.</summary>
    public List<int> BookmarkedBy { get; set; } = [];

    /// <summary>What visitors would like to buy, and since when.</summary>
    public List<Wish> Wishes { get; set; } = [];

    public GameTime? WishedAt { get; set; }

    /// <summary>The first friends have introduced themselves.</summary>
    public bool MetNeighbours { get; set; }

    /// <summary>When a computer-run family last offered friendship.</summary>
    public GameTime? OfferedAt { get; set; }

    /// <summary>Ids of avatars of other families whose exact abilities the player has paid to see.</summary>
    public List<int> ClarifiedAvatars { get; set; } = [];

    /// <summary>Players whose proposals are refused unseen, the last one at the end.</summary>
    public List<int> BlockedUsers { get; set; } = [];

    /// <summary>When the player last looked who is ahead.</summary>
    public GameTime? RankingSeenAt { get; set; }

    /// <summary>What the household had the day before and lately, so that the rankings can tell how it moves.</summary>
    public List<Standing> Standings { get; set; } = [];

    /// <summary>Small tasks outside the game that have been paid.</summary>
    public List<int> SocialMissions { get; set; } = [];

    /// <summary>Trees of computer-run towns that this household felled, as "town/tree/life".</summary>
    public List<string> FelledTrees { get; set; } = [];

    /// <summary>How the children of other towns like it that the player praises them, by avatar.</summary>
    public Dictionary<int, Mood> Praised { get; set; } = [];

    /// <summary>When friends last came by on their own.</summary>
    public GameTime? CalledOnAt { get; set; }

    /// <summary>The free hour of the first tutor has been taken.</summary>
    public bool HadTutor { get; set; }

    /// <summary>Charge and reel of the latest round that the household saw.</summary>
    public SlotMachine? SlotMachine { get; set; }

    /// <summary>The mushroom's latest offer, and when a video was last watched to its end.</summary>
    public VideoReward? VideoReward { get; set; }

    public GameTime? VideoWatchedAt { get; set; }

    public List<Talisman> Talismans { get; set; } = [];

    /// <summary>The secret part of the code with which the player invites others; null until it was asked for.</summary>
    public string? InvitationLetters { get; set; }

    /// <summary>The code of the invitation that the player is thinking about.</summary>
    public string? Invitation { get; set; }

    /// <summary>Households whose friendship the player has ended. Only the player can make friends with them again.</summary>
    public List<int> PartedFrom { get; set; } = [];

    /// <summary>Households that came by this one's invitations.</summary>
    public List<int> Guests { get; set; } = [];

    /// <summary>Names of guests for whom the household hasn't been thanked yet.</summary>
    public List<string> UnpaidGuests { get; set; } = [];

    /// <summary>The mailbox, the latest letter first.</summary>
    public List<Letter> Letters { get; set; } = [];

    public GameTime? LoginBonusAt { get; set; }

    /// <summary>When the last gift of a feast's calendar was taken.</summary>
    public GameTime? FeastBonusAt { get; set; }

    public WalkBook? Walk { get; set; }

    /// <summary>When the player last did something, to some minutes.</summary>
    public GameTime? HeardAt { get; set; }

    /// <summary>Seconds that the family has lived by a clock that was set back since. Through as many of an absence it doesn't grow older.</summary>
    public int LivedAhead { get; set; }

    /// <summary>When the ages of an absent player's family were last held back for others who looked.</summary>
    public GameTime? LookedAt { get; set; }

    /// <summary>The name of the last question that counted as a deed.</summary>
    public string? LastDeed { get; set; }

    /// <summary>When the client last took everything about the player from here.</summary>
    public GameTime? SnapshotAt { get; set; }

    public List<PaidOrder> PaidOrders { get; set; } = [];

    /// <summary>How many of the crystals in the purse were paid for. Those that were given are spent first.</summary>
    public int PaidCrystals { get; set; }

    /// <summary>None until the household has seen parades.</summary>
    public ParadeBook? Parades { get; set; }
}

/// <summary>The ship in port with its patterns of clothes.</summary>
public sealed class HarborShip
{
    public GameTime ArrivedAt { get; set; }

    public List<HarborPattern> Patterns { get; set; } = [];
}

public sealed class HarborPattern
{
    public int Id { get; set; }

    public int MstItemId { get; set; }

    public bool Soldout { get; set; }
}

/// <summary>A pack of crystals from the store, given once.</summary>
public sealed class PaidOrder
{
    public string OrderId { get; set; } = "";

    public string ProductId { get; set; } = "";

    /// <summary>Crystals that a sale put on top.</summary>
    public int Extra { get; set; }

    public int Price { get; set; }

    public GameTime At { get; set; }
}

/// <summary>What a household had at some moment, as far as rankings ask for it.</summary>
public sealed record Standing(GameTime At, int Level, int RankPoint, int Popularity);

/// <param name="Count">Praises since the child was last glad of the first one.</param>
public sealed record Mood(int Count, GameTime At);

public sealed class Wish
{
    public int UserId { get; set; }

    public VisitingShopperRequest Request { get; set; } = new();
}
