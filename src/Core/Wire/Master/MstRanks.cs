#nullable disable // What the document leaves out stays null.

namespace Data;

/// <summary>A town rank and the rank points that belong to it.</summary>
public struct MstRank
{
    /// <summary>Row id.</summary>
    public int id;

    /// <summary>Rank level, from 1.</summary>
    public int level;

    /// <summary>Rank name.</summary>
    public string name;

    /// <summary>Rank class.</summary>
    public Model.MstRankEnums.Categories category;

    /// <summary>Lowest rank-point total of the rank.</summary>
    public int rangeMin;

    /// <summary>Highest rank-point total of the rank.</summary>
    public int rangeMax;

    /// <summary>Avatar modifier of the rank.</summary>
    public int avatarModifier;

    /// <summary>User level cap while at this rank.</summary>
    public int userLevelLimit;
}

/// <summary>What a rank level unlocks.</summary>
public struct MstRankupActivation
{
    public int rankLevel;
    public string imagePath;
    public int? mstFacilityId;

    /// <summary>What a rank level unlocks.</summary>
    public int? amount;
}

/// <summary>An item given on reaching a rank level.</summary>
public struct MstRankupReward
{
    public int rankLevel;
    public int mstItemId;

    /// <summary>An item given on reaching the rank level.</summary>
    public int amount;
}
