/*
 * Fills a row for another player from the model passed to Initialize: head's icon, rank and family
 * name.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Another player with the head of the family.</summary>
public class PlayerAvatarItem : Component
{
    [Authored]
    private AvatarIconView iconView = null!;

    [Authored]
    private Label rankLabel = null!;

    [Authored]
    private Label nameLabel = null!;

    public void Initialize(FriendUserModel friendUser)
    {
        // Without a head avatar no icon is generated, but rank and name are still filled in.
        if (friendUser.HeadAvatar is { } head)
        {
            iconView.GenerateIcon(head);
        }

        rankLabel.Text = MstRankDecorator.RankText(friendUser.MstRank, isNewLine: false);
        nameLabel.Text = UserDecorator.FamilyName(friendUser.Nickname);
    }
}
