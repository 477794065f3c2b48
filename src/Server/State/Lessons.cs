namespace Marrowby.Server;

/// <summary>A course that an avatar takes at school.</summary>
public sealed class SchoolStudent
{
    public int Id { get; set; }

    public int? FacilityId { get; set; }

    public int AvatarId { get; set; }

    public GameTime StartAt { get; set; }

    public GameTime ReturnAt { get; set; }

    public int MstSkillCurriculumId { get; set; }
}

/// <summary>A child's stay in the nursery.</summary>
public sealed class NurseryStudent
{
    public int Id { get; set; }

    public int? FacilityId { get; set; }

    public int AvatarId { get; set; }

    public GameTime StartAt { get; set; }

    public GameTime ReturnAt { get; set; }

    public int PraiseCount { get; set; }

    public GameTime? PraisedAt { get; set; }

    /// <summary>Gains of the whole stay, for the report of a tutor.</summary>
    public int TotalPraiseCount { get; set; }
}

/// <summary>What a child learned while a tutor was there.</summary>
public sealed class NurseryReport
{
    public int Id { get; set; }

    public int NurseryFacilityStudentId { get; set; }

    public int AvatarId { get; set; }

    public int Intelligence { get; set; }

    public int Vitality { get; set; }

    public int Charm { get; set; }

    public int ExpPoint { get; set; }

    /// <summary>Great 0, Tolerably 1, Bad 2, None 3.</summary>
    public int Behavior { get; set; }

    public int BonusIntelligence { get; set; }

    public int BonusVitality { get; set; }

    public int BonusCharm { get; set; }

    public int BonusExpPoint { get; set; }

    public int RankPointFromIntelligence { get; set; }

    public int RankPointFromVitality { get; set; }

    public int RankPointFromCharm { get; set; }

    public int PraiseCount { get; set; }
}

public sealed class Tutor
{
    /// <summary>Vitality 0, Intelligence 1, Charm 2, all of them 3.</summary>
    public int Category { get; set; }

    public GameTime CreatedAt { get; set; }

    public GameTime CompleteAt { get; set; }
}
