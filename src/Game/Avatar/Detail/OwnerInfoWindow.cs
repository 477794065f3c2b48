/*
 * Fills a window with a player's profile and offers the way to his town or back home. Initialize
 * stores the owner and shows the button that fits him; the visit handler reads that stored owner,
 * so Initialize has to come first.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The player to whom somebody belongs, and the way to his town.</summary>
public class OwnerInfoWindow : WindowUI
{
    [Authored("The head of his family.")]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label familyRankLabel = null!;

    [Authored]
    private Label userNameLabel = null!;

    [Authored("When he was here last.")]
    private Label lastAccessedAtLabel = null!;

    [Authored("Leads to his town.")]
    private SceneObject otherVisitButton = null!;

    [Authored("Leads home, where he is the player himself.")]
    private SceneObject returnHomeButton = null!;

    private UserProfileModel owner = null!;

    public void Initialize(UserProfileModel owner)
    {
        this.owner = owner;
        var isPlayer = owner.Id == Game.User.Id;
        // Neither button shows when the owner is the player and he is at home already.
        returnHomeButton.SetActive(isPlayer && !SceneContext.IsHome);
        otherVisitButton.SetActive(!isPlayer);
        if (owner.HeadAvatar is { } head)
        {
            avatarView.Load(head);
            avatarView.Control?.SyncAnimation(head);
        }

        familyRankLabel.Text = owner.MstRank?.Name ?? "";
        userNameLabel.Text = UserDecorator.FamilyName(owner);
        lastAccessedAtLabel.Text = UserDecorator.LastAccessedAtText(owner);
    }

    /// <summary>
    /// The first argument turns true once the workable avatars reach the house capacity: 5 of 5
    /// gives true, 4 of 5 false. The callback sends the chosen traveller to the owner's town.
    /// </summary>
    public void OnVisitToButtonClick() => AvatarManager.Instance.GoOut(
        Game.User.Avatars.FindAll(static avatar => avatar.Workable).Count >= Game.User.HouseCapacityWithBonus,
        traveller => IngameController.Instance?.VisitFriend(traveller, owner.Id));

    public void OnReturnHomeButtonClick() => IngameController.Instance?.BackToHome();
}
