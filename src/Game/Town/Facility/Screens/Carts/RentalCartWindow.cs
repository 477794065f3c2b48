/*
 * Offers the rental courses of one cart, one button for each, and passes the tapped course to the
 * cart's model. Initialize builds the buttons, their taps come back through OnRentalButtonTap, and
 * Rent sends the request. A free course is requested at once; another one goes through a diamond
 * window first, whose callback runs apply and then the rental. OnRentalSuccess is called when the
 * request is done.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>For how long a cart is rented.</summary>
public class RentalCartWindow : WindowUI
{
    [Authored("How many courses it offers.")]
    private int ItemCount = 3;

    [Authored("A course.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private Container grid = null!;

    [Authored("The question; of the free cart, which has one course only, the reason for that.")]
    private Label message = null!;

    private ShoppingCartModel shoppingCartModel = null!;

    public Action? OnRentalSuccess { get; set; }

    public void Initialize(ShoppingCartModel cart)
    {
        shoppingCartModel = cart;
        message.Text = Localization.Get(cart.IsFreeCart ? "RentalCartWindow.Message.Free" : "RentalCartWindow.Message");
        for (var i = 0; i < ItemCount; i++)
        {
            var (button, course) = (itemPrefab.InstantiateTo<RentalCartButton>(grid.Object), new RentalCartCourse(cart, Game.Mst.ShoppingCart, i));
            button.Initialize(course);
            // On a free cart only a free course can be tapped; on another cart each course can.
            button.IsEnabled = !cart.IsFreeCart || course.IsFreeCource;
            button.onTap = OnRentalButtonTap;
        }

        grid.Reposition();
    }

    private void OnRentalButtonTap(RentalCartCourse course)
    {
        // Drops taps while the window opens or closes, such as a second one after Rent has called
        // Close.
        if (!IsOpen || IsAnimating)
        {
            return;
        }

        if (course.IsFreeCource)
        {
            Rent(shoppingCartModel.FreeRental(course));
            return;
        }

        UseDiamondWindow.GenerateYesNo(Localization.Get("RentalCartWindow.UseDiamondWindow.Message"), course.Price).onUseCrystal = apply =>
        {
            // The question may be answered after this window is gone; then neither apply nor the
            // rental runs.
            if (!AlreadyDestroyed())
            {
                apply(course.Price, Vector3.Zero);
                Rent(shoppingCartModel.Rental(course));
            }
        };
    }

    private void Rent(Promise<R3.Unit> request)
    {
        // Close doesn't wait for the request, so OnRentalSuccess has to cope with a window that is
        // already closing.
        request.WithLock().Done(_ => OnRentalSuccess?.Invoke());
        Close();
    }
}

/// <summary>A course, and its price.</summary>
public class RentalCartButton : Component
{
    [Authored]
    private Label rentalDaysLabel = null!;

    [Authored]
    private Label crystalAmountLabel = null!;

    [Authored]
    private Button button = null!;

    private RentalCartCourse rentalCourse = null!;

    public Action<RentalCartCourse>? onTap { get; set; }

    public bool IsEnabled
    {
        set => button.Enabled = value;
    }

    public void Initialize(RentalCartCourse course) => (rentalCourse, rentalDaysLabel.Text, crystalAmountLabel.Text) = (course, course.SpanText, course.PriceText);

    public void OnButtonTap() => onTap?.Invoke(rentalCourse);
}
