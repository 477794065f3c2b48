namespace Marrowby.Server;

/// <summary>A household's part in one round of the gifted event.</summary>
public sealed class GiftedBook
{
    public int Round { get; set; }

    public int AvatarId { get; set; }

    public int Points { get; set; }

    public bool WasVisited { get; set; }

    public GameTime? AwayAt { get; set; }

    /// <summary>The child while it is with the knight.</summary>
    public Avatar? Away { get; set; }

    public bool ReturnedHome { get; set; }

    public List<int> Received { get; set; } = [];

    /// <summary>When the knight's parcel was last taken.</summary>
    public GameTime? DailyAt { get; set; }

    /// <summary>The last place has been paid.</summary>
    public bool IsClosed { get; set; }

    /// <summary>Vitality, intelligence and charm as they were when points were last counted.</summary>
    public int[] CountedAbilities { get; set; } = [0, 0, 0];

    /// <summary>What its skills and its degree were worth then.</summary>
    public int CountedLearning { get; set; }
}

/// <summary>The event as its authors wrote it. A smaller town than the required rank has no nursery yet to bring up a child in.</summary>
public sealed record GiftedPlan(
    int CreateLimitDay,
    int RequiredRank,
    int PrinceRewardAbility,
    int PrinceMoney,
    int PrinceCrystal,
    List<GiftedPlan.Goods> PrinceItems,
    int PointsPerPraise,
    int PointsPerAbility,
    int PointsForSkillOne,
    int PointsForSkillTwo,
    int PointsForSkillThree,
    int PointsForUniversityGraduation,
    int PointsForTopGraduation,
    int PointsPerUniversityGift,
    List<int[]> DailyItems,
    List<GiftedPlan.Prize> Rewards)
{
    public sealed record Goods(int MstItemId, int Amount);

    public sealed class Prize : EventPrize
    {
        public int? Point { get; init; }
    }
}
