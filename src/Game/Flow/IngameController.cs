using Model;

namespace Marrowby;

/// <summary>What the town offers to everything that happens in it.</summary>
public static class IngameController
{
    /// <summary>Counts a deed towards the player's achievements. True when it has brought a new grade.</summary>
    public static bool Achieve(MstAchievement.Categories category, int amount, int? targetId = null)
    {
        var isNew = Game.User.achievementTrackers.Achieve(category, amount, targetId);
        if (isNew && SoundManager.Exist)
        {
            SoundManager.Instance.PlaySound("se_etc_achievement", 0);
        }

        return isNew;
    }
}
