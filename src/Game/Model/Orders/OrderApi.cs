using Marrowby;
using R3;

namespace Api;

/// <summary>The orders of the board. Each answer is the order that stands in that place from now on.</summary>
public sealed class OrderApi : ServerApi
{
    private const string path = "/api/orders";

    public static Promise<Data.OrderBundle> Bundle() => Get<Data.OrderBundle>(path);

    /// <summary>The truck has brought the reward of what was delivered last.</summary>
    public static Promise<Unit> Receive() => Patch(path + "/receive").AsUnit();

    public static Promise<Data.Order> Complete(OrderModel order) => Patch<Data.Order>($"{path}/{order.Id}/complete");

    public static Promise<Data.Order> Delete(OrderModel order) => Delete<Data.Order>($"{path}/{order.Id}");

    /// <summary>Ends the wait for crystals.</summary>
    public static Promise<Data.Order> Reduce(OrderModel order) => Post<Data.Order>($"{path}/{order.Id}/reduce");

    /// <summary>Delivers, with crystals for what is missing.</summary>
    public static Promise<Data.Order> Vend(OrderModel order) => Post<Data.Order>($"{path}/{order.Id}/vend");

    /// <summary>Opens a place of the board for crystals.</summary>
    public static Promise<Data.Order> Expand(int number) => Patch<Data.Order>(path + "/expand", new HTTPForm { { "number", number } });
}
