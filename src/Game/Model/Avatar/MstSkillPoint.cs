using Marrowby;

namespace Model;

/// <summary>The points at which a level of a skill is reached.</summary>
public sealed class MstSkillPoint(Data.MstSkillPoint data)
{
    public Skill.Type SkillType => data.skillType;

    public int Level => data.level;

    public int RequiredPoint => data.requiredPoint;

    /// <summary>The highest level reached with so many points; 0 when they don't reach the first.</summary>
    public static int LevelForPoint(Skill.Type type, int point)
    {
        var level = 0;
        foreach (var row in RowsOf(type))
        {
            if (row.RequiredPoint <= point)
            {
                level = Math.Max(level, row.Level);
            }
        }

        return level;
    }

    public static MstSkillPoint? FindBySkillTypeAndLv(Skill.Type type, int lv) =>
        RowsOf(type).Find(row => row.Level == lv);

    public static List<MstSkillPoint> FindBySkillType(Skill.Type type) => [.. RowsOf(type)];

    /// <summary>Throws when the type has no rows.</summary>
    public static MstSkillPoint FindMaximumLevel(Skill.Type type) => RowsOf(type).MaxBy(row => row.Level)
        ?? throw new InvalidOperationException($"The master data has no points for {type}.");

    private static List<MstSkillPoint> RowsOf(Skill.Type type) => Game.Mst.SkillPointsByType.GetValueOrDefault(type) ?? [];
}
