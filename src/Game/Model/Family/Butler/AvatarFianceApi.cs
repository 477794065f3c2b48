using Marrowby;
using R3;

namespace Api;

/// <summary>People whom the butler brings to marry.</summary>
public sealed class AvatarFianceApi : ServerApi
{
    private const string path = "/api/avatars/fiance";

    /// <summary>All who still wait.</summary>
    public static Promise<FianceAvatarModel[]> Index() => Get<FianceAvatarModel[]>(path);

    /// <summary>Brings new ones, for crystals.</summary>
    public static Promise<FianceAvatarModel[]> Candidates(AvatarModel avatar) =>
        Patch<FianceAvatarModel[]>(path + "/candidates", new HTTPForm { { "avatar_id", avatar.id!.Value } });

    public static Promise<Unit> Pass(AvatarModel forAvatar) => Delete(path + "/pass", new HTTPForm { { "avatar_id", forAvatar.id!.Value } }).AsUnit();

    /// <summary>Resolves with the spouse.</summary>
    public static Promise<AvatarModel> Propose(FianceAvatarModel fiance) =>
        Post<AvatarModel>(path + "/propose", new HTTPForm { { "avatar_id", fiance.forAvatarId }, { "hash_code", fiance.hashCode } });
}
