using Model;

namespace Marrowby;

/// <summary>What the player is about to buy. Its price is that of the moment in which the player took it.</summary>
public sealed class ShopReserveBuyItem(FieldObject reserveObj, MstShop mstShop)
{
    private readonly int havingAmount = ShopContent.HavingAmount(mstShop);

    /// <summary>Stands for it on the field.</summary>
    public FieldObject ReserveObj => reserveObj;

    public MstShop MstShop => mstShop;

    public int Money => mstShop.Price(havingAmount);

    public int Crystal => mstShop.Crystal(havingAmount);

    public bool IsCrystalOnly => mstShop.IsCrystalOnly(havingAmount);
}
