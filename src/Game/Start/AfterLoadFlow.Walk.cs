using Api;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// The maid's walk, a step for each day on which the player comes while its event runs.
public partial class AfterLoadFlow
{
    /// <summary>Takes today's step and shows it. Resolves on a failure, too, so that the player still gets the rest.</summary>
    private Promise<Unit> ShowLoginWalk()
    {
        if (EvtLoginBonus.Current is not { IsActive: true } evt)
        {
            return UnitPromise.Resolved;
        }

        var done = new Deferred<Unit>();
        LoginBonusApi.Index().WithDusk().AddTo(this).Fail(_ => done.Resolve(Unit.Default)).Done(ways =>
        {
            if (ways.Find(static way => way.IsSpecial) is not { IsUnreceivedToday: true } walk || walk.currentDay >= evt.MaxDay)
            {
                done.Resolve(Unit.Default);
                return;
            }

            LoginBonusApi.Walk(evt.id).WithLock().AddTo(this).Fail(_ => done.Resolve(Unit.Default))
                .Done(step =>
                {
                    // The month's own way isn't shown: its gifts are those of the calendar, which the player has just seen.
                    var window = UIManager.Instance.PresentUI<LoginBonusWindow>();
                    window.OpenSpecialBonusView(step.ConvartModelToLoginBonusReward(), isHistory: false);
                    Gone(window).Done(done.Resolve);
                });
        });
        return done;
    }
}
