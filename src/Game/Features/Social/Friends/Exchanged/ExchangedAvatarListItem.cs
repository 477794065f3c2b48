using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar that has changed families.</summary>
public class ExchangedAvatarListItem : Component
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private SceneObject maleIcon = null!;

    [Authored]
    private SceneObject femaleIcon = null!;

    private AvatarModel avatar = null!;

    public Action<AvatarModel>? onSelect { get; set; }

    public void Initialize(AvatarModel avatar)
    {
        this.avatar = avatar;
        nameLabel.Text = avatar.name;
        maleIcon.SetActive(avatar.IsMale);
        femaleIcon.SetActive(avatar.IsFemale);
        avatarView.Load(avatar);
    }

    public void OnAvatarSelect() => onSelect?.Invoke(avatar);
}
