using Marrowby;

namespace Api;

/// <summary>Children who wait for a family.</summary>
public sealed class AvatarAdoptableApi : ServerApi
{
    private const string path = "/api/avatars/adoptables";

    public static Promise<List<NpcAvatarModel>> Candidates() => Get<List<NpcAvatarModel>>(path + "/candidates");

    public static Promise<Data.AvatarAdopted> Adopt(NpcAvatarModel candidate) => Adopt(path, candidate);

    /// <summary>Adopts before the family may do it again, for crystals.</summary>
    public static Promise<Data.AvatarAdopted> ForceAdopt(NpcAvatarModel candidate) => Adopt(path + "/force_create", candidate);

    private static Promise<Data.AvatarAdopted> Adopt(string path, NpcAvatarModel candidate) =>
        Post<Data.AvatarAdopted>(path, new HTTPForm { { "id", candidate.hashCode } });
}
