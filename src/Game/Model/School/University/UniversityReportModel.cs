namespace Marrowby;

/// <summary>What the studies have made of a graduate's abilities.</summary>
public class UniversityReportModel
{
    public int avatarId;
    public int beforeIntelligence;
    public int afterIntelligence;
    public int beforeVitality;
    public int afterVitality;
    public int beforeCharm;
    public int afterCharm;
    public int rankPoint;
    public Grade grade;

    /// <summary>The patterns for the best of the year come with it.</summary>
    public bool costumePatternPresented;

    public enum Grade
    {
        Excellent = 0,
        Good = 1,
        Satisfactory = 2,
        Passing = 3,
    }

    public int ChangeOfVaitality => afterVitality - beforeVitality;

    public int ChangeOfIntelligence => afterIntelligence - beforeIntelligence;

    public int ChangeOfCharm => afterCharm - beforeCharm;

    public AbilityGain Gain => new(ChangeOfVaitality, ChangeOfIntelligence, ChangeOfCharm);
}
