using Model;

namespace Marrowby;

/// <summary>Today's reward for watching a video.</summary>
public class VideoRewardModel : IIdentifiedModel
{
    private Data.VideoReward data = null!;

    /// <summary>Throws when the tables lack the item.</summary>
    public VideoRewardModel(Data.VideoReward data) => Update(data);

    public int Id => data.id;

    public bool IsCompleted => data.completed;

    public bool IsReceived => data.received;

    public bool IsItemReward => data.mstItemId.HasValue;

    public bool IsCrystalReward => data.crystal.HasValue;

    public int CrystalAmount => data.crystal ?? 0;

    public int ItemAmount => data.itemAmount ?? 0;

    /// <summary>Null when the reward is crystals.</summary>
    public MstItem? MstItem { get; private set; }

    /// <summary>Its mushroom shines.</summary>
    public bool IsCrystalMushroomType => data.mushroomType == MushroomType.Crystal;

    public bool IsLastOfDay => data.dailyNumber >= Game.Config.VideoRewardDailyMax;

    public static Promise<VideoRewardModel> Create() =>
        Api.VideoRewardApi.Create().Select(static data => new VideoRewardModel(data));

    /// <summary>Tells the server that the video has been watched.</summary>
    public Promise<VideoRewardModel> Complete() => Api.VideoRewardApi.Complete(data).Done(Update).Select(_ => this);

    /// <summary>Takes the reward; giving it to the player is left to the caller.</summary>
    public Promise<VideoRewardModel> Receive() => Api.VideoRewardApi.Receive(data).Done(Update).Select(_ => this);

    public void Update(Data.VideoReward data)
    {
        this.data = data;
        MstItem = data.mstItemId is { } id ? Game.Mst.Items.FetchById(id) : null;
    }
}
