/*
 * Plays purchases in the shop through the player's taps and drags, then checks the town's
 * facilities, the coins and the shop's status. The tests that buy set the coins with ChangeTown
 * before EnterTown, take an article to free ground with TakeFromShop and confirm it with okButton.
 * The others look at the shop's button and its list without buying.
 */
using System.Numerics;
using Model;

namespace Marrowby.Tests;

/// <summary>From the card in the shop's list to the thing on the field, and the ways back.</summary>
public sealed class FieldShopTests : PlacingTest
{
    private const int Sandbox = 256;

    /// <summary>
    /// Three coins are too few for the sandbox, so okButton brings the offer to pay with crystals.
    /// Escape declines it: nothing may be placed, the coins stay at 3 and the shop is back in its
    /// normal status.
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
    public void TheButtonTellsOfNewThingsBeforeTheShopIsOpened()
    {
        EnterTown();
        Assert.True(Player.Sees("newIconInShopButton"));
    }

    /// <summary>
    /// The tap is the only step between the two checks, so the one avatar in the sandbox must come
    /// from it and not from the purchase.
    /// </summary>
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
        // Holds the shop's data against the templates: a row marked as playable needs a template
        // that names an animation for the avatars.
        Assert.All(Game.Mst.Shops.FindAll(static row => row.Playable), static row =>
            Assert.NotEmpty(ShippedContent.Templates.Find(row.MstFacility!.AssetPath)!.GetComponent<DecoFacilityProperty>()!.avatarAnimation));

        TakeFromShop(MstShop.FindByFacilityID(picnicMat)!, FindRoom(4, 4));
        Player.Tap("okButton");
        CloseShop();
        var mat = Facilities.FindAll<ActionDecorationFacility>(static facility => facility.MstData!.Id == picnicMat).Last();
        Worker();
        mat.AssignFreeAvatar();
        Assert.NotEmpty(mat.AvatarControls);
        Host.RunFor(45);
        Show(mat, "picnic");
    }

    [Fact]
    public void ACardDrawnUpwardsMovesTheList()
    {
        EnterTown();
        Player.Tap("shopButton");
        Player.WaitUntil(static () => IngameController.Shop is { IsOpen: true, IsAnimating: false }, "The shop");
        var shop = IngameController.Shop!;
        Player.Tap(shop.Object.GetComponentsInChildren<Toggle>().Where(static toggle => toggle.Object.Name == "tabs").ElementAt(2).Object);
        Host.RunFor(0.3);
        var card = shop.Object.GetComponentInChildren<ShopItemIcon>()!.Object;
        var point = Driver.PointOf(card);
        // The card must follow the finger, 150 up, by at least 80. The 10 to the right must not be
        // taken for pulling the article out, which would change the status.
        Player.Drag(point, point + new Vector2(10, 150));
        Host.RunFor(0.3);
        Assert.InRange(Driver.PointOf(card).Y - point.Y, 80, 400);
        Assert.Equal(Shop.Status.Normal, shop.CurrentStatus);
        Assert.True(shop.IsOpen);
    }
}
