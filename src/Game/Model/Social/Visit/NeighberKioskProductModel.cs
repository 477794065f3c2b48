namespace Marrowby;

/// <summary>Another player's stall, as it is seen from a list.</summary>
public sealed class NeighberKioskProductModel(Data.NeighberKioskProducts data)
{
    /// <summary>How many baskets there are.</summary>
    public int Capacity => data.capacity;

    public List<KioskProductModel> KioskProducts => data.kioskProducts;

    public bool IsFriend => data.realOrGameFriend;

    public AvatarModel ownerAvatar => data.headAvatar;

    public static Promise<NeighberKioskProductModel> NeigherKioskProducts(int userId) => Api.KioskApi.NeighberKioskProducts(userId);
}
