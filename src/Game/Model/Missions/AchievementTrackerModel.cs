using Model;
using R3;

namespace Marrowby;

/// <summary>Progress on one achievement.</summary>
public class AchievementTrackerModel
{
    public static readonly int MinGrade = 1;
    public static readonly int MaxGrade = 5;

    public int mstAchievementId;

    /// <summary>Its reward comes next.</summary>
    public int grade;

    public int amount;

    private MstAchievement? mst;

    /// <summary>Throws when the tables lack the achievement.</summary>
    public MstAchievement Mst => mst ??= MstAchievement.FindByID(mstAchievementId);

    /// <summary>The grade whose reward comes next, or the last one.</summary>
    public MstAchievementGrade? CurrentMstGrade => Mst.FindByGrade(Math.Clamp(grade, MinGrade, MaxGrade));

    public string TitleText => Mst.Title;

    public string DescriptionText => string.Format(Mst.Description, $"{CurrentMstGrade?.RequiredAmount:N0}");

    public int Amount => amount;

    public bool IsAchieved => CheckAchievedByGrade(grade);

    public bool IsAllCollected => grade > MaxGrade;

    public bool CheckAchievedByGrade(int grade) =>
        Mst.FindByGrade(Math.Clamp(grade, MinGrade, MaxGrade)) is { } step && amount >= step.RequiredAmount;

    /// <summary>The next grade counts at once; the server hears of it.</summary>
    public Promise<Unit> ReceiveReward()
    {
        grade++;
        return Api.AchievementApi.ReceiveReward(Mst);
    }

    public void CountUp(int amount) => this.amount += amount;
}
