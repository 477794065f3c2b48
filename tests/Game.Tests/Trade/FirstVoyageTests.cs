/*
 * Plays the butler's lesson for a trader who is new to the sea, from the wreck to the end of the
 * tutorial. The long test goes through the real windows in the order in which the butler asks for
 * them. Listen waits for one talk and taps it to its end, FollowTo does that before and after
 * changing the tab, and Load puts one kind of goods on board. A talk that isn't heard stays open
 * over the next step, so the order of the calls is the lesson itself. The second test checks how
 * the lesson begins when the rank is only just reached.
 */
namespace Marrowby.Tests;

/// <summary>From the wreck to the first city and home again, as the butler leads.</summary>
public sealed class FirstVoyageTests : SeaTest
{
    [Fact]
    public void TheButlerLeadsANewTraderToHilminerAndBack()
    {
        // Set before the town is entered, because the town is prepared and opened inside
        // EnterAsTrader.
        IsNewToTrade = true;
        EnterAsTrader(
            static town => town["items"]!.AsArray().Single(static item => (int)item!["mstItemId"]! == Coal)!["amount"] = 6,
            () =>
            {
                Open();
                Player.Tap("startButton");
            });
        Listen("introduction");
        Listen("repair");
        Look("first-wreck");
        Player.Tap("repairButton");
        Shown<AvatarSelectWindow>();
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Listen("repairing");
        Look("first-repairing");
        Scenes.FindFirst<RemainingTime>()!.OnShortenButton();
        Player.Tap("okButton");

        FollowTo("destinationTab");
        TapCity(Hilminer);
        TapIn<TradeCitySelectPanel>("decideButton");

        FollowTo("containerTab");
        Player.Tap("avatarSelectButton");
        Player.Tap(Shown<TradeShipAvatarSelectView>().GetComponentInChildren<TradeShipAvatarSelectElement>()!.Object);
        TapIn<TradeShipAvatarSelectView>("decideButton");
        Listen("captain");
        Player.Tap(Shown<TradeShipCaptainSelectView>().GetComponentInChildren<TradeShipAvatarSelectElement>()!.Object);
        TapIn<TradeShipCaptainSelectView>("decideButton");

        Load();
        FollowTo("chargeTab");
        // Six taps, as many as the coal that the town was given at the start.
        for (var lump = 0; lump < 6; lump++)
        {
            Player.Tap(Player.WaitFor("coalRow").FindDeep("plusButton")!);
        }

        Look("first-fuel");

        // Whoever sails with an empty hold after all is led back to it.
        Await(TradeManager.ShipContainerController.RemoveContainers([.. Ship.ProductContainers], []));
        // The hold is empty now, so after the tank is charged the butler asks for cargo again, and
        // Load answers him a second time before the confirm tab.
        Player.Tap("chargeFuelButton");
        Load();
        FollowTo("confirmTab");
        Player.Tap("voyageButton");
        // Waiting for either window makes a wrong announcement fail at the next line, instead of
        // as a mere timeout of the butler.
        Player.WaitUntil(static () => Scenes.FindFirst<ButlerMessageWindow>() is not null || Scenes.FindFirst<AnnouncementWindow>() is not null, "The farewell");
        Assert.Null(Scenes.FindFirst<AnnouncementWindow>());
        Listen("farewell");
        WaitForTown();

        // The lesson goes on where it was, after any break.
        Reload();
        OpenTrade();
        Listen("at-sea");

        // Quick fingers enter the city while the ship is still seen on its way.
        Host.Skip(Voyage.ArrivalAt - GameTime.Now);
        // The clock was skipped directly, not with SailUntil, whose 2.2 seconds of play would let
        // the chart catch up. So the model has arrived while the chart still shows the ship behind
        // and offers no landing.
        Player.WaitUntil(() => !Ship.IsVoyaging, "The arrival");
        Assert.Equal((true, false), (Scenes.FindFirst<TradeVoyageView>()!.IsShipBehind, Player.Sees("landButton")));
        Scenes.FindFirst<TradeVoyageView>()!.SelectVoyageCity();
        // Entering the city early must not have taken the reward yet, since the butler still has
        // to speak of the arrival.
        Assert.False(Voyage.IsRewardReceived);
        Listen("arrived");
        TapCity(Hilminer);
        Applaud<CutinTradeCityFriendshipLevelUpWindow>("first-friends");
        Applaud<CutinActivateOceanRoute>("first-new-route");
        Listen("diary");
        TapIn<TradeVoyageDiaryWindow>("closeButton");
        Listen("city");
        TapIn<TradeVoyageCityMenuView>("backButton");
        Listen("return");
        Player.Tap("myShipButton");
        Listen("city-fuel");
        SetSail(Home);
        Reload();
        OpenTrade();
        Arrive();
        // The trade window closes by itself on coming home, so it has to be opened again for the
        // diary.
        Player.WaitUntil(() => !TradeManager.State.IsTradeMode.CurrentValue, "The town");
        Host.RunFor(1);
        OpenTrade();
        Applaud<TradeVoyageDiaryWindow>("first-diary-home");
        Listen("home");
        Applaud<CutinActivateOceanRoute>("first-route");
        Listen("lock");
        Player.WaitUntil(() => Ship.Tutorial.IsDone, "The end of the lesson");
        Look("first-done");
        Reload();
        // Checked once more after the reload, so the end of the lesson must have been kept by the
        // server.
        Assert.True(Ship.Tutorial.IsDone);
        Assert.Contains(Ship.AvailableCities, static city => city.Id == Albatross);
    }

    [Fact]
    public void TheHarbourOpensAsSoonAsTheRankIsReached()
    {
        IsNewToTrade = true;
        // This runs after EnterAsTrader has set rank 13 with 710 points, and so puts the town one
        // rank lower.
        EnterAsTrader(static town => (town["user"]!["status"]!["mstRankId"], town["user"]!["status"]!["rankPoint"]) = (12, 700));
        Player.Tap("tradeWidget");
        TapIn<ConfirmWindow>("okButton");
        WaitForTown();
        // 700 and 15 make 715 points, just past the 710 with which EnterAsTrader enters rank 13.
        IngameController.AddRankPoint(15, default, IconLauncher.Type.Homing, false);
        Applaud<CutinRankUpWindow>("first-rank");
        Listen("introduction");
        Listen("repair");
        // Nobody has called OpenTrade here: the rank alone has led into the trade window.
        Assert.True(TradeManager.State.IsTradeMode.CurrentValue);
    }

    private void Load()
    {
        Listen("cargo");
        Player.Tap("itemSelectButton");
        Player.Tap(Shown<TradeShipProductSelectView>().GetComponentInChildren<TradeShipUserInventoryElement>()!.Object);
        TapIn<TradeShipProductSelectView>("plusButton");
        TapIn<TradeShipProductSelectView>("decideButton");
    }

    private void FollowTo(string tab)
    {
        Listen("to-" + tab);
        Look("first-point-" + tab);
        Player.Tap(tab);
        Listen(tab);
        Look("first-on-" + tab);
    }

    /// <summary>
    /// Hears one talk to its end. The picture name also goes into the message of a timeout, which
    /// tells where the lesson got stuck.
    /// </summary>
    private void Listen(string picture)
    {
        Player.WaitUntil(
            () =>
            {
                TakeGift();
                return Scenes.FindFirst<ButlerMessageWindow>() is { IsOpen: true, IsAnimating: false };
            },
            "The butler on " + picture,
            60);
        Assert.Null(Scenes.FindFirst<AnnouncementWindow>());
        // The same window is held until it is destroyed, so that the butler's next talk can't be
        // mistaken for this one.
        var butler = Scenes.FindFirst<ButlerMessageWindow>()!;
        Look("first-says-" + picture, 2);
        while (butler is { IsOpen: true, IsAnimating: false })
        {
            Player.Tap("tapArea");
            // Gives the window time to turn the page or begin closing before its state is read
            // again.
            Host.RunFor(0.1);
        }

        Player.WaitUntil(() => butler.IsDestroyed, "The butler's step aside");

        // The butler may still turn the chart.
        Host.RunFor(1.5);
    }
}
