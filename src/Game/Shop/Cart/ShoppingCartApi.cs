using Marrowby;
using R3;

namespace Api;

/// <summary>Carts with which people go to other towns to buy.</summary>
public sealed class ShoppingCartApi : ServerApi
{
    private const string path = "/api/shopping_carts";

    /// <summary>Gives a visitor what he asks for. Refused when he has gone.</summary>
    public static Promise<Unit> Sell(VisitingShopperRequestModel request)
    {
        var form = new HTTPForm { { "id", request.Id }, { "amount", request.Amount }, { "mst_product_id", request.MstProduct.Id } };
        if (request.MstCostumeColor is { } color)
        {
            form.Add("mst_costume_color_id", color.Id);
        }

        return Post(path + "/sell", form).AsUnit();
    }
}
