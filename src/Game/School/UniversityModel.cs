#nullable disable // What an answer leaves out stays null.

using Data;

namespace Marrowby;

/// <summary>One intake of a university.</summary>
public class UniversityModel : BaseModel
{
    public int mstUniversityId;
    public int annualNumber;
    public GameTime entryStartAt;

    /// <summary>Grading begins.</summary>
    public GameTime entryEndAt;

    /// <summary>Results are out, and those admitted enrol.</summary>
    public GameTime enrollAt;

    public GameTime graduateAt;

    /// <summary>The judgement is complete.</summary>
    public GameTime? batchEndedAt;

    public int entryCount;
    public int enrolledCount;
    public List<UniversityEntryModel> entries = [];
    public UniversityEntryFee entryFee;
}
