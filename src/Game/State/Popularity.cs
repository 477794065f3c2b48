/*
 * Carries plain counts without logic; one that an answer leaves out reads 0, just like a true
 * zero.
 */
#nullable disable // What an answer leaves out stays null.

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
}
