namespace Marrowby;

/// <summary>A reception, and how well an avatar would hold it.</summary>
public class EvtParadeReception : Data.ParadeReception
{
    /// <summary>The grade of the scores of several receptions together: one that suits perfectly is enough for the best.</summary>
    public static AptitudeGrade GetRecomendAptitudeGrade(float totalScore) => totalScore switch
    {
        >= 11 => AptitudeGrade.Best,
        >= 6 => AptitudeGrade.Better,
        >= 1 => AptitudeGrade.Good,
        _ => AptitudeGrade.Bad,
    };

    /// <inheritdoc cref="ParadeRules.Aptitude"/>
    public float AptitudeValue(AvatarModel avatar) => ParadeRules.Aptitude(this, avatar.Qualities);

    public AptitudeGrade GetAptitudeGrade(AvatarModel avatar) => GetAptitudeGrade(AptitudeValue(avatar));

    /// <summary>For adding up over several receptions.</summary>
    public float AptitudeScore(AvatarModel avatar) => GetAptitudeGrade(avatar) switch
    {
        AptitudeGrade.Best => 11,
        AptitudeGrade.Better => 2,
        AptitudeGrade.Good => 1,
        _ => 0,
    };
}
