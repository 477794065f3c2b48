/*
 * Plays the trips of the shopping carts by tapping through the windows, then checks the cart, its
 * shopper and the user's stock. Most tests begin with Open, which prepares the town and taps one
 * cart; further taps confirm a shopper, Choose marks a product and Go sends the cart off. Send
 * skips the windows and calls the cart directly. Walks and answers from the server take time, so
 * the steps wait for a state before the next one relies on it.
 */
using System.Numerics;

namespace Marrowby.Tests;

/// <summary>Trips with the carts, from their rental to the goods in the store.</summary>
public sealed class CartTests : TownFacilityTest
{
    /// <summary>
    /// Looked up at every use, so a town that has just been entered gives its own station and not
    /// one from before.
    /// </summary>
    private static ShoppingCartFacility Station => Facilities.Find<ShoppingCartFacility>()!;

    [Fact]
    public void AnotherTownFillsTheFreeCartBeforeItsTimeIsUp()
    {
        // Has to come before Open, which enters the town with whatever its data says by then.
        ChangeTown(static town => town["user"]!["notification"]!["cart"] = true);
        var cart = Open(0);
        // A cart that is rented already has no rental to confirm, so these taps are made only if
        // the model says otherwise.
        if (!cart.Model.IsRented)
        {
            Look("cart-rental");
            Player.Tap("button");
        }

        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Choose("apparelTab");
        // Clothes only bring up the inactive label for this cart, so the trip goes on with goods
        // from the silo tab.
        Player.WaitFor("apparelInactiveLabel");
        Choose("siloTab");
        Look("cart-goods");
        // Read before Go, because the goods are paid for when the trip starts: 3 goods at a kiosk
        // price of 20 would leave 60 less.
        var money = Game.User.Money;
        Go(cart);
        Assert.Equal(money - cart.Model.amount * cart.Model.Product.KioskDefaultMoney, Game.User.Money);
        Look("cart-list");
        Player.Tap("closeButton");
        Player.WaitUntil(() => cart.Status == ShoppingCart.ShoppingStatus.Shopping, "The cart on the road", 60);
        var shopper = cart.Avatar!;
        Show(shopper, "cart-away");
        var picture = cart.Object.FindDeep("spRenderer")!;
        // The range has two ends: below 1 the cart would stand on the shopper, above 60 it would
        // have been left behind.
        Assert.InRange(Vector2.Distance(new(picture.Position.X, picture.Position.Y), shopper.Position), 1, 60);
        Player.WaitUntil(() => shopper is { Alpha: 0, ComStatus: ComStatus.Invalid }, "The cart out of the town", 60);

        // The shopper stays away when the player carries the station elsewhere.
        Station.MoveStart();
        Station.MoveEnd();
        // Gives a shopper whom the move has wrongly brought back the time to appear before the
        // check.
        Host.RunFor(0.5);
        Assert.Equal(0, shopper.Alpha);

        var notices = HearNotices();
        // Noted while the product is still in the model, since the goods are compared after the
        // cart has been emptied.
        var (goods, amount) = (cart.Model.Product.MstItem!, cart.Model.amount);
        // Stops five seconds short of the end, so that the sale reported by the server brings the
        // cart home and not the clock. With an hour left, 59 minutes and 55 seconds are skipped.
        Host.Skip(cart.Model.shoppingEndAt!.Value - GameTime.Now - TimeSpan.FromSeconds(5));
        Station.CartReturnFromOtherTerritory(Answer(ServerApi.Get<Data.PollingResult>("/api/polling")).purchasedShoppingCartNumbers);
        Player.WaitUntil(() => shopper.Alpha > 0, "The cart between the trees", 5);
        Assert.Equal("ShoppingComplete", shopper.OverrideAnimationName);
        Player.WaitUntil(() => cart.HasFieldProduct, "The cart at home", 90);
        // Z is set to 0 on both sides, so only the place on the ground counts and the drawing
        // depth may differ.
        Assert.Equal(cart.Object.Position with { Z = 0 }, picture.Position with { Z = 0 });
        Station.Direction = FacilityModel.Direction.Back;
        // Turning the station to the back must leave the scale of the goods positive, or they
        // would be seen in a mirror.
        Assert.True(cart.Object.FindDeep("productPosition")!.Scale.X > 0, "The goods are mirrored.");
        Station.Direction = FacilityModel.Direction.Front;
        Assert.Equal([string.Format(Localization.Get("ShoppingCart.Notification"), goods.Name)], notices);
        Player.WaitFor(ShoppingCartDecorator.FamilyName(cart.Model));
        var owned = Game.User.Items.AmountOfItem(goods.Id);
        Station.OnTap(isHome: true);
        Player.WaitUntil(() => Game.User.Items.AmountOfItem(goods.Id) == owned + amount, "The goods");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ARentedCartBringsClothesAtOnceForCrystals()
    {
        var cart = Open(1);
        Player.Tap("button");
        PayCrystals();
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Choose("apparelTab");
        Look("cart-clothes");
        // Brings the amount down to one, which the check of owned + 1 at the end relies on. An
        // amount of 4 takes three taps.
        while (Scenes.FindFirst<ShoppingItemDetailView>()!.ItemAmount > 1)
        {
            Player.Tap("minusButton");
        }

        Go(cart);
        var (costume, color) = (cart.Model.Product.MstCostume!, cart.Model.CostumeColor);
        var owned = Game.User.Costumes.AmountOfColor(costume, color);
        Player.Tap("shortenButton");
        PayCrystals();
        Player.WaitUntil(() => cart.HasFieldProduct, "The cart at home", 90);
        Look("cart-full");

        // News of a sale that the player has overtaken.
        Station.CartReturnFromOtherTerritory([cart.Model.cartNumber]);
        Host.RunFor(1);
        Player.Tap(Localization.Get("ShoppingCartWindow.CollectButton"));
        Player.WaitUntil(() => Game.User.Costumes.AmountOfColor(costume, color) == owned + 1, "The clothes");
        // The late news and RestoreWorking both get their chance to fill the cart again before it
        // is checked.
        Host.RunFor(10);
        Station.RestoreWorking();
        Assert.False(cart.HasFieldProduct, "The clothes are there again.");
        Assert.Empty(Complaints);
    }

    /// <summary>A shopper who is called back before the cart has left still comes by it on the way home.</summary>
    [Fact]
    public void TheNextShopperKeepsTheCartWhenTheOneBeforeComesBy()
    {
        ComparesBooks = false; // The windows that take the crystals stay closed.
        ChangeTown(FreeEverybody);
        EnterTown();
        Game.User.Facilities.Silo!.Capacity = Game.User.Facilities.Barn!.Capacity = 9999;
        // Takes people who can work and are free. The test sends two of them, so the town must
        // have at least two.
        var (cart, people) = (Station.Carts[1], AvatarManager.Instance.Workers.FindAll(static avatar => avatar is { Workable: true, IsBusy: false }));
        Answer(cart.Model.Rental(new RentalCartCourse(cart.Model, Game.Mst.ShoppingCart, 0)));
        Send(cart, people[0]);
        var first = cart.Avatar!;
        // The first shopper has to be on the way but not gone with the cart yet; only then do the
        // two trips overlap.
        Player.WaitUntil(() => first.ComStatus == ComStatus.GoToShopping, "The first shopper at the station", 90);
        cart.ChopTime(static () => { }, static _ => { });
        Player.WaitUntil(() => cart.HasFieldProduct, "The goods");
        cart.Collect();
        Player.WaitUntil(() => cart.Status == ShoppingCart.ShoppingStatus.Empty, "The empty cart");
        Send(cart, people[1]);
        // Long enough for the first shopper to come by the station, which must not take the cart
        // from the second.
        Host.RunFor(20);
        Assert.Same(people[1], cart.Avatar?.ModelData);
        Assert.Empty(Complaints);
    }

    /// <summary>People retire and marry away whatever they are doing.</summary>
    [Fact]
    public void AButlerBringsTheCartHomeForAShopperWhoHasLeftTheFamily()
    {
        var cart = Open(1);
        Player.Tap("button");
        PayCrystals();
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Choose("siloTab");
        Go(cart);
        Player.WaitUntil(() => cart.Avatar is { Alpha: 0, ComStatus: ComStatus.Invalid }, "The cart out of the town", 90);
        // The shopper leaves the family while out of the town, so somebody else has to bring the
        // cart home when the time is shortened.
        AvatarManager.Avatars.Handoff(cart.Avatar!.ModelData, handoffId: true);
        Player.Tap("shortenButton");
        PayCrystals();
        Player.WaitUntil(() => cart.HasFieldProduct, "The cart at home", 90);
        // The goods are home before the helper is: the station must also let go of everyone it
        // controls.
        Player.WaitUntil(() => Station.AvatarControls.Count == 0, "The butler at home", 30);
        Assert.Empty(Complaints);
    }

    /// <summary>Nobody sells the king's robes, and a cart that was sent for them would never leave.</summary>
    [Theory]
    [InlineData("schoolboy", true)]
    [InlineData("king", false)]
    public void WhatThePrincessWaitsForIsOfferedIfOtherTownsSellIt(string clothes, bool isSold)
    {
        Open(1);
        var costume = Game.Mst.Costumes.Find(row => row.Name == Localization.Get("Mst.Costume.Name." + clothes))!;
        // The order is replaced before the shopping window opens, so that the window finds it when
        // it lists its clothes.
        OrderBoardManager.Instance.ChangeOrder(OrderBoardManager.Instance.GetPrincessOrder()!, new PrincessOrderModel(new Data.PrincessOrder
        {
            id = 1,
            princessOrderState = PrincessOrderModelEnums.PrincessOrderStates.Activated,
            activatedAt = GameTime.Now,
            products = [new Data.PrincessOrderProduct { mstProductId = Model.MstProduct.FindByMstCostume(costume)!.Id, mstCostumeColorId = costume.Colors[0].Id, amount = 1 }],
        }));
        Player.Tap("button");
        PayCrystals();
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.Tap("apparelTab");
        Host.RunFor(0.3);
        // Looks at the first item of the tab. For the schoolboy (true) it must have no
        // CostumeItem, for the king (false) it must have one.
        Assert.Equal(isSold, Scenes.FindFirst<ShoppingWindow>()!.Object.GetComponentInChildren<ShoppingItem>()!.CostumeItem is null);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Returns only once the cart holds the shopper's avatar, because the callers read cart.Avatar
    /// straight afterwards. The product is the first that may be shopped for.
    /// </summary>
    private void Send(ShoppingCart cart, AvatarModel shopper)
    {
        cart.GoToShopping(shopper, Model.MstProduct.Items.First(static product => product.IsAvailableForShopping), null, 1, static () => { });
        Player.WaitUntil(() => cart.Avatar?.ModelData == shopper, "The shopper");
    }

    /// <summary>
    /// Runs the game until the promise delivers and returns the value. The answers go into a list,
    /// so that even a null or a zero counts as one; a promise that fails leaves the list empty and
    /// the wait unfulfilled.
    /// </summary>
    private T Answer<T>(Promise<T> request)
    {
        var answers = new List<T>();
        request.Done(answers.Add);
        Player.WaitUntil(() => answers.Count > 0, "The server's answer");
        return answers[0];
    }

    private ShoppingCart Open(int index)
    {
        ChangeTown(FreeEverybody);
        EnterTown();
        Game.User.Facilities.Silo!.Capacity = 9999;
        Station.OnTap(isHome: true);
        Player.WaitFor("cartButton");
        Host.RunFor(0.6);
        // The same index picks the item in the view and the cart of the station, so both must be
        // in the same order.
        Player.Tap(Scenes.FindFirst<ShoppingCartView>()!.Object.GetComponentsInChildren<ShoppingCartItem>().ElementAt(index).Object.FindDeep("cartButton")!);
        Host.RunFor(0.6);
        return Station.Carts[index];
    }

    /// <summary>
    /// Taps the first item under the tab. The shopping window must be open already, and the pauses
    /// let the list change before it is searched.
    /// </summary>
    private void Choose(string tab)
    {
        Player.Tap(tab);
        Host.RunFor(0.3);
        Player.Tap(Scenes.FindFirst<ShoppingWindow>()!.Object.GetComponentInChildren<ShoppingItem>()!.Object);
        Host.RunFor(0.3);
    }

    /// <summary>
    /// Waits for the model as well as for the window to close, so callers can compare money or tap
    /// what lay behind it.
    /// </summary>
    private void Go(ShoppingCart cart)
    {
        Player.Tap(Localization.Get("ShoppingWindow.Go"));
        Player.WaitUntil(() => cart.Model.IsShopping, "The trip");
        Player.WaitForEnd("ShoppingWindow");
    }

    private void PayCrystals()
    {
        var question = Player.WaitFor("UseDiamondWindow");
        Host.RunFor(0.6);
        Player.Tap(question.FindDeep("okButton")!);
        Player.WaitForEnd("UseDiamondWindow");
    }
}
