using Api;

namespace Marrowby;

/// <summary>A reward of the event that the player has fetched.</summary>
public class ParadeReceivedRewardModel(Data.ParadeReceivedReward data)
{
    public int ReceivedRewardId => data.evtParadeRewardId;

    public static Promise<ParadeReceivedRewardModel> Receive(EvtParadeReward evt) =>
        ParadeReceivedRewardApi.Receive(evt.id).Select(_ => new ParadeReceivedRewardModel(new Data.ParadeReceivedReward { evtParadeRewardId = evt.id }));
}
