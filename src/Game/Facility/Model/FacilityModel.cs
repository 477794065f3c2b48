#nullable disable // What an answer leaves out stays null.

using Model;

namespace Marrowby;

/// <summary>A facility of a town. Answers are read straight into it, and newer ones merged into the same object.</summary>
public partial class FacilityModel : BaseModel
{
    public int mstFacilityId;
    public int? assignedAvatarId;

    /// <summary>The next step of expansion.</summary>
    public int? mstFacilityExpansionId;

    public int? capacity;
    public FacilityModelEnums.Direction direction;
    public int? u;
    public int? v;
    public int totalCollected;
    public int? mstFacilityDropId;
    public GameTime? operationalAt;
    public bool activated;

    private MstFacility mstFacility;
    private MstFacilityExpansion mstFacilityExpansion;

    public MstFacility MstFacility
    {
        get => mstFacility ??= MstFacility.FindByID(mstFacilityId);
        set
        {
            mstFacility = value;
            mstFacilityId = value.Id;
        }
    }

    public int Capacity
    {
        get => capacity ?? 0;
        set => capacity = value;
    }

    /// <summary>Null when it can't grow any more.</summary>
    public MstFacilityExpansion NextExpansion =>
        mstFacilityExpansion ??= MstFacilityExpansion.FindByID(mstFacilityExpansionId);

    /// <summary>Takes over a complete record of the server.</summary>
    public void Overwrite(FacilityModel other)
    {
        id = other.id;
        mstFacilityId = other.mstFacilityId;
        assignedAvatarId = other.assignedAvatarId;
        mstFacilityExpansionId = other.mstFacilityExpansionId;
        capacity = other.capacity;
        direction = other.direction;
        u = other.u;
        v = other.v;
        totalCollected = other.totalCollected;
        mstFacilityDropId = other.mstFacilityDropId;
        operationalAt = other.operationalAt;
        activated = other.activated;
        mstFacility = null;
        mstFacilityExpansion = null;
    }
}
