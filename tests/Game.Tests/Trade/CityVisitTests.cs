/*
 * Follows city orders and parties from the first tap to their outcome: goods delivered, time run
 * out, or a wedding. TakeOrder and JoinParty set up the ship and go through the opening screens,
 * and the tests then let time pass and check cargo, coins, crystals and trust. CityOrder holds
 * null once an order is over, so its EndAt is read while the order still runs. The tests of orders
 * that run out differ mainly in what the player is doing then: staying in the city, sailing,
 * choosing for a party, loading the town or watching a scene.
 */
using System.Text.Json.Nodes;
using R3;

namespace Marrowby.Tests;

/// <summary>The orders and parties of a city.</summary>
public sealed class CityVisitTests : SeaTest
{
    /// <summary>
    /// One is a city and the other an avatar. That both are 5 means nothing, and either can change
    /// alone.
    /// </summary>
    private const int CornIsle = 5, Maiden = 5;

    /// <summary>
    /// With isOneGone, one of the order's two containers is thrown away before the voyage. Delivery
    /// then passes through the shortage dialog and costs crystals, but the reward of 120 coins is
    /// the same in both cases.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnOrderIsCarriedToAnotherCityAndCrystalsMakeUpForWhatIsGone(bool isOneGone)
    {
        TakeOrder();
        var (coins, crystals) = (Ship.CurrentMoney, Game.User.Crystal);
        if (isOneGone)
        {
            Await(TradeManager.ShipContainerController.Discard([Ship.ProductContainers[0]]));
        }

        Player.Tap("closeButton");
        Player.WaitForEnd("TradeWindow");
        SetSail(CornIsle);
        Arrive();
        Await(TradeManager.VoyageController.RewardReceive());
        // The voyage's reward was received by a direct call, past the screens, so the game is
        // loaded again before the chart is opened.
        Reload();
        OpenTrade();
        Look("order-on-chart");
        TapCity(CornIsle);
        Shown<TradeVoyageCityMenuView>();
        Look("order-awaited");
        Player.Tap(Localization.Get("OrderBoardWindow.Deliver"));
        if (isOneGone)
        {
            Shown<ShortageOrderDialog>();
            Look("order-short");
            TapIn<ShortageOrderDialog>("okButton");
        }

        Applaud<CutinOrderSuccess>("order-success");
        Applaud<CutinTradeCityFriendshipLevelUpWindow>("order-level");
        Assert.Null(Ship.CityOrder.CurrentValue);
        Assert.Empty(Ship.ProductContainers);
        Assert.Equal((coins + 120, isOneGone), (Ship.CurrentMoney, Game.User.Crystal < crystals));
        // TakeOrder set this city's trust to 10 and its friendship points to 58. The delivery adds
        // 3 trust and lifts the friendship from level 1 to 2.
        Assert.Equal((2, 13), (Ship.Cities[1].FriendshipLevel, Ship.Cities[1].TrustPoint));
        ServerAgrees();
    }

    [Fact]
    public void AnOrderThatRunsOutCostsTrustAndItsGoods()
    {
        TakeOrder();
        SailUntil(Ship.CityOrder.CurrentValue!.EndAt);
        Applaud<CutinOrderFailure>("order-failure");
        Assert.Null(Ship.CityOrder.CurrentValue);
        Assert.Empty(Ship.ProductContainers);
        // Trust was 10 when the order was taken, so running out costs 6.
        Assert.Equal(4, Ship.CurrentCity!.TrustPoint);
        // The panel from which TakeOrder accepted the order is back, so the city offers one again.
        Player.WaitFor("receivePanel");
        ServerAgrees();
    }

    /// <summary>What pirates took costs nothing. What was given away does, and the family pays where the ship has no coins.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnOrderThatRunsOutCostsTheGoodsThatWereGivenAway(bool isGivenAway)
    {
        TakeOrder(isGivenAway ? null : Pirates(6), static ship => ship["status"]!["money"] = 0);
        if (isGivenAway)
        {
            Await(TradeManager.ShipContainerController.Discard([Ship.ProductContainers[0]]));
        }
        else
        {
            Player.Tap("closeButton");
            Player.WaitForEnd("TradeWindow");
            SetSail(CornIsle);
            Arrive();
            Await(TradeManager.VoyageController.RewardReceive());
            Reload();
        }

        // TakeOrder left two containers aboard. At least one must be gone by now, through the
        // pirates or by Discard, or the rest of the test would show nothing.
        Assert.InRange(Ship.ProductContainers.Count, 0, 1);
        // Read after the loss and before the order ends, so that only the end of the order can
        // change it. The ship has no coins from the start, which leaves the family to pay.
        var coins = Game.User.Money;
        SailUntil(Ship.CityOrder.CurrentValue!.EndAt);
        Applaud<CutinOrderFailure>("order-failure-goods");
        Assert.Equal((0, isGivenAway), (Ship.CurrentMoney, Game.User.Money < coins));
        ServerAgrees();
    }

    /// <summary>The party is paid for before the server hears of it, and the news of the order brings the ship's coins anew.</summary>
    [Fact]
    public void AnOrderThatRunsOutWhileThePlayerChoosesWhoGoesToAPartyIsToldAfterIt()
    {
        TakeOrder(change: InviteMaiden);
        Player.Tap(Localization.Get("TradeShip.CityParty.Title"));
        Shown<CityPartyAvatarSelectView>();
        // The order ends behind the open view. Its news is awaited only further down, once the
        // party has been left.
        SailUntil(Ship.CityOrder.CurrentValue!.EndAt);
        Player.Tap(Scenes.FindFirst<CityPartyAvatarSelectItem>()!.Object);
        Player.Tap(Localization.Get("TradeShip.CityParty.AvatarSelect.Detail.ButtonLabel"));
        Shown<CityPartyPartnerView>();
        Scenes.FindFirst<CityPartyPartnerWindow>()!.OnCloseButtonClicked();
        TapIn<AvatarConfirmWindow>("okButton");
        Applaud<CutinOrderFailure>("order-failure-after-party");
        Assert.Null(Ship.CityOrder.CurrentValue);
        ServerAgrees();
    }

    [Fact]
    public void GoodsOfAnOrderThatRunsOutAtSeaAreSafeFromThePiratesAhead()
    {
        TakeOrder(Pirates(6));
        Player.Tap("closeButton");
        Player.WaitForEnd("TradeWindow");
        var end = Ship.CityOrder.CurrentValue!.EndAt;
        // Sets out one minute before the end, so the order is still open at departure and runs out
        // on the way, ahead of the pirates.
        SailUntil(end.AddMinutes(-1));
        SetSail(CornIsle);
        SailUntil(end);
        Applaud<CutinOrderFailure>("order-failure-at-sea");
        Assert.Empty(Ship.ProductContainers);
        Assert.DoesNotContain(Ship.Voyage.VoyageEvents, static e => e.LostContainerIds.Count > 0);
        // The encounter must still take place, though the goods it could have cost are already
        // gone.
        SailUntil(Voyage.NextEvent!.StartAt);
        OpenTrade();
        Shown<TradeVoyageEventView>();
        ServerAgrees();
    }

    /// <summary>What the family has earned elsewhere is told before the order, but must not wait for it.</summary>
    [Fact]
    public void AnOrderThatRunsOutWhileThePlayerIsElsewhereDoesNotKeepTheTownClosed()
    {
        TakeOrder();
        Player.Tap("closeButton");
        Player.WaitForEnd("TradeWindow");
        var (friend, tree) = FindWitheredTree();
        // Done through the API and not on the screen, so that what it earns is still to be told
        // when the town loads again.
        Await(Api.NeighborApi.ChopDown(new FacilityModel { id = tree }, friend));
        // Both are kept before the restart: the old controller to see when it is gone, and the end
        // of the order to know how far to move the clock.
        var (before, end) = (IngameController.Instance!, Ship.CityOrder.CurrentValue!.EndAt);
        before.RestartAndReload();
        Player.WaitUntil(() => before.IsDestroyed, "The end of the town");
        Host.Skip(end.AddMinutes(1) - GameTime.Now);
        // The gift comes before the order's news and holds it up until it is taken, so each pass
        // tries to take it before looking for the news.
        Player.WaitUntil(
            static () =>
            {
                TakeGift();
                return Scenes.FindFirst<CutinOrderFailure>() is not null;
            },
            "The news of the order",
            60);
        Applaud<CutinOrderFailure>("order-failure-after-load");
        WaitForTown();
        Assert.Empty(Ship.ProductContainers);
    }

    /// <summary>The scene plays all that waits, as those of the story do.</summary>
    [Fact]
    public void TheNewsOfAnOrderWaitsForTheEndOfAScene()
    {
        TakeOrder();
        Player.Tap("closeButton");
        Player.WaitForEnd("TradeWindow");
        var scene = new TrialScene();
        IngameController.Scenario!.ReserveInterruptScenario(scene);
        Player.WaitUntil(() => scene.IsShown, "The scene", 20);
        Host.Skip(Ship.CityOrder.CurrentValue!.EndAt.AddMinutes(1) - GameTime.Now);
        Host.RunFor(1.5);
        // Asks outright for what is waiting to be played. If the news still doesn't show, it is
        // the scene that holds it back, and not the lack of a request.
        SequenceManager.Instance.StartSequence();
        Host.RunFor(3);
        Assert.Null(Scenes.FindFirst<CutinOrderFailure>());

        // Ends the scene by hand; until then it counts as playing, however long the test runs.
        scene.end.Resolve(Unit.Default);
        Applaud<CutinOrderFailure>("order-failure-after-scene");
        Assert.Null(Ship.CityOrder.CurrentValue);
    }

    [Fact]
    public void APartyGoesOnAfterALoadAndEndsInAWedding()
    {
        JoinParty([]);
        var guests = Guests();
        Look("party-guests");
        Assert.Equal(guests.Count, guests.Distinct().Count());
        // JoinParty loses one answer, so the party is asked for again. The same 600 coins here and
        // after the load show that it was paid for once.
        Assert.Equal(600, Ship.CurrentMoney);

        var before = IngameController.Instance!;
        before.RestartAndReload();
        Player.WaitUntil(() => before.IsDestroyed, "The end of the town");
        // Guests waits for the party's view without a tap, so the party has to come back by
        // itself, with the same people in the same order.
        Assert.Equal(guests, Guests());
        Assert.Equal(600, Ship.CurrentMoney);

        Marry("expensiveRingButton");
        // InviteMaiden gave 500 crystals, so at most 499 means that the ring was paid for with
        // them.
        Assert.InRange(Game.User.Crystal, 0, 499);
        ServerAgrees();
    }

    [Fact]
    public void ARingFromTheHoldWinsAGuestForNothing()
    {
        JoinParty([501, 502, 503, 504, 505]);
        Shown<CityPartyPartnerView>();
        Scenes.FindFirst<CityPartyPartnerItem>()!.OnDetailButton();
        Shown<AvatarWidgetView>();
        Look("party-guest");
        Marry("itemRingButton");
        // One of the five things in the hold is used up as the ring, and the 500 crystals are
        // untouched.
        Assert.Equal((500, 4), (Game.User.Crystal, Ship.ProductContainers.Count));
        ServerAgrees();
        // The repeated request must not count as a second party, so the tracker stands at 1.
        var deed = Model.MstAchievement.FindByCategoryAndTargetId(Model.MstAchievement.Categories.TradeParty, null)!.Id;
        Assert.Equal(1, Game.User.achievementTrackers.Single(tracker => tracker.mstAchievementId == deed).amount);
    }

    /// <summary>
    /// Ends at the party's opening cutin. The guests' view comes after it, and callers wait for
    /// that themselves.
    /// </summary>
    private void JoinParty(int[] cargo)
    {
        EnterSeas(city: Hilminer, friendship: 1, cargo: cargo, change: InviteMaiden);
        EnterCity();
        Player.Tap(Localization.Get("TradeShip.CityParty.Title"));
        Shown<CityPartyAvatarSelectView>();
        Player.Tap(Scenes.FindFirst<CityPartyAvatarSelectItem>()!.Object);
        Look("party-crew");
        Line.Lose("city_party/candidates"); // So it is asked again, and must cost and count once.
        Player.Tap(Localization.Get("TradeShip.CityParty.AvatarSelect.Detail.ButtonLabel"));
        Shown<CityPartyCutinWindow>();
        Look("party-cutin");
    }

    /// <summary>Puts a sailor aboard who may go to a party, and makes room at home for a guest.</summary>
    private static void InviteMaiden(JsonNode ship)
    {
        ship["crew"]![1]!["avatarId"] = Maiden;
        ship.Parent!["facilities"]!.AsArray().Single(static one => (int)one!["mstFacilityId"]! == 1)!["capacity"] = 12;
        ship.Parent["user"]!["status"]!["crystal"] = 500;
    }

    /// <summary>With a ring that is never refused.</summary>
    private void Marry(string ringButton)
    {
        // Needs the party's guests on screen. The button decides who pays: expensiveRingButton
        // takes crystals, itemRingButton a ring from the hold.
        Player.Tap(Localization.Get("ProposeApproachWindow.Propose.OK"));
        TapIn<ProposeApproachWindow>("okButton");
        TapIn<SelectRingWindow>(ringButton);
        TapIn<ConfirmWindow>("okButton");
        SkipCutinsUntil(static () => Scenes.FindFirst<ButlerMessagePopup>() is not null, "The wedding");
        Look("party-wedding");
        Player.Tap(Localization.Get("Common.Button.Thanks"));
        // More cutins follow the butler's message, and the party counts as over only when no
        // sequence is left.
        SkipCutinsUntil(static () => SequenceManager.Instance.Empty, "The end of the party");
        Look("party-over");
        Assert.All(Ship.AvatarContainers, static place => Assert.True(place.Avatar!.IsMarried));
        Assert.False(Ship.CurrentCityParty.IsParticipated);
    }

    /// <summary>
    /// Closes at most one cutin on each pass and then asks whether the goal is reached, so a row of
    /// cutins is cleared one after another, and passes without one do no harm.
    /// </summary>
    private void SkipCutinsUntil(Func<bool> isThere, string what) => Player.WaitUntil(
        () =>
        {
            Scenes.FindFirst<CutinWindowBase>()?.Close();
            return isThere();
        },
        what,
        60);

    /// <summary>
    /// The names keep the order of the screen, so two lists are equal only if the guests also stand
    /// in the same places.
    /// </summary>
    private List<string> Guests() =>
        Shown<CityPartyPartnerView>().GetComponentsInChildren<UIAvatarNameView>().ConvertAll(static plate => plate.Model!.name);

    private void EnterCity()
    {
        OpenTrade();
        Player.Tap("landButton");
        Shown<TradeVoyageCityMenuView>();
    }

    /// <summary>Hilminer's small one. Of the cities to which it sends goods the ship knows only one.</summary>
    private void TakeOrder(string? meets = null, Action<JsonNode>? change = null)
    {
        EnterSeas(meets, city: Hilminer, friendship: 1, change: ship =>
        {
            // The caller's change comes first, so the points and cities set below have the last
            // word.
            change?.Invoke(ship);
            (ship["cities"]![1]!["friendshipPoint"], ship["cities"]![1]!["trustPoint"]) = (58, 10);
            // Entry 2 goes and CornIsle is added at the end, so entry 1, whose points were just
            // set, keeps its place. CornIsle is then where the order must go, and tests can sail
            // there without reading the order.
            ship["cities"]!.AsArray().RemoveAt(2);
            ship["cities"]!.AsArray().Add(new { mstCityId = CornIsle, activated = true });
        });
        EnterCity();
        Player.WaitFor("receivePanel");
        Look("orders");
        Player.Tap("receiveButton");
        Shown<AttentionConfirmWindow>();
        Look("order-question");
        TapIn<AttentionConfirmWindow>("okButton");
        Applaud<CityOrderDetailWindow>("order-detail");
        Player.WaitFor("inOrderPanel");
        Player.WaitForEnd("CityOrderDetailWindow");
        Look("order-taken");
        // The tests that discard or lose goods rely on these two containers, both of which belong
        // to the order.
        Assert.Equal(2, Ship.ProductContainers.Count);
    }
}
