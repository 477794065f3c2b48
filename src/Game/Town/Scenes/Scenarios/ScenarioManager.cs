using System.Collections;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Plays scenarios: right after the town's load, or when a feature asks for one. What must not happen meanwhile waits here and is
/// done at a fixed point of the end.
/// </summary>
public partial class ScenarioManager : Component
{
    private static readonly WaitForSeconds pause = new(1);

    private readonly List<Suspend> suspends = [];
    private readonly List<IScenarioFlow> scenarioFlows = [];
    private IScenarioFlow? currentFlow;

    /// <summary>When something that had to wait is done.</summary>
    public enum ResumeType
    {
        /// <summary>After the last scenario, before the town is seen again.</summary>
        LoadingPhase = 0,

        /// <summary>When the town is seen again. Lost when a scenario interrupts the play.</summary>
        GameStartPhase = 1,
    }

    /// <summary>Scenarios play or are about to.</summary>
    public bool InScenario { get; set; }

    public Action? OnScenarioStart { get; set; }

    public Action? OnScenarioEnd { get; set; }

    /// <summary>Forgets what waits.</summary>
    public Promise<Unit> Initialize()
    {
        suspends.Clear();
        return UnitPromise.Resolved;
    }

    /// <summary>Does something now, or when the scenarios are over.</summary>
    public void TryEntryAction(Action? action, ResumeType type)
    {
        if (!InScenario)
        {
            action?.Invoke();
        }
        else if (action is not null)
        {
            suspends.Add(new Suspend(type, action));
        }
    }

    /// <summary>
    /// Gathers the scenarios that wait for the player and sets the first one up. Resolves when all are ready; they play once the
    /// town is seen. If one can't be made ready, none is played.
    /// </summary>
    public Promise<Unit> ReserveLoadingScenario()
    {
        if (Game.User.InTutorial)
        {
            return UnitPromise.Resolved;
        }

        scenarioFlows.Clear();
        if (IngameController.IsLoadOutdated)
        {
            return UnitPromise.Resolved; // They go by ages that the next load may set right.
        }

        scenarioFlows.AddRange(TownFeature.All.Select(static feature => feature.GetLoadingScenario()).OfType<IScenarioFlow>());
        if (scenarioFlows.Count == 0)
        {
            return UnitPromise.Resolved;
        }

        Begin();
        return Promises.AllDone(scenarioFlows.ConvertAll(static flow => flow.Initialize())).AddTo(this)
            .Done(_ =>
            {
                PrepareScenario();
                StartRoutine(WaitForLoading(FinishLoadingScenario));
            })
            .Fail(_ =>
            {
                scenarioFlows.Clear();
                End();
            })
            .AsUnit();
    }

    private void Begin()
    {
        InScenario = true;
        OnScenarioStart?.Invoke();
    }

    private void End()
    {
        InScenario = false;
        OnScenarioEnd?.Invoke();
    }

    private void Resume(ResumeType type)
    {
        foreach (var suspend in suspends.ToArray())
        {
            if (suspend.type == type)
            {
                suspend.action();
            }
        }
    }

    private void FinishLoadingScenario()
    {
        End();
        Resume(ResumeType.GameStartPhase);
        suspends.Clear();
    }

    private IEnumerator WaitForLoading(Action onScenarioFinish)
    {
        while (!SceneController.Current.Loaded)
        {
            yield return null;
        }

        yield return ShowScenarios();
        onScenarioFinish();
    }

    private void PrepareScenario()
    {
        currentFlow = scenarioFlows[0];
        scenarioFlows.RemoveAt(0);
        currentFlow.PrepareScenario();
    }

    private Promise<Unit> TryShowScenario()
    {
        var shown = new Deferred<Unit>();
        StartRoutine(Show());
        return shown;

        IEnumerator Show()
        {
            yield return ShowScenarios();
            shown.Resolve(Unit.Default);
        }
    }

    private IEnumerator ShowScenarios()
    {
        while (currentFlow is not null)
        {
            yield return VowlineExtension.ToEnumerator(currentFlow.ShowScenario);
            yield return VowlineExtension.ToEnumerator(() => FlowBlackScreen(EndSettings()));
        }
    }

    /// <summary>Between two scenarios, or between the last one and the town.</summary>
    private IEnumerator EndSettings()
    {
        var finished = currentFlow!;
        finished.CleanupScenario();
        currentFlow = null;
        yield return pause;
        if (scenarioFlows.Count == 0)
        {
            Resume(ResumeType.LoadingPhase);
        }
        else
        {
            PrepareScenario();
        }

        while (finished.WaitForFinish)
        {
            yield return null;
        }
    }

    /// <summary>Covers the window while something is changed.</summary>
    private Promise<Unit> FlowBlackScreen(IEnumerator settingsRoutine)
    {
        var uncovered = new Deferred<Unit>();
        StartRoutine(Cover());
        return uncovered;

        IEnumerator Cover()
        {
            var screen = UIManager.Instance.GenerateUI<ScreenTransition>("BlackScreen");
            yield return screen.Transit(false);
            yield return settingsRoutine;
            yield return screen.Transit(true);
            screen.Object.Destroy();
            uncovered.Resolve(Unit.Default);
        }
    }

    public sealed record Suspend(ResumeType type, Action action);
}
