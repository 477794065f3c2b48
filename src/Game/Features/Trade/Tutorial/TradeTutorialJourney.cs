/*
 * Accompanies the first voyage from the open sea to the first city, back home and on to the
 * opening of a new route. TradeTutorial runs the steps in turn, and each Flow speaks and points
 * while Begin waits for IsCompleted. The steps on the chart share voyageView and a wait that locks
 * the button for turning back. The last one works in the trade window at home and calls
 * TutorialDone, since IsDone is what completes it.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A step on the chart, while the ship is away.</summary>
public abstract class TradeTutorialVoyageViewSequence : TradeTutorialSequence
{
    protected TradeVoyageView voyageView => Page<TradeVoyageView>()!;

    /// <summary>
    /// Waits for the chart with its button for turning back locked, because the first voyage can't be given up. Ends early when the step
    /// is completed already.
    /// </summary>
    protected IEnumerator WaitTradeVoyageViewDidOpenOnTop()
    {
        AddLockedButton(voyageView.RetireButton);
        yield return new WaitUntil(() => IsCompleted || IsBefore<TradeVoyageView>());
    }
}

public sealed class TradeTutorialCompleteVoyage : TradeTutorialVoyageViewSequence
{
    public override bool IsCompleted => Ship.Tutorial.HasEverArrivedHilminer || Ship.Voyage.IsCompleted;

    protected override IEnumerator Flow()
    {
        yield return WaitTradeVoyageViewDidOpenOnTop();
        // The wait also ends when the voyage is over, and then there is nothing left to wait for.
        if (!IsCompleted)
        {
            yield return ShowScenario("voyage_wait_complete");
        }
    }
}

public sealed class TradeTutorialReceiveReward : TradeTutorialVoyageViewSequence
{
    /// <summary>A ship that was towed home from its first voyage has no city to greet.</summary>
    public override bool IsCompleted => Ship.Tutorial.HasEverArrivedHilminer || Ship.IsHome || Ship.Voyage.IsRetiredComplete;

    protected override IEnumerator Flow()
    {
        // Besides the arrival itself, the chart must be on top and must no longer report the ship
        // as behind.
        yield return new WaitUntil(() => Ship.IsCity && IsBefore<TradeVoyageView>() && !voyageView.IsShipBehind);
        yield return ShowScenario("voyage_completed");
        // Closes the ways to the ship's page, so that the player follows the pointer to the city.
        AddLockedButton(voyageView.MyShipButton, voyageView.WorldMapView.ShipIcons[0].Button);
        yield return ScrollToHilminer(voyageView.ScrollToCity);
        AddIndicator(voyageView.WorldMapView.CityIcons.Find(static icon => icon.MstCity.IsHilminer)!);
        yield return WaitUIPush<TradeVoyageDiaryWindow>();
        ClearIndicators();
        // Gives the buttons back the state they had before locking, because the step goes on in
        // other windows; the end of a step merely stops holding them disabled.
        ResetLocks();
        yield return ShowScenario("receive_reward");
        yield return WaitUIPush<TradeVoyageCityMenuView>();
        yield return ShowScenario("city_menu_introduction");
    }
}

public sealed class TradeTutorialReturnMyCity : TradeTutorialVoyageViewSequence
{
    public override bool IsCompleted => Ship.CaptainAvatarId is null || Ship.Tutorial.HasEverStartedReturnVoyage;

    protected override TradeShipView.Tab? ForcedTab => TradeShipView.Tab.Charge;

    protected override IEnumerator Flow()
    {
        yield return WaitTradeVoyageViewDidOpenOnTop();
        if (IsCompleted)
        {
            yield break;
        }

        yield return ShowScenario("return_to_my_city");
        AddIndicator(voyageView.MyShipButton);
        yield return WaitUIPush<TradeShipView>();
        ClearIndicators();
        ResetLocks();
        // The forced tab was meant for the opening just awaited. The step lasts until the return
        // voyage starts, and without this line each later opening would be forced to Charge too.
        TradeTutorial.ForceSelectedTab = null;
        yield return ShowScenario("charge_fuel_in_city");
    }
}

/// <summary>Nothing is said on the way home.</summary>
public sealed class TradeTutorialCompleteReturn : TradeTutorialVoyageViewSequence
{
    /// <summary>
    /// Holds the lesson back until the ship is home. A completed voyage alone isn't enough, because
    /// the ship lying in the first city has completed one as well.
    /// </summary>
    public override bool IsCompleted => Ship.Tutorial.IsDone || (Ship.IsHome && Ship.Voyage.IsCompleted);

    protected override IEnumerator Flow()
    {
        yield break;
    }
}

public sealed class TradeTutorialNewOceanRoute : TradeTutorialSequence
{
    private bool isRewardWaiting;

    public override bool IsCompleted => Ship.Tutorial.IsDone;

    protected override TradeShipView.Tab? ForcedTab => TradeShipView.Tab.Status;

    /// <summary>
    /// Noted before the window asks for the reward; by the time Flow runs, a frame later, the ship
    /// may already count it as received, and the diary wouldn't be awaited.
    /// </summary>
    protected override void BeforeTask() => isRewardWaiting = !Ship.Voyage.IsRewardReceived;

    protected override IEnumerator Flow()
    {
        // The diary comes with the reward.
        if (isRewardWaiting)
        {
            yield return WaitUIPush<TradeVoyageDiaryWindow>();
        }

        // The butler speaks once the trade window is at rest on top and no scene or lock is in the
        // way.
        yield return new WaitUntil(() => IsBefore<TradeWindow>() && TradeManager.State.IsNormal.CurrentValue && SequenceManager.Instance.Empty && !UIManager.Instance.IsLocked);
        yield return ShowScenario("my_city_return_complete");
        yield return TradeManager.CityController.ActivateNewlyCityies().AsYield();
        SequenceManager.Instance.Generate<SequenceTradeActivateOceanRoute>()
            .SetParameters(Game.Mst.OceanRoutes.Find(static route => route is { FromMstCity.IsHome: true, ToMstCity.IsAlbatross: true })!);
        SequenceManager.Instance.StartSequence();
        yield return TradeSteps.UntilScenesEnd();
        yield return ShowScenario("lock_container");
        // Comes last, so a break before it repeats the whole step. If the reward was received by
        // then, the repeat doesn't wait for the diary.
        TradeManager.ShipController.TutorialDone();
    }
}
