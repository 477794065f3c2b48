/*
 * Shows the two families' places in a matching and the avatars and tabs to choose from. A place
 * begins with SetMine or SetTheirs, which empties it and takes back any confirmation; SetAvatar
 * then fills it, ChangeAnimation moves its figure, and SetConfirmed and UnsetConfirmed switch its
 * marks. Items and tabs decide nothing themselves: an item passes its avatar to its callbacks, and
 * a tab swaps its two looks.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The place of one of the two families, and whom it has chosen.</summary>
public class LocationAvatarSelectPlaceHolder : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("Shown while no avatar is chosen.")]
    private SceneObject emptyIcon = null!;

    [Authored("The other player hasn't confirmed.")]
    private SceneObject selecting = null!;

    [Authored("The choice is confirmed.")]
    private SceneObject finishIcon = null!;

    [Authored("Marks the player's own place.")]
    private SceneObject selectionFrame = null!;

    [Authored]
    private SceneObject detailButton = null!;

    [Authored]
    private Label rankLabel = null!;

    [Authored]
    private Label familyNameLabel = null!;

    [Authored("Turns the figure round.")]
    private bool flip;

    /// <summary>
    /// Read by Confirm, which shows the mark for an undecided player only at the other family's
    /// place.
    /// </summary>
    private bool isMine;
    /// <summary>
    /// The animation last given to the panel, by which ChangeAnimation recognises a repeat.
    /// </summary>
    private AnimationRequest playing;

    public AvatarModel? Avatar { get; private set; }

    /// <summary>
    /// The icon itself holds the state, so what is shown and what is reported can't differ.
    /// </summary>
    public bool IsFinished => finishIcon.IsActiveSelf;

    public void SetMine(LocationMatchingUserModel user) => Set(user, true);

    public void SetTheirs(LocationMatchingUserModel user) => Set(user, false);

    /// <summary>Null empties the place.</summary>
    public void SetAvatar(AvatarModel? avatar)
    {
        // Setting the same avatar again would build the figure anew and put it back to idle. Null
        // is let through even when the place is empty, so that the first call hides the parts.
        if (avatar is not null && avatar == Avatar)
        {
            return;
        }

        Avatar = avatar;
        emptyIcon.SetActive(avatar is null);
        foreach (var part in (SceneObject[])[avatarPanel.Object, nameView.Object, detailButton])
        {
            part.SetActive(avatar is not null);
        }

        if (avatar is not null)
        {
            avatarPanel.Option = AvatarPanel.IconOption.None with { head = true, marriageActivity = true };
            // The request is remembered as it is passed on, so a later call for the same idle
            // movement counts as a repeat.
            avatarPanel.Initialize(avatar, null, flip, playing = AnimationRequest.Idle());
            nameView.Initialize(avatar);
        }
    }

    /// <summary>A movement that plays already isn't begun again.</summary>
    public void ChangeAnimation(AnimationRequest animRequest)
    {
        if (Avatar is not null && animRequest != playing)
        {
            // Without a Control the argument isn't evaluated either, so "playing" keeps its old
            // value and the same request is tried again at the next call.
            avatarPanel.Control?.ChangeAnimation(playing = animRequest);
        }
    }

    public void SetConfirmed() => Confirm(true);

    public void UnsetConfirmed() => Confirm(false);

    private void Confirm(bool isConfirmed)
    {
        finishIcon.SetActive(isConfirmed);
        // At the player's own place neither mark is shown before the confirmation.
        selecting.SetActive(!isConfirmed && !isMine);
    }

    private void Set(LocationMatchingUserModel user, bool isMine)
    {
        // Has to be set before UnsetConfirmed, which reads it through Confirm.
        this.isMine = isMine;
        selectionFrame.SetActive(isMine);
        (rankLabel.Text, familyNameLabel.Text) = (MstRankDecorator.RankText(user.MstRank, false), UserDecorator.FamilyName(user.Nickname));
        // Avatar and confirmation of an earlier user are cleared, so a place can be set up more
        // than once.
        SetAvatar(null);
        UnsetConfirmed();
    }
}

/// <summary>An avatar of the player's family that could be chosen.</summary>
public class LocationAvatarSelectItem : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    private AvatarModel avatar = null!;

    public Action<AvatarModel>? onSelect { get; set; }

    public Action<AvatarModel>? onTabDetail { get; set; }

    public void Initialize(AvatarModel model)
    {
        avatarPanel.Option = AvatarPanel.IconOption.None with { head = true, marriageActivity = true };
        // The figures in the list are flipped without exception, while a place goes by its own
        // authored setting.
        avatarPanel.Initialize(avatar = model, null, true, AnimationRequest.Idle());
        nameView.Initialize(model);
    }

    public void OnSelectButton() => onSelect?.Invoke(avatar);

    public void OnTabDetailButton() => onTabDetail?.Invoke(avatar);
}

/// <summary>Shows the men, or the women.</summary>
public class LocationAvatarSelectTab : Component
{
    [Authored]
    private SceneObject tabOn = null!;

    [Authored]
    private SceneObject tabOff = null!;

    public void SetActive(bool flag)
    {
        tabOn.SetActive(flag);
        tabOff.SetActive(!flag);
    }
}
