/*
 * Draws one avatar through its panel and its name view and hands that same avatar to onSelect when
 * the row is chosen, so Initialize has to run before a choice.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar that has changed families.</summary>
public class ExchangedAvatarListItem : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    private AvatarModel avatar = null!;

    public Action<AvatarModel>? onSelect { get; set; }

    public void Initialize(AvatarModel avatar)
    {
        this.avatar = avatar;
        avatarPanel.Initialize(avatar, null, false, null);
        nameView.Initialize(avatar);
    }

    public void OnAvatarSelect() => onSelect?.Invoke(avatar);
}
