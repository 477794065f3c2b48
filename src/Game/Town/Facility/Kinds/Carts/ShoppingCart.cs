using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A cart at the station: empty, on the road, or full of bought goods.</summary>
public class ShoppingCart : FieldObject, ICart
{
    private static readonly Vector3 namePlateOffset = new(0, 45, 0);

    /// <summary>From the shopper's feet to the cart: the shopper draws it down the road and pushes it up.</summary>
    private static readonly Vector2 shaft = new(42, 21);

    [Authored("The cart.")]
    private SpriteRenderer spRenderer = null!;

    [Authored("Where the goods lie.")]
    private SceneObject productPosition = null!;

    private ShoppingCartCounter? counter;
    private FacilityProduct? product;
    private AvatarNamePlate? plate;

    public enum ShoppingStatus
    {
        Empty = 0,

        /// <summary>The shopper is on the way to the cart.</summary>
        WaitForAvatar = 1,
        Shopping = 2,
        GoBack = 3,

        /// <summary>It is back with the goods.</summary>
        LoadItem = 4,
    }

    public ShoppingStatus Status { get; private set; }

    public ShoppingCartFacility Facility { get; private set; } = null!;

    public ShoppingCartModel Model { get; private set; } = null!;

    /// <summary>Who is out with it.</summary>
    public AvatarControl? Avatar { get; set; }

    public RemainingCounter? Counter => counter;

    private int NotificationId => NotificationModel.CartNotificationID + Model.cartNumber;

    public Vector2 LocalPosition => new(Object.LocalPosition.X, Object.LocalPosition.Y);

    public bool IsInitialized => Model is not null;

    public bool HasFieldProduct => product.IsAlive();

    /// <summary>Shows what the record says.</summary>
    public void Initialize(ShoppingCartFacility facility, ShoppingCartModel model)
    {
        (Facility, Model) = (facility, model);
        Park();
        if (model.IsShopping)
        {
            Status = ShoppingStatus.Shopping;
            SetRemainingTimer();
        }
        else if (model.IsPurchased)
        {
            Status = ShoppingStatus.LoadItem;
            InstantiateProduct();
        }
    }

    /// <summary>Sends an avatar shopping. Calls back when the trip has begun, or when the server has refused.</summary>
    public void GoToShopping(AvatarModel avatar, MstProduct mstProduct, MstCostumeColor? mstCostumeColor, int amount, Action callback)
    {
        var price = amount * mstProduct.KioskDefaultMoney;
        if (!Game.User.IsEnoughMoney(price))
        {
            return;
        }

        Model.GoCart(avatar, mstProduct.Id, amount, mstCostumeColor).WithLock(UIManager.LockType.Normal).Done(_ =>
        {
            IngameController.PayMoney(price);
            Status = ShoppingStatus.WaitForAvatar;
            Facility.OnShoppingStart(this, avatar);
            SetRemainingTimer();
            callback();
        }).Conflict(message =>
        {
            ConfirmWindow.GenerateOK(message);
            callback();
        }).AddTo(this);
    }

    /// <summary>Calls the shopper home for crystals, which the caller deducts when the server agrees.</summary>
    public void ChopTime(Action callback, Action<string> conflict)
    {
        if (!Model.IsShopping)
        {
            conflict(Localization.Get("RemainingTime.Shorten.CompletedMessage"));
            return;
        }

        Model.ChopTime().WithLock(UIManager.LockType.Normal).Done(_ => callback()).Conflict(conflict).AddTo(this);
        ReturnFormShopping();
    }

    /// <summary>Another town has sold the goods before the time was up.</summary>
    public void BoughtFromUser(ShoppingCartModel filled)
    {
        if (Model.IsShopping)
        {
            Model = filled;

            // The player may look elsewhere and still wait for the end of the time.
            Announce(0);
            ReturnFormShopping();
        }
    }

    /// <summary>False when there is nothing to fetch, or no room for it.</summary>
    public bool Collect()
    {
        if (Model is not { IsPurchased: true, Product: var mstProduct, CostumeColor: var color, amount: var amount }
            || !(mstProduct.MstItem is { } goods ? CanCollectAsItem(goods) : CanCollectAsCostume()))
        {
            return false;
        }

        Model.Collect().WithLock().Done(_ =>
        {
            var place = GetIconPosition();
            if (mstProduct.MstItem is { } item)
            {
                IngameController.ObtainItemWithHomingIcon(item, amount, place);
            }
            else
            {
                IngameController.ObtainCostumeWithHomingIcon(mstProduct.MstCostume!, color, amount, place);
            }

            IngameController.AddExp(amount, place, IconLauncher.Type.Homing, isSupportActive: true);
            product.Alive()?.Object.Destroy();
            plate.Alive()?.Close();
            (product, plate, Status) = (null, null, ShoppingStatus.Empty);
            Facility.OnCollect();
            MarkShowed(false);
        }).AddTo(this);
        return true;
    }

    public void OnAvatarArrived() => Status = ShoppingStatus.Shopping;

    /// <summary>Does nothing when the next shopper has it already, because one who was called back at once comes by on the way home.</summary>
    public void OnAvatarReturned()
    {
        if (Model.IsShopping)
        {
            return;
        }

        (Avatar, Status) = (null, ShoppingStatus.LoadItem);
        Park();
        if (Model.IsPurchased)
        {
            InstantiateProduct();
        }
    }

    /// <summary>Shows the goods the right way round when the player turns the station.</summary>
    public void TurnGoods(bool isFront)
    {
        var scale = productPosition.LocalScale;
        productPosition.LocalScale = scale with { X = isFront ? MathF.Abs(scale.X) : -MathF.Abs(scale.X) };
    }

    public void StopRemainingTimer()
    {
        RemainingTimeExecuter.StopTimer(counter);
        counter = null;
    }

    protected override void OnLateUpdate()
    {
        if (Status is ShoppingStatus.Shopping or ShoppingStatus.GoBack)
        {
            GoAlong();
        }
    }

    protected override void OnDestroyed()
    {
        StopRemainingTimer();
        plate.Alive()?.Object.Destroy();
        base.OnDestroyed();
    }

    /// <summary>The cart is seen as long as the shopper is.</summary>
    private void GoAlong()
    {
        spRenderer.Enabled = false;
        if (Avatar.Alive() is not { Object.IsActive: true, Alpha: > 0 } shopper)
        {
            return;
        }

        // Its picture has the shaft at the lower left.
        var isMirrored = shopper.IsFront != shopper.IsLeft;
        var place = shopper.Position + (isMirrored ? shaft with { X = -shaft.X } : shaft);
        spRenderer.Enabled = true;
        spRenderer.Object.Position = new Vector3(place, spRenderer.Object.Position.Z);
        spRenderer.FlipX = isMirrored != Object.Scale.X < 0;
        spRenderer.Color = Color.White with { A = shopper.Alpha };
        spRenderer.SortingOrder = OrderInLayerManager.CalculateOrderInLayer(place);
    }

    /// <summary>Puts the cart back into its place in the station.</summary>
    private void Park()
    {
        spRenderer.Enabled = true;
        spRenderer.Object.LocalPosition = new Vector3(0, 0, spRenderer.Object.LocalPosition.Z);
        (spRenderer.FlipX, spRenderer.Color, spRenderer.SortingOrder) = (false, Color.White, Facility.OrderInLayer);
    }

    private void SetRemainingTimer()
    {
        StopRemainingTimer();
        counter = new ShoppingCartCounter(() => Model.amount) { OnCompleted = OnCompleted };
        counter.Initialize(Model.shoppingStartAt!.Value, Model.shoppingEndAt!.Value);
        RemainingTimeExecuter.StartTimer(counter);
        Announce(counter.RemainSeconds);
    }

    private void Announce(int seconds) => LocalNotificationManager.SetNotification(
        NotificationModel.Type.Cart, string.Format(Localization.Get("ShoppingCart.Notification"), ShoppingCartDecorator.ProductName(Model)), seconds, NotificationId);

    private void OnCompleted()
    {
        if (Model.IsShopping)
        {
            Model.Complete();
            ReturnFormShopping();
        }
    }

    /// <summary>Ends the trip. If the shopper hasn't reached the cart yet, the goods are there at once.</summary>
    private void ReturnFormShopping()
    {
        StopRemainingTimer();
        LocalNotificationManager.CancelNotification(NotificationId);
        var isDirect = Status == ShoppingStatus.WaitForAvatar || !Avatar.IsAlive();
        Status = ShoppingStatus.GoBack;
        Facility.OnShoppingReturned(this, isDirect);
        if (isDirect)
        {
            OnAvatarReturned();
        }

        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.UseShoppingCart);
    }

    private void InstantiateProduct()
    {
        if (product.IsAlive())
        {
            return;
        }

        product = FacilityProduct.InstantiateTo(productPosition, Facility);
        product?.InitializeWithPath(Model.ProductIconPath, _ => Collect());
        if (!Model.NormalComplete)
        {
            return;
        }

        if (!string.IsNullOrEmpty(Model.soldUserName))
        {
            plate = UIManager.Instance.GenerateUI<AvatarNamePlate>();
            plate.Initialize(productPosition, namePlateOffset, ShoppingCartDecorator.FamilyName(Model));
            plate.Open();
        }

        LocalNotificationManager.CancelNotification(NotificationId);
        if (!ShoppingCartStorage.FindOrCreate(Model.cartNumber).isShowed)
        {
            TellLoad();
        }
    }

    /// <summary>Only the banner that shows counts, so that the player hears of the load after an early end of the game. One that still waits gives way to this one.</summary>
    private void TellLoad()
    {
        var news = SimpleMessageNotifier.Instance;
        news.Delete(SimpleMessageNotifier.Entry.Category.Cart, Model.cartNumber);
        news.Add(
            SimpleMessageNotifier.Entry.Category.Cart, Model.cartNumber,
            string.Format(Localization.Get("SimpleMessage.ShoppingCart"), ShoppingCartDecorator.ProductName(Model)), SimpleMessage.Pattern.Default).Done(_ =>
        {
            if (Model.IsPurchased)
            {
                MarkShowed(true);
            }
        });
    }

    /// <summary>The player hears of each load once.</summary>
    private void MarkShowed(bool isShowed)
    {
        var record = ShoppingCartStorage.FindOrCreate(Model.cartNumber);
        record.isShowed = isShowed;
        record.Save();
    }

    private bool CanCollectAsItem(MstItem item) =>
        HasRoom(Game.User.Items.CanObtain(item, Model.amount), item.Stored == ItemStoreType.InBarn ? "FacilitySlot.InventoryMax.Barn" : "FacilitySlot.InventoryMax.Silo");

    private bool CanCollectAsCostume() => HasRoom(Game.User.Costumes.CanObtain(Model.amount), "ApparelWorkshopSlot.InventoryMax");

    /// <summary>The player may have asked in the window of the carts, so the words rise above it.</summary>
    private bool HasRoom(bool fits, string otherwise)
    {
        if (!fits)
        {
            PopupMessageNotifier.Instance.NoticeMessageOnUI(Localization.Get(otherwise), GetIconPosition(), AwakeSeType.SeType.Normal, isInTown: true);
        }

        return fits;
    }

    private Vector3 GetIconPosition() => IconLauncher.WorldToUIPoint(productPosition);
}
