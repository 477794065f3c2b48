/*
 * Builds a calendar of login gifts from the special or the normal campaign, one cell for each day
 * that has rewards. Initialize clears and refills the grid, scrolls to today, then sets the labels
 * and loads the maid. The cells stay in items, where UpdateItemView later finds the one whose gift
 * was taken. Labels marked optional are checked before they are written.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One month, or one festival, of gifts: a cell a day.</summary>
public class CalendarView : BaseUI
{
    [Authored("A day.")]
    private Prefab calendarItem = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("From when to when a special calendar lasts.", Optional = true)]
    private Label? termLabel;

    [Authored("The maid beside the calendar.")]
    private UIAvatarView maidView = null!;

    [Authored("What she says about today.", Optional = true)]
    private Label? maidLabel;

    [Authored("The month.", Optional = true)]
    private Label? titleLabel;

    [Authored("To the other calendar.")]
    private Button changeButton = null!;

    /// <summary>
    /// In order of day, like the cells in the grid; ShowToday works out the row from the index.
    /// </summary>
    private readonly List<CalendarItem> items = [];
    private Action? onChangeButton;

    /// <summary>Without anywhere to go there is no button.</summary>
    public Action? OnChangeButton
    {
        get => onChangeButton;
        set
        {
            onChangeButton = value;
            changeButton.Object.SetActive(value is not null);
        }
    }

    public void Initialize(bool isSpecial)
    {
        var campaign = isSpecial ? Game.Opr.SpecialLoginBonus : Game.Opr.NormalLoginBonus;
        SetCalendarContents(campaign, isSpecial);
        SetLabel(campaign, isSpecial);
        maidView.Load(DummyAvatarModelFactory.Create(DummyType.Maid, 1)!);
    }

    /// <summary>A day's gift has been taken.</summary>
    public void UpdateItemView(int rewardId) => items.Find(item => item.RewardId == rewardId)?.UpateReceivedView();

    public void OnChangeView() => onChangeButton?.Invoke();

    private void SetCalendarContents(OprLoginBonus campaign, bool isSpecial)
    {
        Util.DeleteAllChildren(grid.Object);
        items.Clear();
        // A special calendar that began on the 3rd is at day 3 on the 5th: 5 - 3 + 1. The start is
        // first moved to the offset of the current time, so that both dates change at the same
        // midnight.
        var today = TodayOf(campaign, isSpecial);
        CalendarItem? todays = null;
        // Without rewards the calendar stays empty. Days without a reward get no cell.
        foreach (var day in (campaign.rewards ?? []).GroupBy(static reward => reward.day).OrderBy(static day => day.Key))
        {
            var gifts = day.ToList();
            var cell = calendarItem.InstantiateTo<CalendarItem>(grid.Object);
            // Several gifts on one day stand for a random one while none is received. As soon as
            // one is, the cell shows that one instead.
            if (gifts.Count == 1 || gifts.Exists(static gift => gift.IsReceived))
            {
                cell.Initialize(gifts.Find(static gift => gift.IsReceived) ?? gifts[0]);
            }
            else
            {
                cell.InitializeRandomItem(gifts);
            }

            cell.SetDay(day.Key, today);
            todays = day.Key == today ? cell : todays;
            items.Add(cell);
        }

        grid.Reposition();
        scrollView.ResetPosition();
        // If today has no cell, the view stays where ResetPosition put it and the maid's text is
        // left alone.
        if (todays is not null)
        {
            ShowToday(todays);
        }
    }

    /// <summary>A monthly calendar counts the days of the month, a special one its own.</summary>
    private static int TodayOf(OprLoginBonus campaign, bool isSpecial) => isSpecial
        ? (GameTime.Now.Date - campaign.startAt.ToOffset(GameTime.Now.Offset).Date).Days + 1
        : GameTime.Now.Day;

    private void ShowToday(CalendarItem today)
    {
        // With 30 cells in 7 columns, index 16 lies in row 2 of 5 (36 / 7, rounded down), so the
        // view scrolls to 2 / 4 = 0.5. A single row gives 0, which avoids dividing by zero.
        var row = items.IndexOf(today) / Math.Max(1, grid.Columns);
        var rows = (items.Count + grid.Columns - 1) / Math.Max(1, grid.Columns);
        scrollView.SetDragAmount(0, rows > 1 ? row / (float)(rows - 1) : 0);
        if (maidLabel.IsAlive())
        {
            maidLabel.Text = string.Format(Localization.Get("CalendarView.Maid"), today.GiftName);
        }
    }

    private void SetLabel(OprLoginBonus campaign, bool isSpecial)
    {
        if (isSpecial && termLabel.IsAlive())
        {
            termLabel.Text = string.Format(Localization.Get("NavigationBar.Term"), campaign.startAt.ToString("M/d"), campaign.endAt.ToString("M/d"));
        }

        if (!isSpecial && titleLabel.IsAlive())
        {
            titleLabel.Text = string.Format(Localization.Get("CalendarLoginBonus.Title"), campaign.month);
        }
    }
}
