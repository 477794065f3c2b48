/*
 * Gives the reward for the grade at which the player's tracker stands, then moves the tracker to
 * the next grade.
 */
namespace Marrowby.Server;

/// <summary>Rewards for deeds, grade by grade.</summary>
internal static class Achievements
{
    public static void Map(Routes routes) => routes.Post("/api/achievement_rewards/receive", call =>
    {
        var id = call.Form.Int("mst_achievement_id");
        var tracker = call.Home.User.AchievementTrackers.Find(tracker => tracker.MstAchievementId == id) ?? throw new Refusal($"nothing was done for achievement {id}");
        var grade = Array.Find(Array.Find(call.Master.Mst.achievements, row => row.id == id).grades, grade => grade.number == tracker.Grade);
        // Number 0 means that no such grade was found, as after the last one.
        if (grade.number == 0 || tracker.Amount < grade.requiredAmount)
        {
            throw new Refusal($"achievement {id} has no reward to give");
        }

        // Amount isn't lowered, so the same deeds count on towards the next grade.
        tracker.Grade++;
        call.Give(MasterData.CrystalItem, grade.rewardCrystal);
        call.GainRank(grade.rewardRankPoint);
        return null;
    });
}
