#nullable disable // What the document leaves out stays null.

namespace Data;

/// <summary>A user level and the experience that it reaches to.</summary>
public struct MstLevel
{
    /// <summary>User level.</summary>
    public int level;

    /// <summary>The highest experience that still belongs to this level.</summary>
    public int expPoint;
}

/// <summary>What a user level unlocks.</summary>
public struct MstLevelupActivation
{
    /// <summary>User level at which the entry is unlocked.</summary>
    public int level;

    /// <summary>Image of what is unlocked.</summary>
    public string imagePath;

    /// <summary>Amount shown with it.</summary>
    public int? amount;

    /// <summary>Show a "new" mark.</summary>
    public bool newIcon;
}

/// <summary>An item given on reaching a level.</summary>
public struct MstLevelupReward
{
    public int level;
    public int mstItemId;

    /// <summary>An item given on reaching the level.</summary>
    public int amount;
}

/// <summary>The gift of one day of the regular login bonus.</summary>
public struct MstLoginBonusReward
{
    /// <summary>Row id.</summary>
    public int id;

    /// <summary>Login day that gives the reward.</summary>
    public int dayNumber;

    /// <summary>Kind of reward.</summary>
    public Model.LoginBonusRewardCategory rewardCategory;

    /// <summary>Id of the rewarded item, facility or costume.</summary>
    public int? rewardId;

    /// <summary>Second id of the reward.</summary>
    public int? rewardSubId;

    /// <summary>Amount.</summary>
    public int amount;
}
