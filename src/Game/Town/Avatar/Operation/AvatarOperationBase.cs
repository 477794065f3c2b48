using Marrowby.Engine;

namespace Marrowby;

/// <summary>What can be done about an avatar, at the foot of its page.</summary>
public abstract class AvatarOperationBase : Component
{
    protected AvatarModel avatar = null!;

    /// <summary>Setting it also updates the buttons.</summary>
    public AvatarModel Avatar
    {
        get => avatar;
        set
        {
            avatar = value;
            UpdateWidget();
        }
    }

    public virtual void Initialize(AvatarModel avatar) => this.avatar = avatar;

    public abstract void UpdateWidget();
}
