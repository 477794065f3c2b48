using Marrowby;

namespace Api;

public sealed class FamilyTreeApi : ServerApi
{
    private const string path = "/api/avatars/family_tree";

    /// <summary>The heads of that player's family, with their ancestors.</summary>
    public static Promise<FamilyTreeModel> Index(int userId) => Get<FamilyTreeModel>(path, new HTTPForm { { "user_id", userId } });
}
