/*
 * Fills a row for one avatar who works on a request. Initialize tells the request's own worker
 * from the helpers by assignedAvatar: the worker gets the background and the self or friend icon,
 * while trophies are shown for helpers only. The row keeps just its index and a callback, so a tap
 * reports a place in the list and leaves it to the view to find the avatar.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar who works on a request, with the family and the trophy.</summary>
public class BusinessRequestMembersListItem : Component
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label userLabel = null!, nameLabel = null!, ageLabel = null!;

    [Authored]
    private SceneObject maleIcon = null!, femaleIcon = null!, headIconObj = null!, obIconObj = null!;

    [Authored("Behind the one whose request it is.")]
    private SceneObject ownerAvatarBackground = null!;

    [Authored("That one is the player's, or a friend's.")]
    private SceneObject selfIconObj = null!, friendIconObj = null!;

    [Authored("A helper has won gold, or silver.")]
    private SceneObject mvpIconObj = null!, contributionIconObj = null!;

    /// <summary>
    /// Set together with the index in Initialize; a tap before that does nothing.
    /// </summary>
    private Action<int>? OnTapped;
    private int index;

    /// <param name="index">The avatar's place in the list.</param>
    /// <param name="member">The avatar, with family and trophy.</param>
    /// <param name="assignedAvatar">The request belongs to the avatar's own family.</param>
    /// <param name="onTapped">Gets the avatar's place in the list.</param>
    public void Initialize(int index, IBusinessMemberModel member, bool assignedAvatar, Action<int> onTapped)
    {
        (this.index, OnTapped) = (index, onTapped);
        // The request's own worker is treated as having no trophy, whatever the member says. That
        // one choice settles the animation and both trophy icons below.
        var (avatar, trophy) = (member.Avatar, assignedAvatar ? BusinessTrophy.Nothing : member.Trophy);
        avatarView.Load(avatar);
        // Without a trophy the avatar walks; with gold or silver it plays the skillful animation.
        // A helper with gold thus gets that animation and the mvp icon, and a helper with none
        // walks and has neither icon.
        avatarView.AnimationRequest = trophy == BusinessTrophy.Nothing ? AnimationRequest.Avatar.Walk("GoTrain") : AnimationRequest.Avatar.Skillful("");
        userLabel.Text = EvtDecorator.FamilyName(member);
        nameLabel.Text = avatar.name;
        // The age of an OB member is not given away: "??" goes into the same text in place of the
        // number.
        ageLabel.Text = BusinessTexts.Of("Common.Avatar.AgeText", member.IsOb ? "??" : avatar.Age);
        maleIcon.SetActive(avatar.IsMale);
        femaleIcon.SetActive(avatar.IsFemale);
        // An OB member is never marked as head, even if the avatar is one, so the head and OB
        // icons can't both show.
        headIconObj.SetActive(!member.IsOb && avatar.IsHead);
        obIconObj.SetActive(member.IsOb);
        ownerAvatarBackground.SetActive(assignedAvatar);
        // Both this icon and the friend icon need assignedAvatar, so a helper from the player's
        // own family or a friend's is not marked.
        selfIconObj.SetActive(assignedAvatar && member.AvatarOwnerProfile.Id == Game.User.Id);
        friendIconObj.SetActive(assignedAvatar && member.IsFriend);
        mvpIconObj.SetActive(trophy == BusinessTrophy.Gold);
        contributionIconObj.SetActive(trophy == BusinessTrophy.Silver);
    }

    public void OnTap() => OnTapped?.Invoke(index);
}
