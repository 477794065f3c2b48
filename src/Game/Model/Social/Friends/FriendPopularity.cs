namespace Marrowby;

/// <summary>The answer that brings the social counters of the player.</summary>
public class FriendPopularity
{
    public Data.PollingResult.Popularity popularity;
}
