using System.Collections;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Looks after the town when the player comes back to the window: it goes on, or is loaded anew if too much time has passed, the
/// clock was changed or the tables are new. A town that stays open over midnight is loaded anew as well, because events, gifts and
/// births come with the load.
/// </summary>
public class SuspendTimeChecker : Component
{
    /// <summary>Seconds by which the clocks of device and server may drift apart.</summary>
    private const int clockTolerance = 15;

    /// <summary>Seconds without a touch after which the player counts as resting.</summary>
    private const int quietSeconds = 60;

    /// <summary>Without a touch for so long the family doesn't grow older any more, though the game is open. The server counts alike.</summary>
    private static readonly TimeSpan longRest = TimeSpan.FromDays(3);

    private GameTime lastFrameAt;
    private GameTime lastSuspendedAt;
    private double lastTouchAt;
    private GameTime lastTouchDate;
    private bool isDayTold;

    /// <summary>The player was away too long while the town was being rearranged or a screen was open. It is loaded anew when that is over.</summary>
    private bool isReloadDue;

    private bool IsLongRest => GameTime.Now - lastTouchDate > longRest;

    protected override void OnStarted() => (lastTouchAt, lastTouchDate) = (FrameClock.Time, GameTime.Now);

    protected override void OnUpdate()
    {
        lastFrameAt = GameTime.Now;
        var isTouched = Host.Current!.Input.Length > 0;

        // After a long rest an open screen shows ages and prices of days ago: it ends with the first touch, as it does after a sleep.
        if (isReloadDue && (IngameController.IsNormalState || (isTouched && IsLongRest && IngameController.Layout?.EditTarget is null)))
        {
            Reload();
            return;
        }

        if (isTouched)
        {
            (lastTouchAt, lastTouchDate) = (FrameClock.Time, GameTime.Now);
            return;
        }

        if (isDayTold || isReloadDue)
        {
            return;
        }

        // In both cases no avatar retires between the player's return and the load.
        if (FrameClock.Time - lastTouchAt > quietSeconds && IsNewDay())
        {
            isDayTold = true;
            AvatarEventChecker.Instance.StopInterval();
            ButlerMessagePopup.Generate(Localization.Get("SuspendTimeChecker.NewDay"), Reload);
        }
        else if (IsLongRest && !IngameController.IsNormalState)
        {
            isReloadDue = true;
            AvatarEventChecker.Instance.StopInterval();
        }
    }

    protected override void OnApplicationPause(bool paused)
    {
        if (!GameController.IsReady || ErrorHandler.Showing)
        {
            return;
        }

        if (paused)
        {
            // A computer that was asleep tells of its pause when that is over.
            lastSuspendedAt = lastFrameAt;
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

        // A clock that went back leaves everything to last for hours longer, until a load puts it right.
        var elapsed = Math.Abs((int)(GameTime.Now - lastSuspendedAt).TotalSeconds);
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

                // Only a load tells the server of the absence, through most of which the family doesn't grow older. Until then it would
                // retire for all that time.
                isReloadDue |= elapsed > Game.Config.SceneReloadTriggerSpan;
                if (avatarEventCheckRestart && !isReloadDue)
                {
                    AvatarEventChecker.Instance.StartInterval();
                }

                SequenceURLPropose.CheckAndGenerate();
                SequenceURLInvitation.CheckAndGenerate();
            }
        });
    }

    /// <summary>The town was loaded on another day, and nothing goes on that a load would break off.</summary>
    private static bool IsNewDay() => GameTime.Now.Date != GameTime.BaseTime.Date && SceneContext.IsHome && IngameController.IsNormalState
        && UIManager.Instance.RootNavigationController.AllTopUI is null
        && SequenceManager.Instance.Empty && !TutorialManager.InTutorial && !ServerApi.HasUnansweredWrites;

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
