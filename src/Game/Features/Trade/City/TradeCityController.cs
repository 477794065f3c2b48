/*
 * Passes the purchases, enhancements, fuel charges and party actions of a city on to the user's
 * models, each wrapped by Run in the lock of TradeManager. Callers get the promise that the lock
 * returns. ActivateNewlyCityies alone may answer without a request, when no city is waiting.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>What the screens of a city call. The screen is locked meanwhile, and nothing is heard of it once the town is left.</summary>
public class TradeCityController(UserModel user)
{
    public Promise<Unit> PurchaseSouvenir(int mstCitySouvenirId, int amount) => Run(user.TradeShipCityAction.PurchaseSouvenir(mstCitySouvenirId, amount));

    public Promise<TradeEnhanceResultModel> Enhance(int mstEnhanceProductId, int? mstEnhanceToolId, bool withCrystal, int amount) =>
        Run(user.TradeShipCityAction.Enhance(mstEnhanceProductId, mstEnhanceToolId, withCrystal, amount));

    public Promise<Unit> ChargeFuelByExchange(MstCityProduct cityProduct, int amount, List<TradeShipProductContainerModel> exchangeContainers, int money, int crystal) =>
        Run(user.TradeShipCityAction.ChargeFuel(cityProduct, amount, exchangeContainers, money, crystal));

    public Promise<Data.CityPartyCandidatesReward> Candidates(int avatarId, int age, bool withCrystal, bool isAfterLoad) =>
        Run(user.CityPartyAction.Candidates(avatarId, age, withCrystal, isAfterLoad));

    public Promise<AvatarModel> Propose(string hashCode) => Run(user.CityPartyAction.Propose(hashCode));

    public Promise<AvatarModel> ProposeWithCrystal(string hashCode) => Run(user.CityPartyAction.ProposeWithCrystal(hashCode));

    public Promise<AvatarModel> ProposeWithRing(string hashCode, MstItem ring) => Run(user.CityPartyAction.ProposeWithRing(hashCode, ring));

    public Promise<Unit> RejectCandidates() => Run(user.CityPartyAction.RejectCandidates());

    /// <summary>Gives the cities that the player hadn't been told of yet.</summary>
    public Promise<TradeShipCityModel[]> ActivateNewlyCityies()
    {
        // A city is news when it is not activated yet although its master data has Activation set.
        var news = user.TradeShip.Cities.FindAll(static city => !city.IsActivated && city.MstCity.Activation);
        // Without news the empty answer comes at once and the screen is never locked. Otherwise
        // each city gets a request of its own, and all share one lock: three new cities make three
        // Activate calls and one array of results.
        return news.Count == 0
            ? Promises.Resolved<TradeShipCityModel[]>([])
            : Run(Promises.AllDone(news.ConvertAll(city => user.TradeShipCityAction.Activate(city.MstCity.Id).AddTo(TradeManager.Instance))));
    }

    /// <summary>
    /// Every request of this class goes through here, so a new one should too, or the screen would
    /// stay open to input meanwhile.
    /// </summary>
    private static Promise<T> Run<T>(Promise<T> action) => TradeManager.Locked(action);
}
