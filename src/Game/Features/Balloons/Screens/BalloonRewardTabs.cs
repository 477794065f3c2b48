using Category = Marrowby.EvtBalloonReward.Category;

namespace Marrowby;

/// <summary>The rewards of one kind that the player takes in this list, not by letter.</summary>
public abstract class BalloonRewardGoalView(Category category) : EventPointRewardRollScrollView
{
    /// <summary>The callback gets the state after each reward that was taken.</summary>
    public void InitializeView(EvtBalloon evt, BalloonRewardModel.CurrentState currentState, Action<BalloonRewardModel.CurrentState> onUpdateUnreceivedReward)
    {
        var isPoint = category == Category.Point;
        var total = isPoint ? currentState.Point : currentState.ShippingCount;
        AchievedAmount = total;
        Initialize(evt.rewards.Where(reward => reward.category == category)
            .Select(reward => new EvtRewardGoal(reward, isPoint ? reward.point : reward.shippingCount, total, () => currentState.IsReceived(reward))));
        ReceiveWith(currentState.Receive, _ => onUpdateUnreceivedReward(currentState));
    }
}

/// <summary>The rewards for flights.</summary>
public class BalloonRewardShipmentView() : BalloonRewardGoalView(Category.Shipping);

/// <summary>The rewards for points.</summary>
public class BalloonRewardPointView() : BalloonRewardGoalView(Category.Point);

/// <summary>What the places will bring.</summary>
public class BalloonRewardRankingView : EventRankingRwardRollScrollView
{
    public void InitializeView(EvtBalloon evt, BalloonRewardModel.CurrentState currentState)
    {
        AchievedAmount = currentState.currentRanking ?? 0;
        Initialize(evt.rewards.Where(static reward => reward.category == Category.Ranking));
    }
}
