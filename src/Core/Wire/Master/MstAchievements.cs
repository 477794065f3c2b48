#nullable disable // What the document leaves out stays null.

namespace Data;

/// <summary>A long-term goal with rising grades.</summary>
public struct MstAchievement
{
    public int id;
    public string title;
    public string description;
    public Model.MstAchievementEnums.Categories category;
    public int? targetMstId;
    public MstAchievementGrade[] grades;
    public int displayOrder;
}

/// <summary>One grade of an achievement and its reward.</summary>
public struct MstAchievementGrade
{
    public int requiredAmount;
    public int rewardCrystal;
    public int rewardRankPoint;
    public int number;
}
