using Marrowby.Engine;

namespace Marrowby;

/// <summary>The four carts: rent one, send somebody out with it, or see how long he still takes.</summary>
public class ShoppingCartWindow : WindowUI
{
    [Authored("A cart.")]
    private Prefab cartPrefab = null!;

    [Authored("Holds the carts.")]
    private Container cartGrid = null!;

    public void Initialize(ShoppingCartFacility station)
    {
        foreach (var cart in station.Carts)
        {
            cartPrefab.InstantiateTo<ShoppingCartItem>(cartGrid.Object).Initialize(cart, station, Close);
        }

        cartGrid.Reposition();
    }
}
