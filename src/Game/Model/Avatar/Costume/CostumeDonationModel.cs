/*
 * Hands a donation on to CostumeDonationApi and leaves the amounts in the cabin as they are.
 */
namespace Marrowby;

/// <summary>A gift of costumes.</summary>
public class CostumeDonationModel : BaseModel
{
    public static Promise<CostumeDonationModel> Donate(int mstCostumeId, int mstCostumeColorId, int amount) =>
        Api.CostumeDonationApi.Donate(mstCostumeId, mstCostumeColorId, amount);
}
