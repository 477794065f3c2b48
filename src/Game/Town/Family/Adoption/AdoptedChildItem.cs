/*
 * Fills one entry of the list with a child's picture, name, three abilities and personality, and
 * hands the child back when its button is pressed. AdoptedChildSelectView calls Initialize, then
 * sets onAdoptedChild, and later switches the button off through ButtonPushOff.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A child who waits for a family.</summary>
public class AdoptedChildItem : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private Label vitalityLabel = null!;

    [Authored]
    private Label intelligenceLabel = null!;

    [Authored]
    private Label charmLabel = null!;

    [Authored]
    private Label personalityLabel = null!;

    [Authored]
    private Button okButton = null!;

    private NpcAvatarModel avatarModel = null!;

    public Action<NpcAvatarModel>? onAdoptedChild { get; set; }

    public void Initialize(NpcAvatarModel avatar)
    {
        avatarModel = avatar;
        nameView.Initialize(avatar);
        avatarPanel.Option = AvatarPanel.IconOption.None;
        avatarPanel.Initialize(avatar, null, false, AnimationRequest.Idle());
        vitalityLabel.Text = AvatarDecorator.VitalityText(avatar);
        intelligenceLabel.Text = AvatarDecorator.IntelligenceText(avatar);
        charmLabel.Text = AvatarDecorator.CharmText(avatar);
        personalityLabel.Text = AvatarDecorator.PersonalityText(avatar);
    }

    /// <summary>
    /// Called for the whole list once a child is taken, so that no second one can be chosen from
    /// it. Nothing here switches the button on again; a reload builds new entries.
    /// </summary>
    public void ButtonPushOff() => okButton.Enabled = false;

    public void OnAdoptedChildButton() => onAdoptedChild?.Invoke(avatarModel);
}
