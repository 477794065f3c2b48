/*
 * Plays the stall through its screens and checks the result in the baskets on view and in
 * Game.User. A test enters the town and then calls OpenStall, which returns only once baskets are
 * listed; Sell needs the choice of goods to be open with something chosen. Money and stock are
 * compared again after a reload or a visit, so that they hold beyond the screen that showed them.
 * Where a test needs certain belongings, it changes the town before entering it.
 */
namespace Marrowby.Tests;

/// <summary>Selling at the own stall, and buying at those of others.</summary>
public sealed class KioskTests : SocialTest
{
    /// <summary>
    /// Looked up anew at each use, so it speaks for whichever stall is on screen. It throws while
    /// no products view is there, so wait for one first.
    /// </summary>
    private static IReadOnlyList<KioskBasket> Baskets => Scenes.FindFirst<KioskProductsView>()!.Baskets;

    [Fact]
    public void GoodsArePutOutSoldAndPaidFor()
    {
        EnterTown();
        // Basket 0 begins with a sale to collect: the first tap brings its 120, and the next one
        // opens the choice of goods.
        var money = Game.User.Money;
        OpenStall();
        Look("kiosk");
        Player.Tap("Basket_0000");
        Assert.Equal(money + 120, Game.User.Money);

        Player.Tap("Basket_0000");
        Player.Tap("siloTap");
        Look("kiosk-unchosen");
        Player.Hold("Goods_0001", 0.6); // Slow hands choose, too.
        var goods = Scenes.FindFirst<KioskItemSelectView>()!.Selected!;
        // Read before the sale, because Held falls as soon as the goods are in the basket.
        var held = goods.Held;
        Player.Hold("amountPlusButton", 2);
        Player.Hold("moneyMinusButton", 3);
        Look("kiosk-chosen");
        Sell(0);
        // The long holds drive the amount to its top and the price to its bottom. With 14 held, 10
        // go into the basket and 4 stay; with 6 held, all 6 go. The basket's price is for the
        // whole lot, hence pieces times the lowest price of one.
        var pieces = Math.Min(held, 10);
        Assert.Equal((pieces, pieces * goods.Product!.KioskMinMoney, held - pieces), (Baskets[0].Kiosk!.amount, Baskets[0].Kiosk!.price, goods.Held));

        // A costume goes in the colour that there is of it.
        Player.Tap("Basket_0003");
        Player.Tap("apparelTap");
        Player.Tap("Goods_0001"); // There is none of it in the first of all colours.
        Player.Tap("Goods_0000");
        Look("kiosk-costume");
        var costumes = Game.User.Costumes.TotalAmount;
        Sell(3);
        Assert.Equal((true, costumes - 1), (Baskets[3].Kiosk!.IsCostumeType, Game.User.Costumes.TotalAmount));

        // What is taken back costs a crystal, and is lost.
        var crystals = Game.User.Crystal;
        // Basket 1 is on offer already, so the tap opens its menu and not the choice of goods.
        Player.Tap("Basket_0001");
        Player.Tap("friendOnlyButton");
        Player.WaitUntil(static () => Baskets[1].Kiosk!.friendOnly, "The basket for friends");
        Look("kiosk-menu");
        Player.Tap("saleCancelButton");
        Look("kiosk-cancel");
        Player.Tap("okButton");
        Player.WaitUntil(static () => !Baskets[1].Kiosk!.IsExhibit, "The empty basket");
        Assert.Equal(crystals - 1, Game.User.Crystal);

        // By the evening everything has found its buyer.
        var takings = Baskets.Sum(static basket => basket.Kiosk!.price);
        Reload(TimeSpan.FromHours(8));
        // Read after the eight hours but before any tap: a sale reaches the purse only when its
        // basket is collected.
        money = Game.User.Money;
        Assert.Equal(held - pieces, goods.Held);
        OpenStall();
        Look("kiosk-sold");
        foreach (var number in (int[])[0, 2, 3])
        {
            Player.Tap($"Basket_{number:0000}");
        }

        Player.Tap("historyButton");
        Player.WaitUntil(() => Player.Sees("emptyContent") || Player.Sees("blockButton"), "The sales");
        Look("kiosk-history");
        Reload();
        Assert.Equal(money + takings, Game.User.Money);
        Assert.Empty(Complaints);
    }

    /// <summary>A town that has opened all its land gets more of them every day.</summary>
    [Fact]
    public void TheButlerTakesLandDeedsThatNobodyNeeds()
    {
        const int deed = 283;
        ChangeTown(static town =>
        {
            // Replaces the whole list, so that the deed is what Goods_0000 in the barn stands for.
            town["items"] = new System.Text.Json.Nodes.JsonArray(new System.Text.Json.Nodes.JsonObject { ["mstItemId"] = deed, ["amount"] = 2 });
            (town["user"]!["status"]!["mstRankId"], town["user"]!["status"]!["rankPoint"]) = (30, 4278);
        });
        EnterTown();
        var money = Game.User.Money;
        OpenStall();
        Player.Tap("Basket_0003");
        Player.Tap("barnTap");
        Player.Tap("Goods_0000");
        Look("kiosk-deed");
        // Sell would not do here: the butler's message comes in between, and the sign of success
        // is money, not a full basket.
        Player.Tap("sellButton");
        Player.WaitFor(Localization.Get("Kiosk.Sell.Message.Dispose"));
        Look("kiosk-deed-butler");
        Player.Tap("okButton");
        Player.WaitUntil(() => Game.User.Money > money, "The price");
        // The test leaves the amount as the window proposes it, so one deed or both may be gone.
        Assert.True(Game.User.Items.AmountOfItem(deed) < 2);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ABookmarksStallSellsFromAfarAndIsTheSameOnAVisit()
    {
        // Rich, skilled and with room for everything: nothing that the neighbours offer is out of reach.
        ChangeTown(static town =>
        {
            (town["user"]!["status"]!["level"], town["user"]!["status"]!["money"]) = (99, 900_000);
            // The purchase below compares all that is held of the goods with the amount bought, so
            // pieces from before would spoil the sum.
            town["items"]!.AsArray().Clear();
        });
        EnterTown();
        // Two bookmarks, because the left button must have another stall to turn to.
        foreach (var id in (int[])[1003, 1004])
        {
            Api.BookmarkApi.Create(id);
        }

        OpenStall();
        Player.Tap("bookmarkKioskButton");
        Player.WaitUntil(static () => Scenes.FindFirst<KioskSlideView>() is not null && Baskets.Count > 0, "A bookmark's stall");
        var first = Baskets[0].Kiosk!.id;
        Player.Tap("leftButton");
        // The count is checked first, since the list may be empty while the next stall loads.
        Player.WaitUntil(() => Baskets.Count > 0 && Baskets[0].Kiosk!.id != first, "Another one");
        Look("kiosk-bookmark");

        var (offer, money) = (Baskets[0].Kiosk!, Game.User.Money);
        Player.Tap("Basket_0000");
        Player.WaitUntil(() => offer.IsSold && Player.Sees("type01Buy"), "The purchase");
        Assert.Equal((money - offer.price, offer.amount), (Game.User.Money, offer.Goods.Held));
        Player.Tap("Basket_0000");
        Player.WaitFor(Localization.Get("Kiosk.Basket.BuyAlready.Message"));
        Player.Tap("okButton");

        // Kept from the view from afar, to be compared with the stall as a guest finds it.
        var capacity = Baskets.Count;
        Player.Tap("visitButton");
        Leave();
        OpenStall();
        Look("kiosk-guest");
        Assert.Equal((offer.id, capacity), (Baskets[0].Kiosk!.id, Baskets.Count));
        Assert.False(Player.Sees("Basket_expansion") || Player.Sees("historyButton"));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void OneMoreBasketIsBoughtAndKept()
    {
        EnterTown();
        OpenStall();
        var before = Baskets.Count;
        Scenes.FindFirst<KioskProductsView>()!.Object.FindDeep("Basket_expansion")!.GetComponent<KioskBasket>()!.onExtension!();
        Look("kiosk-expansion");
        Player.Tap("expandButton");
        Look("kiosk-expansion-2");
        Player.Tap("okButton");
        Player.WaitUntil(() => Baskets.Count == before + 1, "One more basket");
        Look("kiosk-expanded");
        // Taken once the basket is there and paid for; the reload must neither charge again nor
        // give anything back.
        var purse = (Game.User.Money, Game.User.Crystal);
        Reload();
        OpenStall();
        Assert.Equal((before + 1, purse), (Baskets.Count, (Game.User.Money, Game.User.Crystal)));
        Assert.Empty(Complaints);
    }

    private void OpenStall()
    {
        // Passing IsHome on lets the same helper open the player's stall and a neighbour's.
        Facilities.Find<KioskFacillity>()!.OnTap(SceneContext.IsHome);
        Player.WaitUntil(static () => Scenes.FindFirst<KioskWindow>() is { IsAnimating: false } && Baskets.Count > 0, "The baskets");
    }

    private void Sell(int basket)
    {
        Player.Tap("sellButton");
        Player.Tap("okButton");
        // Waits for both signs, as the next tap needs the selection window out of the way.
        Player.WaitUntil(() => Baskets[basket].Kiosk!.IsExhibit && Scenes.FindFirst<KioskItemSelectWindow>() is null, "The full basket");
    }
}
