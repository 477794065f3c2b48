#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The stall of a visited town.</summary>
public class NeighberKioskProducts
{
    /// <summary>The stall's number of places.</summary>
    public int capacity;

    /// <summary>The owner is a friend of the visitor (of either kind).</summary>
    public bool realOrGameFriend;

    /// <summary>The owner family's head.</summary>
    public AvatarModel headAvatar;

    /// <summary>The goods on offer.</summary>
    public List<KioskProductModel> kioskProducts;
}

/// <summary>A sale of the player's stall.</summary>
public class KioskPurchaseHistory
{
    public int mstProductId;

    /// <summary>The colour, for a costume product.</summary>
    public int? mstCostumeColorId;

    /// <summary>How many were sold.</summary>
    public int amount;

    public int price;
    public int purchaseUserId;

    /// <summary>The buyer family's head, for the portrait.</summary>
    public AvatarModel HeadAvatar;

    /// <summary>The buyer's town rank.</summary>
    public int purchaseUserRankId;

    /// <summary>The buyer's family name.</summary>
    public string purchaseUserNickname;

    /// <summary>The buyer's last access.</summary>
    public GameTime purchaseUserlLastAccessedAt;

    public bool isGameFriend;
    public bool isRealFriend;

    /// <summary>The product was offered to friends only; the line shows the friends-only mark.</summary>
    public bool isFriendOnly;
}
