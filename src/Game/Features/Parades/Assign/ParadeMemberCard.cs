using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Somebody in a list of the parade: his figure, his name, and whose he is.</summary>
public abstract class ParadeMemberCard : Component
{
    [Authored]
    protected AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("The family that has sent him.")]
    private ParadeUserLabel friendLabel = null!;

    private Promise<AvatarModel>? loading;

    public ParadeMemberModel Member { get; private set; } = null!;

    protected virtual AvatarPanel.IconOption Signs => AvatarPanel.IconOption.None with { ob = true };

    /// <summary>Shows him as soon as it is known how he looks. Whoever was waited for before doesn't come any more.</summary>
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

    /// <summary>While somebody is waited for, nothing of whom the card showed before stays.</summary>
    protected virtual void SetActiveAvatar(bool active)
    {
        nameView.SetActive(active);
        friendLabel.IsActive = active;
    }
}
