#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>A costume that a lucky bag may hold.</summary>
public struct LuckyBagLineup
{
    public int mstCostumeId;

    /// <summary>Its chance, as text to show.</summary>
    public string percentage;
}

/// <summary>A costume drawn.</summary>
public struct LuckyBagResult
{
    public int mstCostumeId;
    public int mstCostumeColorId;
}
