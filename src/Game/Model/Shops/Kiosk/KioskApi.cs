/*
 * Turns each action on a stall into one request to the game server and gives back a promise for
 * its answer. A basket that is on sale is addressed by its id in the path, while putting goods out
 * names the basket by its number. Putting out and buying share AddGoods, so both describe the
 * goods with the same fields. Nothing here changes the player's goods or coins; that is left to
 * the callers.
 */
using Marrowby;
using Model;
using R3;

namespace Api;

/// <summary>Stalls at which players sell to each other.</summary>
public sealed class KioskApi : ServerApi
{
    private const string path = "/api/kiosks";

    public static Promise<List<KioskProductModel>> Index(int userId) => Get<List<KioskProductModel>>(path, new HTTPForm { { "user_id", userId } });

    public static Promise<NeighberKioskProductModel> NeighberKioskProducts(int userId) =>
        Get<Data.NeighberKioskProducts>(path + "/neighbor_kiosk_products", new HTTPForm { { "owner_user_id", userId } })
            .Select(static data => new NeighberKioskProductModel(data));

    public static Promise<KioskProductModel> Exhibition(KioskProductModel kiosk, bool friendOnly)
    {
        var form = AddGoods(new HTTPForm { { "basket_number", kiosk.basketNumber } }, kiosk);
        form.Add("friend_only", friendOnly ? 1 : 0);
        return Post<KioskProductModel>(path, form);
    }

    /// <summary>
    /// Sends the goods and price as the buyer's record has them, along with the id. Collect and
    /// Delete need the id alone.
    /// </summary>
    public static Promise<Unit> Purchase(KioskProductModel kiosk) => Patch($"{path}/{kiosk.id}/purchase", AddGoods(new HTTPForm(), kiosk)).AsUnit();

    public static Promise<Unit> Collect(KioskProductModel kiosk) => Patch($"{path}/{kiosk.id}/collect").AsUnit();

    public static Promise<Unit> Delete(KioskProductModel kiosk) => Delete($"{path}/{kiosk.id}").AsUnit();

    public static Promise<KioskProductModel> SwitchSellType(KioskProductModel kiosk) => Patch<KioskProductModel>($"{path}/{kiosk.id}/switch_sell_type");

    /// <summary>
    /// Takes the product's own id, not that of the item or costume behind it. The colour field is
    /// left out altogether when there is no colour, as for an item.
    /// </summary>
    public static Promise<KioskProductModel.DisposeResult> DisposeProduct(MstProduct product, MstCostumeColor? mstCostumeColor, int amount)
    {
        var form = new HTTPForm { { "mst_product_id", product.Id } };
        if (mstCostumeColor is not null)
        {
            form.Add("mst_costume_color_id", mstCostumeColor.Id);
        }

        form.Add("amount", amount);
        return Delete<KioskProductModel.DisposeResult>(path + "/dispose", form);
    }

    public static Promise<List<Data.KioskPurchaseHistory>> KioskPurchaseHistory() => Get<List<Data.KioskPurchaseHistory>>(path + "/purchase_history");

    /// <summary>That player buys nothing here any more.</summary>
    public static Promise<Unit> Block(int id) => Patch(path + "/block", new HTTPForm { { "user_id", id } }).AsUnit();

    /// <summary>
    /// Adds to the form it is given and returns that same form. Item and costume fields both go
    /// along, with 0 for the kind that isn't meant. The price is for the whole lot: 3 pieces
    /// offered for 30 coins send amount 3 and price 30.
    /// </summary>
    private static HTTPForm AddGoods(HTTPForm form, KioskProductModel kiosk)
    {
        form.Add("mst_item_id", kiosk.mstItemId);
        form.Add("mst_costume_id", kiosk.mstCostumeId);
        form.Add("mst_costume_color_id", kiosk.mstCostumeColorId);
        form.Add("amount", kiosk.amount);
        form.Add("price", kiosk.price);
        return form;
    }
}
