/*
 * Fills a panel about one player and offers at most one way to travel. Initialize keeps the owner,
 * because the click handler later passes only that id to onVisitToButtonClick and leaves the
 * journey to whoever set the callback.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A player: the head of the family, the rank, and the time of the last visit.</summary>
public class OwnerInfoView : Component
{
    [Authored("The head of the player's family.")]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label familyRankLabel = null!;

    [Authored]
    private Label userNameLabel = null!;

    [Authored("When the player was here last.")]
    private Label lastAccessedAtLabel = null!;

    [Authored("Leads to the town of any other owner.")]
    private SceneObject otherVisitButton = null!;

    [Authored("Leads home, when the owner is the player.")]
    private SceneObject returnHomeButton = null!;

    private UserProfileModel owner = null!;

    /// <summary>Gets the player whose town is wanted.</summary>
    public Action<int>? onVisitToButtonClick { get; set; }

    public void Initialize(UserProfileModel owner)
    {
        this.owner = owner;
        var isPlayer = owner.Id == Game.User.Id;
        // The two buttons exclude each other: another owner gets the visit button, the player away
        // from home gets the return button, and the player at home gets neither.
        returnHomeButton.SetActive(isPlayer && !SceneContext.IsHome);
        otherVisitButton.SetActive(!isPlayer);
        // Without a head the figure is left as it was, while the labels are filled in all the
        // same.
        if (owner.HeadAvatar is { } head)
        {
            avatarView.Load(head);
            avatarView.Control?.SyncAnimation(head);
        }

        familyRankLabel.Text = owner.MstRank is { } rank ? MstRankDecorator.RankText(rank, false) : "";
        userNameLabel.Text = UserDecorator.FamilyName(owner);
        lastAccessedAtLabel.Text = UserDecorator.LastAccessedAtText(owner);
    }

    public void OnVisitToButtonClick() => onVisitToButtonClick?.Invoke(owner.Id);
}
