/*
 * Fills a row for a player who has exchanged help with the player. The flag myAssist says which
 * way the help went: true shows the place in the ranking, false shows whether thanks have been
 * given. Only the user's id is kept, for the visit that VisitTo starts.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A player who has helped the player, or was helped.</summary>
public class BusinessAssistanceUsersListItem : Component
{
    [Authored("The head of the family.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private Label userNameLabel = null!, levelLabel = null!, countLabel = null!, rankingNumberLabel = null!;

    [Authored]
    private RankIcon rankIcon = null!;

    [Authored]
    private SceneObject thankedIcon = null!, canThankIcon = null!, friendIcon = null!;

    [Authored("The place among those whom the player has helped.")]
    private SceneObject rankNumberObjects = null!;

    [Authored]
    private Picture medalSprite = null!;

    /// <summary>
    /// Set by Initialize, so VisitTo has no one to go to before that.
    /// </summary>
    private int userId;

    public void Initialize(IBusinessAssistanceUserModel assistanceUser, bool myAssist)
    {
        var user = assistanceUser.User;
        userId = user.Id;
        iconView.Show(user.HeadAvatar);
        // This icon and the next exclude each other: among those who helped the player, exactly
        // one of them shows. With myAssist both are off, as there is no one to thank.
        thankedIcon.SetActive(!myAssist && assistanceUser.IsThanked);
        canThankIcon.SetActive(!myAssist && !assistanceUser.IsThanked);
        friendIcon.SetActive(user.IsFriend);
        // The user must have a rank here; unlike the head avatar, it is asserted not to be null.
        rankIcon.Initialize(user.MstRank!);
        rankNumberObjects.SetActive(myAssist);
        // The medal and the number are set in either list, but the objects for the place are
        // switched on only with myAssist.
        medalSprite.SpriteName = RankingModel.MedalSpriteName(assistanceUser.RankNumber);
        rankingNumberLabel.Text = $"{assistanceUser.RankNumber}";
        userNameLabel.Text = UserDecorator.FamilyName(user);
        levelLabel.Text = $"{user.Level}";
        countLabel.Text = BusinessTexts.Of("BusinessAssistanceUsersListItem.Count", assistanceUser.AssistCount);
    }

    /// <summary>The head of the player's family goes, also from another town.</summary>
    public void VisitTo() => IngameController.Instance!.VisitFriend(Game.User.Avatars.FamilyHead!, userId);
}
