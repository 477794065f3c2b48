using Marrowby.Engine;

namespace Marrowby;

/// <summary>A candidate for a request, who shows by his bearing how well it suits him.</summary>
public class BusinessAssignListItem : Component
{
    [Authored]
    private SceneObject selectCursor = null!;

    [Authored("He has retired.")]
    private SceneObject obIcon = null!;

    [Authored("He is on the request.")]
    private SceneObject assignObj = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label nameLabel = null!;

    public Action<BusinessAssignListItem>? onTap;

    public AvatarModel Avatar { get; private set; } = null!;

    public int ReasonablePersent { get; private set; }

    public void Initialize(BusinessAssignableAvatar assignableAvatar, IBusinessRequestModel request)
    {
        Avatar = assignableAvatar.Avatar;
        ReasonablePersent = assignableAvatar.SuitabilityFor(request);
        avatarView.Load(Avatar);
        avatarView.AnimationRequest = assignableAvatar.AnimationFor(request);
        nameLabel.Text = Avatar.name;
        obIcon.SetActive(assignableAvatar.IsOb);
        assignObj.SetActive(assignableAvatar.IsAssigned);
        SetActiveCursor(assignableAvatar.IsSelected);
    }

    public void SetActiveCursor(bool isActive) => selectCursor.SetActive(isActive);

    public void OnTap() => onTap?.Invoke(this);
}
