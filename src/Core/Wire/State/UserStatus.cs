#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>What the player has earned.</summary>
public class UserStatus
{
    /// <summary>Id of the town rank (master rank row); the client keeps it in step with rankPoint.</summary>
    public int mstRankId;

    public int rankPoint;
    public int level;
    public int expPoint;
    public int money;
    public int crystal;
}

/// <summary>Smaller values of the player.</summary>
public class UserSubStatus
{
    /// <summary>University costume patterns the user has won; shown on the status widget.</summary>
    public int universityTopCount;

    /// <summary>Number of layouts the user can keep.</summary>
    public int layoutCapacity;

    /// <summary>The user's nursery children can be praised.</summary>
    public bool praisable;

    public bool existTutor;

    /// <summary>The user has a child in the nursery.</summary>
    public bool existChild;

    /// <summary>Social missions show in the menu.</summary>
    public bool appearSocialMission;
}

/// <summary>Times that bind the player.</summary>
public class UserTimer
{
    /// <summary>Time of the last adoption.</summary>
    public GameTime lastAdoptedAt;

    /// <summary>End of the house bonus expansion; no value when none is active.</summary>
    public GameTime? houseExpandUntil;
}

/// <summary>How the player stands to the owner of a visited town.</summary>
public class UserRelationship
{
    public bool isRealFriend;
    public bool isGameFriend;

    /// <summary>Related otherwise.</summary>
    public bool isRelation;

    /// <summary>Bookmarked by the signed-in user.</summary>
    public bool isBookmark;

    /// <summary>
    /// How many users the signed-in user has bookmarked; a new bookmark is refused once it reaches the limit of the
    /// user's rank category.
    /// </summary>
    public int bookmarkCount;
}

/// <summary>A first-purchase offer already used.</summary>
public class UserFirstCrystalSale
{
    /// <summary>
    /// Store product id of a first-purchase crystal offer already bought; an offer shows only while no entry carries
    /// its id, and a purchase adds one.
    /// </summary>
    public string productId;
}

/// <summary>Which login of another service the account is linked to.</summary>
public class SocialLinks
{
    /// <summary>The account is linked to a social login.</summary>
    public bool socialLinks;

    /// <summary>The kind of link; the one kind is "facebook" (enumeration SocialLinks.Type: facebook = 0).</summary>
    public string socialLinkType;

    public enum Type
    {
        facebook = 0,
    }
}

/// <summary>Where the crystals held came from.</summary>
public class CrystalDistribution
{
    /// <summary>Crystals held that were given free.</summary>
    public int freeCrystal;

    /// <summary>Crystals held that were bought.</summary>
    public int paidCrystal;
}

/// <summary>What was earned while away; the client adds it once.</summary>
public class PoolingPoint
{
    public int expPoint;
    public int rankPoint;
    public int giftedPoint;

    /// <summary>Gifted skill points; the client does not read it.</summary>
    public int giftedSkillPoint;
}
