#nullable disable // What an answer leaves out stays null.

using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>
/// A cart with which an avatar buys in other towns. The first one costs nothing for some hours a day, the others are rented for
/// crystals. What the player does counts at once, except for sending it out.
/// </summary>
public class ShoppingCartModel : BaseModel
{
    public const int CartMax = 4;

    public int cartNumber;
    public int? avatarId;
    public int? mstProductId;
    public int? mstCostumeColorId;
    public int amount;
    public GameTime? rentalStartAt;
    public GameTime rentalEndAt;
    public GameTime? shoppingStartAt;
    public GameTime? shoppingEndAt;

    /// <summary>The goods are in the cart.</summary>
    public bool completed;

    /// <summary>The family that has sold them.</summary>
    public string soldUserName;

    /// <summary>It came back for crystals.</summary>
    public bool forceComplete;

    public bool IsFreeCart => cartNumber == 1;

    public bool IsRented => GameTime.Now < rentalEndAt;

    public bool IsShopping => mstProductId is not null && !completed;

    public bool IsPurchased => mstProductId is not null && completed;

    public bool IsGoToShopping => mstProductId is null;

    /// <summary>When the free cart is free again.</summary>
    public GameTime NextRentableFreeTime => rentalStartAt.GetValueOrDefault().AddSeconds(MstShoppingCart.FreeRentalRecoverSpan);

    /// <summary>It was never rented.</summary>
    public bool IsEmptyModel => rentalStartAt is null;

    public bool IsRentableFreeFirst => IsFreeCart && IsEmptyModel;

    public bool IsRentableFree => IsFreeCart && !IsRented && (IsEmptyModel || NextRentableFreeTime < GameTime.Now);

    public bool IsNotRentFreeCart => IsFreeCart && !IsRentableFree;

    public bool NormalComplete => !forceComplete;

    public string RemaingTimeRental => GameTimeHelper.GetTimeText((int)(rentalEndAt - GameTime.Now).TotalSeconds, isOver: true);

    public MstCostumeColor CostumeColor => mstCostumeColorId is { } id ? Game.Mst.CostumeColors.FindById(id) : null;

    public string ProductIconPath => Product?.MstItem?.ImagePath ?? Product?.MstCostume?.ThumbnailPath(CostumeColor);

    public MstProduct Product => mstProductId is { } id ? Game.Mst.Products.FindById(id) : null;

    /// <summary>Seconds that an avatar needs for a trip; intelligent ones are quicker.</summary>
    public static int ShoppingTimeSec(AvatarModel avatar) => (int)(MstShoppingCart.ReturningSpan / avatar.ability.WorkVelocity);

    public Promise<Unit> Rental(RentalCartCourse course)
    {
        SetRentalSpan(course.Span);
        return ShoppingCartApi.Rental(this, course.MstShoppingCartSettingId);
    }

    public Promise<Unit> FreeRental(RentalCartCourse course)
    {
        SetRentalSpan(course.Span);
        return ShoppingCartApi.FreeRental();
    }

    /// <summary>A refusal means that the rental is over.</summary>
    public Promise<Unit> GoCart(AvatarModel avatar, int mstProductId, int amount, MstCostumeColor mstCostumeColor) =>
        ShoppingCartApi.GoCart(this, avatar, mstProductId, amount, mstCostumeColor?.Id).Done(_ =>
        {
            (avatarId, this.amount, this.mstProductId, mstCostumeColorId) = (avatar.id, amount, mstProductId, mstCostumeColor?.Id);
            shoppingStartAt = GameTime.Now;
            shoppingEndAt = GameTime.Now.AddSeconds(ShoppingTimeSec(avatar));
        }).Conflict(_ => rentalEndAt = GameTime.Now);

    public Promise<Unit> Complete()
    {
        End(isForced: false);
        return ShoppingCartApi.Complete(this);
    }

    /// <summary>For crystals, which the caller takes.</summary>
    public Promise<Unit> ChopTime()
    {
        End(isForced: true);
        return ShoppingCartApi.ChopTime(this);
    }

    public Promise<Unit> Collect()
    {
        (completed, forceComplete, amount, soldUserName) = (false, false, 0, null);
        (avatarId, mstProductId, mstCostumeColorId, shoppingStartAt, shoppingEndAt) = (null, null, null, null, null);
        return ShoppingCartApi.Collect(this);
    }

    private void End(bool isForced) => (completed, shoppingEndAt, avatarId, forceComplete) = (true, GameTime.Now, null, isForced);

    private void SetRentalSpan(int seconds) => (rentalStartAt, rentalEndAt) = (GameTime.Now, GameTime.Now.AddSeconds(seconds));
}
