namespace Marrowby;

// How many people know the town.
public partial class IngameController
{
    /// <summary>Takes the server's counts into the player's data, and tells the HUD.</summary>
    public static void UpdateUserPopularity(Data.PollingResult.Popularity counts)
    {
        var popularity = Game.User.popularity;
        popularity.friendCount = counts.friendCount;
        popularity.bookmarkedCount = counts.bookmarkedCount;
        popularity.visitorCount = counts.visitorCount;
        popularity.receivedGameFriendRequestCount = counts.receivedGameFriendRequestCount;
        popularity.receivedRealFriendRequestCount = counts.receivedRealFriendRequestCount;
        if (IngamePanel is { } hud)
        {
            hud.Normal.Status.UpdatePopularityLabel();
            hud.Normal.Menu.RefreshReceivedFriendRequestCount(popularity.ReceivedFriendRequestCount);
        }
    }
}
