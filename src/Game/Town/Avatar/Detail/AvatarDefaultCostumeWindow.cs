using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar in default clothes, from the front and from behind.</summary>
public class AvatarDefaultCostumeWindow : WindowUI
{
    [Authored]
    private UITwoSidesAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView avatarNameView = null!;

    public void Initialize(AvatarModel drawAvatar, UITheme? theme)
    {
        Theme = theme;
        avatarView.Load(drawAvatar.CloneWithDefaultCostume());
        avatarNameView.Initialize(drawAvatar);
    }
}
