/*
 * Carries the data of one stay, with no logic of its own: whose it is, when it starts and ends,
 * and how often, when and with what gain the child was praised.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A child's stay in the nursery.</summary>
public class NurseryFacilityStudentModel : BaseModel
{
    public int? facilityId;
    public int avatarId;
    public GameTime startAt;
    public GameTime returnAt;

    /// <summary>What the last praise raised.</summary>
    public IncreasedStatuses increasedStatus;

    public int praiseCount;
    public GameTime? praisedAt;

    public enum IncreasedStatuses
    {
        ExpPoint = 0,
        Intelligence = 1,
        Vitality = 2,
        Charm = 3,
        IntelligenceMax = 4,
        VitalityMax = 5,
        CharmMax = 6,
        None = 7,
    }
}
