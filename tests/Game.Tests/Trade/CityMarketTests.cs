/*
 * Plays trades in foreign cities by tapping through their screens, and has each test compare the
 * game with the server through ServerAgrees. EnterCity prepares the ship's coins, fuel and cargo,
 * lands, and opens a shop if one is named. TapAll then picks goods by their place on the screen.
 * Deals are settled some time after the tap, so the tests wait for crystals, fuel or cargo to
 * change before they read the rest. TheServerWeighsABarterItself goes past the screens and calls
 * the controllers directly.
 */
namespace Marrowby.Tests;

/// <summary>Dealing in a foreign city.</summary>
public sealed class CityMarketTests : SeaTest
{
    /// <summary>
    /// RoyalPort and Fair are cities. HilminersCoal is looked up among CityProducts, the goods a
    /// city offers, while Ore and Whetstone are cargo. Purse is the number of coins EnterCity puts
    /// aboard, against which later sums are compared.
    /// </summary>
    private const int RoyalPort = 8, Fair = 9, Ore = 602, Whetstone = 631, HilminersCoal = 201, Purse = 500;

    [Fact]
    public void CargoCoinsAndCrystalsAreBarteredForTheCitysGoods()
    {
        EnterCity(Hilminer, [Wheat, Wheat, Ore, 641, 603], "exchangeIcons");
        var crystals = Game.User.Crystal;
        Shown<TradeExchangeView>();
        Look("barter-open");

        // A look at the goods chooses nothing.
        Player.Hold(Shown<TradeExchangeView>().GetComponentsInChildren<TradeExhangeContainerElement>()[0].Object, 0.8);
        Player.Hold(Shown<TradeExchangeView>().GetComponentsInChildren<TradeCityProductElement>()[1].Object, 0.8);
        TapAll<TradeExchangeView, TradeExhangeContainerElement>(0, 1);
        TapAll<TradeExchangeView, TradeCityProductElement>(1);
        Look("barter-chosen");

        // Goods of another kind are a tap away.
        Player.Tap("siloTab");
        Assert.False(Player.Sees("productNameLabel"));
        Player.Tap("barnTab");
        // The change of tab took the product's name off the screen, so the product is tapped again
        // before more of it is asked for.
        TapAll<TradeExchangeView, TradeCityProductElement>(1);
        TapIn<TradeExchangeView>("plusButton");
        Look("barter-light");
        // One more piece is now wanted for the same cargo, so this tap leads to a refusal that
        // must be closed, and not to the confirmation.
        Player.Tap("dealButton");
        Look("barter-refused");
        Player.Tap("okButton");
        Player.Tap("valueRaiseButton");
        var raise = Shown<TradeExchangeValueRaiseWindow>().Object;
        // The rows for coins and crystals both have a plusButton, so each is searched for inside
        // its own row.
        Player.Tap(raise.FindDeep("moneyRaise")!.FindDeep("plusButton")!);
        for (var crystal = 0; crystal < 5; crystal++)
        {
            Player.Tap(raise.FindDeep("crystalRaise")!.FindDeep("plusButton")!);
        }

        Look("barter-raise");
        TapIn<TradeExchangeValueRaiseWindow>("okButton");
        Player.WaitForEnd("TradeExchangeValueRaiseWindow");
        Player.Tap("valueDetailButton");
        Look("barter-detail");
        TapIn<TradeValueDetailWindow>("closeButton");
        Look("barter-heavy");
        Player.Tap("dealButton");
        Look("barter-confirm");
        TapIn<TradeExchangeConfirmWindow>("okButton");
        // Five taps on the crystal row must cost exactly five crystals. Their loss also shows that
        // the barter is settled, so the coins can be read afterwards.
        Player.WaitUntil(() => Game.User.Crystal == crystals - 5, "The barter");
        Look("barter-done", 1.5);
        Look("barter-done-2", 2);
        Assert.True(Ship.CurrentMoney < Purse);
        ServerAgrees();
    }

    [Fact]
    public void TheServerWeighsABarterItself()
    {
        EnterSeas(city: Hilminer, friendship: 2, cargo: [Wheat, Ore], change: static ship => ship["status"]!["fuel"] = 30);
        var (coal, wheat, ore) = (Game.Mst.CityProducts.FetchById(HilminersCoal), Ship.ProductContainers[0], Ship.ProductContainers[1]);
        // The controller is called without the screen's own check, so it is the server that has to
        // turn down one wheat and 150 coins. The promise must settle without being resolved.
        var tooLight = TradeManager.ShipContainerController.Exchange(coal, 1, [wheat], 150, 0, null).Conflict(static _ => { });
        Player.WaitUntil(() => tooLight.IsNotPending, "The server's answer");
        Assert.False(tooLight.IsResolved);
        var oresWorth = TradeExchangeView.CalcContainerValue(Ship.CurrentCity, [ore]);
        // The same ore and two crystals are held against three wanted values. At the ore's own
        // worth the crystals are needless, so the offer is too much. From one above it the ore
        // alone no longer suffices, and the crystals are accepted.
        Assert.Equal(
            [true, false, false],
            new[] { oresWorth, oresWorth + 1, oresWorth + 2 }.Select(wanted => TradeExchangeView.IsTooMuch(Ship.CurrentCity, wanted, [ore], raisingMoneyValue: 0, raisingCrystalValue: 2)));
        Await(TradeManager.CityController.ChargeFuelByExchange(coal, 2, [ore], 200, 0));
        ServerAgrees();
        // Two pieces of coal raise the fuel from 30 to 50, and 200 coins paid leave 800. The wheat
        // is still aboard because the refused barter took nothing.
        Assert.Equal((50, 800, Wheat), (Ship.CurrentFuel, Ship.CurrentMoney, Ship.ProductContainers.Single().ProductId));
    }

    [Fact]
    public void TheRoyalPortBuysAndSellsForCoins()
    {
        EnterCity(RoyalPort, [Wheat, Ore], "coinShopIcons");
        Shown<TradeShipCoinShopView>();
        Look("coin-shop");
        Player.Tap("sellButton");
        TapAll<TradeShipContainerShopView, TradeShipContainerShopItem>(0, 1);
        Look("coin-sell");
        TapIn<TradeShipContainerShopView>("sellButton");
        TapIn<ConfirmWindow>("okButton");
        Player.WaitUntil(() => Ship.ProductContainers.Count == 0, "The sale");
        Look("coin-sold");
        // Read between the two deals: the sale must have lifted the coins above Purse, and the
        // purchase must bring them below this new sum.
        var coins = Ship.CurrentMoney;
        Assert.True(coins > Purse);
        TapIn<TradeShipContainerShopView>("backButton");
        TapAll<TradeShipCoinShopView, TradeCityProductElement>(0);
        Look("coin-buy");
        Player.Tap("dealButton");
        Look("coin-confirm");
        Player.Tap("okButton");
        Player.WaitUntil(() => Ship.ProductContainers.Count == 1, "The purchase");
        Look("coin-bought", 1.5);
        Assert.True(Ship.CurrentMoney < coins);
        ServerAgrees();
    }

    [Fact]
    public void TheFairFillsTheTankForCoinsAndDressesPeopleForCrystals()
    {
        EnterCity(Fair, [], "coinShopIcons");
        TapAll<TradeShipCoinShopView, TradeCityProductElement>(0);
        TapIn<TradeShipCoinShopView>("plusButton");
        Player.Tap("coalProduct");
        Look("coin-fuel");
        Player.Tap("okButton");
        // EnterCity starts with 30 fuel, so 50 means that the purchase brought 20.
        Player.WaitUntil(static () => Ship.CurrentFuel == 50, "The fuel");
        Player.WaitForEnd("CutinTradeExchangePerform");
        // Taken after the fuel is paid for, so that the coat alone accounts for what changes next:
        // crystals must fall and coins must stay the same.
        var (coins, crystals) = (Ship.CurrentMoney, Game.User.Crystal);
        Assert.True(coins < Purse);

        Player.Tap("costumeTab");
        Look("coin-clothes");
        TapAll<TradeShipCoinShopView, TradeCityProductElement>(0);
        Look("coin-colours");
        var colour = Shown<CostumeColorPicker>().GetComponentsInChildren<CostumeColorPickerItem>()[1];
        // The id is noted before the tap, because the picker closes on it. The coat in the hold
        // must later carry this colour as its ProductSubId.
        var wanted = colour.ItemTuple.Color.Id;
        Player.Tap(colour.Object);
        Player.WaitForEnd("CostumeColorPicker");
        Look("coin-coat");
        Player.Tap("dealButton");
        Look("coin-crystals");
        TapIn<UseDiamondWindow>("okButton");
        Player.WaitUntil(static () => Ship.ProductContainers.Count == 1, "The coat");
        Player.WaitForEnd("CutinTradeExchangePerform");
        Assert.Equal((coins, true), (Ship.CurrentMoney, Game.User.Crystal < crystals));
        Assert.Equal(wanted, Ship.ProductContainers[0].ProductSubId);
        ServerAgrees();
        // Asked a second time because the colour must also outlast the comparison with the server.
        Assert.Equal(wanted, Ship.ProductContainers[0].ProductSubId);
    }

    [Fact]
    public void SouvenirsCostCrystalsAndAPatternIsSoldOnce()
    {
        // No door is given, so EnterCity stops at the city's menu and the souvenirs are opened
        // from there by their label.
        EnterCity(Hilminer, []);
        Player.Tap(Localization.Get("TradeCity.Souvenirs"));
        var crystals = Game.User.Crystal;
        TapAll<TradeShipSouvenirShopView, TradeShipSouvenirShopElement>(0);
        Look("souvenir-pattern");
        Player.Tap("purchaseButton");
        Look("souvenir-confirm");
        Player.Tap("okButton");
        Player.WaitUntil(() => Game.User.Crystal == crystals - 33, "The pattern");
        Look("souvenir-bought");
        Player.Tap(Localization.Get("Common.Button.Thanks"));
        // The pattern must now show as sold out, which is why the next purchase is made under
        // another tab.
        Player.WaitFor("souldOutView");
        Player.Tap("decoTab");
        TapAll<TradeShipSouvenirShopView, TradeShipSouvenirShopElement>(0);
        Look("souvenir-deco");
        Player.Tap("plusButton");
        Player.Tap("purchaseButton");
        Player.Tap("okButton");
        // Counted from the start: 33 for the pattern and 24 for the two sun dials, 12 each.
        Player.WaitUntil(() => Game.User.Crystal == crystals - 57, "Two sun dials");
        ServerAgrees();
    }

    [Fact]
    public void CraftsmenUseUpGoodsAndToolsToMakeBetterOnes()
    {
        EnterCity(Hilminer, [Ore, Ore, Whetstone, Whetstone], "cityEnhanceButton");
        Look("refine-open");
        Player.Tap("materialButton");
        Look("refine-materials");
        TapAll<CityProductEnhanceMaterialSelectWindow, CityProductEnhanceElementButton>(0);
        Player.Tap("toolButton");
        Look("refine-tools");
        TapAll<CityProductEnhanceToolSelectWindow, CityProductEnhanceElementButton>(1);
        // Raises the amount from one to two, which uses up both ores and both whetstones. With a
        // single piece made, the check at the end would still find some aboard.
        TapIn<CityProductEnhanceView>("plusButton");
        Look("refine-ready");
        Player.Tap("enhanceButton");
        Look("refine-confirm");
        TapIn<CityProductEnhanceConfirmWindow>("okButton");
        Look("refine-cutin", 2);
        Applaud<CityProductEnhanceResultWindow>("refine-result");
        Assert.False(Ship.Carries(Ore) || Ship.Carries(Whetstone));
        ServerAgrees();
    }

    /// <summary>
    /// Changes the ship's saved state before the game shows it, then lands by way of the trade
    /// screen. Without a door the city's menu stays open.
    /// </summary>
    private void EnterCity(int city, int[] cargo, string? door = null)
    {
        EnterSeas(city: city, friendship: 2, cargo: cargo, change: static ship =>
        {
            (ship["status"]!["money"], ship["status"]!["fuel"]) = (Purse, 30);

            // Great cities look at clothes, and at manners.
            var captain = ship.Parent!["avatars"]![2]!;
            (captain["costume"]!["mstCostumeId"], captain["costume"]!["mstCostumeColorId"], captain["skill"]!["talkingPoint"]) = (12, 2, 1000);
        });
        OpenTrade();
        Player.Tap("landButton");
        Shown<TradeVoyageCityMenuView>();
        if (door is not null)
        {
            Player.Tap(door);
        }
    }

    /// <summary>
    /// Indices count from 0 in the order of the screen's hierarchy. The elements are gathered once,
    /// before the first tap, so they must outlast all taps of one call; where a tap rebuilds the
    /// list, call again.
    /// </summary>
    private void TapAll<TScreen, TElement>(params int[] indices)
        where TScreen : BaseUI
        where TElement : Component
    {
        var elements = Shown<TScreen>().GetComponentsInChildren<TElement>();
        Array.ForEach(indices, index => Player.Tap(elements[index].Object));
    }
}
