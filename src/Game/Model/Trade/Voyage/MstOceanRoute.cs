using Marrowby;

namespace Model;

/// <summary>The way by sea from one city to another. The way back is a route of its own.</summary>
public sealed class MstOceanRoute : IIdentifiedModel
{
    private readonly Data.MstOceanRoute data;

    /// <summary>Throws when one of the cities is missing.</summary>
    public MstOceanRoute(Data.MstOceanRoute data, MstTable<MstCity> cities)
    {
        this.data = data;
        FromMstCity = cities.FetchById(data.fromMstCityId);
        ToMstCity = cities.FetchById(data.toMstCityId);
    }

    public int Id => data.id;

    public int Distance => data.distance;

    public MstCity FromMstCity { get; }

    public MstCity ToMstCity { get; }

    /// <summary>The line on the world map along which ships are drawn.</summary>
    public int OceanRouteCurveId => data.mstOceanRouteCurveId;

    /// <summary>Ships are drawn from the end of that line to its beginning.</summary>
    public bool Reverse => data.reverse;

    public int RewardTalkingPoint => data.rewardTalkingPoint;

    public int RewardVoyagingPoint => data.rewardVoyagingPoint;

    public bool IsAvailable => FromMstCity.Activation && ToMstCity.Activation;

    public MstCity OppositeCity(MstCity city) => city == FromMstCity ? ToMstCity : FromMstCity;

    public TimeSpan RequiredMinutes(TradeShipModel tradeShip) => VoyageRules.SailingTime(Distance, tradeShip.SpeedPerMinute);

    public int RequiredFuel(TradeShipModel tradeShip) => VoyageRules.RequiredFuel(Distance, tradeShip.SpeedPerMinute);
}
