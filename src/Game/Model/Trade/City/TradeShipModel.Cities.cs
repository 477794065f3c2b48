using Model;

namespace Marrowby;

public partial class TradeShipModel
{
    /// <summary>How the player stands with a city; null where he isn't known yet.</summary>
    public TradeShipCityModel? CityOf(MstCity city) => Cities.Find(known => known.MstCity == city);
}
