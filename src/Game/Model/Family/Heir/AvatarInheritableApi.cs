using Marrowby;

namespace Api;

/// <summary>Children who can follow a head without heirs.</summary>
public sealed class AvatarInheritableApi : ServerApi
{
    private const string path = "/api/avatars/inheritables";

    public static Promise<List<NpcAvatarModel>> Candidates() => Get<List<NpcAvatarModel>>(path + "/candidates");

    /// <summary>Resolves with the heir, who belongs to the family now but doesn't lead it yet.</summary>
    public static Promise<AvatarModel> InheritTo(NpcAvatarModel candidate) => Post<AvatarModel>(path, new HTTPForm { { "id", candidate.hashCode } });
}
