using Marrowby.Engine;

namespace Marrowby;

/// <summary>A person whom the church has found.</summary>
public class ChurchSearchResult : Component
{
    [Authored]
    private StrangerView stranger = null!;

    [Authored]
    private Label lastAccessedAtLabel = null!;

    [Authored("Shown for the family of a friend.")]
    private ExchangedAvatarListButton exchangedAvatarButton = null!;

    private List<AvatarSearchModel> avatarModels = [];
    private int index;

    public Action<AvatarSearchModel>? onArrangedMarriage { get; set; }

    /// <summary>Gets all who were found, and this one's place among them.</summary>
    public Action<List<AvatarSearchModel>, int>? onDetailButton { get; set; }

    public AvatarSearchModel Avatar => avatarModels[index];

    public bool IsReady => stranger.IsReady;

    /// <param name="navigation">Where the people are shown whom the two families have given each other.</param>
    public void Initialize(List<AvatarSearchModel> avatars, int i, NavigationController navigation)
    {
        (avatarModels, index) = (avatars, i);
        var owner = Avatar.UserProfile;
        stranger.Initialize(Avatar, owner is null ? "" : UserDecorator.ChurchResultFriendRelationshipText(owner));
        lastAccessedAtLabel.Text = owner is null ? "-" : UserDecorator.LastAccessedAtText(owner);
        exchangedAvatarButton.Object.SetActive(Avatar.friend is not null);
        if (Avatar.friend is not null)
        {
            exchangedAvatarButton.Initialize(Avatar.Friend, navigation);
        }
    }

    public void OnDetailButton() => onDetailButton?.Invoke(avatarModels, index);

    public void OnArrangedMarriageButton() => onArrangedMarriage?.Invoke(Avatar);
}
