using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the family can do in one skill now, and what will be left of it.</summary>
public class RetireSkillItem : Component
{
    [Authored]
    private Label label = null!;

    [Authored]
    private SkillStars beforeStars = null!, afterStars = null!;

    [Authored("Shown when something is lost.")]
    private SceneObject lossMark = null!;

    public void ReceiveSettings(Skill.Type type, int beforeLevel, int afterLevel)
    {
        label.Text = AvatarDecorator.SkillText(type);
        lossMark.SetActive(afterLevel < beforeLevel);
        beforeStars.ReceiveSettings(null, false, beforeLevel, false);
        afterStars.ReceiveSettings(null, false, afterLevel, false);
    }
}
