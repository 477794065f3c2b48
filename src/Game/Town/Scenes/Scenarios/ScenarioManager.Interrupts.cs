using System.Collections;
using R3;

namespace Marrowby;

// Scenarios that begin in the middle of the play: people and facilities stand aside for them.
public partial class ScenarioManager
{
    /// <summary>Plays a scenario, after something else has ended if need be. If that fails, the town simply goes on.</summary>
    public void ReserveInterruptScenario(IScenarioFlow flow, Promise<Unit>? deferred = null)
    {
        // A lock of its own: an answer that comes meanwhile frees the screen's.
        var locked = SceneController.Current.LockInputWhile(SceneController.Current);
        Begin();
        if (deferred is null)
        {
            Play();
            return;
        }

        deferred.Done(_ => Play()).Fail(_ =>
        {
            locked.Dispose();
            End();
        });

        void Play()
        {
            locked.Dispose();
            Interrupt(flow).Done(_ => End());
        }
    }

    private Promise<Unit> Interrupt(IScenarioFlow flow) => FlowBlackScreen(InterruptSettings(flow))
        .Then(_ => TryShowScenario())
        .Done(_ => suspends.Clear());

    private IEnumerator InterruptSettings(IScenarioFlow flow)
    {
        scenarioFlows.Add(flow);
        var ready = flow.Initialize();
        yield return pause;
        while (ready.IsPending)
        {
            yield return null;
        }

        if (!ready.IsResolved)
        {
            scenarioFlows.Clear();
            yield break;
        }

        // First, because it notes what everybody works at, and the ship sends its people away.
        FacilityManager.Instance.SwitchResting();
        FarmRoot.Instance.StartLayoutBehabiours();
        AvatarManager.Instance.SwitchLayoutEdit();
        IngameController.Instance!.SuspendObserve();
        TryEntryAction(RestoreTown, ResumeType.LoadingPhase);
        PrepareScenario();
    }

    /// <summary>Brings everybody back: those at work, and those who take part in an event.</summary>
    private static void RestoreTown()
    {
        FacilityManager.Instance.SwitchWorking();
        AvatarManager.Instance.SwitchUserData(Game.User).Done(static _ =>
        {
            FarmRoot.Instance.AppearFamilyHead();
            FarmRoot.Instance.EndLayoutBehabiours();
            IngameController.Instance!.ResumeObserve();
        });
    }
}
