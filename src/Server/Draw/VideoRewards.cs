using Data;

namespace Marrowby.Server;

/// <summary>What the mushroom gives for a video. An offer stands until it has been watched, and its reward until it is fetched.</summary>
internal static class VideoRewards
{
    public static void Map(Routes routes)
    {
        routes.Post("/api/video_rewards", Offer);
        routes.Patch("/api/video_rewards/{id:int}/complete", call =>
        {
            var reward = Named(call);
            if (!reward.completed)
            {
                reward.dailyNumber = WatchedToday(call) + 1;
                (reward.completed, call.Home.Books.VideoWatchedAt) = (true, call.Now);
            }

            return reward;
        });
        routes.Patch("/api/video_rewards/{id:int}/receive", call =>
        {
            var reward = Named(call) is { completed: true } watched ? watched : throw new Refusal("the video has not been watched");
            if (!reward.received)
            {
                call.Give(reward.mstItemId ?? MasterData.CrystalItem, reward.itemAmount ?? reward.crystal ?? 0);
                reward.received = true;

                // One that was watched on an earlier day doesn't count for this one.
                reward.dailyNumber = WatchedToday(call);
            }

            return reward;
        });
    }

    /// <summary>
    /// What a client hears of when it loads. It takes a reward with the day's last number for the end of the day, so it is not
    /// told of one that is still to be watched, or that was fetched on an earlier day.
    /// </summary>
    public static VideoReward? Told(Call call) =>
        call.Home.Books.VideoReward is { completed: true } reward && (!reward.received || WatchedToday(call) > 0) ? reward : null;

    private static int WatchedToday(Call call) => call.Home.Books is { VideoReward: { } last } books && books.VideoWatchedAt >= call.Midnight()
        ? last.dailyNumber - (last.completed ? 0 : 1)
        : 0;

    private static VideoReward Named(Call call) =>
        call.Home.Books.VideoReward is { } reward && reward.id == call.Id() ? reward : throw new Refusal($"no video reward {call.Id()}");

    private static VideoReward Offer(Call call)
    {
        var (books, watched) = (call.Home.Books, WatchedToday(call));
        if (books.VideoReward is { received: false } open)
        {
            return open;
        }

        if (watched >= call.Master.Config.videoRewardDailyMax)
        {
            throw Refusal.Conflict("no more videos today");
        }

        var gift = Luck.Pick(call.Dice, call.World.Content.Draws.VideoRewards);
        return books.VideoReward = new VideoReward
        {
            id = call.Home.NewId("videoReward"),
            userId = call.Home.Id,
            crystal = gift.crystal,
            mstItemId = gift.mstItemId,
            itemAmount = gift.itemAmount,
            mushroomType = gift.mushroomType,
            dailyNumber = watched + 1,
        };
    }
}
