using Model;

namespace Marrowby;

/// <summary>What a stall deals in: an item, or a costume in one of its colours.</summary>
public sealed record KioskGoods
{
    public KioskGoods(MstItem item) => Item = item;

    /// <summary>Without a colour it stands for all of them.</summary>
    public KioskGoods(MstCostume costume, MstCostumeColor? color) => (Costume, Color) = (costume, color);

    public MstItem? Item { get; }

    public MstCostume? Costume { get; }

    public MstCostumeColor? Color { get; }

    public string Name => Item?.Name ?? Costume!.Name;

    public string ImagePath => Item?.ImagePath ?? Costume!.ThumbnailPath(Color ?? Costume.OnlyColor);

    /// <summary>Its prices; null for goods that can't be sold.</summary>
    public MstProduct? Product => Item is not null ? MstProduct.FindByMstItem(Item) : MstProduct.FindByMstCostume(Costume!);

    /// <summary>How many the player has.</summary>
    public int Held => Item is not null ? Game.User.Items.AmountOfItem(Item.Id)
        : Color is not null ? Game.User.Costumes.AmountOfColor(Costume!, Color)
        : Game.User.Costumes.FindByMstCostume(Costume!).TotalAmount;

    public void Obtain(int amount)
    {
        if (Item is not null)
        {
            Game.User.Items.ObtainItem(Item.Id, amount);
        }
        else
        {
            Game.User.Costumes.IncreaseAmount(Costume!, Color!, amount);
        }
    }

    public void GiveAway(int amount)
    {
        if (Item is not null)
        {
            Game.User.Items.FindByMstID(Item.Id).DecreaseAmount(amount);
        }
        else
        {
            Game.User.Costumes.DecreaseAmount(Costume!, Color!, amount);
        }
    }
}
