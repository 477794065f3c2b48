namespace Marrowby.Tests;

/// <summary>People from other towns in the player's own.</summary>
public class VisitorTests : SocialTest
{
    [Fact]
    public void AShopperGetsWhatHeAsksForAndAVisitorLeadsToHisTown()
    {
        EnterTown();
        var shopper = FarmRoot.Instance.GetComponentsInChildren<VisitedShoppingAvatar>().First();
        var (cart, money) = (shopper.Shopper.Cart, Game.User.Money);
        var owned = cart.GetProduct(Game.User.Items)!.amount;
        shopper.OnTap(isHome: true);
        Player.Tap(Localization.Get("ShoppingAvatarWindow.ButtonText.Shopping"));
        Player.WaitUntil(() => shopper.IsPurchased, "The sale");
        Assert.Equal((money + cart.Price, owned - cart.Amount), (Game.User.Money, cart.GetProduct(Game.User.Items)!.amount));
        Player.WaitForEnd("ShoppingAvatarWindow");

        var visitor = FarmRoot.Instance.GetComponentsInChildren<VisitedNeighborHeadAvatar>().First();
        visitor.OnTap(isHome: true);
        visitor.OnTap(isHome: true);
        Assert.Equal(1, UIManager.Instance.UICount);
        Player.Tap(Localization.Get("NeighborHeadAvatarWindow.Visit"));
        Leave();
        Assert.Equal(visitor.History.Id, IngameController.Instance!.User.Id);
        Assert.Equal(money + cart.Price, Game.User.Money);
        Assert.Empty(Complaints);
    }
}
