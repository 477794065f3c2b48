using System.Numerics;

namespace Marrowby;

/// <summary>Somebody with a cart, who wants to buy something.</summary>
public class VisitedShoppingAvatar : VisitedAvatar
{
    public VisitingShopperModel Shopper { get; set; } = null!;

    public bool IsPurchased => Shopper.Purchased;

    /// <summary>Tells what he asks for, or how glad he is.</summary>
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

    protected override void Enter(Vector2 place) => Control.SetVisitedShopper(place);
}
