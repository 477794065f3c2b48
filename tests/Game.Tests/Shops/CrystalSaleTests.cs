/*
 * Buys crystals, time sales and bundles in the CrystalChargeWindow and compares the player's
 * balance with what the pack should bring. CalendarDay is set before Enter where a sale hangs on
 * the date. OpenShelf then presents the window and returns its cards of one kind, and Buy taps a
 * button and waits until the window is gone. A test that wants to see the shelf after a purchase
 * must therefore open it again.
 */
namespace Marrowby.Tests;

public sealed class CrystalSaleTests : FairTest
{
    /// <summary>
    /// The third card starts as first_85 and brings 145 crystals. Bought once, it gives its place
    /// to crystal_85.
    /// </summary>
    [Fact]
    public void TheFirstPurchaseOfAPackIsFullerAndOnlyTheFirst()
    {
        Enter();
        var crystal = Game.User.Crystal;
        var packs = OpenShelf<CrystalChargeContent>();
        Look("crystals");
        Assert.Equal(["crystal_10", "crystal_42", "first_85", "first_165", "crystal_330", "crystal_560"], packs.Select(static pack => pack.Product.productId));
        Buy(Util.FindInChildren(packs[2].Object, "button")!);
        Assert.Equal(crystal + 145, Game.User.Crystal);
        AssertServerAgrees();
        Assert.Equal("crystal_85", OpenShelf<CrystalChargeContent>()[2].Product.productId);
    }

    [Fact]
    public void ATimeSaleEndsWithItsFirstPurchase()
    {
        CalendarDay = 2;
        Enter();
        var crystal = Game.User.Crystal;
        Assert.Equal(3, OpenShelf<TimeSaleProductContent>().Count);
        Assert.False(Player.Sees("leftPager"));
        Player.Tap("rightPager");
        Host.RunFor(1);
        Look("time-sale");
        Player.Tap("normalButton");
        Player.WaitFor("payLabel");
        Player.Tap("timeButton");
        Buy(Player.WaitFor("byButton"));
        Assert.Equal(crystal + 270, Game.User.Crystal);
        // Asked on both sides of the comparison with the server: the sale must be over at once,
        // and must still be over afterwards.
        Assert.False(Game.User.timeSale.IsActive);
        AssertServerAgrees();
        Assert.False(Game.User.timeSale.IsActive);
    }

    [Fact]
    public void ABundleBringsCoinsAndThingsOnce()
    {
        CalendarDay = 17;
        Enter();
        var money = Game.User.Money;
        OpenShelf<AssortmentSaleProductContent>();
        Look("bundles");
        Player.Tap("listButton");
        Assert.Equal(6, Await<AssortmentItemListWindow>().Object.GetComponentsInChildren<AssortmentItemListContent>().Count);
        Look("bundle-contents");
        Player.Press(Key.Escape);
        // Escape closes the list of contents only; the purchase needs the window beneath it to be
        // back on top.
        Await<CrystalChargeWindow>();
        Buy(Player.WaitFor("byButton"));
        Assert.Equal(money + 3000, Game.User.Money);
        AssertServerAgrees();
        Assert.Equal("bundle_fair", Assert.Single(OpenShelf<AssortmentSaleProductContent>()).Product.productId);
    }

    /// <summary>The town that is loaded then comes with all of it, while coins and things are still to fly.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.3)]
    [InlineData(1.4)]
    public void ABundleIsGivenOnceThoughTheComputerSleepsRightAfterThePurchase(double secondsBetween)
    {
        CalendarDay = 17;
        Enter();
        // The controller is kept so that the fresh load can be told by a different instance. The
        // three delays let the sleep fall on different moments of the delivery; each must end with
        // 3000 coins more, not 0 or 6000.
        var (money, town) = (Game.User.Money, IngameController.Instance);
        OpenShelf<AssortmentSaleProductContent>();
        Player.Tap("byButton");
        Host.RunFor(secondsBetween);
        SleepFor(TimeSpan.FromHours(8));
        Player.WaitUntil(() => IngameController.Instance != town, "A fresh load");
        WaitForTown();
        Assert.Equal(money + 3000, Game.User.Money);
    }

    [Fact]
    public void AYoungPlayerStaysWithinHisMonthsLimit()
    {
        CalendarDay = 26;
        Enter();
        var crystal = Game.User.Crystal;
        OpenShelf<CrystalChargeContent>();
        Player.Tap("ageButton");
        var packs = AnswerUnder16();
        // Under the limit the dearest of the six packs is closed from the start. Buying the fifth
        // uses up so much of the month that only the first three stay open.
        Assert.Equal([true, true, true, true, true, false], packs.Select(CanBuy));

        // This one holds more during these days.
        Buy(Util.FindInChildren(packs[4].Object, "button")!);
        Assert.Equal(crystal + 420 + 84, Game.User.Crystal);

        // Not OpenShelf, which would wait for packs: this time the question of age comes without a
        // tap on ageButton.
        UIManager.Instance.PresentUI<CrystalChargeWindow>();
        Assert.Equal([true, true, true, false, false, false], AnswerUnder16().Select(CanBuy));
        Look("crystals-limited");
        AssertServerAgrees();

        static bool CanBuy(CrystalChargeContent pack) => pack.Object.GetComponentInChildren<Button>()!.Enabled;
    }

    /// <summary>
    /// The pieces add up to the amount: 2500 is 2 x 1000, 4 x 100 and 10 x 10, so the last hundred
    /// goes in tens. An amount of 7 stays one piece.
    /// </summary>
    [Theory]
    [InlineData(2500, "1000 1000 100 100 100 100 10 10 10 10 10 10 10 10 10 10")]
    [InlineData(120, "100 10 10")]
    [InlineData(7, "7")]
    public void CrystalsFlyInFewPieces(int amount, string pieces) => Assert.Equal(pieces, string.Join(' ', PurchaseDelivery.Chunks(amount)));

    private List<T> OpenShelf<T>()
        where T : Component
    {
        UIManager.Instance.PresentUI<CrystalChargeWindow>();
        return Shelf<T>();
    }

    /// <summary>
    /// Waits for the first card, then half a second more, since the window can be there before its
    /// packs. Tests pick cards by their place in this list.
    /// </summary>
    private List<T> Shelf<T>()
        where T : Component
    {
        var window = Await<CrystalChargeWindow>();
        Player.WaitUntil(() => window.Object.GetComponentInChildren<T>() is not null, "The packs");
        Host.RunFor(0.5);
        return [.. window.Object.GetComponentsInChildren<T>()];
    }

    private List<CrystalChargeContent> AnswerUnder16()
    {
        Player.WaitFor("under16Button");
        Await<CrystalChargeWindow>();
        Look("age");
        Player.Tap("under16Button");
        Look("age-consent");
        Confirm<ConfirmWindow>();
        return Shelf<CrystalChargeContent>();
    }

    /// <summary>
    /// The window is fetched before the tap because its end marks the end of the purchase, and
    /// Charged is read from it after that. The two seconds let what was bought arrive.
    /// </summary>
    private void Buy(SceneObject button)
    {
        var window = Await<CrystalChargeWindow>();
        Player.Tap(button);
        Player.WaitUntil(() => !window.IsAlive(), "The end of the purchase");
        Assert.True(window.Charged);
        Host.RunFor(2);
    }
}
