using Marrowby.Engine;

namespace Marrowby;

/// <summary>Somebody of the family.</summary>
public class AvatarListItem : Component
{
    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored("Grounds to stand on, of which one is shown, so that a row of people isn't all of one colour.")]
    private SceneObject[] grounds = null!;

    private AvatarModel avatar = null!;

    public Action<AvatarModel>? OnSelect { get; set; }

    /// <param name="proposalModels">Those that he got.</param>
    public void Initialize(AvatarModel avatarModel, List<ProposalModel> proposalModels)
    {
        avatar = avatarModel;
        nameView.Initialize(avatarModel);
        for (var i = 0; i < grounds.Length; i++)
        {
            grounds[i].SetActive(i == avatarModel.id.GetValueOrDefault() % grounds.Length);
        }

        avatarPanel.Initialize(avatarModel, proposalModels, false, null);
    }

    public void AvatarListItemsTap() => OnSelect?.Invoke(avatar);
}
