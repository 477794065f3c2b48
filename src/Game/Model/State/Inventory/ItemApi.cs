using Marrowby;
using Model;
using R3;

namespace Api;

public sealed class ItemApi : ServerApi
{
    private const string path = "/api/items";

    /// <summary>Buys items for crystals; the facility tells for what they are needed.</summary>
    public static Promise<Unit> Vend(MstItem mstItem, int requireAmount, int? mstFacilityId)
    {
        var form = new HTTPForm { { "mst_item_id", mstItem.Id }, { "amount", requireAmount } };
        if (mstFacilityId is { } id)
        {
            form.Add("mst_facility_id", id);
        }

        return Post(MakePath(path, "vend"), form).AsUnit();
    }
}
