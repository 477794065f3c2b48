using Model;

namespace Marrowby;

// Where the ship is, and where it may go.
public partial class TradeShipModel
{
    public List<TradeShipCityModel> Cities { get; } = [];

    /// <summary>Where it lies, or lay last.</summary>
    public TradeShipCityModel CurrentCity { get; private set; } = null!;

    public TradeShipCityModel? HomeCity => Cities.Find(static city => city.MstCity.IsHome);

    public MstCity? DestinationCity => status.DestinationCity;

    /// <summary>There are cities of which the player hasn't been told.</summary>
    public bool IsExistsNewlyCities => Cities.Exists(static city => !city.IsActivated && city.MstCity.Activation);

    /// <summary>All that friendships have opened, from whatever city. The first voyage has only one way there and one back.</summary>
    public List<MstOceanRoute> AvailableOceanRoutes =>
    [
        .. Cities
            .SelectMany(static city => MstCityFriendshipActivation.GetActivateCityFriendshipActivations(city.MstCity.Id, city.FriendshipLevel))
            .Where(static opening => opening.IsOceanRoute)
            .Select(static opening => opening.MstOceanRoute!)
            .Where(route => !Tutorial.RestrictOceanRouteToHilminer
                || route is { FromMstCity.IsHome: true, ToMstCity.IsHilminer: true } or { FromMstCity.IsHilminer: true, ToMstCity.IsHome: true }),
    ];

    public List<MstCity> AvailableCities => [.. AvailableOceanRoutes.Select(static route => route.ToMstCity).Distinct()];

    public MstOceanRoute? SelectedOceanRoute => DestinationCity is { } goal ? RouteTo(goal) : null;

    /// <summary>Minutes of fuel that the way to the destination takes, at sea from where the ship is; null while no route leads there.</summary>
    public int? FuelToDestination => IsVoyaging
        ? (int)MathF.Ceiling((Voyage.RequiredFuel * (1 - Voyage.CurrentProgress)) - second)
        : SelectedOceanRoute?.RequiredFuel(this);

    public bool IsDestinationReachableByCurrentFuel() => CurrentFuel >= FuelToDestination;

    public bool IsAvailableCityAsNextDistination(MstCity city) => city != status.CurrentMstCity && RouteTo(city) is not null;

    public void ActivateTradeShipCities(List<TradeShipCityModel> cities)
    {
        foreach (var city in cities)
        {
            if (CurrentCity is not null && !Cities.Exists(known => known.MstCity.Id == city.MstCity.Id))
            {
                Cities.Add(city);
            }
        }
    }

    /// <summary>
    /// With whom more friendship opens a way to a city that the ship can't sail to now: with the city where it lies if a route leads from
    /// there at all, else with one that has such a route. Null when the ship can already go round by another port.
    /// </summary>
    public MstCity? CityThatOpensWayTo(MstCity goal)
    {
        var ways = Game.Mst.OceanRoutes.FindAll(route => route.ToMstCity == goal && route.IsAvailable);
        return AvailableCities.Contains(goal) ? null
            : ways.Exists(route => route.FromMstCity == status.CurrentMstCity) ? status.CurrentMstCity
            : ways.MaxBy(static route => route.FromMstCity.FriendShipLevel)?.FromMstCity;
    }

    private MstOceanRoute? RouteTo(MstCity goal) => AvailableOceanRoutes.Find(route => route.FromMstCity == status.CurrentMstCity && route.ToMstCity == goal);
}
