namespace Marrowby;

/// <summary>The buttons under an avatar of the player's own family.</summary>
public abstract class OwnAvatarOperation : AvatarOperationBase
{
    /// <summary>The avatar whose clothes were changed last; null when the player has changed none.</summary>
    public AvatarModel? ChangedAvatar { get; protected set; }

    public abstract void Initialize(AvatarModel avatar, AvatarWidgetView view);
}
