/*
 * Plays two wheels by tapping through their windows, and checks the ribbon, the prize at the
 * pointer and the price. OpenWheel leads from the town to the first window, and OpenSale goes on
 * through the lineup to the wheel with the sale. A spin is a tap on a price, a confirmation and
 * then TakePrize, once for each prize won. A play costs 18 crystals, or 9 in the sale, where ten
 * cost 81.
 */
namespace Marrowby.Tests;

public sealed class RouletteTests : FairTest
{
    /// <summary>What the list of all wheels says of the second one.</summary>
    private static string Sale => string.Format(Localization.Get("RouletteLineupListView.Item.Sale"), 9);

    [Fact]
    public void TheWheelStopsOnWhatTheServerGives()
    {
        Enter();
        var crystal = Game.User.Crystal;
        // Without the sale a play costs the full 18. The three limited shops are the 3 in the
        // count of 8 + 3 prizes below.
        Game.Opr.Roulettes[1].sale = null;
        Game.Opr.Roulettes[1].limitedMstShops = [255, 279, 282];
        var window = OpenWheel();
        Assert.True(RouletteStorage.IsAllCrystalRouletteChecked());
        Assert.Equal("Ui/ribbon-feast", RibbonOf(window));
        Player.WaitUntil(() => window.Object.GetComponentInChildren<TweenAlpha>(true)?.Progress == 1 && Player.Sees("lineupFirstTimeIcon"), "The mark of the other roulettes");
        Look("roulette");
        Player.Tap("listButton");
        var list = Await<RoulettePrizeListWindow>();
        Assert.Equal(8 + 3, list.Object.GetComponentsInChildren<RoulettePrizeListItem>().Count);
        Look("roulette-prizes");
        Player.Press(Key.Escape);
        Await<RouletteWindow>();

        var price = window.Object.FindDeep("crystalPlayButton")!.FindDeep("coin")!;
        Player.Tap("crystalPlayButton");
        // The price grows only for a moment after the tap, so it has to be caught before the
        // confirmation.
        Player.WaitUntil(() => price.LocalScale.X > 1.1f, "The hop of the price");
        Confirm<UseDiamondWindow>();
        Look("roulette-spins", 2.5);
        TakePrize(window);
        Await<RouletteWindow>();
        Assert.Equal(crystal - 18, Game.User.Crystal);
        AssertServerAgrees();
    }

    [Fact]
    public void ASaleHoldsOnceADay()
    {
        Enter(static user => user["status"]!["crystal"] = 200);
        var window = OpenSale();
        Look("roulette-sale");
        Player.Tap("multiplePriceLabel");
        Confirm<UseDiamondWindow>();
        // One payment of 81 brings ten prizes, and each has a result of its own to tap away. Ten
        // single plays at 9 would cost 90.
        for (var turn = 0; turn < 10; turn++)
        {
            TakePrize(window);
        }

        Await<RouletteWindow>();
        Assert.Equal(200 - 81, Game.User.Crystal);
        Assert.False(Player.Sees("multiplePriceLabel"));

        // The lineup has waited, and comes back.
        Player.Tap("lineupButton");
        Await<RouletteLineupListWindow>();
        Assert.False(Player.Sees(Sale));
        Player.Press(Key.Escape);
        AssertServerAgrees();
        // The ten plays have used up the sale for today, so the price is back at 18.
        Assert.Equal(18, Game.User.GetRoulettePrice(Game.Opr.Roulettes[1], false));

        // Midnight passes while the town is shown: the price that is taken is that of the sale, on both sides.
        Host.Skip(TimeSpan.FromDays(1));
        window = OpenSale();
        Player.Tap("singlePriceLabel");
        Confirm<UseDiamondWindow>();
        TakePrize(window);
        Assert.Equal(200 - 81 - 9, Game.User.Crystal);

        // After the next midnight the crystal shop asks for the campaigns anew.
        Host.Skip(TimeSpan.FromDays(1));
        Game.Opr.UpdateSale();
        // Gives the request a second of frames to be answered before the price is read.
        Host.RunFor(1);
        Assert.Equal(9, Game.User.GetRoulettePrice(Game.Opr.Roulettes[1], false));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheOtherWheelTakesATicketOrNothing()
    {
        // A single ticket pays for one spin, so the second try at the end of the test meets the
        // message that there aren't enough.
        ChangeTown(static town => town["items"]!.AsArray().Add(System.Text.Json.Nodes.JsonNode.Parse("""{"id": 9000, "mstItemId": 9000, "amount": 1}""")));
        Enter();
        OpenWheel();
        Player.Tap("lineupButton");
        Await<RouletteLineupListWindow>();
        Player.Tap("bookmarkButton");
        var window = Await<RouletteWindow>();
        Assert.Equal("Ui/ribbon", RibbonOf(window));
        Look("roulette-ticket");
        Player.Tap("ticketPlayButton");
        Confirm<ConfirmWindow>();
        TakePrize(window);
        Await<RouletteWindow>();
        Player.Press(Key.Escape);
        // One press closes the wheel and the lineup behind it. The search includes inactive
        // objects, so a lineup that is merely hidden doesn't count as closed.
        Player.WaitUntil(static () => IngameController.IsNormalState && UIManager.Instance.Object.GetComponentInChildren<RouletteLineupListWindow>(true) is null, "The end of both windows");

        // The butler knows the way there, too.
        var menu = UIManager.Instance.PresentUI<ButlerMenuWindow>();
        Await<ButlerMenuWindow>();
        Player.Tap(Localization.Get("ButlerMenuButton.Title.TicketRoulette"));
        Await<RouletteWindow>();
        // Opened from the menu, the wheel shows no button to the lineup, and the menu itself is
        // gone.
        Assert.False(menu.IsAlive() || Player.Sees("lineupButton"));
        Player.Tap("ticketPlayButton");
        Player.WaitFor(Localization.Get("RouletteView.Ticket.NotEnough.Message"));
        AssertServerAgrees();
    }

    private static string? RibbonOf(RouletteWindow window) => window.Object.GetComponentInChildren<ThemeSprite>()!.Object.GetComponent<Picture>()!.SpriteName;

    private RouletteWindow OpenWheel()
    {
        Touch(Approach<Roulette>());
        return Await<RouletteWindow>();
    }

    /// <summary>
    /// Works only while the day's sale is unused, because the text that it taps leaves the lineup
    /// afterwards.
    /// </summary>
    private RouletteWindow OpenSale()
    {
        OpenWheel();
        Player.Tap("lineupButton");
        Await<RouletteLineupListWindow>();
        Player.WaitFor("firstTimeIcons");
        Look("roulette-lineup");
        Player.Tap(Sale);
        return Await<RouletteWindow>();
    }

    /// <summary>
    /// The prize is read from the wheel while the result is up, and its name must be visible then.
    /// Waiting until the result is gone keeps a loop from meeting the same one twice.
    /// </summary>
    private void TakePrize(RouletteWindow window)
    {
        var result = Await<RouletteResultView>();
        Assert.True(Player.Sees(window.Object.GetComponentInChildren<RouletteWheel>()!.PrizeAtPointer!.Name));
        Look("roulette-result");
        Player.Tap(result.Object);
        Player.WaitUntil(() => !result.IsAlive(), "The end of the prize");
        Host.RunFor(0.1);
    }
}
