using Marrowby.Engine;

namespace Marrowby.Tests;

/// <summary>The orders and parties of a city.</summary>
public sealed class CityVisitTests : SeaTest
{
    private const int CornIsle = 5, Maiden = 5;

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
        Reload();
        OpenTrade();
        Look("order-on-chart");
        TapCity(CornIsle);
        Shown<TradeVoyageCityMenuView>();
        Look("order-awaited");
        Player.Tap("とどける");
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
        Assert.Equal((coins + 12, isOneGone), (Ship.CurrentMoney, Game.User.Crystal < crystals));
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
        Assert.Equal(4, Ship.CurrentCity!.TrustPoint);
        Player.WaitFor("receivePanel");
        ServerAgrees();
    }

    [Fact]
    public void APartyGoesOnAfterALoadAndEndsInAWedding()
    {
        EnterSeas(city: Hilminer, friendship: 1, change: static ship =>
        {
            ship["crew"]![1]!["avatarId"] = Maiden;
            ship.Parent!["facilities"]!.AsArray().Single(static one => (int)one!["mstFacilityId"]! == 1)!["capacity"] = 12;
            ship.Parent["user"]!["status"]!["crystal"] = 500;
        });
        EnterCity();
        Player.Tap("パーティー");
        Shown<CityPartyAvatarSelectView>();
        Player.Tap(Scenes.FindFirst<CityPartyAvatarSelectItem>()!.Object);
        Look("party-crew");
        Player.Tap("さんかする");
        Shown<CityPartyCutinWindow>();
        Look("party-cutin");
        var guests = Guests();
        Look("party-guests");
        Assert.Equal(60, Ship.CurrentMoney);

        var before = IngameController.Instance!;
        before.RestartAndReload();
        Player.WaitUntil(() => before.IsDestroyed, "The end of the town");
        Assert.Equal(guests, Guests());
        Assert.Equal(60, Ship.CurrentMoney);

        Player.Tap("プロポーズする");
        Look("party-proposal");
        TapIn<ProposeApproachWindow>("okButton");
        Shown<SelectRingWindow>();
        Look("party-ring");
        TapIn<SelectRingWindow>("expensiveRingButton");
        TapIn<ConfirmWindow>("okButton");
        Player.WaitUntil(
            () =>
            {
                Scenes.FindFirst<CutinWindowBase>()?.Close();
                return Scenes.FindFirst<ButlerMessagePopup>() is not null;
            },
            "The wedding",
            60);
        Player.Tap("ありがとう");
        Player.WaitUntil(
            () =>
            {
                Scenes.FindFirst<CutinWindowBase>()?.Close();
                return SequenceManager.Instance.Empty;
            },
            "The end of the party");
        Assert.True(Game.User.Avatars.Find(static one => one.id == Maiden)!.IsMarried);
        Assert.False(Ship.CurrentCityParty.IsParticipated);
        ServerAgrees();
    }

    private List<string> Guests() =>
        Shown<CityPartyPartnerView>().GetComponentsInChildren<UIAvatarNameView>().ConvertAll(static plate => plate.Model!.name);

    private void EnterCity()
    {
        OpenTrade();
        Player.Tap("landButton");
        Shown<TradeVoyageCityMenuView>();
    }

    /// <summary>Hilminer's small one. Of the cities to which it sends goods the ship knows only one.</summary>
    private void TakeOrder()
    {
        EnterSeas(city: Hilminer, friendship: 1, change: static ship =>
        {
            (ship["cities"]![1]!["friendshipPoint"], ship["cities"]![1]!["trustPoint"]) = (58, 10);
            ship["cities"]!.AsArray().Add(new { mstCityId = CornIsle, activated = true });
        });
        EnterCity();
        Player.WaitFor("receivePanel");
        Look("orders");
        Player.Tap("receiveButton");
        TapIn<AttentionConfirmWindow>("okButton");
        Applaud<CityOrderDetailWindow>("order-detail");
        Player.WaitFor("inOrderPanel");
        Player.WaitForEnd("CityOrderDetailWindow");
        Look("order-taken");
        Assert.Equal(2, Ship.ProductContainers.Count);
    }
}
