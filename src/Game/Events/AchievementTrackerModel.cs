#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>Progress on one achievement.</summary>
public class AchievementTrackerModel
{
    public int mstAchievementId;

    /// <summary>Its reward comes next.</summary>
    public int grade;

    public int amount;
}
