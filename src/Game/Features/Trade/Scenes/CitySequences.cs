using System.Collections;
using Model;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>An order was delivered.</summary>
public class SequenceOrderSuccess : SequenceBase
{
    private TradeShipCityOrderModel cityOrder = null!;
    private TradeShipCityModel oldReceivedCity = null!;

    /// <param name="oldReceivedCity">The city that gave it, as it was before.</param>
    public void SetParameters(TradeShipCityOrderModel cityOrder, TradeShipCityModel oldReceivedCity) => (this.cityOrder, this.oldReceivedCity) = (cityOrder, oldReceivedCity);

    protected override IEnumerator Flow()
    {
        var window = UIManager.Instance.PresentUI<CutinOrderSuccess>();
        window.Initialize(cityOrder, oldReceivedCity);
        yield return TradeSteps.UntilGone(window);
    }
}

/// <summary>An order has run out. The server hears of it first; if it doesn't agree, nothing is shown.</summary>
public class SequenceOrderFailure : SequenceBase
{
    private TradeShipCityOrderModel cityOrder = null!;
    private TradeShipCityModel oldReceivedCity = null!;

    /// <param name="oldReceivedCity">The city that gave it, as it was before.</param>
    public void SetParameters(TradeShipCityOrderModel cityOrder, TradeShipCityModel oldReceivedCity) => (this.cityOrder, this.oldReceivedCity) = (cityOrder, oldReceivedCity);

    protected override IEnumerator Flow()
    {
        if (IngameController.Scenario is { InScenario: true } scenario)
        {
            // The story isn't interrupted by news of the sea.
            scenario.OnScenarioEnd += Tell;
            yield break;

            void Tell()
            {
                scenario.OnScenarioEnd -= Tell;
                SequenceManager.Instance.Generate<SequenceOrderFailure>().SetParameters(cityOrder, oldReceivedCity);
                SequenceManager.Instance.StartSequence();
            }
        }

        // A delivery in the last second may have been answered since.
        if (Game.User.TradeShip.CityOrder.CurrentValue == cityOrder)
        {
            yield return CallApi();
        }
    }

    private IEnumerator CallApi()
    {
        var coins = Game.User.TradeShip.CurrentMoney;
        var report = TradeManager.VoyageController.Change(Game.User.TradeShipOrderAction.Fail).AddTo(this);
        yield return TradeSteps.UntilSettled(report);
        if (report.IsResolved)
        {
            var window = UIManager.Instance.PresentUI<CutinOrderFailure>();
            window.Initialize(cityOrder, oldReceivedCity, coins - Game.User.TradeShip.CurrentMoney + Game.User.TradeShip.FamilyPayment);
            IngameController.IngamePanel?.Normal.Status.UpdateMoneyLabel();
            yield return TradeSteps.UntilGone(window);
        }
    }
}

/// <summary>A route has opened.</summary>
public class SequenceTradeActivateOceanRoute : SequenceBase
{
    private MstOceanRoute mstOceanRoute = null!;

    public void SetParameters(MstOceanRoute mstOceanRoute) => this.mstOceanRoute = mstOceanRoute;

    protected override IEnumerator Flow()
    {
        var window = UIManager.Instance.PresentUI<CutinActivateOceanRoute>();
        window.Initialize(mstOceanRoute);
        yield return TradeSteps.UntilGone(window);
    }
}

/// <summary>A city has become a better friend.</summary>
public class SequenceTradeFriendshipLevelUp : SequenceBase
{
    private MstCity mstCity = null!;
    private int oldLevel;
    private int newLevel;

    /// <summary>Queues this before all else, and the routes that the new level opens after it. The caller starts the queue.</summary>
    public static void Announce(TradeShipCityModel city, int oldLevel)
    {
        SequenceManager.Instance.Interrupt<SequenceTradeFriendshipLevelUp>().SetParameters(city.MstCity, oldLevel, city.FriendshipLevel);
        foreach (var route in MstCityFriendshipActivation.GetActivateOceanRoutes(city, oldLevel, city.FriendshipLevel))
        {
            SequenceManager.Instance.Generate<SequenceTradeActivateOceanRoute>().SetParameters(route);
        }
    }

    public void SetParameters(MstCity mstCity, int oldLevel, int newLevel) => (this.mstCity, this.oldLevel, this.newLevel) = (mstCity, oldLevel, newLevel);

    protected override IEnumerator Flow()
    {
        yield return FamilyCheer.Gather(crew: true);
        var window = UIManager.Instance.PresentUI<CutinTradeCityFriendshipLevelUpWindow>("CutinTradeFriendshipLevelUp", null);
        window.Initialize(mstCity, oldLevel, newLevel);
        yield return TradeSteps.UntilGone(window);
    }
}
