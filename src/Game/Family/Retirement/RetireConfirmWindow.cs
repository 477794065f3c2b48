/*
 * Compares the skills of the family with and without one avatar, and passes the OK button on to a
 * callback. ReceiveSettings must run before OnOKButton, which reads the avatar stored there.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows what the family can do with somebody and without him, and asks whether he shall retire.</summary>
public class RetireConfirmWindow : WindowUI
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("One for each skill: what stays shines, what goes with him is pale.")]
    private List<AvatarSkillElement> elements = [];

    private AvatarModel avatarModel = null!;

    public Action<RetireConfirmWindow>? onRetire { get; set; }

    /// <summary>He leads the family, which needs somebody to follow.</summary>
    public Action<RetireConfirmWindow>? onRetireHead { get; set; }

    public void ReceiveSettings(AvatarModel avatar)
    {
        avatarModel = avatar;
        nameView.Initialize(avatar);
        avatarPanel.Option = AvatarPanel.IconOption.None with { head = true };
        avatarPanel.Initialize(avatar, null, true, null);
        var family = AvatarManager.Instance.Collection;
        // The second calculator gets the same family less this avatar, matched by id, so the
        // difference between the two is what he contributes.
        var (before, after) = (new FamilySkillCalculator(family), new FamilySkillCalculator(family.FindAll(other => other.id != avatar.id)));
        elements.ForEach(element => element.Initialize(before[element.Type], after[element.Type], true, true));
    }

    public void OnOKButton()
    {
        // Just one of the callbacks runs, and a missing one makes the button do nothing. The
        // window stays open unless the callback closes it.
        if (avatarModel.IsHead)
        {
            onRetireHead?.Invoke(this);
        }
        else
        {
            onRetire?.Invoke(this);
        }
    }
}
