using Marrowby;

namespace Model;

/// <summary>A level of the player.</summary>
public sealed class MstLevel(Data.MstLevel data)
{
    public int Level => data.level;

    /// <summary>The experience at which the next level begins.</summary>
    public int ExpPoint => data.expPoint + 1;

    public List<MstLevelupActivation> LevelupActivation => MstLevelupActivation.FindAllByLevel(Level);

    public List<MstLevelupReward> LevelupReward => MstLevelupReward.FindAllByLevel(Level);

    public static MstLevel? FindByLevel(int level) => Game.Mst.Levels.Find(row => row.Level == level);

    /// <summary>The level to which an experience belongs; null beyond the last.</summary>
    public static MstLevel? LevelForExpPoint(int expPoint) => Game.Mst.Levels.Find(row => row.Holds(expPoint));

    private bool Holds(int expPoint) => data.expPoint >= expPoint;
}

/// <summary>What a level unlocks.</summary>
public sealed class MstLevelupActivation(Data.MstLevelupActivation data)
{
    public int level => data.level;

    public string ImagePath => data.imagePath;

    public int? Amount => data.amount;

    /// <summary>It is marked as new.</summary>
    public bool NewIcon => data.newIcon;

    public static List<MstLevelupActivation> FindAllByLevel(int level) =>
        Game.Mst.LevelupActivations.FindAll(row => row.level == level);
}

/// <summary>What reaching a level brings.</summary>
public sealed class MstLevelupReward(Data.MstLevelupReward data)
{
    public int MstItemId => data.mstItemId;

    public int Amount => data.amount;

    private int Level => data.level;

    public static List<MstLevelupReward> FindAllByLevel(int level) =>
        Game.Mst.LevelupRewards.FindAll(row => row.Level == level);

    /// <summary>The item is a gift for reaching the level.</summary>
    public static bool CheckRewarded(int level, int mstItemId) =>
        Game.Mst.LevelupRewards.Exists(row => row.Level <= level && row.MstItemId == mstItemId);
}
