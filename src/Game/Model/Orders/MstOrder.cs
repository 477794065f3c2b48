namespace Model;

/// <summary>What an order asks for, and what it pays.</summary>
public sealed class MstOrder(Data.MstOrder data) : MstOrderEnums
{
    public int Id => data.id;

    public Categories Category => data.category;

    public int LowerLevel => data.lowerLevel;

    public int UpperLevel => data.upperLevel;

    public int Money => data.money;

    public int ExpPoint => data.expPoint;

    public int RankPoint => data.rankPoint;

    public int InactiveUntilSec => data.inactiveUntilSec;

    public string Title => data.title;

    public List<MstOrderItem> RequiredItems { get; } = [.. (data.requiredItems ?? []).Select(static item => new MstOrderItem(item))];
}

/// <summary>One of the things that an order asks for.</summary>
public sealed class MstOrderItem(Data.MstOrderItem data)
{
    public int id => data.id;

    public int MstOrderId => data.mstOrderId;

    public int MstItemId => data.mstItemId;

    public int Amount => data.amount;
}
