/*
 * Buys crystals and checks that the purse is right at once, after a reload, and when the server
 * fails between payment and delivery. Buy opens the shelf and taps the first price;
 * BuyWithoutServer does the same but lets the server fail from the moment the store reports the
 * payment, which leaves a paid purchase undelivered. Presenting the CrystalChargeWindow again then
 * brings the crystals. With SellsCrystals off, set before entering, the shelf holds a weekly
 * allowance instead of packs for money.
 */
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>Crystals from the store: nothing that was paid for gets lost, and nothing comes twice.</summary>
public sealed class PurchaseTests : FlowTest
{
    [Fact]
    public void APackIsInThePurseAndStaysThere()
    {
        Enter();
        var crystal = Game.User.Crystal;
        Buy();
        Player.WaitUntil(() => Game.User.Crystal > crystal, "The crystals");
        Player.WaitForEnd("payLabel");
        Assert.Equal(crystal + 10, Game.User.Crystal);

        Reload();
        Assert.Equal(crystal + 10, Game.User.Crystal);
        Data.CrystalDistribution? purse = null;
        Api.UserApi.CrystalDistribution().Done(found => purse = found);
        Player.WaitUntil(() => purse is not null, "What was paid for");
        // What the player had at the start counts as free, what was bought as paid: with 50 at the
        // start, the purse holds 10 paid and 50 free.
        Assert.Equal((10, crystal), (purse!.paidCrystal, purse.freeCrystal));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void APackThatTheServerDidNotDeliverArrivesLater()
    {
        Enter();
        var crystal = Game.User.Crystal;
        BuyWithoutServer();
        Assert.Equal(crystal, Game.User.Crystal);
        // Opening the shelf is what fetches the waiting purchase; the reload afterwards shows that
        // it was added only once.
        OpenShelf();
        Player.WaitFor(Localization.Get("CrystalRestore.Message"));
        Assert.Equal(crystal + 10, Game.User.Crystal);
        Reload();
        Assert.Equal(crystal + 10, Game.User.Crystal);
    }

    /// <summary>Also when only the word of its delivery was lost.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnAllowanceThatComesLateComesOnceAndIsNotOfferedAgain(bool wasDelivered)
    {
        SellsCrystals = false;
        PausedEvents.Add("parade");
        Enter();
        var crystal = Game.User.Crystal;
        var purchase = BuyWithoutServer();
        if (wasDelivered)
        {
            InAppPurchase.ServerReceipt? receipt = null;
            // The server delivers, but the callback merely notes the receipt, so the purchase
            // still waits at the store as if the answer had been lost.
            Api.InAppPurchaseApi.Dispense(purchase, answer => receipt = answer, null);
            Player.WaitUntil(() => receipt is not null, "The delivery");
            Reload();
        }

        // OpenShelf can't be used, as it waits for a price and the shelf is empty once the
        // allowance is taken.
        FeatureScreens.Present("CrystalChargeWindow");
        Player.WaitFor(Localization.Get("LocalShelf.Empty"));
        // The message belongs to a delivery made just now. If the server had delivered before, the
        // window stays silent, and the sum is the same either way.
        Assert.Equal(!wasDelivered, Player.Sees(Localization.Get("CrystalRestore.Message")));
        Assert.Equal(crystal + 10, Game.User.Crystal);
    }

    [Fact]
    public void AStoreWithoutMoneyGivesALittleOnceAWeek()
    {
        SellsCrystals = false;
        PausedEvents.Add("parade");
        Enter();
        var crystal = Game.User.Crystal;
        OpenShelf();
        Assert.Equal(Localization.Get("LocalShelf.Price"), Driver.TextOf(Player.WaitFor("payLabel")));
        Assert.False(Player.Sees("ageButton"));
        Host.RunFor(0.5);
        Look("allowance");
        Player.Tap("payLabel");
        Player.WaitUntil(() => Game.User.Crystal == crystal + 10, "The allowance");
        Player.WaitForEnd("CrystalChargeWindow");

        FeatureScreens.Present("CrystalChargeWindow");
        Player.WaitFor(Localization.Get("LocalShelf.Empty"));
        Look("allowance-taken");
        Host.Skip(TimeSpan.FromDays(7));
        Reload();
        // Read again after the week, so that only the second allowance is counted.
        crystal = Game.User.Crystal;
        OpenShelf();
        Host.RunFor(0.5);
        Player.Tap("payLabel");
        Player.WaitUntil(() => Game.User.Crystal == crystal + 10, "The next allowance");
        Host.RunFor(5);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The point is the decimal mark and commas are dropped: "1,490.00" gives 1490, whereas
    /// "1.490,00" gives 1.49. Text without digits gives 0.
    /// </summary>
    [Theory]
    [InlineData("NT$1,490.00", 1490)]
    [InlineData("¥120", 120)]
    [InlineData("1.490,00", 1.49)]
    [InlineData("free", 0)]
    public void PricesAreRead(string price, double value) => Assert.Equal(value, GameController.GetPriceValue(price));

    private void OpenShelf()
    {
        FeatureScreens.Present("CrystalChargeWindow");
        Player.WaitFor("payLabel");
    }

    /// <summary>The cheapest pack.</summary>
    private void Buy(Action<StorePurchase>? whenPaid = null)
    {
        OpenShelf();
        Host.RunFor(0.5);
        if (whenPaid is not null)
        {
            // Added before the tap, so that the handler is there when the store reports success.
            Platform.Store!.PurchaseSucceeded += whenPaid;
        }

        Player.Tap("payLabel");
    }

    /// <summary>The purchase waits at the store.</summary>
    private StorePurchase BuyWithoutServer()
    {
        StorePurchase? purchase = null;
        Buy(paid =>
        {
            purchase = paid;
            // Set only when the payment is through; any earlier, opening the shelf could fail as
            // well.
            Town.Faults = new Faults(Status: 500);
        });
        Player.WaitUntil(static () => ErrorHandler.Showing, "Word of the trouble", 30);
        // Lifted before OK is tapped, because the way back loads the town from the server.
        Town.Faults = Faults.None;
        var before = SceneController.Current;
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.OK"));
        Player.WaitUntil(() => SceneController.Current != before, "The way back");
        WaitForTown();
        return purchase!;
    }

    private void Reload()
    {
        // A restart brings a new controller, so a changed reference tells the fresh load from the
        // old scene.
        var before = SceneController.Current;
        before.Restart();
        Player.WaitUntil(() => SceneController.Current != before, "A fresh load");
        WaitForTown();
    }
}
