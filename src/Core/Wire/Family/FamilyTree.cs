#nullable disable // What an answer leaves out stays null.

namespace Data;

/// <summary>Two people of a family tree, or one who never married.</summary>
public class CoupleData
{
    /// <summary>Who belongs to the family by birth or adoption.</summary>
    public FamilyRecordData bloodRelative;

    /// <summary>Who married into it.</summary>
    public FamilyRecordData spouse;

    /// <summary>The family has adopted the blood relative.</summary>
    public bool isAdopted;

    public CoupleData[] children = [];
}

/// <summary>A person of a family tree.</summary>
public class FamilyRecordData
{
    public int avatarId;

    /// <summary>Leads the family, or has led it.</summary>
    public bool isHead;

    /// <summary>Which head of the family, from 1; 0 for all others.</summary>
    public int headGeneration;

    public bool male;
    public string avatarName;

    /// <summary>The family from which the person comes.</summary>
    public string playerName;
}
