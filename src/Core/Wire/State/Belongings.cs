#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>A costume in the cabin.</summary>
public struct CostumeItem
{
    public int mstCostumeId;

    /// <summary>The colours owned.</summary>
    public List<CostumeItemColor> colors;
}

/// <summary>How many of one colour.</summary>
public struct CostumeItemColor
{
    public int mstCostumeColorId;
    public int amount;
}

/// <summary>A talisman owned.</summary>
public struct Talisman
{
    public int id;

    /// <summary>Its master row.</summary>
    public int mstTalismanId;
}
