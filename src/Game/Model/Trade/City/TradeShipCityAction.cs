/*
 * Sends the player's actions in a city to the server through TradeShipCityApi and carries the
 * outcome into the local models. The local changes hang on Done, so they follow the answer and
 * don't run ahead of it. Refining and fuelling take the new state from the answer, while buying a
 * souvenir and activating a city repeat the change locally, because their answers hand back no
 * data.
 */
using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>What can be done in a city. Crystals are taken by the screen that asked.</summary>
public class TradeShipCityAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;

    public Promise<Unit> PurchaseSouvenir(int mstCitySouvenirId, int amount) =>
        TradeShipCityApi.PurchaseSouvenir(mstCitySouvenirId, amount).Done(_ => AddUserItem(mstCitySouvenirId, amount));

    /// <summary>
    /// Done comes before Select because it needs the raw answer with its productContainers; callers
    /// get only the model made from it.
    /// </summary>
    public Promise<TradeEnhanceResultModel> Enhance(int mstEnhanceProductId, int? mstEnhanceToolId, bool withCrystal, int amount) =>
        TradeShipCityApi.Enhance(mstEnhanceProductId, mstEnhanceToolId, withCrystal, amount)
            .Done(result => tradeShip.UpdateProductContainers(result.productContainers))
            .Select(static result => new TradeEnhanceResultModel(result));

    /// <summary>Barters for coal that goes straight into the tank.</summary>
    public Promise<Unit> ChargeFuel(MstCityProduct cityProduct, int amount, List<TradeShipProductContainerModel> exchangeContainers, int money, int crystal) =>
        TradeShipCityApi.ChargeFuel(cityProduct, amount, exchangeContainers.ConvertAll(static cargo => cargo.Id), money, crystal)
            .Done(tradeShip.UpdateTradeShip)
            .AsUnit();

    public Promise<TradeShipCityModel> Activate(int mstCityId)
    {
        // Looked up before the request, so a city that the ship doesn't know throws here and
        // nothing is sent.
        var city = tradeShip.Cities.First(known => known.MstCity.Id == mstCityId);
        return TradeShipCityApi.Activate(mstCityId).Done(_ => city.Activate()).Select(_ => city);
    }

    /// <summary>Patterns are bought one at a time.</summary>
    private void AddUserItem(int mstCitySouvenirId, int amount)
    {
        var souvenir = Game.Mst.CitySouvenirs.FetchById(mstCitySouvenirId);
        if (souvenir.IsDecorationFacility)
        {
            user.StoredFacilities.IncreaseAmount(souvenir.ProductId, amount);
        }
        else
        {
            user.Items.ObtainItem(souvenir.ProductId, 1);
        }
    }
}
