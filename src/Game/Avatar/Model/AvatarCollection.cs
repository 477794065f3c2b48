namespace Marrowby;

/// <summary>The people of a family, in order. Several collections share the same people.</summary>
public class AvatarCollection : List<AvatarModel>
{
    public AvatarCollection()
    {
    }

    public AvatarCollection(IEnumerable<AvatarModel> models)
        : base(models)
    {
    }

    public AvatarModel? FindByID(int avatarID) => Find(avatar => avatar.id == avatarID);
}
