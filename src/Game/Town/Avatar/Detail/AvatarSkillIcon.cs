/*
 * Ties one skill's words and sign to an avatar's level: Initialize fixes the skill, and SetAvatar
 * then looks up that skill, so Initialize comes first.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One skill by its name, with its stars.</summary>
public class AvatarSkillIcon : Component
{
    [Authored]
    private Label skillName = null!;

    [Authored("The skill's tool.")]
    private Picture sign = null!;

    [Authored]
    private LevelIcon icon = null!;

    private Skill.Type skillType;

    public void Initialize(Skill.Type type)
    {
        skillType = type;
        skillName.Text = AvatarDecorator.SkillText(type);
        sign.SpriteName = AvatarDecorator.SkillSign(type);
        SetAvatar(null);
    }

    /// <summary>
    /// Without an avatar the level is 0.
    /// </summary>
    public void SetAvatar(AvatarModel? avatar) => icon.Level = avatar?.skill.GetSkillLevelInType(skillType) ?? 0;
}
