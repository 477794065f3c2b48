using Model;

namespace Marrowby.Server;

/// <summary>Experience, ranks and deeds, with the rewards that come with them. The client grants itself the same.</summary>
internal static class Progress
{
    /// <summary>Unless it is said otherwise, beginners get more of it.</summary>
    public static void GainExp(this Call call, int points, bool isSupportActive = true)
    {
        if (points <= 0)
        {
            return;
        }

        var status = call.Home.User.Status;
        var mst = call.Master.Mst;
        var before = status.level;
        points = isSupportActive ? BeginnerSupport.Exp(call, points) : points;
        var limit = ProgressRules.ExpLimit(mst.levels, call.Master.RankOf(call.Home.User).userLevelLimit);
        status.expPoint = Math.Max(status.expPoint, (int)Math.Min((long)status.expPoint + points, limit));
        status.level = ProgressRules.LevelFor(mst.levels, status.expPoint);
        foreach (var reward in mst.levelupRewards)
        {
            if (reward.level > before && reward.level <= status.level)
            {
                call.Give(reward.mstItemId, reward.amount);
            }
        }
    }

    /// <inheritdoc cref="GainExp"/>
    public static void GainRank(this Call call, int points, bool isSupportActive = true)
    {
        if (points <= 0)
        {
            return;
        }

        var status = call.Home.User.Status;
        var mst = call.Master.Mst;
        var before = call.Master.RankOf(call.Home.User).level;
        points = isSupportActive ? BeginnerSupport.RankPoints(call, points) : points;
        status.rankPoint = Math.Min(status.rankPoint + points, ProgressRules.MaxAmount);
        var rank = ProgressRules.RankFor(mst.ranks, status.rankPoint);
        status.mstRankId = rank.id;
        if (rank.level == before)
        {
            return;
        }

        foreach (var reward in mst.rankupRewards.Where(row => row.rankLevel > before && row.rankLevel <= rank.level))
        {
            call.Give(reward.mstItemId, reward.amount);
        }

        foreach (var growth in mst.rankupActivations.Where(row => row.rankLevel > before && row.rankLevel <= rank.level && row.amount is not null))
        {
            var facility = call.Home.Facilities.FirstOrDefault(facility => facility.MstFacilityId == growth.mstFacilityId);
            if (facility is not null && GrowsWithRank(call.Master.CategoryOf(facility)))
            {
                facility.Capacity += growth.amount;
            }
        }
    }

    /// <summary>Counts a deed towards its achievement, if there is one.</summary>
    public static void Achieve(this Call call, MstAchievementEnums.Categories category, int amount = 1, int? target = null)
    {
        var row = Array.Find(call.Master.Mst.achievements, row => row.category == category && row.targetMstId == target);
        if (row.id == 0)
        {
            return;
        }

        var trackers = call.Home.User.AchievementTrackers;
        var tracker = trackers.Find(tracker => tracker.MstAchievementId == row.id);
        if (tracker is null)
        {
            trackers.Add(tracker = new AchievementTracker { MstAchievementId = row.id, Grade = row.grades.Length > 0 ? row.grades.Min(grade => grade.number) : 1 });
        }

        tracker.Amount += amount;
    }

    /// <summary>
    /// The same for a deed that the client reports by a question: a question is asked again when its answer was lost, and then bears the
    /// same name.
    /// </summary>
    public static void AchieveByQuestion(this Call call, MstAchievementEnums.Categories category)
    {
        var name = call.Form.Text("deed_id");
        if (name is null || name != call.Home.Books.LastDeed)
        {
            call.Home.Books.LastDeed = name;
            call.Achieve(category);
        }
    }

    /// <summary>The family's best level in a skill: it gates recipes for all.</summary>
    public static int SkillLevel(this Call call, SkillEnums.Type type) =>
        call.Home.Avatars.Select(avatar => ProgressRules.SkillLevelFor(call.Master.Mst.skillPoints, type, avatar.Skill.Of(type))).DefaultIfEmpty().Max();

    private static bool GrowsWithRank(FacilityCategory category) =>
        category is FacilityCategory.Nursery or FacilityCategory.House or FacilityCategory.CostumeCabin or FacilityCategory.Barn or FacilityCategory.Silo;
}
