using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>
/// An order of the board. A place without one has an order that is new and asks for nothing. What the player does counts at once;
/// each request resolves with the order that follows in the same place.
/// </summary>
public class OrderModel(Data.Order data) : OrderModelEnums, IIdentifiedModel
{
    /// <summary>Hours for which a king's order stays open.</summary>
    public const int effectiveTime = OrderRules.KingStaysHours;

    /// <summary>From this place on the town's rank opens places.</summary>
    public const int rankLockOrderNumberMin = 2;

    /// <summary>From this place on crystals open them.</summary>
    public const int lockOrderNumberMin = 9;

    public const int kingOrderNumber = 0;

    private readonly Data.Order data = data;

    /// <summary>None for a place without an order.</summary>
    public MstOrder? Mst { get; set; } = data.mstOrder.id == 0 ? null : new MstOrder(data.mstOrder);

    public virtual int Id => data.id;

    public States State
    {
        get => data.state;
        set => data.state = value;
    }

    public int Number => data.number;

    public GameTime CreatedAt => data.createdAt;

    /// <summary>From when on it can be filled.</summary>
    public GameTime? EnabledAt
    {
        get => data.enabledAt;
        set => data.enabledAt = value;
    }

    public bool IsNew => data.id == 0;

    public bool IsPrincessOrder => this is PrincessOrderModel;

    public bool IsKingOrder => !IsPrincessOrder && data.number == kingOrderNumber;

    public bool IsDisAppeared => Mst is null;

    public virtual bool IsEnabled => data.enabledAt is { } opens && opens < GameTime.Now;

    /// <summary>Delivered, but not paid yet.</summary>
    public virtual bool IsComplete => data.state == States.Complete;

    /// <summary>Its place on the board.</summary>
    public int ReNumber => IsPrincessOrder ? PrincessOrderModel.orderNumber
        : IsKingOrder ? kingOrderNumber
        : data.number < lockOrderNumberMin ? data.number + 1
        : data.number;

    /// <summary>The whole board. The princess has a wish as soon as she knows the town.</summary>
    public static Promise<List<OrderModel>> Bundle(UserModel user) => OrderApi.Bundle().Then(bundle =>
    {
        List<OrderModel> orders = [.. bundle.orders.Select(static order => new OrderModel(order)), .. bundle.princessOrders.Select(static order => new PrincessOrderModel(order))];
        return user.Rank.Level < PrincessOrderModel.activateRankLevel || orders.Exists(static order => order is PrincessOrderModel { IsComplete: false })
            ? Promises.Resolved(orders)
            : PrincessOrderModel.Create().Select(order =>
            {
                orders.Add(order);
                return orders;
            });
    });

    public static Promise<Unit> Receive() => OrderApi.Receive();

    /// <summary>Opens a place for crystals.</summary>
    public static Promise<OrderModel> Expand(int number) => OrderApi.Expand(number).Select(Wrap);

    public virtual Promise<OrderModel> Complete() => OrderApi.Complete(this).Select(Wrap);

    /// <summary>Delivers the order with crystals for missing goods. Resolves with the order that follows.</summary>
    public virtual Promise<OrderModel> Vend() => OrderApi.Vend(this).Select(Wrap);

    public Promise<OrderModel> Delete() => OrderApi.Delete(this).Select(Wrap);

    /// <summary>Ends the wait for crystals.</summary>
    public Promise<OrderModel> Reduce()
    {
        data.enabledAt = GameTime.Now;
        return OrderApi.Reduce(this).Select(Wrap);
    }

    /// <summary>The board asks once a second, so nothing is made for the answer.</summary>
    public bool IsPossible(ItemCollection items)
    {
        if (Mst is null)
        {
            return false;
        }

        foreach (var need in Mst.RequiredItems)
        {
            if (items.AmountOfItem(need.MstItemId) < need.Amount)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>What there isn't enough of, with the whole amount that is asked for.</summary>
    public Dictionary<ItemModel, int> GetRequiredItemList(ItemCollection items) => Mst!.RequiredItems
        .Where(need => items.AmountOfItem(need.MstItemId) < need.Amount)
        .ToDictionary(need => items.FindByMstID(need.MstItemId), static need => need.Amount);

    private static OrderModel Wrap(Data.Order order) => new(order);
}
