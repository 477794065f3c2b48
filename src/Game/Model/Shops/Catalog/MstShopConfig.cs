namespace Model;

/// <summary>What the next pieces of an article cost, and how many a player may own.</summary>
public sealed class MstShopConfig(Data.MstShopConfig data)
{
    /// <summary>An allowed amount that sets no limit.</summary>
    public const int MAX_ALLOWED_AMOUNT = int.MaxValue;

    public int RequiredLevel => data.requiredLevel;

    /// <summary>From this level on the shop tells a player who owns the allowed number when more will be allowed.</summary>
    public int DisplayLevel => data.displayLevel;

    public int AllowedAmount => data.allowedAmount;

    /// <summary>Null when it can't be had for money.</summary>
    public int? Money => data.money;

    /// <summary>Null when it can't be had for crystals.</summary>
    public int? Crystal => data.crystal;
}
