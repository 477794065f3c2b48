using Marrowby.Engine;

namespace Marrowby;

/// <summary>Somebody of the family.</summary>
public class AvatarListItem : Component
{
    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private AvatarPanel avatarPanel = null!;

    private AvatarModel avatar = null!;

    public Action<AvatarModel>? OnSelect { get; set; }

    /// <param name="proposalModels">Those that he got.</param>
    public void Initialize(AvatarModel avatarModel, List<ProposalModel> proposalModels)
    {
        avatar = avatarModel;
        nameView.Initialize(avatarModel);
        avatarPanel.Initialize(avatarModel, proposalModels, false, null);
    }

    public void AvatarListItemsTap() => OnSelect?.Invoke(avatar);
}
