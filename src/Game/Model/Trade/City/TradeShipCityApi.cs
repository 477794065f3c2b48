/*
 * Builds the requests for buying souvenirs, refining goods, charging fuel and activating a city,
 * and sends them with the Post and Patch of ServerApi. It keeps no state and changes no model;
 * TradeShipCityAction applies the answers.
 */
using Marrowby;
using Model;
using R3;

namespace Api;

public sealed class TradeShipCityApi : ServerApi
{
    private const string path = "/api/trade_ship/city";

    public static Promise<Unit> PurchaseSouvenir(int mstCitySouvenirId, int amount) =>
        Post(MakePath(path, "purchase_souvenir"), new HTTPForm { { "mst_city_souvenir_id", mstCitySouvenirId }, { "amount", amount } }).AsUnit();

    public static Promise<Data.TradeEnhanceResult> Enhance(int mstEnhanceProductId, int? mstEnhanceToolId, bool withCrystal, int amount)
    {
        var form = new HTTPForm { { "mst_enhance_product_id", mstEnhanceProductId }, { "amount", amount } };
        // Without a tool the field is left out of the form, not sent with a placeholder id.
        if (mstEnhanceToolId is { } tool)
        {
            form.Add("mst_enhance_tool_id", tool);
        }

        form.AddFlag("with_crystal", withCrystal);
        return Patch<Data.TradeEnhanceResult>(MakePath(path, "enhance"), form);
    }

    public static Promise<Data.TradeShip> ChargeFuel(MstCityProduct cityProduct, int amount, List<int> exchangeContainerIds, int money, int crystal)
    {
        var form = new HTTPForm { { "mst_city_product_id", cityProduct.Id }, { "amount", amount } };
        // For containers 4 and 9, Add runs twice under the same key, whose [] marks a list. With
        // no containers the key isn't added.
        exchangeContainerIds.ForEach(id => form.Add("exchange_container_ids[]", id));
        form.Add("money", money);
        form.Add("crystal", crystal);
        return Patch<Data.TradeShip>(MakePath(path, "charge_fuel"), form);
    }

    public static Promise<Unit> Activate(int mstCityId) => Patch(MakePath(path, "activate"), new HTTPForm { { "mst_city_id", mstCityId } }).AsUnit();
}
