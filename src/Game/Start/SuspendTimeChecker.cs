using System.Collections;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Looks after the town when the player comes back to the window: it goes on, or is loaded anew if too much time has passed, the
/// clock was changed or the tables are new.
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
        var executerRestart = RemainingTimeExecuter.IsRunning;
        var avatarEventCheckRestart = AvatarEventChecker.Instance.IsActive;
        var layoutMode = IngameController.Layout?.EditTarget is not null;
        var elapsed = (int)(GameTime.Now - lastSuspendedAt).TotalSeconds;
        RemainingTimeExecuter.StopExecuter();
        AvatarEventChecker.Instance.StopInterval();
        while (GameController.InPurchase || SequenceVideoReward.InFlow)
        {
            yield return null;
        }

        Api.GameApi.Environment().WithLock(UIManager.LockType.Transparent, true).AddTo(this).Done(data =>
        {
            var environment = new Env(data);
            if (ReasonToReload(environment, elapsed, layoutMode) is { } reason)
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

                if (avatarEventCheckRestart)
                {
                    AvatarEventChecker.Instance.StartInterval();
                }

                SequenceURLPropose.CheckAndGenerate();
                SequenceURLInvitation.CheckAndGenerate();
            }
        });
    }

    private static string? ReasonToReload(Env environment, int elapsed, bool layoutMode) =>
        GameTimeHelper.CheckCheat(environment.ServerTime, clockTolerance) ? "時間をずらした疑いがあるのでリロード"
        : elapsed > Game.Config.SceneReloadTriggerSpan && !layoutMode ? "一定時間ログインしていなかったのでリロード"
        : Game.Mst.Revision != environment.LatestMstRevision ? "マスターバージョンが古いのでリロード"
        : null;

    private void Reload()
    {
        IngameController.Instance!.RestartAndReload();
        StopAllRoutines();
    }
}
