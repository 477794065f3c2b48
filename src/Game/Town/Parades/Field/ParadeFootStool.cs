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
    private TapEventHandler unreceivedRewardIcon = null!;

    private IDisposable? rewardWatch;

    public ProductPosition ParticipationRewardIconPos => participationRewardIconPos;

    /// <summary>The player has tapped the sign of a waiting reward.</summary>
    public Action<bool>? OnRewardTap
    {
        set => unreceivedRewardIcon.onTap = value;
    }

    public override GridUV GetGridSize() => new(3, 1);

    /// <summary>Its back corner, so that avatars who stand on it cover its flags.</summary>
    public override Vector3 GroundPoint => GetTopPoint();

    public void SubscribeUnreceivedReward(ParadeBundleModel bundle)
    {
        rewardWatch?.Dispose();
        rewardWatch = bundle.UnreceivedRewardCount.Subscribe(UpdateIcon).AddTo(this);
    }

    /// <summary>Without the knight nobody could hand it over.</summary>
    public void HideUnreceivedReward()
    {
        rewardWatch?.Dispose();
        UpdateIcon(0);
    }

    /// <summary>For the towns of others.</summary>
    public void DisableOptions()
    {
        participationRewardIconPos.SetActive(false);
        unreceivedRewardIcon.Object.SetActive(false);
    }

    private void UpdateIcon(int count) => unreceivedRewardIcon.Object.SetActive(count > 0);
}
