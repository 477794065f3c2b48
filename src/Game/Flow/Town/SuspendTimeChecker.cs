/*
 * Notes the time when the application is paused and decides on its return whether the town goes on
 * or is reloaded. CheckSuspendTime stops the RemainingTimeExecuter, waits out a purchase or reward
 * video, then asks the server for its environment. ReasonToReload judges that answer together with
 * the time away; a reason leads to Reload, and none lets the executer and the URL checks run.
 */
using System.Collections;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Looks after the town when the player comes back to the window: it goes on, or is loaded anew when it can't be trusted any
/// more.
/// </summary>
public class SuspendTimeChecker : Component
{
    /// <summary>Seconds by which the clocks of device and server may drift apart.</summary>
    private const int clockTolerance = 15;

    private GameTime lastSuspendedAt;

    protected override void OnApplicationPause(bool paused)
    {
        if (!GameController.IsReady || ErrorHandler.Showing)
        {
            return;
        }

        if (paused)
        {
            lastSuspendedAt = GameTime.Now;
        }
        else
        {
            StartRoutine(CheckSuspendTime());
        }
    }

    private IEnumerator CheckSuspendTime()
    {
        // Remembered before the stop, so that an executer that wasn't running isn't started
        // afterwards.
        var executerRestart = RemainingTimeExecuter.IsRunning;
        // Taken before the wait below, so the time spent there doesn't count as time away.
        var elapsed = (int)(GameTime.Now - lastSuspendedAt).TotalSeconds;
        RemainingTimeExecuter.StopExecuter();
        while (GameController.InPurchase || SequenceVideoReward.InFlow)
        {
            yield return null;
        }

        Api.GameApi.Environment().WithLock(UIManager.LockType.Transparent, true).AddTo(this).Done(data =>
        {
            var environment = new Env(data);
            if (ReasonToReload(environment, elapsed) is { } reason)
            {
                Debug.Log(reason);
                Reload();
            }
            else
            {
                if (executerRestart)
                {
                    RemainingTimeExecuter.StartExecuter();
                }

                SequenceURLPropose.CheckAndGenerate();
                SequenceURLInvitation.CheckAndGenerate();
            }
        });
    }

    /// <summary>
    /// The first reason that applies wins, and null means go on. Time away counts only above the
    /// span and while no layout target is edited: with a span of 300, 300 seconds pass and 301
    /// reload.
    /// </summary>
    private static string? ReasonToReload(Env environment, int elapsed) =>
        GameTimeHelper.CheckCheat(environment.ServerTime, clockTolerance) ? "時間をずらした疑いがあるのでリロード"
        : elapsed > Game.Config.SceneReloadTriggerSpan && IngameController.Layout?.EditTarget is null ? "一定時間ログインしていなかったのでリロード"
        : Game.Mst.Revision != environment.LatestMstRevision ? "マスターバージョンが古いのでリロード"
        : null;

    private void Reload()
    {
        IngameController.Instance!.RestartAndReload();
        StopAllRoutines();
    }
}
