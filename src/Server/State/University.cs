using System.Text.Json.Serialization;

namespace Marrowby.Server;

/// <summary>An avatar that sits a university's examination.</summary>
public sealed class UniversityEntry
{
    public int Id { get; set; }

    /// <summary>The intake; see <see cref="Intake"/>.</summary>
    public int UniversityId { get; set; }

    public int AvatarId { get; set; }

    public int LastConcentration { get; set; }

    public GameTime LastConcentratedAt { get; set; }

    public float ConcentrationDecayMultiplier { get; set; }

    public int Rank { get; set; }

    public bool Accepted { get; set; }
}

/// <summary>Something that would help an examinee to concentrate.</summary>
public sealed class UniversityGift
{
    public int Id { get; set; }

    public int UniversityEntryId { get; set; }

    public int MstItemId { get; set; }

    public GameTime EnabledAt { get; set; }

    public GameTime? RedrewAt { get; set; }
}

/// <summary>An avatar's studies, from admission until the report has been read.</summary>
public sealed class UniversityDegree
{
    public DegreeState State { get; set; }

    public int MstUniversityId { get; set; }

    public int UniversityId { get; set; }

    /// <summary>1 is the best of the year.</summary>
    public int Rank { get; set; }

    /// <summary>The avatar entered from another town and has married into this one since, which gains no fame by it.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public bool IsBroughtAlong { get; set; }

    /// <summary>When the player has paid for an early graduation.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public GameTime? HurriedAt { get; set; }
}

public enum DegreeState
{
    Undergraduate = 0,
    Graduated = 1,
    Received = 2,
}
