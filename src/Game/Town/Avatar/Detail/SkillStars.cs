using Marrowby.Engine;

namespace Marrowby;

/// <summary>The stars of one skill: how many the family has, how many the avatar has, and how many it is about to get.</summary>
public class SkillStars : Component
{
    [Authored("One for each level.")]
    private List<AvatarSkillLevelIcon> stars = [];

    /// <summary>A level that isn't given shows no stars. Whatever blinked stops.</summary>
    public void ReceiveSettings(int? familyLevel, bool otherFamily, int? personalLevel, bool other)
    {
        for (var i = 0; i < stars.Count; i++)
        {
            stars[i].SetFamilyIcon(i < familyLevel, !otherFamily);
            stars[i].SetLevelIcon(i < personalLevel, !other);
            stars[i].IsComing = false;
        }
    }

    /// <summary>The stars between the present level and the coming one blink.</summary>
    public void StartFadeLoop(int level, int afterLevel)
    {
        for (var i = 0; i < stars.Count; i++)
        {
            stars[i].IsComing = level <= i && i < afterLevel;
        }
    }
}
