/*
 * Fills a list row with an avatar, its gifts, the name and rank of its family, and its friendship
 * with the player, putting a dash where the family's details are missing.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A person of another family in a row of a list: name, abilities and family.</summary>
public class StrangerView : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private AvatarGiftsView gifts = null!;

    [Authored]
    private Label playerNameLabel = null!;

    [Authored]
    private Label familyRankLabel = null!;

    [Authored("Shown for the family of a friend.")]
    private SceneObject friendRelationshipObject = null!;

    [Authored]
    private Label friendRelationshipLabel = null!;

    /// <summary>
    /// Depends on the avatar panel alone, as the labels have their text as soon as Initialize
    /// returns.
    /// </summary>
    public bool IsReady => avatarPanel.IsReady;

    /// <param name="friendship">Empty for a family that the player doesn't know.</param>
    public void Initialize(AvatarModel avatar, string friendship)
    {
        avatarPanel.Initialize(avatar, null, false, AnimationRequest.Idle());
        nameView.Initialize(avatar);
        gifts.Initialize(avatar);
        var owner = avatar.UserProfile;
        // The two dashes are independent: without an owner both name and rank show one, while an
        // owner without a rank still shows the family name.
        ShowFamily(owner is null ? "-" : UserDecorator.FamilyName(owner), owner?.MstRank is { } rank ? MstRankDecorator.RankText(rank, false) : "-");
        friendRelationshipObject.SetActive(friendship.Length > 0);
        friendRelationshipLabel.Text = friendship;
    }

    /// <summary>
    /// Can be called by itself to replace name and rank, but a later Initialize overwrites both.
    /// </summary>
    public void ShowFamily(string name, string rank) => (playerNameLabel.Text, familyRankLabel.Text) = (name, rank);
}
