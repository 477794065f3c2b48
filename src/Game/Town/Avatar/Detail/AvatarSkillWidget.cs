/*
 * Sets an avatar's skill levels beside the best of a family. Initialize chooses the family and
 * gathers its skills but draws nothing; setting Avatar then fills titles, legend and rows. Refresh
 * goes through both steps again for the avatar already set.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>All nine skills of an avatar, beside the best levels of the family.</summary>
public class AvatarSkillWidget : Component
{
    [Authored("Whose levels the bright stars tell.")]
    private Label titleLabel = null!;

    [Authored("Whose levels the pale stars tell.")]
    private Label familyTitleLabel = null!;

    [Authored("Explains the pale stars.")]
    private SceneObject familyDescription = null!;

    [Authored("The stars beside those words.")]
    private AvatarSkillLevelIcon icon = null!, familyIcon = null!;

    [Authored("One for each skill.")]
    private List<AvatarSkillElement> elements = [];

    private AvatarModel? avatar;
    private FamilySkillCalculator familySkills = new();
    private bool familyOwn;
    private bool forceOwnFamily;
    private bool disableFamily;

    public AvatarModel Avatar
    {
        set
        {
            avatar = value;
            UpdateWidget();
        }
    }

    /// <param name="forceOwnFamily">The player's family, also in another town.</param>
    /// <param name="disableFamily">No family at all.</param>
    public void Initialize(bool forceOwnFamily, bool disableFamily)
    {
        (this.forceOwnFamily, this.disableFamily) = (forceOwnFamily, disableFamily);
        InitializeFamilySkills();
    }

    /// <summary>Call it when a member of the family may have learned something.</summary>
    public void Refresh()
    {
        InitializeFamilySkills();
        UpdateWidget();
    }

    public void UpdateWidget()
    {
        // Refresh may run before an avatar is set; the family's skills are then gathered and
        // nothing is drawn.
        if (avatar is null)
        {
            return;
        }

        // Asked of the avatar alone, apart from familyOwn: one of the player's people in another
        // town is own, while the family beside it is not, unless forceOwnFamily is set.
        var isOwn = Game.User.Avatars.ExistsAvatar(avatar);
        SetDescription(isOwn);
        SetSkillElement(avatar, isOwn);
    }

    private void SetDescription(bool isOwn)
    {
        titleLabel.Text = Localization.Get(isOwn ? "AvatarSkillWidget.My" : "AvatarSkillWidget.Other");
        familyTitleLabel.Text = Localization.Get(familyOwn ? "AvatarSkillWidget.MyFamily" : "AvatarSkillWidget.OtherFamily");
        familyDescription.SetActive(!disableFamily);
        icon.SetLevelIcon(true, isOwn);
        familyIcon.SetFamilyIcon(true, familyOwn);
    }

    private void SetSkillElement(AvatarModel avatar, bool isOwn)
    {
        foreach (var element in elements)
        {
            var level = avatar.skill.GetSkillLevelInType(element.Type);
            element.Initialize(disableFamily ? 0 : familySkills[element.Type], level, familyOwn, isOwn);
        }
    }

    private void InitializeFamilySkills()
    {
        // familyOwn keeps its earlier value here, and SetDescription and the rows still read it.
        if (disableFamily)
        {
            return;
        }

        // Without a running IngameController the family is an empty list, which then counts as
        // another family's.
        var family = forceOwnFamily ? Game.User.Avatars : IngameController.Instance?.User.Avatars ?? [];
        familySkills = new FamilySkillCalculator(family);
        // Compares the list itself, not its members: a copy holding the same people would be
        // titled and coloured as another family's.
        familyOwn = ReferenceEquals(family, Game.User.Avatars);
    }
}
