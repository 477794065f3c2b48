using Marrowby;

namespace Api;

/// <summary>Costumes for those who have none.</summary>
public sealed class CostumeDonationApi : ServerApi
{
    private const string path = "/api/costume_donations";

    /// <summary>The caller takes them out of the cabin.</summary>
    public static Promise<CostumeDonationModel> Donate(int mstCostumeId, int mstCostumeColorId, int amount) =>
        Post<CostumeDonationModel>(path, new HTTPForm
        {
            { "mst_costume_id", mstCostumeId },
            { "mst_costume_color_id", mstCostumeColorId },
            { "amount", amount },
        });
}
