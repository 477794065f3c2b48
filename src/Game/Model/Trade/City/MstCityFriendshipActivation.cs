using Marrowby;

namespace Model;

/// <summary>What a city opens to its friends, and from which level on.</summary>
public sealed class MstCityFriendshipActivation : MstCityFriendshipActivationEnums, IIdentifiedModel
{
    private readonly Data.MstCityFriendshipActivation data;
    private readonly MstOceanRoute? oceanRoute;
    private readonly MstCityProduct? cityProduct;
    private readonly MstCitySouvenir? citySouvenir;

    /// <summary>Throws when the city is missing. A target that is missing stays null.</summary>
    public MstCityFriendshipActivation(
        Data.MstCityFriendshipActivation data,
        MstTable<MstCity> cities,
        MstTable<MstOceanRoute> oceanRoutes,
        MstTable<MstCityProduct> cityProducts,
        MstTable<MstCitySouvenir> citySouvenirs)
    {
        this.data = data;
        MstCity = cities.FetchById(data.mstCityId);
        oceanRoute = IsOceanRoute ? oceanRoutes.FindById(data.activationId) : null;
        cityProduct = IsCityProduct ? cityProducts.FindById(data.activationId) : null;
        citySouvenir = IsCitySouvenir ? citySouvenirs.FindById(data.activationId) : null;
    }

    public int Id => data.id;

    public MstCity MstCity { get; }

    public int RequiredLevel => data.requiredLevel;

    public string AssetPath => data.assetPath;

    public bool IsOceanRoute => data.activationType == ActivationType.OceanRoute;

    public bool IsCityProduct => data.activationType == ActivationType.CityProduct;

    public bool IsCityEnhance => data.activationType == ActivationType.CityEnhance;

    public bool IsCityCityParty => data.activationType == ActivationType.CityParty;

    public bool IsCityRepair => data.activationType == ActivationType.CityRepair;

    public bool IsCitySouvenir => data.activationType == ActivationType.CitySouvenir;

    /// <summary>Throws unless it opens a route.</summary>
    public MstOceanRoute? MstOceanRoute => IsOceanRoute ? oceanRoute : throw NotA("OceanRoute");

    /// <summary>Throws unless it opens a product.</summary>
    public MstCityProduct? MstCityProduct => IsCityProduct ? cityProduct : throw NotA("CityProduct");

    /// <summary>Throws unless it opens a souvenir.</summary>
    public MstCitySouvenir? MstCitySouvenir => IsCitySouvenir ? citySouvenir : throw NotA("CitySouvenir");

    /// <summary>What is open at a level.</summary>
    public static List<MstCityFriendshipActivation> GetActivateCityFriendshipActivations(int mstCityId, int requiredLevel) =>
        Game.Mst.CityFriendshipActivations.FindAll(row => row.MstCity.Id == mstCityId && row.RequiredLevel <= requiredLevel);

    public static MstCityFriendshipActivation? GetActivation(MstCityProduct product) =>
        Game.Mst.CityFriendshipActivations.Find(row => row.IsCityProduct && row.cityProduct == product);

    public static MstCityFriendshipActivation? GetActivation(MstCitySouvenir souvenir) =>
        Game.Mst.CityFriendshipActivations.Find(row => row.IsCitySouvenir && row.citySouvenir == souvenir);

    /// <summary>The routes out of a city that exactly this level opens.</summary>
    public static List<MstOceanRoute> GetOceanRoutes(int mstCityId, int requiredLevel) =>
        RoutesOf(row => row.MstCity.Id == mstCityId && row.RequiredLevel == requiredLevel).FindAll(route => route.FromMstCity.Id == mstCityId);

    /// <summary>Where the open routes out of a city lead.</summary>
    public static List<MstCity> GetActivatedCities(TradeShipCityModel city) =>
        RoutesOf(row => row.MstCity.Id == city.MstCity.Id && row.RequiredLevel <= city.FriendshipLevel)
            .FindAll(route => route.FromMstCity.Id == city.MstCity.Id)
            .ConvertAll(static route => route.ToMstCity);

    /// <summary>The routes onward that a rise of friendship has opened; ways back and ways home are no news.</summary>
    public static List<MstOceanRoute> GetActivateOceanRoutes(TradeShipCityModel city, int beforeLevel, int afterLevel) =>
        RoutesOf(row => row.MstCity.Id == city.MstCity.Id && row.MstCity.Activation && beforeLevel < row.RequiredLevel && row.RequiredLevel <= afterLevel)
            .FindAll(static route => !route.Reverse && LeadsAbroad(route));

    /// <summary>All routes into a city, from any other.</summary>
    public static List<MstOceanRoute> GetNewlyAddOceanRoutes(MstCity city) =>
        RoutesOf(static _ => true).FindAll(route => LeadsAbroad(route) && route.ToMstCity.Id == city.Id);

    private static bool LeadsAbroad(MstOceanRoute route) => route.ToMstCity is { IsHome: false, Activation: true };

    private static List<MstOceanRoute> RoutesOf(Func<MstCityFriendshipActivation, bool> wanted) =>
        [.. Game.Mst.CityFriendshipActivations.Where(wanted).Select(static row => row.oceanRoute).OfType<MstOceanRoute>()];

    private InvalidOperationException NotA(string type) =>
        new($"{type}ではないデータの{type}にアクセスしています Activation id:{Id}");
}
