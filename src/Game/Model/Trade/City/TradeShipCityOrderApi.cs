using Marrowby;

namespace Api;

/// <summary>The ship holds one order at a time, so only taking one names it.</summary>
public sealed class TradeShipCityOrderApi : ServerApi
{
    private const string path = "/api/trade_ship/city_order";

    /// <summary>The city where the ship lies, with its orders.</summary>
    public static Promise<Data.TradeShipCity> Show() => Get<Data.TradeShipCity>(path);

    public static Promise<Data.TradeShip> Receive(int mstCityOrderId) =>
        Post<Data.TradeShip>(MakePath(path, "receive"), new HTTPForm { { "mst_city_order_id", mstCityOrderId } });

    public static Promise<Data.TradeShip> Deliver() => Patch<Data.TradeShip>(MakePath(path, "deliver"));

    public static Promise<Data.TradeShip> DeliverWithCrystal() => Patch<Data.TradeShip>(MakePath(path, "deliver_with_crystal"));

    public static Promise<Data.TradeShip> Fail() => Patch<Data.TradeShip>(MakePath(path, "fail"));
}
