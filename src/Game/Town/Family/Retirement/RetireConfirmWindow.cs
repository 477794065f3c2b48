/*
 * Compares the family's skills with and without one avatar and passes the player's consent on.
 * ReceiveSettings must run first, since it stores the avatar that OnOKButton reads. The answer
 * goes to onRetireHead for a head and to onRetire for anyone else; the window itself retires
 * nobody.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows what the family can do with the avatar and without it, and asks whether it should retire.</summary>
public class RetireConfirmWindow : WindowUI
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("A skill.")]
    private Prefab skillItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid skillGrid = null!;

    private AvatarModel avatarModel = null!;

    public Action<RetireConfirmWindow>? onRetire { get; set; }

    /// <summary>Called when the avatar leads the family, which then needs an heir.</summary>
    public Action<RetireConfirmWindow>? onRetireHead { get; set; }

    public void ReceiveSettings(AvatarModel avatar)
    {
        avatarModel = avatar;
        TopContentsSet();
        SkillContentsSet();
    }

    public void OnOKButton()
    {
        if (avatarModel.IsHead)
        {
            onRetireHead?.Invoke(this);
        }
        else
        {
            // Comes before the call, so that the buttons are already locked while the subscriber
            // works.
            LockButtons();
            onRetire?.Invoke(this);
        }
    }

    private void TopContentsSet()
    {
        nameView.Initialize(avatarModel);
        avatarPanel.Option = AvatarPanel.IconOption.None with { head = true };
        avatarPanel.Initialize(avatarModel, null, true, null);
    }

    private void SkillContentsSet()
    {
        var family = AvatarManager.Instance.Collection;
        // FindAll builds a new list, so the family itself keeps the avatar. Where the two results
        // are 3 and 2, the item shows its loss mark.
        var (before, after) = (new FamilySkillCalculator(family), new FamilySkillCalculator(family.FindAll(other => other.id != avatarModel.id)));
        // Items of an earlier call would otherwise stay beside the new ones.
        Util.DeleteAllChildren(skillGrid.Object);
        for (var type = Skill.Type.BeginType; type <= Skill.Type.LastType; type++)
        {
            skillItemPrefab.InstantiateTo<RetireSkillItem>(skillGrid.Object).ReceiveSettings(type, before[type], after[type]);
        }

        skillGrid.Reposition();
    }
}
