using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// Gifts and offers come before everything else.
public partial class AfterLoadFlow
{
    /// <summary>Today's gift of the month's calendar, or else that of a festival.</summary>
    private Promise<Unit> ShowLoginBonus()
    {
        FlowProgress = Progress.LoginBonus;
        if (Game.Opr.NormalLoginBonus.rewards is not { Count: > 0 })
        {
            return UnitPromise.Resolved;
        }

        var bonus = Game.User.loginBonus;
        if (!bonus.normalReceived)
        {
            IngameController.Achieve(MstAchievement.Categories.TotalLoginDay, 1);
            return ShowCalendar(isSpecial: false);
        }

        return Game.Opr.SpecialLoginBonus.IsActive && !bonus.specialReceived ? ShowCalendar(isSpecial: true) : UnitPromise.Resolved;
    }

    private static Promise<Unit> ShowCalendar(bool isSpecial)
    {
        var calendar = UIManager.Instance.PresentUI<CalendarWindow>(window => window.Initialize(isSpecial, isAftarLoad: true));
        return Gone(calendar);
    }

    /// <summary>Resolves when the player has closed a screen.</summary>
    private static Promise<Unit> Gone(BaseUI ui)
    {
        var done = new Deferred<Unit>();
        ui.OnDisappeared += () => done.Resolve(Unit.Default);
        return done;
    }
}
