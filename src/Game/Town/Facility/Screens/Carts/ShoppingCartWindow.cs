using Marrowby.Engine;

namespace Marrowby;

/// <summary>The four carts: rent one, send an avatar out with it, or see how long the trip still takes.</summary>
public class ShoppingCartWindow : WindowUI
{
    public void Initialize(IReadOnlyList<ShoppingCart> carts) => this.Root<ShoppingCartView>().Initialize(carts);
}

/// <summary>The carts side by side, and how many of them are rented.</summary>
public class ShoppingCartView : BaseUI
{
    [Authored("A cart.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private Container grid = null!;

    [Authored]
    private Label cartCountLabel = null!;

    private List<ShoppingCart> carts = [];

    public void Initialize(IReadOnlyList<ShoppingCart> all)
    {
        carts = [.. all.Where(static cart => cart.IsInitialized)];
        foreach (var cart in carts)
        {
            var item = itemPrefab.InstantiateTo<ShoppingCartItem>(grid.Object);
            item.Initialize(cart);
            item.OnRentalStateChange = UpdateCartCount;
        }

        grid.Reposition();
        UpdateCartCount();
    }

    public void UpdateCartCount() =>
        cartCountLabel.Text = string.Format(Localization.Get("ShoppingCartView.CartCount.RentedAndMax"), carts.Count(static cart => cart.Model.IsRented), carts.Count);
}
