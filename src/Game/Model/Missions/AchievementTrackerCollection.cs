using Model;

namespace Marrowby;

/// <summary>How far the player is with each achievement.</summary>
public class AchievementTrackerCollection : List<AchievementTrackerModel>
{
    /// <summary>A reward waits.</summary>
    public bool ExistsAchieved => Exists(static tracker => !tracker.IsAllCollected && tracker.IsAchieved);

    public void CreateAll(List<MstAchievement> msts)
    {
        foreach (var mst in msts)
        {
            FindOrCreate(mst);
        }
    }

    /// <summary>What has never been counted begins at nothing.</summary>
    public AchievementTrackerModel FindOrCreate(MstAchievement mstAchievement)
    {
        var tracker = Find(tracker => tracker.mstAchievementId == mstAchievement.Id);
        if (tracker is null)
        {
            tracker = new AchievementTrackerModel
            {
                mstAchievementId = mstAchievement.Id,
                grade = mstAchievement.MinByGrade?.Number ?? AchievementTrackerModel.MinGrade,
            };
            Add(tracker);
        }

        return tracker;
    }

    /// <summary>Counts a deed. True when it has brought a new grade.</summary>
    public bool Achieve(MstAchievement.Categories category, int amount, int? targetId)
    {
        if (MstAchievement.FindByCategoryAndTargetId(category, targetId) is not { } mst)
        {
            return false;
        }

        var tracker = FindOrCreate(mst);
        var before = tracker.Amount;
        tracker.CountUp(amount);
        return mst.IsAchievedGradeExist(before, tracker.Amount);
    }
}
