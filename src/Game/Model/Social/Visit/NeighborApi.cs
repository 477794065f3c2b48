using Marrowby;
using R3;

namespace Api;

/// <summary>Requests about other players' towns.</summary>
public sealed class NeighborApi : ServerApi
{
    private const string path = "/api/neighbor";

    public static Promise<Data.UserProfile> PlayerInfo(int userId) => Get<Data.UserProfile>(MakePath(path, userId));

    /// <summary>A player to visit, other than the owner of the town shown.</summary>
    public static Promise<Data.NeighborMatching> Matching(UserModel currentUser) =>
        Get<Data.NeighborMatching>(path + "/matching", new HTTPForm { { "previous_user_id", currentUser.Id } });

    /// <summary>All that a town shows to a guest.</summary>
    public static Promise<Data.NeighborBundle> Visit(int userId, SceneContext.Type type, bool concurrent)
    {
        var form = new HTTPForm { { "user_id", userId }, { "deed_id", GenerateRequestId() } };
        form.AddFlag("preview", type == SceneContext.Type.Guest, nameof(SceneContext.Type.Guest));
        return Get<Data.NeighborBundle>(path + "/visit", form, concurrent);
    }

    /// <summary>Fells a withered tree there with a tool.</summary>
    public static Promise<Unit> ChopDown(FacilityModel tree, int userId) => Delete(path + "/tree_chop_down", Form(tree, userId)).AsUnit();

    /// <summary>Fells it for crystals.</summary>
    public static Promise<Unit> ChopDownWithAlchemize(FacilityModel tree, int userId) =>
        Delete(path + "/tree_alchemize_chop_down", Form(tree, userId)).AsUnit();

    private static HTTPForm Form(FacilityModel tree, int userId) => new() { { "user_id", userId }, { "tree_id", tree.Id } };
}
