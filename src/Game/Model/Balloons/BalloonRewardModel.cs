/*
 * Loads the player's balloon progress and tracks which rewards are reached but not yet taken.
 * Index fetches a CurrentState, and BalloonApi has it count them before callers see it. The counts
 * are stored, so they hold only until points, flights or received ids change; Receive recounts
 * after each success.
 */
using Api;
using R3;

namespace Marrowby;

/// <summary>What the player has earned with balloons.</summary>
public static class BalloonRewardModel
{
    public static Promise<CurrentState> Index() => BalloonApi.GetRewardsIndex();

    /// <summary>The player's flights, points and place. Answers are read straight into it.</summary>
    public class CurrentState
    {
        public int sumShippingCount;
        public int balloonPoint;

        /// <summary>Null while the player has no place.</summary>
        public int? currentRanking;

        /// <summary>
        /// Ids of EvtBalloonReward rows. Receive adds to them here, without loading the state
        /// again.
        /// </summary>
        public List<int> receivedRewardIds = [];

        public int ShippingCount => sumShippingCount;

        public int Point => balloonPoint;

        public int UnreceivedPointRewardCount { get; private set; }

        public int UnreceivedShippingRewardCount { get; private set; }

        public int UnreceivedRewardCount => UnreceivedPointRewardCount + UnreceivedShippingRewardCount;

        public void Initialize() => UpdateUnreceivedRewardCount();

        public bool IsReceived(EvtBalloonReward reward) => receivedRewardIds.Contains(reward.id);

        public bool IsUnreceivedPointReward(EvtBalloonReward reward) => IsUnreceived(reward, EvtBalloonReward.Category.Point);

        public bool IsUnreceivedShippingReward(EvtBalloonReward reward) => IsUnreceived(reward, EvtBalloonReward.Category.Shipping);

        /// <summary>Paying it out is the caller's.</summary>
        public Promise<Unit> Receive(int evtRewardId) => BalloonApi.ReceiveReward(evtRewardId).Done(_ =>
        {
            // Runs only once the server has agreed. The id must go in before the recount, or the
            // reward just taken would still count as unreceived.
            receivedRewardIds.Add(evtRewardId);
            UpdateUnreceivedRewardCount();
        });

        /// <summary>
        /// A reward whose threshold is null is never completed, as comparing with null gives false.
        /// </summary>
        private bool IsUnreceived(EvtBalloonReward reward, EvtBalloonReward.Category category) =>
            reward.category == category && reward.IsCompleted(this) && !IsReceived(reward);

        private void UpdateUnreceivedRewardCount()
        {
            // Without a current event the list is empty and both counts become 0.
            var rewards = EvtBalloon.Current?.rewards ?? [];
            UnreceivedPointRewardCount = rewards.Count(IsUnreceivedPointReward);
            UnreceivedShippingRewardCount = rewards.Count(IsUnreceivedShippingReward);
        }
    }
}
