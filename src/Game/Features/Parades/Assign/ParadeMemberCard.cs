using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A member or candidate in a list: figure, name, and the family that has sent the member.</summary>
public abstract class ParadeMemberCard : Component
{
    [Authored]
    protected AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("The family that has sent the member.")]
    private ParadeUserLabel friendLabel = null!;

    private Promise<AvatarModel>? loading;

    public ParadeMemberModel Member { get; private set; } = null!;

    protected virtual AvatarPanel.IconOption Signs => AvatarPanel.IconOption.None with { ob = true };

    /// <summary>Shows the member once the avatar has been fetched. A member who was waited for before no longer appears.</summary>
    protected void Show(ParadeMemberModel member, Func<AvatarModel, AnimationRequest> pose, Action<AvatarModel>? onShown = null)
    {
        Member = member;
        loading?.Dispose();
        avatarPanel.Option = Signs;
        loading = member.Figure.AddTo(this);
        if (loading.IsPending)
        {
            avatarPanel.AvatarView.Reset();
            avatarPanel.Prepare();
            SetActiveAvatar(false);
        }

        loading.Done(avatar =>
        {
            avatarPanel.Initialize(avatar, null, false, pose(avatar));
            if (member.IsOb)
            {
                avatarPanel.ShowAsOB();
            }

            SetActiveAvatar(true);
            nameView.Initialize(avatar);
            friendLabel.ShowOwnerOf(member);
            onShown?.Invoke(avatar);
        });
    }

    /// <summary>Hides what the card showed before while the next member is being fetched.</summary>
    protected virtual void SetActiveAvatar(bool active)
    {
        nameView.SetActive(active);
        friendLabel.IsActive = active;
    }
}
