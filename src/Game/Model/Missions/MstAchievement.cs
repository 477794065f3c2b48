using Marrowby;

namespace Model;

/// <summary>Something worth doing often, with a reward for every grade.</summary>
public sealed class MstAchievement(Data.MstAchievement data) : MstAchievementEnums, IIdentifiedModel
{
    public int Id => data.id;

    public string Title => data.title;

    /// <summary>{0} is the count that the grade asks for.</summary>
    public string Description => data.description;

    public int DisplayOrder => data.displayOrder;

    public List<MstAchievementGrade> Grades { get; } = data.grades.ToModels(grade => new MstAchievementGrade(grade));

    /// <summary>The lowest grade; null without grades.</summary>
    public MstAchievementGrade? MinByGrade => Grades.MinBy(grade => grade.Number);

    /// <summary>Throws when no achievement has the id.</summary>
    public static MstAchievement FindByID(int id) => Game.Mst.Achievements.FetchById(id);

    public static MstAchievement? FindByCategoryAndTargetId(Categories category, int? targetMstId) =>
        Game.Mst.Achievements.Find(row => row.Counts(category, targetMstId));

    public MstAchievementGrade? FindByGrade(int grade) => Grades.Find(row => row.Number == grade);

    /// <summary>A grade lies between the two counts.</summary>
    public bool IsAchievedGradeExist(int beforeAmount, int afterAmount) =>
        Grades.Exists(grade => beforeAmount < grade.RequiredAmount && grade.RequiredAmount <= afterAmount);

    private bool Counts(Categories category, int? targetMstId) =>
        data.category == category && data.targetMstId == targetMstId;
}

/// <summary>A step of an achievement.</summary>
public sealed class MstAchievementGrade(Data.MstAchievementGrade data)
{
    public int RequiredAmount => data.requiredAmount;

    public int RewardCrystal => data.rewardCrystal;

    public int RewardRankPoint => data.rewardRankPoint;

    /// <summary>From 1.</summary>
    public int Number => data.number;
}
