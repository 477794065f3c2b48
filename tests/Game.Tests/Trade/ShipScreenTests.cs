/*
 * Plays the pages on which a ship is prepared: its name and grade, its cargo and crew, its fuel,
 * coins and hull. Each test sets the ship up through EnterSeas, works with taps as a player would,
 * and waits for the model to show the server's answer before going on. Most then call
 * ServerAgrees, so that the numbers asserted after it come from a freshly loaded town. The small
 * helpers at the end look up the page anew at each call, because the lists are refilled while the
 * tests run.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>Getting the ship ready, on its own page.</summary>
public sealed class ShipScreenTests : SeaTest
{
    [Fact]
    public void AShipIsNamedAndGrowsToItsNextGrade()
    {
        EnterSeas(change: static ship =>
        {
            // Capacity is the only level still at 3, so a single enhancement of it completes the
            // grade.
            var status = ship["status"]!;
            (status["capacityLevel"], status["durabilityLevel"], status["velocityLevel"], status["fuelLevel"]) = (3, 4, 4, 4);
            status["durability"] = 24;
        });
        OpenTrade();
        Look("status");
        Player.Tap("nameButton");
        Shown<TradeShipChangeNameWindow>();
        Player.Type("2");
        Look("rename");
        Player.Tap("submitButton");
        TapIn<ConfirmWindow>("okButton");
        // The next button belongs to the page below, so the name window has to be gone first.
        Player.WaitForEnd("TradeShipChangeNameWindow");

        Player.Tap("enhanceButton");
        Look("enhance-menu");
        Player.Tap("capacityButton");
        Look("enhance");
        var crystals = Game.User.Crystal;
        TapIn<TradeShipEnhanceWindow>("enhanceButton");
        Look("enhance-short");
        // Accepting the shortage lets crystals pay for what is missing, which is why their number
        // is compared below.
        TapIn<ShortageItemDialog>("okButton");
        Player.WaitUntil(() => Ship.Grade == 2, "The next grade");
        Look("grade-up-0", 1);
        Look("grade-up-1", 2);
        Look("grade-up-2", 2);
        Assert.True(Game.User.Crystal < crystals);
        ServerAgrees();
        Assert.Equal((2, 14), (Ship.Grade, Ship.ContainerCapacity));
        // The typed character was added to the name that stood in the field, and it is still there
        // after the reload.
        Assert.EndsWith("2", Ship.Name);
    }

    [Fact]
    public void GoodsAndSailorsComeOnBoardAndLeaveAgain()
    {
        EnterSeas(cargo: [Coal]);
        OpenTrade();
        Player.Tap("containerTab");
        Player.Tap("itemSelectButton");
        Look("loading-open");
        Player.Tap(Shown<TradeShipProductSelectView>().GetComponentInChildren<TradeShipUserInventoryElement>()!.Object);
        TapIn<TradeShipProductSelectView>("plusButton");
        TapIn<TradeShipProductSelectView>("plusButton");
        Look("loading");
        TapIn<TradeShipProductSelectView>("decideButton");
        Player.WaitForEnd("TradeShipProductSelectView");
        // One coal was aboard, and each of the two taps on the plus has added a container.
        Assert.Equal(3, Ship.ProductContainers.Count);
        Look("hold");

        // A tick fills the list anew, but the sailors don't blink.
        Player.WaitUntil(() => Faces().Count == Ship.AvatarContainers.Count, "The sailors' faces");
        var faces = Faces();
        TapCargo(0);
        // The sprites are compared one by one and in order, so a face that is emptied or loaded
        // again after the choice is noticed.
        Assert.Equal(faces, Faces());
        Look("hold-chosen");
        Player.Tap("lockButton");
        Look("hold-lock");
        TapIn<TradeProductContainerConfirmWindow>("okButton");
        Player.WaitUntil(() => Ship.ProductContainers.Exists(static box => box.Locked), "The lock");
        // Container 0 is locked by now, so the unloading is tried on its neighbour.
        TapCargo(1);
        Player.Tap("unloadButton");
        TapIn<TradeProductContainerConfirmWindow>("okButton");
        Player.WaitUntil(() => Ship.ProductContainers.Count == 2, "The unloading");

        Player.Tap("avatarSelectButton");
        var people = Shown<TradeShipAvatarSelectView>().GetComponentsInChildren<TradeShipAvatarSelectElement>();
        // EnterWithShip puts two people on board; choosing the entry at index 2 brings the third.
        Player.Tap(people[2].Object);
        Look("crew");
        Player.Tap(people[2].Object.FindDeep("detailButton")!);
        Look("crew-detail");
        TapIn<TradeShipAvatarSelectDetailWindow>("closeButton");
        Player.Tap("sortButton");
        Look("crew-sort");
        TapIn<AvatarSortWindow>("closeButton");
        TapIn<TradeShipAvatarSelectView>("decideButton");
        Player.WaitUntil(() => Ship.AvatarContainers.Count == 3, "The third sailor");
        Player.Tap("captainSelectButton");
        // Remembered before the choice, because the only sign of success is that the id has
        // changed.
        var captain = Ship.CaptainAvatarId;
        Player.Tap(Shown<TradeShipCaptainSelectView>().GetComponentsInChildren<TradeShipAvatarSelectElement>()[2].Object);
        Look("captain");
        TapIn<TradeShipCaptainSelectView>("decideButton");
        Player.WaitUntil(() => Ship.CaptainAvatarId != captain, "The new captain");
        Look("hold-manned");
        // ServerAgrees compares the hold but not the barn, so the stock is counted here before the
        // reload and again after it.
        var stock = Game.User.Items.Sum(static item => item.amount);
        ServerAgrees();
        Assert.Equal(stock, Game.User.Items.Sum(static item => item.amount));
    }

    [Fact]
    public void AtHomeTheTankIsFilledFromTheBarnAndTheChestFromThePurse()
    {
        EnterSeas(change: static ship => (ship["status"]!["fuel"], ship["status"]!["money"]) = (20, 0));
        var purse = Game.User.Money;
        OpenTrade();
        Player.Tap("chargeTab");
        More("coalRow", 2);
        More("moneyAmount", 3);
        Look("fuel-home");
        Player.Tap("chargeFuelButton");
        // Each coal is worth 10 here, so two of them raise the tank from 20 to 40.
        Player.WaitUntil(() => Ship.CurrentFuel == 40, "The fuel");
        More("moneyAmount", 1);
        Player.Tap("editButton");
        Player.WaitUntil(() => Ship.CurrentMoney > 0, "The coins");
        Look("fuel-home-done");
        ServerAgrees();
        // The two coals were all the barn had. Coins only change places, so purse and chest
        // together must equal the old purse, also after the reload.
        Assert.Equal((40, 0, purse), (Ship.CurrentFuel, Owned(Coal), Game.User.Money + Ship.CurrentMoney));
    }

    [Fact]
    public void FriendsAbroadMendTheShipAndCargoAndCrystalsFillItsTank()
    {
        // The ship lies abroad with six points of hull missing, and the coal it can burn is the
        // one in its hold.
        EnterSeas(city: Hilminer, friendship: 3, cargo: [Coal], change: static ship => (ship["status"]!["fuel"], ship["status"]!["durability"]) = (10, 4));
        var crystals = Game.User.Crystal;
        OpenTrade();
        Player.Tap("myShipButton");
        Look("status-abroad");
        Player.Tap("cityRepairButton");
        Look("city-repair");
        TapIn<TradeCityRepairWindow>("moneyButton");
        TapIn<ConfirmWindow>("okButton");
        Player.WaitUntil(() => Ship.IsFullDurability, "The repair");
        Player.Tap("chargeTab");
        More("coalRow", 1);
        More("crystalRow", 2);
        Look("fuel-abroad");
        Player.Tap("chargeFuelButton");
        Look("fuel-crystals");
        Player.Tap("okButton");
        // The tank goes from 10 to 40: 10 from the coal and 10 from each of the two crystals.
        Player.WaitUntil(() => Ship.CurrentFuel == 40, "The fuel");
        // Mending six points has taken 180 of the 1000 coins, the fuel two crystals, and the coal
        // has left the hold.
        Assert.Equal((820, crystals - 2, 0), (Ship.CurrentMoney, Game.User.Crystal, Ship.ProductContainers.Count));
        ServerAgrees();
    }

    /// <summary>Three are on board, and the order asks for two.</summary>
    [Fact]
    public void GoodsOfAnOrderBearItsFlagAndDoNotGoOverboardUnasked()
    {
        const int ore = 602;
        EnterSeas(city: Hilminer, cargo: [ore, ore, ore], change: static ship => ship["order"] = JsonNode.Parse($$"""
            {
              "endAt": "2025-01-01T23:00:00+00:00",
              "mstCityOrder": { "id": 211, "mstCityOrderSheetId": 21, "destinationMstCityId": 5, "requests": [{ "category": "Item", "productId": {{ore}}, "amount": 2 }] }
            }
            """));
        OpenTrade();
        Player.Tap("myShipButton");
        Player.Tap("containerTab");
        Assert.Equal(2, Flags());
        Look("hold-entrusted");
        Throw();
        Player.WaitUntil(static () => Ship.ProductContainers.Count == 2, "The spare one's end");
        // The order still has its two, so the container that went was the spare one and both
        // others keep their flags.
        Assert.Equal(2, Flags());
        Throw();
        // Now each container left is needed, so throwing one away brings a question before it
        // happens.
        Player.WaitFor(TradeDecorator.Text("CityOrder.GoodsLeave"));
        Look("hold-entrusted-question");
        Player.Tap("okButton");
        Player.WaitUntil(static () => Ship.ProductContainers.Count == 1, "The end of one that the order needs");
        Assert.Equal(1, Flags());

        // Counts what is seen on the page and not what the model says, and looks the widgets up at
        // each call.
        int Flags() => Shown<TradeShipContainerView>().GetComponentsInChildren<TradeShipProductContainerWidget>().Count(static box => box.Object.FindDeep("destinationIcon")!.IsActive);

        // Doesn't wait for the container to go, because the second throw is held up by a question
        // that the test must answer first.
        void Throw()
        {
            TapCargo(0);
            Player.Tap("discardButton");
            TapIn<TradeProductContainerConfirmWindow>("okButton");
        }
    }

    [Fact]
    public void AFullHoldIsSeenToItsLastContainerBeforeTheDeparture()
    {
        // The hold is filled with 30 containers, and its capacity level is raised to make room for
        // them.
        EnterSeas(cargo: [.. Enumerable.Repeat(Wheat, 30)], change: static ship => ship["status"]!["capacityLevel"] = 16);
        OpenTrade();
        Player.Tap("confirmTab");
        var list = Shown<ConfirmVoyageView>().GetComponentInChildren<UIMultiColumnRollScrollView>()!;
        // An eighth is exact in binary, so the steps add up to precisely 1 and the ninth and last
        // position is the very end of the list.
        for (var amount = 0f; amount <= 1; amount += 0.125f)
        {
            list.SetDragAmount(0, amount);
            // The list needs a step of the game to lay its cells out for the new position.
            Host.Step();
            // At every position at least one full row must be in sight; there is no upper limit.
            Assert.InRange(list.Objects.Count(cell => !list.Panel.IsCutOff(new(cell.Position.X, cell.Position.Y))), list.MaxPerRoll, int.MaxValue);
        }

        // The list stands at its end now, so one of its cells must hold the last container of the
        // ship.
        Assert.Contains(list.Objects, cell => cell.GetComponent<TradeShipContainerCompatibleElement>()!.ProductModel == Ship.ProductContainers[^1]);
    }

    /// <summary>
    /// An item that isn't in the list counts as none.
    /// </summary>
    private static int Owned(int item) => Game.User.Items.Find(one => one.mstItemId == item)?.amount ?? 0;

    /// <summary>
    /// An icon is made of several pictures. Only sprites whose texture is as wide as an avatar's
    /// icon are faces; empty pictures and other parts are left out.
    /// </summary>
    private List<Sprite> Faces() =>
        [.. Shown<TradeShipContainerView>().GetComponentsInChildren<AvatarIconView>().SelectMany(static face => face.Object.GetComponentsInChildren<Picture>())
            .Select(static picture => picture.Sprite).OfType<Sprite>().Where(static sprite => sprite.Texture.Width == AvatarIcon.Width)];

    /// <summary>
    /// The index follows the order of the widgets on the page; one beyond the last throws.
    /// </summary>
    private void TapCargo(int index) => Player.Tap(Shown<TradeShipContainerView>().GetComponentsInChildren<TradeShipProductContainerWidget>()[index].Object);

    private void More(string stepper, int times)
    {
        // The stepper is looked up for every tap, so a row that is built anew in between does no
        // harm.
        for (var tap = 0; tap < times; tap++)
        {
            Player.Tap(Player.WaitFor(stepper).FindDeep("plusButton")!);
        }
    }
}
