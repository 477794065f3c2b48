#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A facility of a town. Answers are read straight into it.</summary>
public class FacilityModel : BaseModel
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
}
