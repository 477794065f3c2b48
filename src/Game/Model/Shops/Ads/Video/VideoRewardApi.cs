/*
 * Creates a video reward, then marks it completed or received by its id; each call returns the
 * record, which VideoRewardModel takes over.
 */
using Marrowby;

namespace Api;

public sealed class VideoRewardApi : ServerApi
{
    private const string path = "/api/video_rewards";

    public static Promise<Data.VideoReward> Create() => Post<Data.VideoReward>(path);

    public static Promise<Data.VideoReward> Complete(Data.VideoReward data) => Patch<Data.VideoReward>($"{path}/{data.id}/complete");

    public static Promise<Data.VideoReward> Receive(Data.VideoReward data) => Patch<Data.VideoReward>($"{path}/{data.id}/receive");
}
