using Api;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The calendar of login gifts. After the load of the town it takes today's gift; the special calendar, if there is one, follows
/// with its own. At other times the player only looks at it.
/// </summary>
public class CalendarWindow : WindowUI
{
    private const string specialTemplate = "SpecialCalendarView";

    private CalendarView? normalView;
    private CalendarView? specialView;

    public void Initialize(bool isSpecial, bool isAftarLoad)
    {
        if (isAftarLoad && isSpecial)
        {
            CreateAttendSpecialView();
            AttendSpecialLoginBonus();
            return;
        }

        CreateNormalView();
        if (isAftarLoad)
        {
            AttendNormalLoginBonus();
        }
    }

    private void CreateNormalView()
    {
        normalView = UIManager.Instance.GenerateUI<CalendarView>();
        normalView.Initialize(isSpecial: false);
        normalView.OnChangeButton = Game.Opr.SpecialLoginBonus.IsActive ? OpenNormalFrowSpecialView : EvtLoginBonus.Current is { IsActive: true } ? OpenWalkHistory : null;
        SetRootUI(normalView);
    }

    private void CreateAttendSpecialView()
    {
        if (specialView.IsAlive())
        {
            return;
        }

        specialView = UIManager.Instance.GenerateUI<CalendarView>(specialTemplate);
        specialView.Initialize(isSpecial: true);
        specialView.OnChangeButton = null;
        SetRootUI(specialView);
    }

    /// <summary>The special calendar slides over the monthly one.</summary>
    private void OpenNormalFrowSpecialView()
    {
        if (specialView.IsAlive())
        {
            return;
        }

        specialView = normalView!.PushBeside<CalendarView>(specialTemplate);
        specialView.Initialize(isSpecial: true);
        specialView.OnChangeButton = () => LocalNavigation!.PopUI(true);
    }

    /// <summary>How far the maid has come on her walk, while that event runs.</summary>
    private void OpenWalkHistory() => LoginBonusApi.Index().WithLock().AddTo(this).Done(static ways =>
    {
        if (ways.Find(static way => way.IsSpecial) is { } walk)
        {
            UIManager.Instance.PresentUI<LoginBonusWindow>().OpenSpecialBonusView(walk.ConvartModelToLoginBonusReward(), isHistory: true);
        }
    });

    /// <summary>The day counts with its gift, as it does for the server.</summary>
    private static Promise<LoginBonusHistory> TakeNormalGift(UserLoginBonus bonus) =>
        bonus.AttendNormalLogin().Done(static _ => IngameController.Achieve(MstAchievement.Categories.TotalLoginDay, 1));

    private void AttendNormalLoginBonus() => Attend(normalView!, Game.Opr.NormalLoginBonus, static bonus => bonus.normalReceived, TakeNormalGift, cutin =>
    {
        if (Game.Opr.SpecialLoginBonus.IsActive && !Game.User.loginBonus.specialReceived)
        {
            cutin.OnDisappeared = () =>
            {
                // A quick player has closed the calendar too.
                if (Navigation is not null)
                {
                    OpenNormalFrowSpecialView();
                    AttendSpecialLoginBonus();
                }
            };
        }
    });

    private void AttendSpecialLoginBonus() =>
        Attend(specialView!, Game.Opr.SpecialLoginBonus, static bonus => bonus.specialReceived, static bonus => bonus.AttendSpecialLogin(), static _ => { });

    /// <summary>Asks for today's gift once the calendar is seen. Whatever the server answers, the window can be used afterwards.</summary>
    private void Attend(
        CalendarView view, OprLoginBonus campaign, Predicate<UserLoginBonus> isReceived, Func<UserLoginBonus, Promise<LoginBonusHistory>> receive, Action<CalendarCutinWindow> onShown)
    {
        UIManager.Instance.Lock();
        view.OnAppeared = () =>
        {
            view.OnAppeared = null;
            UIManager.Instance.Unlock();
            if (isReceived(Game.User.loginBonus))
            {
                return;
            }

            receive(Game.User.loginBonus).WithLock(UIManager.LockType.Normal).AddTo(this)
                .ToldIfRefused()
                .Done(history =>
                {
                    if (campaign.rewards.Find(reward => reward.id == history.oprLoginBonusRewardId) is { } gift)
                    {
                        var cutin = UIManager.Instance.PresentUI<CalendarCutinWindow>();
                        cutin.Initialize(gift);
                        onShown(cutin);
                    }

                    view.UpdateItemView(history.oprLoginBonusRewardId);
                });
        };
    }
}
