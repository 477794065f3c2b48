/*
 * Shows the rewards for points and for place on two tabs. Each list is built when its tab is first
 * opened and only brought forward after that, with the fields pointList and rankingList telling
 * which exist. Initialize opens the points tab, so the ranking list costs nothing until asked for.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>What the gifted child's points and place bring.</summary>
public class GiftedRewardView : EventRewardScreen
{
    [Authored]
    private Badge unreceivedRewardBadge = null!;

    /// <summary>Both lists are kept as they were left, whichever is shown.</summary>
    private EventPointRewardRollScrollView? pointList;

    private EventRankingRwardRollScrollView? rankingList;

    public enum TabType
    {
        /// <summary>
        /// The values are cast to int as the numbers of the panes.
        /// </summary>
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
        if (pointList is not null)
        {
            ShowPane((int)TabType.Point, pointList);
            return;
        }

        pointList = OpenPane<EventPointRewardRollScrollView>((int)TabType.Point, "GiftedPointRewardScrollView");
        pointList.AchievedAmount = Game.User.Gifted.Point;
        pointList.Initialize(RewardsOf(EvtGiftedReward.Category.Point));
        // Only point rewards are collected by hand here, so the ranking list is given no such
        // action.
        pointList.ReceiveWith(Game.User.GiftedAction.ReceiveReward);
    }

    public void OnRankingTabButton()
    {
        if (rankingList is not null)
        {
            ShowPane((int)TabType.Ranking, rankingList);
            return;
        }

        rankingList = OpenPane<EventRankingRwardRollScrollView>((int)TabType.Ranking, "GiftedRankingRewardScrollView");
        rankingList.AchievedAmount = Game.User.Gifted.CurrentRanking;
        // Best places first: upper bounds of 11, 1 and 4 are listed as 1, 4 and 11.
        rankingList.Initialize(RewardsOf(EvtGiftedReward.Category.Ranking).OrderBy(static reward => reward.rankingUpper));
    }

    /// <summary>
    /// A null entry has no category, so it never matches and is left out.
    /// </summary>
    private static IEnumerable<EvtGiftedReward> RewardsOf(EvtGiftedReward.Category category) => EvtGifted.Current.rewards.Where(reward => reward?.category == category);
}
