using Model;

namespace Marrowby;

/// <summary>What the player has of an item, or of a costume in one colour.</summary>
public class ProductItem
{
    private readonly ItemModel? item;
    private readonly CostumeItemModel? costumeItem;
    private readonly MstCostumeColor? mstCostumeColor;

    public ProductItem(MstItem mstItem) => item = Game.User.Items.FindByMstID(mstItem.Id);

    public ProductItem(MstCostume mstCostume, MstCostumeColor mstCostumeColor)
    {
        costumeItem = Game.User.Costumes.FindByMstCostume(mstCostume);
        this.mstCostumeColor = mstCostumeColor;
    }

    public int Amount() => item?.amount ?? costumeItem!.AmountOfColor(mstCostumeColor!);

    /// <summary>Takes no more than there is, and only on this device.</summary>
    public void Decrease(int amount)
    {
        amount = Math.Min(amount, Amount());
        item?.DecreaseAmount(amount);
        costumeItem?.DecreaseAmount(mstCostumeColor!, amount);
    }
}
