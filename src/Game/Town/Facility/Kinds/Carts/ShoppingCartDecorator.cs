using Marrowby.Engine;

namespace Marrowby;

/// <summary>Words about a shopping cart.</summary>
public static class ShoppingCartDecorator
{
    /// <summary>The family that has sold the goods.</summary>
    public static string FamilyName(ShoppingCartModel cart) => string.Format(Localization.Get("User.FamilyName"), cart.soldUserName);

    public static string ProductName(ShoppingCartModel cart) => cart.Product?.MstItem?.Name ?? cart.Product?.MstCostume?.Name ?? "";
}
