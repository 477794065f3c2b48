namespace Model;

/// <summary>So many of an item, as rewards and prices have it.</summary>
public sealed class MstItemAndAmount
{
    public int mstItemId;
    public MstItem? _MstItem;

    public MstItemAndAmount(int mstItemId, int amount)
    {
        this.mstItemId = mstItemId;
        Amount = amount;
    }

    public MstItemAndAmount(MstItem mstItem, int amount)
        : this(mstItem.Id, amount) => _MstItem = mstItem;

    public int Amount { get; set; }

    /// <summary>Null when the tables lack the item.</summary>
    public MstItem? MstItem
    {
        get => _MstItem?.Id == mstItemId ? _MstItem : _MstItem = Model.MstItem.FindById(mstItemId);
        set
        {
            _MstItem = value;
            mstItemId = value!.Id;
        }
    }

    public static MstItemAndAmount CrystalDummy(int amount) => new(Model.MstItem.CRYSTAL_ID, amount);

    public static MstItemAndAmount CoinDummy(int amount) => new(Model.MstItem.COIN_ID, amount);
}
