#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>What entering a university costs.</summary>
public class UniversityEntryFee
{
    public int universityId;

    /// <summary>The entry fee in money.</summary>
    public int money;

    /// <summary>The entry fee in crystals.</summary>
    public int crystal;
}
