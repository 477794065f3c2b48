using Marrowby.Engine;

namespace Marrowby;

/// <summary>One star of a skill. The family's shines palely behind the avatar's own; other people's have another colour.</summary>
public class AvatarSkillLevelIcon : Component
{
    [Authored("The family has this level.")]
    private SceneObject mineFamilyIcon = null!, otherFamilyIcon = null!;

    [Authored("The avatar has the star itself.")]
    private SceneObject mineIcon = null!, otherIcon = null!;

    [Authored("Blinks where the avatar is about to get a star.")]
    private SceneObject comingIcon = null!;

    public bool IsComing
    {
        set => comingIcon.SetActive(value);
    }

    public void SetFamilyIcon(bool enable, bool mine)
    {
        mineFamilyIcon.SetActive(enable && mine);
        otherFamilyIcon.SetActive(enable && !mine);
    }

    public void SetLevelIcon(bool enable, bool mine)
    {
        mineIcon.SetActive(enable && mine);
        otherIcon.SetActive(enable && !mine);
    }
}
