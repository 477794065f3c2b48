/*
 * Sends the requests about weeds: listing them, pulling them out singly or in bulk, and reporting
 * where they have grown. WeedModel calls it and turns the records in the answers into models.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>Weeds, which come back.</summary>
public sealed class WeedApi : ServerApi
{
    private const string path = "/api/weeds";

    public static Promise<List<Data.Weed>> Index() => Get<List<Data.Weed>>(path);

    /// <summary>With a tool. The answer tells when it grows again.</summary>
    public static Promise<Data.Weed> Remove(WeedModel weed) => Delete<Data.Weed>($"{path}/{weed.Id}/remove");

    /// <summary>For crystals.</summary>
    public static Promise<Data.Weed> AlchemizeRemove(WeedModel weed) => Delete<Data.Weed>($"{path}/{weed.Id}/alchemize_remove");

    public static Promise<List<Data.Weed>> BulkRemove(List<int> weedIds)
    {
        var param = new HTTPForm();
        foreach (var id in weedIds)
        {
            // One key is repeated for all ids, so the form carries them as a list.
            param.Add("remove_weeds_id[]", id);
        }

        return Delete<List<Data.Weed>>(path + "/bulk_remove", param);
    }

    /// <summary>Tells where weeds have grown.</summary>
    public static Promise<Unit> Grow(List<WeedModel> weeds)
    {
        var param = new HTTPForm();
        foreach (var weed in weeds)
        {
            // Only the sequence of the three keys ties a position to its id, so keep them together
            // and in this order.
            param.Add("weeds[][id]", weed.Id);
            // A weed without a tile throws here, before anything is sent.
            param.Add("weeds[][pos_u]", weed.U!.Value);
            param.Add("weeds[][pos_v]", weed.V!.Value);
        }

        return Patch(path + "/grow", param).AsUnit();
    }
}
