/*
 * Follows articles from the shop's list to the field and checks the moments where a gesture, an
 * empty purse or a slow answer could lead astray. Most tests enter a town, some after ChangeTown
 * has altered its saved data, then act through Player and wait for windows by their state. Several
 * end by checking that Complaints is empty, so an error that shows nowhere else still fails them.
 * Drags are given in points from the card's place, with x to the right and y upwards.
 */
using System.Numerics;
using Model;

namespace Marrowby.Tests;

/// <summary>From the card in the shop's list to the thing on the field, and the ways back.</summary>
public sealed class FieldShopTests : PlacingTest
{
    private const int Sandbox = 256;

    /// <summary>
    /// With 3 coins okButton leads to the offer of crystals. After Escape there must be no sandbox,
    /// no coin spent and a shop that can be used again.
    /// </summary>
    [Fact]
    public void WhoDoesntPayCrystalsGetsTheShopBack()
    {
        ChangeTown(static town => town["user"]!["status"]!["money"] = 3);
        EnterTown();
        TakeFromShop(MstShop.FindByFacilityID(Sandbox)!, FindRoom(3, 3));
        Player.Tap("okButton");
        Player.WaitUntil(static () => Scenes.FindFirst<UseDiamondWindow>() is { IsOpen: true, IsAnimating: false }, "The offer");
        Player.Press(Key.Escape);
        Player.WaitForEnd("UseDiamondWindow");
        Assert.Empty(PlacesOf(Sandbox));
        Assert.Equal(Shop.Status.Normal, IngameController.Shop!.CurrentStatus);
        CloseShop();
        Assert.Equal(3, Game.User.Money);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ASidewaysDragOnALockedArticleLeavesTheTownAlone()
    {
        EnterTown();
        Player.Tap("shopButton");
        Player.WaitUntil(static () => IngameController.Shop is { IsOpen: true, IsAnimating: false }, "The shop");
        Host.RunFor(0.5);
        var article = Scenes.FindFirst<ShopItemIcon>()!;
        // Locks the article, so that the long way to the right can't take it out. The drag must
        // not fall through to the camera behind the shop either, hence the comparison of its
        // position.
        article.SetPurchaseActive(false);
        var (from, place) = (Driver.PointOf(article.Object), IngameCamera.Instance.Object.Position);
        Player.Drag(from, from + new Vector2(500, 10));
        Host.RunFor(0.5);
        Assert.Equal(place, IngameCamera.Instance.Object.Position);
        Assert.True(IngameController.Shop!.IsOpen);
        CloseShop();
    }

    /// <summary>
    /// The same tap on a field's card gives one of two messages: at level 2 why no more can be had,
    /// at level 50 how to take it. The second argument is the key of the text, and the 3 fills its
    /// placeholder if it has one.
    /// </summary>
    [Theory]
    [InlineData(2, "ShopContent.NoticeOfMore")]
    [InlineData(50, "ShopContent.HowToTake")]
    public void ATapTellsHowAnArticleIsTakenOrWhyItCantBe(int level, string words)
    {
        ChangeTown(town => town["user"]!["status"]!["level"] = level);
        EnterTown();
        Player.Tap("shopButton");
        Player.WaitUntil(static () => IngameController.Shop is { IsOpen: true, IsAnimating: false }, "The shop");
        var field = Scenes.FindFirst<ShopDetailContent>()!;
        Assert.Equal(FacilityCategory.Field, field.mstShop.MstFacility!.Category);
        Player.TapAt(Driver.PointOf(field.Object));
        Host.RunFor(0.3);
        var told = Scenes.FindFirst<PopupMessage>()!.Object.GetComponentInChildren<Label>()!.Text;
        Assert.Equal(string.Format(Localization.Get(words), 3), told);
        Assert.True(IngameController.Shop!.IsOpen);
        CloseShop();
        Assert.Empty(Complaints);
    }

    /// <summary>The shop takes a moment to go and to come back, and quick fingers do something else within it.</summary>
    [Fact]
    public void AShopThatWasLeftWhileItCameBackStaysAway()
    {
        // Neither coins nor crystals, so that nothing can be paid for in either way.
        ChangeTown(static town => (town["user"]!["status"]!["money"], town["user"]!["status"]!["crystal"]) = (3, 0));
        EnterTown();
        var top = FindRoom(3, 3);
        TakeFromShop(MstShop.FindByFacilityID(Sandbox)!, top);
        // Two taps on the ground, 8 cells away from the article and with no wait between them, so
        // that the second falls while the shop is still on its way back. A second later it must be
        // neither open nor the current state.
        Player.TapAt(OnScreen(top + new GridUV(0, 8)));
        Player.TapAt(OnScreen(top + new GridUV(0, 8)));
        Host.RunFor(1);
        Assert.False(IngameController.Shop!.IsOpen);
        Assert.NotEqual(IngameController.SceneState.State.Shop, IngameController.CurrentState);
        UIManager.Instance.CloseAllUI();
        Player.WaitUntil(static () => IngameController.IsNormalState, "Freedom");

        // The hen is dropped, and the offer comes, before the shop has gone.
        var hen = Game.Mst.Shops.Find(static row => row.Category == MstShopEnums.Categories.Animal)!;
        // For an animal PurchasableId is the number of the pen it lives in, which is how the right
        // pen is found.
        var pen = Facilities.FindAll<StockFarmFacility>().First(pen => pen.MstData!.Id == hen.PurchasableId);
        var animals = pen.Model.Capacity;
        pen.Model.Capacity = 1;
        LookAt(pen.Position);
        Player.Tap("shopButton");
        Player.WaitUntil(static () => IngameController.Shop is { IsOpen: true, IsAnimating: false }, "The shop");
        // Called directly instead of by a drag, so that no time passes between the choice and the
        // drop on the pen. Declining the offer and closing the shop must then leave it closed.
        IngameController.Shop!.OnShopItemSelect(hen, pen.Position);
        Player.WaitUntil(static () => Scenes.FindFirst<UseDiamondWindow>() is { IsOpen: true, IsAnimating: false }, "The offer");
        Player.Press(Key.Escape);
        Player.WaitForEnd("UseDiamondWindow");
        CloseShop();
        Assert.False(IngameController.Shop!.IsOpen);
        // Put back what was changed for this purchase.
        pen.Model.Capacity = animals;
        Assert.Empty(Complaints);
    }

    /// <summary>A layout for which it was bought may never have been saved, so that it lies in store.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FieldsAndTreesOutOfTheStoreCanBeUsedAtOnce(bool isTree)
    {
        var kind = 0;
        ChangeTown(town =>
        {
            // Picks something that already stands in the saved town: a tree is known by its 5
            // initial slots, a field by its category. Without a place and with a time of storing
            // it counts as stored, which the amount of 1 confirms after loading.
            var stored = town["facilities"]!.AsArray().First(one => BuiltContent.Master.Facility((int)one!["mstFacilityId"]!) is var mst
                && (isTree ? mst.slotConfig.initial == 5 : mst.category == FacilityCategory.Field))!;
            (stored["u"], stored["v"], stored["storedAt"]) = (null, null, "2024-12-31T00:00:00+00:00");
            kind = (int)stored["mstFacilityId"]!;
        });
        EnterTown();
        Assert.Equal(1, Game.User.StoredFacilities.AmountOfFacility(kind));
        TakeFromShop(MstShop.FindByFacilityID(kind)!, FindRoom(2, 2));
        Player.Tap("okButton");
        CloseShop();
        var placed = Facilities.FindAll<UtilityFacilityBase>(place => place.MstData!.Id == kind).Last();
        // What comes out of the store must be fully set up: a tree has 5 slots and a drop, a field
        // has 1 slot and none. The tap then uses it at once, without a reload.
        Assert.Equal(isTree ? 5 : 1, placed.SlotCount);
        Assert.Equal(isTree, placed.Model.Drop is not null);
        placed.OnTap(isHome: true);
        Host.RunFor(1);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The shop is never opened here, so the icon has to be right from the moment the town is
    /// entered.
    /// </summary>
    [Fact]
    public void TheButtonTellsOfNewThingsBeforeTheShopIsOpened()
    {
        EnterTown();
        Assert.True(Player.Sees("newIconInShopButton"));
    }

    [Fact]
    public void ANewSandboxStandsEmptyUntilItIsTapped()
    {
        ChangeTown(static town => town["user"]!["status"]!["money"] = 100_000);
        EnterTown();
        Worker();
        TakeFromShop(MstShop.FindByFacilityID(Sandbox)!, FindRoom(3, 3));
        Player.Tap("okButton");
        CloseShop();
        Assert.Empty(Complaints);
        // Single also makes sure that one purchase placed exactly one sandbox. It has no avatar
        // until OnTap brings one.
        var sandbox = Facilities.FindAll<ActionDecorationFacility>(static facility => facility.MstData!.Id == Sandbox).Single();
        Assert.Empty(sandbox.AvatarControls);
        sandbox.OnTap(isHome: true);
        Assert.Single(sandbox.AvatarControls);
    }

    [Fact]
    public void PeopleCanPlayWhereTheShopSaysSo()
    {
        const int picnicMat = 258;
        ChangeTown(static town => town["user"]!["status"]!["money"] = 100_000);
        EnterTown();
        // Each row that promises play needs a template with an animation for avatars; otherwise
        // the promise in the shop couldn't be kept.
        Assert.All(Game.Mst.Shops.FindAll(static row => row.Playable), static row =>
            Assert.NotEmpty(ShippedContent.Templates.Find(row.MstFacility!.AssetPath)!.GetComponent<DecoFacilityProperty>()!.avatarAnimation));

        TakeFromShop(MstShop.FindByFacilityID(picnicMat)!, FindRoom(4, 4));
        Player.Tap("okButton");
        CloseShop();
        // The last of them is taken, so the test doesn't need a town without picnic mats.
        var mat = Facilities.FindAll<ActionDecorationFacility>(static facility => facility.MstData!.Id == picnicMat).Last();
        Worker();
        mat.AssignFreeAvatar();
        Assert.NotEmpty(mat.AvatarControls);
        Host.RunFor(45);
        Show(mat, "picnic");
    }

    /// <summary>Until the answer comes, what was bought has no number, and nobody could be sent there.</summary>
    [Fact]
    public void NobodyWorksWhereTheServerKnowsOfNothingYet()
    {
        EnterTown();
        var house = Facilities.MyHouse!;
        var id = house.Model.id;
        LookAt(house.Position);
        // First without a number, where the tap must open no window, then with the real one, where
        // it must open one. This order leaves no window in the way of the second tap and gives the
        // house its number back.
        foreach (var (number, windows) in new[] { (null, 0), (id, 1) })
        {
            house.Model.id = number;
            Player.TapAt(Driver.PointOf(house.Object));
            Host.RunFor(1);
            Assert.Equal(windows, UIManager.Instance.UICount);
        }

        Player.Press(Key.Escape);
        Player.WaitUntil(static () => IngameController.IsNormalState, "The town");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ACardThatSetsOutToTheRightMayGoOnSteeply()
    {
        EnterTown();
        Player.Tap("shopButton");
        Player.WaitUntil(static () => IngameController.Shop is { IsOpen: true, IsAnimating: false }, "The shop");
        var point = Driver.PointOf(IngameController.Shop!.Object.GetComponentsInChildren<ShopItemIcon>().First(static icon => icon.Enabled).Object);
        // The first leg is nearly flat, 24 across and 2 up, and takes the card in hand. The next
        // climbs 48 over 36, which alone would look like scrolling, but must not undo the choice.
        Player.Drag([point, point + new Vector2(24, 2), point + new Vector2(60, 50), point + new Vector2(300, 90)], 0.8);
        Player.WaitUntil(static () => IngameController.Shop!.CurrentStatus != Shop.Status.Normal, "The thing in hand");
        Player.Press(Key.Escape);
        CloseShop();
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ACardDrawnUpwardsMovesTheList()
    {
        EnterTown();
        Player.Tap("shopButton");
        Player.WaitUntil(static () => IngameController.Shop is { IsOpen: true, IsAnimating: false }, "The shop");
        var shop = IngameController.Shop!;

        // One that first goes a little to the right is put back, and not bought.
        var card = shop.Object.GetComponentsInChildren<ShopItemIcon>().First(static icon => icon.Enabled).Object;
        var point = Driver.PointOf(card);
        // Only 12 to the right, then 80 straight up: too little to take the article. The card has
        // to end within 2 points of where it began, with the shop in its normal status.
        Player.Drag([point, point + new Vector2(12, 0), point + new Vector2(12, 80)], 0.5);
        Host.RunFor(0.5);
        Assert.Equal((Shop.Status.Normal, true), (shop.CurrentStatus, Vector2.Distance(point, Driver.PointOf(card)) < 2));

        Player.Tap(shop.Object.GetComponentsInChildren<Toggle>().Where(static toggle => toggle.Object.Name == "tabs").ElementAt(2).Object);
        Host.RunFor(0.3);
        // Fetched again, as another tab shows other cards.
        card = shop.Object.GetComponentInChildren<ShopItemIcon>()!.Object;
        point = Driver.PointOf(card);
        Player.Drag(point, point + new Vector2(10, 150));
        Host.RunFor(0.3);
        // The finger goes 150 up, and the card must have moved with the list by 80 to 400.
        Assert.InRange(Driver.PointOf(card).Y - point.Y, 80, 400);
        Assert.Equal(Shop.Status.Normal, shop.CurrentStatus);
        Assert.True(shop.IsOpen);
    }
}
