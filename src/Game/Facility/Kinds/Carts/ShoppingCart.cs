/*
 * Takes one cart through its trip: GoToShopping pays and links a traveller, a counter runs to the
 * end of the trip or ChopTime cuts it short, and Collect takes the goods. The record in Model
 * decides the state, and sprite, counter and product follow it. Initialize must come first,
 * because the other steps use the facility and the record it sets.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A cart at the station: empty, on the road, or full of what somebody has bought.</summary>
public class ShoppingCart : FieldObject, ICart
{
    [Authored("The cart.")]
    private SpriteRenderer spRenderer = null!;

    [Authored("Where the goods lie.")]
    private SceneObject productPosition = null!;

    private ShoppingCartFacility facility = null!;
    private ShoppingCartCounter? counter;
    private FacilityProduct? product;

    public ShoppingCartModel Model { get; private set; } = null!;

    public RemainingCounter? Counter => counter;

    public Vector2 LocalPosition => new(Object.LocalPosition.X, Object.LocalPosition.Y);

    public bool HasFieldProduct => product.IsAlive();

    /// <summary>Shows what the record says.</summary>
    public void Initialize(ShoppingCartFacility facility, ShoppingCartModel model)
    {
        (this.facility, Model) = (facility, model);
        spRenderer.Enabled = !model.IsShopping;
        if (model.IsShopping)
        {
            SetRemainingTimer();
        }
        else if (model.IsPurchased)
        {
            InstantiateProduct();
        }
    }

    /// <summary>Sends somebody out. Calls back when he is on his way, or when the server has refused.</summary>
    public void GoToShopping(AvatarModel avatar, MstProduct goods, int amount, Action callback)
    {
        // Three pieces at 20 each cost 60.
        var price = amount * goods.KioskDefaultMoney;
        // With too little money nothing is sent and the callback is not called either.
        if (!Game.User.IsEnoughMoney(price))
        {
            return;
        }

        Model.GoCart(avatar, goods, amount).WithLock().Done(_ =>
        {
            // The money goes only after the server has agreed, so a refusal costs nothing.
            Game.User.Money -= price;
            IconLauncher.Instance.CreateFallMoneyIcon(Vector3.Zero, -price);
            facility.LinkAvatar(avatar, this, restore: false);
            SetRemainingTimer();
            callback();
        }).Conflict(message =>
        {
            ConfirmWindow.GenerateOK(message);
            callback();
        }).AddTo(this);
    }

    /// <summary>Calls him home for crystals, which are taken when the server agrees.</summary>
    public void ChopTime(int needCrystal, Action<int, Vector3> applyMethod)
    {
        if (Model.IsShopping)
        {
            Model.ChopTime().Done(_ => applyMethod(needCrystal, Vector3.Zero)).AddTo(this);
            // The way home does not wait for the answer; only applyMethod does.
            ReturnFormShopping();
        }
    }

    /// <summary>False when there is nothing to fetch, or no room for it.</summary>
    public bool Collect()
    {
        if (!Model.IsPurchased || Model.Product?.MstItem is not { } item)
        {
            return false;
        }

        // Kept apart so that the answer is shown with the amount that was checked for room,
        // whatever the record says by then.
        var amount = Model.amount;
        if (!Game.User.Items.CanObtain(item, amount))
        {
            facility.NoticeFieldMessage(Localization.Get(item.Stored == ItemStoreType.InBarn ? "FacilitySlot.InventoryMax.Barn" : "FacilitySlot.InventoryMax.Silo"));
            return false;
        }

        Model.Collect().WithLock().Done(_ =>
        {
            var place = IconLauncher.WorldToUIPoint(Object);
            IngameController.ObtainItemWithHomingIcon(item, amount, place);
            IngameController.AddExp(amount, place, IconLauncher.Type.Homing, isSupportActive: true);
            // The goods lie on the cart until the server answers, so HasFieldProduct stays true
            // that long.
            product.Alive()?.Object.Destroy();
            product = null;
            facility.OnCollect();
        }).AddTo(this);
        // True means that the request is on its way, not that the goods are in store.
        return true;
    }

    public void OnAvatarArrived() => spRenderer.Enabled = false;

    public void OnAvatarReturned()
    {
        spRenderer.Enabled = true;
        // The mission counts the return, not the setting out.
        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.UseShoppingCart);
        if (Model.IsPurchased)
        {
            InstantiateProduct();
        }
    }

    public void StopRemainingTimer()
    {
        RemainingTimeExecuter.StopTimer(counter);
        counter = null;
    }

    protected override void OnDestroyed()
    {
        // The counter is run by RemainingTimeExecuter, not by this object, so it has to be stopped
        // before the cart is gone.
        StopRemainingTimer();
        base.OnDestroyed();
    }

    private void SetRemainingTimer()
    {
        StopRemainingTimer();
        // The amount is handed over as a function, so the counter reads the record as it stands
        // when it asks.
        counter = new ShoppingCartCounter(() => Model.amount) { OnCompleted = OnCompleted };
        // A shopping record must have both times; a missing one throws here.
        counter.Initialize(Model.shoppingStartAt!.Value, Model.shoppingEndAt!.Value);
        RemainingTimeExecuter.StartTimer(counter);
        if (SceneContext.IsHome)
        {
            // The cart number serves as the key of the notification, and ReturnFormShopping
            // cancels it by the same number.
            LocalNotificationManager.SetNotification(
                NotificationModel.Type.Cart, string.Format(Localization.Get("ShoppingCart.Notification"), Model.Product?.MstItem?.Name), counter.RemainSeconds, Model.cartNumber);
        }
    }

    private void OnCompleted()
    {
        if (Model.IsShopping)
        {
            // The record is completed first, so that it is up to date when the facility starts the
            // way home.
            Model.Complete();
            ReturnFormShopping();
        }
    }

    private void ReturnFormShopping()
    {
        StopRemainingTimer();
        LocalNotificationManager.CancelNotification(Model.cartNumber);
        facility.OnShoppingReturned(this);
    }

    private void InstantiateProduct()
    {
        // Goods still lying there are kept, so Initialize and OnAvatarReturned can both ask
        // without laying them twice.
        if (!product.IsAlive() && Model.Product?.MstItem is { } item)
        {
            product = FacilityProduct.InstantiateTo(productPosition, facility);
            product?.Initialize(item, _ => Collect());
        }
    }
}
