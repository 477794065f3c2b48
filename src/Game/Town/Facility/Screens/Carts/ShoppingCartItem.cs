/*
 * Draws one cart from its model's flags and leads the player through its use. OnUpdate compares
 * the flags about twice a second with those last drawn; a difference redraws the cell, otherwise
 * only the time text is renewed. The button collects goods, opens the choice of a shopper or opens
 * the rental, in that order of precedence. A rental leads on to the shopper and then to the goods,
 * with each window kept in the same field. UpdateView also tells the owner through
 * OnRentalStateChange.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One of the carts, and what can be done with it now. It follows the cart, which the clock and other towns change, too.</summary>
public class ShoppingCartItem : Component
{
    private const float lookSeconds = 0.5f;

    [Authored]
    private Label numberLabel = null!;

    [Authored("What a cart does that isn't rented.")]
    private Label rentableLabel = null!;

    [Authored("Shown while a rental runs, or the wait for the next free one.")]
    private SceneObject rented = null!;

    [Authored]
    private Label remainHeadLabel = null!;

    [Authored]
    private Label rentedRemainingTimeLabel = null!;

    [Authored("Shown while it can be rented for nothing.")]
    private SceneObject freeBadge = null!;

    [Authored("The cart, while it is at home.")]
    private SceneObject cartSplite = null!;

    [Authored("Shown while goods wait in it.")]
    private SceneObject purchased = null!;

    [Authored]
    private Picture purchasedItemIcon = null!;

    [Authored]
    private Shopping shopping = null!;

    [Authored("Rents it, sends it out, or takes its goods.")]
    private Button cartButton = null!;

    [Authored]
    private Label cartButtonLabel = null!;

    private ShoppingCart cart = null!;

    /// <summary>What it has opened. There is one at a time.</summary>
    private BaseUI? window;

    /// <summary>
    /// The flags as UpdateView last drew them. Tuples are compared by position, so this one and
    /// State must keep the same order and number of flags.
    /// </summary>
    private (bool IsRented, bool IsRentableFree, bool IsShopping, bool IsPurchased, bool HasGoods) shown;
    private float untilLook;

    public Action? OnRentalStateChange { get; set; }

    private ShoppingCartModel Model => cart.Model;

    private (bool, bool, bool, bool, bool) State => (Model.IsRented, Model.IsRentableFree, Model.IsShopping, Model.IsPurchased, cart.HasFieldProduct);

    public void Initialize(ShoppingCart cart)
    {
        this.cart = cart;
        numberLabel.Text = string.Format(Localization.Get("ShoppingCartWindow.Number"), Model.cartNumber);
        shopping.Initialize(cart);
        shopping.OnShoppingComplete = UpdateView;
        UpdateView();
    }

    public void UpdateView()
    {
        // Callbacks of windows and of the cart can arrive after this cell has been destroyed.
        if (IsDestroyed)
        {
            return;
        }

        shown = State;
        cartButton.Enabled = CartButtonIsEnable();
        // Goods come before the rental: a cart that is rented and holds goods offers to collect.
        // OnButtonTap tests in the same order, and the two must stay alike, or the label would
        // promise something else.
        cartButtonLabel.Text = Localization.Get(
            Model.IsPurchased ? "ShoppingCartWindow.CollectButton" : Model.IsRented ? "ShoppingCartWindow.GoButton" : "ShoppingCartWindow.RentButton");
        shopping.Object.SetActive(Model.IsShopping);
        cartSplite.SetActive(!Model.IsShopping);
        purchased.SetActive(Model.IsPurchased);
        freeBadge.SetActive(Model.IsRentableFree);
        if (Model.IsPurchased)
        {
            new SpriteLoader(purchasedItemIcon, SpriteLoader.LoadingType.None).Load(Model.ProductIconPath);
        }
        else if (Model.IsShopping)
        {
            shopping.UpdateView();
        }

        SetupRentalLabel();
        OnRentalStateChange?.Invoke();
    }

    public void OnButtonTap()
    {
        // A living window blocks the button, so that taps don't stack windows. The condition is
        // worked out anew, because the cart may have changed since the button was last drawn.
        if (window.IsAlive() || !CartButtonIsEnable())
        {
            return;
        }

        if (Model.IsPurchased)
        {
            cart.Collect();
        }
        else if (Model.IsRented)
        {
            OpenAvatarMenu();
        }
        else
        {
            OpenRentalMenu();
        }
    }

    protected override void OnUpdate()
    {
        // Nothing is counted before Initialize has set the cart. The wait starts at zero, so the
        // first frame that counts looks at once.
        if (cart is null || (untilLook -= FrameClock.Delta) > 0)
        {
            return;
        }

        untilLook = lookSeconds;
        if (shown != State)
        {
            UpdateView();
        }
        else
        {
            ShowRentalRemainingTime();
        }
    }

    /// <summary>Goods can be taken once the shopper has brought them home.</summary>
    private bool CartButtonIsEnable() => cart.HasFieldProduct || (Model.IsGoToShopping && (Model.IsRented || !Model.IsNotRentFreeCart));

    private void SetupRentalLabel()
    {
        // Two countdowns share one label: the rest of a rental, and the wait for the next free
        // one. An unrented free cart in that wait counts only while IsGoToShopping holds;
        // otherwise rentableLabel shows instead.
        var isCounting = Model.IsRented || Model is { IsNotRentFreeCart: true, IsGoToShopping: true };
        rented.SetActive(isCounting);
        rentableLabel.Object.SetActive(!isCounting);
        remainHeadLabel.Text = Localization.Get(Model.IsRented ? "ShoppingCartItem.Rental.Rented" : "ShoppingCartItem.Rental.NotRentable");
        rentableLabel.Text = Localization.Get(
            Model.IsShopping ? "ShoppingCartItem.Rental.Shpping" : Model.IsPurchased ? "ShoppingCartItem.Rental.Collectable" : "ShoppingCartItem.Rental.Rentable");
        // Must follow the switch of rented above, whose active state decides whether a time is
        // written at all.
        ShowRentalRemainingTime();
    }

    private void ShowRentalRemainingTime()
    {
        if (rented.IsActiveSelf)
        {
            // The cast drops fractions of a second: a wait of 59.9 seconds is passed on as 59.
            rentedRemainingTimeLabel.Text = string.Format(
                Localization.Get("ShoppingCartItem.Rental.RemainingTime"),
                Model.IsRented ? Model.RemaingTimeRental : GameTimeHelper.GetTimeText((int)(Model.NextRentableFreeTime - GameTime.Now).TotalSeconds));
        }
    }

    /// <summary>Opens the rental. After it the player chooses the shopper at once.</summary>
    private void OpenRentalMenu() => window = UIManager.Instance.PresentUI<RentalCartWindow>(rental =>
    {
        rental.Initialize(Model);
        rental.OnRentalSuccess = UpdateView;
        rental.OnDisappeared = () =>
        {
            // The window disappears after a rental and after a refusal alike, so IsRented decides
            // whether to go on to the shopper.
            if (!IsDestroyed && Model.IsRented)
            {
                OpenAvatarMenu();
            }
        };
    });

    private void OpenAvatarMenu()
    {
        var candidates = Game.User.Avatars.CollectAbleToGoOut(Game.User.Proposals)
            .FindAll(static avatar => avatar is { Workable: true, IsAvailable: true } && !avatar.IsWorking() && !Game.User.GiftedAction.IsGiftedAvatar(avatar));
        if (candidates.Count == 0)
        {
            // The popup is kept as the window too, so the button does nothing until it is gone.
            window = ButlerMessagePopup.Generate(Localization.Get("DoesNotHaveAnyWorkableAvatar"));
            return;
        }

        candidates.SortForWork(cart.Facility.MstData!);
        window = UIManager.Instance.PresentUI<AvatarSelectWindow>(choice =>
        {
            choice.ReceiveSettings(Localization.Get("ShoppingCartItem.AvatarSelect.Title"), AvatarSelectWindow.DisplayNumType.Vitality, candidates, null, 1);
            choice.LeadsToWindow = true;
            // Takes the first avatar chosen, so the choice must not be empty. The goods window
            // then replaces this one in the field, which keeps the button blocked.
            choice.onDecide = chosen => OpenItemSelectMenu(chosen[0]);
        });
    }

    private void OpenItemSelectMenu(AvatarModel avatar) => window = UIManager.Instance.PresentUI<ShoppingWindow>(goods =>
    {
        goods.Initialize(cart, avatar);
        goods.OnGoShopping = UpdateView;
    });
}
