using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>What the gifted child's points and place bring.</summary>
public class GiftedRewardView : EventRewardScreen
{
    [Authored]
    private Badge unreceivedRewardBadge = null!;

    public enum TabType
    {
        Point = 0,
        Ranking = 1,
    }

    public void Initialize()
    {
        EventActive = EvtGifted.Current.IsActive;
        Game.User.Gifted.UnreceivedPointRewardCount.Subscribe(count => unreceivedRewardBadge.Count = count).AddTo(this);
        OnPointTabButton();
    }

    public void OnCloseButtonClicked() => navigation?.BaseUI?.Close();

    public void OnPointTabButton()
    {
        var list = OpenPane<EventPointRewardRollScrollView>((int)TabType.Point, "GiftedPointRewardScrollView");
        list.AchievedAmount = Game.User.Gifted.Point;
        list.Initialize(RewardsOf(EvtGiftedReward.Category.Point));
        list.ReceiveWith(Game.User.GiftedAction.ReceiveReward);
    }

    public void OnRankingTabButton()
    {
        var list = OpenPane<EventRankingRwardRollScrollView>((int)TabType.Ranking, "GiftedRankingRewardScrollView");
        list.AchievedAmount = Game.User.Gifted.CurrentRanking;
        list.Initialize(RewardsOf(EvtGiftedReward.Category.Ranking).OrderBy(static reward => reward.rankingUpper));
    }

    private static IEnumerable<EvtGiftedReward> RewardsOf(EvtGiftedReward.Category category) => EvtGifted.Current.rewards.Where(reward => reward?.category == category);
}
