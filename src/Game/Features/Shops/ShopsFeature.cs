namespace Marrowby;

/// <summary>The family's stall and the rewards for videos in the town's life.</summary>
public sealed class ShopsFeature : TownFeature
{
    public override void OnFieldReady()
    {
        if (SceneContext.IsHome)
        {
            VideoRewardManager.Initialize();
        }
    }

    public override void OnPolled(Data.PollingResult news) => FacilityManager.Instance.Find<KioskFacillity>()?.SetActiveEffect(news.soldoutKioskProductExist);
}
