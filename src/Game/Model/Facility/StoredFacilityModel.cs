#nullable disable // What an answer leaves out stays null.

using Model;

namespace Marrowby;

/// <summary>How many facilities of a kind lie in storage.</summary>
public class StoredFacilityModel : BaseModel
{
    public int mstFacilityId;
    public int amount;
    public GameTime createdAt;
    public GameTime updatedAt;

    private MstFacility cachedMstFacility;

    public MstFacility MstFacility
    {
        get => cachedMstFacility ??= MstFacility.FindByID(mstFacilityId);
        set
        {
            cachedMstFacility = value;
            mstFacilityId = value.Id;
        }
    }

    /// <summary>A copy that the caller may change without changing the player's storage.</summary>
    public StoredFacilityModel Clone() => new() { mstFacilityId = mstFacilityId, amount = amount };

    public void Overwrite(StoredFacilityModel other)
    {
        id = other.id;
        mstFacilityId = other.mstFacilityId;
        amount = other.amount;
        createdAt = other.createdAt;
        updatedAt = other.updatedAt;
        cachedMstFacility = null;
    }
}
