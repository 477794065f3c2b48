using Model;

namespace Marrowby;

/// <summary>A member of the crew.</summary>
public class TradeShipAvatarContainerModel(Data.TradeShipAvatarContainer data) : TradeShipContainerModel, IIdentifiedModel
{
    /// <summary>A place that the server doesn't know yet.</summary>
    public TradeShipAvatarContainerModel(int avatarId, bool isCaptain)
        : this(new Data.TradeShipAvatarContainer { avatarId = avatarId, isCaptain = isCaptain })
    {
    }

    public int Id => data.id;

    public int AvatarId => data.avatarId;

    public bool IsCaptain => data.isCaptain;

    public Data.TradeShipAvatarContainer Data => data;

    /// <summary>Null when the player's family has no such member.</summary>
    public AvatarModel? Avatar => Game.User.Avatars.FindByID(AvatarId);
}
