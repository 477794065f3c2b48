using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A subject of the school, with the stars that the pupil and the family have in it.</summary>
public class SchoolButtonContents : Component
{
    [Authored]
    private AvatarSkillElement element = null!;

    [Authored("Shown while it is chosen.")]
    private SceneObject activeSprite = null!;

    public Skill.Type SkillType => element.Type;

    public Action<Skill.Type>? onTap { get; set; }

    public void Show(AvatarModel avatar, int familyLevel, bool isChosen, bool canBeChosen)
    {
        element.Initialize(familyLevel, avatar.skill.GetSkillLevelInType(SkillType), ownFamily: true, ownAvatar: true);
        activeSprite.SetActive(isChosen);
        Object.GetComponent<Button>()!.Enabled = canBeChosen;
    }

    /// <summary>The stars that the course would bring blink.</summary>
    public void Preview(AvatarModel avatar, MstSkillCurriculum course)
    {
        var points = avatar.skill.GetSkillPointInType(SkillType) + Skill.GainedSkillPoint(course.GainedSkillPoint, avatar.ability.Intelligence);
        element.Stars.StartFadeLoop(avatar.skill.GetSkillLevelInType(SkillType), MstSkillPoint.LevelForPoint(SkillType, points));
    }

    public void OnTap() => onTap?.Invoke(SkillType);
}
