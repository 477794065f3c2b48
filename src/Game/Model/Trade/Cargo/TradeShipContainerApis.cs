/*
 * Builds the form for each change of cargo or crew and returns a promise of the server's answer.
 * Nothing is changed locally; TradeShipContainerAction applies the answers. Cargo calls answer
 * with containers, apart from Sell, which gives only a Unit, and the fuel calls, which give the
 * ship. New containers are written as numbered groups of fields, existing ones are named by id.
 */
using Marrowby;
using Model;
using R3;
using Cargo = System.Collections.Generic.List<Data.TradeShipProductContainer>;

namespace Api;

/// <summary>The goods on board.</summary>
public sealed class TradeShipProductContainerApi : ServerApi
{
    private const string basePath = "/api/trade_ship/product_containers";

    public static Promise<Cargo> Edit(Cargo addContainers, List<int> removeContainerIds)
    {
        var form = new HTTPForm();
        // The number ties the fields of one container together: the first one's are
        // add_containers[0][category], add_containers[0][product_id] and
        // add_containers[0][product_sub_id].
        foreach (var (i, cargo) in addContainers.Index())
        {
            // The cast sends the category's number; without it the enum value itself would be
            // passed.
            form.Add($"add_containers[{i}][category]", (int)cargo.category);
            form.WithOptional($"add_containers[{i}][product_id]", cargo.productId).WithOptional($"add_containers[{i}][product_sub_id]", cargo.productSubId);
        }

        return Patch<Cargo>(basePath + "/edit", form.WithEach("remove_container_ids[]", removeContainerIds));
    }

    public static Promise<Cargo> Exchange(MstCityProduct cityProduct, int amount, List<int> exchangeContainerIds, int money, int crystal, int? costumeColorId)
    {
        // Order gets null for the colour because it is added below, under the same field name;
        // passing it here as well would name it twice.
        var form = Order(cityProduct.Id, amount, null).WithEach("exchange_container_ids[]", exchangeContainerIds);
        form.Add("money", money);
        form.Add("crystal", crystal);
        return Patch<Cargo>(basePath + "/exchange", form.WithOptional("mst_costume_color_id", costumeColorId));
    }

    public static Promise<Cargo> Lock(List<int> containerIds) => Patch<Cargo>(basePath + "/lock", new HTTPForm().WithEach("lock_container_ids[]", containerIds));

    public static Promise<Cargo> Discard(List<int> containerIds) =>
        Delete<Cargo>(basePath + "/discard", new HTTPForm().WithEach("discard_container_ids[]", containerIds));

    /// <summary>
    /// The only cargo call without a typed answer, so the caller has to know which containers are
    /// left.
    /// </summary>
    public static Promise<Unit> Sell(List<int> containerIds) => Patch(basePath + "/sell", new HTTPForm().WithEach("sell_container_ids[]", containerIds)).AsUnit();

    public static Promise<Cargo> Buy(int mstCityProductId, int amount, int? mstCostumeColorId) =>
        Patch<Cargo>(basePath + "/buy", Order(mstCityProductId, amount, mstCostumeColorId));

    /// <summary>
    /// Sends the same fields as Buy; the path alone decides that crystals pay.
    /// </summary>
    public static Promise<Cargo> BuyWithCrystal(int mstCityProductId, int amount, int? mstCostumeColorId) =>
        Patch<Cargo>(basePath + "/buy_with_crystal", Order(mstCityProductId, amount, mstCostumeColorId));

    /// <summary>
    /// Answers with the ship instead of containers, so the result belongs in UpdateTradeShip.
    /// </summary>
    public static Promise<Data.TradeShip> FuelBuy(int mstCityProductId, int amount, int? mstCostumeColorId) =>
        Patch<Data.TradeShip>(basePath + "/fuel/buy", Order(mstCityProductId, amount, mstCostumeColorId));

    public static Promise<Data.TradeShip> FuelBuyWithCrystal(int mstCityProductId, int amount, int? mstCostumeColorId) =>
        Patch<Data.TradeShip>(basePath + "/fuel/buy_with_crystal", Order(mstCityProductId, amount, mstCostumeColorId));

    /// <summary>
    /// The fields that all purchases and the exchange share, kept together so that their names stay
    /// the same in each request.
    /// </summary>
    private static HTTPForm Order(int mstCityProductId, int amount, int? mstCostumeColorId) =>
        new HTTPForm { { "mst_city_product_id", mstCityProductId }, { "amount", amount } }.WithOptional("mst_costume_color_id", mstCostumeColorId);
}

/// <summary>The people on board.</summary>
public sealed class TradeShipAvatarContainerApi : ServerApi
{
    private const string basePath = "/api/trade_ship/avatar_containers";

    /// <summary>
    /// The two lists use different ids: new places are described by the avatar's id, while places
    /// to clear are named by the container's own.
    /// </summary>
    public static Promise<List<Data.TradeShipAvatarContainer>> Edit(List<Data.TradeShipAvatarContainer> addContainers, List<int> removeContainerIds)
    {
        var form = new HTTPForm();
        foreach (var (i, place) in addContainers.Index())
        {
            form.AddFlag($"add_containers[{i}][is_captain]", place.isCaptain);
            form.Add($"add_containers[{i}][avatar_id]", place.avatarId);
        }

        return Patch<List<Data.TradeShipAvatarContainer>>(basePath + "/edit", form.WithEach("remove_container_ids[]", removeContainerIds));
    }
}
