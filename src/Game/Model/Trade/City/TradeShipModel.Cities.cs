using Model;

namespace Marrowby;

public partial class TradeShipModel
{
    /// <summary>The player's standing with a city; null while the ship doesn't know the city.</summary>
    public TradeShipCityModel? CityOf(MstCity city) => Cities.Find(known => known.MstCity == city);
}
