using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The walk through the gifts of every month.</summary>
public class LoginBonusView : LoginBonusViewBase
{
    [Authored("Shows what waits at the end.")]
    private LoginBonusRewardItem lastDayRewardItem = null!;

    [Authored("The maid tells of an event.")]
    private SceneObject specialMessageBalloon = null!;

    public override void Initialize(LoginBonusModel.Reward reward, bool isHistory)
    {
        Show(reward, isHistory, maidMessageBalloon);
        if (!isHistory)
        {
            WalkToGift();
        }
    }

    /// <summary>Nothing is given here. At the player's next tap the event's walk takes the place of this one.</summary>
    public void InitializeFirstSpecial(LoginBonusModel.Reward specialReward, LoginBonusModel normalModel)
    {
        Show(normalModel.ConvartModelToLoginBonusReward(), isHistory: false, specialMessageBalloon);
        lastDayRewardItem.SetItemActive(false);
        bonusItems.ForEach(static item => item.SetActiveRewardItem(isActive: false, forceGetted: false));
        BeginAnimation(() => UIManager.Instance.OnTapScreenLock = () =>
        {
            UIManager.Instance.OnTapScreenLock = null;
            ChangeSpecialBonusWindow(specialReward);
        });
    }

    private void Show(LoginBonusModel.Reward reward, bool isHistory, SceneObject balloon)
    {
        List<LoginBonusRewardBase> rows = [.. Game.Mst.LoginBonusRewards];
        SetField(rows, Localization.Get("LoginBonusView.Butler.Message.Normal"), balloon);
        lastDayRewardItem.Initialize(rows.MaxBy(static row => row.DayNumber)!, isActive: true);
        base.Initialize(reward, isHistory);
    }

    /// <summary>Opens the event's walk in the place of this window. Callers who wait for the end of this one wait for that of the next.</summary>
    private void ChangeSpecialBonusWindow(LoginBonusModel.Reward specialReward)
    {
        var window = navigation!.BaseUI!;
        var waiting = window.OnDisappeared;
        window.OnDisappeared = () =>
        {
            UIManager.Instance.Unlock();
            var next = UIManager.Instance.PresentUI<LoginBonusWindow>();
            next.OnDisappeared += waiting;
            next.OpenSpecialBonusView(specialReward, isHistory: false);
        };
        window.Close();
    }
}

/// <summary>The walk through the gifts of an event.</summary>
public class SpecialLoginBonusView : LoginBonusViewBase
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label periodLabel = null!;

    public override void Initialize(LoginBonusModel.Reward reward, bool isHistory)
    {
        var evt = EvtLoginBonus.Current;
        titleLabel.Text = evt.name;
        periodLabel.Text = $"{Day(evt.startAt)} ～ {Day(evt.endAt)}";
        SetField(evt.EvtLoginBonusRewards, Localization.Get("LoginBonusView.Butler.Message.Special"), maidMessageBalloon);
        base.Initialize(reward, isHistory);
        SetUnobtainableItems(reward, evt.endAt);
        if (!isHistory)
        {
            WalkToGift();
        }
    }

    private static string Day(GameTime time) => $"{time.DateTimeOffset.Month}/{time.DateTimeOffset.Day}";

    /// <summary>Blocks the days that can't be reached before the event ends, even by a player who comes daily.</summary>
    private void SetUnobtainableItems(LoginBonusModel.Reward reward, GameTime endAt)
    {
        var tomorrow = reward.currentDay + (reward.currentDay == 0 || reward.IsUnreceivedToday ? 1 : 0);
        for (var index = tomorrow; index < bonusItems.Count; index++)
        {
            if (GameTimeHelper.BeginningOfDay(index - tomorrow + 1) > endAt)
            {
                bonusItems[index].SetActiveSpecialRewardItem(isActive: false, isBlock: true);
            }
        }
    }
}
