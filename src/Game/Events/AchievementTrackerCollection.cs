#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>How far the player is with each achievement.</summary>
public class AchievementTrackerCollection : List<AchievementTrackerModel>
{
}
