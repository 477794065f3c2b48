using Marrowby;

namespace Model;

/// <summary>An order that a city may give.</summary>
public sealed class MstCityOrderSheet : IIdentifiedModel
{
    /// <summary>Rank points for every point of friendship.</summary>
    public const int RankPointRate = CityRules.RankPointsAFriendshipPoint;

    private readonly Data.MstCityOrderSheet data;

    /// <summary>Throws when the city is missing.</summary>
    public MstCityOrderSheet(Data.MstCityOrderSheet data, MstTable<MstCity> cities)
    {
        this.data = data;
        MstCity = cities.FetchById(data.mstCityId);
    }

    public int Id => data.id;

    public MstCity MstCity { get; }

    public int RewardFriendshipPoint => data.rewardFriendshipPoint;

    public int RewardTrustPoint => data.rewardTrustPoint;

    public int RewardMoney => data.rewardMoney;

    public int RewardRankPoint => data.rewardFriendshipPoint * RankPointRate;

    /// <summary>The trust that the city must have in the player first.</summary>
    public int RequiredTrust => data.requiredTrust;

    public int RequiredFreeContainers => data.requiredFreeContainers;

    public MstCityOrderVolume Volume => data.volume;

    public MstCityOrderVolume Difficulty => data.volume;

    public TimeSpan TimeLimit => TimeSpan.FromMinutes(data.timeLimit);

    /// <summary>What a failure would cost.</summary>
    public int CompensationMoneyWithTrust(TradeShipCityModel city) => CityRules.Compensation(data.compensationMoney, city.TrustPoint);
}
