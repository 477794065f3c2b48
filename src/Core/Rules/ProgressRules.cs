using Data;

namespace Marrowby;

/// <summary>How experience and rank points turn into levels and ranks. The tables are in ascending order.</summary>
public static class ProgressRules
{
    public const int MaxAmount = 999_999_999;
    public const int MaxExpPoint = 2_080_591_079;

    /// <summary>The first level whose range still holds the experience; beyond the table the last one.</summary>
    public static int LevelFor(MstLevel[] levels, int expPoint)
    {
        foreach (var row in levels)
        {
            if (row.expPoint >= expPoint)
            {
                return row.level;
            }
        }

        return levels.Length > 0 ? levels[^1].level : 1;
    }

    /// <summary>Experience stops at the first point of the highest level that a rank allows.</summary>
    public static int ExpLimit(MstLevel[] levels, int userLevelLimit)
    {
        foreach (var row in levels)
        {
            if (row.level == userLevelLimit - 1)
            {
                return Math.Min(row.expPoint + 1, MaxExpPoint);
            }
        }

        return MaxExpPoint;
    }

    /// <summary>The first rank whose range still holds the points; beyond the table the last one.</summary>
    public static MstRank RankFor(MstRank[] ranks, int rankPoint)
    {
        foreach (var row in ranks)
        {
            if (row.rangeMax >= rankPoint)
            {
                return row;
            }
        }

        return ranks[^1];
    }

    /// <summary>The highest skill level whose points are reached; 0 below the first.</summary>
    public static int SkillLevelFor(MstSkillPoint[] skillPoints, SkillEnums.Type type, int points)
    {
        var level = 0;
        foreach (var row in skillPoints)
        {
            if (row.skillType == type && row.requiredPoint <= points && row.level > level)
            {
                level = row.level;
            }
        }

        return level;
    }
}
