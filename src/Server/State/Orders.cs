using Data;

namespace Marrowby.Server;

/// <summary>A sheet on the order board.</summary>
public class Order
{
    public int Id { get; set; }

    public OrderState State { get; set; }

    /// <summary>Its place: 0 the king, 1 to 7 by rank, 9 to 11 bought with crystals.</summary>
    public int Number { get; set; }

    public GameTime CreatedAt { get; set; }

    public GameTime? EnabledAt { get; set; }

    /// <summary>What it asks for and pays; drawn from the pool of the content.</summary>
    public MstOrder? MstOrder { get; set; }
}

public enum OrderState
{
    Incomplete = 0,

    /// <summary>Delivered; the truck has yet to bring the reward.</summary>
    Complete = 1,
}

/// <summary>The princess's wish for clothes.</summary>
public sealed class PrincessOrder : Order
{
    public string Title { get; set; } = "";

    public GameTime? ActivatedAt { get; set; }

    /// <summary>Per cent of the reward; grows with quick deliveries.</summary>
    public int Enjoyment { get; set; }

    public PrincessOrderState PrincessOrderState { get; set; }

    public int TodayDeliveredCount { get; set; }

    public List<PrincessOrderProduct> Products { get; set; } = [];
}

public enum PrincessOrderState
{
    Ready = 0,
    Activated = 1,
    Delivered = 2,
}

public sealed class PrincessOrderProduct
{
    public int Id { get; set; }

    public int MstProductId { get; set; }

    public int MstCostumeColorId { get; set; }

    public int Amount { get; set; }
}
