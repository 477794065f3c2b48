#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>An avatar who sits the entrance examination.</summary>
public class UniversityEntryModel : BaseModel
{
    public int avatarId;
    public int lastConcentration;
    public GameTime lastConcentratedAt;

    /// <summary>Seconds for each point lost.</summary>
    public float concentrationDecayMultiplier;

    public int rank;
    public bool accepted;
}
