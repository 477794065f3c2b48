/*
 * Initialize fills the window from one visitor and keeps the model, because the later choice of a
 * traveller needs the visitor's Id. OnNeighborVisit closes the window and then lets the player
 * pick who goes; the picked avatar and that Id start the visit.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who a visitor is, and the way to the visitor's town.</summary>
public class NeighborHeadAvatarWindow : WindowUI
{
    [Authored]
    private Label nameLabel = null!;

    [Authored("Which head of the family he is.")]
    private Label generationLabel = null!;

    [Authored]
    private RankIcon rankIcon = null!;

    [Authored("Where he stands.")]
    private UIAvatarView avatarView = null!;

    private VisitingUserModel visitor = null!;

    public void Initialize(VisitingUserModel visitor)
    {
        this.visitor = visitor;
        nameLabel.Text = UserDecorator.FamilyName(visitor.Nickname);
        generationLabel.Text = string.Format(Localization.Get("NeighborHeadAvatarWindow.Generation"), visitor.generationNumber);
        rankIcon.Initialize(visitor.Rank);
        avatarView.Load(visitor.Avatar);
    }

    public void OnNeighborVisit()
    {
        Close();
        OpenAvatarMenu();
    }

    /// <summary>Free beds only matter to avatars that may bring a spouse home.</summary>
    public void OpenAvatarMenu()
    {
        var people = AvatarManager.Instance;
        // The flag is true only when both hold: the house is over capacity and a marriage is
        // possible.
        people.GoOut(people.IsCapacityOver && people.IsPossibleMarriage, avatar => IngameController.Instance!.VisitFriend(avatar, visitor.Id));
    }
}
