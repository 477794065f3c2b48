/*
 * Builds the calendar of a login campaign and keeps it current. Initialize groups the campaign's
 * rewards by day, makes a cell for each group in ascending order, then writes the labels and loads
 * the maid. One frame later ShowToday scrolls to the current day if it lies too low. The field
 * todays is set while the cells are made, and both the scrolling and the maid's line depend on it.
 * When a gift is taken, UpdateItemView finds its cell by reward id and refreshes it. Cells open
 * and close the colour bubble through two callbacks.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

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

    /// <summary>From a cell to the colours of its costume.</summary>
    private static readonly Vector2 pickerOffset = new(0, 46);

    private readonly List<CalendarItem> items = [];
    /// <summary>
    /// Stays null when the campaign has no reward for the current day; then nothing is scrolled and
    /// the maid's label keeps its text.
    /// </summary>
    private CalendarItem? todays;
    private CostumeColorPicker? colorPicker;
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
    public void UpdateItemView(int rewardId)
    {
        // An id that no cell carries changes no cell. The maid's line is written again in either
        // case, as it reads GiftName from today's cell.
        items.Find(item => item.RewardId == rewardId)?.UpateReceivedView();
        TellOfToday();
    }

    public void OnChangeView() => onChangeButton?.Invoke();

    /// <summary>The bubble of colours isn't part of the window, and mustn't outlive it.</summary>
    protected override void OnDisabled() => OnCloseColorPicker();

    private void SetCalendarContents(OprLoginBonus campaign, bool isSpecial)
    {
        Util.DeleteAllChildren(grid.Object);
        // Goes together with the deletion of the cells, or UpdateItemView could find a cell of an
        // earlier fill.
        items.Clear();
        // A special calendar starts at 1 on its first day, with both dates taken in the offset of
        // the game's clock: begun on the 10th, it gives 3 on the 12th. The monthly one simply
        // gives 12 on the 12th.
        var today = TodayOf(campaign, isSpecial);
        todays = null;
        // Missing rewards count as an empty calendar. Rewards for days 1, 2, 2 and 3 make three
        // cells, the second with two gifts.
        foreach (var day in (campaign.rewards ?? []).GroupBy(static reward => reward.day).OrderBy(static day => day.Key))
        {
            var gifts = day.ToList();
            var cell = calendarItem.InstantiateTo<CalendarItem>(grid.Object);
            // Once one of several gifts is received, the day shows just that one. A single gift is
            // shown whether it is received or not; only several gifts with none received become a
            // random cell.
            if (gifts.Count == 1 || gifts.Exists(static gift => gift.IsReceived))
            {
                cell.Initialize(gifts.Find(static gift => gift.IsReceived) ?? gifts[0]);
            }
            else
            {
                cell.InitializeRandomItem(gifts);
            }

            cell.SetDay(day.Key, today);
            (cell.onCreateColorPicker, cell.onCloseColorPicker) = (OnCreateColorPicker, OnCloseColorPicker);
            todays = day.Key == today ? cell : todays;
            items.Add(cell);
        }

        grid.Reposition();
        scrollView.ResetPosition();
        TellOfToday();

        // With its first frame the list goes to its beginning.
        Observable.NextFrame().Subscribe(_ => ShowToday()).AddTo(this);
    }

    private void OnCreateColorPicker(MstItem mstItem, CalendarItem item)
    {
        // An item that is no costume's pattern has no colours to show, so no bubble opens.
        if (MstCostume.FindByPatternID(mstItem.Id) is not { } costume)
        {
            return;
        }

        colorPicker = CostumeColorPicker.FittingRoom(Game.User.Costumes.FindByMstCostume(costume), item.Object, pickerOffset);
        colorPicker.Open();
    }

    private void OnCloseColorPicker()
    {
        // Also runs when the view is disabled, perhaps with no bubble open, hence the null check
        // before Close.
        colorPicker.Alive()?.Close();
        colorPicker = null;
    }

    /// <summary>A monthly calendar counts the days of the month, a special one its own.</summary>
    private static int TodayOf(OprLoginBonus campaign, bool isSpecial) => isSpecial
        ? (GameTime.Now.Date - campaign.startAt.ToOffset(GameTime.Now.Offset).Date).Days + 1
        : GameTime.Now.Day;

    /// <summary>Days that are in sight stay where they are, in whole rows.</summary>
    private void ShowToday()
    {
        // Scrolls only if the cell's lower edge is below that of the visible area, and changes
        // only the height, not the sideways position.
        if (todays is not null && Widget.BoundsOf(todays.Object, scrollView.Object) is { } cell && cell.Bottom < scrollView.Panel.ClipBox.Bottom)
        {
            scrollView.CenterOn(scrollView.Center with { Y = cell.Center.Y });
        }
    }

    private void TellOfToday()
    {
        if (maidLabel.IsAlive() && todays is not null)
        {
            maidLabel.Text = string.Format(Localization.Get("CalendarView.Maid"), todays.GiftName);
        }
    }

    private void SetLabel(OprLoginBonus campaign, bool isSpecial)
    {
        // Each kind of calendar fills a label of its own, and only if its layout has one: the
        // special one its term, the monthly one its title.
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
