/*
 * Keeps a town's social counters and derives two sums from them on each read, so the sums follow a
 * changed counter at once.
 */
namespace Marrowby;

/// <summary>The social counters of a town.</summary>
public class Popularity
{
    public int friendCount;
    public int bookmarkedCount;
    public int visitorCount;
    public int receivedGameFriendRequestCount;
    public int receivedRealFriendRequestCount;
    public int unreadLetterCount;

    public int PopularityValue => friendCount + bookmarkedCount + visitorCount;

    public int ReceivedFriendRequestCount => receivedGameFriendRequestCount + receivedRealFriendRequestCount;

    /// <summary>
    /// Lowers the count held here and sends nothing; at 0 it stays 0, since Max lifts the -1 back.
    /// </summary>
    public void DecrementGameFriendRequestCount() =>
        receivedGameFriendRequestCount = Math.Max(receivedGameFriendRequestCount - 1, 0);

    public void DecrementRealFriendRequestCount() =>
        receivedRealFriendRequestCount = Math.Max(receivedRealFriendRequestCount - 1, 0);
}
