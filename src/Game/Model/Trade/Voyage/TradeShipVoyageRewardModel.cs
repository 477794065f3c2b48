namespace Marrowby;

/// <summary>What a voyage brought.</summary>
public class TradeShipVoyageRewardModel(Data.TradeShipVoyageReward data)
{
    private Data.TradeShipVoyageReward data = data;

    public int FriendshipPoint => data.friendshipPoint;

    public int RankPoint => data.rankPoint;

    public int ExpPoint => data.expPoint;

    public bool IsExistsRewardActivateCities => data.rewardActivateCities is { Count: > 0 };

    /// <summary>The cities to which the new friendship leads, as new models.</summary>
    public List<TradeShipCityModel> GetRewardActivateCities() => (data.rewardActivateCities ?? []).ConvertAll(static city => new TradeShipCityModel(city));

    public void Update(Data.TradeShipVoyageReward record) => data = record;
}
