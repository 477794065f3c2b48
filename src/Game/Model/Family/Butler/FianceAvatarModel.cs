namespace Marrowby;

/// <summary>A candidate whom the butler has brought for an avatar of the family.</summary>
public class FianceAvatarModel : NpcAvatarModel
{
    public int forAvatarId;

    /// <summary>By whom they wait for. Both keep the order in which they came.</summary>
    public static Dictionary<int, List<FianceAvatarModel>> ToDictionary(FianceAvatarModel[] avatars) =>
        avatars.GroupBy(static avatar => avatar.forAvatarId).ToDictionary(static group => group.Key, static group => group.ToList());
}
