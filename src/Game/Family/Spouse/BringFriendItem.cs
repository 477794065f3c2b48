/*
 * Shows one candidate and reports taps on his buttons through callbacks. Initialize stores the
 * model that both button handlers pass on, so it must run before any tap.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Somebody whom the friend has brought.</summary>
public class BringFriendItem : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("How the friend introduces him.")]
    private Label congenialityLabel = null!;

    public NpcAvatarModel Avatar { get; private set; } = null!;

    /// <summary>
    /// While this is null, a tap on the button has no effect.
    /// </summary>
    public Action<NpcAvatarModel>? onProposal { get; set; }

    public Action<NpcAvatarModel>? onDetailButton { get; set; }

    public void Initialize(NpcAvatarModel model)
    {
        Avatar = model;
        nameView.Initialize(model);
        avatarPanel.Option = AvatarPanel.IconOption.None;
        avatarPanel.Initialize(model, null, false, AnimationRequest.Idle());
        congenialityLabel.Text = BringFriendDecorator.GetRelationshipString(model.relationship);
    }

    public void OnProposalButton() => onProposal?.Invoke(Avatar);

    public void OnDetailButton() => onDetailButton?.Invoke(Avatar);
}
