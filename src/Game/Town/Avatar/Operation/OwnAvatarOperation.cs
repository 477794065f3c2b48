namespace Marrowby;

/// <summary>The buttons under an avatar of the player's own family.</summary>
public abstract class OwnAvatarOperation : AvatarOperationBase
{
    /// <summary>The avatar whose clothes were changed last; null when the player has changed none, or the page has shown it since.</summary>
    public AvatarModel? ChangedAvatar { get; set; }

    public abstract void Initialize(AvatarModel avatar, AvatarWidgetView view);
}
