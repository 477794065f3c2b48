/*
 * Presents one cart with the buttons that suit its state, and starts rentals and trips. Initialize
 * builds the courses and, for a cart that is out, a display of the remaining time; from then on
 * UpdateView derives everything visible from the cart's model. It runs after each action and again
 * about every second, so that times count down and states that end by themselves are noticed. The
 * window that owns the item passes onClose, which closes it when a trip begins or is shortened.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>One of the carts, and what can be done with it now.</summary>
public class ShoppingCartItem : Component
{
    /// <summary>
    /// Seconds between two looks at the model, short enough for the times in the label to keep up.
    /// </summary>
    private const float lookSeconds = 1;

    [Authored]
    private Label numberLabel = null!;

    [Authored("What it does.")]
    private Label stateLabel = null!;

    [Authored("What somebody buys.")]
    private Picture productIcon = null!;

    [Authored("Sends somebody out.")]
    private SceneObject goButton = null!;

    [Authored("Rents the cart that costs nothing.")]
    private SceneObject freeButton = null!;

    [Authored("Holds the courses.")]
    private Container courseGrid = null!;

    [Authored("Rents for some time.")]
    private Prefab coursePrefab = null!;

    [Authored("Where the time of a trip shows.")]
    private SceneObject remainingTimePosition = null!;

    private ShoppingCart cart = null!;
    private ShoppingCartFacility station = null!;
    private Action onClose = null!;
    private float untilLook;

    public void Initialize(ShoppingCart cart, ShoppingCartFacility station, Action onClose)
    {
        (this.cart, this.station, this.onClose) = (cart, station, onClose);
        numberLabel.Text = string.Format(Localization.Get("ShoppingCartWindow.Number"), cart.Model.cartNumber);
        foreach (var course in Game.Mst.ShoppingCart.Settings)
        {
            var item = coursePrefab.InstantiateTo<RentalCourseItem>(courseGrid.Object);
            item.Initialize(course);
            item.onTap = Rent;
        }

        courseGrid.Reposition();
        UpdateView();
        // The display is made only here, so a trip that begins later gets one when the window is
        // opened again.
        if (cart is { Model.IsShopping: true, Counter: { } counter })
        {
            var time = UIManager.Instance.GenerateUI<RemainingTime>("CartRemainingTime");
            Util.Reparent(remainingTimePosition, time.Object);
            time.Initialize(counter);
            time.OnCrystalUsed = (price, apply) =>
            {
                // The counter shown here belongs to the trip as it was, so the window closes once
                // crystals are used.
                cart.ChopTime(price, apply);
                onClose();
            };
            time.Open(false);
            // One above the surrounding window, or the time could be drawn behind it. The item
            // must therefore already lie inside a WindowUI.
            time.BaseDepth = Object.GetComponentInParent<WindowUI>()!.BaseDepth + 1;
        }
    }

    public void OnFreeButton()
    {
        cart.Model.FreeRental();
        UpdateView();
    }

    /// <summary>First who goes, then what he buys.</summary>
    public void OnGoButton() => WorkerChoice.Choose(station, static avatar => avatar.IsAvailable && !avatar.IsWorking(), avatar =>
        UIManager.Instance.PresentUI<ShoppingWindow>(window =>
        {
            window.Initialize(cart, avatar);
            window.OnGoShopping = onClose;
        }));

    protected override void OnUpdate()
    {
        // Starts at zero, so the first frame after Initialize can come here at once; the null
        // check covers frames before it.
        untilLook -= FrameClock.Delta;
        if (untilLook < 0 && cart is not null)
        {
            UpdateView();
        }
    }

    private void Rent(MstShoppingCartSetting course)
    {
        // Fixed before the question is asked, so that the amount shown is also the amount taken,
        // even if the rental runs out meanwhile.
        var price = cart.Model.IsRented ? course.ExtendPrice : course.Price;
        UseDiamondWindow.GenerateYesNo(Localization.Get("ShoppingCartWindow.Rent.Message"), price).onUseCrystal = apply =>
            cart.Model.Rental(course).Done(_ =>
            {
                // Crystals are taken only when the rental has succeeded.
                apply(price, Vector3.Zero);
                UpdateView();
            }).AddTo(this);
    }

    private void UpdateView()
    {
        // Set on every update, so a look caused by an action also puts off the next regular one by
        // a full second.
        untilLook = lookSeconds;
        var model = cart.Model;
        // True when the cart is free to go out. Otherwise no button or course shows, only the
        // product.
        var isIdle = model.IsGoToShopping;
        goButton.SetActive(isIdle && model.IsRented);
        freeButton.SetActive(isIdle && model.IsRentableFree);
        courseGrid.Object.SetActive(isIdle && !model.IsFreeCart && !model.IsRented);
        productIcon.Object.SetActive(!isIdle);
        // Loads only while there is no picture, as this runs every second.
        if (!isIdle && productIcon.Sprite is null && model.Product?.MstItem is { } item)
        {
            new SpriteLoader(productIcon).Load(item.ImagePath);
        }

        // The first state that fits wins. A free cart that is rented thus shows how long the
        // rental lasts, and only an unrented one that can't be had yet shows when it is free
        // again.
        stateLabel.Text = model.IsShopping ? Localization.Get("ShoppingCartWindow.Shopping")
            : model.IsPurchased ? Localization.Get("ShoppingCartWindow.Purchased")
            : model.IsRented ? string.Format(Localization.Get("ShoppingCartWindow.Rented"), TimeUntil(model.rentalEndAt))
            : model.IsRentableFree ? Localization.Get("ShoppingCartWindow.Free")
            : model.IsFreeCart ? string.Format(Localization.Get("ShoppingCartWindow.FreeLater"), TimeUntil(model.NextRentableFreeTime))
            : Localization.Get("ShoppingCartWindow.Rentable");
    }

    /// <summary>
    /// Parts of a second are cut off: 59.9 seconds count as 59.
    /// </summary>
    private static string TimeUntil(GameTime time) => GameTimeHelper.GetTimeText((int)(time - GameTime.Now).TotalSeconds, isOver: true);
}
