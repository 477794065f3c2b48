/*
 * Serves the order board from delivery to payment. Deliver marks an order Complete and has
 * OrderBoard put its successor on the same place; Receive later pays for the delivered one and
 * removes it. Until then both are among the household's orders, so a place number does not single
 * out an order, and Open goes by id and admits only what is still Incomplete. The two ways of
 * delivering differ in the action that takes the goods.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Orders: deliver, be paid when the truck is back, throw away, hurry, open further places.</summary>
internal static class OrderRequests
{
    public static void Map(Routes routes)
    {
        routes.Get("/api/orders", Board);
        routes.Patch("/api/orders/{id:int}/complete", call => Deliver(call, call.Take));
        routes.Post("/api/orders/{id:int}/vend", call => Deliver(call, call.TakeOrBuy));
        routes.Patch("/api/orders/receive", Receive);
        routes.Delete("/api/orders/{id:int}", call => new OrderBoard(call).Replace(Open(call)));
        routes.Post("/api/orders/{id:int}/reduce", Hurry);
        routes.Patch("/api/orders/expand", Expand);
    }

    private static object Board(Call call)
    {
        // Both refreshes may replace orders, so they run before the lists are read.
        new OrderBoard(call).Refresh();
        PrincessOrders.Refresh(call);
        return new { orders = call.Home.Orders, princessOrders = call.Home.PrincessOrders };
    }

    private static Order Deliver(Call call, Action<int, int> take)
    {
        var order = Open(call);
        // A successor is on the board before its time, with enabledAt still ahead; it can be seen
        // but not delivered.
        if (order.enabledAt is not { } since || !call.HasCome(since))
        {
            throw new Refusal($"order {order.id} is not open yet");
        }

        foreach (var item in order.mstOrder.requiredItems)
        {
            take(item.mstItemId, item.amount);
        }

        // Changes only after the goods are taken, so a refusal on the way leaves the order open.
        order.state = OrderModelEnums.States.Complete;
        order.enabledAt = null;
        call.Achieve(order.number == OrderBoard.King ? MstAchievementEnums.Categories.CompleteKingOrder : MstAchievementEnums.Categories.CompleteOrder);
        Tutorial.Pass(call, TutorialStates.CompleteOrder);
        return new OrderBoard(call).Follow(order);
    }

    /// <summary>The truck is back with the reward.</summary>
    private static object? Receive(Call call)
    {
        // No id is asked for: the first delivered order in the list is paid, one a call.
        var order = call.Home.Orders.FirstOrDefault(order => order.state == OrderModelEnums.States.Complete) ?? throw new Refusal("no order has been delivered");
        call.Home.Orders.Remove(order);
        call.Earn(WithFever(call, "orderFever", order.mstOrder.money));
        call.GainExp(WithFever(call, "expFever", order.mstOrder.expPoint));
        // Rank points are raised for the king's orders alone, while money and experience have
        // fevers for all orders.
        call.GainRank(order.number == OrderBoard.King ? WithFever(call, "kingOrderFever", order.mstOrder.rankPoint) : order.mstOrder.rankPoint);
        Tutorial.Pass(call, TutorialStates.ReceiveOrder);
        return null;
    }

    private static int WithFever(Call call, string fever, int reward) =>
        call.World.Events.Running(fever, call.Now) is null ? reward : FeverRules.Raise(reward, call.World.Content.Events.Record<Fever>(fever).Multiplier);

    private static Order Hurry(Call call)
    {
        var order = Open(call);
        // An order that is open already is returned as it is and costs nothing. One paid for is
        // dated a second back, so that it is open at once.
        if (order.enabledAt is { } opens && opens > call.Now)
        {
            call.PayForWait(opens);
            order.enabledAt = call.Now - TimeSpan.FromSeconds(1);
        }

        return order;
    }

    /// <summary>Opens a place for crystals; the board's next step of growing names the price.</summary>
    private static Order Expand(Call call)
    {
        var number = call.Form.Int("number");
        var places = call.Home.Books.BoughtPlaces;
        if (number is < OrderBoard.FirstBought or > OrderBoard.LastBought || places.Contains(number))
        {
            throw new Refusal($"place {number} is not for sale");
        }

        var board = call.Home.Facilities.First(facility => call.Master.CategoryOf(facility) == FacilityCategory.Board);
        // Growing comes before the place is noted, so if it throws, the place stays unsold. Once
        // noted, OrderBoard.Refresh keeps it filled like the others.
        Expansion.Grow(call, board, call.TakeOrBuy);
        places.Add(number);
        return new OrderBoard(call).Place(number, call.Now - TimeSpan.FromSeconds(1));
    }

    private static Order Open(Call call)
    {
        var order = call.Home.Orders.Get(call.Id());
        return order.state == OrderModelEnums.States.Incomplete ? order : throw new Refusal($"order {order.id} has been delivered");
    }

    private sealed record Fever(float Multiplier);
}
