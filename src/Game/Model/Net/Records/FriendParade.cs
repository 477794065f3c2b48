#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>All deliveries of one friend.</summary>
public class ParadeNobleDeliverySummary : ParadeNobleDelivery
{
    public int deliveredAmount;
    public FriendUser user;
}

/// <summary>A friend's parade that can be joined.</summary>
public class ParadeParticipationSummary : ParadeParticipation
{
    public FriendParade parade;
}

/// <summary>A friend's parade, as those see it who join.</summary>
public class FriendParade
{
    public int id;

    /// <summary>The noble the parade receives.</summary>
    public ParadeNobleType nobleType;

    /// <summary>Places for joining avatars.</summary>
    public int maxOptionalAvatarCount;

    /// <summary>Places already taken; the free places are the difference.</summary>
    public int optionalAvatarCount;

    /// <summary>When the parade started.</summary>
    public GameTime startedAt;

    /// <summary>When it ends.</summary>
    public GameTime endAt;

    public bool finished;

    /// <summary>It receives the second prince.</summary>
    public bool isPrince2;

    /// <summary>The owner's totals.</summary>
    public ParadeSummary summary;

    public ParadeUser user;
}

/// <summary>A friend's demand that the player can help with.</summary>
public class FriendParadeNobleDemand
{
    public int id;
    public ParadeNobleType nobleType;

    /// <summary>Parade points for the player who helps.</summary>
    public int paradePoint;

    /// <summary>Friend parade points for the player who helps.</summary>
    public int friendParadePoint;

    public int rankPoint;

    /// <summary>Experience; not read by the client.</summary>
    public int exp;

    public int money;
    public int? mstItemId;
    public int? mstCostumeId;

    /// <summary>The colour of that costume.</summary>
    public int? mstCostumeColorId;

    /// <summary>How many are demanded.</summary>
    public int requiredAmount;

    /// <summary>How many have been delivered; the demand is complete when this reaches requiredAmount.</summary>
    public int deliveredAmount;

    /// <summary>The friend who owns the demand.</summary>
    public ParadeUser user;
}

/// <summary>A friend's noble in short. No answer carries it.</summary>
public class FriendParadeNoble
{
    /// <summary>The noble visit's id.</summary>
    public int id;

    public ParadeNobleType nobleType;
    public int? mstItemId;
    public int? mstCostumeId;

    /// <summary>The colour of that costume.</summary>
    public int? mstCostumeColorId;

    /// <summary>How many are demanded.</summary>
    public int requiredAmount;

    public int deliveredAmount;
    public ParadeUser player;
}

/// <summary>A player on the parade screens.</summary>
public class ParadeUser
{
    public int id;

    /// <summary>The family name.</summary>
    public string nickname;

    public GameTime lastAccessedAt;
    public int mstRankId;
    public int level;
    public AvatarModel headAvatar;
}
