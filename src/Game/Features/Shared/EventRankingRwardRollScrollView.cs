namespace Marrowby;

/// <summary>What the places of a ranking will bring: a plate for each range of places.</summary>
public class EventRankingRwardRollScrollView : EventRollScrollViewBase
{
    private List<List<IEvtRewardRanking>> rankingRewards = [];

    /// <summary>The player's place; less than 1 without one.</summary>
    public override int AchievedAmount
    {
        set => AchievedText = EvtDecorator.Place(value);
    }

    /// <summary>The ranges stand in the order in which they first occur.</summary>
    public void Initialize(IEnumerable<IEvtRewardRanking> rewards, int rollItemCount = DisplayCount)
    {
        rankingRewards = [.. rewards.GroupBy(static reward => (reward.RankingUpper, reward.RankingLower), static (_, range) => range.ToList())];
        scrollView.Initialize<EventRankingRewardPlate>(rankingRewards.Count, elementPrefab.gameObject!, rollItemCount, InitElement);
    }

    private void InitElement(int index, EventRankingRewardPlate plate)
    {
        foreach (var element in plate.UpdateElement(rankingRewards[index]))
        {
            SetButtonAction(element);
        }
    }
}
