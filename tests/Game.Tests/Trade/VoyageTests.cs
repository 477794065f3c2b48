/*
 * Plays whole voyages: quiet ones, storms, fair winds, pirates, wrecks, empty tanks and the early
 * return. A test chooses the sea with EnterSeas, sets sail by button or by request, and then jumps
 * from one moment of the voyage to the next with SailUntil. Those moments come from the Voyage
 * model, which knows its events and their times in advance and may change them after a decision.
 * The tests then check that the windows tell what the model holds, in the right order, and many
 * end with ServerAgrees.
 */
namespace Marrowby.Tests;

/// <summary>From harbour to harbour, with all that can come between.</summary>
public sealed class VoyageTests : SeaTest
{
    /// <summary>
    /// Not among the cities that EnterWithShip opens, so it can show that a new route has been
    /// found.
    /// </summary>
    private const int CornIsle = 5;

    [Fact]
    public void AShipSailsToACityBefriendsItAndComesHome()
    {
        // Index 1 is Hilminer, the second city that EnterWithShip writes. With 15 points it lies
        // just below the 20 that go with level 1, so this visit lifts it.
        EnterSeas(cargo: [Wheat], change: static ship => ship["cities"]![1]!["friendshipPoint"] = 15);
        OpenTrade();

        // The captain leads to what is missing.
        Player.Tap("confirmTab");
        Look("confirm-nowhere");
        // No destination is chosen yet, so the button brings a question that leads to the choice
        // of a city instead of a departure.
        Player.Tap("voyageButton");
        TapIn<AvatarConfirmWindow>("okButton");
        Shown<TradeSelectCityView>();
        Look("destination");
        TapCity(Hilminer);
        TapIn<TradeCitySelectPanel>("detailButton");
        Shown<TradeCityDetailView>();
        Look("city-detail");
        Player.Tap(Localization.Get("TradeCity.DetailView.ProductList"));
        Look("city-souvenirs");
        Player.Tap(Shown<TradeCityProductWindow>().GetComponentInChildren<UITabBar>()!.TabBarElements[1].Object);
        Look("city-products");
        TapIn<TradeCityProductWindow>("closeButton");
        // The city's own page is below this window and can only be left once the window is gone.
        Player.WaitForEnd("TradeCityProductWindow");
        TapIn<TradeCityDetailView>("backButton");
        Look("destination-chosen");
        TapIn<TradeCitySelectPanel>("decideButton");
        Player.WaitFor(Localization.Get("TradeShip.WorldMap.SelectDestinationCity"));
        Player.Tap("confirmTab");
        Look("confirm");
        Player.Tap("voyageButton");
        // Sailing also closes the trade window, and both must have happened.
        Player.WaitUntil(() => Ship.IsVoyaging && !TradeManager.State.IsTradeMode.CurrentValue, "The departure");

        SailUntil(Voyage.StartedAt.AddMinutes(15));
        OpenTrade();
        Look("at-sea");
        // The tank burns one unit a minute: 60 at the start less 15 minutes.
        Assert.Equal(45, Ship.CurrentFuel);
        Arrive();
        // The whole way takes 30 minutes and so half of the full tank.
        Assert.Equal((Hilminer, 30), (Ship.CurrentCity!.MstCity.Id, Ship.CurrentFuel));
        Look("arrived");

        Player.Tap("landButton");
        Shown<TradeCityFriendshipPanel>();
        Look("friendship");
        Applaud<CutinTradeCityFriendshipLevelUpWindow>("friendship-level");
        Applaud<CutinActivateOceanRoute>("new-route");
        Shown<TradeVoyageCompleteView>();
        Look("diary-arrival");
        Player.Tap("nextDiaryButton");
        Player.WaitFor(TradeDecorator.Text("VoyageDiary.AnyDates", 1, 2));
        Look("diary-quiet");
        TapIn<TradeVoyageDiaryWindow>("closeButton");
        Shown<TradeVoyageCityMenuView>();
        Look("city-menu");
        Assert.Equal(1, Ship.CurrentCity.FriendshipLevel);
        // Friendship at level 1 has opened the route to a city that could not be reached before.
        Assert.Contains(Ship.AvailableCities, static city => city.Id == CornIsle);
        ServerAgrees();

        // Home again, the chart closes by itself.
        SetSail(Home);
        OpenTrade();
        Arrive();
        Player.WaitUntil(() => !TradeManager.State.IsTradeMode.CurrentValue, "The town");
        // The 30 units that the way out had left are used up on the way home.
        Assert.Equal((true, 0), (Ship.IsHome, Ship.CurrentFuel));
        Host.RunFor(1);
        // The diary waits for the next time the trade window is opened.
        OpenTrade();
        Applaud<TradeVoyageDiaryWindow>("diary-home");
        Player.WaitForEnd("TradeVoyageDiaryWindow");
        Host.RunFor(0.5);
        ServerAgrees();
    }

    [Fact]
    public void TheDiaryFollowsIntoTheTownWhenTheArrivalBeginsANewClassOfRanks()
    {
        EnterSeas(city: Hilminer, change: static ship =>
        {
            // The ship hangs below the town in the same JSON, so its parent leads to the user.
            // This replaces the rank that EnterAsTrader has set, and leaves the town so near the
            // next class that the arrival reaches it.
            var status = ship.Parent!["user"]!["status"]!;
            (status["mstRankId"], status["rankPoint"]) = (15, 1100);
        });
        SetSail(Home);
        Arrive();
        OpenTrade();
        Applaud<CutinRankUpWindow>("new-class");
        Applaud<TradeVoyageDiaryWindow>("diary-in-town");
        Player.WaitForEnd("TradeVoyageDiaryWindow");
        Host.RunFor(0.5);
        // The diary was read in town, so closing it must not lead back into the trade window.
        Assert.False(TradeManager.State.IsTradeMode.CurrentValue);
        ServerAgrees();
    }

    [Fact]
    public void AStormIsWaitedOutForCrystalsAndTheNextIsLeftToTheCaptain()
    {
        EnterSeas(Storm, cargo: [Wheat]);
        SetSail(Hilminer);
        OpenTrade();
        var crystals = Game.User.Crystal;
        // Pays to go straight to the next event instead of waiting for it.
        Player.Tap("voyageReduceButton");
        TapIn<UseDiamondWindow>("okButton");
        Shown<TradeVoyageEventView>();
        Look("storm");
        Player.Tap(Localization.Get("TradeShip.Selected.Negative"));
        Player.WaitFor("reduceWaitingTimeButtonObject");
        Look("storm-waiting");
        // A ship that waits out a storm makes no way, so its progress must be exactly the same
        // three seconds later.
        var held = Voyage.CurrentProgress;
        Host.RunFor(3);
        Assert.Equal(held, Voyage.CurrentProgress);
        Player.Tap(Localization.Get("TradeShip.VoyageEvent.ReduceWaitingTime"));
        TapIn<UseDiamondWindow>("okButton");
        Shown<TradeVoyageEventResultView>();
        Look("storm-result");
        Player.Tap(Localization.Get("TradeShip.VoyageEvent.Result.Close"));
        Player.WaitForEnd("TradeVoyageHappeningWindow");
        // EnterWithShip sets encountHappeningCrystal to 3 and reduceWaitingTimeCrystal to 2, and
        // the two payments together make 5.
        Assert.Equal(crystals - 5, Game.User.Crystal);

        // Kept in a variable, because the event is no longer the next one once it has started.
        var second = Voyage.NextEvent!;
        SailUntil(second.StartAt);
        // The window is closed without an answer, and the storm must stay within reach from the
        // chart.
        TapIn<TradeVoyageEventView>("closeButton");
        Player.WaitForEnd("TradeVoyageHappeningWindow");
        Look("storm-on-chart");
        Player.Tap("voyageEventButton");
        Shown<TradeVoyageEventView>();
        // The remaining time counts from now, so it is added to the present. SailUntil plays a
        // little longer, which takes the clock past the limit, and the captain decides.
        SailUntil(GameTime.Now + second.RemainedDecideTime);
        Player.WaitFor(TradeDecorator.Text("VoyageEvent.Waiting.CaptainSelected", second.EventName, Localization.Get("TradeShip.Selected.Negative")));
        SailUntil(second.EndAt);
        Shown<TradeVoyageEventResultView>();
        ServerAgrees();
    }

    /// <summary>Who taps the chart while a storm comes up has not answered it.</summary>
    [Fact]
    public void NothingIsChosenBeforeItCanBeSeen()
    {
        EnterSeas(Storm, cargo: [Wheat]);
        SetSail(Hilminer);
        OpenTrade();
        // SailUntil would play on for 2.2 seconds and let the window settle; here the taps have to
        // fall while it is still appearing.
        Host.Skip(Voyage.NextEvent!.StartAt - GameTime.Now);
        // Shown would wait for the end of the animation, so the window is only looked for.
        Player.WaitUntil(static () => Scenes.FindFirst<TradeVoyageEventView>() is not null, "The storm");
        var answer = Scenes.FindFirst<TradeVoyageEventView>()!.Object.FindDeep("selectButtons")!.GetComponentInChildren<Button>()!;
        for (var i = 0; i < 2; i++)
        {
            // Taps the place on the screen where the button is, whether or not it already takes an
            // answer.
            Player.TapAt(Driver.PointOf(answer.Object));
        }

        Host.RunFor(3);
        Assert.False(Voyage.CurrentEvent!.IsUserSelected);
        // The same button works once the window has come to rest, so the early taps were refused
        // only for their time.
        Player.Tap(answer.Object);
        Player.WaitUntil(static () => Voyage.CurrentEvent!.IsUserSelected, "The answer");
    }

    [Fact]
    public void TheCaptainsChoiceIsToldInTheWordsOfItsButton()
    {
        EnterSeas(Storm, cargo: [Wheat]);
        SetSail(Hilminer);
        // Held from the start, because its name and remaining time are needed after it has begun.
        var storm = Voyage.NextEvent!;
        SailUntil(storm.StartAt);
        SailUntil(GameTime.Now + storm.RemainedDecideTime);
        var told = Player.WaitFor(TradeDecorator.Text(
            "SimpleMessage.ActionDecide", Game.User.TradeShip.CaptainAvatar!.name, storm.EventName, Localization.Get("TradeShip.Selected.Negative")));
        // The message puts the captain's name, the storm and the choice into one label, which must
        // have room for them all.
        Assert.False(told.GetComponent<Label>()!.IsCut);
    }

    [Fact]
    public void TheEndOfAnAnsweredStormIsToldOnceThePlayerIsFreeAndStays()
    {
        EnterSeas(Storm, cargo: [Wheat]);
        SetSail(Hilminer);
        OpenTrade();
        SailUntil(Voyage.NextEvent!.StartAt);
        Shown<TradeVoyageEventView>();
        Player.Tap(Localization.Get("TradeShip.Selected.Negative"));
        Player.WaitFor("reduceWaitingTimeButtonObject");
        // Leaves the chart after the answer, so the storm ends while the player is in town.
        UIManager.Instance.CloseAllUI();
        WaitForTown();

        // An open window stands for a player who is busy.
        var settings = UIManager.Instance.PresentUI<SettingWindow>();
        SailUntil(Voyage.CurrentEvent!.EndAt);
        Host.RunFor(1);
        // The storm is over, but the settings are still the only window: the result must wait.
        Assert.Equal(1, UIManager.Instance.UICount);
        settings.Close();
        Shown<TradeVoyageEventResultView>();
        Look("storm-result-in-town");
        // The result has to stay until the player closes it, so time passes before the tap.
        Host.RunFor(3);
        Player.Tap(Localization.Get("TradeShip.VoyageEvent.Result.Close"));
        Player.WaitForEnd("TradeVoyageHappeningWindow");
        WaitForTown();
    }

    /// <summary>Under a window that lies over the chart, a typhoon ends and leaves a wreck.</summary>
    [Fact]
    public void TheEndOfAStormIsToldBeforeWhatItLeaves()
    {
        EnterSeas("""{"category": "Typhoon"}""", Hilminer, change: static ship => ship["status"]!["durability"] = 1);
        SetSail(Home);
        OpenTrade();
        // Not every typhoon breaks even a hull of 1, so the ship sails from one to the next until
        // one of them does.
        while (true)
        {
            SailUntil(Voyage.NextEvent!.StartAt);
            Shown<TradeVoyageEventView>();
            Player.Tap(Localization.Get("TradeShip.Selected.Negative"));
            Player.WaitFor("reduceWaitingTimeButtonObject");
            TapIn<TradeVoyageEventView>("closeButton");
            Player.WaitForEnd("TradeVoyageHappeningWindow");
            var end = Voyage.CurrentEvent!.EndAt;
            // The voyage already knows its coming events. A wreck that begins at the very moment
            // the typhoon ends is the one it leaves.
            var isWreck = Voyage.VoyageEvents.Exists(next => next.IsBrokenShip && next.StartAt == end);
            // This window covers the chart while the typhoon ends, so both the result and the
            // wreck have to wait for it.
            ConfirmWindow.GenerateOK("");
            SailUntil(end);
            TapIn<ConfirmWindow>("okButton");
            Shown<TradeVoyageEventResultView>();
            Player.Tap(Localization.Get("TradeShip.VoyageEvent.Result.Close"));
            if (isWreck)
            {
                // Reached only after the result was closed, which proves the order of the two.
                Shown<TradeVoyageBrokenShipWindow>();
                return;
            }

            Player.WaitForEnd("TradeVoyageHappeningWindow");
        }
    }

    [Theory]
    [InlineData(10)]
    [InlineData(600)]
    public void TheCaptainAnswersWhileTheMachineSleeps(int minutes)
    {
        EnterSeas(Pirates(1));
        SetSail(Hilminer);
        OpenTrade();
        SailUntil(Voyage.NextEvent!.StartAt);
        // Kept so that its button can be pressed directly later, while the confirmation lies over
        // it.
        var question = Shown<TradeVoyageEventView>();
        Player.Tap(Localization.Get("TradeShip.Selected.Negative.Pirate"));
        Shown<AvatarConfirmWindow>();
        // Only the clock jumps. Without the seconds of play that SailUntil adds, the old question
        // is still open when the player answers.
        Host.Skip(TimeSpan.FromMinutes(minutes));

        // The player is quick, but not as quick as the captain was.
        question.OnPositiveDecideButton();
        Player.WaitForEnd("AvatarConfirmWindow");
        Shown<TradeVoyageEventResultView>();
    }

    [Fact]
    public void PiratesAreFoughtAndTheDiaryTellsOfIt()
    {
        EnterSeas(Pirates(1), cargo: [Wheat, Wheat]);
        SetSail(Hilminer);
        OpenTrade();
        SailUntil(Voyage.NextEvent!.StartAt);
        Shown<TradeVoyageEventView>();
        Look("pirates");
        Player.Tap("piratesDetailButton");
        Applaud<TradeVoyagePiratesDetailView>("pirates-detail");

        // The coins over the chart don't tell how it ends before the compass has.
        var coins = Scenes.FindFirst<TradeVoyageView>()!.Object.FindDeep("moneyLabel")!.GetComponent<Label>()!;
        // Taken before the fight is chosen, since the model may know the outcome while the compass
        // is still turning.
        var before = coins.Text;
        Player.Tap(Localization.Get("TradeShip.Selected.Positive.Pirate"));
        Look("pirates-compass", 2.2);
        Assert.Equal(before, coins.Text);
        Shown<TradeVoyageEventResultView>();
        Look("pirates-result");
        Player.Tap("battleLogButton");
        // Only the text before the first line break is awaited, because the rest of the line tells
        // what happened in the turn, and that isn't known here.
        Player.WaitFor(TradeDecorator.Text("BattleHistory.TurnDetail", 1, "\n", "", "", "").Split('\n')[0]);
        Applaud<TradeVoyageBattleHistoryWindow>("battle");
        Player.Tap(Localization.Get("TradeShip.VoyageEvent.Result.Close"));
        Player.WaitForEnd("TradeVoyageHappeningWindow");
        Host.RunFor(0.1);
        // Once the result is closed, the chart must have caught up with the model.
        Assert.Equal($"{Ship.CurrentMoney:N0}", coins.Text);
        Player.Tap("backButton");
        Player.WaitForEnd("TradeWindow");

        Arrive();
        OpenTrade();
        Player.Tap("landButton");
        // How many celebrations precede the diary depends on the voyage, so whichever one is found
        // is closed until the diary appears.
        Player.WaitUntil(
            () =>
            {
                Scenes.FindFirst<CutinWindowBase>()?.Close();
                return Player.Sees("TradeVoyageCompleteView");
            },
            "The diary");
        Look("diary-fought");
        // The list is only offered when somebody's abilities have grown, which this test doesn't
        // settle.
        if (Player.Sees("abilityUpAvatarListButton"))
        {
            Player.Tap("abilityUpAvatarListButton");
            Applaud<TradeAbilityUpAvatarListWindow>("ability-up");
        }

        // Turns the pages until the one with the fight. The pirates were fought above, so such a
        // page exists.
        while (!Player.Sees("battleLogButton"))
        {
            Player.Tap("nextDiaryButton");
            Host.RunFor(0.3);
        }

        Look("diary-battle");
        TapIn<TradeVoyageDiaryWindow>("closeButton");
        Shown<TradeVoyageCityMenuView>();
        ServerAgrees();
    }

    [Fact]
    public void AWreckIsMendedAtSea()
    {
        // The strongest pirates, a hull that one blow breaks, and too little fuel to run.
        EnterSeas(Pirates(6), Hilminer, change: static ship => (ship["status"]!["durability"], ship["status"]!["fuel"]) = (1, 13));
        SetSail(Home);
        OpenTrade();
        SailUntil(Voyage.NextEvent!.StartAt);
        Shown<TradeVoyageEventView>();
        Player.Tap(Localization.Get("TradeShip.Selected.Negative.Pirate"));
        // With 13 units of fuel the flight isn't possible. Agreeing to the notice only closes it,
        // and the question of the pirates stays open.
        Player.WaitFor(Localization.Get("TradeShip.Selected.Confirm.Negative.Pirate.NotEnough"));
        TapIn<AvatarConfirmWindow>("okButton");
        Player.WaitForEnd("AvatarConfirmWindow");
        Player.Tap(Localization.Get("TradeShip.Selected.Positive.Pirate"));
        Shown<TradeVoyageEventResultView>();
        Look("pirates-lost");
        Player.Tap(Localization.Get("TradeShip.VoyageEvent.Result.Close"));
        Shown<TradeVoyageBrokenShipWindow>();
        Look("broken");
        // Read after the fight, so that the difference below is the price of the repair alone.
        var coins = Ship.CurrentMoney;
        Player.Tap(Localization.Get("TradeShip.Trouble.Repair"));
        Shown<TradeVoyageRepairWindow>();
        Look("repair");
        Player.Tap("needMoenyLabel");
        TapIn<ConfirmWindow>("okButton");
        Player.WaitForEnd("TradeVoyageRepairWindow");
        // Mending at sea doesn't make the hull whole: it comes back with 3 of its 10 points, for
        // 120 coins.
        Assert.Equal((3, coins - 120), (Ship.CurrentDurability, Ship.CurrentMoney));
        // The wreck was the current event, and the repair must have ended it so that the ship
        // sails on.
        Assert.Null(Voyage.CurrentEvent);
        ServerAgrees();
    }

    [Fact]
    public void AFairWindIsUsedOrSleptThroughAndDoesNoHarm()
    {
        EnterSeas(FairWind, cargo: [Wheat]);
        SetSail(Hilminer);
        OpenTrade();
        // The first wind is used and the second is let pass, so both answers are tried on one
        // voyage.
        foreach (var answer in new[] { Localization.Get("TradeShip.Selected.Positive.FairWind"), Localization.Get("TradeShip.Selected.Negative.FairWind") })
        {
            SailUntil(Voyage.NextEvent!.StartAt);
            Shown<TradeVoyageEventView>();
            Look("wind");
            Player.Tap(answer);
            // The events lie in the order of time, so the last that has started is the wind just
            // met.
            Player.WaitUntil(() => Voyage.VoyageEvents.Last(static e => e.IsStarted).IsUserSelected, "The answer");
            SailUntil(Voyage.VoyageEvents.Last(static e => e.IsStarted).EndAt);
            Shown<TradeVoyageEventResultView>();
            Look("wind-result");
            Player.Tap(Localization.Get("TradeShip.VoyageEvent.Result.Close"));
            Player.WaitForEnd("TradeVoyageHappeningWindow");
        }

        Arrive();
        Assert.Equal((10, 1), (Ship.CurrentDurability, Ship.ProductContainers.Count));
        // A calm voyage on this way burns 30 of the 60 units, so 30 is the least that may be left
        // when a wind does no harm.
        Assert.InRange(Ship.CurrentFuel, 30, 60);
    }

    [Fact]
    public void CoalAboardIsBurntUnaskedAndAShipThatNobodyHelpsIsTowedHome()
    {
        EnterSeas(city: Albatross, cargo: [Wheat, Coal], change: static ship => ship["status"]!["fuel"] = 3);
        SetSail(Home);
        OpenTrade();
        // With 3 units in the tank and a coal in the hold, the first event is the burning of that
        // coal.
        SailUntil(Voyage.NextEvent!.StartAt);
        Applaud<TradeVoyageAutoFuelChargeWindow>("auto-fuel");
        SailUntil(Voyage.CurrentEvent!.EndAt);
        // The coal has gone into the tank, and the wheat is untouched.
        Assert.Equal(Wheat, Assert.Single(Ship.ProductContainers).ProductId);

        SailUntil(Voyage.NextEvent!.StartAt);
        // The coal is spent as well, so this second event is the empty tank.
        Assert.Equal(0, Ship.CurrentFuel);
        Shown<TradeVoyageFuelEmptyWindow>();
        Player.Tap(Localization.Get("TradeShip.Trouble.Charge"));
        Shown<TradeShipView>();

        // The whole way takes 36 minutes, of which the ship has sailed as many as the tank and the coal held.
        Assert.Equal(TradeDecorator.StatusFuel(36 - 3 - Game.Mst.TradeSetting.FuelPerCoal), Player.WaitFor("requiredFuelLabel").GetComponent<Label>()!.Text);
        // A crystal brings 10 units, but 36 - 3 - 10 = 23 are still needed. So the ship is certain
        // to run dry once more.
        Player.Tap(Player.WaitFor("crystalRow").FindDeep("plusButton")!);
        Look("fuel-at-sea");
        Player.Tap("chargeFuelButton");
        Player.Tap("okButton");
        Player.WaitForEnd("TradeShipView");
        Assert.Equal(10, Ship.CurrentFuel);

        SailUntil(Voyage.NextEvent!.StartAt);
        Applaud<TradeVoyageFuelEmptyWindow>("out-of-fuel");
        // Nobody helps this time, and when the event ends the ship is towed.
        SailUntil(Voyage.CurrentEvent!.EndAt);
        Applaud<AvatarCommentWindow>("neglected");
        Assert.True(Ship.IsRetiring.CurrentValue);
        Look("towed");
        Arrive();
        // IsAutoRetired tells this tow from a return that the player has ordered.
        Assert.Equal((true, 0, true), (Ship.IsHome, Ship.CurrentFuel, Voyage.IsAutoRetired));
        Assert.Single(Ship.ProductContainers);
    }

    [Fact]
    public void CargoLockedAtSeaIsAboardOnArrival()
    {
        EnterSeas(city: Albatross, cargo: [Wheat, Coal], change: static ship => ship["status"]!["fuel"] = 3);
        SetSail(Home);
        var coal = Ship.ProductContainers.Find(static box => box.IsCoal)!;
        // The voyage is planned at the departure, so its first event already names the coal that
        // it will burn.
        Assert.Contains(coal.Id, Voyage.VoyageEvents[0].LostContainerIds);
        Await(TradeManager.ShipContainerController.Lock([coal]));
        // The lock makes the server plan the voyage again, and no event may claim the coal any
        // more.
        Assert.DoesNotContain(Voyage.VoyageEvents, e => e.LostContainerIds.Contains(coal.Id));
        // Arrive reads the time of arrival only now, after the lock, so it follows the new plan.
        Arrive();
        Assert.True(Ship.IsHome);
        Reload();
        // After the reload the hold is the one that the server kept.
        Assert.Contains(Ship.ProductContainers, box => box.Id == coal.Id);
    }

    [Fact]
    public void CargoThatTheVoyageTakesLeavesTheOpenListOfContainers()
    {
        EnterSeas(city: Albatross, cargo: [Wheat, Coal], change: static ship => ship["status"]!["fuel"] = 3);
        SetSail(Home);
        OpenTrade();
        Player.Tap("myShipButton");
        Player.Tap("containerTab");
        // The same page is held and read again after the event, because it must lose the container
        // without being opened anew.
        var hold = Shown<TradeShipContainerView>();
        Assert.Equal(2, hold.GetComponentsInChildren<TradeShipProductContainerWidget>().Count);
        SailUntil(Voyage.VoyageEvents[0].EndAt);
        // The coal was burnt while the page lay open, so only the wheat is left to see.
        Assert.Single(hold.GetComponentsInChildren<TradeShipProductContainerWidget>());
    }

    [Fact]
    public void TheCrewIsNotChangedBetweenTheArrivalAndItsReward()
    {
        EnterSeas(city: Albatross);
        SetSail(Home);
        OpenTrade();
        Player.Tap("myShipButton");
        Player.Tap("containerTab");
        Shown<TradeShipContainerView>();
        // The ship comes home under the open page, and its reward has not been received yet.
        Arrive();
        Player.Tap("avatarSelectButton");
        // Instead of the list of people comes a notice, and accepting it leads to the town.
        TapIn<AvatarConfirmWindow>("okButton");
        Player.WaitUntil(() => !TradeManager.State.IsTradeMode.CurrentValue, "The town");
        Assert.Null(Scenes.FindFirst<TradeShipAvatarSelectView>());
    }

    [Fact]
    public void AStormStillAsksAfterTheShipWasRenamedInIt()
    {
        EnterSeas(Storm);
        SetSail(Hilminer);
        SailUntil(Voyage.NextEvent!.StartAt);
        // The name is changed while the storm is waiting for an answer and the chart is closed.
        Await(Game.User.TradeShipAction.ChangeName("あらし号"));
        OpenTrade();
        // The server's answer to the new name must not have swept the open question away.
        Shown<TradeVoyageEventView>();
    }

    [Fact]
    public void PiratesAreMetAlsoWhenAnotherPageLiesOverTheChart()
    {
        EnterSeas(Pirates(1));
        SetSail(Hilminer);
        OpenTrade();
        Player.Tap("myShipButton");
        Shown<TradeShipView>();
        // The pirates come while the ship's page covers the chart, so their question can't be seen
        // at first.
        SailUntil(Voyage.NextEvent!.StartAt);
        // Going back uncovers the chart, and the question must then appear by itself.
        TapIn<TradeShipView>("backButton");
        Shown<TradeVoyageEventView>();
    }

    [Fact]
    public void TheTownHearsThatPiratesHaveLeftAWreckAndThatItTurnsBack()
    {
        // A captain who can neither flee nor win.
        EnterSeas(Pirates(6), Hilminer, change: static ship => (ship["status"]!["durability"], ship["status"]!["fuel"]) = (1, 13));
        SetSail(Home);
        // The trade window stays closed, so the captain decides alone. The plan made at the
        // departure already holds the wreck that follows.
        var wreck = Voyage.VoyageEvents.First(static e => e.IsBrokenShip);
        SailUntil(wreck.StartAt);
        Player.WaitFor(Localization.Get("TradeShip.SimpleMessage.EncountEvent.BrokenShip"));
        // Nobody mends the wreck in its time, and at its end the ship turns back.
        SailUntil(wreck.EndAt);
        Player.WaitFor(Localization.Get("TradeShip.SimpleMessage.EncountEvent.Retire"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ThePlayerTurnsBackAndPaysToBeHomeAtOnce(bool isAtSea)
    {
        EnterSeas(FairWind, Hilminer, cargo: [Wheat]);
        // The return can be ordered on the way or from a foreign harbour, and both must end alike.
        if (isAtSea)
        {
            SetSail(Home);
        }

        OpenTrade();
        Player.Tap("retireButton");
        TapIn<AttentionConfirmWindow>("okButton");
        Player.WaitFor("retiringView");
        // The payment goes straight to the controller; the page has only shown that the return has
        // begun.
        Await(TradeManager.ShipController.RetireCompleteWithCrystal());
        Player.WaitUntil(() => !TradeManager.State.IsTradeMode.CurrentValue, "The town");
        // The player has chosen to turn back, so the voyage must not count as retired by itself.
        Assert.Equal((true, 0, false), (Ship.IsHome, Ship.CurrentFuel, Voyage.IsAutoRetired));
        Host.RunFor(1);
        OpenTrade();
        Applaud<TradeVoyageDiaryWindow>("diary-retired");
    }

    [Fact]
    public void AShipWithoutACrewTellsWhenItWillBeHome()
    {
        // Replaces the two sailors that EnterWithShip has written, so there is neither a crew nor
        // a captain.
        EnterSeas(city: Hilminer, cargo: [Wheat], change: static ship => ship["crew"] = new System.Text.Json.Nodes.JsonArray());
        OpenTrade();
        Player.Tap("retireButton");
        TapIn<AttentionConfirmWindow>("okButton");
        Player.WaitFor("retiringView");
        Player.Tap("myShipButton");
        // The ship's page must open at the tab that tells the time of the return, without a tap on
        // it.
        Assert.Equal((int)TradeShipView.Tab.Confirm, Shown<TradeShipView>().CurrentTab);
        Look("towed-without-crew");
        Assert.True(Player.Sees("retireTimeLabel"));
    }
}
