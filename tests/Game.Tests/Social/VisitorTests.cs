/*
 * Plays the player's side of meetings with people who come to town: selling to shoppers, and
 * following a visitor to his own town. Each test enters the town, picks an avatar from the scene,
 * notes the cart and the money, taps through the window and compares what the player owns
 * afterwards. Sell drives one whole sale through the window, and Owned counts the goods that the
 * cart asks for, so it has to be read before and after the sale.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>People from other towns in the player's own.</summary>
public class VisitorTests : SocialTest
{
    [Fact]
    public void AShopperBuysClothesToo()
    {
        // With no items in the town and a single costume colour, the cart can only ask for costume
        // 2 in colour 2.
        ChangeTown(static town =>
        {
            town["items"] = new JsonArray();
            town["costumes"] = JsonNode.Parse("""[{"mstCostumeId":2,"colors":[{"mstCostumeColorId":2,"amount":3}]}]""");
        });
        EnterTown();
        var shopper = FarmRoot.Instance.GetComponentsInChildren<VisitedShoppingAvatar>().Single();
        var (cart, money) = (shopper.Shopper.Cart, Game.User.Money);
        Assert.Equal((2, 2, 3), (cart.MstCostume!.Id, cart.MstCostumeColor!.Id, Owned(cart)));
        Sell(shopper);
        // One piece is sold, so 3 becomes 2, and the money grows by the price of the cart.
        Assert.Equal((money + cart.Price, 2), (Game.User.Money, Owned(cart)));

        // The cart stays full when the town has been rearranged.
        AvatarManager.Instance.SwitchLayoutEdit();
        Host.RunFor(0.2);
        AvatarManager.Instance.SwitchUserData(Game.User);
        // Switching the layout builds the avatars anew, so the shopper has to be looked up again;
        // the new one still has to show that his shopping is done.
        var again = FarmRoot.Instance.GetComponentsInChildren<VisitedShoppingAvatar>().Single();
        Assert.Equal((true, "ShoppingComplete"), (again != shopper, again.Control.OverrideAnimationName));
        // Loading again shows that the sale was kept and not merely displayed.
        Reload();
        Assert.Equal((money + cart.Price, 2), (Game.User.Money, Owned(cart)));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void AShopperGetsWhatHeAsksForAndAVisitorLeadsToHisTown()
    {
        EnterTown();
        var shopper = FarmRoot.Instance.GetComponentsInChildren<VisitedShoppingAvatar>().First();
        var (cart, money) = (shopper.Shopper.Cart, Game.User.Money);
        var owned = Owned(cart);

        // His words tell of the item as long as they are pressed.
        shopper.OnTap(isHome: true);
        var isTold = false;
        // The watcher has to run before the press begins, because the details are gone again by
        // the time the test can look for them.
        IngameController.Instance!.StartRoutine(WatchForDetails());
        Player.Hold("messageLabel", 0.5);
        Host.RunFor(0.5);
        // The details were seen during the press and are closed half a second after it.
        Assert.Equal((true, false), (isTold, Scenes.FindFirst<InventoryItemDetailUI>() is not null));
        Player.Tap("closeButton");
        Player.WaitForEnd("ShoppingAvatarWindow");
        Sell(shopper);
        Assert.Equal((money + cart.Price, owned - cart.Amount), (Game.User.Money, Owned(cart)));

        var visitor = FarmRoot.Instance.GetComponentsInChildren<VisitedNeighborHeadAvatar>().First();
        visitor.OnTap(isHome: true);
        // A second tap must not put another window on top of the first, so the count stays at 1.
        visitor.OnTap(isHome: true);
        Assert.Equal(1, UIManager.Instance.UICount);
        Player.Tap(Localization.Get("NeighborHeadAvatarWindow.Visit"));
        Leave();
        Assert.Equal(visitor.History.Id, IngameController.Instance!.User.Id);
        Assert.True(Game.Opr.PanelMission.IsMissionCompleted(PanelMissionCategory.VisitOtherFarm));
        Assert.Equal(money + cart.Price, Game.User.Money);
        Assert.Empty(Complaints);

        // Looks once a frame and stops at the first sight of the details; the result reaches the
        // test through the captured isTold.
        System.Collections.IEnumerator WatchForDetails()
        {
            while (!isTold)
            {
                isTold = Scenes.FindFirst<InventoryItemDetailUI>() is not null;
                yield return null;
            }
        }
    }

    private void Sell(VisitedShoppingAvatar shopper)
    {
        // Waits for the purchase before the window's end, so that callers find money and stock
        // already changed.
        shopper.OnTap(isHome: true);
        Player.Tap(Localization.Get("ShoppingAvatarWindow.ButtonText.Shopping"));
        Player.WaitUntil(() => shopper.IsPurchased, "The sale");
        Player.WaitForEnd("ShoppingAvatarWindow");
    }

    /// <summary>
    /// A cart holds either a costume, counted by its colour, or a product, counted by its amount
    /// among the items.
    /// </summary>
    private static int Owned(VisitingShopperRequestModel cart) => cart.MstCostume is { } costume
        ? Game.User.Costumes.FindByMstCostume(Game.Mst.Costumes.FetchById(costume.Id)).AmountOfColor(Game.Mst.CostumeColors.FetchById(cart.MstCostumeColor!.Id))
        : cart.GetProduct(Game.User.Items)!.amount;
}
