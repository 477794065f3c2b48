using Marrowby;
using R3;

namespace Api;

/// <summary>What a player does in somebody else's town.</summary>
public sealed class NeighborApi : ServerApi
{
    private const string path = "/api/neighbor";

    /// <summary>Fells a withered tree there with a tool.</summary>
    public static Promise<Unit> ChopDown(FacilityModel tree, int userId) => Delete(path + "/tree_chop_down", Form(tree, userId)).AsUnit();

    /// <summary>Fells it for crystals.</summary>
    public static Promise<Unit> ChopDownWithAlchemize(FacilityModel tree, int userId) =>
        Delete(path + "/tree_alchemize_chop_down", Form(tree, userId)).AsUnit();

    private static HTTPForm Form(FacilityModel tree, int userId) => new() { { "user_id", userId }, { "tree_id", tree.Id } };
}
