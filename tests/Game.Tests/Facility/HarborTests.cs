/*
 * Plays through the trade with the ship in the harbor: choosing a pattern, paying for it, being
 * refused, and the ship's leaving and return. ChooseFirst opens the ship's window and picks the
 * first offer, Purchase confirms it, and BuyFirst joins the two and waits until the pattern is
 * owned. The calendar day, paused events and changes to the saved town are set before EnterTown.
 * Tests that put crystals or patterns into the client by hand turn ComparesBooks off.
 */
namespace Marrowby.Tests;

/// <summary>The ship that brings patterns of clothes.</summary>
public sealed class HarborTests : TownFacilityTest
{
    [Fact]
    public void APatternIsBoughtAndTheShipIsSentAway()
    {
        EnterTown();
        var ship = FarmRoot.Instance.GetComponentsInChildren<Ship>().Single();
        // The ship needs a moment after the town has opened before it is idle, which the next line
        // makes sure of.
        Host.RunFor(1);
        Assert.Equal(Ship.ActionStateType.Idle, ship.ActionState);
        BuyFirst(ship);
        Player.Tap(Localization.Get("HarborWindow.Leave"));
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.Yes"));
        Player.WaitUntil(() => !ship.Object.IsActive, "The ship behind the bend", 30);
        // The limit is an hour and a hundred seconds, so the next ship has to be under way soon
        // after an hour.
        Pass(() => ship.ActionState == Ship.ActionStateType.Entering && ship.Object.IsActive, "The next ship", 3700);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ACampaignBringsPatternsThatTheShipNeverHasOtherwise()
    {
        CalendarDay = 9;
        PausedEvents.Add("parade");
        EnterTown();
        Assert.True(Game.Evt.costumePatternLineup.IsCampaign);
        Host.RunFor(1);
        var bought = BuyFirst(FarmRoot.Instance.GetComponentsInChildren<Ship>().Single());
        // The bought pattern is looked up in the campaign's own list, which shows that the first
        // offer came from there.
        Assert.Contains(bought.mstItemId, Game.Evt.costumePatternLineup.LineupMstIds);
        Assert.Empty(Complaints);
    }

    /// <summary>Also the gowns of the universities, which differ only by their colour.</summary>
    [Fact]
    public void NoTwoPatternsLookAlike()
    {
        EnterTown();
        // Compares the paths of the pictures: if two patterns share one, the distinct paths are
        // fewer than the patterns.
        var pictures = Game.Mst.Items.FindAll(static item => item.IsCostumePattern).ConvertAll(static pattern => pattern.ImagePath);
        Assert.Equal(pictures.Count, pictures.Distinct().Count());
    }

    /// <summary>The player has too few for the pattern, goes to the shop, and thinks better of the pattern there.</summary>
    [Fact]
    public void ThePriceKnowsTheCrystalsThatThePlayerHasJustBought()
    {
        CalendarDay = 9;
        PausedEvents.Add("parade");
        // Three crystals are too few for the pattern, which brings up the shop instead of a sale.
        ChangeTown(static town => town["user"]!["status"]!["crystal"] = 3);
        EnterTown();
        ComparesBooks = false;
        Host.RunFor(1);
        var pattern = ChooseFirst(FarmRoot.Instance.GetComponentsInChildren<Ship>().Single()).Model;
        // The owned amount is wrapped in colour markup while it is below the price. At 50 the
        // markup is expected to be gone, so this test needs a pattern that costs no more than
        // that.
        Assert.Equal($"[C14444]3[-]/{pattern.NeedCrystal}", ShownPrice());
        Purchase();
        Player.WaitFor("CrystalChargeWindow");
        Host.RunFor(1);
        // Stands for a purchase in the shop: the amount changes while the shop lies over the
        // harbor window, which has to show it after the shop is closed.
        Game.User.Crystal = 50;
        Player.Tap("closeButton");
        Host.RunFor(1);
        Assert.Equal($"50/{pattern.NeedCrystal}", ShownPrice());
        Assert.Empty(Complaints);

        static string ShownPrice() => Scenes.FindFirst<MaterialItem>()!.Object.FindDeep("numLabel")!.GetComponent<Label>()!.Text;
    }

    [Fact]
    public void APatternWhoseCampaignEndsBeforeThePlayersEyesIsRefusedWithAWord()
    {
        CalendarDay = 12;
        PausedEvents.Add("parade");
        EnterTown();
        Host.RunFor(1);
        var first = ChooseFirst(FarmRoot.Instance.GetComponentsInChildren<Ship>().Single());
        Assert.True(first.Model.IsEvtItem);
        // The jump carries the game past the end of the campaign while the offer is still open on
        // the screen. The check before it matters, as a pattern outside the campaign wouldn't run
        // out with it.
        Host.Skip(TimeSpan.FromHours(13));
        Purchase();
        Player.WaitUntil(() => first.IsSoldOut, "The refusal");
        Player.WaitFor("ConfirmWindow");
        Assert.Equal(0, Game.User.Items.AmountOfItem(first.Model.mstItemId));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheShipWaitsWhenThePlayerHasAllThatItSells()
    {
        EnterTown();
        ComparesBooks = false;
        var harbor = Facilities.Find<HarborFacility>()!;
        foreach (var costume in Game.Mst.Costumes.FindAll(static row => row.IsActivatedByRank(18)))
        {
            var (pattern, price) = (costume.CostumePattern!, MstItemRecipe.FindByMstItemId(costume.CostumePatternId));
            // Event patterns are passed over, so the harbor has to count as complete without them.
            if (!pattern.IsEvtCostumePattern)
            {
                // Asserted before each pattern is given, so the harbor may turn complete with the
                // last missing one and no sooner.
                Assert.False(harbor.IsRankCompleted(18));
                Assert.NotNull(price);
                Game.User.Items.FindByMstID(pattern.Id).amount = 1;
            }
        }

        Assert.True(harbor.IsRankCompleted(18));
    }

    [Fact]
    public void APatternThatHasLeftMeanwhileIsNotSoldAnyMore()
    {
        EnterTown();
        Host.RunFor(1);
        FarmRoot.Instance.GetComponentsInChildren<Ship>().Single().OnTap(isHome: true);
        Player.WaitFor("HarborItem");
        // The list was loaded before the jump, so the tap below chooses an offer that is ten hours
        // old.
        Host.Skip(TimeSpan.FromHours(10));
        Host.RunFor(1);
        Player.Tap("HarborItem");
        Player.Tap(Localization.Get("HarborWindow.Purchase"));
        Host.RunFor(1);
        // Whether the question about diamonds comes up depends on the purchase, so both ways are
        // accepted.
        if (Scenes.FindFirst<UseDiamondWindow>() is not null)
        {
            Player.Tap("okButton");
        }

        Player.WaitFor(Localization.Get("Server.PatternGone"));
        // The refusal has to reach the player as an ordinary message, not through the error
        // handler.
        Assert.False(ErrorHandler.Showing);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The pattern must not be owned beforehand, because the wait ends at an amount of exactly one.
    /// </summary>
    private CostumePatternLineupModel BuyFirst(Ship ship)
    {
        var first = ChooseFirst(ship);
        Purchase();
        Player.WaitUntil(() => Game.User.Items.AmountOfItem(first.Model.mstItemId) == 1, "The pattern");
        Assert.True(first.IsSoldOut);
        return first.Model;
    }

    private HarborItem ChooseFirst(Ship ship)
    {
        ship.OnTap(isHome: true);
        HarborItem? first = null;
        // The lambda stores the item it finds, so the variable is set once the wait succeeds. If
        // the first item is sold out, the wait runs into its limit, so callers need a first offer
        // that can be bought.
        Player.WaitUntil(() => (first = Scenes.FindFirst<HarborItem>()) is { IsSoldOut: false }, "The patterns");
        Host.RunFor(1);
        Player.Tap("HarborItem");
        // The tap goes by name, so this makes sure that it hit the same item that is returned to
        // the caller.
        Assert.Same(first!, Scenes.FindFirst<HarborPurchaseDetail>()!.Item);
        Look("harbor");
        return first!;
    }

    /// <summary>
    /// Returns without waiting for the outcome; callers wait for the pattern, the refusal or the
    /// shop themselves.
    /// </summary>
    private void Purchase()
    {
        Player.Tap(Localization.Get("HarborWindow.Purchase"));
        Host.RunFor(1);
        if (Scenes.FindFirst<UseDiamondWindow>() is not null)
        {
            Player.Tap("okButton");
        }
    }
}
