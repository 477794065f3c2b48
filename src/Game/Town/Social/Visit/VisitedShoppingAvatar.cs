using System.Numerics;

namespace Marrowby;

/// <summary>A visitor with a cart who wants to buy something.</summary>
public class VisitedShoppingAvatar : VisitedAvatar
{
    public VisitingShopperModel Shopper { get; set; } = null!;

    public bool IsPurchased => Shopper.Purchased;

    /// <summary>Opens the window with the visitor's wish, or with the thanks after the sale.</summary>
    public override void OnTap(bool isHome)
    {
        if (!isHome)
        {
            return;
        }

        var window = UIManager.Instance.PresentUI<ShoppingAvatarWindow>();
        window.Initialize(Shopper);
        window.onSold = () => Control.OverrideAnimation(ShoppingAvatarWindow.soldSet);
    }

    /// <summary>A visitor who comes back after a layout or a scene still has the goods in the cart.</summary>
    protected override void Enter(Vector2 place)
    {
        Control.SetVisitedShopper(place);
        if (IsPurchased)
        {
            Control.OverrideAnimation(ShoppingAvatarWindow.soldSet);
        }
    }
}
