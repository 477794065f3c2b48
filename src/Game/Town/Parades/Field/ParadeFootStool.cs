using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The red carpet on which the troops stop. Rewards wait beside it.</summary>
public class ParadeFootStool : ParadeFixture
{
    [Authored("Where the rewards of friends' parades lie.")]
    private ProductPosition participationRewardIconPos = null!;

    [Authored("A reward of the event waits.")]
    private SceneObject unreceivedRewardIcon = null!;

    private IDisposable? rewardWatch;

    public ProductPosition ParticipationRewardIconPos => participationRewardIconPos;

    public override GridUV GetGridSize() => new(3, 1);

    /// <summary>Its back corner: whoever stands on it covers its flags.</summary>
    public override Vector3 GroundPoint => GetTopPoint();

    public void SubscribeUnreceivedReward(ParadeBundleModel bundle)
    {
        rewardWatch?.Dispose();
        rewardWatch = bundle.UnreceivedRewardCount.Subscribe(UpdateIcon).AddTo(this);
    }

    /// <summary>For the towns of others.</summary>
    public void DisableOptions()
    {
        participationRewardIconPos.SetActive(false);
        unreceivedRewardIcon.SetActive(false);
    }

    private void UpdateIcon(int count) => unreceivedRewardIcon.SetActive(count > 0);
}
