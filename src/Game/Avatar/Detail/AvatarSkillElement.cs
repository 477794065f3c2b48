/*
 * Draws one skill as its name, a picture and two rows of level pictures. Initialize fills both
 * rows through the two setters, which share Light; the shorter entry points leave the family's row
 * dark.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How well somebody does one thing, and how well the best of the family does it.</summary>
public class AvatarSkillElement : Component
{
    private const float PaleIcon = 0.4f;

    [Authored("What it is.")]
    private Skill.Type type;

    [Authored]
    private Label skillName = null!;

    [Authored("Its picture; pale for those who can't do it.")]
    private Picture skillIcon = null!;

    [Authored("His own level, lying over that of the family.")]
    private List<Picture> levelIcons = [];

    [Authored("The family's level.")]
    private List<Picture> familyIcons = [];

    [Authored("Levels of the player's own people, and of others.")]
    private List<Color> colors = [];

    public Skill.Type Type => type;

    /// <summary>Both levels.</summary>
    public void Initialize(int familyLevel, int level, bool ownFamily, bool ownAvatar)
    {
        skillName.Text = AvatarDecorator.SkillText(type);
        SetFamilySkillIcon(familyLevel, ownFamily);
        SetSkillLevelIcon(level, ownAvatar);
    }

    /// <summary>
    /// The family's level goes into levelIcons here, not familyIcons, so the paleness of the
    /// picture follows it too.
    /// </summary>
    public void InitializeAsFamily(int familyLevel, bool ownFamily) => Initialize(0, familyLevel, ownFamily, ownFamily);

    public void InitializeAsAvatar(int level, bool ownAvatar) => Initialize(0, level, ownAvatar, ownAvatar);

    public void SetFamilySkillIcon(int familyLevel, bool ownFamily) => Light(familyIcons, familyLevel, ownFamily);

    public void SetSkillLevelIcon(int level, bool ownAvatar)
    {
        Light(levelIcons, level, ownAvatar);
        skillIcon.Alpha = level > 0 ? 1 : PaleIcon;
    }

    private void Light(List<Picture> icons, int level, bool isOwn)
    {
        for (var i = 0; i < icons.Count; i++)
        {
            // A level of 3 lights indices 0 to 2; 0 lights none, and a level above the count
            // lights all.
            icons[i].Object.SetActive(i < level);
            // Needs two colors, own people first. The picture keeps its alpha.
            icons[i].Color = colors[isOwn ? 0 : 1] with { A = icons[i].Color.A };
        }
    }
}
