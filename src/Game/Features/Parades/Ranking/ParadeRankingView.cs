/*
 * Shows the parade ranking in a window with two tabs, points and average time, that share one
 * list. The window builds the view, makes it its root and then initializes it. The view's category
 * decides which request Index sends, which tab is open and which half of a row is visible, so a
 * switch of tabs sets it before anything else. A tap on a tab or on the own-ranking button is
 * carried out only while the parade is visible; otherwise the UI is closed.
 */
using Marrowby.Engine;

namespace Marrowby;

public class ParadeRankingWindow : WindowUI
{
    public void Initialize()
    {
        var view = UIManager.Instance.GenerateUI<ParadeRankingView>();
        SetRootUI(view);
        view.Initialize();
    }
}

/// <summary>Who has the most points, and whose parades are the quickest.</summary>
public class ParadeRankingView : EventRankingView
{
    [Authored]
    private SmallTab pointTab = null!;

    [Authored]
    private SmallTab averageTimeTab = null!;

    [Authored("The player's parades, of those that the ranking of times asks for.")]
    private Label totalCountLabel = null!;

    /// <summary>
    /// Starts as Point, the enum's zero value, and Initialize opens the point tab to match.
    /// </summary>
    private Category category;

    public enum Category
    {
        Point = 0,
        AverageTime = 1,
    }

    public bool IsPointRanking => category == Category.Point;

    public bool IsAverageRanking => category == Category.AverageTime;

    /// <summary>
    /// The ranking of times takes a minimum number of parades, so its text for a player without a
    /// place names that number.
    /// </summary>
    protected override string NoPlace => IsPointRanking ? base.NoPlace
        : string.Format(Localization.Get("ParadeRanking.NoTimePlace"), EvtParade.Current.minimumAverageRankingCount);

    public override void Initialize()
    {
        totalCountLabel.Text = ParadeDecorator.OwnTotalCount();
        pointTab.IsOpen = true;
        averageTimeTab.IsOpen = false;
        base.Initialize();
    }

    public void OnPointRankingButtonClicked() => Switch(Category.Point);

    public void OnAverageTimeRankingButtonClicked() => Switch(Category.AverageTime);

    public void OnOwnRankingButtonClicked()
    {
        if (CheckEventEnd())
        {
            OnMyRankingButtonClicked();
        }
    }

    protected override Promise<EventRankingPage> Index(int? pageNum, int? userId)
    {
        // The user id is not sent on: any value but null asks for the player's own ranking.
        // Without an id a null page counts as 1, so Index(null, null) on the point tab requests
        // PointRanking(1).
        var request = userId is null
            ? IsPointRanking ? ParadeRankingModel.PointRanking(pageNum ?? 1) : ParadeRankingModel.AverageTimeRanking(pageNum ?? 1)
            : IsPointRanking ? ParadeRankingModel.OwnPointRanking() : ParadeRankingModel.OwnAverageTimeRanking();
        return request.Select(static page => new EventRankingPage(page.Current, page.Max, page.Rankings));
    }

    /// <summary>
    /// Both casts must hold: the list's rows have to be ParadeRankingItem and its records
    /// ParadeRankingRecordModel, or this throws.
    /// </summary>
    protected override void InitializeListItem(PointRankingListItem item, IEventRankingModel ranking) =>
        ((ParadeRankingItem)item).Initialize((ParadeRankingRecordModel)ranking, category);

    private bool CheckEventEnd()
    {
        var isVisible = ParadeManager.CheckVisible();
        if (!isVisible)
        {
            navigation?.BaseUI?.Close();
        }

        return isVisible;
    }

    private void Switch(Category next)
    {
        if (CheckEventEnd())
        {
            // Set first, because the tab states and the request made by Index are both worked out
            // from it.
            category = next;
            (pointTab.IsOpen, averageTimeTab.IsOpen) = (IsPointRanking, IsAverageRanking);
            LoadRankings(1, null, false);
        }
    }
}

/// <summary>A player with the points, or with the average time.</summary>
public class ParadeRankingItem : PointRankingListItem
{
    [Authored]
    private SceneObject pointPart = null!;

    [Authored]
    private SceneObject averageTimePart = null!;

    [Authored]
    private Label averageTimeLabel = null!;

    [Authored("Parades held.")]
    private Label countLabel = null!;

    public void Initialize(ParadeRankingRecordModel record, ParadeRankingView.Category category)
    {
        Initialize(record);
        SetLabelObjects(record, category);
    }

    private void SetLabelObjects(ParadeRankingRecordModel record, ParadeRankingView.Category category)
    {
        pointPart.SetActive(category == ParadeRankingView.Category.Point);
        averageTimePart.SetActive(category == ParadeRankingView.Category.AverageTime);
        averageTimeLabel.Text = GameTimeHelper.GetHHMMSSTimeText(record.AverageTime);
        var count = string.Format(Localization.Get("ParadeRanking.ParadeCount"), record.TotalCount);
        // With a minimum of 3, a count of 2 is wrapped in the colour tag, while 3 is shown plain.
        countLabel.Text = record.TotalCount < EvtParade.Current.minimumAverageRankingCount ? $"[C14444]{count}[-]" : count;
    }
}
