using Marrowby.Engine;

namespace Marrowby;

/// <summary>How well an avatar does one thing, and how well the best of the family does it.</summary>
public class AvatarSkillElement : Component
{
    private const float paleIcon = 0.4f;

    [Authored("What it is.")]
    private Skill.Type type;

    [Authored]
    private Label skillName = null!;

    [Authored("Its picture; pale for those who can't do it.")]
    private Picture skillIcon = null!;

    [Authored]
    private SkillStars skillStars = null!;

    public Skill.Type Type => type;

    public SkillStars Stars => skillStars;

    /// <summary>Both levels.</summary>
    public void Initialize(int familyLevel, int level, bool ownFamily, bool ownAvatar)
    {
        skillName.Text = AvatarDecorator.SkillText(type);
        skillIcon.Alpha = level > 0 ? 1 : paleIcon;
        skillStars.ReceiveSettings(familyLevel, !ownFamily, level, !ownAvatar);
    }

    /// <summary>Where only the family is shown, its stars are the bright ones.</summary>
    public void InitializeAsFamily(int familyLevel, bool ownFamily) => Initialize(0, familyLevel, ownFamily, ownFamily);

    public void InitializeAsAvatar(int level, bool ownAvatar) => Initialize(0, level, ownAvatar, ownAvatar);
}
