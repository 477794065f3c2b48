namespace Marrowby;

/// <summary>The gifted child's time with a family.</summary>
public static class GiftedRules
{
    /// <summary>At this age the knight takes it away.</summary>
    public const int AwayAge = 20;

    /// <summary>The points of all levels of a skill above one, up to another. Levels beyond the table bring nothing.</summary>
    public static int PointsForSkill(int beforeLevel, int afterLevel, params int[] levelPoints) => levelPoints.Take(afterLevel).Skip(beforeLevel).Sum();
}
