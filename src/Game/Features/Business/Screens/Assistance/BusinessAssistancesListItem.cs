/*
 * Shows one request of another player in the list of those that need help. Initialize fills in the
 * texts, icons and stars once, and from then on OnUpdate lets the category display follow the
 * request every frame. A press of the button hands the request to the callback that the list has
 * set.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Another player's request that needs help.</summary>
public class BusinessAssistancesListItem : Component
{
    [Authored("Who works on it.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private Label userNameLabel = null!, rankNameLabel = null!, requestTitleLabel = null!;

    [Authored]
    private BusinessRemainCategoryObjects categoryObjects = null!;

    [Authored]
    private LevelStars requestStars = null!;

    [Authored]
    private SceneObject friendIcon = null!;

    /// <summary>
    /// Null until Initialize has run. OnUpdate checks for that, but the button handler relies on it
    /// being set.
    /// </summary>
    private IBusinessRequestModel? request;

    public Action<IBusinessRequestModel>? onSelectedRequest;

    public void Initialize(IBusinessRequestModel request)
    {
        this.request = request;
        var owner = request.RequestOwnerProfile;
        iconView.Show(request.AssignedAvatar);
        userNameLabel.Text = EvtDecorator.FamilyName(request);
        // Stays empty when the request has no owner profile or the owner has no rank.
        rankNameLabel.Text = owner?.MstRank is { } rank ? MstRankDecorator.RankText(rank, isNewLine: false) : "";
        requestTitleLabel.Text = request.EvtBusinessRequest.name ?? "";
        requestStars.SetSprites(request.Star);
        // Sets the starting state without animation; later changes come through Follow in
        // OnUpdate.
        categoryObjects.UpdateCategory(request, animation: false);
        // A missing owner profile counts as not a friend.
        friendIcon.SetActive(owner is { IsFriend: true });
    }

    public void OnShowRequestButtonClicked() => onSelectedRequest?.Invoke(request!);

    protected override void OnUpdate()
    {
        if (request is not null)
        {
            categoryObjects.Follow(request);
        }
    }
}
