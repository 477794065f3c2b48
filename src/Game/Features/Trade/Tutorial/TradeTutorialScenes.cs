using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The town has become great enough for the sea: the butler shows the wreck in the harbour, and opens the ship's screens.</summary>
public class SequenceTradeUnlockTutorial : SequenceBase
{
    public static bool ShouldShow => !Game.User.TradeShip.Tutorial.IsDone && IngameController.Layout?.EditTarget is null
        && Game.User.Rank.Level >= Game.Mst.TradeSetting.RequiredRankLevel && !new TradeTutorialRepairShip().IsCompleted;

    /// <summary>Puts it into the queue if it is due, once for each player on this machine. Null when it isn't.</summary>
    public static SequenceTradeUnlockTutorial? QueueOnce()
    {
        if (Preferences.GetInt(TradeShipTutorialStatus.ShownTutorialKey) == 1 || !ShouldShow)
        {
            return null;
        }

        Preferences.SetInt(TradeShipTutorialStatus.ShownTutorialKey, 1);
        Preferences.Save();
        return SequenceManager.Instance.Generate<SequenceTradeUnlockTutorial>();
    }

    /// <summary>A rank can rise in any window or scene, and the harbour must be in sight.</summary>
    public static void PlayWhenFree()
    {
        if (!SceneContext.IsHome || !ShouldShow)
        {
            return;
        }

        Observable.EveryUpdate().Where(static _ => IngameController.IsNormalState && SequenceManager.Instance is { Empty: true, IsStarted: false }).Take(1).Subscribe(static _ =>
        {
            QueueOnce();
            SequenceManager.Instance.StartSequence();
        }).AddTo(TradeManager.Instance);
    }

    /// <summary>Swings the camera to the harbour and rests there, while the player can do nothing.</summary>
    internal static IEnumerator Focus(float restSeconds)
    {
        IngameController.Instance!.LockInput();
        yield return SequenceShipGradeUp.Focus(FarmRoot.FixedObjects.Find<TradeShipHarbor>()!.ShipCenter);
        yield return new WaitForSeconds(restSeconds);
        IngameController.Instance.UnlockInput();
    }

    protected override IEnumerator Flow()
    {
        yield return Focus(0);
        yield return TradeTutorialScenario.Show("introduction");
        yield return VisitShip();
    }

    /// <summary>Ends when the player has left the ship's screens, or at once when they can't be opened.</summary>
    private static IEnumerator VisitShip()
    {
        // Ages aren't checked within a scene; a retirement that is due follows after it.
        yield return TradeSteps.UntilSettled(TradeManager.OpenShip());
        yield return new WaitUntil(static () => !TradeManager.State.IsTradeMode.CurrentValue);
    }
}

/// <summary>The butler sees the ship off on its first voyage.</summary>
public class SequenceTradeVoyageTutorial : SequenceBase
{
    protected override IEnumerator Flow()
    {
        yield return SequenceTradeUnlockTutorial.Focus(2);
        yield return TradeTutorialScenario.Show("voyage_complete");
    }
}
