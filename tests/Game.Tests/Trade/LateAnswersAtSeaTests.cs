namespace Marrowby.Tests;

/// <summary>The player and the sea don't wait for an answer that comes late.</summary>
public sealed class LateAnswersAtSeaTests : SeaTest
{
    /// <summary>The ship is tapped in the frame in which the chart shows it at home, just before the chart closes.</summary>
    [Fact]
    public void TheRewardOfAShipThatIsTappedAsItComesHomeArrives()
    {
        EnterSeas(city: Hilminer);
        SetSail(Home);
        OpenTrade();
        TapCity(Hilminer);
        Shown<TradeCityDetailView>();
        Arrive();
        Host.RunFor(3);
        Line.Delay("voyage/receive_reward", 1.5);
        var experience = Game.User.ExpPoint;
        Player.Press(Key.Escape);
        var chart = Scenes.FindFirst<TradeVoyageView>()!;
        Player.WaitUntil(
            () =>
            {
                chart.OnMyShipButton();
                return UIManager.Instance.IsLocked;
            },
            "The request");
        Applaud<TradeVoyageDiaryWindow>("diary-home-late");
        Assert.True(Game.User.ExpPoint > experience);
        Shown<TradeShipView>();
        ServerAgrees();
    }

    [Fact]
    public void AStormThatRisesWhileTheShipIsToldToTurnBackIsLeftBehind()
    {
        EnterSeas(Storm);
        SetSail(Hilminer);
        OpenTrade();
        SailUntil(Voyage.NextEvent!.StartAt.AddSeconds(-4));
        Player.Tap("retireButton");
        Shown<AttentionConfirmWindow>();
        SailUntil(Voyage.NextEvent!.StartAt);
        Line.Delay("voyage/retire", 1.5);
        TapIn<AttentionConfirmWindow>("okButton");
        Player.WaitFor("retiringView");
        Host.RunFor(2);
        Assert.Null(Scenes.FindFirst<TradeVoyageEventView>());
        SailUntil(GameTime.Now.AddMinutes(6));
        Assert.False(ErrorHandler.Showing);
        Assert.True(Ship.IsRetiring.CurrentValue || Ship.IsHome);
    }

    /// <summary>The window of the choice still goes, and the page below it takes the key.</summary>
    [Fact]
    public void TheShipsPageMayBeLeftBeforeItsRepairBegins()
    {
        EnterSeas(change: static ship => ship["status"]!["durability"] = 5);
        OpenTrade();
        Player.Tap("repairButton");
        Shown<AvatarSelectWindow>();
        Line.Delay("trade_ship/repair", 1.5);
        Player.Tap("decideButton");
        Player.Press(Key.Escape);
        Player.WaitUntil(static () => Ship.IsRepairing.CurrentValue, "The repair");
        Host.RunFor(2);
        Assert.False(ErrorHandler.Showing);
    }
}
