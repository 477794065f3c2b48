/*
 * Runs the base cut-in without its third argument and then adds the friends' share: support of 1
 * point or more shows the icon and the formatted number, while 0 hides the icon.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The best of a team, with what good friends have added.</summary>
public class MvpCutinAvatarWindow : CutinAvatarWindow
{
    [Authored]
    private SceneObject bestFriendIcon = null!;

    [Authored]
    private Label bestFriendPointLabel = null!;

    public void InitializeMvp(CutinType cutinType, AvatarModel avatar, int friendSupportPoint)
    {
        Initialize(cutinType, avatar, null);
        bestFriendIcon.SetActive(friendSupportPoint > 0);
        if (friendSupportPoint > 0)
        {
            bestFriendPointLabel.Text = string.Format(Localization.Get("Common.Plus.Text"), friendSupportPoint);
        }
    }
}
