using Data;
using Model;

namespace Marrowby.Server;

/// <summary>
/// Cities have goods carried to other cities. They are stowed when the order is taken; what is lost or given away on the way is
/// paid in crystals at the delivery. When the time runs out, the city takes coins for what was given away, but not for what the sea took.
/// </summary>
internal static class CityOrders
{
    private const string Path = "/api/trade_ship/city_order";
    private const int FullTrust = 100;

    /// <summary>
    /// Percent of the stall's price for goods that don't come back: more than any city pays, so that keeping them brings no gain.
    /// </summary>
    private const int MissingGoodsPercent = 150;

    public static void Map(Routes routes)
    {
        routes.Get(Path, Draw);
        routes.Post($"{Path}/receive", ShipRequests.Answered(Receive));
        routes.Patch($"{Path}/deliver", ShipRequests.Answered(call => Deliver(call, withCrystal: false)));
        routes.Patch($"{Path}/deliver_with_crystal", ShipRequests.Answered(call => Deliver(call, withCrystal: true)));
        routes.Patch($"{Path}/fail", call =>
        {
            var familyPayment = Fail(call);
            var answer = call.Ship().ToWire();
            answer.familyPayment = familyPayment;
            return answer;
        });
    }

    public static void Withdraw(TradeShipCity city) => city.smallMstOrder = city.mediumMstOrder = city.largeMstOrder = default;

    /// <summary>Once for each arrival, and only to cities that the ship knows.</summary>
    private static TradeShipCity Draw(Call call)
    {
        var ship = call.ShipAbroad();
        var city = ship.City;
        if (!city.orderDrawn)
        {
            city.orderDrawn = true;
            (city.smallMstOrder, city.mediumMstOrder, city.largeMstOrder) = (Of(MstCityOrderVolume.Small), Of(MstCityOrderVolume.Medium), Of(MstCityOrderVolume.Large));
        }

        return city;

        MstCityOrder Of(MstCityOrderVolume volume) => call.World.Content.Sea.CityOrders
            .Where(order => SheetOf(call, order) is var sheet && sheet.mstCityId == city.mstCityId && sheet.volume == volume)
            .Where(order => ship.Cities.Exists(known => known.mstCityId == order.destinationMstCityId))
            .OrderBy(_ => call.Dice.Next())
            .FirstOrDefault();
    }

    private static void Receive(Call call)
    {
        var ship = call.ShipAbroad();
        var city = ship.City;
        var order = Array.Find([city.smallMstOrder, city.mediumMstOrder, city.largeMstOrder], order => order.requests is not null && order.id == call.Form.Int("mst_city_order_id"));
        if (order.requests is null || ship.Order is not null)
        {
            throw call.ShipConflict("NoOrder");
        }

        var sheet = SheetOf(call, order);
        var compensation = CityRules.Compensation(sheet.compensationMoney, city.trustPoint);
        if (city.trustPoint < sheet.requiredTrust || ship.Status.money < compensation || call.FreeContainers() < sheet.requiredFreeContainers)
        {
            throw call.ShipConflict("NotTrusted");
        }

        foreach (var goods in order.requests)
        {
            call.Stow(goods.category, goods.productId, goods.productSubId, goods.amount);
        }

        ship.Order = new TradeShipCityOrder { mstCityOrder = order, compensationMoney = compensation, endAt = call.Now.AddMinutes(sheet.timeLimit) };
        Withdraw(city);
    }

    private static void Deliver(Call call, bool withCrystal)
    {
        var ship = call.ShipAbroad();
        if (ship.Order is not { } taken || taken.mstCityOrder.destinationMstCityId != ship.City.mstCityId || call.IsOver(taken.endAt))
        {
            throw call.ShipConflict("NoOrder");
        }

        foreach (var goods in taken.mstCityOrder.requests)
        {
            var missing = goods.amount - Unload(call, goods).Count;
            if (missing > 0)
            {
                call.PayCrystals(withCrystal ? missing * CrystalsFor(call, goods) : throw call.ShipConflict("NoCargo"));
            }
        }

        var (sheet, giver) = Close(call, ship);
        ship.Status.money += sheet.rewardMoney;
        giver.trustPoint = Math.Min(giver.trustPoint + sheet.rewardTrustPoint, FullTrust);
        if (call.Master.Mst.cityLevels.Any(row => row.mstCityId == giver.mstCityId && row.level > giver.friendshipLevel))
        {
            Arrivals.Befriend(call, giver, sheet.rewardFriendshipPoint);
        }
        else
        {
            call.GainRank(sheet.rewardFriendshipPoint * CityRules.RankPointsAFriendshipPoint);
        }
    }

    /// <summary>Crystals for one piece of something that a city has ordered.</summary>
    private static int CrystalsFor(Call call, MstCityOrderRequest goods) => goods.category switch
    {
        MstCityProductEnums.Category.Item => call.Master.Item(goods.productId).crystal,
        MstCityProductEnums.Category.Costume => call.Master.Costume(goods.productId).crystal,
        _ => ShopRules.PriceStep(Array.Find(call.Master.Mst.shops, row => row.purchasableId == goods.productId).configs, owned: 0)?.crystal ?? 0,
    };

    /// <summary>
    /// The city takes back its goods, the worth of those that were given away, and its compensation. What the ship can't pay comes from the
    /// family's purse, as far as that reaches. Gives the family's part.
    /// </summary>
    private static int Fail(Call call)
    {
        var ship = call.Ship();
        if (ship.Order is not { } taken || !call.HasCome(taken.endAt))
        {
            throw new Refusal("no order has run out");
        }

        var cost = taken.compensationMoney;
        foreach (var goods in taken.mstCityOrder.requests)
        {
            var returned = Unload(call, goods);
            VoyageRequests.Spare(call, returned);
            var lost = ship.LostSinceOrder.Concat(ship.Cargo.Where(box => ship.HasLost(box, call.Now))).Count(box => IsOf(goods, box));
            cost += Math.Max(0, goods.amount - returned.Count - lost) * CityMarket.TownValue(call, goods.category, goods.productId) * MissingGoodsPercent / 100;
        }

        var fromShip = Math.Min(cost, ship is { IsAtSea: true, Voyage: { } voyage } ? Math.Max(0, voyage.LeastMoney) : ship.Status.money);
        if (ship.IsAtSea)
        {
            ship.Voyage!.StartedMoney -= fromShip;
        }

        ship.Status.money = Math.Max(0, ship.Status.money - fromShip);
        var fromFamily = Math.Min(cost - fromShip, call.Home.User.Status.money);
        call.PayMoney(fromFamily);
        var (sheet, giver) = Close(call, ship);
        giver.trustPoint = Math.Max(0, giver.trustPoint - (2 * sheet.rewardTrustPoint));
        return fromFamily;
    }

    private static bool IsOf(MstCityOrderRequest goods, TradeShipProductContainer box) =>
        box.category == goods.category && box.productId == goods.productId && box.productSubId == goods.productSubId;

    /// <summary>Gives those that were aboard.</summary>
    private static List<TradeShipProductContainer> Unload(Call call, MstCityOrderRequest goods)
    {
        var ship = call.Ship();
        var boxes = ship.Cargo
            .Where(box => IsOf(goods, box) && !ship.HasLost(box, call.Now))
            .OrderBy(static box => box.locked)
            .Take(goods.amount)
            .ToList();
        ship.Cargo.RemoveAll(boxes.Contains);
        return boxes;
    }

    private static (MstCityOrderSheet Sheet, TradeShipCity Giver) Close(Call call, Ship ship)
    {
        var sheet = SheetOf(call, ship.Order!.mstCityOrder);
        ship.Order = null;
        ship.LostSinceOrder.Clear();
        return (sheet, ship.Cities.First(city => city.mstCityId == sheet.mstCityId));
    }

    private static MstCityOrderSheet SheetOf(Call call, MstCityOrder order) => call.Master.Mst.cityOrderSheets.First(row => row.id == order.mstCityOrderSheetId);
}
