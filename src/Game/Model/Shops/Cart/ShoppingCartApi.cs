/*
 * Sends what happens to the carts to the server, which knows a cart by its number. Index alone
 * brings data back; the other calls yield a Unit, so ShoppingCartModel sets its own fields: before
 * the request for rentals, completion and collecting, but after success for GoCart.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>Carts with which people go to other towns to buy.</summary>
public sealed class ShoppingCartApi : ServerApi
{
    private const string path = "/api/shopping_carts";

    /// <summary>All four carts, also those that were never rented.</summary>
    public static Promise<List<ShoppingCartModel>> Index() => Get<List<ShoppingCartModel>>(path).Select(static known =>
        Enumerable.Range(1, ShoppingCartModel.CartMax).Select(number => known.Find(cart => cart.cartNumber == number) ?? new ShoppingCartModel { cartNumber = number }).ToList());

    /// <summary>
    /// Here mst_shopping_cart_id carries the id of the rental course, not that of a cart.
    /// </summary>
    public static Promise<Unit> Rental(ShoppingCartModel cart, int mstShoppingCartSettingId) =>
        Post(path + "/rental", new HTTPForm { { "cart_number", cart.cartNumber }, { "mst_shopping_cart_id", mstShoppingCartSettingId } }).AsUnit();

    /// <summary>
    /// Needs no cart number, because only cart 1 can be free.
    /// </summary>
    public static Promise<Unit> FreeRental() => Post(path + "/free_rental").AsUnit();

    public static Promise<Unit> GoCart(ShoppingCartModel cart, AvatarModel avatar, int mstProductId, int amount, int? mstCostumeColorId)
    {
        // The avatar must have an id, or Value throws before anything is sent.
        var form = new HTTPForm { { "cart_number", cart.cartNumber }, { "avatar_id", avatar.id!.Value }, { "mst_product_id", mstProductId } };
        // For goods without a colour the field is left out of the form altogether.
        if (mstCostumeColorId is { } color)
        {
            form.Add("mst_costume_color_id", color);
        }

        form.Add("amount", amount);
        return Post(path + "/go", form).AsUnit();
    }

    public static Promise<Unit> ChopTime(ShoppingCartModel cart) => Tell("force_complete", cart);

    public static Promise<Unit> Complete(ShoppingCartModel cart) => Tell("complete", cart);

    public static Promise<Unit> Collect(ShoppingCartModel cart) => Tell("collect", cart);

    /// <summary>Gives a visitor the goods asked for. Refused when the visitor has gone.</summary>
    public static Promise<Unit> Sell(VisitingShopperRequestModel request)
    {
        var form = new HTTPForm { { "id", request.Id }, { "amount", request.Amount }, { "mst_product_id", request.MstProduct.Id } };
        if (request.MstCostumeColor is { } color)
        {
            form.Add("mst_costume_color_id", color.Id);
        }

        return Post(path + "/sell", form).AsUnit();
    }

    /// <summary>
    /// The cart number is the whole form, so ShoppingCartModel can clear its other fields before it
    /// calls Collect.
    /// </summary>
    private static Promise<Unit> Tell(string action, ShoppingCartModel cart) =>
        Post($"{path}/{action}", new HTTPForm { { "cart_number", cart.cartNumber } }).AsUnit();
}
