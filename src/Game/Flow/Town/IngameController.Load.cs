using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

// The load of the town, behind the loading screen.
public partial class IngameController
{
    /// <summary>Steps of the load; each is an equal part of the bar.</summary>
    private const int steps = 1;

    /// <summary>The next load brings everything anew, wherever it leads.</summary>
    private static bool shouldReload;

    public void RestartAndReload()
    {
        shouldReload = true;
        Restart();
    }

    /// <summary>At home everything is always loaded anew; a visit can use what is there.</summary>
    private static bool ShouldReload() => !GameController.IsReady || shouldReload || SceneContext.IsHome;

    protected override IEnumerator LoadSceneRoutine()
    {
        var loading = transitioner as ScenesLoading;
        loading?.ShowTips();
        var progresses = new ChunkedProgresses(steps);
        progresses.AsObservable().Subscribe(rate => loading?.SetRate(rate, "")).AddTo(this);
        if (ShouldReload())
        {
            progresses.Add(GameController.Initialize(), "GameController.Init");
            while (!GameController.IsReady)
            {
                yield return null;
            }

            shouldReload = false;
        }
        else
        {
            progresses.Add(CompoundProgress.Empty, "Skip FullReload");
        }

        User = Game.User;
        SetupHud();
        RegisterStateEvent();
        while (loading?.IsLoading == true)
        {
            yield return null;
        }
    }
}
