using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the family can do in one skill now, and what will be left of it.</summary>
public class RetireSkillItem : Component
{
    [Authored]
    private Label label = null!;

    [Authored("Three stars.")]
    private List<SceneObject> beforeStars = [];

    [Authored("Three stars.")]
    private List<SceneObject> afterStars = [];

    [Authored("Shown when something is lost.")]
    private SceneObject lossMark = null!;

    public void ReceiveSettings(Skill.Type type, int beforeLevel, int afterLevel)
    {
        label.Text = AvatarDecorator.SkillText(type);
        lossMark.SetActive(afterLevel < beforeLevel);
        for (var i = 0; i < beforeStars.Count; i++)
        {
            beforeStars[i].SetActive(i < beforeLevel);
            afterStars[i].SetActive(i < afterLevel);
        }
    }
}
