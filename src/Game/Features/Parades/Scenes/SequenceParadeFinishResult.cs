/*
 * Ends a noble's visit: reports it to the server, shows the result window and reloads the parade
 * data before the usual music returns. Flow runs these steps strictly one after the other, and
 * Finish leaves its answer in the result field for the next step.
 */
using System.Collections;
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A visit is over: the server hears of the cheers, and tells how it went and who comes next.</summary>
public class SequenceParadeFinishResult : SequenceBase
{
    private ParadeMembersController membersController = null!;
    private bool penalty;

    /// <summary>None when the server has refused.</summary>
    private ParadeNobleResultModel? result;

    private static ParadeBundleModel Bundle => Game.User.ParadeBundle;

    public void Initialize(ParadeMembersController membersController, bool penalty) => (this.membersController, this.penalty) = (membersController, penalty);

    protected override IEnumerator Flow()
    {
        // Once the event is no longer visible, the parade is finished by ForceFinish alone, with
        // no result window and no reload.
        if (!EvtParade.Current.IsVisible)
        {
            Bundle.Parade!.ForceFinish();
            yield break;
        }

        yield return Finish();
        // After a conflict there is no result to show, but the reload below still takes place.
        if (result is not null)
        {
            yield return Result(result);
        }

        yield return ReloadParade();
        SoundUtil.PlayBGMWithUserRank(Game.User.Rank.Level, isForceChenge: false, isLock: false);
    }

    private IEnumerator ReloadParade()
    {
        yield return Bundle.Reload().WithLock().AddTo(this).AsYield();
    }

    /// <summary>
    /// Both the conflict and the answer call done, since Flow waits for it and would otherwise
    /// stand still.
    /// </summary>
    private IEnumerator Finish() => Await(done => Bundle.Parade!.CurrentNoble!.Finish(penalty).WithLock().Conflict(_ => done()).AddTo(this).Done(answer =>
    {
        Bundle.Summary.ApplyTotalCount(result = answer);
        done();
    }));

    private IEnumerator Result(ParadeNobleResultModel result)
    {
        var window = UIManager.Instance.PresentUI<ParadeResultWindow>(window => window.Initialize(result));
        // Points are reset only if the parade goes on to another noble.
        if (!Bundle.Parade!.IsFinished)
        {
            membersController.ResetAvatarPoint();
        }

        // Holds the flow, and with it the reload, until the player has closed the result.
        yield return new WaitUntil(window.AlreadyDestroyed);
    }
}
