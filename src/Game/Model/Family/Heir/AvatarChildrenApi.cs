using Marrowby;

namespace Api;

/// <summary>Children that a wife has for crystals.</summary>
public sealed class AvatarChildrenApi : ServerApi
{
    private const string path = "/api/avatars/{0}/children";

    /// <summary>Resolves with the price of the next child.</summary>
    public static Promise<int> CheckRequiredCrystals(AvatarModel avatar) =>
        Get<Dictionary<string, int>>(PathOf(avatar)).SelectWithCatch(static answer => answer["nextCrystal"]);

    /// <summary>The price is the one that the player has accepted.</summary>
    public static Promise<AvatarModel> Impregnate(AvatarModel avatar, int crystalCheckSum) =>
        Post<AvatarModel>(PathOf(avatar), new HTTPForm { { "crystal", crystalCheckSum } });

    private static string PathOf(AvatarModel avatar) => string.Format(path, avatar.id!.Value);
}
