/*
 * Fills one cell of the candidate list from an avatar and a request, and reports a tap through
 * onTap. BusinessCandidatesView calls Initialize for the entry the cell is to show, and moves the
 * cursor afterwards.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A candidate for a request, whose bearing shows how well the request suits.</summary>
public class BusinessAssignListItem : Component
{
    [Authored]
    private SceneObject selectCursor = null!;

    [Authored("Marks a retired avatar.")]
    private SceneObject obIcon = null!;

    [Authored("Marks the avatar who is on the request.")]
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
        // A bored avatar looks tired whatever the fit. Otherwise a fit of 100 looks keen, 60 idle
        // and 49 unskilled.
        avatarView.AnimationRequest = assignableAvatar.AnimationFor(request);
        nameLabel.Text = Avatar.name;
        obIcon.SetActive(assignableAvatar.IsOb);
        assignObj.SetActive(assignableAvatar.IsAssigned);
        // Taken from the entry, so a cell filled after a tap still shows the right cursor.
        SetActiveCursor(assignableAvatar.IsSelected);
    }

    public void SetActiveCursor(bool isActive) => selectCursor.SetActive(isActive);

    public void OnTap() => onTap?.Invoke(this);
}
