/*
 * Lets the player choose what one shopper buys with one cart, and starts the trip. Each tab has
 * its own list; Show reveals one, fills it if needed and clears the earlier choice. A chosen entry
 * goes to the details, whose OnAmountChange comes back to SetEnableGoShoppingButton and updates
 * the buttons. GoShopping checks the same condition once more, hands everything to the cart and
 * closes the window when the cart calls back.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What the shopper buys in other towns. The free cart carries no clothes.</summary>
public class ShoppingWindow : WindowUI
{
    [Authored]
    private ShoppingItemListView barnView = null!;

    [Authored]
    private ShoppingItemListView siloView = null!;

    [Authored]
    private ShoppingItemListView apparelView = null!;

    [Authored]
    private SmallTab barnTab = null!;

    [Authored]
    private SmallTab siloTab = null!;

    [Authored]
    private SmallTab apparelTab = null!;

    [Authored]
    private ShoppingItemDetailView details = null!;

    [Authored("Tells that this cart carries no clothes.")]
    private SceneObject apparelInactiveLabel = null!;

    [Authored]
    private Button goButton = null!;

    private ShoppingCart cart = null!;
    private AvatarModel avatar = null!;

    /// <summary>Called when the shopper has set out.</summary>
    public Action? OnGoShopping { get; set; }

    /// <summary>
    /// A costume can still be looked at with the free cart; it only can't be bought.
    /// </summary>
    private bool IsApparelInactive => cart.Model.IsFreeCart && details.TargetProduct is { IsCostume: true };

    private bool CanGo => details.ItemAmount > 0 && !IsApparelInactive && Game.User.IsEnoughMoney(details.Price);

    public void Initialize(ShoppingCart cart, AvatarModel avatar)
    {
        (this.cart, this.avatar) = (cart, avatar);
        // The callback and the avatar have to be set before BarnButton, because showing a list
        // clears the details, which reads the avatar's limit and calls back.
        details.OnAmountChange = SetEnableGoShoppingButton;
        details.SetAvatar(avatar);
        BarnButton();
    }

    public void BarnButton() => Show(barnView, () => barnView.Initialize(Game.User.Items, ItemStoreType.InBarn, details.SetItem));

    public void SiloButton() => Show(siloView, () => siloView.Initialize(Game.User.Items, ItemStoreType.InSilo, details.SetItem));

    public void ApparelButton() => Show(apparelView, () => apparelView.Initialize(Game.User.Costumes, details.SetCostume));

    public void GoShopping()
    {
        if (!CanGo)
        {
            return;
        }

        apparelView.ClosePicker();
        // CanGo has required an amount above 0, which goes with a chosen product, so TargetProduct
        // is set here.
        cart.GoToShopping(avatar, details.TargetProduct!, details.TargetColor, details.ItemAmount, () =>
        {
            // If the window is gone by the time the cart answers, OnGoShopping isn't called.
            if (!AlreadyDestroyed())
            {
                OnGoShopping?.Invoke();
                Close();
            }
        });
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        details.UpdateSlider();
    }

    protected override void WillDisappear()
    {
        base.WillDisappear();
        apparelView.ClosePicker();
    }

    /// <summary>A list is filled when it is first seen.</summary>
    private void Show(ShoppingItemListView view, Action fill)
    {
        foreach (var (list, tab) in new[] { (barnView, barnTab), (siloView, siloTab), (apparelView, apparelTab) })
        {
            // Assigns and passes on in one step, so that exactly one list and its tab are open.
            list.Object.SetActive(tab.IsOpen = list == view);
        }

        if (!view.IsInitialize)
        {
            fill();
        }

        ResetSelecting(view);
    }

    private void ResetSelecting(ShoppingItemListView view)
    {
        // Only the clothes have a picker, so it is closed whichever list is shown.
        apparelView.ClosePicker();
        view.ResetSelecting();
        // Sets the amount to 0, which through OnAmountChange also disables the go button.
        details.SetItem(null);
    }

    private void SetEnableGoShoppingButton()
    {
        goButton.Enabled = CanGo;
        apparelInactiveLabel.SetActive(IsApparelInactive);
        // Also locks the amount for a costume on the free cart, which stays at the number it
        // started with.
        details.EnableAmountButtons(details.IsTargetSelected && !IsApparelInactive);
    }
}
