/*
 * Wraps one data row that says what a city unlocks and from which level. The constructor resolves
 * the city and, by the activation type, at most one target: a route, a product or a souvenir. The
 * type tests guard both these lookups and the typed accessors. The static methods search the
 * loaded table in Game.Mst, so that has to be filled before they are called.
 */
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
        // Has to come first: the type tests used by the lookups below read this field.
        this.data = data;
        MstCity = cities.FetchById(data.mstCityId);
        // The activationId belongs to a different table for each type. An id of 7 may exist among
        // routes and among products, so without the type test an unrelated row could be found.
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

    /// <summary>
    /// Null when no row opens the product. Products are compared as objects, not by id, so the
    /// argument has to be the instance from the loaded table.
    /// </summary>
    public static MstCityFriendshipActivation? GetActivation(MstCityProduct product) =>
        Game.Mst.CityFriendshipActivations.Find(row => row.IsCityProduct && row.cityProduct == product);

    public static MstCityFriendshipActivation? GetActivation(MstCitySouvenir souvenir) =>
        Game.Mst.CityFriendshipActivations.Find(row => row.IsCitySouvenir && row.citySouvenir == souvenir);

    /// <summary>
    /// Returns the exception instead of throwing it, so that it can stand behind throw in the
    /// accessors' conditional expressions.
    /// </summary>
    private InvalidOperationException NotA(string type) =>
        new($"{type}ではないデータの{type}にアクセスしています Activation id:{Id}");
}
