/*
 * Shows one avatar with the course he is taking, if there is one, and reports a tap by passing
 * itself to onTap. It does not mark itself when tapped: the owner decides who is chosen and calls
 * Select on each item, which keeps the marks of the whole list in step.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Somebody who is at school, or could go there.</summary>
public class SchoolPupilItem : Component
{
    [Authored]
    private AvatarIconView face = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored("What he learns; empty for those at home.")]
    private Label courseLabel = null!;

    [Authored("Shown around the one who is chosen.")]
    private SceneObject selectMark = null!;

    public AvatarModel Avatar { get; private set; } = null!;

    public Action<SchoolPupilItem>? onTap { get; set; }

    public void Initialize(AvatarModel avatar, MstSkillCurriculum? course)
    {
        Avatar = avatar;
        face.GenerateIcon(avatar);
        nameLabel.Text = avatar.name;
        courseLabel.Text = course is null ? "" : string.Format(Localization.Get("SchoolWindow.Learns"), AvatarDecorator.SkillText(course.SkillType));
    }

    public void Select(bool isChosen) => selectMark.SetActive(isChosen);

    public void OnTap() => onTap?.Invoke(this);
}
