using Marrowby.Engine;

namespace Marrowby.Tests;

/// <summary>Dealing in a foreign city.</summary>
public sealed class CityMarketTests : SeaTest
{
    private const int RoyalPort = 8, Ore = 602, Whetstone = 631, HilminersCoal = 201;

    [Fact]
    public void CargoCoinsAndCrystalsAreBarteredForTheCitysGoods()
    {
        EnterCity(Hilminer, [Wheat, Wheat, Ore, 641, 603], "exchangeIcons");
        var crystals = Game.User.Crystal;
        Shown<TradeExchangeView>();
        Look("barter-open");
        TapAll<TradeExchangeView, TradeExhangeContainerElement>(0, 1);
        TapAll<TradeExchangeView, TradeCityProductElement>(1);
        TapIn<TradeExchangeView>("plusButton");
        Look("barter-light");
        Player.Tap("dealButton");
        Look("barter-refused");
        Player.Tap("okButton");
        Player.Tap("valueRaiseButton");
        var raise = Shown<TradeExchangeValueRaiseWindow>().Object;
        Player.Tap(raise.FindDeep("moneyRaise")!.FindDeep("plusButton")!);
        Player.Tap(raise.FindDeep("crystalRaise")!.FindDeep("plusButton")!);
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
        Player.WaitUntil(() => Game.User.Crystal == crystals - 1, "The barter");
        Look("barter-done", 1.5);
        Look("barter-done-2", 2);
        Assert.True(Ship.CurrentMoney < 50);
        ServerAgrees();
    }

    [Fact]
    public void TheServerWeighsABarterItself()
    {
        EnterSeas(city: Hilminer, friendship: 2, cargo: [Wheat, Ore], change: static ship => ship["status"]!["fuel"] = 30);
        var (coal, wheat, ore) = (Game.Mst.CityProducts.FetchById(HilminersCoal), Ship.ProductContainers[0], Ship.ProductContainers[1]);
        var tooLight = TradeManager.ShipContainerController.Exchange(coal, 1, [wheat], 3, 0, null).Conflict(static _ => { });
        Player.WaitUntil(() => tooLight.IsNotPending, "The server's answer");
        Assert.False(tooLight.IsResolved);
        Await(TradeManager.CityController.ChargeFuelByExchange(coal, 2, [ore], 2, 0));
        ServerAgrees();
        Assert.Equal((50, 98, Wheat), (Ship.CurrentFuel, Ship.CurrentMoney, Ship.ProductContainers.Single().ProductId));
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
        var coins = Ship.CurrentMoney;
        Assert.True(coins > 50);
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
    public void SouvenirsCostCrystalsAndAPatternIsSoldOnce()
    {
        EnterCity(Hilminer, [], "おみやげ");
        var crystals = Game.User.Crystal;
        TapAll<TradeShipSouvenirShopView, TradeShipSouvenirShopElement>(0);
        Look("souvenir-pattern");
        Player.Tap("purchaseButton");
        Look("souvenir-confirm");
        Player.Tap("okButton");
        Player.WaitUntil(() => Game.User.Crystal == crystals - 33, "The pattern");
        Look("souvenir-bought");
        Player.Tap("ありがとう");
        Player.WaitFor("souldOutView");
        Player.Tap("decoTab");
        TapAll<TradeShipSouvenirShopView, TradeShipSouvenirShopElement>(0);
        Look("souvenir-deco");
        Player.Tap("plusButton");
        Player.Tap("purchaseButton");
        Player.Tap("okButton");
        Player.WaitUntil(() => Game.User.Crystal == crystals - 53, "Two statues");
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

    private void EnterCity(int city, int[] cargo, string door)
    {
        EnterSeas(city: city, friendship: 2, cargo: cargo, change: static ship =>
        {
            ship["status"]!["money"] = 50;

            // The royal port looks at clothes.
            var clothes = ship.Parent!["avatars"]![2]!["costume"]!;
            (clothes["mstCostumeId"], clothes["mstCostumeColorId"]) = (12, 2);
        });
        OpenTrade();
        Player.Tap("landButton");
        Shown<TradeVoyageCityMenuView>();
        Player.Tap(door);
    }

    private void TapAll<TScreen, TElement>(params int[] indices)
        where TScreen : BaseUI
        where TElement : Component
    {
        var elements = Shown<TScreen>().GetComponentsInChildren<TElement>();
        Array.ForEach(indices, index => Player.Tap(elements[index].Object));
    }
}
