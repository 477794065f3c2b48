using Model;

namespace Marrowby;

/// <summary>What a noble wishes for, here or in a friend's town: an item, or else a costume in a colour.</summary>
public abstract class ParadeDemandBase
{
    public MstItem? MstItem { get; private set; }

    public MstCostume? MstCostume { get; private set; }

    public MstCostumeColor? MstCostumeColor { get; private set; }

    public bool IsItem => MstItem is not null;

    public bool IsCostume => MstItem is null;

    public string Name => MstItem?.Name ?? MstCostume!.Name;

    public abstract int RequiredAmount { get; }

    public abstract int DeliveredAmount { get; }

    public int RemainAmount => RequiredAmount - DeliveredAmount;

    public bool IsCompleted => RemainAmount < 1;

    /// <summary>What the player has of it.</summary>
    public ProductItem Stock => MstItem is { } item ? new ProductItem(item) : new ProductItem(MstCostume!, MstCostumeColor!);

    // What so many pieces bring.
    public abstract int ParadePoint(int n);

    public abstract int RankPoint(int n);

    public abstract int Exp(int n);

    public abstract int Money(int n);

    /// <summary>Throws for an id that the master data doesn't have.</summary>
    protected void SetGoods(int? mstItemId, int? mstCostumeId, int? mstCostumeColorId)
    {
        MstItem = mstItemId is { } id ? Game.Mst.Items.FetchById(id) : null;
        MstCostume = IsItem ? null : Game.Mst.Costumes.FetchById(mstCostumeId ?? 0);
        MstCostumeColor = IsItem ? null : Game.Mst.CostumeColors.FetchById(mstCostumeColorId ?? 0);
    }
}
