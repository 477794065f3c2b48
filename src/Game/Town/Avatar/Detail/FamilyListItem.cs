/*
 * Shows one relative as an entry that a list can put up before the person is known. Wait hides the
 * contents, disables the button and shows a loading icon; Initialize takes the icon away and fills
 * in relation, name and figure. It then asks for the owner's profile where the relative belongs to
 * another town, and the owner button appears with the reply.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A relative, and the relation to the avatar whose family is shown.</summary>
public class FamilyListItem : Component
{
    [Authored("All that shows once the person is known.")]
    private SceneObject contents = null!;

    [Authored]
    private Button button = null!;

    [Authored("The relation to the avatar whose family is shown.")]
    private Label relationshipLabel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored("Marks who is shown.")]
    private SceneObject selectedSprite = null!;

    [Authored("Marks those who have retired.")]
    private SceneObject obIcon = null!;

    [Authored("Tells of the family that the relative came from, or went to.")]
    private Button ownerButton = null!;

    [Authored]
    private Label ownerButtonLabel = null!;

    private AvatarModel? avatar;
    private LoadingIcon? loading;

    public Action<FamilyListItem, AvatarModel>? onTap { get; set; }

    public bool Selected
    {
        get => selectedSprite.IsActiveSelf;
        set => selectedSprite.SetActive(value);
    }

    public void Initialize(AvatarModel avatar, AvatarModel perspectiveAvatar)
    {
        this.avatar = avatar;
        // An entry that was known from the start has never waited, so there may be no icon to
        // destroy.
        loading.Alive()?.Object.Destroy();
        contents.SetActive(true);
        button.Enabled = true;
        relationshipLabel.Text = AvatarDecorator.FamilyRelationBetweenText(perspectiveAvatar, avatar) ?? "";
        nameView.Initialize(avatar);
        SetUIAvatar(avatar);
        SetOwnerButtonView(avatar);
    }

    /// <summary>The person is still being asked for.</summary>
    public void Wait()
    {
        Selected = false;
        contents.SetActive(false);
        button.Enabled = false;
        loading = LoadingIcon.InstantiateTo(Object);
    }

    /// <summary>
    /// The button stays disabled while waiting, so a tap finds the avatar set by Initialize.
    /// </summary>
    public void OnTap() => onTap?.Invoke(this, avatar!);

    private static Action OwnerButtonClickEvent(UserProfileModel owner) => () => UIManager.Instance.PresentUI<OwnerInfoWindow>(window => window.Initialize(owner));

    private void SetUIAvatar(AvatarModel avatar)
    {
        avatarView.Load(avatar);
        avatarView.Control?.SyncAnimation(avatar);
        obIcon.SetActive(avatar.retired);
    }

    private void SetOwnerButtonView(AvatarModel avatar)
    {
        // At home the origin decides. Elsewhere the player's own people count as outsiders: if the
        // player's id is 7, a relative with familyId 7 gets the button and one with 9 doesn't.
        var isFromElsewhere = SceneContext.IsHome ? avatar.origin == AvatarModel.Origin.Foreign : avatar.familyId == Game.User.Id;
        // Hidden until the profile arrives, since label and click both depend on it.
        ownerButton.Object.SetActive(false);
        if (isFromElsewhere && avatar.familyId is { } family)
        {
            NeighborUserModel.PlayerInfo(family).AddTo(this).Done(owner =>
            {
                ownerButton.Object.SetActive(true);
                ownerButtonLabel.Text = UserDecorator.FamilyName(owner);
                ownerButton.Click.Set(OwnerButtonClickEvent(owner));
            });
        }
    }
}
