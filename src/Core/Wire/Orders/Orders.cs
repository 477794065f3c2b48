#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>An order of the board.</summary>
public class Order
{
    public int id;

    /// <summary>Whether the order has been filled.</summary>
    public OrderModelEnums.States state;

    /// <summary>The order's place on the board.</summary>
    public int number;

    /// <summary>When the order was created.</summary>
    public GameTime createdAt;

    /// <summary>From when the order can be filled; no value means not available.</summary>
    public GameTime? enabledAt;

    /// <summary>The order's master row: what it asks and pays.</summary>
    public MstOrder mstOrder;
}

/// <summary>An order of the princess.</summary>
public class PrincessOrder : Order
{
    /// <summary>The order's title as shown.</summary>
    public string title;

    /// <summary>When the order was activated.</summary>
    public GameTime? activatedAt;

    /// <summary>The enjoyment points of the order.</summary>
    public int enjoyment;

    public PrincessOrderModelEnums.PrincessOrderStates princessOrderState;

    /// <summary>Deliveries made today; the remaining count for today is derived from it.</summary>
    public int todayDeliveredCount;

    /// <summary>The products the order asks for.</summary>
    public List<PrincessOrderProduct> products;
}

/// <summary>One thing the princess asks for.</summary>
public class PrincessOrderProduct
{
    public int id;
    public int mstProductId;

    /// <summary>The colour of a costume product.</summary>
    public int mstCostumeColorId;

    /// <summary>How many are asked.</summary>
    public int amount;
}

/// <summary>What the princess gives.</summary>
public class PrincessOrderReward
{
    public int rankPoint;
    public int enjoyment;
}

/// <summary>The whole order board.</summary>
public class OrderBundle
{
    public List<Order> orders;
    public List<PrincessOrder> princessOrders;
}
