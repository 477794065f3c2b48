namespace Marrowby;

/// <summary>
/// What hangs on the board, and what was delivered but not paid yet. The board has twelve places: the king's, the princess's, and
/// those of the townspeople.
/// </summary>
public class OrderCollection : List<OrderModel>
{
    public const int orderCountMax = 12;

    public OrderCollection()
    {
    }

    public OrderCollection(IEnumerable<OrderModel> models)
        : base(models)
    {
    }

    public OrderModel? GetKingOrder() => Find(static order => order is { IsKingOrder: true, IsComplete: false });

    public PrincessOrderModel? GetPrincessOrder() => (PrincessOrderModel?)Find(static order => order is PrincessOrderModel { IsComplete: false });

    public OrderModel? GetCompleteOrder() => Find(static order => order.IsComplete);

    /// <summary>An empty order for a place that has none; it isn't added.</summary>
    public OrderModel FindOrInitializeByIndex(int index)
    {
        if (index == PrincessOrderModel.orderNumber)
        {
            return GetPrincessOrder() ?? new PrincessOrderModel(new Data.PrincessOrder());
        }

        var number = index == OrderModel.kingOrderNumber || index >= OrderModel.lockOrderNumberMin ? index : index - 1;
        foreach (var order in this)
        {
            if (order is not PrincessOrderModel && order.Number == number && !order.IsComplete)
            {
                return order;
            }
        }

        return new OrderModel(new Data.Order { number = number });
    }

    public void AddEmptyOrders()
    {
        for (var index = 0; index < orderCountMax; index++)
        {
            if (FindOrInitializeByIndex(index) is { IsNew: true } empty)
            {
                Add(empty);
            }
        }
    }

    /// <summary>Orders of the princess have numbers of their own.</summary>
    public new void Remove(OrderModel? model)
    {
        if (model is not null)
        {
            RemoveAll(order => order.IsPrincessOrder == model.IsPrincessOrder && order.Id == model.Id);
        }
    }
}
