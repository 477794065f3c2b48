using Marrowby;

namespace Api;

/// <summary>What the nobles in friends' towns wish for.</summary>
public sealed class FriendParadeNobleDemandApi : ServerApi
{
    private const string basePath = "/api/friend_parade_noble_demands";

    public static Promise<Data.Pager<Data.FriendParadeNobleDemand>> Index(int page) =>
        Get<Data.Pager<Data.FriendParadeNobleDemand>>(basePath, new() { { "page", page } });

    /// <summary>Delivers goods. Their name is sent too, because the noble may have another wish by now.</summary>
    public static Promise<Data.FriendParadeNobleDemand> Deliver(FriendParadeNobleDemandModel nobleDemand, int amount)
    {
        var form = new HTTPForm();
        if (nobleDemand.MstItem is { } item)
        {
            form.Add("mst_item_id", item.Id);
        }
        else
        {
            form.Add("mst_costume_id", nobleDemand.MstCostume!.Id);
            form.Add("mst_costume_color_id", nobleDemand.MstCostumeColor!.Id);
        }

        form.Add("amount", amount);
        return Patch<Data.FriendParadeNobleDemand>($"{basePath}/{nobleDemand.Id}/deliver", form);
    }
}
