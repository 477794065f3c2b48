using System.Collections;
using R3;

namespace Marrowby;

// Scenarios that begin in the middle of the play: people and facilities stand aside for them.
public partial class ScenarioManager
{
    /// <summary>What each avatar has in hand, and where it worked last: a scene ends no work.</summary>
    private readonly List<(AvatarModel Avatar, AvatarModel.Work Work)> interrupted = [];

    /// <summary>Plays a scenario, after something else has ended if need be. If that fails, the town simply goes on.</summary>
    public void ReserveInterruptScenario(IScenarioFlow flow, Promise<Unit>? deferred = null)
    {
        if (!UIManager.Instance.IsLocked)
        {
            UIManager.Instance.Lock(UIManager.LockType.Transparent);
        }

        Begin();
        if (deferred is null)
        {
            Play();
            return;
        }

        deferred.Done(_ => Play()).Fail(_ =>
        {
            UIManager.Instance.Unlock();
            End();
        });

        void Play()
        {
            UIManager.Instance.Unlock();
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

        interrupted.Clear();
        foreach (var avatar in Game.User.Avatars)
        {
            interrupted.Add((avatar, new AvatarModel.Work()));
            interrupted[^1].Work.Overwrite(avatar.work);
        }

        FarmRoot.Instance.StartLayoutBehabiours();
        FacilityManager.Instance.SwitchResting();
        AvatarManager.Instance.SwitchLayoutEdit();
        TryEntryAction(RestoreTown, ResumeType.LoadingPhase);
        PrepareScenario();
    }

    private void RestoreTown()
    {
        FacilityManager.Instance.SwitchWorking();
        foreach (var (avatar, work) in interrupted)
        {
            // The work of those who don't go back to it has ended meanwhile.
            work.count = avatar.IsBusy ? work.count : 0;
            avatar.work.Overwrite(work);
        }

        AvatarManager.Instance.SwitchUserData(Game.User).Done(static _ =>
        {
            FarmRoot.Instance.AppearFamilyHead();
            FarmRoot.Instance.EndLayoutBehabiours();
        });
    }
}
