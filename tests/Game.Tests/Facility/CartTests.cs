namespace Marrowby.Tests;

/// <summary>A trip with the free cart, from its rental to the goods in the store.</summary>
public sealed class CartTests : TownFacilityTest
{
    [Fact]
    public void SomebodyBuysInOtherTownsAndBringsTheGoodsHome()
    {
        EnterTown();
        var station = Facilities.Find<ShoppingCartFacility>()!;
        var cart = station.Carts[0];
        Game.User.Facilities.Silo!.Capacity = Game.User.Facilities.Barn!.Capacity = 9999;
        Player.WaitUntil(() => AvatarManager.Instance.Workers.Exists(static avatar => avatar is { Workable: true, IsAvailable: true } && !avatar.IsWorking()), "A free hand", 90);
        station.OnTap(isHome: true);
        if (!cart.Model.IsRented)
        {
            Player.Tap("freeButton");
            Host.RunFor(1);
        }

        Player.Tap("goButton");
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.Tap("goodsButton");
        var money = Game.User.Money;
        Player.Tap(Localization.Get("ShoppingWindow.Go"));
        Player.WaitUntil(() => cart.Model.IsShopping, "The trip");
        Assert.Equal(money - cart.Model.amount * cart.Model.Product.KioskDefaultMoney, Game.User.Money);
        Host.RunFor(40);

        var (goods, amount) = (cart.Model.Product.MstItem!, cart.Model.amount);
        Pass(() => !cart.Model.IsShopping, "The end of the trip", ShoppingCartModel.ShoppingTimeSec(AvatarManager.Instance.Workers[0]) * 2 + 600);
        Player.WaitUntil(() => cart.HasFieldProduct, "The cart at home", 90);
        var owned = Game.User.Items.AmountOfItem(goods.Id);
        station.OnTap(isHome: true);
        Player.WaitUntil(() => Game.User.Items.AmountOfItem(goods.Id) == owned + amount, "The goods");
        Assert.Empty(Complaints);
    }
}
