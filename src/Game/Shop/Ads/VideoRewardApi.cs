/*
 * Posts to the server without a form and hands back the Data.VideoReward it answers.
 */
using Marrowby;

namespace Api;

public sealed class VideoRewardApi : ServerApi
{
    private const string path = "/api/video_rewards";

    public static Promise<Data.VideoReward> Create() => Post<Data.VideoReward>(path);
}
