/*
 * Fetches the player's costumes and sends changes of clothes; CostumeItemCollection calls both and
 * updates its own amounts when they succeed.
 */
using Marrowby;
using Model;
using R3;

namespace Api;

/// <summary>The cabin of costumes.</summary>
public sealed class CostumeApi : ServerApi
{
    private const string path = "/api/costumes";

    public static Promise<List<Data.CostumeItem>> Index() => Get<List<Data.CostumeItem>>(path);

    /// <summary>
    /// An avatar without an id throws here, before anything is sent.
    /// </summary>
    public static Promise<Unit> ChangeCostume(AvatarModel avatar, MstCostume mstCostume, MstCostumeColor mstCostumeColor) =>
        Patch(MakePath(path, "change"), new HTTPForm
        {
            { "avatar_id", avatar.id!.Value },
            { "mst_costume_id", mstCostume.Id },
            { "mst_costume_color_id", mstCostumeColor.Id },
        }).AsUnit();
}
