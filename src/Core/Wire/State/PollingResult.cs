#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>What has changed in the town since the last look.</summary>
public struct PollingResult
{
    /// <summary>A marriage proposal event is waiting.</summary>
    public bool proposal;

    /// <summary>A kiosk product has sold out (the kiosk shows its effect).</summary>
    public bool soldoutKioskProductExist;

    /// <summary>Someone has chopped one of the user's trees (the choppers are fetched again).</summary>
    public bool choppedTreeExist;

    /// <summary>Balloon cargo is waiting (the balloon shows its effect).</summary>
    public bool balloonCargoExists;

    /// <summary>Not read by the client.</summary>
    public int balloonRemainAmount;

    public int balloonHelperAmount;
    public Popularity popularity;

    /// <summary>Numbers of the user's shopping carts that have been bought.</summary>
    public int[] purchasedShoppingCartNumbers;

    /// <summary>Nursery praise is waiting (the praise board shows its effect).</summary>
    public bool praiseExist;

    /// <summary>The social counters.</summary>
    public struct Popularity
    {
        public int friendCount;

        /// <summary>Users who have bookmarked this user.</summary>
        public int bookmarkedCount;

        public int visitorCount;
        public int receivedGameFriendRequestCount;
        public int receivedRealFriendRequestCount;
    }
}
