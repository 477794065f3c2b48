/*
 * Claims an achievement's reward by the achievement's id alone; the grade isn't sent, and
 * AchievementTrackerModel raises its own before calling.
 */
using Marrowby;
using Model;
using R3;

namespace Api;

/// <summary>Rewards for deeds.</summary>
public sealed class AchievementApi : ServerApi
{
    private const string path = "/api/achievement_rewards";

    public static Promise<Unit> ReceiveReward(MstAchievement mstAchievement) =>
        Post(path + "/receive", new HTTPForm { { "mst_achievement_id", mstAchievement.Id } }).AsUnit();
}
