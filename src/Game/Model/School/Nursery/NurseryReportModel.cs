using Api;
using R3;

namespace Marrowby;

/// <summary>What a child has learned from a tutor.</summary>
public class NurseryReportModel : BaseModel
{
    /// <summary>Its stay, by which the report is known.</summary>
    public int nurseryFacilityStudentId;

    public int avatarId;
    public int intelligence;
    public int vitality;
    public int charm;
    public int expPoint;
    public Behavior behavior;
    public int bonusIntelligence;
    public int bonusVitality;
    public int bonusCharm;
    public int bonusExpPoint;
    public int rankPointFromIntelligence;
    public int rankPointFromVitality;
    public int rankPointFromCharm;

    /// <summary>Without any the stay was too short to tell how it behaved.</summary>
    public int praiseCount;

    public enum Behavior
    {
        Great = 0,
        Tolerably = 1,
        Bad = 2,
        None = 3,
    }

    public int RankPoint => rankPointFromIntelligence + rankPointFromVitality + rankPointFromCharm;

    public int ChangeOfVaitality => vitality + bonusVitality;

    public int ChangeOfIntelligence => intelligence + bonusIntelligence;

    public int ChangeOfCharm => charm + bonusCharm;

    public AbilityGain Gain => new(ChangeOfVaitality, ChangeOfIntelligence, ChangeOfCharm);

    public Promise<Unit> Receive() => NurseryApi.ReceiveReport(this);
}
